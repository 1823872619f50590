#include "Asset/PhotoCatalog.h"
#include "Pipe/Pictures.h"

#include "Asset/source/CameraReaderAsset.h"
#include "catalog/jobs/PreviewManager.h"
#include "core/files/SafeFile.h"
#include "core/settings/Preferences.h"
#include "images/previews/ThumbQImageAsset.h"
#include "images/previews/VersionPreviewAsset.h"
#include "images/previews/VersionThumbAsset.h"
#include "Pipe/color/CMWorkingToMonitor.h"
#include "images/previews/VersionWriterAsset.h"
#include "images/view/LoadedPhoto.h"
#include "tasks/requestors/SettingsRequestor.h"

#include <QImage>

#include <thread>

/// The thumbnails and previews of a version: their sources, and that they follow its settings.
class VersionPicturesTest : public QObject
{
    Q_OBJECT

private slots:
    void init() { m_photos = std::make_unique<PhotoCatalog>(); }
    void cleanup() { m_photos.reset(); }
    void storedPicturesReplaceTheCameras();
    void lastEditIsStored();
    void thumbnailsFollowTheHotVersion();
    void editsReachTheStoredPictures();
    void picturesOfTheLastEditComeWithTheNextStart();
    void picturesFollowAChangedPhoto();
    void failuresLeaveTheVersionDirty();
    void aFailedBatchMixesNoThumbnailsUp();
    void importedPhotosGetTheirPictures();
    void aPhotoCanBeLoadedWithoutItsFile();

private:
    /// Returns the version of a photo in a folder of the catalog.
    AssetPtr<VersionAsset> versionOf(const QString &name, QSize size = {1200, 800});
    static int brightness(const QImage &image) { return qGray(image.pixel(image.width() / 2, image.height() / 2)); }
    static constexpr QRgb sea = qRgb(70, 110, 140), sail = qRgb(190, 60, 50);
    /// True if the sail is in its corner, and both have the correct colours.
    static bool showsThePhoto(const QImage &image)
    {
        const auto isNear = [&](int eighthsAcross, int eighthsDown, QRgb color) {
            const QRgb seen = image.pixel(image.width() * eighthsAcross / 8, image.height() * eighthsDown / 8);
            const int differences[] = {qRed(seen) - qRed(color), qGreen(seen) - qGreen(color), qBlue(seen) - qBlue(color)};
            const bool near = std::ranges::all_of(differences, [](int difference) { return std::abs(difference) <= 6; });
            if (!near)
                qWarning("%x is seen at %d %d of %d x %d", seen, eighthsAcross, eighthsDown, image.width(), image.height());
            return near;
        };
        return !image.isNull() && isNear(1, 1, sail) && isNear(6, 1, sea) && isNear(1, 6, sea) && isNear(6, 6, sea);
    }
    static QImage thumbnail(const AssetPtr<VersionAsset> &version)
    {
        const AssetPtr<ThumbQImageAsset> thumbnail(new ThumbQImageAsset(version));
        PhotoCatalog::load(thumbnail);
        return thumbnail->image();
    }
    static JpegSource::Choice choice(const AssetPtr<JpegSource> &source)
    {
        PhotoCatalog::load(source);
        return source->choice();
    }

    std::unique_ptr<PhotoCatalog> m_photos;
};

AssetPtr<VersionAsset> VersionPicturesTest::versionOf(const QString &name, QSize size)
{
    QImage photo(size, QImage::Format_RGB32);
    photo.fill(sea);
    for (int y = 0; y < size.height() / 3; ++y)
        std::fill_n(reinterpret_cast<QRgb *>(photo.scanLine(y)), size.width() / 3, sail);
    photo.save(m_photos->file(name), "JPG", 95);
    const AssetPtr<VersionAsset> version = m_photos->readPhoto(name);
    m_photos->listInFolder(version);
    return version;
}

