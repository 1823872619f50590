#pragma once

#include "images/view/IImageController.h"
#include "slideshow/CSlideshowImgData.h"
#include "slideshow/CSlideshowSettings.h"

#include <QHash>
#include <QTimer>

class CSlideshowRenderer;

/// Plays photos one after the other, in a view within a window or on the whole screen. The photos beside the one that is shown are
/// loaded and pictured ahead. If the next isn't ready in time, the last one stays until it is.
///
///     CSlideshowController show;
///     layout->addWidget(show.createImageView(this));
///     show.setVersionList(photos);
///     show.startShow();
class CSlideshowController : public QObject, public IImageController, public ISlideshowControls
{
    Q_OBJECT
public:
    /// With the settings of the last show.
    CSlideshowController();
    ~CSlideshowController() override;

    /// Made once. Its parent has to delete it before the controller.
    CBasicImageView *createImageView(QWidget *parent);

    /// The show begins anew with the first of these photos. An empty list changes nothing.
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
    // False if that failed. What was read until then holds.
    bool loadSettings(const QString &path);
    bool saveSettings(const QString &path);

    /// What is on the slide; null until there is a first one.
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
    qsizetype m_current = 0;       ///< the one that is to be shown
    QHash<DbID, Slide> m_slides;   ///< that one, and those beside it
    Slide m_shown;                 ///< until the current one is ready, the one before
    bool m_isPlaying = false;
    bool m_isPainted = false;      ///< the shown slide has been seen
    QTimer m_slideTimer;
};
