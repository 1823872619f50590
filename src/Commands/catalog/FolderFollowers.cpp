#include "Commands/catalog/FolderFollowers.h"

#include "Asset/container/CatalogFolders.h"
#include "Asset/container/ContainerAsset.h"
#include "Commands/catalog/EntryMoves.h"
#include "catalog/manager/DbManager.h"
#include "core/files/FileUtils.h"
#include "core/settings/Globals.h"

#include <QDir>
#include <QFileInfo>

static QString storedPath(DbIndex catalog, const QString &folder) { return DbManager::instance()->compressFilesystemPath(catalog, folder); }

/// The same for all catalogs.
static QString shownPath(const QString &folder) { return Globals::getDBTmpDataHome() + makeTmpDBPath(folder); }

static ContainerItem containerOf(DbIndex catalog, const QString &stored)
{
    PathTableItem node;
    ContainerItem container;
    if (CatalogTables::instance().pathTable.doesPathExist(node, catalog, stored))
        container.pathID = node.id;
    return container.pathID.isValid() && CatalogTables::instance().containerInfoTable.getForLibPath(container, catalog) ? container : ContainerItem();
}

/// By stored paths. False if the catalog doesn't know it.
static bool moveNode(BUndoData &change, const QString &from, const QString &to)
{
    PathTable &paths = CatalogTables::instance().pathTable;
    PathTableItem node, parent;
    if (!paths.doesPathExist(node, change.catalog, from) || !paths.getItemOrAdd(parent, change.catalog, to.section(u'/', 0, -2)))
        return false;
    PathTableItem moved = node;
    moved.parentID = parent.id;
    moved.nodeName = to.section(u'/', -1);
    // A folder that was there before and has gone gets this one's place
    if (PathTableItem former; paths.doesPathExist(former, change.catalog, to) && former.id != node.id)
        change.change<PathTableItem>(former, PathTableItem{former.id, node.parentID, node.nodeName});
    change.change<PathTableItem>(node, moved);
    return true;
}

bool FolderFollowers::knows(DbIndex catalog, const QString &folder)
{
    PathTableItem node;
    const auto isNode = [&](const QString &stored) { return CatalogTables::instance().pathTable.doesPathExist(node, catalog, stored); };
    return isNode(storedPath(catalog, folder)) || isNode(shownPath(folder));
}

QList<DbID> FolderFollowers::containersOf(DbIndex catalog, const QString &folder)
{
    QList<DbID> containers{containerOf(catalog, storedPath(catalog, folder)).id, containerOf(catalog, shownPath(folder)).id};
    containers.removeIf([](const DbID &container) { return !container.isValid(); });
    return containers;
}

bool FolderFollowers::makeRoom(DbIndex catalog, const QString &from, const QString &to)
{
    const QString above = shownPath(QFileInfo(to).path());
    return !containerOf(catalog, shownPath(from)).id.isValid() || containerOf(catalog, above).id.isValid() || CatalogFolders::make(above, catalog, true);
}

bool FolderFollowers::follow(BUndoData &change, const QString &from, const QString &to)
{
    moveNode(change, storedPath(change.catalog, from), storedPath(change.catalog, to));
    const ContainerItem folder = containerOf(change.catalog, shownPath(from)), above = containerOf(change.catalog, shownPath(QFileInfo(to).path()));
    if (!folder.id.isValid())
        return true;
    if (folder.parentID != above.id) {
        const QList<ContainerChildItem> entries = CatalogTables::instance().containerTable.getCCIsByID(folder.id);
        if (!above.id.isValid() || entries.isEmpty() || !EntryMoves(change).move(entries.first().hid, above.id))
            return false;
    }
    return moveNode(change, shownPath(from), shownPath(to));
}

void FolderFollowers::movePreviews(DbIndex catalog, const QString &from, const QString &to)
{
    const auto place = [catalog](const QString &folder) { return DbManager::instance()->expandFilesystemPath(catalog, shownPath(folder)); };
    QDir().rename(place(from), place(to));
}
