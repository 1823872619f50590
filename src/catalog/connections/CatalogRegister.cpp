#include "catalog/connections/CatalogRegister.h"

#include "catalog/connections/BSqlQuery.h"
#include "catalog/connections/CatalogFailure.h"
#include "catalog/connections/CatalogPaths.h"
#include "catalog/connections/Database.h"
#include "catalog/connections/ThreadedDbConnection.h"

#include <sqlite3.h>

const DbSpec DbSpec::Invalid;
DbIndex CatalogRegister::s_tmpDb = 0;
BSqlQueryBusyHandler CatalogRegister::s_busy;
CatalogRegister *CatalogRegister::s_register = nullptr;

CatalogRegister::CatalogRegister() { s_register = this; }

CatalogRegister::~CatalogRegister() { s_register = nullptr; }

DbSpec CatalogRegister::spec(DbIndex index) const
{
    const std::lock_guard lock(m_specLock);
    return index < m_slots.size() ? m_slots[index].spec : DbSpec::Invalid;
}

DbSpec CatalogRegister::spec(const QUuid &guid) const
{
    const std::lock_guard lock(m_specLock);
    for (const Slot &slot : m_slots)
        if (slot.open && slot.spec.guid == guid)
            return slot.spec;
    return DbSpec::Invalid;
}

DbSpec CatalogRegister::firstSpec() const
{
    const std::lock_guard lock(m_specLock);
    return m_mounted.isEmpty() ? DbSpec::Invalid : m_slots[m_mounted.first()].spec;
}

DbIndex CatalogRegister::indexOf(const QUuid &guid)
{
    const DbSpec spec = instance()->spec(guid);
    return spec == DbSpec::Invalid ? 0 : spec.index;
}

QUuid CatalogRegister::guid(DbIndex index) const
{
    return spec(index).guid;
}

QList<DbIndex> CatalogRegister::mountedCatalogs() const
{
    const std::lock_guard lock(m_specLock);
    return m_mounted;
}

QList<DbIndex> CatalogRegister::openCatalogs() const
{
    const DiskErrorCatcher ignoredErrors;
    QList<DbIndex> catalogs = mountedCatalogs();
    catalogs.removeIf([](DbIndex catalog) {
        try {
            return !BSqlQuery(catalog, false).exec(QStringLiteral("SELECT 1 FROM Info LIMIT 1"));
        } catch (const BError &) {
            return true;
        }
    });
    return catalogs;
}

bool CatalogRegister::isMounted(DbIndex index) const
{
    const std::lock_guard lock(m_specLock);
    return m_mounted.contains(index);
}

QStringList CatalogRegister::workingCatalogs() const
{
    const std::lock_guard lock(m_specLock);
    QStringList guids;
    for (const Slot &slot : m_slots)
        if (slot.open && (slot.spec.index == s_tmpDb || m_mounted.contains(slot.spec.index)))
            guids.append(slot.spec.guid.toString());
    return guids;
}

size_t CatalogRegister::specCount() const
{
    const std::lock_guard lock(m_specLock);
    return m_slots.size();
}

DbConnection *CatalogRegister::connection(DbIndex index) const { return threadedConnection(index); }

ThreadedDbConnection *CatalogRegister::threadedConnection(DbIndex index) const
{
    const std::lock_guard lock(m_specLock);
    return index < m_slots.size() ? m_slots[index].connection.get() : nullptr;
}

std::shared_ptr<const CatalogPaths> CatalogRegister::paths(DbIndex index) const
{
    const std::lock_guard lock(m_specLock);
    return index < m_slots.size() ? m_slots[index].paths : nullptr;
}

BString CatalogRegister::expandFilesystemPath(DbIndex index, const BString &path) const
{
    const auto catalog = paths(index);
    return catalog ? catalog->expand(path) : BString();
}

BString CatalogRegister::compressFilesystemPath(DbIndex index, const BString &path) const
{
    const auto catalog = paths(index);
    return catalog ? catalog->compress(path) : BString();
}

QStringList CatalogRegister::storedPaths(DbIndex index, const BString &path) const
{
    const auto catalog = paths(index);
    return catalog ? catalog->storedPaths(path) : QStringList();
}

void CatalogRegister::setupConnection(sqlite3 *handle, Database *database)
{
    sqlite3_busy_handler(handle, busyCallback, database);
}

/// Only the thread that may write waits inside SQLite. Other threads release their locks and repeat the statement.
int CatalogRegister::busyCallback(void *database, int attempt)
{
    if (!static_cast<const Database *>(database)->hasTurn())
        return 0;
    s_busy.pause(attempt);
    return 1;
}
