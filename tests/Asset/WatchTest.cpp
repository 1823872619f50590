#include "PhotoCatalog.h"

#include "Asset/container/CatalogFolders.h"
#include "Asset/container/ContainerAsset.h"
#include "Asset/container/PathAllocator.h"
#include "Asset/import/FolderImportAsset.h"
#include "Asset/import/PhotoRefresh.h"
#include "Asset/master/ImageMasterAllocator.h"
#include "Asset/sidecar/SidecarFiles.h"
#include "Asset/watch/ThumbPathAsset.h"
#include "Commands/Commander.h"
#include "Commands/settings/BulkSettingsChangedCmd.h"
#include "Commands/versions/RenameVersionCommand.h"
#include "catalog/connections/BSqlQuery.h"
#include "catalog/manager/DbManager.h"
#include "core/files/FileMoves.h"
#include "core/files/SafeFile.h"
#include "tasks/requestors/SettingsRequestor.h"
#include "tasks/scheduler/ResourceManager.h"

#include <QImage>
#include <QLineEdit>

#include <future>

#include <fcntl.h>
#include <sys/stat.h>
#include <sys/syscall.h>
#include <unistd.h>

static bool s_isOnNetwork = false;

/// Replaces the system's function to simulate a network drive, where the
/// system doesn't report changes of other computers.
extern "C" int inotify_add_watch(int fd, const char *path, uint32_t mask) noexcept
{
    return s_isOnNetwork ? 1'000'000 : int(::syscall(SYS_inotify_add_watch, fd, path, mask));
}

/// Catalogs take over what other programs do to photos that are shown.
class WatchTest : public QObject
{
    Q_OBJECT

private slots:
    void init()
    {
        s_isOnNetwork = false;
        m_photos = std::make_unique<PhotoCatalog>();
    }
    void cleanup()
    {
        FileWatcher::destroy();
        m_photos->endWork();
        Commander::destroy();
        m_photos.reset();
    }

    void filesBehindThumbnailsAreWatched();
    void changesOfOthersAreTakenIn();
    void browsedFoldersAreFollowed();
    void newFoldersAreShownWhole();
    void editsInTwoCatalogsAreJoined();

private:
    std::unique_ptr<PhotoCatalog> m_photos;
};

