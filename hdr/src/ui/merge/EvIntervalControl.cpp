/*
 * Draws an exposure scale from -3 to 3 EV with marks for three exposures: the centre and one at
 * the interval on each side. setExposures() stores both values in thirds of an EV and requests a
 * repaint.
 */
#include "ui/merge/EvIntervalControl.h"

#include <QPainter>

void EvIntervalControl::setExposures(int center, int interval)
{
    m_center = center;
    m_interval = interval;
    update();
}

void EvIntervalControl::paintEvent(QPaintEvent *)
{
    QPainter painter(this);
    QLinearGradient ground(0, 0, width(), 0);
    for (const auto &[place, grey] : {std::pair(0.0, 47), {0.1, 67}, {0.5, 88}, {0.9, 67}, {1.0, 47}})
        ground.setColorAt(place, QColor(grey, grey, grey));
    // Uses the widget's own pixels, so it must come before setWindow() changes the coordinates.
    painter.fillRect(rect(), ground);

    // A third of an EV is 10 units wide
    painter.setRenderHint(QPainter::Antialiasing);
    // Puts zero in the middle and stretches 240 x 60 units over the widget, whatever its size.
    painter.setWindow(-120, -30, 240, 60);
    const auto x = [](int thirds) { return 10 * thirds; };
    const int center = x(m_center);
    painter.setBrush(QColor(0x2c, 0x2c, 0x2c));
    painter.drawConvexPolygon(QPolygon({{center - 4, -22}, {center - 4, -10}, {center, -7}, {center + 4, -10}, {center + 4, -22}}));
    painter.setPen(Qt::white);
    painter.setBrush(Qt::white);
    QFont font = painter.font();
    font.setPointSize(14);
    font.setStretch(80);
    painter.setFont(font);
    const char *const labels[] = {"-3", "2", "1", "0", "1", "2", "3+"};
    for (int thirds = -9; thirds <= 9; ++thirds) {
        // Whole EVs get a label, the thirds between them a dot. For thirds = -9 the index is 0,
        // for 3 it is 4.
        if (thirds % 3 == 0)
            painter.drawText(QRect(x(thirds) - 10, -25, 20, 25), Qt::AlignHCenter, QLatin1String(labels[thirds / 3 + 3]));
        else
            painter.drawEllipse(QRect(x(thirds) - 1, -12, 1, 1));
    }
    // A centre of 3 and an interval of 6 give marks at -3, 3 and 9 thirds, thus at -1, 1 and 3 EV.
    for (const int exposure : {m_center, m_center - m_interval, m_center + m_interval})
        painter.drawRect(x(exposure) - 3, 0, 5, 7);
}