void VersionPicturesTest::storedPicturesReplaceTheCameras()
{
    const AssetPtr<VersionAsset> version = versionOf("a.jpg", {2400, 1600});
    const AssetPtr<JpegSource> thumb(BaseAssetPtr(version->thumb())), preview(BaseAssetPtr(version->preview()));
    QCOMPARE(choice(thumb).kind, JpegSource::Original);
    QCOMPARE(choice(preview).kind, JpegSource::None); // a JPEG needs no preview
    QVERIFY(showsThePhoto(thumbnail(version)));
    const auto useScreen = [](bool isSystems, const BString &profile) {
        Preferences::change([&](Preferences &preferences) {
            preferences.useSystemProfile = isSystems;
            preferences.monitorProfile = profile;
        });
    };
    useScreen(false, "WideGamut.icm"); // uses less red for the same colour
    const QImage wide = thumbnail(version);
    useScreen(true, {});
    QVERIFY(qRed(wide.pixel(20, 20)) < qRed(sail) - 15);

    version->setDirty(true);
    QCOMPARE(PhotoCatalog::load(version->versionWriterAsset()), 0);
    QVERIFY(!version->isDirty());
    QCOMPARE(choice(thumb).kind, JpegSource::Stored);
    QCOMPARE(choice(thumb).size, QSize(300, 200));
    QCOMPARE(choice(preview).kind, JpegSource::Stored);
    QCOMPARE(choice(preview).size, QSize(600, 400));
    QVERIFY(showsThePhoto(thumbnail(version)));
    const Picture large(*preview->tileStack());
    QImage shown(large.size, QImage::Format_RGB32);
    for (int y = 0; y < shown.height(); ++y)
        for (int x = 0; x < shown.width(); ++x)
            shown.setPixel(x, y, qRgb(large.at(x, y, 0) >> 8, large.at(x, y, 1) >> 8, large.at(x, y, 2) >> 8));
    QVERIFY(shown.size() == QSize(600, 400) && showsThePhoto(shown));

    const AssetPtr<VersionAsset> upright = versionOf("upright.jpg", {1600, 2400});
    const AssetPtr<JpegSource> uprightThumb(BaseAssetPtr(upright->thumb())), uprightPreview(BaseAssetPtr(upright->preview()));
    const QSize original = thumbnail(upright).size();
    upright->setDirty(true);
    QCOMPARE(PhotoCatalog::load(upright->versionWriterAsset()), 0);
    QCOMPARE(choice(uprightThumb).size, QSize(200, 300));
    QCOMPARE(choice(uprightPreview).size, QSize(800, 1200)); // determined by the width
    QCOMPARE((QList<QSize>{thumbnail(version).size(), original, thumbnail(upright).size()}), (QList<QSize>{{300, 200}, {200, 300}, {200, 300}}));

    // The preview of a panorama may be much wider than any window
    QImage panorama(3200, 96, QImage::Format_RGB32);
    panorama.fill(QColor(200, 40, 40));
    for (int y = 0; y < panorama.height(); ++y)
        std::fill_n(reinterpret_cast<QRgb *>(panorama.scanLine(y)), 1600, qRgb(40, 40, 200));
    QVERIFY(panorama.save(VersionAsset::previewFile(*m_photos->folder(), upright->item().uuid), "JPG", 95));
    upright->invalidateThumb(VersionAsset::ThumbStored);
    QCOMPARE(choice(uprightPreview).size, QSize(1600, 48));
    const Picture seen(*uprightPreview->tileStack());
    QCOMPARE(seen.size, QSize(1600, 48));
    QVERIFY(seen.at(400, 20, 2) > 2 * seen.at(400, 20, 0) && seen.at(1200, 20, 0) > 2 * seen.at(1200, 20, 2));

    // If the row of a thumbnail is missing, the original one is shown
    CatalogTables::instance().thumbTable.removeThumb(version->item().thumbID);
    version->invalidateThumb(VersionAsset::ThumbStored);
    QCOMPARE(choice(thumb).kind, JpegSource::Original);

    // While the disk of a photo is missing, its thumbnail replaces the preview
    const AssetPtr<VersionAsset> away = versionOf("b.jpg");
    QCOMPARE(choice(AssetPtr<JpegSource>(BaseAssetPtr(away->thumb()))).kind, JpegSource::Original);
    QVERIFY(QFile::remove(m_photos->file("b.jpg")));
    away->imageMaster()->fileExistsHint(false);
    QTRY_VERIFY(!away->imageMaster()->fileExists());
    QCOMPARE(choice(AssetPtr<JpegSource>(BaseAssetPtr(away->preview()))).kind, JpegSource::Original);
}

void VersionPicturesTest::lastEditIsStored()
{
    const AssetPtr<VersionAsset> version = versionOf("a.jpg");
    const AssetPtr<VersionWriterAsset> writer = version->versionWriterAsset();
    std::map<double, int> brightnesses;
    for (const double exposure : {0.0, 1.0}) {
        PhotoCatalog::setExposure(version, exposure);
        QVERIFY(version->isDirty() || exposure == 0);
        version->setDirty(true);
        QCOMPARE(PhotoCatalog::load(writer), 0);
        brightnesses[exposure] = brightness(thumbnail(version));
    }
    QVERIFY(brightnesses[1] > brightnesses[0] + 20);
    for (int delay = 0; delay < 40; delay += 2) {
        const double last = delay / 2 % 2;
        PhotoCatalog::setExposure(version, 2);
        writer->waitRedispatch()->unlock();
        std::this_thread::sleep_for(std::chrono::milliseconds(delay));
        PhotoCatalog::setExposure(version, last);
        while (!writer->valid())
            QCOMPARE(PhotoCatalog::load(writer), 0);
        QCOMPARE(choice(AssetPtr<JpegSource>(BaseAssetPtr(version->thumb()))).kind, JpegSource::Stored);
        QCOMPARE(brightness(thumbnail(version)), brightnesses[last]);
    }
}

