#pragma once

#include "Asset/query/RefinementStrings.h"
#include "tasks/io/IoAsset.h"

#include <QMultiMap>
#include <QObject>
#include <QSet>

/// A live query: the entries that a view shows. It searches certain containers, with or without their subfolders, or
/// whole catalogs, and may have a condition for each catalog. When the catalogs change, it updates its result and
/// notifies its requestors by containerChildrenAdded() and containerChildrenRemoved().
///
///     auto shown = AssetPtr<NContainerAsset>(new NContainerAsset);
///     requestor->addAsset(shown, 0);
///     shown->initialize(refinements, {folder}, true);
///     shown->reinitialized();
///
/// Create and initialize it on the GUI thread. The functions that return results are thread-safe.
class NContainerAsset : public QObject, public RowAsset
{
    Q_OBJECT

public:
    struct Entry
    {
        HID hid;
        DbID child;
        bool isVersion = false;
        bool isFolder = false;

        bool operator==(const Entry &) const = default;
    };
    /// Sorted by hid.
    using Entries = std::vector<Entry>;

    NContainerAsset();
    ~NContainerAsset() override;

    /// Shows one container, without its subfolders.
    void initialize(const DbID &container) { initialize({}, {container}, false); }
    /// Shows the container that an entry is in.
    void initialize(const HID &entry);
    void initialize(const RefinementStrings &refinements, const QList<DbID> &containers, bool recursive);
    /// Shows whole catalogs. An empty list means all that are mounted now.
    void initialize(const RefinementStrings &refinements, const QList<DbIndex> &catalogs);
    /// Starts the new query. Requestors are notified later of how its result differs.
    void reinitialized();

    bool valid() override { return m_valid; }
    TMReturnStatus run() override;
    QString caption() override { return QStringLiteral("NContainer"); }

    /// Never null. The returned object never changes: a new result is a new object, and requestors are notified of it.
    std::shared_ptr<const Entries> entries() const;
    /// Returns the row ids of a catalog's versions, separated by ",".
    QString versionString(DbIndex catalog) const;

    /// True for whole catalogs without conditions. The query keeps its old result, as the new one would be too large.
    bool containsTheWorld() const;
    /// Returns the container that dropped photos are added to. This is the only one that the query shows, without
    /// conditions and without subfolders, else 0:0.
    DbID singleContainer() const;
    /// Returns the chosen containers. Empty for whole catalogs.
    QList<DbID> containers() const;
    bool isRefined() const;
    /// True if the query shows entries of that container, provided that they meet the condition.
    bool looksInto(const DbID &container) const;

signals:
    void containsTheWorldChanged(bool world);
    void refinementsChanged();

private:
    class Follower;
    struct Query
    {
        RefinementStrings refinements;
        QList<DbIndex> catalogs;
        QList<DbID> containers;
        bool wholeCatalogs = false;
        bool recursive = false;

        bool isSingle() const { return !wholeCatalogs && containers.size() == 1 && refinements.isEmpty(); }
        bool isEndless() const { return containers.isEmpty() && refinements.isEmpty(); }
    };
    struct Pending
    {
        QSet<HID> entries;
        QSet<DbID> versions;
        bool isEmpty() const { return entries.isEmpty() && versions.isEmpty(); }
    };

    using Containers = QHash<DbIndex, QSet<quint64>>;

    void setQuery(const Query &query);
    // Call these with the wait list locked
    void runAgain();
    void followChange();
    bool readOnce(std::unique_lock<TMWaitList> &lock, Entries &entries);
    bool readAll(const Query &query, Entries &entries, Containers &containers) const;
    /// True if a pending entry is in a stack that the query doesn't know yet.
    static bool areInNewStack(const Query &query, const Pending &pending, const Containers &containers);
    void readPending(const Query &query, const Pending &pending, const Containers &containers, Entries &entries) const;
    void tell(const Entries &before, const Entries &now);
    void measureSome(std::unique_lock<TMWaitList> &lock);

    std::atomic<bool> m_valid{false};
    // Guarded by the wait list
    Query m_query;
    bool m_readsAll = true;      ///< the next run reads all entries
    bool m_isReadingAll = false;
    bool m_cleansUp = false;     ///< the next run first removes files that don't exist any more
    Pending m_pending;           ///< the entries to read again if not all are read
    Containers m_containers;     ///< the containers whose entries are shown
    std::shared_ptr<const Entries> m_entries = std::make_shared<const Entries>();
    QList<QPair<HID, DbID>> m_unmeasured; ///< entries whose sizes run() still has to read

    std::unique_ptr<Follower> m_follower; ///< the last member, as it receives notifications while it exists

public:
    // --- Neither program uses what follows

    /// For each version the entries that show it.
    QMultiMap<DbID, HID> locations() const;
    bool hasVersionStrings() const;
};