void WatchTest::filesBehindThumbnailsAreWatched()
{
    struct View : ShownPhotos
    {
        QMap<HID, DbID> unwatched() override { return std::exchange(shown, {}); }
        QMap<HID, DbID> shown;
    } view;
    const DbIndex cache = DbManager::s_tmpDb, catalog = PhotoCatalog::catalog;
    for (const char *name : {"a.jpg", "b.jpg", "c.jpg"})
        m_photos->addPhoto(name);
    m_photos->importPhotos();
    m_photos->importPhotos(cache);
    const auto versionOf = [](const HID &entry) {
        ContainerChildItem row;
        row.hid = entry;
        CatalogTables::instance().containerTable.getItemByHid(row);
        return row.childID;
    };
    const HID a = m_photos->entries()[0], b = m_photos->entries()[1], browsed = m_photos->entries(cache)[0];
    const auto newVersion = [this](const char *photo) { return PhotoCatalog::addVersion(m_photos->master(photo))->dbId(); };
    // One photo is also in the catalog of browsed folders. Sidecars are watched before they exist.
    const HID second{catalog, 9004}, third{catalog, 9006};
    view.shown = {{a, versionOf(a)}, {{catalog, 9002}, {catalog, 9003}}, {second, newVersion("a.jpg")}, {browsed, versionOf(browsed)}, {b, versionOf(b)}};
    QMap<HID, DbID> versions = view.shown;
    QFile changed(m_photos->file("b.jpg"));
    QVERIFY(changed.open(QIODevice::ReadWrite) && changed.setFileTime(QDateTime::currentDateTime().addSecs(9), QFile::FileModificationTime));
    changed.close();

    const auto watched = [&] {
        QMap<HID, QString> files;
        for (const FileWatcher::WatchedFile &file : FileWatcher::instance()->items())
            files[file.item] = QFileInfo(file.file).fileName() + (file.sidecar.isEmpty() ? "" : ", " + QFileInfo(file.sidecar).fileName())
                + (file.version == versions[file.item] ? "" : " of another version");
        return files;
    };
    FileWatcher::instance();
    s_isOnNetwork = true;
    const AssetPtr<ThumbPathAsset> paths(new ThumbPathAsset(&view));
    QCOMPARE(PhotoCatalog::load(paths), 0);
    QMap<HID, QString> expected{{browsed, "a.jpg, a.jpg.xmp"}, {a, "a.jpg, a.jpg.xmp"}, {second, "a.jpg, a.jpg.xmp"}, {b, "b.jpg, b.jpg.xmp"}};
    QTRY_COMPARE(watched(), expected);
    FileWatcher::instance()->removeItems({second});
    expected.remove(second);
    QTRY_COMPARE(watched(), expected);
    // Like a disk that stores whole seconds.
    const auto write = [this, second = ::time(nullptr)](const char *text, int days) {
        QFile file(m_photos->file("a.jpg.xmp"));
        const std::array<timespec, 2> dates{timespec{second, 0}, timespec{second, 0}};
        return SafeFile::write(file.fileName(), text) && file.open(QIODevice::ReadWrite)
            && file.setFileTime(QDateTime::currentDateTime().addDays(days), QFile::FileModificationTime)
            && ::utimensat(AT_FDCWD, QFile::encodeName(m_photos->photos()).constData(), dates.data(), 0) == 0;
    };
    QVERIFY(write("<x/>", 0)); // the first sidecar of the photo
    const auto knows = [](DbIndex index, const char *dates) {
        BSqlQuery query(index, false);
        return query.exec(QString("SELECT 1 FROM MasterFile WHERE filename = 'a.jpg' AND xmpDate != '' AND xmpDate %1 days')").arg(dates)) && query.next();
    };
    QTRY_VERIFY(knows(cache, "> date('now', '-2") && knows(catalog, "> date('now', '-2"));
    QTest::qWait(1000); // until the catalogs have finished exchanging the first change
    QVERIFY(write("<y/>", 3));
    QTRY_VERIFY(knows(cache, "> date('now', '2") && knows(catalog, "> date('now', '2"));
    s_isOnNetwork = false;
    QCOMPARE(m_photos->waitingImports(), QStringList(m_photos->file("b.jpg 2 1")));
    FileWatcher::instance()->removeItems({browsed});
    expected.remove(browsed);
    QTRY_COMPARE(watched(), expected);
    QTest::qWait(1500); // until both catalogs have read the first one
    QFile backup(m_photos->file("a.jpg.xmp")); // which would revert all later edits
    QVERIFY(backup.open(QIODevice::ReadWrite) && backup.setFileTime(QDateTime::currentDateTime().addDays(-7), QFile::FileModificationTime));
    backup.close();
    QVERIFY(!QTest::qWaitFor([&] { return knows(catalog, "< date('now', '-2"); }, 1300));
    view.shown = {{third, newVersion("b.jpg")}};
    versions.insert(view.shown);
    paths->restart();
    QCOMPARE(PhotoCatalog::load(paths), 0);
    expected[third] = "b.jpg, b.jpg.xmp";
    QTRY_COMPARE(watched(), expected);

    // The program renames it, and another photo gets its old name immediately
    Commander::the()->push(new RenameVersionCommand(SelectionList(SelectionList::Records{{a, {}, versionOf(a), SelectionRecord::Visible}}), "new", true, 1, {}));
    QTRY_VERIFY(!Commander::the()->isBusy() && QFile::exists(m_photos->file("new.jpg")));
    m_photos->addPhoto("a.jpg");
    expected[a] = "new.jpg, new.jpg.xmp";
    QTRY_COMPARE(watched(), expected);

    // A folder that had another name for a while
    const AssetPtr<ImageMasterAsset> photo = m_photos->master("c.jpg");
    const QString place = m_photos->photos(), elsewhere = place + "2";
    QVERIFY(QDir().rename(place, elsewhere));
    photo->fileExistsHint(false);
    QTRY_VERIFY(!photo->fileExists());
    QVERIFY(QDir().rename(elsewhere, place));
    view.shown = {{{catalog, 9008}, newVersion("c.jpg")}};
    paths->restart();
    QCOMPARE(PhotoCatalog::load(paths), 0);
    QTRY_VERIFY(photo->fileExists());
    paths->forgetView();

    // A network that fails for a moment causes no event
    QVERIFY(QDir().rename(place, elsewhere));
    QVERIFY(!photo->updateSidecar());
    QTRY_VERIFY(!photo->fileExists());
    ImageMasterAllocator::instance()->lookForMissing();
    QVERIFY(QDir().rename(elsewhere, place));
    ImageMasterAllocator::instance()->lookForMissing();
    QTRY_VERIFY(photo->fileExists());
}

