#pragma once

#include "HDREngine/warp/CMatrix.h"

#include <vector>

namespace HDREngine {

/// Receives the calls that draw a path. Subclasses have to implement only LineTo(), because curves and arcs are
/// converted to lines by default. Each call can have a matrix for its points. False ends the drawing.
class VPathReceiver
{
public:
    using Point = HDRPoint<double>;

    virtual ~VPathReceiver() = default;

    /// Must also move the current point.
    virtual bool LineTo(const Point &to, const Matrix3 &matrix) = 0;
    virtual bool MoveTo(const Point &to, const Matrix3 &matrix);
    virtual bool ClosePath(const Matrix3 &matrix) { return LineTo(m_start, matrix); }
    virtual bool QuadraticCurveTo(const Point &control, const Point &to, const Matrix3 &matrix);
    virtual bool CubicCurveTo(const Point &control1, const Point &control2, const Point &to, const Matrix3 &matrix);
    /// Draws an elliptical arc as in SVG paths. `rotation`: angle of the ellipse's x axis, in degrees.
    virtual bool ArcTo(const Point &radii, double rotation, bool largeArc, bool sweep, const Point &to, const Matrix3 &matrix);

    /// The largest distance between lines and the curve that they replace, squared.
    virtual double GetFlatness() const { return 0.05; }

protected:
    Point m_start;
    Point m_current;
};

/// One element of a path.
struct SJEDGE
{
    enum Kind { Line, QuadraticCurve, CubicCurve, Arc };

    Kind kind = Line;
    VPathReceiver::Point start = {};
    VPathReceiver::Point end = {};
    VPathReceiver::Point control1 = {}; ///< for both kinds of curves
    VPathReceiver::Point control2 = {}; ///< for cubic curves
    VPathReceiver::Point radii = {};    ///< this and the following: for arcs
    double rotation = 0;
    bool largeArc = false;
    bool sweep = false;
};

struct SJCONTOUR
{
    std::vector<SJEDGE> edges;
    bool closed = false;
};

/// Stores a path as it is drawn. Matrices are ignored then; drawTo() applies its own.
class SJPATH final : public VPathReceiver
{
public:
    bool LineTo(const Point &to, const Matrix3 &matrix = kmIdentity) override;
    bool MoveTo(const Point &to, const Matrix3 &matrix = kmIdentity) override;
    /// Returns false if nothing has been drawn.
    bool ClosePath(const Matrix3 &matrix = kmIdentity) override;
    bool QuadraticCurveTo(const Point &control, const Point &to, const Matrix3 &matrix = kmIdentity) override;
    bool CubicCurveTo(const Point &control1, const Point &control2, const Point &to, const Matrix3 &matrix = kmIdentity) override;
    bool ArcTo(const Point &radii, double rotation, bool largeArc, bool sweep, const Point &to, const Matrix3 &matrix = kmIdentity) override;

    const std::vector<SJCONTOUR> &contours() const { return m_contours; }
    bool drawTo(VPathReceiver &receiver, const Matrix3 &matrix = kmIdentity) const;

private:
    /// Adds an element that begins at the current point, and moves that to its end.
    bool AddEdge(SJEDGE edge);

    std::vector<SJCONTOUR> m_contours;
};

}
