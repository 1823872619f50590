#include "core/image/BImage.h"

#include "core/image/filters/PlaneRows.h"
#include "core/image/filters/SmoothKernels.h"

#include <array>
#include <cmath>

namespace {

// The weights of the neighbours for a blur, row by row.
constexpr int softKernel[] = {
    0, 1, 2, 1, 0,
    1, 4, 8, 4, 1,
    2, 8, 16, 8, 2,
    1, 4, 8, 4, 1,
    0, 1, 2, 1, 0,
};

constexpr std::array<int, 49> wideKernel = [] {
    constexpr int axis[] = {1, 2, 4, 8, 4, 2, 1};
    std::array<int, 49> weights{};
    for (int i = 0; i < 49; ++i)
        weights[i] = axis[i / 7] * axis[i % 7];
    return weights;
}();

// The weights of the neighbours for SUSAN smoothing, by their position.
constexpr int susanMask[] = {
    0, 3, 7, 3, 0,
    3, 27, 52, 27, 3,
    7, 52, 100, 52, 7,
    3, 27, 52, 27, 3,
    0, 3, 7, 3, 0,
};

bool canSmooth(const BImage &image, int reach)
{
    return image.bytesPerChannel == 2 && image.pad >= reach && (image.planar || image.channels == 3);
}

/// Runs a filter on one channel of all stripes.
template<typename Filter>
void smoothRows(BImage &image, int plane, int reach, const volatile bool &cancel, Filter filter)
{
    if (!canSmooth(image, reach))
        return;
    const int channel = image.planar ? 0 : plane;
    for (BImage *stripe : image.stripes) {
        PlaneRows rows = PlaneRows::ofImage(*stripe, plane, reach, reach);
        rows.left += channel;
        rows.filter(filter, cancel);
    }
}

void blurFixed(BImage &image, int plane, int shift, const int *weights, int size, int divisor, const volatile bool &cancel)
{
    smoothRows(image, plane, size / 2, cancel, [&](const quint16 *const *rows, quint16 *to) {
        std::vector<int> sums(image.width);
        SmoothKernels::convolve(rows, image.nextPixel16, weights, size, sums.data(), image.width);
        SmoothKernels::blend(rows[size / 2], sums.data(), divisor, shift, image.nextPixel16, to, image.width);
    });
}

}

void BImage::gausPlane(int plane, int shift, const volatile bool &cancel) { blurFixed(*this, plane, shift, softKernel, 5, 80, cancel); }
void BImage::gausPlane7(int plane, int shift, const volatile bool &cancel) { blurFixed(*this, plane, shift, wideKernel.data(), 7, 484, cancel); }

int BImage::makeKernel(float *values, int maxCount, float sigma, float coverage)
{
    if (!(coverage > 0 && coverage < 1 && sigma > 0))
        return 0;
    int size = 1;
    for (double sum = 0; sum < coverage;) {
        size += 2;
        if (size > maxCount)
            return 0;
        sum = 0;
        for (int i = 0; i < size; ++i) {
            const double distance = i - size / 2;
            values[i] = float(std::exp(-distance * distance / (2.0 * sigma * sigma)) / (2.5066272160016134 * sigma));
            sum += values[i];
        }
        for (int i = 0; i < size; ++i)
            values[i] = float(values[i] / sum);
    }
    return size;
}

void BImage::vgausPlane(int plane, float sigma, int, const volatile bool &cancel)
{
    float weights[11];
    const int size = makeKernel(weights, 11, sigma, 0.92f);
    const int half = size / 2;
    if (!size || !canSmooth(*this, half) || cancel)
        return;
    const int step = nextPixel16;
    for (BImage *stripe : stripes) {
        // First along the rows, including those in the padding that the second pass reads.
        PlaneRows rows = PlaneRows::ofImage(*stripe, plane, 0, 0);
        const int first = planar ? rows.left : rows.left + plane;
        PlaneRows along = rows;
        along.count += 2 * half;
        along.at = [at = rows.at, half](int row) { return at(row - half); };
        along.filter([&](const quint16 *const *unfiltered, quint16 *to) {
            const quint16 *samples[11];
            if (planar) {
                for (int i = 0; i < size; ++i)
                    samples[i] = unfiltered[0] + i - half;
                SmoothKernels::weighedSum(samples, weights, size, to, width);
                return;
            }
            for (int x = 0; x < width; ++x) {
                float sum = 0.5f;
                for (int i = 0; i < size; ++i)
                    sum += weights[i] * unfiltered[0][plane + (x + i - half) * step];
                to[plane + x * step] = quint16(sum);
            }
        }, cancel);

        PlaneRows across = PlaneRows::ofImage(*stripe, plane, half, half);
        across.left = first;
        across.filter([&](const quint16 *const *unfiltered, quint16 *to) {
            if (planar) {
                SmoothKernels::weighedSum(unfiltered, weights, size, to, width);
                return;
            }
            for (int x = 0; x < width; ++x) {
                float sum = 0.5f;
                for (int i = 0; i < size; ++i)
                    sum += weights[i] * unfiltered[i][x * step];
                to[x * step] = quint16(sum);
            }
        }, cancel);
    }
}

void BImage::susanPlane(int plane, int threshold, const volatile bool &cancel)
{
    constexpr int range = 65536;
    std::vector<quint16> likeness(2 * range, 100);
    for (int d = -range; d < range; ++d) {
        const float q = float(d) / float(threshold * 256);
        if (d != 0)
            likeness[d + range] = quint16(float(std::exp(-double(q * q)) * 100));
    }
    smoothRows(*this, plane, 2, cancel, [&](const quint16 *const *rows, quint16 *to) {
        for (int x = 0; x < width; ++x) {
            const int centre = rows[2][x * nextPixel16];
            float sum = 0;
            int weights = 0;
            for (int k = 0; k < 25; ++k) {
                const int value = rows[k / 5][(x + k % 5 - 2) * nextPixel16];
                const int weight = susanMask[k] * likeness[centre - value + range];
                sum += float(value) * float(weight);
                weights += weight;
            }
            // Remove the pixel itself, which has the weight 100 * 100: only its neighbours count.
            weights -= 10000;
            sum -= float(centre) * 10000;
            to[x * nextPixel16] = quint16(weights ? std::clamp(int(sum / float(weights)), 0, 65535) : centre);
        }
    });
}

void BImage::variancePlane(int plane, int, const volatile bool &cancel)
{
    smoothRows(*this, plane, 1, cancel, [&](const quint16 *const *rows, quint16 *to) {
        for (int x = 0; x < width; ++x) {
            const auto value = [&](int k) { return int(rows[k / 3][(x + k % 3 - 1) * nextPixel16]); };
            int sum = 0;
            for (int k = 0; k < 9; ++k)
                sum += value(k);
            const int mean = sum / 9;
            qint64 squares = 0;
            for (int k = 0; k < 9; ++k)
                squares += qint64(value(k) - mean) * (value(k) - mean);
            to[x * nextPixel16] = quint16(int(std::sqrt(double(float(squares)))) / 9);
        }
    });
}
