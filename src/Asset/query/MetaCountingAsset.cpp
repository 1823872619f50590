#include "Asset/query/MetaCountingAsset.h"

#include "catalog/connections/BSqlQuery.h"
#include "catalog/connections/CatalogFailure.h"
#include "catalog/manager/DbManager.h"
#include "core/values/TextOrder.h"
#include "tasks/assets/EndRun.h"

#include <cmath>

// --- The open nodes

void MetaCountingAsset::change(const std::function<void()> &edit)
{
    std::lock_guard lock(*waitList());
    edit();
    m_isOutdated = true;
    m_valid = false;
    waitRedispatchLocked(); // if run() is active, it counts again before it ends
}

void MetaCountingAsset::setContainer(const AssetPtr<NContainerAsset> &container)
{
    change([&] { m_container = container; });
}

void MetaCountingAsset::addPath(const QString &path)
{
    change([&] { m_open += path; });
}

void MetaCountingAsset::removePath(const QString &path)
{
    std::lock_guard lock(*waitList());
    m_open -= path;
}

/// Returns the open nodes whose parents are all open, too.
QStringList MetaCountingAsset::countedPaths() const
{
    QStringList counted;
    for (const QString &path : m_open) {
        qsizetype end = path.size();
        while (end > 0 && m_open.contains(path.first(end)))
            end = path.lastIndexOf(u';', end - 1);
        if (end == 0 && m_open.contains(QString()))
            counted += path;
    }
    return counted;
}

std::shared_ptr<const MetaCountingAsset::Counts> MetaCountingAsset::counts() const
{
    std::lock_guard lock(*waitList());
    return m_counts;
}

// --- Counting

namespace {

using Values = QHash<QString, MetaCountingAsset::Value>;
struct Found
{
    QString type;
    Values values;
};

/// Adds the values that one catalog has in these nodes.
void countCatalog(DbIndex catalog, const QStringList &paths, const QString *versions, QHash<QString, Found> &found)
{
    static const QString root = QStringLiteral("Root of All Meta");
    QHash<quint64, QString> nodes;
    BSqlQuery query(catalog, false);
    for (const QString &path : paths) {
        if (!query.exec(QStringLiteral("SELECT id, type FROM MetaData WHERE path = ? AND remove = 0"), {QVariant(root + path)}) || !query.next())
            continue;
        nodes.insert(query.number(0), path);
        found[path].type = path.isEmpty() ? QString() : query.text(1);
    }
    QStringList ids;
    for (const quint64 id : nodes.keys())
        ids += QString::number(id);
    if (ids.isEmpty())
        return;
    if (versions)
        query.exec(QStringLiteral("SELECT id, value, count(DISTINCT childID) FROM Browse WHERE id IN (%1) AND remove = 0 AND childID IN "
                                  "(SELECT value FROM json_each(?)) GROUP BY id, value").arg(ids.join(u',')), {QVariant(u'[' + *versions + u']')});
    else
        query.exec(QStringLiteral("SELECT id, value, count(DISTINCT childID) FROM Browse WHERE id IN (%1) AND remove = 0 GROUP BY id, value").arg(ids.join(u',')));
    while (query.next()) {
        if (const QString path = nodes.value(query.number(0)); !path.isEmpty()) {
            MetaCountingAsset::Value &value = found[path].values[query.text(1)];
            value.name = query.text(1);
            value.count += int(query.number(2));
        }
    }
    query.exec(QStringLiteral("SELECT parent, value FROM MetaData WHERE parent IN (%1) AND remove = 0").arg(ids.join(u',')));
    while (query.next()) {
        const QString path = nodes.value(query.number(0));
        Values &values = found[path].values;
        if (path.isEmpty())
            values[query.text(1)].name = query.text(1); // groups are shown even without photos
        if (const auto value = values.find(query.text(1)); value != values.end())
            value->hasChildren = true;
    }
}

std::vector<MetaCountingAsset::Value> inOrder(const Values &values)
{
    struct Key
    {
        double number; ///< infinite for a text
        QCollatorSortKey text;
        const MetaCountingAsset::Value *value;
    };
    const QCollator collator = textOrder();
    std::vector<Key> keys;
    keys.reserve(size_t(values.size()));
    for (const MetaCountingAsset::Value &value : values) {
        bool isNumber = false;
        const double number = value.name.toDouble(&isNumber);
        keys.push_back({isNumber && std::isfinite(number) ? number : INFINITY, collator.sortKey(value.name), &value});
    }
    std::ranges::sort(keys, [](const Key &a, const Key &b) {
        if (a.number != b.number)
            return a.number < b.number;
        const int order = std::isinf(a.number) ? a.text.compare(b.text) : 0;
        return order ? order < 0 : a.value->name < b.value->name;
    });
    std::vector<MetaCountingAsset::Value> sorted;
    for (const Key &key : keys)
        sorted.push_back(*key.value);
    return sorted;
}

}

TMReturnStatus MetaCountingAsset::run()
{
    std::unique_lock lock(*waitList());
    do {
        const AssetPtr<NContainerAsset> container = m_container;
        const QStringList paths = countedPaths();
        m_isOutdated = false;
        lock.unlock();
        AutoUser user;
        const bool isLimited = container && !container->containsTheWorld();
        if (isLimited)
            container->need(user);
        QHash<QString, Found> found;
        // Includes catalogs whose disks are missing: reading them tells the user, who would miss their photos.
        for (const DbIndex catalog : DbManager::instance()->mountedCatalogs()) {
            const QString versions = isLimited ? container->versionString(catalog) : QString();
            ifAvailable([&] { countCatalog(catalog, paths, isLimited ? &versions : nullptr, found); });
        }
        const auto counts = std::make_shared<Counts>();
        for (const auto &[path, node] : found.asKeyValueRange())
            counts->insert(path, {node.type, inOrder(node.values)});
        lock.lock();
        m_counts = counts;
        m_valid = !m_isOutdated;
        if (!m_valid) {
            lock.unlock();
            sendAssetChanged(); // some counts are outdated already, but better than none
            lock.lock();
        }
    } while (!m_valid);
    return endRun(lock);
}
