#include "DbManager/DbManager.h"

#include "DbManager/Database.h"
#include "DbManager/ThreadedDbConnection.h"

#include <sqlite3.h>

const DbSpec DbSpec::Invalid;
DbIndex DbManager::s_tmpDb = 0;
BSqlQueryBusyHandler DbManager::s_busy;

static DbManager *s_manager = nullptr;

DbManager::~DbManager() = default;

DbManager *DbManager::instance()
{
    if (!s_manager)
        s_manager = new DbManager;
    return s_manager;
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

DbSpec DbManager::spec(DbIndex index) const
{
    const std::lock_guard lock(m_specLock);
    return index < m_slots.size() ? m_slots[index].spec : DbSpec::Invalid;
}

DbConnection *DbManager::connection(DbIndex index) const
{
    const std::lock_guard lock(m_specLock);
    return index < m_slots.size() ? m_slots[index].connection.get() : nullptr;
}
