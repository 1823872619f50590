#pragma once

#include <Qt>

class QDockWidget;
class QMainWindow;
class QWidget;

/// Builds the inner windows that the pages share. The caller owns what it gets.
namespace UIUtils {

/// A side panel that can't be closed, moved or floated and shows no title.
QDockWidget *createCustomizedDockWidget(QWidget *parent);
/// The window that a widget belongs to, also while it shows in a menu: the parent for dialogs.
QWidget *frameOf(QWidget *widget);

// --- Neither program uses what follows

/// A main window whose bottom-left corner belongs to the left dock area.
QMainWindow *createCustomizedMainWindow(QWidget *parent, Qt::WindowFlags flags);

}
