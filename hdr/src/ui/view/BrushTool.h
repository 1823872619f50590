#pragma once

#include "ui/view/HDRTool.h"

#include <QList>
#include <QPoint>

#include <memory>

/// A brush whose strokes others paint: it shows a ring of its size at the pointer and hands on where it has been.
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
    /// From the pointer's last place to its new one.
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
