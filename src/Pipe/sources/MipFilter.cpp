/*
 * Delivers 16-bit tiles for plain files. For a reduced TIFF it builds them from the stack at full
 * size, of which it takes one pixel out of every 2^mip in both directions; in all other cases it
 * just widens an 8-bit picture that the tile already has. prerequisites() requests the source
 * tiles and run() looks them up by column and row, so both have to cover the same padded area.
 * reduces() makes the choice between the two ways for all methods.
 */
#include "Pipe/sources/MipFilter.h"

#include "Asset/version/PipeVersion.h"
#include "Pipe/core/ImagePipeline.h"
#include "Pipe/core/TileMapper.h"
#include "Pipe/core/TileStack.h"
#include "core/image/BImage.h"
#include "core/values/BError.h"

static bool reduces(const PipeSettings &pipe) { return pipe.mip > 0 && pipe.fileType == PipeSettings::PlainTiff; }

/// Returns the stack at full size, and its step with the decoded file.
static std::pair<AssetPtr<TileStack>, int> sourceOf(const PipeSettings &pipe)
{
    const AssetPtr<TileStack> stack = pipe.version ? pipe.version->tileStack(0, true) : AssetPtr<TileStack>();
    // Throws rather than returning null, so the callers can use the stack without a test.
    if (!stack)
        throw BError(QStringLiteral("There is no picture at full size"), BError::NoTileStack);
    return {stack, stack->pipeline().stepOf("TiffSrc")};
}

bool MipFilter::needsToRun(const ProcessingSettings &, const PipeSettings &pipe) const
{
    return pipe.fileType == PipeSettings::PlainJpeg || pipe.fileType == PipeSettings::PlainTiff
        || pipe.extraAs<SimpleJpegExtraPipeSettings>();
}

bool MipFilter::isSlow(const ProcessingSettings &, const PipeSettings &pipe) const { return reduces(pipe); }
bool MipFilter::isPixelSource(const ProcessingSettings &, const PipeSettings &pipe) const { return reduces(pipe); }

QSize MipFilter::size(const ProcessingSettings &, const PipeSettings &pipe, const QSize &input) const
{
    // The shift rounds down: 1001 pixels at mip 1 become 500.
    return reduces(pipe) ? QSize(input.width() >> pipe.mip, input.height() >> pipe.mip) : input;
}

QList<BaseAssetPtr> MipFilter::prerequisites(const ProcessingSettings &, const PipeSettings &pipe, StackTile &tile) const
{
    if (!reduces(pipe))
        return {};
    const auto [stack, source] = sourceOf(pipe);
    const int every = 1 << pipe.mip;
    // The area includes the padding and may begin outside the picture: at x = 0 with a padding of
    // 2 and mip 1, it starts at -4. run() clamps such positions to the edge.
    const QRect area((tile.x - pipe.tilePad) * every, (tile.y - pipe.tilePad) * every,
                     (pipe.tileSize.width() + 2 * pipe.tilePad) * every, (pipe.tileSize.height() + 2 * pipe.tilePad) * every);
    QList<BaseAssetPtr> tiles;
    for (const AssetPtr<StackTile> &needed : stack->tilesIn(area, source))
        tiles.append(needed);
    return tiles;
}

void MipFilter::run(const ProcessingSettings &, const PipeSettings &pipe, StackTile &tile) const
{
    if (!reduces(pipe)) {
        const std::shared_ptr<BImage> picture = tile.image();
        if (!picture)
            throw BError(QStringLiteral("There is no picture to widen"), BError::NoInput);
        // A picture that already has 16 bits stays untouched. The shared pointer keeps the 8-bit
        // one alive until it is copied, even if the tile replaces its image.
        if (picture->bytesPerChannel == 1)
            tile.imageOfFormat(3, 2, pipe.tilePad)->copy(picture.get());
        return;
    }

    const auto [stack, source] = sourceOf(pipe);
    const TileMapper tiles(tile.prerequisites(), 0);
    const QSize full = stack->stepSize(source), side = pipe.tileSize;
    const int every = 1 << pipe.mip, pad = pipe.tilePad;
    BImage &image = *tile.imageOfFormat(3, 2, pad);

    // Consecutive columns that are in the same source tile
    struct Run { int col, first, end; };
    // Holds the column within its source tile for each pixel of a row. The divisions are thus done
    // once and not for every row and channel.
    std::vector<int> columns(size_t(side.width() + 2 * pad));
    std::vector<Run> runs;
    for (int x = 0; x < int(columns.size()); ++x) {
        // Pixels beyond the picture repeat its edge column.
        const int at = std::clamp((tile.x - pad + x) * every, 0, full.width() - 1);
        columns[x] = at % side.width();
        // A new run starts where the source tile changes. With tiles 256 wide, no padding and mip
        // 1, the first tile gets the runs 0 to 128 from column 0 and 128 to 256 from column 1. The
        // end is exclusive.
        if (runs.empty() || runs.back().col != at / side.width())
            runs.push_back({at / side.width(), x, x});
        runs.back().end = x + 1;
    }
    for (int y = 0; y < side.height() + 2 * pad; ++y) {
        const int at = std::clamp((tile.y - pad + y) * every, 0, full.height() - 1);
        for (const Run &run : runs) {
            // The position is divided by the tile size of this stack, which requires the stack at
            // full size to have the same one.
            const BImage &from = *tiles.imageAt(run.col, at / side.height(), source);
            for (int c = 0; c < 3; ++c) {
                quint16 *to = image.data16 + y * qsizetype(image.rowBytes / 2) + c * (image.planeBytes / 2);
                const quint8 *row = from.origin8 + at % side.height() * qsizetype(from.rowBytes) + c * from.planeBytes;
                if (from.bytesPerChannel == 1) {
                    // The 8 bits become the upper byte, so 200 turns into 51200.
                    for (int x = run.first; x < run.end; ++x)
                        to[x] = quint16(row[columns[x]] << 8);
                } else {
                    for (int x = run.first; x < run.end; ++x)
                        to[x] = reinterpret_cast<const quint16 *>(row)[columns[x]];
                }
            }
        }
    }
}
