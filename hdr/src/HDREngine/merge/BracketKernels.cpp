#include "HDREngine/merge/BracketKernels.h"

#include <algorithm>
#include <cstdlib>
#include <numeric>
#include <vector>

namespace HDREngine {

namespace {

template<class T>
int levelOf(T sample)
{
    return sample >> (sizeof(T) - 1) * 8;
}

constexpr unsigned char gap = 1; // too small to matter in the shares of marked pixels

}

template<class T>
void markGaps(const T *source, int width, unsigned char *mask)
{
    for (int x = 0; x < width; ++x) {
        if ((source[3 * x] | source[3 * x + 1] | source[3 * x + 2]) == 0)
            mask[x] = gap;
    }
}

template<class T>
void markMotion(const BracketRow<T> &row, const ExpectedSum *expected, unsigned char *const *masks)
{
    const int count = row.count;
    std::vector<ExpectedSum> sums(count);
    // Lower limits, which show the exposure that differs. The exact difference is unknown if pixels are clipped.
    std::vector<int> least(count);
    for (int x = 0; x < row.width; ++x) {
        if (std::any_of(masks, masks + count, [x](const unsigned char *mask) { return mask[x] == gap; }))
            continue;
        std::fill(sums.begin(), sums.end(), ExpectedSum{0, 0, 0});
        std::fill(least.begin(), least.end(), 0);
        for (int c = 0; c < 3; ++c) {
            int shown = 0;
            for (int i = 0; i < count; ++i)
                shown += levelOf(row.sources[i][3 * x + c]);
            for (int i = 0; i < count; ++i) {
                const ExpectedSum &sum = expected[(i * 3 + c) * 256 + levelOf(row.sources[i][3 * x + c])];
                const bool known = sum.low >= 0;
                sums[i].low += known ? sum.low : shown;
                sums[i].sum += known ? sum.sum : shown;
                sums[i].high += known ? sum.high : shown;
                least[i] += known ? sum.sum : std::max(sum.sum, shown);
            }
        }
        const int mean = std::accumulate(least.begin(), least.end(), 0) / count;
        int farthest = 0;
        for (int i = 1; i < count; ++i) {
            if (std::abs(least[i] - mean) > std::abs(least[farthest] - mean))
                farthest = i;
        }
        const ExpectedSum &far = sums[farthest], &near = sums[farthest == 0 ? 1 : farthest == count - 1 ? count - 2 : farthest - 1];
        if (std::max(far.low - near.high, near.low - far.high) > 0.15 * far.sum)
            masks[farthest][x] = 255;
    }
}

template<class T>
void markDarker(const BracketRow<T> &row, unsigned char *const *masks)
{
    for (int i = 0; i < 3 * row.width; ++i) {
        if (masks[1][i / 3] != gap && levelOf(row.sources[0][i]) > levelOf(row.sources[1][i]) + 10)
            masks[1][i / 3] = 255;
    }
}

template<class T>
void growMarks(const BracketRow<T> &row, const unsigned char *const *shares, unsigned char *const *masks)
{
    constexpr int enough = 255 / 5;
    for (int i = 0; i < row.count; ++i) {
        for (int x = 0; x < row.width; ++x) {
            if (shares[i][x] >= enough && !masks[i][x] && std::count_if(masks, masks + row.count, [x](auto *mask) { return !mask[x]; }) > 1)
                masks[i][x] = 255;
        }
    }
}

template<class T>
void fillMarks(const BracketRow<T> &row, const unsigned char *const *shares, unsigned char *const *masks)
{
    constexpr int half = 255 / 2;
    for (int x = 0; x < row.width; ++x) {
        int figures = 0;
        for (int i = 0; i < row.count; ++i)
            figures += shares[i][x] > half;
        for (int i = 0; i < row.count; ++i) {
            if (masks[i][x] == gap)
                masks[i][x] = 255;
            else if (figures > 0 && figures < row.count)
                masks[i][x] = shares[i][x] > half ? 255 : 0;
        }
    }
}

template<class T>
void stackRow(const BracketRow<T> &row, const unsigned char *const *removeMasks, unsigned char *result)
{
    for (int x = 0; x < row.width; ++x) {
        int weights = 0, sums[3] = {};
        for (int i = 0; i < row.count; ++i) {
            const int weight = 255 - (removeMasks[i] ? removeMasks[i][x] : 0);
            weights += weight;
            for (int c = 0; c < 3; ++c)
                sums[c] += weight * levelOf(row.sources[i][3 * x + c]);
        }
        for (int c = 0; c < 3; ++c)
            result[3 * x + c] = static_cast<unsigned char>(weights ? sums[c] / weights : 0);
    }
}

template void markGaps(const unsigned char *, int, unsigned char *);
template void markGaps(const unsigned short *, int, unsigned char *);
template void markMotion(const BracketRow<unsigned char> &, const ExpectedSum *, unsigned char *const *);
template void markMotion(const BracketRow<unsigned short> &, const ExpectedSum *, unsigned char *const *);
template void markDarker(const BracketRow<unsigned char> &, unsigned char *const *);
template void markDarker(const BracketRow<unsigned short> &, unsigned char *const *);
template void growMarks(const BracketRow<unsigned char> &, const unsigned char *const *, unsigned char *const *);
template void growMarks(const BracketRow<unsigned short> &, const unsigned char *const *, unsigned char *const *);
template void fillMarks(const BracketRow<unsigned char> &, const unsigned char *const *, unsigned char *const *);
template void fillMarks(const BracketRow<unsigned short> &, const unsigned char *const *, unsigned char *const *);
template void stackRow(const BracketRow<unsigned char> &, const unsigned char *const *, unsigned char *);
template void stackRow(const BracketRow<unsigned short> &, const unsigned char *const *, unsigned char *);

}
