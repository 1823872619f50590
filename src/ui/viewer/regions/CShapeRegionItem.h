#pragma once

#include "ui/viewer/regions/SettingsRegionItem.h"

/// A polygon or a curve. While it is being drawn, each click in the picture adds a point. To close the shape, the user
/// clicks on its first point or double-clicks.
class CShapeRegionItem : public SettingsRegionItem
{
    Q_OBJECT

public:
    CShapeRegionItem(ImageItem *photo, const SettingsLayer &layer, const SettingsRegion &region);
    void myUpdate(const SettingsRegion &region, const SettingsLayer &layer) override;
    void paint(QPainter *painter, const QStyleOptionGraphicsItem *, QWidget *) override;

protected:
    Grip gripAt(QPointF place) const override;
    QString drag(const Grip &grip, QPointF from, QPointF to) override;
    QString enlarge(double factor) override;
    QRectF outlineRect() const override;

    void mousePressEvent(QGraphicsSceneMouseEvent *event) override;
    void mouseDoubleClickEvent(QGraphicsSceneMouseEvent *event) override;
    void hoverMoveEvent(QGraphicsSceneHoverEvent *event) override;

private:
    /// True if the selected tool draws shapes of this kind.
    bool isTool() const;
    bool isBeingDrawn() const { return m_isOpen && isTool(); }
    int pointAt(QPointF place) const;
    void removePoint(int point);

    bool m_isOpen;
    QPointF m_pointer; ///< where the next point would be
};
