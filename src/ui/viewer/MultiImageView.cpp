#include "ui/viewer/MultiImageView.h"

#include "Asset/version/VersionAllocator.h"
#include "Commands/Commander.h"
#include "Commands/SelectionCommand.h"
#include "core/settings/Globals.h"
#include "core/settings/PreferenceNotices.h"
#include "core/settings/Preferences.h"
#include "settings/store/NotifySettingsChanged.h"
#include "tasks/scheduler/Priorities.h"
#include "ui/desk/Desk.h"
#include "ui/viewer/ImageItem.h"
#include "ui/viewer/ImageViewportItem.h"
#include "ui/viewer/PhotosAhead.h"
#include "ui/viewer/ViewerLayout.h"

#include <QAction>
#include <QApplication>

MultiImageView::MultiImageView(QWidget *parent) : QGraphicsView(parent), m_ahead(std::make_unique<PhotosAhead>())
{
    setObjectName(QStringLiteral("MultiImageView"));
    setWindowTitle(tr("Image"));
    setBasePriority(Priority::ShownPhoto);
    setFrameShape(NoFrame);
    setHorizontalScrollBarPolicy(Qt::ScrollBarAlwaysOff);
    setVerticalScrollBarPolicy(Qt::ScrollBarAlwaysOff);
    setAlignment(Qt::AlignLeft | Qt::AlignTop);
    setOptimizationFlag(DontSavePainterState);
    m_scene.setItemIndexMethod(QGraphicsScene::NoIndex);
    setScene(&m_scene);
    setAcceptDrops(false); // the window handles dropped files
    viewport()->setAcceptDrops(false);
    const auto takeBackground = [this] { setBackgroundBrush(QColor::fromRgba(Preferences::current()->imageBackground | 0xFF000000)); };
    takeBackground();
    connect(PreferenceNotices::instance(), &PreferenceNotices::changed, this, takeBackground);
    connect(PreferenceNotices::instance(), &PreferenceNotices::changed, this, [](const Preferences &before, const Preferences &now) {
        const auto input = [](const Preferences &p) { return std::tie(p.defaultJpegProfile, p.defaultTiffProfile); };
        const auto shown = [](const Preferences &p) {
            return std::tie(p.useSystemProfile, p.monitorProfile, p.useSoftProofing, p.softProofingProfile, p.shadowWarn, p.highlightWarn);
        };
        if (input(before) != input(now) || shown(before) != shown(now))
            VersionAllocator::instance()->doGuiSettingsChanged(input(before) != input(now));
    });

    m_loadingTimer.setSingleShot(true);
    m_loadingTimer.setInterval(150);
    connect(&m_loadingTimer, &QTimer::timeout, this, [this] {
        if (std::exchange(m_selectionHasChanged, false))
            updateItems();
        if (m_loading.isEmpty())
            showWanted();
    });

    connect(&Commander::the()->selection(), qOverload<>(&SelectionList::selectionChanged), this, &MultiImageView::updateItems);
    connect(&Desk::instance().browser, &ThumbFilter::containerChanged, this, &MultiImageView::updateItems);
    connect(&Desk::instance().cursor, &CursorModes::cursorModeChanged, this, &MultiImageView::doCursor);
    connectActions();
    doCursor();
    updateItems();
}

/// Removes the scene from the view. As a member, the scene is destroyed before the base class, which would access it.
MultiImageView::~MultiImageView()
{
    qDeleteAll(std::exchange(m_items, {}) + std::exchange(m_nextItems, {}));
    setScene(nullptr);
}

