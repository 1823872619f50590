#pragma once

#include "Asset/version/LoadedMetadata.h"
#include "images/view/LoadedPhoto.h"
#include "images/view/ViewImage.h"
#include "slideshow/SlideLayout.h"

#include <QImage>

class CSlideshowSettings;

/// A photo of a slide show. It loads itself and has its picture made for the slide, long before anybody sees it; then it follows the
/// user's edits.
class CSlideshowImgData : public QObject, public AssetRequestor
{
    Q_OBJECT
public:
    CSlideshowImgData(const DbID &id, const CSlideshowSettings &settings);
    ~CSlideshowImgData() override;

    /// As large as the slide is, on a screen with so many pixels to one.
    void fit(QSize slide, double ratio);
    /// The slide that the show waits for goes first.
    void setUrgent(bool isUrgent);

    /// The picture is the right one, or there is no room for any.
    bool isReady() const { return m_isReady; }
    /// The photo can't be shown: there isn't even a preview.
    bool hasFailed() const { return m_hasFailed; }

    /// Null until it is loaded.
    AssetPtr<VersionAsset> version() const;
    /// Until there is a new one, it is the one from before the last change.
    const QImage &picture() const { return m_picture; }
    /// Of the photo as it was for that picture, upright.
    QSize size() const { return m_pictured; }
    ViewImage *viewImage() { return &m_view; }

    void assetComplete(const BaseAssetPtr &asset, int error) override;
    void assetChanged(const BaseAssetPtr &asset) override;

signals:
    /// The slide is ready, has another picture, or has failed.
    void changed();

private:
    void readGeometry();
    void askForPicture();
    void takePicture(const ViewFrame &frame, QSize pixels);

    const CSlideshowSettings &m_settings;
    const AssetPtr<LoadedPhoto> m_photo;
    const AssetPtr<LoadedMetadata> m_metadata;
    ViewImage m_view;
    AssetPtr<TileStack> m_preview; ///< of a photo that can't be developed: each new one would be decoded anew
    bool m_isLoaded = false, m_isReady = false, m_hasFailed = false;
    QSize m_slide;
    double m_ratio = 1;
    QSize m_size;
    AssetPtr<ViewFrame> m_frame; ///< which the picture shows
    QImage m_picture;
    QSize m_pictured;
};
