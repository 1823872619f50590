#pragma once

#include <array>

/// The approximate hull of a set of points in space, such as colours: its extent along 37 directions.
class CExtent3D
{
public:
    CExtent3D() { Reset(); }
    void Reset();

    void AddNewPoint(double x, double y, double z);
    bool IsPointInside(double x, double y, double z) const { return MeasureDistance(x, y, z) <= 0; }
    /// Returns the distance of a point from the hull. Inside, returns the negative distance to the nearest face.
    double MeasureDistance(double x, double y, double z) const;

    static constexpr int GetNormalCount() { return count; }
    /// Returns false if there is no such direction.
    bool SetNormalMinMax(int i, double min, double max);

private:
    static constexpr int count = 37;

    std::array<double, count> m_adMin, m_adMax;

public:
    // --- Neither program uses what follows

    /// Enlarges the hull in all directions.
    void Expand(double distance);
    /// Uses n x n lines along the longest side. Returns 0 if there are no points.
    double EstimateVolume(int n) const;

    double GetThickness(int i) const;
    double GetMinimumThickness() const;
    void GetMinimumThickness(int &index, double &value) const;
    double GetMaximumThickness() const;
    void GetMaximumThickness(int &index, double &value) const;

    // These functions return false if there is no such direction.
    bool GetNormalMinMax(int i, double &min, double &max) const;
    static bool GetNormal(int i, double &x, double &y, double &z);
};
