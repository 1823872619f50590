#include "ui/crop/StraightenTool.h"

#include "Asset/version/VersionAsset.h"
#include "Commands/Commander.h"
#include "Commands/settings/Edits.h"
#include "ui/crop/CropEdits.h"
#include "ui/desk/Desk.h"
#include "ui/desk/ShownPhoto.h"

#include <QApplication>
#include <QGraphicsSceneMouseEvent>
#include <QPainter>

#include <cmath>

StraightenTool::StraightenTool(ShownPhoto *photo) : QGraphicsObject(photo), m_photo(photo)
{
    setAcceptHoverEvents(true);
    setCursor(Qt::CrossCursor);
    connect(photo, &ShownPhoto::geometryChanged, this, [this] { prepareGeometryChange(); });
}

QRectF StraightenTool::boundingRect() const { return m_photo->boundingRect(); }

double StraightenTool::newAngle(const QLineF &line, double angleNow, bool isMirrored)
{
    const double dx = isMirrored ? -line.dx() : line.dx(); // the photo is rotated before it is mirrored
    return -std::remainder(qRadiansToDegrees(std::atan2(line.dy(), dx)) - angleNow, 90);
}

void StraightenTool::mousePressEvent(QGraphicsSceneMouseEvent *event)
{
    if (event->button() == Qt::LeftButton && m_photo->isEdited())
        m_line = QLineF(event->pos(), event->pos());
    else
        event->ignore();
}

void StraightenTool::mouseMoveEvent(QGraphicsSceneMouseEvent *event)
{
    if (!m_line)
        return;
    m_line->setP2(event->pos());
    update();
}

void StraightenTool::mouseReleaseEvent(QGraphicsSceneMouseEvent *event)
{
    if (event->button() != Qt::LeftButton || !m_line)
        return;
    const QLineF line(m_line->p1(), event->pos());
    m_line.reset();
    update();
    if ((event->screenPos() - event->buttonDownScreenPos(Qt::LeftButton)).manhattanLength() <= QApplication::startDragDistance()) {
        if (const QAction *const tool = Desk::instance().actions[ActionTable::Straighten])
            Commander::the()->showMessage(tool->toolTip(), 5, true); // the tooltip explains the tool
        return;
    }
    const std::shared_ptr<const OptionList> options = CropEdits::options();
    if (!options)
        return;
    const double angle = newAngle(line, options->get(Options::rotateangle), options->get(Options::bMirrorOn));
    Edits::beginStep();
    Edits::mainLayer(tr("Straighten angle %1").arg(angle), [angle](OptionList &change) {
        change.set(Options::hasSettings, true);
        change.set(Options::rotateangle, angle);
    });
}

void StraightenTool::hoverMoveEvent(QGraphicsSceneHoverEvent *event) { Commander::the()->sendMouseHover(m_photo->version()->dbId(), event->pos()); }

/// Draws the line, and a square grid along it to compare other lines with.
void StraightenTool::paint(QPainter *painter, const QStyleOptionGraphicsItem *, QWidget *)
{
    if (!m_line || m_line->length() == 0)
        return;
    const double radius = std::min(m_line->length(), 200 / m_photo->zoom());
    painter->save();
    painter->setRenderHint(QPainter::Antialiasing);
    painter->translate(m_line->p1());
    painter->rotate(qRadiansToDegrees(std::atan2(m_line->dy(), m_line->dx())));
    const auto draw = [&](const QColor &color, double width) {
        QPen pen(color, width);
        pen.setCosmetic(true);
        painter->setPen(pen);
        painter->drawLine(QPointF(-radius, 0), QPointF(m_line->length(), 0));
        painter->drawLine(QPointF(0, -radius), QPointF(0, radius));
        pen.setStyle(Qt::DotLine);
        pen.setWidthF(width / 2);
        painter->setPen(pen);
        for (const double side : {-radius / 2, radius / 2}) {
            painter->drawLine(QPointF(-radius, side), QPointF(radius, side));
            painter->drawLine(QPointF(side, -radius), QPointF(side, radius));
        }
    };
    draw(QColor(0, 0, 0, 191), 4);
    draw(QColor(0xE6, 0xE6, 0xE6), 2);
    painter->restore();
}
