#include "catalog/upgrade/DBUpdate.h"

#include "catalog/connections/BSqlQuery.h"
#include "catalog/connections/CatalogFailure.h"
#include "catalog/connections/DbConnection.h"
#include "catalog/connections/DbSpec.h"
#include "catalog/tables/CatalogTables.h"

#include <QDebug>

static constexpr unsigned currentSchema = AssetDB::schemaVersion;

static bool readSchemaVersion(BSqlQuery &query, unsigned *version)
{
    if (!query.exec(QStringLiteral("SELECT value FROM info WHERE key='SchemaVersion'")) || !query.next())
        return false;
    *version = unsigned(query.number(0));
    return true;
}

DBUpdate *DBUpdate::instance()
{
    static DBUpdate update;
    return &update;
}

static DBUpdate::State stateOf(BSqlQuery &query)
{
    unsigned version = 0;
    if (!readSchemaVersion(query, &version) || version < currentSchema)
        return DBUpdate::Incompatible;
    return version > currentSchema ? DBUpdate::Newer : DBUpdate::UpToDate;
}

DBUpdate::State DBUpdate::NeedsToUpdate(DbIndex db)
{
    BSqlQuery query(db, false);
    return stateOf(query);
}

bool DBUpdate::accepts(const DbSpec &catalog, BSqlQuery &query)
{
    switch (stateOf(query)) {
    case UpToDate:
        return true;
    case Newer:
        reportOpenError(QObject::tr("Updated Catalog"),
                        QObject::tr("The catalog '%1' (%2) was last used by a newer version of Glintmark.  The "
                                    "updated catalog cannot be opened with this version of Glintmark.")
                            .arg(catalog.localName, catalog.folder),
                        QObject::tr("from a newer version"));
        return false;
    case Incompatible:
        break;
    }
    reportOpenError(QObject::tr("Incompatible Catalog"),
                    QObject::tr("The catalog '%1' (%2) is not compatible with this version and will not be opened.")
                        .arg(catalog.localName, catalog.folder),
                    QObject::tr("from another version"));
    return false;
}

bool DBUpdate::Update(DbIndex db, bool rootTables, const Progress &progress)
{
    BSqlQuery query(db, true);
    return Update(db, rootTables, query, progress);
}

bool DBUpdate::Update(DbConnection &connection, bool rootTables)
{
    BSqlQuery query(connection, true);
    return Update(0, rootTables, query, {});
}

bool DBUpdate::Update(DbIndex db, bool rootTables, BSqlQuery &query, const Progress &progress)
{
    unsigned version = 0;
    bool sound = true;
    if (!readSchemaVersion(query, &version)) {
        sound = query.exec(QStringLiteral("CREATE TABLE IF NOT EXISTS info( key TEXT, value TEXT )"))
            && query.exec(QStringLiteral("INSERT INTO info VALUES ('SchemaVersion','0')"));
        qDebug() << "  Adding Schema Version to DB" << db;
    } else if (version >= currentSchema) {
        qDebug() << "  DB" << db << "at version" << version;
        return true;
    }

    const QList<AssetDB *> tables = CatalogTables::instance().tables();
    const int maximum = int(currentSchema - version) * int(tables.size());
    int value = 0;
    const bool isDone = query.inTransaction([&] {
        while (sound && version < currentSchema) {
            ++version;
            sound = std::ranges::all_of(tables, [&](AssetDB *table) {
                if (progress)
                    progress(value++, maximum);
                return table->isRootDbTable() != rootTables || table->upgrade(version, db, query);
            });
        }
        return sound && query.exec(QStringLiteral("UPDATE info SET value=? WHERE key='SchemaVersion'"), {QString::number(currentSchema)});
    });
    qDebug() << (isDone ? "  SUCCESSFUL upgrade to schema " : "  FAILED upgrade to schema ") << version << " for DB " << db;
    return isDone;
}
