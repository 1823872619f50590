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

double along(int normal, double x, double y, double z)
{
    const double *const n = m_adNormals[normal];
    return x * n[0] + y * n[1] + z * n[2];
}

}

void CExtent3D::Reset()
{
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

void CExtent3D::Expand(double distance)
{
    for (int i = 0; i < normalCount; ++i) {
        m_minimum[i] -= distance;
        m_maximum[i] += distance;
    }
}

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
    m_minimum[index] = minimum;
    m_maximum[index] = maximum;
    return true;
}

double CExtent3D::GetThickness(int index) const
{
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

}
