#pragma once

#include "ui/tools/CropFrame.h"
#include "ui/view/HDRTool.h"

class CropBottomToolBar;

/// Draws, moves, resizes and rotates a crop frame on the image. A small tool bar floats below the frame.
class CropTool : public CoveringTool
{
    Q_OBJECT
public:
    CropTool();

    /// The whole image until a frame is drawn.
    const CropFrame &frame() const { return m_frame; }
    QSizeF pictureSize() const { return m_target.size(); }
    /// False after the frame was cleared or applied.
    bool isActive() const { return m_active; }
    bool framesWholeImage() const { return m_frame.angle == 0 && m_frame.size == m_target.size(); }
    CropBottomToolBar *toolBar() const { return m_toolBar; }

    /// Shows a frame without emitting a signal. The frame is fitted into the image as soon as the tool is attached.
    void setFrame(const CropFrame &frame);
    void setMaintainRatio(bool maintain) { m_maintainRatio = maintain; }
    void clear();
    /// Emits applied() if there is a frame.
    void apply();

    QCursor toolCursor() const override;
    void onTargetRectChanged(const QRectF &rect) override;
    void onZoomFactorChanged(int percent) override;
    void onVisibleSceneRectChanged(const QRectF &rect) override;

    QRectF boundingRect() const override { return m_target.adjusted(-60 * m_scale, -60 * m_scale, 60 * m_scale, 60 * m_scale); }
    QPainterPath shape() const override;
    void paint(QPainter *painter, const QStyleOptionGraphicsItem *, QWidget *) override;

signals:
    /// The user or a change of the image has changed the frame.
    void frameChanged();
    /// The user begins to draw a new frame, whose aspect ratio is free.
    void freeFormStarted();
    void applied();
    void cleared();

protected:
    void hoverMoveEvent(QGraphicsSceneHoverEvent *event) override;
    void mousePressEvent(QGraphicsSceneMouseEvent *event) override;
    void mouseMoveEvent(QGraphicsSceneMouseEvent *event) override;
    void mouseReleaseEvent(QGraphicsSceneMouseEvent *event) override;
    void mouseDoubleClickEvent(QGraphicsSceneMouseEvent *event) override;
    void contextMenuEvent(QGraphicsSceneContextMenuEvent *event) override;

private:
    enum Drag { DrawNew, Move, Resize, Rotate };
    struct Grab
    {
        Drag drag = DrawNew;
        int x = 0; // x and y identify the handle; see CropFrame
        int y = 0;
    };

    Grab grabAt(const QPointF &point) const;
    QCursor cursorFor(const Grab &grab) const;
    void changeFrame(const CropFrame &frame);
    void placeToolBar();
    void clearByUser();
    void swapSides();
    void toggleGrid();

    CropBottomToolBar *const m_toolBar;
    CropFrame m_frame;
    QRectF m_visible;
    double m_scale = 1; ///< image pixels per screen pixel
    bool m_active = false;
    bool m_gridVisible = true;
    bool m_maintainRatio = true;

    Grab m_grab;
    bool m_drags = false;
    CropFrame m_pressed; ///< the frame when the drag began
};
