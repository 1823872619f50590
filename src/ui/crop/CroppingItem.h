#pragma once

#include "ui/crop/CropFrame.h"

#include <QGraphicsObject>

class ShownPhoto;

/// Shows the crop over its photo while the crop tool is in use, where the user can draw, move and resize it. Each
/// gesture is stored as one step when it ends.
class CroppingItem : public QGraphicsObject
{
    Q_OBJECT

public:
    explicit CroppingItem(ShownPhoto *photo);

    QRectF boundingRect() const override { return QRectF(QPointF(), m_frame.picture); }
    void paint(QPainter *painter, const QStyleOptionGraphicsItem *option, QWidget *widget) override;

protected:
    void mousePressEvent(QGraphicsSceneMouseEvent *event) override;
    void mouseMoveEvent(QGraphicsSceneMouseEvent *event) override;
    void mouseReleaseEvent(QGraphicsSceneMouseEvent *event) override;
    void hoverMoveEvent(QGraphicsSceneHoverEvent *event) override;
    void wheelEvent(QGraphicsSceneWheelEvent *event) override;

private:
    /// Reads the crop from the photo.
    void takeCrop();
    void setFrame(const CropFrame &frame);
    double reach() const;
    void showCursor();

    // In CropPainting.cpp
    void drawGrid(QPainter &painter) const;
    void drawGrip(QPainter &painter) const;
    void drawLabels(QPainter &painter) const;

    ShownPhoto *const m_photo;
    CropFrame m_frame; ///< empty without a crop
    bool m_wasEdited = false;
    CropFrame::Grip m_grip = CropFrame::Nothing;

    // During a gesture
    CropFrame m_atPress;
    bool m_isDragging = false, m_hasMoved = false;
    int m_wheel = 0; ///< sum of the small steps that touchpads send
};
