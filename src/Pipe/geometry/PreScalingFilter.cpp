/*
 * Stretches the picture by the reader's two pixel scales with bilinear interpolation. Places
 * holds, for a tile with its padding, the input column or row at or before each output one and the
 * weight of the next. Its area decides which input tiles are requested and which window run opens,
 * so both have to build it from the same tile and step.
 */
#include "Pipe/geometry/PreScalingFilter.h"

#include "Pipe/core/SourceWindow.h"
#include "Pipe/core/TileStack.h"
#include "cameras/readers/CameraReader.h"
#include "core/image/BImage.h"

#include <cmath>
#include <vector>

namespace {

struct Scales
{
    double x = 1;
    double y = 1;
};

Scales scalesOf(const PipeSettings &pipe)
{
    const CameraReader *const reader = pipe.cameraReader.get();
    return reader ? Scales{reader->pixelScaleX, reader->pixelScaleY} : Scales();
}

/// The source of an output column or row, which is between two columns or rows of the input.
struct Place
{
    int first;
    double part; ///< weight of the second one
};

/// Returns the sources for the columns or rows of a tile, with its padding. Outside the picture, repeats its edge.
std::vector<Place> placesOf(int first, int count, int pad, double scale, int inputSize)
{
    std::vector<Place> places;
    for (int i = first - pad; i < first + count + pad; ++i) {
        // With scale 1.5 and an input of 3000, position 1000 lies at 666.67, which gives first 666
        // and part 0.67.
        const double at = std::clamp(i / scale, 0.0, inputSize - 1.0);
        places.push_back({int(at), at - int(at)});
    }
    return places;
}

struct Places
{
    Places(const PipeSettings &pipe, const StackTile &tile, int step)
    {
        const Scales scales = scalesOf(pipe);
        const QSize input = tile.stack()->stepSize(step - 1);
        columns = placesOf(tile.x, pipe.tileSize.width(), pipe.tilePad, scales.x, input.width());
        rows = placesOf(tile.y, pipe.tileSize.height(), pipe.tilePad, scales.y, input.height());
    }
    QRect area() const
    {
        // Positions ascend, so front and back are the extremes. The extra 1 takes in the second
        // sample, which has no weight where a place is the input's last column or row.
        return {QPoint(columns.front().first, rows.front().first), QPoint(columns.back().first + 1, rows.back().first + 1)};
    }

    std::vector<Place> columns;
    std::vector<Place> rows;
};

}

bool PreScalingFilter::needsToRun(const ProcessingSettings &, const PipeSettings &pipe) const
{
    const Scales scales = scalesOf(pipe);
    // Scales of 0 or less would break the division in placesOf.
    return (scales.x != 1 || scales.y != 1) && scales.x > 0 && scales.y > 0;
}

QSize PreScalingFilter::size(const ProcessingSettings &, const PipeSettings &pipe, const QSize &input) const
{
    const Scales scales = scalesOf(pipe);
    // Rounds halves up: 1001 * 1.5 = 1501.5 becomes 1502.
    return {int(std::floor(input.width() * scales.x + 0.5)), int(std::floor(input.height() * scales.y + 0.5))};
}

QList<BaseAssetPtr> PreScalingFilter::prerequisites(const ProcessingSettings &, const PipeSettings &pipe, StackTile &tile) const
{
    return SourceWindow::tiles(tile, step, Places(pipe, tile, step).area());
}

void PreScalingFilter::run(const ProcessingSettings &, const PipeSettings &pipe, StackTile &tile) const
{
    const std::shared_ptr<BImage> image = tile.imageOfFormat(3, 2, pipe.tilePad);
    const Places places(pipe, tile, step);
    const SourceWindow source(tile, step, places.area());
    const int left = source.area.left(), down = source.rowLength();
    for (int c = 0; c < 3; ++c) {
        quint16 *to = image->data16 + c * (image->planeBytes / 2);
        for (const Place &row : places.rows) {
            const quint16 *const line = source.at(c, left, row.first);
            for (size_t x = 0; x < places.columns.size(); ++x) {
                const quint16 *const from = line + places.columns[x].first - left;
                const double part = places.columns[x].part;
                const double above = from[0] + (from[1] - from[0]) * part;
                const double below = from[down] + (from[down + 1] - from[down]) * part;
                // Samples of 100 and 200 above, and 200 and 300 below, with parts of 0.5 and 0.25
                // give 150, 250 and then 175. Fractions are cut off.
                to[x] = quint16(above + (below - above) * row.part);
            }
            to += image->rowBytes / 2;
        }
    }
}
