#include "Asset/query/NContainerAsset.h"

#include "Asset/container/ContainerAsset.h"
#include "Asset/container/SnooperHub.h"
#include "Asset/query/ItemSizeTable.h"
#include "Asset/query/NContainerAllocator.h"
#include "Asset/removal/FSCleanerAsset.h"
#include "Asset/version/VersionAsset.h"
#include "catalog/connections/BSqlQuery.h"
#include "catalog/connections/CatalogFailure.h"
#include "catalog/manager/DbManager.h"
#include "settings/model/MetadataChange.h"
#include "tasks/assets/AutoUser.h"
#include "tasks/assets/EndRun.h"
#include "tasks/requestors/AssetHub.h"
#include "tasks/requestors/AssetNotification.h"
#include "tasks/requestors/AssetRequestor.h"

#include <QScopeGuard>

#include <algorithm>

class NContainerAsset::Follower : public SettingsSnooper, public ContainerSnooper
{
public:
    explicit Follower(NContainerAsset &query) : m_query(query) {}

    void snoopedContainerChildrenAdded(const AssetPtr<ContainerAsset> &, const QList<ContainerChildItem> &children) override { containerChanged(children); }
    void snoopedContainerChildrenRemoved(const AssetPtr<ContainerAsset> &, const QList<ContainerChildItem> &children) override { containerChanged(children); }
    void snoopedSettingsChanged(const AssetPtr<SettingsAsset> &, const AssetPtr<VersionAsset> &version, Settings *change) override
    {
        if (version)
            settingsChanged({version->dbId()}, change);
    }
    void snoopedSettingsChanged(const QList<DbID> &versions, Settings *change) override { settingsChanged(versions, change); }

private:
    void containerChanged(const QList<ContainerChildItem> &children)
    {
        if (!m_query.addReferenceIfAlive()) // false if the query is being deleted
            return;
        const auto release = qScopeGuard([this] { m_query.removeReference(); });
        std::lock_guard lock(*m_query.waitList());
        const DbID id = children.first().id; // not from the container, which may not be loaded and have no id yet
        const bool all = m_query.m_query.wholeCatalogs;
        const QSet<quint64> shown = m_query.m_containers.value(id.db);
        const auto isShown = [&shown](const ContainerChildItem &child) {
            return child.type == ContainerChildItem::Container && shown.contains(child.childID.id);
        };
        // While all entries are being read, the shown containers aren't known yet
        if (!all && !m_query.m_readsAll && !m_query.m_isReadingAll && !shown.contains(id.id) && std::ranges::none_of(children, isShown))
            return;
        for (const ContainerChildItem &child : children) {
            // If a container is added or removed, this may change which others are shown
            if (!all && child.type == ContainerChildItem::Container)
                m_query.m_readsAll = true;
            m_query.m_pending.entries += child.hid;
        }
        m_query.followChange();
    }
    void settingsChanged(const QList<DbID> &versions, Settings *change)
    {
        if (!changesMetadata(change) || !m_query.addReferenceIfAlive()) // conditions only depend on metadata
            return;
        const auto release = qScopeGuard([this] { m_query.removeReference(); });
        std::lock_guard lock(*m_query.waitList());
        if (m_query.m_query.refinements.isEmpty())
            return;
        for (const DbID &version : versions)
            m_query.m_pending.versions += version;
        m_query.followChange();
    }

    NContainerAsset &m_query;
};

NContainerAsset::NContainerAsset() : RowAsset({}, NContainerAllocator::s_allocator), m_follower(std::make_unique<Follower>(*this)) {}

NContainerAsset::~NContainerAsset() { m_follower.reset(); }

// --- The query's parameters

void NContainerAsset::setQuery(const Query &query)
{
    bool otherWorld = false, otherRefinements = false;
    {
        std::lock_guard lock(*waitList());
        otherWorld = query.wholeCatalogs != m_query.wholeCatalogs;
        otherRefinements = query.refinements != m_query.refinements;
        m_cleansUp = query.isSingle() && !query.recursive && query.containers.first().db == DbManager::s_tmpDb;
        m_query = query;
    }
    if (otherWorld)
        emit containsTheWorldChanged(query.wholeCatalogs);
    if (otherRefinements)
        emit refinementsChanged();
}

void NContainerAsset::initialize(const HID &entry) { initialize(NContainerAllocator::containerOf(entry)); }

void NContainerAsset::initialize(const RefinementStrings &refinements, const QList<DbID> &containers, bool recursive)
{
    Query query;
    query.refinements = refinements;
    query.containers = containers;
    query.recursive = recursive;
    setQuery(query);
}

