#pragma once

#include "ui/view/HDRTool.h"

#include <QLineF>

/// A line to lay along something that shall be level or upright. Its ends can be dragged, and the whole at its middle.
class StraightenTool : public CoveringTool
{
    Q_OBJECT
public:
    StraightenTool();

    /// In pixels of the picture.
    QLineF line() const { return m_line; }
    /// Clockwise from level, from 0 to below 360 degrees, in hundredths.
    double angle() const;
    /// Turns the line about its middle.
    void setAngle(double angle);
    /// As lineChanged() tells it.
    void setLine(const QPointF &centre, double length);
    /// Level, across the middle.
    void reset();

    QCursor toolCursor() const override { return Qt::ArrowCursor; }
    void onTargetRectChanged(const QRectF &rect) override;
    void onZoomFactorChanged(int percent) override;

    void paint(QPainter *painter, const QStyleOptionGraphicsItem *, QWidget *) override;

signals:
    void angleChanged(double angle);
    /// The middle as a share of the picture's sides, the length as one of its width.
    void lineChanged(const QPointF &centre, double length);

protected:
    void hoverMoveEvent(QGraphicsSceneHoverEvent *event) override;
    void mousePressEvent(QGraphicsSceneMouseEvent *event) override;
    void mouseMoveEvent(QGraphicsSceneMouseEvent *event) override;
    void mouseReleaseEvent(QGraphicsSceneMouseEvent *event) override;

private:
    enum Grab { Nothing, FirstEnd, SecondEnd, Middle };

    Grab grabAt(const QPointF &point) const;
    void setLine(const QLineF &line);

    QLineF m_line;
    Grab m_grab = Nothing;
    double m_scale = 1; ///< pixels of the picture for one of the screen
};
