/*
 * Fills one mask per exposure in three passes over the rows. The first marks gaps, and then
 * compares the exposures: a pair directly, and more than two with a table of expected sums. The
 * other passes grow and fill the marks with the help of blurred masks. `forEachRow` prepares the
 * rows for each pass and runs them through `parallelRows`.
 */
#include "HDREngine/merge/AutoBrushCommand.h"

#include "HDREngine/convolve/GaussianBlur.h"
#include "HDREngine/merge/ExposureHistory.h"
#include "HDREngine/merge/ImageUtils.h"
#include "base/Rows.h"

#include <numeric>

namespace HDREngine {

/// Returns small copies, which are all black where one exposure has no pixels. Otherwise, that exposure would seem to
/// have more dark areas than the others.
template<class T>
std::vector<BaseData<T>> AutoBrushCommand<T>::commonPart() const
{
    const std::vector<BaseData<T>> small = ImageUtils::resizeLDRs<T>({sources.begin(), sources.end()}, delegate);
    for (size_t i = 0; i < small.size(); ++i) {
        // Black in an exposure without gaps belongs to the picture, so it doesn't blank the
        // others.
        for (int y = 0; sources[i].hasGaps && y < small[i].height(); ++y) {
            for (int x = 0; x < small[i].width(); ++x) {
                if (*small[i].pixel(x, y) == 0)
                    std::for_each(small.begin(), small.end(), [=](const BaseData<T> &exposure) { std::fill_n(exposure.pixel(x, y), 3, T(0)); });
            }
        }
    }
    return small;
}

// The table has 256 entries for each channel of each exposure: level 10 in channel 2 of exposure 1
// is at (1 * 3 + 2) * 256 + 10 = 1290. Entries below level 5 keep their initial values.
template<class T>
std::vector<ExpectedSum> AutoBrushCommand<T>::expectedSums() const
{
    constexpr int noise = 3;
    const CExposureHistograms histograms(commonPart());
    const CExposureHistory history(histograms);
    const int count = int(sources.size()), white = histograms.white();
    std::vector<ExpectedSum> sums(size_t(count) * 3 * 256);
    std::vector<int> levels(count);
    for (int plane = 0; plane < count * 3; ++plane) {
        const auto sumAt = [&](int level) {
            levels[plane / 3] = level;
            history.GetPixel(plane % 3, levels.data(), plane / 3);
            return std::accumulate(levels.begin(), levels.end(), 0);
        };
        // Black pixels say nothing about the other exposures, and clipped ones provide only a lower limit
        for (int level = 5; level <= white; ++level)
            sums[plane * 256 + level] = {sumAt(level - noise), sumAt(level), sumAt(level + noise)};
        for (int level = white + 1; level < 256; ++level)
            sums[plane * 256 + level].sum = sumAt(white);
    }
    return sums;
}

// With a `shareSize` above 1, the shares are masks averaged over that size. The averages are
// finished before work on the first row starts, so they show the marks of the pass before,
// whatever the order of the rows.
template<class T>
void AutoBrushCommand<T>::forEachRow(int shareSize, const RowWork &work)
{
    const size_t count = sources.size();
    std::vector<BaseData<unsigned char>> planes = result;
    for (size_t i = 0; i < count && shareSize > 1; ++i) {
        planes[i].copy(result[i], true);
        avgBlur_8u_C1(planes[i], 1, shareSize, false, delegate);
    }
    parallelRows(sources[0].height(), delegate, [&](int first, int end) {
        // Each call has its own pointers, so that parallel calls don't overwrite each other's.
        std::vector<const T *> rows(count);
        std::vector<unsigned char *> shares(count), masks(count);
        for (int y = first; y < end; ++y) {
            for (size_t i = 0; i < count; ++i) {
                rows[i] = sources[i].row(y);
                shares[i] = planes[i].row(y);
                masks[i] = result[i].row(y);
            }
            work({rows.data(), int(count), sources[0].width()}, shares.data(), masks.data());
        }
    });
}

template<class T>
void AutoBrushCommand<T>::doImpl()
{
    const int width = sources[0].width();
    // This appends, while the passes use the masks from index 0, so `result` must be empty at the
    // start.
    for (size_t i = 0; i < sources.size(); ++i)
        result.emplace_back(width, sources[0].height(), 1);
    const bool isPair = sources.size() == 2;
    const std::vector<ExpectedSum> expected = isPair ? std::vector<ExpectedSum>() : expectedSums();
    forEachRow(1, [&](const BracketRow<T> &row, auto, unsigned char *const *masks) {
        for (size_t i = 0; i < sources.size(); ++i) {
            if (sources[i].hasGaps)
                markGaps(row.sources[i], row.width, masks[i]);
        }
        if (isPair)
            markDarker(row, masks);
        else
            markMotion(row, expected.data(), masks);
    });
    // `| 1` makes the size odd: a width of 6000 gives 101 here and 375 below. Widths under 60 give
    // 1, which skips the blur.
    forEachRow(width / 60 | 1, growMarks<T>);
    forEachRow(width / 16 | 1, fillMarks<T>);
}

template struct AutoBrushCommand<unsigned char>;
template struct AutoBrushCommand<unsigned short>;

}
