#pragma once

#include "DbManager/BSqlQueryBusyHandler.h"
#include "DbManager/DbSpec.h"
#include "DbManager/SimpleDbConnection.h"

#include <QList>
#include <QMap>
#include <QObject>
#include <QTimer>

#include <memory>
#include <mutex>
#include <utility>
#include <vector>

class Database;
class ThreadedDbConnection;
struct sqlite3;

/// The register of catalogs. Each one opened in this run has a slot, whose index names it everywhere else; a slot stays
/// for the whole run, also when its catalog has been unmounted. The root database lists the catalogs that this
/// installation knows.
///
/// Catalogs are opened, mounted and unmounted on the GUI thread. Looking them up, and converting their paths, may be
/// done on any.
class DbManager : public QObject
{
    Q_OBJECT

public:
    /// The first call opens the root database and the catalogs that were mounted at the end of the last run.
    static DbManager *instance();
    /// Closes all catalogs and the root database. Nobody may use the manager any more.
    static void shutDown();

    // Look-ups answer with copies.
    DbSpec spec(DbIndex index) const;
    DbSpec spec(const QUuid &guid) const;
    DbSpec firstSpec() const;
    static DbIndex indexOf(const QUuid &guid);
    QUuid guid(DbIndex index) const;
    QList<DbIndex> mountedCatalogs() const;
    bool isMounted(DbIndex index) const;
    /// How many slots there are, with the unused slot 0.
    size_t specCount() const;
    SimpleDbConnection &rootConnection() { return m_rootDb; }
    /// Null when no catalog is open under that index.
    DbConnection *connection(DbIndex index) const;

    // The busy handler of SQLite connections
    static void setupConnection(sqlite3 *handle, Database *database);
    static int busyCallback(void *database, int attempt);
    static BSqlQueryBusyHandler *busy() { return &s_busy; }

    /// The catalog of browsed folders and loose files; 0 while there is none.
    static DbIndex s_tmpDb;
    static BSqlQueryBusyHandler s_busy;

private:
    struct Slot
    {
        DbSpec spec;
        std::unique_ptr<ThreadedDbConnection> connection;
    };

    DbManager() = default;
    ~DbManager() override;

    SimpleDbConnection m_rootDb;

    /// Guards what follows, for a few lines at a time.
    mutable std::mutex m_specLock;
    std::vector<Slot> m_slots;
    QList<DbIndex> m_mounted;
};
