// The masks of regions in tiles of the pipeline.

#include "Asset/version/PipeVersion.h"
#include "Pipe/core/LayerFilter.h"
#include "Pipe/core/TileStack.h"
#include "settings/model/SettingsLayer.h"

/// From the picture as it was shot to the pixels of a tile.
static QTransform toTile(const StackTile &tile, const PipeSettings &pipe)
{
    const double scale = 1.0 / (1 << pipe.mip);
    return QTransform::fromScale(scale, scale) * tile.stack()->stepTransform(tile.step) * QTransform::fromTranslate(-tile.x, -tile.y);
}

bool SettingsRegion::alphaInTile(StackTile &tile, const SettingsLayer *layer, const PipeSettings &pipe) const
{
    if (!enabled())
        return false;
    if (layer && layer->options && layer->options->get(Options::invertRegions))
        return true;
    const int pad = pipe.tilePad;
    const QRectF whole(-pad, -pad, pipe.tileSize.width() + 2 * pad, pipe.tileSize.height() + 2 * pad);
    return toTile(tile, pipe).mapRect(maskBounds()).intersects(whole);
}

TMReturnStatus SettingsRegion::renderAlpha(StackTile &tile, BImage *alpha, const PipeSettings &pipe, bool invert,
                                           const SettingsLayer *layer) const
{
    const QSize shot = pipe.version->mipSize(0);
    joinMask(*alpha, toTile(tile, pipe), maskReader(tile.uses(), pipe.mip, shot), layer ? LayerFilter::opacity(*layer) : 1, invert);
    return {TMReturnStatus::Done};
}

QList<BaseAssetPtr> SettingsRegion::dependencies(const BaseAssetPtr &) const { return {}; }
