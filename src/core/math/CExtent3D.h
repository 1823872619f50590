#pragma once

#include <array>

/// Roughly the hull of a cloud of points in space, such as colours: how far it reaches along 37 directions.
class CExtent3D
{
public:
    CExtent3D() { Reset(); }
    void Reset();

    void AddNewPoint(double x, double y, double z);
    bool IsPointInside(double x, double y, double z) const { return MeasureDistance(x, y, z) <= 0; }
    /// How far a point lies outside. Inside, minus the way to the nearest face.
    double MeasureDistance(double x, double y, double z) const;

    static constexpr int GetNormalCount() { return count; }
    /// False if there is no such direction.
    bool SetNormalMinMax(int i, double min, double max);

private:
    static constexpr int count = 37;

    std::array<double, count> m_adMin, m_adMax;

public:
    // --- Neither program uses what follows

    /// In all directions.
    void Expand(double distance);
    /// From n x n lines along the longest side. 0 for an empty one.
    double EstimateVolume(int n) const;

    double GetThickness(int i) const;
    double GetMinimumThickness() const;
    void GetMinimumThickness(int &index, double &value) const;
    double GetMaximumThickness() const;
    void GetMaximumThickness(int &index, double &value) const;

    // False if there is no such direction.
    bool GetNormalMinMax(int i, double &min, double &max) const;
    static bool GetNormal(int i, double &x, double &y, double &z);
};
