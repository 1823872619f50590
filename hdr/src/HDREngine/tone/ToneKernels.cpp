#include "HDREngine/tone/ToneKernels.h"

#include "HDREngine/math/FloatMath.h"
#include "core/image/RowClones.h"

namespace HDREngine {

namespace {

constexpr float encoding = 4.0f / 9;
constexpr float log2Of10 = 3.32192809f;
constexpr int chunk = 256; // pixels at a time, so that what is known of them stays in the processor's nearest cache

struct Chunk
{
    float log2Intensity[chunk];
    float base[chunk];
    float gain[chunk];        ///< of the detail
    float factor[3 * chunk];  ///< log2 of what each sample's light is multiplied by
    float room[chunk];        ///< log2 of white as a multiple of the brightest channel
    float fitting[3 * chunk]; ///< the radiance, in colours that the picture can show
};

/// The curve is applied to each sample by itself. Whatever comes out below black is black.
template<typename T>
[[gnu::always_inline]] inline void encode(const float *radiance, const float *factors, int samples, const ToneMapping &m, T *picture)
{
    constexpr float top = T(~T(0));
    const float coloured = m.grey ? 0 : 1;
    for (int i = 0; i < samples; ++i) {
        const float encoded = fastExp2((fastLog2(radiance[i]) * coloured + factors[i]) * encoding);
        const float level = (encoded - m.darkest) * m.stretch + m.shadowLevel;
        const float value = fastExp2(fastLog2(level) * m.midtoneGamma) * top;
        picture[i] = T(int(value > top ? top : value));
    }
}

template<typename T>
[[gnu::always_inline]] inline void clamp(const float *radiance, int samples, T *picture)
{
    constexpr float top = T(~T(0));
    for (int i = 0; i < samples; ++i)
        picture[i] = T(int(!(radiance[i] > 0) ? 0 : radiance[i] > top ? top : radiance[i]));
}

}

GLINTMARK_ROW_CLONES
static void findIntensities(const float *radiance, int pixels, float *log2Intensity)
{
    for (int x = 0; x < pixels; ++x)
        log2Intensity[x] = fastLog2(0.299f * radiance[3 * x] + 0.587f * radiance[3 * x + 1] + 0.114f * radiance[3 * x + 2]);
}

/// Without a base all of the intensity is base, and there is no detail.
static void findBase(const float *base, int pixels, const ToneMapping &m, Chunk &known)
{
    for (int x = 0; x < pixels; ++x) {
        known.base[x] = base ? base[x] : known.log2Intensity[x] / log2Of10;
        const float place = (known.base[x] - m.lowestBase) * m.basePerUnit;
        const int entry = int(255 * place);
        known.gain[x] = base ? m.detailGain[entry < 0 ? 0 : entry > 255 ? 255 : entry] - place : 0;
    }
}

/// Light keeps its colour: all samples of a pixel are multiplied by the same. For a grey picture they count as 1.
GLINTMARK_ROW_CLONES
static void findFactors(int pixels, const ToneMapping m, Chunk &known)
{
    const float coloured = m.grey ? 0 : 1;
    float factor[chunk];
    for (int x = 0; x < pixels; ++x) {
        const float log2Intensity = known.log2Intensity[x], base = known.base[x];
        const float detail = known.gain[x] * (log2Intensity / log2Of10 - base);
        factor[x] = (base + m.compression * base + m.log10Scale + detail) * log2Of10 - coloured * log2Intensity;
    }
    for (int x = 0; x < pixels; ++x) {
        for (int c = 0; c < 3; ++c)
            known.factor[3 * x + c] = factor[x];
    }
}

/// Returns how many colours have a channel beyond white.
GLINTMARK_ROW_CLONES
static int findRoom(const float *radiance, int pixels, const ToneMapping m, Chunk &known)
{
    int beyond = 0;
    for (int x = 0; x < pixels; ++x) {
        const float r = radiance[3 * x], g = radiance[3 * x + 1], b = radiance[3 * x + 2], rg = r > g ? r : g;
        known.room[x] = m.log2White - known.factor[3 * x] - fastLog2(rg > b ? rg : b);
        beyond += known.room[x] < 0;
    }
    return beyond;
}

/// Cut off at white, a colour would lose its hue and its detail. So it is mixed with its own luminance until it fits. It gets
/// darker for half of the way, or else bright skies would turn white.
GLINTMARK_ROW_CLONES
static void fitColours(const float *radiance, int pixels, const ToneMapping m, Chunk &known)
{
    const float step = m.log2Brightest - m.log2White;
    float kept[chunk], grey[chunk];
    for (int x = 0; x < pixels; ++x) {
        const float r = radiance[3 * x], g = radiance[3 * x + 1], b = radiance[3 * x + 2], rg = r > g ? r : g, most = rg > b ? rg : b;
        const float darker = fastExp2((known.room[x] + step) / 2), luminance = 0.299f * r + 0.587f * g + 0.114f * b, limit = darker * most;
        const float colour = limit > luminance ? (limit - luminance) / (most - luminance) : 0;
        const bool fits = known.room[x] >= 0;
        kept[x] = fits ? 1 : darker * colour;
        grey[x] = fits ? 0 : darker * (1 - colour) * luminance;
    }
    for (int x = 0; x < pixels; ++x) {
        for (int c = 0; c < 3; ++c)
            known.fitting[3 * x + c] = kept[x] * radiance[3 * x + c] + grey[x];
    }
}

GLINTMARK_ROW_CLONES
static void encodeChunk(const float *radiance, const float *factors, int samples, const ToneMapping m, unsigned char *picture)
{
    encode(radiance, factors, samples, m, picture);
}

GLINTMARK_ROW_CLONES
static void encodeChunk(const float *radiance, const float *factors, int samples, const ToneMapping m, unsigned short *picture)
{
    encode(radiance, factors, samples, m, picture);
}

template<typename T>
static void toneMap(const float *radiance, const float *base, int pixels, const ToneMapping &mapping, T *picture)
{
    Chunk known;
    for (int x = 0; x < pixels; x += chunk) {
        const int some = pixels - x < chunk ? pixels - x : chunk;
        findIntensities(radiance + 3 * x, some, known.log2Intensity);
        findBase(base ? base + x : nullptr, some, mapping, known);
        findFactors(some, mapping, known);
        const bool allFit = mapping.grey || findRoom(radiance + 3 * x, some, mapping, known) == 0;
        if (!allFit)
            fitColours(radiance + 3 * x, some, mapping, known);
        encodeChunk(allFit ? radiance + 3 * x : known.fitting, known.factor, 3 * some, mapping, picture + 3 * x);
    }
}

void toneMapRow(const float *radiance, const float *base, int pixels, const ToneMapping &mapping, unsigned char *picture)
{
    toneMap(radiance, base, pixels, mapping, picture);
}

void toneMapRow(const float *radiance, const float *base, int pixels, const ToneMapping &mapping, unsigned short *picture)
{
    toneMap(radiance, base, pixels, mapping, picture);
}

void clampRow(const float *radiance, int pixels, unsigned char *picture)
{
    clamp(radiance, 3 * pixels, picture);
}

void clampRow(const float *radiance, int pixels, unsigned short *picture)
{
    clamp(radiance, 3 * pixels, picture);
}

GLINTMARK_ROW_CLONES
void exposeRow(const float *radiance, int pixels, float brightest, float offset, float gain, unsigned char *picture)
{
    const float shift = fastLog2(brightest);
    for (int i = 0; i < 3 * pixels; ++i) {
        const float value = gain * (fastExp2((fastLog2(radiance[i]) - shift) * encoding) - offset);
        picture[i] = static_cast<unsigned char>(int(!(value > 0) ? 0 : value > 255 ? 255 : value));
    }
}

}
