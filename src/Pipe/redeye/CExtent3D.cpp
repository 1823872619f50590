/*
 * Keeps the smallest and largest projection of the added points on each of 37 fixed directions.
 * Each pair bounds a slab, and the hull is what all the slabs have in common. A reset leaves the
 * pairs reversed, so that the first point sets both ends. The points themselves aren't stored, so
 * the cost of a query doesn't depend on how many there were.
 */
#include "Pipe/redeye/CExtent3D.h"

#include <algorithm>
#include <numeric>

// All have length 1, so that differences of projections are distances; s, for example, is 1 /
// sqrt(2). If the table is reordered, the x, y and z axes must stay at 22 to 24, because
// EstimateVolume reads the bounding box there.
const std::array<CExtent3D::Normal, CExtent3D::count> CExtent3D::m_adNormals = [] {
    constexpr double s = 0.7071067811865475, t = 0.5773502691896258, a = 0.35682208977309, b = 0.9341723589627158, c = 0.85065080835204,
                     d = 0.5257311121191336, e = 0.8090169943749475, f = 0.3090169943749474;
    return std::array<Normal, count>{{
        {s, s, 0},     {-s, s, 0},   {s, 0, s},    {-s, 0, s},  {0, s, s},   {0, -s, s},  {t, t, t},    {t, -t, t},   {-t, t, t},    {-t, -t, t},
        {a, b, 0},     {-a, b, 0},   {b, 0, a},    {-b, 0, a},  {0, a, b},   {0, -a, b},  {c, d, 0},    {-c, d, 0},   {d, 0, c},     {-d, 0, c},
        {0, c, d},     {0, -c, d},   {1, 0, 0},    {0, 1, 0},   {0, 0, 1},   {e, f, 0.5}, {e, -f, 0.5}, {-e, f, 0.5}, {-e, -f, 0.5}, {0.5, e, f},
        {0.5, -e, f},  {-0.5, e, f}, {-0.5, -e, f}, {f, 0.5, e}, {f, -0.5, e}, {-f, 0.5, e}, {-f, -0.5, e},
    }};
}();

void CExtent3D::Reset()
{
    m_adMin.fill(far);
    m_adMax.fill(-far);
}

void CExtent3D::AddNewPoint(double x, double y, double z)
{
    for (size_t i = 0; i < count; ++i) {
        const double place = project(m_adNormals[i], x, y, z);
        m_adMin[i] = std::min(m_adMin[i], place);
        m_adMax[i] = std::max(m_adMax[i], place);
    }
}

bool CExtent3D::IsPointInside(double x, double y, double z) const { return MeasureDistance(x, y, z) <= 0; }

// Takes the largest excess over all slabs. For a slab from 0 to 1, a place of 3 gives 2, while
// 0.25 gives -0.25 and -0.75, of which -0.25 counts. Before the first point, the result is about
// 1e20, so nothing is inside.
double CExtent3D::MeasureDistance(double x, double y, double z) const
{
    double distance = -far;
    for (size_t i = 0; i < count; ++i) {
        const double place = project(m_adNormals[i], x, y, z);
        distance = std::max({distance, m_adMin[i] - place, place - m_adMax[i]});
    }
    return distance;
}

// A negative distance shrinks the hull.
void CExtent3D::Expand(double distance)
{
    for (double &min : m_adMin)
        min -= distance;
    for (double &max : m_adMax)
        max += distance;
}

// Multiplies the mean length of the rays within the slabs by the area of the box's side that they
// cross.
double CExtent3D::EstimateVolume(int n) const
{
    constexpr int axes = 22;
    Normal low, size;
    for (size_t axis = 0; axis < 3; ++axis) {
        low[axis] = m_adMin[axes + axis];
        size[axis] = m_adMax[axes + axis] - low[axis];
    }
    const size_t along = size_t(std::ranges::max_element(size) - size.begin());
    const size_t u = along == 0 ? 1 : 0, v = along == 2 ? 1 : 2;
    double sum = 0;
    // Odd steps put each ray in the middle of its cell: for n = 2, at 1/4 and 3/4 of the side.
    for (int i = 1; i < 2 * n; i += 2) {
        for (int j = 1; j < 2 * n; j += 2) {
            Normal from;
            from[along] = low[along] - 1;
            from[u] = low[u] + double(i) / (2 * n) * size[u];
            from[v] = low[v] + double(j) / (2 * n) * size[v];
            double enters = -far, leaves = far;
            for (size_t k = 0; k < count && enters <= leaves; ++k) {
                const double slope = m_adNormals[k][along];
                if (slope == 0)
                    continue;
                const double start = project(m_adNormals[k], from[0], from[1], from[2]);
                // With a negative slope the ray meets the slab's upper end first, so the two
                // crossings have to be sorted.
                const auto [first, second] = std::minmax({(m_adMin[k] - start) / slope, (m_adMax[k] - start) / slope});
                enters = std::max(enters, first);
                leaves = std::min(leaves, second);
            }
            sum += std::max(leaves - enters, 0.0);
        }
    }
    // If n isn't positive, no ray was sent, and 0 avoids a division by zero.
    return n > 0 ? size[u] * size[v] / (double(n) * n) * sum : 0;
}

// Clamps an index that is out of range, whereas the getters of normals and their ends return
// false.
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
