#include "HDREngine/merge/AutoBrushCommand.h"

#include "HDREngine/merge/BracketKernels.h"
#include "HDREngine/merge/ExposureHistory.h"
#include "HDREngine/merge/ImageUtils.h"
#include "base/Rows.h"

#include <numeric>

namespace HDREngine {

template<class T>
std::vector<short> AutoBrushCommand<T>::expectedSums() const
{
    const CExposureHistory history(CExposureHistograms(ImageUtils::resizeLDRs(sources, delegate)));
    const int count = int(sources.size());
    std::vector<short> sums(size_t(count) * 3 * expectedSumsSize, -1);
    parallelRows(count * 3, 1, delegate, [&](int first, int end) {
        std::vector<int> levels(count);
        for (int plane = first; plane < end; ++plane) {
            const int source = plane / 3;
            // What is black or burnt out says nothing about the others
            for (int level = 5; level <= 250; ++level) {
                for (int darkest = 0; darkest < 256; ++darkest) {
                    levels.assign(count, 0);
                    levels[0] = darkest;
                    levels[source] = level;
                    if (history.GetPixel(plane % 3, levels.data(), source, 0))
                        sums[size_t(plane) * expectedSumsSize + level * 256 + darkest] = short(std::accumulate(levels.begin(), levels.end(), 0));
                }
            }
        }
    });
    return sums;
}

template<class T>
void AutoBrushCommand<T>::doImpl()
{
    const int count = int(sources.size()), width = sources[0].width();
    for (int i = 0; i < count; ++i)
        result.emplace_back(width, sources[0].height(), 1);
    const std::vector<short> expected = count > 2 ? expectedSums() : std::vector<short>();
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
