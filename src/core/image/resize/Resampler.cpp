/*
 * Resamples a rectangle in two steps per output row and plane: the source rows are blended
 * vertically into floats, then these are blended horizontally. AxisWeights works out beforehand,
 * separately for each axis, which samples contribute and how much. Its positions are relative to
 * the rectangle, so resample() adds the rectangle's corner when it reads the source.
 */
#include "core/image/resize/Resampler.h"

#include "core/image/BImage.h"
#include "core/image/RowBands.h"
#include "core/image/resize/ResampleKernels.h"

#include <cmath>

namespace {

// The parameter of Keys' cubic convolution. The result is sharper than with the usual -0.5.
constexpr double cubicSharpness = -0.75;

}

// An area whose size isn't whole can cut a pixel at both ends, hence the 2 extra taps. With 29
// samples to 10, sample 1 covers 2.9 to 5.8 and touches the four pixels 2 to 5. Both sizes must be
// at least 1.
AxisWeights::AxisWeights(Kind kind, int from, int to)
    : taps(kind == Area ? (from % to ? from / to + 2 : from / to) : kind == Cubic ? 4 : 2)
{
    taps = std::clamp(taps, 1, from);
    first.resize(to);
    weights.assign(size_t(taps) * to, 0);
    const double step = double(from) / to;
    for (int i = 0; i < to; ++i) {
        // Samples beyond the edge are replaced by the one at the edge.
        const auto add = [&](int at, double weight) {
            // Adding matters because several taps can fall on the edge sample. For Linear from 4
            // to 8, sample 0 lies at -0.25, so 0.25 for pixel -1 and 0.75 for pixel 0 both go to
            // pixel 0.
            weights[size_t(std::clamp(at, 0, from - 1) - first[i]) * to + i] += float(weight);
        };
        if (kind == Area) {
            const double begin = i * step, end = std::min<double>(begin + step, from);
            // Near the end, `first` moves back so that all taps stay inside, and unused taps keep
            // the weight 0. From 10 to 4, sample 3 covers 7.5 to 10: `first` is 6, and the weights
            // are 0, 0.2, 0.4 and 0.4.
            first[i] = std::min(int(begin), from - taps);
            for (int at = int(begin); at < end; ++at)
                add(at, (std::min<double>(at + 1, end) - std::max<double>(at, begin)) / (end - begin));
            continue;
        }
        const double place = kind == Linear ? (i + 0.5) * step - 0.5 : i * step;
        const int before = int(std::floor(place));
        const double t = place - before;
        first[i] = std::clamp(kind == Cubic ? before - 1 : before, 0, from - taps);
        if (kind == Cubic) {
            // The four weights add up to 1 for every t. At t = 0.5 they are -0.09375, 0.59375,
            // 0.59375 and -0.09375, and the negative ones sharpen.
            constexpr double a = cubicSharpness;
            add(before - 1, a * t * (1 - t) * (1 - t));
            add(before, (a + 2) * t * t * t - (a + 3) * t * t + 1);
            add(before + 1, -(a + 2) * t * t * t + (2 * a + 3) * t * t - a * t);
            add(before + 2, a * t * t * (1 - t));
        } else {
            add(before, 1 - t);
            add(before + 1, t);
        }
    }
}

void resample(const BImage &from, const QRect &rect, BImage &to, AxisWeights::Kind kind, float rounding)
{
    const AxisWeights columns(kind, rect.width(), to.width);
    const AxisWeights rows(kind, rect.height(), to.height);
    const int planes = std::min(from.channels, to.channels);
    const qsizetype readPerRow = qsizetype(rect.width()) * rows.taps * planes * 2;
    parallelRows(to.height, rowsWorthAThread(readPerRow + to.rowBytes * planes), [&](int first, int end) {
        // Each call has its own buffer, so bands of rows don't write to shared memory.
        std::vector<float> sums(rect.width());
        for (int y = first; y < end; ++y) {
            for (int plane = 0; plane < planes; ++plane) {
                const auto source = [&](int tap) {
                    const quint8 *line = from.scanlines[rect.top() + rows.first[y] + tap] + plane * from.stripes[0]->planeBytes;
                    return reinterpret_cast<const quint16 *>(line) + rect.left();
                };
                // The first taps are written even if their weight is 0, because they initialise
                // `sums`. Only later ones may be skipped.
                if (rows.taps > 1)
                    ResampleKernels::weighTwo(source(0), rows.weight(0, y), source(1), rows.weight(1, y), sums.data(), rect.width());
                else
                    ResampleKernels::weigh(source(0), rows.weight(0, y), sums.data(), rect.width());
                for (int tap = 2; tap < rows.taps; ++tap)
                    if (rows.weight(tap, y) != 0)
                        ResampleKernels::addWeighed(source(tap), rows.weight(tap, y), sums.data(), rect.width());
                ResampleKernels::combine(sums.data(), columns.first.data(), columns.weights.data(), columns.taps, rounding,
                                         reinterpret_cast<quint16 *>(to.scanlines[y] + plane * to.stripes[0]->planeBytes), to.width);
            }
        }
    });
}