void MultiImageView::connectActions()
{
    const auto zooms = [this](ActionTable::Actions id, void (ImageViewportItem::*command)()) {
        Desk::instance().actions.connect(id, this, [this, command] {
            if (ImageViewportItem *const item = hotItem())
                (item->*command)();
        });
    };
    zooms(ActionTable::ZoomOneToOne, &ImageViewportItem::setZoomOneToOne);
    zooms(ActionTable::ToggleOneToOne, &ImageViewportItem::toggleZoomOneToOne);
    zooms(ActionTable::ToggleOneToOneMenu, &ImageViewportItem::toggleZoomOneToOne);
    zooms(ActionTable::ZoomToFit, &ImageViewportItem::setZoomFit);
    zooms(ActionTable::ToggleFit, &ImageViewportItem::toggleZoomFit);
    zooms(ActionTable::ToggleFitMenu, &ImageViewportItem::toggleZoomFit);
    zooms(ActionTable::IncreaseZoom, &ImageViewportItem::incrementZoom);
    zooms(ActionTable::DecreaseZoom, &ImageViewportItem::decrementZoom);
    if (QAction *const multi = Desk::instance().actions[ActionTable::ToggleMultiView]) {
        multi->setVisible(true);
        multi->setChecked(Preferences::current()->multiView);
        connect(multi, &QAction::toggled, this, &MultiImageView::doMulti);
        connect(multi, &QAction::triggered, this, [multi] {
            ViewModes &views = Desk::instance().views;
            if (views.shows(ViewModes::ImagePane))
                return;
            multi->setChecked(true); // the user wants to see the selected photos larger
            views.setViewMode(ViewModes::BrowseView);
        });
    }
}

ImageViewportItem *MultiImageView::itemOf(const DbID &photo) const
{
    const QList<ImageViewportItem *> all = m_items + m_nextItems;
    const auto found = std::ranges::find(all, photo, [](const ImageViewportItem *item) { return item->imageItem()->photo()->id; });
    return found == all.end() ? nullptr : *found;
}

ImageViewportItem *MultiImageView::hotItem() const
{
    ImageViewportItem *const item = itemOf(Commander::the()->selection().hotness().id);
    return m_items.contains(item) ? item : nullptr;
}

QString MultiImageView::problem() const
{
    const ImageViewportItem *const item = hotItem();
    return item ? item->imageItem()->problem() : QString();
}

/// True if the user has chosen this zoom. A small photo at 100% doesn't tell how others should be shown, nor how it
/// should be shown itself in a smaller viewport.
static bool isChosen(const Framing &framing) { return framing.isFitted() || framing.level() != 0 || framing.canMove(); }

// --- Selected photos

void MultiImageView::doMulti(bool on)
{
    Preferences::change([on](Preferences &preferences) { preferences.multiView = on; });
    updateItems();
}

void MultiImageView::updateItems()
{
    const SelectionList &selection = Commander::the()->selection();
    const DbID shown = selection.shownId();
    QList<DbID> wanted;
    if (Preferences::current()->multiView) {
        const SelectionList::Records &visible = selection.visibleList();
        const std::shared_ptr<const ThumbList> list = Desk::instance().browser.list();
        // Look up each photo only once, as all photos of a catalog may be selected.
        std::vector<std::pair<int, qsizetype>> places;
        for (qsizetype i = 0; i < visible.size(); ++i)
            places.emplace_back(list->places.value(visible[i].hid, INT_MAX), i);
        std::ranges::sort(places);
        SelectionList::Records records;
        for (const auto &[place, i] : places)
            records += visible[i];
        wanted = ViewerLayout::photos(records, shown, Preferences::current()->maxMultiviewImages);
    } else if (shown.isValid()) {
        wanted = {shown};
    }
    if (wanted == m_wanted) {
        pushZoom(); // another photo may be hot
        positionItems(); // the line below the photos may have appeared or disappeared
        viewport()->update();
        return;
    }
    // While the user holds an arrow key, photos are selected faster than they load. So first show the photo that is
    // being loaded, and then the latest one.
    const auto isThere = [this](const DbID &photo) { return itemOf(photo); };
    if (m_loadingTimer.isActive() && !std::ranges::all_of(wanted, isThere)) {
        m_selectionHasChanged = true;
        m_loadingTimer.start();
        return;
    }
    m_wanted = wanted;
    m_loading.removeIf([&](const auto &loading) {
        if (wanted.contains(loading.key()))
            return false;
        removeAsset(*loading);
        return true;
    });
    for (const DbID &id : std::as_const(m_wanted)) {
        if (m_loading.contains(id) || itemOf(id))
            continue;
        const AssetPtr<LoadedPhoto> photo = m_loading[id] = new LoadedPhoto(id);
        requestAsset(photo);
    }
    if (m_loading.isEmpty())
        showWanted();
    else
        m_loadingTimer.start();
}

