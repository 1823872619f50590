/*
 * Copies the pixels of the chosen crop, without resampling, into the tiles of the cropped picture.
 * cropRect turns the settings into a rectangle in the input's pixels, and size, transform,
 * prerequisites and run derive from it, so they must get the same input size. needsToRun has to
 * come first, since cropRect dereferences the main layer's options.
 */
#include "Pipe/geometry/CropFilter.h"

#include "Pipe/core/LayerOptions.h"
#include "Pipe/core/SourceWindow.h"
#include "Pipe/core/TileStack.h"
#include "core/image/BImage.h"
#include "settings/edits/CropFit.h"

#include <cmath>

static int rounded(double value) { return int(std::floor(value + 0.5)); }

bool CropFilter::needsToRun(const ProcessingSettings &settings, const PipeSettings &pipe) const
{
    const SettingsLayer *const main = settings.mainLayer();
    if (!pipe.crop || !main || !main->options)
        return false;
    const LayerOptions options(settings, main);
    // The 1 x 1 size just probes whether the crop has an area.
    return options.own(Options::cropon) && !CropFit::pixelSize(*main->options, {1, 1}).isEmpty();
}

QRect CropFilter::cropRect(const ProcessingSettings &settings, const PipeSettings &pipe, const QSize &input)
{
    if (input.isEmpty()) // a tiny picture at a coarse level
        return {QPoint(), input};
    const LayerOptions options(settings);
    // The crop is worked out for the full-size picture, so the input is scaled up by its level:
    // 1000 pixels at mip 1 stand for 2000.
    const double scale = 1 << pipe.mip;
    const QSizeF picture = QSizeF(input) * scale;
    QSizeF size = CropFit::pixelSize(*settings.mainLayer()->options, picture);
    double left = options.get(Options::cropleft) * picture.width(), top = options.get(Options::croptop) * picture.height();
    // A left and top of -1 ask for a centred crop; positions that aren't finite are treated the
    // same way.
    const bool isCentred = options.get(Options::cropleft) == -1 && options.get(Options::croptop) == -1;
    if (isCentred || !std::isfinite(left) || !std::isfinite(top)) {
        left = (picture.width() - size.width()) / 2;
        top = (picture.height() - size.height()) / 2;
    }
    // Shrinks a crop that is too large and keeps its shape: 2400 x 1200 in a picture of 2000 x
    // 1600 is divided by 1.2 and becomes 2000 x 1000.
    size /= std::max({size.width() / picture.width(), size.height() / picture.height(), 1.0});

    // Whole pixels, at least one, and all of them inside the picture
    const int width = std::clamp(rounded(size.width() / scale), 1, std::max(input.width(), 1));
    const int height = std::clamp(rounded(size.height() / scale), 1, std::max(input.height(), 1));
    // Limits the position to the room left beside the crop, so that rounding can't push the crop
    // past the edge.
    const auto place = [scale](double at, int room) { return rounded(std::clamp(at / scale, 0.0, std::max<double>(room, 0))); };
    return {place(left, input.width() - width), place(top, input.height() - height), width, height};
}

QSize CropFilter::size(const ProcessingSettings &settings, const PipeSettings &pipe, const QSize &input) const
{
    return cropRect(settings, pipe, input).size();
}

QTransform CropFilter::transform(const ProcessingSettings &settings, const PipeSettings &pipe, const QSize &input) const
{
    const QPoint corner = cropRect(settings, pipe, input).topLeft();
    return QTransform::fromTranslate(-corner.x(), -corner.y());
}

/// Returns the part of the step's input that a tile shows: at most the crop and the padding around it.
static QRect shownArea(const StackTile &tile, const QRect &crop)
{
    const int pad = tile.stack()->pipeSettings.tilePad;
    return SourceWindow::areaOf(tile).translated(crop.topLeft()) & crop.marginsAdded(QMargins() + pad);
}

QList<BaseAssetPtr> CropFilter::prerequisites(const ProcessingSettings &settings, const PipeSettings &pipe, StackTile &tile) const
{
    return SourceWindow::tiles(tile, step, shownArea(tile, cropRect(settings, pipe, tile.stack()->stepSize(step - 1))));
}

void CropFilter::run(const ProcessingSettings &settings, const PipeSettings &pipe, StackTile &tile) const
{
    const SourceWindow source(tile, step, shownArea(tile, cropRect(settings, pipe, tile.stack()->stepSize(step - 1))));
    const std::shared_ptr<BImage> image = tile.imageOfFormat(3, 2, pipe.tilePad);
    // If the crop ends inside this tile, the copy fills just the upper left part, and the rest
    // needs a defined value.
    if (source.area.size() != SourceWindow::areaOf(tile).size())
        image->clear(0, 0, 0);
    for (int c = 0; c < 3; ++c) {
        for (int y = 0; y < source.area.height(); ++y) {
            std::copy_n(source.at(c, source.area.left(), source.area.top() + y), source.area.width(),
                        image->data16 + c * (image->planeBytes / 2) + y * qsizetype(image->rowBytes / 2));
        }
    }
}
