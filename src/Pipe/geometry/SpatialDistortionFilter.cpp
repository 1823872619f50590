/*
 * Turns the picture and corrects lens distortion in one resampling. SourceMapping goes backwards
 * from output pixels to their sources: it undoes the rotation, and then a lens, if there is one,
 * moves the place by a stretch and a factor per channel. prerequisites and run take the needed
 * input from the same area, and run fills the tile row by row with the geometry kernels. Size and
 * transform follow from the rotation alone.
 */
#include "Pipe/geometry/SpatialDistortionFilter.h"

#include "Pipe/core/LayerOptions.h"
#include "Pipe/core/LensWarp.h"
#include "Pipe/core/SourceWindow.h"
#include "Pipe/core/TileStack.h"
#include "Pipe/geometry/GeometryKernels.h"
#include "core/image/BImage.h"
#include "settings/edits/Rotation.h"

#include <QPolygonF>

#include <cmath>
#include <vector>

using GeometryKernels::Origins;

static double angleOf(const ProcessingSettings &settings)
{
    const SettingsLayer *const main = settings.mainLayer();
    const double angle = main && main->options ? rotationAngle(*main->options) : 0;
    // NaN and infinity count as no rotation, so that they can't spoil the size of the canvas.
    return std::isfinite(angle) ? angle : 0;
}

bool SpatialDistortionFilter::needsToRun(const ProcessingSettings &settings, const PipeSettings &) const
{
    const SettingsLayer *const main = settings.mainLayer();
    // The 1 x 1 size serves to ask whether there is a lens correction at all.
    return main && main->options && (angleOf(settings) != 0 || LensWarp::of(LayerOptions(settings), {1, 1}));
}

QTransform SpatialDistortionFilter::transform(const ProcessingSettings &settings, const PipeSettings &, const QSize &input) const
{
    return rotationTransform(angleOf(settings), input);
}

QSize SpatialDistortionFilter::size(const ProcessingSettings &settings, const PipeSettings &pipe, const QSize &input) const
{
    // The canvas is the box around the turned picture: a quarter turn makes 3000 x 2000 into 2000
    // x 3000.
    const QSizeF canvas = transform(settings, pipe, input).mapRect(QRectF(QPointF(), input)).size();
    return {int(std::floor(canvas.width() + 0.5)), int(std::floor(canvas.height() + 0.5))};
}

namespace {

/// Calculates where the step's pixels are in its input.
struct SourceMapping
{
    SourceMapping(const ProcessingSettings &settings, const StackTile &tile, int step)
        : input(tile.stack()->stepSize(step - 1)), back(rotationTransform(angleOf(settings), input).inverted())
        , lens(LensWarp::of(LayerOptions(settings), input)), centre(lens ? lens->centre : QPointF())
    {
    }

    /// Sets the sources of a row of pixels, relative to the centre.
    void places(int x, int y, int count, Origins &to) const
    {
        // Qt maps x to m11 * x + m21 * y + dx and y to m12 * x + m22 * y + dy, hence the order.
        // Subtracting the centre gives the distances that the lens polynomial needs.
        GeometryKernels::line({back.m11(), back.m21(), back.dx() - centre.x()}, {back.m12(), back.m22(), back.dy() - centre.y()}, x, y, count, to);
        if (lens)
            GeometryKernels::stretch(to, count, lens->unit, {lens->factor.a, lens->factor.b, lens->factor.c});
    }

    /// Returns the part of the input that a tile needs, from the sources of some points and a margin for those between.
    QRect area(const StackTile &tile) const
    {
        constexpr int pieces = 8, between = 3;
        const QRectF area = SourceWindow::areaOf(tile);
        QPolygonF places;
        for (int i = 0; i < (pieces + 1) * (pieces + 1); ++i) {
            const QPointF part(i % (pieces + 1) / double(pieces), i / (pieces + 1) / double(pieces));
            const QPointF corrected = back.map(area.topLeft() + QPointF(part.x() * area.width(), part.y() * area.height()));
            // Channels can have different factors, so the box covers the sources of all three.
            for (int channel = 0; channel < 3; ++channel)
                places << (lens ? lens->shot(corrected, channel) : corrected);
        }
        const QRectF bounds = places.boundingRect();
        // Sources outside the input are moved to its edge, as locate does with positions outside
        // the area. The area keeps at least one pixel even if a tile lies wholly outside.
        const auto inside = [](double at, int size) { return int(std::clamp(at, 0.0, std::max(size - 1.0, 0.0))); };
        return {QPoint(inside(bounds.left() - between, input.width()), inside(bounds.top() - between, input.height())),
                QPoint(inside(bounds.right() + between, input.width()), inside(bounds.bottom() + between, input.height()))};
    }

    // Must be declared before back and lens, and lens before centre: members are initialised in
    // this order, and the later ones use the earlier.
    const QSize input;
    const QTransform back;
    const std::optional<LensWarp> lens;
    const QPointF centre; ///< of the lens
};

}

QList<BaseAssetPtr> SpatialDistortionFilter::prerequisites(const ProcessingSettings &settings, const PipeSettings &, StackTile &tile) const
{
    return SourceWindow::tiles(tile, step, SourceMapping(settings, tile, step).area(tile));
}

void SpatialDistortionFilter::run(const ProcessingSettings &settings, const PipeSettings &pipe, StackTile &tile) const
{
    const SourceMapping mapping(settings, tile, step);
    const SourceWindow source(tile, step, mapping.area(tile));
    const std::shared_ptr<BImage> image = tile.imageOfFormat(3, 2, pipe.tilePad);
    const quint16 background = pipe.fileType == PipeSettings::CameraRaw ? 3507 : 32768;
    const QRect area = SourceWindow::areaOf(tile);
    const QPointF corner = mapping.centre - QPointF(0.5, 0.5); // the place of a pixel is that of its upper left corner
    // Without a lens, the factor 1 and the zero stretch of new Origins leave the positions as they
    // are.
    const auto factor = [&](int channel) { return mapping.lens ? mapping.lens->factor.d[size_t(channel)] : 1; };
    Origins places(size_t(area.width()));
    GeometryKernels::Spots spots(size_t(area.width()));
    for (int y = 0; y < area.height(); ++y) {
        mapping.places(area.left(), area.top() + y, area.width(), places);
        for (int c = 0; c < 3; ++c) {
            // A channel whose factor equals that of the one before reuses its spots.
            if (c == 0 || factor(c) != factor(c - 1))
                GeometryKernels::locate(places, factor(c), corner, source.area, source.rowLength(), area.width(), spots);
            quint16 *const row = image->data16 + c * (image->planeBytes / 2) + y * qsizetype(image->rowBytes / 2);
            GeometryKernels::sample(source.at(c, source.area.left(), source.area.top()), source.rowLength(), spots, area.width(), row);
            // fillOutside knows no centre, which works here because the centre is the origin when
            // there is no lens.
            if (!mapping.lens) // a corrected picture repeats its edge up to the corners
                GeometryKernels::fillOutside(places, area.width(), mapping.input, background, row);
        }
    }
}
