#include "ui/thumbnails/view/ThumbView.h"

#include "Asset/query/ItemSizeTable.h"
#include "Asset/query/NContainerAsset.h"
#include "Commands/Commander.h"
#include "Commands/SelectionCommand.h"
#include "Commands/catalog/StackCommands.h"
#include "batch/editors/ExternalEditor.h"
#include "catalog/manager/DbManager.h"
#include "core/settings/Globals.h"
#include "core/settings/PreferenceNotices.h"
#include "ui/desk/Desk.h"
#include "ui/desk/SortFields.h"
#include "ui/style/PlainToolTip.h"
#include "ui/thumbnails/ThumbOrderCommand.h"
#include "ui/thumbnails/view/LabelPopup.h"
#include "ui/thumbnails/view/Marks.h"

#include <QApplication>
#include <QDrag>
#include <QMenu>
#include <QMouseEvent>
#include <QPainter>
#include <QScrollBar>
#include <QSplitter>
#include <QToolTip>

using namespace std::chrono_literals;

static const QString sizeKey = QStringLiteral("Browser/thumbIndex");

ThumbView::ThumbView(QWidget *parent)
    : QAbstractScrollArea(parent), m_side(std::clamp(globals->settings.value(sizeKey, 160).toInt(), smallest, largest)), m_labelPopup(new LabelPopup(this))
{
    setFrameShape(NoFrame);
    setFocusPolicy(Qt::StrongFocus);
    viewport()->setMouseTracking(true);
    viewport()->setAttribute(Qt::WA_OpaquePaintEvent);
    viewport()->setAcceptDrops(true);
    m_showsNames = Preferences::current()->alwaysDisplayFilename;
    m_gliding.setStartValue(0.0);
    m_gliding.setEndValue(1.0);
    m_gliding.setEasingCurve(QEasingCurve::InOutSine);
    connect(&m_gliding, &QVariantAnimation::valueChanged, viewport(), qOverload<>(&QWidget::update));
    connect(&m_gliding, &QVariantAnimation::finished, this, [this] {
        m_glides.clear();
        viewport()->update();
    });
    connect(&m_pictures, &ThumbPictures::pictureCame, this, &ThumbView::pictureCame);
    connect(&Desk::instance().browser, &ThumbFilter::containerChanged, this, &ThumbView::listChanged);
    connect(&selection(), qOverload<>(&SelectionList::selectionChanged), this, [this] {
        viewport()->update();
        if (const HID hot = selection().hotness().hid; std::exchange(m_hot, hot) != hot) {
            ensureVisible(hot);
            followHot();
        }
    });
    // The next key may be for other photos.
    connect(&Desk::instance().views, &ViewModes::panesChanged, viewport(), qOverload<>(&QWidget::update));
    connect(PreferenceNotices::instance(), &PreferenceNotices::changed, this, [this](const Preferences &, const Preferences &now) {
        m_showsNames = now.alwaysDisplayFilename;
        viewport()->update();
    });
    m_sizeTimer.setSingleShot(true);
    m_sizeTimer.setInterval(500ms);
    connect(&m_sizeTimer, &QTimer::timeout, this, [this] { globals->settings.setValue(sizeKey, m_side); });
    m_fitTimer.setSingleShot(true);
    m_fitTimer.setInterval(50ms);
    connect(&m_fitTimer, &QTimer::timeout, this, [this] {
        if (QApplication::mouseButtons()) // the user still drags the splitter's handle
            m_fitTimer.start();
        else
            fitSplitter();
    });
    m_layoutTimer.setSingleShot(true);
    connect(&m_layoutTimer, &QTimer::timeout, this, &ThumbView::followSizes);
    m_dragTimer.setInterval(20ms);
    connect(&m_dragTimer, &QTimer::timeout, this, [this] {
        constexpr int edge = 24, step = 12;
        const int y = viewport()->mapFromGlobal(QCursor::pos()).y(), direction = y < edge ? -1 : y >= viewport()->height() - edge ? 1 : 0;
        verticalScrollBar()->setValue(verticalScrollBar()->value() + direction * step);
    });
    for (QScrollBar *const bar : {horizontalScrollBar(), verticalScrollBar()})
        bar->setObjectName(QStringLiteral("ThumViewScrollBar")); // used by the style sheet
    followShape();
    listChanged();
}

ThumbView::~ThumbView() { m_gliding.disconnect(); }

SelectionList &ThumbView::selection() { return Commander::the()->selection(); }

// --- The layout

QPoint ThumbView::offset() const { return {horizontalScrollBar()->value(), verticalScrollBar()->value()}; }

void ThumbView::scrollTo(QPoint place)
{
    horizontalScrollBar()->setValue(place.x());
    verticalScrollBar()->setValue(place.y());
}

QRect ThumbView::cellOf(const HID &entry) const
{
    const int position = m_layout->position(entry);
    return position < 0 ? QRect() : m_layout->rect(position).translated(-offset());
}

