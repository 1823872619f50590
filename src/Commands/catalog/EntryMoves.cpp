#include "Commands/catalog/EntryMoves.h"

ContainerChildItem EntryMoves::entry(const HID &hid)
{
    if (const auto known = m_entries.constFind(hid); known != m_entries.cend())
        return *known;
    ContainerChildItem entry;
    entry.hid = hid;
    CatalogTables::instance().containerTable.getItemByHid(entry);
    return entry;
}

ContainerItem &EntryMoves::container(const DbID &id)
{
    const auto known = m_containers.find(id);
    if (known != m_containers.end())
        return *known;
    const CatalogTables &tables = CatalogTables::instance();
    ContainerItem row;
    row.id = id;
    if (!tables.containerInfoTable.getItem(row) || !tables.containerTable.getItem(row))
        row = {};
    return *m_containers.insert(id, row);
}

unsigned EntryMoves::placeInFolder(const HID &hid)
{
    const ContainerChildItem item = entry(hid);
    const ContainerItem &holder = container(item.id);
    return isStack(holder) ? entry(holder.hid).userOrder : item.userOrder;
}

std::optional<DbID> EntryMoves::addStack(const DbID &folder, const HID &first)
{
    ContainerItem stack;
    stack.parentID = folder;
    stack.open = true;
    if (!CatalogTables::instance().containerInfoTable.addItem(stack, IDTable::Container, folder.db))
        return {};
    m_change.change<ContainerItem>({}, stack);
    ContainerChildItem entry;
    entry.childID = stack.id;
    entry.type = ContainerChildItem::Container;
    entry.isStack = true;
    entry.userOrder = placeInFolder(first);
    m_containers.insert(stack.id, stack);
    return add(entry, folder) ? std::optional(stack.id) : std::nullopt;
}

std::optional<HID> EntryMoves::add(ContainerChildItem entry, const DbID &container)
{
    entry.hid = {};
    entry.id = container;
    ContainerItem holder;
    holder.id = container;
    QList<ContainerChildItem> added{entry};
    if (!CatalogTables::instance().containerTable.addItem(holder, added, true))
        return {};
    m_change.change<ContainerChildItem>({}, added.first());
    m_entries.insert(added.first().hid, added.first());
    this->container(container).addChild(added.first());
    return added.first().hid;
}

bool EntryMoves::nameVersion(const DbID &id, const QString &name, const QString &only)
{
    const CatalogTables &tables = CatalogTables::instance();
    VersionTableItem row;
    row.id = id;
    if (!tables.versionTable.getItem(row) || !row.masterID.isValid())
        return false;
    if (!only.isEmpty() && row.name != only)
        return true;
    VersionTableItem renamed = row;
    renamed.name = name;
    m_change.change<VersionTableItem>(row, renamed);
    for (const ContainerChildItem &shown : tables.containerTable.getCCIsByID(id)) {
        const ContainerChildItem before = m_entries.value(shown.hid, shown);
        ContainerChildItem after = before;
        after.name = name;
        m_change.change<ContainerChildItem>(before, after);
        m_entries.insert(shown.hid, after);
    }
    return true;
}

bool EntryMoves::move(const HID &hid, const DbID &container, std::optional<unsigned> userOrder)
{
    const ContainerChildItem before = entry(hid);
    if (!before.id.isValid() || hid.db != container.db || !this->container(container).id.isValid())
        return false;
    if (before.id == container)
        return true;
    ContainerChildItem after = before;
    after.id = container;
    after.userOrder = userOrder.value_or(before.userOrder);
    m_change.change<ContainerChildItem>(before, after);
    if (after.type == ContainerChildItem::Container) {
        ContainerItem &moved = this->container(after.childID);
        ContainerItem there = moved;
        there.parentID = container;
        m_change.change<ContainerItem>(moved, there);
        moved = there;
    }
    m_entries.insert(hid, after);
    this->container(before.id).removeChild(before);
    this->container(container).addChild(after);
    m_left += before.id;
    return true;
}

void EntryMoves::remove(const HID &hid)
{
    const ContainerChildItem before = entry(hid);
    if (!before.id.isValid())
        return;
    m_change.change<ContainerChildItem>(before, {});
    m_entries.insert(hid, {});
    container(before.id).removeChild(before);
    m_left += before.id;
}

void EntryMoves::setUserOrder(const HID &hid, unsigned userOrder)
{
    const ContainerChildItem before = entry(hid);
    ContainerChildItem after = before;
    after.userOrder = userOrder;
    if (!before.id.isValid() || before.userOrder == userOrder)
        return;
    m_change.change<ContainerChildItem>(before, after);
    m_entries.insert(hid, after);
}

bool EntryMoves::dissolveStacks()
{
    for (const QSet<DbID> left = m_left; const DbID &id : left) {
        ContainerItem stack = container(id);
        if (!isStack(stack))
            continue;
        const QMap<HID, ContainerChildItem> kept = stack.childItemMap();
        if (kept.size() > 1) {
            const bool hasTop = std::ranges::any_of(kept, [&](const ContainerChildItem &entry) { return entry.childID == stack.topItemID; });
            if (stack.topItemID.isValid() && !hasTop) {
                ContainerItem without = stack;
                without.topItemID = {id.db, 0};
                m_change.change<ContainerItem>(stack, without);
                container(id) = without;
            }
            continue;
        }
        if (!kept.isEmpty() && !move(kept.firstKey(), stack.parentID, entry(stack.hid).userOrder))
            return false;
        for (const ContainerChildItem &shown : CatalogTables::instance().containerTable.getCCIsByID(id)) {
            remove(shown.hid);
            if (!kept.isEmpty())
                m_heirs.insert(shown.hid, kept.firstKey());
        }
        m_change.change<ContainerItem>(container(id), {});
    }
    return true;
}
