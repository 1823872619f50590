/*
 * Declares functions that delete at once, and a path check.
 */
#pragma once

#include <QStringList>

namespace zoltri {

bool canMoveToTrash(const QString &path);
bool deleteImmediately(const QStringList &paths);
bool rmdir(const QString &path);

}

bool recycleFile(const QString &path);
