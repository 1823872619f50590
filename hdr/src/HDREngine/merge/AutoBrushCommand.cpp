#include "HDREngine/merge/AutoBrushCommand.h"

#include "HDREngine/convolve/GaussianBlur.h"
#include "HDREngine/merge/ExposureHistory.h"
#include "HDREngine/merge/ImageUtils.h"
#include "base/Rows.h"

#include <algorithm>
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
    grow();
}

/// A head before a wall as bright as skin doesn't differ enough to be marked, nor does somebody's outline, but both lie beside what
/// does. Single specks are noise and don't grow. One exposure has to show each place: if none did, all of them would.
template<class T>
void AutoBrushCommand<T>::grow()
{
    constexpr int enough = 255 / 5;
    std::vector<BaseData<unsigned char>> around;
    for (const BaseData<unsigned char> &mask : result) {
        around.push_back(BaseData<unsigned char>::unset(mask.width(), mask.height(), 1));
        std::copy_n(mask.data(), mask.size(), around.back().data());
        avgBlur_8u_C1(around.back(), 1, mask.width() / 60 | 1, false, delegate);
    }
    parallelRows(result[0].height(), delegate, [&](int first, int end) {
        std::vector<unsigned char *> masks(result.size());
        for (int y = first; y < end; ++y) {
            std::transform(result.begin(), result.end(), masks.begin(), [y](const auto &mask) { return mask.row(y); });
            for (size_t i = 0; i < masks.size(); ++i) {
                const unsigned char *const near = around[i].row(y);
                for (int x = 0; x < result[i].width(); ++x) {
                    if (near[x] >= enough && !masks[i][x] && std::count_if(masks.begin(), masks.end(), [x](auto *mask) { return !mask[x]; }) > 1)
                        masks[i][x] = 255;
                }
            }
        }
    });
}

template struct AutoBrushCommand<unsigned char>;
template struct AutoBrushCommand<unsigned short>;

}
