/*
 * Smooths single-channel planes by averaging over squares or along lines, or with a recursive
 * Gaussian. The mean filters describe a line by row pointers that are shifted against each other,
 * so that a kernel can compute a whole output row at once. These pointers reach into the margin,
 * which must be filled as far as the radius, and the radius can't exceed the margin. The Gaussian
 * leaves the margin alone and pads copies of the lines instead. Destinations must already have the
 * size of the source.
 */
#include "HDREngine/noise/FloatPlane.h"

#include "HDREngine/convolve/ConvolveKernels.h"
#include "HDREngine/noise/PlaneKernels.h"

#include <algorithm>
#include <array>

namespace HDREngine {

namespace {

// Maps an index to one from 0 to count - 1, however far outside it is. With Mirror and 5 samples
// the period is 8, so -1 becomes 7 and then min(7, 1) = 1, and 5 becomes min(5, 3) = 3.
int insidePlane(int index, int count, PlaneEdge edge)
{
    // With a single sample, the period would be 0 and the remainder undefined.
    if (edge == PlaneEdge::Repeat || count == 1)
        return std::clamp(index, 0, count - 1);
    const int period = 2 * (count - 1);
    index = (index % period + period) % period;
    return std::min(index, period - index);
}

constexpr int longestLine = 2 * FloatPlane::margin + 1;

/// Returns pointers to the samples of the line through a row's first sample.
std::array<const float *, longestLine> lineThrough(const FloatPlane &plane, int row, int radius, LineDirection direction)
{
    const int dx = direction == LineDirection::Vertical ? 0 : direction == LineDirection::AntiDiagonal ? -1 : 1;
    const int dy = direction == LineDirection::Horizontal ? 0 : 1;
    std::array<const float *, longestLine> samples = {};
    for (int k = -radius; k <= radius; ++k)
        samples[k + radius] = plane.row(row + k * dy) + k * dx;
    return samples;
}

/// Returns equal weights, whose sum is 1.
std::array<float, longestLine> meanTaps(int radius)
{
    std::array<float, longestLine> taps;
    // All elements are filled, but the sum is 1 only over the first 2 radius + 1, which are the
    // ones the callers use.
    taps.fill(1.f / (2 * radius + 1));
    return taps;
}

}

void FloatPlane::resize(int width, int height)
{
    m_width = width;
    m_height = height;
    // Rounds up to a multiple of 16: a width of 100 needs 132 floats with both margins, and gets
    // 144.
    m_stride = (std::size_t(width) + 2 * margin + 15) / 16 * 16;
    m_samples.resize(std::max(m_samples.size(), m_stride * (height + 2 * margin)));
}

void FloatPlane::extend(int reach, PlaneEdge edge)
{
    for (int y = 0; y < m_height; ++y) {
        float *const samples = row(y);
        for (int i = 1; i <= reach; ++i) {
            samples[-i] = samples[insidePlane(-i, m_width, edge)];
            samples[m_width - 1 + i] = samples[insidePlane(m_width - 1 + i, m_width, edge)];
        }
    }
    const auto copyRow = [&](int y) {
        std::copy_n(row(insidePlane(y, m_height, edge)) - reach, m_width + 2 * reach, row(y) - reach);
    };
    // Has to follow the loop above: rows are copied together with their side margins, which also
    // fills the corners that diagonal lines read.
    for (int i = 1; i <= reach; ++i) {
        copyRow(-i);
        copyRow(m_height - 1 + i);
    }
}

// Averages vertically, then averages these means horizontally. The destination must be another
// plane, since later rows still read the source rows above them.
void ImageUtils::averaging(FloatPlane &source, int radius, FloatPlane &destination)
{
    source.extend(radius, PlaneEdge::Mirror);
    const auto taps = meanTaps(radius);
    // columns[0] belongs to source column -radius, so output x takes elements x to x + 2 radius,
    // whose middle is source column x.
    const int length = source.width() + 2 * radius;
    std::vector<float> columns(length);
    std::array<const float *, longestLine> shifted;
    for (int k = 0; k <= 2 * radius; ++k)
        shifted[k] = columns.data() + k;
    for (int y = 0; y < source.height(); ++y) {
        auto rows = lineThrough(source, y, radius, LineDirection::Vertical);
        for (int k = 0; k <= 2 * radius; ++k)
            rows[k] -= radius;
        weighRows(rows.data(), taps.data(), 2 * radius + 1, 1, columns.data(), length);
        weighRows(shifted.data(), taps.data(), 2 * radius + 1, 1, destination.row(y), source.width());
    }
}

void ImageUtils::averageAnisotropic(const FloatPlane &source, int radius, LineDirection direction, FloatPlane &destination)
{
    const auto taps = meanTaps(radius);
    for (int y = 0; y < source.height(); ++y)
        weighRows(lineThrough(source, y, radius, direction).data(), taps.data(), 2 * radius + 1, 1, destination.row(y), source.width());
}

void ImageUtils::lineEnergies(const FloatPlane &plane, int row, int radius, LineDirection direction, float *sums)
{
    sumSquares(lineThrough(plane, row, radius, direction).data(), 2 * radius + 1, sums, plane.width());
}

namespace {

/// Filters one direction of a plane, sixteen lines at a time. from(buffer, first, count) copies the lines to a buffer,
/// and to(buffer, first, count) copies them back.
template<class From, class To>
void blurLines(PlaneEdge edge, double sigma, int lineCount, int length, From from, To to)
{
    constexpr int lanes = RecursiveGaussian::lanes;
    const RecursiveGaussian filter(sigma);
    const int n = filter.extension;
    // Sample i of the group's line k is at lanes * (n + i) + k, with n samples of padding at both
    // ends.
    std::vector<float> lines(std::size_t(lanes) * (length + 2 * n));
    // The outermost sample is mirrored, too, so it appears twice.
    const auto inside = [&](int i) {
        const int beyond = i < 0 ? -1 - i : i >= length ? 2 * length - 1 - i : i;
        // The padding can be longer than the line, and then one reflection isn't enough: with 3
        // samples, -5 becomes 4 and is clamped to 2.
        return std::clamp(edge == PlaneEdge::Mirror ? beyond : i, 0, length - 1);
    };
    for (int first = 0; first < lineCount; first += lanes) {
        // The last group may have fewer lines. Its other lanes are filtered with whatever they
        // hold, but not copied back.
        const int count = std::min(lanes, lineCount - first);
        from(lines.data() + lanes * n, first, count);
        for (int i = -n; i < 0; ++i)
            std::copy_n(lines.data() + lanes * (n + inside(i)), lanes, lines.data() + lanes * (n + i));
        for (int i = length; i < length + n; ++i)
            std::copy_n(lines.data() + lanes * (n + inside(i)), lanes, lines.data() + lanes * (n + i));
        filterLines(lines.data(), length + 2 * n, filter);
        to(lines.data() + lanes * n, first, count);
    }
}

}

// Runs a horizontal pass, then a vertical one on its result, and skips a pass whose sigma isn't
// positive. Filtering in place works because a group of lines is completely in the buffer before
// it is written back.
void ImageUtils::gaussianBlurRec(PlaneEdge edge, double sigmaX, double sigmaY, const FloatPlane &source, FloatPlane &destination)
{
    constexpr int lanes = RecursiveGaussian::lanes;
    const int width = source.width();
    const int height = source.height();
    const FloatPlane *from = &source;
    if (sigmaX > 0) {
        blurLines(edge, sigmaX, height, width,
            [&](float *lines, int first, int count) {
                for (int n = 0; n < count; ++n) {
                    const float *const row = source.row(first + n);
                    for (int x = 0; x < width; ++x)
                        lines[lanes * x + n] = row[x];
                }
            },
            [&](const float *lines, int first, int count) {
                for (int n = 0; n < count; ++n) {
                    float *const row = destination.row(first + n);
                    for (int x = 0; x < width; ++x)
                        row[x] = lines[lanes * x + n];
                }
            });
        from = &destination;
    }
    if (sigmaY > 0) {
        blurLines(edge, sigmaY, width, height,
            [&](float *lines, int first, int count) {
                for (int y = 0; y < height; ++y)
                    std::copy_n(from->row(y) + first, count, lines + lanes * y);
            },
            [&](const float *lines, int first, int count) {
                for (int y = 0; y < height; ++y)
                    std::copy_n(lines + lanes * y, count, destination.row(y) + first);
            });
    } else if (from != &destination) {
        // Neither pass ran, so the samples are only copied, unless both planes are the same.
        for (int y = 0; y < height; ++y)
            std::copy_n(source.row(y), width, destination.row(y));
    }
}

}
