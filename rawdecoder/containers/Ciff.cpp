/*
 * Reads a heap of camera records, whose directory is found through an offset in the heap's last
 * four bytes. parse_ciff checks the nesting budget and hands over to HeapParser, which walks the
 * directory, calls parse_ciff again for nested heaps and passes other records to readRecord. The
 * results go into the shared Identity and the stated frame. The white balance preset is the one
 * value kept between records: the shot record sets it, and later balance records use it to find
 * their place. It belongs to one HeapParser, so a nested heap starts without it.
 */
#include "rawdecoder/containers/Parsers.h"

#include <cmath>
#include <ctime>

namespace rawdecoder {

namespace {

constexpr unsigned mostRecords = 127;
/// Canon scrambles some records by XOR with these two words in turn.
constexpr std::array<std::uint16_t, 2> scramble = {0x0410, 0x45f3};

/// Returns the digit for a white balance preset, or -1 if the table has none.
int presetDigit(std::string_view digits, int preset)
{
    // A digit is the distance of its character from '0', so the tables can go beyond 9: ':' stands
    // for 10. In "01345:000000006008", preset 5 gives 10.
    return preset >= 0 && preset < int(digits.size()) ? digits[std::size_t(preset)] - '0' : -1;
}

/// Converts the camera's time to seconds since 1970. The camera also counts seconds, but in local time.
std::int64_t byCameraClock(std::uint32_t seconds)
{
    const std::time_t clock = seconds;
    std::tm time = {};
    // Zero means that no time was recorded, and the result is zero as well.
    if (!seconds || !gmtime_r(&clock, &time))
        return 0;
    // gmtime_r splits the count without applying a time zone, so the fields are what the camera's
    // clock showed, and localTime can then interpret them as local. tm_year counts from 1900 and
    // tm_mon from 0, hence the additions.
    return localTime(time.tm_year + 1900, time.tm_mon + 1, time.tm_mday, time.tm_hour, time.tm_min, time.tm_sec);
}

/// Reads the white levels of 8x8 blocks, packed in 10 or 12 bits.
void ciff_block_1030(RawScan &scan)
{
    ByteCursor &in = scan.in;
    in.skip(2);
    if (in.get4() != 0x80008 || in.get4() == 0)
        return;
    const int bits = in.get2();
    if (bits != 10 && bits != 12)
        return;
    std::uint64_t buffer = 0;
    int valid = 0;
    unsigned word = 0;
    for (auto &row : scan.id.white)
        for (std::uint16_t &white : row) {
            // One word is enough to refill, because a level has at most 12 bits. With 10 bits, the
            // first word leaves 6 valid bits, the second makes 22 and leaves 12, and the third
            // level needs no new word. Used bits stay above the valid ones in the buffer until the
            // mask removes them.
            if (valid < bits) {
                buffer = buffer << 16 | std::uint64_t(in.get2() ^ scramble[word++ & 1]);
                valid += 16;
            }
            valid -= bits;
            white = std::uint16_t(buffer >> valid & ((1u << bits) - 1));
        }
}

class HeapParser
{
public:
    HeapParser(RawScan &scan, std::uint64_t start) : scan(scan), in(scan.in), id(scan.id), m_start(start) { }

    void read(std::uint64_t length)
    {
        // The offset in the last four bytes counts from the start of the heap. A length below 4
        // would place this before the heap's start, so parse_ciff rejects it.
        in.seek(m_start + length - 4);
        in.seek(m_start + in.get4());
        const unsigned count = in.get2();
        // A larger count is taken as a sign that this isn't a directory, and nothing is read from
        // it.
        if (count > mostRecords)
            return;
        for (unsigned i = 0; i < count && scan.budget.takeEntry(); ++i) {
            const unsigned type = in.get2();
            const std::uint32_t size = in.get4();
            // An entry has 10 bytes: type, size and offset. The position after the size plus the 4
            // bytes of the offset is the next entry, which must be noted before the seek to the
            // data.
            const std::uint64_t next = in.position() + 4;
            in.seek(m_start + in.get4());
            if (type >> 8 == 0x28 || type >> 8 == 0x30)
                parse_ciff(scan, in.position(), size);
            else
                readRecord(type, size);
            in.seek(next);
        }
    }

private:
    RawScan &scan;
    ByteCursor &in;
    Identity &id;
    const std::uint64_t m_start;
    // -1 until a shot record is read. presetDigit returns -1 for it, so balance records that come
    // earlier find no place.
    int m_preset = -1;

