/*
 * Draws a curve and its points into the largest centred square that fits the widget, with the
 * origin at the bottom left.
 */
#include "spare/widgets/SplineWidget.h"

#include <QPainter>
#include <QPainterPath>

void SplineWidget::setPoints(const QVector<QPair<double, double>> &points)
{
    // Both are set together, as drawSpline() passes the number of points to the curve.
    m_points = points;
    m_curve.init(points);
    update();
}

void SplineWidget::paintEvent(QPaintEvent *)
{
    const int side = qMin(width(), height());
    const QRect square((width() - side) / 2, (height() - side) / 2, side, side);
    QPainter painter(this);
    painter.setPen(QColor(0x75, 0x75, 0x75));
    // Nested squares of full, half and quarter side share the bottom left corner. They are made
    // one pixel smaller because drawRect() adds the width of the pen.
    for (int part : {1, 2, 4})
        painter.drawRect(QRect(square.left(), square.bottom() + 1 - side / part, side / part, side / part).adjusted(0, 0, -1, -1));
    if (!m_points.isEmpty())
        drawSpline(painter, square);
}

void SplineWidget::drawSpline(QPainter &painter, const QRect &square) const
{
    // Flips y, as widget coordinates grow downwards: in a square of 200, (0.5, 0.25) lies 100 from
    // the left and 50 above the bottom.
    const auto place = [&](const QPointF &point) {
        return QPointF(square.left() + point.x() * square.width(), square.bottom() - point.y() * square.height());
    };
    QPainterPath curve(place({0, 0}));
    for (int column = 0; column < square.width(); ++column) {
        const double x = double(column) / square.width();
        double y = 0;
        m_curve.applySpline(int(m_points.size()), x, y);
        curve.lineTo(place({x, y}));
    }
    painter.setRenderHint(QPainter::Antialiasing);
    painter.setPen(QColor(0xB8, 0xB8, 0xB8));
    painter.drawPath(curve);
    painter.setBrush(Qt::white);
    for (const auto &[x, y] : m_points)
        painter.drawEllipse(place({x, y}), 2, 2);
}
