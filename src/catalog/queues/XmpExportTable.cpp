#include "catalog/queues/XmpExportTable.h"

#include "catalog/connections/BSqlQuery.h"
#include "catalog/connections/DbManager.h"

bool XmpExportTable::removeAll()
{
    BSqlQuery query(DbManager::instance()->rootConnection(), true);
    return runNamed(query, QStringLiteral("DELETE FROM %1 WHERE inflight = 0"))
        && runNamed(query, QStringLiteral("UPDATE %1 SET inflight = 1 WHERE inflight = 2"));
}
