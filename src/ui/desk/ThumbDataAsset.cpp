#include "ui/desk/ThumbDataAsset.h"

#include "catalog/connections/BSqlQuery.h"
#include "core/values/BError.h"
#include "ui/desk/SortFields.h"

// What is wanted

unsigned ThumbDataAsset::change(const std::function<void(Wanted &)> &edit)
{
    std::lock_guard lock(*waitList());
    edit(m_wanted);
    const unsigned request = ++m_wanted.request;
    m_valid = false;
    waitRedispatchLocked(); // a run that is under way looks again before it ends
    return request;
}

unsigned ThumbDataAsset::show(const AssetPtr<NContainerAsset> &container)
{
    return change([&](Wanted &wanted) {
        wanted.container = container;
        wanted.isAllOutdated = true;
    });
}

unsigned ThumbDataAsset::setOrder(const ThumbOrder &order)
{
    return change([&](Wanted &wanted) { wanted.order = order; });
}

void ThumbDataAsset::setStaying(const QSet<HID> &photos)
{
    std::lock_guard lock(*waitList());
    m_wanted.staying = photos;
}

unsigned ThumbDataAsset::readAgain(const QList<DbID> &versions)
{
    return change([&](Wanted &wanted) { wanted.outdated.unite(QSet<DbID>(versions.begin(), versions.end())); });
}

void ThumbDataAsset::containerChildrenChanged(const AssetPtr<NContainerAsset> &, const QList<QPair<HID, DbID>> &children)
{
    QList<DbID> versions;
    for (const auto &[entry, version] : children)
        versions += version;
    readAgain(versions);
}

void ThumbDataAsset::readAllAgain()
{
    change([](Wanted &wanted) { wanted.isAllOutdated = true; });
}

std::shared_ptr<const ThumbList> ThumbDataAsset::list() const
{
    std::lock_guard lock(*waitList());
    return m_list;
}

bool ThumbDataAsset::isUpToDate() const
{
    std::unique_lock lock(*waitList());
    const AssetPtr<NContainerAsset> container = m_wanted.container;
    const auto entries = m_entries;
    if (!m_valid || !container)
        return m_valid;
    lock.unlock();
    return container->valid() && container->entries() == entries;
}

// The work

TMReturnStatus ThumbDataAsset::run()
{
    std::unique_lock lock(*waitList());
    do {
        const Wanted wanted = m_wanted;
        m_wanted.outdated.clear();
        m_wanted.isAllOutdated = false;
        m_valid = true;
        lock.unlock();
        std::shared_ptr<ThumbList> list;
        const auto entries = wanted.container ? wanted.container->entries() : std::make_shared<const NContainerAsset::Entries>();
        try {
            update(wanted, *entries);
            lock.lock();
            const QSet<HID> staying = m_wanted.staying; // by now: the rows may have marks of photos to which the user has just turned
            lock.unlock();
            list = std::make_shared<ThumbList>(sortThumbs(m_rows, wanted.order, staying));
            list->stacks = readStacks(m_rows);
            list->request = wanted.request;
        } catch (...) {
            lock.lock();
            m_wanted.isAllOutdated = true;
            m_valid = false;
            lock.unlock();
            throw;
        }
        lock.lock();
        m_list = list;
        m_entries = entries;
        if (!m_valid) {
            lock.unlock();
            sendAssetChanged(); // this one is worth showing already
            lock.lock();
        }
    } while (!m_valid);
    waitList()->setError(0);
    return {TMReturnStatus::Done, lock.release()};
}

/// A catalog that has gone takes only its own photos along.
static void readIfOpen(const std::function<void()> &read)
{
    try {
        read();
    } catch (const BError &error) {
        error.printMessage();
    }
}

/// Keeps the rows that are still good, and reads the others.
void ThumbDataAsset::update(const Wanted &wanted, const NContainerAsset::Entries &entries)
{
    const bool readsAll = wanted.isAllOutdated || wanted.order.sort1 != m_sort1 || wanted.order.sort2 != m_sort2;
    std::vector<ThumbRow> kept;
    QHash<HID, size_t> known;
    if (!readsAll) {
        known.reserve(qsizetype(m_rows.size()));
        for (size_t i = 0; i < m_rows.size(); ++i)
            if (!wanted.outdated.contains(m_rows[i].entry.id))
                known.insert(m_rows[i].entry.hid, i);
        kept.reserve(entries.size());
    }
    std::map<DbIndex, std::vector<quint64>> unknown;
    for (const NContainerAsset::Entry &entry : entries) {
        if (!entry.isVersion)
            continue;
        if (const auto row = known.constFind(entry.hid); row != known.cend())
            kept.push_back(std::move(m_rows[*row]));
        else
            unknown[entry.hid.db].push_back(entry.hid.hid);
    }
    m_rows = std::move(kept);
    m_sort1 = wanted.order.sort1;
    m_sort2 = wanted.order.sort2;
    for (const auto &entry : unknown)
        readIfOpen([&] { read(entry.first, entry.second, wanted.order); });
}

