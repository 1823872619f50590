/*
 * Encloses points between pairs of parallel planes, one pair for each fixed direction. Adding a
 * point projects it onto every direction and widens the range between the smallest and the largest
 * projection. The other methods work on these ranges alone, as the points themselves aren't kept.
 * So memory use doesn't grow with the points, but the hull may be larger than the exact convex
 * one.
 */
#include "core/math/CExtent3D.h"

#include <algorithm>

static constexpr double far = 1e20;

/// Unit vectors of the directions. Of two opposite vectors, only one is included.
static constexpr auto m_adNormals = [] {
    // The squares of a vector's three parts must add up to 1, as in 0.809² + 0.309² + 0.5², or
    // projections onto it would not be distances.
    constexpr double s = 0.7071067811865475, t = 0.5773502691896258, a = 0.35682208977309, b = 0.9341723589627158, c = 0.85065080835204,
                     d = 0.5257311121191336, e = 0.8090169943749475, f = 0.3090169943749474;
    return std::array<std::array<double, 3>, CExtent3D::GetNormalCount()>{{
        {s, s, 0},     {-s, s, 0},   {s, 0, s},    {-s, 0, s},  {0, s, s},   {0, -s, s},  {t, t, t},    {t, -t, t},   {-t, t, t},    {-t, -t, t},
        {a, b, 0},     {-a, b, 0},   {b, 0, a},    {-b, 0, a},  {0, a, b},   {0, -a, b},  {c, d, 0},    {-c, d, 0},   {d, 0, c},     {-d, 0, c},
        {0, c, d},     {0, -c, d},   {1, 0, 0},    {0, 1, 0},   {0, 0, 1},   {e, f, 0.5}, {e, -f, 0.5}, {-e, f, 0.5}, {-e, -f, 0.5}, {0.5, e, f},
        {0.5, -e, f},  {-0.5, e, f}, {-0.5, -e, f}, {f, 0.5, e}, {f, -0.5, e}, {-f, 0.5, e}, {-f, -0.5, e},
    }};
}();
static constexpr int axes = 22; // the index of the x axis, followed by y and z

static double project(int normal, double x, double y, double z)
{
    const auto &[nx, ny, nz] = m_adNormals[size_t(normal)];
    return x * nx + y * ny + z * nz;
}

// The ranges start inside out, so the first point sets both ends. Until then each thickness is
// negative, by which EstimateVolume() recognises an empty hull.
void CExtent3D::Reset()
{
    m_adMin.fill(far);
    m_adMax.fill(-far);
}

void CExtent3D::AddNewPoint(double x, double y, double z)
{
    for (int i = 0; i < count; ++i) {
        const double place = project(i, x, y, z);
        m_adMin[size_t(i)] = std::min(m_adMin[size_t(i)], place);
        m_adMax[size_t(i)] = std::max(m_adMax[size_t(i)], place);
    }
}

double CExtent3D::MeasureDistance(double x, double y, double z) const
{
    // The largest excess over a face decides. Inside, no excess is positive, and the largest
    // belongs to the nearest face. Without points, the result is about 1e20, so no point counts as
    // inside.
    double distance = -far;
    for (int i = 0; i < count; ++i) {
        const double place = project(i, x, y, z);
        distance = std::max({distance, m_adMin[size_t(i)] - place, place - m_adMax[size_t(i)]});
    }
    return distance;
}

void CExtent3D::Expand(double distance)
{
    for (double &min : m_adMin)
        min -= distance;
    for (double &max : m_adMax)
        max += distance;
}

double CExtent3D::EstimateVolume(int n) const
{
    if (n < 1 || GetThickness(axes) < 0)
        return 0;
    // The lines run along the longest side, and u and v are the other two axes. For sides of 2, 3
    // and 5, along is 2, u is 0 and v is 1.
    int along = 0;
    for (int axis = 1; axis < 3; ++axis) {
        if (GetThickness(axes + axis) > GetThickness(axes + along))
            along = axis;
    }
    const int u = along == 0 ? 1 : 0, v = along == 2 ? 1 : 2;
    // The middle of a cell: with n = 2 and a side from 0 to 4, the lines lie at 1 and 3.
    const auto placeOf = [&](int axis, int line) { return m_adMin[size_t(axes + axis)] + (line + 0.5) / n * GetThickness(axes + axis); };
    double sum = 0;
    for (int i = 0; i < n; ++i) {
        for (int j = 0; j < n; ++j) {
            // The start stays 0 on the long axis, so enters and leaves are coordinates on that
            // axis.
            std::array<double, 3> start = {};
            start[size_t(u)] = placeOf(u, i);
            start[size_t(v)] = placeOf(v, j);
            double enters = -far, leaves = far;
            for (int k = 0; k < count; ++k) {
                const double slope = m_adNormals[size_t(k)][size_t(along)], place = project(k, start[0], start[1], start[2]);
                const double toMin = m_adMin[size_t(k)] - place, toMax = m_adMax[size_t(k)] - place;
                if (slope == 0) {
                    if (toMin > 0 || toMax < 0)
                        leaves = enters; // the whole line is outside
                    continue;
                }
                // With a negative slope the line meets the upper face first, hence the sorting.
                // The line is in the hull from its last entry to its first exit.
                const auto [first, second] = std::minmax({toMin / slope, toMax / slope});
                enters = std::max(enters, first);
                leaves = std::min(leaves, second);
            }
            sum += std::max(leaves - enters, 0.0);
        }
    }
    // Each line stands for a cell of the u-v rectangle, so the summed lengths are multiplied by
    // the area of one cell.
    return GetThickness(axes + u) * GetThickness(axes + v) / n / n * sum;
}

double CExtent3D::GetThickness(int i) const
{
    const size_t at = size_t(std::clamp(i, 0, count - 1));
    return m_adMax[at] - m_adMin[at];
}

void CExtent3D::GetMinimumThickness(int &index, double &value) const
{
    value = far;
    for (int i = 0; i < count; ++i) {
        if (GetThickness(i) < value)
            value = GetThickness(index = i);
    }
}

// On an empty hull no thickness exceeds the start value, so index stays unchanged.
void CExtent3D::GetMaximumThickness(int &index, double &value) const
{
    value = -far;
    for (int i = 0; i < count; ++i) {
        if (GetThickness(i) > value)
            value = GetThickness(index = i);
    }
}

double CExtent3D::GetMinimumThickness() const
{
    int index;
    double value;
    GetMinimumThickness(index, value);
    return value;
}

double CExtent3D::GetMaximumThickness() const
{
    int index;
    double value;
    GetMaximumThickness(index, value);
    return value;
}

bool CExtent3D::GetNormalMinMax(int i, double &min, double &max) const
{
    if (i < 0 || i >= count)
        return false;
    min = m_adMin[size_t(i)];
    max = m_adMax[size_t(i)];
    return true;
}

bool CExtent3D::SetNormalMinMax(int i, double min, double max)
{
    if (i < 0 || i >= count)
        return false;
    m_adMin[size_t(i)] = min;
    m_adMax[size_t(i)] = max;
    return true;
}

bool CExtent3D::GetNormal(int i, double &x, double &y, double &z)
{
    if (i < 0 || i >= count)
        return false;
    x = m_adNormals[size_t(i)][0];
    y = m_adNormals[size_t(i)][1];
    z = m_adNormals[size_t(i)][2];
    return true;
}
