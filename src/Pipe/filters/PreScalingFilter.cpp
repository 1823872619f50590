/*
 * Resizes a picture by the reader's horizontal and vertical pixel scales, with bilinear
 * interpolation. An output position is divided by its scale to find two neighbouring input columns
 * or rows and a weight. The same table of places tells prerequisites which input tiles to ask for
 * and run where to read in them, so both have to build it from the same tile, step and settings.
 */
#include "Pipe/filters/PreScalingFilter.h"

#include "CameraReader/CameraReader.h"
#include "Pipe/core/TileMapper.h"
#include "Pipe/core/TileStack.h"
#include "core/image/BImage.h"

#include <cmath>
#include <vector>

namespace {

struct Scales
{
    double x = 1;
    double y = 1;
};

// Without a reader both scales are 1, so needsToRun declines.
Scales scalesOf(const PipeSettings &pipe)
{
    const CameraReader *const reader = pipe.cameraReader.get();
    return reader ? Scales{reader->pixelScaleX, reader->pixelScaleY} : Scales();
}

/// Between which two input columns, or rows, an output one lies.
struct Place
{
    int cell;    ///< the tile's
    int inTile;  ///< of the first one; the other lies behind it, perhaps in the padding
    double part; ///< of the other
};

/// For a tile's `count` positions from `first` on. The picture's edges go on outside.
std::vector<Place> placesOf(int first, int count, double scale, int inputSize, int tileSize)
{
    std::vector<Place> places;
    for (int i = first; i < first + count; ++i) {
        // The clamp repeats the edge for positions in the padding. With scale 1.5, tiles of 256
        // and an input of 3000, position 1000 is at 666.67: whole is 666, which is column 154 of
        // cell 2, and the next column weighs 0.67.
        const double at = std::clamp(i / scale, 0.0, inputSize - 1.0);
        const int whole = int(at);
        places.push_back({whole / tileSize, whole % tileSize, whole + 1 < inputSize ? at - whole : 0.0});
    }
    return places;
}

struct Places
{
    std::vector<Place> columns;
    std::vector<Place> rows;
};

Places placesOf(const PipeSettings &pipe, const StackTile &tile, int step)
{
    const Scales scales = scalesOf(pipe);
    const QSize input = tile.stack()->stepSize(step - 1);
    const int pad = pipe.tilePad, width = pipe.tileSize.width(), height = pipe.tileSize.height();
    return {placesOf(tile.x - pad, width + 2 * pad, scales.x, input.width(), width),
            placesOf(tile.y - pad, height + 2 * pad, scales.y, input.height(), height)};
}

}

bool PreScalingFilter::needsToRun(const ProcessingSettings &, const PipeSettings &pipe) const
{
    const Scales scales = scalesOf(pipe);
    // placesOf divides by the scales, so zero and negative ones must not get past this test.
    return (scales.x != 1 || scales.y != 1) && scales.x > 0 && scales.y > 0;
}

QSize PreScalingFilter::size(const ProcessingSettings &, const PipeSettings &pipe, const QSize &input) const
{
    const Scales scales = scalesOf(pipe);
    return {int(std::floor(input.width() * scales.x + 0.5)), int(std::floor(input.height() * scales.y + 0.5))};
}

QList<BaseAssetPtr> PreScalingFilter::prerequisites(const ProcessingSettings &, const PipeSettings &pipe, StackTile &tile) const
{
    const Places places = placesOf(pipe, tile, step);
    QList<BaseAssetPtr> tiles;
    // Places ascend, so the first and last cells span the range. A neighbour across a tile's
    // border is read from the padding and adds no tile here.
    for (int row = places.rows.front().cell; row <= places.rows.back().cell; ++row) {
        for (int column = places.columns.front().cell; column <= places.columns.back().cell; ++column)
            tiles += tile.stack()->tileAt(column, row, step - 1);
    }
    return tiles;
}

void PreScalingFilter::run(const ProcessingSettings &, const PipeSettings &pipe, StackTile &tile) const
{
    const std::shared_ptr<BImage> image = tile.imageOfFormat(3, 2, pipe.tilePad);
    const TileMapper tiles(tile.prerequisites(), pipe.mip);
    const Places places = placesOf(pipe, tile, step);
    for (size_t y = 0; y < places.rows.size(); ++y) {
        const Place &row = places.rows[y];
        const BImage *source = nullptr;
        int cell = -1;
        for (size_t x = 0; x < places.columns.size(); ++x) {
            const Place &column = places.columns[x];
            // Another source tile is needed where a column enters another cell; -1 matches no
            // cell, so the first column fetches one.
            if (column.cell != cell)
                source = tiles.imageAt(cell = column.cell, row.cell, step - 1);
            const qsizetype down = source->rowBytes / 2;
            for (int c = 0; c < 3; ++c) {
                // inTile counts from the tile's own first pixel, hence origin16, while output
                // columns start with the padding, hence data16 below. Strides are in bytes and
                // halved for 16-bit samples.
                const quint16 *const from = source->origin16 + c * (source->planeBytes / 2) + row.inTile * down + column.inTile;
                const double above = from[0] + (from[1] - from[0]) * column.part;
                const double below = from[down] + (from[down + 1] - from[down]) * column.part;
                image->data16[c * (image->planeBytes / 2) + qsizetype(y) * (image->rowBytes / 2) + qsizetype(x)]
                    = quint16(above + (below - above) * row.part);
            }
        }
    }
}
