#include "ui/folders/DirectoryCommands.h"

#include "Asset/container/PathAllocator.h"
#include "Commands/catalog/FolderCommands.h"
#include "Commands/catalog/FolderFollowers.h"
#include "catalog/connections/CatalogFailure.h"
#include "catalog/manager/DbManager.h"
#include "core/files/FreeName.h"

#include <QDir>

bool DirViewNewFolderCommand::write(bool forward) { return forward ? QDir().mkdir(m_path) : QDir().rmdir(m_path); }

DirViewRenameFolderCommand::DirViewRenameFolderCommand(const QString &from, const QString &to)
    : CatalogCommand(tr("Rename Folder '%1'").arg(from)), m_from(from), m_to(to), m_isMove(QFileInfo(from).path() != QFileInfo(to).path())
{
    if (m_isMove)
        setText(MoveContainerCommand::tr("Move Folder"));
}

/// Renames the folder on the disk together with its rows in one catalog, so that both match even after a crash. Prefers
/// one of the user's catalogs, because the catalog of browsed folders is read again anyway.
bool DirViewRenameFolderCommand::prepare()
{
    m_isTaken = m_isMove && isThere(QFileInfo(m_to));
    if (m_isTaken)
        return false;
    DbIndex first = DbManager::s_tmpDb;
    for (const DbIndex catalog : DbManager::instance()->openCatalogs())
        if (first == DbManager::s_tmpDb && ifAvailable([&] { return FolderFollowers::knows(catalog, m_from); }))
            first = catalog;
    const auto findNode = [this, first](PathTableItem &node) {
        node.id = PathAllocator::instance()->knownFolders(m_from, first).value(0);
        return node.id.isValid() || CatalogTables::instance().pathTable.getItemOrAdd(node, first, DbManager::instance()->compressFilesystemPath(first, m_from));
    };
    add(first, [this, findNode](BUndoData &change) {
        PathTableItem node;
        if (!findNode(node))
            return false;
        change.folder = BUndoData::FolderMove{node.id, m_from, m_to};
        return FolderFollowers::follow(change, m_from, m_to);
    }, [this, findNode](BUndoData &change) {
        PathTableItem node;
        return findNode(node) && FolderFollowers::makeRoom(change.catalog, m_from, m_to);
    });
    return true;
}

QString DirViewRenameFolderCommand::failure() const
{
    if (m_isTaken)
        return tr("\"%1\" already exists.").arg(m_to);
    return isFailureTold() ? QString() : tr("Unable to rename folder.");
}

void DirViewRenameFolderCommand::tell(bool forward)
{
    CatalogCommand::tell(forward);
    FolderShortcuts::instance().follow(forward ? m_from : m_to, forward ? m_to : m_from);
}

bool DirViewRemoveEmptyFolderCommand::prepare()
{
    for (const DbIndex catalog : DbManager::instance()->openCatalogs())
        if (ifAvailable([&] { return !FolderFollowers::containersOf(catalog, m_path).isEmpty(); }))
            add(catalog, [this](BUndoData &change) {
                for (const DbID &folder : FolderFollowers::containersOf(change.catalog, m_path))
                    removeFolderRows(change, folder); // keeps folders that still have photos, whose files are missing
                return true;
            });
    return true;
}

bool DirViewRemoveEmptyFolderCommand::write(bool forward)
{
    if (forward && !QDir(m_path).isEmpty(QDir::AllEntries | QDir::Hidden | QDir::System | QDir::NoDotAndDotDot))
        return false;
    if (!CatalogCommand::write(forward))
        return false;
    // Succeeds, too, if another program has already removed or created the folder
    if (QFileInfo(m_path).isDir() != forward || (forward ? QDir().rmdir(m_path) : QDir().mkdir(m_path)))
        return true;
    CatalogCommand::write(!forward);
    return false;
}
