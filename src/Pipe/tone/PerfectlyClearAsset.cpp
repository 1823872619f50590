/*
 * Measures the whole picture once and derives tables for every tint from it. find() counts the
 * darkest and brightest channel and the brightness of each pixel, and sums up nearly grey pixels.
 * Black and white points, a brightening exponent and the channels' gains follow from these, and
 * tables() hands out the part for one tint.
 */
#include "Pipe/tone/PerfectlyClearAsset.h"

#include "Pipe/core/SourceWindow.h"
#include "Pipe/core/TileStack.h"

#include <algorithm>
#include <cmath>
#include <numeric>

namespace {

constexpr int full = 65535;

using Found = std::array<PerfectlyClearAsset::Tables, automaticTints>;

/// Samples counted in 4096 steps.
class Counts
{
public:
    void add(int sample) { ++m_counts[size_t(sample >> 4)]; }
    /// The sample below which that part of all lies.
    double below(double part) const
    {
        double left = part * std::accumulate(m_counts.begin(), m_counts.end(), 0.0);
        for (size_t i = 0; i < m_counts.size(); ++i) {
            left -= m_counts[i];
            // Returns the middle of the 16 samples that share this step. With nothing counted, or
            // a part of 1, the rest never falls below zero and the result is full.
            if (left < 0)
                return double(i << 4) + 8;
        }
        return full;
    }

private:
    std::vector<int> m_counts = std::vector<int>((full >> 4) + 1);
};

/// Linear samples from `black` to `white`, brightened by the exponent.
std::vector<quint16> table(double black, double white, double exponent)
{
    std::vector<quint16> samples(full + 1);
    for (int i = 0; i <= full; ++i) {
        // Needs white above black. find() ensures it: white is at least a sixteenth of full, and
        // black at most 0.02 of white.
        const double part = std::clamp((i - black) / (white - black), 0.0, 1.0);
        samples[size_t(i)] = quint16(full * std::pow(part, exponent) + 0.5);
    }
    return samples;
}

}

std::shared_ptr<const PerfectlyClearAsset::Tables> PerfectlyClearAsset::tables(AutomaticTint tint) const
{
    const auto all = std::static_pointer_cast<const Found>(found());
    // Points to one element but shares ownership of the whole array, so the tables live as long as
    // the caller holds them.
    return {all, &(*all)[tint]};
}

std::vector<QRect> PerfectlyClearAsset::areas(const TileStack &stack, const ProcessingSettings &) const
{
    return {QRect(QPoint(), stack.stepSize(m_step - 1))};
}

std::shared_ptr<const void> PerfectlyClearAsset::find(const Input &input) const
{
    const QRect area = areas(input.stack, input.settings).front();
    const SourceWindow source(input.stack, m_step, input.tiles, area);
    Counts darkest, brightest, middle;
    // Starting at 1 avoids a division by zero if no pixel is grey enough; all gains are then 1.
    std::array<double, 3> greys{1, 1, 1}; // sums of pixels that are nearly grey
    for (int y = 0; y < area.height(); ++y) {
        const quint16 *const rgb[] = {source.at(0, 0, y), source.at(1, 0, y), source.at(2, 0, y)};
        for (int x = 0; x < area.width(); ++x) {
            const auto [low, high] = std::minmax({rgb[0][x], rgb[1][x], rgb[2][x]});
            darkest.add(low);
            brightest.add(high);
            middle.add((rgb[0][x] + 2 * rgb[1][x] + rgb[2][x]) / 4);
            // Clipped pixels and strong colours say little about the cast. 30000, 20000, 16000
            // still counts, because twice 16000 is above 30000.
            for (size_t c = 0; c < 3 && high < full && 2 * low > high; ++c)
                greys[c] += rgb[c][x];
        }
    }
    // As much as four stops, and no black that would eat up shadows
    const double white = std::clamp(brightest.below(0.998), full / 16.0, double(full)), black = std::min(darkest.below(0.002) - 8, 0.02 * white);
    // Dark pictures become a little brighter in between
    constexpr double wanted = 0.12, strength = 0.3, brightestExponent = 0.88;
    // Keeps the logarithm below finite and different from zero.
    const double median = std::clamp((middle.below(0.5) - black) / (white - black), 0.001, 0.999);
    // A median of 0.12 or more gives 1, which changes nothing; 0.06 gives about 0.92.
    const double exponent = std::clamp(std::pow(std::log(wanted) / std::log(median), strength), brightestExponent, 1.0);

    const auto found = std::make_shared<Found>();
    (*found)[NoTint].fill(table(black, white, exponent));
    // Green is the reference and keeps a gain of 1. If red is 10% stronger, its gain is 0.91 and
    // its white point moves up by 10% of the span, which darkens red. HalfTint uses the root of
    // the gain, about half of that.
    for (size_t c = 0; c < 3; ++c) {
        const double gain = std::clamp(greys[1] / greys[c], 0.85, 1.15); // more is no tint, but the picture's mood
        (*found)[WholeTint][c] = table(black, black + (white - black) / gain, exponent);
        (*found)[HalfTint][c] = table(black, black + (white - black) / std::sqrt(gain), exponent);
    }
    return found;
}