    void readMultipliers(int turn)
    {
        // c ^ (c >> 1) gives 0, 1, 3, 2, so the last two values change places. With a turn of 1
        // the sequence becomes 1, 0, 2, 3.
        for (int c = 0; c < 4; ++c)
            id.camera_multipliers[c ^ (c >> 1) ^ turn] = in.get2();
    }

    void readColourData(std::uint32_t size)
    {
        if (size == 768) {
            in.skip(72);
            // These are white levels rather than multipliers, so the reciprocal is needed: a level
            // of 512 gives 2.
            for (int c = 0; c < 4; ++c)
                id.camera_multipliers[c ^ (c >> 1)] = 1024.0f / in.get2();
        } else if (id.camera_multipliers[0] != 0) {
            // Multipliers from an earlier record have precedence. This also skips the mark for
            // automatic balance below.
            return;
        } else {
            std::array<std::uint16_t, 2> key = {};
            int place;
            if (in.get2() == scramble[0]) {
                key = scramble;
                // The model must have been read before, as it selects the table. The addition of 2
                // passes over two more groups of 8 bytes but must leave -1 alone, which means that
                // there is no place. Preset 1 gives digit 1 and place 3, so 78 + 24 bytes are
                // skipped.
                place = presetDigit(contains(id.model, "Pro1") ? "012346000000000000" : "01345:000000006008", m_preset);
                place += place < 0 ? 0 : 2;
            } else {
                place = presetDigit("023457000000006000", m_preset);
            }
            if (place < 0)
                return;
            in.skip(78 + place * 8);
            for (int c = 0; c < 4; ++c)
                id.camera_multipliers[c ^ (c >> 1) ^ 1] = float(in.get2() ^ key[c & 1]);
        }
        // Automatic white balance, whose result the camera didn't record.
        if (m_preset == 0)
            id.camera_multipliers[0] = -1;
    }

    /// Finds the presets by their form, because their position differs between cameras: groups of green, red, blue and
    /// green again. Records of the first kind hold white levels instead: red, green twice, blue.
    void readPresets(std::uint32_t size)
    {
        if (size == 768) {
            in.skip(4);
            for (int preset = 0; preset < 6; ++preset) {
                std::array<float, 4> gains;
                // The levels are in the order red, green, second green, blue, while the array has
                // blue before the second green. A level of 0 counts as 1 to avoid a division by
                // zero.
                for (const int c : {0, 1, 3, 2})
                    gains[c] = 1024.0f / std::max<int>(in.get2(), 1);
                id.preset_multipliers.push_back(gains);
            }
            return;
        }
        constexpr unsigned mostWords = 128, leastLevel = 256, mostLevel = 8192;
        std::vector<unsigned> words;
        for (unsigned i = 0; i < std::min(size / 2, mostWords); ++i)
            words.push_back(in.get2());
        const auto isLevel = [&](unsigned word) { return word >= leastLevel && word <= mostLevel; };
        for (std::size_t i = 0; i + 4 <= words.size();) {
            const unsigned *const group = &words[i];
            // The two greens may differ by 1/64 of the first, and red and blue together must
            // exceed twice the green. The words 1024, 2000, 1500, 1030 pass, since 6 <= 16 and
            // 3500 > 2048, and are stored as 2000, 1024, 1500, 1030.
            const bool isPreset = std::all_of(group, group + 4, isLevel) && std::max(group[0], group[3]) - std::min(group[0], group[3]) <= group[0] / 64
                && group[1] + group[2] > 2 * group[0];
            if (isPreset)
                id.preset_multipliers.push_back({float(group[1]), float(group[0]), float(group[2]), float(group[3])});
            // After a match the search continues behind the group, so that its words can't be part
            // of a second one. Otherwise the window moves by a single word.
            i += isPreset ? 4 : 1;
        }
    }

    void readFrame(std::uint32_t size)
    {
        in.get2();
        id.raw_width = in.get2();
        id.raw_height = in.get2();
        // The three words, the 4 skipped bytes and the four edges take 18 bytes. A shorter record
        // states the raw size without a frame.
        if (size < 18)
            return;
        in.skip(4);
        const int left = in.get2(), top = in.get2(), right = in.get2(), bottom = in.get2();
        if (right > left && bottom > top) {
            scan.stated.left = left;
            scan.stated.top = top;
            // Right and bottom belong to the frame, hence the addition of 1: columns 12 to 3083
            // are 3072 columns.
            scan.stated.width = right - left + 1;
            scan.stated.height = bottom - top + 1;
        }
    }

