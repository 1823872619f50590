#include "catalog/queues/XmpExportTable.h"

#include "catalog/connections/BSqlQuery.h"
#include "catalog/connections/DbConnection.h"
#include "catalog/connections/DbManager.h"

bool XmpExportTable::addMasters(const QList<DbID> &masters, bool tmp)
{
    BSqlQuery query(DbManager::instance()->rootConnection(), true);
    query.connection->transaction(false);
    bool failed = false;
    for (const DbID &master : masters)
        add(query, master, tmp, &failed);
    return query.commit() && !failed;
}

bool XmpExportTable::removeAll()
{
    BSqlQuery query(DbManager::instance()->rootConnection(), true);
    return runNamed(query, QStringLiteral("DELETE FROM %1 WHERE inflight = 0"))
        && runNamed(query, QStringLiteral("UPDATE %1 SET inflight = 1 WHERE inflight = 2"));
}
