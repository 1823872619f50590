/*
 * Covers the masked pixels of the clone regions with pixels that lie at an offset in the result of
 * the previous step. prerequisites() collects the tiles that run() reads, and both get the source
 * area from sourceOf(), so the two have to stay in agreement. run() starts with a copy of the
 * previous step and blends into it, while its sources still come from that step. A region
 * therefore never picks up what another one has just covered.
 */
#include "Pipe/retouch/CloneLayerFilter.h"

#include "Pipe/core/LayerKernels.h"
#include "Pipe/core/SourceWindow.h"
#include "Pipe/core/TileMapper.h"
#include "Pipe/core/TileStack.h"
#include "Pipe/retouch/RetouchRegions.h"
#include "core/image/BImage.h"
#include "settings/model/SettingsRegion.h"

#include <cmath>

/// Returns the area from which a region takes the pixels for the tile.
static QRect sourceOf(const SettingsRegion &region, const StackTile &tile, int mip)
{
    // The cast to a reference throws for a region without an offset; RetouchRegions has already
    // left those out.
    const QPoint offset = dynamic_cast<const ICloneRegion &>(region).offset();
    // The offset is scaled to the mip level, and halves are rounded up for both signs: at mip 1, 5
    // becomes 3 and -5 becomes -2.
    const auto scaled = [scale = 1.0 / (1 << mip)](int distance) { return int(std::floor(distance * scale + 0.5)); };
    return SourceWindow::areaOf(tile).translated(scaled(offset.x()), scaled(offset.y()));
}

bool CloneLayerFilter::needsToRun(const ProcessingSettings &settings, const PipeSettings &) const
{
    return !RetouchRegions(settings, ICloneRegion::Clone).regions.empty();
}

QList<BaseAssetPtr> CloneLayerFilter::prerequisites(const ProcessingSettings &settings, const PipeSettings &pipe, StackTile &tile) const
{
    // The tile's own predecessor is needed even if no region touches the tile, because run()
    // copies it first.
    QList<BaseAssetPtr> tiles{tile.stack()->tileAt(tile.col, tile.row, step - 1)};
    const RetouchRegions clones(settings, ICloneRegion::Clone);
    for (const SettingsRegion *region : clones.regions) {
        if (!region->alphaInTile(tile, clones.layer, pipe))
            continue;
        for (const BaseAssetPtr &source : SourceWindow::tiles(tile, step, sourceOf(*region, tile, pipe.mip))) {
            if (!tiles.contains(source))
                tiles += source;
        }
    }
    return tiles;
}

void CloneLayerFilter::run(const ProcessingSettings &settings, const PipeSettings &pipe, StackTile &tile) const
{
    const std::shared_ptr<BImage> image = tile.imageOfFormat(3, 2, pipe.tilePad);
    image->copy(TileMapper(tile.prerequisites(), pipe.mip).imageAt(tile.col, tile.row, step - 1));
    const RetouchRegions clones(settings, ICloneRegion::Clone);
    std::unique_ptr<BImage> alpha;
    for (const SettingsRegion *region : clones.regions) {
        if (!region->alphaInTile(tile, clones.layer, pipe))
            continue;
        // One mask serves all regions of the tile. It is created for the first region that touches
        // the tile, and has to be cleared before each use so that no earlier region shows through.
        if (!alpha)
            alpha = std::make_unique<BImage>(1, pipe.tileSize.width(), pipe.tileSize.height(), 1, 2, true, pipe.tilePad);
        alpha->clear(0, 0, 0);
        if (const TMReturnStatus status = region->renderAlpha(tile, alpha.get(), pipe, false, clones.layer); status.status != TMReturnStatus::Done)
            throw status;
        const SourceWindow source(tile, step, sourceOf(*region, tile, pipe.mip));
        const int count = source.area.width();
        for (int y = 0; y < source.area.height(); ++y) {
            const quint16 *const mask = alpha->data16 + y * qsizetype(alpha->rowBytes / 2);
            for (int c = 0; c < 3 && LayerKernels::hasMask(mask, count); ++c) {
                LayerKernels::blend(image->data16 + c * (image->planeBytes / 2) + y * qsizetype(image->rowBytes / 2),
                                    source.at(c, source.area.left(), source.area.top() + y), mask, count);
            }
        }
    }
    tile.uses().clear();
}
