// Powers and logarithms of floats for loops over pixels. They have no branches or calls, so that the compiler can
// vectorise the loops. The relative error is about one in ten million.
#pragma once

#include <bit>
#include <cstdint>

namespace HDREngine {

/// Returns 2 to the power of x. x is clamped to the range from -126 to below 128.
[[gnu::always_inline]] inline float fastExp2(float x)
{
    x = x < -126 ? -126 : x;
    x = x > 127.9999f ? 127.9999f : x;
    constexpr float shift = 12582912; // so large that a sum with it has no fraction
    const float shifted = x + shift;
    const float f = x - (shifted - shift); // from -0.5 to 0.5
    float p = 1.5353362e-4f;
    p = p * f + 1.3398874e-3f;
    p = p * f + 9.6184373e-3f;
    p = p * f + 5.5503324e-2f;
    p = p * f + 2.4022648e-1f;
    p = p * f + 6.9314720e-1f;
    p = p * f + 1.0f;
    return std::bit_cast<float>(std::bit_cast<std::int32_t>(p) + (std::bit_cast<std::int32_t>(shifted) << 23));
}

/// Values that aren't positive count as the smallest normal number.
[[gnu::always_inline]] inline float fastLog2(float x)
{
    x = x > 1.17549435e-38f ? x : 1.17549435e-38f;
    const std::int32_t bits = std::bit_cast<std::int32_t>(x);
    const std::int32_t exponent = (bits - 0x3f3504f3) >> 23; // chosen so that the mantissa is around 1
    const float m = std::bit_cast<float>(bits - (exponent << 23)) - 1;
    float p = 7.0376836292e-2f;
    p = p * m - 1.1514610310e-1f;
    p = p * m + 1.1676998740e-1f;
    p = p * m - 1.2420140846e-1f;
    p = p * m + 1.4249322787e-1f;
    p = p * m - 1.6668057665e-1f;
    p = p * m + 2.0000714765e-1f;
    p = p * m - 2.4999993993e-1f;
    p = p * m + 3.3333331174e-1f;
    const float ln = m - 0.5f * m * m + m * m * m * p;
    return ln * 1.44269504f + float(exponent);
}

}
