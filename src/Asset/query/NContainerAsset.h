#pragma once

#include "Asset/query/RefinementStrings.h"
#include "tasks/io/IoAsset.h"

#include <QMultiMap>
#include <QObject>
#include <QSet>

/// A live query: the entries that one view shows. They lie in some containers, perhaps with all folders below, or in whole
/// catalogs, and meet a condition for each catalog. It follows what changes in the catalogs, and tells its requestors by
/// containerChildrenAdded() and containerChildrenRemoved().
///
///     auto shown = AssetPtr<NContainerAsset>(new NContainerAsset);
///     requestor->addAsset(shown, 0);
///     shown->initialize(refinements, {folder}, true);
///     shown->reinitialized();
///
/// Made, and told what to show, on the GUI thread. Any thread may ask for the result.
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
    /// In the order of their hids.
    using Entries = std::vector<Entry>;

    NContainerAsset();
    ~NContainerAsset() override;

    /// What a container shows, without what lies below it.
    void initialize(const DbID &container) { initialize({}, {container}, false); }
    /// Of the container in which an entry stands.
    void initialize(const HID &entry);
    void initialize(const RefinementStrings &refinements, const QList<DbID> &containers, bool recursive);
    /// No catalogs means all that are mounted now.
    void initialize(const RefinementStrings &refinements, const QList<DbIndex> &catalogs);
    /// Has the new query run. The result follows, and requestors hear how it differs.
    void reinitialized();

    bool valid() override { return m_valid; }
    TMReturnStatus run() override;
    QString caption() override { return QStringLiteral("NContainer"); }

    /// Never null, and never changes: another result is another object, of which requestors hear.
    std::shared_ptr<const Entries> entries() const;
    /// The row ids of a catalog's versions with "," between them.
    QString versionString(DbIndex catalog) const;

    /// Whole catalogs without a condition: the result is left as it was, for there is no end to it.
    bool containsTheWorld() const;
    /// The one container that is shown, as it is and without others below it, or 0:0. That is where dropped photos go.
    DbID singleContainer() const;
    /// Those that were chosen; none for whole catalogs.
    QList<DbID> containers() const;
    bool isRefined() const;
    /// Whether what stands in that container is shown, if it meets the condition.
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
    // To be called with the wait list locked
    void runAgain();
    void followChange();
    bool readOnce(std::unique_lock<TMWaitList> &lock, Entries &entries);
    bool readAll(const Query &query, Entries &entries, Containers &containers) const;
    /// Whether any of the pending entries stands in a stack that isn't known yet.
    static bool areInNewStack(const Query &query, const Pending &pending, const Containers &containers);
    void readPending(const Query &query, const Pending &pending, const Containers &containers, Entries &entries) const;
    void tell(const Entries &before, const Entries &now);
    void measureSome(std::unique_lock<TMWaitList> &lock);

    std::atomic<bool> m_valid{false};
    // Under the wait list
    Query m_query;
    bool m_readsAll = true;      ///< the next run does
    bool m_isReadingAll = false;
    bool m_cleansUp = false;     ///< the next run first forgets files that are gone
    Pending m_pending;           ///< what it looks at again otherwise
    Containers m_containers;     ///< whose entries are shown
    std::shared_ptr<const Entries> m_entries = std::make_shared<const Entries>();
    QList<QPair<HID, DbID>> m_unmeasured; ///< of these the run still has to read the sizes

    std::unique_ptr<Follower> m_follower; ///< the last to come and the first to go, as it is told of everything

public:
    // --- Neither program uses what follows

    /// For each version the entries that show it.
    QMultiMap<DbID, HID> locations() const;
    bool hasVersionStrings() const;
};
