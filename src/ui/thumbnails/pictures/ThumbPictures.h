#pragma once

#include "ui/thumbnails/pictures/ThumbThumbAsset.h"

#include "tasks/requestors/AssetRequestor.h"

#include <QHash>
#include <QObject>

/// The pictures of the cells in and near the visible area. Independent of any view: the owner passes the photos that it
/// shows, most urgent first, and paints the pictures that are ready. After an edit, the old picture is kept until the
/// new one is ready.
///
///     m_pictures.want(photos, side, [=](QSize picture) { return fitted(picture, side); });
///     connect(&m_pictures, &ThumbPictures::pictureCame, this, &View::repaintCell);
class ThumbPictures : public QObject, public AssetRequestor
{
    Q_OBJECT

public:
    struct Photo
    {
        HID entry;
        DbID version;
    };

    ThumbPictures();
    ~ThumbPictures() override;

    /// Releases all other pictures. If `size` changes, all are created again, as it identifies the function `fit`.
    void want(const std::vector<Photo> &photos, int size, const std::function<QSize(QSize)> &fit);
    /// Null until the picture is ready.
    std::shared_ptr<const ThumbPicture> picture(const HID &entry) const;

    void assetComplete(const BaseAssetPtr &asset, int error) override;
    void assetChanged(const BaseAssetPtr &source) override;
    void settingsChanged(const AssetPtr<SettingsAsset> &settings, const AssetPtr<VersionAsset> &version, Settings *change, bool before) override;

signals:
    void pictureCame(const HID &entry);

private:
    struct Cell
    {
        DbID version;
        int size = 0;
        int priority = 0;
        AssetPtr<ThumbThumbAsset> coming;
        bool isOutdated = false; ///< `coming` is out of date before it is ready
        QList<BaseAssetPtr> sources; ///< the assets from which the picture was made
        std::shared_ptr<const ThumbPicture> picture;
    };

    void start(const HID &entry, Cell &cell);
    void follow(const HID &entry, Cell &cell, const QList<BaseAssetPtr> &sources);

    std::function<QSize(QSize)> m_fit;
    int m_size = 0;
    QHash<HID, Cell> m_cells;
    QMultiHash<BaseAssetPtr, HID> m_sources; ///< a photo may have entries in several folders
};