/// The expression of a sort field, and the join that it needs.
static std::pair<QString, QString> sortColumn(BSqlQuery &query, int place, const QString &alias)
{
    const SortField field = SortFields::all().value(place, SortFields::all().first());
    if (field.kind != SortField::ExifField)
        return {field.value, {}};
    if (!query.exec(QStringLiteral("SELECT id FROM MetaData WHERE path = ?"), {QVariant(QLatin1String("Root of All Meta;EXIF;") + field.value)}) || !query.next())
        return {QStringLiteral("1"), {}};
    // "+" keeps SQLite from walking all that is filed there
    return {alias + QLatin1String(".value"), QStringLiteral("LEFT JOIN Browse %1 ON %1.childID = C.childID AND +%1.id = %2 AND %1.remove = 0 ").arg(alias).arg(query.number(0))};
}

void ThumbDataAsset::read(DbIndex catalog, const std::vector<quint64> &entries, const ThumbOrder &order)
{
    constexpr size_t atOnce = 5000; // a statement's text has a limit
    BSqlQuery query(catalog, false);
    const auto [value1, join1] = sortColumn(query, order.sort1, QStringLiteral("A"));
    const auto [value2, join2] = sortColumn(query, order.sort2, QStringLiteral("B"));
    const QString sql = QLatin1String("SELECT C.hid, C.childID, C.id, V.rating, V.label, V.tag, C.userOrder, ") + value1 + QLatin1String(", ")
        + value2 + QLatin1String(" FROM Container C JOIN Version V ON V.id = C.childID ")
        + join1 + join2 + QLatin1String("WHERE C.hid IN (");
    QSet<quint64> seen; // a join may give an entry twice
    seen.reserve(qsizetype(entries.size()));
    const size_t firstRead = m_rows.size();
    m_rows.reserve(firstRead + entries.size());
    for (size_t start = 0; start < entries.size(); start += atOnce) {
        QStringList numbers;
        for (size_t i = start; i < std::min(start + atOnce, entries.size()); ++i)
            numbers << QString::number(entries[i]);
        if (!query.exec(sql + numbers.join(u',') + u')')) {
            qWarning().noquote() << "What the browser shows can't be read:" << query.lastError().text();
            continue;
        }
        while (query.next()) {
            if (seen.contains(query.number(0)))
                continue;
            seen.insert(query.number(0));
            ThumbRow &row = m_rows.emplace_back();
            row.entry = {{catalog, query.number(0)}, {catalog, query.number(1)}, {catalog, query.number(2)},
                         FilterEntry::mark(qint64(query.number(3))), FilterEntry::mark(qint64(query.number(4))), FilterEntry::mark(qint64(query.number(5)))};
            row.userOrder = quint32(query.number(6));
            row.sort1 = SortValue(query.value(7));
            row.sort2 = SortValue(query.value(8));
        }
    }
    readParents(query, std::span(m_rows).subspan(firstRead));
}

/// What holds for all photos of a container is read once.
void ThumbDataAsset::readParents(BSqlQuery &query, std::span<ThumbRow> rows)
{
    struct Parent
    {
        bool isStack = false;
        SortValue order;
    };
    QHash<quint64, Parent> parents;
    for (const ThumbRow &row : rows)
        parents[row.entry.parentId.id];
    QStringList numbers;
    for (const quint64 id : parents.keys())
        numbers << QString::number(id);
    query.exec(QLatin1String("SELECT childID, isStack, userOrder FROM Container WHERE type = 4 AND remove = 0 AND childID IN (") + numbers.join(u',') + u')');
    while (query.next())
        parents[query.number(0)] = {query.number(1) != 0, SortValue(query.value(2))};
    for (ThumbRow &row : rows) {
        const Parent &parent = parents[row.entry.parentId.id];
        row.isInStack = parent.isStack;
        row.stackOrder = parent.order;
    }
}

QHash<DbID, ThumbList::Stack> ThumbDataAsset::readStacks(const std::vector<ThumbRow> &rows)
{
    QMap<DbIndex, QSet<quint64>> containers;
    for (const ThumbRow &row : rows)
        if (row.isInStack)
            containers[row.entry.parentId.db] += row.entry.parentId.id;
    QHash<DbID, ThumbList::Stack> stacks;
    for (auto entry = containers.cbegin(); entry != containers.cend(); ++entry) {
        readIfOpen([&] {
            BSqlQuery query(entry.key(), false);
            QStringList numbers;
            for (const quint64 id : *entry)
                numbers << QString::number(id);
            query.exec(QStringLiteral("SELECT I.id, I.open, (SELECT count(*) FROM Container C WHERE C.id = I.id AND C.remove = 0) FROM ContainerInfo I WHERE I.id IN (%1)")
                           .arg(numbers.join(u',')));
            while (query.next())
                stacks.insert({entry.key(), query.number(0)}, {query.number(1) != 0, int(query.number(2))});
        });
    }
    return stacks;
}
