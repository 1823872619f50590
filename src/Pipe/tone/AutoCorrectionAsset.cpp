#include "Pipe/tone/AutoCorrectionAsset.h"

#include "Pipe/core/LayerFilter.h"
#include "Pipe/core/SourceWindow.h"
#include "Pipe/core/TileStack.h"
#include "core/parallel/ParallelLoop.h"

#include <algorithm>
#include <cmath>
#include <functional>
#include <numeric>

namespace {

constexpr int full = 65535;

using Found = std::array<AutoCorrectionAsset::Tables, automaticTints>;

/// A histogram of samples with 4096 steps.
class Counts
{
public:
    void add(int sample) { ++m_counts[size_t(sample >> 4)]; }
    void add(const Counts &others) { std::ranges::transform(m_counts, others.m_counts, m_counts.begin(), std::plus()); }
    /// Returns the sample below which this part of all samples is.
    double below(double part) const
    {
        double left = part * std::accumulate(m_counts.begin(), m_counts.end(), 0.0);
        for (size_t i = 0; i < m_counts.size(); ++i) {
            left -= m_counts[i];
            if (left < 0)
                return double(i << 4) + 8;
        }
        return full;
    }

private:
    std::vector<int> m_counts = std::vector<int>((full >> 4) + 1);
};

/// The statistics of some rows of a picture.
struct Seen
{
    void add(const PixelRow &row)
    {
        for (int x = 0; x < row.count; ++x) {
            const std::array<int, 3> rgb{row.red[x], row.green[x], row.blue[x]};
            const auto [low, high] = std::minmax({rgb[0], rgb[1], rgb[2]});
            darkest.add(low);
            brightest.add(high);
            middle.add((rgb[0] + 2 * rgb[1] + rgb[2]) / 4);
            for (size_t c = 0; c < 3 && high < full && 2 * low > high; ++c)
                greys[c] += rgb[c];
        }
    }
    void add(const Seen &others)
    {
        darkest.add(others.darkest);
        brightest.add(others.brightest);
        middle.add(others.middle);
        std::ranges::transform(greys, others.greys, greys.begin(), std::plus());
    }

    Counts darkest, brightest, middle;
    std::array<qint64, 3> greys{}; // sums of nearly grey pixels
};

/// Returns a table that maps linear samples from `black` to `white` to the whole range, brightened by the exponent.
std::vector<quint16> table(double black, double white, double exponent)
{
    std::vector<quint16> samples(full + 1);
    for (int i = 0; i <= full; ++i) {
        const double part = std::clamp((i - black) / (white - black), 0.0, 1.0);
        samples[size_t(i)] = quint16(full * std::pow(part, exponent) + 0.5);
    }
    return samples;
}

}

std::shared_ptr<const AutoCorrectionAsset::Tables> AutoCorrectionAsset::tables(AutomaticTint tint) const
{
    const auto all = std::static_pointer_cast<const Found>(found());
    return {all, &(*all)[tint]};
}

std::vector<QRect> AutoCorrectionAsset::areas(const TileStack &stack, const ProcessingSettings &) const
{
    return {QRect(QPoint(), stack.stepSize(m_step - 1))};
}

std::shared_ptr<const void> AutoCorrectionAsset::find(const Input &input) const
{
    const QRect area = areas(input.stack, input.settings).front();
    constexpr int atOnce = 64;
    std::vector<Seen> parts(size_t((area.height() + atOnce - 1) / atOnce));
    parallelItems(int(parts.size()), [&](int i) { // in parallel, as all tiles of the picture may wait for this
        const QRect rows = QRect(0, i * atOnce, area.width(), atOnce) & area;
        SourceRows(input.stack, m_step, input.tiles, rows).forRows([&](const PixelRow &row) { parts[size_t(i)].add(row); });
    });
    Seen seen;
    seen.greys.fill(1); // without any greys, there is no colour cast
    for (const Seen &part : parts)
        seen.add(part);
    // Brightens by at most four stops, and doesn't clip shadows to black
    const double white = std::clamp(seen.brightest.below(0.998), full / 16.0, double(full)), black = std::min(seen.darkest.below(0.002) - 8, 0.02 * white);
    // The midtones of dark pictures are also brightened a little
    constexpr double wanted = 0.12, strength = 0.3, brightestExponent = 0.88;
    const double median = std::clamp((seen.middle.below(0.5) - black) / (white - black), 0.001, 0.999);
    const double exponent = std::clamp(std::pow(std::log(wanted) / std::log(median), strength), brightestExponent, 1.0);

    const auto found = std::make_shared<Found>();
    parallelItems(automaticTints * 3, [&](int i) {
        const auto tint = AutomaticTint(i / 3);
        const size_t c = size_t(i % 3);
        // A stronger cast belongs to the picture.
        const double gain = std::clamp(double(seen.greys[1]) / double(seen.greys[c]), 0.85, 1.15);
        const double taken = tint == WholeTint ? gain : tint == HalfTint ? std::sqrt(gain) : 1;
        (*found)[tint][c] = table(black, black + (white - black) / taken, exponent);
    });
    return found;
}
