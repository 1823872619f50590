#pragma once

#include <QStringList>

class QMimeData;

/// Files and folders from outside that are dropped on the program.
namespace DroppedFiles {

/// Whether one of them can be opened, as far as names tell: the pointer must not wait for a disk.
bool canOpen(const QMimeData *data);
/// Whole paths; addresses of the web are none.
QStringList paths(const QMimeData *data);

}
