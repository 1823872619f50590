/*
 * Reads a directory of TIFF entries for white balance, sensitivity, image size and a linearization
 * table. The preset, the factors and the temperature are carried from entry to entry, so an entry
 * that depends on them uses what the entries before it have set.
 */
#include "rawdecoder/containers/Parsers.h"
#include "rawdecoder/containers/TiffEntry.h"

namespace rawdecoder {

void parse_kodak_ifd(RawScan &scan, std::uint64_t base)
{
    const ParseBudget::Level level(scan.budget);
    if (!level)
        return;
    ByteCursor &in = scan.in;
    Identity &id = scan.id;
    std::array<double, 3> factors = {1, 1, 1};
    // Negative while no preset is selected: the lookups by preset below require at least 0.
    int preset = -2;
    double temperature = 6500;
    constexpr unsigned mostEntries = 1024;
    // The tags that hold the multipliers of each preset.
    constexpr int balanceTags[] = {64037, 64040, 64039, 64041, -1, -1, 64042};
    forEachTiffEntry(in, base, scan.budget, mostEntries, [&](const TiffEntry &entry) {
        const int tag = int(entry.tag);
        const auto value = [&] { return int(getint(in, entry.type)); };
        if (tag == 1020)
            preset = value();
        if (tag == 1021 && entry.count == 72) {
            in.skip(40);
            for (int c = 0; c < 3; ++c)
                id.camera_multipliers[c] = 2048.0f / in.get2();
            // These multipliers are final, so the preset is cleared to keep later entries from
            // replacing them.
            preset = -2;
        }
        if (tag == 2118)
            temperature = value();
        // The preset comes from the file and may be huge, so the sum is made in 64 bits to avoid
        // overflow.
        if (tag == std::int64_t(2130) + preset)
            for (double &factor : factors)
                factor = getreal(in, entry.type);
        if (preset >= 0 && tag == std::int64_t(2140) + preset)
            for (int c = 0; c < 3; ++c) {
                double sum = 0;
                double power = 1;
                // Evaluates a cubic polynomial in hundreds of kelvins. At 6500 the four
                // coefficients are weighted by 1, 65, 4225 and 274625.
                for (int i = 0; i < 4; ++i, power *= temperature / 100)
                    sum += getreal(in, entry.type) * power;
                id.camera_multipliers[c] = float(2048 / (sum * factors[c]));
            }
        if (tag == 2317)
            linear_table(scan, entry.count);
        if (tag == 6020)
            id.iso_speed = float(value());
        if (tag == 64013)
            preset = in.get1();
        if (preset >= 0 && preset <= 6 && tag == balanceTags[preset])
            for (int c = 0; c < 3; ++c)
                id.camera_multipliers[c] = float(in.get4());
        if (tag == 64019)
            id.width = sizeFrom(getint(in, entry.type));
        // Rounds up to an even height: 1201 becomes 1202.
        if (tag == 64020)
            id.height = (sizeFrom(getint(in, entry.type)) + 1) & ~1;
    });
}

}
