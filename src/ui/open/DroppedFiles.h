#pragma once

#include <QStringList>

class QMimeData;

/// Files and folders that are dragged here from other programs.
namespace DroppedFiles {

/// True if one of them can be opened, judging by its name only: reading the disk could block the drag.
bool canOpen(const QMimeData *data);
/// Returns absolute paths. Ignores web addresses.
QStringList paths(const QMimeData *data);

}
