#pragma once

#include "Pipe/core/LensWarp.h"
#include "tasks/assets/AssetPtr.h"

#include <QTransform>

class TileStack;

/// Converts positions in the photo as it was shot to positions in the picture of a stack's step, and back. The user's
/// marks are stored as positions in the shot, so they follow the photo when it is rotated or cropped.
///
///     const ShotPlaces places(*stack, stack->pipeline().lastStep);
///     const QPointF eye = places.shot(click);
class ShotPlaces
{
public:
    ShotPlaces(const TileStack &stack, int step);
    bool operator==(const ShotPlaces &) const = default;

    QPointF shot(QPointF inStep) const { return bent(fromCorrected.inverted().map(inStep)); }
    QPointF inStep(QPointF shot) const { return fromCorrected.map(lens ? lens->corrected(shot * m_scale) / m_scale : shot); }

    /// Converts a point of the corrected picture, from which `fromCorrected` leads to the step's picture, to the shot.
    QPointF bent(QPointF corrected) const { return lens ? lens->shot(corrected * m_scale) / m_scale : corrected; }
    const QTransform fromCorrected;
    const std::optional<LensWarp> lens; ///< nothing if it doesn't affect the step's picture

private:
    ShotPlaces(const TileStack &stack, int step, const AssetPtr<TileStack> &edited);

    const double m_scale; ///< of the stack's mip level
};
