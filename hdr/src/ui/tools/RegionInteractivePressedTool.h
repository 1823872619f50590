#pragma once

#include "ui/view/PressedTool.h"

#include <QPainterPath>

#include <memory>

/// The outline of what a tool would change. It can be seen on any picture.
class InteractiveOutline : public QGraphicsItem
{
public:
    /// Around the item's place.
    void setPath(const QPainterPath &path);
    static QPainterPath ring(double width);

    QRectF boundingRect() const override { return m_path.boundingRect().adjusted(-2, -2, 2, 2); }
    void paint(QPainter *painter, const QStyleOptionGraphicsItem *, QWidget *) override;

private:
    QPainterPath m_path;
};

/// Tells where the user clicks, and shows there beforehand what a click would change.
class RegionInteractivePressedTool : public PressedTool
{
    Q_OBJECT
public:
    RegionInteractivePressedTool();

    /// An empty one shows nothing.
    void setOutline(const QPainterPath &path) { m_outline->setPath(path); }

protected:
    void hoverEnterEvent(QGraphicsSceneHoverEvent *event) override;
    void hoverMoveEvent(QGraphicsSceneHoverEvent *event) override;
    void hoverLeaveEvent(QGraphicsSceneHoverEvent *event) override;

private:
    InteractiveOutline *const m_outline; ///< a child of this item
};
