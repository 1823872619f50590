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

/// A piece of a path.
struct SJEDGE
{
    enum Kind { Line, QuadraticCurve, CubicCurve, Arc };

    Kind kind = Line;
    VPathReceiver::Point start = {};
    VPathReceiver::Point end = {};
    VPathReceiver::Point control1 = {}; ///< of both kinds of curves
    VPathReceiver::Point control2 = {}; ///< of cubic ones
    VPathReceiver::Point radii = {};    ///< this and the following: of arcs
    double rotation = 0;
    bool largeArc = false;
    bool sweep = false;
};

struct SJCONTOUR
{
    std::vector<SJEDGE> edges;
    bool closed = false;
};

/// Keeps a path as it was drawn. Matrices count when it is drawn again.
class SJPATH final : public VPathReceiver
{
public:
    bool LineTo(const Point &to, const Matrix3 &matrix = kmIdentity) override;
    bool MoveTo(const Point &to, const Matrix3 &matrix = kmIdentity) override;
    /// False when nothing has been drawn.
    bool ClosePath(const Matrix3 &matrix = kmIdentity) override;
    bool QuadraticCurveTo(const Point &control, const Point &to, const Matrix3 &matrix = kmIdentity) override;
    bool CubicCurveTo(const Point &control1, const Point &control2, const Point &to, const Matrix3 &matrix = kmIdentity) override;
    bool ArcTo(const Point &radii, double rotation, bool largeArc, bool sweep, const Point &to, const Matrix3 &matrix = kmIdentity) override;

    const std::vector<SJCONTOUR> &contours() const { return m_contours; }
    bool drawTo(VPathReceiver &receiver, const Matrix3 &matrix = kmIdentity) const;

private:
    /// From the current point on, which moves to its end.
    bool AddEdge(SJEDGE edge);

    std::vector<SJCONTOUR> m_contours;
};

}
