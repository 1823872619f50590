// DbManager: start-up.
#include "catalog/connections/BSqlQuery.h"
#include "catalog/connections/CatalogFailure.h"
#include "catalog/connections/CatalogFolder.h"
#include "catalog/connections/Database.h"
#include "catalog/connections/ThreadedDbConnection.h"
#include "catalog/manager/DbManager.h"
#include "catalog/tables/CatalogTables.h"
#include "catalog/tables/MasterRows.h"
#include "catalog/upgrade/DBUpdate.h"
#include "core/application/UserPrompt.h"
#include "core/files/DiskRoom.h"
#include "core/files/FileUtils.h"
#include "core/settings/Globals.h"
#include "core/values/BUuid.h"
#include "tasks/requestors/AssetHub.h"
#include "tasks/requestors/AssetNotification.h"

#include <QDate>
#include <QDir>
#include <QFileInfo>
#include <QSysInfo>

/// Tells the user why the program can't run without that database. The exception ends the program.
[[noreturn]] static void giveUp(const QString &title, const QString &text)
{
    UserPrompt::instance().warn(title, text);
    throw CatalogsUnusable();
}

/// Waits until there is space on the disk. Called before anything is written, so that the start doesn't fail half-way.
static void waitForRoom(const QString &folder)
{
    while (isDiskFull(folder)) {
        const QString text = DbManager::tr("The disk with %1 is full. Free some space there to start Glintmark.").arg(folder);
        if (!UserPrompt::instance().tryAgain(DbManager::tr("Disk Full"), text, DbManager::tr("Close")))
            throw CatalogsUnusable();
    }
}

