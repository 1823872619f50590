#pragma once

#include "tasks/assets/AssetPtr.h"

#include <QGraphicsItem>
#include <QPainterPath>

class TileStack;

/// The parent of the handles of regions, over the photo in the viewer. Its coordinates are pixels of the whole photo
/// with lens correction. Regions use pixels of the photo as it was shot: shot() and shown() convert between the two.
class RegionSurfaceItem : public QGraphicsItem
{
public:
    /// `parent`: the item that shows the photo.
    explicit RegionSurfaceItem(QGraphicsItem *parent);

    /// Takes size and position of the photo from its tile stack of full size.
    void follow(const AssetPtr<TileStack> &stack);
    void setGeometry(const QRectF &geometry);

    QPointF shot(QPointF point) const;
    QPainterPath shown(const QPainterPath &inShot) const;

    QRectF boundingRect() const override { return m_geometry; }
    void paint(QPainter *, const QStyleOptionGraphicsItem *, QWidget *) override {}

private:
    QRectF m_geometry;
    AssetPtr<TileStack> m_stack;
};
