#pragma once

#include "Pipe/core/PipeFilter.h"

/// The source of photos that aren't raw files. A renderer of the tile stack decodes the file. The step caches its
/// tiles, with the bit depth of the file.
class RenderedSourceFilter : public PipeFilter
{
public:
    bool isSlow(const ProcessingSettings &, const PipeSettings &) const override { return true; }
    bool isPixelSource(const ProcessingSettings &, const PipeSettings &) const override { return true; }
    /// TIFF files have their full size at every mip level: the step "Mip" reduces it.
    QSize size(const ProcessingSettings &, const PipeSettings &pipe, const QSize &input) const override;
    void run(const ProcessingSettings &, const PipeSettings &, StackTile &tile) const override;
    void tileTouched(const ProcessingSettings &, const PipeSettings &, StackTile &tile) const override;
    /// The tiles of a master's file are purged together with its renderer, whatever steps follow.
    Allocator *tileAllocator(const ProcessingSettings &, const PipeSettings &pipe) const override;

protected:
    /// The name of the stack's child asset that decodes the file.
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

/// Also used for stored thumbnails and previews.
class JpegSrcFilter : public RenderedSourceFilter
{
public:
    QString name() const override { return QStringLiteral("JpegSrc"); }
    bool needsToRun(const ProcessingSettings &, const PipeSettings &pipe) const override;

protected:
    QString rendererName() const override { return QStringLiteral("JpegRenderer"); }
};
