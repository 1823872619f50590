/*
 * Picks the parent for a dialog from the active window; null if there is none.
 */
#include "ui/widgets/WindowInFront.h"

#include <QApplication>
#include <QProgressDialog>

QWidget *windowInFront()
{
    QWidget *const active = QApplication::activeWindow();
    return qobject_cast<QProgressDialog *>(active) ? active->parentWidget() : active;
}
