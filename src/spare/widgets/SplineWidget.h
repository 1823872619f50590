#pragma once

#include "core/tools/Spline.h"

#include <QWidget>

/// Shows a curve from the unit square to itself, and its points.
class SplineWidget : public QWidget
{
public:
    using QWidget::QWidget;

    /// With none, only the frame is there.
    void setPoints(const QVector<QPair<double, double>> &points);

protected:
    void paintEvent(QPaintEvent *event) override;

private:
    void drawSpline(QPainter &painter, const QRect &square) const;

    QVector<QPair<double, double>> m_points;
    Spline m_curve;
};
