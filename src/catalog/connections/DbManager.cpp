#include "catalog/connections/DbManager.h"

#include "catalog/CatalogPaths.h"
#include "catalog/connections/Database.h"
#include "catalog/connections/ThreadedDbConnection.h"
#include "catalog/jobs/CatalogChores.h"
#include "catalog/tables/CatalogTables.h"

#include <sqlite3.h>

const DbSpec DbSpec::Invalid;
DbIndex DbManager::s_tmpDb = 0;
BSqlQueryBusyHandler DbManager::s_busy;

static DbManager *s_manager = nullptr;

DbManager::~DbManager() = default;

DbManager *DbManager::instance()
{
    // init() calls this function again, so the pointer is set before.
    if (!s_manager) {
        s_manager = new DbManager;
        s_manager->init();
    }
    return s_manager;
}

void DbManager::shutDown()
{
    if (s_manager)
        s_manager->unlockAllCatalogs();
    delete std::exchange(s_manager, nullptr);
    s_tmpDb = 0;
}

DbSpec DbManager::spec(DbIndex index) const
{
    const std::lock_guard lock(m_specLock);
    return index < m_slots.size() ? m_slots[index].spec : DbSpec::Invalid;
}

DbSpec DbManager::spec(const QUuid &guid) const
{
    const std::lock_guard lock(m_specLock);
    for (const Slot &slot : m_slots)
        if (slot.open && slot.spec.guid == guid)
            return slot.spec;
    return DbSpec::Invalid;
}

DbSpec DbManager::firstSpec() const
{
    const std::lock_guard lock(m_specLock);
    return m_mounted.isEmpty() ? DbSpec::Invalid : m_slots[m_mounted.first()].spec;
}

DbIndex DbManager::indexOf(const QUuid &guid)
{
    const DbSpec spec = instance()->spec(guid);
    return spec == DbSpec::Invalid ? 0 : spec.index;
}

QUuid DbManager::guid(DbIndex index) const
{
    return spec(index).guid;
}

QList<DbIndex> DbManager::mountedCatalogs() const
{
    const std::lock_guard lock(m_specLock);
    return m_mounted;
}

bool DbManager::isMounted(DbIndex index) const
{
    const std::lock_guard lock(m_specLock);
    return m_mounted.contains(index);
}

QStringList DbManager::workingCatalogs() const
{
    const std::lock_guard lock(m_specLock);
    QStringList guids;
    for (const Slot &slot : m_slots)
        if (slot.open && (slot.spec.index == s_tmpDb || m_mounted.contains(slot.spec.index)))
            guids.append(slot.spec.guid.toString());
    return guids;
}

size_t DbManager::specCount() const
{
    const std::lock_guard lock(m_specLock);
    return m_slots.size();
}

DbConnection *DbManager::connection(DbIndex index) const
{
    const std::lock_guard lock(m_specLock);
    return index < m_slots.size() ? m_slots[index].connection.get() : nullptr;
}

std::shared_ptr<const CatalogPaths> DbManager::paths(DbIndex index) const
{
    const std::lock_guard lock(m_specLock);
    return index < m_slots.size() ? m_slots[index].paths : nullptr;
}

BString DbManager::expandFilesystemPath(DbIndex index, const BString &path) const
{
    const auto catalog = paths(index);
    return catalog ? catalog->expand(path) : BString();
}

BString DbManager::compressFilesystemPath(DbIndex index, const BString &path) const
{
    const auto catalog = paths(index);
    return catalog ? catalog->compress(path) : BString();
}

/// The catalog says where its drives lie, and this installation may say otherwise.
void DbManager::loadPathRemappings(DbIndex index)
{
    const DbSpec catalog = spec(index);
    if (!connection(index))
        return;
    const InfoTable &info = CatalogTables::instance().infoTable;
    const QString prefix = QStringLiteral("remap||");
    const QString local = QStringLiteral("remap|%1|").arg(catalog.guid.toString());
    CatalogPaths::Remappings remappings;
    for (const auto &[key, value] : info.properties(index, prefix + u'%')) {
        const QString name = key.mid(prefix.size());
        const QVariant here = info.property(m_rootDb, local + name);
        if (here.isValid())
            qDebug() << name << "@" << catalog.guid.toString() << " --> " << here.toString();
        else
            qDebug() << name << " --> " << value.toString();
        remappings.append({name, here.isValid() ? here.toString() : value.toString()});
    }
    auto paths = std::make_shared<const CatalogPaths>(catalog.folder, std::move(remappings));
    const std::lock_guard lock(m_specLock);
    m_slots[index].paths = std::move(paths);
}

/// Closing a connection may write to its disk, which may hang.
void DbManager::idle()
{
    if (m_opening)
        return;
    lookForWaiting();
    if (std::exchange(m_isIdling, true))
        return;
    std::vector<std::pair<DbIndex, ThreadedDbConnection *>> catalogs;
    {
        const std::lock_guard lock(m_specLock);
        for (const Slot &slot : m_slots)
            if (slot.open) // these stay to the end of the program
                catalogs.emplace_back(slot.spec.index, slot.connection.get());
    }
    const auto back = std::make_shared<QList<DbIndex>>();
    chores().run([catalogs, back] {
        for (const auto &[index, catalog] : catalogs) {
            catalog->idle();
            if (catalog->isBack())
                back->append(index);
        }
    }, [this, back] {
        m_isIdling = false;
        for (const DbIndex index : std::as_const(*back))
            emit databaseBack(index);
    }, true);
}

void DbManager::setupConnection(sqlite3 *handle, Database *database)
{
    sqlite3_busy_handler(handle, busyCallback, database);
}

/// Only the thread that may write waits inside SQLite. Everyone else lets go of all locks first and then starts again.
int DbManager::busyCallback(void *database, int attempt)
{
    if (!static_cast<const Database *>(database)->hasTurn())
        return 0;
    s_busy.pause(attempt);
    return 1;
}
