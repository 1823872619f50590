#pragma once

#include <QGraphicsObject>

class ShownPhoto;

/// Covers the photo while the tool for red eyes is in use. A circle follows the pointer, and a click corrects the eye.
class RedeyeItem : public QGraphicsObject
{
    Q_OBJECT

public:
    explicit RedeyeItem(ShownPhoto *photo);

    QRectF boundingRect() const override;
    void paint(QPainter *painter, const QStyleOptionGraphicsItem *, QWidget *) override;

protected:
    void mousePressEvent(QGraphicsSceneMouseEvent *event) override;
    void hoverMoveEvent(QGraphicsSceneHoverEvent *event) override;
    void hoverLeaveEvent(QGraphicsSceneHoverEvent *event) override;

private:
    ShownPhoto *const m_photo;
    std::optional<QPointF> m_hover;
};
