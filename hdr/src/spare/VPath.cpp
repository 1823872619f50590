/*
 * Turns drawing calls into straight lines, or records them to be drawn later. For a receiver that
 * has only LineTo(), arcs become cubic curves, quadratic curves become cubic ones, and cubic
 * curves are halved until they are flat. SJPATH instead stores each call as an edge of a contour,
 * and drawTo() replays them into another receiver. All calls begin at m_current, so whatever draws
 * must move it to its end.
 */
#include "spare/VPath.h"

#include <algorithm>
#include <cmath>
#include <numbers>

namespace HDREngine {

namespace {

using PathPoint = VPathReceiver::Point;
using CubicPiece = std::array<PathPoint, 4>;

PathPoint between(const PathPoint &a, const PathPoint &b) { return {(a.x + b.x) / 2, (a.y + b.y) / 2}; }

/// True if both control points are close to the straight line.
bool isFlat(const CubicPiece &curve, const Matrix3 &matrix, double flatness)
{
    // Flatness is measured after the matrix, so an enlarged path gets more lines.
    const PathPoint from = mapped(matrix, curve[0]), to = mapped(matrix, curve[3]);
    const double dx = to.x - from.x, dy = to.y - from.y, length = dx * dx + dy * dy;
    return std::all_of(curve.begin() + 1, curve.begin() + 3, [&](const PathPoint &point) {
        const PathPoint control = mapped(matrix, point);
        const double x = control.x - from.x, y = control.y - from.y;
        // The cross product squared, divided by the squared length, is the squared distance from
        // the line. For a line from (0,0) to (10,0) and a control point (5,1), 100 < 0.05 * 100 is
        // false, so the curve is split. If both ends coincide, there is no direction, and the
        // distance from that point counts.
        return length == 0 ? x * x + y * y < flatness : (x * dy - y * dx) * (x * dy - y * dx) < flatness * length;
    });
}

bool flatten(VPathReceiver &receiver, const CubicPiece &p, const Matrix3 &matrix, int depth = 0)
{
    // The limit ends the recursion at 2^10 = 1024 lines for a curve, even if it never gets flat.
    if (depth > 9 || isFlat(p, matrix, receiver.GetFlatness()))
        return receiver.LineTo(p[3], matrix);
    // Halves the curve by repeated midpoints. (0,0), (0,4), (4,4), (4,0) give the middle (2,3),
    // which is on the curve and joins both halves.
    const PathPoint a = between(p[0], p[1]), b = between(p[1], p[2]), c = between(p[2], p[3]);
    const PathPoint ab = between(a, b), bc = between(b, c), middle = between(ab, bc);
    return flatten(receiver, {p[0], a, ab, middle}, matrix, depth + 1) && flatten(receiver, {middle, bc, c, p[3]}, matrix, depth + 1);
}

}

bool VPathReceiver::MoveTo(const Point &to, const Matrix3 &)
{
    m_start = m_current = to;
    return true;
}

bool VPathReceiver::QuadraticCurveTo(const Point &control, const Point &to, const Matrix3 &matrix)
{
    // The equivalent cubic curve has its control points two thirds of the way from each end to the
    // quadratic one: ends 0 and 6 with control 3 give 2 and 4.
    const auto towards = [&control](const Point &end) { return Point{(end.x + 2 * control.x) / 3, (end.y + 2 * control.y) / 3}; };
    return CubicCurveTo(towards(m_current), towards(to), to, matrix);
}

bool VPathReceiver::CubicCurveTo(const Point &control1, const Point &control2, const Point &to, const Matrix3 &matrix)
{
    return flatten(*this, {m_current, control1, control2, to}, matrix);
}

bool VPathReceiver::ArcTo(const Point &radii, double rotation, bool largeArc, bool sweep, const Point &to, const Matrix3 &matrix)
{
    const Point from = m_current;
    // Without a radius there is no ellipse, and equal ends would make `half` 0, by which toCentre
    // is divided.
    if (std::abs(radii.x * radii.y) < 1e-6 || (from.x == to.x && from.y == to.y))
        return LineTo(to, matrix);

    // Calculates in a coordinate system where the ellipse is a circle of radius 1. If it is too small to reach both
    // ends, it is enlarged.
    const double turn = rotation * std::numbers::pi / 180;
    const Matrix3 toUnit = MatrixScale(MatrixRotate(-turn), 1 / std::abs(radii.x), 1 / std::abs(radii.y));
    Point start = mapped(toUnit, from), end = mapped(toUnit, to);
    const double half = std::hypot(end.x - start.x, end.y - start.y) / 2;
    const double radius = std::max(half, 1.0);
    // Two circles pass through both ends, and the flags choose one. The factor is relative to the
    // whole chord: from (1,0) to (0,1) with sweep and a small arc it is -0.5, which puts the
    // centre at (0,0).
    const double toCentre = std::sqrt(radius * radius - half * half) / half / 2 * (largeArc == sweep ? 1 : -1);
    const Point middle = between(start, end);
    const Point centre{middle.x + toCentre * (end.y - start.y), middle.y - toCentre * (end.x - start.x)};
    const double first = std::atan2(start.y - centre.y, start.x - centre.x);
    double angle = std::atan2(end.y - centre.y, end.x - centre.x) - first;
    // The difference of two angles can have the wrong direction: from 170 to -170 degrees it is
    // -340, which becomes 20 with sweep.
    if (sweep && angle < 0)
        angle += 2 * std::numbers::pi;
    if (!sweep && angle > 0)
        angle -= 2 * std::numbers::pi;

    const Matrix3 fromUnit = MatrixInverse(toUnit);
    // Each piece covers a quarter turn at most. The small subtraction keeps rounding errors from
    // splitting an exact quarter in two.
    const int pieces = int(std::ceil(std::abs(angle) / (std::numbers::pi / 2) - 1e-6));
    const double part = angle / pieces, reach = 4.0 / 3 * std::tan(part / 4);
    const auto onCircle = [&](double at, double along) {
        const double c = std::cos(at), s = std::sin(at);
        return mapped(fromUnit, {centre.x + radius * (c - along * s), centre.y + radius * (s + along * c)});
    };
    for (int i = 0; i < pieces; ++i) {
        const double at = first + i * part;
        // The last piece ends at `to` itself, so that rounding errors don't move the current
        // point.
        if (!CubicCurveTo(onCircle(at, reach), onCircle(at + part, -reach), i + 1 < pieces ? onCircle(at + part, 0) : to, matrix))
            return false;
    }
    return true;
}

bool SJPATH::AddEdge(SJEDGE edge)
{
    // Drawing after ClosePath() begins a new contour at the start of the closed one.
    if (m_contours.empty() || m_contours.back().closed)
        m_contours.emplace_back();
    edge.start = m_current;
    m_contours.back().edges.push_back(edge);
    m_current = edge.end;
    return true;
}

bool SJPATH::MoveTo(const Point &to, const Matrix3 &matrix)
{
    // An empty contour is used again, so repeated moves don't pile up.
    if (m_contours.empty() || !m_contours.back().edges.empty())
        m_contours.emplace_back();
    return VPathReceiver::MoveTo(to, matrix);
}

bool SJPATH::LineTo(const Point &to, const Matrix3 &)
{
    return AddEdge({.kind = SJEDGE::Line, .end = to});
}

bool SJPATH::QuadraticCurveTo(const Point &control, const Point &to, const Matrix3 &)
{
    return AddEdge({.kind = SJEDGE::QuadraticCurve, .end = to, .control1 = control});
}

bool SJPATH::CubicCurveTo(const Point &control1, const Point &control2, const Point &to, const Matrix3 &)
{
    return AddEdge({.kind = SJEDGE::CubicCurve, .end = to, .control1 = control1, .control2 = control2});
}

bool SJPATH::ArcTo(const Point &radii, double rotation, bool largeArc, bool sweep, const Point &to, const Matrix3 &)
{
    return AddEdge({.kind = SJEDGE::Arc, .end = to, .radii = radii, .rotation = rotation, .largeArc = largeArc, .sweep = sweep});
}

bool SJPATH::ClosePath(const Matrix3 &)
{
    if (m_contours.empty())
        return false;
    // This line has to be added before `closed` is set, or AddEdge() would put it into a new
    // contour.
    if (std::abs(m_current.x - m_start.x) >= 1e-6 || std::abs(m_current.y - m_start.y) >= 1e-6)
        LineTo(m_start);
    m_contours.back().closed = true;
    m_current = m_start;
    return true;
}

bool SJPATH::drawTo(VPathReceiver &receiver, const Matrix3 &matrix) const
{
    const auto draw = [&](const SJEDGE &edge) {
        switch (edge.kind) {
        case SJEDGE::Line:
            return receiver.LineTo(edge.end, matrix);
        case SJEDGE::QuadraticCurve:
            return receiver.QuadraticCurveTo(edge.control1, edge.end, matrix);
        case SJEDGE::CubicCurve:
            return receiver.CubicCurveTo(edge.control1, edge.control2, edge.end, matrix);
        case SJEDGE::Arc:
            return receiver.ArcTo(edge.radii, edge.rotation, edge.largeArc, edge.sweep, edge.end, matrix);
        }
        return false;
    };
    return std::all_of(m_contours.begin(), m_contours.end(), [&](const SJCONTOUR &contour) {
        // Moves aren't stored, so the start of the first edge serves as the target. Contours
        // without edges are skipped.
        return contour.edges.empty()
            || (receiver.MoveTo(contour.edges.front().start, matrix) && std::all_of(contour.edges.begin(), contour.edges.end(), draw)
                && (!contour.closed || receiver.ClosePath(matrix)));
    });
}

}
