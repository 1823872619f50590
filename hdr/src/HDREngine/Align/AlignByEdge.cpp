/*
 * Aligns a bracket of exposures by their edges, which depend less on exposure than brightness
 * does. Each exposure is reduced to a small edge image, and EdgePair compares it with the one
 * before at several angles. The best angle and shift become a matrix at full size, which is
 * refined if both exposures have midtones. The matrices are multiplied along the bracket, so that
 * each result relates an exposure to the first one, and a result that is too far off ends the
 * alignment with an exception.
 */
#include "HDREngine/Align/AlignMatrix.h"

#include "HDREngine/Align/RefinedAlignment.h"
#include "HDREngine/convolve/GaussianBlur.h"
#include "HDREngine/math/Fourier.h"
#include "HDREngine/merge/ImageResample.h"
#include "core/parallel/ParallelLoop.h"

#include <algorithm>
#include <bit>
#include <cmath>
#include <numbers>

namespace HDREngine {

namespace {

/// Returns the size at which edges are compared: a quarter to a half of a large image, but at most 1024 pixels. This is
/// sufficient, because shifts are found to a fraction of a pixel.
HDRPoint<int> analysisSize(int width, int height)
{
    const int longer = std::max(width, height);
    // For 2000 x 1500 pixels, 2000 / 4 = 500 is rounded up to the power of two 512, which gives
    // 512 x 384. From 2052 pixels on, the target is 1024.
    const int target = longer <= 1024 ? longer : std::min(1024, int(std::bit_ceil(unsigned(longer) / 4)));
    // The lower limit of 1 keeps a very narrow image from losing a side.
    return {std::max(1, int(static_cast<long long>(width) * target / longer)), std::max(1, int(static_cast<long long>(height) * target / longer))};
}

/// Returns the difference of each pixel from its surroundings.
template<class T>
BaseData<float> edgesOf(const BaseData<const T> &exposure, ProgressDelegate *delegate)
{
    const HDRPoint<int> size = analysisSize(exposure.width(), exposure.height());
    const BaseData<T> small(size.x, size.y, 3);
    imageResample<T>(small, exposure, delegate);
    const BaseData<unsigned char> grey(size.x, size.y, 1);
    const BaseData<unsigned char> blurred(size.x, size.y, 1);
    // The weights 1, 2 and 1 add up to 4, hence 2 bits. For 16-bit samples, 8 more bits reduce the
    // result to a byte: white is 4 * 65535 >> 10 = 255.
    constexpr int shift = 8 * (sizeof(T) - 1) + 2;
    for (int y = 0; y < size.y; ++y) {
        const T *pixel = small.row(y);
        for (int x = 0; x < size.x; ++x, pixel += 3)
            grey.row(y)[x] = blurred.row(y)[x] = static_cast<unsigned char>((pixel[0] + 2 * pixel[1] + pixel[2]) >> shift);
    }
    // Works in place, which is why blurred starts as a copy of grey. The blur grows with the
    // picture: 512 x 384 pixels give 22, and small pictures get at least 18.
    avgBlur_8u_C1(blurred, 3, std::max(int(std::sqrt(double(size.x) * size.y) / 20), 18), true, delegate);
    const BaseData<float> edges(size.x, size.y, 1);
    for (int y = 0; y < size.y; ++y)
        std::transform(grey.row(y), grey.row(y) + size.x, blurred.row(y), edges.row(y), std::minus<float>());
    return edges;
}

/// Rotates an image about its centre, counter-clockwise on the screen.
class Turn
{
public:
    Turn(double degrees, int width, int height)
        : cosine(std::cos(degrees * std::numbers::pi / 180)), sine(std::sin(degrees * std::numbers::pi / 180))
        , m_centre{width / 2.0, height / 2.0}
    {
    }

    // Returns where the pixel at (x, y) of the rotated image comes from. At 90 degrees, the point
    // right of the centre comes from the one below it.
    HDRPoint<double> source(double x, double y) const
    {
        const double hx = x - m_centre.x;
        const double hy = y - m_centre.y;
        return {cosine * hx - sine * hy + m_centre.x, sine * hx + cosine * hy + m_centre.y};
    }

    const double cosine;
    const double sine;

private:
    const HDRPoint<double> m_centre;
};

struct Peak
{
    float height = 0;
    double x = 0;
    double y = 0;
};

/// Compares the edges of two neighbouring exposures with Fourier transforms. The padding prevents edges that are
/// shifted out on one side from reappearing on the other.
class EdgePair
{
public:
    // Transforms the previous edges once, because peakAt needs them again for each angle. Both
    // images must have the same size, since the padded size comes from the current one.
    EdgePair(const BaseData<float> &current, const BaseData<float> &previous)
        : m_current(current)
        , m_width(CwFourier::fastSize(current.width() * 5 / 4))
        , m_height(CwFourier::fastSize(current.height() * 5 / 4))
        , m_previous(std::size_t(m_width) * std::size_t(m_height))
    {
        std::vector<complex> padded(m_previous.size());
        for (int y = 0; y < previous.height(); ++y)
            std::copy_n(previous.row(y), previous.width(), padded.begin() + std::ptrdiff_t(y) * m_width);
        CwFourier::FFT2d_Forward(m_width, m_height, padded.data(), m_previous.data());
    }

