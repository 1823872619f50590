#include "HDREngine/merge/BilateralFilter.h"

#include "HDREngine/math/BilateralKernels.h"
#include "HDREngine/math/Fourier.h"
#include "HDREngine/math/ImageFilter.h"
#include "HDREngine/merge/ImageUtils.h"
#include "base/Rows.h"
#include "core/parallel/ParallelLoop.h"

#include <algorithm>
#include <cmath>

namespace HDREngine {

namespace {

/// The positions of a line's pixels between the points of a coarser line.
struct Positions
{
    Positions(int points, int pixels)
    {
        const float scale = float(points) / float(pixels);
        for (int i = 0; i < pixels; ++i) {
            const float position = (float(i) + 0.5f) * scale - 0.5f;
            const int before = int(position);
            first.push_back(before);
            second.push_back(std::min(before + 1, points - 1));
            fraction.push_back(position - float(before));
        }
    }
    std::vector<int> first, second;
    std::vector<float> fraction;
};

}

// The algorithm of Durand and Dorsey: the filter is linear for pixels of the same value. So it runs on a coarse grid
// for a few values, and each pixel interpolates between the results for the two nearest ones.
void fastBilaterFilter(const BaseData<float> &plane, float sigma, ProgressDelegate *delegate)
{
    const int width = plane.width(), height = plane.height();
    const MapRange range = ImageUtils::getMaxMin(plane, false, delegate);
    const float span = range.max - range.min;
    if (!(span >= sigma) || !(sigma > 0))
        return;

    const int octaves = int(std::log(std::sqrt(double(width) * height) / M_LN2)) - 4;
    const int factor = 1 << std::max(0, octaves);
    const int gridWidth = std::max(1, width / factor), gridHeight = std::max(1, height / factor);
    const size_t gridSize = size_t(gridWidth) * gridHeight;
    std::vector<float> grid(gridSize);
    for (int y = 0; y < gridHeight; ++y) {
        const float *const row = plane.row(int((float(y) + 0.5f) * (float(height) / float(gridHeight))));
        for (int x = 0; x < gridWidth; ++x)
            grid[size_t(y) * gridWidth + x] = row[int((float(x) + 0.5f) * (float(width) / float(gridWidth)))];
    }

    const int steps = int(span / sigma);
    const float step = span / float(steps);
    int kernelWidth, kernelHeight;
    const std::vector<float> kernel = ImageFilter::gaussianKernel(0.02f * float(width) / float(factor),
                                                                  0.02f * float(height) / float(factor), kernelWidth, kernelHeight);
    const Convolution blur(gridWidth, gridHeight, kernel, kernelWidth, kernelHeight);
    std::vector<std::vector<float>> levels(steps + 1);
    const bool completed = parallelItems(steps + 1, [&](int k) {
        const float level = float(k) * step + range.min;
        std::vector<complex> weighted(gridSize); // real parts: weights; imaginary parts: weighted values
        for (size_t i = 0; i < gridSize; ++i) {
            const float z = (grid[i] - level) / sigma, weight = std::exp(-0.5f * z * z);
            weighted[i] = {weight, weight * grid[i]};
        }
        weighted = blur.imageConvolutionByFFT(weighted);
        levels[k].resize(gridSize);
        for (size_t i = 0; i < gridSize; ++i) {
            const float weight = weighted[i].real(), sum = weighted[i].imag();
            levels[k][i] = std::abs(weight) + std::abs(sum) > 0.001f ? sum / weight : grid[i];
        }
    }, {[delegate] { return delegate && delegate->isCancelled(); }, {}});
    if (!completed)
        throw CancellationException();

    const Positions columns(gridWidth, width), rows(gridHeight, height);
    parallelRows(height, delegate, [&](int first, int end) {
        std::vector<float> lines(size_t(steps + 1) * gridWidth); // one line per level, interpolated for this row
        for (int y = first; y < end; ++y) {
            for (int k = 0; k <= steps; ++k) {
                const float *const above = &levels[k][size_t(rows.first[y]) * gridWidth];
                const float *const below = &levels[k][size_t(rows.second[y]) * gridWidth];
                for (int x = 0; x < gridWidth; ++x)
                    lines[size_t(k) * gridWidth + x] = above[x] + (below[x] - above[x]) * rows.fraction[y];
            }
            blendLevels(lines.data(), gridWidth, steps, range.min, 1 / step,
                        {columns.first.data(), columns.second.data(), columns.fraction.data()}, width, plane.row(y));
        }
    });
}

}