void WatchTest::changesOfOthersAreTakenIn()
{
    QList<FileWatcher::WatchedFile> shown;
    for (const char *name : {"a.jpg", "b.jpg", "c.jpg", "gone.jpg"})
        m_photos->addPhoto(name);
    m_photos->importPhotos();
    const QList<HID> entries = m_photos->entries();
    const QStringList names = QDir(m_photos->photos()).entryList({"*.jpg"}, QDir::Files, QDir::Name);
    for (int i = 0; i < entries.size(); ++i)
        shown.append({entries[i], {}, m_photos->file(names[i]), {}});
    // Two thumbnails of one photo, one of which is removed
    shown.append({{m_photos->catalog, 9999}, {}, m_photos->file("a.jpg"), {}});
    FileWatcher *const watcher = FileWatcher::instance();
    watcher->addItems(shown);
    watcher->removeItems({shown.last().item});
    QCoreApplication::processEvents();
    const AssetPtr<ImageMasterAsset> gone = m_photos->master("gone.jpg");
    QVERIFY(PhotoCatalog::load(BaseAssetPtr(gone)) == 0 && gone->fileExists());
    ImportJobTable &table = CatalogTables::instance().importJobTable;
    const qsizetype before = table.jobs(-1).size();

    m_photos->addPhoto("a.jpg", {90, 90});
    m_photos->addPhoto("beside.jpg", {90, 90});
    m_photos->addPhoto("new.jpg", {90, 90});
    QFile::remove(m_photos->file("b.jpg"));
    QFile::rename(m_photos->file("new.jpg"), m_photos->file("b.jpg")); // as editors save files
    QFile::remove(m_photos->file("gone.jpg"));
    QVERIFY(TestSupport::waitFor([&] { return table.jobs(-1).size() > before; }));
    QTest::qWait(100);
    const QList<ImportJobTable::ImportJob> jobs = table.jobs(-1);
    QCOMPARE(jobs.size(), before + 1);
    ImportSettings settings;
    settings.fromString(jobs.last().data);
    settings.folderFilter.sort();
    QCOMPARE(settings.folderFilter, QStringList({ImportSettings::patternFor("a.jpg"), ImportSettings::patternFor("b.jpg")}));
    QTRY_VERIFY(!gone->fileExists()); // shown by its thumbnail

    // Also after the program has renamed their folder, and a new one has got its old name
    const QString renamed = m_photos->photos() + " renamed";
    const AssetPtr<PathAsset> folder = PathAllocator::instance()->findAsset(m_photos->photos(), m_photos->catalog);
    QVERIFY(QDir().rename(m_photos->photos(), renamed) && folder->rename(QFileInfo(renamed).fileName()) && QDir().mkpath(m_photos->photos()));
    for (const char *name : {"c.jpg", "b.jpg"}) {
        m_photos->addPhoto(name);
        QVERIFY(QImage(70, 70, QImage::Format_RGB32).save(renamed + u'/' + name));
        const auto isTaken = [&] {
            const QList<ImportJobTable::ImportJob> all = table.jobs(-1);
            return std::ranges::any_of(all, [&](const ImportJobTable::ImportJob &job) {
                settings.fromString(job.data);
                return settings.importPath == renamed && settings.folderFilter.contains(ImportSettings::patternFor(name));
            });
        };
        QVERIFY(TestSupport::waitFor(isTaken));
    }
}

