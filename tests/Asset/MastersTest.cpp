#include "PhotoCatalog.h"

#include "Asset/container/ContainerAsset.h"
#include "Asset/container/PathAllocator.h"
#include "Asset/master/ImageMasterAllocator.h"
#include "Asset/removal/FSCleanerAsset.h"
#include "Asset/source/CameraReaderAsset.h"
#include "Asset/source/ExifAsset.h"
#include "Asset/source/OriginalEJpegAsset.h"
#include "Asset/source/RawDataAsset.h"
#include "Asset/source/UnCompressedRawDataAsset.h"
#include "Asset/version/VersionAllocator.h"
#include "Pipe/Pipe.h"
#include "Pipe/core/TileStack.h"
#include "cameras/readers/CameraReader.h"
#include "catalog/connections/BSqlQuery.h"
#include "core/files/SafeFile.h"
#include "metadata/ExifList.h"
#include "settings/store/SettingsTables.h"
#include "support/Shown.h"
#include "tasks/requestors/AssetRequestor.h"
#include "tasks/requestors/SettingsRequestor.h"

#include <QFileInfo>
#include <QImage>

#include <thread>

/// Photos as assets: the data read from their files, and what the catalog stores of it.
class MastersTest : public QObject
{
    Q_OBJECT

private slots:
    void init() { m_photos = std::make_unique<PhotoCatalog>(); }
    void cleanup() { m_photos.reset(); }

    void oneAssetForEachFolder();
    void catalogKnowsPhotosThatAreOffline();
    void readersFollowTheirFile();
    void childrenStayWhileTheyAreCheap();
    void changedFilesAreSeenAndReadAgain();
    void picturesOfChangedFilesAreDue();
    void versionsAreNamed_data();
    void versionsAreNamed();
    void versionsAreFoundWhileTheyExist();
    void bulkEditsReachLivingVersions();
    void picturesDontOutliveTheirSettings();
    void rawFilesAreDecodedWhileSomebodyWaits();
    void removedPhotosArentCataloguedAnew();
    void photosGoneFromTheDiskLeaveTheCache();

private:
    std::unique_ptr<PhotoCatalog> m_photos;
};

void MastersTest::oneAssetForEachFolder()
{
    PathAllocator *const folders = PathAllocator::instance();
    std::array<AssetPtr<PathAsset>, 8> found;
    std::vector<std::thread> finders;
    for (AssetPtr<PathAsset> &folder : found)
        finders.emplace_back([&folder, folders] { folder = folders->findAsset("/home//user/2011/", PhotoCatalog::catalog); });
    for (std::thread &finder : finders)
        finder.join();
    for (const AssetPtr<PathAsset> &folder : found)
        QVERIFY(folder && folder == found[0].get());
    QCOMPARE(found[0]->getPath(), "/home/user/2011");
    QCOMPARE(folders->findAsset("/", PhotoCatalog::catalog)->getPath(), "/");
    QCOMPARE(folders->findAsset("__CATALOG_ROOT__/assets", PhotoCatalog::catalog)->getPath(), "__CATALOG_ROOT__/assets");
    QVERIFY(!folders->findAsset("//", PhotoCatalog::catalog) && !folders->findAsset("", PhotoCatalog::catalog));

    QVERIFY(found[0]->parentFolder()->rename("me"));
    QCOMPARE(found[0]->getPath(), "/home/me/2011");
    QVERIFY(folders->findAsset("/home/me/2011", PhotoCatalog::catalog) == found[0].get());
    QVERIFY(!(folders->findAsset("/home/user/2011", PhotoCatalog::catalog) == found[0].get()));
}

