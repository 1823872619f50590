#include "ui/folders/DirectoryCommands.h"

#include "catalog/connections/BSqlQuery.h"
#include "catalog/connections/DbManager.h"

#include <QDir>

bool DirViewNewFolderCommand::write(bool forward) { return forward ? QDir().mkdir(m_path) : QDir().rmdir(m_path); }

bool DirViewRemoveEmptyFolderCommand::write(bool forward) { return forward ? QDir().rmdir(m_path) : QDir().mkdir(m_path); }

/// The rows of one catalog. Who doesn't know the folder has nothing to change.
static bool movePath(BUndoData &change, const QString &from, const QString &to, bool isAdded)
{
    PathTable &paths = CatalogTables::instance().pathTable;
    const auto stored = [&change](const QString &path) { return DbManager::instance()->compressFilesystemPath(change.catalog, path); };
    PathTableItem node;
    if (isAdded ? !paths.getItemOrAdd(node, change.catalog, stored(from)) : !paths.doesPathExist(node, change.catalog, stored(from)))
        return !isAdded;
    PathTableItem parent;
    if (!paths.getItemOrAdd(parent, change.catalog, stored(QFileInfo(to).path())))
        return false;
    PathTableItem moved = node;
    moved.parentID = parent.id;
    moved.nodeName = QFileInfo(to).fileName();
    // A folder that was there before and has gone gets this one's place
    if (PathTableItem former; paths.doesPathExist(former, change.catalog, stored(to)) && former.id != node.id)
        change.change<PathTableItem>(former, PathTableItem{former.id, node.parentID, node.nodeName});
    change.change<PathTableItem>(node, moved);
    if (isAdded)
        change.folder = BUndoData::FolderMove{node.id, from, to};
    return true;
}

DirViewRenameFolderCommand::DirViewRenameFolderCommand(const QString &from, const QString &to) : CatalogCommand(tr("Rename Folder '%1'").arg(from))
{
    // The cache has rows for any folder: it moves the folder itself
    add(DbManager::s_tmpDb, [=](BUndoData &change) { return movePath(change, from, to, true); });
    for (const DbIndex catalog : DbManager::instance()->mountedCatalogs())
        if (catalog != DbManager::s_tmpDb)
            add(catalog, [=](BUndoData &change) { return movePath(change, from, to, false); });
}
