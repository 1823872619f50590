/*
 * Calculates where in the source the pixels of a result row lie, in 256ths of a pixel. For a
 * matrix, the points are found by stepping along the row; a rotation only prepares such a matrix
 * and the size of its result. The narrowing of a column is worked out once per column in the
 * constructor, so that its rows merely read a table.
 */
#include "HDREngine/warp/CCoordinator.h"

#include "HDREngine/math/Rounding.h"

#include <algorithm>
#include <cmath>
#include <numbers>

namespace HDREngine {

namespace {

/// A Bézier curve of the fifth degree from 0 to 1, with four control values in between.
class QuinticCurve
{
public:
    explicit QuinticCurve(const std::array<double, 4> &between) : m_points{0, between[0], between[1], between[2], between[3], 1} {}

    // Horner's scheme in s: each term is multiplied by s once for every later term, so term i ends
    // up with s to the power of 5 - i. At t = 0 the result is 0, and at 1 it is 1.
    double operator()(double t) const
    {
        constexpr double binomials[6] = {1, 5, 10, 10, 5, 1};
        const double s = 1 - t;
        double sum = 0, power = 1;
        for (int i = 0; i < 6; ++i, power *= t)
            sum = sum * s + binomials[i] * power * m_points[i];
        return sum;
    }

private:
    const std::array<double, 6> m_points;
};

}

void CCoordinatorMatrix::GetCoordinates(HDRPoint<int> *points, int row, int left, int count) const
{
    const Matrix3 &m = m_matrix;
    // Only the numerators are multiplied by 256, so the quotients are in 256ths.
    double X = 256 * (m[0][0] * left + m[0][1] * row + m[0][2]);
    double Y = 256 * (m[1][0] * left + m[1][1] * row + m[1][2]);
    double w = m[2][0] * left + m[2][1] * row + m[2][2];
    for (int i = 0; i < count; ++i) {
        points[i] = {int(std::lround(X / w)), int(std::lround(Y / w))};
        X += 256 * m[0][0];
        Y += 256 * m[1][0];
        w += m[2][0];
    }
}

// Carries what the lambda below has calculated to the base class, whose members are constant and
// must be complete when it is constructed.
struct CCoordinatorRotate::Turn
{
    int width;
    int height;
    Matrix3 toSource;
};

CCoordinatorRotate::CCoordinatorRotate(const Turn &turn) : CCoordinatorMatrix(turn.width, turn.height, turn.toSource) {}

CCoordinatorRotate::CCoordinatorRotate(int sourceWidth, int sourceHeight, double degrees)
    : CCoordinatorRotate([&]() -> Turn {
        const Matrix3 rotation = MatrixRotate(degrees * std::numbers::pi / 180);
        const HDRRect<double> whole = mappedBox(rotation, {0, 0, double(sourceWidth), double(sourceHeight)});
        const int width = int(tolerantCeil(whole.right - whole.left));
        const int height = int(tolerantCeil(whole.bottom - whole.top));
        // The centres of the outermost pixels are mapped to those of the result.
        const HDRRect<double> centres{0, 0, sourceWidth - 1.0, sourceHeight - 1.0};
        const HDRRect<double> box = mappedBox(rotation, centres);
        // For 100 by 100 pixels at 45 degrees, the result is 142 wide and the centres span about
        // 140.01, so the factor is 141 / 140.01. A single pixel has no span and keeps its size.
        const auto scale = [](int pixels, double span) { return span > 1e-6 && pixels > 1 ? (pixels - 1) / span : 1; };
        const Matrix3 scaled = MatrixScale(rotation, scale(width, box.right - box.left), scale(height, box.bottom - box.top));
        const HDRRect<double> placed = mappedBox(scaled, centres);
        // Moves the first centres to 0, then inverts, since coordinators need the way from the
        // result to the source.
        return {width, height, MatrixInverse(MatrixTranslate(scaled, -placed.left, -placed.top))};
    }())
{
}

CCoordinatorThinify::CCoordinatorThinify(int width, int height, double strength, double position)
    : CCoordinator(width, height), m_columns(width)
{
    check(width > 0, "false");
    const double last = width - 1;
    for (int i = 0; i < width; ++i)
        m_columns[i] = 256 * i;
    // Leaves every column in place. A width of 1 must stop here, because `last` is 0 and is a
    // divisor below.
    if (std::abs(strength) < 1e-6 || width == 1)
        return;

    const double s = strength;
    const int column = int(std::clamp(position, 0.0, 100.0) * 0.01 * last + 0.5);
    const double f = column / last;
    // The control values of the curves for the columns of the result and of the source.
    std::array<double, 4> result, source;
    if (2 * column == width - 1) {
        result = {s / 2, 0.5, 0.5, 1 - s / 2};
        source = {s / 4, 0.5, 0.5, 1 - s / 4};
    } else if (f < 0.5) {
        const double h = 2 * f;
        result = {f * s, f, (f - h) * s + h, h};
        source = {f * s / 2, f, h, h};
    } else {
        // Here 2 * column is at least `width`, so k isn't negative.
        const double k = (2 * column - width) / last, g = (f - 1) * s + 1;
        result = {k, (f - k) * s + k, f, g};
        source = {k, k, f, 1 - (1 - g) / 2};
    }
    const QuinticCurve resultCurve(result), sourceCurve(source);
    // Bisects for the parameter at which the first curve reaches this column; the second curve
    // gives the source column there. This needs control values that don't decrease, which a
    // strength from 0 to 1 ensures. It ends at a 256th of a column, or when the parameter can
    // hardly be narrowed further.
    for (int i = 0; i < width; ++i) {
        double low = 0, high = 1, lowColumn = 0, highColumn = 1;
        do {
            const double middle = (low + high) / 2, reached = resultCurve(middle);
            (reached <= i / last ? low : high) = middle;
            (reached <= i / last ? lowColumn : highColumn) = reached;
        } while (highColumn - lowColumn > 1 / (256 * last) && high - low > 1e-12);
        m_columns[i] = int(sourceCurve((low + high) / 2) * 256 * last + 0.5);
    }
}

void CCoordinatorThinify::GetCoordinates(HDRPoint<int> *points, int row, int left, int count) const
{
    // The table has one entry per column, so left + count mustn't exceed the width.
    for (int i = 0; i < count; ++i)
        points[i] = {m_columns[left + i], 256 * row};
}

}
