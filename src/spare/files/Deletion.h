#pragma once

#include <QStringList>

namespace zoltri {

bool canMoveToTrash(const QString &path);
bool deleteImmediately(const QStringList &paths);

}

bool recycleFile(const QString &path);