    void readShot()
    {
        in.get4();
        // Exposure values are in steps of 1/32 of a power of two. A word of 160 gives 50 * 2^(5 -
        // 4) = 100 here, and 2^-5 = 1/32 second for the shutter.
        id.iso_speed = float(50 * std::exp2(in.get2() / 32.0 - 4));
        in.get2();
        id.aperture = apertureOf(std::int16_t(in.get2()) / 32.0);
        id.shutter = float(std::exp2(-std::int16_t(in.get2()) / 32.0));
        in.get2();
        m_preset = in.get2();
        // The preset tables have 18 digits. Greater numbers are treated like 0, the automatic
        // balance.
        if (m_preset >= 18)
            m_preset = 0;
        in.skip(32);
        // Strongly negative words give absurd times, for example -640 gives 2^20 seconds. The time
        // is then taken from a separate field in tenths of a second.
        if (id.shutter > 1e6f)
            id.shutter = in.get2() / 10.0f;
    }

    void readRecord(unsigned type, std::uint32_t size)
    {
        switch (type) {
        case 0x0032: {
            const std::uint64_t position = in.position();
            readColourData(size);
            // Both functions interpret the same record from its beginning, so the cursor must
            // return after the first.
            in.seek(position);
            readPresets(size);
            break;
        }
        case 0x080a: {
            const std::uint64_t position = in.position();
            id.make = in.getText(63);
            // The model follows the terminating zero of the make.
            in.seek(position + id.make.size() + 1);
            id.model = in.getText(63);
            break;
        }
        case 0x0810:
            id.artist = in.getText(63);
            break;
        case 0x102a:
            readShot();
            break;
        case 0x102c:
            // The first word tells two layouts apart. They differ in where the multipliers are and
            // in their order, which is 2, 3, 0, 1 in the first.
            if (in.get2() > 512) {
                in.skip(118);
                for (int c = 0; c < 4; ++c)
                    id.camera_multipliers[c ^ 2] = in.get2();
            } else {
                in.skip(98);
                readMultipliers(1);
            }
            break;
        case 0x1030:
            if (m_preset == 6 || m_preset == 15 || m_preset == 16)
                ciff_block_1030(scan);
            break;
        case 0x1031:
            readFrame(size);
            break;
        case 0x10a9:
            if (size > 66)
                m_preset = presetDigit("0134567028", m_preset);
            if (m_preset < 0)
                break;
            in.skip(2 + m_preset * 8);
            readMultipliers(0);
            break;
        case 0x1810:
            id.width = int(in.get4() & 0xffff);
            id.height = int(in.get4() & 0xffff);
            id.pixel_aspect = in.getFloat();
            id.flip = in.get4();
            break;
        case 0x1818:
            in.get4();
            id.shutter = std::exp2(-in.getFloat());
            id.aperture = apertureOf(in.getFloat());
            break;
        case 0x180e:
            id.timestamp = byCameraClock(in.get4());
            break;
        // The records from 0x5029 to 0x5834 handled here have no data elsewhere: the size field is
        // the value itself.
        case 0x580e:
            id.timestamp = byCameraClock(size);
            break;
        case 0x1835:
            id.compression = int(in.get4() & 0xffff);
            break;
        case 0x2007:
            id.thumb_offset = in.position();
            id.thumb_length = size;
            break;
        case 0x5029:
            // The upper half is the length, and 2 in the lower half means that it's in units of
            // 1/32: 0x03800002 gives 896 / 32 = 28.
            id.focal_length = float(size >> 16);
            if ((size & 0xffff) == 2)
                id.focal_length /= 32;
            break;
        case 0x5813:
            id.flash_used = std::bit_cast<float>(size);
            break;
        case 0x5814:
            id.exposure_comp = std::bit_cast<float>(size);
            break;
        case 0x5817:
            id.shot_order = size;
            break;
        case 0x5834:
            id.unique_id = size;
            break;
        default:
            break;
        }
    }
};

}

void parse_ciff(RawScan &scan, std::uint64_t start, std::uint64_t length)
{
    // Heaps can contain heaps, even ones that refer back to themselves, so the depth must be
    // limited.
    const ParseBudget::Level level(scan.budget);
    if (level && length >= 4)
        HeapParser(scan, start).read(length);
}

}
