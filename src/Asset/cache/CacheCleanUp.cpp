#include "Asset/cache/CacheCleanUp.h"

#include "catalog/connections/BSqlQuery.h"
#include "catalog/manager/DbManager.h"
#include "catalog/tables/CatalogTables.h"
#include "catalog/tables/MasterRows.h"
#include "core/settings/Globals.h"

#include <QDeadlineTimer>
#include <QDir>
#include <QDirIterator>
#include <QStorageInfo>

static constexpr int versionsPerMegabyte = 6;

static QString cacheFolder() { return globals->userHome + QLatin1String("/cache"); }

/// The size of the free pages in the cache's databases, in bytes. SQLite reuses them for new rows.
static quint64 emptyPages()
{
    constexpr DbIndex cache = 1; // valid even while the cache is being opened
    BSqlQuery query(cache, false);
    quint64 size = 0;
    for (const char *database : {"main", "thumbDb", "settingsDb", "metaDb"}) {
        const auto value = [&](const char *name) {
            return query.exec(QStringLiteral("PRAGMA %1.%2").arg(QLatin1String(database), QLatin1String(name))) && query.next() ? query.number(0) : 0;
        };
        size += value("freelist_count") * value("page_size");
    }
    return size;
}

quint64 folderSize(const QString &path, quint64 start)
{
    constexpr quint64 folderItself = 4096;
    // Links aren't followed, as they may lead back to a parent folder
    QDirIterator entries(path.isEmpty() ? cacheFolder() : path, QDir::AllEntries | QDir::Hidden | QDir::System | QDir::NoDotAndDotDot,
                         QDirIterator::Subdirectories);
    quint64 size = start;
    while (entries.hasNext()) {
        entries.next();
        const QFileInfo entry = entries.fileInfo();
        size += entry.isDir() && !entry.isSymLink() ? folderItself : quint64(entry.size());
    }
    return path.isEmpty() ? size - emptyPages() : size;
}

quint64 availableDiskSpace(const QString &path)
{
    const QStorageInfo disk(path.isEmpty() ? cacheFolder() : path);
    return disk.isValid() ? quint64(disk.bytesAvailable()) >> 20 : 0;
}

namespace {
/// A browsed folder together with its stacks.
struct CachedFolder
{
    quint64 container = 0;
    QString viewed; ///< when any photo of the folder was last viewed; empty if unknown
    QSet<DbID> masters;
    quint64 versions = 0;
};
}

/// Returns the browsed folders that may be removed, those viewed longest ago first. Without photos whose edits are only
/// in the cache, because they have no sidecar.
static QList<CachedFolder> cachedFolders(const DbSpec &cache)
{
    const QSet<DbID> edited = MasterRows::withSettingsOnlyHere(cache.index);
    BSqlQuery query(cache.index, false);
    if (!query.exec(QStringLiteral("SELECT F.id, max(ifnull(F.viewed, ''), ifnull(I.viewed, '')), V.masterID FROM Container C "
                                   "JOIN Version V ON V.id = C.childID JOIN ContainerInfo I ON I.id = C.id "
                                   "JOIN ContainerInfo F ON F.id = CASE I.pathID WHEN 0 THEN I.parentID ELSE I.id END WHERE C.type = 2")))
        return {};
    QMap<quint64, CachedFolder> byContainer;
    while (query.next()) {
        const DbID master{cache.index, query.number(2)};
        if (edited.contains(master))
            continue;
        CachedFolder &folder = byContainer[query.number(0)];
        folder.container = query.number(0);
        folder.viewed = std::max(folder.viewed, query.text(1));
        folder.masters += master;
        ++folder.versions;
    }
    QList<CachedFolder> folders = byContainer.values();
    std::ranges::stable_sort(folders, {}, &CachedFolder::viewed);
    return folders;
}

/// Loads the folder's row, and returns the path of its mirror in the cache. Empty for other folders.
static QString mirrorOf(ContainerItem &folder, const DbSpec &cache)
{
    if (!CatalogTables::instance().containerInfoTable.getItem(folder))
        return {};
    const QString stored = CatalogTables::instance().pathTable.getNameRecursive(folder.pathID);
    const QString path = QDir::cleanPath(DbManager::instance()->expandFilesystemPath(cache.index, stored));
    return path.startsWith(QDir::cleanPath(cache.folder) + QLatin1String("/assets/")) ? path : QString();
}

static QString previewsIn(const QString &mirror) { return mirror + QLatin1String("/.cache.noindex/"); }

