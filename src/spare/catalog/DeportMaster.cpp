#include "spare/catalog/DeportMaster.h"

#include "Asset/container/CatalogFolders.h"
#include "Asset/container/PathAsset.h"
#include "Asset/master/ImageMasterAsset.h"
#include "Asset/version/VersionAllocator.h"
#include "Asset/version/VersionAsset.h"
#include "catalog/tables/CatalogTables.h"
#include "catalog/tables/MasterRows.h"

#include <QFile>

/// The previews lie in the folders that show the versions; a stack lies in one.
static QStringList previewFiles(const QList<DbID> &versions)
{
    const CatalogTables &tables = CatalogTables::instance();
    QStringList files;
    for (const ContainerChildItem &entry : tables.containerTable.getCCIsByID(versions)) {
        VersionTableItem version;
        version.id = entry.childID;
        const AssetPtr<PathAsset> folder = VersionAsset::folderOf(entry.id);
        if (folder && tables.versionTable.getItem(version) && !version.uuid.isEmpty())
            files += VersionAsset::previewFile(*folder, version.uuid);
    }
    return files;
}

bool deportMaster(const AssetPtr<ImageMasterAsset> &master)
{
    const QList<DbID> versions = CatalogTables::instance().versionTable.versionsForMaster(master->dbId());
    const QStringList previews = previewFiles(versions);
    MasterRows::Deported changes;
    if (!MasterRows::deport(master->dbId(), &changes))
        return false;
    for (const DbID &version : versions) {
        master->removeVersion(version);
        if (const AssetPtr<VersionAsset> living{VersionAllocator::instance()->livingAsset(version)})
            living->setValid(false);
    }
    CatalogFolders::entriesDeported(changes);
    master->dissociate();
    for (const QString &preview : previews)
        QFile::remove(preview);
    return true;
}
