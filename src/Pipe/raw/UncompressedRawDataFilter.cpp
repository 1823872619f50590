#include "Pipe/raw/UncompressedRawDataFilter.h"

#include "Asset/version/PipeVersion.h"
#include "Pipe/core/TileStack.h"
#include "Pipe/raw/Mosaic.h"
#include "cameras/readers/CameraReader.h"
#include "core/image/BImage.h"
#include "core/values/BError.h"

using Samples = TBufferedPointer<unsigned short>;

/// Returns a row of samples. It is contiguous, as buffers of samples are only divided between rows.
static const quint16 *rowOf(const Samples &samples, int row, int span)
{
    const auto *strip = samples.stripAt(quint64(row) * quint64(span));
    return strip ? strip->data + (quint64(row) * quint64(span) - strip->start) : nullptr;
}

/// Copies the tile's part of the samples, using every `every`-th one. Each row contains `planes` planes in sequence.
static void copyWindow(const Samples &samples, int span, QRect picture, int planes, QPoint origin, int every, BImage &image)
{
    const int width = image.width + 2 * image.pad, height = image.height + 2 * image.padLines;
    std::vector<int> columns(width);
    for (int x = 0; x < width; ++x)
        columns[x] = MosaicTiles::mirrored(picture.left() + every / 2 + (origin.x() - image.pad + x) * every, picture.left(), picture.right());
    int inside = 0; // from here on, columns are consecutive up to the picture's edge
    while (inside < width && every == 1 && columns[inside] != picture.left() + origin.x() - image.pad + inside)
        ++inside;
    const int direct = every == 1 ? std::clamp(picture.right() + 1 - columns[std::min(inside, width - 1)], 0, width - inside) : 0;
    for (int y = 0; y < height; ++y) {
        const int from = MosaicTiles::mirrored(picture.top() + every / 2 + (origin.y() - image.padLines + y) * every, picture.top(), picture.bottom());
        const quint16 *row = rowOf(samples, from, span * planes);
        if (!row)
            throw BError(QStringLiteral("Raw Extraction failed"), BError::ProcessingFailed);
        for (int c = 0; c < planes; ++c, row += span) {
            quint16 *to = image.data16 + y * qsizetype(image.rowBytes / 2) + c * (image.planeBytes / 2);
            for (int x = 0; x < inside; ++x)
                to[x] = row[columns[x]];
            if (direct)
                std::copy_n(row + columns[inside], direct, to + inside);
            for (int x = inside + direct; x < width; ++x)
                to[x] = row[columns[x]];
        }
    }
}

bool UncompressedRawDataFilter::needsToRun(const ProcessingSettings &, const PipeSettings &pipe) const
{
    return pipe.fileType == PipeSettings::CameraRaw && pipe.version;
}

QSize UncompressedRawDataFilter::size(const ProcessingSettings &, const PipeSettings &pipe, const QSize &) const
{
    const CameraReader *reader = pipe.cameraReader.get();
    const QSize full = (reader && !reader->imageRect.isEmpty() ? reader->imageRect.size() : pipe.version->mipSize(0)).expandedTo({1 << pipe.mip, 1 << pipe.mip});
    return {full.width() >> pipe.mip, full.height() >> pipe.mip};
}

QList<BaseAssetPtr> UncompressedRawDataFilter::prerequisites(const ProcessingSettings &, const PipeSettings &pipe, StackTile &) const
{
    const BaseAssetPtr samples = pipe.version->unCompressedRawDataAsset();
    if (!samples || !pipe.cameraReader)
        throw BError(QStringLiteral("The file has no raw data"), BError::NoCameraReader);
    return {samples};
}

void UncompressedRawDataFilter::run(const ProcessingSettings &, const PipeSettings &pipe, StackTile &tile) const
{
    const CameraReader &reader = *pipe.cameraReader;
    const Samples samples = pipe.version->rawSamples(tile.prerequisites().first());
    const QPoint origin(tile.x, tile.y);
    const QRect whole(0, 0, reader.rawWidth, reader.rawHeight);
    const QRect picture = reader.imageRect.isEmpty() ? whole : reader.imageRect & whole;
    const bool isMosaic = reader.dataFormat == CameraReader::Mosaic;
    tile.setProperty("dataFormat", isMosaic && pipe.mip == 0 && !reader.isXTrans ? CameraReader::Mosaic : CameraReader::RawRgb);

    if (samples.count == 0 || picture.isEmpty())
        throw BError(QStringLiteral("Raw Extraction failed"), BError::ProcessingFailed);
    if (!isMosaic) {
        copyWindow(samples, reader.rawWidth, picture, 3, origin, 1 << pipe.mip, *tile.imageOfFormat(3, 2, pipe.tilePad));
    } else if (pipe.mip > 0) {
        if (!reader.binTile(samples, origin, pipe.mip, *tile.imageOfFormat(3, 2, pipe.tilePad)))
            throw BError(QStringLiteral("Bin failed"), BError::ProcessingFailed);
    } else if (reader.isXTrans) {
        if (!reader.demosaicTile(samples, origin, *tile.imageOfFormat(3, 2, pipe.tilePad)))
            throw BError(QStringLiteral("Demosaic failed"), BError::ProcessingFailed);
    } else {
        tile.setProperty("grx", (reader.cfaGrX + picture.left()) & 1);
        tile.setProperty("gry", (reader.cfaGrY + picture.top()) & 1);
        copyWindow(samples, reader.rawWidth, picture, 1, origin, 1, *tile.imageOfFormat(1, 2, mosaicPad(pipe.tilePad)));
    }
}