void NContainerAsset::initialize(const RefinementStrings &refinements, const QList<DbIndex> &catalogs)
{
    Query query;
    query.refinements = refinements;
    query.catalogs = catalogs.isEmpty() ? DbManager::instance()->mountedCatalogs() : catalogs;
    query.wholeCatalogs = true;
    setQuery(query);
}

void NContainerAsset::reinitialized()
{
    std::lock_guard lock(*waitList());
    m_readsAll = true;
    runAgain();
}

void NContainerAsset::runAgain()
{
    m_valid = false;
    waitRedispatchLocked(); // if run() is active, it reads again before it ends
}

/// Queries without followers, as in the undo history, aren't updated until they are shown again.
void NContainerAsset::followChange()
{
    constexpr qsizetype most = 10'000; // the length of an SQL statement is limited
    m_readsAll |= m_pending.entries.size() + m_pending.versions.size() > most;
    if (m_readsAll)
        m_pending = {};
    m_valid = false;
    if (isFollowed())
        waitRedispatchLocked();
}

bool NContainerAsset::containsTheWorld() const
{
    std::lock_guard lock(*waitList());
    return m_query.wholeCatalogs && m_query.refinements.isEmpty();
}

DbID NContainerAsset::singleContainer() const
{
    std::lock_guard lock(*waitList());
    const bool isAlone = !m_query.recursive || (!m_readsAll && !m_isReadingAll && std::ranges::none_of(*m_entries, &Entry::isFolder));
    return m_query.isSingle() && isAlone ? m_query.containers.first() : DbID();
}

QList<DbID> NContainerAsset::containers() const
{
    std::lock_guard lock(*waitList());
    return m_query.containers;
}

bool NContainerAsset::isRefined() const
{
    std::lock_guard lock(*waitList());
    return !m_query.refinements.isEmpty();
}

bool NContainerAsset::looksInto(const DbID &container) const
{
    std::lock_guard lock(*waitList());
    return m_query.wholeCatalogs || m_containers.value(container.db).contains(container.id);
}

// --- The result

std::shared_ptr<const NContainerAsset::Entries> NContainerAsset::entries() const
{
    std::lock_guard lock(*waitList());
    return m_entries;
}

QMultiMap<DbID, HID> NContainerAsset::locations() const
{
    QMultiMap<DbID, HID> locations;
    for (const std::shared_ptr<const Entries> all = entries(); const Entry &entry : *all)
        locations.insert(entry.child, entry.hid);
    return locations;
}

QString NContainerAsset::versionString(DbIndex catalog) const
{
    std::vector<quint64> versions;
    for (const std::shared_ptr<const Entries> all = entries(); const Entry &entry : *all)
        if (entry.isVersion && entry.child.db == catalog)
            versions.push_back(entry.child.id);
    std::sort(versions.begin(), versions.end());
    versions.erase(std::unique(versions.begin(), versions.end()), versions.end());
    QString text;
    for (const quint64 version : versions)
        text += QString::number(version) + u',';
    text.chop(1);
    return text;
}

bool NContainerAsset::hasVersionStrings() const
{
    const std::shared_ptr<const Entries> all = entries();
    return std::any_of(all->begin(), all->end(), [](const Entry &entry) { return entry.isVersion; });
}

// --- Reading

TMReturnStatus NContainerAsset::run()
{
    std::unique_lock lock(*waitList());
    do {
        if (m_valid && !m_unmeasured.isEmpty()) {
            measureSome(lock);
            continue;
        }
        const std::shared_ptr<const Entries> before = m_entries;
        Entries entries = *before;
        while (!m_query.isEndless() && (m_readsAll || !m_pending.isEmpty())) {
            if (!readOnce(lock, entries)) {
                return endRun(lock, 1);
            }
        }
        const auto now = entries == *before ? before : std::make_shared<const Entries>(std::move(entries));
        m_entries = now;
        m_readsAll = false;
        m_pending = {};
        m_valid = true;
        lock.unlock();
        if (now != before)
            tell(*before, *now);
        lock.lock();
    } while (!m_valid || !m_unmeasured.isEmpty()); // something has changed meanwhile, or sizes are missing
    return endRun(lock);
}

/// Reads the sizes of some entries, for strips of thumbnails, which update their layout when the asset is complete.
/// Reads only a few at a time, because a thread that writes to a catalog waits for its readers, and new readers wait
/// for that thread. Changed entries are read first.
void NContainerAsset::measureSome(std::unique_lock<TMWaitList> &lock)
{
    const qsizetype count = std::min<qsizetype>(m_unmeasured.size(), 1000);
    const QList<QPair<HID, DbID>> some = m_unmeasured.first(count);
    m_unmeasured.remove(0, count);
    lock.unlock();
    ItemSizeTable::instance().load(some);
    lock.lock();
}

