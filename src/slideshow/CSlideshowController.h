#pragma once

#include "images/view/IImageController.h"
#include "slideshow/CSlideshowImgData.h"
#include "slideshow/CSlideshowSettings.h"

#include <QHash>
#include <QTimer>

class CSlideshowRenderer;

/// Plays photos one after the other, in the view of a window or in full screen. Loads and renders the photos next to
/// the current one in advance. If the next photo isn't ready in time, the last one stays until it is.
///
///     CSlideshowController show;
///     layout->addWidget(show.createImageView(this));
///     show.setVersionList(photos);
///     show.startShow();
class CSlideshowController : public QObject, public IImageController, public ISlideshowControls
{
    Q_OBJECT
public:
    /// Loads the settings of the last slide show.
    CSlideshowController();
    ~CSlideshowController() override;

    /// Creates the view, or returns the existing one. Its parent must delete it before the controller.
    CBasicImageView *createImageView(QWidget *parent);

    /// Restarts the show with the first of these photos. Ignores an empty list.
    void setVersionList(const QList<DbID> &photos);
    /// The photos of the show, without those that couldn't be shown.
    const QList<DbID> &versionList() const { return m_photos; }
    void nextImage() override;
    void prevImage() override;
    void startShow() override;
    void stopShow() override;
    bool isPlaying() const override { return m_isPlaying; }
    void setFullScreen(bool on) override;
    bool isFullScreen() const override { return m_isFullScreen; }
    QWidget *fullScreenView();

    CSlideshowSettings *settings() { return &m_settings; }
    // Return false on errors. Values that were read before the error stay
    bool loadSettings(const QString &path);
    bool saveSettings(const QString &path);

    /// The slide that is shown. Null until the first one is ready.
    const CSlideshowImgData *shown() const { return m_shown.get(); }
    /// Called by the renderer when it has painted the slide.
    void framePainted();

    AssetPtr<VersionAsset> versionAsset() const override;
    CBasicImageView *imageView() const override { return m_imageView; }
    ViewImage *viewImage() const override { return m_shown ? m_shown->viewImage() : nullptr; }
    double zoom() const override;
    QSize imageSize() const override;
    void viewResized() override { setupRoi(); }
    IImageRenderer *imageRenderer() const override;

signals:
    void slideShowStarted();
    void slideShowStopped();

private:
    using Slide = std::shared_ptr<CSlideshowImgData>;

    CBasicImageView *currentView() const { return m_isFullScreen ? m_fullScreenView.get() : m_imageView; }
    void updateView();
    void setupRoi();
    void fit(CSlideshowImgData &slide) const;
    void settingsUpdated();
    void save();

    qsizetype neighbour(int step) const { return (m_current + step + m_photos.size()) % m_photos.size(); }
    void go(int step);
    void prepareSlides();
    void followSlides();
    void dropFailed();
    void restartTimer();

    CSlideshowSettings m_settings;
    const QString m_file;
    QTimer m_saveTimer;
    const std::unique_ptr<CSlideshowRenderer> m_renderer;

    CBasicImageView *m_imageView = nullptr;
    std::unique_ptr<CBasicImageView> m_fullScreenView;
    bool m_isFullScreen = false;

    QList<DbID> m_photos;
    qsizetype m_current = 0;       ///< index of the photo to be shown
    QHash<DbID, Slide> m_slides;   ///< the slides of that photo and of the ones next to it
    Slide m_shown;                 ///< the previous slide until the current one is ready
    bool m_isPlaying = false;
    bool m_isPainted = false;      ///< the shown slide has been painted
    QTimer m_slideTimer;
};
