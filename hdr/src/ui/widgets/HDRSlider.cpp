#include "ui/widgets/HDRSlider.h"

#include <QPainter>
#include <QSignalBlocker>

void HDRSlider::mousePressEvent(QMouseEvent *event)
{
    const QSignalBlocker silent(this);
    QSlider::mousePressEvent(event);
}

void HDRSlider::mouseReleaseEvent(QMouseEvent *event)
{
    {
        const QSignalBlocker silent(this);
        QSlider::mouseReleaseEvent(event);
    }
    emit valueChanged(value());
}

void HDRSlider::timerEvent(QTimerEvent *event)
{
    if (repeatAction() != SliderPageStepAdd && repeatAction() != SliderPageStepSub)
        QSlider::timerEvent(event);
}

void TickSlider::setTickCount(int count)
{
    m_tickCount = count;
    update();
}

void TickSlider::paintEvent(QPaintEvent *event)
{
    HDRSlider::paintEvent(event);
    if (m_tickCount <= 0)
        return;
    QPainter painter(this);
    painter.setPen(QColor(105, 105, 105));
    const double step = (width() - 11.0) / m_tickCount;
    for (int tick = 0; tick <= m_tickCount; ++tick)
        painter.drawLine(QLineF(5 + tick * step, height() * 0.75, 5 + tick * step, height()));
}

namespace {

constexpr int normalPosition = 25;

quint32 zoomAt(int position)
{
    return quint32(position == 0 ? 2 : position <= normalPosition ? 4 * position : 36 * position - 800);
}

int positionOf(quint32 percent)
{
    return int(percent <= 100 ? percent / 4 : (percent - 100) / 36 + normalPosition);
}

}

ZoomSlider::ZoomSlider(QWidget *parent) : QSlider(Qt::Horizontal, parent)
{
    setRange(0, 50);
    setValue(normalPosition);
    showFactor(100);
    connect(this, &QSlider::valueChanged, this, &ZoomSlider::onValueChanged);
}

void ZoomSlider::zoomNormal()
{
    if (m_factor != 100) {
        const QSignalBlocker silent(this);
        setValue(normalPosition);
    }
    onValueChanged(normalPosition);
    emit normalWindowChecked(true);
}

void ZoomSlider::zoomFit(quint32 percent)
{
    if (percent < 3 || percent > 999)
        return;
    {
        const QSignalBlocker silent(this);
        setValue(positionOf(percent));
    }
    showFactor(percent);
    emit normalWindowChecked(false);
}

void ZoomSlider::onValueChanged(int position)
{
    const quint32 factor = zoomAt(position);
    if (factor == m_factor)
        return;
    showFactor(factor);
    emit zoomFactorChanged(factor);
    emit fitWindowChecked(false);
    emit normalWindowChecked(false);
}

void ZoomSlider::showFactor(quint32 percent)
{
    m_factor = percent;
    setToolTip(QStringLiteral("%1%").arg(percent));
}
