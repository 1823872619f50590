#include "HDREngine/merge/PixelKernels.h"

#include "core/image/RowClones.h"

#include <algorithm>
#include <limits>

namespace HDREngine {

GLINTMARK_ROW_CLONES
void extendRange(const float *values, int count, bool skipZero, float &min, float &max)
{
    // Several ranges in parallel, so that no comparison has to wait for the previous one
    constexpr int lanes = 16;
    float least[lanes], most[lanes];
    std::fill_n(least, lanes, min);
    std::fill_n(most, lanes, max);
    const float skipped = skipZero ? std::numeric_limits<float>::infinity() : 0;
    const auto extend = [&](int lane, float value) __attribute__((always_inline)) {
        const float low = value == 0 ? skipped : value;
        least[lane] = low < least[lane] ? low : least[lane];
        most[lane] = value > most[lane] ? value : most[lane];
    };
    int i = 0;
    for (; i + lanes <= count; i += lanes) {
        for (int lane = 0; lane < lanes; ++lane)
            extend(lane, values[i + lane]);
    }
    for (; i < count; ++i)
        extend(0, values[i]);
    min = *std::min_element(least, least + lanes);
    max = *std::max_element(most, most + lanes);
}

GLINTMARK_ROW_CLONES
void addWeighted(const unsigned char *row, std::uint32_t weight, int count, std::uint32_t *sums)
{
    for (int i = 0; i < count; ++i)
        sums[i] += weight * row[i];
}

GLINTMARK_ROW_CLONES
void addWeighted(const unsigned short *row, std::uint32_t weight, int count, std::uint32_t *sums)
{
    for (int i = 0; i < count; ++i)
        sums[i] += weight * row[i];
}

}