/// Releases the lock while it reads. After a false, the results are dropped, and the next run reads all entries.
bool NContainerAsset::readOnce(std::unique_lock<TMWaitList> &lock, Entries &entries)
{
    const Query query = m_query;
    Containers containers = m_containers;
    const Pending pending = std::exchange(m_pending, {});
    const bool cleansUp = std::exchange(m_cleansUp, false);
    m_isReadingAll = std::exchange(m_readsAll, false);
    lock.unlock();
    if (cleansUp) {
        AutoUser user;
        const BaseAssetPtr cleaner(new FSCleanerAsset(query.containers.first()));
        cleaner->waitBlock(user); // ignores errors, as the next query cleans up again
    }
    const bool isMoreShown = !m_isReadingAll && areInNewStack(query, pending, containers);
    const bool succeeded = !m_isReadingAll || readAll(query, entries, containers);
    if (!m_isReadingAll && !isMoreShown)
        readPending(query, pending, containers, entries);
    lock.lock();
    if (succeeded)
        m_containers = containers;
    m_readsAll |= !succeeded || isMoreShown;
    m_isReadingAll = false;
    return succeeded;
}

template <class Ids> static QString idList(const Ids &ids)
{
    QStringList texts;
    for (const quint64 id : ids)
        texts += QString::number(id);
    return texts.join(u',');
}

/// Finds the containers and those inside them: always stacks, and folders if `withFolders` is true.
static bool readContainers(DbIndex catalog, const QList<quint64> &containers, bool withFolders, QSet<quint64> &found)
{
    BSqlQuery query(catalog, false);
    if (!query.exec(QStringLiteral("WITH RECURSIVE Shown(id) AS (SELECT id FROM ContainerInfo WHERE id IN (%1) UNION SELECT C.childID FROM Shown "
                                   "JOIN Container C ON C.id = Shown.id AND C.type = 4 AND C.remove = 0 JOIN ContainerInfo I ON I.id = "
                                   "C.childID AND I.remove = 0 %2) SELECT id FROM Shown")
                        .arg(idList(containers), withFolders ? QString() : QStringLiteral("AND I.pathID = 0"))))
        return false;
    while (query.next())
        found += query.number(0);
    return true;
}

/// `more`: a condition that limits the query to some entries.
static bool readEntries(DbIndex catalog, const QSet<quint64> *containers, const Refinement *refinement, const QString &more,
                        NContainerAsset::Entries &entries)
{
    QStringList conditions{QStringLiteral("C.remove = 0")};
    if (containers)
        conditions += QStringLiteral("C.id IN (%1)").arg(idList(*containers));
    if (refinement && !refinement->text.isEmpty())
        conditions += u'(' + refinement->text + u')';
    if (!more.isEmpty())
        conditions += more;
    BSqlQuery query(catalog, false);
    if (!query.exec(QLatin1String("SELECT C.hid, C.childID, C.type, C.isStack FROM Container C WHERE ") + conditions.join(QLatin1String(" AND ")),
                    refinement ? refinement->values : QVariantList())) {
        qWarning().noquote() << "NContainerAsset::run() SQL Error:" << query.lastQuery() << '\n' << query.lastError().text();
        return false;
    }
    while (query.next())
        entries.push_back({{catalog, query.number(0)}, {catalog, query.number(1)}, query.number(2) == ContainerChildItem::Version,
                           query.number(2) == ContainerChildItem::Container && !query.number(3)});
    return true;
}

static bool byHid(const NContainerAsset::Entry &a, const NContainerAsset::Entry &b) { return a.hid < b.hid; }

static const Refinement *refinementOf(const RefinementStrings &refinements, DbIndex catalog)
{
    const auto found = refinements.constFind(catalog);
    return found == refinements.cend() ? nullptr : &*found;
}

/// Skips catalogs whose disks are missing. Returns false if none could be read.
bool NContainerAsset::readAll(const Query &query, Entries &entries, Containers &containers) const
{
    Entries found;
    containers.clear();
    QMap<DbIndex, QList<quint64>> byCatalog;
    if (query.wholeCatalogs) {
        for (const DbIndex catalog : query.catalogs)
            if (refinementOf(query.refinements, catalog)) // a catalog without a condition in the map has no matches
                byCatalog[catalog];
    } else {
        for (const DbID &container : query.containers)
            if (container.isValid())
                byCatalog[container.db] += container.id;
    }
    bool isAnyRead = byCatalog.isEmpty();
    for (const auto &[catalog, ids] : byCatalog.asKeyValueRange())
        isAnyRead |= ifAvailable([&, catalog = catalog, &ids = ids] {
            QSet<quint64> *const shown = query.wholeCatalogs ? nullptr : &containers[catalog];
            return (!shown || readContainers(catalog, ids, query.recursive, *shown))
                && readEntries(catalog, shown, refinementOf(query.refinements, catalog), {}, found);
        });
    if (!isAnyRead)
        return false;
    std::sort(found.begin(), found.end(), byHid);
    entries = std::move(found);
    return true;
}

