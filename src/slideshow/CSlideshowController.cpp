#include "slideshow/CSlideshowController.h"

#include "core/files/SafeFile.h"
#include "core/settings/Globals.h"
#include "core/xmp/XMPPropertyScribe.h"
#include "images/view/CBasicImageView.h"
#include "slideshow/CSlideshowRenderer.h"

#include <QDBusConnection>
#include <QDBusMessage>
#include <QScreen>

CSlideshowController::CSlideshowController()
    : m_file(globals->userHome + QLatin1String("/slideshow.xmp")), m_renderer(std::make_unique<CSlideshowRenderer>(this))
{
    if (!loadSettings(m_file))
        qDebug() << "No custom slideshow settings found";
    connect(&m_settings, &CSlideshowSettings::settingsChanged, this, &CSlideshowController::settingsUpdated);
    m_saveTimer.setSingleShot(true);
    m_saveTimer.setInterval(300); // waits while the user drags a slider
    connect(&m_saveTimer, &QTimer::timeout, this, &CSlideshowController::save);
    m_slideTimer.setSingleShot(true);
    connect(&m_slideTimer, &QTimer::timeout, this, &CSlideshowController::nextImage);
}

CSlideshowController::~CSlideshowController()
{
    if (m_saveTimer.isActive())
        save();
    m_isFullScreen = false;
    m_fullScreenView.reset(); // first, because the view uses this controller
}

// --- Views

CBasicImageView *CSlideshowController::createImageView(QWidget *parent)
{
    if (m_imageView)
        return m_imageView;
    m_imageView = new CBasicImageView(parent, this);
    m_imageView->setAttribute(Qt::WA_OpaquePaintEvent);
    connect(m_imageView, &CBasicImageView::hidden, this, &CSlideshowController::stopShow);
    setupRoi();
    return m_imageView;
}

QWidget *CSlideshowController::fullScreenView()
{
    if (!m_fullScreenView) {
        m_fullScreenView = std::make_unique<CBasicImageView>(nullptr, this);
        m_fullScreenView->setAttribute(Qt::WA_OpaquePaintEvent);
        m_fullScreenView->setAttribute(Qt::WA_QuitOnClose, false); // the program ends with its main window
        m_fullScreenView->setWindowTitle(tr("Glintmark 2 Slideshow"));
        m_fullScreenView->setCursor(Qt::BlankCursor);
        // The window manager may also hide the view. GNOME minimises it for a moment while it opens.
        connect(m_fullScreenView.get(), &CBasicImageView::hidden, this, [this] {
            const auto endIfHidden = [this] {
                if (!m_isFullScreen || (m_fullScreenView->isVisible() && !m_fullScreenView->isMinimized()))
                    return;
                setFullScreen(false);
                stopShow();
            };
            if (m_fullScreenView->isVisible()) // minimised, not closed
                QTimer::singleShot(500, this, endIfHidden);
            else
                endIfHidden();
        });
    }
    return m_fullScreenView.get();
}

/// Asks the desktop to keep the screen lit, which goes dark after some minutes without a key otherwise.
static void keepScreenLit(bool on)
{
    const QString name = QStringLiteral("slideshow"), service = QStringLiteral("org.freedesktop.ScreenSaver");
    if (!on) {
        QDBusConnection::disconnectFromBus(name); // ends the request
        return;
    }
    QDBusMessage message = QDBusMessage::createMethodCall(service, QStringLiteral("/org/freedesktop/ScreenSaver"), service, QStringLiteral("Inhibit"));
    message << QStringLiteral("Glintmark Pro") << CSlideshowController::tr("Glintmark 2 Slideshow");
    QDBusConnection::connectToBus(QDBusConnection::SessionBus, name).send(message);
}

void CSlideshowController::setFullScreen(bool on)
{
    if (on == m_isFullScreen)
        return;
    QWidget *const view = fullScreenView();
    m_isFullScreen = on;
    if (on) {
        if (m_imageView)
            view->setGeometry(m_imageView->screen()->geometry()); // the screen with the window
        view->showFullScreen();
        view->raise();
        view->activateWindow();
    } else {
        view->hide();
    }
    keepScreenLit(on);
    setupRoi();
}

void CSlideshowController::updateView()
{
    for (CBasicImageView *const view : {m_imageView, m_fullScreenView.get()})
        if (view)
            view->update();
}

/// Adapts the slides to the view's size.
void CSlideshowController::setupRoi()
{
    for (const Slide &slide : std::as_const(m_slides))
        fit(*slide);
    updateView();
}

void CSlideshowController::fit(CSlideshowImgData &slide) const
{
    if (const CBasicImageView *const view = currentView())
        slide.fit(view->size(), view->devicePixelRatioF());
}

IImageRenderer *CSlideshowController::imageRenderer() const { return m_renderer.get(); }

AssetPtr<VersionAsset> CSlideshowController::versionAsset() const { return m_shown ? m_shown->version() : AssetPtr<VersionAsset>(); }

QSize CSlideshowController::imageSize() const { return m_shown ? m_shown->size() : QSize(-1, -1); }

