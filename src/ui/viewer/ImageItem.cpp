#include "ui/viewer/ImageItem.h"

#include "Asset/master/ImageMasterAsset.h"
#include "Commands/Commander.h"
#include "Commands/settings/SettingsChangedCmd.h"
#include "cameras/readers/CameraReader.h"
#include "images/previews/VersionPreviewAsset.h"
#include "images/view/LoadedPhoto.h"
#include "images/view/ViewImage.h"
#include "settings/model/Settings.h"
#include "settings/store/SettingsAsset.h"
#include "tasks/scheduler/Priorities.h"
#include "ui/desk/Desk.h"
#include "ui/desk/MissingFile.h"
#include "ui/viewer/Framing.h"
#include "ui/viewer/PatchAsset.h"
#include "ui/viewer/regions/RegionItems.h"
#include "ui/viewer/regions/RegionSurfaceItem.h"

#include <QGraphicsScene>
#include <QGraphicsView>
#include <QPainter>
#include <QWindow>

static QList<BaseAssetPtr> followed(const AssetPtr<VersionAsset> &version)
{
    return {version, version->settingsAsset(), version->imageMaster()};
}

ImageItem::ImageItem(const AssetPtr<LoadedPhoto> &photo, bool hasTools) : m_photo(photo), m_viewImage(new ViewImage)
{
    setBasePriority(Priority::ShownPhoto);
    m_viewImage->setBasePriority(Priority::ShownPhoto);
    connect(m_viewImage, &ViewImage::betterFrameAvailable, this, &ImageItem::takePicture);
    m_changeTimer.setSingleShot(true);
    connect(&m_changeTimer, &QTimer::timeout, this, &ImageItem::sendChange);

    photo->version()->imageMaster()->fileExistsHint(true); // checks a missing file again, as its disk may be back
    m_viewImage->setVersion(version());
    m_viewImage->setAltImage(version()->preview()->tileStack()); // available long before the photo is developed
    for (const BaseAssetPtr &asset : followed(version()))
        addAsset(asset, 0);

    const CursorModes &cursor = Desk::instance().cursor;
    connect(&cursor, &CursorModes::toolEnabled, this, &ImageItem::toolEnabled);
    m_isUncropped = m_viewImage->uncropped = cursor.cursorMode() == CursorModes::CropMode;
    if (hasTools) {
        setAcceptHoverEvents(true);
        m_surface = new RegionSurfaceItem(this);
    }
    updateGeometry();
    if (hasTools)
        m_regions = new RegionItems(this);
    makeTool(cursor.cursorMode());
}

ImageItem::~ImageItem()
{
    // First, because their destructors may call this item
    delete m_tool;
    delete m_regions;
    delete m_surface;
    sendChange();
    allowChange();
    delete m_viewImage;
}

// --- Tools

/// Creates the handles of a tool. A magnifier has none, but toolEnabled() also shows its photo uncropped.
void ImageItem::makeTool(CursorModes::cursorModes tool)
{
    delete std::exchange(m_tool, nullptr);
    const ToolMaker make = toolMakers().value(tool);
    if (!m_surface || !make)
        return;
    m_tool = make(this);
    m_tool->setParentItem(this);
}

void ImageItem::toolEnabled(CursorModes::cursorModes tool, bool on)
{
    makeTool(on ? tool : CursorModes::NoMode);
    if (tool != CursorModes::CropMode)
        return;
    m_isUncropped = m_viewImage->uncropped = on;
    updateGeometry();
    invalidatePicture();
}

// --- Picture

int ImageItem::turnsOf(VersionAsset &version)
{
    const SettingsLayer *const main = version.settingsAsset()->settings()->mainLayer();
    return main && main->options ? main->options->get(Options::autorotate) & 3 : 0;
}

void ImageItem::updateGeometry()
{
    const int turns = turnsOf(*version());
    const AssetPtr<TileStack> stack = version()->tileStack(0, !m_isUncropped);
    const QSize size = stack ? stack->size() : version()->mipSize(0);
    if (m_surface)
        m_surface->follow(stack);
    if (size == m_size && turns == m_turns)
        return;
    prepareGeometryChange();
    m_size = size.isEmpty() ? QSize(1500, 1000) : size; // space for the message that there is no picture
    m_turns = m_viewImage->orientation = turns;
    m_frame = nullptr;
    emit geometryChanged();
}

void ImageItem::viewportChanged(const QSize &screen, const QTransform &toScreen)
{
    if (screen == m_screen && toScreen == m_toScreen && m_isCurrent)
        return;
    m_screen = screen;
    m_toScreen = toScreen;
    takePicture();
}

