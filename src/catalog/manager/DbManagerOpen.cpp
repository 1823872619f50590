// DbManager: opens catalogs and assigns their slots.
#include "catalog/connections/BSqlQuery.h"
#include "catalog/connections/CatalogFailure.h"
#include "catalog/connections/CatalogFolder.h"
#include "catalog/connections/ThreadedDbConnection.h"
#include "catalog/manager/DbManager.h"
#include "catalog/manager/OpeningNote.h"
#include "catalog/moves/CatalogFileMoves.h"
#include "catalog/moves/FolderRename.h"
#include "catalog/tables/CatalogTables.h"
#include "core/application/GuiThread.h"
#include "core/application/UserPrompt.h"
#include "core/files/FileUtils.h"
#include "core/values/BError.h"
#include "tasks/requestors/SettingsRequestor.h"

#include <QDir>
#include <QFileInfo>
#include <QThread>

struct DbManager::Opening
{
    DbSpec spec;
    bool create = false;
    bool isCache = false; ///< not derived from the name, which users choose freely
    /// Called last, when the catalog is open. May complete `spec`, or return false to refuse the catalog.
    std::function<bool(DbSpec &spec)> accept;
};

namespace {

class OpeningMark
{
public:
    explicit OpeningMark(std::atomic<int> &count) : m_count(count) { ++m_count; }
    ~OpeningMark() { --m_count; }

private:
    std::atomic<int> &m_count;
};

}

static QUuid guidInCatalog(DbIndex index)
{
    return QUuid(CatalogTables::instance().infoTable.property(index, QStringLiteral("guid")).toString());
}

/// Gives up the slot of a catalog that was moved, or changed by another copy of the program, since it was closed here, or
/// of which the user opens a copy. The catalog gets a new slot, because the data in memory belongs to the old one.
void DbManager::abandonSlot(DbIndex index)
{
    threadedConnection(index)->giveUp();
    const std::lock_guard lock(m_specLock);
    m_slots[index].open = false;
}

/// Called for a catalog that was found in another folder. False if the slot is in use, and its own files still exist.
bool DbManager::giveUpIfOutdated(DbIndex index)
{
    const bool isInUse = isMounted(index) || index == s_tmpDb; // otherwise, the user has closed it, and opens a copy now
    if (isInUse && threadedConnection(index)->files() != ThreadedDbConnection::Changed)
        return false;
    while (!isInUse && !isGuiThread() && SettingsRequestor::instance()->isWriting(index))
        QThread::msleep(100); // the last edits belong to the closed catalog
    abandonSlot(index);
    return true;
}

/// Returns the slot of the catalog in a folder, or 0. Ignores a slot whose disk is missing while another disk is
/// mounted at the same path, because that slot waits for its own disk.
DbIndex DbManager::slotOfFolder(const QString &folder)
{
    std::vector<DbSpec> open;
    {
        const std::lock_guard lock(m_specLock);
        for (const Slot &slot : m_slots)
            if (slot.open)
                open.push_back(slot.spec);
    }
    for (const DbSpec &catalog : open) {
        if (!isSameFile(catalog.folder, folder))
            continue;
        const auto files = threadedConnection(catalog.index)->files();
        if (files == ThreadedDbConnection::Same)
            return catalog.index;
        if (files == ThreadedDbConnection::Changed)
            abandonSlot(catalog.index);
    }
    return 0;
}

/// Slot 1 is reserved for the cache: to all other classes, its index means photos that are in no catalog.
void DbManager::placeSlot(const DbSpec &spec, std::unique_ptr<ThreadedDbConnection> connection)
{
    const std::lock_guard lock(m_specLock);
    if (spec.index == m_slots.size())
        m_slots.emplace_back();
    Slot &slot = m_slots[spec.index];
    slot.spec = spec;
    slot.connection = std::move(connection);
}

void DbManager::dropSlot(const DbSpec &spec)
{
    Slot dropped;
    const std::lock_guard lock(m_specLock);
    if (spec.index >= m_slots.size())
        return;
    dropped = std::exchange(m_slots[spec.index], Slot());
    if (spec.index > 1)
        m_slots.pop_back();
}

