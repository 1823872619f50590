#include "PhotoCatalog.h"

#include "Asset/container/CatalogFolders.h"
#include "Asset/container/ContainerAsset.h"
#include "Asset/container/PathAllocator.h"
#include "Asset/container/SnooperHub.h"
#include "Asset/import/AfterImport.h"
#include "Asset/import/FolderImportAsset.h"
#include "Asset/import/ImportAssetScanner.h"
#include "Asset/import/ImportNames.h"
#include "Asset/import/ImportPlaces.h"
#include "Asset/import/NewVersions.h"
#include "Asset/import/PhotoContent.h"
#include "Asset/import/PhotoOfFile.h"
#include "Asset/import/PhotoRefresh.h"
#include "Asset/import/SharedPhotos.h"
#include "Asset/import/ShotNames.h"
#include "Asset/master/ImageMasterAsset.h"
#include "Asset/metadata/MetaDataAsset.h"
#include "Asset/query/NContainerAsset.h"
#include "Asset/query/SearchQuery.h"
#include "Asset/sidecar/MasterSidecar.h"
#include "Asset/sidecar/SidecarFiles.h"
#include "Asset/source/ExifAsset.h"
#include "catalog/RefusedRows.h"
#include "catalog/connections/BSqlQuery.h"
#include "catalog/jobs/ImportManager.h"
#include "catalog/tables/MasterRows.h"
#include "core/files/FileUtils.h"
#include "core/files/MoveFile.h"
#include "core/files/SafeFile.h"
#include "core/settings/Preferences.h"
#include "core/tiff/TiffWriter.h"
#include "core/values/BError.h"
#include "core/xmp/XmpPacket.h"
#include "lens/LensDB.h"
#include "metadata/write/ProgramName.h"
#include "settings/files/DefaultSettings.h"
#include "settings/presets/PresetFile.h"
#include "support/Files.h"
#include "support/JpegExif.h"
#include "support/Shown.h"
#include "support/SmallDisk.h"
#include "tasks/requestors/SettingsRequestor.h"
#include "tasks/scheduler/ProgramEnd.h"

#include <QBuffer>
#include <QDeadlineTimer>
#include <QDirIterator>
#include <QImage>
#include <QScopeGuard>
#include <QScopedValueRollback>

#include <csignal>
#include <sys/mman.h>
#include <sys/stat.h>
#include <sys/syscall.h>
#include <sys/wait.h>
#include <thread>
#include <unistd.h>

using TestSupport::lines;

static bool s_hasEvenSeconds = false;

/// Replaces the system's function to simulate a FAT card, because tests can't mount one on every machine.
extern "C" int futimens(int file, const timespec times[2]) noexcept
{
    std::array stored{times[0], times[1]};
    if (s_hasEvenSeconds)
        for (timespec &time : stored)
            time = {time.tv_sec / 2 * 2, 0};
    return int(::syscall(SYS_utimensat, file, nullptr, stored.data(), 0));
}

/// Records to which queue imported photos are passed.
class AfterImportTold : public AfterImport
{
public:
    AfterImportTold() { set(this); }
    ~AfterImportTold() override { set(nullptr); }

    void queueVersions(const QUuid &, ImportSettings::QueueType type, const QString &name, const QList<HID> &entries, const std::function<void()> &then) override
    {
        queue = (type == ImportSettings::PrintQueue ? "printed: " : "developed: ") + name;
        versions(entries);
        if (writesDown)
            then();
    }
    void previewsQueued() override
    {
        if (previews)
            previews();
    }

    std::function<void(const QList<HID> &)> versions;
    std::function<void()> previews;
    QString queue; ///< the last queue that received photos
    bool writesDown = true;
};

/// Imports of photos into a catalog.
class ImportTest : public QObject
{
    Q_OBJECT

private slots:
    void killedImportsGoOn_data(); // first, because it forks before threads are started
    void killedImportsGoOn();
    void init()
    {
        if (!m_photos)
            m_photos = std::make_unique<PhotoCatalog>();
    }
    void cleanup() { m_photos.reset(); }

    void samplesAreThereAndTheOthersNamed();
    void copiesAreNeverLost_data();
    void copiesAreNeverLost();
    void namesThatAreTaken_data();
    void namesThatAreTaken();
    void pairsShareTheirSidecarToTheEnd();
    void pairsKeepOneName();
    void shotsAreToldApart();
    void foldersAndNamesAsWished_data();
    void foldersAndNamesAsWished();
    void everyPhotoHasItsPlace_data();
    void everyPhotoHasItsPlace();
    void photosMayBeLarge();
    void onlyWantedKindsComeIn();
    void previewsFollowIfWanted();
    void scansTellOfWhatTheyCantRead();
    void theUserDecidesOnFailures_data();
    void theUserDecidesOnFailures();
    void onAFullDiskTheyPause_data();
    void onAFullDiskTheyPause();
    void noCatalogLosesPhotosToAnother();
    void theOnlyCopyIsNeverDeleted();
    void originalsStayUntilTheirCopyIsTheSame();
    void importsBringJustWhatTheySay();
    void copiesInOtherFoldersArePhotosToo();
    void firstVersionsGatherWhatIsKnown();
    void lensesAreKnownFromTheStart();
    void editsOfALaterProgram();
    void refusedRowsTakeNothingWithThem();
    void changedPhotosKeepTheirHistory_data();
    void changedPhotosKeepTheirHistory();
    void camerasUseNamesAgain_data();
    void camerasUseNamesAgain();
    void photosTakeOnlyTheirOwnSidecars_data();
    void photosTakeOnlyTheirOwnSidecars();
    void removedPhotosComeBackAsNew();
    void cardsComeBackWithTheirEdits();
    void browsedPhotosShareTheirEditsWithTheirCatalog();
    void foldersChangeMeanwhile_data();
    void foldersChangeMeanwhile();
    void jobsRunByThemselves();
    void versionsReachTheirQueue();
    void impossibleImportsSaySo();
    void settingsTravelAsText();

private:
    static constexpr DbIndex catalog = PhotoCatalog::catalog;

    ImportSettings settings(int moveCopy = ImportSettings::AddInPlace) const
    {
        ImportSettings settings;
        settings.moveCopy = moveCopy;
        settings.importPath = m_photos->photos();
        settings.libraryID = 1;
        settings.libraryUuid = DbManager::instance()->guid(catalog).toString();
        return settings;
    }
    static QUuid newJob(const ImportSettings &settings)
    {
        const QUuid uid = QUuid::createUuid();
        CatalogTables::instance().importJobTable.createJob({uid, 0, QUuid(settings.libraryUuid), false, settings.toString()}, uid);
        return uid;
    }
    int import(const ImportSettings &settings)
    {
        const AssetPtr<FolderImportAsset> job(new FolderImportAsset(newJob(settings)));
        const int error = PhotoCatalog::load(job);
        AssetHub::instance()->runAll(); // delivers its messages to the user
        QCoreApplication::processEvents();
        return error ? error : -job->remaining(); // at the end, all files must be reported as done
    }
    /// Imports on another thread, because queues need a running GUI thread.
    static int importToQueue(const QUuid &job)
    {
        struct : AssetRequestor
        {
            void assetComplete(const BaseAssetPtr &, int status) override { end = status; }
            std::optional<int> end;
        } follower;
        const BaseAssetPtr import(new FolderImportAsset(job));
        follower.addAsset(import, 0);
        follower.startAsset(import);
        return TestSupport::waitFor([&] { return follower.end.has_value(); }) ? *follower.end : -1;
    }
    static QString filesIn(const QString &folder)
    {
        QStringList files;
        for (QDirIterator all(folder, QDir::Files, QDirIterator::Subdirectories); all.hasNext();)
            files += QDir(folder).relativeFilePath(all.next());
        files.sort();
        return files.join(u' ');
    }
    /// Writes a photo like a camera.
    void shoot(const QString &name, Qt::GlobalColor subject, const QByteArray &taken, const QByteArray &camera = "One", const QByteArray &changed = {}, const QByteArray &caption = {}, bool isUpright = false)
    {
        QImage picture(64, 48, QImage::Format_RGB32);
        picture.fill(subject);
        for (int x = 0; x < picture.width(); ++x) // grain
            picture.setPixel(x, x * x % picture.height(), 0);
        QByteArray jpeg;
        QBuffer buffer(&jpeg);
        QVERIFY(buffer.open(QIODevice::WriteOnly) && picture.save(&buffer, "JPG"));
        TiffWriter shot, exif, thumbnail;
        thumbnail.setBlock(513, 514, jpeg);
        if (!taken.isEmpty()) { // scans have no date
            exif.setRationals(33434, {{1, 60}});
            exif.setText(36867, taken.first(19));
            if (taken.size() > 20) // with fractions of a second
                exif.setText(37521, taken.mid(20));
        }
        if (!caption.isEmpty())
            shot.setText(270, caption);
        if (isUpright)
            shot.setShorts(274, {6});
        shot.setText(272, camera);
        shot.setText(306, changed.isEmpty() ? taken.left(19) : changed);
        if (!taken.isEmpty())
            shot.setDirectories(34665, {exif});
        QTest::qSleep(20); // changes are detected by the files' dates
        write(m_photos->file(name), withExif(jpeg, shot.toBlock(false, &thumbnail)));
    }
    /// Also creates the folder.
    static void write(const QString &path, const QByteArray &content)
    {
        QVERIFY(QDir().mkpath(QFileInfo(path).path()) && SidecarFiles::save(path, content, nullptr));
    }
    /// Returns the photos whose file or sidecar has changed according to the catalog.
    static QStringList outdated()
    {
        QStringList names;
        for (const QVariantList &row : rows("SELECT id, filename FROM MasterFile")) {
            const AssetPtr<ImageMasterAsset> master = AssetManager::instance()->getAsset(DbID{catalog, row[0].toULongLong()});
            if (PhotoCatalog::load(master) != 0 || master->isStale(false))
                names += row[1].toString();
        }
        return names;
    }
    static QList<QVariantList> rows(const QString &sql)
    {
        QList<QVariantList> rows;
        BSqlQuery query(catalog, false);
        if (!query.exec(sql))
            qWarning() << query.lastError().text();
        while (query.next()) {
            QVariantList row;
            for (int column = 0; column < query.columns().size(); ++column)
                row += query.value(column);
            rows += row;
        }
        return rows;
    }

    std::unique_ptr<PhotoCatalog> m_photos;
};

void ImportTest::killedImportsGoOn_data()
{
    QTest::addColumn<int>("moveCopy");
    QTest::addColumn<QString>("names");
    QTest::newRow("in place") << int(ImportSettings::AddInPlace) << "";
    QTest::newRow("copied and numbered") << int(ImportSettings::Copy) << "[3seq]";
    QTest::newRow("moved") << int(ImportSettings::Move) << "";
}

void ImportTest::killedImportsGoOn()
{
    QFETCH(int, moveCopy);
    QFETCH(QString, names);
    constexpr int count = 300;
    void *const shared = mmap(nullptr, sizeof(std::atomic<int>), PROT_READ | PROT_WRITE, MAP_SHARED | MAP_ANONYMOUS, -1, 0);
    auto *const progress = new (shared) std::atomic<int>(0);
    m_photos = std::make_unique<PhotoCatalog>(false);
    for (int i = 0; i < count; ++i) {
        m_photos->addPhoto(QStringLiteral("IMG_%1.jpg").arg(i), {40 + i % 7, 30 + i});
        if (i % 10 == 0)
            QVERIFY(QFile::copy(m_photos->file(QStringLiteral("IMG_%1.jpg").arg(i)), m_photos->file(QStringLiteral("IMG_%1.wav").arg(i))));
    }
    const QUuid job = QUuid::createUuid();
    int kills = 0, status = 0;
    for (bool done = false; !done;) {
        const int until = 20 + 100 * kills;
        const pid_t importer = fork();
        if (importer == 0) {
            m_photos->start();
            ImportJobTable &jobs = CatalogTables::instance().importJobTable;
            ImportSettings wish = settings(moveCopy);
            wish.renameOn = true;
            wish.fileTemplate = names;
            if (jobs.job(job).uid.isNull())
                jobs.createJob({job, 0, DbManager::instance()->guid(catalog), false, wish.toString()}, job);
            const AssetPtr<FolderImportAsset> import(new FolderImportAsset(job));
            AfterImportTold after;
            // Called after each batch; pauses the import, so that it isn't complete before it is killed.
            after.previews = [&] {
                while (import->completed() >= until + 60)
                    pause();
            };
            import->waitRedispatch()->unlock();
            while (!import->valid()) {
                *progress = import->completed();
                std::this_thread::sleep_for(std::chrono::microseconds(100));
            }
            // Including the photos of earlier runs.
            _exit(import->completed() == count && import->remaining() == 0 ? 0 : 1);
        }
        while (!done && *progress < until)
            done = waitpid(importer, &status, WNOHANG) != 0;
        if (!done) {
            std::this_thread::sleep_for(std::chrono::milliseconds(kills * 7 % 20));
            ::kill(importer, SIGKILL);
            waitpid(importer, nullptr, 0);
            ++kills;
        }
    }
    munmap(shared, sizeof(std::atomic<int>));
    QVERIFY2(kills > 1, "nothing was tested");
    QVERIFY(WIFEXITED(status) && WEXITSTATUS(status) == 0);

    m_photos->start();
    QCOMPARE(rows("SELECT count(*), count(DISTINCT filename) FROM MasterFile f JOIN Version v ON v.masterID = f.id JOIN Container c ON "
                  "c.childID = v.id AND c.id != 0 WHERE f.remove = 0"),
             (QList<QVariantList>{{count, count}}));
    const QString target = DbManager::instance()->spec(catalog).folder + "/assets/photos";
    const int left = moveCopy == ImportSettings::Move ? 0 : count, there = moveCopy == ImportSettings::AddInPlace ? 0 : count;
    QCOMPARE(QDir(m_photos->photos()).entryList({"*.jpg"}).size(), left);
    QCOMPARE(QDir(target).entryList({"*.jpg"}).size(), there);
    QCOMPARE(QDir(target).entryList({"*.wav"}).size(), there / 10);
    if (!names.isEmpty())
        QCOMPARE(rows("SELECT min(filename), max(filename) FROM MasterFile"), (QList<QVariantList>{{"001.jpg", "300.jpg"}}));
}

void ImportTest::samplesAreThereAndTheOthersNamed()
{
    if (TestSupport::samplesFolder().isEmpty())
        QSKIP("no samples");
    ImportSettings samples = settings();
    samples.importPath = TestSupport::samplesFolder();
    samples.queueType = ImportSettings::NoQueue; // without previews, the import itself has to store all thumbnails
    globals->defaultsFolder = globals->userHome + u'/';
    for (const auto &[cameras, exposure] : {std::pair(QString(), 0.5), {cameraFileText("NIKON CORPORATION", "NIKON D1"), 1.5}}) {
        Settings defaults(true);
        defaults.mainLayer()->options->setDouble("exposureval", 0, exposure);
        QCOMPARE(saveDefaults(&defaults, "DefaultRaw" + cameras + ".xmp"), 0);
    }
    QCOMPARE(import(samples), 0);

    struct Photo
    {
        const char *name, *size, *reader, *date, *rotation, *model;
    };
    static constexpr Photo photos[] = {
        {"canon-eos-30d.cr2", "3504x2336", "CanonCR2", "2009-07-21 13:03:20", "0", "Canon EOS 30D"},
        {"kodak-dc50.kdc", "768x512", "KodakReader", "1994-01-01 14:40:06", "0", "Kodak Digital Science DC50 Zoom Camera"},
        {"nikon-d1.nef", "2012x1324", "NefReader", "2000-11-19 13:01:50", "0", "NIKON D1"},
        {"nikon-d5000-bracket-1.dng", "4294x2852", "DngReader", "2014-03-09 13:25:51", "0", "NIKON D5000"},
        {"orientation-6.jpg", "1800x1200", "GenericJpeg", nullptr, "3", nullptr},
        {"scene-16bit.tif", "480x360", "GenericTiff", nullptr, "0", nullptr},
        {"window-bracket-1.jpg", "1600x1200", "GenericJpeg", "2006-01-10 13:11:02", "0", nullptr},
    };
    for (const Photo &photo : photos) {
        const QList<QVariantList> found = rows(QString("SELECT m.fileWidth || 'x' || m.fileHeight, m.camera, substr(v.sortdate, 1, 19), s.value, "
                                                       "v.id, c.id FROM MasterFile f JOIN Master m ON m.id = f.id JOIN Version v ON v.masterID = m.id "
                                                       "JOIN NewSettings s ON s.settingsID = v.settingID AND s.name = 'autorotate' JOIN Container c "
                                                       "ON c.childID = v.id WHERE f.filename = '%1'").arg(photo.name));
        QVERIFY2(found.size() == 1, photo.name);
        QCOMPARE(found[0][0].toString(), QString(photo.size));
        QCOMPARE(found[0][1].toString(), QString(photo.reader));
        if (photo.date)
            QCOMPARE(found[0][2].toString(), QString(photo.date));
        QCOMPARE(found[0][3].toString(), QString(photo.rotation));
        if (photo.model)
            QCOMPARE(rows(QString("SELECT count(*) FROM Browse b JOIN MetaData m ON m.id = b.id WHERE b.childID = %1 AND trim(b.value) = '%2' AND m.path LIKE "
                                  "'%Camera Make;%'").arg(found[0][4].toString(), photo.model))[0][0].toInt(), 1);
    }
    QCOMPARE(rows("SELECT filename FROM MasterFile f JOIN Master m ON m.id = f.id LEFT JOIN Thumb t ON t.id = m.thumbID WHERE t.thumb IS NULL"),
             QList<QVariantList>());

    // The defaults of a camera take precedence over the general ones
    const QString exposed = "SELECT %1 FROM MasterFile f JOIN Version v ON v.masterID = f.id JOIN NewSettings s ON s.settingsID = v.settingID WHERE s.name = 'exposureval' AND s.value = %2";
    QCOMPARE(rows(exposed.arg("f.filename", "1.5")), (QList<QVariantList>{{"nikon-d1.nef"}}));
    QCOMPARE(rows(exposed.arg("count(*) > 5, max(f.filename LIKE '%.jpg')", "0.5")), (QList<QVariantList>{{1, 0}}));

    // The colour temperature and tint of the shot are stored
    QCOMPARE(rows("SELECT group_concat(s.name || ' ' || s.value, ', ') FROM (SELECT s.name, s.value FROM MasterFile f JOIN Version v ON v.masterID = f.id JOIN NewSettings s ON "
                  "s.settingsID = v.settingID WHERE f.filename = 'canon-eos-30d.cr2' AND s.name IN ('okelvin', 'ckelvin', 'lkelvin', 'otint', 'ctint', 'ltint') ORDER BY s.name) s"),
             (QList<QVariantList>{{"ckelvin 5694, ctint 3, lkelvin 5694, ltint 3, okelvin 5694, otint 3"}}));

    // Files that can't be developed are reported with the reason
    const QString message = m_photos->user().messages.join(u'\n');
    for (const char *refused : {"header-canon-350d.cr2: ", "header-fuji-s5pro.raf: ", "scene-16bit-prophoto-tiled-lzw-be.tif: Tiled TIFF"})
        QVERIFY2(message.contains(refused), qPrintable(message));
}

