/*
 * Keeps both widgets in one layout and shows one of them, as m_isMaximized tells.
 */
#include "ui/widgets/panels/CMinimizableWidget.h"

#include <QVBoxLayout>

CMinimizableWidget::CMinimizableWidget(QWidget *parent, QWidget *maximized, QWidget *minimized)
    : QWidget(parent)
{
    (new QVBoxLayout(this))->setContentsMargins(0, 0, 0, 0);
    setMaximizedWidget(maximized ? maximized : new QWidget);
    setMinimizedWidget(minimized ? minimized : new QWidget);
}

void CMinimizableWidget::replace(QWidget *&place, QWidget *widget)
{
    if (place == widget)
        return;
    delete place;
    place = widget;
    layout()->addWidget(widget);
    // Relies on place being set already. A new minimized widget isn't m_maximized, so it is hidden
    // while m_isMaximized is true.
    widget->setVisible((widget == m_maximized) == m_isMaximized);
}

void CMinimizableWidget::show(bool isMaximized)
{
    m_isMaximized = isMaximized;
    m_maximized->setVisible(isMaximized);
    m_minimized->setVisible(!isMaximized);
    setMaximumWidth(isMaximized ? QWIDGETSIZE_MAX : m_minimizedSize);
}