void MultiImageView::assetComplete(const BaseAssetPtr &asset, int error)
{
    const AssetPtr<LoadedPhoto> photo(asset);
    if (!photo || m_loading.value(photo->id) != photo)
        return;
    m_loading.remove(photo->id);
    if (error)
        m_wanted.removeOne(photo->id);
    else
        addImage(photo);
    removeAsset(photo);
    if (m_loading.isEmpty()) {
        QList<ImageViewportItem *> items;
        for (const DbID &id : std::as_const(m_wanted))
            items << itemOf(id);
        place(items); // tells new photos which part they have to compute
        if (isComplete())
            showWanted();
        else
            m_loadingTimer.start();
    }
}

void MultiImageView::addImage(const AssetPtr<LoadedPhoto> &photo)
{
    auto *const image = new ImageItem(photo);
    auto *const item = new ImageViewportItem(image, this);
    item->setVisible(false);
    m_scene.addItem(item);
    m_nextItems << item;
    image->setActive(isVisible());
    if (const std::optional<Framing::State> framing = framingFor(photo->id))
        item->setFraming(*framing);

    connect(image, &ImageItem::pictureChanged, this, [this] {
        if (!m_nextItems.isEmpty() && isComplete())
            showWanted();
    });
    connect(image, &ImageItem::problemChanged, this, &MultiImageView::problemChanged);
    connect(item, &ImageViewportItem::imageGeometryChanged, this, &MultiImageView::positionItems);
    connect(item, &ImageViewportItem::framingChanged, this, [this, item] {
        if (!m_items.contains(item))
            return;
        const Framing &framing = item->framing();
        m_framings[item->imageItem()->photo()->id] = framing.state();
        if (isChosen(framing))
            m_lastFraming = framing.state();
        if (item == hotItem())
            pushZoom();
    });
}

/// Returns the framing for a new photo: its own last one, or that of the other photos. Empty for the default.
std::optional<Framing::State> MultiImageView::framingFor(const DbID &photo) const
{
    const std::shared_ptr<const Preferences> preferences = Preferences::current();
    if (const auto own = m_framings.find(photo); own != m_framings.end())
        return *own;
    if ((preferences->multiView && preferences->lockZoom) || preferences->maintainZoomWhenSwitchingImages)
        return m_lastFraming;
    return {};
}

/// True if all new photos have a picture, or if the view is hidden and doesn't need any.
bool MultiImageView::isComplete() const
{
    return m_loading.isEmpty()
        && (!isVisible() || std::ranges::all_of(m_nextItems, [](const ImageViewportItem *item) { return item->imageItem()->isReady(); }));
}

/// Replaces the previous photos by the wanted ones.
void MultiImageView::showWanted()
{
    m_loadingTimer.stop();
    m_ahead->prepare(Commander::the()->selection().hotness().hid, size() * devicePixelRatioF());
    QList<ImageViewportItem *> gone = m_items + m_nextItems;
    QList<ImageViewportItem *> shown;
    for (const DbID &id : std::as_const(m_wanted))
        if (ImageViewportItem *const item = itemOf(id)) {
            shown << item;
            gone.removeOne(item);
        }
    // The user goes from one photo to another: forget how the previous ones were framed.
    if (shown.size() == 1 && !m_items.contains(shown.first())) {
        m_framings.clear();
        if (!Preferences::current()->maintainZoomWhenSwitchingImages)
            m_lastFraming.reset();
    }
    for (const ImageViewportItem *const item : std::as_const(gone)) {
        const DbID id = item->imageItem()->photo()->id;
        if (item->framing().isFitted() || !isChosen(item->framing()))
            m_framings.remove(id);
        else
            m_framings[id] = item->framing().state();
    }
    m_items = shown;
    m_nextItems.clear();
    for (ImageViewportItem *const item : std::as_const(gone)) {
        item->setVisible(false);
        item->deleteLater(); // the item may be the caller
    }
    positionItems();
    for (ImageViewportItem *const item : std::as_const(m_items))
        item->setVisible(true);
    pushZoom();
    emit problemChanged();
    viewport()->update();
    QTimer::singleShot(0, this, &MultiImageView::tellHover);
    if (std::exchange(m_selectionHasChanged, false))
        updateItems();
}

