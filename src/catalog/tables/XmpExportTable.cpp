#include "catalog/tables/XmpExportTable.h"

#include "catalog/connections/BSqlQuery.h"
#include "catalog/connections/CatalogRegister.h"

bool XmpExportTable::removeAll()
{
    BSqlQuery query(CatalogRegister::instance()->rootConnection(), true);
    return runNamed(query, QStringLiteral("DELETE FROM %1 WHERE inflight = 0"))
        && runNamed(query, QStringLiteral("UPDATE %1 SET inflight = 1 WHERE inflight = 2"));
}
