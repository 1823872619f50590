#pragma once

#include "ui/tools/RegionInteractivePressedTool.h"

/// Copies from one place of the image to another: the right button selects the source, the left button paints. The
/// source moves with the brush.
class CloneBrushTool : public CoveringTool
{
    Q_OBJECT
public:
    CloneBrushTool();

    void setOutline(const QPainterPath &path);
    /// If true, the source keeps its distance from the brush. Otherwise, each stroke starts at the selected source.
    void setAligned(bool aligned) { m_isAligned = aligned; }
    /// The distance from the brush to its source.
    QPointF offset() const { return m_offset; }

    QCursor toolCursor() const override;
    void onAttached() override;

signals:
    void pressed(const QPointF &point);
    void moved(const QPointF &point);
    /// Also emitted if another tool takes over the pointer.
    void released();
    void sourceMissing();

protected:
    void hoverEnterEvent(QGraphicsSceneHoverEvent *event) override;
    void hoverMoveEvent(QGraphicsSceneHoverEvent *event) override;
    void hoverLeaveEvent(QGraphicsSceneHoverEvent *event) override;
    void mousePressEvent(QGraphicsSceneMouseEvent *event) override;
    void mouseMoveEvent(QGraphicsSceneMouseEvent *event) override;
    bool sceneEvent(QEvent *event) override;

private:
    enum SourceState { NoSource, SourcePicked, OffsetSet };

    void place(const QPointF &point);

    InteractiveOutline *const m_brush; // both outlines are children of this item
    InteractiveOutline *const m_source;
    SourceState m_state = NoSource;
    bool m_isAligned = true;
    bool m_paints = false;
    QPointF m_sourcePoint;
    QPointF m_offset;
};