void ThumbView::listChanged()
{
    const auto before = m_layout;
    const BaseAssetPtr container = Desk::instance().browser.container();
    const bool isSame = container == m_container && before->count();
    if (isSame && m_mode == Mode::Grid && before->isGridOf(Desk::instance().browser.list(), m_side, viewport()->size()))
        return;
    const HID hot = selection().hotness().hid;
    const bool wasSeen = viewport()->rect().intersects(cellOf(hot));
    std::vector<ThumbItem> seen;
    if (isSame)
        for (const int position : before->positionsIn(visibleRect()))
            seen.push_back(item(position));
    assignPositions();
    if (isSame) {
        animateItems(*before, seen);
        // Other photos were inserted before the hot one, or it was selected before it was in the list.
        if (wasSeen || before->position(hot) < 0)
            ensureVisible(hot);
        return;
    }
    m_container = container;
    m_last = {};
    m_lastPosition = -1;
    followHot();
    m_gliding.stop();
    m_glides.clear();
    scrollTo({});
    ensureVisible(hot);
}

void ThumbView::assignPositions()
{
    m_layout = std::make_shared<const ThumbLayout>(Desk::instance().browser.list(), m_mode, m_side, viewport()->size());
    const QSize extent = m_layout->extent(), page = viewport()->size();
    const int cell = m_side + 2 * ThumbLayout::margin;
    const auto range = [cell](QScrollBar *bar, int all, int shown) {
        bar->setPageStep(shown);
        bar->setSingleStep(cell / 3);
        bar->setRange(0, std::max(0, all - shown));
        bar->setEnabled(all > shown); // the style sheet hides the handle of a disabled bar
    };
    range(horizontalScrollBar(), m_mode == Mode::HorizontalStrip ? extent.width() : 0, page.width());
    range(verticalScrollBar(), m_mode == Mode::HorizontalStrip ? 0 : extent.height(), page.height());
    m_wanted.clear();
    placeItems();
    viewport()->update();
    followHot();
    emit thumbPositionsChanged();
}

/// In a strip, new pictures change the sizes of their cells and so move all photos behind them. Keeps the photo that
/// the user is looking at in its place.
void ThumbView::followSizes()
{
    const std::vector<int> seen = m_layout->positionsIn(visibleRect());
    HID anchor = selection().hotness().hid;
    if (!seen.empty() && !std::ranges::binary_search(seen, m_layout->position(anchor)))
        anchor = m_layout->entry(seen.front())->hid;
    const QPoint before = cellOf(anchor).topLeft();
    assignPositions();
    scrollTo(offset() + cellOf(anchor).topLeft() - before);
}

void ThumbView::followHot()
{
    if (m_hot.isValid())
        m_last = m_hot;
    if (const int position = m_layout->position(m_last); position >= 0)
        m_lastPosition = position;
}

/// Requests the pictures of the cells in the view and around it.
void ThumbView::placeItems()
{
    std::vector<int> wanted = m_layout->wantedFor(visibleRect());
    if (wanted == m_wanted && !wanted.empty())
        return;
    m_wanted = std::move(wanted);
    std::vector<ThumbPictures::Photo> photos;
    for (const int position : m_wanted)
        photos.push_back({m_layout->entry(position)->hid, m_layout->entry(position)->id});
    const double ratio = devicePixelRatioF();
    const int pixels = int(m_side * ratio);
    m_pictures.want(photos, pixels * 4 + m_mode, [pixels, mode = m_mode](QSize picture) { return ThumbLayout::fitted(picture, pixels, mode); });
}

void ThumbView::pictureCame(const HID &entry)
{
    const auto picture = m_pictures.picture(entry);
    if (m_mode != Mode::Grid && picture && !picture->size.isEmpty()) {
        // In a strip, a picture of another size moves the photos behind it.
        const QSize shown = ThumbLayout::fitted(picture->size, m_side, m_mode).expandedTo(ThumbLayout::leastCell(m_side));
        const QSize cell = m_layout->rect(m_layout->position(entry)).size();
        if (std::abs(shown.width() - cell.width()) > 2 || std::abs(shown.height() - cell.height()) > 2) {
            ItemSizeTable::instance().setSize(entry, {picture->size.width(), picture->size.height(), true});
            m_layoutTimer.start();
            return;
        }
    }
    viewport()->update(cellOf(entry).adjusted(-2, -2, 2, 2));
}

/// The thickness of a strip with its scroll bar.
int ThumbView::thickness() const { return m_side + 2 * ThumbLayout::margin + horizontalScrollBar()->sizeHint().height(); }

/// Returns the splitter that contains the view, maybe with other widgets in the same pane. Null if there is none.
QSplitter *ThumbView::splitter() const
{
    QWidget *pane = parentWidget();
    while (pane && !pane->isWindow() && !qobject_cast<QSplitter *>(pane))
        pane = pane->parentWidget();
    return qobject_cast<QSplitter *>(pane);
}

void ThumbView::followShape()
{
    const QSplitter *const around = splitter();
    const bool isFlat = around ? around->orientation() == Qt::Vertical : width() >= height();
    // Less than half of a second row would be visible.
    const bool isThin = (isFlat ? height() : width()) < thickness() + m_side / 2;
    const Mode mode = !isThin ? Mode::Grid : isFlat ? Mode::HorizontalStrip : Mode::VerticalStrip;
    if (around)
        setMinimumSize(mode == Mode::HorizontalStrip ? 150 : thickness(), mode == Mode::VerticalStrip ? 150 : thickness());
    m_mode = mode;
    setHorizontalScrollBarPolicy(mode == Mode::HorizontalStrip ? Qt::ScrollBarAlwaysOn : Qt::ScrollBarAlwaysOff);
    setVerticalScrollBarPolicy(mode == Mode::HorizontalStrip ? Qt::ScrollBarAlwaysOff : Qt::ScrollBarAlwaysOn);
}

