// DbManager: locks catalogs, and shows or hides them.
#include "catalog/connections/BSqlQuery.h"
#include "catalog/connections/CatalogFailure.h"
#include "catalog/connections/CatalogFolder.h"
#include "catalog/connections/ThreadedDbConnection.h"
#include "catalog/manager/DbManager.h"
#include "catalog/tables/CatalogTables.h"
#include "core/application/UserPrompt.h"
#include "core/files/DiskRoom.h"

QUuid DbManager::stationId()
{
    return QUuid(CatalogTables::instance().infoTable.property(m_rootDb, QStringLiteral("StationID")).toString());
}

bool DbManager::lockCatalog(const DbSpec &spec)
{
    const QUuid station = stationId();
    const CatalogFolder folder(spec.folder);
    qDebug() << "Locking catalog: " << spec.url() << "for station: " << station.toString();
    QUuid holder;
    switch (folder.lock(station, &holder)) {
    case CatalogFolder::LockMade:
    case CatalogFolder::LockIsOurs:
        return true;
    case CatalogFolder::NoFolder:
        return false;
    case CatalogFolder::LockIsTaken:
        reportOpenError(
            QObject::tr("Catalog in Use"),
            QObject::tr("The catalog: %1 (%2:%3) is currently being used by another copy of Glintmark 2 %4 and cannot be "
                        "opened.  If you know that the other station no longer requires this catalog, you can manually "
                        "remove the following lock file:\n%5.")
                .arg(spec.localName, spec.name, spec.folder, holder.toString(), folder.lockFile()),
            tr("in use elsewhere"));
        return false;
    case CatalogFolder::LockFailed:
        if (!isDiskFull(spec.folder))
            break;
        const QString text = tr("The disk with the catalog %1 (%2) is full. Free some space there to open the catalog.")
                                 .arg(spec.localName, spec.folder);
        if (UserPrompt::instance().tryAgain(tr("Disk Full"), text, tr("Leave It Closed")))
            return lockCatalog(spec);
        OpenErrorCatcher::note(text, tr("disk full"));
        return false;
    }
    reportOpenError(QObject::tr("Catalog Unavailable"),
                    QObject::tr("The catalog: %1 (%2:%3) cannot be locked and will not be opened.").arg(spec.localName, spec.name, spec.folder),
                    tr("can't be written to"));
    return false;
}

bool DbManager::checkAlreadyActive(const DbSpec &spec)
{
    const DbSpec other = this->spec(spec.guid);
    if (other == DbSpec::Invalid || giveUpIfOutdated(other.index))
        return false;
    reportOpenError(tr("Catalog in Use"),
                    tr("The catalog, %1 (%2:%3) is already in use as %4 (%5:%6).")
                        .arg(spec.localName, spec.name, spec.folder, other.localName, other.name, other.folder),
                    tr("open from another folder"));
    return true;
}

void DbManager::storeMounted(quint64 id, bool mounted)
{
    BSqlQuery query(m_rootDb, true);
    query.exec(QStringLiteral("update DB set mounted = ? where id = ?"), {mounted ? QStringLiteral("true") : QStringLiteral("false"), id});
}

void DbManager::mount(DbIndex index)
{
    if (!index)
        return;
    storeMounted(spec(index).id, true);
    showMounted(index);
}

void DbManager::showMounted(DbIndex index)
{
    if (!index)
        return;
    // The same catalog may have an old slot, if a backup has replaced it or another copy of the program has changed it.
    for (const DbIndex other : mountedCatalogs())
        if (other != index && guid(other) == guid(index))
            hideMounted(other);
    {
        const std::lock_guard lock(m_specLock);
        if (m_mounted.contains(index))
            return;
        m_mounted.append(index);
        m_waiting.removeIf([&guid = m_slots[index].spec.guid](const WaitingCatalog &waiting) { return waiting.spec.guid == guid; });
    }
    emit databaseMounted(index);
}

bool DbManager::hideMounted(DbIndex index)
{
    {
        const std::lock_guard lock(m_specLock);
        if (!m_mounted.removeOne(index))
            return false;
    }
    emit databaseUnmounted(index);
    return true;
}

void DbManager::unmount(DbIndex index)
{
    storeMounted(spec(index).id, false);
    if (hideMounted(index))
        threadedConnection(index)->closeWhenUnused();
}

void DbManager::unlockAllCatalogs()
{
    for (DbIndex index = 1; index < specCount(); ++index)
        if (auto *const catalog = threadedConnection(index))
            catalog->closeWhenUnused();
}
