/*
 * Puts a photo with one version into a folder of the catalog, removes its master with deportMaster
 * and looks for what is left. The assets become invalid, and the version's preview and its entry
 * in the folder go, but the photo's own file stays. Asking for the same photo again must then give
 * a new master.
 */
#include "Asset/PhotoCatalog.h"
#include "catalog/tables/CatalogTables.h"
#include "spare/catalog/DeportMaster.h"

#include <QFile>

class DeportMasterTest : public QObject
{
    Q_OBJECT

    std::unique_ptr<PhotoCatalog> m_photos;

private slots:
    // Qt Test calls init and cleanup around every test function, so each one gets a new catalog.
    void init() { m_photos = std::make_unique<PhotoCatalog>(); }
    void cleanup() { m_photos.reset(); }

    void mastersLeaveTheCatalog()
    {
        m_photos->addPhoto("a.jpg");
        const AssetPtr<ImageMasterAsset> master = m_photos->master("a.jpg");
        const AssetPtr<VersionAsset> version = PhotoCatalog::addVersion(master);
        ContainerItem folder;
        folder.pathID = m_photos->folder()->dbId();
        QVERIFY(CatalogTables::instance().containerInfoTable.addItem(folder, IDTable::Container, PhotoCatalog::catalog));
        ContainerChildItem entry;
        entry.childID = version->dbId();
        entry.type = ContainerChildItem::Version;
        QVERIFY(CatalogTables::instance().containerTable.addChildItem(folder, entry));
        const QString preview = version->getPreviewFileName(m_photos->folder());
        // An empty file is enough as a preview, as merely its removal is checked.
        QVERIFY(QFile(preview).open(QIODevice::WriteOnly));

        // Kept for the comparison at the end, as the asset is no longer valid after the removal.
        const DbID before = master->dbId();
        QVERIFY(deportMaster(master));
        QVERIFY(!master->valid() && !version->valid() && !QFile::exists(preview) && QFile::exists(m_photos->file("a.jpg")));
        QVERIFY(CatalogTables::instance().containerTable.getCCIsByID(version->dbId()).isEmpty());
        PhotoCatalog::load(master); // can't come back, nor leave a row of its own
        QVERIFY(!master->valid());

        const AssetPtr<ImageMasterAsset> anew = m_photos->master("a.jpg");
        QVERIFY(anew->valid() && !(anew == master.get()) && anew->dbId() != before && anew->versions().isEmpty());
    }
};
GLINTMARK_TEST(DeportMasterTest)
#include "DeportMasterTest.moc"
