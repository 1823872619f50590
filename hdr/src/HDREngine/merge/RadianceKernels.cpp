#include "HDREngine/merge/RadianceKernels.h"

#include "HDREngine/math/FloatMath.h"
#include "core/image/RowClones.h"

#include <algorithm>
#include <cstdint>

namespace HDREngine {

namespace {

constexpr int chunk = 768; // samples per step, so that their sums stay in the first-level cache

struct Sums
{
    float weights[chunk];
    float logarithms[chunk];
    std::int32_t before[chunk]; ///< high byte of the previous exposure; 256 after a saturated one
};

template<typename T>
[[gnu::always_inline]] inline void addExposure(const ExposureRow<T> &exposure, int count, const Response *responses, int white, Sums &sums)
{
    const T *const samples = exposure.samples;
    const float logTime = exposure.logTime;
    const bool hasGaps = exposure.hasGaps;
    constexpr int reliableLevel = 16; // from this level on, an exposure is more reliable than a nearly white one
    for (int i = 0; i < count; ++i) {
        const std::int32_t level = samples[i] >> (sizeof(T) - 1) * 8, before = sums.before[i];
        const bool saturated = ((level > white - 10) & (before >= reliableLevel)) | ((before >= white) & (level > white - 20)) | (before == 256);
        const bool isGap = hasGaps & (samples[i] == 0);
        // A gradual transition, because a sudden one would be visible as a line on walls
        const float fading = before >= reliableLevel ? std::clamp(float(white - 10 - level) * (1 / 24.0f), 0.0f, 1.0f) : 1;
        // Gaps have a tiny weight, so that areas without any exposure are black.
        const float weight = saturated ? 0 : responses[i].weight * fading * (isGap ? 1e-12f : 1);
        sums.weights[i] += weight;
        sums.logarithms[i] += weight * (responses[i].logarithm - logTime);
        sums.before[i] = saturated ? 256 : isGap ? before : level;
    }
}

}

GLINTMARK_ROW_CLONES
static void add(const ExposureRow<unsigned char> &exposure, int count, const Response *responses, int white, Sums &sums)
{
    addExposure(exposure, count, responses, white, sums);
}

GLINTMARK_ROW_CLONES
static void add(const ExposureRow<unsigned short> &exposure, int count, const Response *responses, int white, Sums &sums)
{
    addExposure(exposure, count, responses, white, sums);
}

GLINTMARK_ROW_CLONES
static void finish(const Sums &sums, int count, float *radiance)
{
    for (int i = 0; i < count; ++i) {
        const float mean = sums.logarithms[i] / sums.weights[i];
        radiance[i] = fastExp2((mean < 70 ? mean : 70) * 1.44269504f);
    }
}

template<typename T>
void radianceRow(const ExposureRow<T> *exposures, int count, int pixels, const ResponseTables &tables, float *radiance)
{
    Sums sums;
    Response responses[chunk];
    for (int start = 0; start < 3 * pixels; start += chunk) {
        const int samples = std::min(chunk, 3 * pixels - start);
        std::fill_n(sums.weights, samples, 0.0f);
        std::fill_n(sums.logarithms, samples, 0.0f);
        std::fill_n(sums.before, samples, 0);
        for (int i = 0; i < count; ++i) {
            const T *const from = exposures[i].samples + start;
            for (int s = 0; s < samples; s += 3) {
                for (int c = 0; c < 3; ++c)
                    responses[s + c] = tables.responses[c * tables.channelOffset + from[s + c]];
            }
            add({from, exposures[i].logTime, exposures[i].hasGaps}, samples, responses, tables.white, sums);
        }
        finish(sums, samples, radiance + start);
    }
}

template void radianceRow(const ExposureRow<unsigned char> *, int, int, const ResponseTables &, float *);
template void radianceRow(const ExposureRow<unsigned short> *, int, int, const ResponseTables &, float *);

GLINTMARK_ROW_CLONES
void logIntensityRow(const float *radiance, int pixels, float *logarithms)
{
    for (int i = 0; i < pixels; ++i) {
        const float *const rgb = radiance + 3 * i;
        const float intensity = 0.299f * rgb[0] + 0.587f * rgb[1] + 0.114f * rgb[2];
        logarithms[i] = intensity > 0 ? fastLog2(intensity) * 0.301029996f : 0;
    }
}

}
