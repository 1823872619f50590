#pragma once

#include <QPointF>
#include <QSize>

#include <array>
#include <optional>

class LayerOptions;
class TileStack;

/// How a lens has shifted the points of a picture: towards its centre or away from it, each colour a little differently. What
/// the user sees is the corrected picture; the shot is what the camera has stored.
class LensWarp
{
public:
    /// None if the options correct nothing. The size is the shot's, at any mip level.
    static std::optional<LensWarp> of(const LayerOptions &options, QSize shot);
    /// In the pictures of an editing stack's step; none before the lens is corrected.
    static std::optional<LensWarp> of(const TileStack &stack, int step);

    bool operator==(const LensWarp &) const = default;

    /// Where a point of the corrected picture lies in the shot, and the other way round. Green stands for all.
    QPointF shot(QPointF corrected, int channel = 1) const;
    QPointF corrected(QPointF shot) const;

    /// How much further from the centre a colour's point lies in the shot, by its distance there: 1 is half the shorter side.
    struct Factor
    {
        double a = 0, b = 0, c = 0;
        std::array<double, 3> d{1, 1, 1}; ///< of red, green and blue

        bool operator==(const Factor &) const = default;
        double at(double radius, int channel) const { return ((a * radius + b) * radius + c) * radius + d[size_t(channel)]; }
        /// Sets the constants so that the whole edge of the corrected picture lies in the shot, and just so.
        void calcResizeRadius(QSize picture);
    };

    const Factor factor;
    const QPointF centre;
    const double unit; ///< radii for each pixel

private:
    LensWarp(const Factor &factor, QSize shot);
};