void DbManager::init()
{
    waitForRoom(globals->userHome);
    m_slots.resize(2); // slot 0 means no catalog, slot 1 is for the cache
    openRoot();
    openCache();

    QList<quint64> mounted;
    bool anyCatalog = false;
    {
        BSqlQuery query(m_rootDb, false);
        query.exec(QStringLiteral("select id, mounted = 'true' from DB where id != ? order by id"), {cacheId()});
        anyCatalog = query.size() > 0;
        while (query.next())
            if (query.value(1).toBool())
                mounted.append(query.value(0).toULongLong());
    }
    openAllListed(mounted);
    if (!anyCatalog)
        makeFirstCatalog();
    const QList<WaitingCatalog> waiting = waitingCatalogs();
    if (std::ranges::any_of(waiting, [](const WaitingCatalog &catalog) { return catalog.fingerprint.isEmpty(); }))
        openAvailableCatalogs();

    connect(this, &DbManager::damageSeen, this, &DbManager::lookForDamage, Qt::QueuedConnection);
    connect(&m_idleTimer, &QTimer::timeout, this, &DbManager::idle);
    m_idleTimer.start(10'000);
}

void DbManager::openRoot()
{
    const QString path = globals->userHome + QLatin1String("/rootdb");
    if (globals->rebuildRootDb) {
        QFile::remove(path);
        QFile::remove(path + QLatin1String("-journal")); // SQLite would roll it back into the new file
    }
    if (!m_rootDb.open(path)) {
        qWarning("Could not open rootdb");
        giveUp(tr("List of Catalogs"),
               tr("The list of your catalogs (%1) cannot be opened. Please check that the disk is writable and not full.").arg(path));
    }
    bool isNew = false;
    {
        BSqlQuery query(m_rootDb, false);
        isNew = query.exec(QStringLiteral("SELECT 1 FROM sqlite_master WHERE name = 'DB'")) && !query.next();
    }
    if (!(isNew ? AssetDB::initializeRootdb(m_rootDb) : AssetDB::validateRootdb()))
        giveUp(tr("List of Catalogs"),
               tr("The list of your catalogs (%1) cannot be used. Start Glintmark with the option -nuke to make a new one; your "
                  "catalogs stay as they are and can be opened again.")
                   .arg(path));
}

static const QString cacheIdKey = QStringLiteral("cachedbId");
static const QString cacheDamagedKey = QStringLiteral("cachedbDamaged");

void DbManager::findDamage(DbIndex index)
{
    auto *const catalog = threadedConnection(index);
    if (!catalog || !catalog->findDamage())
        return;
    if (index == s_tmpDb)
        CatalogTables::instance().infoTable.setProperty(m_rootDb, cacheDamagedKey, true); // the next start replaces it
    AssetHub::instance()->send(new OnGuiThread([this, index, file = catalog->damagedFile()] {
        emit waitingCatalogsChanged();
        if (isMounted(index) || index == s_tmpDb)
            tellOfDamage(spec(index), file);
    }));
}

quint64 DbManager::cacheId()
{
    return CatalogTables::instance().infoTable.property(m_rootDb, cacheIdKey).toULongLong();
}

/// Updates the stored paths after the user's folder was moved, for example to a new computer. The cache moves with it.
/// If a folder above it has a new name, such as the home folder, all catalogs in that folder have moved, too.
static void followUserFolder(DbConnection &root, quint64 cache, const QString &folder)
{
    BSqlQuery query(root, false);
    if (!query.exec(QStringLiteral("select url from DB where id = ?"), {cache}) || !query.next())
        return;
    QString from = QDir::cleanPath(query.text(0)), to = QDir::cleanPath(folder);
    if (from == to || QFileInfo(from).isWritable()) // the old folder may still exist, and belong to another user
        return;
    while (QFileInfo(from).fileName() == QFileInfo(to).fileName()) {
        // "/home" becomes an empty text, not "/", as the paths below it keep their slash.
        from.truncate(from.lastIndexOf(u'/'));
        to.truncate(to.lastIndexOf(u'/'));
    }
    query.exec(QStringLiteral("select id, url from DB"));
    while (query.next()) {
        const QString before = query.text(1), now = to + before.mid(from.size());
        if (before.startsWith(from + u'/') && !QFileInfo(before).isWritable() && QFileInfo::exists(now))
            BSqlQuery(root, true).exec(QStringLiteral("update DB set url = ? where id = ?"), {now, query.value(0)});
    }
}

/// Makes a copy of the user's folder a station of its own, for example on a new computer, as both computers may use the
/// same catalogs on a network drive. Deletes the lock files of catalogs that were copied along with that folder.
static void followStation(SimpleDbConnection &root, const QUuid &station)
{
    const QString placeKey = QStringLiteral("StationPlace"), folder = globals->userHome, here = QString::fromLatin1(QSysInfo::machineUniqueId()) + folder;
    InfoTable &info = CatalogTables::instance().infoTable;
    const QString before = info.property(root, placeKey).toString();
    if (before == here)
        return;
    if (!before.isEmpty()) {
        BSqlQuery query(root, false);
        query.exec(QStringLiteral("select url from DB"));
        while (query.next())
            if (const QString catalog = query.text(0); catalog.startsWith(folder.left(folder.lastIndexOf(u'/') + 1)) && diskId(catalog) == diskId(folder))
                CatalogFolder(catalog).unlock(station);
        info.setProperty(root, QStringLiteral("StationID"), QUuid::createUuid().toString());
    }
    info.setProperty(root, placeKey, here);
}

static bool hasCurrentSchema(const CatalogFolder &folder)
{
    SqlResult result;
    return Database(folder.file(CatalogFolder::mainFile)).run(QStringLiteral("SELECT value FROM Info WHERE key = 'SchemaVersion'"), {}, result)
        && result.rows.value(0, 0).toUInt() == AssetDB::schemaVersion;
}

void DbManager::openCache()
{
    const CatalogFolder folder(globals->userHome + QLatin1String("/cache"));
    quint64 id = cacheId();
    followUserFolder(m_rootDb, id, folder.path());
    followStation(m_rootDb, stationId());
    const bool isDamaged = CatalogTables::instance().infoTable.property(m_rootDb, cacheDamagedKey).toBool();
    if (id && !isDamaged) {
        s_tmpDb = open(id);
        if (!s_tmpDb && folder.damagedFile().isEmpty() && hasCurrentSchema(folder))
            giveUp(tr("Cache Unavailable"),
                   tr("The cache catalog in %1 cannot be opened. Please check that the disk is writable and not full.").arg(folder.path()));
    } else if (!isDamaged && folder.isThere()) { // only the list of catalogs was lost
        openCacheFolder(folder.path(), false);
        id = cacheId();
    }
    const bool isToGo = globals->rebuildCacheDb || globals->rebuildRootDb;
    if (s_tmpDb && isToGo && MasterRows::withSettingsOnlyHere(s_tmpDb).isEmpty()) {
        const DbSpec old = spec(s_tmpDb);
        threadedConnection(old.index)->closeWhenUnused();
        dropSlot(old);
        s_tmpDb = 0;
        rmdirRecursive(folder.path(), true);
    }
    if (!s_tmpDb)
        makeCache(id);
    if (s_tmpDb)
        cleanCacheHistory();
    qDebug() << "  Finished cache cleanup";
}

void DbManager::openCacheFolder(const BString &path, bool create)
{
    const QString name = QStringLiteral("cachedb");
    s_tmpDb = open(name, name, BUuid::createUuid(), path, true, true, create);
    storeMounted(spec(s_tmpDb).id, false); // open() has listed the new catalog as mounted, but the cache isn't shown
    CatalogTables::instance().infoTable.setProperty(m_rootDb, cacheIdKey, s_tmpDb ? spec(s_tmpDb).id : 0);
    CatalogTables::instance().infoTable.setProperty(m_rootDb, cacheDamagedKey, false);
}

/// Renames a damaged cache instead of deleting it: it may hold edits that aren't written anywhere else.
static void renameDamagedCache(const QString &cache)
{
    if (!QFileInfo::exists(cache))
        return;
    const QString kept = uniqueName(cache + QLatin1String("-damaged"));
    releaseName(kept);
    if (!QFile::rename(cache, kept))
        giveUp(DbManager::tr("Cache Unavailable"), DbManager::tr("The old cache catalog in %1 cannot be removed.").arg(cache));
    UserPrompt::instance().warn(DbManager::tr("Damaged Cache"),
                           DbManager::tr("The catalog of the photos that you have browsed on disks was damaged and has been replaced by a new one. "
                                         "Changes that were never saved in XMP files are missing there. The old one is kept as %1.").arg(kept));
}

void DbManager::makeCache(quint64 oldId)
{
    {
        BSqlQuery query(m_rootDb, true);
        query.connection->transaction();
        query.exec(QStringLiteral("select guid from DB where id = ?"), {oldId});
        const QString guid = query.next() ? query.value(0).toString() : QString();
        for (const char *queue : {"ImportJob", "ImportPreview", "XmpExport", "BXmpExport"})
            query.exec(QStringLiteral("delete from %1 where db = ?").arg(QLatin1String(queue)), {guid});
        query.exec(QStringLiteral("delete from DB where id = ?"), {oldId});
        query.commit();
    }
    const BString path = globals->userHome + QLatin1String("/cache");
    renameDamagedCache(path);
    checkAndCreate(path);
    openCacheFolder(path, true);
    qDebug() << tr("Created new cache database at: ") + path;
}

/// Deletes the history in the cache at each start: the current settings of each photo become those that it was imported
/// with. Settings that aren't in a sidecar yet keep their history.
void DbManager::cleanCacheHistory()
{
    const QLatin1String isWritten("NOT IN (SELECT s.id FROM Version v JOIN Settings s ON s.id = v.settingID JOIN MasterFile f ON f.id = v.masterID WHERE "
                                  "s.modifiedDate > f.xmpDate)");
    qDebug() << "  Starting cache cleanup";
    BSqlQuery query(s_tmpDb, true), change(s_tmpDb, true);
    const bool isDone = query.inTransaction([&] {
        bool done = query.exec(QStringLiteral("SELECT id, settingID, importSettingID FROM Version WHERE settingID IN (SELECT id FROM "
                                              "Settings WHERE currentHistory != -1 AND id %1)").arg(isWritten));
        if (query.size() > 0)
            qDebug() << "  purging history for" << query.size() << "versions";
        while (done && query.next()) {
            const QVariant version = query.value(0), settings = query.value(1), oldImport = query.value(2);
            const DbID import = CatalogTables::instance().idTable.addID(IDTable::Settings, s_tmpDb);
            done = import.isValid() && change.exec(QStringLiteral("DELETE FROM NewSettings WHERE settingsID = ?"), {oldImport})
                && change.exec(QStringLiteral("DELETE FROM ID WHERE id = ?"), {oldImport})
                && change.exec(QStringLiteral("UPDATE Version SET importSettingID = ? WHERE id = ?"), {import.id, version})
                && change.exec(QStringLiteral("INSERT INTO NewSettings (settingsID, layer, name, value, remove) SELECT ?, layer, "
                                              "name, value, remove FROM NewSettings WHERE settingsID = ?"),
                               {import.id, settings});
        }
        return done && change.exec(QStringLiteral("DELETE FROM History WHERE settingsID %1").arg(isWritten))
            && change.exec(QStringLiteral("UPDATE Settings SET currentHistory = -1 WHERE currentHistory != -1 AND id %1").arg(isWritten))
            && change.exec(QStringLiteral("DELETE FROM Revision WHERE revision NOT IN (SELECT revision FROM History)"));
    });
    if (!isDone)
        qDebug() << change.lastQuery() << change.lastError();
}

void DbManager::makeFirstCatalog()
{
    const QString named = QStringLiteral("Glintmark Catalog "), place = globals->catalogFolder + u'/';
    const QString name = named + QString::number(QDate::currentDate().year());
    const QString wanted = place + name;
    const QUuid station = stationId();
    const auto usedByOther = [&](const QString &path) {
        const CatalogFolder folder(path);
        return QFileInfo::exists(folder.lockFile()) && folder.lockHolder() != station && QFileInfo::exists(path);
    };
    // On a new computer, or if the list was lost, the user's catalog may be from an earlier year
    const QStringList known = QDir(place).entryList({named + QStringLiteral("[0-9]").repeated(4)}, QDir::Dirs, QDir::Name | QDir::Reversed);
    const QString latest = place + known.value(0, name);
    if (!globals->rebuildRootDb && latest != wanted && !usedByOther(latest))
        if (const DbIndex index = open(latest, true))
            return mount(index);
    QString path = wanted;
    for (int number = 1; usedByOther(path); ++number)
        path = wanted + QString::number(number);
    if (globals->rebuildRootDb && QFileInfo::exists(path)) {
        int number = 1;
        while (QFileInfo::exists(path + QString::number(number)))
            ++number;
        QFile::rename(path, path + QString::number(number)); // if that fails, the catalog there is opened
    }
    checkAndCreate(path);
    const DbIndex index = open(name, name, BUuid::createUuid(), path, true, false, true);
    if (!index)
        qDebug() << tr("Unable to create or open a main database in: ") + path;
    mount(index);
}
