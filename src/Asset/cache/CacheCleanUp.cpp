#include "Asset/cache/CacheCleanUp.h"

#include "DbManager/BSqlQuery.h"
#include "DbManager/DbManager.h"
#include "catalog/tables/CatalogTables.h"
#include "catalog/tables/MasterRows.h"
#include "core/settings/Globals.h"

#include <QDir>
#include <QDirIterator>
#include <QStorageInfo>

static constexpr int versionsPerMegabyte = 6;

static QString cacheFolder() { return globals->userHome + QLatin1String("/cache"); }

quint64 folderSize(const QString &path, quint64 start)
{
    constexpr quint64 folderItself = 4096;
    // Links aren't followed: they may lead back
    QDirIterator entries(path.isEmpty() ? cacheFolder() : path, QDir::AllEntries | QDir::Hidden | QDir::System | QDir::NoDotAndDotDot,
                         QDirIterator::Subdirectories);
    quint64 size = start;
    while (entries.hasNext()) {
        entries.next();
        const QFileInfo entry = entries.fileInfo();
        size += entry.isDir() && !entry.isSymLink() ? folderItself : quint64(entry.size());
    }
    return size;
}

quint64 availableDiskSpace(const QString &path)
{
    const QStorageInfo disk(path.isEmpty() ? cacheFolder() : path);
    return disk.isValid() ? quint64(disk.bytesAvailable()) >> 20 : 0;
}

/// Takes containers out of the cache: their masters with all that is theirs, and their previews.
static bool dropContainers(const QList<quint64> &containers, DbIndex cache)
{
    QSet<DbID> masters;
    QStringList previews;
    BSqlQuery query(cache, true);
    for (const quint64 container : containers) {
        if (!query.exec(QStringLiteral("SELECT DISTINCT V.masterID FROM Container C JOIN Version V ON V.id = C.childID WHERE C.type = 2 AND C.id = ?"),
                        {container}))
            return false;
        while (query.next())
            masters += {cache, query.number(0)};
        ContainerItem item;
        item.id = {cache, container};
        if (CatalogTables::instance().containerInfoTable.getItem(item) && item.pathID.isValid())
            previews += DbManager::instance()->expandFilesystemPath(cache, CatalogTables::instance().pathTable.getNameRecursive(item.pathID))
                + QLatin1String("/.cache.noindex");
    }
    if (masters.isEmpty() || !MasterRows::deleteForGood(masters.values()))
        return false;
    const QDir assets(DbManager::instance()->spec(cache).folder + QLatin1String("/assets"));
    for (const QString &folder : std::as_const(previews)) {
        for (const QFileInfo &file : QDir(folder).entryInfoList(QDir::Files | QDir::Hidden | QDir::System))
            QFile::remove(file.filePath());
        assets.rmpath(assets.relativeFilePath(folder)); // with those above it that are empty
    }
    return true;
}

static bool reduceCacheBySize(quint64 megabytes, DbIndex cache)
{
    BSqlQuery query(cache, false);
    query.exec(QStringLiteral("SELECT I.id, count(*) FROM ContainerInfo I JOIN Container C ON C.id = I.id AND C.type = 2 GROUP BY I.id ORDER BY I.viewed"));
    QList<quint64> containers;
    quint64 versions = 0;
    while (versions < megabytes * versionsPerMegabyte && query.next()) {
        containers += query.number(0);
        versions += query.number(1);
    }
    qDebug() << "CacheReducer removed" << versions << "versions due to cache size";
    return dropContainers(containers, cache);
}

static bool reduceCacheByAge(int days, DbIndex cache)
{
    const QDateTime since = QDateTime::currentDateTime().addDays(-days);
    BSqlQuery query(cache, false);
    query.exec(QStringLiteral("SELECT DISTINCT I.id FROM ContainerInfo I JOIN Container C ON C.id = I.id AND C.type = 2 WHERE I.viewed < ?"),
               {since.toString(QStringLiteral("yyyy-MM-dd HH:mm:ss.zzz"))});
    QList<quint64> containers;
    while (query.next())
        containers += query.number(0);
    qDebug() << "CacheReducer removed" << containers.size() << "folders due to age older than" << since;
    return dropContainers(containers, cache);
}

bool reduceCache(const DbSpec &cache)
{
    QSettings &settings = globals->settings;
    const auto preference = [&settings](const char *name, int otherwise) {
        return settings.value(QLatin1String("Preferences/Cache/") + QLatin1String(name), otherwise).toInt();
    };
    const int sessions = preference("sessions", 1);
    if (sessions == 0 || preference("runsSinceClean", 0) < sessions)
        return false;
    qDebug("Scheduled Cache Cleaning");
    const int limit = preference("sizeLimit", 1024);
    const quint64 size = (folderSize() >> 20) * (limit == 0 ? 2 : 1); // without a limit more goes than there is
    bool removed = limit >= 0 && size > quint64(limit) && reduceCacheBySize(size - quint64(limit), cache.index);

    const int unit = preference("timeUnits", 0);
    const int days = preference("time", 14) * (unit == 1 ? 7 : unit == 2 ? 30 : 1);
    removed = (days > 0 && reduceCacheByAge(days, cache.index)) || removed;
    if (removed)
        settings.setValue(QStringLiteral("Preferences/Cache/runsSinceClean"), 0);
    return removed;
}
