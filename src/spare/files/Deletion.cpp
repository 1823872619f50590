/*
 * Deletes files directly: recycleFile() removes them without using the trash. After a failure,
 * deleteImmediately() still tries the remaining paths, but returns false.
 */
#include "spare/files/Deletion.h"

#include "core/files/FileUtils.h"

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

bool zoltri::rmdir(const QString &path)
{
    return rmdirRecursive(path, true);
}

bool recycleFile(const QString &path)
{
    return QFile::remove(path);
}
