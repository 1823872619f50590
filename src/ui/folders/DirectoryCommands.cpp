#include "ui/folders/DirectoryCommands.h"

#include "Asset/container/CatalogFolders.h"
#include "Asset/container/ContainerAsset.h"
#include "Commands/catalog/EntryMoves.h"
#include "Commands/catalog/FolderCommands.h"
#include "catalog/manager/DbManager.h"
#include "core/files/FileUtils.h"
#include "core/settings/Globals.h"

#include <QDir>

bool DirViewNewFolderCommand::write(bool forward) { return forward ? QDir().mkdir(m_path) : QDir().rmdir(m_path); }

/// By stored paths. Null if the catalog doesn't know it.
static std::optional<PathTableItem> moveNode(BUndoData &change, const QString &from, const QString &to)
{
    PathTable &paths = CatalogTables::instance().pathTable;
    PathTableItem node, parent;
    if (!paths.doesPathExist(node, change.catalog, from) || !paths.getItemOrAdd(parent, change.catalog, to.section(u'/', 0, -2)))
        return {};
    PathTableItem moved = node;
    moved.parentID = parent.id;
    moved.nodeName = to.section(u'/', -1);
    // A folder that was there before and has gone gets this one's place
    if (PathTableItem former; paths.doesPathExist(former, change.catalog, to) && former.id != node.id)
        change.change<PathTableItem>(former, PathTableItem{former.id, node.parentID, node.nodeName});
    change.change<PathTableItem>(node, moved);
    return node;
}

/// Where a catalog shows photos that stay in a folder of the disk: its own folders repeat that path.
static QString shownPath(const QString &folder) { return Globals::getDBTmpDataHome() + makeTmpDBPath(folder); }

static ContainerItem folderOfPath(DbIndex catalog, const QString &stored)
{
    PathTableItem node;
    ContainerItem shown;
    if (CatalogTables::instance().pathTable.doesPathExist(node, catalog, stored))
        shown.pathID = node.id;
    return shown.pathID.isValid() && CatalogTables::instance().containerInfoTable.getForLibPath(shown, catalog) ? shown : ContainerItem();
}

static ContainerItem shownFolder(DbIndex catalog, const QString &folder) { return folderOfPath(catalog, shownPath(folder)); }

static bool moveShownFolder(BUndoData &change, const QString &from, const QString &to)
{
    const ContainerItem folder = shownFolder(change.catalog, from), above = shownFolder(change.catalog, QFileInfo(to).path());
    if (!folder.id.isValid())
        return true;
    if (folder.parentID != above.id) {
        const QList<ContainerChildItem> entries = CatalogTables::instance().containerTable.getCCIsByID(folder.id);
        if (!above.id.isValid() || entries.isEmpty() || !EntryMoves(change).move(entries.first().hid, above.id))
            return false;
    }
    return moveNode(change, shownPath(from), shownPath(to)).has_value();
}

DirViewRenameFolderCommand::DirViewRenameFolderCommand(const QString &from, const QString &to)
    : CatalogCommand(tr("Rename Folder '%1'").arg(from))
    , m_from(from)
    , m_to(to)
    , m_catalogs(QList<DbIndex>{DbManager::s_tmpDb} + DbManager::instance()->mountedCatalogs())
{
    for (const DbIndex catalog : std::as_const(m_catalogs)) {
        const auto stored = [catalog](const QString &path) { return DbManager::instance()->compressFilesystemPath(catalog, path); };
        add(catalog, [=](BUndoData &change) {
            const std::optional<PathTableItem> node = moveNode(change, stored(from), stored(to));
            if (node && catalog == DbManager::s_tmpDb) // which moves the folder itself
                change.folder = BUndoData::FolderMove{node->id, from, to};
            return (node || catalog != DbManager::s_tmpDb) && moveShownFolder(change, from, to);
        }, [=](BUndoData &) {
            PathTableItem node;
            return (catalog != DbManager::s_tmpDb || CatalogTables::instance().pathTable.getItemOrAdd(node, catalog, stored(from)))
                && (!shownFolder(catalog, from).id.isValid() || CatalogFolders::make(shownPath(QFileInfo(to).path()), catalog, true));
        });
    }
}

bool DirViewRenameFolderCommand::write(bool forward)
{
    if (!CatalogCommand::write(forward))
        return false;
    for (const DbIndex catalog : std::as_const(m_catalogs)) { // previews go along; where they can't, others will be made
        const auto place = [catalog](const QString &folder) { return DbManager::instance()->expandFilesystemPath(catalog, shownPath(folder)); };
        QDir().rename(place(forward ? m_from : m_to), place(forward ? m_to : m_from));
    }
    return true;
}

void DirViewRenameFolderCommand::tell(bool forward)
{
    CatalogCommand::tell(forward);
    FolderShortcuts::instance().follow(forward ? m_from : m_to, forward ? m_to : m_from);
}

DirViewRemoveEmptyFolderCommand::DirViewRemoveEmptyFolderCommand(const QString &path) : CatalogCommand(tr("Remove Folder '%1'").arg(path)), m_path(path)
{
    for (const DbIndex catalog : DbManager::instance()->mountedCatalogs())
        add(catalog, [catalog, path](BUndoData &change) {
            for (const QString &stored : {QString(DbManager::instance()->compressFilesystemPath(catalog, path)), shownPath(path)})
                if (const DbID folder = folderOfPath(catalog, stored).id; folder.isValid())
                    removeFolderRows(change, folder); // the catalog keeps a folder whose photos are missing
            return true;
        });
}

bool DirViewRemoveEmptyFolderCommand::write(bool forward)
{
    if (forward && !QDir(m_path).isEmpty(QDir::AllEntries | QDir::Hidden | QDir::System | QDir::NoDotAndDotDot))
        return false;
    if (!CatalogCommand::write(forward))
        return false;
    if (QFileInfo(m_path).isDir() != forward || (forward ? QDir().rmdir(m_path) : QDir().mkdir(m_path))) // or others have done it
        return true;
    CatalogCommand::write(!forward);
    return false;
}
