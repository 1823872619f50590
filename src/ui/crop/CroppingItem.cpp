#include "ui/crop/CroppingItem.h"

#include "Asset/version/VersionAsset.h"
#include "Commands/Commander.h"
#include "Commands/settings/Edits.h"
#include "core/settings/Globals.h"
#include "ui/crop/CropEdits.h"
#include "ui/desk/Desk.h"
#include "ui/desk/ShownPhoto.h"

#include <QApplication>
#include <QGraphicsSceneMouseEvent>
#include <QGraphicsSceneWheelEvent>

CroppingItem::CroppingItem(ShownPhoto *photo) : QGraphicsObject(photo), m_photo(photo)
{
    setAcceptHoverEvents(true);
    showCursor();
    connect(photo, &ShownPhoto::edited, this, &CroppingItem::takeCrop);
    connect(photo, &ShownPhoto::geometryChanged, this, &CroppingItem::takeCrop);
    connect(&Desk::instance().photo, &EditedPhoto::changed, this, &CroppingItem::takeCrop);
    takeCrop();
}

void CroppingItem::takeCrop()
{
    if (m_isDragging)
        return;
    if (!std::exchange(m_wasEdited, m_photo->isEdited()) && m_wasEdited)
        CropEdits::begin();
    prepareGeometryChange();
    m_frame = {m_photo->isEdited() ? CropEdits::rect() : QRectF(), m_photo->boundingRect().size(), CropEdits::outline()};
    update();
}

void CroppingItem::setFrame(const CropFrame &frame)
{
    m_frame = frame;
    update();
}

/// Returns how near to a handle the pointer must be. That is the same distance on the screen at any zoom, but less on a
/// small crop, so that its inside can still be dragged.
double CroppingItem::reach() const { return std::min(12 / m_photo->zoom(), std::min(m_frame.rect.width(), m_frame.rect.height()) / 4); }

void CroppingItem::mousePressEvent(QGraphicsSceneMouseEvent *event)
{
    if (event->button() != Qt::LeftButton || !m_photo->isEdited()) {
        event->ignore();
        return;
    }
    m_grip = m_frame.rect.isEmpty() ? CropFrame::Nothing : m_frame.gripAt(event->pos(), reach());
    const std::shared_ptr<const OptionList> options = CropEdits::options();
    if (m_grip == CropFrame::Nothing && options->get(Options::cropstyle) != 0 && CropEdits::ratio() > 0) {
        // A crop with a fixed size in pixels moves to where the user clicks
        setFrame(m_frame.placed({options->get(Options::cropwidth), options->get(Options::cropheight)}, event->pos()));
        m_grip = CropFrame::Inside;
    }
    m_atPress = m_frame;
    m_isDragging = true;
    m_hasMoved = false;
}

void CroppingItem::mouseMoveEvent(QGraphicsSceneMouseEvent *event)
{
    if (!m_isDragging)
        return;
    // A click beside the frame doesn't replace it by a few pixels
    const int slip = m_grip == CropFrame::Nothing ? QApplication::startDragDistance() : 3;
    m_hasMoved = m_hasMoved || (event->screenPos() - event->buttonDownScreenPos(Qt::LeftButton)).manhattanLength() > slip;
    if (!m_hasMoved)
        return;
    double ratio = CropEdits::ratio();
    if (ratio == 0 && event->modifiers() & Qt::ShiftModifier && !m_atPress.rect.isEmpty())
        ratio = m_atPress.rect.width() / m_atPress.rect.height();
    setFrame(m_atPress.dragged(m_grip, event->buttonDownPos(Qt::LeftButton), event->pos(), ratio));
}

void CroppingItem::mouseReleaseEvent(QGraphicsSceneMouseEvent *event)
{
    if (event->button() != Qt::LeftButton || !m_isDragging)
        return;
    m_isDragging = false;
    Edits::beginStep();
    if (m_hasMoved || m_frame.rect != CropEdits::rect())
        CropEdits::setRect(m_frame.rect);
    else if (m_grip == CropFrame::Nothing)
        CropEdits::fit();
    takeCrop();
}

void CroppingItem::hoverMoveEvent(QGraphicsSceneHoverEvent *event)
{
    const CropFrame::Grip grip = m_frame.rect.isEmpty() ? CropFrame::Nothing : m_frame.gripAt(event->pos(), reach());
    if (std::exchange(m_grip, grip) != grip) {
        showCursor();
        update();
    }
    Commander::the()->sendMouseHover(m_photo->version()->dbId(), event->pos());
}

/// Shows arrows in the direction in which the grip moves on the screen. The photo may be rotated there.
void CroppingItem::showCursor()
{
    if (m_grip == CropFrame::Nothing || m_grip == CropFrame::Inside) {
        setCursor(m_grip == CropFrame::Inside ? Qt::SizeAllCursor : Qt::CrossCursor);
        return;
    }
    const QPointF way(m_grip % 3 - 1, m_grip / 3 - 1);
    const QPointF seen = sceneTransform().map(way) - sceneTransform().map(QPointF());
    if (way.x() == 0 || way.y() == 0)
        setCursor(std::abs(seen.x()) > std::abs(seen.y()) ? Qt::SizeHorCursor : Qt::SizeVerCursor);
    else
        setCursor(seen.x() * seen.y() > 0 ? Qt::SizeFDiagCursor : Qt::SizeBDiagCursor);
}

void CroppingItem::wheelEvent(QGraphicsSceneWheelEvent *event)
{
    constexpr int step = 2 * 25; // 25 pixels on each side
    if (!m_photo->isEdited() || m_frame.rect.isEmpty()) { // somebody who wants to zoom shouldn't get a crop
        event->ignore();
        return;
    }
    m_wheel += event->delta();
    const int notches = m_wheel / 120;
    m_wheel %= 120;
    const bool upEnlarges = globals->settings.value(QStringLiteral("Preferences/wheelUpZoomsIn"), true).toBool();
    const CropFrame frame = m_frame.enlarged(step * (upEnlarges ? notches : -notches), CropEdits::ratio());
    if (notches && frame.rect.toRect() != m_frame.rect.toRect())
        CropEdits::setRect(frame.rect);
}
