#include "ui/viewer/SinglePhotoController.h"

#include "Asset/master/ImageMasterAsset.h"
#include "Asset/version/VersionAsset.h"
#include "CameraReader/CameraReader.h"
#include "core/settings/Preferences.h"
#include "images/previews/VersionPreviewAsset.h"
#include "images/view/CBasicImageView.h"
#include "images/view/ViewImage.h"
#include "settings/store/SettingsAsset.h"
#include "tasks/scheduler/Priorities.h"

#include <QPainter>
#include <QWindow>


SinglePhotoController::SinglePhotoController(QObject *parent) : QObject(parent), m_viewImage(new ViewImage)
{
    setBasePriority(Priority::ShownPhoto);
    m_viewImage->setBasePriority(Priority::ShownPhoto);
    connect(m_viewImage, &ViewImage::betterFrameAvailable, this, [this] { m_view->update(); });
}

SinglePhotoController::~SinglePhotoController() { delete m_viewImage; }

CBasicImageView *SinglePhotoController::createView(QWidget *parent)
{
    m_view = new CBasicImageView(parent, this);
    m_view->setAttribute(Qt::WA_OpaquePaintEvent);
    connect(m_view, &CBasicImageView::hidden, this, &SinglePhotoController::letChange);
    return m_view;
}

void SinglePhotoController::setHint(const QString &hint)
{
    m_hint = hint;
    m_view->update();
}

static int orientationOf(VersionAsset &version)
{
    const SettingsLayer *main = version.settingsAsset()->settings()->mainLayer();
    return main && main->options ? main->options->get(Options::autorotate) : 0;
}

QList<BaseAssetPtr> SinglePhotoController::followed() const
{
    const AssetPtr<VersionAsset> version = versionAsset();
    if (!version)
        return {};
    return {version, version->settingsAsset(), version->imageMaster()};
}

void SinglePhotoController::show(const AssetPtr<LoadedPhoto> &photo)
{
    letChange();
    for (const BaseAssetPtr &asset : followed())
        removeAsset(asset);
    m_photo = photo;
    m_picture = {};
    m_problem.clear();
    m_isCurrent = false;
    m_viewImage->setAltImage(nullptr);
    m_viewImage->setVersion(versionAsset());
    for (const BaseAssetPtr &asset : followed())
        addAsset(asset, 0);
    if (photo) {
        photo->version()->imageMaster()->fileExistsHint(true); // if it was missing, its disk may be back
        m_viewImage->orientation = orientationOf(*photo->version());
        m_viewImage->setAltImage(photo->version()->preview()->tileStack()); // it is there long before the photo is developed
    }
    emit problemChanged();
    m_view->update();
}

// The size on the screen

/// In pixels of the screen, which may be smaller than those in which widgets count.
static QSize sizeOnScreen(const QWidget &view) { return (QSizeF(view.size()) * view.devicePixelRatioF()).toSize(); }

static QSize sizeOfPhoto(VersionAsset &version, int orientation)
{
    const AssetPtr<TileStack> whole = version.tileStack(0);
    const QSize size = whole ? whole->size() : version.mipSize(0);
    return orientation % 2 ? size.transposed() : size;
}

double SinglePhotoController::zoom() const
{
    const QSize photo = m_photo ? sizeOfPhoto(*m_photo->version(), m_viewImage->orientation) : QSize();
    if (photo.isEmpty() || !m_view)
        return 1;
    const QSizeF view = sizeOnScreen(*m_view);
    return std::min({view.width() / photo.width(), view.height() / photo.height(), 1.0});
}

QSize SinglePhotoController::imageSize() const
{
    const QSize photo = m_photo ? sizeOfPhoto(*m_photo->version(), m_viewImage->orientation) : QSize();
    if (photo.isEmpty())
        return {-1, -1};
    const double factor = zoom();
    return {std::max(1, int(photo.width() * factor)), std::max(1, int(photo.height() * factor))};
}

void SinglePhotoController::viewResized() { m_view->update(); }

// Painting

IImageRenderer *SinglePhotoController::imageRenderer() const { return const_cast<SinglePhotoController *>(this); }

IImageController *SinglePhotoController::controller() const { return const_cast<SinglePhotoController *>(this); }

