#pragma once

#include "ui/view/HDRTool.h"

/// Base of tools that work where the user clicks.
class PressedTool : public CoveringTool
{
    Q_OBJECT
public:
    /// An image from the resources, its hot spot in the middle.
    void setToolCursor(const QString &path);
    QCursor toolCursor() const override { return m_cursor; }

signals:
    void pressed(const QPointF &point);

protected:
    void mousePressEvent(QGraphicsSceneMouseEvent *event) override;

private:
    QCursor m_cursor;
};