void ImportTest::copiesAreNeverLost_data()
{
    QTest::addColumn<int>("moveCopy");
    QTest::newRow("copied") << int(ImportSettings::Copy);
    QTest::newRow("moved") << int(ImportSettings::Move);
}

/// Tests names that are taken, companion files, and photos that were imported before.
void ImportTest::copiesAreNeverLost()
{
    QFETCH(int, moveCopy);
    m_photos->addPhoto("IMG_1.jpg");
    m_photos->addPhoto("IMG_1.tif"); // a JPEG with a wrong ending, which can't be read
    write(m_photos->file("IMG_1.WAV"), "spoken");
    write(m_photos->file("IMG_1.xmp"), "<x/>");
    write(m_photos->file("IMG_10.wav"), "another");
    const QString target = DbManager::instance()->spec(catalog).folder + "/assets/photos";
    write(target + "/IMG_1.WAV", "other words");
    const QDateTime date = QDateTime::fromSecsSinceEpoch(1'000'000'000);
    QFile photo(m_photos->file("IMG_1.jpg"));
    QVERIFY(photo.open(QIODevice::ReadWrite) && photo.setFileTime(date, QFileDevice::FileModificationTime));
    photo.close();

    QCOMPARE(import(settings(moveCopy)), 0);
    QCOMPARE(filesIn(target), QString("IMG_1.WAV IMG_1_1.WAV IMG_1_1.jpg IMG_1_1.xmp"));
    QCOMPARE(QFileInfo(target + "/IMG_1_1.jpg").lastModified(), date);
    QCOMPARE(filesIn(m_photos->photos()), QString(moveCopy == ImportSettings::Move ? "IMG_1.WAV IMG_1.tif IMG_1.xmp IMG_10.wav" : "IMG_1.WAV IMG_1.jpg IMG_1.tif IMG_1.xmp IMG_10.wav"));
    QCOMPARE(rows("SELECT filename FROM MasterFile"), (QList<QVariantList>{{"IMG_1_1.jpg"}}));
    QVERIFY(m_photos->user().messages.value(0).contains("IMG_1.tif"));
}

void ImportTest::namesThatAreTaken_data()
{
    QTest::addColumn<QStringList>("there");
    QTest::addColumn<QStringList>("names");
    QTest::newRow("by the same photo from another folder") << QStringList() << QStringList{"a.cr2", "a_1.cr2"};
    QTest::newRow("in capital letters") << QStringList{"a.CR2"} << QStringList{"a_1.cr2", "a_2.cr2"};
    QTest::newRow("by versions without their photo") << QStringList{"a.cr2.xmp"} << QStringList{"a_1.cr2", "a_2.cr2"};
    QTest::newRow("by a caption without its photo") << QStringList{"a.XMP"} << QStringList{"a_1.cr2", "a_2.cr2"};
    QTest::newRow("not by the JPEG and its caption") << QStringList{"a.JPG", "a.xmp"} << QStringList{"a.cr2", "a_1.cr2"};
    QTest::newRow("by a photo whose file is gone") << QStringList{"known"} << QStringList{"a_1.cr2", "a_2.cr2"};
}

void ImportTest::namesThatAreTaken()
{
    QFETCH(QStringList, there);
    QFETCH(QStringList, names);
    const QString target = m_photos->user().file("target");
    QVERIFY(QDir().mkpath(target));
    for (const QString &name : there)
        write(target + u'/' + name, "somebody else's");
    PhotoTransfer transfer(false, {}, [&](const QString &path) { return there.contains("known") && path.endsWith("/a.cr2"); });
    QStringList given;
    for (const char *photo : {"one/a.cr2", "two/a.cr2"}) {
        write(m_photos->file(photo), "the same");
        given += QFileInfo(transfer.transfer(m_photos->file(photo), target, "a.cr2").photo).fileName();
    }
    QCOMPARE(given, names);
}

/// Also if the program ends after the first photo of the pair.
void ImportTest::pairsShareTheirSidecarToTheEnd()
{
    const QString target = m_photos->user().file("target");
    QVERIFY(QDir().mkpath(target));
    for (const char *name : {"a.cr2", "a.cr2.xmp", "a.jpg", "a.xmp"})
        write(m_photos->file(name), name);
    for (const auto &[name, left] : {std::pair("a.cr2", "a.jpg a.xmp"), std::pair("a.jpg", "")}) {
        PhotoTransfer transfer(true, {}, [](const QString &) { return false; });
        transfer.removeOriginals(m_photos->file(name), transfer.transfer(m_photos->file(name), target, name).photo, true);
        QCOMPARE(filesIn(m_photos->photos()), QString(left));
    }
    QCOMPARE(filesIn(target), QString("a.cr2 a.cr2.xmp a.jpg a.xmp"));

    // A photo that is already in its target folder
    QCOMPARE(PhotoTransfer(true, {}, [](const QString &) { return true; }).transfer(target + "/a.jpg", target, "a.jpg").photo, target + "/a.jpg");
    QCOMPARE(PhotoTransfer(true, {}, [](const QString &) { return false; }).transfer(target + "/a.jpg", target, "b.jpg").photo, target + "/b.jpg");
}

/// A pair keeps a common name with every template, and no other shot gets this name.
void ImportTest::pairsKeepOneName()
{
    const QString target = DbManager::instance()->spec(catalog).folder + "/assets/Flat Import/";
    ImportSettings wish = settings(ImportSettings::Copy);
    wish.organize = ImportSettings::OneFolder;
    QStringList known;
    const auto names = [&](const QString &format) {
        wish.renameOn = !format.isEmpty();
        wish.fileTemplate = format;
        const int error = import(wish);
        QStringList come;
        for (const QString &name : filesIn(target).split(' '))
            if (!known.contains(name))
                come += name;
        known += come;
        return error ? QString::number(error) : come.join(' ');
    };
    shoot("1.jpeg", Qt::red, "2010:05:04 12:30:00");
    QCOMPARE(names({}), "1.jpeg");
    write(target + "2.jpeg.xmp", "of a photo that is gone");
    for (const char *name : {"1.jpeg", "1.jpg", "2.jpeg", "2.jpg", "3.jpeg", "4.jpeg", "4.jpg"}) // a burst
        shoot(name, Qt::green, "2011:05:04 12:30:00");
    QCOMPARE(names({}), "1_1.jpeg 1_1.jpg 2.jpeg.xmp 2_1.jpeg 2_1.jpg 3.jpeg 4.jpeg 4.jpg");
    QCOMPARE(names("No [3seq]"), "No 001.jpeg No 001.jpg No 002.jpeg No 002.jpg No 003.jpeg No 004.jpeg No 004.jpg");
    QCOMPARE(names("Year [year]"), "Year 2011.jpeg Year 2011.jpg Year 2011_1.jpeg Year 2011_1.jpg Year 2011_2.jpeg Year 2011_3.jpeg Year 2011_3.jpg");
    shoot("3.jpg", Qt::green, "2012:05:04 12:30:00"); // another shot
    QCOMPARE(names("In-[year]"), "In-2011.jpeg In-2011.jpg In-2011_1.jpeg In-2011_1.jpg In-2011_2.jpeg In-2011_3.jpeg In-2011_3.jpg In-2012.jpg");

    // Both photos of a pair also get the same number if the program ends between them
    NewVersions versions(wish);
    const QUuid job = QUuid::createUuid();
    wish.renameOn = true;
    wish.fileTemplate = "[seq]";
    QStringList given;
    for (const char *name : {"1.jpeg", "1.jpg"}) {
        const PhotoContent content = PhotoContent::read(m_photos->file(name), versions, {.findsNames = true});
        given += ImportNames(wish, job).next({{m_photos->file(name), &content}}).first().file;
    }
    QCOMPARE(given[0], given[1]);

    // Two cards may be read at once
    const auto bring = [this](PhotoTransfer &card, const QString &photo, const char *taken, Qt::GlobalColor subject = Qt::red) {
        shoot(photo, subject, taken);
        return QFileInfo(card.transfer(m_photos->file(photo), m_photos->file("all"), QFileInfo(photo).fileName()).photo).fileName();
    };
    const auto isCatalogued = [](const QString &) { return false; };
    PhotoTransfer one(false, {}, isCatalogued), two(false, {}, isCatalogued);
    QVERIFY(QDir().mkpath(m_photos->file("all")));
    QCOMPARE(bring(two, "two/6.jpg", "2011:05:04 12:31:00"), "6.jpg");
    QCOMPARE(bring(one, "one/5.jpeg", "2010:05:04 12:30:00"), "5.jpeg");
    QCOMPARE(bring(two, "two/5.jpg", "2011:05:04 12:30:00"), "5_1.jpg");

    // A pair also keeps its name if there is a photo of the same second, whichever half comes first, and if
    // one half has already been removed from its card
    const char *const taken = "2012:05:04 12:30:00";
    QCOMPARE(bring(one, "one/7.jpeg", taken), "7.jpeg");
    QCOMPARE(bring(two, "two/7.jpeg", taken, Qt::green), "7_1.jpeg");
    QVERIFY(QFile::remove(m_photos->file("two/7.jpeg")));
    QCOMPARE(bring(two, "two/7.jpg", taken, Qt::green), "7_1.jpg");
    QCOMPARE(bring(one, "one/8.jpeg", taken), "8.jpeg");
    shoot("two/8.jpeg", Qt::green, taken);
    QCOMPARE(bring(two, "two/8.jpg", taken, Qt::green), "8_1.jpg");
}

void ImportTest::shotsAreToldApart()
{
    const char *const taken = "2011:05:04 12:30:00.25";
    const std::tuple<const char *, const char *, ShotMatch> others[]{
        {taken, "One", ShotMatch::Same},
        {"2011:05:04 12:30:00", "One", ShotMatch::Same},
        {"2011:05:04 12:30:00.250", "One", ShotMatch::Same},
        {"2011:05:04 12:30:01.25", "One", ShotMatch::Unknown}, // some cameras write the JPEG that late
        // Or two cameras at the same time: one shot only if the file names match.
        {taken, "One's name elsewhere", ShotMatch::Unknown},
        {"2011:05:04 12:30:00.5", "One", ShotMatch::Another}, // the next shot of a burst
        {"2010:05:04 12:30:00", "One", ShotMatch::Another},
        {"2011:05:04 12:30:01", "Two", ShotMatch::Another},
        {"", "Two", ShotMatch::Another},
        {"", "One", ShotMatch::Unknown},
    };
    shoot("a.jpeg", Qt::red, taken);
    for (const auto &[time, camera, match] : others) {
        shoot("a.jpg", Qt::red, time, camera);
        QVERIFY2(compareShots(m_photos->file("a.jpeg"), m_photos->file("a.jpg")) == match, qPrintable(QString("%1 %2").arg(time, camera)));
    }

    // Sidecars of other photos stay when the photo is removed
    shoot("a.jpg", Qt::red, "2010:05:04 12:30:00");
    for (const char *name : {"a.jpeg.xmp", "a.jpg.xmp", "a.xmp", "ab.xmp"})
        write(m_photos->file(name), name);
    const auto staying = [this](const QSet<QString> &leaving) { return ShotNames().filesOfOthers(m_photos->file("a.jpg"), leaving).join(' ').remove(m_photos->file({})); };
    QCOMPARE(staying({}), "a.jpeg a.jpeg.xmp a.xmp");
    QCOMPARE(staying({m_photos->file("a.jpeg")}), "");
}

void ImportTest::foldersAndNamesAsWished_data()
{
    QTest::addColumn<int>("organize");
    QTest::addColumn<QString>("shown");
    QTest::newRow("like the source") << int(ImportSettings::LikeSource) << "photos/a.jpg photos/a.jpg.xmp photos/below/b.jpg";
    QTest::newRow("in one folder") << int(ImportSettings::OneFolder) << "Flat Import/a.jpg Flat Import/a.jpg.xmp Flat Import/b.jpg";
    QTest::newRow("by templates") << int(ImportSettings::ByTemplate) << "2010/Trip a 01.jpg 2010/Trip a 01.jpg.xmp [year]/Trip b 02.jpg";
}

void ImportTest::foldersAndNamesAsWished()
{
    QFETCH(int, organize);
    QFETCH(QString, shown);
    QVERIFY(QDir().mkpath(m_photos->file("below")));
    m_photos->addPhoto("a.jpg");
    m_photos->addPhoto("below/b.jpg");
    MasterSidecar sidecar{QByteArray()};
    Settings described(true);
    described.mainLayer()->options->setString("Date", 0, "2010-05-04 12:30:00.000");
    described.mainLayer()->options->setString("City", 0, "..");
    sidecar.setCount(2);
    sidecar.setVersion(0, "a.jpg", described);
    sidecar.setVersion(1, "a_v2", described);
    write(m_photos->file("a.jpg.xmp"), sidecar.serialize());
    ImportSettings wish = settings(ImportSettings::Copy);
    wish.organize = organize;
    wish.recurse = true;
    wish.renameOn = organize == ImportSettings::ByTemplate;
    wish.folderTemplate = "[city]/[year]";
    wish.fileTemplate = "[jobname] [oname] [2jobseq]";
    wish.jobName = "Trip";
    QCOMPARE(import(wish), 0);
    QCOMPARE(filesIn(DbManager::instance()->spec(catalog).folder + "/assets"), shown);
    QCOMPARE(outdated(), QStringList());
    QCOMPARE(rows("SELECT f.filename LIKE '%b%' FROM Version v JOIN MasterFile f ON f.id = v.masterID JOIN Container c ON c.childID = v.id JOIN ContainerInfo i "
                  "ON i.id = c.id AND i.pathID != 0"), (QList<QVariantList>{{1}}));
    const QVariantList stacked{1, int(ContainerChildItem::Container), 1, 1}; // its two versions
    QCOMPARE(rows("SELECT s.isStack, s.type, s.master = v.masterID, i.open FROM Version v JOIN Container c ON c.childID = v.id JOIN ContainerInfo i ON i.id = c.id "
                  "JOIN Container s ON s.childID = i.id AND s.remove = 0 WHERE i.pathID = 0"), (QList<QVariantList>{stacked, stacked}));
}

void ImportTest::everyPhotoHasItsPlace_data()
{
    QTest::addColumn<int>("moveCopy");
    QTest::addColumn<int>("organize");
    QTest::addColumn<int>("queue");
    QTest::addColumn<ImportPlaces::Target>("target");
    QTest::addColumn<QStringList>("names");
    QTest::addColumn<QString>("place");
    using Wish = ImportSettings;
    const ImportPlaces::Target root{"assets", true, false}, folder{"assets/2020", false, false}, cache{"assets/card/DCIM", false, true};
    const QStringList none;
    QTest::newRow("like the source") << int(Wish::Copy) << int(Wish::LikeSource) << int(Wish::Previews) << root << none << "assets/DCIM/100/IMG_1.CR2";
    QTest::newRow("into a folder") << int(Wish::Move) << int(Wish::LikeSource) << int(Wish::Previews) << folder << none << "assets/2020/DCIM/100/IMG_1.CR2";
    QTest::newRow("all together") << int(Wish::Copy) << int(Wish::OneFolder) << int(Wish::Previews) << root << none << "assets/Flat Import/IMG_1.CR2";
    QTest::newRow("all together in a folder") << int(Wish::Copy) << int(Wish::OneFolder) << int(Wish::Previews) << folder << none << "assets/2020/IMG_1.CR2";
    QTest::newRow("in place") << int(Wish::AddInPlace) << int(Wish::OneFolder) << int(Wish::Previews) << folder << QStringList{"x", "y"} << "assets/2020/card/DCIM/100/IMG_1.CR2, in place";
    QTest::newRow("by templates") << int(Wish::Copy) << int(Wish::ByTemplate) << int(Wish::Previews) << folder << QStringList{"May/a:b", "Trip 1"} << "assets/2020/May/a_b/Trip 1.CR2";
    QTest::newRow("with its ending") << int(Wish::Copy) << int(Wish::LikeSource) << int(Wish::Previews) << root << QStringList{"", "Trip 1.cr2"} << "assets/DCIM/100/Trip 1.cr2";
    QTest::newRow("never hidden") << int(Wish::Copy) << int(Wish::LikeSource) << int(Wish::Previews) << root << QStringList{"", ".CR2"} << "assets/DCIM/100/IMG_1.CR2";
    QTest::newRow("titles") << int(Wish::Copy) << int(Wish::ByTemplate) << int(Wish::Previews) << root << QStringList{".May/" + QString(300, 'a'), QString(300, 'b')}
                            << "assets/_.May/" + QString(240, 'a') + '/' + QString(240, 'b') + ".CR2";
    QTest::newRow("browsed") << int(Wish::AddInPlace) << int(Wish::LikeSource) << int(Wish::Previews) << cache << none << "assets/card/DCIM/IMG_1.CR2, in place";
    QTest::newRow("browsed with folders below") << int(Wish::AddInPlace) << int(Wish::LikeSource) << int(Wish::NoQueue) << cache << none << "assets/card/DCIM/100/IMG_1.CR2, in place";
}

void ImportTest::everyPhotoHasItsPlace()
{
    QFETCH(int, moveCopy);
    QFETCH(int, organize);
    QFETCH(int, queue);
    QFETCH(ImportPlaces::Target, target);
    QFETCH(QStringList, names);
    ImportSettings wish;
    wish.moveCopy = moveCopy;
    wish.organize = organize;
    wish.queueType = queue;
    const ImportPlaces::Place found = ImportPlaces(wish, "/card/DCIM/", target).placeOf("/card/DCIM/100/IMG_1.CR2", names.value(0), names.value(1));
    QTEST(QString(found.folder + '/' + found.name + (found.isReference ? ", in place" : "")), "place");
}

void ImportTest::photosMayBeLarge()
{
    for (const QSize size : {QSize(8, 9), {7, 60}, {60, 7}, {20000, 12500}, {12500, 20000}, {20000, 12501}, {20001, 60}, {60, 20001}}) {
        const QString name = QString("%1x%2.jpg").arg(size.width()).arg(size.height());
        shoot(name, Qt::red, "2020:05:01 10:00:00");
        QFile file(m_photos->file(name));
        QVERIFY(file.open(QIODevice::ReadWrite));
        // The photo's own frame header, which follows that of the thumbnail.
        const qsizetype frame = file.readAll().lastIndexOf("\xFF\xC0");
        const char sides[]{char(size.height() >> 8), char(size.height()), char(size.width() >> 8), char(size.width())};
        QVERIFY(file.seek(frame + 5) && file.write(sides, 4) == 4);
    }
    QCOMPARE(import(settings()), 0);
    QCOMPARE(m_photos->contents().filter("~/photos/").filter(" in place"), lines(R"(
        ~/photos/12500x20000.jpg 12500x20000: 12500x20000, in place
        ~/photos/20000x12500.jpg 20000x12500: 20000x12500, in place
        ~/photos/8x9.jpg 8x9: 8x9, in place
    )"));
    QStringList refused = m_photos->user().messages.join('\n').split('\n').filter("pixels");
    refused.sort();
    QCOMPARE(refused, lines(R"(
        20000x12501.jpg: Pictures of 20000 x 12501 pixels aren't supported.
        20001x60.jpg: Pictures of 20001 x 60 pixels aren't supported.
        60x20001.jpg: Pictures of 60 x 20001 pixels aren't supported.
        60x7.jpg: Pictures of 60 x 7 pixels aren't supported.
        7x60.jpg: Pictures of 7 x 60 pixels aren't supported.
    )"));
}

void ImportTest::onlyWantedKindsComeIn()
{
    const QScopeGuard asBefore([] { Preferences::change([](Preferences &preferences) { preferences.fileTypeFilter = 0; }); });
    for (const char *name : {"a.jpg", "1.tif", "c.cr2", "c.cr2.pp3", "d.txt", "e.xmp", "e.jpg.xmp.old", "f.wav", "below/g.jpg", "own/h.jpg", "deep/below/photos/i.cr2", "out/index.html", "out/2026/mine.jpg", "done/n.cr2", "$Recycle.Bin/S-1/$R.jpg"})
        write(m_photos->file(name), name);
    for (const char *name : {"base", "meta", "settings", "thumbs"})
        write(m_photos->file("catalog/") + name, name);
    TiffWriter mark;
    mark.setText(305, programName().toUtf8(), sizeNote());
    const QByteArray developed = withExif("\xFF\xD8", mark.toBlock());
    for (const char *name : {"out/a.jpg", "below/out/g.jpg", "results/g.jpg", "moved/out/n.jpg", "fixed/i.jpg", "12 web/a.jpg"})
        write(m_photos->file(name), developed);
    for (const char *name : {"a_1.jpg", "TIFF/a-large.tif", "site/thumbs/thumb_a.jpg", "final.jpg", "finals/final_1.jpg", "a.png", "old.png"})
        write(m_photos->file(name), developed); // made on another computer, four of them from a.jpg
    // Their file names don't show where they come from, either.
    for (const auto &[photo, result] : {std::pair("finals/final_1.jpg", "finals/final_1_1.jpg"), {"a.jpg", "Trip-001.jpg"}}) {
        TiffWriter of;
        of.setText(305, programName(m_photos->file(photo), m_photos->file(result)).toUtf8(), sizeNote());
        write(m_photos->file(result), withExif("\xFF\xD8", of.toBlock()));
    }
    QVERIFY(QDir().mkpath(m_photos->file("fixed/all")) && copyFileOver(m_photos->file("deep/below/photos/i.cr2"), m_photos->file("fixed/all/renamed.cr2")));
    write(m_photos->user().file("elsewhere/i.jpg"), "x");
    // Links to folders are ignored, as they may lead back to a parent folder.
    QVERIFY(QFile::link(m_photos->user().file("elsewhere"), m_photos->file("elsewhere")));
    // Reading it would block forever.
    QCOMPARE(::mkfifo(QFile::encodeName(m_photos->file("pipe.jpg")).constData(), 0600), 0);
    const auto found = [&](int filter, bool recurse, const QStringList &patterns, const QString &folder = {}) {
        Preferences::change([&](Preferences &preferences) {
            preferences.fileTypeFilter = filter;
            preferences.browserFileTypes = {".TIF"};
        });
        ImportSettings wish;
        wish.recurse = recurse;
        wish.folderFilter = patterns;
        wish.resultFolders = {".", "out", "../results", "* web", m_photos->file("fixed")};
        wish.movedFolders = {"done"};
        ImportSettings stored;
        stored.fromString(wish.toString());
        ImportAssetScanner scanner(stored, QDir(m_photos->photos()).filePath(folder), m_photos->file("own"));
        QStringList files;
        while (!scanner.atEnd())
            files += scanner.next(2);
        files.sort();
        for (const ImportAssetScanner::LeftOut &file : scanner.passedOver() + scanner.unlisted())
            files += "not " + file.file + ": " + file.reason;
        return files.join(", ").remove(m_photos->file({}));
    };
    const QString unknown = ", not d.txt: Files of this kind can't be opened., not old.png: Files of this kind can't be opened.";
    QCOMPARE(found(0, true, {}), "1.tif, a.jpg, below/g.jpg, c.cr2, deep/below/photos/i.cr2, final.jpg, finals/final_1.jpg, out/2026/mine.jpg" + unknown);
    QCOMPARE(found(0, false, {}), "1.tif, a.jpg, c.cr2, final.jpg" + unknown);
    QCOMPARE(found(0, true, {"?.jpg"}), "a.jpg, below/g.jpg");
    QCOMPARE(found(1, true, {}), "1.tif, c.cr2, deep/below/photos/i.cr2" + unknown);
    QCOMPARE(found(2, true, {}), "1.tif" + unknown);
    // Results are imported if the user selects their folder.
    QCOMPARE(found(0, true, {}, "out"), "out/2026/mine.jpg, out/a.jpg, not out/index.html: Files of this kind can't be opened.");
    // But not results whose photos are in the selected folder, too.
    QCOMPARE(found(0, true, {}, "fixed"), "fixed/all/renamed.cr2");
    // Like this file, a folder on a damaged card has the permissions, but can't be listed.
    QVERIFY(QFile::setPermissions(m_photos->file("d.txt"), QFile::ReadOwner | QFile::ExeOwner));
    QCOMPARE(found(0, true, {}, "d.txt"), "not d.txt: The folder can't be read.");

    // Folders with a Latin-1 name or a byte order mark can't be read, but are reported to the user
    for (const char *name : {"/below\xE9", "/\xEF\xBB\xBF" "below"})
        QCOMPARE(::mkdir((QFile::encodeName(m_photos->photos()) + name).constData(), 0755), 0);
    for (const bool recurse : {true, false}) {
        ImportSettings wish;
        wish.recurse = recurse;
        ImportAssetScanner scanner(wish, m_photos->photos(), {});
        while (!scanner.atEnd())
            scanner.next(9);
        QCOMPARE(scanner.unlisted().size(), recurse ? 2 : 0);
    }
}

void ImportTest::previewsFollowIfWanted()
{
    const QScopeGuard asBefore([] { Preferences::change([](Preferences &preferences) { preferences.makeImportPreviews = true; }); });
    const auto due = [&](const char *photo, int queue, bool areWanted) {
        Preferences::change([=](Preferences &preferences) { preferences.makeImportPreviews = areWanted; });
        m_photos->addPhoto(photo);
        ImportSettings wish = settings();
        wish.queueType = queue;
        import(wish);
        return CatalogTables::instance().importPreviewTable.count();
    };
    QCOMPARE(due("a.jpg", ImportSettings::NoQueue, true), 0);
    QCOMPARE(due("b.jpg", ImportSettings::Previews, false), 0);
    QCOMPARE(due("c.jpg", ImportSettings::Previews, true), 1);
}

/// While the user browses a folder, unreadable files don't show a message each.
void ImportTest::scansTellOfWhatTheyCantRead()
{
    struct : ContainerSnooper
    {
        void snoopedFolderScanned(const DbID &folder, const QStringList &patterns, const QMap<QString, QString> &unread) override
        {
            news += QString("%1 [%2]").arg(folder.id).arg(patterns.join(','));
            for (const auto &[file, reason] : unread.asKeyValueRange())
                news += file + ": " + reason;
        }
        QStringList news;
    } listener;
    m_photos->addPhoto("a.jpg");
    write(m_photos->file("b.jpg"), "no picture");
    write(m_photos->file("c.txt"), "no photo");
    for (const char *nowhere : {"d.jpg", "\xe9.jpg"}) // the second name is in Latin-1, as written by older systems
        QCOMPARE(::symlink("/nowhere", (QFile::encodeName(m_photos->photos()) + '/' + nowhere).constData()), 0);
    ImportSettings scan = settings();
    scan.libraryUuid = DbManager::instance()->guid(DbManager::s_tmpDb).toString();
    scan.libraryID = CatalogFolders::ofDisk(m_photos->photos())->dbId().id;
    QSet<QString> jobs; // as shown in the list of running work
    QObject list;
    connect(WorkieHub::instance(), &WorkieHub::statusChanged, &list, [&](const WorkStatus &job) {
        if (job.description == m_photos->photos())
            jobs += job.name;
    });
    QCOMPARE(import(scan), 0);
    const QString folder = QString::number(scan.libraryID);
    QTRY_COMPARE(listener.news, QStringList({folder + " []", "b.jpg: The file isn't a JPEG, or it is damaged.", "d.jpg: The file can't be opened: No such file or directory",
                                             QString("%1.jpg: Its name can't be read. Rename it first.").arg(QChar(QChar::ReplacementCharacter))}));
    scan.folderFilter = {"a.*"};
    QCOMPARE(import(scan), 0);
    QTRY_COMPARE(listener.news.last(), folder + " [a.*]");
    QCOMPARE(m_photos->user().messages, QStringList());

    // In the order in which they are shown
    for (const char *name : {"10.jpg", "z.jpg", "9.jpg"})
        m_photos->addPhoto(name);
    scan.folderFilter.clear();
    QCOMPARE(import(scan), 0);
    QStringList names;
    BSqlQuery query(DbManager::s_tmpDb, false);
    for (query.exec("SELECT filename FROM MasterFile ORDER BY id"); query.next();)
        names += query.text(0);
    QCOMPARE(names.join(' '), "a.jpg 9.jpg 10.jpg z.jpg");
    QCOMPARE(jobs, QSet<QString>{"Scan"});
}

void ImportTest::theUserDecidesOnFailures_data()
{
    QTest::addColumn<QString>("broken");
    QTest::addColumn<int>("answer");
    QTest::addColumn<QString>("brought");
    QTest::newRow("without the companion") << "a.wav" << int(PhotoTransfer::Ignore) << "a.jpg a.xmp";
    QTest::newRow("without the photo") << "a.jpg" << int(PhotoTransfer::Ignore) << "";
    QTest::newRow("enough") << "a.wav" << int(PhotoTransfer::Abort) << "";
}

void ImportTest::theUserDecidesOnFailures()
{
    QFETCH(QString, broken);
    QFETCH(int, answer);
    QFETCH(QString, brought);
    for (const QString name : {"a.jpg", "a.wav", "a.xmp"}) {
        if (name == broken) {
            QVERIFY(QFile::link("/proc/self/mem", m_photos->file(name))); // can be opened, but not read
            continue;
        }
        QFile file(m_photos->file(name));
        QVERIFY(file.open(QIODevice::WriteOnly) && file.write("x") == 1);
    }
    const QString target = m_photos->user().file("target");
    QVERIFY(QDir().mkpath(target));
    QStringList asked;
    const auto ask = [&](const QString &file, const QString &) {
        asked += QFileInfo(file).fileName();
        return asked.size() < 3 ? PhotoTransfer::Retry : PhotoTransfer::Answer(answer);
    };
    PhotoTransfer transfer(false, ask, [](const QString &) { return false; });
    const PhotoTransfer::Result result = transfer.transfer(m_photos->file("a.jpg"), target, "a.jpg");
    QCOMPARE(asked, QStringList(3, broken));
    QCOMPARE(filesIn(target), brought);
    QCOMPARE(result.photo.isEmpty(), brought.isEmpty());
    QCOMPARE(result.problem, brought.isEmpty() ? "The file could not be copied." : "");
    QCOMPARE(result.isAborted, answer == PhotoTransfer::Abort);
}

void ImportTest::onAFullDiskTheyPause_data()
{
    QTest::addColumn<int>("moveCopy");
    QTest::addColumn<bool>("tryAgain");
    for (const auto &[name, kind] : {std::pair{"copied, ", ImportSettings::Copy}, {"in place, ", ImportSettings::AddInPlace}}) {
        QTest::addRow("%stry again", name) << int(kind) << true;
        QTest::addRow("%sat the next start", name) << int(kind) << false;
    }
}

void ImportTest::onAFullDiskTheyPause()
{
    QFETCH(int, moveCopy);
    QFETCH(bool, tryAgain);
    m_photos = std::make_unique<PhotoCatalog>(false);
    UserFolder &user = m_photos->user();
    SmallDisk disk(user.file("catalogs"), 8);
    if (!disk.isMounted())
        QSKIP("mounting a small disk takes more rights");
    m_photos->start();
    constexpr int count = 60;
    for (int number = 0; number < count; ++number)
        m_photos->addPhoto(QString("%1.jpg").arg(number), {100 + number, 100});
    write(m_photos->file("0.wav"), QByteArray(400'000, 'x')); // too large for the disk
    disk.fill(200'000);
    user.tryAgain = [&] {
        disk.makeRoom();
        return tryAgain;
    };
    const QUuid job = QUuid::createUuid();
    CatalogTables::instance().importJobTable.createJob({job, 0, DbManager::instance()->guid(catalog), false, settings(moveCopy).toString()}, job);
    if (!tryAgain) {
        QObject list;
        bool isListed = true; // in the list of running work
        connect(WorkieHub::instance(), &WorkieHub::statusChanged, &list, [&isListed](const WorkStatus &status) { isListed = !status.isComplete; });
        QCOMPARE(PhotoCatalog::load(BaseAssetPtr(new FolderImportAsset(job))), int(BError::NoDatabaseConnection));
        QTRY_VERIFY(!isListed);
        m_photos->stop();
        m_photos->start();
    }
    QCOMPARE(PhotoCatalog::load(BaseAssetPtr(new FolderImportAsset(job))), 0);
    QCoreApplication::processEvents();
    QCOMPARE(user.messages.size(), 1); // one message for all files
    QVERIFY2(user.messages[0].startsWith("Importing folder: " + m_photos->photos() + ": The disk with " + user.file("catalogs")), qPrintable(user.messages[0]));
    QCOMPARE(rows("SELECT count(*) FROM Version"), (QList<QVariantList>{{count}}));
    QCOMPARE(rows("SELECT count(*) FROM ImportMaster WHERE state = 3"), (QList<QVariantList>{{count}}));
    if (moveCopy == ImportSettings::Copy)
        QCOMPARE(QFileInfo(DbManager::instance()->spec(catalog).folder + "/assets/photos/0.wav").size(), 400'000);
    m_photos->stop();
}

/// An import doesn't move photos that a catalog shows: the catalog would keep their edits, but lose the photos.
void ImportTest::noCatalogLosesPhotosToAnother()
{
    m_photos->addPhoto("a.jpg");
    QCOMPARE(import(settings()), 0);
    m_photos->addPhoto("b.jpg");
    QCOMPARE(import(settings(ImportSettings::Move)), 0);
    QCOMPARE(filesIn(m_photos->photos()), QString("a.jpg"));
    QCOMPARE(rows("SELECT count(*) FROM MasterFile"), (QList<QVariantList>{{2}}));
    QVERIFY(m_photos->user().messages.value(0).contains("a.jpg"));
    QCOMPARE(m_photos->contents(), lines(R"(
        in place: ~/photos: a
        in place: ~:
        photos/b.jpg 64x48: b
        photos: b
        ~/catalog:
        ~/photos/a.jpg 64x48: a, in place
    )"));
}

void ImportTest::theOnlyCopyIsNeverDeleted()
{
    const QString photo = m_photos->addPhoto("a.jpg"), alias = m_photos->user().file("alias");
    QVERIFY(QFile::link(m_photos->photos(), alias));
    PhotoTransfer(true, {}, {}).removeOriginals(photo, alias + "/a.jpg", true);
    QCOMPARE(filesIn(m_photos->photos()), QString("a.jpg"));

    // The same disk, mounted in two places
    const QString again = m_photos->user().file("mounted again");
    QVERIFY(QDir().mkpath(again));
    if (::mount(QFile::encodeName(m_photos->photos()).constData(), QFile::encodeName(again).constData(), nullptr, MS_BIND, nullptr) != 0)
        return; // mounting needs privileges
    PhotoTransfer(true, {}, {}).removeOriginals(photo, again + "/a.jpg", true);
    ::umount2(QFile::encodeName(again).constData(), MNT_DETACH);
    QCOMPARE(filesIn(m_photos->photos()), QString("a.jpg"));
}

void ImportTest::originalsStayUntilTheirCopyIsTheSame()
{
    const QString photo = m_photos->addPhoto("a.jpg"), sidecar = m_photos->file("a.xmp"), target = m_photos->user().file("target");
    write(sidecar, "rating 3");
    QVERIFY(QDir().mkpath(target));
    PhotoTransfer transfer(true, [](const QString &, const QString &) { return PhotoTransfer::Abort; }, [](const QString &) { return false; });
    const QString moved = transfer.transfer(photo, target, "a.jpg").photo;
    write(sidecar, "rating 4"); // by another program, before the photo is in the catalog
    QFile changed(sidecar);     // and within the resolution of file dates
    QVERIFY(changed.open(QIODevice::ReadWrite));
    QVERIFY(changed.setFileTime(QFileInfo(target + "/a.xmp").lastModified(), QFile::FileModificationTime));
    PhotoTransfer(true, {}, {}).removeOriginals(photo, moved, true);
    QCOMPARE(filesIn(m_photos->photos()), QString("a.xmp"));

    // An earlier run of the program ended during this step
    QVERIFY(QFile::copy(moved, photo + ".moved"));
    PhotoTransfer(true, {}, {}).removeOriginals(photo, moved, false);
    QCOMPARE(filesIn(m_photos->photos()), QString("a.xmp"));
    PhotoTransfer(true, {}, {}).removeOriginals(moved, moved, true);
    QCOMPARE(filesIn(target), QString("a.jpg a.xmp"));

    // The temporary name of the original is taken by a file of the user
    QVERIFY(QFile::copy(moved, photo));
    write(photo + ".moved", "mine");
    PhotoTransfer(true, {}, {}).removeOriginals(photo, moved, true);
    QCOMPARE(filesIn(m_photos->photos()), QString("a.jpg a.jpg.moved a.xmp"));
    QCOMPARE(QFileInfo(photo + ".moved").size(), 4);
}

void ImportTest::importsBringJustWhatTheySay()
{
    shoot("a.jpg", Qt::red, "2020:05:01 10:00:00");
    write(m_photos->file("a.wav"), "spoken");
    QVERIFY(QDir().mkpath(m_photos->file("below")));
    shoot("below/b.jpg", Qt::yellow, "2019:03:04 05:06:07", "Two");
    MasterSidecar sidecar{QByteArray()};
    sidecar.setCount(2);
    Settings edited(true);
    edited.mainLayer()->options->setOption("City", "Paris");
    edited.mainLayer()->options->setOption("rating", "4");
    edited.mainLayer()->options->setOption("keywordlist", "Sea");
    sidecar.setVersion(0, "b.jpg", edited);
    edited.mainLayer()->options->setOption("exposureval", "1.5");
    sidecar.setVersion(1, "bright", edited);
    write(m_photos->file("below/b.jpg.xmp"), sidecar.serialize());
    OptionList preset(true);
    preset.set(Options::blackPoint, 20);
    QVERIFY(PhotoCatalog::savePreset("Presets/Dark", preset));

    QStringList now;
    const auto brought = [&](const ImportSettings &wish) {
        m_photos->user().messages.clear();
        import(wish);
        TestSupport::waitFor([] { return CatalogTables::instance().bXmpExportTable.count() == 0; });
        return m_photos->changes(now) + m_photos->user().messages.join('\n').split('\n', Qt::SkipEmptyParts);
    };
    ImportSettings wish = settings();
    wish.recurse = true;
    wish.keywordList = "Trip;Oslo,Sea";
    wish.presetList = {"Presets/Dark"};
    QCOMPARE(brought(wish), lines(R"(
        + a at first: Date=2020-05-01 10:00:00.000, DigitizedDateTime=2020-05-01 10:00:00.000, blackPoint=20, keywordlist=Sea, keywordlist=Trip;Oslo
        + a filed: EXIF;Camera Make;Unknown One, EXIF;Date/Time;2020;05;01 10, EXIF;Shutter Speed 0.0166667, Keywords Sea, Keywords;Trip Oslo
        + a: Date=2020-05-01 10:00:00.000, DigitizedDateTime=2020-05-01 10:00:00.000, blackPoint=20, keywordlist=Sea, keywordlist=Trip;Oslo of 2020-05-01 10:00:00.000
        + b at first: City=Paris, Date=2019-03-04 05:06:07.000, DigitizedDateTime=2019-03-04 05:06:07.000, blackPoint=20, keywordlist=Sea, keywordlist=Trip;Oslo, rating=4
        + b filed: EXIF;Camera Make;Unknown Two, EXIF;Date/Time;2019;03;04 05, EXIF;Shutter Speed 0.0166667, IPTC;Image;City Paris, Keywords Sea, Keywords;Trip Oslo, Rating 4
        + b: marks 4/0/0 City=Paris, Date=2019-03-04 05:06:07.000, DigitizedDateTime=2019-03-04 05:06:07.000, blackPoint=20, keywordlist=Sea, keywordlist=Trip;Oslo, rating=4 of 2019-03-04 05:06:07.000
        + bright at first: City=Paris, Date=2019-03-04 05:06:07.000, DigitizedDateTime=2019-03-04 05:06:07.000, exposureval=1.5, keywordlist=Sea, keywordlist=Trip;Oslo, rating=4
        + bright filed: EXIF;Camera Make;Unknown Two, EXIF;Date/Time;2019;03;04 05, EXIF;Shutter Speed 0.0166667, IPTC;Image;City Paris, Keywords Sea, Keywords;Trip Oslo, Rating 4
        + bright: marks 4/0/0 City=Paris, Date=2019-03-04 05:06:07.000, DigitizedDateTime=2019-03-04 05:06:07.000, exposureval=1.5, keywordlist=Sea, keywordlist=Trip;Oslo, rating=4 of 2019-03-04 05:06:07.000
        + in place: ~/photos/below: [b bright]
        + in place: ~/photos: a
        + in place: ~:
        + ~/catalog:
        + ~/photos/a.jpg 64x48: a, in place, with a thumbnail
        + ~/photos/a.jpg.xmp
        + ~/photos/a.wav "spoken"
        + ~/photos/below/b.jpg 64x48: b bright, in place, with a thumbnail
        + ~/photos/below/b.jpg.xmp
    )"));
    QCOMPARE(brought(wish), QStringList()); // nothing new

    // One has changed, one has gone, and one is new
    shoot("a.jpg", Qt::blue, "2020:05:01 10:00:00", "One", "2021:01:01 11:00:00");
    QVERIFY(QFile::remove(m_photos->file("below/b.jpg")));
    shoot("c.jpg", Qt::green, "2022:12:31 23:59:59", "Two");
    wish.keywordList = "New";
    QCOMPARE(brought(wish), lines(R"(
        - in place: ~/photos: a
        - ~/photos/below/b.jpg 64x48: b bright, in place, with a thumbnail
        + c at first: Date=2022-12-31 23:59:59.000, DigitizedDateTime=2022-12-31 23:59:59.000, blackPoint=20, keywordlist=New
        + c filed: EXIF;Camera Make;Unknown Two, EXIF;Date/Time;2022;12;31 23, EXIF;Shutter Speed 0.0166667, Keywords New
        + c: Date=2022-12-31 23:59:59.000, DigitizedDateTime=2022-12-31 23:59:59.000, blackPoint=20, keywordlist=New of 2022-12-31 23:59:59.000
        + in place: ~/photos: a c
        + ~/photos/below/b.jpg 64x48: b bright, in place, with a thumbnail, away
        + ~/photos/c.jpg 64x48: c, in place, with a thumbnail
        + ~/photos/c.jpg.xmp
    )"));

    shoot("below/b.jpg", Qt::yellow, "2019:03:04 05:06:07", "Two"); // and back
    write(m_photos->file("broken.jpg"), "no picture");
    wish.presetList.clear();
    wish.moveCopy = ImportSettings::Copy;
    wish.organize = ImportSettings::ByTemplate;
    wish.folderTemplate = "[year]/[month]";
    wish.renameOn = true;
    wish.fileTemplate = "[jobname][2jobseq]";
    wish.jobName = "Trip";
    QCOMPARE(brought(wish), lines(R"(
        - ~/photos/below/b.jpg 64x48: b bright, in place, with a thumbnail, away
        + 2019/03/Trip02.jpg 64x48: Trip02 Trip02_v2, with a thumbnail
        + 2019/03/Trip02.jpg.xmp
        + 2019/03: [Trip02 Trip02_v2]
        + 2019:
        + 2020/05/Trip01.jpg 64x48: Trip01, with a thumbnail
        + 2020/05/Trip01.jpg.xmp
        + 2020/05/Trip01.wav "spoken"
        + 2020/05: Trip01
        + 2020:
        + 2022/12/Trip03.jpg 64x48: Trip03, with a thumbnail
        + 2022/12/Trip03.jpg.xmp | c: Date=2022-12-31 23:59:59.000, DigitizedDateTime=2022-12-31 23:59:59.000, blackPoint=20, keywordlist=New
        + 2022/12: Trip03
        + 2022:
        + Trip01 at first: Date=2020-05-01 10:00:00.000, DigitizedDateTime=2020-05-01 10:00:00.000, blackPoint=20, keywordlist=New, keywordlist=Sea, keywordlist=Trip;Oslo
        + Trip01 filed: EXIF;Camera Make;Unknown One, EXIF;Date/Time;2020;05;01 10, EXIF;Shutter Speed 0.0166667, Keywords New, Keywords Sea, Keywords;Trip Oslo
        + Trip01: Date=2020-05-01 10:00:00.000, DigitizedDateTime=2020-05-01 10:00:00.000, blackPoint=20, keywordlist=New, keywordlist=Sea, keywordlist=Trip;Oslo of 2020-05-01 10:00:00.000
        + Trip02 at first: City=Paris, Date=2019-03-04 05:06:07.000, DigitizedDateTime=2019-03-04 05:06:07.000, blackPoint=20, keywordlist=New, keywordlist=Sea, keywordlist=Trip;Oslo, rating=4
        + Trip02 filed: EXIF;Camera Make;Unknown Two, EXIF;Date/Time;2019;03;04 05, EXIF;Shutter Speed 0.0166667, IPTC;Image;City Paris, Keywords New, Keywords Sea, Keywords;Trip Oslo, Rating 4
        + Trip02: marks 4/0/0 City=Paris, Date=2019-03-04 05:06:07.000, DigitizedDateTime=2019-03-04 05:06:07.000, blackPoint=20, keywordlist=New, keywordlist=Sea, keywordlist=Trip;Oslo, rating=4 of 2019-03-04 05:06:07.000
        + Trip02_v2 at first: City=Paris, Date=2019-03-04 05:06:07.000, DigitizedDateTime=2019-03-04 05:06:07.000, exposureval=1.5, keywordlist=New, keywordlist=Sea, keywordlist=Trip;Oslo, rating=4
        + Trip02_v2 filed: EXIF;Camera Make;Unknown Two, EXIF;Date/Time;2019;03;04 05, EXIF;Shutter Speed 0.0166667, IPTC;Image;City Paris, Keywords New, Keywords Sea, Keywords;Trip Oslo, Rating 4
        + Trip02_v2: marks 4/0/0 City=Paris, Date=2019-03-04 05:06:07.000, DigitizedDateTime=2019-03-04 05:06:07.000, exposureval=1.5, keywordlist=New, keywordlist=Sea, keywordlist=Trip;Oslo, rating=4 of 2019-03-04 05:06:07.000
        + Trip03 at first: Date=2022-12-31 23:59:59.000, DigitizedDateTime=2022-12-31 23:59:59.000, blackPoint=20, keywordlist=New
        + Trip03 filed: EXIF;Camera Make;Unknown Two, EXIF;Date/Time;2022;12;31 23, EXIF;Shutter Speed 0.0166667, Keywords New
        + Trip03: Date=2022-12-31 23:59:59.000, DigitizedDateTime=2022-12-31 23:59:59.000, blackPoint=20, keywordlist=New of 2022-12-31 23:59:59.000
        + ~/photos/below/b.jpg 64x48: b bright, in place, with a thumbnail, of another date
        + ~/photos/broken.jpg "no picture"
        Import: These files were not imported:
        broken.jpg: The file isn't a JPEG, or it is damaged.
    )"));

    wish.moveCopy = ImportSettings::Move;
    wish.organize = ImportSettings::LikeSource;
    wish.renameOn = false;
    wish.folderFilter = {"d.*"};
    write(m_photos->file("below/d.wav"), "spoken");
    m_photos->addPhoto("below/d.jpg", {40, 30});
    QCOMPARE(brought(wish), lines(R"(
        + d at first: keywordlist=New
        + d filed: Keywords New
        + d: keywordlist=New
        + photos/below/d.jpg 40x30: d
        + photos/below/d.jpg.xmp
        + photos/below/d.wav "spoken"
        + photos/below: d
        + photos:
    )"));
}

/// For example, a backup among them contains the same names with the same dates.
void ImportTest::copiesInOtherFoldersArePhotosToo()
{
    const QString photo = m_photos->addPhoto("a.jpg"), backup = m_photos->file("backup/a.jpg");
    QCOMPARE(import(settings()), 0);
    QVERIFY(QDir().mkpath(m_photos->file("backup")) && QFile::copy(photo, backup));
    QFile copy(backup);
    QVERIFY(copy.open(QIODevice::ReadWrite) && copy.setFileTime(QFileInfo(photo).lastModified(), QFile::FileModificationTime));
    copy.close();
    ImportSettings all = settings();
    all.recurse = true;
    QCOMPARE(import(all), 0);
    QCOMPARE(m_photos->contents().filter(", in place"), lines(R"(
        ~/photos/a.jpg 64x48: a, in place
        ~/photos/backup/a.jpg 64x48: a, in place
    )"));
}

/// The first version combines the user's defaults, the sidecar of another program and the settings of the import.
void ImportTest::firstVersionsGatherWhatIsKnown()
{
    shoot("a.jpg", Qt::red, "2020:05:01 10:00:00");
    write(m_photos->file("a.xmp"), R"(<x:xmpmeta xmlns:x="adobe:ns:meta/"><rdf:RDF xmlns:rdf="http://www.w3.org/1999/02/22-rdf-syntax-ns#">
        <rdf:Description xmlns:xmp="http://ns.adobe.com/xap/1.0/" xmlns:dc="http://purl.org/dc/elements/1.1/" xmp:Rating="4">
        <dc:subject><rdf:Bag><rdf:li>Sea</rdf:li><rdf:li>Sun</rdf:li></rdf:Bag></dc:subject></rdf:Description></rdf:RDF></x:xmpmeta>)");
    // In the format of the first versions of the program.
    write(m_photos->file("a.jpg.zol"), "[nogroup]\ntag=TRUE\n[iptc]\nCAPTION=At noon\n");
    Settings defaults(true);
    defaults.mainLayer()->options->setDouble("exposureval", 0, 0.5);
    defaults.mainLayer()->options->setString("keywordlist", 0, "Mine");
    defaults.mainLayer()->options->set(Options::rating, 2); // replaced by the photo's own rating
    // The defaults come from an edited photo, but this one isn't edited.
    defaults.mainLayer()->options->set(Options::hasSettings, true);
    globals->defaultsFolder = globals->userHome + u'/';
    QCOMPARE(saveDefaults(&defaults, "DefaultRendered.xmp"), 0);
    ImportSettings wish = settings();
    wish.keywordList = "Trip;Oslo,Sea";
    OptionList preset(true);
    preset.setInt("label", 0, 3);
    preset.set(Options::whitetype, 7);
    preset.set(Options::kelvin, 6500);
    preset.set(Options::tint, 0);
    QVERIFY(PhotoCatalog::savePreset("Presets/Blue", preset));
    QFile blue(presetFile("Presets/Blue"));
    QVERIFY(blue.open(QIODevice::ReadOnly));
    write(presetFile("Presets/ByALaterProgram"), blue.readAll().replace("settingsVersion=\"66\"", "settingsVersion=\"68\""));
    preset = OptionList(true);
    preset.setOption("City", "Bergen");
    preset.setOption("keywordlist", "Warm"); // added to the photo's own keywords
    QVERIFY(PhotoCatalog::savePreset("Presets/There", preset));
    wish.presetList = {"Presets/Blue", "Presets/ByALaterProgram", "Presets/There"};
    // Like a view that shows them.
    const AssetPtr<MetaDataAsset> keywords = AssetManager::instance()->getAsset("Root of All Meta;Keywords", "metadata", DbID{catalog, 0});
    QCOMPARE(PhotoCatalog::load(keywords), 0);
    QCOMPARE(import(wish), 0);
    QCOMPARE(keywords->versionCount(), 5);
    QCOMPARE(rows("SELECT f.filename, v.name, c.name, m.fileWidth, m.fileHeight, m.camera, v.sortdate, m.reference FROM MasterFile f JOIN Master m ON m.id = f.id JOIN "
                  "Version v ON v.masterID = m.id JOIN Container c ON c.childID = v.id AND c.hid = m.masterVersionHID AND c.master = m.id AND c.type = 2 JOIN Exif e ON "
                  "e.id = m.exifID JOIN Thumb t ON t.id = m.thumbID JOIN Settings s ON s.id = v.settingID JOIN Settings i ON i.id = v.importSettingID AND i.id != s.id"),
             (QList<QVariantList>{{"a.jpg", "a.jpg", "a.jpg", 64, 48, "GenericJpeg", "2020-05-01 10:00:00.000", 1}}));

    QCOMPARE(rows("SELECT v.rating, v.label, s.value FROM Version v JOIN NewSettings s ON s.settingsID = v.settingID AND s.name = 'exposureval'"),
             (QList<QVariantList>{{4, 3, "0.5"}}));
    // The only value that a JPEG has.
    QCOMPARE(rows("SELECT DISTINCT value FROM NewSettings WHERE name = 'whitetype'"), (QList<QVariantList>{{"6"}}));
    QCOMPARE(rows("SELECT b.value FROM Browse b JOIN MetaData m ON m.id = b.id WHERE m.path = 'Root of All Meta;Keywords' ORDER BY 1"),
             (QList<QVariantList>{{"Mine"}, {"Sea"}, {"Sun"}, {"Trip"}, {"Warm"}}));
    QCOMPARE(rows("SELECT b.value, m.type FROM Browse b JOIN MetaData m ON m.id = b.id WHERE m.path = 'Root of All Meta;Keywords;Trip'"), (QList<QVariantList>{{"Oslo", "KW"}}));
    QCOMPARE(m_photos->contents(), lines(R"(
        a at first: City=Bergen, Date=2020-05-01 10:00:00.000, DigitizedDateTime=2020-05-01 10:00:00.000, description=x-default|At noon, exposureval=0.5, kelvin=4063, keywordlist=Mine, keywordlist=Sea, keywordlist=Sun, keywordlist=Trip;Oslo, keywordlist=Warm, label=3, rating=4, tag=1, tint=18, whiteauto=1, whitetype=6
        a filed: Color Label 3, EXIF;Camera Make;Unknown One, EXIF;Date/Time;2020;05;01 10, EXIF;Shutter Speed 0.0166667, IPTC;Image;City Bergen, Keywords Mine, Keywords Sea, Keywords Sun, Keywords Warm, Keywords;Trip Oslo, Rating 4, Tag 1
        a: marks 4/3/1 City=Bergen, Date=2020-05-01 10:00:00.000, DigitizedDateTime=2020-05-01 10:00:00.000, description=x-default|At noon, exposureval=0.5, kelvin=4063, keywordlist=Mine, keywordlist=Sea, keywordlist=Sun, keywordlist=Trip;Oslo, keywordlist=Warm, label=3, rating=4, tag=1, tint=18, whiteauto=1, whitetype=6 of 2020-05-01 10:00:00.000
        in place: ~/photos: a
        in place: ~:
        ~/catalog:
        ~/photos/a.jpg 64x48: a, in place, with a thumbnail
        ~/photos/a.jpg.zol
        ~/photos/a.xmp
    )"));

    // The white balance of the defaults, an angle together with its crop, and a mirrored photo that was shot upright
    for (const auto &[option, value] : {std::pair(Options::whitetype, 7), {Options::kelvin, 6500}, {Options::tint, 0}})
        defaults.mainLayer()->options->set(option, value);
    defaults.mainLayer()->options->set(Options::rotateangle, 5);
    defaults.mainLayer()->options->set(Options::bMirrorOn, true);
    QCOMPARE(saveDefaults(&defaults, "DefaultRendered.xmp"), 0);
    shoot("b.jpg", Qt::red, "2020:05:02 10:00:00", "One", {}, {}, true);
    QCOMPARE(import(settings()), 0);
    QCOMPARE(rows("SELECT DISTINCT name, value FROM NewSettings WHERE name IN ('rotateangle', 'cropon', 'autorotate') AND settingsID IN (SELECT settingsID FROM "
                  "NewSettings WHERE name = 'bMirrorOn' AND value = 1) ORDER BY name"), (QList<QVariantList>{{"autorotate", "1"}, {"cropon", "1"}, {"rotateangle", "5"}}));
    QCOMPARE(rows("SELECT count(DISTINCT settingsID), min(value), max(value) FROM NewSettings WHERE name = 'whitetype'"), (QList<QVariantList>{{4, "6", "6"}}));
}

/// Also if there is a sidecar that doesn't contain the lens. Keywords are
/// different: if the sidecar has none, the photo has none.
void ImportTest::lensesAreKnownFromTheStart()
{
    const QString profiles = m_photos->user().file("lenses/");
    QVERIFY(QDir().mkpath(profiles) && SafeFile::write(profiles + "profile.txt", "file: all.txt\n")
            && SafeFile::write(profiles + "all.txt", "begin camera\nmenu_make: Canon\nmenu_model: A610\ngroup: one\nend\n"
                                                     "begin lens\nmenu_lens: Wide\ngroup: one\ncal_abc: 20 0.5 0 0\nend\n"));
    LensDB lenses;
    QVERIFY(lenses.LoadLensProfiles(profiles));
    const QScopedValueRollback<const LensDB *> known(lensDB, &lenses);
    TiffWriter shot, exif;
    shot.setText(271, "Canon");
    shot.setText(272, "Canon PowerShot A610");
    const QByteArray keyword("\xFF\xED\0\x24Photoshop 3.0\0" "8BIM\4\4\0\0\0\0\0\x08\x1C\2\x19\0\3Sun", 38);
    for (const char *name : {"unnamed.jpg", "a.jpg", "b.jpg"}) {
        exif.setRationals(37386, {{20, 1}});
        shot.setDirectories(34665, {exif});
        exif.setText(42036, "Wide"); // the first file doesn't name the lens
        QFile photo(m_photos->addPhoto(name));
        QVERIFY(photo.open(QIODevice::ReadOnly));
        write(photo.fileName(), withExif(photo.readAll().insert(2, keyword), shot.toBlock()));
    }
    MasterSidecar sidecar{QByteArray()};
    sidecar.setCount(1);
    Settings edited(true);
    // The user has removed the keywords that the file contains.
    edited.mainLayer()->options->set(Options::keywordlist, "");
    for (const char *name : {"b.jpg", "unnamed.jpg"}) {
        sidecar.setVersion(0, name, edited);
        write(m_photos->file(name) + ".xmp", sidecar.serialize());
    }
    QCOMPARE(import(settings()), 0);
    QCOMPARE(m_photos->master("unnamed.jpg")->exifAsset()->exifList()->get(ExifFields::lens), QString()); // exports don't name it
    const QVariant corrected = "lens Wide, profilelens Wide, profilemake Canon, profilemodel A610, warpa 0.5, warpfocal 20";
    QCOMPARE(rows("SELECT filename, group_concat(name || ' ' || value, ', ') FROM (SELECT f.filename, s.name, s.value FROM MasterFile f JOIN Version v ON v.masterID = f.id "
                  "JOIN NewSettings s ON s.settingsID = v.settingID WHERE s.name IN ('lens', 'profilelens', 'profilemake', 'profilemodel', 'warpa', 'warpfocal') "
                  "ORDER BY f.filename, s.name) GROUP BY filename"),
             (QList<QVariantList>{{"a.jpg", corrected}, {"b.jpg", corrected}, {"unnamed.jpg", corrected}}));
    QCOMPARE(rows("SELECT f.filename, s.value FROM MasterFile f JOIN Version v ON v.masterID = f.id JOIN NewSettingsMulti s ON s.settingsID = v.settingID AND s.value != ''"),
             (QList<QVariantList>{{"a.jpg", "Sun"}}));
}

/// This version of the program can't read them, so the photo is treated as one without edits.
void ImportTest::editsOfALaterProgram()
{
    shoot("a.jpg", Qt::red, "2020:05:01 10:00:00", "One", {}, "At noon", true);
    MasterSidecar sidecar{QByteArray()};
    sidecar.setCount(1);
    Settings edited(true);
    edited.mainLayer()->options->setOption("City", "Paris");
    sidecar.setVersion(0, "a.jpg", edited);
    write(m_photos->file("a.jpg.xmp"), sidecar.serialize().replace("settingsVersion=\"66\"", "settingsVersion=\"68\""));
    QCOMPARE(import(settings()), 0);
    QCOMPARE(m_photos->contents(), lines(R"(
        a at first: Date=2020-05-01 10:00:00.000, DigitizedDateTime=2020-05-01 10:00:00.000, autorotate=3, description=x-default|At noon
        a filed: EXIF;Camera Make;Unknown One, EXIF;Date/Time;2020;05;01 10, EXIF;Shutter Speed 0.0166667
        a: Date=2020-05-01 10:00:00.000, DigitizedDateTime=2020-05-01 10:00:00.000, autorotate=3, description=x-default|At noon of 2020-05-01 10:00:00.000
        in place: ~/photos: a
        in place: ~:
        ~/catalog:
        ~/photos/a.jpg 64x48: a, in place, with a thumbnail
        ~/photos/a.jpg.xmp
    )"));
    // Without any version, the first edit would remove all versions from the sidecar.
    QCOMPARE(m_photos->master("a.jpg")->versions().size(), 1);
}

/// If a row can't be stored, all rows of its photo are rolled back, and the other photos are imported.
void ImportTest::refusedRowsTakeNothingWithThem()
{
    QStringList now;
    const auto brought = [&](const QStringList &stillOutdated) {
        m_photos->user().messages.clear();
        import(settings());
        TestSupport::waitFor([&] { return outdated() == stillOutdated; }); // sidecars are read after the import
        return m_photos->changes(now) + m_photos->user().messages.join('\n').split('\n', Qt::SkipEmptyParts);
    };
    shoot("a.jpg", Qt::red, "2020:05:01 10:00:00");
    shoot("b.jpg", Qt::green, "2020:05:02 10:00:00");
    shoot("c.jpg", Qt::blue, "2020:05:03 10:00:00");
    MasterSidecar sidecar{QByteArray()};
    Settings edited(true);
    for (const auto &[option, value] : {std::pair("City", "Paris"), {"Date", "2020-05-01 10:00:00.000"}, {"DigitizedDateTime", "2020-05-01 10:00:00.000"}})
        edited.mainLayer()->options->setOption(option, value);
    sidecar.setCount(1);
    sidecar.setVersion(0, "a.jpg", edited);
    write(m_photos->file("a.jpg.xmp"), sidecar.serialize());
    QVERIFY(refuseRows({catalog, true}, "Container", "name = 'c.jpg'"));
    QCOMPARE(brought({}), lines(R"(
        + a at first: City=Paris, Date=2020-05-01 10:00:00.000, DigitizedDateTime=2020-05-01 10:00:00.000
        + a filed: EXIF;Camera Make;Unknown One, EXIF;Date/Time;2020;05;01 10, EXIF;Shutter Speed 0.0166667, IPTC;Image;City Paris
        + a: City=Paris, Date=2020-05-01 10:00:00.000, DigitizedDateTime=2020-05-01 10:00:00.000 of 2020-05-01 10:00:00.000
        + b at first: Date=2020-05-02 10:00:00.000, DigitizedDateTime=2020-05-02 10:00:00.000
        + b filed: EXIF;Camera Make;Unknown One, EXIF;Date/Time;2020;05;02 10, EXIF;Shutter Speed 0.0166667
        + b: Date=2020-05-02 10:00:00.000, DigitizedDateTime=2020-05-02 10:00:00.000 of 2020-05-02 10:00:00.000
        + in place: ~/photos: a b
        + in place: ~:
        + ~/catalog:
        + ~/photos/a.jpg 64x48: a, in place, with a thumbnail
        + ~/photos/a.jpg.xmp
        + ~/photos/b.jpg 64x48: b, in place, with a thumbnail
        + ~/photos/c.jpg
        Import: These files were not imported:
        c.jpg: It can't be added to the catalog.
    )"));
    QVERIFY(acceptRows({catalog, true}));
    QCOMPARE(brought({}), lines(R"(
        - in place: ~/photos: a b
        - ~/photos/c.jpg
        + c at first: Date=2020-05-03 10:00:00.000, DigitizedDateTime=2020-05-03 10:00:00.000
        + c filed: EXIF;Camera Make;Unknown One, EXIF;Date/Time;2020;05;03 10, EXIF;Shutter Speed 0.0166667
        + c: Date=2020-05-03 10:00:00.000, DigitizedDateTime=2020-05-03 10:00:00.000 of 2020-05-03 10:00:00.000
        + in place: ~/photos: a b c
        + ~/photos/c.jpg 64x48: c, in place, with a thumbnail
    )"));

    // Another program adds a version, and damages a photo
    sidecar.setCount(2);
    sidecar.setVersion(1, "second", edited);
    QTest::qSleep(20); // changes are detected by the files' dates
    write(m_photos->file("a.jpg.xmp"), sidecar.serialize());
    write(m_photos->file("c.jpg"), "no picture");
    QVERIFY(refuseRows({catalog, true}, "Container", "name = 'second'"));
    QCOMPARE(brought({"a.jpg", "c.jpg"}), lines(R"(
        - ~/photos/a.jpg 64x48: a, in place, with a thumbnail
        - ~/photos/a.jpg.xmp
        - ~/photos/c.jpg 64x48: c, in place, with a thumbnail
        + ~/photos/a.jpg 64x48: a, in place, with a thumbnail, with a sidecar of another date
        + ~/photos/a.jpg.xmp | a: City=Paris, Date=2020-05-01 10:00:00.000, DigitizedDateTime=2020-05-01 10:00:00.000 | second: City=Paris, Date=2020-05-01 10:00:00.000, DigitizedDateTime=2020-05-01 10:00:00.000
        + ~/photos/c.jpg 64x48: c, in place, with a thumbnail, of another date
        Import: These files were not imported:
        a.jpg: Its sidecar file can't be read.
        c.jpg: It has changed and can no longer be read.
    )"));
    QVERIFY(acceptRows({catalog, true}));
    QCOMPARE(brought({"c.jpg"}), lines(R"(
        - in place: ~/photos: a b c
        - ~/photos/a.jpg 64x48: a, in place, with a thumbnail, with a sidecar of another date
        - ~/photos/a.jpg.xmp | a: City=Paris, Date=2020-05-01 10:00:00.000, DigitizedDateTime=2020-05-01 10:00:00.000 | second: City=Paris, Date=2020-05-01 10:00:00.000, DigitizedDateTime=2020-05-01 10:00:00.000
        + in place: ~/photos: a b c second
        + second at first: City=Paris, Date=2020-05-01 10:00:00.000, DigitizedDateTime=2020-05-01 10:00:00.000
        + second filed: EXIF;Camera Make;Unknown One, EXIF;Date/Time;2020;05;01 10, EXIF;Shutter Speed 0.0166667, IPTC;Image;City Paris
        + second: City=Paris, Date=2020-05-01 10:00:00.000, DigitizedDateTime=2020-05-01 10:00:00.000 of 2020-05-01 10:00:00.000
        + ~/photos/a.jpg 64x48: a second, in place, with a thumbnail
        + ~/photos/a.jpg.xmp
        Import: These files were not imported:
        c.jpg: It has changed and can no longer be read.
    )"));

    m_photos->user().messages.clear();
    ImportSettings unasked = settings();
    unasked.isAskedFor = false;
    import(unasked);
    QCOMPARE(m_photos->user().messages, QStringList());
}

void ImportTest::changedPhotosKeepTheirHistory_data()
{
    QTest::addColumn<bool>("writesSidecars");
    QTest::newRow("of a catalog with sidecars") << true;
    QTest::newRow("of one that only reads them") << false;
}

/// A file that was changed by another program remains the same photo.
void ImportTest::changedPhotosKeepTheirHistory()
{
    QFETCH(bool, writesSidecars);
    Preferences::change([=](Preferences &preferences) { preferences.allowCatalogXmpCreation = writesSidecars; });
    const QScopeGuard asBefore([] { Preferences::change([](Preferences &preferences) { preferences.allowCatalogXmpCreation = true; }); });
    m_photos->addPhoto("a.jpg");
    QCOMPARE(import(settings()), 0);
    const DbID versionId{catalog, rows("SELECT id FROM Version")[0][0].toULongLong()};
    const AssetPtr<VersionAsset> version = AssetManager::instance()->getAsset(versionId);
    PhotoCatalog::load(version);
    PhotoCatalog::load(version->settingsAsset());
    const AssetPtr<NContainerAsset> good(new NContainerAsset);
    good->initialize(inAllCatalogs(createMetadataQuery({{";Rating", "4"}})), QList<DbIndex>());
    AssetRequestor window; // only visible queries follow edits
    window.addAsset(good, 0);
    QCOMPARE(PhotoCatalog::load(good), 0);

    m_photos->addPhoto("a.jpg", {80, 60});
    MasterSidecar sidecar{QByteArray()};
    Settings edited = *version->settingsAsset()->settings();
    edited.mainLayer()->options->setDouble("exposureval", 0, 1.5);
    edited.mainLayer()->options->setInt("rating", 0, 4);
    edited.mainLayer()->options->setInt("label", 0, 3);
    edited.mainLayer()->options->setInt("tag", 0, 1);
    sidecar.setCount(2);
    sidecar.setVersion(0, "a.jpg", edited);
    sidecar.setVersion(1, "a_v2", edited);
    QVERIFY(SidecarFiles::save(m_photos->file("a.jpg.xmp"), sidecar.serialize(), nullptr));
    struct : ContainerSnooper
    {
        void snoopedContainerChildrenAdded(const AssetPtr<ContainerAsset> &folder, const QList<ContainerChildItem> &added) override
        {
            for (const ContainerChildItem &entry : added)
                news += {folder->dbId().id, entry.hid.hid, entry.type, entry.childID.id, QString(entry.name)};
        }
        QList<QVariantList> news;
    } view;
    std::atomic<int> result{-1};
    // On another thread, so that views are updated meanwhile.
    std::jthread importing([&] { result = import(settings()); });
    QTRY_COMPARE(result.load(), 0);
    AssetHub::instance()->runAll();

    QCOMPARE(rows("SELECT fileWidth FROM Master WHERE remove = 0"), (QList<QVariantList>{{80}}));
    QTRY_COMPARE(rows("SELECT v.name, v.rating, v.label, v.tag, c.id != 0 FROM Version v JOIN Container c ON c.childID = v.id WHERE v.remove = 0 ORDER BY v.id"),
             (QList<QVariantList>{{"a.jpg", 4, 3, 1, 1}, {"a_v2", 4, 3, 1, 1}}));
    QCOMPARE(m_photos->contents().filter("~/photos:"), QStringList("in place: ~/photos: a a_v2"));
    AssetHub::instance()->runAll();
    QCOMPARE(view.news, rows("SELECT id, hid, type, childID, name FROM Container WHERE name = 'a_v2' AND id != 0"));
    QTRY_COMPARE(rows("SELECT b.value FROM Browse b JOIN MetaData m ON m.id = b.id WHERE b.remove = 0 AND m.path = 'Root of All Meta;Rating'"),
             (QList<QVariantList>{{"4"}, {"4"}}));
    QTRY_COMPARE(good->entries()->size(), size_t(2)); // the query finds the photos
    // The sidecar is marked as read only after its settings were stored, because the program may end at any time
    QTRY_VERIFY(MasterFileTable::isSameDate(rows("SELECT xmpDate FROM MasterFile")[0][0].toString(),
                                            MasterFileTable::readXmpDate(m_photos->file("a.jpg"))));
    QCOMPARE(rows("SELECT s.value FROM NewSettings s JOIN Version v ON v.settingID = s.settingsID WHERE s.name = 'exposureval' AND v.name = 'a.jpg'"),
             (QList<QVariantList>{{"1.5"}}));
    const AssetPtr<SettingsAsset> settingsAsset = version->settingsAsset();
    QCOMPARE(PhotoCatalog::exposure(*settingsAsset->settings()), 1.5);
    QVERIFY(settingsAsset->undo());
    QCOMPARE(PhotoCatalog::exposure(*settingsAsset->settings()), 0);
    QVERIFY(m_photos->user().messages.isEmpty());

    // A second import changes nothing
    QCOMPARE(import(settings()), 0);
    QCOMPARE(rows("SELECT count(*) FROM Version"), (QList<QVariantList>{{2}}));

    // Another picture with the same sidecar, which is older than the user's edits
    Settings rated(true);
    rated.mainLayer()->options->setInt("rating", 0, 2);
    settingsAsset->changeSettings(&rated);
    m_photos->addPhoto("a.jpg", {90, 60});
    QCOMPARE(import(settings()), 0);
    QCOMPARE(rows("SELECT rating FROM Version WHERE name = 'a.jpg'"), (QList<QVariantList>{{2}}));

    // A search for a keyword no longer finds a photo from which the keyword was removed
    const AssetPtr<NContainerAsset> atSea(new NContainerAsset);
    atSea->initialize(inAllCatalogs(createMetadataQuery({{";Keywords", "Sea"}})), QList<DbIndex>());
    window.addAsset(atSea, 0);
    for (const auto &[keyword, count] : {std::pair("Sea", 1), {"-Sea", 0}}) {
        Settings tagged(true);
        tagged.mainLayer()->options->setOption("keywordlist", keyword);
        settingsAsset->changeSettings(&tagged);
        AssetHub::instance()->runAll();
        QCOMPARE(PhotoCatalog::load(atSea), 0); // updated when the edit is reported, before it is stored
        QCOMPARE(SettingsRequestor::instance()->flush(), 0);
        QTRY_COMPARE(atSea->entries()->size(), size_t(count));
    }
}

void ImportTest::camerasUseNamesAgain_data()
{
    QTest::addColumn<Qt::GlobalColor>("subject");
    QTest::addColumn<QByteArray>("taken");
    QTest::addColumn<QByteArray>("camera");
    QTest::addColumn<QByteArray>("changed");
    QTest::addColumn<bool>("isAnother");
    const QByteArray day("2020:05:01 10:00:00"), later("2021:05:01 10:00:00");
    QTest::newRow("for another photo") << Qt::red << later << QByteArray("One") << QByteArray() << true;
    QTest::newRow("for one of another camera") << Qt::red << day << QByteArray("Two") << QByteArray() << true;
    QTest::newRow("but the clock was set right") << Qt::green << later << QByteArray("One") << QByteArray() << false;
    QTest::newRow("but clock and camera were set right") << Qt::green << later << QByteArray("Two") << QByteArray("2022:05:01 10:00:00") << false;
    QTest::newRow("but clock and camera were set right before any picture was stored") << Qt::green << later << QByteArray("Two") << QByteArray() << false;
    QTest::newRow("but an editor has saved it") << Qt::red << day << QByteArray("One") << later << false;
    QTest::newRow("but it is a scan that an editor has saved") << Qt::red << QByteArray() << QByteArray("One") << later << false;
    QTest::newRow("for a scan on another write-protected disk") << Qt::red << QByteArray() << QByteArray("One") << later << true;
    QTest::newRow("for a scan on another write-protected disk before any picture was stored") << Qt::red << QByteArray() << QByteArray("One") << later << true;
    QTest::newRow("but it lost its metadata") << Qt::red << QByteArray() << QByteArray() << QByteArray() << false;
}

void ImportTest::camerasUseNamesAgain()
{
    QFETCH(Qt::GlobalColor, subject);
    QFETCH(QByteArray, taken);
    QFETCH(QByteArray, camera);
    QFETCH(QByteArray, changed);
    QFETCH(bool, isAnother);
    const auto shown = [] {
        return rows("SELECT s.value FROM Container c JOIN Version v ON v.id = c.childID JOIN NewSettings s ON s.settingsID = v.settingID AND s.name = 'exposureval' "
                    "WHERE c.type = 2 AND c.remove = 0");
    };
    const QByteArray tag = QTest::currentDataTag(), day("2020:05:01 10:00:00");
    std::optional<SmallDisk> disk;
    if (tag.contains("protected") && !disk.emplace(m_photos->photos(), 4).isMounted())
        QSKIP("mounting a small disk takes more rights");
    const auto protect = [&](int year) {
        if (!disk)
            return;
        QFile file(m_photos->file("IMG_1.jpg"));
        QVERIFY(file.open(QIODevice::ReadWrite) && file.setFileTime(QDate(year, 5, 1).startOfDay(), QFile::FileModificationTime));
        file.close();
        disk->setReadOnly(true);
    };
    const auto shootFirst = [&, isScan = tag.contains("scan")] {
        if (disk)
            disk->setReadOnly(false);
        shoot("IMG_1.jpg", Qt::green, isScan ? QByteArray() : day, "One", day);
        protect(2020);
    };
    shootFirst();
    QCOMPARE(import(settings()), 0);
    const AssetPtr<VersionAsset> version = AssetManager::instance()->getAsset(DbID{catalog, rows("SELECT id FROM Version")[0][0].toULongLong()});
    PhotoCatalog::load(version);
    PhotoCatalog::load(version->settingsAsset());
    PhotoCatalog::setExposure(version, 1.5);
    QVERIFY(PhotoCatalog::writeSettings(version));
    if (tag.contains("stored"))
        QVERIFY(BSqlQuery(catalog, true).exec("UPDATE Master SET thumbID = 0"));
    else // as in catalogs of earlier versions
        QVERIFY(BSqlQuery(catalog, true).exec("UPDATE Exif SET exif = replace(exif, 'EL_PIXELCHECK', 'unknown')"));

    for (int turn = 0; turn < 2; ++turn) {
        if (disk)
            disk->setReadOnly(false);
        shoot("IMG_1.jpg", subject, taken, camera, changed);
        protect(2021);
        QCOMPARE(import(settings()), 0);
        QCOMPARE(shown(), (QList<QVariantList>{{isAnother ? "0" : "1.5"}}));
        QCOMPARE(m_photos->master("IMG_1.jpg")->dbId() == version->imageMaster()->dbId(), !isAnother);
        const auto hasTime = [&](const QString &time) {
            const auto options = version->settingsAsset()->settings()->mainLayer()->options;
            return options->get(Options::Date).startsWith(time) && options->get(Options::DigitizedDateTime).startsWith(time);
        };
        if (tag.contains("clock")) // the time by which photos are sorted
            QTRY_VERIFY(hasTime("2021-05-01 10:00:00"));
        shootFirst();
        QCOMPARE(import(settings()), 0);
        if (tag.contains("clock")) // the camera's clock had been ahead
            QTRY_VERIFY(hasTime("2020-05-01 10:00:00"));
        QCOMPARE(shown(), (QList<QVariantList>{{"1.5"}}));
        QVERIFY(m_photos->master("IMG_1.jpg") == version->imageMaster().get());
    }
    QCOMPARE(rows("SELECT count(*) FROM Version"), (QList<QVariantList>{{isAnother ? 2 : 1}}));
}

void ImportTest::photosTakeOnlyTheirOwnSidecars_data()
{
    QTest::addColumn<QStringList>("endings");
    QTest::addColumn<bool>("haveOneDate"); // cards store no fractions of a second
    QTest::newRow("after the photo") << QStringList{"", ".xmp"} << false;
    QTest::newRow("before the photo") << QStringList{".xmp", ""} << false;
    QTest::newRow("after a photo of the same date") << QStringList{"", ".xmp"} << true;
    QTest::newRow("before a photo of the same date") << QStringList{".xmp", ""} << true;
}

/// Somebody has deleted the first of two quick shots and given its name to the second one. A sync
/// program transfers these changes file by file.
void ImportTest::photosTakeOnlyTheirOwnSidecars()
{
    QFETCH(QStringList, endings);
    QFETCH(bool, haveOneDate);
    shoot("IMG_1.jpg", Qt::green, "2020:05:01 10:00:00.1");
    shoot("IMG_2.jpg", Qt::red, "2020:05:01 10:00:00.4");
    for (const char *const name : {"IMG_1.jpg", "IMG_2.jpg"})
        if (QFile photo(m_photos->file(name)); haveOneDate)
            QVERIFY(photo.open(QIODevice::ReadWrite) && photo.setFileTime(QDateTime(QDate(2020, 5, 1), QTime(10, 0)), QFile::FileModificationTime));
    QCOMPARE(import(settings()), 0);
    const auto versionOf = [this](const QString &name) {
        const AssetPtr<VersionAsset> version = AssetManager::instance()->getAsset(m_photos->master(name)->versions().value(0));
        PhotoCatalog::load(version);
        PhotoCatalog::load(version->settingsAsset());
        return version;
    };
    const auto exposure = [&versionOf] {
        AssetHub::instance()->runAll();
        return PhotoCatalog::exposure(*versionOf("IMG_1.jpg")->settingsAsset()->settings());
    };
    const auto expose = [&versionOf](const QString &name, double value) {
        const AssetPtr<VersionAsset> version = versionOf(name);
        PhotoCatalog::setExposure(version, value);
        return PhotoCatalog::writeSettings(version) && version->imageMaster()->write();
    };
    QVERIFY(expose("IMG_2.jpg", 2));
    QTest::qWait(10); // dates within 10 ms count as the same, because some disks store no more digits
    QVERIFY(expose("IMG_1.jpg", 1));
    const auto bring = [this](const QString &ending) {
        QFile::remove(m_photos->file("IMG_1.jpg" + ending));
        return QFile::rename(m_photos->file("IMG_2.jpg" + ending), m_photos->file("IMG_1.jpg" + ending)) && import(settings()) == 0;
    };
    QVERIFY(bring(endings[0]));
    QCOMPARE(exposure(), endings[0].isEmpty() && !haveOneDate ? 0 : 1);
    QVERIFY(bring(endings[1]));
    QTRY_COMPARE(exposure(), 2);
    QVERIFY(!QFile::exists(m_photos->file("IMG_1.jpg.xmp.old")));

    // Another shot gets the name, and the user edits it
    shoot("IMG_1.jpg", Qt::blue, "2020:05:01 10:00:00.7");
    QVERIFY(import(settings()) == 0 && exposure() == 0 && expose("IMG_1.jpg", 3));
    QCOMPARE(MasterSidecar::of(m_photos->file("IMG_1.jpg"))->version(0)->settings.mainLayer()->options->getDouble("exposureval"), 3);
    QVERIFY(QFile::remove(m_photos->file("IMG_1.jpg.xmp.old")));

    // The same shot is retouched, and later its time is corrected. The sidecar that another
    // program wrote for another shot stays unchanged.
    const QByteArray theirs = MasterSidecar(QByteArray()).serialize();
    QVERIFY(SafeFile::write(m_photos->file("IMG_0.jpg.xmp"), theirs));
    for (const char *const taken : {"2020:05:01 10:00:00.7", "2021:05:01 10:00:00.7"}) {
        shoot("IMG_0.jpg", taken[3] == '0' ? Qt::red : Qt::yellow, "2020:05:01 10:00:00.9"); // retouched, too
        shoot("IMG_1.jpg", Qt::black, taken);
        QCOMPARE(import(settings()), 0);
        QTRY_VERIFY(contentOf(m_photos->file("IMG_1.jpg.xmp")).contains(nameOfShot(m_photos->master("IMG_1.jpg")->dbId()).toUtf8()));
    }
    QVERIFY(exposure() == 3 && !QFile::exists(m_photos->file("IMG_1.jpg.xmp.old")));
    QTRY_COMPARE(CatalogTables::instance().bXmpExportTable.count(), 0);
    QCOMPARE(contentOf(m_photos->file("IMG_0.jpg.xmp")), theirs);
}

/// They get their old row. So if the removal is undone later, the file still has only one photo.
void ImportTest::removedPhotosComeBackAsNew()
{
    m_photos->addPhoto("a.jpg");
    ImportSettings wish = settings();
    wish.keywordList = "Old";
    QCOMPARE(import(wish), 0);
    const QStringList first = m_photos->contents();
    const QList<QVariantList> id = rows("SELECT id, remove FROM Master");
    for (const char *table : {"MasterFile", "Master", "Version", "Container WHERE type = 2", "Browse"})
        QVERIFY(BSqlQuery(catalog, true).exec(QString("UPDATE %1 SET remove = 1 %2").arg(QString(table).section(' ', 0, 0), QString(table).section(' ', 1))));
    m_photos->stop();
    m_photos->start();
    wish.keywordList = "New";
    QCOMPARE(import(wish), 0);
    QCOMPARE(rows("SELECT id, remove FROM Master"), id);
    QCOMPARE(m_photos->contents(), QStringList(first).replaceInStrings("Old", "New"));

    // A photo that the catalog has listed, but not read yet
    m_photos->addPhoto("b.jpg", {80, 60});
    const AssetPtr<ImageMasterAsset> noted = m_photos->master("b.jpg");
    QCOMPARE(noted->versions().size(), 0);
    QCOMPARE(import(wish), 0);
    QCOMPARE(noted->versions().size(), 1);
    QCOMPARE(m_photos->contents().filter("b.jpg"), QStringList("~/photos/b.jpg 80x60: b, in place"));
}

/// Two write-protected cards, one after the other at the same mount point.
void ImportTest::cardsComeBackWithTheirEdits()
{
    const DbIndex cache = DbManager::s_tmpDb;
    const AssetPtr<ContainerAsset> folder = CatalogFolders::ofDisk(m_photos->photos());
    ImportSettings scan = settings();
    scan.libraryUuid = DbManager::instance()->guid(cache).toString();
    scan.libraryID = folder->dbId().id;
    const auto browse = [&] {
        const AssetPtr<NContainerAsset> photos(new NContainerAsset);
        photos->initialize({}, {folder->dbId()}, false);
        PhotoCatalog::load(photos);
        import(scan);
        photos->reinitialized();
        PhotoCatalog::load(photos);
        return photos->locations().keys();
    };
    const QString first = m_photos->photos() + " of the first card", second = m_photos->photos() + " of the second";
    shoot("edited.jpg", Qt::green, "2020:05:01 10:00:00");
    shoot("left alone.jpg", Qt::red, "2020:05:01 10:00:01");
    m_photos->addPhoto("scanned.jpg"); // has neither camera nor date
    const QList<DbID> versions = browse();
    QCOMPARE(versions.size(), 3);
    QList<DbID> edited;
    for (const DbID &id : versions) {
        const AssetPtr<VersionAsset> version = AssetManager::instance()->getAsset(id);
        PhotoCatalog::load(version);
        if (version->name() == "left alone.jpg")
            continue;
        edited += id;
        PhotoCatalog::load(version->settingsAsset());
        PhotoCatalog::setExposure(version, 1.5); // right before the card is removed
    }
    QVERIFY(QDir().rename(m_photos->photos(), first));
    // One edit has been stored, but only in the cache.
    QVERIFY(AssetPtr<VersionAsset>(AssetManager::instance()->getAsset(edited[0]))->settingsAsset()->write());
    shoot("other.jpg", Qt::blue, "2020:05:01 10:00:02");
    shoot("left alone.jpg", Qt::yellow, "2020:05:01 10:00:03");
    for (const DbID &id : versions) { // pending edits of the first card must not be written to this one
        if (edited.contains(id))
            continue;
        const AssetPtr<ImageMasterAsset> master = AssetPtr<VersionAsset>(AssetManager::instance()->getAsset(id))->imageMaster();
        PhotoCatalog::load(master);
        QVERIFY(!master->updateSidecar());
        QVERIFY(!QFile::exists(m_photos->file("left alone.jpg.xmp")));
    }
    const QList<DbID> others = browse();
    QCOMPARE(others.size(), 2);
    QVERIFY(!versions.contains(others[0]) && !versions.contains(others[1]));
    QVERIFY(QDir().rename(m_photos->photos(), second) && QDir().rename(first, m_photos->photos()));
    const QList<DbID> back = browse();
    QCOMPARE(back.size(), 3);
    QCOMPARE(folder->item().childItemMap().size(), 3); // visible in open views, too
    for (const DbID &id : edited) {
        QVERIFY(back.contains(id));
        const AssetPtr<VersionAsset> version = AssetManager::instance()->getAsset(id);
        PhotoCatalog::load(version->settingsAsset());
        QCOMPARE(PhotoCatalog::exposure(*version->settingsAsset()->settings()), 1.5);
        QCOMPARE(version->filePathName(), m_photos->file(version->name()));
        QTRY_VERIFY(version->imageMaster()->fileExists());
    }

    // A photo that another program has deleted is no longer shown when the folder is opened
    QVERIFY(QFile::remove(m_photos->file("left alone.jpg")));
    const AssetPtr<NContainerAsset> shown(new NContainerAsset);
    shown->initialize({}, {folder->dbId()}, false);
    QCOMPARE(PhotoCatalog::load(shown), 0);
    QCOMPARE(shown->locations().size(), 2);
}

void ImportTest::browsedPhotosShareTheirEditsWithTheirCatalog()
{
    const QString photo = m_photos->addPhoto("a.jpg");
    const DbIndex cache = DbManager::s_tmpDb;
    ImportSettings scan = settings();
    scan.libraryUuid = DbManager::instance()->guid(cache).toString();
    scan.libraryID = CatalogFolders::ofDisk(m_photos->photos())->dbId().id;
    ImportSettings wish = settings();
    wish.keywordList = "Sea";
    const auto importAndBrowse = [&] {
        const auto isWritten = [] { return CatalogTables::instance().bXmpExportTable.count() == 0; }; // the sidecar with the keywords
        return import(wish) == 0 && TestSupport::waitFor(isWritten) && import(scan) == 0;
    };
    QVERIFY(importAndBrowse());
    const auto versionIn = [](DbIndex index, const char *file = "a.jpg") {
        BSqlQuery query(index, false);
        query.exec("SELECT V.id FROM Version V JOIN MasterFile F ON F.id = V.masterID WHERE F.filename = ? AND F.remove = 0 ORDER BY F.id DESC", {file});
        const AssetPtr<VersionAsset> version = AssetManager::instance()->getAsset(DbID{index, query.next() ? query.number(0) : 0});
        PhotoCatalog::load(version);
        PhotoCatalog::load(version->imageMaster());
        PhotoCatalog::load(version->settingsAsset());
        return version;
    };
    const AssetPtr<VersionAsset> browsed = versionIn(cache), own = versionIn(catalog);
    const auto expose = [](const AssetPtr<VersionAsset> &version, int value) {
        Settings change(true);
        change.mainLayer()->options->setDouble("exposureval", 0, value);
        version->settingsAsset()->edit(change, "Exposure");
    };
    const auto rate = [](const AssetPtr<VersionAsset> &version, int stars) {
        Settings change(true);
        change.mainLayer()->options->set(Options::rating, stars);
        version->settingsAsset()->edit(change, "Rating");
    };
    const auto store = [](const AssetPtr<VersionAsset> &version) { return PhotoCatalog::writeSettings(version) && version->imageMaster()->write(); };
    const auto hasAll = [](const AssetPtr<VersionAsset> &version, int exposure, int stars) {
        AssetHub::instance()->runAll();
        const OptionList &options = *version->settingsAsset()->settings()->mainLayer()->options;
        return options.getDouble("exposureval") == exposure && options.get(Options::rating) == stars;
    };
    const auto knowsSidecar = [](const AssetPtr<VersionAsset> &version) {
        ImageMasterAsset &master = *version->imageMaster();
        return !master.isStale(false) && MasterRows::withSettingsOnlyHere(master.dbId().db, master.dbId().id).isEmpty();
    };

    expose(browsed, 1);
    QVERIFY(store(browsed));
    rate(own, 1); // just before the catalog reads the sidecar
    SharedPhotos::takeOver({catalog}, {photo});
    QTRY_VERIFY(hasAll(own, 1, 1));
    QCOMPARE(own->settingsAsset()->history().last()->name, "Exposure"); // the step has its usual name
    const auto keywords = [](const AssetPtr<VersionAsset> &version) { return version->settingsAsset()->settings()->mainLayer()->options->getString("keywordlist"); };
    QCOMPARE(keywords(own), "Sea");
    QTRY_VERIFY(knowsSidecar(own));
    QVERIFY(store(own));
    SharedPhotos::takeOver({cache}, {photo});
    QTRY_VERIFY(hasAll(browsed, 1, 1));
    QCOMPARE(keywords(browsed), "Sea");
    QTRY_VERIFY(knowsSidecar(browsed));
    QVERIFY(store(browsed));

    // The same if the catalog has already stored its own edit
    expose(browsed, 2);
    QVERIFY(store(browsed));
    rate(own, 2);
    QVERIFY(PhotoCatalog::writeSettings(own));
    SharedPhotos::takeOver({catalog}, {photo});
    QTRY_VERIFY(hasAll(own, 2, 2));
    QTRY_VERIFY(knowsSidecar(own));
    QVERIFY(store(own));

    // Or if the catalog even writes its edit before it is notified
    SharedPhotos::takeOver({cache}, {photo});
    QTRY_VERIFY(hasAll(browsed, 2, 2));
    QTRY_VERIFY(knowsSidecar(browsed));
    rate(browsed, 4);
    QVERIFY(store(browsed));
    expose(own, 4);
    QVERIFY(store(own));
    QTRY_VERIFY(hasAll(own, 4, 4) && knowsSidecar(own));

    // A closed catalog isn't notified
    SharedPhotos::takeOver({cache}, {photo});
    QTRY_VERIFY(hasAll(browsed, 4, 4));
    QTRY_VERIFY(knowsSidecar(browsed));
    expose(browsed, 3);
    QVERIFY(store(browsed));
    SharedPhotos::takeOverAll(catalog);
    QTRY_VERIFY(hasAll(own, 3, 4));

    // Undone edits stay undone
    QTRY_VERIFY(knowsSidecar(own));
    QVERIFY(own->settingsAsset()->undo() && PhotoCatalog::writeSettings(own));
    rate(browsed, 1);
    QVERIFY(store(browsed));
    SharedPhotos::takeOver({catalog}, {photo});
    QTRY_VERIFY(hasAll(own, 4, 1));

    // If the catalog doesn't write sidecars, changes of others are read when the user
    // requests it, even if they restore previous values
    QTRY_VERIFY(knowsSidecar(own));
    SharedPhotos::takeOver({cache}, {photo});
    QTRY_VERIFY(hasAll(browsed, 4, 1) && knowsSidecar(browsed));
    Preferences::change([](Preferences &preferences) { preferences.allowCatalogXmpCreation = false; });
    expose(own, 5);
    for (const int stars : {2, 1}) {
        rate(browsed, stars);
        QVERIFY(store(browsed));
        QCOMPARE(refreshPhoto(own->imageMaster()->dbId()), "");
        QTRY_VERIFY(hasAll(own, 5, stars) && !own->imageMaster()->isStale(false));
    }
    Preferences::change([](Preferences &preferences) { preferences.allowCatalogXmpCreation = true; });
    // No backup copies, because the sidecars weren't taken for those of other programs.
    QCOMPARE(filesIn(m_photos->photos()), "a.jpg a.jpg.xmp");
    for (const AssetPtr<VersionAsset> &version : {own, browsed})
        for (const auto &step : version->settingsAsset()->history())
            QVERIFY2(!step->name.contains(','), qPrintable(step->name)); // each step contains only what was changed

    // Now the catalog writes its pending changes
    QVERIFY(store(own));
    SharedPhotos::takeOver({cache}, {photo});
    QTRY_VERIFY(hasAll(browsed, 5, 1) && knowsSidecar(browsed) && knowsSidecar(own));

    // A catalog may read the sidecar before the other one has stored that it wrote it.
    // Its value is one that this catalog had before.
    SidecarFiles::s_afterSave = [&](const QString &) { SharedPhotos::takeOver({catalog}, {photo}); };
    expose(browsed, 4);
    QVERIFY(store(browsed));
    SidecarFiles::s_afterSave = nullptr;
    QTRY_VERIFY(hasAll(own, 4, 1) && knowsSidecar(own));

    // Another program restores what it had read before the user's last edit, and
    // the catalog without this edit is notified first
    const QByteArray theirs = PhotoCatalog::asOthersWrite(contentOf(photo + ".xmp"));
    rate(browsed, 2);
    QVERIFY(store(browsed));
    QTest::qSleep(20); // changes are detected by the files' dates
    QVERIFY(SafeFile::write(photo + ".xmp", theirs) && QFile::setPermissions(photo + ".xmp", QFile::ReadOwner));
    SharedPhotos::takeOver({catalog, cache}, {photo});
    // A sidecar that can't be written doesn't count as outdated.
    QTRY_VERIFY(hasAll(browsed, 4, 2) && !browsed->imageMaster()->isStale(false));
    QVERIFY(QFile::setPermissions(photo + ".xmp", QFile::ReadOwner | QFile::WriteOwner) && browsed->imageMaster()->updateSidecar());
    SharedPhotos::takeOver({catalog}, {photo});
    QTRY_VERIFY(hasAll(own, 4, 2) && knowsSidecar(own));
    rate(browsed, 3);
    QVERIFY(store(browsed));
    QTest::qSleep(20); // changes are detected by the files' dates
    QVERIFY(SafeFile::write(photo + ".xmp", theirs));
    SharedPhotos::takeOver({catalog, cache}, {photo});
    QTRY_VERIFY(hasAll(browsed, 4, 3) && knowsSidecar(browsed));
    SharedPhotos::takeOver({catalog}, {photo});
    QTRY_VERIFY(hasAll(own, 4, 3) && knowsSidecar(own));

    // Or it also restores the old date of the file, which the other catalog still has stored
    const QDateTime known = QFileInfo(photo + ".xmp").lastModified();
    const QByteArray old = contentOf(photo + ".xmp");
    const auto setDate = [&](const QDateTime &date) {
        QFile sidecar(photo + ".xmp");
        return sidecar.open(QIODevice::ReadWrite) && sidecar.setFileTime(date, QFile::FileModificationTime);
    };
    rate(browsed, 1);
    QVERIFY(store(browsed) && SafeFile::write(photo + ".xmp", old) && setDate(known));
    SharedPhotos::takeOver({cache}, {photo});
    QTRY_VERIFY(hasAll(browsed, 4, 1) && knowsSidecar(browsed));
    SharedPhotos::takeOver({catalog}, {photo});
    QTRY_VERIFY(hasAll(own, 4, 1) && knowsSidecar(own));

    // Edits are also distinguished from a sidecar whose date is in the future and has whole seconds, and on a FAT card
    QVERIFY(setDate(QDateTime::currentDateTimeUtc().addDays(2).date().startOfDay(Qt::UTC)));
    for (const int stars : {2, 3, 4}) {
        s_hasEvenSeconds = stars > 2;
        SharedPhotos::takeOver({catalog, cache}, {photo});
        QTRY_VERIFY(knowsSidecar(browsed) && knowsSidecar(own));
        rate(browsed, stars);
        QVERIFY(store(browsed));
        SharedPhotos::takeOver({catalog}, {photo});
        QTRY_VERIFY(hasAll(own, 4, stars) && knowsSidecar(own));
    }
    // A sync program may copy a sidecar of another computer with the same date.
    const QDateTime same = QFileInfo(photo + ".xmp").lastModified();
    QVERIFY(SafeFile::write(photo + ".xmp", contentOf(photo + ".xmp").replace("rating=\"4\"", "rating=\"5\"")) && setDate(same));
    SharedPhotos::takeOver({catalog, cache}, {photo});
    QTRY_VERIFY(hasAll(browsed, 4, 5) && hasAll(own, 4, 5) && knowsSidecar(browsed) && knowsSidecar(own));
    // Or another program has written in between, with an earlier date.
    QVERIFY(setDate(QFileInfo(photo + ".xmp").lastModified().addSecs(-2)));
    rate(own, 1);
    QVERIFY(store(own));
    QTRY_VERIFY(knowsSidecar(own));
    SharedPhotos::takeOver({cache}, {photo});
    QTRY_VERIFY(hasAll(browsed, 4, 1) && knowsSidecar(browsed));
    s_hasEvenSeconds = false;
    QVERIFY(setDate(QDateTime::currentDateTimeUtc()));
    SharedPhotos::takeOver({catalog, cache}, {photo});
    QTRY_VERIFY(knowsSidecar(browsed) && knowsSidecar(own));

    // Or a catalog has the user's last edit, but has never read the sidecar before it
    rate(browsed, 5);
    QVERIFY(store(browsed));
    const QByteArray unseen = PhotoCatalog::asOthersWrite(contentOf(photo + ".xmp"));
    rate(browsed, 3);
    QVERIFY(store(browsed));
    SharedPhotos::takeOver({catalog}, {photo});
    QTRY_VERIFY(hasAll(own, 4, 3) && knowsSidecar(own));
    QTest::qSleep(20); // changes are detected by the files' dates
    QVERIFY(SafeFile::write(photo + ".xmp", unseen));
    SharedPhotos::takeOver({catalog}, {photo});
    QTRY_VERIFY(knowsSidecar(own));
    SharedPhotos::takeOver({cache}, {photo});
    QTRY_VERIFY(hasAll(browsed, 4, 3) && knowsSidecar(browsed) && hasAll(own, 4, 3) && knowsSidecar(own));

    // The same after a restart, when the browsed photo has lost its history
    QVERIFY(SidecarFiles::save(m_photos->file("large.xmp"), QByteArray(20'000'000, ' '), nullptr));
    QVERIFY(BSqlQuery(cache, true).exec("DELETE FROM History"));
    QVERIFY(SafeFile::write(photo + ".xmp", unseen));
    SharedPhotos::takeOver({catalog}, {photo});
    QTRY_VERIFY(knowsSidecar(own));
    SharedPhotos::takeOver({cache}, {photo});
    QTRY_VERIFY(hasAll(browsed, 4, 3) && knowsSidecar(browsed) && hasAll(own, 4, 3));
    QVERIFY(QFile::remove(m_photos->file("large.xmp")));

    // An edit whose sidecar couldn't be written is replaced by later ones,
    // even if the photo gets a previous rating again
    rate(browsed, 5);
    QVERIFY(PhotoCatalog::writeSettings(browsed));
    for (const int stars : {1, 3}) {
        rate(own, stars);
        QVERIFY(PhotoCatalog::writeSettings(own) && BSqlQuery(catalog, true).exec("UPDATE Settings SET modifiedDate = datetime(modifiedDate, '+1 minute') WHERE modifiedDate != ''"));
        QVERIFY(store(own));
        QTRY_VERIFY(hasAll(own, 4, stars) && knowsSidecar(own));
    }
    SharedPhotos::takeOver({cache}, {photo});
    QTRY_VERIFY(hasAll(browsed, 4, 3) && knowsSidecar(browsed) && hasAll(own, 4, 3));

    // A catalog takes over the changes of all photos, not only of one
    m_photos->addPhoto("b.jpg");
    QVERIFY(importAndBrowse());
    const AssetPtr<VersionAsset> secondBrowsed = versionIn(cache, "b.jpg"), second = versionIn(catalog, "b.jpg");
    expose(browsed, 6);
    expose(secondBrowsed, 7);
    QVERIFY(store(browsed) && store(secondBrowsed));
    SharedPhotos::takeOverAll(catalog);
    QTRY_VERIFY(hasAll(own, 6, 3) && hasAll(second, 7, 0));
    QTRY_VERIFY(knowsSidecar(second));
    SharedPhotos::takeOver({cache}, {m_photos->file("b.jpg")});
    QTRY_VERIFY(hasAll(secondBrowsed, 7, 0) && keywords(secondBrowsed) == "Sea" && knowsSidecar(secondBrowsed));
    expose(secondBrowsed, 8);
    for (const int exposure : {8, 7}) {
        QVERIFY(store(secondBrowsed));
        SharedPhotos::takeOver({catalog}, {m_photos->file("b.jpg")});
        QTRY_VERIFY(hasAll(second, exposure, 0) && knowsSidecar(second));
        QCOMPARE(second->settingsAsset()->history().last()->name, exposure == 8 ? "Exposure" : "Undo: Exposure");
        secondBrowsed->settingsAsset()->undo();
    }

    // The two catalogs also work while the disk of another catalog is missing
    const QString holidays = m_photos->user().file("holidays");
    QVERIFY(QDir().mkpath(holidays));
    DbManager &catalogs = *DbManager::instance();
    const DbIndex third = catalogs.open("Holidays", "Holidays", QUuid::createUuid(), holidays, true, false, true);
    catalogs.mount(third);
    QVERIFY(PhotoCatalog::setAway(true, third));
    expose(browsed, 9);
    QVERIFY(store(browsed));
    SharedPhotos::takeOver({catalog}, {photo});
    QTRY_VERIFY(hasAll(own, 9, 3) && knowsSidecar(own));
    rate(browsed, 1);
    QVERIFY(store(browsed));
    QCOMPARE(import(wish), 0);
    QTRY_VERIFY(hasAll(own, 9, 1));

    // A photo on another card keeps its own edits, although a photo of the catalog has the same name
    shoot("c.jpg", Qt::green, "2020:05:01 10:00:00");
    QVERIFY(importAndBrowse());
    const AssetPtr<VersionAsset> away = versionIn(catalog, "c.jpg");
    expose(away, 1);
    QVERIFY(store(away));
    MasterSidecar others = *MasterSidecar::of(m_photos->file("c.jpg"));
    others.setShot({});
    Settings exposed = others.version(0)->settings;
    shoot("c.jpg", Qt::red, "2021:05:01 10:00:00");
    for (const int exposure : {2, 3}) {
        exposed.mainLayer()->options->setDouble("exposureval", 0, exposure);
        others.setVersion(0, "c.jpg", exposed);
        QVERIFY(SafeFile::write(m_photos->file("c.jpg.xmp"), others.serialize()));
        QFile sidecar(m_photos->file("c.jpg.xmp"));
        QVERIFY(sidecar.open(QIODevice::ReadWrite) && sidecar.setFileTime(QDateTime::currentDateTimeUtc().addDays(exposure - 9), QFile::FileModificationTime));
        sidecar.close();
        QCOMPARE(import(scan), 0);
    }
    const AssetPtr<VersionAsset> another = versionIn(cache, "c.jpg");
    QTRY_VERIFY(hasAll(another, 3, 0));
    QVERIFY(hasAll(away, 1, 0));

    // Stars that couldn't be written to a sidecar are copied together with the photo
    m_photos->addPhoto("d.jpg");
    QCOMPARE(import(scan), 0);
    const AssetPtr<VersionAsset> onCard = versionIn(cache, "d.jpg");
    rate(onCard, 4);
    QVERIFY(PhotoCatalog::writeSettings(onCard));
    m_photos->addPhoto("e.jpg");
    QCOMPARE(import(wish), 0);
    const AssetPtr<VersionAsset> inPlace = versionIn(catalog, "e.jpg");
    rate(inPlace, 5);
    QVERIFY(PhotoCatalog::writeSettings(inPlace));
    QCOMPARE(import(settings(ImportSettings::Copy)), 0);
    QVERIFY(hasAll(versionIn(catalog, "d.jpg"), 0, 4));
    const AssetPtr<VersionAsset> copied = versionIn(catalog, "e.jpg");
    QVERIFY(copied != inPlace && hasAll(copied, 0, 5));

    // A catalog that adds a photo in place takes over the edits made on a write-protected
    // card, and keeps the values added by the import
    if (SmallDisk card(m_photos->file("card"), 8); card.isMounted()) {
        m_photos->addPhoto("card/g.jpg");
        ImportSettings browse = scan, add = wish;
        browse.importPath = add.importPath = m_photos->file("card");
        browse.libraryID = CatalogFolders::ofDisk(browse.importPath)->dbId().id;
        QCOMPARE(import(browse), 0);
        const AssetPtr<VersionAsset> locked = versionIn(cache, "g.jpg");
        rate(locked, 2);
        QVERIFY(store(locked));
        card.setReadOnly(true);
        rate(locked, 4);
        expose(locked, 3);
        QVERIFY(locked->imageMaster()->addVersion("g_v2", *locked->settingsAsset()->settings(), {}).isValid());
        QCOMPARE(import(add), 0);
        const AssetPtr<VersionAsset> here = versionIn(catalog, "g.jpg");
        QCOMPARE(here->imageMaster()->versions().size(), 2);
        QVERIFY(hasAll(here, 3, 4) && keywords(here) == "Sea" && !knowsSidecar(here));
        card.setReadOnly(false);
        MasterSidecar sidecar = *MasterSidecar::of(m_photos->file("card/g.jpg"));
        Settings tagged = sidecar.version(0)->settings;
        tagged.mainLayer()->options->setString("keywordlist", 0, "Later");
        sidecar.setVersion(0, "g.jpg", tagged);
        QVERIFY(SafeFile::write(m_photos->file("card/g.jpg.xmp"), sidecar.serialize()));
        QCOMPARE(refreshPhoto(here->imageMaster()->dbId()), "");
        QTRY_VERIFY(knowsSidecar(here));
        QVERIFY(hasAll(here, 3, 4));
        QCOMPARE(keywords(here), "Later,Sea");
    }
    shoot("h.jpg", Qt::red, "2020:05:01 10:00:00");
    QCOMPARE(import(scan), 0);
    const AssetPtr<VersionAsset> dated = versionIn(cache, "h.jpg");
    Settings correction(true);
    correction.mainLayer()->options->set(Options::Date, "2021-05-01 10:00:00.000");
    dated->settingsAsset()->edit(correction, "Date");
    QVERIFY(store(dated) && SafeFile::write(m_photos->file("h.jpg.xmp"), XmpPacket().serialize())); // by another program
    QCOMPARE(import(wish), 0);
    const auto written = [&] {
        const std::optional<MasterSidecar> sidecar = MasterSidecar::of(m_photos->file("h.jpg"));
        return sidecar && sidecar->count() == 1 ? sidecar->version(0)->settings.mainLayer()->options->getString("keywordlist") : QString();
    };
    QTRY_COMPARE(written(), "Sea");
    SharedPhotos::takeOver({cache}, {m_photos->file("h.jpg")});
    QTRY_COMPARE(keywords(dated), "Sea");
    // Only the import's values are newer than this edit
    QCOMPARE(dated->settingsAsset()->settings()->mainLayer()->options->get(Options::Date), "2021-05-01 10:00:00.000");

    // The same for edits that are made while the photo is being moved
    m_photos->addPhoto("f.jpg");
    QVERIFY(QFile::link("/proc/self/mem", m_photos->file("f.wav"))); // can't be read, so the user is asked
    QCOMPARE(import(scan), 0);
    const AssetPtr<VersionAsset> moving = versionIn(cache, "f.jpg");
    m_photos->user().tryAgain = [&] {
        rate(moving, 3);
        return false;
    };
    ImportSettings move = settings(ImportSettings::Move);
    move.folderFilter = {"f.jpg"};
    QCOMPARE(import(move), 0);
    QVERIFY(hasAll(versionIn(catalog, "f.jpg"), 0, 3));
    QVERIFY(!QFile::exists(m_photos->file("f.jpg")) && !QFile::exists(m_photos->file("f.jpg.xmp")));
}

void ImportTest::foldersChangeMeanwhile_data()
{
    QTest::addColumn<int>("none");
    for (const char *change : {"removed", "renamed", "renamed target", "deleted photo"})
        QTest::newRow(change) << 0;
}

/// While photos are imported into a folder, the user removes it, renames it, or deletes a photo in it.
void ImportTest::foldersChangeMeanwhile()
{
    const QString change = QTest::currentDataTag();
    constexpr int count = 80; // more than are written in one batch
    for (int number = 0; number < count; ++number)
        m_photos->addPhoto(QString("%1.jpg").arg(number));
    ImportSettings copy = settings(ImportSettings::Copy);
    AssetPtr<PathAsset> folder = PathAllocator::instance()->findAsset("__CATALOG_ROOT__/assets/photos", catalog);
    if (change == "renamed target") {
        const AssetPtr<ContainerAsset> target = CatalogFolders::make("__CATALOG_ROOT__/assets/photos", catalog, false);
        copy.libraryID = target->dbId().id;
        folder = target->pathAsset();
    }
    const auto deleteOne = [&folder] { // a photo that isn't in the catalog yet
        for (const QDeadlineTimer soon(1000); !soon.hasExpired(); QThread::msleep(1))
            for (const QString &name : QDir(folder->folder()).entryList({"*.jpg"}, QDir::Files))
                if (rows(QString("SELECT 1 FROM MasterFile WHERE filename = '%1'").arg(name)).isEmpty())
                    return QFile::remove(folder->folder() + '/' + name) ? name : QString();
        return QString();
    };
    int changes = 0;
    QString deleted;
    AfterImportTold after;
    after.previews = [&] {
        if (changes > 0)
            return;
        if (change == "deleted photo")
            changes += !(deleted = deleteOne()).isEmpty();
        else if (change.startsWith("renamed"))
            changes += QDir().rename(folder->folder(), folder->folder() + " of May") && folder->rename("photos of May");
        else
            changes += BSqlQuery(catalog, true).exec("UPDATE ContainerInfo SET remove = 1 WHERE id IN (SELECT id FROM Container WHERE type = 2)");
    };
    QCOMPARE(import(copy), 0);
    QCOMPARE(changes, 1);
    QCOMPARE(m_photos->user().messages, deleted.isEmpty() ? QStringList() : QStringList("Import: These files were not imported:\n\n" + deleted + ": The file is gone."));
    QCOMPARE(rows("SELECT count(*) FROM Container c JOIN ContainerInfo i ON i.id = c.id AND i.remove = 0 WHERE c.type = 2"),
             (QList<QVariantList>{{count - !deleted.isEmpty()}}));
    for (const QVariantList &file : rows("SELECT pathId, filename FROM MasterFile")) {
        const AssetPtr<PathAsset> place = PathAllocator::instance()->findAsset(DbID{catalog, file[0].toULongLong()});
        QVERIFY2(QFile::exists(place->folder() + u'/' + file[1].toString()), qPrintable(place->folder()));
    }
    if (change == "renamed target") {
        const AssetPtr<PathAsset> last = PathAllocator::instance()->findAsset(DbID{catalog, rows("SELECT pathId FROM MasterFile ORDER BY id DESC")[0][0].toULongLong()});
        QCOMPARE(last->getPath(), "__CATALOG_ROOT__/assets/photos of May/photos");
    }
}

/// As in the program, jobs are started automatically and removed when they are complete.
void ImportTest::jobsRunByThemselves()
{
    m_photos->addPhoto("a.jpg");
    QVERIFY(QFile::copy(m_photos->file("a.jpg"), m_photos->file("b.cr2")));
    QVERIFY(QFile::link("nowhere", m_photos->file("c.jpg")));
    write(m_photos->file("d.mov"), "a film");
    write(m_photos->file("a.wav"), "spoken");
    const QByteArray oldName = QFile::encodeName(m_photos->photos()) + "/\xFC.jpg"; // in Latin-1, which Qt ignores
    QCOMPARE(::symlink("a.jpg", oldName.constData()), 0);
    QStringList progress;
    QObject list;
    connect(WorkieHub::instance(), &WorkieHub::statusChanged, &list, [&progress](const WorkStatus &job) {
        progress += QString("%1 %2 %3/%4%5").arg(job.name, QFileInfo(job.description).fileName()).arg(job.completed).arg(job.totalJobs).arg(job.isComplete ? " done" : "");
        emit WorkieHub::instance()->doCancelJob(job.id + 1000); // another job
    });
    ImportManager::instance()->init();
    ImportJobTable &jobs = CatalogTables::instance().importJobTable;
    const QUuid guid = DbManager::instance()->guid(catalog);
    jobs.createJob({{}, 0, guid, false, settings(ImportSettings::Copy).toString()}, QUuid::createUuid());
    QTRY_VERIFY(jobs.jobs(-1).isEmpty());
    QTRY_COMPARE(m_photos->user().messages.size(), 1);
    const QString message = m_photos->user().messages[0];
    QVERIFY2(message.contains("b.cr2: ") && message.contains("c.jpg: ") && message.contains("d.mov: ") && message.contains("\uFFFD.jpg: ") && !message.contains("a.wav"),
             qPrintable(message));
    QCOMPARE(progress.value(0), QString("Import photos 0/3"));
    QCOMPARE(progress.last(), QString("Import photos 3/3 done"));
    QCOMPARE(rows("SELECT count(*) FROM ImportMaster"), (QList<QVariantList>{{0}}));

    // The parent folder also contains the catalog, whose own files aren't imported
    QVERIFY(QFile::copy(m_photos->file("a.jpg"), DbManager::instance()->spec(catalog).folder + "/assets/its own.jpg"));
    ImportSettings above = settings();
    above.importPath = m_photos->user().file({});
    above.recurse = true;
    jobs.createJob({{}, 0, guid, false, above.toString()}, QUuid::createUuid());
    QTRY_VERIFY(jobs.jobs(-1).isEmpty());
    QCOMPARE(rows("SELECT count(*) FROM MasterFile"), (QList<QVariantList>{{2}}));

    // The user cancels an import in the list of running work
    constexpr int many = 300;
    for (int i = 0; i < many; ++i)
        QVERIFY(QFile::link(m_photos->file("a.jpg"), m_photos->file(QString("many %1.jpg").arg(i))));
    bool isStopped = false;
    connect(WorkieHub::instance(), &WorkieHub::statusChanged, &list, [&isStopped](const WorkStatus &job) {
        if (job.isCancelable && !job.isComplete)
            emit WorkieHub::instance()->doCancelJob(job.id);
        isStopped |= job.isCancelled;
    });
    jobs.createJob({{}, 0, guid, false, settings(ImportSettings::AddInPlace).toString()}, QUuid::createUuid());
    QTRY_VERIFY(jobs.jobs(-1).isEmpty());
    QTRY_VERIFY(isStopped);
    QVERIFY(rows("SELECT count(*) FROM MasterFile")[0][0].toInt() < many);
    ImportManager::destroy();
}

void ImportTest::versionsReachTheirQueue()
{
    m_photos->addPhoto("a.jpg");
    m_photos->addPhoto("b.jpg");
    ImportSettings printed = settings();
    printed.queueType = ImportSettings::PrintQueue;
    printed.queueOnlyNewFiles = true;
    printed.queueName = "Postcards";
    printed.jobName = "Trip";
    QVERIFY(import(printed) != 0); // the batch that should print them doesn't exist
    QCOMPARE(m_photos->user().messages, QStringList("Import: The batch Postcards that should receive the photos does not exist. Nothing was imported."));

    qsizetype queued = 0;
    int ended = 0;
    AfterImportTold after;
    after.versions = [&](const QList<HID> &entries) {
        queued += entries.size();
        ended += entries.isEmpty();
    };
    QCOMPARE(importToQueue(newJob(printed)), 0);
    QTRY_COMPARE(queued, 2);
    QCOMPARE(after.queue, "printed: Postcards");
    queued = 0;
    QFile changed(m_photos->file("a.jpg"));
    QVERIFY(changed.open(QIODevice::ReadWrite) && changed.setFileTime(QDateTime::fromSecsSinceEpoch(1'000'000'000), QFileDevice::FileModificationTime));
    QCOMPARE(importToQueue(newJob(printed)), 0);
    QTRY_COMPARE(queued, 1);
    queued = 0;
    printed.queueOnlyNewFiles = false;
    QCOMPARE(importToQueue(newJob(printed)), 0);
    QTRY_COMPARE(queued, 2);
    printed.importPath = m_photos->file("gone");
    QVERIFY(importToQueue(newJob(printed)) != 0);
    QTRY_COMPARE(ended, 4);

    // The program ends before the queue has stored them
    queued = 0;
    after.writesDown = false;
    printed.importPath = m_photos->photos();
    const QUuid job = newJob(printed);
    {
        const BaseAssetPtr import(new FolderImportAsset(job));
        import->waitRedispatch()->unlock();
        QTRY_COMPARE(queued, 2);
        QVERIFY(!QTest::qWaitFor([&] { return ended > 4; }, 100));
    }
    m_photos->stop();
    m_photos->start();
    after.writesDown = true;
    QCOMPARE(importToQueue(job), 0);
    QCOMPARE(queued, 4);
    QTRY_COMPARE(ended, 5);

    // A card may lose contact in the middle of its download
    printed.queueType = ImportSettings::BatchQueue;
    printed.libraryID = CatalogFolders::ofDisk(m_photos->photos())->dbId().id;
    printed.libraryUuid = DbManager::instance()->guid(DbManager::s_tmpDb).toString();
    printed.disk = QString::fromUtf8(diskId(m_photos->photos()));
    const QUuid download = newJob(printed);
    CatalogTables &tables = CatalogTables::instance();
    QVERIFY(tables.importMasterTable.addMasters({{download, m_photos->file("a.jpg")}, {download, m_photos->file("b.jpg")}}));
    QVERIFY(tables.importJobTable.updateJobState(tables.importJobTable.job(download), 1));
    const QString card = m_photos->photos(), away = card + " away";
    QVERIFY(QFile::rename(card, away) && QFile::link("/proc", card)); // another disk is mounted in its place
    BaseAssetPtr import(new FolderImportAsset(download));
    import->waitRedispatch()->unlock();
    QVERIFY(!QTest::qWaitFor([&] { return ended > 5; }, 200));
    QVERIFY(QFile::remove(card) && QFile::rename(away, card));
    QTRY_COMPARE(ended, 6);
    QCOMPARE(queued, 6);
    // Some seconds before the system detects the removal, photos can't be read, and some folders look empty
    m_photos->addPhoto("c.jpg");
    QVERIFY(QFile::rename(m_photos->file("c.jpg"), away) && QFile::link(m_photos->file("gone"), m_photos->file("c.jpg")));
    import = BaseAssetPtr(new FolderImportAsset(newJob(printed)));
    import->waitRedispatch()->unlock();
    QVERIFY(!QTest::qWaitFor([&] { return ended > 6; }, 500));
    QVERIFY(QFile::remove(m_photos->file("c.jpg")) && QFile::rename(away, m_photos->file("c.jpg")));
    m_photos->addPhoto("d.jpg");
    QTRY_COMPARE_WITH_TIMEOUT(ended, 7, 20000);
    QCOMPARE(queued, 10);
    // If the program is closed meanwhile, the next start tries again
    QVERIFY(QFile::link(m_photos->file("gone"), m_photos->file("e.jpg")));
    const QUuid closed = newJob(printed);
    import = BaseAssetPtr(new FolderImportAsset(closed));
    import->waitRedispatch()->unlock();
    QTRY_COMPARE(queued, 14);
    ProgramEnd::begin();
    {
        AutoUser user;
        QVERIFY(import->waitBlock(user) != 0);
    }
    import = {};
    m_photos->stop();
    QVERIFY(QFile::remove(m_photos->file("e.jpg")));
    m_photos->addPhoto("e.jpg");
    m_photos->start();
    QCOMPARE(importToQueue(closed), 0);
    QTRY_COMPARE(ended, 8);
    QCOMPARE(queued, 15);
    // After a restart, a folder isn't listed again if the batch may have written its results there
    ImportSettings sorted = printed;
    sorted.resultFolders = {QFileInfo(card).path() + "/*"}; // such as "[year]"
    const QUuid listed = newJob(sorted);
    QVERIFY(tables.importMasterTable.addMasters({{listed, m_photos->file("a.jpg")}}));
    QVERIFY(tables.importJobTable.updateJobState(tables.importJobTable.job(listed), 1));
    QCOMPARE(importToQueue(listed), 0);
    QCOMPARE(queued, 16);
    // After a restart, a missing card isn't needed if all of its photos were read
    printed.disk = "another";
    const QUuid read = newJob(printed);
    QVERIFY(tables.importJobTable.updateJobState(tables.importJobTable.job(read), 1));
    QCOMPARE(importToQueue(read), 0);
}

void ImportTest::impossibleImportsSaySo()
{
    m_photos->addPhoto("a.jpg");
    ImportSettings gone = settings();
    gone.importPath = m_photos->file("gone");
    QVERIFY(import(gone) != 0);
    ImportSettings nowhere = settings();
    nowhere.libraryID = 99999;
    QCOMPARE(import(nowhere), 404);

    ImportSettings damaged;
    damaged.fromString(settings(ImportSettings::Move).toString().replace("MoveCopy=\"0\"", "MoveCopy=\"?\""));
    QCOMPARE(damaged.moveCopy, int(ImportSettings::Damaged));
    QVERIFY(import(damaged) != 0);
    QVERIFY(QFile::exists(m_photos->file("a.jpg")));
    QCOMPARE(m_photos->user().messages.join('\n').remove(m_photos->file({})), lines(R"(
        Import: The folder gone doesn't exist. Nothing was imported.
        Import: The catalog folder that should receive the photos no longer exists. Nothing was imported.
        Import: The import settings are damaged. No photos were changed.
    )").join('\n'));

    // A companion file can't be copied, and the user continues without it
    QVERIFY(QFile::link("/proc/self/mem", m_photos->file("a.wav")));
    m_photos->user().messages.clear();
    QCOMPARE(import(settings(ImportSettings::Copy)), 0);
    QCOMPARE(filesIn(DbManager::instance()->spec(catalog).folder + "/assets"), QString("photos/a.jpg"));
    QCOMPARE(m_photos->user().messages, QStringList("Importing folder: " + m_photos->photos() + ": Unable to copy file to Library.\n" + m_photos->file("a.wav")));
    m_photos->user().messages.clear();
    QCOMPARE(import(settings(ImportSettings::Move)), 0);
    QVERIFY2(m_photos->user().messages.value(0).contains("Unable to move"), qPrintable(m_photos->user().messages.join(u' ')));
    QCOMPARE(filesIn(DbManager::instance()->spec(catalog).folder + "/assets"), QString("photos/a.jpg photos/a_1.jpg"));
    QVERIFY(QFileInfo(m_photos->file("a.wav")).isSymLink() && !QFile::exists(m_photos->file("a.jpg")));
    m_photos->addPhoto("a.jpg");
    m_photos->user().otherwise = 2; // or the user cancels
    m_photos->addPhoto("b.jpg");
    m_photos->user().messages.clear();
    import(settings(ImportSettings::Copy));
    QCOMPARE(m_photos->user().messages.value(1), "Import: These files were not imported:\n\na.jpg: The file could not be copied.");
    QCOMPARE(filesIn(DbManager::instance()->spec(catalog).folder + "/assets"), QString("photos/a.jpg photos/a_1.jpg"));

    m_photos->addPhoto("tiny.jpg", {6, 4});
    write(DbManager::instance()->spec(catalog).folder + "/assets/Flat Import", "no folder");
    m_photos->user().messages.clear();
    ImportSettings together = settings(ImportSettings::Copy);
    together.organize = ImportSettings::OneFolder;
    together.folderFilter = {"b.jpg", "tiny.jpg"};
    import(together);
    QCOMPARE(m_photos->user().messages.join('|').remove(DbManager::instance()->spec(catalog).folder),
             "Import: These files were not imported:\n\nb.jpg: The folder /assets/Flat Import can't be created.\ntiny.jpg: Pictures of 6 x 4 pixels aren't supported.");
}

void ImportTest::settingsTravelAsText()
{
    ImportSettings all;
    all.moveCopy = ImportSettings::Move;
    all.importPath = "/home/a & b";
    all.libraryID = 18446744073709551615ULL;
    all.organize = ImportSettings::ByTemplate;
    all.recurse = all.queueOnlyNewFiles = true;
    all.keywordList = "Sea , Fish;  Cod,,";
    all.folderFilter = {ImportSettings::patternFor("IMG[1].jpg"), ImportSettings::patternFor("a,b.jpg")};
    all.queueType = ImportSettings::PrintQueue;
    all.presetList = {"Presets/Warm", "x"};
    for (const auto &[field, text] : {std::pair(&ImportSettings::libraryLoc, "Trips"), {&ImportSettings::libraryUuid, "{1}"}, {&ImportSettings::folderTemplate, "[year]"},
                                      {&ImportSettings::fileTemplate, "[seq]"}, {&ImportSettings::jobName, "Job"}, {&ImportSettings::queueName, "Postcards"}})
        all.*field = text;
    ImportSettings read;
    read.fromString(all.toString());
    QCOMPARE(read.keywordList, QString("Sea,Fish;Cod"));
    all.keywordList = read.keywordList;
    const auto fields = [](const ImportSettings &settings) {
        return QVariantList{settings.moveCopy, settings.importPath, settings.libraryLoc, settings.libraryID, settings.libraryUuid, settings.organize, settings.folderTemplate,
                            settings.recurse, settings.renameOn, settings.fileTemplate, settings.keywordList, settings.folderFilter, settings.jobName, settings.queueType,
                            settings.queueName, settings.presetList, settings.queueOnlyNewFiles};
    };
    QCOMPARE(fields(read), fields(all));

    for (const char *name : {"IMG[1].jpg", "IMG1.jpg", "a,b.jpg", "c.jpg"})
        m_photos->addPhoto(name);
    ImportSettings some = settings();
    some.folderFilter = read.folderFilter;
    QCOMPARE(import(some), 0);
    QCOMPARE(rows("SELECT filename FROM MasterFile ORDER BY filename"), (QList<QVariantList>{{"IMG[1].jpg"}, {"a,b.jpg"}}));
}

GLINTMARK_TEST(ImportTest)
#include "ImportTest.moc"