void ImageItem::setActive(bool active)
{
    if (std::exchange(m_isActive, active) == active)
        return;
    if (active)
        takePicture();
    else
        allowChange();
}

bool ImageItem::isReady() const { return !m_picture.tiles.isEmpty() || m_viewImage->error(); }

static double scaleOf(const QTransform &transform) { return std::hypot(transform.m11(), transform.m12()); }

/// Requests the visible part of the photo, and shows the best picture of it that is ready.
void ImageItem::takePicture()
{
    if (!m_isActive || m_screen.isEmpty())
        return;
    const QRectF photo = m_toScreen.mapRect(boundingRect());
    const QRect whole(QPoint(), photo.size().toSize());
    const QRect part = QRectF(-photo.topLeft(), m_screen).toAlignedRect().adjusted(-1, -1, 1, 1) & whole;
    if (part.isEmpty())
        return;
    const AssetPtr<ViewFrame> frame = m_viewImage->readyFrame(part, scaleOf(m_toScreen));
    m_isCurrent = bool(frame);
    if (frame && frame != m_frame) {
        m_frame = frame;
        if (m_picture.isWhole())
            m_overview = std::move(m_picture);
        m_picture = {{}, {}, frame->list->outputSize(), frame->list->spec.orientation};
        for (const AssetPtr<ViewTile> &tile : frame->tiles()) {
            m_picture.tiles += Picture::Tile{tile->position(), tile->image()};
            m_picture.place |= QRect(tile->position(), m_picture.tiles.last().image.size());
        }
        m_picture.place &= QRect(QPoint(), m_picture.whole);
        if (m_picture.isWhole())
            m_overview = {}; // it would be hidden
    }
    lookForProblem();
    update();
    emit pictureChanged();
}

void ImageItem::lookForProblem()
{
    const std::shared_ptr<const CameraReader> file = version()->cameraReader();
    const bool hasPreview = !m_picture.tiles.isEmpty() || version()->preview()->choice().jpeg;
    const AssetPtr<ImageMasterAsset> master = version()->imageMaster();
    const QString problem = !master->fileExists()     ? missingFileText(master->dbId().db, master->item().reference)
                          : m_viewImage->error()      ? hasPreview ? tr("The file can't be read: this is only its preview.")
                                                                   : tr("The file can't be read, and there is no preview of it.")
                          : file && file->isDamaged() ? tr("The file is damaged: a part of the picture is missing.")
                                                      : QString();
    if (std::exchange(m_problem, problem) != problem)
        emit problemChanged();
}

/// Maps pixels of a turned picture of this size to pixels of the photo.
static QTransform toPhoto(QSizeF picture, int turns, QSizeF photo)
{
    const QSizeF turned = turns % 2 ? photo.transposed() : photo;
    return QTransform::fromScale(turned.width() / picture.width(), turned.height() / picture.height()) * Framing::turned(photo, turns).inverted();
}

/// Draws a picture that was computed for this zoom pixel by pixel. Others are scaled, until the right one is ready.
void ImageItem::drawPicture(QPainter &painter, const Picture &picture) const
{
    const QTransform device = painter.deviceTransform();
    QTransform place = toPhoto(picture.whole, picture.turns, m_size) * device;
    const bool isExact = std::abs(place.m11() - 1) * picture.whole.width() < 1.01 && std::abs(place.m22() - 1) * picture.whole.height() < 1.01
                      && std::abs(place.m12()) < 1e-6;
    if (isExact)
        place = QTransform::fromTranslate(std::round(place.dx()), std::round(place.dy()));
    painter.save();
    // `place` leads to device pixels, so take out what the painter applies after its world transform.
    painter.setWorldTransform(place * (painter.worldTransform().inverted() * device).inverted());
    painter.setRenderHint(QPainter::SmoothPixmapTransform, !isExact);
    for (const Picture::Tile &tile : picture.tiles)
        painter.drawImage(tile.place, tile.image, (QRect(tile.place, tile.image.size()) & picture.place).translated(-tile.place));
    painter.restore();
}

