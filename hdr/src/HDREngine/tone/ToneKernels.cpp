#include "HDREngine/tone/ToneKernels.h"

#include "HDREngine/math/FloatMath.h"
#include "core/image/RowClones.h"

namespace HDREngine {

namespace {

constexpr float encoding = 4.0f / 9;
constexpr float log2Of10 = 3.32192809f;

// Imitates how cameras show light: value / (shoulder - value) is about proportional to the light to the power of
// `contrast`. So tints are strong in dark areas, and weak near white.
constexpr float shoulder = 1.7f;
constexpr float contrast = 0.9f;

constexpr int chunk = 256; // pixels per step, so that their data stay in the first-level cache

struct Chunk
{
    float log2Intensity[chunk];
    float base[chunk];
    float gain[chunk];        ///< of the detail
    float factor[chunk];      ///< log2 of the factor for the light
    float brightest[chunk];   ///< log2 of the strongest channel with this factor
    float fitting[3 * chunk]; ///< the radiance, in colours that the picture can show
    float tint[3 * chunk];    ///< log2 of the factor from a sample's light to its proportion
};

template<typename T>
[[gnu::always_inline]] inline void encode(const float *radiance, const float *tints, int samples, const ToneMapping &m, T *picture)
{
    constexpr float top = T(~T(0));
    const float power = m.grey ? 0 : contrast, lifted = shoulder * (1 - m.lift);
    for (int i = 0; i < samples; ++i) {
        const float proportion = fastExp2(tints[i] + power * fastLog2(radiance[i]));
        const float value = (m.lift + lifted * proportion / (1 + proportion)) * top;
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

/// Without a base, the whole intensity is the base, and there is no detail.
static void findBase(const float *base, int pixels, const ToneMapping &m, Chunk &known)
{
    for (int x = 0; x < pixels; ++x) {
        known.base[x] = base ? base[x] : known.log2Intensity[x] / log2Of10;
        const float place = (known.base[x] - m.lowestBase) * m.basePerUnit;
        const int entry = int(255 * place);
        known.gain[x] = base ? m.detailGain[entry < 0 ? 0 : entry > 255 ? 255 : entry] - place : 0;
    }
}

/// Keeps colours by multiplying all samples of a pixel by the same factor. For grey images, the samples count as 1.
/// Returns the number of colours with a channel above white.
GLINTMARK_ROW_CLONES
static int findFactors(const float *radiance, int pixels, const ToneMapping m, Chunk &known)
{
    const float coloured = m.grey ? 0 : 1;
    int beyond = 0;
    for (int x = 0; x < pixels; ++x) {
        const float r = radiance[3 * x], g = radiance[3 * x + 1], b = radiance[3 * x + 2], rg = r > g ? r : g;
        const float log2Intensity = known.log2Intensity[x], base = known.base[x];
        const float detail = known.gain[x] * (log2Intensity / log2Of10 - base);
        known.factor[x] = (base + m.compression * base + m.log10Scale + detail) * log2Of10 - coloured * log2Intensity;
        known.brightest[x] = known.factor[x] + coloured * fastLog2(rg > b ? rg : b);
        beyond += known.brightest[x] > m.log2White;
    }
    return beyond;
}

/// A colour that is clipped at white would lose its hue and detail. So it is darkened until its strongest channel is
/// just below white, and then mixed with white. The brighter it was, the more white is added.
GLINTMARK_ROW_CLONES
static void fitColours(const float *radiance, int pixels, const ToneMapping m, Chunk &known)
{
    float kept[chunk], white[chunk];
    for (int x = 0; x < pixels; ++x) {
        const bool fits = known.brightest[x] <= m.log2White;
        const float colour = fastExp2((m.log2White - known.brightest[x]) / 4);
        kept[x] = fits ? 1 : fastExp2(m.log2Brightest - known.brightest[x]) * colour;
        white[x] = fits ? 0 : fastExp2(m.log2Brightest - known.factor[x]) * (1 - colour);
        known.brightest[x] = fits ? known.brightest[x] : m.log2Brightest;
    }
    for (int x = 0; x < pixels; ++x) {
        for (int c = 0; c < 3; ++c)
            known.fitting[3 * x + c] = kept[x] * radiance[3 * x + c] + white[x];
    }
}

/// The strongest channel follows the curve; results below black are black. The other channels keep their proportion to
/// it, as in a photo. If the curve was applied to them separately, it would also subtract black from them, and wood
/// would become mustard yellow.
GLINTMARK_ROW_CLONES
static void findTints(int pixels, const ToneMapping m, Chunk &known)
{
    float tint[chunk];
    for (int x = 0; x < pixels; ++x) {
        const float level = (fastExp2(known.brightest[x] * encoding) - m.darkest) * m.stretch + m.shadowLevel;
        // All values above 1 are white.
        const float curved = fastExp2(fastLog2(level) * m.midtoneGamma), value = curved < 1.1f ? curved : 1.1f;
        tint[x] = fastLog2(value / (shoulder - value)) - contrast * (known.brightest[x] - known.factor[x]);
    }
    for (int x = 0; x < pixels; ++x) {
        for (int c = 0; c < 3; ++c)
            known.tint[3 * x + c] = tint[x];
    }
}

GLINTMARK_ROW_CLONES
static void encodeChunk(const float *radiance, const float *tints, int samples, const ToneMapping m, unsigned char *picture)
{
    encode(radiance, tints, samples, m, picture);
}

GLINTMARK_ROW_CLONES
static void encodeChunk(const float *radiance, const float *tints, int samples, const ToneMapping m, unsigned short *picture)
{
    encode(radiance, tints, samples, m, picture);
}

template<typename T>
static void toneMap(const float *radiance, const float *base, int pixels, const ToneMapping &mapping, T *picture)
{
    Chunk known;
    for (int x = 0; x < pixels; x += chunk) {
        const int some = pixels - x < chunk ? pixels - x : chunk;
        findIntensities(radiance + 3 * x, some, known.log2Intensity);
        findBase(base ? base + x : nullptr, some, mapping, known);
        const bool fits = findFactors(radiance + 3 * x, some, mapping, known) == 0 || mapping.grey;
        if (!fits)
            fitColours(radiance + 3 * x, some, mapping, known);
        findTints(some, mapping, known);
        encodeChunk(fits ? radiance + 3 * x : known.fitting, known.tint, 3 * some, mapping, picture + 3 * x);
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
