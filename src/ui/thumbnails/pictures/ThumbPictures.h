#pragma once

#include "ui/thumbnails/pictures/ThumbThumbAsset.h"

#include "tasks/requestors/AssetRequestor.h"

#include <QHash>
#include <QObject>

/// The pictures of the cells near the screen. It knows no view: whoever shows thumbnails says which, most urgent first, and
/// paints what there is. After an edit the old picture stays until the new one has come.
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

    /// All others are let go. `size` stands for what `fit` does: with another one the pictures are made anew.
    void want(const std::vector<Photo> &photos, int size, const std::function<QSize(QSize)> &fit);
    /// Null if it hasn't come yet.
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
        bool isOutdated = false; ///< what is coming
        QList<BaseAssetPtr> sources; ///< of the picture
        std::shared_ptr<const ThumbPicture> picture;
    };

    void start(const HID &entry, Cell &cell);
    void follow(const HID &entry, Cell &cell, const QList<BaseAssetPtr> &sources);

    std::function<QSize(QSize)> m_fit;
    int m_size = 0;
    QHash<HID, Cell> m_cells;
    QMultiHash<BaseAssetPtr, HID> m_sources; ///< a photo may stand in several folders
};
