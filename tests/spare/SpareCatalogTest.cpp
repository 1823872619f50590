/*
 * Tests two changes to the catalog that touch several tables. Removing a master has to clean up
 * its versions wherever they are shown, here in a folder and in a stack inside it. Filing a new
 * version like an old one has to add it to the same keywords. Both tests build their rows by hand
 * in a new catalog and read the tables back afterwards.
 */
#include "Asset/PhotoCatalog.h"
#include "catalog/tables/CatalogTables.h"
#include "spare/catalog/DeportMaster.h"
#include "spare/catalog/FiledLike.h"

#include <QFile>

class SpareCatalogTest : public QObject
{
    Q_OBJECT

    std::unique_ptr<PhotoCatalog> m_photos;

private slots:
    void init() { m_photos = std::make_unique<PhotoCatalog>(); }
    void cleanup() { m_photos.reset(); }

    /// A folder contains a version of one photo, and a stack with another
    /// version of it and a version of a second photo.
    void mastersLeaveTheCatalog()
    {
        m_photos->addPhoto("a.jpg");
        m_photos->addPhoto("b.jpg");
        const AssetPtr<ImageMasterAsset> master = m_photos->master("a.jpg");
        // Two versions belong to the photo that will be removed. The third, of the other photo,
        // has to survive.
        const AssetPtr<VersionAsset> version = PhotoCatalog::addVersion(master), stacked = PhotoCatalog::addVersion(master),
                                     other = PhotoCatalog::addVersion(m_photos->master("b.jpg"));
        CatalogTables &tables = CatalogTables::instance();
        ContainerItem folder, stack;
        folder.pathID = m_photos->folder()->dbId();
        QVERIFY(tables.containerInfoTable.addItem(folder, IDTable::Container, PhotoCatalog::catalog));
        // Adding the folder has filled in its id, so the stack can't be set up earlier.
        stack.parentID = folder.id;
        QVERIFY(tables.containerInfoTable.addItem(stack, IDTable::Container, PhotoCatalog::catalog));
        // Enters a version or a container into a holder. A container is marked as a stack, as the
        // one shown here is.
        const auto show = [&tables](ContainerItem &holder, const DbID &shown, ContainerChildItem::Type type) {
            ContainerChildItem entry;
            entry.childID = shown;
            entry.type = type;
            entry.isStack = type == ContainerChildItem::Container;
            return tables.containerTable.addChildItem(holder, entry);
        };
        QVERIFY(show(folder, version->dbId(), ContainerChildItem::Version) && show(folder, stack.id, ContainerChildItem::Container));
        QVERIFY(show(stack, stacked->dbId(), ContainerChildItem::Version) && show(stack, other->dbId(), ContainerChildItem::Version));
        const QString preview = version->getPreviewFileName(m_photos->folder());
        // Creates an empty preview, so that its removal can be seen.
        QVERIFY(QFile(preview).open(QIODevice::WriteOnly));

        // Has to be read before the removal, to show later that the id isn't used again.
        const DbID before = master->dbId();
        QVERIFY(deportMaster(master));
        QVERIFY(!master->valid() && !version->valid() && !QFile::exists(preview) && QFile::exists(m_photos->file("a.jpg")));
        // Neither version may be left in a container, and the stack itself must be gone from the
        // folder.
        QVERIFY(tables.containerTable.getCCIsByID({version->dbId(), stacked->dbId(), stack.id}).isEmpty());
        // A stack with a single photo is dissolved.
        QCOMPARE(tables.containerTable.getCCIsByID(other->dbId()).value(0).id, folder.id);
        PhotoCatalog::load(master); // a removed master can't be loaded, and creates no new row
        QVERIFY(!master->valid());

        const AssetPtr<ImageMasterAsset> anew = m_photos->master("a.jpg");
        // The photo's file still exists, so it can be added again, but as a new asset with a new
        // id and without the old versions.
        QVERIFY(anew->valid() && !(anew == master.get()) && anew->dbId() != before && anew->versions().isEmpty());
    }

    void versionsAreFiledLikeOthers()
    {
        MetaTableItem item;
        // The levels of the path are separated by semicolons, and the last one is the keyword
        // itself.
        item.path = "Root of All Meta;Keywords;Animals";
        item.type = "KW";
        QVERIFY(CatalogTables::instance().metaDataTable.addPath(item, PhotoCatalog::catalog));
        // addPath has stored the id of the new row in the item.
        const AssetPtr<MetaDataAsset> animals = AssetManager::instance()->getAsset(item.id);
        QCOMPARE(PhotoCatalog::load(animals), 0);
        QList<BrowseTableItem> rows(1);
        // Plain numbers serve as versions 2 and 3, as the test looks just at how they are filed.
        rows[0].childID = {PhotoCatalog::catalog, 2};
        rows[0].value = "Dogs";
        QVERIFY(animals->addVersions(rows, true, nullptr));

        MetaDataAsset::Associations filed;
        // Files version 3 wherever version 2 is, and reports the new rows by the id of their
        // keyword.
        QVERIFY(copyToNewVersion(rows[0].childID, {PhotoCatalog::catalog, 3}, &filed));
        // The old version stays filed, so there are two now.
        QCOMPARE(animals->versionCount(), 2);
        QCOMPARE(filed.value(animals->dbId()).versions.value(0).childID.id, 3);
    }
};
GLINTMARK_TEST(SpareCatalogTest)
#include "SpareCatalogTest.moc"
