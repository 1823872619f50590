#include "HDREngine/tone/ToneKernels.h"

#include "HDREngine/math/FloatMath.h"
#include "core/image/RowClones.h"

namespace HDREngine {

namespace {

constexpr float encoding = 4.0f / 9;
constexpr float steepest = 0.65f;
constexpr int chunk = 256; // pixels at a time, so that what is known of them stays in the processor's nearest cache

/// The curve is a grey's. Around it colours spread as if it had been applied to each channel, but in the shadows no more
/// than in a camera's own pictures: there it is so steep that it would make faint colours strong ones. So for each sample
/// the power of its light, and log2 of what that is to be multiplied by.
[[gnu::always_inline]] inline void findFactors(const float *radiance, const float *base, int pixels, const ToneMapping &m,
                                               float *powers, float *factors)
{
    constexpr float log2Of10 = 3.32192809f;
    for (int x = 0; x < pixels; ++x) {
        const float *const rgb = radiance + 3 * x;
        const float log2Intensity = fastLog2(0.299f * rgb[0] + 0.587f * rgb[1] + 0.114f * rgb[2]);
        const float intensity = log2Intensity / log2Of10;
        float slow = intensity, detail = 0;
        if (base) {
            slow = base[x];
            const float place = (slow - m.lowestBase) * m.basePerUnit;
            int entry = int(255 * place);
            entry = entry < 0 ? 0 : entry > 255 ? 255 : entry;
            detail = (m.detailGain[entry] - place) * (intensity - slow);
        }
        const float mapped = (slow + m.compression * slow + m.log10Scale + detail) * log2Of10;
        const float encoded = fastExp2(mapped * encoding);
        const float level = (encoded - m.darkest) * m.stretch + m.shadowLevel;
        const float slope = m.midtoneGamma * m.stretch * encoded * encoding / level;
        const float power = m.grey ? 0 : slope > 0 && slope < steepest ? slope : steepest;
        const float factor = m.midtoneGamma * fastLog2(level) - power * log2Intensity; // far below 0 for black
        for (int c = 0; c < 3; ++c) {
            powers[3 * x + c] = power;
            factors[3 * x + c] = factor;
        }
    }
}

template<typename T>
[[gnu::always_inline]] inline void encode(const float *radiance, const float *powers, const float *factors, int samples, T *picture)
{
    constexpr float top = T(~T(0));
    for (int i = 0; i < samples; ++i) {
        const float value = fastExp2(fastLog2(radiance[i]) * powers[i] + factors[i]) * top;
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
static void findChunkFactors(const float *radiance, const float *base, int pixels, const ToneMapping &m, float *powers,
                             float *factors)
{
    if (base)
        findFactors(radiance, base, pixels, m, powers, factors);
    else
        findFactors(radiance, nullptr, pixels, m, powers, factors);
}

GLINTMARK_ROW_CLONES
static void encodeChunk(const float *radiance, const float *powers, const float *factors, int samples, unsigned char *picture)
{
    encode(radiance, powers, factors, samples, picture);
}

GLINTMARK_ROW_CLONES
static void encodeChunk(const float *radiance, const float *powers, const float *factors, int samples, unsigned short *picture)
{
    encode(radiance, powers, factors, samples, picture);
}

template<typename T>
static void toneMap(const float *radiance, const float *base, int pixels, const ToneMapping &mapping, T *picture)
{
    float powers[3 * chunk], factors[3 * chunk];
    for (int x = 0; x < pixels; x += chunk) {
        const int some = pixels - x < chunk ? pixels - x : chunk;
        findChunkFactors(radiance + 3 * x, base ? base + x : nullptr, some, mapping, powers, factors);
        encodeChunk(radiance + 3 * x, powers, factors, 3 * some, picture + 3 * x);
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
