#include "ui/open/OpenedFiles.h"

#include "Asset/container/CatalogFolders.h"
#include "Asset/container/ContainerAsset.h"
#include "catalog/manager/DbManager.h"
#include "catalog/tables/CatalogTables.h"

AssetPtr<ContainerAsset> OpenedFiles::container()
{
    return CatalogFolders::make(QStringLiteral("__CATALOG_ROOT__/Opened Files"), DbManager::s_tmpDb, true);
}

void OpenedFiles::clear()
{
    if (const AssetPtr<ContainerAsset> opened = container())
        opened->removeAllChildren();
}

/// Returns the entry that the browser shows for a photo: its own, or that of its stack. Empty if the photo is gone.
static ContainerChildItem shownEntry(const HID &hid)
{
    const ContainerTable &table = CatalogTables::instance().containerTable;
    ContainerChildItem entry;
    entry.hid = hid;
    if (!table.getItemByHid(entry))
        return {};
    ContainerItem parent;
    parent.id = entry.id;
    ContainerChildItem stack;
    if (entry.id.isValid() && CatalogTables::instance().containerInfoTable.getItem(parent)) {
        stack.hid = parent.hid;
        if (stack.hid.isValid() && table.getItemByHid(stack) && stack.isStack)
            return stack;
    }
    return entry;
}

QHash<HID, HID> OpenedFiles::add(const QList<HID> &entries)
{
    const AssetPtr<ContainerAsset> opened = container();
    if (!opened)
        return {};
    QHash<DbID, HID> shown;
    const ContainerItem item = opened->item();
    for (const ContainerChildItem &child : item.childItemMap())
        shown.insert(child.childID, child.hid);

    QHash<HID, DbID> wanted;
    QList<ContainerChildItem> added;
    for (const HID &entry : entries) {
        ContainerChildItem child = shownEntry(entry);
        if (!child.childID.isValid())
            continue;
        wanted.insert(entry, child.childID);
        if (shown.contains(child.childID))
            continue;
        shown.insert(child.childID, {});
        child.hid = {}; // gets a row of its own
        added += child;
    }
    if (!opened->addChildren(added, false, true))
        return {};
    for (const ContainerChildItem &child : added)
        shown[child.childID] = child.hid;

    QHash<HID, HID> places;
    for (const auto &[entry, child] : wanted.asKeyValueRange())
        places.insert(entry, shown.value(child));
    return places;
}
