#pragma once

#include "EngineAdapt/ColorSpaceAreaChartEngine.h"
#include "base/QueueableTask.h"

#include <QWidget>

/// Shows how a picture's levels are spread: red, green, blue and grey, from dark to light.
class AreaChartView : public QWidget
{
    Q_OBJECT
public:
    explicit AreaChartView(QWidget *parent = nullptr);

    void clear();
    /// Counts in the background, then shows.
    void asyncUpdateChartView(const HDRImage &image);

protected:
    void paintEvent(QPaintEvent *event) override;
    // Dragging marks a range while the button is down.
    void mousePressEvent(QMouseEvent *event) override;
    void mouseMoveEvent(QMouseEvent *event) override;
    void mouseReleaseEvent(QMouseEvent *event) override;

private:
    std::optional<ColorSpaceAreaChartEngine::Series> m_series;
    QRect m_marked;
    QueueableTask m_line;
};
