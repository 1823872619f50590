#pragma once

#include "tasks/assets/AssetPtr.h"

#include <QGraphicsItem>
#include <QPainterPath>

class TileStack;

/// Lies over the photo in the viewer, and carries the handles of regions. Its coordinates are pixels of the whole photo once the lens
/// is corrected; regions stand in those of the photo as it was shot. Clicks and handles go from one to the other by shot() and shown().
class RegionSurfaceItem : public QGraphicsItem
{
public:
    /// The parent shows the photo.
    explicit RegionSurfaceItem(QGraphicsItem *parent);

    /// Lies where the stack of full size has the photo now.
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
