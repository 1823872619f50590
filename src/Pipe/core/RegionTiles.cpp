// Draws the masks of regions into tiles of the pipeline.

#include "Asset/version/PipeVersion.h"
#include "Pipe/core/LayerFilter.h"
#include "Pipe/core/ShotPlaces.h"
#include "Pipe/core/TileStack.h"
#include "core/image/BImage.h"
#include "settings/model/MaskJoining.h"
#include "settings/model/SettingsLayer.h"

#include <QPolygonF>

namespace {

/// Converts positions in the photo as it was shot to positions in a tile.
struct ShotInTile : ShotPlaces
{
    explicit ShotInTile(const StackTile &tile)
        : ShotPlaces(*tile.stack(), tile.step), toTile(fromCorrected * QTransform::fromTranslate(-tile.x, -tile.y))
    {
    }

    const QTransform toTile; ///< from the corrected picture
};

/// Converts the points of a tile's rows to the shot, from top to bottom. Only calculates some points and interpolates
/// the others, because the distortion between them is invisible.
class BentRows
{
public:
    static constexpr int piece = 16;

    /// `down`: the distance from one row to the next in the corrected picture.
    BentRows(const ShotPlaces &places, QPointF down) : m_places(places), m_down(down) {}

    /// Returns the first point of each piece, and the end of the last one.
    const std::vector<QPointF> &next(QPointF first, QPointF step, int count)
    {
        const int inPiece = m_row++ % piece;
        if (inPiece == 0) {
            m_upper = m_row == 1 ? points(first, step, count) : m_lower;
            m_lower = points(first + piece * m_down, step, count);
        }
        m_between.resize(m_upper.size());
        for (size_t i = 0; i < m_upper.size(); ++i)
            m_between[i] = m_upper[i] + (m_lower[i] - m_upper[i]) * (double(inPiece) / piece);
        return m_between;
    }

private:
    std::vector<QPointF> points(QPointF first, QPointF step, int count) const
    {
        std::vector<QPointF> points;
        for (int x = 0; x < count + piece; x += piece)
            points.push_back(m_places.bent(first + x * step));
        return points;
    }

    const ShotPlaces &m_places;
    const QPointF m_down;
    std::vector<QPointF> m_upper, m_lower, m_between;
    int m_row = 0;
};

}

/// Returns the part of the shot that a tile shows, including its padding.
static QRectF shownPart(const ShotInTile &places, const PipeSettings &pipe)
{
    const int pad = pipe.tilePad;
    const QRectF whole(-pad, -pad, pipe.tileSize.width() + 2 * pad, pipe.tileSize.height() + 2 * pad);
    const QTransform back = places.toTile.inverted();
    if (!places.lens)
        return back.mapRect(whole);
    constexpr int pieces = 8;
    QPolygonF outline;
    for (int i = 0; i <= pieces; ++i) {
        const double x = whole.left() + whole.width() * i / pieces, y = whole.top() + whole.height() * i / pieces;
        for (const QPointF at : {QPointF(x, whole.top()), QPointF(x, whole.bottom()), QPointF(whole.left(), y), QPointF(whole.right(), y)})
            outline << places.bent(back.map(at));
    }
    return outline.boundingRect().marginsAdded(QMarginsF() + (4 << pipe.mip)); // the outline bends between its points
}

bool SettingsRegion::alphaInTile(StackTile &tile, const SettingsLayer *layer, const PipeSettings &pipe) const
{
    if (!enabled())
        return false;
    if (layer && layer->options && layer->options->get(Options::invertRegions))
        return true;
    return shownPart(ShotInTile(tile), pipe).intersects(maskBounds());
}

TMReturnStatus SettingsRegion::renderAlpha(StackTile &tile, BImage *alpha, const PipeSettings &pipe, bool invert,
                                           const SettingsLayer *layer) const
{
    const ShotInTile places(tile);
    const MaskReader mask = maskReader(tile.uses(), pipe.mip, pipe.version->mipSize(0));
    const double opacity = layer ? LayerFilter::opacity(*layer) : 1;
    if (!places.lens) {
        joinMask(*alpha, places.toTile, mask, opacity, invert);
        return {TMReturnStatus::Done};
    }
    const QTransform toCorrected = places.toTile.inverted();
    BentRows rows(places, toCorrected.map(QPointF(0, 1)) - toCorrected.map(QPointF(0, 0)));
    const MaskReader bent = [&](QPointF first, QPointF step, int count, quint16 *values) {
        const std::vector<QPointF> &points = rows.next(first, step, count);
        for (int x = 0, i = 0; x < count; x += BentRows::piece, ++i)
            mask(points[i], (points[i + 1] - points[i]) / BentRows::piece, std::min(BentRows::piece, count - x), values + x);
    };
    const QRect whole(-alpha->pad, -alpha->padLines, alpha->width + 2 * alpha->pad, alpha->height + 2 * alpha->padLines);
    joinMaskIn(whole, *alpha, toCorrected, bent, opacity, (blendMode() == Subtractive) != invert);
    return {TMReturnStatus::Done};
}

QList<BaseAssetPtr> SettingsRegion::dependencies(const BaseAssetPtr &) const { return {}; }
