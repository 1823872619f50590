#include "Commands/catalog/FolderCommands.h"

#include "Commands/Commander.h"
#include "Commands/catalog/EntryMoves.h"
#include "catalog/connections/BSqlQuery.h"
#include "catalog/manager/DbManager.h"
#include "core/application/UserPrompt.h"

#include <QDir>

bool isFolderName(const QString &name)
{
    return !name.isEmpty() && !name.contains(u'/') && name != QLatin1String(".") && name != QLatin1String("..");
}

/// Returns a folder's path on this computer.
static QString placeOf(const DbID &path)
{
    return DbManager::instance()->expandFilesystemPath(path.db, CatalogTables::instance().pathTable.getNameRecursive(path));
}

/// Returns the number that the statement selects, or 0.
static quint64 findRow(DbIndex catalog, const QString &sql, const QVariantList &values)
{
    BSqlQuery query(catalog, false);
    return query.exec(sql, values) && query.next() ? query.number(0) : 0;
}

// --- New

/// Creates the folder's row in Paths, and the folder on the disk.
static std::optional<DbID> makePath(const DbID &parent, const QString &name)
{
    PathTable &paths = CatalogTables::instance().pathTable;
    const QString above = paths.getNameRecursive(parent);
    PathTableItem node;
    if (above.isEmpty() || !paths.getItemOrAdd(node, parent.db, above + u'/' + name) || !node.id.isValid() || !QDir().mkpath(placeOf(node.id)))
        return {};
    return node.id;
}

DBNewFolderCommand::DBNewFolderCommand(const DbID &parent, const QString &name) : CatalogCommand(tr("New Folder"))
{
    add(parent.db, [=, this](BUndoData &change) { return make(change, parent, name); });
}

bool DBNewFolderCommand::make(BUndoData &change, const DbID &parent, const QString &name)
{
    EntryMoves entries(change);
    const ContainerItem above = entries.container(parent);
    if (!isFolderName(name) || !above.pathID.isValid())
        return false;
    const std::optional<DbID> path = makePath(above.pathID, name);
    ContainerItem folder;
    folder.pathID = path.value_or(DbID());
    if (!path || CatalogTables::instance().containerInfoTable.getForLibPath(folder, parent.db)) {
        qWarning() << "There can't be a new folder" << name << "in" << parent;
        return false;
    }
    folder.parentID = parent;
    folder.reference = above.reference;
    if (above.reference.id > 1) { // the photos of the parent folder are outside the catalog
        const std::optional<DbID> place = makePath(above.reference, name);
        if (!place)
            return false;
        folder.reference = *place;
    }
    // If the folder existed before, restore its row, because assets in memory may still have that id for the path.
    ContainerChildItem entry;
    const quint64 former = findRow(parent.db, QStringLiteral("SELECT id FROM ContainerInfo WHERE pathID = ?"), {path->id});
    if (former) {
        folder.id = {parent.db, former};
        entry.hid = {parent.db, findRow(parent.db, QStringLiteral("SELECT hid FROM Container WHERE childID = ?"), {former})};
    } else if (!CatalogTables::instance().containerInfoTable.addItem(folder, IDTable::Container, parent.db)) {
        return false;
    }
    m_folder = folder.id;
    change.change<ContainerItem>({}, folder);
    entry.childID = folder.id;
    entry.type = ContainerChildItem::Container;
    if (!entry.hid.isValid())
        return entries.add(entry, parent).has_value();
    entry.id = parent;
    change.change<ContainerChildItem>({}, entry);
    return true;
}

// --- Renaming and moving

static bool moveFolder(BUndoData &change, const ContainerItem &folder, const DbID &parent, const QString &name)
{
    const CatalogTables &tables = CatalogTables::instance();
    PathTableItem node;
    node.id = folder.pathID;
    if (!isFolderName(name) || !folder.pathID.isValid() || !tables.pathTable.getItem(node))
        return false;
    PathTableItem moved = node;
    moved.nodeName = name;
    moved.parentID = parent;
    // A removed folder may still have a row with the new name: the two rows swap their names.
    const quint64 former = findRow(parent.db, QStringLiteral("SELECT id FROM Paths WHERE parentID = ? AND nodeName = ? AND id != ?"),
                                   {parent.id, name, node.id.id});
    if (former) {
        const PathTableItem gone{{parent.db, former}, parent, name};
        ContainerItem shown;
        shown.pathID = gone.id;
        if (tables.containerInfoTable.getForLibPath(shown, parent.db))
            return false;
        change.change<PathTableItem>(gone, PathTableItem{gone.id, node.parentID, node.nodeName});
    }
    change.change<PathTableItem>(node, moved);
    change.folder = BUndoData::FolderMove{node.id, placeOf(node.id), placeOf(parent) + u'/' + name};
    return true;
}