void VersionPicturesTest::thumbnailsFollowTheHotVersion()
{
    struct Follower : AssetRequestor
    {
        void assetChanged(const BaseAssetPtr &) override { ++changes; }
        int changes = 0;
    } follower;
    const AssetPtr<VersionAsset> version = versionOf("a.jpg");
    const AssetPtr<VersionThumbAsset> thumb = version->thumb();
    follower.addAsset(thumb, 0);
    PhotoCatalog::load(thumb);
    const auto newsOf = [&](auto change) {
        follower.changes = 0;
        change();
        AssetHub::instance()->runAll();
        PhotoCatalog::load(thumb);
        return follower.changes;
    };
    QCOMPARE(newsOf([&] { version->invalidateThumb(VersionAsset::ThumbBecameHot); }), 1);
    QCOMPARE(thumb->choice().kind, JpegSource::Live);
    QCOMPARE(thumbnail(version).size(), QSize(300, 200));
    QVERIFY(showsThePhoto(thumbnail(version)));
    const int before = brightness(thumbnail(version));
    QCOMPARE(newsOf([&] { PhotoCatalog::setExposure(version, 1); }), 1);
    QVERIFY(brightness(thumbnail(version)) > before + 20);
    for (const bool isMarked : {true, false}) { // marks are only shown in the viewer
        WorkingToMonitor::s_marksClipped = isMarked;
        QCOMPARE(newsOf([&] { version->doGuiSettingsChanged(); }), 1);
        QCOMPARE(thumb->choice().kind == JpegSource::Live, !isMarked);
    }
    QCOMPARE(newsOf([&] { version->invalidateThumb(VersionAsset::ThumbNoLongerHot); }), 0);
    QCOMPARE(thumb->choice().kind, JpegSource::Original);
    QCOMPARE(newsOf([&] { PhotoCatalog::load(version->versionWriterAsset()); }), 1);
    QCOMPARE(thumb->choice().kind, JpegSource::Stored);
    // No notification until the new thumbnail is stored.
    QCOMPARE(newsOf([&] { PhotoCatalog::setExposure(version, 0); }), 0);
    QCOMPARE(newsOf([&] { PhotoCatalog::load(version->versionWriterAsset()); }), 1);
    follower.removeAsset(thumb);
}

void VersionPicturesTest::editsReachTheStoredPictures()
{
    const AssetPtr<VersionAsset> version = versionOf("a.jpg");
    SettingsRequestor::instance()->setPause(10);
    PhotoCatalog::setExposure(version, 1);
    QTRY_VERIFY(version->item().thumbID.isValid() && !version->isDirty());
    // No work remains for the next start.
    QTRY_VERIFY(!CatalogTables::instance().importPreviewTable.containVersion(version->dbId()));
}

void VersionPicturesTest::picturesOfTheLastEditComeWithTheNextStart()
{
    DbID id;
    {
        const AssetPtr<VersionAsset> version = versionOf("a.jpg");
        id = version->dbId();
        version->setDirty(true);
        QCOMPARE(PhotoCatalog::load(version->versionWriterAsset()), 0);
        PhotoCatalog::setExposure(version, 1);
        SettingsRequestor::instance()->flush();
    }
    m_photos->stop();
    m_photos->start();
    PreviewManager::instance()->init();
    QTRY_VERIFY(!CatalogTables::instance().importPreviewTable.containVersion(id));
    QVERIFY(brightness(thumbnail(AssetManager::instance()->getAsset(id))) > 120);
}

void VersionPicturesTest::picturesFollowAChangedPhoto()
{
    const DbID id = versionOf("a.jpg")->dbId();
    m_photos->stop(); // no version stays in memory
    m_photos->start();
    m_photos->addPhoto("a.jpg");
    QVERIFY(m_photos->master("a.jpg")->refresh());
    QTRY_VERIFY(CatalogTables::instance().versionTable.getThumbID(id).isValid());
}