/// Gives the pane of a strip the thickness of its thumbnails.
void ThumbView::fitSplitter()
{
    QSplitter *const around = splitter();
    if (!around || m_mode == Mode::Grid || around->count() < 2)
        return;
    int place = 0;
    while (place + 1 < around->count() && !around->widget(place)->isAncestorOf(this) && around->widget(place) != this)
        ++place;
    QList<int> sizes = around->sizes();
    const int more = thickness() - (m_mode == Mode::HorizontalStrip ? height() : width());
    sizes[place] += more;
    sizes[place ? place - 1 : 1] -= more;
    around->setSizes(sizes);
}

void ThumbView::resizeEvent(QResizeEvent *event)
{
    QAbstractScrollArea::resizeEvent(event);
    const HID hot = selection().hotness().hid;
    const bool wasSeen = viewport()->rect().intersects(cellOf(hot));
    const Mode before = m_mode;
    const int columns = m_layout->columns();
    followShape();
    assignPositions();
    m_fitTimer.start();
    if (wasSeen || before != m_mode || columns != m_layout->columns())
        ensureVisible(hot);
}

void ThumbView::setThumbSize(int side)
{
    side = std::clamp(side, smallest, largest);
    if (side == m_side)
        return;
    // The photo in the middle of the view stays there.
    const std::vector<int> seen = m_layout->positionsIn(visibleRect());
    const int anchor = seen.empty() ? -1 : seen[seen.size() / 2];
    m_side = side;
    m_gliding.stop();
    m_glides.clear();
    fitSplitter();
    followShape();
    assignPositions();
    if (anchor >= 0)
        scrollTo(m_layout->rect(anchor).center() - viewport()->rect().center());
    m_sizeTimer.start();
    emit thumbSizeChanged(side);
}

void ThumbView::scrollContentsBy(int dx, int dy)
{
    if (m_glides.empty()) {
        viewport()->scroll(dx, dy);
    } else { // the glides only include cells that were visible before
        m_gliding.stop();
        m_glides.clear();
        viewport()->update();
    }
    placeItems();
    hover(viewport()->mapFromGlobal(QCursor::pos()));
}

void ThumbView::ensureVisible(const HID &entry)
{
    const int position = m_layout->position(entry);
    if (position < 0)
        return;
    constexpr int around = 32;
    const QRect cell = m_layout->rect(position), view = visibleRect();
    const auto moved = [](int from, int to, int start, int length) {
        return from < start || to - from > length ? from : to > start + length ? to - length : start;
    };
    if (m_mode == Mode::HorizontalStrip)
        scrollTo({moved(cell.left() - around, cell.right() + around, view.x(), view.width()), 0});
    else
        scrollTo({0, moved(cell.top() - ThumbLayout::margin, cell.bottom() + ThumbLayout::margin, view.y(), view.height())});
}

// --- Animation

void ThumbView::animateItems(const ThumbLayout &before, const std::vector<ThumbItem> &seen)
{
    m_gliding.stop();
    m_glides.clear();
    if (!isVisible() || before.mode() != m_layout->mode())
        return;
    const QRect view = visibleRect();
    bool isMoved = false;
    // Photos that appear in a stack come from its first photo. Photos that disappear from a stack move to its first
    // photo.
    for (const int position : m_layout->positionsIn(view)) {
        const FilterEntry &entry = *m_layout->entry(position);
        const int old = before.position(entry.hid), stack = before.firstOf(m_layout->stackOf(entry));
        const QPoint to = m_layout->rect(position).topLeft();
        const QPoint from = old >= 0 ? before.rect(old).topLeft() : stack >= 0 ? before.rect(stack).topLeft() : to;
        isMoved |= old < 0 || from != to;
        m_glides.push_back({item(position), from, old < 0 ? 0.0 : 1.0, 1.0});
    }
    for (ThumbItem leaving : seen) {
        const int now = m_layout->position(leaving.entry.hid), stack = m_layout->firstOf(before.stackOf(leaving.entry));
        const QPoint from = leaving.cell.topLeft();
        if (now >= 0 || stack >= 0)
            leaving.cell = m_layout->rect(now >= 0 ? now : stack);
        if (now >= 0 && view.intersects(leaving.cell))
            continue;
        isMoved = true;
        m_glides.push_back({leaving, from, 1.0, now >= 0 ? 1.0 : 0.0});
    }
    if (!isMoved) {
        m_glides.clear();
        return;
    }
    m_gliding.setDuration(m_layout->count() ? 500 : 250);
    m_gliding.start();
}

// --- Painting

void ThumbView::markSelected(ThumbItem &item)
{
    const SelectionRecord &record = selection().record(item.entry.hid);
    item.isSelected = record.hid.isValid();
    item.isTarget = Desk::instance().isTarget(record);
    item.isHot = selection().hotness().hid == item.entry.hid;
}

