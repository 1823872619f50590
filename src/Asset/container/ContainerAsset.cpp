#include "Asset/container/ContainerAsset.h"

#include "Asset/container/PathAsset.h"
#include "Asset/container/SnooperHub.h"
#include "catalog/connections/BSqlQuery.h"
#include "catalog/tables/CatalogTables.h"
#include "tasks/assets/EndRun.h"
#include "tasks/manager/AssetManager.h"
#include "tasks/requestors/AssetHub.h"
#include "tasks/requestors/AssetNotification.h"
#include "tasks/requestors/AssetRequestor.h"

ContainerAsset::ContainerAsset(const DbID &folder, const DbID &container) : RowAsset({}, s_allocator)
{
    setPath(folder);
    setDbId(container.isValid() ? container : DbID{folder.db, 0});
    m_item.id = container;
    m_item.pathID = folder;
}

QString ContainerAsset::caption() { return QStringLiteral("Container ") + pathName(); }

// --- Loading

TMReturnStatus ContainerAsset::run()
{
    if (const int error = m_valid ? 0 : load())
        return endRun(this, error);
    touch();
    return endRun(this);
}

int ContainerAsset::load()
{
    const CatalogTables &tables = CatalogTables::instance();
    ContainerItem row = item();
    if (!(row.id.isValid() ? tables.containerInfoTable.getItem(row) : tables.containerInfoTable.getForLibPath(row, path().db)))
        return 2;
    const AssetPtr<ContainerAsset> parent = row.parentID.isValid() ? AssetManager::instance()->getAsset(row.parentID) : AssetRef();
    if (row.parentID.isValid() && !parent) {
        qWarning() << "ContainerAsset::run() - no parent" << row.parentID;
        return 1;
    }
    {
        // Other threads store new entries and then add them here. With the lock, they wait until this query has ended
        std::lock_guard lock(*dataLock());
        row.clearChildren();
        if (!tables.containerTable.getItem(row)) {
            qWarning() << "ContainerAsset::run() - couldn't fetch item" << row.id;
            return 1;
        }
        m_item = row;
        m_parent = parent;
        // Two threads may load the container at once, and the first one to finish reads the id without the lock
        if (dbId() != row.id)
            setDbId(row.id);
    }
    AssetManager::instance()->addToIDList(this);
    m_valid = true;
    return 0;
}

/// Finds the removed row of the same folder, and its entry, to use them again. Otherwise, an undo would result in two.
static void findFormer(ContainerItem &row, DbIndex db)
{
    BSqlQuery query(db, false);
    if (query.exec(QStringLiteral("SELECT I.id, C.hid FROM ContainerInfo I LEFT JOIN Container C ON C.childID = I.id WHERE I.pathID = ? ORDER BY I.id DESC LIMIT 1"),
                   {row.pathID.id})
        && query.next()) {
        row.id = {db, query.number(0)};
        row.hid = {db, query.number(1)};
    }
}

bool ContainerAsset::create(const AssetPtr<ContainerAsset> &parent, bool reference)
{
    CatalogTables &tables = CatalogTables::instance();
    const DbIndex db = path().db;
    ContainerChildItem entry;
    bool isNew = false;
    const bool isThere = BSqlQuery(db, true).inTransaction([&] {
        ContainerItem row = item();
        ContainerItem existing;
        existing.pathID = row.pathID;
        if (tables.containerInfoTable.getForLibPath(existing, db))
            return true;
        isNew = true;
        if (!row.id.isValid())
            findFormer(row, db);
        row.parentID = parent ? parent->dbId() : DbID{db, 0};
        if (!row.reference.isValid())
            row.reference = {db, reference};
        const bool isMade = tables.containerInfoTable.isIDValid(row.id) ? tables.containerInfoTable.updateItem(row)
                                                                        : tables.containerInfoTable.addItem(row, IDTable::Container, db);
        if (!isMade || !parent)
            return isMade;
        entry.childID = row.id;
        entry.type = ContainerChildItem::Container;
        entry.hid = row.hid;
        entry.id = row.parentID;
        ContainerItem holder;
        holder.id = row.parentID;
        QList<ContainerChildItem> entries{entry};
        const bool isShown = tables.containerInfoTable.getItem(holder) && tables.containerTable.addItem(holder, entries, true);
        entry = entries.first();
        return isShown;
    });
    if (!isThere) {
        qWarning() << "ContainerAsset::run() - couldn't add item" << item().pathID;
        return false;
    }
    if (load() != 0)
        return false;
    if (isNew && parent)
        parent->addChildrenRefs({entry}, true);
    return true;
}

// --- The row

ContainerItem ContainerAsset::item() const
{
    std::lock_guard lock(*dataLock());
    return m_item;
}

AssetPtr<ContainerAsset> ContainerAsset::parentContainer() const
{
    std::lock_guard lock(*dataLock());
    return m_parent;
}

void ContainerAsset::setParentContainer(const AssetPtr<ContainerAsset> &parent)
{
    std::lock_guard lock(*dataLock());
    m_parent = parent;
    m_item.parentID = parent ? parent->dbId() : DbID{m_item.id.db, 0};
}

