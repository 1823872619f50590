#include "Asset/metadata/MetaDataPathCache.h"

#include "catalog/connections/BSqlQuery.h"
#include "catalog/manager/DbManager.h"

#include <QHash>

#include <mutex>

static std::mutex s_metaIdsLock;
static QHash<std::pair<QUuid, QString>, quint64> s_metaIds; // by GUID, as an index may be reused for another catalog

quint64 MetaDataPathCache::metaId(DbIndex catalog, const QString &path)
{
    if (!DbManager::instance()->isMounted(catalog))
        return 0;
    const std::pair key{DbManager::instance()->guid(catalog), path};
    {
        std::lock_guard lock(s_metaIdsLock);
        if (const quint64 known = s_metaIds.value(key))
            return known;
    }
    BSqlQuery query(catalog, false);
    if (!query.exec(QStringLiteral("SELECT id FROM MetaData WHERE path = ?"), {QStringLiteral("Root of All Meta") + path}) || !query.next())
        return 0;
    std::lock_guard lock(s_metaIdsLock);
    return s_metaIds[key] = query.number(0);
}
