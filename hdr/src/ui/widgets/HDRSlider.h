#pragma once

#include <QSlider>

/// A slider for settings that take time to apply: a click pages once, and is told once, when the button goes up.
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

/// With evenly spaced marks below its groove.
class TickSlider : public HDRSlider
{
    Q_OBJECT
public:
    using HDRSlider::HDRSlider;

    /// How many gaps the marks leave.
    void setTickCount(int count);

protected:
    void paintEvent(QPaintEvent *event) override;

private:
    int m_tickCount = 2;
};

/// 51 positions from 2 to 1000 per cent, with 100 in the middle.
class ZoomSlider : public QSlider
{
    Q_OBJECT
public:
    explicit ZoomSlider(QWidget *parent = nullptr);

public slots:
    void zoomIn() { setValue(value() + 1); }
    void zoomOut() { setValue(value() - 1); }
    void zoomNormal();
    /// Shows a zoom that the viewer has chosen.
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
