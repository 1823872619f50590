/*
 * Expands samples that are packed without gaps into 16-bit values. unpackBits() hands byte-aligned
 * runs in two of the layouts to unpackByEight() if the processor has AVX2. The remainder, or the
 * whole run in other layouts, goes to unpackAny(), which takes one sample at a time from a
 * BitReader. The fast path stops before the end of the data, so it relies on the slow one to
 * finish.
 */
#include "rawdecoder/loaders/PackedBits.h"

#include <algorithm>

#if defined(__x86_64__)
#include <immintrin.h>
#endif

namespace rawdecoder {

namespace {

#if defined(__x86_64__)

/// Unpacks eight samples at a time while at least 16 bytes can be read: copies the bytes of each sample into a separate
/// word and shifts them into place. Returns the number of unpacked samples.
__attribute__((target("avx2"))) int unpackByEight(std::span<const std::uint8_t> data, int bits, bool lowEndFirst,
                                                  std::uint16_t *target, int count)
{
    // Eight samples fill exactly `bits` bytes. The shuffle can't move bytes between 128-bit
    // halves, so samples 0 to 3 and 4 to 7 each get their own load, with positions relative to it.
    alignas(32) std::uint8_t places[32];
    alignas(32) std::uint32_t shifts[8];
    const std::size_t secondHalf = std::size_t(bits) / 2; // the byte that contains the start of the fifth sample
    for (int i = 0; i < 8; ++i) {
        // For 12 bits, sample 5 starts at bit 60, which is bit 12 of the second half: byte 1, bit
        // 4. With the high end first, bytes 1 to 4 form its word, and a shift by 32 - 12 - 4 = 16
        // brings it down.
        const int bit = i * bits - (i < 4 ? 0 : int(secondHalf) * 8);
        for (int byte = 0; byte < 4; ++byte)
            places[4 * i + byte] = std::uint8_t(bit / 8 + (lowEndFirst ? byte : 3 - byte));
        shifts[i] = std::uint32_t(lowEndFirst ? bit % 8 : 32 - bits - bit % 8);
    }
    const __m256i place = _mm256_load_si256(reinterpret_cast<const __m256i *>(places));
    const __m256i shift = _mm256_load_si256(reinterpret_cast<const __m256i *>(shifts));
    const __m256i mask = _mm256_set1_epi32((1 << bits) - 1);

    const std::size_t groupBytes = std::size_t(bits);
    const std::uint8_t *bytes = data.data();
    const std::uint8_t *const end = bytes + data.size();
    int done = 0;
    // The second load reads 16 bytes from secondHalf on, which is more than the group needs.
    // Groups too close to the end are therefore left to the caller.
    for (; done + 8 <= count && std::size_t(end - bytes) >= secondHalf + 16; done += 8, bytes += groupBytes) {
        const __m128i first = _mm_loadu_si128(reinterpret_cast<const __m128i *>(bytes));
        const __m128i second = _mm_loadu_si128(reinterpret_cast<const __m128i *>(bytes + secondHalf));
        __m256i samples = _mm256_shuffle_epi8(_mm256_set_m128i(second, first), place);
        samples = _mm256_and_si256(_mm256_srlv_epi32(samples, shift), mask);
        // Packing the two halves as separate operands keeps the samples in order. After the mask
        // they fit 16 bits, so saturation changes nothing.
        _mm_storeu_si128(reinterpret_cast<__m128i *>(target + done),
                         _mm_packus_epi32(_mm256_castsi256_si128(samples), _mm256_extracti128_si256(samples, 1)));
    }
    return done;
}

// Must be tested before calling unpackByEight(), whose instructions fault on a processor without
// AVX2.
const bool canUnpackByEight = __builtin_cpu_supports("avx2");

#else

int unpackByEight(std::span<const std::uint8_t>, int, bool, std::uint16_t *, int)
{
    return 0;
}

constexpr bool canUnpackByEight = false;

#endif

template <BitOrder Order>
void unpackAny(std::span<const std::uint8_t> data, std::uint64_t firstBit, Packing packing, std::uint16_t *target, int count)
{
    constexpr int word = Order == BitOrder::Words16 ? 2 : Order == BitOrder::Words24 ? 3 : Order == BitOrder::Words32 ? 4 : 1;
    // The reader has to start at a whole word. With 32-bit words and firstBit 40, it starts at
    // word 1 and drops 8 bits.
    const std::uint64_t firstWord = firstBit / (8 * word);
    if (firstWord * word >= data.size())
        return;
    BitReader<Order> bits(data.subspan(firstWord * word));
    bits.take(int(firstBit % (8 * word)));
    for (int i = 0; i < count; ++i) {
        const std::uint16_t value = std::uint16_t(bits.take(packing.bits));
        const int at = packing.swappedPairs ? i ^ 1 : i;
        // With an odd count, the partner of the last sample would lie past the end of target.
        if (at < count)
            target[at] = value;
    }
}

}

void unpackBits(std::span<const std::uint8_t> data, std::uint64_t firstBit, Packing packing, std::uint16_t *target, int count)
{
    // Pairs of 12-bit samples in little-endian words of 24 bits, the second sample first, are equivalent to a
    // stream that starts at the low end of each byte.
    const bool plain = packing.order == BitOrder::Bytes && !packing.swappedPairs;
    // For example, the bytes 0x34 0x12 0xAB form the word 0xAB1234, with the second sample 0xAB1
    // above the first, 0x234.
    const bool lowEndFirst = packing.order == BitOrder::Words24 && packing.swappedPairs && packing.bits == 12 && firstBit % 24 == 0;
    if (canUnpackByEight && (plain || lowEndFirst) && packing.bits >= 8 && firstBit % 8 == 0 && firstBit / 8 < data.size()) {
        const int done = unpackByEight(data.subspan(firstBit / 8), packing.bits, lowEndFirst, target, count);
        // `done` is a multiple of 8, so the rest starts at a whole byte, for 12 bits also at a
        // whole 24-bit word, and pairs stay in step.
        firstBit += std::uint64_t(done) * packing.bits;
        target += done;
        count -= done;
    }
    switch (packing.order) {
    case BitOrder::Words16: return unpackAny<BitOrder::Words16>(data, firstBit, packing, target, count);
    case BitOrder::Words24: return unpackAny<BitOrder::Words24>(data, firstBit, packing, target, count);
    case BitOrder::Words32: return unpackAny<BitOrder::Words32>(data, firstBit, packing, target, count);
    default: return unpackAny<BitOrder::Bytes>(data, firstBit, packing, target, count);
    }
}

}
