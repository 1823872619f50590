/*
 * Calculates Gaussian and Blackman arrays as products of row and column factors, and blurs planes
 * with a Gaussian kernel. The blur runs the plane through Convolution as the real part of complex
 * values, and writes the result back in place.
 */
#include "HDREngine/math/ImageFilter.h"

#include "HDREngine/math/Fourier.h"

#include <algorithm>
#include <cmath>
#include <numbers>
#include <numeric>

namespace HDREngine::ImageFilter {

std::vector<float> specialArray(int width, int height, SpecialArray type, float sigmaX, float sigmaY)
{
    const auto factorsOf = [type](int size, float sigma) {
        std::vector<float> factors(size);
        for (int i = 0; i < size; ++i) {
            // Distances are from the middle: a size of 4 gives -1.5, -0.5, 0.5 and 1.5. The angle
            // is divided by the size, not the size minus 1, so a Blackman window of size 4 starts
            // at 0 but ends at 0.34.
            const double distance = i - 0.5 * (size - 1), angle = 2 * std::numbers::pi * i / size;
            // The middle is set directly, as a standard deviation of 0 would give 0 / 0 there.
            factors[i] = float(distance == 0 && type == Gaussian ? 1
                               : type == Gaussian ? std::exp(distance * distance / (-2.0 * sigma * sigma))
                                                : 0.42 - 0.5 * std::cos(angle) + 0.08 * std::cos(2 * angle));
        }
        return factors;
    };
    const std::vector<float> columns = factorsOf(width, sigmaX), rows = factorsOf(height, sigmaY);
    std::vector<float> values;
    values.reserve(std::size_t(width) * height);
    for (const float row : rows)
        std::transform(columns.begin(), columns.end(), std::back_inserter(values), [row](float column) { return row * column; });
    if (type == Gaussian) {
        const float sum = std::accumulate(values.begin(), values.end(), 0.0f);
        for (float &value : values)
            value /= sum;
    }
    return values;
}

std::vector<float> gaussianKernel(float sigmaX, float sigmaY, int &width, int &height)
{
    // The cast rounds down: 1.25 gives 12 values, and 0.05 would give none without the limit.
    width = std::max(1, int(10 * sigmaX));
    height = std::max(1, int(10 * sigmaY));
    return specialArray(width, height, Gaussian, sigmaX, sigmaY);
}

void gaussianFilterByFFT(float *image, int width, int height, float sigmaX, float sigmaY)
{
    int kernelWidth, kernelHeight;
    const std::vector<float> kernel = gaussianKernel(sigmaX, sigmaY, kernelWidth, kernelHeight);
    const std::vector<complex> blurred
        = Convolution(width, height, kernel, kernelWidth, kernelHeight).imageConvolutionByFFT({image, image + std::size_t(width) * height});
    std::transform(blurred.begin(), blurred.end(), image, [](complex value) { return value.real(); });
}

}
