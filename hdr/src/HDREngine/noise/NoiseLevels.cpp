/*
 * Measures how strong the noise of an image is at each brightness. First, flat squares of
 * different brightness are located, since variation there is mostly noise rather than detail.
 * Around these points, the channels are split into three bands, and the deviation of each band is
 * recorded at the brightness of the surroundings. This leaves most levels at -1, so a curve has to
 * go through completeNoiseCurve() before it can be read at any level. Means and variances come
 * from sliding sums, so the cost per pixel hardly depends on the size of the squares.
 */
#include "HDREngine/noise/NoiseLevels.h"

#include "HDREngine/noise/FloatPlane.h"
#include "HDREngine/noise/PlaneKernels.h"
#include "base/Rows.h"

#include <algorithm>
#include <cmath>
#include <cstdint>
#include <mutex>
#include <numeric>

namespace HDREngine {

namespace {

// Larger than any variance of values from 0 to 255, which is at most 127.5 * 127.5 = 16256.25, so
// it can mark a square that hasn't been found.
constexpr double unmeasured = 65536;

/// The flattest square with a certain mean brightness.
struct FlattestSquare
{
    double variance = unmeasured;
    HDRPoint<int> middle;

    /// If several squares are equally flat, the first in reading order is kept.
    void offer(const FlattestSquare &other)
    {
        // Comparing the position as well makes the result independent of the order in which
        // threads deliver their squares.
        const auto order = [](const FlattestSquare &s) { return std::tuple(s.variance, s.middle.y, s.middle.x); };
        if (order(other) < order(*this))
            *this = other;
    }
};

struct SquareSearch
{
    std::array<FlattestSquare, 256> flattest;
    std::array<int64_t, 256> squares = {}; ///< number of squares with this mean

