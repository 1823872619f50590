// Integer arithmetic of the blend modes. Weights are out of 2^8 for bytes and 2^16 for 16-bit samples.
#pragma once

#include <cstdint>
#include <limits>

namespace HDREngine::Blend {

#define GLINTMARK_BLEND_INLINE inline __attribute__((always_inline))

template<class T> inline constexpr uint32_t maximum = std::numeric_limits<T>::max();
template<class T> inline constexpr int depth = std::numeric_limits<T>::digits;

/// Divides a product of two samples by the highest sample value, and rounds to the nearest integer.
template<class T>
GLINTMARK_BLEND_INLINE uint32_t divide(uint32_t product)
{
    const uint32_t half = 1u << (depth<T> - 1);
    return (product + half + ((product + half) >> depth<T>)) >> depth<T>;
}

/// Interpolates between two samples. `weight`: out of 2^bits.
GLINTMARK_BLEND_INLINE uint32_t approach(uint32_t from, uint32_t to, uint32_t weight, int bits)
{
    const uint32_t half = 1u << (bits - 1);
    const uint32_t up = ((to - from) * weight + half) >> bits;
    const uint32_t down = ((from - to) * weight + half) >> bits;
    return from < to ? from + up : from - down;
}

/// Converts an opacity from 0 to 255 to a weight out of 65536.
GLINTMARK_BLEND_INLINE uint32_t opacityWeight(unsigned opacity) { return 257 * opacity + 1; }

/// Returns the coverage at this opacity.
template<class T>
GLINTMARK_BLEND_INLINE uint32_t effectiveCoverage(uint32_t coverage, unsigned opacity)
{
    return uint32_t(uint64_t(coverage) * opacityWeight(opacity) >> 16);
}

template<class T>
GLINTMARK_BLEND_INLINE uint32_t coverageWeight(uint32_t effective)
{
    return effective == maximum<T> ? maximum<T> + 1 : (effective * (maximum<T> + 1) + maximum<T> / 2) / maximum<T>;
}

}
