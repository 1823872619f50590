// Pentax, Samsung and the first Sony files: differences from a running predictor, coded by a table.
#include "rawdecoder/loaders/HuffmanTable.h"
#include "rawdecoder/loaders/Loaders.h"
#include "rawdecoder/loaders/RunningPredictor.h"

namespace rawdecoder {

namespace {

using PlainBits = BitReader<BitOrder::Bytes>;

/// Decodes the whole frame, row by row.
void loadDifferences(LoadJob &job, const DifferenceTable &table)
{
    const Identity &id = job.id;
    PlainBits bits(job.data());
    RunningPredictor predictor;
    for (int row = 0; row < id.raw_height; ++row) {
        job.work.pollAtRow(row);
        std::uint16_t *const samples = job.row(row);
        // Collects the bits of all samples of the row, so that a single test after the loop finds
        // any value that is too large.
        unsigned seen = 0;
        for (int column = 0; column < id.raw_width; ++column) {
            samples[column] = predictor.next(row, column, table.ljpeg_diff(bits));
            seen |= samples[column];
        }
        if (bits.overrun()) {
            // A row in which the data ends is not checked for its range, since its last samples
            // come from bits that do not exist.
            job.endsWithin(row);
            return;
        }
        if (seen >> id.bits_per_sample != 0)
            job.damaged();
    }
}

}

void pentax_load_raw(LoadJob &job)
{
    ByteCursor meta = job.cursorAt(job.id.meta_offset);
    // The count wraps within four bits: a stored 2 gives 14 codes, a stored 3 gives 15. It cannot
    // exceed 15, so `starts` has room for them.
    const int codes = (meta.get2() + 12) & 15;
    meta.skip(12);
    std::array<int, 16> starts{};
    // The file lists the starts of all codes first, as positions in the 12-bit table, and then all
    // their lengths.
    for (int code = 0; code < codes; ++code)
        starts[code] = meta.get2();
    std::vector<std::uint16_t> entries(4096);
    for (int code = 0; code < codes; ++code) {
        const int length = meta.get1();
        if (length > 12 || starts[code] >= 4096)
            throw RawError(Result::BadData, "the table of codes is damaged");
        // A code of 3 bits occupies 512 of the 4096 entries, one for each value of the 9 bits that
        // follow it. A longer length than 12 would leave no entry, hence the test above.
        const int end = starts[code] + (4096 >> length);
        if (end <= 4096)
            std::fill(entries.begin() + starts[code], entries.begin() + end, std::uint16_t(length << 8 | code));
    }
    loadDifferences(job, DifferenceTable(HuffmanTable::fromEntries(12, std::move(entries))));
}

void samsung2_load_raw(LoadJob &job)
{
    // The high byte is the length of a code, the low byte its leaf. 0x304 is a code of 3 bits for
    // leaf 4. The longest codes have 10 bits, which is the size of the table.
    static constexpr std::uint16_t codes[] = {0x304, 0x307, 0x206, 0x205, 0x403, 0x600, 0x709,
                                              0x80A, 0x90B, 0xA0C, 0xA0D, 0x501, 0x408, 0x402};
    loadDifferences(job, DifferenceTable(HuffmanTable::fromCodes(10, codes)));
}

void sony_arw_load_raw(LoadJob &job)
{
    static constexpr std::uint16_t codes[] = {0xF11, 0xF10, 0xE0F, 0xD0E, 0xC0D, 0xB0C, 0xA0B, 0x90A, 0x809,
                                              0x708, 0x607, 0x506, 0x405, 0x304, 0x303, 0x300, 0x202, 0x201};
    const DifferenceTable table(HuffmanTable::fromCodes(15, codes));
    const Identity &id = job.id;
    PlainBits bits(job.data());
    // A single sum runs through the whole frame. It is not reset between columns, so one wrong
    // difference shifts all samples after it.
    int sum = 0;
    bool clean = true;
    // Column by column from the right. Each column contains the even rows first, then the odd ones.
    for (int column = id.raw_width - 1; column >= 0; --column) {
        job.work.pollAtRow(column);
        for (int parity = 0; parity < (id.raw_height % 2 == 0 ? 2 : 1); ++parity) {
            for (int row = parity; row < id.raw_height; row += 2) {
                sum += table.ljpeg_diff(bits);
                clean = clean && sum >> 12 == 0;
                // Rows from `height` on are decoded too, because the sum and the position in the
                // data depend on them. They are just not stored.
                if (row < id.height)
                    job.row(row)[column] = std::uint16_t(sum);
            }
        }
        if (bits.overrun()) {
            // The columns are decoded from the right, so this is the number of columns completed
            // before the current one.
            job.endsAfter(id.raw_width - 1 - column);
            return;
        }
    }
    if (!clean)
        job.damaged();
}

void samsung_load_raw(LoadJob &job)
{
    Identity &id = job.id;
    id.byte_order = ByteOrder::Little;
    const int width = id.raw_width;
    ByteCursor offsets = job.cursorAt(id.strip_offset);
    for (int row = 0; row < id.raw_height; ++row) {
        job.work.pollAtRow(row);
        // Each row has its own offset, relative to the start of the data. An error in the lengths
        // therefore does not spread to the reading of the next row.
        const Bytes data = job.source.bytes(id.data_offset + offsets.get4());
        BitReader<BitOrder::Words32> bits(data);
        std::array<int, 4> lengths;
        lengths.fill(row < 2 ? 7 : 4);
        std::uint16_t *const samples = job.row(row);
        bool clean = true;
        for (int group = 0; group < width; group += 16) {
            // A group of 16 samples starts with one bit for the direction of prediction and four
            // operations of 2 bits. Then come the new lengths, where stated, and the differences.
            const bool fromAbove = bits.take(1) != 0;
            std::array<std::uint32_t, 4> operations;
            for (std::uint32_t &operation : operations)
                operation = bits.take(2);
            for (int i = 0; i < 4; ++i) {
                switch (operations[i]) {
                case 3: lengths[i] = int(bits.take(4)); break;
                case 2: --lengths[i]; break;
                case 1: ++lengths[i]; break;
                default: break;
                }
                clean = clean && lengths[i] >= 0 && lengths[i] <= 16;
                // Keeps the length usable for the shifts below. The group is already marked as
                // damaged by then.
                lengths[i] = std::clamp(lengths[i], 0, 16);
            }
            for (int step = 0; step < 16; ++step) {
                // The even positions 0 to 14 come first, then the odd ones: step 8 gives position
                // 1, step 15 gives 15.
                const int c = step < 8 ? 2 * step : 2 * step - 15;
                // There is one length for each combination of even or odd position and left or
                // right half. Position 9 uses length 3.
                const int length = lengths[(c & 1) << 1 | c >> 3];
                int value = int(bits.take(length));
                // The differences are in two's complement. Bits 101 with length 3 are 5, and 5 - 8
                // gives -3.
                if (length > 0 && value >> (length - 1) != 0)
                    value -= 1 << length;
                const int column = group + c;
                // A group is stored in full even if it extends beyond the right edge, so its bits
                // have to be taken before this test.
                if (column >= width)
                    continue;
                // Even positions are predicted from the row above, odd ones from two rows above.
                // Without such a row the prediction stays 128.
                const int above = row - 1 - (c & 1);
                int prediction = 128;
                if (fromAbove && above >= 0)
                    prediction = job.row(above)[column];
                else if (!fromAbove && group > 0)
                    prediction = samples[group - 2 + (c & 1)];
                samples[column] = std::uint16_t(prediction + value);
            }
        }
        if (bits.overrun()) {
            // Leaves only the loop. The rows decoded so far still need the exchange below.
            job.endsWithin(row);
            break;
        }
        if (!clean)
            job.damaged();
    }
    // Exchanges two samples in each cell of 2x2. This has to wait until all rows are decoded,
    // because the predictions refer to the stored arrangement.
    for (int row = 0; row + 1 < id.raw_height; row += 2) {
        for (int column = 0; column + 1 < width; column += 2)
            std::swap(job.row(row)[column + 1], job.row(row + 1)[column]);
    }
}

}
