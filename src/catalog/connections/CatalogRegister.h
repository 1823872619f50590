#pragma once

#include "catalog/connections/BSqlQueryBusyHandler.h"
#include "catalog/connections/DbSpec.h"
#include "catalog/connections/SimpleDbConnection.h"

#include <QList>
#include <QObject>

#include <memory>
#include <mutex>
#include <vector>

class CatalogPaths;
class Database;
class ThreadedDbConnection;
struct sqlite3;

/// The catalogs that were opened since the program started. Each has a slot, whose index identifies the catalog
/// everywhere else. It keeps the slot until the program ends, even if it is unmounted. It only gets a new one if another
/// copy of the program changes it meanwhile, or if the user opens a copy of the unmounted catalog.
///
/// DbManager opens and closes catalogs. Looking them up and converting their paths is thread-safe.
class CatalogRegister : public QObject
{
    Q_OBJECT

public:
    /// Returns the DbManager. Null until it is created.
    static CatalogRegister *instance() { return s_register; }

    // Lookups return copies.
    DbSpec spec(DbIndex index) const;
    DbSpec spec(const QUuid &guid) const;
    DbSpec firstSpec() const;
    static DbIndex indexOf(const QUuid &guid);
    QUuid guid(DbIndex index) const;
    /// Returns all catalogs that the user has open, even if their disks are missing. Never blocks: for the GUI thread.
    QList<DbIndex> mountedCatalogs() const;
    /// Returns the mounted catalogs that can be read now. Accesses the disks, so it is for workers. A disk may still be
    /// removed afterwards: see ifAvailable().
    QList<DbIndex> openCatalogs() const;
    bool isMounted(DbIndex index) const;
    /// The GUIDs of the catalogs that background jobs may use: the mounted ones and the cache.
    QStringList workingCatalogs() const;
    /// The number of slots, including the unused slot 0.
    size_t specCount() const;
    SimpleDbConnection &rootConnection() { return m_rootDb; }
    /// Null if no catalog is open with that index.
    DbConnection *connection(DbIndex index) const;

    /// Convert between stored paths and those on this computer; see CatalogPaths. Empty if the index is invalid.
    BString expandFilesystemPath(DbIndex index, const BString &path) const;
    BString compressFilesystemPath(DbIndex index, const BString &path) const;
    QStringList storedPaths(DbIndex index, const BString &path) const;

    /// Like connection(), with the functions that check for damage.
    ThreadedDbConnection *threadedConnection(DbIndex index) const;

    // The busy handler of SQLite connections
    static void setupConnection(sqlite3 *handle, Database *database);
    static int busyCallback(void *database, int attempt);
    static BSqlQueryBusyHandler *busy() { return &s_busy; }

    /// The index of the cache, which is the catalog of browsed folders and single files. 0 if there is none.
    static DbIndex s_tmpDb;
    static BSqlQueryBusyHandler s_busy;

signals:
    void databaseMounted(DbIndex index);
    void databaseUnmounted(DbIndex index);
    /// Emitted when a mounted catalog can be read again, after its disk had failed or was removed.
    void databaseBack(DbIndex index);
    /// Emitted on any thread when SQLite reports a damaged catalog.
    void damageSeen();

protected:
    struct Slot
    {
        DbSpec spec;
        std::unique_ptr<ThreadedDbConnection> connection;
        std::shared_ptr<const CatalogPaths> paths;
        bool open = false; ///< false until the catalog has been opened successfully
    };

    CatalogRegister();
    ~CatalogRegister() override;

    SimpleDbConnection m_rootDb;

    /// Guards the following members. Only locked for a few lines.
    mutable std::mutex m_specLock;
    std::vector<Slot> m_slots;
    QList<DbIndex> m_mounted;

private:
    std::shared_ptr<const CatalogPaths> paths(DbIndex index) const;

    static CatalogRegister *s_register;
};
