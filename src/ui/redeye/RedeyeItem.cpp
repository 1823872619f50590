/*
 * Draws a circle in the main layer's redeye size around the pointer, and turns a left click into
 * an edit of that layer. Moving the pointer stores its position and asks for a repaint; leaving
 * resets it, and paint() then draws nothing. A click is mapped from the photo to the shot, written
 * as text and added to the spots that the layer already has.
 */
#include "ui/redeye/RedeyeItem.h"

#include "Asset/version/VersionAsset.h"
#include "Commands/Commander.h"
#include "Commands/settings/Edits.h"
#include "Pipe/core/ImagePipeline.h"
#include "Pipe/core/ShotPlaces.h"
#include "Pipe/core/TileStack.h"
#include "Pipe/redeye/RedeyeSpots.h"
#include "settings/model/Settings.h"
#include "ui/desk/Desk.h"
#include "ui/desk/ShownPhoto.h"

#include <QGraphicsSceneMouseEvent>
#include <QPainter>

RedeyeItem::RedeyeItem(ShownPhoto *photo) : QGraphicsObject(photo), m_photo(photo)
{
    setAcceptHoverEvents(true);
    setCursor(Qt::CrossCursor);
    connect(photo, &ShownPhoto::geometryChanged, this, [this] { prepareGeometryChange(); });
    connect(&Desk::instance().photo, &EditedPhoto::changed, this, [this] { update(); }); // the size may have changed
}

QRectF RedeyeItem::boundingRect() const { return m_photo->boundingRect(); }

static const OptionList &mainOptions() { return *Desk::instance().photo.settings()->mainLayer()->options; }

// The option is a diameter, so a size of 25 gives a radius of 12.5.
static double radius() { return mainOptions().get(Options::redeyeSize) / 2.0; }

void RedeyeItem::paint(QPainter *painter, const QStyleOptionGraphicsItem *, QWidget *)
{
    if (!m_hover || !m_photo->isEdited())
        return;
    painter->setRenderHint(QPainter::Antialiasing);
    // The light ring of 1 pixel goes on top of the dark one of 3, which leaves a dark edge on both
    // sides, so the circle shows on bright and dark photos.
    for (const auto &[color, width] : {std::pair(QColor(0, 0, 0, 191), 3), std::pair(QColor(0xE6, 0xE6, 0xE6), 1)}) {
        QPen pen(color, width);
        pen.setCosmetic(true);
        painter->setPen(pen);
        painter->drawEllipse(*m_hover, radius(), radius());
    }
}

void RedeyeItem::mousePressEvent(QGraphicsSceneMouseEvent *event)
{
    // Without a stack the shot stays empty, so the check below also turns down photos that aren't
    // edited. Qt offers an ignored press to the items below.
    const AssetPtr<TileStack> stack = m_photo->isEdited() ? m_photo->version()->tileStack(0, !m_photo->isUncropped()) : nullptr;
    const QSize shot = stack ? m_photo->version()->mipSize(0) : QSize();
    if (event->button() != Qt::LeftButton || shot.isEmpty()) {
        event->ignore();
        return;
    }
    const QPointF eye = ShotPlaces(*stack, stack->pipeline().lastStep).shot(event->pos());
    const QString spot = RedeyeRect(eye.x(), eye.y(), float(radius())).toText(shot);
    const QString track = mainOptions().get(Options::redeyeTrack) + spot;
    Edits::beginStep();
    Edits::mainLayer(tr("Remove redeye"), [&](OptionList &options) {
        options.set(Options::hasSettings, true);
        options.set(Options::redeyeEnable, true);
        options.set(Options::redeyeTrack, track);
    });
}

void RedeyeItem::hoverMoveEvent(QGraphicsSceneHoverEvent *event)
{
    m_hover = event->pos();
    update();
    Commander::the()->sendMouseHover(m_photo->version()->dbId(), event->pos());
}

void RedeyeItem::hoverLeaveEvent(QGraphicsSceneHoverEvent *)
{
    m_hover.reset();
    update();
}
