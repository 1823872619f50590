#pragma once

#include <array>

/// Roughly the hull of a cloud of points in space, such as colours: how far it reaches along 37 directions.
class CExtent3D
{
public:
    CExtent3D() { Reset(); }
    void Reset();

    void AddNewPoint(double x, double y, double z);
    /// How far a point lies outside. Inside, minus the way to the nearest face.
    double MeasureDistance(double x, double y, double z) const;

private:
    static constexpr int count = 37;
    static constexpr double far = 1e20;
    using Normal = std::array<double, 3>;
    static const std::array<Normal, count> m_adNormals; ///< one of each two that are opposite; 22 to 24 are the axes

    static double project(const Normal &normal, double x, double y, double z) { return x * normal[0] + y * normal[1] + z * normal[2]; }

    std::array<double, count> m_adMin, m_adMax;

public:
    // --- Neither program uses what follows

    bool IsPointInside(double x, double y, double z) const;
    /// In all directions.
    void Expand(double distance);
    /// From n x n rays along the longest side.
    double EstimateVolume(int n) const;

    double GetThickness(int i) const;
    double GetMinimumThickness() const;
    void GetMinimumThickness(int &index, double &value) const;
    double GetMaximumThickness() const;
    void GetMaximumThickness(int &index, double &value) const;

    // False if there is no such direction.
    static constexpr int GetNormalCount() { return count; }
    bool GetNormalMinMax(int i, double &min, double &max) const;
    bool SetNormalMinMax(int i, double min, double max);
    static bool GetNormal(int i, double &x, double &y, double &z);
};
