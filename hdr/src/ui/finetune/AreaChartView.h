#pragma once

#include "EngineAdapt/ColorSpaceAreaChartEngine.h"
#include "base/QueueableTask.h"

#include <QWidget>

/// Shows the distribution of an image's levels: red, green, blue and grey, from dark to light.
class AreaChartView : public QWidget
{
    Q_OBJECT
public:
    explicit AreaChartView(QWidget *parent = nullptr);

    void clear();
    /// Counts the levels in the background, and then shows them.
    void asyncUpdateChartView(const HDRImage &image);

protected:
    void paintEvent(QPaintEvent *event) override;
    // Dragging marks a range while the button is pressed.
    void mousePressEvent(QMouseEvent *event) override;
    void mouseMoveEvent(QMouseEvent *event) override;
    void mouseReleaseEvent(QMouseEvent *event) override;

private:
    std::optional<ColorSpaceAreaChartEngine::Series> m_series;
    QRect m_marked;
    QueueableTask m_line;
};
