#pragma once

#include "ui/view/PressedTool.h"

#include <QPainterPath>

#include <memory>

/// The outline of the area that a tool would change. Visible on every image.
class InteractiveOutline : public QGraphicsItem
{
public:
    /// `path`: relative to the item's position.
    void setPath(const QPainterPath &path);
    static QPainterPath ring(double width);

    QRectF boundingRect() const override { return m_path.boundingRect().adjusted(-2, -2, 2, 2); }
    void paint(QPainter *painter, const QStyleOptionGraphicsItem *, QWidget *) override;

private:
    QPainterPath m_path;
};

/// Reports where the user clicks. Before, an outline at the pointer shows what a click would change.
class RegionInteractivePressedTool : public PressedTool
{
    Q_OBJECT
public:
    RegionInteractivePressedTool();

    /// An empty path shows nothing.
    void setOutline(const QPainterPath &path) { m_outline->setPath(path); }

protected:
    void hoverEnterEvent(QGraphicsSceneHoverEvent *event) override;
    void hoverMoveEvent(QGraphicsSceneHoverEvent *event) override;
    void hoverLeaveEvent(QGraphicsSceneHoverEvent *event) override;

private:
    InteractiveOutline *const m_outline; ///< a child of this item
};