ThumbItem ThumbView::item(const FilterEntry &entry, const QRect &cell) const
{
    ThumbItem item{entry, m_pictures.picture(entry.hid), cell, m_side};
    const DbID stack = m_layout->stackOf(entry);
    if (stack.isValid() && m_layout->firstOf(stack) == m_layout->position(entry.hid))
        item.stackCount = m_layout->photosIn(stack);
    markSelected(item);
    item.isHovered = entry.hid == m_hovered;
    item.hoveredFeature = item.isHovered ? m_hoveredFeature : 0;
    item.showsName = m_showsNames;
    return item;
}

ThumbItem ThumbView::item(int position) const { return item(*m_layout->entry(position), m_layout->rect(position)); }

void ThumbView::paintEvent(QPaintEvent *event)
{
    QPainter painter(viewport());
    painter.fillRect(event->rect(), Qt::black);
    painter.translate(-offset());
    if (!m_glides.empty()) {
        const double way = m_gliding.currentValue().toDouble();
        for (const Glide &glide : m_glides) {
            ThumbItem item = glide.item;
            item.picture = m_pictures.picture(item.entry.hid) ? m_pictures.picture(item.entry.hid) : item.picture;
            markSelected(item); // clicks are visible at once
            item.cell.moveTopLeft(glide.from + (item.cell.topLeft() - glide.from) * way);
            painter.setOpacity(glide.fromAlpha + (glide.toAlpha - glide.fromAlpha) * way);
            item.paint(painter, m_controller);
        }
        return;
    }
    const std::vector<int> positions = m_layout->positionsIn(event->rect().translated(offset()));
    paintFrames(painter, positions);
    for (const int position : positions) {
        painter.setFont(font());
        item(position).paint(painter, m_controller);
    }
    if (m_gap) {
        painter.setPen(QPen(Qt::white, 3, Qt::SolidLine, Qt::RoundCap));
        painter.drawLine(m_gap->mark);
    }
}

void ThumbView::paintFrames(QPainter &painter, const std::vector<int> &positions) const
{
    painter.setRenderHint(QPainter::Antialiasing);
    DbID last;
    for (const int position : positions) {
        const DbID stack = m_layout->stackOf(*m_layout->entry(position));
        if (!stack.isValid() || stack == last)
            continue;
        last = stack;
        painter.setPen(QPen(stack == hoveredStack() ? QColor(0xB8, 0xB8, 0xB8) : QColor(0x75, 0x75, 0x75), 1));
        painter.drawPath(m_layout->frame(stack));
    }
    painter.setRenderHint(QPainter::Antialiasing, false);
}

DbID ThumbView::hoveredStack() const
{
    const FilterEntry *const photo = m_layout->entry(m_layout->position(m_hovered));
    return photo ? m_layout->stackOf(*photo) : m_hoveredFrame;
}

// --- Selecting

/// Adds a photo to the end of the selection, even if it is already selected. Photos are numbered, printed and shown in
/// the order of their selection, so a range always has the order of the screen.
static void addInTurn(SelectionList &list, const FilterEntry &photo)
{
    list.addItem(list.contains(photo.hid) ? list.record(photo.hid) : ThumbView::recordOf(photo));
}

static bool selectsMore(Qt::KeyboardModifiers modifiers) { return modifiers & (Qt::ShiftModifier | Qt::ControlModifier); }

void ThumbView::activateThumb(const HID &entry, Qt::KeyboardModifiers modifiers)
{
    const SelectionList &now = selection();
    const bool isPlain = !selectsMore(modifiers);
    if (entry.isValid() ? isPlain && now.hotness().hid == entry && now.lastTouched() == entry : now.selectedList().isEmpty())
        return;
    Commander::the()->push(new SelectionCommand(tr("Selection"), [layout = m_layout, entry, modifiers](SelectionList &list) {
        const int position = layout->position(entry), touched = layout->position(list.lastTouched());
        const int last = touched >= 0 ? touched : layout->position(list.hotness().hid);
        const bool wasSelected = list.contains(entry), isToggled = modifiers & Qt::ControlModifier;
        if (position < 0) {
            list.setList({});
            return;
        }
        if (modifiers & Qt::ShiftModifier && last >= 0) {
            const bool isRemoved = isToggled && wasSelected;
            int end = std::max(position, last);
            // Selected photos after the range are added again, so that they stay behind it.
            while (!isRemoved && layout->entry(end + 1) && list.contains(layout->entry(end + 1)->hid))
                ++end;
            for (int i = std::min(position, last); i <= end; ++i) {
                const FilterEntry *const photo = layout->entry(i);
                if (photo && isRemoved)
                    list.removeItem(photo->hid);
                else if (photo)
                    addInTurn(list, *photo);
            }
            list.setHot(entry, !isRemoved);
        } else if (isToggled && wasSelected) {
            list.removeItem(entry);
        } else {
            if (!isToggled && !wasSelected)
                list.setList({});
            if (!wasSelected)
                list.addItem(recordOf(*layout->entry(position)));
            list.setHot(entry, true);
        }
        list.setLastTouched(entry);
    }));
    ensureVisible(entry);
}

