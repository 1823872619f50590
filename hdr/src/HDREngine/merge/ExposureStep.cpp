#include "HDREngine/merge/ExposureStep.h"

#include "HDREngine/merge/ExposureHistory.h"
#include "HDREngine/merge/ImageUtils.h"

#include <algorithm>
#include <numbers>

namespace HDREngine {

/// Each step with the number of its pixels.
using Steps = std::vector<std::pair<float, unsigned>>;

/// Returns the median in stops, limited to the range that a merge accepts. Noise and moving objects are at both ends.
static float median(Steps &steps)
{
    unsigned long long pixels = 0, before = 0;
    for (const auto &[step, count] : steps)
        pixels += count;
    std::sort(steps.begin(), steps.end());
    for (const auto &[step, count] : steps) {
        before += count;
        if (2 * before >= pixels)
            return std::clamp(step / std::numbers::ln2_v<float>, 0.1f, 10.0f);
    }
    return 1;
}

template<typename T>
ExposureSteps exposureSteps(const std::vector<BaseData<const T>> &exposures, const CwRecoverHDRI &recovery, ProgressDelegate *delegate)
{
    // Pixels that are black or clipped in one of two exposures say nothing about the step between them
    const CExposureHistograms histograms(ImageUtils::resizeLDRs(exposures, delegate));
    const int darkest = 5, brightest = histograms.white();
    const CExposureHistory history(histograms);
    std::vector<int> levels(exposures.size());
    ExposureSteps result;
    Steps all;
    for (int known = 0; known + 1 < int(exposures.size()); ++known) {
        Steps steps;
        for (int c = 0; c < 3; ++c) {
            const int curve = sizeof(T) == 1 ? c : 0; // 16-bit images have one curve for all channels
            const auto &histogram = histograms.channels[c][known];
            for (int level = darkest; level <= brightest; ++level) {
                levels[known] = level;
                history.GetPixel(c, levels.data(), known);
                const int next = levels[known + 1];
                const unsigned count = histogram[level] - histogram[level - 1];
                if (count != 0 && next >= darkest && next <= brightest)
                    steps.emplace_back(recovery.logExposure(curve, next) - recovery.logExposure(curve, level), count);
            }
        }
        all.insert(all.end(), steps.begin(), steps.end());
        result.each.push_back(median(steps));
    }
    result.usual = median(all);
    return result;
}

template ExposureSteps exposureSteps(const std::vector<BaseData<const unsigned char>> &, const CwRecoverHDRI &, ProgressDelegate *);
template ExposureSteps exposureSteps(const std::vector<BaseData<const unsigned short>> &, const CwRecoverHDRI &, ProgressDelegate *);
}
