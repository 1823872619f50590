#pragma once

#include "ui/view/HDRTool.h"

#include <QList>
#include <QPoint>

#include <memory>

/// A brush that doesn't paint itself. It shows a ring of its size at the pointer, and reports the pointer's movements.
class BrushTool : public CoveringTool
{
    Q_OBJECT
public:
    BrushTool();
    ~BrushTool() override;

    /// In pixels of the photo.
    unsigned brushWidth() const { return m_brushWidth; }
    void setBrushWidth(unsigned width);
    void setEraserCursor(bool eraser);

    QCursor toolCursor() const override;
    void onAttached() override;
    void onDetached() override;

signals:
    /// From the previous position of the pointer to the new one.
    void moved(const QList<QPoint> &segment);

protected:
    void hoverEnterEvent(QGraphicsSceneHoverEvent *event) override;
    void hoverMoveEvent(QGraphicsSceneHoverEvent *event) override;
    void hoverLeaveEvent(QGraphicsSceneHoverEvent *event) override;
    void mousePressEvent(QGraphicsSceneMouseEvent *event) override;
    void mouseMoveEvent(QGraphicsSceneMouseEvent *event) override;
    void mouseReleaseEvent(QGraphicsSceneMouseEvent *) override {}

private:
    const std::unique_ptr<QGraphicsEllipseItem> m_ring;
    unsigned m_brushWidth = 200;
    bool m_erases = false;
};
