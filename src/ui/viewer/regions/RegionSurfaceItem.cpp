#include "ui/viewer/regions/RegionSurfaceItem.h"

#include "Pipe/core/ImagePipeline.h"
#include "Pipe/core/LensWarp.h"
#include "Pipe/core/TileStack.h"

RegionSurfaceItem::RegionSurfaceItem(QGraphicsItem *parent) : QGraphicsItem(parent) {}

void RegionSurfaceItem::follow(const AssetPtr<TileStack> &stack)
{
    m_stack = stack;
    if (!stack)
        return;
    setGeometry(QRectF(QPointF(), stack->size()));
    setTransform(stack->transform());
}

void RegionSurfaceItem::setGeometry(const QRectF &geometry)
{
    if (geometry == m_geometry)
        return;
    prepareGeometryChange();
    m_geometry = geometry;
}

static std::optional<LensWarp> lensOf(const AssetPtr<TileStack> &stack)
{
    return stack ? LensWarp::of(*stack, stack->pipeline().lastStep) : std::nullopt;
}

QPointF RegionSurfaceItem::shot(QPointF point) const
{
    const std::optional<LensWarp> lens = lensOf(m_stack);
    return lens ? lens->shot(point) : point;
}

QPainterPath RegionSurfaceItem::shown(const QPainterPath &inShot) const
{
    const std::optional<LensWarp> lens = lensOf(m_stack);
    if (!lens)
        return inShot;
    QPainterPath path = inShot;
    for (int i = 0; i < path.elementCount(); ++i) {
        const QPointF point = lens->corrected(path.elementAt(i));
        path.setElementPositionAt(i, point.x(), point.y());
    }
    return path;
}
