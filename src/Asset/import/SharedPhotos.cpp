#include "Asset/import/SharedPhotos.h"

#include "Asset/container/PathAllocator.h"
#include "Asset/import/PhotoOfFile.h"
#include "Asset/import/PhotoRefresh.h"
#include "Asset/master/ImageMasterAsset.h"
#include "Asset/sidecar/SidecarFiles.h"
#include "catalog/connections/BSqlQuery.h"
#include "catalog/connections/CatalogFailure.h"
#include "catalog/manager/DbManager.h"
#include "catalog/tables/CatalogTables.h"
#include "options/keys/ExifFields.h"
#include "settings/model/NewSettingsItem.h"
#include "settings/store/SettingsHistoryRecord.h"
#include "tasks/manager/AssetManager.h"

#include <QCoreApplication>
#include <QDir>
#include <QFileInfo>

QList<DbIndex> SharedPhotos::openCatalogs() { return DbManager::instance()->openCatalogs() + QList<DbIndex>{DbManager::s_tmpDb}; }

static void takeOverFolder(DbIndex catalog, const QString &folder, const QStringList &names)
{
    QList<MasterFileTableItem> known;
    for (const DbID &path : PathAllocator::instance()->knownFolders(folder, catalog)) {
        BSqlQuery query(catalog, false);
        query.exec(QStringLiteral("SELECT id, filename, fileDate, xmpDate FROM MasterFile WHERE pathId = ? AND remove = 0"), {path.id});
        while (query.next()) {
            MasterFileTableItem &photo = known.emplace_back();
            photo.id = {catalog, query.number(0)};
            photo.filename = query.text(1);
            photo.fileDate = query.text(2);
            photo.xmpDate = query.text(3);
        }
    }
    const QSet<QString> wanted(names.begin(), names.end());
    for (const MasterFileTableItem &photo : std::as_const(known)) {
        if (!wanted.contains(photo.filename))
            continue;
        const QString file = folder + u'/' + photo.filename;
        SidecarFiles::makeDateUnique(SidecarFiles::own(file));
        // If the photo itself has changed, an import finds out whose file it is
        if (MasterFileTable::isSameDate(photo.fileDate, MasterFileTable::readFileDate(file))
            && !MasterFileTable::isSameDate(photo.xmpDate, MasterFileTable::readXmpDate(file)))
            refreshPhoto(photo.id);
    }
}

QList<MasterFileTableItem> SharedPhotos::rowsElsewhere(DbIndex own, const QString &photo)
{
    const QFileInfo file(photo);
    QList<MasterFileTableItem> rows;
    for (const DbIndex catalog : openCatalogs()) {
        const auto find = [&] {
            for (const DbID &folder : PathAllocator::instance()->knownFolders(file.path(), catalog))
                if (MasterFileTableItem row(file.fileName(), folder, {}); CatalogTables::instance().masterFileTable.getItem(row) && hasItsFile(row, photo))
                    rows += row;
        };
        if (catalog != own)
            ifAvailable(find);
    }
    return rows;
}

AssetPtr<ImageMasterAsset> SharedPhotos::withUnwrittenEdits(DbIndex own, const QString &photo, AutoUser &user)
{
    for (const MasterFileTableItem &row : rowsElsewhere(own, photo))
        if (const AssetPtr<ImageMasterAsset> master = AssetManager::instance()->getAsset(row.id); master && master->hasUnwrittenEdits())
            return master->waitBlock(user) == 0 ? master : AssetPtr<ImageMasterAsset>();
    return {};
}

QString SharedPhotos::stepsElsewhere(DbIndex own, const QString &photo, const QDateTime &sidecar, const QList<NewSettingsItem> &change)
{
    const QList<MasterFileTableItem> others = rowsElsewhere(own, photo);
    const auto writer = std::ranges::find_if(others, [&](const MasterFileTableItem &row) { return MasterFileTable::isSameDate(row.xmpDate, sidecar); });
    if (writer == others.end())
        return {};
    const DbID master = writer->id;
    QMap<qint64, QString> steps;
    BSqlQuery query(master.db, false);
    for (const NewSettingsItem &row : change) {
        query.exec(QStringLiteral("SELECT R.revision, R.newValue, R.revision > S.currentHistory, EXISTS (SELECT 1 FROM History O WHERE O.settingsID = S.id AND "
                                  "O.revision = R.revision AND O.name = ? AND coalesce(O.newValue, '') = '') FROM Version V JOIN Settings S ON S.id = V.settingID JOIN "
                                  "History H ON H.settingsID = S.id JOIN Revision R ON R.revision = H.revision WHERE V.masterID = ? AND H.layer = ? AND "
                                  "H.name = ? AND CASE WHEN R.revision > S.currentHistory THEN H.oldValue ELSE H.newValue END = ? AND H.remove = 0 ORDER "
                                  "BY R.revision DESC LIMIT 1"),
                   {SettingsHistoryRecord::fromSidecar, master.id, row.layer, row.name, row.value});
        if (query.next() && !query.number(3)) // column 3: that catalog has taken over the change itself
            steps.insert(qint64(query.number(0)), query.number(2) ? QCoreApplication::translate("BUndoStack", "Undo: ") + query.text(1) : query.text(1));
    }
    return QStringList(steps.values()).join(QLatin1String(", "));
}

void SharedPhotos::takeOver(const QList<DbIndex> &catalogs, const QSet<QString> &photos)
{
    QMap<QString, QStringList> folders;
    for (const QString &photo : photos)
        folders[QFileInfo(photo).path()] += QFileInfo(photo).fileName();
    const QList<DbIndex> open = openCatalogs();
    for (const auto &[folder, names] : folders.asKeyValueRange()) {
        const auto knows = [&folder = folder](DbIndex catalog) {
            return ifAvailable([&] { return !PathAllocator::instance()->knownFolders(folder, catalog).isEmpty(); });
        };
        if (std::ranges::count_if(open, knows) < 2)
            continue; // only the catalog that has written the sidecars has these photos
        for (const DbIndex catalog : open)
            if (catalogs.contains(catalog))
                ifAvailable([&, &folder = folder, &names = names] { takeOverFolder(catalog, folder, names); });
    }
}

static void takeOverFrom(DbIndex other, DbIndex catalog)
{
    QMultiHash<quint64, QString> folders;
    {
        BSqlQuery query(other, false);
        query.exec(QStringLiteral("SELECT pathId, filename FROM MasterFile WHERE remove = 0 AND xmpDate != ''"));
        while (query.next())
            folders.insert(query.number(0), query.text(1));
    }
    for (const quint64 folder : folders.uniqueKeys()) {
        const BString path = CatalogTables::instance().pathTable.getNameRecursive({other, folder});
        takeOverFolder(catalog, DbManager::instance()->expandFilesystemPath(other, path), folders.values(folder));
    }
}

void SharedPhotos::takeOverAll(DbIndex catalog)
{
    for (const DbIndex other : openCatalogs())
        if (other != catalog)
            ifAvailable([&] { takeOverFrom(other, catalog); });
}
