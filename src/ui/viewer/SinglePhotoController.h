#pragma once

#include "images/view/IImageController.h"
#include "images/view/LoadedPhoto.h"
#include "tasks/requestors/AssetRequestor.h"

#include <QImage>
#include <QObject>

/// Shows one photo in a view, fitted to it. The photo appears as soon as there is any picture of it, and sharpens while finer
/// ones are computed; it follows its settings.
class SinglePhotoController : public QObject, public AssetRequestor, public IImageController, public IImageRenderer
{
    Q_OBJECT

public:
    explicit SinglePhotoController(QObject *parent);
    ~SinglePhotoController() override;

    /// The view belongs to the parent.
    CBasicImageView *createView(QWidget *parent);
    /// Null shows none.
    void show(const AssetPtr<LoadedPhoto> &photo);
    /// Stands in the view while there is no photo.
    void setHint(const QString &hint);
    /// For the user: why the picture isn't the whole photo as it is developed. Empty if it is.
    QString problem() const { return m_problem; }

    AssetPtr<VersionAsset> versionAsset() const override { return m_photo ? m_photo->version() : nullptr; }
    CBasicImageView *imageView() const override { return m_view; }
    ViewImage *viewImage() const override { return m_viewImage; }
    double zoom() const override;
    QSize imageSize() const override;
    void viewResized() override;
    IImageRenderer *imageRenderer() const override;

    void paint(QPainter &painter, const QRect &exposed) override;
    IImageController *controller() const override;

    void assetChanged(const BaseAssetPtr &asset) override;
    void assetWantsToChange(const BaseAssetPtr &asset, ReadyWait *wait) override;

signals:
    void problemChanged();

private:
    QList<BaseAssetPtr> followed() const;
    bool takePicture();
    void lookForProblem();
    bool isSeen() const;
    void letChange();
    void paintText(QPainter &painter, const QString &text) const;

    CBasicImageView *m_view = nullptr;
    ViewImage *const m_viewImage;
    QString m_hint;

    AssetPtr<LoadedPhoto> m_photo;
    QImage m_picture;  ///< the best that there was for the last size of the view
    bool m_isCurrent = false;          ///< the picture shows the version as it is
    QString m_problem;
    ReadyWait *m_changeWaits = nullptr; ///< until the picture has been seen
};
