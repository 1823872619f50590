/*
 * Declares a pipeline step whose result can differ in size and position from its input, so besides
 * `run` it reports the output size, the coordinate transform and the assets that a tile needs
 * beforehand. It keeps no state: each method receives the settings again, and their answers have
 * to agree for equal settings.
 */
#pragma once

#include "Pipe/core/PipeFilter.h"

/// Rotates the picture and corrects the distortion of the lens, in a single step.
class SpatialDistortionFilter : public PipeFilter
{
public:
    QString name() const override { return QStringLiteral("SpatialDistortion"); }
    bool needsToRun(const ProcessingSettings &, const PipeSettings &) const override;
    bool isSlow(const ProcessingSettings &, const PipeSettings &) const override { return true; }
    bool isLargeRadius(const ProcessingSettings &, const PipeSettings &) const override { return true; }
    QSize size(const ProcessingSettings &, const PipeSettings &, const QSize &input) const override;
    QTransform transform(const ProcessingSettings &, const PipeSettings &, const QSize &input) const override;
    QList<BaseAssetPtr> prerequisites(const ProcessingSettings &, const PipeSettings &, StackTile &tile) const override;
    void run(const ProcessingSettings &, const PipeSettings &, StackTile &tile) const override;
};
