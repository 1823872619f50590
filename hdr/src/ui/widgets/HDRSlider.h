#pragma once

#include <QSlider>

/// A slider for settings that take time to apply. A click moves it by only one page, and emits valueChanged() only
/// once, when the button is released.
class HDRSlider : public QSlider
{
    Q_OBJECT
public:
    explicit HDRSlider(QWidget *parent = nullptr) : HDRSlider(Qt::Horizontal, parent) {}
    explicit HDRSlider(Qt::Orientation orientation, QWidget *parent = nullptr) : QSlider(orientation, parent) {}

protected:
    void mousePressEvent(QMouseEvent *event) override;
    void mouseReleaseEvent(QMouseEvent *event) override;
    void timerEvent(QTimerEvent *event) override;
};

/// A slider with evenly spaced marks below its groove.
class TickSlider : public HDRSlider
{
    Q_OBJECT
public:
    using HDRSlider::HDRSlider;

    /// The number of gaps between the marks.
    void setTickCount(int count);

protected:
    void paintEvent(QPaintEvent *event) override;

private:
    int m_tickCount = 2;
};

/// A slider for the zoom, with 51 positions from 2 to 1000 per cent, and 100 in the middle.
class ZoomSlider : public QSlider
{
    Q_OBJECT
public:
    explicit ZoomSlider(QWidget *parent = nullptr);

public slots:
    void zoomIn() { setValue(value() + 1); }
    void zoomOut() { setValue(value() - 1); }
    void zoomNormal();
    /// Shows a zoom factor that the viewer has chosen.
    void zoomFit(quint32 percent);

signals:
    void zoomFactorChanged(quint32 percent);
    void fitWindowChecked(bool fitted);
    void normalWindowChecked(bool normal);

private:
    void onValueChanged(int position);
    void showFactor(quint32 percent);

    quint32 m_factor = 100;
};