/// Together with their sidecars, if other programs have written them.
void WatchTest::browsedFoldersAreFollowed()
{
    const DbIndex cache = DbManager::s_tmpDb;
    for (const char *name : {"a.jpg", "b.jpg", "old.jpg"})
        m_photos->addPhoto(name);
    m_photos->importPhotos(cache);
    {
        // A photo isn't imported again while the program renames it
        auto renaming = std::make_unique<FileMoves>();
        QVERIFY(renaming->addNewNames({{m_photos->file("old.jpg"), m_photos->file("c.jpg")}}));
        const std::future<void> end = std::async(std::launch::async, [&] {
            QTest::qSleep(500);
            BSqlQuery(cache, true).exec("UPDATE MasterFile SET filename = 'c.jpg' WHERE filename = 'old.jpg'");
            renaming->removeOldNames();
            renaming.reset();
        });
        m_photos->importPhotos(cache);
        QCOMPARE(m_photos->entries(cache).size(), 3);
    }
    for (const ImportJobTable::ImportJob &ended : CatalogTables::instance().importJobTable.jobs(-1))
        CatalogTables::instance().importJobTable.removeJob(ended);
    const QList<HID> entries = m_photos->entries(cache);
    const QString sidecar = m_photos->file("a.jpg.xmp");
    QVERIFY(SafeFile::write(sidecar, "<x/>"));
    FileWatcher *const watcher = FileWatcher::instance();
    watcher->addItems({{entries[0], {}, m_photos->file("a.jpg"), sidecar}, {entries[1], {}, m_photos->file("b.jpg"), {}}, {entries[2], {}, m_photos->file("c.jpg"), {}}});
    watcher->removeItems({entries[2]});
    QCoreApplication::processEvents();

    const QString place = QString(" %1 %2").arg(cache).arg(CatalogFolders::ofDisk(m_photos->photos())->dbId().id);
    QVERIFY(SidecarFiles::save(sidecar, "<y/>", nullptr)); // written by the program itself
    m_photos->addPhoto("c.jpg", {90, 90});                 // not shown any more
    m_photos->addPhoto("b.jpg", {90, 90});
    QTRY_COMPARE(m_photos->waitingImports(), QStringList(m_photos->file("b.jpg") + place));
    const QDateTime own = QFileInfo(sidecar).lastModified();
    QVERIFY(SafeFile::write(sidecar, "<z/>")); // on disks with whole seconds it may have the same date
    QFile theirs(sidecar);
    QVERIFY(theirs.open(QIODevice::ReadWrite) && theirs.setFileTime(own, QFile::FileModificationTime));
    QTRY_COMPARE(m_photos->waitingImports(), QStringList({m_photos->file("a.jpg") + place, m_photos->file("b.jpg") + place}));
    auto title = std::make_unique<QLineEdit>(); // while the user types, no photo is removed
    title->show();
    QVERIFY(QTest::qWaitForWindowActive(title.get()));
    QVERIFY(QFile::remove(m_photos->file("a.jpg")) && QFile::remove(sidecar)); // then the whole folder is scanned
    QVERIFY(!QTest::qWaitFor([&] { return m_photos->entries(cache).size() < 3; }, 1300));
    title.reset();
    QTRY_COMPARE(m_photos->waitingImports().size(), 3);
    QCOMPARE(m_photos->waitingImports()[0], m_photos->file({}) + place);
    QVERIFY(QFile::rename(m_photos->file("c.jpg"), m_photos->file("d.jpg"))); // although a filter hides it
    QTRY_COMPARE(m_photos->entries(cache), QList<HID>{entries[1]}); // the others were removed

    // They are shown again later
    watcher->removeItems({entries[0], entries[1]});
    QCoreApplication::processEvents();
    watcher->addItems({{entries[1], {}, m_photos->file("b.jpg"), {}}});
    QCoreApplication::processEvents();
    auto moves = std::make_unique<FileMoves>(); // while the program moves files, photos can't be identified
    m_photos->addPhoto("b.jpg", {70, 90});
    QVERIFY(!QTest::qWaitFor([&] { return m_photos->waitingImports().size() > 3; }, 1300));
    moves.reset();
    QTRY_COMPARE(m_photos->waitingImports().size(), 4);
    watcher->importItems({{entries[1], m_photos->photos(), "b.jpg"}}); // as a view does that finds it changed
    QTRY_COMPARE(m_photos->waitingImports(), QStringList({m_photos->file({}) + place, m_photos->file("a.jpg") + place, m_photos->file("b.jpg") + place,
                                                          m_photos->file("b.jpg") + place, m_photos->file("b.jpg") + place}));

    // Another program saves a sidecar again while the first one is being read
    const QString twice = m_photos->file("b.jpg.xmp");
    watcher->removeItems({entries[1]});
    QCoreApplication::processEvents();
    watcher->addItems({{entries[1], {}, m_photos->file("b.jpg"), twice}});
    QCoreApplication::processEvents();
    ContainerChildItem entry;
    entry.hid = entries[1];
    QVERIFY(CatalogTables::instance().containerTable.getItemByHid(entry) && SafeFile::write(twice, "<x/>"));
    QCOMPARE(refreshPhoto(entry.master), "");
    QTest::qSleep(20); // changes are detected by the files' dates
    QVERIFY(SafeFile::write(twice, "<y/>"));
    QTRY_COMPARE(m_photos->waitingImports().size(), 6);
    QVERIFY(QFile::remove(twice)); // or removes it
    QTRY_COMPARE(m_photos->waitingImports().size(), 7);
    const auto afterSave = SidecarFiles::s_afterSave;
    SidecarFiles::s_afterSave = [&](const QString &path) { // or immediately replaces what this program has written
        QTest::qSleep(20);
        SafeFile::write(path, "<z/>");
        afterSave(path);
    };
    QVERIFY(SidecarFiles::save(twice, "<y/>", nullptr));
    SidecarFiles::s_afterSave = afterSave;
    QTRY_COMPARE(m_photos->waitingImports().size(), 8);
}