void ImageItem::paint(QPainter *painter, const QStyleOptionGraphicsItem *, QWidget *)
{
    m_zoom = scaleOf(painter->deviceTransform());
    painter->setRenderHint(QPainter::Antialiasing, false);
    if (m_picture.tiles.isEmpty() && m_viewImage->error()) {
        QFont font = painter->font();
        font.setPointSize(96);
        painter->setFont(font);
        painter->setPen(QColor(0x92, 0x92, 0x92));
        painter->drawText(boundingRect(), Qt::AlignCenter, tr("No Image Available"));
    }
    if (!m_isCurrent && !m_overview.tiles.isEmpty())
        drawPicture(*painter, m_overview);
    if (!m_picture.tiles.isEmpty())
        drawPicture(*painter, m_picture);
    if (m_changeWaits && (m_isCurrent || m_viewImage->error()))
        QTimer::singleShot(0, this, &ImageItem::allowChange); // delayed, as the change may affect what is being painted
}

// --- Changes of the photo

void ImageItem::invalidatePicture()
{
    m_isCurrent = false;
    m_frame = nullptr;
    m_viewImage->settingsUpdated();
    takePicture();
}

void ImageItem::assetChanged(const BaseAssetPtr &asset)
{
    updateGeometry();
    // The photo may be readable again: a setting was undone, or its file is back.
    const bool tryAgain = m_viewImage->error();
    if (tryAgain)
        m_viewImage->setVersion(version());
    if (tryAgain || asset == BaseAssetPtr(version()))
        invalidatePicture();
    if (asset == BaseAssetPtr(version()->imageMaster())) // notices a missing file even if the viewer is hidden
        lookForProblem();
}

/// True if the effect of the options can only be judged at the best quality.
static bool needsFullQuality(const OptionList &options)
{
    const auto touches = [&](const auto &...option) { return (options.contains(option) || ...); };
    return touches(Options::newsharpen, Options::bnn_lstrength, Options::bnn_enabled, Options::cropon, Options::cropwidth, Options::cropheight,
                   Options::cropleft, Options::croptop, Options::rn_enabled, Options::rn_threshold, Options::rn_limit);
}

void ImageItem::settingsChanged(const AssetPtr<SettingsAsset> &, const AssetPtr<VersionAsset> &, Settings *change, bool before)
{
    if (before)
        return;
    const SettingsLayer *const main = change->mainLayer();
    if (main && main->options && needsFullQuality(*main->options))
        m_viewImage->wantsFullQuality = true;
    updateGeometry();
    if (change->resetsAll || change->adjustsCrop)
        emit refitWanted();
    emit edited(*change);
}

/// True if the item is actually painted. Qt also calls items visible in a minimised window, or in a view of no size.
bool ImageItem::isSeen() const
{
    if (!m_isActive || !isVisible() || !scene() || scene()->views().isEmpty())
        return false;
    const QWidget *const view = scene()->views().first()->viewport(), *const window = view->window();
    return !view->visibleRegion().isEmpty() && !window->isMinimized() && window->windowHandle() && window->windowHandle()->isExposed();
}

/// Delays a change until the current picture has been painted. Otherwise, a dragged slider would show no pictures.
void ImageItem::assetWantsToChange(const BaseAssetPtr &, ReadyWait *wait)
{
    if (m_isCurrent || !isSeen() || m_viewImage->error()) {
        wait->submitState(this, ReadyWait::Ready);
        return;
    }
    m_changeWaits = wait;
    m_viewImage->hold = true;
    wait->submitState(this, ReadyWait::NotYet);
    update();
}

void ImageItem::allowChange()
{
    m_viewImage->hold = false;
    if (ReadyWait *const wait = std::exchange(m_changeWaits, nullptr))
        wait->submitState(this, ReadyWait::Ready);
}

// --- Edits of regions

void ImageItem::scheduleChange(int layer, const RegionPtr &region, const QString &text, bool last)
{
    m_edits.removeIf([&](const RegionEdit &edit) { return edit.layer == layer && edit.region->id == region->id; });
    m_edits.append({layer, region, text});
    m_changeTimer.start(last ? 0 : 50);
}

void ImageItem::sendChange()
{
    m_changeTimer.stop();
    for (const RegionEdit &edit : std::exchange(m_edits, {})) {
        const SettingsLayer *const layer = version()->settingsAsset()->settings()->layerByID(edit.layer);
        if (!layer || (!layer->regionsByID.byID(edit.region->id) && edit.region->type() != SettingsRegion::Brush))
            continue; // the region was deleted meanwhile. That of a brush is added by its first stroke
        SettingsLayer changed;
        changed.id = edit.layer;
        changed.keepsEnabled = true;
        changed.curRegion = edit.region->id; // the panel shows its controls
        changed.regionsByID.emplace(edit.region->id, edit.region);
        Settings change;
        change.addLayer(changed, layer->position);
        Commander::the()->push(new SettingsChangedCmd({version()->dbId()}, change, edit.text));
    }
}
