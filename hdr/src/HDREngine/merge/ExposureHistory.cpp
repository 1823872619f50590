#include "HDREngine/merge/ExposureHistory.h"

#include <algorithm>
#include <cstdlib>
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

CExposureHistory::CExposureHistory(const CExposureHistograms &histograms) : m_count(int(histograms.channels[0].size()))
{
    for (int c = 0; c < 3; ++c) {
        const auto &histogram = histograms.channels[c];
        m_records[c].assign(at(m_count, 0), -1);
        std::vector<int> levels(m_count), before(m_count);
        for (int level = 0; level < 256; ++level) {
            levels[0] = level;
            for (int k = 1; k < m_count; ++k) {
                levels[k] = level;
                while (levels[k] < 255 && histogram[k][levels[k]] < histogram[0][level])
                    ++levels[k];
            }
            SetInterpolatedPixels(c, levels, before);
            before = levels;
        }
    }
}

void CExposureHistory::SetPixel_I(int channel, const std::vector<int> &levels)
{
    if (!std::is_sorted(levels.begin(), levels.end()))
        return;
    for (int image = 0; image < m_count; ++image) {
        int *const record = &m_records[channel][at(image, levels[image])];
        if (*record < 0) // the first one stays
            std::copy(levels.begin(), levels.end(), record);
    }
}

/// Also what lies between two findings, so that every level of the exposure that rises fastest is known.
void CExposureHistory::SetInterpolatedPixels(int channel, const std::vector<int> &levels, const std::vector<int> &before)
{
    SetPixel_I(channel, levels);
    int fastest = 0, steps = 1;
    for (int k = 1; k < m_count; ++k) {
        if (levels[k] - before[k] > steps) {
            fastest = k;
            steps = levels[k] - before[k];
        }
    }
    std::vector<int> between(m_count);
    for (int step = 1; step < steps; ++step) {
        for (int k = 0; k < m_count; ++k)
            between[k] = before[k] + int(float(levels[k] - before[k]) * (float(step) / float(steps)));
        between[fastest] = before[fastest] + step;
        SetPixel_I(channel, between);
    }
}

bool CExposureHistory::GetPixel(int channel, int *levels, int first, int second) const
{
    const auto find = [&](int image) -> const int * {
        const int *const record = image < 0 ? nullptr : &m_records[channel][at(image, levels[image])];
        return record && *record >= 0 ? record : nullptr;
    };
    if (first < 0)
        return true;
    const int *const one = find(first), *const other = find(second);
    if (!one && !other)
        return false;
    const int middle = m_count / 2;
    const bool useOther = !one || (other && std::abs(middle - second) < std::abs(middle - first));
    const int *const record = useOther ? other : one;
    for (int k = 0; k < m_count; ++k) {
        if (!(one && other && (k == first || k == second)))
            levels[k] = record[k];
    }
    return true;
}

}