/// On a network drive others may still be copying photos into a folder that is opened.
void WatchTest::newFoldersAreShownWhole()
{
    const DbIndex cache = DbManager::s_tmpDb;
    s_isOnNetwork = true;
    m_photos->addPhoto("a.jpg");
    m_photos->importPhotos(cache);
    for (const ImportJobTable::ImportJob &ended : CatalogTables::instance().importJobTable.jobs(-1))
        CatalogTables::instance().importJobTable.removeJob(ended);
    m_photos->addPhoto("b.jpg");
    FileWatcher::instance()->addItems({{m_photos->entries(cache)[0], {}, m_photos->file("a.jpg"), {}}});
    QTRY_COMPARE(m_photos->waitingImports().size(), 1);
    QVERIFY(m_photos->waitingImports()[0].startsWith(m_photos->file({}) + u' '));
}

/// The photos are edited by their rows, so they aren't loaded.
void WatchTest::editsInTwoCatalogsAreJoined()
{
    for (const char *name : {"a.jpg", "b.jpg", "c.jpg"})
        m_photos->addPhoto(name);
    m_photos->importPhotos();
    const DbIndex cache = DbManager::s_tmpDb, catalog = PhotoCatalog::catalog;
    ImportSettings scan;
    scan.moveCopy = ImportSettings::AddInPlace;
    scan.queueType = ImportSettings::NoQueue;
    scan.importPath = m_photos->photos();
    scan.libraryID = CatalogFolders::ofDisk(m_photos->photos())->dbId().id;
    scan.libraryUuid = DbManager::instance()->guid(cache).toString();
    const QUuid job = QUuid::createUuid();
    CatalogTables::instance().importJobTable.createJob({job, 0, QUuid(scan.libraryUuid), false, scan.toString()}, job);
    QCOMPARE(PhotoCatalog::load(BaseAssetPtr(new FolderImportAsset(job))), 0);
    FileWatcher::instance();

    const auto edit = [](DbIndex index, const char *option, const char *value) {
        QList<DbID> photos;
        BSqlQuery query(index, false);
        query.exec("SELECT id FROM Version");
        while (query.next())
            photos += DbID{index, query.number(0)};
        Settings change(true);
        change.mainLayer()->options->setOption(option, value);
        Commander::the()->push(new BulkSettingsChangedCmd(photos, &change, "Change"));
    };
    edit(cache, "City", "Paris");
    edit(catalog, "rating", "3");
    const auto haveBoth = [](DbIndex index) {
        BSqlQuery query(index, false);
        query.exec("SELECT count(*) FROM Version JOIN NewSettings N ON settingsID = settingID WHERE (N.name, value) IN (VALUES ('City', 'Paris'), ('rating', '3'))");
        return query.next() && query.number(0) == 6;
    };
    QTRY_VERIFY(haveBoth(catalog));
    QTRY_COMPARE(m_photos->filesIn(m_photos->photos()), "a.jpg a.jpg.xmp b.jpg b.jpg.xmp c.jpg c.jpg.xmp");
    FileWatcher::destroy();

    // Changes made while the program wasn't running are taken over at the next start,
    // unless an interrupted import has already read them
    const auto countriesIn = [](DbIndex index, bool ofSidecars) {
        BSqlQuery query(index, false);
        query.exec(QString("SELECT count(*) FROM Version V JOIN NewSettings N ON settingsID = settingID JOIN Settings S ON S.id = settingID JOIN MasterFile F ON F.id = V.masterID "
                           "WHERE (N.name, value) = ('Country', 'France') AND (%1 OR S.modifiedDate <= F.xmpDate)").arg(!ofSidecars));
        return query.next() ? int(query.number(0)) : -1;
    };
    edit(cache, "Country", "France");
    QTRY_COMPARE(countriesIn(cache, true), 3);
    FileWatcher::instance();
    QTRY_COMPARE(countriesIn(catalog, false), 3);

    // Files that the program is moving are ignored until the move is complete.
    // Writing a sidecar includes a check for changes.
    QTRY_COMPARE(CatalogTables::instance().bXmpExportTable.count(), 0);
    QVERIFY(TestSupport::waitFor(ResourceManager::haltAll)); // the last change has been processed
    auto moves = std::make_unique<FileMoves>();
    ResourceManager::resumeAll();
    edit(cache, "Country", "");
    QTRY_COMPARE(countriesIn(cache, false), 0);
    QVERIFY(!QTest::qWaitFor([&] { return countriesIn(catalog, false) < 3; }, 1000));
    moves.reset();
    QTRY_COMPARE(countriesIn(catalog, false), 0);

    // A catalog also takes over changes that were made while its disk was missing
    QTRY_COMPARE(countriesIn(cache, true), 0);
    QCOMPARE(SettingsRequestor::instance()->flush(), 0); // the last change is stored
    QVERIFY(PhotoCatalog::setAway(true));
    edit(cache, "Country", "France");
    QTRY_COMPARE(countriesIn(cache, true), 3);
    QTest::qWait(1000); // until the others have been notified
    QVERIFY(PhotoCatalog::setAway(false));
    QTRY_COMPARE((DbManager::instance()->idle(), countriesIn(catalog, false)), 3);
}

GLINTMARK_TEST(WatchTest)
#include "WatchTest.moc"
