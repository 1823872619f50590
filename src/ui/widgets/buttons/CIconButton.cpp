/*
 * Paints a button in layers: a rounded highlight, the icon over it, then a frame for the focus.
 * Apart from the switch for the highlight, the state comes from QAbstractButton and is read anew
 * at each paint.
 */
#include "ui/widgets/buttons/CIconButton.h"

#include <QPainter>

CIconButton::CIconButton(QWidget *parent)
    : QAbstractButton(parent)
{
    setAttribute(Qt::WA_Hover); // repaints the button when the pointer enters or leaves it
    setSizePolicy(QSizePolicy::Fixed, QSizePolicy::Fixed);
}

void CIconButton::setHighlightOnHover(bool on)
{
    m_lightsUp = on;
    update();
}

void CIconButton::paintEvent(QPaintEvent *)
{
    QPainter painter(this);
    painter.setRenderHint(QPainter::Antialiasing);
    const int side = qMin(width(), height());
    // The largest centred square: in 30 by 20 pixels, it starts at x = 5.
    const QRect square((width() - side) / 2, (height() - side) / 2, side, side);
    const bool isUnderPointer = isEnabled() && underMouse();
    if (m_lightsUp && isEnabled() && (isUnderPointer || isDown() || isChecked())) {
        painter.setPen(Qt::NoPen);
        // Pointer and press come before the checked state, which alone gives grey.
        painter.setBrush(isUnderPointer || isDown() ? QColor(0x1B, 0xB4, 0xF0) : QColor(0xB8, 0xB8, 0xB8));
        painter.drawRoundedRect(square, 3, 3);
    }
    const QIcon::Mode mode = !isEnabled() ? QIcon::Disabled : m_lightsUp && (isUnderPointer || isDown()) ? QIcon::Active : QIcon::Normal;
    icon().paint(&painter, rect(), Qt::AlignCenter, mode, isChecked() ? QIcon::On : QIcon::Off);
    if (hasFocus()) {
        painter.setPen(QColor(0xB8, 0xB8, 0xB8));
        painter.setBrush(Qt::NoBrush);
        // Half a pixel inwards, the thin line covers whole pixels and stays inside the square.
        painter.drawRoundedRect(QRectF(square).adjusted(.5, .5, -.5, -.5), 3, 3);
    }
}
