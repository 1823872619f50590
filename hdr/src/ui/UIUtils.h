#pragma once

#include <Qt>

class QDockWidget;
class QMainWindow;
class QWidget;

/// Creates the inner windows that the pages share. The caller owns them.
namespace UIUtils {

/// Creates a side panel without a title, which can't be closed, moved or floated.
QDockWidget *createCustomizedDockWidget(QWidget *parent);
/// Returns the window of a widget, even if the widget is shown in a menu: the parent for dialogs.
QWidget *frameOf(QWidget *widget);

// --- Neither program uses what follows

/// Creates a main window whose bottom-left corner belongs to the left dock area.
QMainWindow *createCustomizedMainWindow(QWidget *parent, Qt::WindowFlags flags);

}
