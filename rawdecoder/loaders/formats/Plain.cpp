// Uncompressed samples: words, bytes, or bits without gaps.
#include "rawdecoder/frame/Bands.h"
#include "rawdecoder/loaders/Loaders.h"
#include "rawdecoder/loaders/PackedBits.h"

namespace rawdecoder {

void unpacked_load_raw(LoadJob &job)
{
    const Identity &id = job.id;
    int bits = 1;
    while ((std::uint64_t(1) << bits) < id.maximum)
        ++bits;
    const int shift = int(std::min(id.loader_flags, 16u));
    const int left = std::clamp(id.left_margin, 0, id.raw_width);
    const int right = std::clamp(id.left_margin + id.width, left, id.raw_width);
    job.eachStoredRow(id.raw_height, std::size_t(id.raw_width) * 2, [&](int row, const std::uint8_t *bytes) {
        std::uint16_t *const samples = job.row(row);
        read_shorts(bytes, id.byte_order, samples, id.raw_width);
        if (shift != 0) {
            for (int column = 0; column < id.raw_width; ++column)
                samples[column] = std::uint16_t(samples[column] >> shift);
        }
        unsigned seen = 0;
        for (int column = left; column < right; ++column)
            seen |= samples[column];
        if (seen >> bits != 0 && row >= id.top_margin && row < id.top_margin + id.height)
            job.damaged();
    });
}

void eight_bit_load_raw(LoadJob &job)
{
    const Identity &id = job.id;
    job.eachStoredRow(id.raw_height, id.raw_width, [&](int row, const std::uint8_t *bytes) {
        std::uint16_t *const samples = job.row(row);
        std::copy_n(bytes, id.raw_width, samples);
        job.linearise(samples, id.raw_width);
    });
    job.id.maximum = id.toneCurve(255);
}

namespace {

enum PackedFlags : unsigned {
    fillerBytes = 1,       ///< one byte after each 10 samples
    evenRowsFirst = 2,
    oddRowsElsewhere = 4,  ///< with evenRowsFirst: the odd rows don't directly follow the even ones
    refillSize = 8 | 16,   ///< size of the little-endian words in bits, minus 8; 0: bytes
    swappedPairs = 64,
    evenRowLength = 128
};

BitOrder bitOrder(unsigned flags)
{
    switch (flags & refillSize) {
    case 8: return BitOrder::Words16;
    case 16: return BitOrder::Words24;
    case 24: return BitOrder::Words32;
    default: return BitOrder::Bytes;
    }
}

}

void packed_load_raw(LoadJob &job)
{
    const Identity &id = job.id;
    const unsigned flags = id.loader_flags;
    const Packing packing{id.bits_per_sample, bitOrder(flags), (flags & swappedPairs) != 0};
    std::uint64_t rowBytes = std::uint64_t(id.raw_width) * packing.bits / 8;
    if (flags & evenRowLength)
        rowBytes += rowBytes & 1;
    if (flags & fillerBytes)
        rowBytes = rowBytes * 16 / 15;

    const int rows = id.raw_height;
    const int half = (rows + 1) / 2;
    const bool interlaced = (flags & evenRowsFirst) != 0;
    const int firstRows = interlaced ? half : rows;
    std::uint64_t secondStart = id.data_offset + half * rowBytes;
    if (interlaced && (flags & oddRowsElsewhere) != 0)
        secondStart = id.compression != 0 ? id.data_offset + (half * rowBytes + 2047) / 2048 * 2048 : job.source.size() / 8 * 4;

    // The last samples may be in a word that ends behind the last row.
    constexpr int restOfWord = 3;
    const Bytes first = job.source.bytes(id.data_offset, firstRows * rowBytes + restOfWord);
    const Bytes second = interlaced ? job.source.bytes(secondStart, (rows - half) * rowBytes + restOfWord) : Bytes();
    const auto wholeRows = [rowBytes](Bytes bytes) { return int(bytes.size() / std::max<std::uint64_t>(rowBytes, 1)); };
    if (wholeRows(first) < firstRows || wholeRows(second) < rows - firstRows)
        job.endsAfter(wholeRows(first) + wholeRows(second));

    inBands(rows, 64, [&](int begin, int end) {
        job.work.poll();
        for (int stored = begin; stored < end; ++stored) {
            const bool inFirst = stored < firstRows;
            const Bytes bytes = inFirst ? first : second;
            const std::uint64_t start = (inFirst ? stored : stored - firstRows) * rowBytes;
            if (start + rowBytes > bytes.size())
                continue;
            std::uint16_t *const samples = job.row(interlaced ? stored % half * 2 + stored / half : stored);
            if (!(flags & fillerBytes)) {
                unpackBits(bytes, start * 8, packing, samples, id.raw_width);
                continue;
            }
            const std::size_t groupBytes = std::size_t(packing.bits) * 10 / 8;
            bool clean = true;
            Bytes rest = bytes.subspan(start, rowBytes);
            for (int column = 0; column < id.raw_width; column += 10) {
                const Bytes group = rest.first(std::min(groupBytes, rest.size()));
                unpackBits(group, 0, packing, samples + column, std::min(10, id.raw_width - column));
                rest = rest.subspan(group.size());
                if (!rest.empty()) {
                    clean = clean && (rest[0] == 0 || column + 9 >= id.left_margin + id.width);
                    rest = rest.subspan(1);
                }
            }
            if (!clean)
                job.damaged();
        }
    }, job.threads);
}

void nokia_load_raw(LoadJob &job)
{
    const Identity &id = job.id;
    const std::size_t rowBytes = (std::size_t(id.raw_width) * 5 + 1) / 4;
    const std::size_t reversal = id.byte_order == ByteOrder::Little ? 3 : 0; // 32-bit words are stored in reverse
    job.eachStoredRow(id.raw_height, rowBytes, [&](int row, const std::uint8_t *bytes) {
        std::uint16_t *const samples = job.row(row);
        const auto byte = [&](std::size_t at) -> unsigned { return (at ^ reversal) < rowBytes ? bytes[at ^ reversal] : 0; };
        for (int column = 0; column < id.raw_width; ++column) {
            const std::size_t group = std::size_t(column) / 4 * 5;
            const int place = column % 4;
            samples[column] = std::uint16_t(byte(group + place) << 2 | (byte(group + 4) >> (2 * place) & 3));
        }
    });
    job.id.maximum = 1023;
}

}