void ThumbView::selectAll()
{
    setFocus(); // the next Delete is for these photos, even after a click in a list
    Commander::the()->push(new SelectionCommand(tr("Select All"), [layout = m_layout, leaving = Desk::instance().browser.leaving()](SelectionList &list) {
        const HID hot = list.hotness().hid;
        HID first;
        for (int i = 0; i < layout->count(); ++i) {
            const FilterEntry *const photo = layout->entry(i);
            if (!photo || (leaving.contains(photo->hid) && photo->hid != hot))
                continue;
            if (!first.isValid())
                first = photo->hid;
            addInTurn(list, *photo);
        }
        list.setLastTouched({});
        if (layout->position(hot) < 0 && first.isValid()) // the hot photo isn't visible
            list.setHot(first, true);
    }));
    Desk::instance().browser.release(); // not earlier, as selected photos keep their places
}

void ThumbView::selectNone() { activateThumb({}, {}); }

SelectionList::Records ThumbView::screenOrder(const SelectionList::Records &records) const
{
    SelectionList::Records sorted = records;
    // As an unsigned number, -1 comes last.
    std::ranges::stable_sort(sorted, {}, [this](const SelectionRecord &record) { return unsigned(m_layout->position(record.hid)); });
    return sorted;
}

void ThumbView::press(Qt::Key arrow)
{
    QKeyEvent event(QEvent::KeyPress, arrow, Qt::NoModifier);
    keyPressEvent(&event);
    setFocus(Qt::OtherFocusReason);
}

/// Makes another photo the hot one. Skips gaps in the given direction.
void ThumbView::moveHot(int target, int direction, Qt::KeyboardModifiers modifiers)
{
    while (target > 0 && target < m_layout->count() && !m_layout->entry(target))
        target += direction;
    const FilterEntry *const photo = m_layout->entry(target);
    if (photo && photo->hid != selection().hotness().hid)
        activateThumb(photo->hid, modifiers);
    if (CursorModes::isTool(Desk::instance().cursor.cursorMode()))
        setFocus(); // the next Delete is for this photo, not for the tool
    Desk::instance().browser.release(); // the user works with keys, so photos may move under the pointer
}

void ThumbView::keyPressEvent(QKeyEvent *event)
{
    const Qt::KeyboardModifiers modifiers = isVisible() ? event->modifiers() : Qt::NoModifier;
    const HID hot = selection().hotness().hid;
    const int position = m_layout->position(hot), last = m_layout->count() - 1;
    const auto step = [&](int by) {
        // Otherwise, the list doesn't have the photo yet.
        const bool isGone = position < 0 && (!hot.isValid() || Desk::instance().browser.isUpToDate());
        if (position >= 0)
            moveHot(position + by, by < 0 ? -1 : 1, modifiers);
        else if (isGone && m_lastPosition >= 0)
            moveHot(std::min(m_lastPosition, last), m_lastPosition < last ? 1 : -1, modifiers);
        else if (isGone)
            moveHot(by < 0 ? 0 : last, by < 0 ? 1 : -1, modifiers);
    };
    // If the view is hidden, as behind a large picture, it can't be scrolled. Then another photo becomes the hot one.
    const auto scroll = [&](QAbstractSlider::SliderAction action, int target, int direction) {
        if (isVisible())
            (m_mode == Mode::HorizontalStrip ? horizontalScrollBar() : verticalScrollBar())->triggerAction(action);
        else
            moveHot(std::clamp(target, 0, std::max(0, last)), direction, modifiers);
    };
    const int row = isVisible() && m_mode == Mode::Grid ? m_layout->columns() : 1;
    const int lines = globals->settings.value(QStringLiteral("Preferences/General/ScrollLines"), 10).toInt();
    if (modifiers == Qt::AltModifier && (event->key() == Qt::Key_Left || event->key() == Qt::Key_Right)) {
        // Photos that were moved before have to be in their new places, as the next step starts from there.
        if (!Commander::the()->isBusy())
            moveSelected(event->key() == Qt::Key_Left ? -1 : 1);
        return;
    }
    constexpr int sizeStep = 15; // same as a step of the wheel
    switch (event->key()) {
    case Qt::Key_Return:
    case Qt::Key_Enter:
        if (!isVisible())
            Desk::instance().views.clearImageOnlyMode(); // returns from the large picture
        else if (position >= 0)
            Desk::instance().views.setImageOnlyMode();
        break;
    case Qt::Key_Plus:
    case Qt::Key_Equal: setThumbSize(m_side + sizeStep); break;
    case Qt::Key_Minus: setThumbSize(m_side - sizeStep); break;
    case Qt::Key_Left: step(-1); break;
    case Qt::Key_Right: step(1); break;
    case Qt::Key_Up: step(-row); break;
    case Qt::Key_Down: step(row); break;
    case Qt::Key_Home: scroll(QAbstractSlider::SliderToMinimum, 0, 1); break;
    case Qt::Key_End: scroll(QAbstractSlider::SliderToMaximum, last, -1); break;
    case Qt::Key_PageUp: scroll(QAbstractSlider::SliderPageStepSub, position < 0 ? 0 : position - lines, -1); break;
    case Qt::Key_PageDown: scroll(QAbstractSlider::SliderPageStepAdd, position < 0 ? last : position + lines, 1); break;
    default:
        if (event->matches(QKeySequence::SelectAll))
            selectAll();
        else
            QAbstractScrollArea::keyPressEvent(event);
    }
}

// --- The pointer

