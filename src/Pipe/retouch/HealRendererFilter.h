#pragma once

#include "Pipe/core/PipeFilter.h"

/// Fills the regions of the heal tool from their surroundings. HealingRenderer does that for the whole picture.
class HealRendererFilter : public PipeFilter
{
public:
    QString name() const override { return QStringLiteral("HealRendererFilter"); }
    bool needsToRun(const ProcessingSettings &, const PipeSettings &) const override;
    bool isSlow(const ProcessingSettings &, const PipeSettings &) const override { return true; }
    QList<BaseAssetPtr> prerequisites(const ProcessingSettings &, const PipeSettings &, StackTile &tile) const override;
    void run(const ProcessingSettings &, const PipeSettings &, StackTile &tile) const override;
};
