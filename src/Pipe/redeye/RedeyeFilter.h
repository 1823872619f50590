#pragma once

#include "Pipe/core/PipeFilter.h"

/// Corrects red eyes. RedeyeRenderer does that for the whole picture.
class RedeyeFilter : public PipeFilter
{
public:
    QString name() const override { return QStringLiteral("Redeye"); }
    bool needsToRun(const ProcessingSettings &, const PipeSettings &) const override;
    QList<BaseAssetPtr> prerequisites(const ProcessingSettings &, const PipeSettings &, StackTile &tile) const override;
    void run(const ProcessingSettings &, const PipeSettings &, StackTile &tile) const override;
};
