#pragma once

#include "ui/view/HDRTool.h"

#include <QLineF>

/// A line that the user places along something that is to become horizontal or vertical. Its ends can be dragged, and
/// its middle drags the whole line.
class StraightenTool : public CoveringTool
{
    Q_OBJECT
public:
    StraightenTool();

    /// In pixels of the image.
    QLineF line() const { return m_line; }
    /// The clockwise angle from horizontal, in degrees: at least 0 and below 360, in steps of 0.01.
    double angle() const;
    /// Rotates the line about its centre.
    void setAngle(double angle);
    /// The parameters are those of lineChanged().
    void setLine(const QPointF &centre, double length);
    /// Makes the line horizontal, and centres it on the image.
    void reset();

    QCursor toolCursor() const override { return Qt::ArrowCursor; }
    void onTargetRectChanged(const QRectF &rect) override;
    void onZoomFactorChanged(int percent) override;

    void paint(QPainter *painter, const QStyleOptionGraphicsItem *, QWidget *) override;

signals:
    void angleChanged(double angle);
    /// `centre`: relative to the width and height of the image. `length`: relative to its width.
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
    double m_scale = 1; ///< image pixels per screen pixel
};
