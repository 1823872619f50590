/*
 * Blends rows in the modes where each colour sample depends only on its counterpart in the brush,
 * plus coverage and opacity. A switch on the mode picks a loop once per row, so the loops
 * themselves don't test the mode. Most modes share eachSample, which derives the weights of a
 * pixel and passes them with each sample to a small function. The arithmetic is in integers, and
 * depends on products of two samples fitting into 32 bits. For any other mode the result is false
 * and the image stays untouched.
 */
#include "HDREngine/blend/SeparableBlendKernels.h"

#include "HDREngine/blend/BlendWeights.h"
#include "HDREngine/blend/RowBlend.h"
#include "core/image/RowClones.h"

#include <algorithm>
#include <array>
#include <cmath>

namespace HDREngine {

namespace {

using namespace Blend;

/// Blends the brush's sample s with the image's sample d.
template<class T, int Mode>
GLINTMARK_BLEND_INLINE uint32_t blended(uint32_t s, uint32_t d)
{
    // Screen is Multiply on inverted samples: for two bytes of 128, Multiply gives 64 and Screen
    // 192. Hard Light does the same with doubled products, and the brush selects the half: on an
    // image sample of 200, a brush of 64 gives 100 and one of 192 gives 228. The sum for Exclusion
    // never exceeds top * top, so it still fits into 32 bits with 16-bit samples.
    constexpr uint32_t top = maximum<T>;
    if constexpr (Mode == BlendDarken)
        return std::min(s, d);
    else if constexpr (Mode == BlendLighten)
        return std::max(s, d);
    else if constexpr (Mode == BlendMultiply)
        return divide<T>(s * d);
    else if constexpr (Mode == BlendScreen)
        return top - divide<T>((top - s) * (top - d));
    else if constexpr (Mode == BlendExclusion)
        return divide<T>((top - s) * d + (top - d) * s);
    else // Hard Light, and Overlay, which also depends on the brush
        return s > top / 2 ? top - ((top - s) * (top - d) >> (depth<T> - 1)) : s * d >> (depth<T> - 1);
}

/// Uses squares for dark brushes, and square roots for light ones. The 16-bit version has only squares.
GLINTMARK_BLEND_INLINE uint32_t softLight(uint32_t s, uint32_t d, const unsigned char *roots)
{
    // Signed, because 255 - 2 * s is negative at s = 128. On an image sample of 100, a brush of 64
    // gives 70, 128 leaves 100, and 192 gives 129.
    const int dark = int(2 * s * d) + int(divide<unsigned char>(d * d)) * (255 - 2 * int(s)) + 128;
    const int light = 2 * ((int(s) - 128) * roots[d] + int(d) * (255 - int(s))) + 128;
    const int v = s <= 128 ? dark : light;
    // Together with the 128 added above, this divides by 255 with rounding.
    return uint32_t(v + (v >> 8)) >> 8;
}

// Needs 64 bits, because 2 * s * d can exceed 32 bits with 16-bit samples.
GLINTMARK_BLEND_INLINE uint32_t softLight(uint32_t s, uint32_t d)
{
    const int64_t v = 2 * int64_t(s) * d + int64_t(divide<unsigned short>(d * d)) * (65535 - 2 * int64_t(s)) + 32768;
    return uint32_t((v + (v >> 16)) >> 16);
}

// Coverage and opacity weaken the brush before the division, so the result needs no further
// mixing. With full coverage, a brush of 128 turns 100 into 25500 / 127 = 200. Black stays black
// even under a white brush, and full light returns early because the divisor would be 0.
template<class T>
GLINTMARK_BLEND_INLINE uint32_t dodge(uint32_t s, uint32_t d, uint32_t effective)
{
    const uint32_t light = divide<T>(effective * s);
    if (d == 0)
        return 0;
    return light == maximum<T> ? maximum<T> : std::min(maximum<T>, maximum<T> * d / (maximum<T> - light));
}

// Dodge on inverted samples: with full coverage, a brush of 127 turns 155 into 255 - 25500 / 127 =
// 55. White stays white, which must be tested before full darkness returns 0 to avoid dividing by
// 0.
template<class T>
GLINTMARK_BLEND_INLINE uint32_t burn(uint32_t s, uint32_t d, uint32_t effective)
{
    const uint32_t dark = divide<T>(effective * (maximum<T> - s));
    if (d == maximum<T>)
        return maximum<T>;
    if (dark == maximum<T>)
        return 0;
    return maximum<T> - std::min(maximum<T>, (maximum<T> - d) * maximum<T> / (maximum<T> - dark));
}

// Brush pixels have four samples and image pixels three. `sample` gets the brush's sample, the
// image's sample, the raw coverage, the coverage at this opacity, and the latter as a weight.
template<class T, class Sample>
GLINTMARK_BLEND_INLINE void eachSample(T *image, const T *brush, int pixels, unsigned opacity, Sample sample)
{
    for (int i = 0; i < pixels; ++i) {
        const uint32_t coverage = brush[4 * i + 3];
        const uint32_t effective = effectiveCoverage<T>(coverage, opacity);
        const uint32_t weight = coverageWeight<T>(effective);
        for (int c = 0; c < 3; ++c) {
            const uint32_t d = image[3 * i + c];
            const uint32_t changed = sample(uint32_t(brush[4 * i + c]), d, coverage, effective, weight);
            // The result is calculated in any case and dropped here if nothing is painted. This
            // matters because weights such as coverage + 1 are never 0: with bytes, a distance of
            // 200 at weight 1 would round up to a change of 1.
            image[3 * i + c] = T(effective ? changed : d);
        }
    }
}

template<class T, int Mode>
GLINTMARK_BLEND_INLINE void generic(T *image, const T *brush, int pixels, unsigned opacity)
{
    const uint32_t visible = opacityWeight(opacity);
    eachSample(image, brush, pixels, opacity, [=](uint32_t s, uint32_t d, uint32_t coverage, uint32_t, uint32_t weight) {
        // Opacity fades the blended colour towards the image. At 255 the weight is 65536 and t is
        // the blended colour itself; at 128, a change from 100 to 200 stops at 150.
        const uint32_t t = approach(d, blended<T, Mode>(s, d), visible, 16);
        // The + 1 makes full coverage a weight of exactly 2^depth, so the first step lands on t
        // and the second finds nothing left to do.
        return approach(approach(d, t, coverage + 1, depth<T>), t, weight, depth<T>);
    });
}

template<class T>
GLINTMARK_BLEND_INLINE void difference(T *image, const T *brush, int pixels, unsigned opacity)
{
    const uint32_t visible = opacityWeight(opacity);
    eachSample(image, brush, pixels, opacity, [=](uint32_t s, uint32_t d, uint32_t coverage, uint32_t, uint32_t weight) {
        // Opacity darkens the brush before the subtraction instead of fading the result. With a
        // brush of 200 on 120, full opacity gives 80, but opacity 127 dims the brush to 99 and
        // gives 21.
        const uint32_t dimmed = uint32_t(uint64_t(s) * visible >> 16);
        const uint32_t t = d > dimmed ? d - dimmed : dimmed - d;
        return approach(approach(d, t, coverage + 1, depth<T>), t, weight, depth<T>);
    });
}

template<class T>
GLINTMARK_BLEND_INLINE void normal(T *image, const T *brush, int pixels, unsigned opacity)
{
    for (int i = 0; i < pixels; ++i) {
        // Adding 128 and folding the high part back in divides by 255 with rounding. For bytes,
        // full opacity and coverage give a part of 255 and a weight of 65536, which replaces the
        // sample. No coverage gives a weight of 1, too little to change a byte, so this loop needs
        // no test for it.
        const uint32_t g = opacity * brush[4 * i + 3] + 128;
        const uint32_t part = ((g >> 8) + g) >> 8;
        const uint32_t weight = sizeof(T) == 2 ? part + 1 : 257 * part + 1;
        for (int c = 0; c < 3; ++c)
            image[3 * i + c] = T(approach(image[3 * i + c], brush[4 * i + c], weight, 16));
    }
}

// The table is built on the first call and lives until the program ends, so the pointer stays
// valid. Roots are rounded down: entry 64 is 127.
const unsigned char *squareRoots()
{
    static const auto roots = [] {
        std::array<unsigned char, 256> table;
        for (int i = 0; i < 256; ++i)
            table[i] = static_cast<unsigned char>(std::sqrt(i / 255.0) * 255);
        return table;
    }();
    return roots.data();
}

template<class T>
GLINTMARK_BLEND_INLINE bool blendSeparableOf(T *image, const T *brush, int pixels, int mode, unsigned opacity,
                                             const unsigned char *roots)
{
    switch (mode) {
    case BlendNormal: normal(image, brush, pixels, opacity); return true;
    case BlendDarken: generic<T, BlendDarken>(image, brush, pixels, opacity); return true;
    case BlendLighten: generic<T, BlendLighten>(image, brush, pixels, opacity); return true;
    case BlendMultiply: generic<T, BlendMultiply>(image, brush, pixels, opacity); return true;
    case BlendScreen: generic<T, BlendScreen>(image, brush, pixels, opacity); return true;
    case BlendOverlay:
    case BlendHardLight: generic<T, BlendHardLight>(image, brush, pixels, opacity); return true;
    case BlendExclusion: generic<T, BlendExclusion>(image, brush, pixels, opacity); return true;
    case BlendDifference: difference(image, brush, pixels, opacity); return true;
    case BlendSoftLight:
        // Mixes once, since the weight already contains the opacity. The last argument must match
        // the scale of the weight, 2^16 or 2^8.
        eachSample(image, brush, pixels, opacity, [=](uint32_t s, uint32_t d, uint32_t, uint32_t, uint32_t weight) {
            if constexpr (sizeof(T) == 2)
                return approach(d, softLight(s, d), weight, 16);
            else
                return approach(d, softLight(s, d, roots), weight, 8);
        });
        return true;
    case BlendDodge:
        eachSample(image, brush, pixels, opacity,
                   [](uint32_t s, uint32_t d, uint32_t, uint32_t effective, uint32_t) { return dodge<T>(s, d, effective); });
        return true;
    case BlendBurn:
        eachSample(image, brush, pixels, opacity,
                   [](uint32_t s, uint32_t d, uint32_t, uint32_t effective, uint32_t) { return burn<T>(s, d, effective); });
        return true;
    default: return false;
    }
}

// The loops are forced inline, so they become part of this function and GLINTMARK_ROW_CLONES
// covers them too.
GLINTMARK_ROW_CLONES
bool blendBytes(unsigned char *image, const unsigned char *brush, int pixels, int mode, unsigned opacity, const unsigned char *roots)
{
    return blendSeparableOf(image, brush, pixels, mode, opacity, roots);
}

GLINTMARK_ROW_CLONES
bool blendWords(unsigned short *image, const unsigned short *brush, int pixels, int mode, unsigned opacity)
{
    // Soft Light for 16-bit samples doesn't use the table, so null is never read.
    return blendSeparableOf(image, brush, pixels, mode, opacity, nullptr);
}

}

bool blendSeparable(unsigned char *image, const unsigned char *brush, int pixels, int mode, unsigned opacity)
{
    // Fetches the table once per row, outside the loops.
    return blendBytes(image, brush, pixels, mode, opacity, squareRoots());
}

bool blendSeparable(unsigned short *image, const unsigned short *brush, int pixels, int mode, unsigned opacity)
{
    return blendWords(image, brush, pixels, mode, opacity);
}

}
