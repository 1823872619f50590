#pragma once

#include <QString>
#include <QStringList>

/// The desktop's trash, shared with all other programs. What is trashed can be restored from the pair of lists that
/// moveToTrash() takes and fills.
namespace zoltri {

/// The "files" folder of the trash that takes this file, created when needed.
QString trashLocation(const QString &path);
/// A free path in there.
QString trashPath(const QString &path);
/// Fills `trashed` with where each file went; an empty text for one that stayed.
bool moveToTrash(const QStringList &paths, QStringList &trashed);
bool removeFromTrash(const QStringList &former, const QStringList &trashed);

/// The folders above the path that are mount points by this mount table, "/" left out, the nearest first.
QStringList mountPointsAbove(const QString &path, const QByteArray &mountTable);

}
