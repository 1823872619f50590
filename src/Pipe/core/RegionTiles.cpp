// The masks of regions in tiles of the pipeline.

#include "Asset/version/PipeVersion.h"
#include "Pipe/core/LayerFilter.h"
#include "Pipe/core/ImagePipeline.h"
#include "Pipe/core/TileStack.h"
#include "Pipe/geometry/LensWarp.h"
#include "core/values/BError.h"
#include "settings/model/MaskJoining.h"
#include "settings/model/SettingsLayer.h"

#include <QPolygonF>

namespace {

/// Where the photo as it was shot lies in a tile. A linear way leads from the corrected picture to the tile's pixels; the lens
/// stands before it.
struct ShotInTile
{
    ShotInTile(const StackTile &tile, const PipeSettings &pipe)
    {
        const AssetPtr<TileStack> stack = tile.stack();
        const double scale = 1.0 / (1 << pipe.mip);
        toTile = QTransform::fromScale(scale, scale);
        AssetPtr<TileStack> edited = stack;
        int step = tile.step;
        if (stack->pipeline().stepOf(QStringLiteral("VersionStackSrc")) >= 0) { // it begins with the edited picture
            edited = pipe.version->tileStack(pipe.mip);
            if (!edited)
                throw BError(QStringLiteral("There is no edited picture"), BError::NoTileStack);
            step = edited->pipeline().lastStep;
            toTile *= edited->transform();
        }
        toTile = toTile * stack->stepTransform(tile.step) * QTransform::fromTranslate(-tile.x, -tile.y);
        if (const std::optional<LensWarp> lens = LensWarp::of(*edited, step))
            shot = [lens = *lens, scale](QPointF corrected) { return lens.shot(corrected * scale) / scale; };
    }

    QTransform toTile;
    std::function<QPointF(QPointF)> shot; ///< from the corrected picture; none where the lens has no part in it
};

}

/// The part of the shot that a tile shows, with its padding.
static QRectF shownPart(const ShotInTile &places, const PipeSettings &pipe)
{
    const int pad = pipe.tilePad;
    const QRectF whole(-pad, -pad, pipe.tileSize.width() + 2 * pad, pipe.tileSize.height() + 2 * pad);
    const QTransform back = places.toTile.inverted();
    if (!places.shot)
        return back.mapRect(whole);
    constexpr int pieces = 8;
    QPolygonF outline;
    for (int i = 0; i <= pieces; ++i) {
        const double x = whole.left() + whole.width() * i / pieces, y = whole.top() + whole.height() * i / pieces;
        for (const QPointF at : {QPointF(x, whole.top()), QPointF(x, whole.bottom()), QPointF(whole.left(), y), QPointF(whole.right(), y)})
            outline << places.shot(back.map(at));
    }
    return outline.boundingRect().marginsAdded(QMarginsF() + (4 << pipe.mip)); // between the points it is bent
}

bool SettingsRegion::alphaInTile(StackTile &tile, const SettingsLayer *layer, const PipeSettings &pipe) const
{
    if (!enabled())
        return false;
    if (layer && layer->options && layer->options->get(Options::invertRegions))
        return true;
    return shownPart(ShotInTile(tile, pipe), pipe).intersects(maskBounds());
}

TMReturnStatus SettingsRegion::renderAlpha(StackTile &tile, BImage *alpha, const PipeSettings &pipe, bool invert,
                                           const SettingsLayer *layer) const
{
    const ShotInTile places(tile, pipe);
    const MaskReader mask = maskReader(tile.uses(), pipe.mip, pipe.version->mipSize(0));
    const double opacity = layer ? LayerFilter::opacity(*layer) : 1;
    if (!places.shot) {
        joinMask(*alpha, places.toTile, mask, opacity, invert);
        return {TMReturnStatus::Done};
    }
    const MaskReader bent = [&](QPointF first, QPointF step, int count, quint16 *values) {
        constexpr int piece = 16; // over which a lens bends nothing that could be seen
        for (int x = 0; x < count; x += piece) {
            const QPointF from = places.shot(first + x * step), to = places.shot(first + (x + piece) * step);
            mask(from, (to - from) / piece, std::min(piece, count - x), values + x);
        }
    };
    const QRect whole(-alpha->pad, -alpha->padLines, alpha->width + 2 * alpha->pad, alpha->height + 2 * alpha->padLines);
    joinMaskIn(whole, *alpha, places.toTile.inverted(), bent, opacity, (blendMode() == Subtractive) != invert);
    return {TMReturnStatus::Done};
}

QList<BaseAssetPtr> SettingsRegion::dependencies(const BaseAssetPtr &) const { return {}; }
