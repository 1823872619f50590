#include "spare/files/Deletion.h"

#include <QFile>

bool zoltri::canMoveToTrash(const QString &path)
{
    return !path.isEmpty();
}

bool zoltri::deleteImmediately(const QStringList &paths)
{
    bool deleted = true;
    for (const QString &path : paths)
        deleted &= recycleFile(path);
    return deleted;
}

bool recycleFile(const QString &path)
{
    return QFile::remove(path);
}
