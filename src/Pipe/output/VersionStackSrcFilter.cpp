/*
 * Feeds the output pipeline with tiles of the version's editing stack at the same mip:
 * prerequisites() names the matching tile there, and run() hands its image on. Size and revision
 * come from that stack too, so these three calls throw NoTileStack if it doesn't exist.
 */
#include "Pipe/output/VersionStackSrcFilter.h"

#include "Asset/version/PipeVersion.h"
#include "Pipe/core/ImagePipeline.h"
#include "Pipe/core/TileStack.h"
#include "core/values/BError.h"

static AssetPtr<TileStack> editingStack(const PipeSettings &pipe)
{
    const AssetPtr<TileStack> stack = pipe.version ? pipe.version->tileStack(pipe.mip) : AssetPtr<TileStack>();
    if (!stack)
        throw BError(QStringLiteral("There is no edited picture"), BError::NoTileStack);
    return stack;
}

QSize VersionStackSrcFilter::size(const ProcessingSettings &, const PipeSettings &pipe, const QSize &) const
{
    return editingStack(pipe)->size();
}

int VersionStackSrcFilter::sourceRevision(const PipeSettings &pipe) const { return editingStack(pipe)->revision(); }

QList<BaseAssetPtr> VersionStackSrcFilter::prerequisites(const ProcessingSettings &, const PipeSettings &pipe, StackTile &tile) const
{
    const AssetPtr<TileStack> stack = editingStack(pipe);
    // Takes the step just before WorkingToMonitor: if that were step 12, the tile of step 11 would
    // be requested.
    return {stack->tileAt(tile.col, tile.row, stack->pipeline().stepOf("WorkingToMonitor") - 1)};
}

void VersionStackSrcFilter::run(const ProcessingSettings &, const PipeSettings &, StackTile &tile) const
{
    const AssetPtr<StackTile> source(tile.prerequisites().value(0));
    const std::shared_ptr<BImage> image = source ? source->image() : nullptr;
    // Covers an empty list as well, for which value(0) gives null.
    if (!image)
        throw BError(QStringLiteral("Old tile list"), BError::StaleTileList);
    tile.setImage(image);
}
