/*
 * Blurs images in three ways. gaussianBlur32_M derives taps from the normal distribution, rounds
 * them to integers if the tolerance allows it, and leaves the filtering to SeparableMatrix.
 * fastBoxBlur keeps a running sum for each column and channel, moves these sums down from row to
 * row, and slides a second window along them. avgBlur_8u_C1 overwrites its plane with repeated
 * moving averages, first along the rows and then along blocks of columns.
 */
#include "HDREngine/convolve/GaussianBlur.h"

#include "HDREngine/convolve/ConvolveKernels.h"
#include "HDREngine/convolve/ConvolveMatrix.h"
#include "base/Rows.h"

#include <cmath>
#include <cstdint>
#include <limits>
#include <numeric>

namespace HDREngine {

namespace {

/// Returns the share of a normal distribution with a standard deviation of 1 that is below x.
double normalShare(double x)
{
    // Less than a millionth of the curve is beyond 5 deviations, so it's cut off there.
    return x >= 5 ? 1 : x <= -5 ? 0 : 0.5 * std::erfc(-x / std::sqrt(2.0));
}

/// Returns the share of the curve over each pixel around the centre. The sum is 1.
std::vector<double> gaussianTaps(double sigma)
{
    const double reach = 2.5 * sigma;
    const double rounded = std::ceil(reach);
    // The reach is rounded up, unless it is just a hair above an integer: 2.5 gives 3 and thus 7
    // taps, but 5.0000001 gives 5 and not 6.
    const int half = int(rounded - reach <= 0.999999 ? rounded : std::trunc(reach));
    std::vector<double> taps(2 * half + 1);
    const double middle = taps.size() / 2.0;
    for (std::size_t i = 0; i < taps.size(); ++i)
        taps[i] = normalShare((i + 1 - middle) / sigma) - normalShare((i - middle) / sigma);
    // The middle tap gets what the cut tails lack. Otherwise the blur would darken the image
    // slightly.
    taps[half] += 1 - std::accumulate(taps.begin(), taps.end(), 0.0);
    return taps;
}

std::vector<int> roundedTaps(const std::vector<double> &taps, int sum)
{
    std::vector<int> whole(taps.size());
    std::transform(taps.begin(), taps.end(), whole.begin(), [sum](double tap) { return int(std::lround(tap * sum)); });
    return whole;
}

}

template<class T>
void gaussianBlur32_M(const BaseData<const T> &source, const BaseData<T> &result, double sigma, double tolerance, ProgressDelegate *delegate)
{
    const std::vector<double> taps = gaussianTaps(sigma);
    double fractions = 0;
    for (const double tap : taps)
        fractions += std::abs(128 * tap - std::trunc(128 * tap));
    // With sigma 0.5, the fractions add up to about 0.0078. A tolerance of 0.01 therefore allows
    // 128ths. With 0.005, the taps become 0, 40, 175, 40, 0 out of 256, and the missing 1 goes to
    // the middle. With 0.002, even this rest of 1/256 is too much, and floats are used.
    const int sum = fractions / 128 <= tolerance ? 128 : 256;
    std::vector<int> whole = roundedTaps(taps, sum);
    const int rest = sum - std::accumulate(whole.begin(), whole.end(), 0);
    if (sum == 256 && rest / 256.0 > tolerance) {
        SeparableMatrix<float>{{taps.begin(), taps.end()}}.convolveMatrix32_MG(source, result, delegate);
    } else {
        whole[whole.size() / 2] += rest;
        SeparableMatrix<int>{whole, sum}.convolveMatrix32_MG(source, result, delegate);
    }
}

template<class T>
void fastBoxBlur(const BaseData<const T> &source, const BaseData<T> &result, int radiusX, int radiusY, ProgressDelegate *delegate)
{
    check(source.hasSameSize(result) && source.colorCount() == 3 && result.colorCount() == 3, "m_poSource!=__null");
    const int width = source.width();
    const int height = source.height();
    const int samples = 3 * width;
    const double windowArea = (2.0 * radiusX + 1) * (2.0 * radiusY + 1);
    constexpr double top = std::numeric_limits<T>::max();
    // Spreads the means evenly over all output values, although the cast truncates. For bytes, a
    // mean of 255 becomes just less than 256 and is stored as 255, and 254.5 becomes about 255.5
    // and is stored as 255 too. The factor below 1 keeps the highest mean from reaching 256.
    const double scale = 0.999999999999 * (top + 1) / (windowArea * top);
    const auto rowAt = [&](int y) { return source.row(std::clamp(y, 0, height - 1)); };

    parallelRows(height, 64, delegate, [&](int first, int end) {
        // The sums of the window's columns, including those outside the image. They fit into 32 bits, because 503 rows
        // of 16 bits need 25.
        std::vector<unsigned> columns(samples + 6 * std::size_t(radiusX) + 3);
        unsigned *const inside = columns.data() + 3 * radiusX;
        // Rows outside the image count as repetitions of the outermost row. If `first` is 0 and
        // radiusY is 2, row 0 is added three times, and rows 1 and 2 once if they exist.
        for (int y = std::max(first - radiusY, 0); y <= std::min(first + radiusY, height - 1); ++y) {
            const int above = y == 0 ? std::max(0, radiusY - first) : 0;
            const int below = y == height - 1 ? std::max(0, first + radiusY - y) : 0;
            addToSums(inside, source.row(y), unsigned(1 + above + below), samples);
        }
        for (int y = first; y < end; ++y) {
            if (delegate)
                delegate->throwIfCancelled();
            if (y > first)
                slideSums(inside, rowAt(y + radiusY), rowAt(y - radiusY - 1), samples);
            // slideSums moves only the columns inside the image, so the repeated ones on both
            // sides have to be renewed for each row.
            for (int i = 0; i < 3 * radiusX; ++i) {
                columns[i] = inside[i % 3];
                inside[samples + i] = inside[samples - 3 + i % 3];
            }
            // A whole window of 16-bit samples can exceed 32 bits, unlike a single column.
            uint64_t sums[3] = {};
            for (int i = 0; i < 3 * (2 * radiusX + 1); ++i)
                sums[i % 3] += columns[i];
            T *const to = result.row(y);
            const unsigned *const entering = columns.data() + 3 * (2 * radiusX + 1);
            for (int i = 0; i < samples; i += 3) {
                for (int c = 0; c < 3; ++c) {
                    to[i + c] = T(double(int64_t(sums[c])) * scale);
                    // After the last pixel, this still reads one column beyond the right border,
                    // for which the buffer has three spare elements.
                    sums[c] += uint64_t(entering[i + c]) - columns[i + c];
                }
            }
        }
    });
}

void avgBlur_8u_C1(const BaseData<unsigned char> &plane, int passes, int size, bool rounds, ProgressDelegate *delegate)
{
    if (size <= 1)
        return;
    const int width = plane.width(), height = plane.height();
    parallelRows(height, delegate, [&](int first, int end) {
        std::vector<unsigned char> row(width);
        for (int y = first; y < end; ++y) {
            for (int pass = 0; pass < passes; ++pass) {
                // averageLine can't work in place, so each pass reads from a copy of the row.
                std::copy_n(plane.row(y), width, row.data());
                averageLine(row.data(), plane.row(y), width, size, rounds);
            }
        }
    });
    // Takes 64 columns at a time, so that a step down handles neighbouring bytes. A width of 130
    // gives three blocks, of which the last uses 2 lanes. The other lanes are calculated too, but
    // not copied back.
    parallelRows((width + averageLanes - 1) / averageLanes, 1, delegate, [&](int first, int end) {
        std::vector<unsigned char> columns(std::size_t(averageLanes) * height), passed(columns.size());
        for (int block = first; block < end; ++block) {
            const int left = block * averageLanes, count = std::min(averageLanes, width - left);
            for (int y = 0; y < height; ++y)
                std::copy_n(plane.row(y) + left, count, columns.data() + std::size_t(averageLanes) * y);
            for (int pass = 0; pass < passes; ++pass) {
                averageLanesOf64(columns.data(), passed.data(), height, size, rounds);
                columns.swap(passed);
            }
            for (int y = 0; y < height; ++y)
                std::copy_n(columns.data() + std::size_t(averageLanes) * y, count, plane.row(y) + left);
        }
    });
}

template void gaussianBlur32_M(const BaseData<const unsigned char> &, const BaseData<unsigned char> &, double, double, ProgressDelegate *);
template void gaussianBlur32_M(const BaseData<const unsigned short> &, const BaseData<unsigned short> &, double, double, ProgressDelegate *);
template void fastBoxBlur(const BaseData<const unsigned char> &, const BaseData<unsigned char> &, int, int, ProgressDelegate *);
template void fastBoxBlur(const BaseData<const unsigned short> &, const BaseData<unsigned short> &, int, int, ProgressDelegate *);

}
