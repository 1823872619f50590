#include "HDREngine/merge/ImageUtils.h"

#include "HDREngine/merge/ImageResample.h"
#include "HDREngine/merge/PixelKernels.h"
#include "base/Rows.h"

#include <algorithm>
#include <limits>
#include <mutex>

namespace HDREngine::ImageUtils {

std::vector<int> nearestPositions(int source, int target)
{
    std::vector<int> positions(target);
    for (int i = 0; i < target; ++i)
        positions[i] = std::clamp(int((i + 0.5) / (double(target) / source)), 0, source - 1);
    return positions;
}

template<typename T>
void resize(const BaseData<T> &target, const BaseData<const T> &source)
{
    const std::vector<int> columns = nearestPositions(source.width(), target.width());
    const std::vector<int> rows = nearestPositions(source.height(), target.height());
    const int colors = source.colorCount();
    for (int y = 0; y < target.height(); ++y) {
        const T *const from = source.row(rows[y]);
        T *to = target.row(y);
        for (const int x : columns)
            to = std::copy_n(from + size_t(x) * colors, colors, to);
    }
}

template void resize(const BaseData<unsigned char> &, const BaseData<const unsigned char> &);
template void resize(const BaseData<float> &, const BaseData<const float> &);

template<typename T>
std::vector<BaseData<T>> resizeLDRs(const std::vector<BaseData<const T>> &sources, ProgressDelegate *delegate)
{
    std::vector<BaseData<T>> small;
    for (const BaseData<const T> &source : sources) {
        const int width = std::min(sources[0].width(), 1024);
        const int height = sources[0].width() > 1024 ? int(1024LL * sources[0].height() / sources[0].width()) : sources[0].height();
        imageResample(small.emplace_back(width, std::max(height, 1), 3), source, delegate);
    }
    return small;
}

template std::vector<BaseData<unsigned char>> resizeLDRs(const std::vector<BaseData<const unsigned char>> &, ProgressDelegate *);
template std::vector<BaseData<unsigned short>> resizeLDRs(const std::vector<BaseData<const unsigned short>> &, ProgressDelegate *);

MapRange getMaxMin(const BaseData<const float> &data, bool skipZero, ProgressDelegate *delegate)
{
    constexpr float infinity = std::numeric_limits<float>::infinity();
    MapRange range{infinity, -infinity};
    std::mutex mutex;
    parallelRows(data.height(), delegate, [&](int first, int end) {
        MapRange band{infinity, -infinity};
        for (int y = first; y < end; ++y)
            extendRange(data.row(y), data.width() * data.colorCount(), skipZero, band.min, band.max);
        const std::lock_guard lock(mutex);
        range = {std::min(range.min, band.min), std::max(range.max, band.max)};
    });
    return range.min <= range.max ? range : MapRange();
}

}
