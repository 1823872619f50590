#pragma once

#include "Pipe/core/PipeFilter.h"

/// Stretches the tones so that a small part of the picture becomes black, and another one white. The levels come from the
/// histogram of the whole picture.
class AutoLevelFilter : public PipeFilter
{
public:
    QString name() const override { return QStringLiteral("AutoLevel"); }
    bool needsToRun(const ProcessingSettings &, const PipeSettings &) const override;
    QList<BaseAssetPtr> prerequisites(const ProcessingSettings &, const PipeSettings &, StackTile &tile) const override;
    void run(const ProcessingSettings &, const PipeSettings &, StackTile &tile) const override;
};
