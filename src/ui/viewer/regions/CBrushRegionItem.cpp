#include "ui/viewer/regions/CBrushRegionItem.h"

#include "Regions/CBrushRegion.h"
#include "ui/desk/Desk.h"
#include "ui/layers/CRegionManager.h"
#include "ui/viewer/ImageItem.h"
#include "ui/viewer/regions/RegionSurfaceItem.h"

#include <QGraphicsSceneMouseEvent>
#include <QPainter>

CBrushRegionItem::CBrushRegionItem(ImageItem *photo, const SettingsLayer &layer, const SettingsRegion &region) : SettingsRegionItem(photo, layer, region)
{
    const auto show = [this] {
        m_strokes = {};
        update();
    };
    connect(&CRegionManager::instance(), &CRegionManager::strokesShownChanged, this, show);
    connect(&CRegionManager::instance(), &CRegionManager::brushChanged, this, show);
}

void CBrushRegionItem::myUpdate(const SettingsRegion &region, const SettingsLayer &layer)
{
    m_strokes = {};
    SettingsRegionItem::myUpdate(region, layer);
    setZValue(Desk::instance().cursor.cursorMode() == CursorModes::BrushRegionMode ? 10000 : -10000);
}

SettingsRegionItem::Grip CBrushRegionItem::gripAt(QPointF) const
{
    return {Desk::instance().cursor.cursorMode() == CursorModes::BrushRegionMode ? Grip::Inside : Grip::Nothing};
}

static QPainterPath pathOf(const QList<QPoint> &points, QPoint place)
{
    QPainterPath path;
    path.addPolygon(QPolygonF(QPolygon(points)).translated(place));
    if (points.size() == 1)
        path.lineTo(path.currentPosition() + QPointF(0.01, 0)); // draws a dot
    return path;
}

/// Draws the strokes into a separate image, so that an eraser removes strokes and not the photo.
void CBrushRegionItem::drawStrokes(QPainter &painter)
{
    const QTransform place = painter.worldTransform();
    if (m_strokes.isNull() || m_strokesPlace != place) {
        const QPaintDevice &screen = *painter.device();
        m_strokes = QImage(QSize(screen.width(), screen.height()) * screen.devicePixelRatioF(), QImage::Format_ARGB32_Premultiplied);
        m_strokes.setDevicePixelRatio(screen.devicePixelRatioF());
        m_strokes.fill(Qt::transparent);
        m_strokesPlace = place;
        QPainter onto(&m_strokes);
        onto.setRenderHint(QPainter::Antialiasing);
        onto.setTransform(place);
        const auto &region = as<CBrushRegion>();
        const auto draw = [&](const QPainterPath &path, double size, double intensity, bool erases) {
            QColor color = CBrushRegion::brushColor();
            color.setAlphaF(float(std::clamp(intensity, 0.0, 1.0)));
            onto.setCompositionMode(erases ? QPainter::CompositionMode_DestinationOut : QPainter::CompositionMode_SourceOver);
            onto.strokePath(m_photo->surface()->shown(path), QPen(color, size, Qt::SolidLine, Qt::RoundCap, Qt::RoundJoin));
        };
        for (const CBrushRegion::Stroke &stroke : region.strokes())
            draw(pathOf(stroke.points, region.pos()), stroke.size, stroke.intensity, stroke.mode == CBrushRegion::Eraser);
        if (!m_stroke.isEmpty())
            draw(pathOf(m_stroke, {}), CBrushRegion::brushSize(), CBrushRegion::intensity(), CBrushRegion::paintMode() == CBrushRegion::Eraser);
    }
    painter.save();
    painter.resetTransform();
    painter.setOpacity(0.5);
    painter.drawImage(0, 0, m_strokes);
    painter.restore();
}

void CBrushRegionItem::paint(QPainter *painter, const QStyleOptionGraphicsItem *, QWidget *)
{
    if (CRegionManager::instance().areStrokesShown() || !m_stroke.isEmpty())
        drawStrokes(*painter);
    if (m_pointer) {
        QPainterPath brush;
        brush.addEllipse(*m_pointer, CBrushRegion::brushSize() / 2.0, CBrushRegion::brushSize() / 2.0);
        drawLine(*painter, brush);
    }
}

QString CBrushRegionItem::enlarge(double factor)
{
    const int size = qRound(CBrushRegion::brushSize() * factor);
    CBrushRegion::setBrushSize(size != CBrushRegion::brushSize() ? size : size + (factor > 1 ? 1 : -1));
    emit CRegionManager::instance().brushChanged();
    return {};
}

void CBrushRegionItem::mousePressEvent(QGraphicsSceneMouseEvent *event)
{
    if (event->button() != Qt::LeftButton) {
        SettingsRegionItem::mousePressEvent(event);
        return;
    }
    beginGesture();
    m_stroke = {shot(event->pos()).toPoint()};
    m_strokes = {};
    update();
}

void CBrushRegionItem::mouseMoveEvent(QGraphicsSceneMouseEvent *event)
{
    m_pointer = shot(event->pos());
    if (!m_stroke.isEmpty() && m_stroke.last() != m_pointer->toPoint()) {
        m_stroke += m_pointer->toPoint();
        m_strokes = {};
    }
    update();
}

void CBrushRegionItem::mouseReleaseEvent(QGraphicsSceneMouseEvent *event)
{
    if (event->button() != Qt::LeftButton || m_stroke.isEmpty())
        return;
    CBrushRegion painted = as<CBrushRegion>();
    for (QPoint &point : m_stroke)
        point -= painted.pos();
    painted.addStroke(std::exchange(m_stroke, {}));
    m_strokes = {};
    update();
    if (painted.maskBounds().intersects(wholePicture())) { // else it was a click beside the photo, or erased nothing
        as<CBrushRegion>() = painted;
        change(CBrushRegion::paintMode() == CBrushRegion::Eraser ? tr("Erase") : tr("Paint"));
    }
    endGesture();
}

void CBrushRegionItem::hoverMoveEvent(QGraphicsSceneHoverEvent *event)
{
    SettingsRegionItem::hoverMoveEvent(event);
    m_pointer = shot(event->pos());
    update();
}

void CBrushRegionItem::hoverLeaveEvent(QGraphicsSceneHoverEvent *)
{
    m_pointer.reset();
    update();
}
