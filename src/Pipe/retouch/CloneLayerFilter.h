#pragma once

#include "Pipe/core/PipeFilter.h"

/// Covers the regions of the clone tool with pixels from elsewhere in the picture, as it was before any of them.
class CloneLayerFilter : public PipeFilter
{
public:
    QString name() const override { return QStringLiteral("CloneLayer"); }
    bool needsToRun(const ProcessingSettings &, const PipeSettings &) const override;
    bool isLargeRadius(const ProcessingSettings &, const PipeSettings &) const override { return true; }
    QList<BaseAssetPtr> prerequisites(const ProcessingSettings &, const PipeSettings &, StackTile &tile) const override;
    void run(const ProcessingSettings &, const PipeSettings &, StackTile &tile) const override;
};
