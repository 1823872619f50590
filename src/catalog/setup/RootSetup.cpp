// Creates and checks the root database, which lists the known catalogs, and stores unfinished work for the next start.
#include "catalog/connections/BSqlQuery.h"
#include "catalog/connections/CatalogFolder.h"
#include "catalog/connections/CatalogRegister.h"
#include "catalog/connections/DbConnection.h"
#include "catalog/tables/CatalogTables.h"
#include "catalog/upgrade/DBUpdate.h"
#include "core/application/UserPrompt.h"
#include "core/settings/Globals.h"
#include "core/values/BUuid.h"

#include <QDir>

/// Returns the station's ID from the lock file of the cache, which always has one, if the root database was lost. With
/// a new ID, the user couldn't open the catalogs that a crash has left locked.
static QUuid stationOfLostRoot()
{
    const QUuid station = CatalogFolder(globals->userHome + QLatin1String("/cache")).lockHolder();
    return station.isNull() ? BUuid::createUuid() : station;
}

bool AssetDB::initializeRootdb(DbConnection &root)
{
    CatalogTables &tables = CatalogTables::instance();
    BSqlQuery query(root, true);
    return query.inTransaction([&] {
        return run(query, QStringLiteral("create table if not exists DB ( id INTEGER PRIMARY KEY AUTOINCREMENT, localName "
                                         "TEXT, name TEXT, guid TEXT, url TEXT, mounted INTEGER)"))
            && tables.infoTable.initialize(root)
            && std::ranges::all_of(tables.tables(), [](AssetDB *table) { return !table->isRootDbTable() || table->initialize(0); })
            && tables.infoTable.setProperty(root, QStringLiteral("StationID"), stationOfLostRoot().toString())
            && tables.infoTable.setProperty(root, QStringLiteral("SchemaVersion"), schemaVersion);
    });
}

static bool hasRows(BSqlQuery &query, const char *tableAndCondition)
{
    return query.exec(QStringLiteral("SELECT 1 FROM %1 LIMIT 1").arg(QLatin1String(tableAndCondition))) && query.next();
}

/// Asks the user after a crash whether to continue unfinished work, if there is any.
static void askWhetherToResume(DbConnection &root)
{
    if (!globals->lastRunCrashed && !globals->offerResume)
        return;
    bool somethingToResume = globals->offerResume;
    const bool batchesWait = !QDir(globals->userHome + QLatin1String("/batches/unfinished")).isEmpty();
    bool exportsWaitInCache = false; // of the metadata of browsed photos, for other programs
    {
        BSqlQuery query(root, false);
        // State 3 means pictures of the last edits, which are created without asking. If that crashes the program, they
        // are ordinary entries at the next start.
        somethingToResume = somethingToResume || hasRows(query, "ImportPreview WHERE inflight != 3") || hasRows(query, "ImportJob")
            || batchesWait;
        exportsWaitInCache = hasRows(query, "XmpExport WHERE tmp != 0");
    }
    if (!somethingToResume)
        return;
    AssetDB::s_removeImports = !UserPrompt::instance().resumeAfterCrash();
    if (AssetDB::s_removeImports) {
        globals->settings.setValue(QStringLiteral("LastSelection/active"), QStringLiteral("Invalid"));
    } else {
        globals->offerResume = false;
    }
    // Batches are continued in any case, and may contain browsed photos.
    if (!AssetDB::s_removeImports || exportsWaitInCache || batchesWait)
        globals->rebuildCacheDb = false;
}

bool AssetDB::validateRootdb()
{
    DbConnection &root = CatalogRegister::instance()->rootConnection();
    InfoTable &info = CatalogTables::instance().infoTable;
    askWhetherToResume(root);
    for (AssetDB *table : CatalogTables::instance().tables())
        if (table->isRootDbTable())
            table->cleanUp(!s_removeImports);

    {
        BSqlQuery query(root, true);
        if (!run(query, QStringLiteral("SELECT value FROM Info WHERE key = 'StationID'")))
            return false;
        if (!query.next() && !info.setProperty(root, QStringLiteral("StationID"), stationOfLostRoot().toString()))
            return false;
    }
    return DBUpdate::instance()->Update(root, true);
}
