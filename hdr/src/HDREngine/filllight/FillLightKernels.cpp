/*
 * Measures the lightness of rows of three-sample pixels and writes brightened rows, for 8-bit and
 * 16-bit samples. The arithmetic stands once, in templates that are forced inline, so that it is
 * compiled inside each exported function with that function's own attributes. The sums are made in
 * int or double and clamped to the sample range at the end.
 */
#include "HDREngine/filllight/FillLightKernels.h"

#include "core/image/RowClones.h"

#include <algorithm>
#include <limits>

namespace HDREngine {

namespace {

#define ALWAYS_INLINE inline __attribute__((always_inline))

// Sample steps in one 8-bit step. It scales the 16-bit case wherever a constant is meant in 8-bit
// terms.
template<class T>
constexpr int perByte = sizeof(T) == 2 ? 256 : 1;

template<class T>
ALWAYS_INLINE int largestOf(const T *pixel) { return std::max({int(pixel[0]), int(pixel[1]), int(pixel[2])}); }
template<class T>
ALWAYS_INLINE int smallestOf(const T *pixel) { return std::min({int(pixel[0]), int(pixel[1]), int(pixel[2])}); }

// Clamps while the value is still an int, because narrowing alone would wrap: 270 would become 14
// in 8 bits, not 255.
template<class T>
ALWAYS_INLINE T toSampleOf(int value) { return T(std::clamp(value, 0, int(std::numeric_limits<T>::max()))); }

template<class T>
ALWAYS_INLINE void lightnessRowOf(const T *pixels, unsigned char *__restrict lightness, int count)
{
    // White stays within a byte for both types: (255 + 255 + 1) / 2 and (65535 + 65535 + 1) / 512
    // both give 255.
    for (int i = 0; i < count; ++i)
        lightness[i] = static_cast<unsigned char>((largestOf(pixels + 3 * i) + smallestOf(pixels + 3 * i) + 1) / (2 * perByte<T>));
}

template<class T>
ALWAYS_INLINE void changeLightnessOf(const T *from, const int *change, T *__restrict to, int count)
{
    // All three samples go through the same linear function, which keeps the hue. For 100, 60, 20
    // and a change of 30, lightness is 60 and chroma 81, so each sample becomes (2430 + 171 *
    // sample) / 141: 138, 90, 41.
    for (int i = 0; i < count; ++i) {
        const int largest = largestOf(from + 3 * i), smallest = smallestOf(from + 3 * i);
        const int lightness = (largest + smallest + 1) / 2;
        // The added step keeps the divisor above 0 for black, which then simply becomes `change`.
        const int chroma = largest - smallest + perByte<T>;
        const double offset = double(change[i]) * chroma;
        const double scale = double(lightness) + change[i] + chroma;
        const double divisor = lightness + chroma;
        // With 16-bit samples the product can exceed the range of int, hence the doubles.
        for (int c = 0; c < 3; ++c) // doubles represent integers of this size exactly
            to[3 * i + c] = toSampleOf<T>(int((offset + from[3 * i + c] * scale) / divisor));
    }
}

template<class T>
ALWAYS_INLINE void addLightOf(const T *from, const int *light, T *__restrict to, int count)
{
    // The differences between the samples survive, except where one is clamped. `to` must not
    // overlap `from`, because it is declared __restrict.
    for (int i = 0; i < count; ++i)
        for (int c = 0; c < 3; ++c)
            to[3 * i + c] = toSampleOf<T>(from[3 * i + c] + light[i]);
}

}

GLINTMARK_ROW_CLONES
void lightnessRow(const unsigned char *pixels, unsigned char *lightness, int count) { lightnessRowOf(pixels, lightness, count); }

GLINTMARK_ROW_CLONES
void lightnessRow(const unsigned short *pixels, unsigned char *lightness, int count) { lightnessRowOf(pixels, lightness, count); }

GLINTMARK_ROW_CLONES
void changeLightness(const unsigned char *from, const int *change, unsigned char *to, int count) { changeLightnessOf(from, change, to, count); }

GLINTMARK_ROW_CLONES
void changeLightness(const unsigned short *from, const int *change, unsigned short *to, int count) { changeLightnessOf(from, change, to, count); }

GLINTMARK_ROW_CLONES
void addLight(const unsigned char *from, const int *light, unsigned char *to, int count) { addLightOf(from, light, to, count); }

GLINTMARK_ROW_CLONES
void addLight(const unsigned short *from, const int *light, unsigned short *to, int count) { addLightOf(from, light, to, count); }

}