DbIndex DbManager::fillSlot(Opening &opening)
{
    DbSpec &spec = opening.spec;
    const OpeningNote note(spec.folder);
    spec.index = opening.isCache ? 1 : specCount();
    const QUuid station = stationId();
    // The same catalog may be open here by another path, for example if its disk is mounted twice.
    const bool wasOurs = !station.isNull() && CatalogFolder(spec.folder).lockHolder() == station;
    if (!lockCatalog(spec))
        return 0;
    bool sound = updateDbFileFormat(spec);
    const CatalogFolder folder(spec.folder);
    if (const QString linked = folder.linkedFile(); sound && !opening.isCache && !linked.isEmpty()) {
        reportOpenError(QObject::tr("Catalog Unavailable"),
                        tr("The catalog %1 can't be opened, as its file %2 is only a link. Put the file itself in that place.").arg(spec.localName, linked),
                        tr("a file is only a link"));
        sound = false;
    }
    if (sound) {
        auto made = std::make_unique<ThreadedDbConnection>(spec.folder, station, opening.isCache);
        ThreadedDbConnection &connection = *made;
        placeSlot(spec, std::move(made));
        bool isReadable = false;
        try {
            isReadable = connection.open(opening.create) && (opening.create || !guidInCatalog(spec.index).isNull());
            sound = isReadable && (opening.create ? AssetDB::initializeDb(spec.index, spec) : AssetDB::validateDb(spec.index))
                && (!opening.accept || opening.accept(spec));
        } catch (const BError &error) {
            error.printMessage();
            sound = false;
        }
        if (!sound) {
            const bool mayBeDamaged = !isReadable || connection.mayBeDamaged();
            connection.closeWhenUnused(!wasOurs);
            dropSlot(spec);
            // Damage is only reported for catalogs: a folder that the user has chosen may not contain one.
            if (opening.create)
                folder.removeFiles();
            else if (mayBeDamaged && !opening.isCache && !isGuiThread() && (folder.isThere() || !spec.guid.isNull()))
                tellOfDamage(spec, folder.damagedFile());
        }
    }
    if (!sound) {
        if (!wasOurs)
            folder.unlock(station);
        return 0;
    }
    {
        const std::lock_guard lock(m_specLock);
        Slot &slot = m_slots[spec.index];
        slot.spec = spec;
        slot.open = true;
        slot.connection->setGuid(spec.guid);
    }
    loadPathRemappings(spec.index);
    CatalogFileMoves::finish(spec.index, true);
    FolderRename::finish(spec.index);
    if (opening.isCache)
        purgeRemoved(spec);
    return spec.index;
}

/// Opens the catalog of a slot again. After unmounting, it may have been closed, and locked by another station.
DbIndex DbManager::reopenSlot(DbIndex index)
{
    const DbSpec catalog = spec(index);
    auto *const slot = threadedConnection(index);
    if (slot->open(false))
        return index;
    if (slot->files() == ThreadedDbConnection::Same && lockCatalog(catalog)) // if not, the user knows why
        CatalogFolder(catalog.folder).unlock(stationId()); // as the catalog stays closed
    return 0;
}

/// Reads a catalog's row in the root database. The id is 0 if there is none.
DbSpec DbManager::listedSpec(quint64 id)
{
    BSqlQuery query(m_rootDb, false);
    if (!query.exec(QStringLiteral("select localName, name, guid, url from DB where id = ?"), {id}) || !query.next())
        return {0, 0, {}, {}, {}, {}};
    return {0, id, query.text(0), query.text(1), QUuid(query.text(2)), query.text(3)};
}

/// True if a folder is missing or empty. The mount point of a missing disk may exist, but is empty.
static bool isAway(const QString &folder)
{
    const QFileInfo info(folder);
    return !info.exists() || (info.isDir() && QDir(folder).isEmpty());
}

QList<DbSpec> DbManager::closedCatalogs()
{
    QList<DbSpec> closed;
    const QList<DbIndex> open = openCatalogs();
    BSqlQuery query(m_rootDb, false);
    query.exec(QStringLiteral("select id from DB"), {});
    while (query.next())
        if (const DbSpec catalog = listedSpec(query.number(0)); catalog.id != cacheId() && !open.contains(indexOf(catalog.guid)))
            closed += catalog;
    return closed;
}

DbIndex DbManager::open(quint64 id)
{
    const OpeningMark opening(m_opening);
    Opening known;
    DbSpec &spec = known.spec;
    spec = listedSpec(id);
    if (!spec.id)
        return 0;
    const auto tellOfOther = [&spec] {
        reportOpenError(tr("Catalog Not Found"),
                        tr("The catalog named %1 (%2:%3) is different from the original catalog created in this location. The catalog will not be used.  "
                           "If you would like to use the new catalog, please reopen it.")
                            .arg(spec.localName, spec.name, spec.folder),
                        tr("another catalog in its place"));
    };
    if (const DbIndex open = slotOfFolder(spec.folder)) {
        if (this->spec(open).guid == spec.guid)
            return reopenSlot(open);
        // Two disks are mounted here in turn. The files of the open catalog must not be opened by another connection.
        tellOfOther();
        return 0;
    }

    known.isCache = id == cacheId();
    known.accept = [this, tellOfOther, isCache = known.isCache](DbSpec &found) {
        const QUuid guid = guidInCatalog(found.index);
        if (isCache && guid != found.guid) { // the list of catalogs comes from a backup that left out the cache
            BSqlQuery(m_rootDb, true).exec(QStringLiteral("update DB set guid = ? where id = ?"), {guid.toString(), found.id});
            found.guid = guid;
        }
        if (guid == found.guid)
            return !checkAlreadyActive(found);
        tellOfOther();
        return false;
    };
    if (!known.isCache && isAway(spec.folder)) {
        if (const WaitingCatalog waiting = away(spec); !OpenErrorCatcher::note(waiting.reason, waiting.brief))
            UserPrompt::instance().warn(tr("Catalog Missing"), tr("Could not locate the catalog: %1 (%2:%3)").arg(spec.localName, spec.name, spec.folder));
        return 0;
    }
    return fillSlot(known);
}

