#include "HDREngine/merge/ImageResample.h"

#include "HDREngine/merge/PixelKernels.h"
#include "base/Rows.h"

#include <algorithm>
#include <cmath>
#include <cstdint>
#include <vector>

namespace HDREngine {

namespace {

/// The source positions for a target position, with their weights out of 65536.
struct Taps
{
    int first;
    std::vector<std::uint32_t> weights;
};

std::vector<Taps> tapsOf(double from, double to, int source, int target)
{
    constexpr std::uint32_t whole = 65536;
    const double scale = (to - from) / target;
    const int furtherTaps = int(real_ceil(scale) + 0.5);
    std::vector<Taps> axis(target);
    for (int i = 0; i < target; ++i) {
        const double start = from + i * scale, end = start + scale;
        Taps &taps = axis[i];
        taps.first = std::min(int(start), source - 1);
        if (taps.first + 1 > end) {
            taps.weights = {whole};
            continue;
        }
        double exact = (taps.first + 1 - start) * (whole / scale);
        taps.weights = {std::uint32_t(exact + 1e-6)};
        double carry = exact - taps.weights[0];
        for (int u = taps.first + 1; int(taps.weights.size()) <= furtherTaps && u < source && end - u >= 1e-6; ++u) {
            exact = whole / scale * std::fmin(end - u, 1);
            std::uint32_t weight(exact);
            carry += exact - weight;
            if (carry >= 0.999999) {
                const std::uint32_t extra(carry + 1e-6);
                weight += extra;
                carry -= extra;
            }
            taps.weights.push_back(weight);
        }
        std::uint32_t sum = 0;
        for (const std::uint32_t weight : taps.weights)
            sum += weight;
        taps.weights[0] += whole - sum;
    }
    return axis;
}

}

double real_ceil(double x)
{
    const double above = std::ceil(x);
    return above - x > 0.999999 ? x : above;
}

template<typename T>
bool imageResample(const BaseData<T> &target, const BaseData<const T> &source, ProgressDelegate *delegate)
{
    return imageResample(target, source, {0, 0, double(source.width()), double(source.height())}, delegate);
}

template<typename T>
bool imageResample(const BaseData<T> &target, const BaseData<const T> &source, const HDRRect<double> &area, ProgressDelegate *delegate)
{
    if (target.width() == 0 || target.height() == 0 || area.width() == 0 || area.height() == 0)
        return false;
    check(area.left >= 0 && area.top >= 0 && area.right <= source.width() && area.bottom <= source.height(), "Out of range!");
    const std::vector<Taps> columns = tapsOf(area.left, area.right, source.width(), target.width());
    const std::vector<Taps> rows = tapsOf(area.top, area.bottom, source.height(), target.height());
    const int left = columns.front().first;
    parallelRows(target.height(), delegate, [&](int first, int end) {
        const int samples = 3 * (columns.back().first + int(columns.back().weights.size()) - left);
        std::vector<std::uint32_t> sums(samples);
        for (int y = first; y < end; ++y) {
            std::fill(sums.begin(), sums.end(), 0);
            for (int tap = 0; tap < int(rows[y].weights.size()); ++tap)
                addWeighted(source.pixel(left, rows[y].first + tap), rows[y].weights[tap], samples, sums.data());
            T *out = target.row(y);
            for (const Taps &taps : columns) {
                const std::uint32_t *sum = &sums[3 * (taps.first - left)];
                std::uint32_t rgb[3] = {};
                for (const std::uint32_t weight : taps.weights) {
                    for (int c = 0; c < 3; ++c)
                        rgb[c] += weight * (*sum++ >> 16);
                }
                for (int c = 0; c < 3; ++c)
                    *out++ = T(rgb[c] >> 16);
            }
        }
    });
    return true;
}

template bool imageResample(const BaseData<unsigned char> &, const BaseData<const unsigned char> &, ProgressDelegate *);
template bool imageResample(const BaseData<unsigned char> &, const BaseData<const unsigned char> &, const HDRRect<double> &, ProgressDelegate *);
template bool imageResample(const BaseData<unsigned short> &, const BaseData<const unsigned short> &, const HDRRect<double> &, ProgressDelegate *);
template bool imageResample(const BaseData<unsigned short> &, const BaseData<const unsigned short> &, ProgressDelegate *);

}
