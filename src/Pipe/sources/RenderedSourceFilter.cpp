#include "Pipe/sources/RenderedSourceFilter.h"

#include "Asset/version/PipeVersion.h"
#include "Pipe/core/TileStack.h"
#include "Pipe/sources/RowRenderer.h"

bool TiffSrcFilter::needsToRun(const ProcessingSettings &, const PipeSettings &pipe) const
{
    return pipe.fileType == PipeSettings::PlainTiff;
}

bool JpegSrcFilter::needsToRun(const ProcessingSettings &, const PipeSettings &pipe) const
{
    return pipe.fileType == PipeSettings::PlainJpeg || pipe.extraAs<SimpleJpegExtraPipeSettings>();
}

QSize RenderedSourceFilter::size(const ProcessingSettings &, const PipeSettings &pipe, const QSize &) const
{
    if (const auto *stored = pipe.extraAs<SimpleJpegExtraPipeSettings>())
        return stored->jpegSize;
    if (!pipe.version)
        return {0, 0};
    // A catalog from another person may contain any size.
    const QSize full = pipe.version->mipSize(0).expandedTo({1 << pipe.mip, 1 << pipe.mip});
    return pipe.fileType == PipeSettings::PlainJpeg ? QSize(full.width() >> pipe.mip, full.height() >> pipe.mip) : full;
}

void RenderedSourceFilter::run(const ProcessingSettings &, const PipeSettings &, StackTile &tile) const
{
    AutoUser user;
    tile.setImage(renderedTile(tile, step, rendererName(), user)->image());
}

void RenderedSourceFilter::tileTouched(const ProcessingSettings &, const PipeSettings &, StackTile &tile) const
{
    if (const AssetPtr<RowRenderer> renderer(tile.stack()->childAsset(rendererName())); renderer)
        renderer->touched();
}

Allocator *RenderedSourceFilter::tileAllocator(const ProcessingSettings &, const PipeSettings &pipe) const
{
    return pipe.extra ? TileStack::s_tileAllocator : Asset::s_allocator;
}
