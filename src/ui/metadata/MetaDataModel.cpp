/*
 * Keeps a tree of metadata values in step with counts that are made in the background. The scope
 * sets up m_container, m_counter counts its photos for the expanded paths, and each result is
 * merged into the existing rows by updateTree(). Edits and imports start a short timer, while a
 * new scope or a change in the mounted catalogs counts again at once. The condition in m_scope is
 * kept without catalogs and is spread over them each time it is applied.
 */
#include "ui/metadata/MetaDataModel.h"

#include "Asset/query/MetaCountingAsset.h"
#include "Asset/query/SearchQuery.h"
#include "catalog/manager/DbManager.h"
#include "core/values/TextOrder.h"
#include "settings/model/MetadataChange.h"
#include "tasks/scheduler/Priorities.h"
#include "ui/style/PlainToolTip.h"

MetaDataModel::MetaDataModel(QObject *parent)
    : ItemTreeModel(parent, std::make_unique<BrowseItem>(QString(), nullptr, QString()))
    , m_container(new NContainerAsset)
    , m_counter(new MetaCountingAsset)
{
    setBasePriority(Priority::Chore);
    m_outdated.setSingleShot(true);
    m_outdated.setInterval(300); // an import commits continuously
    connect(&m_outdated, &QTimer::timeout, this, [this] { m_counter->restartAsset(); });
    connect(DbManager::instance(), &DbManager::databaseMounted, this, &MetaDataModel::applyScope);
    connect(DbManager::instance(), &DbManager::databaseUnmounted, this, &MetaDataModel::applyScope);
    connect(DbManager::instance(), &DbManager::databaseBack, this, &MetaDataModel::applyScope);
    addAsset(m_container, 0);
    addAsset(m_counter, 0);
    applyScope();
    m_counter->setContainer(m_container);
    // The empty path is that of the root, so the top groups are counted without being expanded.
    m_counter->addPath({});
}

// --- Counting

void MetaDataModel::setScope(const Refinement &condition, const QList<DbID> &containers, bool recursive)
{
    const Scope scope{condition, containers, recursive};
    // Callers may set the scope after each small change, as an equal one doesn't start a new
    // count.
    if (scope == m_scope)
        return;
    m_scope = scope;
    applyScope();
}

void MetaDataModel::applyScope()
{
    // Worked out anew on each call, because the mounted catalogs may have changed since the scope
    // was set.
    const RefinementStrings condition = inAllCatalogs(m_scope.condition);
    if (m_scope.containers.isEmpty())
        m_container->initialize(condition, QList<DbIndex>());
    else
        m_container->initialize(condition, m_scope.containers, m_scope.isRecursive);
    m_container->reinitialized();
    m_counter->restartAsset();
}

void MetaDataModel::activateIndex(const QModelIndex &index) { m_counter->addPath(itemAt(index)->path); }

void MetaDataModel::deactivateIndex(const QModelIndex &index) { m_counter->removePath(itemAt(index)->path); }

void MetaDataModel::repopulate()
{
    // A running timer isn't started again. Otherwise commits that come faster than every 300 ms
    // would put off the count until the import ends.
    if (!m_outdated.isActive())
        m_outdated.start();
}

void MetaDataModel::followEdit(const Settings *change)
{
    if (changesMetadata(change))
        repopulate();
}

void MetaDataModel::assetComplete(const BaseAssetPtr &asset, int)
{
    // The container is requested too and reports here, but the numbers come from the counter.
    if (asset == BaseAssetPtr(m_counter))
        updateTree();
}

void MetaDataModel::assetChanged(const BaseAssetPtr &asset) { assetComplete(asset, 0); }

// --- Updating the tree

void MetaDataModel::updateTree()
{
    // The shared pointer keeps these counts alive for the whole walk.
    const std::shared_ptr<const MetaCountingAsset::Counts> counts = m_counter->counts();
    if (DbManager::instance()->mountedCatalogs().isEmpty()) // if only disks are missing, the tree stays
        follow(*root(), {}, [](BrowseItem &, const BrowseItem &) { return false; });
    // The lambda gets itself as an argument so that it can call itself for the children. An item
    // without a node in the counts keeps the children it has, with their old numbers.
    const auto update = [&](const auto &self, BrowseItem &parent) -> void {
        const auto node = counts->constFind(parent.path);
        if (node == counts->cend())
            return; // collapsed
        Items items;
        for (const MetaCountingAsset::Value &value : node->values) {
            items.push_back(std::make_unique<BrowseItem>(value.name, &parent, node->type));
            items.back()->count = value.count;
            items.back()->hasChildren = value.hasChildren;
        }
        // Fields have codes as names, so they are sorted by the text that is shown. Values keep
        // the order of the counter. Checking the first item is enough, as siblings are on the same
        // level.
        if (!items.empty() && items.front()->isField())
            std::ranges::stable_sort(items, textOrder(), [](const auto &field) { return field->valueText(); });
        // The callback copies the new numbers into a row that stays and returns whether they
        // differ from the old ones.
        follow(parent, std::move(items), [](BrowseItem &old, const BrowseItem &newer) {
            const bool isOther = old.count != newer.count || old.hasChildren != newer.hasChildren;
            old.count = newer.count;
            old.hasChildren = newer.hasChildren;
            return isOther;
        });
        // Runs over the children after the merge, so new rows are filled in the same pass.
        for (const std::unique_ptr<BrowseItem> &child : parent.children)
            self(self, *child);
    };
    update(update, *root());
}

// --- Model interface

QModelIndex MetaDataModel::index(const QString &path) const
{
    // A matching start is just a hint: ";KW;a" also fits ";KW;ab". Only an equal path counts as
    // found, and a branch without one returns null, so the next sibling is tried.
    const auto find = [&path](const auto &self, const BrowseItem &item) -> const BrowseItem * {
        if (item.path == path)
            return &item;
        // Values may contain a ";", so the path may seem to lead to several children
        for (const std::unique_ptr<BrowseItem> &child : item.children)
            if (path.startsWith(child->path))
                if (const BrowseItem *const found = self(self, *child))
                    return found;
        return nullptr;
    };
    return indexOf(find(find, *root()));
}

// Uses the flag from the count, not the children in memory, so an item can be expanded before its
// children have been read.
bool MetaDataModel::hasChildren(const QModelIndex &parent) const { return !parent.isValid() || item(parent)->hasChildren; }

QVariant MetaDataModel::data(const QModelIndex &index, int role) const
{
    if (!index.isValid() || (role != Qt::DisplayRole && role != Qt::ToolTipRole))
        return {};
    const QString text = item(index)->displayName();
    return role == Qt::DisplayRole ? text : plainToolTip(text); // the row may cut off a long text
}