DBRenameFolderCommand::DBRenameFolderCommand(const DbID &folder, const QString &name) : CatalogCommand(tr("Rename catalog folder to: ") + name)
{
    add(folder.db, [=](BUndoData &change) {
        const ContainerItem row = EntryMoves(change).container(folder);
        PathTableItem node;
        node.id = row.pathID;
        return CatalogTables::instance().pathTable.getItem(node) && moveFolder(change, row, node.parentID, name);
    });
}

static bool putFolderInto(BUndoData &change, const DbID &target, const DbID &moved)
{
    EntryMoves entries(change);
    const ContainerItem folder = entries.container(moved);
    const DbID place = entries.container(target).pathID;
    if (!place.isValid() || !folder.pathID.isValid())
        return false;
    if (moved == target || folder.parentID == target)
        return true;
    for (DbID above = target; above.isValid(); above = entries.container(above).parentID)
        if (above == moved)
            return false; // a folder can't move into itself
    PathTableItem node;
    node.id = folder.pathID;
    const QList<ContainerChildItem> shown = CatalogTables::instance().containerTable.getCCIsByID(moved);
    return CatalogTables::instance().pathTable.getItem(node) && !shown.isEmpty() && entries.move(shown.first().hid, target)
        && moveFolder(change, folder, place, node.nodeName);
}

MoveContainerCommand::MoveContainerCommand(const DbID &target, const QList<DbID> &folders) : CatalogCommand(tr("Move Folder"))
{
    for (const DbID &folder : folders)
        add(folder.db, [=](BUndoData &change) { return folder.db == target.db && putFolderInto(change, target, folder); });
}

bool MoveContainerCommand::confirm(bool staysOnDisk)
{
    const bool accepted = UserPrompt::instance().confirm(
        tr("Are you sure you want to move the selected folder?"), QStringLiteral("MoveContainer"),
        staysOnDisk ? tr("Its photos are stored outside the catalog and stay where they are. Only their place in the catalog changes.")
                    : tr("Moving a folder in your catalog will also move the associated files on your drive/computer."),
        tr("Move"));
    if (!accepted)
        Commander::the()->showMessage(tr("Cancelling move catalog folder"), 2, true);
    return accepted;
}

// --- Removal

bool removeFolderRows(BUndoData &change, const DbID &folder)
{
    EntryMoves entries(change);
    const ContainerItem row = entries.container(folder);
    if (!row.pathID.isValid() || !row.childItemMap().isEmpty())
        return false;
    for (const ContainerChildItem &shown : CatalogTables::instance().containerTable.getCCIsByID(folder))
        entries.remove(shown.hid);
    change.change<ContainerItem>(row, {});
    return true;
}

DBRemoveEmptyFolderCommand::DBRemoveEmptyFolderCommand(const DbID &folder) : CatalogCommand(tr("Remove Empty Folder"))
{
    add(folder.db, [=, this](BUndoData &change) {
        const ContainerItem row = EntryMoves(change).container(folder);
        m_path = placeOf(row.pathID);
        m_source = row.reference.id > 1 ? placeOf(row.reference) : QString();
        return removeFolderRows(change, folder);
    });
}

bool DBRemoveEmptyFolderCommand::write(bool forward)
{
    const QLatin1String previews("/.cache.noindex"); // isn't deleted with the photos
    if (!forward && (!QDir().mkpath(m_path + previews) || (m_isSourceRemoved && !QDir().mkpath(m_source))))
        return false;
    if (!CatalogCommand::write(forward))
        return false;
    if (forward) {
        QDir().rmdir(m_path + previews);
        QDir().rmdir(m_path);
        m_isSourceRemoved = !m_source.isEmpty() && QDir().rmdir(m_source);
    }
    return true;
}
