#include "Asset/metadata/MetaDataAsset.h"

#include "catalog/connections/BSqlQuery.h"
#include "catalog/tables/CatalogTables.h"
#include "tasks/assets/EndRun.h"
#include "tasks/manager/AssetManager.h"
#include "tasks/requestors/AssetHub.h"
#include "tasks/requestors/AssetNotification.h"
#include "tasks/requestors/AssetRequestor.h"

MetaDataAsset::MetaDataAsset(const BString &path, DbIndex catalog) : RowAsset({}, s_allocator)
{
    setDbId({catalog, 0});
    setFileName(path);
    m_item.path = path;
}

TMReturnStatus MetaDataAsset::run()
{
    touch();
    std::unique_lock lock(*waitList());
    m_isOutdated = false;
    if (m_valid)
        return endRun(lock);
    lock.unlock();
    const MetaDataTable &table = CatalogTables::instance().metaDataTable;
    MetaTableItem row = item();
    if (row.path.isEmpty())
        return endRun(this, 1);
    if (!table.getItem(row, dbId().db))
        return endRun(this, 3);
    const AssetPtr<MetaDataAsset> parent = row.parent.isValid() ? AssetManager::instance()->getAsset(row.parent) : AssetRef();
    const bool isLost = row.parent.isValid() && !parent;
    if (isLost)
        qWarning() << "MetaDataAsset couldn't find its parent" << row.parent << "MetaTableItem" << row.id << row.path << row.value << row.type;
    {
        std::lock_guard lock(*dataLock()); // see ContainerAsset::load()
        table.getChildren(row);
        table.getPopulatedChildren(row);
        m_item = row;
        m_parent = parent;
        setDbId(row.id);
    }
    AssetManager::instance()->addToIDList(this);
    lock.lock();
    if (m_isOutdated) {
        lock.unlock();
        return run();
    }
    m_valid = true;
    return endRun(lock, isLost);
}

MetaTableItem MetaDataAsset::item() const
{
    std::lock_guard lock(*dataLock());
    return m_item;
}

AssetPtr<MetaDataAsset> MetaDataAsset::parentNode() const
{
    std::lock_guard lock(*dataLock());
    return m_parent;
}

BString MetaDataAsset::type() const { return m_valid ? item().type : BString(); }

bool MetaDataAsset::setType(const BString &type)
{
    MetaTableItem row = item();
    if (row.type == type)
        return true;
    row.type = type;
    if (!CatalogTables::instance().metaDataTable.updateItem(row))
        return false;
    std::lock_guard lock(*dataLock());
    m_item.type = type;
    return true;
}

BString MetaDataAsset::pathFromID(DbID node)
{
    MetaTableItem row;
    row.id = node;
    if (node.isValid() && CatalogTables::instance().metaDataTable.getItem(row, node.db))
        return row.path;
    qDebug() << "Couldn't get meta data path from ID:" << node;
    return {};
}

// --- Notifications

using TellNode = void (AssetRequestor::*)(const AssetPtr<MetaDataAsset> &, const QList<ContainerChildItem> &);

static void tellFollowersOf(MetaDataAsset *asset, const QList<ContainerChildItem> &items, TellNode tell)
{
    const AssetPtr<MetaDataAsset> node(asset);
    if (node->isFollowed())
        AssetHub::instance()->send(new NotifyFollowers(node, [=](AssetRequestor &follower) { (follower.*tell)(node, items); }));
}

static ContainerChildItem newsOf(const DbID &child, const HID &hid, const DbID &node)
{
    ContainerChildItem item;
    item.childID = child;
    item.hid = hid;
    item.type = ContainerChildItem::Version;
    item.id = node;
    return item;
}

void MetaDataAsset::addChild(const MetaChildItem &child)
{
    {
        std::lock_guard lock(*dataLock());
        m_item.children.insert(child.id, child);
    }
    tellFollowersOf(this, {newsOf(child.id, {}, dbId())}, &AssetRequestor::metaChildrenAdded);
}

void MetaDataAsset::removeChild(const MetaChildItem &child)
{
    {
        std::lock_guard lock(*dataLock());
        m_item.removeChild(child.id);
    }
    tellFollowersOf(this, {newsOf(child.id, {}, dbId())}, &AssetRequestor::metaChildrenRemoved);
}

void MetaDataAsset::tellVersions(const QList<BrowseTableItem> &items, bool added)
{
    QList<ContainerChildItem> news;
    for (const BrowseTableItem &item : items)
        news += newsOf(item.childID, item.hid, item.id);
    tellFollowersOf(this, news, added ? &AssetRequestor::metaVersionsAdded : &AssetRequestor::metaVersionsRemoved);
}

bool MetaDataAsset::notifyUpwards(const MetaVersionList &list, bool added)
{
    for (AssetPtr<MetaDataAsset> node(this); node; node = node->parentNode()) {
        AutoUser user;
        if (!node->valid() && node->waitBlock(user) != 0)
            return false;
        node->tellVersions(list.versions, added);
    }
    return true;
}

// --- Adding and removing versions

static void record(MetaDataAsset::Associations *undo, const MetaTableItem &node, const QList<BrowseTableItem> &items)
{
    if (!undo || items.isEmpty())
        return;
    MetaVersionList &list = (*undo)[node.id];
    if (list.versions.isEmpty())
        list.item = node;
    list.versions += items;
}

bool MetaDataAsset::addVersions(QList<BrowseTableItem> &items, bool notify, Associations *undo)
{
    if (items.isEmpty())
        return true;
    const MetaTableItem node = item();
    QList<BrowseTableItem> filed = items;
    const bool isStored = BSqlQuery(node.id.db, true).inTransaction([&] {
        return std::ranges::all_of(filed, [&](BrowseTableItem &row) { return row.hid.isValid() || CatalogTables::instance().browseTable.addChildItem(node, row, node.id.db); });
    });
    if (!isStored)
        return false;
    items = filed;
    record(undo, node, filed);
    {
        std::lock_guard lock(*dataLock());
        m_item.versionCount += int(filed.size());
    }
    if (notify)
        tellVersions(filed, true);
    return true;
}

bool MetaDataAsset::removeVersions(const QList<BrowseTableItem> &items, bool notify, Associations *undo)
{
    BrowseTable &table = CatalogTables::instance().browseTable;
    const MetaTableItem node = item();
    QList<BrowseTableItem> removed;
    const bool isStored = BSqlQuery(node.id.db, true).inTransaction([&] {
        for (BrowseTableItem row : items) {
            if (!row.hid.isValid() && !row.id.isValid())
                row.id = node.id;
            if (!table.getChildItem(row))
                continue;
            if (!table.setRemoved(row.hid, true))
                return false;
            removed += row;
        }
        return true;
    });
    if (!isStored)
        return false;
    record(undo, node, removed);
    {
        std::lock_guard lock(*dataLock());
        m_item.versionCount -= int(removed.size());
    }
    if (notify && !removed.isEmpty())
        tellVersions(removed, false);
    return true;
}

void MetaDataAsset::reload()
{
    std::lock_guard lock(*waitList());
    m_isOutdated = true;
    m_valid = false;
    waitRedispatchLocked(); // if run() is active, it reads again before it ends
}

void MetaDataAsset::versionsFiled(const QList<BrowseTableItem> &items, bool added)
{
    {
        std::lock_guard lock(*dataLock());
        m_item.versionCount += added ? int(items.size()) : -int(items.size());
    }
    tellVersions(items, added);
}