DbIndex DbManager::open(const BString &path, bool registerIfNew)
{
    const OpeningMark opening(m_opening);
    return openFolder(path, registerIfNew);
}

DbIndex DbManager::openFolder(const BString &path, bool registerIfNew)
{
    if (!QFileInfo::exists(path))
        return 0;
    const auto tellInUse = [&](const DbSpec &other, const QString &name) {
        if (isDamaged(other.index))
            tellOfDamage(other, threadedConnection(other.index)->damagedFile());
        else if (isMounted(other.index))
            reportOpenError(tr("Catalog in Use"),
                            tr("The catalog (\"%1\" @ %2) is already in use as \"%3\" (\"%4\" @ %5).")
                                .arg(name, path, other.localName, other.name, other.folder),
                            tr("open from another folder"));
    };
    if (const DbIndex open = slotOfFolder(path)) {
        tellInUse(spec(open), spec(open).name);
        return reopenSlot(open);
    }

    Opening found;
    found.spec.folder = path;
    found.spec.localName = found.spec.name = QFileInfo(path).fileName();
    DbIndex elsewhere = 0;
    found.accept = [&](DbSpec &spec) {
        const QVariant name = CatalogTables::instance().infoTable.property(spec.index, QStringLiteral("dbname"));
        spec.guid = guidInCatalog(spec.index);
        if (spec.guid.isNull() || !name.isValid())
            return false;
        spec.localName = spec.name = name.toString();
        if (const DbSpec other = this->spec(spec.guid); other != DbSpec::Invalid && !giveUpIfOutdated(other.index)) {
            tellInUse(other, spec.name);
            elsewhere = other.index;
            return false;
        }
        BSqlQuery query(m_rootDb, true);
        query.exec(QStringLiteral("select id, localName, name from DB where guid = ? and url = ?"),
                   {spec.guid.toString(), spec.folder});
        if (query.next()) {
            spec.id = query.value(0).toULongLong();
            spec.localName = query.value(1).toString();
            spec.name = query.value(2).toString();
            return true;
        }
        query.exec(QStringLiteral("delete from DB where guid = ?"), {spec.guid.toString()});
        spec.id = registerIfNew ? registerCatalog(spec) : 0;
        return spec.id != 0;
    };
    const DbIndex index = fillSlot(found);
    return elsewhere ? reopenSlot(elsewhere) : index;
}

quint64 DbManager::registerCatalog(const DbSpec &spec)
{
    BSqlQuery query(m_rootDb, true);
    if (query.exec(QStringLiteral("select id from DB where guid = ?"), {spec.guid.toString()}) && query.next())
        return query.value(0).toULongLong();
    const bool added = query.exec(
        QStringLiteral("insert into DB (localName, name, guid, url, mounted) values (?, ?, ?, ?, 'true')"),
        {spec.localName, spec.name, spec.guid.toString(), spec.folder});
    return added ? quint64(query.lastInsertId()) : 0;
}

DbIndex DbManager::open(const BString &localName, const BString &name, const QUuid &guid, const BString &url,
                        bool registerInRoot, bool keepOpen, bool create)
{
    const OpeningMark opening(m_opening);
    if (create && QFileInfo::exists(CatalogFolder(url).file(CatalogFolder::mainFile)))
        return openFolder(url, registerInRoot);
    if (const DbIndex open = slotOfFolder(url); open && !create) // with `create`, that slot waits for its own disk
        return reopenSlot(open);
    Opening wanted;
    wanted.spec = {0, 0, localName, name, guid, url};
    wanted.create = create;
    wanted.isCache = keepOpen;
    wanted.accept = [&](DbSpec &spec) {
        if (!create)
            spec.guid = guidInCatalog(spec.index);
        if (registerInRoot)
            spec.id = registerCatalog(spec);
        return !registerInRoot || spec.id != 0;
    };
    return fillSlot(wanted);
}
