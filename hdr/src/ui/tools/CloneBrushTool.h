#pragma once

#include "ui/tools/RegionInteractivePressedTool.h"

/// Copies from one place to another: the right button chooses the source, the left one paints. The source goes along with the
/// brush.
class CloneBrushTool : public CoveringTool
{
    Q_OBJECT
public:
    CloneBrushTool();

    void setOutline(const QPainterPath &path);
    /// Whether the source goes on with the brush from stroke to stroke; else each stroke starts where it was chosen.
    void setAligned(bool aligned) { m_isAligned = aligned; }
    /// From the brush to its source.
    QPointF offset() const { return m_offset; }

    QCursor toolCursor() const override;
    void onAttached() override;

signals:
    void pressed(const QPointF &point);
    void moved(const QPointF &point);
    /// Also when something else has taken the pointer. It may come twice.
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

    InteractiveOutline *const m_brush; // both are children of this item
    InteractiveOutline *const m_source;
    SourceState m_state = NoSource;
    bool m_isAligned = true;
    bool m_paints = false;
    QPointF m_sourcePoint;
    QPointF m_offset;
};