/// Returns the position of the photo that a click at this point is for, or -1. The black area around a picture belongs
/// to the photo. If several photos are selected, however, a click there selects none. With a modifier key that extends
/// the selection, it belongs to the photo again, so that a near miss doesn't clear what was selected one by one.
int ThumbView::clickedAt(QPoint point, Qt::KeyboardModifiers modifiers) const
{
    const int position = m_layout->positionAt(point + offset());
    const bool mayMiss = selection().visibleList().size() < 2 || selectsMore(modifiers);
    return position < 0 || mayMiss || item(position).isAt(point + offset()) ? position : -1;
}

void ThumbView::hover(QPoint point)
{
    const bool isHere = viewport()->rect().contains(point) && viewport()->underMouse();
    const int position = isHere ? clickedAt(point, QApplication::keyboardModifiers()) : -1;
    const HID before = m_hovered;
    const int featureBefore = m_hoveredFeature;
    const DbID stackBefore = hoveredStack();
    m_hovered = position < 0 ? HID() : m_layout->entry(position)->hid;
    m_hoveredFeature = position < 0 ? 0 : item(position).featureAt(point + offset());
    m_hoveredFrame = position < 0 && viewport()->underMouse() ? m_layout->frameAt(point + offset()) : DbID();
    if (position >= 0)
        tellHover(item(position), point + offset());
    else if (before.isValid())
        Commander::the()->sendMouseHoverLeave();
    if (stackBefore != hoveredStack())
        viewport()->update();
    if (before == m_hovered && featureBefore == m_hoveredFeature)
        return;
    viewport()->update(cellOf(before).adjusted(-2, -2, 2, 2));
    viewport()->update(cellOf(m_hovered).adjusted(-2, -2, 2, 2));
}

/// Sends the position of the pointer in pixels of the photo as its file has it.
void ThumbView::tellHover(const ThumbItem &item, QPoint point) const
{
    const QRect area = item.imageArea();
    if (!item.picture || item.picture->fileSize.isEmpty() || !area.contains(point))
        return;
    const double x = double(point.x() - area.x()) / area.width(), y = double(point.y() - area.y()) / area.height();
    const QPointF turned[] = {{x, y}, {1 - y, x}, {1 - x, 1 - y}, {y, 1 - x}};
    const QPointF place = turned[item.picture->turns];
    Commander::the()->sendMouseHover(item.entry.id, {place.x() * item.picture->fileSize.width(), place.y() * item.picture->fileSize.height()});
}

bool ThumbView::viewportEvent(QEvent *event)
{
    if (event->type() == QEvent::Leave) {
        hover({-1, -1});
        if (!QApplication::activePopupWidget()) // a choice in a popup is for a photo of this view
            Desk::instance().browser.release();
    }
    if (event->type() == QEvent::ToolTip) {
        const auto *const help = static_cast<QHelpEvent *>(event);
        const int position = m_layout->positionAt(help->pos() + offset());
        QToolTip::showText(help->globalPos(), position < 0 ? QString() : plainToolTip(item(position).toolTipAt(help->pos() + offset())), viewport());
        return true;
    }
    return QAbstractScrollArea::viewportEvent(event);
}

void ThumbView::wheelEvent(QWheelEvent *event)
{
    if (!event->modifiers() && m_mode != Mode::HorizontalStrip) {
        QAbstractScrollArea::wheelEvent(event);
        return;
    }
    const QPoint turned = event->angleDelta();
    // Fingers on a touchpad also move a little across. With Alt, Qt reports a horizontal movement.
    const int delta = std::abs(turned.x()) > std::abs(turned.y()) ? turned.x() : turned.y();
    event->accept();
    if (!event->modifiers()) {
        horizontalScrollBar()->setValue(horizontalScrollBar()->value() - delta * horizontalScrollBar()->singleStep() * QApplication::wheelScrollLines() / 120);
        return;
    }
    m_wheel += globals->settings.value(QStringLiteral("Preferences/wheelUpZoomsIn"), true).toBool() ? delta : -delta;
    setThumbSize(m_side + m_wheel / 8);
    m_wheel %= 8;
}

bool ThumbView::featureClicked(const ThumbItem &item, int feature, QMouseEvent *event)
{
    const FilterEntry &photo = item.entry;
    switch (feature) {
    case ImageLayout::NoFeature: return false;
    case ImageLayout::PickBadge: {
        const int wanted = event->modifiers() == Qt::AltModifier ? 2 : 1;
        Marks::setTag(photo.id, photo.tag == 2 || photo.tag == wanted ? 0 : wanted);
        return true;
    }
    case ImageLayout::LabelBadge: m_labelPopup->open(photo.id, event->globalPosition().toPoint()); return true;
    case ImageLayout::StackBadge: toggleStack(photo.parentId); return true;
    default: {
        const int stars = feature - ImageLayout::StarSlot1 + 1;
        Marks::setRating(photo.id, photo.rating == stars ? 0 : stars);
        return true;
    }
    }
}

