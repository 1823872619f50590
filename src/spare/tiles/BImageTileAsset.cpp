/*
 * Holds a tile's pixels and fills them by nearest-neighbour sampling, either from one image or
 * from the tiles of another tiled image. image() allocates on demand and purge() undoes that,
 * marking the tile invalid and telling its parent. Prerequisites are registered when they start
 * and are let go together in dequeued().
 */
#include "spare/tiles/BImageTileAsset.h"

#include "core/image/BImage.h"
#include "spare/tiles/BTiledImageAsset.h"
#include "tasks/assets/Allocator.h"

#include <QDebug>

#include <cmath>

BImageTileAsset::~BImageTileAsset() = default;

BImage *BImageTileAsset::image()
{
    const std::lock_guard lock(*dataLock());
    if (!m_image) {
        m_image = std::make_unique<BImage>(1, std::max(width, 256), std::max(height, 256), channels, bytesPerChannel, planar, pad);
        allocator()->purgedChanged(this, false);
    }
    return m_image.get();
}

void BImageTileAsset::purge()
{
    m_image.reset();
    setValid(false);
    if (auto *parent = dynamic_cast<BTiledImageAsset *>(parentImage()))
        parent->tilePurged();
}

void BImageTileAsset::startPrerequisite(const BaseAssetPtr &asset)
{
    {
        const std::lock_guard lock(*dataLock());
        // A second registration is ignored, so the single removeDependent() call in dequeued()
        // matches a single addDependent() call.
        if (m_prerequisites.contains(asset))
            return;
        m_prerequisites.append(asset);
    }
    asset->addDependent(this, 0);
    asset->validate();
}

void BImageTileAsset::dequeued()
{
    QList<BaseAssetPtr> prerequisites;
    {
        const std::lock_guard lock(*dataLock());
        // Empties the list under the lock, so that the assets can be called without holding it.
        prerequisites.swap(m_prerequisites);
    }
    for (const BaseAssetPtr &asset : prerequisites)
        asset->removeDependent(this);
    BaseTileAsset::dequeued();
}

bool BImageTileAsset::scale(const BImage *source, const QRect &rect, BInterpMethod method)
{
    if (!source)
        return false;
    if (method != NearestSample)
        return true;
    BImage *to = image();
    if (source->bytesPerChannel != 2 || to->bytesPerChannel != 2)
        return false;
    const double stepX = double(rect.width()) / width, stepY = double(rect.height()) / height;
    for (int row = 0; row < height; ++row) {
        const quint8 *fromRow = source->scanlines[std::clamp(int(row * stepY), 0, source->height - 1)];
        for (int c = 0; c < std::min(channels, source->channels); ++c) {
            // planeBytes counts bytes and is added before the cast, while nextPixel counts
            // samples.
            const auto *from = reinterpret_cast<const quint16 *>(fromRow + c * source->stripes[0]->planeBytes);
            auto *target = reinterpret_cast<quint16 *>(to->scanlines[row] + c * to->planeBytes);
            for (int column = 0; column < width; ++column)
                target[column * to->nextPixel] = from[std::clamp(int(column * stepX), 0, source->width - 1) * source->nextPixel];
        }
    }
    return true;
}

bool BImageTileAsset::scale(const QRect &rect, BInterpMethod method, bool padded)
{
    const int padding = padded ? 2 * pad : 0;
    // With a width of 256, a pad of 2 and padding wanted, a rectangle 520 wide gives a step of 520
    // / 260 = 2.
    const double stepX = double(rect.width()) / (width + padding), stepY = double(rect.height()) / (height + padding);
    // At a scale of 1 with a single source tile, the image is copied whole, whatever the method.
    if (stepX == 1 && stepY == 1 && sourceTiles().size() == 1) {
        const AssetPtr<BImageTileAsset> source(sourceTiles().first());
        return source && image()->copy(source->image());
    }
    if (method != NearestSample) {
        qDebug("Unsupported scaling method");
        return false;
    }
    return sample(rect.left(), rect.top(), stepX, stepY);
}

bool BImageTileAsset::sample(double left, double top, double stepX, double stepY)
{
    const QList<AssetPtr<BaseTileAsset>> tiles = sourceTiles();
    // All source tiles are taken to share the first one's parent, through which any pixel can be
    // reached. Without tiles this is null and the method fails.
    const AssetPtr<BTiledImageAsset> source(tiles.isEmpty() ? BaseAssetPtr() : BaseAssetPtr(tiles.first()->parentImage()));
    BImage *to = image();
    if (!source || to->bytesPerChannel != 2)
        return false;
    const TiledImageFormat from = source->format();
    const int columns = width + 2 * pad, rows = height + 2 * pad;
    const auto placeOf = [](double position, int size) {
        constexpr double roundingError = 1e-6; // must not lead to the previous sample
        // A position that rounding has left at 2.9999999 still gives 3. For a size of 100, -1
        // gives 0 and 104 gives 99, which repeats the edge pixels.
        return std::clamp(int(std::floor(position + roundingError)), 0, size - 1);
    };
    // The same for every row, so it is computed once. The run search below also looks ahead in it.
    std::vector<int> sourceColumns(columns);
    for (int column = 0; column < columns; ++column)
        sourceColumns[column] = placeOf(left + column * stepX, from.width);

    for (int row = 0; row < rows; ++row) {
        const int sourceRow = placeOf(top + row * stepY, from.height);
        for (int column = 0; column < columns;) {
            // Copies all pixels of the same tile at once.
            const int tileColumn = sourceColumns[column] / from.tileWidth;
            // With tiles 256 wide, source columns 250 to 260 are split into a run up to 255 and
            // another from 256.
            int end = column + 1;
            while (end < columns && sourceColumns[end] / from.tileWidth == tileColumn)
                ++end;
            int step = 0, planeStep = 0, rowStep = 0;
            // Points to the tile's first column, and the steps returned apply within that tile.
            // Source column 260 is therefore read at (260 - 256) * step.
            const void *pixel = source->getPixel(tileColumn * from.tileWidth, sourceRow, step, planeStep, rowStep);
            for (int c = 0; c < std::min(channels, from.channels); ++c) {
                quint16 *target = reinterpret_cast<quint16 *>(to->padLine(-pad) + row * qsizetype(to->rowBytes) + c * to->planeBytes);
                for (int i = column; i < end; ++i) {
                    const qsizetype sample = qsizetype(sourceColumns[i] - tileColumn * from.tileWidth) * step + c * qsizetype(planeStep);
                    // 8-bit samples are widened to 16 bits: 255 becomes 65280.
                    target[i * to->nextPixel] = from.bytesPerChannel == 1 ? quint16(static_cast<const quint8 *>(pixel)[sample] << 8)
                                                                          : static_cast<const quint16 *>(pixel)[sample];
                }
            }
            column = end;
        }
    }
    return true;
}
