/*
 * Calculates with the matrices that place exposures, and applies them to images. Points are row
 * vectors, so in a product the left matrix acts first. Warping goes backwards: for each target
 * pixel, the matrix tells where to read in the exposure, so the target gets no holes. Shifts by
 * whole pixels are copied, everything else is interpolated, and both ways mark uncovered pixels
 * with 0 and raise real samples to at least 1. The crop rectangle uses the same mapping, but
 * doesn't count the repeated rim as covered.
 */
#include "HDREngine/Align/AlignMatrix.h"

#include "HDREngine/math/CGenMatrix.h"
#include "base/Rows.h"

#include <algorithm>
#include <cmath>

namespace HDREngine {

// For row vectors, the ordinary product applies the left factor first. Two shifts by 3 and 4
// pixels give 3 * 1 + 1 * 4 = 7 in element 6.
AlignMatrix operator*(const AlignMatrix &first, const AlignMatrix &then)
{
    AlignMatrix product = {};
    for (std::size_t row = 0; row < 3; ++row) {
        for (std::size_t column = 0; column < 3; ++column) {
            for (std::size_t i = 0; i < 3; ++i)
                product[3 * row + column] += first[3 * row + i] * then[3 * i + column];
        }
    }
    return product;
}

// Moves the centre to the origin, turns, tilts, and moves back with the shift added. Because the
// shift comes last, it isn't changed by turn or tilt. For a width of 200 and p1 = 0.001, the right
// edge is 100 from the centre, the divisor is 1.1, and the edge lands at 100 + 100 / 1.1, about
// 190.9. Coefficients of 0 give the identity.
AlignMatrix modelCoeffsToMatrix(const ModelCoefficients &coefficients, int width, int height)
{
    const auto [tx, ty, angle, p1, p2] = coefficients;
    const double cx = width * 0.5;
    const double cy = height * 0.5;
    const double c = std::cos(angle);
    const double s = std::sin(angle);
    const AlignMatrix toCentre = {1, 0, 0, 0, 1, 0, -cx, -cy, 1};
    const AlignMatrix turn = {c, s, 0, -s, c, 0, 0, 0, 1};
    const AlignMatrix perspective = {1, 0, p1, 0, 1, p2, 0, 0, 1};
    const AlignMatrix back = {1, 0, 0, 0, 1, 0, cx + tx, cy + ty, 1};
    return toCentre * turn * perspective * back;
}

// Undoes modelCoeffsToMatrix() in two steps: first cosine, sine and shift, then the perspective
// terms by means of them. The matrix must have the scale which that function produces, because
// m[8] - 1 is used as it is.
ModelCoefficients matrixToModelCoeffs(const AlignMatrix &m, int width, int height)
{
    const double cx = width * 0.5;
    const double cy = height * 0.5;
    // Solves more equations than unknowns by the normal equations. If these have no unique
    // solution, the inverse throws, and the given default is used.
    const auto leastSquares = [](const CGenMatrix &a, const CGenMatrix &b, const CGenMatrix &otherwise) {
        try {
            const CGenMatrix transposed = a.getTranspose();
            return (transposed * a).getInverse() * transposed * b;
        } catch (const CGenMatrix::SingularMatrix &) {
            return otherwise;
        }
    };
    // Without the last step back from the centre, the matrix is the rotation times the perspective
    const CGenMatrix movement = leastSquares({6, 4, {1, 0, m[2], 0,
                                                     0, 1, 0, m[2],
                                                     0, -1, m[5], 0,
                                                     1, 0, 0, m[5],
                                                     -cx, cy, m[8], 0,
                                                     -cy, -cx, 0, m[8]}},
                                             {6, 1, {m[0] - cx * m[2], m[1] - cy * m[2], m[3] - cx * m[5], m[4] - cy * m[5],
                                                     m[6] - cx * m[8], m[7] - cy * m[8]}},
                                             {4, 1, {1, 0, 0, 0}});
    // The movement holds cosine, sine and both shifts, from six equations. The last column of the
    // matrix now gives three equations for the two perspective terms.
    const double c = movement(0, 0);
    const double s = movement(1, 0);
    const CGenMatrix perspective = leastSquares({3, 2, {c, s, -s, c, s * cy - c * cx, -s * cx - c * cy}},
                                                {3, 1, {m[2], m[5], m[8] - 1}}, {2, 1});
    // Fitted values needn't be an exact sine, and beyond 1 the arcsine would be NaN. Its result
    // lies within 90 degrees either way.
    return {movement(2, 0), movement(3, 0), std::asin(std::clamp(s, -1.0, 1.0)), perspective(0, 0), perspective(1, 0)};
}

namespace {

/// False if a coordinate is NaN, too.
bool liesWithin(HDRPoint<double> point, int width, int height)
{
    return point.x >= 0 && point.x <= width - 1 && point.y >= 0 && point.y <= height - 1;
}

/// Returns the shift if the matrix only shifts by whole pixels, as for most exposures.
std::optional<HDRPoint<int>> wholeShift(const AlignMatrix &matrix)
{
    const HDRPoint<int> shift = {int(std::clamp(matrix[6], -1e6, 1e6)), int(std::clamp(matrix[7], -1e6, 1e6))};
    // Compares exactly: a shift of 2.5 was cut to 2 and differs, and so does the slightest turn.
    // Such matrices need interpolation.
    if (matrix != AlignMatrix{1, 0, 0, 0, 1, 0, double(shift.x), double(shift.y), 1})
        return {};
    return shift;
}

/// Lets a merge distinguish black from areas that an exposure doesn't cover.
template<class T>
T notBlack(T sample)
{
    return std::max<T>(sample, 1);
}

/// Up to this distance, the outermost pixels of an exposure are repeated. Otherwise, areas that only the darkest
/// exposure covers would show only its noise.
constexpr int rim = 8;

template<class T>
void shiftRow(const BaseData<const T> &exposure, int left, int y, T *target, int width)
{
    const int row = std::clamp(y, 0, exposure.height() - 1);
    for (int x = left; x < left + width; ++x, target += 3) {
        const int column = std::clamp(x, 0, exposure.width() - 1);
        // With 100 columns, -8 to -1 repeat column 0 and 100 to 107 repeat column 99, while -9 and
        // 108 become 0.
        if (std::abs(x - column) > rim || std::abs(y - row) > rim)
            std::fill_n(target, 3, T(0));
        else
            std::transform(exposure.pixel(column, row), exposure.pixel(column, row) + 3, target, notBlack<T>);
    }
}

template<class T>
void warpRow(const BaseData<const T> &exposure, const AlignMatrix &matrix, int left, int y, T *pixel, int width)
{
    for (int x = left; x < left + width; ++x, pixel += 3) {
        HDRPoint<double> source = mapPoint(matrix, x, y);
        // Adding the rim to the point and twice the rim to the size accepts the same distance as
        // shiftRow(). NaN fails the test as well, so what follows works with real numbers.
        if (!liesWithin({source.x + rim, source.y + rim}, exposure.width() + 2 * rim, exposure.height() + 2 * rim)) {
            std::fill_n(pixel, 3, T(0));
            continue;
        }
        source = {std::clamp(source.x, 0.0, exposure.width() - 1.0), std::clamp(source.y, 0.0, exposure.height() - 1.0)};
        // The clamped coordinates aren't negative, so cutting off the fraction rounds down.
        const int x0 = int(source.x);
        const int y0 = int(source.y);
        const float fx = float(source.x - x0);
        const float fy = float(source.y - y0);
        const T *upper = exposure.data() + exposure.stride() * std::size_t(y0) + std::size_t(x0) * 3;
        // In the last row and column the pixel serves as its own neighbour, which avoids reading
        // past the end. The fraction is 0 there, so the result is the same.
        const T *lower = y0 + 1 < exposure.height() ? upper + exposure.stride() : upper;
        const int right = x0 + 1 < exposure.width() ? 3 : 0;
        for (int channel = 0; channel < 3; ++channel) {
            const float above = upper[channel] + (float(upper[channel + right]) - upper[channel]) * fx;
            const float below = lower[channel] + (float(lower[channel + right]) - lower[channel]) * fx;
            // Adding a half rounds to the nearest integer. The mean lies between the four samples,
            // so it fits the type: 100 and 200 with fx = 0.25 give 125.
            pixel[channel] = notBlack(T(int(above + (below - above) * fy + 0.5f)));
        }
    }
}

}

template<class T>
void warpImage(const BaseData<const T> &exposure, const AlignMatrix &matrix, int left, int top, const BaseData<T> &target,
               ProgressDelegate *delegate)
{
    // Decided once for the whole image. Copying keeps an exposure that is only shifted as sharp as
    // it was.
    const auto shift = wholeShift(matrix);
    parallelRows(target.height(), delegate, [&](int first, int end) {
        for (int y = first; y < end; ++y) {
            if (shift)
                shiftRow(exposure, left + shift->x, top + y + shift->y, target.row(y), target.width());
            else
                warpRow(exposure, matrix, left, top + y, target.row(y), target.width());
        }
    });
}

template void warpImage(const BaseData<const unsigned char> &, const AlignMatrix &, int, int, const BaseData<unsigned char> &, ProgressDelegate *);
template void warpImage(const BaseData<const unsigned short> &, const AlignMatrix &, int, int, const BaseData<unsigned short> &, ProgressDelegate *);

std::optional<HDRRect<int>> getAutoCropRect(const std::vector<AlignMatrix> &matrices, int width, int height)
{
    // An exposure covers one continuous part of each row.
    std::vector<int> starts(std::size_t(height), 0);
    // Exclusive, like the right and bottom edges of the result. Without matrices, each row stays
    // whole.
    std::vector<int> ends(std::size_t(height), width);
    parallelRows(height, nullptr, [&](int first, int end) {
        for (int y = first; y < end; ++y) {
            int &start = starts[std::size_t(y)];
            int &stop = ends[std::size_t(y)];
            // Each matrix continues where the previous one stopped, so what remains is the part
            // that all exposures cover. If there is none, start meets stop.
            for (const AlignMatrix &matrix : matrices) {
                while (start < stop && !liesWithin(mapPoint(matrix, start, y), width, height))
                    ++start;
                while (start < stop && !liesWithin(mapPoint(matrix, stop - 1, y), width, height))
                    --stop;
            }
        }
    });
    std::optional<HDRRect<int>> best;
    long long bestArea = 0;
    // Tries each row as the top edge and extends the rectangle downwards, keeping the columns that
    // all its rows share.
    for (int top = 0; top < height; ++top) {
        int left = 0;
        int right = width;
        for (int y = top; y < height; ++y) {
            left = std::max(left, starts[std::size_t(y)]);
            right = std::min(right, ends[std::size_t(y)]);
            // Even if all remaining rows kept this width, the area couldn't exceed the best one.
            // This also ends rows without common columns, where the width is 0 or negative.
            if (static_cast<long long>(right - left) * (height - top) <= bestArea)
                break; // further rows can only reduce the width
            if (const long long area = static_cast<long long>(right - left) * (y + 1 - top); area > bestArea) {
                bestArea = area;
                best = {left, top, right, y + 1};
            }
        }
    }
    return best;
}

}