void ThumbView::mousePressEvent(QMouseEvent *event)
{
    const QPoint point = event->position().toPoint();
    const int position = event->button() == Qt::LeftButton ? clickedAt(point, event->modifiers()) : m_layout->positionAt(point + offset());
    m_pressed = {};
    m_pressedAt = point;
    hover(point);
    if (position < 0) {
        if (const DbID stack = m_layout->frameAt(point + offset()); event->button() == Qt::LeftButton && stack.isValid())
            toggleStack(stack);
        else if (event->button() == Qt::LeftButton && !selectsMore(event->modifiers()))
            activateThumb({}, {});
        return;
    }
    const ThumbItem pressed = item(position);
    // Keep the photo in its place. The user could click again before noticing that another one has moved there.
    Desk::instance().browser.hold(pressed.entry.hid);
    if (event->button() == Qt::RightButton || !featureClicked(pressed, pressed.featureAt(point + offset()), event))
        m_pressed = pressed.entry.hid;
}

void ThumbView::mouseMoveEvent(QMouseEvent *event)
{
    const QPoint point = event->position().toPoint();
    if (!(event->buttons() & Qt::LeftButton)) {
        hover(point);
        return;
    }
    const int position = m_layout->position(m_pressed);
    if (position >= 0 && (point - m_pressedAt).manhattanLength() >= QApplication::startDragDistance()) {
        drag(item(position));
        m_pressed = {};
    }
}

void ThumbView::mouseReleaseEvent(QMouseEvent *event)
{
    if (const HID pressed = std::exchange(m_pressed, HID()); pressed.isValid() && event->button() == Qt::LeftButton)
        activateThumb(pressed, event->modifiers());
}

void ThumbView::mouseDoubleClickEvent(QMouseEvent *event)
{
    const QPoint point = event->position().toPoint();
    const int position = clickedAt(point, event->modifiers());
    const bool isAnySelected = !selection().selectedList().isEmpty(); // the first click may have deselected all photos
    if (event->button() == Qt::LeftButton && isAnySelected && position >= 0 && item(position).featureAt(point + offset()) == ImageLayout::NoFeature)
        Desk::instance().views.setImageOnlyMode();
}

/// Drags the whole selection, or only this photo if it isn't selected.
void ThumbView::drag(const ThumbItem &item)
{
    const SelectionList single({recordOf(item.entry)});
    const SelectionList &dragged = selection().contains(item.entry.hid) ? selection() : single;
    QPixmap picture = item.picture ? QPixmap::fromImage(item.picture->image) : QPixmap();
    picture.setDevicePixelRatio(devicePixelRatioF());
    if (const qsizetype count = dragged.visibleList().size(); count > 1 && !picture.isNull()) {
        QPainter painter(&picture);
        QFont number = font();
        const QRect area(QPoint(), picture.deviceIndependentSize().toSize());
        number.setPixelSize(std::max(8, area.width() / 6));
        painter.setFont(number);
        const QString text = QString::number(count);
        QRect badge = painter.fontMetrics().boundingRect(text).adjusted(-4, -2, 4, 2);
        badge.moveBottomRight(area.bottomRight() - QPoint(3, 3));
        painter.fillRect(badge, QColor(0x27, 0x27, 0x27));
        painter.setPen(Qt::white);
        painter.drawText(badge, Qt::AlignCenter, text);
    }
    auto *const drag = new QDrag(this);
    drag->setMimeData(new SelectionMime(dragged));
    drag->setPixmap(picture);
    drag->setHotSpot({-12, -12});
    drag->exec(Qt::CopyAction | Qt::MoveAction);
}

void ThumbView::toggleStack(const DbID &stack)
{
    if (const FilterEntry *const photo = m_layout->entry(m_layout->firstOf(stack)))
        Commander::the()->push(new ToggleStackCommand(SelectionList({recordOf(*photo)})));
}

// --- The menu

void ThumbView::contextMenuEvent(QContextMenuEvent *event)
{
    const bool isKey = event->reason() == QContextMenuEvent::Keyboard;
    if (isKey)
        ensureVisible(selection().hotness().hid);
    const int position = isKey ? m_layout->position(selection().hotness().hid) : m_layout->positionAt(event->pos() + offset());
    const DbID stack = isKey ? DbID() : m_layout->frameAt(event->pos() + offset());
    if (position < 0 && !stack.isValid())
        return;
    auto *const menu = new QMenu(this);
    menu->setAttribute(Qt::WA_DeleteOnClose);
    if (stack.isValid()) {
        connect(menu->addAction(m_layout->isOpen(stack) ? tr("Close") : tr("Expand")), &QAction::triggered, this, [this, stack] { toggleStack(stack); });
    } else {
        const FilterEntry photo = *m_layout->entry(position);
        activateThumb(photo.hid, {});
        fillMenu(menu, photo);
    }
    menu->popup(isKey ? viewport()->mapToGlobal(m_layout->rect(position).center() - offset()) : event->globalPos());
}

void ThumbView::fillMenu(QMenu *menu, const FilterEntry &photo)
{
    if (QAction *const editor = ExternalEditor::instance()->action)
        menu->addAction(editor);
    const std::pair<QString, int> groups[] = {{tr("Edit with Glintmark HDR"), 0}, {tr("Settings"), 1}, {tr("Version"), 3}, {tr("Stacking"), 2}, {tr("XMP"), 21}};
    for (const auto &[title, number] : groups) {
        const QList<QAction *> actions = Desk::instance().actions.group(number)->actions();
        if (std::ranges::any_of(actions, [](const QAction *action) { return action->isVisible() && !action->isSeparator(); }))
            menu->addMenu(title)->addActions(actions);
    }
    menu->addSeparator();
    emit menuAboutToShow(menu);
    if (photo.hid.db == DbManager::s_tmpDb) {
        menu->addSeparator();
        for (const int id : {ActionTable::QuickImportSelected, ActionTable::ImportSelected})
            if (QAction *const action = Desk::instance().actions[id])
                menu->addAction(action);
    }
}