double CSlideshowController::zoom() const
{
    const QSize photo = imageSize();
    return photo.isEmpty() || !currentView() ? 1 : double(SlideLayout(m_settings, currentView()->size(), photo).image.width()) / photo.width();
}

// --- Slides

void CSlideshowController::setVersionList(const QList<DbID> &photos)
{
    if (photos.isEmpty())
        return;
    m_photos = photos;
    m_current = 0;
    prepareSlides();
    followSlides();
}

void CSlideshowController::nextImage() { go(1); }
void CSlideshowController::prevImage() { go(-1); }

void CSlideshowController::go(int step)
{
    if (m_photos.size() < 2)
        return;
    m_slideTimer.stop();
    m_current = neighbour(step);
    prepareSlides();
    followSlides();
}

void CSlideshowController::prepareSlides()
{
    QHash<DbID, Slide> slides;
    if (!m_photos.isEmpty()) {
        for (const int step : {0, 1, -1}) {
            const DbID id = m_photos[neighbour(step)];
            if (slides.contains(id))
                continue;
            Slide slide = m_slides.value(id);
            if (!slide) {
                slide = std::make_shared<CSlideshowImgData>(id, m_settings);
                connect(slide.get(), &CSlideshowImgData::changed, this, &CSlideshowController::followSlides, Qt::QueuedConnection);
                fit(*slide);
            }
            slide->setUrgent(step == 0);
            slides.insert(id, slide);
        }
    }
    m_slides = slides;
}

/// Removes photos that can't be shown.
void CSlideshowController::dropFailed()
{
    QList<DbID> failed;
    for (auto slide = m_slides.cbegin(); slide != m_slides.cend(); ++slide)
        if ((*slide)->hasFailed())
            failed << slide.key();
    if (failed.isEmpty())
        return;
    for (const DbID &id : std::as_const(failed)) {
        m_current -= std::count(m_photos.cbegin(), m_photos.cbegin() + m_current, id);
        m_photos.removeAll(id);
    }
    if (m_current >= m_photos.size())
        m_current = 0;
    prepareSlides();
    if (m_photos.isEmpty())
        stopShow();
}

void CSlideshowController::followSlides()
{
    dropFailed();
    const Slide current = m_photos.isEmpty() ? nullptr : m_slides.value(m_photos[m_current]);
    if (current != m_shown && (!current || current->isReady())) {
        m_shown = current;
        m_isPainted = false;
    }
    updateView();
}

// --- Playing

void CSlideshowController::startShow()
{
    if (m_isPlaying)
        return;
    m_isPlaying = true;
    restartTimer();
    emit slideShowStarted();
}

void CSlideshowController::stopShow()
{
    if (!m_isPlaying)
        return;
    m_isPlaying = false;
    m_slideTimer.stop();
    emit slideShowStopped();
}

/// Starts the time of a slide when it is first visible.
void CSlideshowController::framePainted()
{
    if (!std::exchange(m_isPainted, true))
        restartTimer();
}

void CSlideshowController::restartTimer()
{
    m_slideTimer.stop();
    const bool isWaiting = m_photos.isEmpty() || m_shown != m_slides.value(m_photos[m_current]);
    if (m_isPlaying && m_settings.doesAutoAdvance() && m_isPainted && !isWaiting)
        m_slideTimer.start(int(1000 * m_settings.slideTime()));
}

// --- Settings

void CSlideshowController::settingsUpdated()
{
    setupRoi();
    restartTimer();
    m_saveTimer.start();
}

void CSlideshowController::save()
{
    m_saveTimer.stop();
    if (!saveSettings(m_file))
        qWarning() << "Error saving slideshow settings.";
}

bool CSlideshowController::saveSettings(const QString &path)
{
    QString problem;
    try {
        XmpPacket packet;
        if (!CXMPPropertyScribe(QStringLiteral("SlideshowSettings"), QStringLiteral("Slideshow")).exportXMP(&m_settings, packet))
            return false;
        if (SafeFile::writeSettings(path, packet.serialize() + '\0', &problem))
            return true;
    } catch (const XmpError &error) {
        problem = QString::fromUtf8(error.what());
    }
    qWarning() << "Error writing Slideshow settings." << problem;
    return false;
}

bool CSlideshowController::loadSettings(const QString &path)
{
    QFile file(path);
    if (!file.exists())
        return false;
    if (!file.open(QFile::ReadOnly)) {
        qWarning() << "File does not exist or could not be opened:" << path;
        return false;
    }
    QByteArray content = file.readAll();
    while (content.endsWith('\0'))
        content.chop(1);
    // An empty file would be read as one without values, which clears the list of metadata fields
    if (content.isEmpty()) {
        qWarning() << "Error reading Slideshow settings (no data read).";
        return false;
    }
    const QSignalBlocker quiet(m_settings);
    try {
        XmpPacket packet(content);
        return CXMPPropertyScribe(QStringLiteral("SlideshowSettings"), QStringLiteral("Slideshow")).importXMP(&m_settings, packet);
    } catch (const XmpError &error) {
        qWarning() << "XMP Error:" << error.id() << error.what();
        return false;
    }
}