/// Repeats the last mouse move, so that the magnifier and others get the photo that is under the pointer now.
void MultiImageView::tellHover()
{
    // The brush creates a region as soon as the pointer enters a photo.
    const bool wouldPaint = Desk::instance().cursor.cursorMode() == CursorModes::BrushRegionMode;
    if (!viewport()->underMouse() || QApplication::mouseButtons() || wouldPaint)
        return;
    const QPoint pointer = QCursor::pos();
    QMouseEvent move(QEvent::MouseMove, viewport()->mapFromGlobal(pointer), pointer, Qt::NoButton, Qt::NoButton, QApplication::keyboardModifiers());
    QCoreApplication::sendEvent(viewport(), &move);
}

// --- Layout

/// The number in the line below the photos. Counts from the seventh selected photo, however few are shown at once.
qsizetype MultiImageView::othersCount() const
{
    return Preferences::current()->multiView ? std::max<qsizetype>(Commander::the()->selection().visibleList().size() - 6, 0) : 0;
}

void MultiImageView::place(const QList<ImageViewportItem *> &items) const
{
    std::vector<double> ratios;
    for (const ImageViewportItem *const item : items)
        ratios.push_back(item->imageAspectRatio());
    const std::vector<QRect> cells = ViewerLayout::cells(size() - QSize(0, othersCount() ? 20 : 0), ratios);
    for (size_t i = 0; i < cells.size(); ++i) {
        items[qsizetype(i)]->setPos(cells[i].topLeft());
        items[qsizetype(i)]->setSize(cells[i].size());
    }
}

void MultiImageView::positionItems()
{
    m_scene.setSceneRect(QRectF(QPointF(), size()));
    place(m_items);
}

void MultiImageView::resizeEvent(QResizeEvent *event)
{
    QGraphicsView::resizeEvent(event);
    positionItems();
}

void MultiImageView::showEvent(QShowEvent *event)
{
    for (const ImageViewportItem *const item : m_items + m_nextItems)
        item->imageItem()->setActive(true);
    QGraphicsView::showEvent(event);
}

void MultiImageView::hideEvent(QHideEvent *event)
{
    for (const ImageViewportItem *const item : m_items + m_nextItems)
        item->imageItem()->setActive(false);
    QGraphicsView::hideEvent(event);
}

void MultiImageView::drawForeground(QPainter *painter, const QRectF &)
{
    painter->resetTransform();
    // If there are several photos, the one that is being edited has a frame.
    const ImageViewportItem *const hot = m_items.size() > 1 ? hotItem() : nullptr;
    if (hot) {
        painter->setPen(QColor(0xB8, 0xB8, 0xB8));
        painter->drawRect(hot->sceneBoundingRect().toRect().adjusted(-1, -1, 0, 0));
    }
    if (const qsizetype others = othersCount()) {
        painter->setPen(Qt::white);
        painter->drawText(rect().adjusted(0, 0, 0, -4), Qt::AlignHCenter | Qt::AlignBottom, tr("and %n others...", nullptr, int(others)));
    }
}

// --- User input

void MultiImageView::setZoomIndex(int level)
{
    if (ImageViewportItem *const item = hotItem())
        item->setZoomIndex(level);
}

