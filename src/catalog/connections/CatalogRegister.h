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

/// The catalogs of this run. Each one opened has a slot, whose index names it everywhere else; a slot stays for the whole run, also
/// when its catalog has been unmounted. Only a catalog that others have changed meanwhile gets another.
///
/// DbManager opens and closes them. Looking them up, and converting their paths, may be done on any thread.
class CatalogRegister : public QObject
{
    Q_OBJECT

public:
    /// The manager, as queries and tables see it. Null until it is made.
    static CatalogRegister *instance() { return s_register; }

    // Look-ups answer with copies.
    DbSpec spec(DbIndex index) const;
    DbSpec spec(const QUuid &guid) const;
    DbSpec firstSpec() const;
    static DbIndex indexOf(const QUuid &guid);
    QUuid guid(DbIndex index) const;
    /// All that the user has opened, also while their disks are away: for menus, and for the GUI thread, which waits for no disk.
    QList<DbIndex> mountedCatalogs() const;
    /// Those of them at hand, for workers that read or write in all. One may still go away meanwhile: see ifAtHand().
    QList<DbIndex> openCatalogs() const;
    bool isMounted(DbIndex index) const;
    /// The GUIDs of the catalogs that work in the background may touch: the mounted ones and the cache.
    QStringList workingCatalogs() const;
    /// How many slots there are, with the unused slot 0.
    size_t specCount() const;
    SimpleDbConnection &rootConnection() { return m_rootDb; }
    /// Null when no catalog is open under that index.
    DbConnection *connection(DbIndex index) const;

    /// Paths as catalogs store them, and as this machine knows them; see CatalogPaths. Empty for an index that no catalog
    /// has.
    BString expandFilesystemPath(DbIndex index, const BString &path) const;
    BString compressFilesystemPath(DbIndex index, const BString &path) const;
    QStringList storedPaths(DbIndex index, const BString &path) const;

    /// The same as connection(), for those who ask for damage.
    ThreadedDbConnection *threadedConnection(DbIndex index) const;

    // The busy handler of SQLite connections
    static void setupConnection(sqlite3 *handle, Database *database);
    static int busyCallback(void *database, int attempt);
    static BSqlQueryBusyHandler *busy() { return &s_busy; }

    /// The catalog of browsed folders and loose files; 0 while there is none.
    static DbIndex s_tmpDb;
    static BSqlQueryBusyHandler s_busy;

signals:
    void databaseMounted(DbIndex index);
    void databaseUnmounted(DbIndex index);
    /// The disk of a mounted catalog had failed, or was pulled out: what couldn't be read meanwhile can be read now.
    void databaseBack(DbIndex index);
    /// SQLite has found a catalog damaged. Any thread.
    void damageSeen();

protected:
    struct Slot
    {
        DbSpec spec;
        std::unique_ptr<ThreadedDbConnection> connection;
        std::shared_ptr<const CatalogPaths> paths;
        bool open = false; ///< false while the opening may still fail
    };

    CatalogRegister();
    ~CatalogRegister() override;

    SimpleDbConnection m_rootDb;

    /// Guards what follows, for a few lines at a time.
    mutable std::mutex m_specLock;
    std::vector<Slot> m_slots;
    QList<DbIndex> m_mounted;

private:
    std::shared_ptr<const CatalogPaths> paths(DbIndex index) const;

    static CatalogRegister *s_register;
};
