#pragma once

#include "Pipe/core/PipeFilter.h"

/// The source of the output pipeline: the edited picture before its conversion to the monitor's colours.
class VersionStackSrcFilter : public PipeFilter
{
public:
    QString name() const override { return QStringLiteral("VersionStackSrc"); }
    bool needsToRun(const ProcessingSettings &, const PipeSettings &) const override { return true; }
    bool isPixelSource(const ProcessingSettings &, const PipeSettings &) const override { return true; }
    QSize size(const ProcessingSettings &, const PipeSettings &pipe, const QSize &input) const override;
    int sourceRevision(const PipeSettings &pipe) const override;
    QList<BaseAssetPtr> prerequisites(const ProcessingSettings &, const PipeSettings &pipe, StackTile &tile) const override;
    void run(const ProcessingSettings &, const PipeSettings &, StackTile &tile) const override;
};

/// Caches the picture before red eyes are corrected, for the renderer that corrects them.
class RedeyeBufFilter : public PipeFilter
{
public:
    QString name() const override { return QStringLiteral("RedeyeBuf"); }
    bool needsToRun(const ProcessingSettings &, const PipeSettings &) const override { return true; }
    bool isSlow(const ProcessingSettings &, const PipeSettings &) const override { return true; }
    bool isTempBuffer(const ProcessingSettings &, const PipeSettings &) const override { return true; }
};
