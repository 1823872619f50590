/*
 * Resizes the picture by the camera reader's pixel scales, which can differ between width and
 * height. It runs if at least one of them isn't 1 and both are positive, and size gives the
 * rounded result.
 */
#pragma once

#include "Pipe/core/PipeFilter.h"

/// Stretches pictures of the few cameras whose raw data has no square pixels.
class PreScalingFilter : public PipeFilter
{
public:
    QString name() const override { return QStringLiteral("PreScalingFilter"); }
    bool needsToRun(const ProcessingSettings &, const PipeSettings &) const override;
    bool isLargeRadius(const ProcessingSettings &, const PipeSettings &) const override { return true; }
    QSize size(const ProcessingSettings &, const PipeSettings &, const QSize &input) const override;
    QList<BaseAssetPtr> prerequisites(const ProcessingSettings &, const PipeSettings &, StackTile &tile) const override;
    void run(const ProcessingSettings &, const PipeSettings &, StackTile &tile) const override;
};