void MastersTest::catalogKnowsPhotosThatAreOffline()
{
    if (TestSupport::samplesFolder().isEmpty())
        QSKIP("no samples");
    const QString file = m_photos->addSample("sony-hx5v-gps.jpg");
    {
        const AssetPtr<ImageMasterAsset> master = m_photos->master("sony-hx5v-gps.jpg");
        QVERIFY(master->valid() && master->fileExists());
        QCOMPARE(PhotoCatalog::load(master->exifAsset()), 0);
        QCOMPARE(PhotoCatalog::load(master->originalThumbAsset()), 0);
        QVERIFY(master->updateProperties());
        QCOMPARE(master->mipSize(0), QSize(730, 547));
        QCOMPARE(master->mipSize(1), QSize(365, 274));
    }
    m_photos->stop();
    QVERIFY(QFile::remove(file));
    m_photos->start();
    const AssetPtr<ImageMasterAsset> master = m_photos->master("sony-hx5v-gps.jpg");
    QVERIFY(!master->fileExists());
    QCOMPARE(master->getCamera(), "GenericJpeg");
    QCOMPARE(PhotoCatalog::load(master->exifAsset()), 0);
    const std::shared_ptr<const ExifList> exif = master->exifAsset()->exifList();
    QCOMPARE(exif->getString("TIFFTAG_ORIGINALDATETIME"), "2010:05:15 17:12:05");
    QCOMPARE(exif->getString("GPSTimeStamp"), "15:12:07");
    QCOMPARE(exif->getInt("TIFFTAG_ORIENTATION"), 1);
    const AssetPtr<OriginalThumbAsset> thumb = master->originalThumbAsset(); // the master may release it
    QCOMPARE(PhotoCatalog::load(thumb), 0);
    QCOMPARE(QImage::fromData(thumb->jpeg()).width(), 160);
    QVERIFY(PhotoCatalog::load(master->rawDataAsset()) != 0);

    QHash<QString, MetaVersionList> nodes;
    master->appendVersion({PhotoCatalog::catalog, 77});
    QVERIFY(master->exifAsset()->appendEXIF(nodes));
    QStringList places;
    for (const auto &[path, node] : nodes.asKeyValueRange())
        for (const BrowseTableItem &row : node.versions)
            if (!row.implied)
                places += QString("%1: %2 %3").arg(path.section(';', 2), row.value).arg(row.childID.id);
    places.sort();
    QCOMPARE(places, TestSupport::lines(R"(
        Bit Depth: 0 77
        Camera Make;SONY: DSC-HX5V 77
        Exposure Bias: 0 77
        F-Number: 3.5 77
        File Type: JPEG 77
        Flash: 16 77
        Focal Length: 4.25 77
        ISO: 125 77
        Light Source: 0 77
        Metering Mode: 5 77
        Shutter Speed: 0.004 77
        Whitebalance Mode: 0 77
    )"));
}

void MastersTest::readersFollowTheirFile()
{
    m_photos->addPhoto("a.jpg");
    const AssetPtr<ImageMasterAsset> master = m_photos->master("a.jpg");
    QCOMPARE(PhotoCatalog::load(master->cameraReaderAsset()), 0);
    QVERIFY(master->updateProperties());
    const AssetPtr<VersionAsset> version = PhotoCatalog::addVersion(master);

    // The photo is viewed while its disk is missing
    const QString elsewhere = m_photos->photos() + " taken out";
    QVERIFY(QDir().rename(m_photos->photos(), elsewhere));
    master->children().forget<CameraReaderAsset>();
    const AssetPtr<CameraReaderAsset> source = master->cameraReaderAsset();
    QCOMPARE(PhotoCatalog::load(source), 0);
    QTRY_VERIFY(!master->fileExists());
    const AssetPtr<TileStack> blind = version->tileStack(0);
    QVERIFY(QDir().rename(elsewhere, m_photos->photos()));
    QCOMPARE(PhotoCatalog::load(master->rawDataAsset()), 0);
    QCOMPARE(source->cameraReader()->imageRect.size(), QSize(64, 48));
    QVERIFY(!(version->tileStack(0) == blind.get()));

    // Its card loses contact for a moment while the photo is opened
    const QString photo = m_photos->file("a.jpg"), kept = m_photos->file("kept");
    const QDateTime date = QFileInfo(photo).lastModified();
    QVERIFY(QFile::rename(photo, kept) && SafeFile::write(photo, "x"));
    QFile unreadable(photo);
    QVERIFY(unreadable.open(QIODevice::ReadWrite) && unreadable.setFileTime(date, QFileDevice::FileModificationTime));
    master->children().forget<CameraReaderAsset>();
    master->children().forget<RawDataAsset>();
    QCOMPARE(PhotoCatalog::load(master->cameraReaderAsset()), 0); // from the metadata in the catalog
    QVERIFY(QFile::remove(photo) && QFile::rename(kept, photo));
    QCOMPARE(PhotoCatalog::load(master->rawDataAsset()), 0);
    QCOMPARE(master->cameraReaderAsset()->cameraReader()->imageRect.size(), QSize(64, 48));

    QVERIFY(QDir().rename(m_photos->photos(), elsewhere) && m_photos->folder()->rename(QFileInfo(elsewhere).fileName()));
    master->children().forget<RawDataAsset>();
    QCOMPARE(PhotoCatalog::load(master->rawDataAsset()), 0);
}

void MastersTest::childrenStayWhileTheyAreCheap()
{
    m_photos->addPhoto("a.jpg");
    AssetPtr<ImageMasterAsset> master = m_photos->master("a.jpg");
    PhotoCatalog::load(master->rawDataAsset());
    QTRY_VERIFY(!master->children().existing<RawDataAsset>());
    QVERIFY(master->children().existing<CameraReaderAsset>()); // cheap to keep
    const AssetPtr<RawDataAsset> held = master->rawDataAsset();
    master->purge();
    QVERIFY(master->children().existing<RawDataAsset>() == held.get());
    QVERIFY(!master->children().existing<CameraReaderAsset>());
}

void MastersTest::changedFilesAreSeenAndReadAgain()
{
    const QString file = m_photos->addPhoto("a.jpg");
    const AssetPtr<ImageMasterAsset> master = m_photos->master("a.jpg");
    PhotoCatalog::load(master->exifAsset());
    QVERIFY(master->updateProperties());
    const std::shared_ptr<const ExifList> before = master->exifAsset()->exifList();
    const DbID exifRow = master->item().exifID;
    QVERIFY(exifRow.isValid() && !master->isStale(false));
    QVERIFY(ImageMasterAllocator::instance()->livingAsset(master->dbId()) == master.get()); // as commands look it up

    // Catalogs of earlier versions hold whole seconds
    MasterFileTableItem row = CatalogTables::instance().masterFileTable.getItem(master->dbId());
    row.fileDate = row.fileDate.left(19) + ".000";
    QVERIFY(CatalogTables::instance().masterFileTable.updateItem(row));
    QVERIFY(!master->isStale(false));
    ExifList some; // only some of the file's metadata
    some.set(ExifFields::make, "Some");
    QVERIFY(CatalogTables::instance().exifTable.updateExif(exifRow, some.encodeXMP()));
    master->children().forget<CameraReaderAsset>();
    master->children().forget<ExifAsset>();
    QCOMPARE(PhotoCatalog::load(master->exifAsset()), 0);
    QVERIFY(master->exifAsset()->exifList()->contains(ExifFields::fileType));

    QVERIFY(QFile(m_photos->file("a.jpg.xmp")).open(QIODevice::WriteOnly));
    QVERIFY(master->isStale(false) && !master->isStale(true));

    const AssetPtr<VersionAsset> version = PhotoCatalog::addVersion(master);
    QCOMPARE(version->tileStack(1)->size(), QSize(32, 24));
    const AssetPtr<OriginalThumbAsset> thumb = master->originalThumbAsset();
    QCOMPARE(PhotoCatalog::load(thumb), 0);
    const QByteArray old = thumb->jpeg();
    const auto stored = [&] { return CatalogTables::instance().thumbTable.getThumb(master->item().thumbID); };
    QTRY_COMPARE(stored(), old); // it can be shown before it is stored
    const DbID thumbRow = master->item().thumbID;
    m_photos->addPhoto("a.jpg", {200, 100});
    QFile changed(file);
    QVERIFY(changed.open(QIODevice::ReadWrite) && changed.setFileTime(QDateTime::currentDateTime().addSecs(100), QFile::FileModificationTime));
    changed.close();
    QVERIFY(master->isStale(true));
    QVERIFY(master->refresh());
    QVERIFY(thumb->jpeg() != old);
    QCOMPARE(stored(), thumb->jpeg()); // for use while the photo is missing
    QCOMPARE(master->item().thumbID, thumbRow);
    QVERIFY(!master->isStale(true));
    QCOMPARE(master->mipSize(0), QSize(200, 100));
    QCOMPARE(master->exifAsset()->exifList()->getInt("TIFFTAG_IMAGEWIDTH"), 200);
    QCOMPARE(before->getInt("TIFFTAG_IMAGEWIDTH"), 64); // unchanged for its current readers
    QCOMPARE(master->item().exifID, exifRow);
    QCOMPARE(version->tileStack(1)->size(), QSize(100, 50));
    master->changeItem([](MasterTableItem &row) { row.fileWidth = 0; }); // as in a catalog from another computer
    QVERIFY(master->cameraReaderAsset()->runInline());
    QCOMPARE(master->mipSize(0), QSize(200, 100));

    QVERIFY(QFile::remove(file));
    QVERIFY(!master->refresh());
    QCOMPARE(master->exifAsset()->exifList()->getInt("TIFFTAG_IMAGEWIDTH"), 200);
    struct : AssetRequestor
    {
        void assetChanged(const BaseAssetPtr &) override { ++news; }
        int news = 0;
    } view;
    view.addAsset(master, 0);
    QCOMPARE(PhotoCatalog::load(master), 0);
    QVERIFY(master->fileExists());
    QVERIFY(PhotoCatalog::load(master->rawDataAsset()) != 0); // opening it reveals that the file is missing
    QTRY_VERIFY(!master->fileExists());
    QTRY_VERIFY(view.news > 0); // the view marks the photo
    view.removeAsset(master);
}

/// Also if the program ends before the pictures are made.
void MastersTest::picturesOfChangedFilesAreDue()
{
    for (const char *name : {"a.jpg", "b.jpg"}) {
        m_photos->addPhoto(name);
        PhotoCatalog::addVersion(m_photos->master(name));
    }
    m_photos->addPhoto("a.jpg", {200, 100});
    QVERIFY(m_photos->master("a.jpg")->refresh());
    m_photos->stop();
    m_photos->start();
    QCOMPARE(CatalogTables::instance().importPreviewTable.count(), 1);
}

void MastersTest::versionsAreNamed_data()
{
    QTest::addColumn<QString>("file");
    QTest::addColumn<QStringList>("others");
    QTest::addColumn<QString>("next");
    QTest::newRow("the first") << "IMG_0001.jpg" << QStringList() << "IMG_0001.jpg";
    QTest::newRow("after the highest") << "IMG_0001.jpg" << QStringList{"IMG_0001.jpg", "IMG_0001_v2", "IMG_0001_v7"} << "IMG_0001_v8";
    QTest::newRow("by their count") << "IMG_0001.jpg" << QStringList{"IMG_0001.jpg", "Edit"} << "IMG_0001_v3";
    QTest::newRow("dots") << "shot.tar.jpg" << QStringList{"shot.tar.jpg"} << "shot.tar_v2";
}

void MastersTest::versionsAreNamed()
{
    QFETCH(QString, file);
    QFETCH(QStringList, others);
    m_photos->addPhoto(file);
    const AssetPtr<ImageMasterAsset> master = m_photos->master(file);
    for (const QString &name : others)
        PhotoCatalog::addVersion(master, name);
    QTEST(QString(PhotoCatalog::addVersion(master)->name()), "next");
    QCOMPARE(master->versions(), CatalogTables::instance().versionTable.versionsForMaster(master->dbId()));
}

void MastersTest::versionsAreFoundWhileTheyExist()
{
    m_photos->addPhoto("a.jpg");
    const AssetPtr<VersionAsset> version = PhotoCatalog::addVersion(m_photos->master("a.jpg"));
    VersionAllocator *const versions = VersionAllocator::instance();
    const DbID id = version->dbId();
    QVERIFY(version->valid() && versions->findAsset(id) == version.get());
    QVERIFY(versions->liveSettings(id) == version->settingsAsset().get());
    QVERIFY(!versions->liveSettings({id.db, id.id + 1000}));
    PhotoCatalog::setExposure(version, 1);
    {
        const std::unique_lock rows(NewSettingsTable::s_rwLock);
        QVERIFY(versions->writeSettings(true, {id}));
    }
    QVERIFY(CatalogTables::instance().versionTable.removeID(id));
    QVERIFY(!versions->findAsset(id) && versions->findDeadAsset(id) == version.get());
    QCOMPARE(SettingsRequestor::instance()->flush(), 0); // no edit is pending any more
    // Edits made before the removal are stored, because the removal may be undone
    const AssetPtr<VersionAsset> edited = PhotoCatalog::addVersion(m_photos->master("a.jpg"));
    PhotoCatalog::setExposure(edited, 2);
    QVERIFY(CatalogTables::instance().versionTable.removeID(edited->dbId()));
    QCOMPARE(SettingsRequestor::instance()->flush(), 0);
    QCOMPARE(PhotoCatalog::values(edited->item().settingID).value(SettingsLayer::mainID), "exposureval=2");
}

/// Changes the rows directly, like commands for many photos.
static void editRows(const AssetPtr<VersionAsset> &version, double exposure)
{
    Settings change(true);
    change.mainLayer()->options->setDouble("exposureval", 0, exposure);
    QMultiMap<int, NewSettingsItem> stored;
    change.toSettingsItems(stored, version->item().settingID, true, nullptr);
    const std::unique_lock rows(NewSettingsTable::s_rwLock);
    QVERIFY(VersionAllocator::instance()->writeSettings(true, {version->dbId(), {2, 999}}));
    QVERIFY(SettingsTables::instance().newSettings.addOrUpdate(stored, PhotoCatalog::catalog));
    VersionAllocator::instance()->fakeSettingsChange({version->dbId()}, &change);
}

void MastersTest::bulkEditsReachLivingVersions()
{
    m_photos->addPhoto("a.jpg");
    const AssetPtr<VersionAsset> version = PhotoCatalog::addVersion(m_photos->master("a.jpg"));
    const AssetPtr<SettingsAsset> settings = version->settingsAsset();
    PhotoCatalog::setExposure(version, 0.5);

    QCOMPARE(PhotoCatalog::exposure(*settings->settings()), 0.5);

    const AssetPtr<TileStack> tiles = version->tileStack(0);
    const int exposure = Pipe::instance()->stepOf("Exposure"), revision = tiles->stepRevision(exposure);
    editRows(version, 1.5);
    QCOMPARE(PhotoCatalog::exposure(*version->processingSettings()), 1.5); // immediately
    QTRY_VERIFY(tiles->stepRevision(exposure) != revision); // the visible picture is updated, too
    QVERIFY(!settings->valid() && !settings->isDirty());
    QCOMPARE(PhotoCatalog::load(settings), 0);
    QCOMPARE(PhotoCatalog::exposure(*settings->settings()), 1.5);
}

void MastersTest::picturesDontOutliveTheirSettings()
{
    m_photos->addPhoto("a.jpg");
    const AssetPtr<VersionAsset> version = PhotoCatalog::addVersion(m_photos->master("a.jpg"));
    const auto shown = [&] { return PhotoCatalog::exposure(*version->tileStack(0)->processingSettings()); };
    const AssetPtr<TileStack> held = version->tileStack(0); // the allocator also holds the last ones
    QTRY_VERIFY((version->purge(), !version->hasSettingsAsset()));
    editRows(version, 1.5);
    QCOMPARE(shown(), 1.5);
    QTRY_VERIFY((version->purge(), !version->hasSettingsAsset()));
    version->doGuiSettingsChanged();
    QCOMPARE(shown(), 1.5);

    // A different screen profile only changes the display, unless it is also used for files without a profile
    const AssetPtr<TileStack> tiles = version->tileStack(0);
    const int input = Pipe::instance()->stepOf("CameraRgbToWorkingspace_Rendered"), screen = Pipe::instance()->stepOf("WorkingToMonitor");
    for (const bool isReadAnew : {false, true}) {
        const std::pair before(tiles->stepRevision(input), tiles->stepRevision(screen));
        VersionAllocator::instance()->doGuiSettingsChanged(isReadAnew);
        QCOMPARE(tiles->stepRevision(input) != before.first, isReadAnew);
        QVERIFY(tiles->stepRevision(screen) != before.second);
    }
}

void MastersTest::rawFilesAreDecodedWhileSomebodyWaits()
{
    if (TestSupport::samplesFolder().isEmpty())
        QSKIP("no samples");
    m_photos->addSample("nikon-d1.nef");
    m_photos->addPhoto("a.jpg");
    const AssetPtr<ImageMasterAsset> master = m_photos->master("nikon-d1.nef");
    const AssetPtr<UnCompressedRawDataAsset> raw = master->unCompressedRawDataAsset();
    QCOMPARE(PhotoCatalog::load(raw), 0);
    const std::shared_ptr<const CameraReader> reader = master->cameraReaderAsset()->cameraReader();
    QCOMPARE(raw->samples().count, quint64(reader->rawWidth) * quint64(reader->rawHeight));
    QCOMPARE(master->mipSize(0), reader->imageRect.size()); // the catalog has stored it
    QTRY_VERIFY(!master->children().existing<RawDataAsset>());

    raw->invalidate();
    QVERIFY(!raw->valid() && raw->samples().count == 0);
    // Nothing waits for this run, so it is cancelled unless it is already complete. A request at the
    // same moment doesn't fail, but gets the samples.
    raw->redispatchIfNotActive()->unlock();
    QTRY_VERIFY(!raw->isQueued());
    QVERIFY(raw->valid() || raw->waitList()->error() == TaskError::Outdated);
    raw->redispatchIfNotActive()->unlock();
    QCOMPARE(PhotoCatalog::load(raw), 0);
    QVERIFY(raw->samples().count > 0);
    QVERIFY(master->refresh() && !(master->unCompressedRawDataAsset() == raw.get())); // as after a change of the file

    const AssetPtr<ImageMasterAsset> jpeg = m_photos->master("a.jpg");
    QVERIFY(PhotoCatalog::load(jpeg->unCompressedRawDataAsset()) != 0);
    const AssetPtr<RawDataAsset> bytes = jpeg->rawDataAsset();
    QCOMPARE(PhotoCatalog::load(bytes), 0);
    QCOMPARE(qint64(bytes->data().count), QFileInfo(m_photos->file("a.jpg")).size());
}

/// Another thread may have looked one up just before, and load it now.
void MastersTest::removedPhotosArentCataloguedAnew()
{
    m_photos->addPhoto("a.jpg");
    const DbID id = m_photos->master("a.jpg")->dbId();
    m_photos->stop();
    m_photos->start();
    const AssetPtr<ImageMasterAsset> master(ImageMasterAllocator::instance()->findAsset(id));
    MasterFileTable &files = CatalogTables::instance().masterFileTable;
    QVERIFY(files.removeID(id));
    QVERIFY(PhotoCatalog::load(master) != 0);
    MasterFileTableItem file(master->fileName(), master->path(), {});
    QVERIFY(files.getFileExist(file) != MasterFileTable::Live);

    // Another photo gets the name, and then the removed one comes back
    QVERIFY(files.addItem(file, PhotoCatalog::catalog));
    const AssetPtr<ImageMasterAsset> other(ImageMasterAllocator::instance()->findAsset(file.id));
    QCOMPARE(other->dbId(), file.id);
    QVERIFY(other->fileName() == "a.jpg" && master->fileName() != "a.jpg");
    QVERIFY(files.removeID(file.id));
    m_photos->importPhotos();
    QCOMPARE(QString(master->fileName()), "a.jpg");
}

void MastersTest::photosGoneFromTheDiskLeaveTheCache()
{
    ContainerItem folder;
    folder.pathID = m_photos->folder()->dbId();
    QVERIFY(CatalogTables::instance().containerInfoTable.addItem(folder, IDTable::Container, PhotoCatalog::catalog));
    for (const char *name : {"kept.jpg", "gone.jpg"}) {
        m_photos->addPhoto(name);
        ContainerChildItem entry;
        entry.master = m_photos->master(name)->dbId();
        entry.childID = PhotoCatalog::addVersion(m_photos->master(name))->dbId();
        entry.type = ContainerChildItem::Version;
        QVERIFY(CatalogTables::instance().containerTable.addChildItem(folder, entry));
    }
    ContainerItem stack;
    stack.parentID = folder.id;
    QVERIFY(CatalogTables::instance().containerInfoTable.addItem(stack, IDTable::Container, PhotoCatalog::catalog));
    ContainerChildItem stacked;
    stacked.childID = stack.id;
    stacked.type = ContainerChildItem::Container;
    stacked.isStack = true;
    QVERIFY(CatalogTables::instance().containerTable.addChildItem(folder, stacked));
    QVERIFY(BSqlQuery(PhotoCatalog::catalog, true).exec("UPDATE Container SET id = ? WHERE type = 2", {stack.id.id}));
    const auto files = [&] {
        QStringList names;
        BSqlQuery query(PhotoCatalog::catalog, false);
        query.exec("SELECT filename FROM MasterFile WHERE remove = 0 ORDER BY filename");
        while (query.next())
            names += query.text(0);
        return names.join(' ');
    };
    const AssetPtr<ContainerAsset> shown = AssetManager::instance()->getAsset(stack.id);
    QCOMPARE(PhotoCatalog::load(shown), 0);
    QCOMPARE(shown->item().childItemMap().size(), 2);
    const QString elsewhere = m_photos->photos() + " taken out";
    QVERIFY(QFile::remove(m_photos->file("gone.jpg")) && QDir().rename(m_photos->photos(), elsewhere));
    QCOMPARE(PhotoCatalog::load(new FSCleanerAsset(folder.id)), 0);
    QCOMPARE(files(), "gone.jpg kept.jpg");
    QVERIFY(QDir().mkdir(m_photos->photos())); // the empty mount point
    QCOMPARE(PhotoCatalog::load(new FSCleanerAsset(folder.id)), 0);
    QCOMPARE(files(), "gone.jpg kept.jpg");
    QVERIFY(QDir().rmdir(m_photos->photos()) && QDir().rename(elsewhere, m_photos->photos()));
    const QFile::Permissions open = QFile::permissions(m_photos->photos());
    QFile::setPermissions(m_photos->photos(), {});
    if (!QFileInfo(m_photos->photos()).isReadable()) { // root can read all folders
        QCOMPARE(PhotoCatalog::load(new FSCleanerAsset(folder.id)), 0);
        QCOMPARE(files(), "gone.jpg kept.jpg");
    }
    QFile::setPermissions(m_photos->photos(), open);
    QCOMPARE(PhotoCatalog::load(new FSCleanerAsset(folder.id)), 0);
    QCOMPARE(files(), "kept.jpg");
    QCOMPARE(shown->item().childItemMap().size(), 1);
    QVERIFY(m_photos->master("kept.jpg")->valid());
}

GLINTMARK_TEST(MastersTest)
#include "MastersTest.moc"
