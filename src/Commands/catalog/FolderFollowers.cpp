#include "Commands/catalog/FolderFollowers.h"

#include "Asset/container/CatalogFolders.h"
#include "Asset/container/PathAllocator.h"
#include "Asset/import/SharedPhotos.h"
#include "Commands/Commander.h"
#include "Commands/catalog/EntryMoves.h"
#include "catalog/connections/BSqlQuery.h"
#include "catalog/connections/CatalogFailure.h"
#include "catalog/manager/DbManager.h"
#include "catalog/moves/CatalogFileMoves.h"
#include "catalog/moves/MoveNote.h"
#include "core/files/FileUtils.h"
#include "core/files/SafeFile.h"
#include "core/settings/Globals.h"

#include <QDir>
#include <QFileInfo>

static QString storedPath(DbIndex catalog, const QString &folder) { return DbManager::instance()->compressFilesystemPath(catalog, folder); }

/// Returns the stored path of the catalog's own folder that shows the photos of `folder`. All catalogs use the same.
static QString shownPath(const QString &folder) { return Globals::getDBTmpDataHome() + makeTmpDBPath(folder); }

static ContainerItem containerOf(DbIndex catalog, const QString &stored)
{
    PathTableItem node;
    ContainerItem container;
    if (CatalogTables::instance().pathTable.doesPathExist(node, catalog, stored))
        container.pathID = node.id;
    return container.pathID.isValid() && CatalogTables::instance().containerInfoTable.getForLibPath(container, catalog) ? container : ContainerItem();
}

/// Records a new path for a folder's row. Both paths are in their stored form. Returns false if there is no such row.
static bool moveNode(BUndoData &change, const QString &from, const QString &to)
{
    PathTable &paths = CatalogTables::instance().pathTable;
    PathTableItem node, parent;
    parent.id = {change.catalog, 0}; // the parent of a movable path
    if (!paths.doesPathExist(node, change.catalog, from) || (to.contains(u'/') && !paths.getItemOrAdd(parent, change.catalog, to.section(u'/', 0, -2))))
        return false;
    PathTableItem moved = node;
    moved.parentID = parent.id;
    moved.nodeName = to.section(u'/', -1);
    // A removed folder may still have a row with the new path: the two rows swap their paths.
    if (PathTableItem former; paths.doesPathExist(former, change.catalog, to) && former.id != node.id)
        change.change<PathTableItem>(former, PathTableItem{former.id, node.parentID, node.nodeName});
    change.change<PathTableItem>(node, moved);
    return true;
}

/// Records new paths for all rows of a folder. makeRoom() has created enough of them.
static bool moveNodes(BUndoData &change, const QString &from, const QString &to)
{
    QStringList places = DbManager::instance()->storedPaths(change.catalog, to);
    for (const QString &stored : DbManager::instance()->storedPaths(change.catalog, from))
        if (PathTableItem node; CatalogTables::instance().pathTable.doesPathExist(node, change.catalog, stored)
            && (places.isEmpty() || !moveNode(change, stored, places.takeFirst())))
            return false;
    return true;
}

/// Returns the folder's first row, or that of the catalog's own folder that repeats its path. Invalid if there is none.
static DbID nodeOf(DbIndex catalog, const QString &folder)
{
    const DbID known = PathAllocator::instance()->knownFolders(folder, catalog).value(0);
    PathTableItem node;
    return known.isValid() || !CatalogTables::instance().pathTable.doesPathExist(node, catalog, shownPath(folder)) ? known : node.id;
}

bool FolderFollowers::knows(DbIndex catalog, const QString &folder) { return nodeOf(catalog, folder).isValid(); }

QList<DbID> FolderFollowers::containersOf(DbIndex catalog, const QString &folder)
{
    QList<DbID> containers{containerOf(catalog, storedPath(catalog, folder)).id, containerOf(catalog, shownPath(folder)).id};
    containers.removeIf([](const DbID &container) { return !container.isValid(); });
    return containers;
}

bool FolderFollowers::makeRoom(DbIndex catalog, const QString &from, const QString &to)
{
    // Two rows can't have the same path, so each needs a movable path of its own. An unused one does no harm, if the
    // folder isn't moved after all.
    const qsizetype rows = PathAllocator::instance()->knownFolders(from, catalog).size();
    while (DbManager::instance()->storedPaths(catalog, to).size() < rows)
        if (DbManager::instance()->addMovablePath(catalog, to).isEmpty())
            return false;
    const QString above = shownPath(QFileInfo(to).path());
    return !containerOf(catalog, shownPath(from)).id.isValid() || containerOf(catalog, above).id.isValid() || CatalogFolders::make(above, catalog, true);
}

