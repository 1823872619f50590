#pragma once

#include "Pipe/core/LensWarp.h"
#include "tasks/assets/AssetPtr.h"

#include <QTransform>

class TileStack;

/// Where the points of a photo as it was shot lie in the picture of a stack's step, and the other way round. What the user marks
/// keeps its place in the shot, and so follows the photo through rotation and crop.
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

    /// From the corrected picture, which a linear way leads to the step's. The lens stands before it.
    QPointF bent(QPointF corrected) const { return lens ? lens->shot(corrected * m_scale) / m_scale : corrected; }
    const QTransform fromCorrected;
    const std::optional<LensWarp> lens; ///< none where it has no part in the picture

private:
    ShotPlaces(const TileStack &stack, int step, const AssetPtr<TileStack> &edited);

    const double m_scale; ///< of the stack's mip level
};
