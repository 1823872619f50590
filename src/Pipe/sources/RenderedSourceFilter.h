#pragma once

#include "Pipe/core/PipeFilter.h"

/// The source of photos that are pictures already. A renderer of the tile stack decodes the file; the step keeps its tiles,
/// in the file's own depth.
class RenderedSourceFilter : public PipeFilter
{
public:
    bool isSlow(const ProcessingSettings &, const PipeSettings &) const override { return true; }
    bool isPixelSource(const ProcessingSettings &, const PipeSettings &) const override { return true; }
    /// TIFFs have their full size at every mip level: the step "Mip" reduces it.
    QSize size(const ProcessingSettings &, const PipeSettings &pipe, const QSize &input) const override;
    void run(const ProcessingSettings &, const PipeSettings &, StackTile &tile) const override;
    void tileTouched(const ProcessingSettings &, const PipeSettings &, StackTile &tile) const override;
    /// A master's tiles last as long as its renderer, whatever comes after.
    Allocator *tileAllocator(const ProcessingSettings &, const PipeSettings &pipe) const override;

protected:
    /// The stack's child that decodes the file.
    virtual QString rendererName() const = 0;
};

class TiffSrcFilter : public RenderedSourceFilter
{
public:
    QString name() const override { return QStringLiteral("TiffSrc"); }
    bool needsToRun(const ProcessingSettings &, const PipeSettings &pipe) const override;

protected:
    QString rendererName() const override { return QStringLiteral("TiffRenderer"); }
};

/// Also shows stored thumbnails and previews.
class JpegSrcFilter : public RenderedSourceFilter
{
public:
    QString name() const override { return QStringLiteral("JpegSrc"); }
    bool needsToRun(const ProcessingSettings &, const PipeSettings &pipe) const override;

protected:
    QString rendererName() const override { return QStringLiteral("JpegRenderer"); }
};
