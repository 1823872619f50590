#include "ui/viewer/regions/CShapeRegionItem.h"

#include "Asset/version/VersionAsset.h"
#include "Regions/CShapeRegion.h"
#include "ui/desk/Desk.h"
#include "ui/layers/CRegionManager.h"
#include "ui/viewer/ImageItem.h"

#include <QCoreApplication>
#include <QGraphicsSceneMouseEvent>
#include <QLineF>

static constexpr int fewestPoints = 3;

CShapeRegionItem::CShapeRegionItem(ImageItem *photo, const SettingsLayer &layer, const SettingsRegion &region)
    : SettingsRegionItem(photo, layer, region), m_isOpen(as<CShapeRegion>().points().size() < fewestPoints), m_pointer(as<CShapeRegion>().pos())
{
}

void CShapeRegionItem::myUpdate(const SettingsRegion &region, const SettingsLayer &layer)
{
    SettingsRegionItem::myUpdate(region, layer);
    m_isOpen = m_isOpen || as<CShapeRegion>().points().size() < fewestPoints; // undo may have removed points
    setZValue(isBeingDrawn() ? 1000 : 0);
}

bool CShapeRegionItem::isTool() const
{
    const bool isCurve = regionType() == SettingsRegion::Bezier || regionType() == SettingsRegion::BezierClone;
    return Desk::instance().cursor.cursorMode() == (isCurve ? CursorModes::CurveRegionMode : CursorModes::PolygonRegionMode);
}

QRectF CShapeRegionItem::outlineRect() const
{
    const QRectF bounds = as<CShapeRegion>().boundingRect();
    const ICloneRegion *const source = cloneSource();
    return m_isOpen ? wholePicture() | bounds : source ? bounds | bounds.translated(source->offset()) : bounds;
}

void CShapeRegionItem::paint(QPainter *painter, const QStyleOptionGraphicsItem *, QWidget *)
{
    const auto &shape = as<CShapeRegion>();
    QPainterPath outline;
    if (m_isOpen) {
        outline.addPolygon(QPolygonF(QPolygon(shape.points())).translated(shape.pos()));
        if (isBeingDrawn() && outline.elementCount())
            outline.lineTo(m_pointer);
    } else {
        outline.addPolygon(shape.drawing().outline);
        outline.closeSubpath();
    }
    if (const ICloneRegion *source = cloneSource(); source && !m_isOpen)
        drawLine(*painter, outline.translated(source->offset()), Qt::DashLine);
    drawLine(*painter, outline);
    if (isCurrent() || m_isOpen) {
        for (const QPoint point : shape.points())
            drawPoint(*painter, shape.pos() + point);
    }
}

int CShapeRegionItem::pointAt(QPointF place) const
{
    const auto &shape = as<CShapeRegion>();
    for (int i = 0; i < shape.points().size(); ++i) {
        if (QLineF(place, shape.pos() + shape.points()[i]).length() < reach())
            return i;
    }
    return -1;
}

static double distance(const QPointF &place, const QPointF &from, const QPointF &to)
{
    const QPointF along = to - from;
    const double length = QPointF::dotProduct(along, along);
    const double nearest = length > 0 ? std::clamp(QPointF::dotProduct(place - from, along) / length, 0.0, 1.0) : 0;
    return QLineF(place, from + nearest * along).length();
}

/// Returns the index for a new point: between the two neighbours where it lengthens the outline least.
static int placeInOutline(const QList<QPoint> &points, QPointF place)
{
    int best = 0;
    double least = std::numeric_limits<double>::max();
    for (int i = 0; i < points.size(); ++i) {
        const QPointF from = points[i], to = points[(i + 1) % points.size()];
        const double longer = QLineF(from, place).length() + QLineF(place, to).length() - QLineF(from, to).length();
        if (longer < least) {
            least = longer;
            best = i + 1;
        }
    }
    return best;
}

SettingsRegionItem::Grip CShapeRegionItem::gripAt(QPointF place) const
{
    if (const int point = pointAt(place); point >= 0)
        return {Grip::Point, point};
    if (isBeingDrawn())
        return {Grip::Inside};
    const QPolygonF outline = as<CShapeRegion>().drawing().outline;
    const qsizetype count = outline.size();
    for (qsizetype i = 0; i < count; ++i) {
        if (distance(place, outline[i], outline[(i + 1) % count]) < reach())
            return {Grip::Line};
    }
    if (outline.containsPoint(place, Qt::WindingFill))
        return {Grip::Inside};
    const ICloneRegion *const source = cloneSource();
    return {source && outline.containsPoint(place - source->offset(), Qt::WindingFill) ? Grip::Source : Grip::Nothing};
}

QString CShapeRegionItem::drag(const Grip &grip, QPointF from, QPointF to)
{
    auto &shape = as<CShapeRegion>();
    const QPoint place = to.toPoint() - shape.pos(), way = (to - from).toPoint();
    switch (grip.part) {
    case Grip::Point:
        shape.setPoint(grip.point, place);
        return tr("Move Point");
    case Grip::Line:
        shape.addPoint(place, placeInOutline(shape.points(), from - shape.pos()));
        return tr("Add Point");
    case Grip::Source:
        if (auto *const source = dynamic_cast<ICloneRegion *>(&shape))
            source->setOffset(source->offset() + way);
        return tr("Move Clone Source");
    default:
        shape.setPos(shape.pos() + way);
        return tr("Move Region");
    }
}

QString CShapeRegionItem::enlarge(double factor)
{
    auto &shape = as<CShapeRegion>();
    const int feather = qRound(shape.getFeatherRadius() * factor);
    shape.setFeatherRadius(feather != shape.getFeatherRadius() ? feather : feather + (factor > 1 ? 1 : -1));
    return tr("Resize Feather");
}

void CShapeRegionItem::mousePressEvent(QGraphicsSceneMouseEvent *event)
{
    if (event->button() != Qt::LeftButton || !isBeingDrawn()) {
        SettingsRegionItem::mousePressEvent(event);
        return;
    }
    auto &shape = as<CShapeRegion>();
    const QPointF place = shot(event->pos());
    if (shape.points().size() >= fewestPoints && pointAt(place) == 0) {
        m_isOpen = false;
        setZValue(0);
        outlineChanged();
        return;
    }
    beginGesture();
    shape.addDrawnPoint(place.toPoint(), m_photo->version()->mipSize(0));
    m_pointer = place;
    change(tr("Add Point"));
    endGesture();
}

/// The first click of a double click has already added the last point.
void CShapeRegionItem::mouseDoubleClickEvent(QGraphicsSceneMouseEvent *event)
{
    if (isBeingDrawn()) {
        m_isOpen = as<CShapeRegion>().points().size() < fewestPoints;
        outlineChanged();
    } else if (const int point = pointAt(shot(event->pos())); point >= 0) {
        removePoint(point);
    }
}

void CShapeRegionItem::removePoint(int point)
{
    auto &shape = as<CShapeRegion>();
    if (shape.points().size() <= fewestPoints) {
        if (const SettingsLayer *layer = CRegionManager::instance().currentLayer())
            QCoreApplication::postEvent(&CRegionManager::instance(), new DeleteRegionEvent(layer->id, shape.id));
        return;
    }
    beginGesture();
    shape.removePoint(point);
    change(tr("Delete Point"));
    endGesture();
}

void CShapeRegionItem::hoverMoveEvent(QGraphicsSceneHoverEvent *event)
{
    SettingsRegionItem::hoverMoveEvent(event);
    if (!isBeingDrawn())
        return;
    m_pointer = shot(event->pos());
    update();
}
