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

int CExposureHistograms::white() const
{
    constexpr int usual = 250, least = 200;
    constexpr int rough = 20; // JPEG artefacts around clipped areas are brighter than white
    const auto brighterThan = [this](int level) {
        unsigned count = 0;
        for (const std::vector<Levels> &exposures : channels)
            count += exposures.back()[255] - exposures.back()[level];
        return count;
    };
    int top = 255;
    while (top > least && brighterThan(top - 1) <= brighterThan(0) / 1000)
        --top;
    if (top == least)
        return usual;
    int white = top;
    for (int level = top; level > top - rough; --level) {
        if (brighterThan(level - 1) - brighterThan(level) > brighterThan(white - 1) - brighterThan(white))
            white = level;
    }
    return std::min(white - 1, usual);
}

void CExposureHistory::GetPixel(int channel, int *levels, int known) const
{
    const auto &histograms = m_histograms.channels[channel];
    const CExposureHistograms::Levels &own = histograms[known];
    const auto darkerThan = [&](int level) { return level > 0 ? own[level - 1] : 0; };
    const auto isSeen = [&](int level) { return own[level] > darkerThan(level); };
    // A level without pixels is interpolated between the nearest levels with pixels; black and white stay the same
    const int level = levels[known];
    int low = level, high = level;
    while (low > 0 && !isSeen(low))
        --low;
    while (high < 255 && !isSeen(high))
        ++high;
    for (int k = 0; k < int(histograms.size()); ++k) {
        if (k == known)
            continue;
        const auto expected = [&](int seen) {
            if (!isSeen(seen))
                return seen;
            // The middle one of all pixels with this level
            const unsigned rank = darkerThan(seen) + (own[seen] - darkerThan(seen) + 1) / 2;
            return std::min(255, int(std::lower_bound(histograms[k].begin(), histograms[k].end(), rank) - histograms[k].begin()));
        };
        levels[k] = expected(low);
        if (low < high)
            levels[k] += (expected(high) - levels[k]) * (level - low) / (high - low);
    }
}

}
