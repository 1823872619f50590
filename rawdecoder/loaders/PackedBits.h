#pragma once

#include "rawdecoder/loaders/BitReader.h"

#include <cstddef>
#include <cstdint>

namespace rawdecoder {

/// The layout of samples that are packed without gaps.
struct Packing
{
    int bits = 12;
    BitOrder order = BitOrder::Bytes;
    bool swappedPairs = false; ///< the second sample of each pair comes first
};

/// Unpacks `count` samples starting at the bit `firstBit`. Missing bits are read as 0.
void unpackBits(std::span<const std::uint8_t> data, std::uint64_t firstBit, Packing packing, std::uint16_t *target, int count);

}
