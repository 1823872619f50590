/*
 * Makes exposures of different brightness comparable. The constructor counts the levels of each
 * exposure once, and the other methods work from these histograms. For a pair, the earlier
 * exposure gets a table per channel that maps each level to the one with the same share of darker
 * pixels in the later exposure. The converted 8-bit image is then halved repeatedly, and the list
 * is reversed so that a search can begin with the smallest.
 */
#include "HDREngine/Align/MatchedExposures.h"

#include "HDREngine/merge/ImageResample.h"
#include "base/Rows.h"

#include <algorithm>
#include <mutex>
#include <numeric>

namespace HDREngine {

namespace {

using Histograms = std::array<std::array<double, 256>, 3>;

// Shifts 16-bit samples by 8 and 8-bit samples by 0: 40000 becomes 156, while 200 stays 200.
template<class T>
unsigned char highByte(T sample)
{
    return static_cast<unsigned char>(sample >> (8 * (sizeof(T) - 1)));
}

template<class T>
Histograms histogramsOf(const BaseData<const T> &exposure, ProgressDelegate *delegate)
{
    Histograms sums = {};
    std::mutex mutex;
    parallelRows(exposure.height(), delegate, [&](int first, int end) {
        // Each band of rows counts on its own, so the lock is needed once per band rather than for
        // each sample.
        std::array<std::array<unsigned, 256>, 3> counts = {};
        for (int y = first; y < end; ++y) {
            const T *sample = exposure.row(y);
            for (int x = 0; x < exposure.width(); ++x, sample += 3) {
                for (std::size_t channel = 0; channel < 3; ++channel)
                    ++counts[channel][highByte(sample[channel])];
            }
        }
        const std::lock_guard guard(mutex);
        for (std::size_t channel = 0; channel < 3; ++channel)
            std::transform(counts[channel].begin(), counts[channel].end(), sums[channel].begin(), sums[channel].begin(), std::plus<double>());
    });
    return sums;
}

}

std::array<unsigned char, 256> matchedLevels(const std::array<double, 256> &target, const std::array<double, 256> &reference)
{
    std::array<unsigned char, 256> levels;
    std::iota(levels.begin(), levels.end(), static_cast<unsigned char>(0));
    // A single level has no distribution that could be matched, so the levels stay as they are.
    // This also catches an empty histogram, whose total of 0 would be a divisor below.
    if (std::count_if(target.begin(), target.end(), [](double count) { return count > 0; }) <= 1)
        return levels;
    // Returns the share of pixels that are darker than each level.
    const auto sharesOf = [](const std::array<double, 256> &histogram) {
        // One element more than there are levels: the first is 0 and the last is 1, so each level
        // has a share at both its ends.
        std::array<double, 257> shares = {};
        std::partial_sum(histogram.begin(), histogram.end(), shares.begin() + 1);
        const double all = shares.back();
        for (double &share : shares)
            share /= all;
        return shares;
    };
    const auto targetShares = sharesOf(target);
    const auto shares = sharesOf(reference);
    for (std::size_t level = 0; level < 256; ++level) {
        // Stretches 0 to 255 over the 256 steps, so that level 255 reaches the very end. There,
        // `below` is held at 255 and the fraction is 1, which reads the last share, 1.
        const double place = double(level) / 255 * 256;
        const auto below = std::min<std::size_t>(std::size_t(place), 255);
        const double share = targetShares[below] + (targetShares[below + 1] - targetShares[below]) * (place - double(below));
        if (share <= 0) {
            levels[level] = 0;
        } else if (share >= 1) {
            levels[level] = 255;
        } else {
            // Finds the first upper end that reaches the share. The search starts at 1, so high -
            // 1 is valid, and if nothing is found, it returns 256.
            const auto high = std::lower_bound(shares.begin() + 1, shares.end() - 1, share) - shares.begin();
            const double step = shares[std::size_t(high)] - shares[std::size_t(high - 1)];
            const double between = step > 1e-10 ? (share - shares[std::size_t(high - 1)]) / step : 0.5;
            // If the reference has shares of 0.4 at 100 and 0.5 at 101, a share of 0.45 lies at
            // 100.5 and becomes level 100. The factor just below 256 keeps the upper end at 255
            // after the fraction is cut off.
            levels[level] = static_cast<unsigned char>(std::clamp((between + double(high - 1)) / 256 * 255.9999, 0.0, 255.0));
        }
    }
    return levels;
}

template<class T>
MatchedExposures<T>::MatchedExposures(const std::vector<BaseData<const T>> &exposures, ProgressDelegate *delegate) : m_exposures(exposures)
{
    // Histograms are in the order of the exposures, since both are accessed by the same index.
    for (const auto &exposure : exposures)
        m_histograms.push_back(histogramsOf(exposure, delegate));
}

template<class T>
bool MatchedExposures<T>::hasMidtones(std::size_t exposure) const
{
    double all = 0;
    double medium = 0;
    for (const auto &histogram : m_histograms[exposure]) {
        all += std::accumulate(histogram.begin(), histogram.end(), 0.0);
        // Counts levels 5 to 250 of all channels together. A million pixels have 3 million
        // samples, of which 30000 must be in this range.
        medium += std::accumulate(histogram.begin() + 5, histogram.begin() + 251, 0.0);
    }
    return medium >= 0.01 * all;
}

template<class T>
Pyramid MatchedExposures<T>::pyramid(std::size_t exposure, std::size_t neighbour, ProgressDelegate *delegate) const
{
    std::array<std::array<unsigned char, 256>, 3> levels;
    for (std::size_t channel = 0; channel < 3; ++channel) {
        // Only the exposure with the lower index is converted; the other gets a table that changes
        // nothing. Both calls for a pair therefore end at the brightness of the later one.
        if (exposure < neighbour)
            levels[channel] = matchedLevels(m_histograms[exposure][channel], m_histograms[neighbour][channel]);
        else
            std::iota(levels[channel].begin(), levels[channel].end(), static_cast<unsigned char>(0));
    }
    const BaseData<const T> &source = m_exposures[exposure];
    const auto whole = BaseData<unsigned char>::unset(source.width(), source.height(), 3);
    parallelRows(source.height(), delegate, [&](int first, int end) {
        for (int y = first; y < end; ++y) {
            const T *from = source.row(y);
            unsigned char *to = whole.row(y);
            for (int x = 0; x < source.width(); ++x, from += 3, to += 3) {
                for (std::size_t channel = 0; channel < 3; ++channel)
                    to[channel] = levels[channel][highByte(from[channel])];
            }
        }
    });
    Pyramid pyramid = {whole};
    // 6000 x 4000 pixels are halved five times, to 188 x 125. An image of up to 256 pixels remains
    // the only level.
    while (std::max(pyramid.back().width(), pyramid.back().height()) > 256) {
        // Refers to an element of the vector, which push_back() may move, so it must not be used
        // after that.
        const BaseData<unsigned char> &larger = pyramid.back();
        // Rounds up, so no side becomes 0, and a position doubled by the feature search stays
        // inside the larger image.
        const BaseData<unsigned char> half((larger.width() + 1) / 2, (larger.height() + 1) / 2, 3);
        imageResample<unsigned char>(half, larger, delegate);
        pyramid.push_back(half);
    }
    std::reverse(pyramid.begin(), pyramid.end());
    return pyramid;
}

template class MatchedExposures<unsigned char>;
template class MatchedExposures<unsigned short>;

}
