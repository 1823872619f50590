#pragma once

#include <array>

namespace HDREngine {

/// A convex body in a space of three numbers, such as colours: for each of 37 directions it knows how far it reaches.
class CExtent3D
{
public:
    static constexpr int normalCount = 37;

    CExtent3D() { Reset(); }
    /// Empty again.
    void Reset();

    /// Grows to hold the point.
    void AddNewPoint(double x, double y, double z);

    bool IsPointInside(double x, double y, double z) const { return MeasureDistance(x, y, z) <= 0; }
    /// How far outside the point lies; negative inside.
    double MeasureDistance(double x, double y, double z) const;

    /// False for a direction that doesn't exist.
    bool SetNormalMinMax(int index, double minimum, double maximum);

private:
    std::array<double, normalCount> m_minimum;
    std::array<double, normalCount> m_maximum;

public:
    // --- Neither program uses what follows

    /// Grows or shrinks by so much in each direction.
    void Expand(double distance);
    bool GetNormalMinMax(int index, double &minimum, double &maximum) const;

    double GetThickness(int index) const;
    double GetMinimumThickness() const;
    double GetMaximumThickness() const;
    /// Measured along a grid of lines, so many on each side. 0 for an empty body.
    double EstimateVolume(int lines) const;
};

}
