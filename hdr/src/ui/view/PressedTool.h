#pragma once

#include "ui/view/HDRTool.h"

/// The base class of tools that work where the user clicks.
class PressedTool : public CoveringTool
{
    Q_OBJECT
public:
    /// `path`: an image in the resources, whose hot spot is its centre.
    void setToolCursor(const QString &path);
    QCursor toolCursor() const override { return m_cursor; }

signals:
    void pressed(const QPointF &point);

protected:
    void mousePressEvent(QGraphicsSceneMouseEvent *event) override;

private:
    QCursor m_cursor;
};
