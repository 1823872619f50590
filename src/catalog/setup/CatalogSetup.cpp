// Creates the tables of new catalogs, and checks existing catalogs before they are used.
#include "catalog/connections/BSqlQuery.h"
#include "catalog/connections/CatalogRegister.h"
#include "catalog/tables/CatalogTables.h"
#include "catalog/upgrade/DBUpdate.h"
#include "core/files/FileUtils.h"

/// Indexes that catalogs of older programs don't have. They only speed up lookups.
static constexpr const char *lookUpIndexes[] = {
    "MasterFile_Path_Name_Idx on MasterFile(pathId, filename)",
    "MasterFile_Date_Idx on MasterFile(fileDate)",
    "Master_Version_Idx on Master(masterVersionHID)",
    "ContainerInfo_Path_Idx on ContainerInfo(pathID)",
    "ImportMaster_State_Idx on ImportMaster(jobUid, state, path)",
    "metaDb.MetaData_Parent_Idx on MetaData(parent)",
    "metaDb.MetaData_Path_Idx on MetaData(path COLLATE NOCASE)",
    // For the clean-up of removed rows
    "ID_Remove_Idx on ID(remove) WHERE remove > 0",
    "EXIF_Remove_Idx on Exif(remove) WHERE remove > 0",
    "MASTER_Remove_Idx on MasterFile(remove) WHERE remove > 0",
    "MASTERTABLE_Remove_Idx on Master(remove) WHERE remove > 0",
    "metaDb.Browse_remove_Idx on Browse(remove) WHERE remove > 0",
    "settingsDb.NewSettings_remove_Idx on NewSettings(remove) WHERE remove > 0",
    "settingsDb.NewSettingsMulti_remove_Idx on NewSettingsMulti(remove) WHERE remove > 0",
};

/// Drops the indexes on `remove` that contain all rows, as older programs have created them. Nearly all rows have 0
/// there, and SQLite would use these indexes instead of that of the photo. Those of the settings stay: no query uses
/// them, and dropping them would take longer than the rest of the start.
static bool dropFullIndexesOfRemoved(DbIndex db)
{
    BSqlQuery full(db, false), query(db, false);
    bool dropped = full.exec(QStringLiteral("SELECT name FROM (SELECT name, sql FROM main.sqlite_master UNION ALL SELECT name, sql FROM metaDb.sqlite_master) "
                                            "WHERE sql LIKE '%(remove)'"));
    while (full.next())
        dropped = query.exec(QStringLiteral("DROP INDEX ") + full.text(0)) && dropped;
    return dropped;
}

static bool makeLookUpIndexes(DbIndex db)
{
    BSqlQuery query(db, false); // only waits for the turn to write if an index is missing
    bool made = dropFullIndexesOfRemoved(db);
    for (const char *index : lookUpIndexes)
        made = query.exec(QStringLiteral("CREATE INDEX IF NOT EXISTS ") + QLatin1String(index)) && made;
    return made;
}

/// Creates all tables or none: a catalog with half its tables would pass for a valid one at each later start.
bool AssetDB::initializeDb(DbIndex db, const DbSpec &spec)
{
    CatalogTables &tables = CatalogTables::instance();
    BSqlQuery query(db, true);
    return query.inTransaction([&] {
        return std::ranges::all_of(tables.tables(), [db](AssetDB *table) { return table->isRootDbTable() || table->initialize(db); }) && makeLookUpIndexes(db)
            && checkSetup(db) && tables.infoTable.setProperty(db, QStringLiteral("guid"), spec.guid.toString())
            && tables.infoTable.setProperty(db, QStringLiteral("dbname"), spec.name)
            && tables.infoTable.setProperty(db, QStringLiteral("SchemaVersion"), schemaVersion);
    });
}

/// Creates the container for the folder "assets" in the catalog's folder, where imported files are stored.
static bool makeRootContainer(DbIndex db)
{
    CatalogTables &tables = CatalogTables::instance();
    ContainerItem root;
    root.id = {db, 1};
    if (tables.containerInfoTable.getItem(root))
        return true;
    root.id = tables.idTable.addID(IDTable::Container, db, 1);
    root.parentID.db = db;
    checkAndCreate(CatalogRegister::instance()->spec(db).folder + QLatin1String("/assets"));
    PathTableItem path;
    if (!root.id.isValid() || !tables.pathTable.getItemOrAdd(path, db, QStringLiteral("__CATALOG_ROOT__/assets")))
        return false;
    root.pathID = path.id;
    return tables.containerInfoTable.addItem(root, IDTable::Container, db);
}

static bool makeMetaDataRoot(DbIndex db)
{
    static constexpr struct
    {
        const char *name, *type;
    } groups[] = {{"Keywords", "KW"}, {"Rating", "RATING"}, {"Color Label", "LABEL"}, {"Tag", "TAG"}, {"EXIF", "EXIF"}, {"IPTC", "IPTC"}};

    MetaDataTable &table = CatalogTables::instance().metaDataTable;
    if (table.getIDForPath(QStringLiteral("Root of All Meta"), db).isValid())
        return true;
    MetaTableItem root;
    QList<MetaChildItem> children;
    for (const auto &group : groups)
        children.append({{}, group.name, 0, group.type, false});
    return table.getMetaRoot(root, db) && table.addChildren(root, children, true);
}

bool AssetDB::checkSetup(DbIndex db)
{
    return makeRootContainer(db) && makeMetaDataRoot(db);
}

/// Clears all references to thumbnails if an empty file has replaced a damaged one. The row ids begin with 1 again, so
/// photos would show the thumbnails of others.
static bool renewThumbs(DbIndex db)
{
    BSqlQuery query(db, false);
    if (!query.exec(QStringLiteral("SELECT 1 FROM thumbDb.sqlite_master WHERE name = 'Thumb'")) || query.next())
        return true;
    return query.inTransaction([&] {
        return CatalogTables::instance().thumbTable.initialize(db) && query.exec(QStringLiteral("UPDATE Master SET thumbID = 0"))
            && query.exec(QStringLiteral("UPDATE Version SET thumbID = 0"));
    });
}

bool AssetDB::validateDb(DbIndex db)
{
    {
        BSqlQuery query(db, false);
        if (!query.exec(QStringLiteral("select count(*) from Info")) || !DBUpdate::instance()->accepts(CatalogRegister::instance()->spec(db), query))
            return false;
    }
    if (!renewThumbs(db))
        return false;
    makeLookUpIndexes(db);
    for (AssetDB *table : CatalogTables::instance().tables())
        if (!table->isRootDbTable())
            table->opened(db);
    return true;
}
