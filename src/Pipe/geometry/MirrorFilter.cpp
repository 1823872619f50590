/*
 * Reverses the order of the columns, tile by tile. A tile's area, padding included, is reflected
 * to find the input it needs, and prerequisites and run use that same area, so that what run reads
 * has been asked for.
 */
#include "Pipe/geometry/MirrorFilter.h"

#include "Pipe/core/LayerOptions.h"
#include "Pipe/core/SourceWindow.h"
#include "Pipe/core/TileStack.h"
#include "core/image/BImage.h"

bool MirrorFilter::needsToRun(const ProcessingSettings &settings, const PipeSettings &) const
{
    const SettingsLayer *const main = settings.mainLayer();
    return main && main->options && LayerOptions(settings, main).own(Options::bMirrorOn);
}

QTransform MirrorFilter::transform(const ProcessingSettings &, const PipeSettings &, const QSize &input) const
{
    // Maps edges rather than pixels: x becomes width - x, so 0 and the width trade places.
    return {-1, 0, 0, 1, double(input.width()), 0};
}

/// Returns the area of the input that contains the tile's pixels.
static QRect mirroredArea(const StackTile &tile, int step)
{
    const QRect area = SourceWindow::areaOf(tile);
    // Pixel numbers need the extra 1: in a width of 1000, columns 100 to 355 come from 644 to 899.
    return {QPoint(tile.stack()->stepSize(step).width() - 1 - area.right(), area.top()), area.size()};
}

QList<BaseAssetPtr> MirrorFilter::prerequisites(const ProcessingSettings &, const PipeSettings &, StackTile &tile) const
{
    return SourceWindow::tiles(tile, step, mirroredArea(tile, step));
}

void MirrorFilter::run(const ProcessingSettings &, const PipeSettings &pipe, StackTile &tile) const
{
    const SourceWindow source(tile, step, mirroredArea(tile, step));
    const std::shared_ptr<BImage> image = tile.imageOfFormat(3, 2, pipe.tilePad);
    const int count = source.area.width();
    for (int c = 0; c < 3; ++c) {
        for (int y = 0; y < source.area.height(); ++y) {
            const quint16 *const from = source.at(c, source.area.left(), source.area.top() + y);
            std::reverse_copy(from, from + count, image->data16 + c * (image->planeBytes / 2) + y * qsizetype(image->rowBytes / 2));
        }
    }
}
