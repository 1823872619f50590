#pragma once

#include "images/previews/ThumbQImageAsset.h"

#include <QImage>

/// What a cell of the browser shows of a photo, besides what the browser's list has. It never changes.
struct ThumbPicture
{
    QImage image; ///< turned, and as large as its cell has it; null if there is none
    QSize size;   ///< turned, too, but not scaled
    QSize fileSize; ///< of the photo itself, as its file has it
    int turns = 0;  ///< to the left, by a quarter each, until it is shown
    QString name;
    bool isAdjusted = false, isCropped = false;
    bool isComing = false;    ///< there is no image yet, but one may be made
    bool isMissing = false;   ///< its file
    bool isMaster = false;    ///< the photo's own version, not a further one
    bool isReference = false; ///< the catalog keeps no file of its own
};

/// Finds a photo's thumbnail, decodes, turns and scales it, all on workers.
class ThumbThumbAsset : public Asset
{
public:
    /// `fit` says how large a picture of some size is shown.
    ThumbThumbAsset(const HID &entry, const DbID &version, std::function<QSize(QSize)> fit)
        : Asset({}, s_allocator), entry(entry), version(version), m_fit(std::move(fit)) {}
    ~ThumbThumbAsset() override;

    const HID entry;
    const DbID version;

    bool valid() override { return m_valid; }
    TMReturnStatus run() override;
    QString caption() override { return QStringLiteral("ThumbThumb"); }

    // Of a valid one
    std::shared_ptr<const ThumbPicture> picture() const { return m_picture; }
    /// When one of these changes, the picture is no good any more.
    QList<BaseAssetPtr> sources() const { return m_sources; }

private:
    const std::function<QSize(QSize)> m_fit;
    std::atomic<bool> m_valid{false};
    QList<BaseAssetPtr> m_sources;
    AssetPtr<ThumbQImageAsset> m_image;
    std::shared_ptr<const ThumbPicture> m_picture;
};
