#include "ui/desk/ThumbDataAsset.h"

#include "Asset/metadata/MetaDataPathCache.h"
#include "catalog/connections/BSqlQuery.h"
#include "catalog/connections/CatalogFailure.h"
#include "core/parallel/ParallelLoop.h"
#include "ui/desk/SortFields.h"

// --- Requests

unsigned ThumbDataAsset::change(const std::function<void(Wanted &)> &edit)
{
    std::lock_guard lock(*waitList());
    edit(m_wanted);
    const unsigned request = ++m_wanted.request;
    m_valid = false;
    waitRedispatchLocked(); // a current run checks for new requests before it ends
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

void ThumbDataAsset::setStaying(const QSet<HID> &photos, const QSet<HID> &inPlace)
{
    std::lock_guard lock(*waitList());
    m_wanted.staying = photos;
    m_wanted.inPlace = inPlace;
}

unsigned ThumbDataAsset::readAgain(const QList<DbID> &versions)
{
    return change([&](Wanted &wanted) { wanted.outdated.unite(QSet<DbID>(versions.begin(), versions.end())); });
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

bool ThumbDataAsset::isUpToDate(const std::shared_ptr<const ThumbList> &list) const
{
    std::unique_lock lock(*waitList());
    const AssetPtr<NContainerAsset> container = m_wanted.container;
    const auto entries = m_entries;
    const bool isLast = m_valid && m_list == list;
    if (!isLast || !container)
        return isLast;
    lock.unlock();
    return container->valid() && container->entries() == entries;
}

// --- Reading

TMReturnStatus ThumbDataAsset::run()
{
    std::unique_lock lock(*waitList());
    do {
        const Wanted wanted = m_wanted;
        m_wanted.outdated.clear();
        m_wanted.isAllOutdated = false;
        lock.unlock();
        std::shared_ptr<ThumbList> list;
        const auto entries = wanted.container ? wanted.container->entries() : std::make_shared<const NContainerAsset::Entries>();
        try {
            update(wanted, *entries, entries == m_entries);
            lock.lock();
            // The latest sets: the rows may already include new marks of photos that were selected during the update.
            const QSet<HID> staying = m_wanted.staying, inPlace = m_wanted.inPlace;
            lock.unlock();
            keepPlaces(inPlace);
            list = std::make_shared<ThumbList>(sortThumbs(m_rows, wanted.order, staying));
            list->stacks = readStacks(m_rows);
            list->outOfPlace = {m_outOfPlace.keyBegin(), m_outOfPlace.keyEnd()};
            list->request = wanted.request;
        } catch (...) {
            lock.lock();
            m_wanted.isAllOutdated = true;
            lock.unlock();
            throw;
        }
        lock.lock();
        m_list = list;
        m_entries = entries;
        m_valid = wanted.request == m_wanted.request;
        if (!m_valid) {
            lock.unlock();
            sendAssetChanged(); // this list can be shown meanwhile
            lock.lock();
        }
    } while (!m_valid);
    waitList()->setError(0);
    return {TMReturnStatus::Done, lock.release()};
}

/// True if the photo is still in the shown containers, although it no longer has the keyword or rating that was chosen.
static bool isStillThere(const FilterEntry &photo, const NContainerAsset &shown)
{
    return ifAvailable([&] {
        BSqlQuery query(photo.hid.db, false);
        return query.exec(QStringLiteral("SELECT id FROM Container WHERE hid = ? AND remove = 0"), {photo.hid.hid}) && query.next()
            && shown.looksInto({photo.hid.db, query.number(0)});
    });
}

/// Keeps the rows that are still valid, and reads the others.
void ThumbDataAsset::update(const Wanted &wanted, const NContainerAsset::Entries &entries, bool areSameEntries)
{
    std::map<DbIndex, std::vector<quint64>> unknown;
    const ThumbOrder &order = wanted.order;
    const bool hasOtherValues = order.sort1 != m_order.sort1 || order.sort2 != m_order.sort2, isNewOrder = hasOtherValues || order.isDescending != m_order.isDescending;
    QSet<DbID> outdated = wanted.outdated;
    for (const auto &[entry, version] : std::as_const(m_outOfPlace).asKeyValueRange())
        if (isNewOrder || !wanted.inPlace.contains(entry))
            outdated += version;
    m_outOfPlace.removeIf([&](const auto &photo) { return outdated.contains(*photo); });
    m_before.clear();
    if (wanted.isAllOutdated) {
        m_rows.clear();
        m_outOfPlace.clear();
    }
    if (!isNewOrder && !outdated.isEmpty() && (SortFields::isMark(order.sort1) || SortFields::isMark(order.sort2)))
        for (const ThumbRow &row : m_rows)
            if (outdated.contains(row.entry.id))
                m_before.insert(row.entry.hid, {row.sort1, row.sort2});
    if (areSameEntries && size_t(std::ranges::count_if(entries, &NContainerAsset::Entry::isVersion)) == m_rows.size()) {
        for (size_t i = 0; i < m_rows.size() && !outdated.isEmpty();) {
            if (!outdated.contains(m_rows[i].entry.id)) {
                ++i;
                continue;
            }
            unknown[m_rows[i].entry.hid.db].push_back(m_rows[i].entry.hid.hid);
            std::swap(m_rows[i], m_rows.back());
            m_rows.pop_back();
        }
    } else {
        QHash<HID, size_t> known;
        known.reserve(qsizetype(m_rows.size()));
        for (size_t i = 0; i < m_rows.size(); ++i)
            if (!outdated.contains(m_rows[i].entry.id))
                known.insert(m_rows[i].entry.hid, i);
        QHash<HID, size_t> left; // photos to be kept, although the container's condition now excludes them
        for (size_t i = 0; i < m_rows.size(); ++i)
            if (wanted.inPlace.contains(m_rows[i].entry.hid))
                left.insert(m_rows[i].entry.hid, i);
        std::vector<ThumbRow> kept;
        kept.reserve(entries.size());
        for (const NContainerAsset::Entry &entry : entries) {
            if (!entry.isVersion)
                continue;
            if (!left.isEmpty())
                left.remove(entry.hid);
            if (const auto row = known.constFind(entry.hid); row != known.cend())
                kept.push_back(std::move(m_rows[*row]));
            else
                unknown[entry.hid.db].push_back(entry.hid.hid);
        }
        for (const size_t i : std::as_const(left)) {
            const FilterEntry photo = m_rows[i].entry;
            if (!wanted.container || !isStillThere(photo, *wanted.container))
                continue;
            m_outOfPlace.insert(photo.hid, photo.id);
            if (outdated.contains(photo.id))
                unknown[photo.hid.db].push_back(photo.hid.hid);
            else
                kept.push_back(std::move(m_rows[i]));
        }
        m_rows = std::move(kept);
    }
    if (hasOtherValues)
        readValues(order);
    m_order = order;
    for (const auto &entry : unknown)
        ifAvailable([&] { read(entry.first, entry.second, order); });
}

/// Keeps photos in their places while the user marks them.
void ThumbDataAsset::keepPlaces(const QSet<HID> &inPlace)
{
    const auto keep = [](int field, SortValue &value, const SortValue &before) {
        const bool isOther = SortFields::isMark(field) && value != before;
        if (isOther)
            value = before;
        return isOther;
    };
    if (m_before.isEmpty())
        return;
    for (ThumbRow &row : m_rows) {
        const auto before = m_before.constFind(row.entry.hid);
        if (before == m_before.cend() || !inPlace.contains(row.entry.hid))
            continue;
        const bool isOther1 = keep(m_order.sort1, row.sort1, before->first), isOther2 = keep(m_order.sort2, row.sort2, before->second);
        if (isOther1 || isOther2)
            m_outOfPlace.insert(row.entry.hid, row.entry.id);
    }
}

/// Returns the SQL expression of a sort field, and the join that it needs.
static std::pair<QString, QString> sortColumn(DbIndex catalog, int place, const QString &alias)
{
    const SortField field = SortFields::all().value(place, SortFields::all().first());
    if (field.kind != SortField::ExifField)
        return {field.value, {}};
    const quint64 node = MetaDataPathCache::metaId(catalog, QLatin1String(";EXIF;") + field.value);
    if (!node)
        return {QStringLiteral("1"), {}};
    // Because of the "+", SQLite doesn't scan all photos of this metadata node.
    return {alias + QLatin1String(".value"), QStringLiteral("LEFT JOIN Browse %1 ON %1.childID = C.childID AND +%1.id = %2 AND %1.remove = 0 ").arg(alias).arg(node)};
}

static constexpr size_t atOnce = 5000; // the length of an SQL statement is limited

/// Reads the sort values for a new order into the existing rows.
void ThumbDataAsset::readValues(const ThumbOrder &order)
{
    parallelItems(int((m_rows.size() + atOnce - 1) / atOnce), [&](int part) {
        std::map<DbIndex, std::vector<quint64>> entries;
        QHash<HID, ThumbRow *> rows;
        for (size_t i = size_t(part) * atOnce; i < std::min((size_t(part) + 1) * atOnce, m_rows.size()); ++i) {
            const HID &entry = m_rows[i].entry.hid;
            entries[entry.db].push_back(entry.hid);
            rows.insert(entry, &m_rows[i]);
        }
        for (const auto &[catalog, hids] : entries) {
            ifAvailable([&, catalog = catalog, &hids = hids] {
                for (ThumbRow &read : readRows(catalog, hids, order)) {
                    ThumbRow &row = *rows[read.entry.hid];
                    row.sort1 = std::move(read.sort1);
                    row.sort2 = std::move(read.sort2);
                }
            });
        }
    });
}

void ThumbDataAsset::read(DbIndex catalog, std::span<const quint64> entries, const ThumbOrder &order)
{
    std::vector<std::vector<ThumbRow>> parts((entries.size() + atOnce - 1) / atOnce);
    parallelItems(int(parts.size()), [&](int part) {
        const size_t start = size_t(part) * atOnce;
        parts[size_t(part)] = readRows(catalog, entries.subspan(start, std::min(atOnce, entries.size() - start)), order);
    });
    const size_t firstRead = m_rows.size();
    m_rows.reserve(firstRead + entries.size());
    for (std::vector<ThumbRow> &part : parts)
        std::ranges::move(std::exchange(part, {}), std::back_inserter(m_rows));
    BSqlQuery query(catalog, false);
    readParents(query, std::span(m_rows).subspan(firstRead));
}

std::vector<ThumbRow> ThumbDataAsset::readRows(DbIndex catalog, std::span<const quint64> entries, const ThumbOrder &order)
{
    std::vector<ThumbRow> rows;
    BSqlQuery query(catalog, false);
    const auto [value1, join1] = sortColumn(catalog, order.sort1, QStringLiteral("A"));
    const auto [value2, join2] = sortColumn(catalog, order.sort2, QStringLiteral("B"));
    QStringList numbers;
    for (const quint64 entry : entries)
        numbers << QString::number(entry);
    if (!query.exec(QLatin1String("SELECT C.hid, C.childID, C.id, V.rating, V.label, V.tag, C.userOrder, ") + value1 + QLatin1String(", ") + value2
                    + QLatin1String(" FROM Container C JOIN Version V ON V.id = C.childID ") + join1 + join2 + QLatin1String("WHERE C.hid IN (")
                    + numbers.join(u',') + u')')) {
        qWarning().noquote() << "What the browser shows can't be read:" << query.lastError().text();
        return rows;
    }
    rows.reserve(entries.size());
    QSet<quint64> seen; // a join may return an entry twice
    seen.reserve(qsizetype(entries.size()));
    while (query.next()) {
        if (seen.contains(query.number(0)))
            continue;
        seen.insert(query.number(0));
        ThumbRow &row = rows.emplace_back();
        row.entry = {{catalog, query.number(0)}, {catalog, query.number(1)}, {catalog, query.number(2)},
                     FilterEntry::mark(qint64(query.number(3))), FilterEntry::mark(qint64(query.number(4))), FilterEntry::mark(qint64(query.number(5)))};
        row.userOrder = quint32(query.number(6));
        row.sort1 = SortValue(query.value(7));
        row.sort2 = SortValue(query.value(8));
    }
    return rows;
}

/// Values that all photos of a container share are read only once.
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
        ifAvailable([&] {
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
