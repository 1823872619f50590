#include "images/previews/ThumbQImageAsset.h"

#include "Asset/version/VersionAsset.h"
#include "Pipe/core/StackTile.h"
#include "Pipe/core/TileStack.h"
#include "color/profiles/ICCManager.h"
#include "core/image/BImage.h"
#include "core/image/ConversionKernels.h"
#include "images/previews/VersionThumbAsset.h"
#include "tasks/assets/EndRun.h"

ThumbQImageAsset::ThumbQImageAsset(const AssetPtr<VersionAsset> &version)
    : Asset({}, s_allocator), m_version(version), m_thumb(version->thumb())
{
}

ThumbQImageAsset::~ThumbQImageAsset() { tellComplete(); }

QImage ThumbQImageAsset::image() const
{
    std::lock_guard list(*waitList());
    return m_image;
}

void ThumbQImageAsset::tellComplete()
{
    if (const auto tell = std::exchange(thumbComplete, {}))
        tell();
}

void ThumbQImageAsset::dropTiles()
{
    for (const AssetPtr<StackTile> &tile : std::exchange(m_tiles, {}))
        tile->removeDependent(this);
}

void ThumbQImageAsset::dequeued()
{
    dropTiles();
    tellComplete();
    Asset::dequeued();
}

TMReturnStatus ThumbQImageAsset::run()
{
    AutoUser user;
    m_thumb->need(user);
    const JpegSource::Choice choice = m_thumb->choice();
    if (choice.kind == JpegSource::Undecided) // just reset, perhaps without notification: an empty picture would stay
        return {TMReturnStatus::Requeue};
    if (choice.jpeg)
        choice.jpeg->need(user);
    const QImage image = choice.jpeg ? decoded(choice) : choice.kind == JpegSource::Live ? live(user) : QImage();

    std::unique_lock list(*waitList());
    m_image = image;
    m_valid = true;
    touch();
    return endRun(list);
}

QImage ThumbQImageAsset::decoded(const JpegSource::Choice &choice) const
{
    const QByteArray bytes = choice.jpeg->bytes();
    const std::unique_ptr<BImage> picture(BImage::loadJpegMemory(reinterpret_cast<const uchar *>(bytes.constData()), int(bytes.size()), 16,
                                                                 choice.reduction, 1, true, nullptr));
    if (!picture)
        return {};
    QImage image(picture->width, picture->height, QImage::Format_RGB32);
    const ICCManager &profiles = *ICCManager::instance();
    BString monitor;
    const QSharedPointer<ICCProfile> way[] = {profiles.getProfile(ICCManager::workingSpace(choice.workingSpace())), profiles.getMonitorProfile(monitor)};
    const auto transform = way[0] && way[1] ? profiles.getTransform(2, way, true, ICCTransform::Words) : nullptr;
    if (!transform || !transform->ApplyToQImage(picture.get(), &image))
        picture->convertToImage(image);
    return image;
}

/// Creates a picture from the version's own tiles, which the viewer uses, too. Coarse tiles omit pixels, which would
/// make edges jagged. So this function uses the next finer tiles and reduces them.
QImage ThumbQImageAsset::live(AutoUser &user)
{
    const AssetPtr<TileStack> full = m_version->tileStack(0);
    const int mip = full ? VersionThumbAsset::mipFor(full->size()) : 0;
    const AssetPtr<TileStack> stack = full ? m_version->tileStack(std::max(mip - 1, 0)) : nullptr;
    if (!stack)
        return {};
    const QSize size = stack->size();
    if (m_tiles.isEmpty()) {
        m_tiles = stack->tilesIn(QRect(QPoint(), size));
        for (const AssetPtr<StackTile> &tile : m_tiles) {
            tile->addDependent(this, -1);
            tile->waitRedispatch()->unlock();
        }
    }
    for (const AssetPtr<StackTile> &tile : m_tiles)
        tile->need(user);

    QImage image(size, QImage::Format_RGB32);
    image.fill(Qt::black);
    for (const AssetPtr<StackTile> &tile : m_tiles) {
        const std::shared_ptr<BImage> picture = tile->image();
        if (!picture)
            continue;
        const QSize part = QRect(tile->x, tile->y, picture->width, picture->height).intersected(image.rect()).size();
        for (int y = 0; y < part.height(); ++y) {
            const auto *red = reinterpret_cast<const quint16 *>(picture->scanlines[y]);
            const qsizetype plane = picture->planeBytes / 2;
            ConversionKernels::packRgb32(red, red + plane, red + 2 * plane, picture->nextPixel,
                                         reinterpret_cast<quint32 *>(image.scanLine(tile->y + y)) + tile->x, part.width());
        }
    }
    return mip ? image.scaled((size / 2).expandedTo({1, 1}), Qt::IgnoreAspectRatio, Qt::SmoothTransformation) : image;
}
