/*
 * Moves the child frame named "line" to the luminance under the pointer, and hides it on
 * Commander's hotnessChanged or hoverLeave; without such a frame, nothing happens.
 */
#include "ui/curves/HistogramWidget.h"

#include "Commands/Commander.h"

#include <QFrame>

HistogramWidget::HistogramWidget(QWidget *parent, const char *name, Qt::WindowFlags flags)
    : QWidget(parent, flags)
{
    setObjectName(QLatin1String(name));
    connect(Commander::the(), &Commander::hotnessChanged, this, &HistogramWidget::hideLine);
    connect(Commander::the(), &Commander::hoverLeave, this, &HistogramWidget::hideLine);
}

void HistogramWidget::rgbHover(int, int, int, int luminance)
{
    auto *const line = findChild<QFrame *>(QStringLiteral("line"));
    if (!line)
        return;
    // The upper 8 bits place the line: luminance 32768 gives 128, half the parent's width.
    line->move((luminance >> 8) * line->parentWidget()->width() / 256, 0);
    line->raise();
    line->show();
}

void HistogramWidget::hideLine()
{
    if (auto *const line = findChild<QFrame *>(QStringLiteral("line")))
        line->hide();
}