/// True if photos are now in a stack that the query doesn't know yet. A folder reports that photos have left it before
/// it reports their new stack. Without this check, the photos would disappear for a moment.
bool NContainerAsset::areInNewStack(const Query &query, const Pending &pending, const Containers &containers)
{
    QMap<DbIndex, QList<quint64>> byCatalog;
    if (!query.wholeCatalogs)
        for (const HID &entry : pending.entries)
            byCatalog[entry.db] += entry.hid;
    for (const auto &[catalog, entries] : byCatalog.asKeyValueRange()) {
        const QString shown = idList(containers.value(catalog));
        const bool isInNewStack = ifAvailable([&, catalog = catalog, &entries = entries] {
            BSqlQuery rows(catalog, false);
            return rows.exec(QStringLiteral("SELECT 1 FROM Container C CROSS JOIN ContainerInfo I ON I.id = C.id AND I.pathID = 0 CROSS JOIN Container S ON S.childID = C.id AND "
                                            "S.type = 4 AND S.remove = 0 WHERE C.hid IN (%1) AND C.remove = 0 AND C.id NOT IN (%2) AND S.id IN (%2) LIMIT 1")
                                 .arg(idList(entries), shown))
                && rows.next();
        });
        if (isInNewStack)
            return true;
    }
    return false;
}

void NContainerAsset::readPending(const Query &query, const Pending &pending, const Containers &containers, Entries &entries) const
{
    QMap<DbIndex, std::pair<QList<quint64>, QList<quint64>>> byCatalog; // entries and versions
    for (const HID &entry : pending.entries)
        byCatalog[entry.db].first += entry.hid;
    for (const DbID &version : pending.versions)
        byCatalog[version.db].second += version.id;
    Entries found;
    QSet<DbIndex> away; // catalogs with missing disks, whose photos are kept
    for (const auto &[catalog, ids] : byCatalog.asKeyValueRange()) {
        const Refinement *refinement = refinementOf(query.refinements, catalog);
        const auto shown = containers.constFind(catalog);
        if (query.wholeCatalogs ? !refinement || !query.catalogs.contains(catalog) : shown == containers.cend())
            continue;
        const QString these = QStringLiteral("(C.hid IN (%1) OR C.childID IN (%2))").arg(idList(ids.first), idList(ids.second));
        const bool isRead = ifAvailable([&, catalog = catalog] {
            return readEntries(catalog, query.wholeCatalogs ? nullptr : &*shown, refinement, these, found);
        });
        if (!isRead)
            away += catalog;
    }
    std::erase_if(entries, [&](const Entry &entry) {
        return !away.contains(entry.hid.db) && (pending.entries.contains(entry.hid) || pending.versions.contains(entry.child));
    });
    std::sort(found.begin(), found.end(), byHid);
    Entries merged;
    merged.reserve(entries.size() + found.size());
    std::merge(entries.begin(), entries.end(), found.begin(), found.end(), std::back_inserter(merged), byHid);
    entries = std::move(merged);
}

// --- Notifications

void NContainerAsset::tell(const Entries &before, const Entries &now)
{
    using News = QList<QPair<HID, DbID>>;
    const auto missingIn = [](const Entries &these, const Entries &others) {
        Entries missing;
        std::set_difference(these.begin(), these.end(), others.begin(), others.end(), std::back_inserter(missing), byHid);
        News news;
        for (const Entry &entry : missing)
            news += {entry.hid, entry.child};
        return news;
    };
    const AssetPtr<NContainerAsset> self(this);
    if (const News removed = missingIn(before, now); !removed.isEmpty())
        AssetHub::instance()->send(new NotifyFollowers(self, [=](AssetRequestor &follower) { follower.containerChildrenRemoved(self, removed); }));
    if (const News added = missingIn(now, before); !added.isEmpty()) {
        AssetHub::instance()->send(new NotifyFollowers(self, [=](AssetRequestor &follower) { follower.containerChildrenAdded(self, added); }));
        std::lock_guard lock(*waitList());
        m_unmeasured += added;
    }
}
