#include "rawdecoder/loaders/PackedBits.h"

#include <algorithm>

// Processors differ in how they regroup bytes; the loader of the program picks the fitting copy. Sanitizers don't
// work in what runs that early.
#if defined(__x86_64__) && defined(__GNUC__) && !defined(__clang__) && !defined(__SANITIZE_ADDRESS__) && !defined(__SANITIZE_THREAD__)
#define FOR_EACH_PROCESSOR __attribute__((target_clones("avx2", "default")))
#else
#define FOR_EACH_PROCESSOR
#endif

namespace rawdecoder {

namespace {

/// Three bytes hold two samples, the first in the high bits of the first bytes.
FOR_EACH_PROCESSOR
void unpack12(const std::uint8_t *__restrict bytes, std::uint16_t *__restrict target, int pairs)
{
    for (int i = 0; i < pairs; ++i) {
        const unsigned middle = bytes[3 * i + 1];
        target[2 * i] = std::uint16_t(bytes[3 * i] << 4 | middle >> 4);
        target[2 * i + 1] = std::uint16_t((middle & 15) << 8 | bytes[3 * i + 2]);
    }
}

/// The same, with the first sample in the low bits.
FOR_EACH_PROCESSOR
void unpack12Little(const std::uint8_t *__restrict bytes, std::uint16_t *__restrict target, int pairs)
{
    for (int i = 0; i < pairs; ++i) {
        const unsigned middle = bytes[3 * i + 1];
        target[2 * i] = std::uint16_t(bytes[3 * i] | (middle & 15) << 8);
        target[2 * i + 1] = std::uint16_t(middle >> 4 | bytes[3 * i + 2] << 4);
    }
}

/// Seven bytes hold four samples. Reads one byte more.
void unpack14(const std::uint8_t *__restrict bytes, std::uint16_t *__restrict target, int quads)
{
    for (int i = 0; i < quads; ++i) {
        std::uint64_t word;
        std::memcpy(&word, bytes + 7 * i, 8);
        if constexpr (std::endian::native == std::endian::little)
            word = __builtin_bswap64(word);
        target[4 * i] = word >> 50;
        target[4 * i + 1] = word >> 36 & 0x3FFF;
        target[4 * i + 2] = word >> 22 & 0x3FFF;
        target[4 * i + 3] = word >> 8 & 0x3FFF;
    }
}

template <BitOrder Order>
void unpackAny(std::span<const std::uint8_t> data, std::uint64_t firstBit, Packing packing, std::uint16_t *target, int count)
{
    constexpr int word = Order == BitOrder::Words16 ? 2 : Order == BitOrder::Words24 ? 3 : Order == BitOrder::Words32 ? 4 : 1;
    const std::uint64_t firstWord = firstBit / (8 * word);
    if (firstWord * word >= data.size())
        return;
    BitReader<Order> bits(data.subspan(firstWord * word));
    bits.take(int(firstBit % (8 * word)));
    if (!packing.swappedPairs) {
        for (int i = 0; i < count; ++i)
            target[i] = std::uint16_t(bits.take(packing.bits));
        return;
    }
    for (int i = 0; i < count; ++i) {
        const std::uint16_t value = std::uint16_t(bits.take(packing.bits));
        if ((i ^ 1) < count)
            target[i ^ 1] = value;
    }
}

}

void unpackBits(std::span<const std::uint8_t> data, std::uint64_t firstBit, Packing packing, std::uint16_t *target, int count)
{
    if (firstBit % 8 == 0 && firstBit / 8 <= data.size()) {
        const auto bytes = data.subspan(firstBit / 8);
        int done = 0;
        const bool little = packing.order == BitOrder::Words24 && packing.swappedPairs && firstBit % 24 == 0;
        const bool plain = packing.order == BitOrder::Bytes && !packing.swappedPairs;
        if (packing.bits == 12 && (plain || little)) {
            const int pairs = int(std::min<std::size_t>(count / 2, bytes.size() / 3));
            (plain ? unpack12 : unpack12Little)(bytes.data(), target, pairs);
            done = 2 * pairs;
        } else if (packing.bits == 14 && plain && !bytes.empty()) {
            const int quads = int(std::min<std::size_t>(count / 4, (bytes.size() - 1) / 7));
            unpack14(bytes.data(), target, quads);
            done = 4 * quads;
        }
        firstBit += std::uint64_t(done) * packing.bits;
        target += done;
        count -= done;
    }
    if (count == 0)
        return;
    switch (packing.order) {
    case BitOrder::Words16: return unpackAny<BitOrder::Words16>(data, firstBit, packing, target, count);
    case BitOrder::Words24: return unpackAny<BitOrder::Words24>(data, firstBit, packing, target, count);
    case BitOrder::Words32: return unpackAny<BitOrder::Words32>(data, firstBit, packing, target, count);
    default: return unpackAny<BitOrder::Bytes>(data, firstBit, packing, target, count);
    }
}

}
