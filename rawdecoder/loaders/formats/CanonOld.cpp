// Canon's first cameras: CRW files with their own codes, and two kinds of packed 10-bit samples.
#include "rawdecoder/loaders/HuffmanTable.h"
#include "rawdecoder/loaders/Loaders.h"
#include "rawdecoder/source/ModelProbes.h"

namespace rawdecoder {

namespace {

using CrwBits = BitReader<BitOrder::StuffedBytes>;

/// Reads 64 differences, most of them 0. Each code contains a number of zeros and the length of the next difference.
void readBlock(CrwBits &bits, const std::array<HuffmanTable, 2> &tables, std::array<int, 64> &differences)
{
    // Positions that no code reaches keep this 0, also when the end code returns early.
    differences.fill(0);
    for (int i = 0; i < 64; ++i) {
        // The first difference of a block has a table of its own. The other 63 share the second
        // table.
        const unsigned leaf = tables[i > 0].decode(bits);
        if (leaf == 0 && i > 0)
            return;
        if (leaf == 0xFF)
            continue;
        // The high four bits count the zeros, the low four give the length. Leaf 0x35 skips three
        // positions and then takes 5 bits.
        i += int(leaf >> 4);
        const int length = int(leaf & 15);
        if (length == 0)
            continue;
        const int difference = signedDifference(bits.take(length), length);
        // The skip can lead past the end of the block. The bits are taken nevertheless, so that
        // the next code is read from the right place.
        if (i < 64)
            differences[i] = difference;
    }
}

}

void canon_load_raw(LoadJob &job)
{
    const Identity &id = job.id;
    const auto tables = crw_init_tables(unsigned(id.compression));
    const bool lowBits = canon_has_lowbits(job.source);
    const int width = id.raw_width;
    const std::uint64_t frameSize = std::uint64_t(id.raw_height) * width;
    // If there are low bits, they precede the codes with 2 bits per sample, so the codes start a
    // quarter of a byte per sample later.
    CrwBits bits(job.source.bytes(540 + (lowBits ? frameSize / 4 : 0)));

    std::array<int, 64> differences;
    int carry = 0;
    int column = 0;
    std::array<int, 2> base{512, 512};
    for (int row = 0; row < id.raw_height; row += 8) {
        job.work.pollAtRow(row);
        const std::size_t samples = std::size_t(std::min(8, id.raw_height - row)) * width;
        std::uint16_t *const band = job.row(row);
        bool clean = true;
        for (std::size_t block = 0; block < samples / 64; ++block) {
            readBlock(bits, tables, differences);
            // The first difference of a block is itself coded relative to that of the block
            // before, even across bands.
            carry = differences[0] += carry;
            for (int i = 0; i < 64; ++i) {
                // Blocks run on over the ends of rows, so `column` is counted separately. Both
                // predictors restart at 512, the middle of the 10-bit range, at the left edge.
                if (column == 0)
                    base = {512, 512};
                column = column + 1 == width ? 0 : column + 1;
                base[i & 1] += differences[i];
                band[block * 64 + i] = std::uint16_t(base[i & 1]);
                clean = clean && base[i & 1] >> 10 == 0;
            }
            if (bits.overrun())
                break;
        }
        if (bits.overrun()) {
            // A band in which the data ends is cleared as a whole, and only the rows above it are
            // reported as present.
            std::fill_n(band, samples, 0);
            job.endsAfter(row);
            break;
        }
        if (!clean)
            job.damaged();
        if (lowBits) {
            const Bytes low = job.source.bytes(26 + std::uint64_t(row) * width / 4, samples / 4);
            for (std::size_t i = 0; i < low.size() * 4; ++i) {
                std::uint16_t &sample = band[i];
                // One byte contains the low bits of four samples, the first in the lowest pair.
                // Sample 600 with low bits 1 becomes 2401.
                sample = std::uint16_t(sample << 2 | (low[i / 4] >> (i % 4 * 2) & 3));
                if (width == 2672 && sample < 512)
                    sample += 2;
            }
        }
    }
    if (!lowBits)
        job.id.maximum = 1023;
}

void canon_600_load_raw(LoadJob &job)
{
    constexpr int rowBytes = 1120; // 896 samples
    const int width = std::min(job.frame.width, 896);
    const int height = std::min(job.id.height, job.frame.height);
    const int evenRows = (height + 1) / 2;
    job.eachStoredRow(height, rowBytes, [&](int stored, const std::uint8_t *bytes) {
        // The even rows are stored first. With 5 rows, stored rows 0 to 2 go to 0, 2 and 4, and
        // the remaining two to 1 and 3.
        std::uint16_t *const samples = job.row(stored < evenRows ? 2 * stored : 2 * (stored - evenRows) + 1);
        for (int column = 0; column < width; column += 8, bytes += 10) {
            const unsigned b1 = bytes[1], b9 = bytes[9];
            // Byte 1 contains the low bits of the first four samples from its top down, byte 9
            // those of the last four from its bottom up.
            const std::uint16_t group[8] = {
                std::uint16_t(bytes[0] << 2 | b1 >> 6),       std::uint16_t(bytes[2] << 2 | (b1 >> 4 & 3)),
                std::uint16_t(bytes[3] << 2 | (b1 >> 2 & 3)), std::uint16_t(bytes[4] << 2 | (b1 & 3)),
                std::uint16_t(bytes[5] << 2 | (b9 & 3)),      std::uint16_t(bytes[6] << 2 | (b9 >> 2 & 3)),
                std::uint16_t(bytes[7] << 2 | (b9 >> 4 & 3)), std::uint16_t(bytes[8] << 2 | b9 >> 6)};
            std::copy_n(group, std::min(8, width - column), samples + column);
        }
    });
}

void canon_rmf_load_raw(LoadJob &job)
{
    const Identity &id = job.id;
    const int width = id.raw_width;
    const std::int64_t frameSize = std::int64_t(width) * id.raw_height;
    const int words = std::max(0, width / 3);
    // Each row starts four samples early. These belong to the end of the row two above.
    job.eachStoredRow(id.raw_height, std::size_t(words) * 4, [&](int row, const std::uint8_t *bytes) {
        for (int word = 0; word < words; ++word) {
            const std::uint32_t bits = read32(bytes + 4 * word, id.byte_order);
            for (int c = 0; c < 3; ++c) {
                // Column 0 of word 0 becomes -4, that is, the fourth sample from the right end two
                // rows above. Rows 0 and 1 wrap round to the last two rows.
                int column = 3 * word + c - 4;
                std::int64_t target = row;
                if (column < 0) {
                    column += width;
                    target = row >= 2 ? row - 2 : row - 2 + id.raw_height;
                }
                const std::int64_t at = target * width + column;
                // The position can still be outside the frame if it has fewer than two rows or
                // four columns.
                if (at >= 0 && at < frameSize)
                    job.frame.samples[at] = id.toneCurve(bits >> (10 * c + 2) & 1023);
            }
        }
    });
    job.id.maximum = id.toneCurve(1023);
}

}
