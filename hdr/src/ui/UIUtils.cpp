/*
 * Creates windows and side panels with fixed settings, and finds the window behind a popup.
 */
#include "ui/UIUtils.h"

#include <QDockWidget>
#include <QMainWindow>

namespace UIUtils {

QMainWindow *createCustomizedMainWindow(QWidget *parent, Qt::WindowFlags flags)
{
    auto *window = new QMainWindow(parent, flags);
    window->setCorner(Qt::BottomLeftCorner, Qt::LeftDockWidgetArea);
    return window;
}

QDockWidget *createCustomizedDockWidget(QWidget *parent)
{
    auto *dock = new QDockWidget(parent);
    dock->setProperty("name", QStringLiteral("leftdock"));
    dock->setFeatures(QDockWidget::NoDockWidgetFeatures);
    // An empty widget hides the title bar; a null pointer would bring back the standard one.
    dock->setTitleBarWidget(new QWidget(dock));
    return dock;
}

QWidget *frameOf(QWidget *widget)
{
    QWidget *window = widget->window();
    // For a widget in a menu, window() is the menu itself, so this climbs through nested popups. A
    // popup without a parent is returned as it is.
    while (window->windowType() == Qt::Popup && window->parentWidget())
        window = window->parentWidget()->window();
    return window;
}

}
