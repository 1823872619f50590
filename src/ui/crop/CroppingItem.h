#pragma once

#include "ui/crop/CropFrame.h"

#include <QGraphicsObject>

class ShownPhoto;

/// The crop over its photo, while the crop tool is in use: it is drawn, moved and resized there. A gesture is one step, at its end.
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
    /// As the photo has it.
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

    // Of a gesture
    CropFrame m_atPress;
    bool m_isDragging = false, m_hasMoved = false;
    int m_wheel = 0; ///< what touchpads send in small pieces
};
