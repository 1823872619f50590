#include "catalog/queues/XmpExportTable.h"

#include "catalog/connections/BSqlQuery.h"
#include "catalog/connections/DbManager.h"

bool XmpExportTable::removeAll()
{
    BSqlQuery query(DbManager::instance()->rootConnection(), true);
    return runNamed(query, QStringLiteral("DELETE FROM %1 WHERE inflight = 0"))
        && runNamed(query, QStringLiteral("UPDATE %1 SET inflight = 1 WHERE inflight = 2"));
}

bool XmpExportTable::addMissing(const DbID &master, bool tmp)
{
    BSqlQuery query(DbManager::instance()->rootConnection(), true);
    return run(query, QStringLiteral("INSERT OR IGNORE INTO %1 (db, id, tmp, inflight) VALUES (?, ?, ?, 0)").arg(tableName()), {guidText(master), master.id, tmp})
        && query.numRowsAffected() > 0;
}
