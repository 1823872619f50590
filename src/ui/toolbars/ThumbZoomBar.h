#pragma once

#include <QToolBar>

class QLabel;
class QSlider;

/// The slider for the size of the thumbnails. The browser shows it in one of its corners.
class ThumbZoomBar : public QToolBar
{
    Q_OBJECT

public:
    explicit ThumbZoomBar(QWidget *parent = nullptr);

    /// Its value is the size in pixels.
    QSlider *slider() const { return m_slider; }
    void setOrientation(Qt::Orientation orientation);

private:
    bool event(QEvent *event) override;

    QLabel *const m_first;
    QSlider *const m_slider;
    QLabel *const m_last;
};
