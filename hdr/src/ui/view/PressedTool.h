#pragma once

#include "ui/view/HDRTool.h"

#include <QGraphicsItem>

/// Base of tools that work where the user clicks: it covers the picture, unseen.
class PressedTool : public HDRTool, public QGraphicsItem
{
    Q_OBJECT
public:
    PressedTool() = default;

    /// An image from the resources, its hot spot in the middle.
    void setToolCursor(const QString &path);
    QCursor toolCursor() const override { return m_cursor; }
    QGraphicsItem *item() override { return this; }
    void onAttached() override {}
    void onDetached() override {}
    void onTargetRectChanged(const QRectF &rect) override;

    QRectF boundingRect() const override { return m_target; }
    void paint(QPainter *, const QStyleOptionGraphicsItem *, QWidget *) override {}

signals:
    void pressed(const QPointF &point);

protected:
    void mousePressEvent(QGraphicsSceneMouseEvent *event) override;

private:
    QRectF m_target;
    QCursor m_cursor;
};