    void add(const SquareSearch &other)
    {
        for (int i = 0; i < 256; ++i) {
            flattest[i].offer(other.flattest[i]);
            squares[i] += other.squares[i];
        }
    }
};

// For bytes, the weights of red and blue are swapped.
void brightnessRow(const unsigned char *pixels, float *brightness, int count)
{
    // The weights add up to 65536. The largest sum, 255 * 65536, is below 2^24, so a float holds
    // it exactly.
    for (int i = 0; i < count; ++i)
        brightness[i] = float(7471 * pixels[3 * i] + 38470 * pixels[3 * i + 1] + 19595 * pixels[3 * i + 2]) / 65536;
}

void brightnessRow(const unsigned short *pixels, float *brightness, int count)
{
    // Dividing by 257 maps 65535 to 255, so both pixel types share the levels from 0 to 255.
    for (int i = 0; i < count; ++i)
        brightness[i] = (0.299f * pixels[3 * i] + 0.587f * pixels[3 * i + 1] + 0.114f * pixels[3 * i + 2]) / 257;
}

/// Examines all squares that are completely inside the image, and have their centre in rows first .. end.
template<class T>
SquareSearch searchSquares(const BaseData<const T> &source, int radius, int first, int end, const ProgressDelegate &delegate)
{
    // `first` must be at least radius, and `end` at most the height minus radius, because rows up
    // to radius away from a centre are read.
    const int width = source.width();
    const double area = (2.0 * radius + 1) * (2.0 * radius + 1);
    std::vector<double> sums(width), squares(width);
    std::vector<float> added(width), removed(width);
    // Puts all but the last row of the first squares into the column sums. The loop below adds
    // that row, and has nothing to remove until its second pass.
    for (int y = first - radius; y < first + radius; ++y) {
        brightnessRow(source.row(y), added.data(), width);
        slideColumns(added.data(), nullptr, sums.data(), squares.data(), width);
    }
    SquareSearch search;
    for (int y = first; y < end; ++y) {
        delegate.throwIfCancelled();
        brightnessRow(source.row(y + radius), added.data(), width);
        if (y > first)
            brightnessRow(source.row(y - radius - 1), removed.data(), width);
        slideColumns(added.data(), y > first ? removed.data() : nullptr, sums.data(), squares.data(), width);
        // One column short of a square: each step adds the column on the right and afterwards
        // removes the one on the left. With radius 2, columns 0 to 3 are summed here, x = 2 adds
        // column 4 and then drops column 0.
        double sum = std::accumulate(sums.begin(), sums.begin() + 2 * radius, 0.0);
        double square = std::accumulate(squares.begin(), squares.begin() + 2 * radius, 0.0);
        for (int x = radius; x < width - radius; ++x) {
            sum += sums[x + radius];
            square += squares[x + radius];
            const double mean = sum / area;
            const double variance = square / area - mean * mean;
            const int level = std::clamp(int(mean + 0.5), 0, 255);
            ++search.squares[level];
            // Strictly less, so that the first square in reading order is kept, as in offer().
            if (variance < search.flattest[level].variance)
                search.flattest[level] = {variance, {x, y}};
            sum -= sums[x - radius];
            square -= squares[x - radius];
        }
    }
    return search;
}

// Returns the first level at which the running sum reaches the share. The binary search relies on
// running sums never decreasing.
int levelAt(const std::array<int64_t, 256> &runningSum, int64_t share)
{
    const auto found = std::lower_bound(runningSum.begin(), runningSum.end(), share);
    return found == runningSum.end() ? 0 : int(found - runningSum.begin());
}

double deviation(const FloatPlane &plane)
{
    double sum = 0, squares = 0;
    for (int y = 0; y < plane.height(); ++y) {
        for (int x = 0; x < plane.width(); ++x) {
            const double value = plane.row(y)[x];
            sum += value;
            squares += value * value;
        }
    }
    const double count = double(plane.width()) * plane.height();
    // For a nearly constant plane, rounding can make the difference slightly negative, which would
    // turn the root into NaN.
    return std::sqrt(std::max(0.0, squares / count - sum / count * (sum / count)));
}

/// Returns the largest deviation in any square of 2 radius + 1 samples on each side, or 0 if the plane is too small.
double largestDeviation(const FloatPlane &plane, int radius)
{
    const int width = plane.width();
    // With radius 20, a square plane needs at least 62 samples on each side. The callers also take
    // the deviation of the whole plane, which then remains as the result.
    if (std::max(width, plane.height()) < 3 * radius + 1.5)
        return 0;
    const double area = (2.0 * radius + 1) * (2.0 * radius + 1);
    std::vector<double> sums(width), squares(width);
    // Starting at 0 also keeps variances that rounding made negative away from the square root.
    double largest = 0;
    for (int bottom = 0; bottom < plane.height(); ++bottom) {
        // Squares are tracked by their bottom row and right column here, not by their centre: with
        // radius 3, row 7 enters when row 0 leaves.
        const int removed = bottom - 2 * radius - 1;
        slideColumns(plane.row(bottom), removed >= 0 ? plane.row(removed) : nullptr, sums.data(), squares.data(), width);
        if (bottom < 2 * radius)
            continue;
        double sum = 0, square = 0;
        for (int right = 0; right < width; ++right) {
            sum += sums[right];
            square += squares[right];
            if (right < 2 * radius)
                continue;
            const double mean = sum / area;
            largest = std::max(largest, square / area - mean * mean);
            sum -= sums[right - 2 * radius];
            square -= squares[right - 2 * radius];
        }
    }
    return std::sqrt(largest);
}

/// Returns the three channels of a square. Outside the image, its outermost pixels are repeated.
template<class T>
std::array<FloatPlane, 3> channelsAround(const BaseData<const T> &source, HDRPoint<int> middle, int side)
{
    std::array<FloatPlane, 3> channels;
    for (FloatPlane &channel : channels)
        channel.resize(side, side);
    std::vector<T> pixels(3 * std::size_t(side));
    for (int y = 0; y < side; ++y) {
        // An even side isn't symmetric: with 64, the rows go from 32 above the middle to 31 below
        // it.
        const T *const row = source.row(std::clamp(middle.y - side / 2 + y, 0, source.height() - 1));
        for (int x = 0; x < side; ++x)
            std::copy_n(row + 3 * std::clamp(middle.x - side / 2 + x, 0, source.width() - 1), 3, &pixels[3 * x]);
        toYCbCr(pixels.data(), channels[0].row(y), channels[1].row(y), channels[2].row(y), side);
    }
    return channels;
}

// Unmeasured levels are -1, so even a deviation of 0 replaces them and counts as measured.
void raise(float &level, double value)
{
    level = std::max(level, float(value));
}

}

// Chooses the centres of flat squares that differ in brightness. The flattest square of each level
// is found, the levels are distributed to twice as many groups as points are wanted, and the
// flattest groups win. Having spare groups means that those with only textured squares can be
// passed over.
template<class T>
std::vector<HDRPoint<int>> iAutoSamplesAllocation(const BaseData<const T> &source, int count, int window, ProgressDelegate *delegate)
{
    const int radius = window / 2;
    const int groupCount = 2 * count;
    const int rows = source.height() - 2 * radius;
    const int columns = source.width() - 2 * radius;

    std::vector<FlattestSquare> groups(groupCount);
    // These positions only matter if no square can be measured, for example because the image is
    // smaller than the window.
    for (int g = 0; g < groupCount; ++g)
        groups[g].middle = {radius + g, radius + g};

    const int64_t squares = rows > 0 && columns > 0 ? int64_t(rows) * columns : 0;
    if (squares >= groupCount) {
        SquareSearch search;
        std::mutex mutex;
        CancelOnlyDelegate quiet(delegate);
        // Rows are counted from 0 here, so radius is added to get the centres. The threads search
        // without the lock and hold it only to merge their results.
        parallelRows(rows, std::max(32, radius), &quiet, [&](int first, int end) {
            const SquareSearch found = searchSquares(source, radius, first + radius, end + radius, quiet);
            const std::lock_guard guard(mutex);
            search.add(found);
        });
        std::array<int64_t, 256> runningSum;
        std::partial_sum(search.squares.begin(), search.squares.end(), runningSum.begin());
        const int lowest = levelAt(runningSum, squares / 30);
        const int highest = levelAt(runningSum, squares * 29 / 30);
        // Groups with the same number of squares, by brightness, without the darkest and brightest ones.
        for (int level = lowest + 1; level < highest; ++level) {
            // With 3000 squares and 10 groups, each group covers 300 squares, so a level whose
            // running sum is 1000 goes to group 3. The quotient is rounded down, so the index
            // could otherwise pass the last group. It can't be a division by zero, as there are at
            // least as many squares as groups.
            const int64_t group = std::min<int64_t>(runningSum[level] / (squares / groupCount), groupCount - 1);
            if (search.flattest[level].variance < unmeasured)
                groups[group].offer(search.flattest[level]);
        }
    }

    std::vector<HDRPoint<int>> points;
    auto chosen = groups.begin();
    for (int k = 0; k < count; ++k) {
        const auto flattest = std::min_element(groups.begin(), groups.end(), [](auto &a, auto &b) { return a.variance < b.variance; });
        // Once the measured groups are used up, the last choice is repeated. If there were none,
        // it is the middle of the first group. Thus the result has `count` points in any case,
        // possibly with duplicates.
        if (flattest->variance < unmeasured)
            chosen = flattest;
        points.push_back(chosen->middle);
        chosen->variance = unmeasured;
    }
    return points;
}

// Records two deviations for each channel and band: that of the detail itself, and that of its
// averages along lines, which reveals streaks. If several points have the same brightness, the
// larger value counts. Levels that no point has stay at -1.
template<class T>
NoiseLevels getDeviationArraysFromSamples(const BaseData<const T> &source, const std::vector<HDRPoint<int>> &points, int side,
                                          const ProgressDelegate *delegate)
{
    NoiseLevels levels;
    for (NoiseCurves *curves : {&levels.residual, &levels.directional})
        for (auto &channel : *curves)
            for (NoiseCurve &curve : channel)
                curve.fill(-1);

    // The short radii are used for lines that read the margin, so they can't exceed
    // FloatPlane::margin. The long ones may, because largestDeviation() stays inside the plane.
    constexpr int shortRadius[3] = {3, 6, 10}, longRadius[3] = {4, 10, 20};
    FloatPlane detail(side, side), blurred(side, side), coarser(side, side), across(side, side), down(side, side);
    for (const HDRPoint<int> &point : points) {
        std::array<FloatPlane, 3> channels = channelsAround(source, point, side);
        double sum = 0;
        for (int y = 0; y < side; ++y)
            sum = std::accumulate(channels[0].row(y), channels[0].row(y) + side, sum);
        // The mean of the first channel selects the level for all three channels.
        const int level = std::clamp(int(sum / (double(side) * side)), 0, 255);

        for (int c = 0; c < 3; ++c) {
            blurred = channels[c];
            for (int band = 0; band < 3; ++band) {
                if (delegate)
                    delegate->throwIfCancelled();
                // Blurs the original channel, not the previous result, so the sigmas of the bands
                // don't accumulate.
                ImageUtils::gaussianBlurRec(PlaneEdge::Repeat, noiseBandSigmas[band], noiseBandSigmas[band], channels[c], coarser);
                for (int y = 0; y < side; ++y)
                    std::transform(blurred.row(y), blurred.row(y) + side, coarser.row(y), detail.row(y), std::minus());
                // The next band starts where this one ends. Thus the three details and the last
                // blurred image add up to the channel.
                std::swap(blurred, coarser);

                const int radius = shortRadius[band];
                raise(levels.residual[c][band][level], std::max(deviation(detail), largestDeviation(detail, radius)));
                detail.extend(radius, PlaneEdge::Mirror);
                ImageUtils::averageAnisotropic(detail, radius, LineDirection::Horizontal, across);
                ImageUtils::averageAnisotropic(detail, radius, LineDirection::Vertical, down);
                // Averaging along a line mostly cancels independent noise, but not streaks in the
                // same direction. The larger deviation therefore tells which direction the streaks
                // have.
                const FloatPlane &stronger = deviation(down) >= deviation(across) ? down : across;
                raise(levels.directional[c][band][level], std::max(deviation(stronger), largestDeviation(stronger, longRadius[band])));
                if (c > 0) {
                    levels.residual[c][band][level] *= 1.3f;
                    levels.directional[c][band][level] *= 1.3f;
                }
            }
        }
    }
    return levels;
}

// Fills all 256 levels of a curve in which negative values mark the unmeasured ones. Measured
// values are first widened to their neighbourhood, where the largest wins, so a measured level can
// also rise to the value of a stronger neighbour.
void completeNoiseCurve(NoiseCurve &curve)
{
    // Each value also applies to the levels around it: the higher it is, the more levels.
    NoiseCurve spread;
    spread.fill(-1);
    for (int level = 0; level < 256; ++level) {
        const float value = curve[level];
        if (value < 0)
            continue;
        // A value of 2.5 at level 100 covers levels 96 to 102. Level 255 is never reached here,
        // and gets its value from the final fill.
        const int end = int(std::min(level + value + 1, 255.f));
        for (int i = int(std::max(level - value - 1, 0.f)); i < end; ++i)
            spread[i] = std::max(spread[i], value);
    }
    curve = spread;

    // Between them, values are interpolated linearly. At both ends, the outermost value is repeated.
    int known = -1;
    for (int level = 0; level < 256; ++level) {
        if (curve[level] < 0)
            continue;
        // Below the first known level, this is that level's own value, so the step is 0 and the
        // value is repeated down to level 0.
        const float from = known < 0 ? curve[level] : curve[known];
        // With 2 at level 10 and 4 at level 14, the step is 0.5, and levels 11 to 13 become 2.5, 3
        // and 3.5. The divisor is at least 1, since known is always below level.
        const float step = (curve[level] - from) / (level - known);
        for (int i = known + 1; i < level; ++i)
            curve[i] = from + step * (i - known);
        known = level;
    }
    // Without any measurement, known is still -1, and the whole curve becomes 0.
    std::fill(curve.begin() + known + 1, curve.end(), known < 0 ? 0 : curve[known]);
}

// The templates are defined in a source file, so other files can only link to the pixel types
// instantiated here.
template std::vector<HDRPoint<int>> iAutoSamplesAllocation(const BaseData<const unsigned char> &, int, int, ProgressDelegate *);
template std::vector<HDRPoint<int>> iAutoSamplesAllocation(const BaseData<const unsigned short> &, int, int, ProgressDelegate *);
template NoiseLevels getDeviationArraysFromSamples(const BaseData<const unsigned char> &, const std::vector<HDRPoint<int>> &, int, const ProgressDelegate *);
template NoiseLevels getDeviationArraysFromSamples(const BaseData<const unsigned short> &, const std::vector<HDRPoint<int>> &, int, const ProgressDelegate *);

}
