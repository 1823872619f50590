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

    /// Returns the angle in degrees, from -45 to 45, to which the photo must be rotated so that a line drawn on the
    /// displayed photo becomes horizontal or vertical, whichever is nearer.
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
