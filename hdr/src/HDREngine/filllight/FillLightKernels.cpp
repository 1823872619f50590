#include "HDREngine/filllight/FillLightKernels.h"

#include "core/image/RowClones.h"

#include <algorithm>
#include <limits>

namespace HDREngine {

namespace {

#define ALWAYS_INLINE inline __attribute__((always_inline))

template<int Lanes>
ALWAYS_INLINE void averageLinesOf(const unsigned char *from, unsigned char *__restrict to, int length, int size)
{
    const int window = std::min(size, length);
    const int lead = window / 2;
    // Half a step more than the sum: then the product is cut off where whole numbers divide.
    const float share = 1.f / window;
    int sums[Lanes] = {};
    const auto at = [&](int i) { return from + Lanes * std::clamp(i, 0, length - 1); };
    for (int i = -lead; i < window - lead; ++i)
        for (int n = 0; n < Lanes; ++n)
            sums[n] += at(i)[n];
    for (int i = 0; i < length; ++i, to += Lanes) {
        const unsigned char *const entering = at(i - lead + window), *const leaving = at(i - lead);
        for (int n = 0; n < Lanes; ++n) {
            to[n] = static_cast<unsigned char>((float(sums[n]) + 0.5f) * share);
            sums[n] += entering[n] - leaving[n];
        }
    }
}

template<class T>
constexpr int perByte = sizeof(T) == 2 ? 256 : 1;

template<class T>
ALWAYS_INLINE int largestOf(const T *pixel) { return std::max({int(pixel[0]), int(pixel[1]), int(pixel[2])}); }
template<class T>
ALWAYS_INLINE int smallestOf(const T *pixel) { return std::min({int(pixel[0]), int(pixel[1]), int(pixel[2])}); }

template<class T>
ALWAYS_INLINE T toSampleOf(int value) { return T(std::clamp(value, 0, int(std::numeric_limits<T>::max()))); }

template<class T>
ALWAYS_INLINE void lightnessRowOf(const T *pixels, unsigned char *__restrict lightness, int count)
{
    for (int i = 0; i < count; ++i)
        lightness[i] = static_cast<unsigned char>((largestOf(pixels + 3 * i) + smallestOf(pixels + 3 * i) + 1) / (2 * perByte<T>));
}

template<class T>
ALWAYS_INLINE void changeLightnessOf(const T *from, const int *change, T *__restrict to, int count)
{
    for (int i = 0; i < count; ++i) {
        const int largest = largestOf(from + 3 * i), smallest = smallestOf(from + 3 * i);
        const int lightness = (largest + smallest + 1) / 2;
        const int chroma = largest - smallest + perByte<T>;
        const double offset = double(change[i]) * chroma;
        const double scale = double(lightness) + change[i] + chroma;
        const double divisor = lightness + chroma;
        for (int c = 0; c < 3; ++c) // whole numbers of this size divide exactly
            to[3 * i + c] = toSampleOf<T>(int((offset + from[3 * i + c] * scale) / divisor));
    }
}

template<class T>
ALWAYS_INLINE void addLightOf(const T *from, const int *light, T *__restrict to, int count)
{
    for (int i = 0; i < count; ++i)
        for (int c = 0; c < 3; ++c)
            to[3 * i + c] = toSampleOf<T>(from[3 * i + c] + light[i]);
}

}

void averageLine(const unsigned char *from, unsigned char *to, int length, int size) { averageLinesOf<1>(from, to, length, size); }

GLINTMARK_ROW_CLONES
void averageLanesOf64(const unsigned char *from, unsigned char *to, int length, int size)
{
    averageLinesOf<averageLanes>(from, to, length, size);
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
