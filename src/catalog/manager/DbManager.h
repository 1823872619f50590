#pragma once

#include "catalog/connections/CatalogRegister.h"

#include <QDeadlineTimer>
#include <QTimer>

#include <atomic>
#include <functional>
#include <utility>

class CatalogChores;

/// Opens and closes catalogs. The root database lists those that this installation knows.
///
/// Catalogs are mounted and unmounted on the GUI thread, and opened on any, one at a time.
class DbManager : public CatalogRegister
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

    /// Where the catalog's drives lie on this machine; see CatalogPaths.
    void loadPathRemappings(DbIndex index);
    /// Another name for a folder, by which the catalog can store it. Empty if the catalog can't be written.
    QString addMovablePath(DbIndex index, const QString &folder);

    /// Gives a catalog of the older file layout today's names. False when it must not be opened.
    bool updateDbFileFormat(DbSpec &spec);
    /// After the cache was trimmed, deletes the rows that are marked as removed.
    bool purgeRemoved(const DbSpec &spec);

    /// Those that this installation knows, and that aren't at hand now.
    QList<DbSpec> closedCatalogs();
    /// Catalogs that the user has left open, but that can't be opened now.
    QList<WaitingCatalog> waitingCatalogs() const;
    /// The entry in that list for a catalog that can't be read, as its disk is away or a file is damaged.
    static WaitingCatalog away(const DbSpec &catalog);
    /// Whether a file of an open catalog has turned out to be damaged. Some of its photos may still be there.
    static bool isDamaged(DbIndex index);
    /// For the end of the program: looks at once into catalogs that may be damaged.
    void findDamage();
    /// For workers: the same of one catalog.
    void findDamage(DbIndex index);

public slots:
    void newCatalog(bool);
    void openCatalog(bool);
    /// The catalog disappears from view at once. It closes, and gives up its lock file, when nobody works on it any more.
    void closeCatalog(DbIndex index);
    /// Takes a waiting catalog off the list. `id` is its row in the root database.
    void closeWaiting(quint64 id);
    void idle();
    /// At the end of the program: closes what is open.
    void unlockAllCatalogs();

signals:
    void waitingCatalogsChanged();
    // By the user, who chooses it with that
    void catalogMade(DbIndex index);
    void catalogOpened(DbIndex index);

private:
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
    void openAllListed(const QList<quint64> &ids);
    /// Waits for the catalog's disk until then.
    DbIndex openListed(quint64 id, const QDeadlineTimer &end = QDeadlineTimer(10'000));
    void lookForWaiting();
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
    QList<std::pair<std::function<DbIndex()>, std::function<void(DbIndex)>>> m_toOpen; ///< the first is under way
    bool m_isLooking = false;
    bool m_isIdling = false;
    std::atomic<int> m_opening{0}; ///< a message may let the timer in while a catalog is half open
    QList<WaitingCatalog> m_waiting; ///< under m_specLock
    QSet<QString> m_toldOfDamage;    ///< folders of catalogs, under m_specLock

public:
    // --- Neither program uses what follows

    void reloadPathRemappings(DbIndex index) { loadPathRemappings(index); }
    /// Like closeCatalog(), but waits for the catalog's disk.
    void unmount(DbIndex index);
};
