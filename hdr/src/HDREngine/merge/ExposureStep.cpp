#include "HDREngine/merge/ExposureStep.h"

#include "HDREngine/merge/ExposureHistory.h"
#include "HDREngine/merge/ImageUtils.h"

#include <algorithm>
#include <numbers>

namespace HDREngine {

template<typename T>
float exposureStep(const std::vector<BaseData<const T>> &exposures, const CwRecoverHDRI &recovery, ProgressDelegate *delegate)
{
    // What is black or burnt out in one of two exposures doesn't tell how they lie apart
    const CExposureHistograms histograms(ImageUtils::resizeLDRs(exposures, delegate));
    const int darkest = 5, brightest = histograms.white();
    const CExposureHistory history(histograms);
    std::vector<int> levels(exposures.size());
    std::vector<std::pair<float, unsigned>> steps; // with the number of pixels that say so
    unsigned long long pixels = 0;
    for (int known = 0; known + 1 < int(exposures.size()); ++known) {
        for (int c = 0; c < 3; ++c) {
            const int curve = sizeof(T) == 1 ? c : 0; // 16-bit pictures have one for all
            const auto &histogram = histograms.channels[c][known];
            for (int level = darkest; level <= brightest; ++level) {
                levels[known] = level;
                history.GetPixel(c, levels.data(), known);
                const int next = levels[known + 1];
                const unsigned count = histogram[level] - histogram[level - 1];
                if (count == 0 || next < darkest || next > brightest)
                    continue;
                steps.emplace_back(recovery.logExposure(curve, next) - recovery.logExposure(curve, level), count);
                pixels += count;
            }
        }
    }
    // The median: noise and whatever moves are at both ends
    std::sort(steps.begin(), steps.end());
    unsigned long long before = 0;
    for (const auto &[step, count] : steps) {
        before += count;
        if (2 * before >= pixels)
            return std::clamp(step / std::numbers::ln2_v<float>, 0.1f, 10.0f); // what a merge takes
    }
    return 1;
}

template float exposureStep(const std::vector<BaseData<const unsigned char>> &, const CwRecoverHDRI &, ProgressDelegate *);
template float exposureStep(const std::vector<BaseData<const unsigned short>> &, const CwRecoverHDRI &, ProgressDelegate *);

}
