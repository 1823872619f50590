// Olympus' compressed ORF: the length of codes depends on previous differences, the prediction on edges.
#include "rawdecoder/loaders/BitReader.h"
#include "rawdecoder/loaders/Loaders.h"

#include <array>
#include <bit>

namespace rawdecoder {

namespace {

/// Statistics of the previous differences of one colour in a row.
struct Carry
{
    int last = 0;
    int mean = 0;
    int quiet = 0; ///< number of consecutive small differences
};

int readDifference(BitReader<BitOrder::Bytes> &bits, Carry &carry)
{
    const int extra = carry.quiet < 3 ? 2 : 0;
    int lowBits = 2 + extra;
    while (std::uint16_t(carry.last) >> (lowBits + extra) != 0)
        ++lowBits;
    const std::uint32_t start = bits.take(3);
    const int sign = start & 4 ? -1 : 0;

    // The high bits: the number of zeros before a one, or after twelve zeros, the bits themselves.
    bits.fill();
    int high = std::countl_zero(bits.peek(12) << 20);
    if (high >= 12) {
        bits.skip(12);
        high = int(bits.take(std::max(16 - lowBits, 0)) >> 1);
    } else {
        bits.skip(high + 1);
    }
    carry.last = high << lowBits | int(bits.take(lowBits));
    const int difference = (carry.last ^ sign) + carry.mean;
    carry.mean = (difference * 3 + carry.mean) >> 5;
    carry.quiet = carry.last > 16 ? 0 : carry.quiet + 1;
    return difference * 4 | int(start & 3);
}

int predictFromNeighbours(int west, int north, int northWest)
{
    if ((west < northWest && northWest < north) || (north < northWest && northWest < west)) {
        if (std::abs(west - northWest) > 32 || std::abs(north - northWest) > 32)
            return west + north - northWest;
        return (west + north) >> 1;
    }
    return std::abs(west - northWest) > std::abs(north - northWest) ? west : north;
}

}

void olympus_load_raw(LoadJob &job)
{
    const Identity &id = job.id;
    const Bytes data = job.data();
    BitReader<BitOrder::Bytes> bits(data.subspan(std::min<std::size_t>(7, data.size())));
    const int rows = std::min(id.raw_height, id.top_margin + id.height);
    const int width = std::min(id.raw_width, id.left_margin + id.width);
    for (int row = 0; row < rows; ++row) {
        job.work.pollAtRow(row);
        std::array<Carry, 2> carries;
        std::uint16_t *const samples = job.row(row);
        const std::uint16_t *const above = row < 2 ? nullptr : job.row(row - 2);
        unsigned seen = 0;
        for (int column = 0; column < id.raw_width; ++column) {
            const int difference = readDifference(bits, carries[column & 1]);
            if (column >= width)
                continue;
            int prediction = 0;
            if (above && column >= 2)
                prediction = predictFromNeighbours(samples[column - 2], above[column], above[column - 2]);
            else if (above)
                prediction = above[column];
            else if (column >= 2)
                prediction = samples[column - 2];
            samples[column] = std::uint16_t(prediction + difference);
            seen |= samples[column];
        }
        if (bits.overrun()) {
            job.endsWithin(row);
            return;
        }
        if (seen >> 12 != 0)
            job.damaged();
    }
}

}
