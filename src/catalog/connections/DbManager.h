#pragma once

#include "catalog/connections/BSqlQueryBusyHandler.h"
#include "catalog/connections/DbSpec.h"
#include "catalog/connections/SimpleDbConnection.h"

#include <QList>
#include <QMap>
#include <QObject>
#include <QTimer>

#include <atomic>
#include <functional>
#include <memory>
#include <mutex>
#include <utility>
#include <vector>

class CatalogChores;
class CatalogPaths;
class Database;
class ThreadedDbConnection;
struct sqlite3;

/// The register of catalogs. Each one opened in this run has a slot, whose index names it everywhere else; a slot stays
/// for the whole run, also when its catalog has been unmounted. Only a catalog that others have changed meanwhile gets another.
/// The root database lists the catalogs that this installation knows.
///
/// Catalogs are mounted and unmounted on the GUI thread, and opened on any, one at a time. Looking them up, and converting their
/// paths, may be done on any.
class DbManager : public QObject
{
    Q_OBJECT

public:
    /// The first call opens the root database and the catalogs that were mounted at the end of the last run.
    static DbManager *instance();
    /// Closes all catalogs and the root database. Nobody may use the manager any more.
    static void shutDown();

    // Opening answers with the catalog's index, or with 0 after it has told the user why. It takes the lock file; mount()
    // then shows the catalog. One that is open already keeps its index.
    /// By its row in the root database.
    DbIndex open(quint64 id);
    /// By its folder; `registerIfNew` also takes one that the root database doesn't know.
    DbIndex open(const BString &path, bool registerIfNew);
    /// `create` makes a new catalog, unless there is one in that folder: that is opened as it is. `keepOpen` is for the cache.
    DbIndex open(const BString &localName, const BString &name, const QUuid &guid, const BString &url, bool registerInRoot,
                 bool keepOpen, bool create);
    void mount(DbIndex index);

    /// Takes the lock file, or tells the user who has it.
    bool lockCatalog(const DbSpec &spec);
    /// True, after a message, when another slot holds a catalog with the same GUID.
    bool checkAlreadyActive(const DbSpec &spec);
    /// This installation, as lock files name it.
    QUuid stationId();

    /// Paths as catalogs store them, and as this machine knows them; see CatalogPaths. Empty for an index that no catalog
    /// has.
    BString expandFilesystemPath(DbIndex index, const BString &path) const;
    BString compressFilesystemPath(DbIndex index, const BString &path) const;
    void loadPathRemappings(DbIndex index);

    /// Gives a catalog of the older file layout today's names. False when it must not be opened.
    bool updateDbFileFormat(DbSpec &spec);
    /// After the cache was trimmed, deletes the rows that are marked as removed.
    bool purgeRemoved(const DbSpec &spec);

    // Look-ups answer with copies.
    DbSpec spec(DbIndex index) const;
    DbSpec spec(const QUuid &guid) const;
    DbSpec firstSpec() const;
    static DbIndex indexOf(const QUuid &guid);
    QUuid guid(DbIndex index) const;
    QList<DbIndex> mountedCatalogs() const;
    bool isMounted(DbIndex index) const;
    /// The GUIDs of the catalogs that work in the background may touch: the mounted ones and the cache.
    QStringList workingCatalogs() const;
    /// Catalogs that the user has left open, but that can't be opened now.
    QList<WaitingCatalog> waitingCatalogs() const;
    /// The entry in that list for a catalog whose disk is away.
    static WaitingCatalog away(const DbSpec &catalog);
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

public slots:
    void newCatalog(bool);
    void openCatalog(bool);
    /// The catalog disappears from view at once. It closes, and gives up its lock file, when nobody works on it any more.
    void unmount(DbIndex index);
    /// Like unmount(), but doesn't wait for the catalog's disk.
    void closeCatalog(DbIndex index);
    /// Takes a waiting catalog off the list. `id` is its row in the root database.
    void closeWaiting(quint64 id);
    void idle();
    /// At the end of the program: closes what is open.
    void unlockAllCatalogs();

signals:
    void databaseMounted(DbIndex index);
    void databaseUnmounted(DbIndex index);
    /// The disk of a mounted catalog had failed, or was pulled out: what couldn't be read meanwhile can be read now.
    void databaseBack(DbIndex index);
    void waitingCatalogsChanged();

private:
    struct Slot
    {
        DbSpec spec;
        std::unique_ptr<ThreadedDbConnection> connection;
        std::shared_ptr<const CatalogPaths> paths;
        bool open = false; ///< false while the opening may still fail
    };
    struct Opening;

    DbManager() = default;
    ~DbManager() override;

    // The start
    void init();
    void openRoot();
    void openCache();
    void makeCache(quint64 oldId);
    void openCacheFolder(const BString &path, bool create);
    void cleanCacheHistory();
    void makeFirstCatalog();

    void openThenMount(const std::function<DbIndex()> &open, const std::function<void(DbIndex)> &then);
    void openNext();
    DbIndex openListed(quint64 id);
    void lookForWaiting();
    bool dropWaiting(quint64 id);
    void storeMounted(quint64 id, bool mounted);
    void showMounted(DbIndex index);
    bool hideMounted(DbIndex index);

    DbIndex fillSlot(Opening &opening);
    void placeSlot(const DbSpec &spec, std::unique_ptr<ThreadedDbConnection> connection);
    void dropSlot(const DbSpec &spec);
    DbIndex reopenSlot(DbIndex index);
    DbIndex slotOfFolder(const QString &folder);
    bool giveUpIfOutdated(DbIndex index);
    DbIndex openFolder(const BString &path, bool registerIfNew);
    quint64 registerCatalog(const DbSpec &spec);
    DbSpec listedSpec(quint64 id);
    CatalogChores &chores();
    /// The cache's row in the root database, or 0.
    quint64 cacheId();
    std::shared_ptr<const CatalogPaths> paths(DbIndex index) const;

    SimpleDbConnection m_rootDb;
    QTimer m_idleTimer;
    std::unique_ptr<CatalogChores> m_chores;
    QList<std::pair<std::function<DbIndex()>, std::function<void(DbIndex)>>> m_toOpen; ///< the first is under way
    bool m_isLooking = false;
    bool m_isIdling = false;
    std::atomic<int> m_opening{0}; ///< a message may let the timer in while a catalog is half open

    /// Guards what follows, for a few lines at a time.
    mutable std::mutex m_specLock;
    std::vector<Slot> m_slots;
    QList<DbIndex> m_mounted;
    QList<WaitingCatalog> m_waiting;

public:
    // --- Neither program uses what follows

    void reloadPathRemappings(DbIndex index) { loadPathRemappings(index); }
};
