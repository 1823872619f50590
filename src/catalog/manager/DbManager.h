#pragma once

#include "catalog/connections/CatalogRegister.h"

#include <QDeadlineTimer>
#include <QTimer>

#include <atomic>
#include <functional>
#include <utility>

class CatalogChores;

/// Opens and closes catalogs. The root database lists the catalogs that this installation knows.
///
/// Catalogs are mounted and unmounted on the GUI thread. They can be opened on any thread, but only one at a time.
class DbManager : public CatalogRegister
{
    Q_OBJECT

public:
    /// The first call opens the root database and the catalogs that were mounted at the end of the last run.
    static DbManager *instance();
    /// Closes all catalogs and the root database, and deletes the manager.
    static void shutDown();

    // These functions open a catalog and create its lock file. They return the catalog's index, or 0 after they have
    // told the user why it can't be opened. A catalog that is already open keeps its index. mount() shows it.
    /// Opens a catalog by its row in the root database.
    DbIndex open(quint64 id);
    /// Opens a catalog by its folder. `registerIfNew`: also if the root database doesn't list it, and adds it there.
    DbIndex open(const BString &path, bool registerIfNew);
    /// Opens a catalog by its folder. `create`: creates a new one, unless there is already one in the folder, which is
    /// opened instead. `keepOpen`: for the cache.
    DbIndex open(const BString &localName, const BString &name, const QUuid &guid, const BString &url, bool registerInRoot,
                 bool keepOpen, bool create);
    void mount(DbIndex index);

    /// Creates the lock file, or tells the user why that isn't possible.
    bool lockCatalog(const DbSpec &spec);
    /// Returns true, after a message to the user, if another slot has a catalog with the same GUID.
    bool checkAlreadyActive(const DbSpec &spec);
    /// The ID of this installation in lock files.
    QUuid stationId();

    /// Loads where the catalog's movable folders are on this computer; see CatalogPaths.
    void loadPathRemappings(DbIndex index);
    /// Adds a movable folder, and returns its name in stored paths. Empty if the catalog can't be written.
    QString addMovablePath(DbIndex index, const QString &folder);

    /// Renames the files of a catalog with the older file layout. False if the catalog must not be opened.
    bool updateDbFileFormat(DbSpec &spec);
    /// Cleans up the cache if that is due, and deletes the rows that are marked as removed.
    bool purgeRemoved(const DbSpec &spec);

    /// The catalogs that this installation knows, but that are closed or can't be read now.
    QList<DbSpec> closedCatalogs();
    /// Catalogs that the user has left open, but that can't be opened now.
    QList<WaitingCatalog> waitingCatalogs() const;
    /// Creates an entry of waitingCatalogs(), for a catalog whose disk is missing or that has a damaged file.
    static WaitingCatalog away(const DbSpec &catalog);
    /// True if a damaged file was found in an open catalog. Some of its photos may still be readable.
    static bool isDamaged(DbIndex index);
    /// Checks all catalogs that may be damaged, and waits for the results. Called at shutdown.
    void findDamage();
    /// Checks one catalog that may be damaged. Call it on a worker.
    void findDamage(DbIndex index);

public slots:
    void newCatalog(bool);
    void openCatalog(bool);
    /// Hides the catalog at once. Closes it and deletes its lock file when no thread uses it any more.
    void closeCatalog(DbIndex index);
    /// Removes a catalog from the list of waiting ones. `id`: its row in the root database.
    void closeWaiting(quint64 id);
    void idle();
    /// Closes all open catalogs. Called at shutdown.
    void unlockAllCatalogs();

signals:
    void waitingCatalogsChanged();
    // Emitted when the user has created or opened a catalog, which is selected then
    void catalogMade(DbIndex index);
    void catalogOpened(DbIndex index);

private:
    struct Opening;

    DbManager() = default;
    ~DbManager() override;

    // Start-up
    void init();
    void openRoot();
    void openCache();
    void makeCache(quint64 oldId);
    void openCacheFolder(const BString &path, bool create);
    void cleanCacheHistory();
    void makeFirstCatalog();

    void queueCatalogWork(const std::function<DbIndex()> &work, const std::function<void(DbIndex)> &then);
    void openNext();
    void openAllListed(const QList<quint64> &ids);
    /// Opens a catalog by its row in the root database. Waits for its disk until `end`.
    DbIndex openListed(quint64 id, const QDeadlineTimer &end = QDeadlineTimer(10'000));
    void openAvailableCatalogs();
    void lookForDamage();
    void tellOfDamage(const DbSpec &catalog, const QString &file);
    bool dropWaiting(quint64 id);
    void storeMounted(quint64 id, bool mounted);
    void showMounted(DbIndex index);
    bool hideMounted(DbIndex index);

    DbIndex fillSlot(Opening &opening);
    void placeSlot(const DbSpec &spec, std::unique_ptr<ThreadedDbConnection> connection);
    void dropSlot(const DbSpec &spec);
    DbIndex reopenSlot(DbIndex index);
    DbIndex slotOfFolder(const QString &folder);
    void abandonSlot(DbIndex index);
    bool giveUpIfOutdated(DbIndex index);
    DbIndex openFolder(const BString &path, bool registerIfNew);
    quint64 registerCatalog(const DbSpec &spec);
    DbSpec listedSpec(quint64 id);
    std::vector<std::pair<DbIndex, ThreadedDbConnection *>> openConnections() const;
    CatalogChores &chores();
    /// The cache's row in the root database, or 0.
    quint64 cacheId();

    QTimer m_idleTimer;
    std::unique_ptr<CatalogChores> m_chores;
    QList<std::pair<std::function<DbIndex()>, std::function<void(DbIndex)>>> m_toOpen; ///< the first is being opened
    bool m_isLooking = false;
    bool m_isIdling = false;
    /// Not 0 while a catalog is being opened. A message may be shown meanwhile, in whose event loop the timer runs.
    std::atomic<int> m_opening{0};
    QList<WaitingCatalog> m_waiting; ///< guarded by m_specLock
    QSet<QString> m_toldOfDamage;    ///< folders of catalogs; guarded by m_specLock

public:
    // --- Neither program uses what follows

    void reloadPathRemappings(DbIndex index) { loadPathRemappings(index); }
    /// Like closeCatalog(), but waits for the catalog's disk.
    void unmount(DbIndex index);
};