/// Deletes the previews of one photo. On a busy disk, this takes longer than deleting rows, so dropFolders() does it
/// photo by photo and can stop in time.
static void killPreviewsOf(const DbID &master, const QString &mirror, BSqlQuery &query)
{
    if (!mirror.isEmpty() && query.exec(QStringLiteral("SELECT uuid FROM Version WHERE masterID = ?"), {master.id}))
        while (query.next())
            QFile::remove(previewsIn(mirror) + query.text(0) + QLatin1String(".prv.noindex"));
}

static void killPreviews(const QString &mirror)
{
    const QDir previews(previewsIn(mirror));
    for (const QFileInfo &file : previews.entryInfoList(QDir::Files | QDir::Hidden | QDir::System))
        QFile::remove(file.filePath());
    QDir().rmdir(previews.path());
}

/// Removes a folder that has no photos left, and its parents if they are empty then.
static void dropEmptied(quint64 container, const DbSpec &cache)
{
    BSqlQuery query(cache.index, true);
    for (;;) {
        ContainerItem folder;
        folder.id = {cache.index, container};
        const QString mirror = mirrorOf(folder, cache);
        if (mirror.isEmpty())
            return;
        if (!query.exec(QStringLiteral("SELECT count(*) FROM Container WHERE id = ?"), {container}) || !query.next() || query.number(0) > 0)
            return;
        killPreviews(mirror);
        if (!query.inTransaction([&] {
                return query.exec(QStringLiteral("DELETE FROM Container WHERE childID = ?"), {container})
                    && query.exec(QStringLiteral("DELETE FROM ContainerInfo WHERE id = ?"), {container});
            }))
            return;
        QDir().rmdir(mirror);
        container = folder.parentID.id;
    }
}

/// Removes the masters of these folders, their rows and previews, until `end`. Returns false if nothing was removed.
static bool dropFolders(const QList<CachedFolder> &folders, const DbSpec &cache, const QDeadlineTimer &end)
{
    bool isAnyGone = false;
    BSqlQuery query(cache.index, true);
    return query.inTransaction([&] {
        for (const CachedFolder &folder : folders) {
            QList<DbID> masters = folder.masters.values();
            ContainerItem shown;
            shown.id = {cache.index, folder.container};
            const QString mirror = mirrorOf(shown, cache);
            std::ranges::sort(masters); // in the order of their rows, which is several times as fast
            for (const DbID &master : std::as_const(masters)) {
                if (end.hasExpired())
                    return isAnyGone;
                killPreviewsOf(master, mirror, query);
                if (!MasterRows::deleteForGood({master}))
                    return false;
                isAnyGone = true;
            }
            dropEmptied(folder.container, cache);
        }
        return isAnyGone;
    });
}

bool reduceCache(const DbSpec &cache)
{
    SettingsStore &settings = globals->settings;
    const auto preference = [&settings](const char *name, int otherwise) {
        return settings.value(QLatin1String("Preferences/Cache/") + QLatin1String(name), otherwise).toInt();
    };
    const int sessions = preference("sessions", 1);
    if (sessions == 0 || preference("runsSinceClean", 0) < sessions)
        return false;
    qDebug("Scheduled Cache Cleaning");
    const int limit = preference("sizeLimit", 1024);
    const quint64 size = (folderSize() >> 20) * (limit == 0 ? 2 : 1); // a limit of 0 removes all, so double the size
    const quint64 tooMany = limit >= 0 && size > quint64(limit) ? (size - quint64(limit)) * versionsPerMegabyte : 0;
    const int unit = preference("timeUnits", 0);
    const int days = preference("time", 14) * (unit == 1 ? 7 : unit == 2 ? 30 : 1);
    const QString since = days > 0 ? QDateTime::currentDateTime().addDays(-days).toString(QStringLiteral("yyyy-MM-dd HH:mm:ss.zzz")) : QString();

    quint64 versions = 0;
    QList<CachedFolder> folders = cachedFolders(cache);
    folders.removeIf([&](const CachedFolder &folder) {
        const bool goes = versions < tooMany || (!folder.viewed.isEmpty() && folder.viewed < since);
        versions += goes ? folder.versions : 0;
        return !goes;
    });
    qDebug() << "CacheReducer removes" << versions << "versions";
    // The user is waiting, so the rest follows at the next start. The time begins only here, as slow disks take long.
    const QDeadlineTimer end(std::chrono::seconds(2));
    const bool removed = dropFolders(folders, cache, end);
    if (removed && !end.hasExpired())
        settings.setValue(QStringLiteral("Preferences/Cache/runsSinceClean"), 0);
    return removed;
}
