#include "catalog/jobs/QueueSidecars.h"

#include "catalog/connections/BSqlQuery.h"
#include "catalog/connections/CatalogFailure.h"
#include "catalog/connections/CatalogRegister.h"
#include "catalog/jobs/XmpManager.h"
#include "catalog/tables/CatalogTables.h"

bool queueSidecars(const QList<DbID> &masters, bool ownFormat)
{
    QMap<DbIndex, QList<DbID>> byCatalog;
    for (const DbID &master : masters)
        byCatalog[master.db] += master;
    CatalogTables &tables = CatalogTables::instance();
    bool areQueued = true;
    for (const auto &[catalog, ofCatalog] : byCatalog.asKeyValueRange()) {
        if (!(ownFormat ? tables.bXmpExportTable : tables.xmpExportTable).addMasters(ofCatalog, catalog == CatalogRegister::s_tmpDb)) {
            areQueued = false;
            continue;
        }
        ifAvailable([&, catalog = catalog, &ofCatalog = ofCatalog] {
            BSqlQuery query(catalog, true);
            query.inTransaction([&] { // they are in the queue now, so they no longer count as changed
                return std::ranges::all_of(ofCatalog, [&](const DbID &master) { return query.exec(QStringLiteral("UPDATE Master SET dirty = 0 WHERE id = ?"), {master.id}); });
            });
        });
    }
    (ownFormat ? XmpManager::instanceZoltri() : XmpManager::instanceStandard())->itemAdded();
    return areQueued;
}