/// Puts the tiles of the view together, if all are there.
bool SinglePhotoController::takePicture()
{
    const AssetPtr<ViewFrame> frame = m_viewImage->readyFrame(QRect(QPoint(), imageSize()), zoom());
    if (!frame)
        return false;
    m_picture = QImage(frame->list->outputSize(), QImage::Format_RGB32);
    QPainter painter(&m_picture);
    painter.setCompositionMode(QPainter::CompositionMode_Source);
    for (const AssetPtr<ViewTile> &tile : frame->tiles())
        painter.drawImage(tile->position(), tile->image());
    m_isCurrent = true;
    lookForProblem();
    return true;
}

void SinglePhotoController::lookForProblem()
{
    const std::shared_ptr<const CameraReader> file = m_photo->version()->cameraReader();
    const QString problem = m_viewImage->error()      ? tr("The file can't be read: this is only its preview.")
                          : file && file->isDamaged() ? tr("The file is damaged: a part of the picture is missing.")
                                                      : QString();
    if (std::exchange(m_problem, problem) != problem)
        emit problemChanged();
}

void SinglePhotoController::paint(QPainter &painter, const QRect &exposed)
{
    painter.fillRect(exposed, QColor(Preferences::current()->imageBackground));
    if (!m_photo) {
        paintText(painter, m_hint);
        return;
    }
    if (!takePicture() && m_viewImage->error()) {
        m_picture = {};
        paintText(painter, tr("%1 can't be shown. The file is damaged, or it is no longer there.").arg(m_photo->version()->name()));
    }
    if (m_isCurrent || m_picture.isNull())
        letChange();
    if (m_picture.isNull())
        return;
    // In pixels of the screen, so that each shows one of the picture. A picture of another size stands in for the one to come.
    const double ratio = m_view->devicePixelRatioF();
    const QSize view = sizeOnScreen(*m_view), size = imageSize();
    const QRect place(QPoint(view.width() - size.width(), view.height() - size.height()) / 2, size);
    painter.scale(1 / ratio, 1 / ratio);
    painter.setRenderHint(QPainter::SmoothPixmapTransform, m_picture.size() != size);
    painter.drawImage(place, m_picture);
}

void SinglePhotoController::paintText(QPainter &painter, const QString &text) const
{
    painter.setPen(QColor(0x92, 0x92, 0x92));
    painter.drawText(m_view->rect().adjusted(16, 16, -16, -16), Qt::AlignCenter | Qt::TextWordWrap, text);
}

// Following the version

void SinglePhotoController::assetChanged(const BaseAssetPtr &asset)
{
    const AssetPtr<VersionAsset> version = versionAsset();
    if (!version)
        return;
    const int orientation = orientationOf(*version);
    // What has kept the photo from being developed may have gone: a setting was taken back, or the file is there again.
    const bool tryAgain = m_viewImage->error();
    if (!tryAgain && asset != BaseAssetPtr(version) && orientation == m_viewImage->orientation)
        return;
    if (tryAgain)
        m_viewImage->setVersion(version);
    if (std::exchange(m_viewImage->orientation, orientation) != orientation)
        m_picture = {};
    m_isCurrent = false;
    m_viewImage->settingsUpdated();
    m_view->update();
}

/// A window that is minimised still counts as visible, but nobody paints it.
bool SinglePhotoController::isSeen() const
{
    const QWindow *const window = m_view->window()->windowHandle();
    return m_view->isVisible() && !m_view->window()->isMinimized() && window && window->isExposed();
}

/// A version changes no faster than its pictures are seen: else a dragged slider would show none before it rests.
void SinglePhotoController::assetWantsToChange(const BaseAssetPtr &, ReadyWait *wait)
{
    if (m_isCurrent || !isSeen() || m_viewImage->error()) {
        wait->submitState(this, ReadyWait::Ready);
        return;
    }
    m_changeWaits = wait;
    m_viewImage->hold = true;
    wait->submitState(this, ReadyWait::NotYet);
}

void SinglePhotoController::letChange()
{
    m_viewImage->hold = false;
    if (ReadyWait *const wait = std::exchange(m_changeWaits, nullptr))
        wait->submitState(this, ReadyWait::Ready);
}