bool FolderFollowers::follow(BUndoData &change, const QString &from, const QString &to)
{
    if (!moveNodes(change, from, to))
        return false;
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

static constexpr char s_whileClosed[] = "folders-moved";

/// Adds the move to the notes of all closed catalogs, as it isn't known which folders they contain.
static void noteForClosed(const QString &from, const QString &to)
{
    for (const DbSpec &catalog : DbManager::instance()->closedCatalogs()) {
        QFile note(MoveNote::path(catalog.guid, s_whileClosed));
        const QString before = note.open(QIODevice::ReadOnly) ? QString::fromUtf8(note.readAll()) : QString(catalog.folder);
        const QString move = QChar(QChar::Null) + from + QChar(QChar::Null) + to;
        if (!before.endsWith(move)) // the step may have been restarted
            SafeFile::write(note.fileName(), (before + move).toUtf8());
    }
}

static QString noteOf(DbIndex catalog) { return MoveNote::path(catalog, QStringLiteral("folder-follows")); }

void FolderFollowers::withdrawMoveNotes(const QString &from, const QString &to)
{
    noteForClosed(to, from);
    for (const DbIndex catalog : DbManager::instance()->mountedCatalogs() + QList<DbIndex>{DbManager::s_tmpDb})
        removeMoveNote(catalog);
}

void FolderFollowers::writeMoveNotes(DbIndex mover, const QString &from, const QString &to)
{
    noteForClosed(from, to);
    for (const DbIndex catalog : SharedPhotos::openCatalogs()) {
        const auto note = [&, catalog = catalog] {
            const DbID node = nodeOf(catalog, from);
            return node.isValid() && SafeFile::write(noteOf(catalog), QStringList{MoveNote::owner(catalog), QString::number(node.id), from, to}.join(QChar::Null).toUtf8());
        };
        if (catalog != mover)
            ifAvailable(note);
    }
}

void FolderFollowers::removeMoveNote(DbIndex catalog) { QFile::remove(noteOf(catalog)); }

static bool followNow(DbIndex catalog, const QString &from, const QString &to)
{
    BUndoData change(catalog);
    if (!FolderFollowers::makeRoom(catalog, from, to) || !change.write(true, [&] { return FolderFollowers::follow(change, from, to); }))
        return false;
    FolderFollowers::movePreviews(catalog, from, to);
    return true;
}

/// True if the folder is at its new place. If a mount point had to stay at the old one, so that both places exist,
/// checks where the catalog's photos are.
static bool hasMoved(const DbID &folder, const QString &from, const QString &to)
{
    if (!QFileInfo::exists(from) || !QFileInfo::exists(to))
        return QFileInfo::exists(to);
    BSqlQuery query(folder.db, false);
    query.exec(QStringLiteral("WITH RECURSIVE Below(id, path) AS (SELECT ?, '/' UNION ALL SELECT P.id, path || P.nodeName || '/' FROM Paths P JOIN Below ON P.parentID = Below.id) "
                              "SELECT path || filename FROM MasterFile JOIN Below ON pathID = Below.id WHERE remove = 0"),
               {folder.id});
    while (query.next())
        if (const bool isThere = QFileInfo::exists(to + query.text(0)); isThere != QFileInfo::exists(from + query.text(0)))
            return isThere;
    return true;
}

static void followWhileClosed(DbIndex catalog)
{
    QFile note(MoveNote::path(catalog, s_whileClosed));
    if (!MoveNote::isOwnedBy(catalog, note.fileName()) || !note.open(QIODevice::ReadOnly))
        return;
    const QStringList lines = QString::fromUtf8(note.readAll()).split(QChar::Null);
    if (QFileInfo::exists(lines.value(lines.size() - 2)) && (CatalogFileMoves::areLeft() || !QFileInfo(lines.last()).dir().exists()))
        return; // some files of the last folder may still have to be moved, or its disk is missing
    for (qsizetype i = 1; i + 1 < lines.size(); i += 2) {
        const QString &from = lines[i], &to = lines[i + 1];
        const DbID folder = nodeOf(catalog, from);
        const bool isLast = i + 3 >= lines.size(); // the program may have ended before this move
        if (folder.isValid() && !(isLast && QFileInfo::exists(from) && !hasMoved(folder, from, to)) && !followNow(catalog, from, to))
            return;
    }
    note.remove();
}

static void finish(DbIndex catalog)
{
    QFile note(noteOf(catalog));
    if (!MoveNote::isOwnedBy(catalog, note.fileName()) || !note.open(QIODevice::ReadOnly))
        return;
    const QStringList lines = QString::fromUtf8(note.readAll()).split(QChar::Null);
    if (lines.size() < 4)
        return;
    const QString &from = lines[2], &to = lines[3];
    if (QFileInfo::exists(from) ? CatalogFileMoves::areLeft() : !QFileInfo::exists(to) || !QFileInfo(from).dir().exists())
        return; // the folder's files may be on two disks, one of which is missing until the next start
    const DbID folder{catalog, lines[1].toULongLong()};
    const bool isMoved = hasMoved(folder, from, to);
    const QString &before = isMoved ? from : to, &now = isMoved ? to : from;
    if (nodeOf(catalog, before) != folder || followNow(catalog, before, now))
        note.remove();
}

void FolderFollowers::finishAll()
{
    const QList<DbIndex> catalogs = SharedPhotos::openCatalogs();
    for (const DbIndex catalog : catalogs)
        ifAvailable([catalog] { CatalogFileMoves::finish(catalog); });
    for (const DbIndex catalog : catalogs)
        ifAvailable([catalog] {
            followWhileClosed(catalog);
            finish(catalog);
        });
}

void FolderFollowers::finishSoon()
{
    if (!QDir(MoveNote::folder()).isEmpty()) // otherwise the next step, or closing the program, would wait for nothing
        Commander::the()->read(finishAll, [] {});
}
