#include "ui/finetune/AreaChartView.h"

#include "base/RunnableTask.h"

#include <QMouseEvent>
#include <QPainter>

#include <numeric>

namespace {

struct Appearance
{
    QColor fill;
    QColor stroke;
};

/// In the order of the components, so that grey is on top.
const Appearance appearances[] = {
    {QColor(92, 30, 30, 176), QColor(255, 0, 0, 176)},
    {QColor(30, 92, 30, 176), QColor(0, 255, 0, 176)},
    {QColor(47, 66, 92, 176), QColor(41, 127, 255, 176)},
    {QColor(77, 77, 77, 176), QColor(153, 153, 153, 176)},
};

QPolygonF areaOf(const std::array<int, 256> &counts, const QSizeF &size)
{
    // Peaks, for example from clipped highlights, may exceed the chart, and don't affect its scale.
    const double limit = std::accumulate(counts.begin(), counts.end(), 0.0) * 6 / double(counts.size());
    const int highest = std::accumulate(counts.begin(), counts.end(), 0, [limit](int most, int count) { return count < limit ? std::max(most, count) : most; });
    QPolygonF area;
    for (std::size_t level = 0; level < counts.size(); ++level) {
        const double height = highest > 0 ? double(counts[level]) / highest : 1;
        area << QPointF(double(level) * size.width() / double(counts.size()), (1 - height) * size.height());
    }
    return area << QPointF(size.width(), size.height()) << QPointF(0, size.height());
}

}

AreaChartView::AreaChartView(QWidget *parent) : QWidget(parent)
{
    setMinimumHeight(120);
}

void AreaChartView::clear()
{
    m_line.cancel();
    m_series.reset();
    update();
}

void AreaChartView::asyncUpdateChartView(const HDRImage &image)
{
    m_line.cancel();
    RunnableTask::asyncRun(m_line, [image](DefaultProgressDelegate &) { return ColorSpaceAreaChartEngine().calculateSeries(image); },
                           [this](Outcome<ColorSpaceAreaChartEngine::Series> series) {
                               if (series.value())
                                   m_series = *series.value();
                               update();
                           });
}

void AreaChartView::paintEvent(QPaintEvent *)
{
    QPainter painter(this);
    painter.fillRect(rect(), QColor(20, 20, 20));
    if (m_series) {
        for (int component = 0; component < ColorSpaceAreaChartEngine::ComponentCount; ++component) {
            painter.setBrush(appearances[component].fill);
            painter.setPen(appearances[component].stroke);
            painter.drawPolygon(areaOf((*m_series)[component], size()));
        }
    }
    const QRect marked = m_marked.normalized() & rect();
    painter.fillRect(marked.x(), 0, marked.width(), height(), QColor(255, 255, 255, 64));
}

void AreaChartView::mousePressEvent(QMouseEvent *event)
{
    m_marked = QRect(event->pos(), QSize(0, 0));
}

void AreaChartView::mouseMoveEvent(QMouseEvent *event)
{
    m_marked.setBottomRight(event->pos());
    update();
}

void AreaChartView::mouseReleaseEvent(QMouseEvent *)
{
    m_marked = {};
    update();
}