void VersionPicturesTest::failuresLeaveTheVersionDirty()
{
    const AssetPtr<VersionAsset> version = versionOf("a.jpg");
    (void)QFile(m_photos->file(".cache.noindex")).open(QIODevice::WriteOnly); // prevents the creation of the folder
    version->setDirty(true);
    QVERIFY(PhotoCatalog::load(version->versionWriterAsset()) != 0);
    QVERIFY(version->isDirty() && !version->item().thumbID.isValid());
    QVERIFY(version->versionWriterAsset()->maySucceedLater()); // so it stays in the queue of imported photos
    QVERIFY(QFile::remove(m_photos->file(".cache.noindex")));
    QCOMPARE(PhotoCatalog::load(version->versionWriterAsset()), 0);
    QVERIFY(!version->versionWriterAsset()->maySucceedLater());
    // Other users must not see the previews.
    QVERIFY(!(QFile::permissions(m_photos->file(".cache.noindex")) & (QFile::ReadOther | QFile::ExeOther)));

    QVERIFY(QFile::rename(m_photos->file("a.jpg"), m_photos->file("elsewhere")));
    PhotoCatalog::load(AssetPtr<ImageMasterAsset>(version->imageMaster()));
    version->imageMaster()->fileExistsHint(false);
    QTRY_VERIFY(!version->imageMaster()->fileExists());
    version->setDirty(true);
    QVERIFY(PhotoCatalog::load(version->versionWriterAsset()) != 0);
    QVERIFY(version->isDirty());

    QVERIFY(QFile::rename(m_photos->file("elsewhere"), m_photos->file("a.jpg")));
    version->imageMaster()->fileExistsHint(true);
    QTRY_VERIFY(!version->isDirty());
}

void VersionPicturesTest::aFailedBatchMixesNoThumbnailsUp()
{
    const AssetPtr<VersionAsset> a = versionOf("a.jpg"), b = versionOf("b.jpg");
    const auto undone = PictureBatch::add(a, "of a", nullptr), refused = PictureBatch::add(b, {}, nullptr);
    PhotoCatalog::load(undone->batch);
    QVERIFY(!undone->isStored && !refused->isStored);
    const auto second = PictureBatch::add(b, "of b", nullptr), first = PictureBatch::add(a, "of a", nullptr);
    PhotoCatalog::load(first->batch);
    QCOMPARE(CatalogTables::instance().thumbTable.getThumb(a->item().thumbID), "of a");
    QCOMPARE(CatalogTables::instance().thumbTable.getThumb(b->item().thumbID), "of b");
}

void VersionPicturesTest::importedPhotosGetTheirPictures()
{
    QList<DbID> versions;
    for (int i = 0; i < 12; ++i)
        versions += versionOf(QString::number(i) + ".jpg", {800, 600})->dbId();
    const QString away = m_photos->file("7.jpg") + " away";
    QFile::rename(m_photos->file("7.jpg"), away); // a photo that fails doesn't delay the others
    ImportPreviewTable &queue = CatalogTables::instance().importPreviewTable;
    QVERIFY(queue.addVersions(versions, false));
    PreviewManager *const previews = PreviewManager::instance();
    emit WorkieHub::instance()->doPauseJob(previews->workieId, true);
    previews->init();
    QTRY_COMPARE(previews->remaining(), 12);
    QVERIFY(!QTest::qWaitFor([previews] { return previews->completed() > 0; }, 200));
    emit WorkieHub::instance()->doPauseJob(previews->workieId, false);
    QTRY_COMPARE(queue.count(), 0);
    const auto stored = [&] {
        return std::ranges::count_if(versions, [](const DbID &version) { return CatalogTables::instance().versionTable.getThumbID(version).isValid(); });
    };
    QCOMPARE(stored(), 11);

    QFile::rename(away, m_photos->file("7.jpg"));
    m_photos->stop();
    m_photos->start();
    PreviewManager::instance()->init();
    QTRY_COMPARE(stored(), 12);
}

void VersionPicturesTest::aPhotoCanBeLoadedWithoutItsFile()
{
    const DbID here = versionOf("a.jpg")->dbId(), away = versionOf("b.jpg")->dbId();
    m_photos->addPhoto("c.jpg");
    const DbID unread = m_photos->addVersion(m_photos->master("c.jpg"))->dbId(); // its metadata hasn't been read yet
    m_photos->stop();
    for (const char *const gone : {"b.jpg", "c.jpg"})
        QVERIFY(QFile::remove(m_photos->file(gone)));
    m_photos->start();
    for (const DbID &id : {here, away, unread}) {
        const AssetPtr<LoadedPhoto> photo(new LoadedPhoto(id));
        QCOMPARE(PhotoCatalog::load(photo), 0);
        QCOMPARE(photo->version()->dbId(), id);
        QCOMPARE(photo->hasFile(), id == here);
    }
    QVERIFY(PhotoCatalog::load(BaseAssetPtr(new LoadedPhoto(DbID{PhotoCatalog::catalog, 99999}))) != 0);
}

GLINTMARK_TEST(VersionPicturesTest)
#include "VersionPicturesTest.moc"
