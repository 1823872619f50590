/*
 * Reflects the picture horizontally if the main layer asks for it. A tile draws on the mirrored
 * place in the input, so prerequisites names the tiles there for run to read, and the picture's
 * size isn't overridden.
 */
#pragma once

#include "Pipe/core/PipeFilter.h"

/// Swaps the left and the right side of the picture.
class MirrorFilter : public PipeFilter
{
public:
    QString name() const override { return QStringLiteral("Mirror"); }
    bool needsToRun(const ProcessingSettings &, const PipeSettings &) const override;
    bool isLargeRadius(const ProcessingSettings &, const PipeSettings &) const override { return true; }
    QTransform transform(const ProcessingSettings &, const PipeSettings &, const QSize &input) const override;
    QList<BaseAssetPtr> prerequisites(const ProcessingSettings &, const PipeSettings &, StackTile &tile) const override;
    void run(const ProcessingSettings &, const PipeSettings &, StackTile &tile) const override;
};