// --- Dropping photos

static const SelectionMime *photosOf(const QDropEvent *event) { return qobject_cast<const SelectionMime *>(event->mimeData()); }

/// True if photos can be arranged. Only a single container that is shown completely has an order of its own.
bool ThumbView::takesOrder() const
{
    const ThumbFilter &browser = Desk::instance().browser;
    const AssetPtr<NContainerAsset> container = browser.container();
    return container && container->singleContainer().isValid() && !browser.order().filter.isOn();
}

void ThumbView::sayWhyNoOrder() const
{
    const AssetPtr<NContainerAsset> container = Desk::instance().browser.container();
    const QList<DbID> chosen = container ? container->containers() : QList<DbID>();
    QString reason = tr("Turn off Show Subfolders to arrange photos.");
    if (container && container->singleContainer().isValid())
        reason = tr("Turn off the filter to arrange photos.");
    else if (chosen.size() != 1 || chosen.first().id == 1) // a whole catalog always shows its subfolders
        reason = tr("Choose a single folder to arrange its photos.");
    else if (container->isRefined())
        reason = tr("Show all photos of the folder to arrange them.");
    Commander::the()->showMessage(reason, 4, true);
}

/// True if a photo is dropped where its drag began: the user has clicked it with an unsteady hand.
bool ThumbView::isClick(const QDropEvent *event) const { return cellOf(m_pressed).contains(event->position().toPoint()); }

/// Accepts photos even if they can't be arranged: the drop then tells the user why. Before, the user may only be
/// dragging them across the view, to a folder or a batch.
void ThumbView::dragEnterEvent(QDragEnterEvent *event) { event->setAccepted(photosOf(event) && (m_mode == Mode::Grid || isClick(event))); }

void ThumbView::dragMoveEvent(QDragMoveEvent *event)
{
    event->setAccepted(m_mode == Mode::Grid || isClick(event));
    if (m_mode != Mode::Grid)
        return;
    m_gap.reset();
    if (takesOrder() && !isClick(event))
        m_gap = m_layout->gapAt(event->position().toPoint() + offset());
    m_dragTimer.start();
    viewport()->update();
}

void ThumbView::dragLeaveEvent(QDragLeaveEvent *)
{
    m_gap.reset();
    m_dragTimer.stop();
    viewport()->update();
}

void ThumbView::dropEvent(QDropEvent *event)
{
    const std::optional<ThumbLayout::Gap> gap = std::exchange(m_gap, std::nullopt);
    m_dragTimer.stop();
    viewport()->update();
    const SelectionMime *const photos = photosOf(event);
    if (!photos)
        return;
    if (isClick(event))
        activateThumb(m_pressed, event->modifiers());
    else if (!takesOrder())
        sayWhyNoOrder();
    else if (gap)
        drop(*gap, photos->selection().selectedList());
    event->accept();
}

/// Moves the selected photos by one place, as dragging them does.
void ThumbView::moveSelected(int direction)
{
    const SelectionList::Records photos = screenOrder(selection().visibleList());
    const int first = photos.isEmpty() ? -1 : m_layout->position(photos.first().hid), last = photos.isEmpty() ? -1 : m_layout->position(photos.last().hid);
    if (first < 0 || last < 0)
        return;
    if (!takesOrder()) {
        sayWhyNoOrder();
        return;
    }
    if (const auto gap = m_layout->gapBeside(first, last, direction))
        drop(*gap, photos);
}

void ThumbView::drop(const ThumbLayout::Gap &gap, const SelectionList::Records &photos)
{
    const DbID target = gap.stack.isValid() ? gap.stack : Desk::instance().browser.container()->singleContainer();
    int place = 0;
    QList<HID> order = m_layout->photosAround(gap, &place);
    SelectionList::Records records = screenOrder(photos);
    const ThumbOrder &shown = Desk::instance().browser.order();
    if (shown.isDescending) { // the user's order is reversed, too
        std::ranges::reverse(order);
        std::ranges::reverse(records);
        place = int(order.size()) - place;
    }
    const QList<HID> entries = SelectionList::entriesOf(records);
    const qsizetype from = order.indexOf(entries.first());
    const bool leavesStack = std::ranges::any_of(records, [&](const SelectionRecord &photo) { return photo.parentId != target && m_layout->isOpen(photo.parentId); });
    if (!leavesStack && order.mid(from, entries.size()) == entries && place >= from && place <= from + entries.size())
        return; // dropped where they are, the photos stay sorted as before
    SelectionList dragged;
    dragged.beginChange();
    for (const SelectionRecord &photo : std::as_const(records))
        dragged.addItem(photo);
    dragged.endChange();
    // Taking photos out of an open stack doesn't change how the others are sorted.
    Commander::the()->push(new ThumbOrderCommand(target, order, place, dragged, !leavesStack || shown.sort1 == SortFields::Custom));
}
