#include "Commands/catalog/FolderFollowers.h"

#include "Asset/container/CatalogFolders.h"
#include "Asset/import/SharedPhotos.h"
#include "Commands/Commander.h"
#include "Commands/catalog/EntryMoves.h"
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

/// The folder's row in the catalog, or that of the one which repeats its path. Not valid if there is neither.
static DbID nodeOf(DbIndex catalog, const QString &folder)
{
    PathTableItem node;
    const auto isNode = [&](const QString &stored) { return CatalogTables::instance().pathTable.doesPathExist(node, catalog, stored); };
    return isNode(storedPath(catalog, folder)) || isNode(shownPath(folder)) ? node.id : DbID();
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

static constexpr char s_whileClosed[] = "folders-moved";

/// What a closed catalog knows can't be asked: so it gets all moves in their order.
static void noteForClosed(const QString &from, const QString &to)
{
    for (const DbSpec &catalog : DbManager::instance()->closedCatalogs()) {
        QFile note(MoveNote::path(catalog.guid, s_whileClosed));
        const QString before = note.open(QIODevice::ReadOnly) ? QString::fromUtf8(note.readAll()) : QString(catalog.folder);
        const QString move = QChar(QChar::Null) + from + QChar(QChar::Null) + to;
        if (!before.endsWith(move)) // a step may begin anew
            SafeFile::write(note.fileName(), (before + move).toUtf8());
    }
}

static QString noteOf(DbIndex catalog) { return MoveNote::path(catalog, QStringLiteral("folder-follows")); }

void FolderFollowers::dontExpect(const QString &from, const QString &to)
{
    noteForClosed(to, from);
    for (const DbIndex catalog : DbManager::instance()->mountedCatalogs() + QList<DbIndex>{DbManager::s_tmpDb})
        settled(catalog);
}

void FolderFollowers::expect(DbIndex mover, const QString &from, const QString &to)
{
    noteForClosed(from, to);
    for (const DbIndex catalog : SharedPhotos::openCatalogs()) {
        const auto note = [&, catalog = catalog] {
            const DbID node = nodeOf(catalog, from);
            return node.isValid() && SafeFile::write(noteOf(catalog), QStringList{MoveNote::owner(catalog), QString::number(node.id), from, to}.join(QChar::Null).toUtf8());
        };
        if (catalog != mover)
            ifAtHand(note);
    }
}

void FolderFollowers::settled(DbIndex catalog) { QFile::remove(noteOf(catalog)); }

static bool followNow(DbIndex catalog, const QString &from, const QString &to)
{
    BUndoData change(catalog);
    if (!FolderFollowers::makeRoom(catalog, from, to) || !change.write(true, [&] { return FolderFollowers::follow(change, from, to); }))
        return false;
    FolderFollowers::movePreviews(catalog, from, to);
    return true;
}

static void followWhileClosed(DbIndex catalog)
{
    QFile note(MoveNote::path(catalog, s_whileClosed));
    if (CatalogFileMoves::areLeft(false) || !MoveNote::isOwnedBy(catalog, note.fileName()) || !note.open(QIODevice::ReadOnly))
        return;
    const QStringList lines = QString::fromUtf8(note.readAll()).split(QChar::Null);
    for (qsizetype i = 1; i + 1 < lines.size(); i += 2) {
        const bool isCutOff = i + 3 >= lines.size() && QFileInfo::exists(lines[i]) && !QFileInfo::exists(lines[i + 1]); // the program has ended before the last one
        if (!isCutOff && FolderFollowers::knows(catalog, lines[i]) && !followNow(catalog, lines[i], lines[i + 1]))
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
    const bool isMoved = QFileInfo::exists(lines.value(3)), isStill = QFileInfo::exists(lines.value(2));
    if (CatalogFileMoves::areLeft(isStill))
        return; // a part of the folder may still be on each of two disks
    if (isMoved == isStill) {
        if (isMoved) // else its disk may be there at the next start
            note.remove();
        return;
    }
    const QString from = lines[isMoved ? 2 : 3], to = lines[isMoved ? 3 : 2];
    if (nodeOf(catalog, from) != DbID{catalog, lines[1].toULongLong()} || followNow(catalog, from, to))
        note.remove();
}

void FolderFollowers::finishAll()
{
    const QList<DbIndex> catalogs = SharedPhotos::openCatalogs();
    for (const DbIndex catalog : catalogs)
        ifAtHand([catalog] { CatalogFileMoves::finish(catalog); });
    for (const DbIndex catalog : catalogs)
        ifAtHand([catalog] {
            followWhileClosed(catalog);
            finish(catalog);
        });
}

void FolderFollowers::finishSoon()
{
    if (!QDir(MoveNote::folder()).isEmpty()) // else the user's next step, or closing, would wait for nothing
        Commander::the()->read(finishAll, [] {});
}
