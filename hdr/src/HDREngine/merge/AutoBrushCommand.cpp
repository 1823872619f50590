#include "HDREngine/merge/AutoBrushCommand.h"

#include "HDREngine/merge/ExposureHistory.h"
#include "HDREngine/merge/ImageUtils.h"
#include "base/Rows.h"

#include <numeric>

namespace HDREngine {

template<class T>
std::vector<ExpectedSum> AutoBrushCommand<T>::expectedSums() const
{
    constexpr int noise = 3;
    const CExposureHistory history(CExposureHistograms(ImageUtils::resizeLDRs(sources, delegate)));
    const int count = int(sources.size());
    std::vector<ExpectedSum> sums(size_t(count) * 3 * 256);
    std::vector<int> levels(count);
    for (int plane = 0; plane < count * 3; ++plane) {
        const auto sumAt = [&](int level) {
            levels[plane / 3] = level;
            history.GetPixel(plane % 3, levels.data(), plane / 3);
            return std::accumulate(levels.begin(), levels.end(), 0);
        };
        // What is black or burnt out says nothing about the others
        for (int level = 5; level <= 250; ++level)
            sums[plane * 256 + level] = {sumAt(level - noise), sumAt(level), sumAt(level + noise)};
    }
    return sums;
}

template<class T>
void AutoBrushCommand<T>::doImpl()
{
    const int count = int(sources.size()), width = sources[0].width();
    for (int i = 0; i < count; ++i)
        result.emplace_back(width, sources[0].height(), 1);
    const std::vector<ExpectedSum> expected = count > 2 ? expectedSums() : std::vector<ExpectedSum>();
    parallelRows(sources[0].height(), delegate, [&](int first, int end) {
        std::vector<const T *> rows(count);
        std::vector<unsigned char *> masks(count);
        for (int y = first; y < end; ++y) {
            for (int i = 0; i < count; ++i) {
                rows[i] = sources[i].row(y);
                masks[i] = result[i].row(y);
            }
            const BracketRow<T> row{rows.data(), count, width};
            if (count > 2)
                markMotion(row, expected.data(), masks.data());
            else
                markDarker(row, masks[1]);
        }
    });
}

template struct AutoBrushCommand<unsigned char>;
template struct AutoBrushCommand<unsigned short>;

}
