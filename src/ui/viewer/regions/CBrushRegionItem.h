#pragma once

#include "ui/viewer/regions/SettingsRegionItem.h"

#include <QImage>

/// A painted region. While the brush is the selected tool, each drag in the picture is a stroke.
class CBrushRegionItem : public SettingsRegionItem
{
    Q_OBJECT

public:
    CBrushRegionItem(ImageItem *photo, const SettingsLayer &layer, const SettingsRegion &region);
    void myUpdate(const SettingsRegion &region, const SettingsLayer &layer) override;
    void paint(QPainter *painter, const QStyleOptionGraphicsItem *, QWidget *) override;

protected:
    Grip gripAt(QPointF place) const override;
    QString drag(const Grip &, QPointF, QPointF) override { return {}; }
    QString enlarge(double factor) override;
    QRectF outlineRect() const override { return wholePicture(); }

    void mousePressEvent(QGraphicsSceneMouseEvent *event) override;
    void mouseMoveEvent(QGraphicsSceneMouseEvent *event) override;
    void mouseReleaseEvent(QGraphicsSceneMouseEvent *event) override;
    void hoverMoveEvent(QGraphicsSceneHoverEvent *event) override;
    void hoverLeaveEvent(QGraphicsSceneHoverEvent *event) override;

private:
    void drawStrokes(QPainter &painter);

    QList<QPoint> m_stroke; ///< the stroke being painted
    std::optional<QPointF> m_pointer;

    QImage m_strokes; ///< as large as the view; null after a change
    QTransform m_strokesPlace;
};
