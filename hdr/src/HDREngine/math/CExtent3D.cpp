/*
 * Encloses points in a convex body made of slabs, one for each fixed direction. A point is
 * projected on every direction, and the least and greatest projections are kept in two arrays that
 * share the index of the table of normals. Adding points widens these intervals, while the
 * measuring methods only read them. The body is the intersection of all slabs, so it can be
 * somewhat larger than the convex hull of its points.
 */
#include "HDREngine/math/CExtent3D.h"

#include <algorithm>

namespace HDREngine {

namespace {

/// Unit vectors, spread over half a sphere.
constexpr double m_adNormals[CExtent3D::normalCount][3] = {
    {0.7071067811865475, 0.7071067811865475, 0},
    {-0.7071067811865475, 0.7071067811865475, 0},
    {0.7071067811865475, 0, 0.7071067811865475},
    {-0.7071067811865475, 0, 0.7071067811865475},
    {0, 0.7071067811865475, 0.7071067811865475},
    {0, -0.7071067811865475, 0.7071067811865475},
    {0.5773502691896258, 0.5773502691896258, 0.5773502691896258},
    {0.5773502691896258, -0.5773502691896258, 0.5773502691896258},
    {-0.5773502691896258, 0.5773502691896258, 0.5773502691896258},
    {-0.5773502691896258, -0.5773502691896258, 0.5773502691896258},
    {0.35682208977309, 0.9341723589627158, 0},
    {-0.35682208977309, 0.9341723589627158, 0},
    {0.9341723589627158, 0, 0.35682208977309},
    {-0.9341723589627158, 0, 0.35682208977309},
    {0, 0.35682208977309, 0.9341723589627158},
    {0, -0.35682208977309, 0.9341723589627158},
    {0.85065080835204, 0.5257311121191336, 0},
    {-0.85065080835204, 0.5257311121191336, 0},
    {0.5257311121191336, 0, 0.85065080835204},
    {-0.5257311121191336, 0, 0.85065080835204},
    {0, 0.85065080835204, 0.5257311121191336},
    {0, -0.85065080835204, 0.5257311121191336},
    {1, 0, 0},
    {0, 1, 0},
    {0, 0, 1},
    {0.8090169943749475, 0.3090169943749474, 0.5},
    {0.8090169943749475, -0.3090169943749474, 0.5},
    {-0.8090169943749475, 0.3090169943749474, 0.5},
    {-0.8090169943749475, -0.3090169943749474, 0.5},
    {0.5, 0.8090169943749475, 0.3090169943749474},
    {0.5, -0.8090169943749475, 0.3090169943749474},
    {-0.5, 0.8090169943749475, 0.3090169943749474},
    {-0.5, -0.8090169943749475, 0.3090169943749474},
    {0.3090169943749474, 0.5, 0.8090169943749475},
    {0.3090169943749474, -0.5, 0.8090169943749475},
    {-0.3090169943749474, 0.5, 0.8090169943749475},
    {-0.3090169943749474, -0.5, 0.8090169943749475},
};

// The dot product with a unit vector, so the result is a length in the units of the coordinates.
// Opposite directions need no entry of their own, as the minimum serves them.
double along(int normal, double x, double y, double z)
{
    const double *const n = m_adNormals[normal];
    return x * n[0] + y * n[1] + z * n[2];
}

}

void CExtent3D::Reset()
{
    // The limits start reversed, so the first point replaces both of them, and an empty body has a
    // negative thickness.
    m_minimum.fill(1e20);
    m_maximum.fill(-1e20);
}

void CExtent3D::AddNewPoint(double x, double y, double z)
{
    for (int i = 0; i < normalCount; ++i) {
        const double place = along(i, x, y, z);
        m_minimum[i] = std::min(m_minimum[i], place);
        m_maximum[i] = std::max(m_maximum[i], place);
    }
}

// A negative distance shrinks the body. If it takes more than half of a thickness, the minimum
// passes the maximum and no point is inside any more.
void CExtent3D::Expand(double distance)
{
    for (int i = 0; i < normalCount; ++i) {
        m_minimum[i] -= distance;
        m_maximum[i] += distance;
    }
}

// Takes the slab that the point exceeds most. For an interval from 0 to 1, place 1.5 gives 0.5 and
// place 0.2 gives -0.2. Beyond an edge or corner the true distance can be larger, because each
// slab is measured alone. An empty body gives about 1e20.
double CExtent3D::MeasureDistance(double x, double y, double z) const
{
    double distance = -1e20;
    for (int i = 0; i < normalCount; ++i) {
        const double place = along(i, x, y, z);
        distance = std::max({distance, m_minimum[i] - place, place - m_maximum[i]});
    }
    return distance;
}

bool CExtent3D::SetNormalMinMax(int index, double minimum, double maximum)
{
    if (index < 0 || index >= normalCount)
        return false;
    // The limits are stored as given, even if they are reversed; then no point counts as inside.
    m_minimum[index] = minimum;
    m_maximum[index] = maximum;
    return true;
}

bool CExtent3D::GetNormalMinMax(int index, double &minimum, double &maximum) const
{
    // On failure, both outputs keep their old values.
    if (index < 0 || index >= normalCount)
        return false;
    minimum = m_minimum[index];
    maximum = m_maximum[index];
    return true;
}

double CExtent3D::GetThickness(int index) const
{
    // An index out of range is moved to the nearest valid one, unlike in the two methods above,
    // which refuse it.
    index = std::clamp(index, 0, normalCount - 1);
    return m_maximum[index] - m_minimum[index];
}

double CExtent3D::GetMinimumThickness() const
{
    double thickness = 1e20;
    for (int i = 0; i < normalCount; ++i)
        thickness = std::min(thickness, GetThickness(i));
    return thickness;
}

double CExtent3D::GetMaximumThickness() const
{
    double thickness = -1e20;
    for (int i = 0; i < normalCount; ++i)
        thickness = std::max(thickness, GetThickness(i));
    return thickness;
}

// Sends lines * lines parallel lines through the bounding box, clips each to all slabs, and
// multiplies the sum of the remaining lengths by the area that one line stands for.
double CExtent3D::EstimateVolume(int lines) const
{
    constexpr int axes = 22; // where the normals along x, y and z stand
    if (lines < 1 || GetThickness(axes) < 0)
        return 0;
    // The lines run along the longest side
    int longest = 0;
    for (int axis = 1; axis < 3; ++axis) {
        if (GetThickness(axes + axis) > GetThickness(axes + longest))
            longest = axis;
    }
    // The two other axes: 1 and 2 for x, 0 and 2 for y, 0 and 1 for z.
    const int across = longest == 0 ? 1 : 0, down = longest == 2 ? 1 : 2;
    // The half puts each line in the middle of its cell: four lines over a side from 0 to 8 run at
    // 1, 3, 5 and 7.
    const auto placeOf = [&](int axis, int line) { return m_minimum[axes + axis] + (line + 0.5) / lines * GetThickness(axes + axis); };
    double sum = 0;
    for (int i = 0; i < lines; ++i) {
        for (int j = 0; j < lines; ++j) {
            double start[3] = {};
            start[across] = placeOf(across, i);
            start[down] = placeOf(down, j);
            // start[longest] stays 0, so both ends are coordinates on the longest axis.
            double from = -1e20, to = 1e20;
            for (int normal = 0; normal < normalCount; ++normal) {
                const double slope = m_adNormals[normal][longest], place = along(normal, start[0], start[1], start[2]);
                if (slope == 0) {
                    // The line is parallel to this slab, so it lies inside it everywhere or
                    // nowhere. Later slabs can only raise `from` and lower `to`, so the length
                    // can't become positive again.
                    if (place < m_minimum[normal] || place > m_maximum[normal])
                        to = from; // the whole line lies outside
                    continue;
                }
                // With a negative slope the line meets the maximum first, so the two crossings
                // have to be sorted.
                const auto [enters, leaves] = std::minmax({(m_minimum[normal] - place) / slope, (m_maximum[normal] - place) / slope});
                from = std::max(from, enters);
                to = std::min(to, leaves);
            }
            // A line that misses the body has `to` below `from` and must not reduce the sum.
            sum += std::max(0.0, to - from);
        }
    }
    return GetThickness(axes + across) * GetThickness(axes + down) / lines / lines * sum;
}

}
