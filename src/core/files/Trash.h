#pragma once

#include <QString>
#include <QStringList>

/// The desktop's trash, which all programs share. removeFromTrash() restores files with the two lists of moveToTrash().
namespace zoltri {

/// Returns the "files" folder of the trash that is used for this file. Creates it if needed.
QString trashLocation(const QString &path);
/// Returns a free path in this folder.
QString trashPath(const QString &path);
/// Moves files to the trash. `trashed` receives their new paths, with an empty text for files that weren't moved.
bool moveToTrash(const QStringList &paths, QStringList &trashed);
bool removeFromTrash(const QStringList &former, const QStringList &trashed);

/// Returns the mount points above a path according to this mount table, the nearest first, without "/".
QStringList mountPointsAbove(const QString &path, const QByteArray &mountTable);

}