void MultiImageView::pushZoom()
{
    const ImageViewportItem *const item = hotItem();
    if (!item)
        return;
    emit zoomLevelsChanged(item->framing().lowestLevel(), ZoomLevels::highest);
    emit zoomIndexChanged(item->framing().level());
    emit zoomChanged(item->framing().zoom());
}

void MultiImageView::doCursor()
{
    const auto picture = [](const char *name) {
        const QPixmap pixmap(globals->systemHome + QStringLiteral("/images/") + QLatin1String(name));
        return pixmap.isNull() ? QCursor(Qt::CrossCursor) : QCursor(pixmap, 2, 22);
    };
    const auto cursor = [&]() -> QCursor {
        switch (Desk::instance().cursor.cursorMode()) {
        case CursorModes::PanMode: return Qt::OpenHandCursor;
        case CursorModes::StraightenMode: return Qt::UpArrowCursor;
        case CursorModes::ClickWhiteMode:
        case CursorModes::WhitePointMode: return picture("clickwhite.png");
        case CursorModes::GreyPointMode: return picture("clickgrey.png");
        case CursorModes::BlackPointMode: return picture("clickblack.png");
        case CursorModes::CircleRegionMode:
        case CursorModes::PolygonRegionMode:
        case CursorModes::CurveRegionMode:
        case CursorModes::BrushRegionMode: return Qt::CrossCursor;
        default: return Qt::ArrowCursor;
        }
    };
    viewport()->setCursor(cursor());
}

/// Returns false if the photo is already hot, or isn't selected.
bool MultiImageView::makeHot(const DbID &photo)
{
    const SelectionList &selection = Commander::the()->selection();
    const auto found = std::ranges::find(selection.visibleList(), photo, &SelectionRecord::id);
    if (selection.hotness().id == photo || found == selection.visibleList().end())
        return false;
    Commander::the()->push(new SelectionCommand(tr("Selection"), [hid = found->hid](SelectionList &list) { list.setHot(hid, true); }));
    return true;
}

/// The first click on another photo only makes it the hot one. While the next photo is loading, the previous one can only
/// be moved, not edited.
void MultiImageView::mousePressEvent(QMouseEvent *event)
{
    const auto isHit = [event](const ImageViewportItem *item) { return item->sceneBoundingRect().contains(event->position()); };
    const auto hit = std::ranges::find_if(std::as_const(m_items), isHit);
    const bool isOther = hit != m_items.cend() && makeHot((*hit)->imageItem()->photo()->id); // may replace the items
    if ((isOther || !hotItem()) && !ViewportItem::takesPress(event->button(), event->modifiers()))
        return;
    NotifySettingsChanged::deliverWaiting(); // or the first stroke in a new layer would be lost
    QGraphicsView::mousePressEvent(event);
}

/// Fingers that move sideways on a touchpad don't zoom or change a crop. With Alt, Qt reports all movements as sideways.
void MultiImageView::wheelEvent(QWheelEvent *event)
{
    const QPoint turned = event->angleDelta();
    if (event->modifiers() & Qt::AltModifier || std::abs(turned.y()) >= std::abs(turned.x()))
        QGraphicsView::wheelEvent(event);
}

/// The arrow keys move a photo that is larger than its viewport. Other keys are left to the browser.
void MultiImageView::keyPressEvent(QKeyEvent *event)
{
    ImageViewportItem *const item = hotItem();
    const QPointF way(int(event->key() == Qt::Key_Right) - int(event->key() == Qt::Key_Left), int(event->key() == Qt::Key_Down) - int(event->key() == Qt::Key_Up));
    if (item && !way.isNull() && !(event->modifiers() & ~Qt::KeypadModifier) && item->framing().canMove()) {
        const double step = 0.2 * std::min(item->size().width(), item->size().height()) * devicePixelRatioF() / item->framing().zoom();
        item->reframe([=](Framing &framing) { framing.move(way * step); }, false);
        return;
    }
    if (m_scene.focusItem()) // an item over the photo, such as a region
        QGraphicsView::keyPressEvent(event);
    else
        emit keyPressed(event);
}