BString ContainerAsset::pathName()
{
    const AssetPtr<PathAsset> folder = pathAsset();
    return folder ? folder->getPath() : BString();
}

BString ContainerAsset::getLastNameInPath()
{
    const AssetPtr<PathAsset> folder = pathAsset();
    return folder ? folder->nodeName() : BString();
}

BString ContainerAsset::pathFromID(const DbID &container)
{
    const CatalogTables &tables = CatalogTables::instance();
    ContainerItem row;
    row.id = container;
    if (!tables.containerInfoTable.getItem(row)) {
        qDebug() << "ContainerAsset: could not get container by ID" << container;
        return {};
    }
    if (!row.pathID.isValid()) {
        row.id = row.parentID;
        if (!tables.containerInfoTable.getItem(row)) {
            qDebug() << "Could not get parent container by ID" << row.id;
            return {};
        }
    }
    const BString path = tables.pathTable.getNameRecursive(row.pathID);
    if (path.isEmpty())
        qDebug() << "ContainerAsset could not get path by ID" << row.pathID;
    return path;
}

bool ContainerAsset::setOpen(bool open, bool inMemory, bool write)
{
    ContainerItem row;
    row.id = dbId();
    row.open = open;
    if (write && !row.updateOpen())
        return false;
    if (inMemory)
        changeItem([open](ContainerItem &item) { item.open = open; });
    return inMemory || write;
}

// --- Entries

ContainerChildItem ContainerAsset::getTopItem() const
{
    const ContainerItem row = item();
    const auto &entries = row.childItemMap();
    if (!row.topItemID.isValid())
        return entries.isEmpty() ? ContainerChildItem() : entries.first();
    for (const ContainerChildItem &entry : entries)
        if (entry.childID == row.topItemID)
            return entry;
    return {};
}

bool ContainerAsset::getChildByHid(ContainerChildItem &item) const
{
    std::lock_guard lock(*dataLock());
    const auto &entries = m_item.childItemMap();
    const auto found = entries.constFind(item.hid);
    if (found == entries.cend())
        return false;
    item = *found;
    return true;
}

bool ContainerAsset::updateChild(const ContainerChildItem &item)
{
    if (!CatalogTables::instance().containerTable.updateChildItem(item))
        return false;
    addChildrenRefs({item}, false);
    return true;
}

bool ContainerAsset::addChildren(QList<ContainerChildItem> &children, bool inTransaction, bool notify)
{
    if (children.isEmpty())
        return true;
    {
        BSqlQuery turn(dbId().db, true); // has to be locked before the data lock
        std::lock_guard lock(*dataLock());
        for (ContainerChildItem &child : children)
            child.id = m_item.id;
        if (!CatalogTables::instance().containerTable.addItem(m_item, children, inTransaction))
            return false;
    }
    if (notify)
        sendChildrenAdded(children);
    return true;
}

void ContainerAsset::addChildrenRefs(const QList<ContainerChildItem> &children, bool notify)
{
    {
        std::lock_guard lock(*dataLock());
        for (const ContainerChildItem &child : children)
            m_item.addChild(child);
    }
    if (QList<ContainerChildItem> added = children; notify)
        sendChildrenAdded(added);
}

void ContainerAsset::removeChildrenRefs(const QList<ContainerChildItem> &children, bool notify)
{
    {
        std::lock_guard lock(*dataLock());
        for (const ContainerChildItem &child : children)
            m_item.removeChild(child);
    }
    if (QList<ContainerChildItem> removed = children; notify)
        sendChildrenRemoved(removed);
}

bool ContainerAsset::removeAllChildren()
{
    BSqlQuery query(dbId().db, true);
    if (!query.inTransaction([this] {
            return std::ranges::all_of(item().children(), [](const HID &entry) { return CatalogTables::instance().containerTable.removeHID(entry); });
        }))
        return false;
    changeItem([](ContainerItem &changed) { changed.clearChildren(); });
    return true;
}

// --- Notifications

using TellChildren = void (AssetRequestor::*)(const AssetPtr<ContainerAsset> &, const QList<ContainerChildItem> &);

static void tellChildren(Asset *asset, const QList<ContainerChildItem> &items, TellChildren tell,
                         void (*post)(const AssetPtr<ContainerAsset> &, const QList<ContainerChildItem> &))
{
    const AssetPtr<ContainerAsset> container{BaseAssetPtr(asset)};
    if (!container || items.isEmpty())
        return;
    AssetHub::instance()->send(new NotifyFollowers(
        container, [=](AssetRequestor &follower) { (follower.*tell)(container, items); }, [=] { post(container, items); }));
}

void Asset::sendChildrenAdded(QList<ContainerChildItem> &items)
{
    tellChildren(this, items, &AssetRequestor::containerChildrenAdded, &SnooperHub::postContainerChildrenAdded);
}

void Asset::sendChildrenRemoved(QList<ContainerChildItem> &items)
{
    tellChildren(this, items, &AssetRequestor::containerChildrenRemoved, &SnooperHub::postContainerChildrenRemoved);
}
