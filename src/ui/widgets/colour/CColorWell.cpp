#include "ui/widgets/colour/CColorWell.h"

#include <QColorDialog>
#include <QEvent>
#include <QPainter>

CColorWell::CColorWell(QWidget *parent)
    : QAbstractButton(parent)
{
    setSizePolicy(QSizePolicy::Fixed, QSizePolicy::Fixed);
    setWindowTitle(QStringLiteral("[*]")); // setWindowModified() needs this; modified wells are round
    connect(this, &QAbstractButton::clicked, this, &CColorWell::chooseColor);
}

void CColorWell::setDisplayOnly(bool on)
{
    m_isDisplayOnly = on;
    update();
}

void CColorWell::setColor(const QColor &color)
{
    if (color == m_color)
        return;
    m_color = color;
    update();
    emit colorChanged(color);
}

void CColorWell::chooseColor()
{
    if (isCheckable() || m_isDisplayOnly)
        return;
    auto *const dialog = new QColorDialog(m_color, this);
    dialog->setAttribute(Qt::WA_DeleteOnClose);
    connect(dialog, &QColorDialog::colorSelected, this, &CColorWell::setColor);
    dialog->open();
}

void CColorWell::changeEvent(QEvent *event)
{
    QAbstractButton::changeEvent(event);
    if (event->type() == QEvent::ModifiedChange)
        update();
}

void CColorWell::paintEvent(QPaintEvent *)
{
    QPainter painter(this);
    painter.setRenderHint(QPainter::Antialiasing);
    QRectF swatch(rect());
    if (!m_isDisplayOnly) {
        if (isChecked() || hasFocus()) {
            painter.setPen(hasFocus() ? QColor(0xB8, 0xB8, 0xB8) : QColor(0x5C, 0x5C, 0x5C));
            painter.setBrush(isChecked() ? QColor(0x5C, 0x5C, 0x5C) : QColor(Qt::transparent));
            painter.drawRoundedRect(swatch.adjusted(.5, .5, -.5, -.5), 4, 4);
        }
        swatch.adjust(3, 3, -3, -3);
    }
    // The border is grey, so that a black colour is visible.
    painter.setPen(m_isDisplayOnly ? QColor(Qt::black) : QColor(0x84, 0x84, 0x84));
    painter.setBrush(isDown() && !m_isDisplayOnly ? m_color.darker(200) : m_color);
    swatch.adjust(.5, .5, -.5, -.5);
    if (isWindowModified())
        painter.drawEllipse(swatch);
    else
        painter.drawRect(swatch);
}
