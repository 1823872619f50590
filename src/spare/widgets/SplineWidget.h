#pragma once

#include "core/tools/Spline.h"

#include <QWidget>

/// Shows a curve in the unit square, and its points.
class SplineWidget : public QWidget
{
public:
    using QWidget::QWidget;

    /// Without points, only the frame is drawn.
    void setPoints(const QVector<QPair<double, double>> &points);

protected:
    void paintEvent(QPaintEvent *event) override;

private:
    void drawSpline(QPainter &painter, const QRect &square) const;

    QVector<QPair<double, double>> m_points;
    Spline m_curve;
};
