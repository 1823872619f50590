#pragma once

#include "HDREngine/warp/CMatrix.h"

#include <vector>

namespace HDREngine {

/// Takes the calls that draw a path. A receiver only has to know lines: curves and arcs come to it as lines, unless it takes
/// them itself. Each call may bring a matrix that maps its points; false ends the drawing.
class VPathReceiver
{
public:
    using Point = HDRPoint<double>;

    virtual ~VPathReceiver() = default;

    /// Moves the current point as well.
    virtual bool LineTo(const Point &to, const Matrix3 &matrix) = 0;
    virtual bool MoveTo(const Point &to, const Matrix3 &matrix);
    virtual bool ClosePath(const Matrix3 &matrix) { return LineTo(m_start, matrix); }
    virtual bool QuadraticCurveTo(const Point &control, const Point &to, const Matrix3 &matrix);
    virtual bool CubicCurveTo(const Point &control1, const Point &control2, const Point &to, const Matrix3 &matrix);
    /// A part of an ellipse whose x axis is turned by so many degrees, as SVG paths have it.
    virtual bool ArcTo(const Point &radii, double rotation, bool largeArc, bool sweep, const Point &to, const Matrix3 &matrix);

    /// How far lines may lie from a curve, squared.
    virtual double GetFlatness() const { return 0.05; }

protected:
    Point m_start;
    Point m_current;
};

/// Keeps the lines of a path, its points mapped.
class SJPATH final : public VPathReceiver
{
public:
    struct Contour
    {
        std::vector<Point> points;
        bool closed = false;
    };

    bool LineTo(const Point &to, const Matrix3 &matrix = kmIdentity) override;
    bool MoveTo(const Point &to, const Matrix3 &matrix = kmIdentity) override;
    /// False when nothing has been drawn.
    bool ClosePath(const Matrix3 &matrix = kmIdentity) override;

    const std::vector<Contour> &contours() const { return m_contours; }

private:
    std::vector<Contour> m_contours;
};

}
