#include "Asset/import/SharedPhotos.h"

#include "Asset/import/PhotoRefresh.h"
#include "catalog/connections/BSqlQuery.h"
#include "catalog/connections/DbManager.h"
#include "catalog/tables/CatalogTables.h"

#include <QFileInfo>

static void takeOverFolder(DbIndex catalog, const QString &folder, const QStringList &names)
{
    PathTableItem path;
    if (!CatalogTables::instance().pathTable.doesPathExist(path, catalog, DbManager::instance()->compressFilesystemPath(catalog, folder)))
        return;
    QList<MasterFileTableItem> known;
    {
        BSqlQuery query(catalog, false);
        query.exec(QStringLiteral("SELECT id, filename, fileDate, xmpDate FROM MasterFile WHERE pathId = ? AND remove = 0"), {path.id.id});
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
        const QString file = folder + u'/' + photo.filename;
        if (wanted.contains(photo.filename) && MasterFileTable::isSameDate(photo.fileDate, MasterFileTable::readFileDate(file)) // else an import looks whose file it is
            && !MasterFileTable::isSameDate(photo.xmpDate, MasterFileTable::readXmpDate(file)))
            refreshPhoto(photo.id);
    }
}

bool SharedPhotos::isKnownElsewhere(DbIndex own, const QString &photo, const QDateTime &sidecar)
{
    const QFileInfo file(photo);
    QList<DbIndex> catalogs = DbManager::instance()->mountedCatalogs();
    catalogs += DbManager::s_tmpDb;
    catalogs.removeAll(own);
    return std::ranges::any_of(catalogs, [&](DbIndex catalog) {
        MasterFileTableItem row(file.fileName(), {}, {});
        return CatalogTables::instance().pathTable.doesPathExist(row.path, catalog, DbManager::instance()->compressFilesystemPath(catalog, file.path()))
            && CatalogTables::instance().masterFileTable.getItem(row) && MasterFileTable::isSameDate(row.xmpDate, sidecar);
    });
}

void SharedPhotos::takeOver(const QList<DbIndex> &catalogs, const QSet<QString> &photos)
{
    QMap<QString, QStringList> folders;
    for (const QString &photo : photos)
        folders[QFileInfo(photo).path()] += QFileInfo(photo).fileName();
    for (const DbIndex catalog : catalogs)
        for (const auto &[folder, names] : folders.asKeyValueRange())
            takeOverFolder(catalog, folder, names);
}

void SharedPhotos::takeOverBrowsed(DbIndex catalog)
{
    QMap<quint64, QStringList> folders;
    {
        BSqlQuery query(DbManager::s_tmpDb, false);
        query.exec(QStringLiteral("SELECT pathId, filename FROM MasterFile WHERE remove = 0 AND xmpDate != ''"));
        while (query.next())
            folders[query.number(0)] += query.text(1);
    }
    for (const auto &[folder, names] : folders.asKeyValueRange()) {
        const BString path = CatalogTables::instance().pathTable.getNameRecursive({DbManager::s_tmpDb, folder});
        takeOverFolder(catalog, DbManager::instance()->expandFilesystemPath(DbManager::s_tmpDb, path), names);
    }
}
