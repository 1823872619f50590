#pragma once

#include "Asset/version/LoadedMetadata.h"
#include "images/view/LoadedPhoto.h"
#include "images/view/ViewImage.h"
#include "slideshow/SlideLayout.h"

#include <QImage>

class CSlideshowSettings;

/// A photo of a slide show. Loads itself and renders its picture in advance, and then follows the user's edits.
class CSlideshowImgData : public QObject, public AssetRequestor
{
    Q_OBJECT
public:
    CSlideshowImgData(const DbID &id, const CSlideshowSettings &settings);
    ~CSlideshowImgData() override;

    /// Scales the picture to the slide. `ratio`: device pixels per logical pixel.
    void fit(QSize slide, double ratio);
    /// `isUrgent`: the show is waiting for this slide.
    void setUrgent(bool isUrgent);

    /// True if the picture is up to date, or if there is no room for one.
    bool isReady() const { return m_isReady; }
    /// True if the photo can't be shown, as there isn't even a preview.
    bool hasFailed() const { return m_hasFailed; }

    /// Null until the photo has been loaded.
    AssetPtr<VersionAsset> version() const;
    /// Until a new picture is ready, the one from before the last change.
    const QImage &picture() const { return m_picture; }
    /// The size of the upright photo when the picture was rendered.
    QSize size() const { return m_pictured; }
    ViewImage *viewImage() { return &m_view; }

    void assetComplete(const BaseAssetPtr &asset, int error) override;
    void assetChanged(const BaseAssetPtr &asset) override;

signals:
    /// Emitted when the slide is ready, has a new picture, or has failed.
    void changed();

private:
    void readGeometry();
    void askForPicture();
    void takePicture(const ViewFrame &frame, QSize pixels);

    const CSlideshowSettings &m_settings;
    const AssetPtr<LoadedPhoto> m_photo;
    const AssetPtr<LoadedMetadata> m_metadata;
    ViewImage m_view;
    AssetPtr<TileStack> m_preview; ///< of a photo that can't be developed; kept, as a new one would be decoded again
    bool m_isLoaded = false, m_isReady = false, m_hasFailed = false;
    QSize m_slide;
    double m_ratio = 1;
    QSize m_size;
    AssetPtr<ViewFrame> m_frame; ///< the one that m_picture shows
    QImage m_picture;
    QSize m_pictured;
};
