#include "Asset/watch/ThumbPathAsset.h"

#include "Asset/master/ImageMasterAllocator.h"
#include "Asset/master/ImageMasterAsset.h"
#include "Asset/sidecar/SidecarFiles.h"
#include "catalog/connections/BSqlQuery.h"
#include "catalog/connections/CatalogFailure.h"
#include "catalog/manager/DbManager.h"
#include "catalog/tables/CatalogTables.h"
#include "tasks/assets/EndRun.h"

#include <QDir>
#include <QFileInfo>

ThumbPathAsset::ThumbPathAsset(ShownPhotos *view) : Asset({}, s_allocator), m_view(view) {}

void ThumbPathAsset::forgetView()
{
    std::lock_guard lock(m_viewLock);
    m_view = nullptr;
}

void ThumbPathAsset::restart()
{
    std::lock_guard list(*waitList());
    m_valid = false;
    m_again = true;
    waitRedispatchLocked();
}

namespace {

struct ShownFile
{
    DbID version;
    MasterFileTableItem row;
    bool isSidecarDue = false;
};

/// Reads files in one query, without the photos' assets. For a whole catalog, these would keep a core busy for long.
std::vector<ShownFile> filesOf(DbIndex catalog, const QStringList &versions)
{
    std::vector<ShownFile> files;
    BSqlQuery query(catalog, false);
    // "+" prevents SQLite from scanning all files
    query.exec(QStringLiteral("SELECT V.id, F.id, F.pathId, F.filename, F.fileDate, F.xmpDate, S.modifiedDate > F.xmpDate FROM Version V JOIN MasterFile F ON "
                              "F.id = V.masterID JOIN Settings S ON S.id = V.settingID WHERE +F.remove = 0 AND V.id IN (%1)").arg(versions.join(u',')));
    while (query.next()) {
        ShownFile &file = files.emplace_back();
        file.version = {catalog, query.number(0)};
        file.row.id = {catalog, query.number(1)};
        file.row.path.id = {catalog, query.number(2)};
        file.row.filename = query.text(3);
        file.row.fileDate = query.text(4);
        file.row.xmpDate = query.text(5);
        file.isSidecarDue = query.number(6) && ImageMasterAsset::sidecarsWanted(catalog);
    }
    return files;
}

/// The files to watch, and those that have changed already.
struct LookedAt
{
    void add(const ShownFile &file, const QList<HID> &entries);

    QList<FileWatcher::WatchedFile> files;
    QList<FileWatcher::ChangedFile> changed;

private:
    QHash<DbID, QString> m_folders;
};

void LookedAt::add(const ShownFile &file, const QList<HID> &entries)
{
    const MasterFileTableItem &row = file.row;
    QString &folder = m_folders[row.path.id];
    if (folder.isEmpty())
        folder = DbManager::instance()->expandFilesystemPath(row.id.db, CatalogTables::instance().pathTable.getNameRecursive(row.path.id));
    const QString path = QDir(folder).absoluteFilePath(row.filename);
    const bool isShared = ImageMasterAsset::sidecarsWanted(row.id.db); // others may edit the photo through its sidecar
    const QString sidecar = isShared ? SidecarFiles::own(path) : QString();
    const QDateTime date = MasterFileTable::readFileDate(path);
    if (const AssetPtr<ImageMasterAsset> master = livingMaster(row.id))
        master->fileExistsHint(date.isValid()); // shown by its thumbnail
    // The mount point of a missing disk is empty
    const bool isDiskAway = row.id.db == DbManager::s_tmpDb && !date.isValid() && QDir(folder).isEmpty();
    const bool isChanged = !isDiskAway
        && (!MasterFileTable::isSameDate(row.fileDate, date) || (isShared && !MasterFileTable::isSameDate(row.xmpDate, MasterFileTable::readXmpDate(path))));
    for (const HID &entry : entries) {
        files.append({entry, file.version, path, sidecar});
        if (isChanged)
            changed.append({entry, QFileInfo(path).path(), row.filename});
    }
    if (file.isSidecarDue) { // as after a crash: loading the photo schedules its sidecar
        AutoUser user;
        if (const AssetPtr<ImageMasterAsset> master{ImageMasterAllocator::instance()->findAsset(row.id)})
            master->waitBlock(user);
    }
}

}

/// Returns false if nothing is left to do.
bool ThumbPathAsset::watchUnwatched()
{
    QMap<HID, DbID> shown;
    {
        std::lock_guard lock(m_viewLock);
        if (m_view)
            shown = m_view->unwatched();
    }
    if (shown.isEmpty())
        return false;
    QMultiHash<DbID, HID> entries;
    QMap<DbIndex, QStringList> versions;
    for (const auto &[entry, version] : shown.asKeyValueRange()) {
        entries.insert(version, entry);
        versions[version.db] += QString::number(version.id);
    }
    LookedAt found;
    for (const auto &[catalog, ids] : versions.asKeyValueRange())
        ifAvailable([&, catalog = catalog, &ids = ids] {
            for (const ShownFile &file : filesOf(catalog, ids))
                found.add(file, entries.values(file.version));
        });
    std::lock_guard lock(m_viewLock);
    if (m_view && !found.changed.isEmpty())
        FileWatcher::instance()->importItems(found.changed);
    if (m_view && !found.files.isEmpty())
        FileWatcher::instance()->addItems(found.files);
    return m_view;
}

TMReturnStatus ThumbPathAsset::run()
{
    while (true) {
        m_again = false;
        if (watchUnwatched())
            continue;
        std::unique_lock list(*waitList());
        if (m_again)
            continue;
        m_valid = true;
        return endRun(list);
    }
}