    /// Returns how well the current edges match the previous ones after a rotation, and the shift that this needs.
    Peak peakAt(double degrees) const
    {
        const Turn turn(degrees, m_current.width(), m_current.height());
        std::vector<complex> turned(m_previous.size());
        for (int y = 0; y < m_current.height(); ++y) {
            // What lies right of and below the picture stays 0, which is the padding.
            for (int x = 0; x < m_current.width(); ++x)
                turned[at(x, y)] = sampleAt(turn.source(x, y));
        }
        std::vector<complex> spectrum(m_previous.size());
        CwFourier::FFT2d_Forward(m_width, m_height, turned.data(), spectrum.data());
        for (std::size_t i = 0; i < spectrum.size(); ++i) {
            const complex a = spectrum[i];
            const complex b = m_previous[i];
            // Multiplies by the conjugate of the previous spectrum, which makes the inverse
            // transform a cross-correlation. Its maximum lies at the shift from the previous edges
            // to the current ones; swapped operands would reverse the sign.
            spectrum[i] = {a.real() * b.real() + a.imag() * b.imag(), a.imag() * b.real() - a.real() * b.imag()};
        }
        CwFourier::FFT2d_Backward(m_width, m_height, spectrum.data(), turned.data());

        const auto best = std::max_element(turned.begin(), turned.end(), [](complex a, complex b) { return a.real() < b.real(); });
        const int x = int((best - turned.begin()) % m_width);
        const int y = int((best - turned.begin()) / m_width);
        const auto valueAt = [&](int column, int row) { return turned[at((column + m_width) % m_width, (row + m_height) % m_height)].real(); };
        // The correlation is cyclic, so the upper half of the indices stands for negative shifts:
        // with a width of 1280, column 1277 means -3. The neighbours wrap around in the same way,
        // and between adds the fraction of a pixel.
        return {best->real(), (x < m_width / 2 ? x : x - m_width) + between(valueAt(x - 1, y), best->real(), valueAt(x + 1, y)),
                (y < m_height / 2 ? y : y - m_height) + between(valueAt(x, y - 1), best->real(), valueAt(x, y + 1))};
    }

private:
    std::size_t at(int x, int y) const { return std::size_t(y) * std::size_t(m_width) + std::size_t(x); }

    float sampleAt(HDRPoint<double> place) const
    {
        // Places outside the picture count as having no edges.
        if (!(place.x >= 0 && place.x <= m_current.width() - 1 && place.y >= 0 && place.y <= m_current.height() - 1))
            return 0;
        const int x = int(place.x);
        const int y = int(place.y);
        const float fx = float(place.x - x);
        const float fy = float(place.y - y);
        const float *above = m_current.row(y) + x;
        const float *below = m_current.row(std::min(y + 1, m_current.height() - 1)) + x;
        // This is 0 in the last column, so the pixel is then its own neighbour and nothing is read
        // past the row.
        const int right = x + 1 < m_current.width();
        return (above[0] + (above[right] - above[0]) * fx) * (1 - fy) + (below[0] + (below[right] - below[0]) * fx) * fy;
    }

    /// Returns the vertex of the parabola through a peak and its neighbours, relative to the peak.
    static double between(float before, float peak, float after)
    {
        // With the values 6, 10 and 8, bend is 6 and the vertex lies 2 / 12 = 0.17 pixels towards
        // the larger neighbour. Without a bend there is no vertex, and the peak stays where it is.
        const double bend = 2.0 * peak - before - after;
        return bend > 0 ? (double(after) - before) / (2 * bend) : 0;
    }

