#include "HDREngine/merge/ExposureHistory.h"

#include <algorithm>
#include <numeric>

namespace HDREngine {

template<typename T>
CExposureHistograms::CExposureHistograms(const std::vector<BaseData<T>> &exposures)
{
    for (int c = 0; c < 3; ++c) {
        for (const BaseData<T> &exposure : exposures) {
            Levels &levels = channels[c].emplace_back();
            levels.fill(0);
            for (int y = 0; y < exposure.height(); ++y) {
                const T *const row = exposure.row(y) + c;
                for (int x = 0; x < exposure.width(); ++x)
                    ++levels[row[3 * x] >> (sizeof(T) - 1) * 8];
            }
            std::partial_sum(levels.begin(), levels.end(), levels.begin());
        }
    }
}

template CExposureHistograms::CExposureHistograms(const std::vector<BaseData<unsigned char>> &);
template CExposureHistograms::CExposureHistograms(const std::vector<BaseData<unsigned short>> &);

void CExposureHistory::GetPixel(int channel, int *levels, int known) const
{
    const auto &histograms = m_histograms.channels[channel];
    const int level = levels[known];
    // The middle one of all pixels of this level
    const unsigned darker = level > 0 ? histograms[known][level - 1] : 0;
    const unsigned rank = darker + (histograms[known][level] - darker + 1) / 2;
    for (int k = 0; k < int(histograms.size()); ++k) {
        if (k != known)
            levels[k] = std::min(255, int(std::lower_bound(histograms[k].begin(), histograms[k].end(), rank) - histograms[k].begin()));
    }
}

}
