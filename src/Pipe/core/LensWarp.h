#pragma once

#include <QPointF>
#include <QSize>

#include <array>
#include <optional>

class LayerOptions;
class TileStack;

/// The distortion of a lens: it moves the points of a picture towards the centre or away from it, slightly differently
/// for each colour. The user sees the corrected picture; the shot is the picture as the camera has stored it.
class LensWarp
{
public:
    /// Returns nothing if the options correct nothing. `shot` is its size at any mip level.
    static std::optional<LensWarp> of(const LayerOptions &options, QSize shot);
    /// Returns the distortion in the picture of an editing stack's step, or nothing before the lens is corrected.
    static std::optional<LensWarp> of(const TileStack &stack, int step);

    bool operator==(const LensWarp &) const = default;

    /// Convert a point of the corrected picture to the shot and back. By default, they use green for all colours.
    QPointF shot(QPointF corrected, int channel = 1) const;
    QPointF corrected(QPointF shot) const;

    /// The factor by which the point of a colour is further from the centre in the shot. It depends on the distance
    /// from the centre, where 1 is half the shorter side.
    struct Factor
    {
        double a = 0, b = 0, c = 0;
        std::array<double, 3> d{1, 1, 1}; ///< for red, green and blue

        bool operator==(const Factor &) const = default;
        double at(double radius, int channel) const { return ((a * radius + b) * radius + c) * radius + d[size_t(channel)]; }
        /// Sets the constants so that the corrected picture is as large as possible, but has no empty edge.
        void calcResizeRadius(QSize picture);
    };

    const Factor factor;
    const QPointF centre;
    const double unit; ///< the distance of one pixel, in the unit of Factor

private:
    LensWarp(const Factor &factor, QSize shot);
};