    const BaseData<float> m_current;
    const int m_width;
    const int m_height;
    // Must stay behind m_width and m_height, because its size is computed from them during
    // construction.
    std::vector<complex> m_previous;
};

struct Placement
{
    double degrees = 0;
    Peak peak;
};

/// Tries angles in the order of their probability. A rotation must match clearly better than none.
Placement estimateOffset(const EdgePair &pair, const ProgressDelegate &delegate)
{
    std::array<double, 11> angles = {0, 0.25, -0.25, 0.5, -0.5, 1, -1, 1.5, -1.5, 3, -3};
    // Factors for the heights of the same positions in angles. If no rotation gives 100, a quarter
    // of a degree with 101 counts as 99.5 and loses, but with 102 it counts as 100.5 and wins.
    constexpr std::array<float, 11> trust = {1, 0.985f, 0.985f, 0.975f, 0.975f, 0.95f, 0.95f, 1, 1, 1, 1};
    std::array<Peak, 11> peaks;
    // The angles can run in parallel, because peakAt only reads the members and each call writes
    // its own element of peaks.
    if (!parallelItems(int(angles.size()), [&](int i) { peaks[std::size_t(i)] = pair.peakAt(angles[std::size_t(i)]); },
                       {[&] { return delegate.isCancelled(); }, {}}))
        throw CancellationException();

    // Pictures without edges give heights of 0, which never exceed the initial one. The result is
    // then no rotation and no shift.
    Placement best;
    for (std::size_t i = 0; i < angles.size(); ++i) {
        for (;;) {
            const float height = peaks[i].height * (std::abs(angles[i]) > 8.5 ? 0.925f : trust[i]);
            if (height > best.peak.height) {
                best = {angles[i], peaks[i]};
                best.peak.height = height;
            }
            // A good match at one degree may indicate a larger rotation. So the search continues in this direction as
            // long as the match stays good.
            const bool goesOn = (i == 5 || i == 6) && height > 0.9f * best.peak.height && std::abs(angles[i]) < 20;
            if (!goesOn)
                break;
            delegate.throwIfCancelled();
            // Index 5 runs through 1, 3, 5 and so on, index 6 through the negative angles. The
            // search ends at 21 degrees at the latest.
            angles[i] += i == 5 ? 2 : -2;
            peaks[i] = pair.peakAt(angles[i]);
        }
    }
    return best;
}

// Returns the matrix that takes a pixel of the previous exposure to its place in the current one.
// The shift is scaled up and rounded to whole pixels: 3.3 of 1024 columns become 19 of 6000.
AlignMatrix matrixOf(const Placement &placement, const BaseData<float> &edges, int width, int height)
{
    const double shiftX = std::round(placement.peak.x * width / edges.width());
    const double shiftY = std::round(placement.peak.y * height / edges.height());
    const Turn turn(placement.degrees, width, height);
    // The matrix rotates about the corner (0, 0), but Turn about the centre. The translation is
    // therefore the place to which Turn takes the shifted corner.
    const HDRPoint<double> origin = turn.source(shiftX, shiftY);
    return {turn.cosine, turn.sine, 0, -turn.sine, turn.cosine, 0, origin.x, origin.y, 1};
}

/// Throws if the photos are too far apart: they show different scenes, or the alignment has failed.
void checkPlacement(const AlignMatrix &matrix, int width, int height)
{
    // Measures at the centre, because a mere rotation about it also gives the matrix a large
    // translation. A photo 6000 pixels wide may be off by 1200.
    const HDRPoint<double> centre = mapPoint(matrix, width / 2.0, height / 2.0);
    const double degrees = std::atan2(matrix[1], matrix[0]) * 180 / std::numbers::pi;
    if (std::abs(degrees) > 20 || std::abs(centre.x - width / 2.0) > 0.2 * width || std::abs(centre.y - height / 2.0) > 0.2 * height)
        throw HDRException(QObject::tr("The photos lie too far apart to be aligned."));
}

}

// Needs at least one exposure, and all must have the size of the first. The first matrix is the
// identity.
template<class T>
std::vector<AlignMatrix> alignByEdge(const std::vector<BaseData<const T>> &exposures, ProgressDelegate *delegate)
{
    CancelOnlyDelegate quiet(delegate);
    const int count = int(exposures.size());
    const int width = exposures.front().width();
    const int height = exposures.front().height();
    const MatchedExposures<T> matched(exposures, &quiet);
    std::vector<AlignMatrix> matrices = {identityMatrix};
    BaseData<float> previous;
    for (int i = 0; i < count; ++i) {
        // Three exposures report 0, 26 and 53, and the end of the loop reports 80.
        if (delegate)
            delegate->reportProgressAsync(80 * i / count, ProgressRange::Default, QString());
        const BaseData<float> edges = edgesOf(exposures[std::size_t(i)], &quiet);
        if (i > 0) {
            const auto exposure = std::size_t(i);
            AlignMatrix matrix = matrixOf(estimateOffset(EdgePair(edges, previous), quiet), edges, width, height);
            // Without midtones in both exposures, the estimate from the edges is the final result.
            if (matched.hasMidtones(exposure - 1) && matched.hasMidtones(exposure))
                matrix = refinedAlignment(matched.pyramid(exposure - 1, exposure, &quiet), matched.pyramid(exposure, exposure - 1, &quiet), matrix, quiet);
            // The new matrix only relates neighbours, so it is appended to the previous result:
            // shifts of 3 and then 4 pixels put the third exposure 7 pixels from the first. The
            // check below therefore covers the sum, not the single step.
            matrices.push_back(matrices.back() * matrix);
            checkPlacement(matrices.back(), width, height);
        }
        previous = edges;
    }
    if (delegate)
        delegate->reportProgressAsync(80, ProgressRange::Default, QString());
    return matrices;
}

// The template is defined in this source file, so callers can link only to the sample types
// instantiated here.
template std::vector<AlignMatrix> alignByEdge(const std::vector<BaseData<const unsigned char>> &, ProgressDelegate *);
template std::vector<AlignMatrix> alignByEdge(const std::vector<BaseData<const unsigned short>> &, ProgressDelegate *);

}
