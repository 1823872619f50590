#pragma once

#include <QWidget>

/// A scale from -3 to +3 EV that shows the three exposures into which a photo is split.
class EvIntervalControl : public QWidget
{
    Q_OBJECT
public:
    using QWidget::QWidget;

    /// In thirds of an EV.
    void setExposures(int center, int interval);

protected:
    void paintEvent(QPaintEvent *event) override;

private:
    int m_center = 0;
    int m_interval = 3;
};
