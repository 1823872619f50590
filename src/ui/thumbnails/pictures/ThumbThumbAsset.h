#pragma once

#include "images/previews/ThumbQImageAsset.h"

#include <QImage>

/// The data of a photo that its cell in the browser shows, in addition to the browser's list. Never changed once it is
/// shown.
struct ThumbPicture
{
    QImage image; ///< turned, and scaled for its cell; null if there is none
    QSize size;   ///< of the turned picture before it is scaled
    QSize fileSize; ///< of the photo in its file
    int turns = 0;  ///< quarter turns to the left between the file and the shown picture
    QString name;
    bool isAdjusted = false, isCropped = false;
    bool mayGetImage = false; ///< there is no image yet, but one may be created
    bool isMissing = false;   ///< the photo's file is missing
    bool isMaster = false;    ///< the photo's master version, not a derived one
    bool isReference = false; ///< the photo's file is outside the catalog
};

/// Finds the thumbnail of a photo, and decodes, turns and scales it on worker threads.
class ThumbThumbAsset : public Asset
{
public:
    /// `fit`: returns the size in which a picture of a certain size is shown.
    ThumbThumbAsset(const HID &entry, const DbID &version, std::function<QSize(QSize)> fit)
        : Asset({}, s_allocator), entry(entry), version(version), m_fit(std::move(fit)) {}
    ~ThumbThumbAsset() override;

    const HID entry;
    const DbID version;

    bool valid() override { return m_valid; }
    TMReturnStatus run() override;
    QString caption() override { return QStringLiteral("ThumbThumb"); }

    // Only call these functions if the asset is valid.
    std::shared_ptr<const ThumbPicture> picture() const { return m_picture; }
    /// If one of these assets changes, the picture is out of date.
    QList<BaseAssetPtr> sources() const { return m_sources; }

private:
    const std::function<QSize(QSize)> m_fit;
    std::atomic<bool> m_valid{false};
    QList<BaseAssetPtr> m_sources;
    AssetPtr<ThumbQImageAsset> m_image;
    std::shared_ptr<const ThumbPicture> m_picture;
};
