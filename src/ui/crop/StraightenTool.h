#pragma once

#include <QGraphicsObject>

class ShownPhoto;

/// Straightens the photo by a line that the user draws along the horizon, or along something that should be upright.
class StraightenTool : public QGraphicsObject
{
    Q_OBJECT

public:
    explicit StraightenTool(ShownPhoto *photo);

    QRectF boundingRect() const override;
    void paint(QPainter *painter, const QStyleOptionGraphicsItem *, QWidget *) override;

    /// To how many degrees a photo has to be turned so that the line, as it is seen, becomes level or upright, whichever is nearer. From -45
    /// to 45.
    static double newAngle(const QLineF &line, double angleNow, bool isMirrored);

protected:
    void mousePressEvent(QGraphicsSceneMouseEvent *event) override;
    void mouseMoveEvent(QGraphicsSceneMouseEvent *event) override;
    void mouseReleaseEvent(QGraphicsSceneMouseEvent *event) override;
    void hoverMoveEvent(QGraphicsSceneHoverEvent *event) override;

private:
    ShownPhoto *const m_photo;
    std::optional<QLineF> m_line;
};
