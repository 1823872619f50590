#include "PhotoCatalog.h"

#include "Asset/container/PathAllocator.h"
#include "Asset/container/SnooperHub.h"
#include "Asset/import/FileMetadata.h"
#include "Asset/import/PhotoRefresh.h"
#include "Asset/sidecar/MasterSidecar.h"
#include "Asset/sidecar/SidecarFiles.h"
#include "Asset/source/ExifAsset.h"
#include "Asset/writing/VSettingsWriterAsset.h"
#include "Asset/writing/XmpWriterAsset.h"
#include "Commands/Commander.h"
#include "Commands/settings/BulkSettingsChangedCmd.h"
#include "Commands/settings/SettingsChangedCmd.h"
#include "Regions/CircularSettingsRegion.h"
#include "cameras/readers/JpegReader.h"
#include "catalog/RefusedRows.h"
#include "catalog/connections/BSqlQuery.h"
#include "catalog/jobs/XmpManager.h"
#include "catalog/manager/DbManager.h"
#include "catalog/tables/MasterRows.h"
#include "core/files/SafeFile.h"
#include "core/values/BError.h"
#include "core/xmp/XmpPacket.h"
#include "metadata/ExifList.h"
#include "options/xmp/XmpNamespaces.h"
#include "settings/store/SettingsTables.h"
#include "support/Files.h"
#include "support/Shown.h"
#include "support/SmallDisk.h"
#include "tasks/manager/AssetManager.h"
#include "tasks/requestors/SettingsRequestor.h"

#include <QElapsedTimer>
#include <QFileInfo>
#include <QSemaphore>
#include <QStringEncoder>

#include <csignal>
#include <sys/mman.h>
#include <sys/stat.h>
#include <sys/wait.h>
#include <thread>
#include <unistd.h>

/// Sidecars: settings are restored from them, and the data of other programs is never lost.
class SidecarsTest : public QObject
{
    Q_OBJECT

private slots:
    void whatWasReportedSurvivesAKill(); // first, because it forks before threads are started
    void initTestCase() { registerXMP(); }
    void init() { m_photos = std::make_unique<PhotoCatalog>(); }
    void cleanup() { m_photos.reset(); }

    void versionsComeBack();
    void textsCountAsTheSameInASidecar();
    void oddSidecarsAreWrittenAnew_data();
    void oddSidecarsAreWrittenAnew();
    void damagedSidecarsEndTheImportOfNothing_data();
    void damagedSidecarsEndTheImportOfNothing();
    void importFitsInKeywordsAndPresets();
    void sidecarsComeInWhileOthersWrite();
    void othersWriteBackWhatTheyHadRead_data();
    void othersWriteBackWhatTheyHadRead();
    void whatOthersWroteComesInFirst();
    void whoOnlyFollowsWritesNothing();
    void twoComputersAddLayers();
    void layersThatWereMadeAtOnceStay();
    void twoComputersMakeVersions_data();
    void twoComputersMakeVersions();
    void versionsThatOthersDropComeBack();
    void catalogsOfEarlierVersionsGoOn_data();
    void catalogsOfEarlierVersionsGoOn();
    void whatTheCatalogHasLostComesBack();
    void whatTheyTakeBackStaysSo();
    void othersHearOfAllVersions();
    void sidecarsFollowRenamedPhotos();
    void oldRegionsAreTurned();
    void othersWorkIsKept_data();
    void othersWorkIsKept();
    void failuresWaitForTheNextEdit();
    void aFolderWithoutRoomIsNamedOnce();
    void theLastEditWins();
    void editsWaitInMemoryUntilTheyAreWritten_data();
    void editsWaitInMemoryUntilTheyAreWritten();
    void editsAreStoredInTheirPauses();
    void editsOutliveAFullDisk();
    void whatPluginsHaveStoredStays();
    void othersWriteMeanwhile();
    void ourOwnWritingIsNoNews();
    void whatTheImportCouldNotReadIsKept_data();
    void whatTheImportCouldNotReadIsKept();
    void forgottenSidecarsAreQueued();
    void metadataComesInItsOrder();
    void thePositionBesideThePhotoHolds();
    void otherProgramsGetMetadata();

private:
    DbID folderContainer() const
    {
        ContainerItem folder;
        folder.pathID = m_photos->folder()->dbId();
        CatalogTables::instance().containerInfoTable.addItem(folder, IDTable::Container, PhotoCatalog::catalog);
        return folder.id;
    }
    static QStringList names(const AssetPtr<ImageMasterAsset> &master)
    {
        QStringList names;
        for (const DbID &id : master->versions()) {
            VersionTableItem version;
            version.id = id;
            CatalogTables::instance().versionTable.getItem(version);
            names += version.name;
        }
        return names;
    }
    static double storedExposure(const QString &photo, int item = 0)
    {
        const std::optional<MasterSidecar> sidecar = MasterSidecar::of(photo);
        const auto version = sidecar ? sidecar->version(item) : std::nullopt;
        return version ? PhotoCatalog::exposure(version->settings) : -1;
    }

    std::unique_ptr<PhotoCatalog> m_photos;
};

void SidecarsTest::whatWasReportedSurvivesAKill()
{
    void *const shared = mmap(nullptr, sizeof(std::atomic<int>), PROT_READ | PROT_WRITE, MAP_SHARED | MAP_ANONYMOUS, -1, 0);
    auto *const reported = new (shared) std::atomic<int>(0);
    // The folder outlives the killed program
    m_photos = std::make_unique<PhotoCatalog>(false);
    for (int kill = 0; kill < 5; ++kill) {
        const int before = *reported;
        const pid_t editor = fork();
        if (editor == 0) {
            m_photos->start();
            const QString file = m_photos->addPhoto("a.jpg");
            const AssetPtr<ImageMasterAsset> master = m_photos->master("a.jpg");
            const AssetPtr<VersionAsset> version = master->versions().isEmpty() ? PhotoCatalog::addVersion(master)
                                                                                : AssetPtr<VersionAsset>(AssetManager::instance()->getAsset(master->versions()[0]));
            PhotoCatalog::load(version->settingsAsset());
            for (int exposure = *reported + 1;; ++exposure) {
                PhotoCatalog::setExposure(version, exposure);
                if (PhotoCatalog::load(version->vSettingsWriterAsset()) != 0)
                    _exit(1);
                // First waits until the edit written right before the kill was taken over
                while (exposure == before + 1 && !MasterRows::withSettingsOnlyHere(PhotoCatalog::catalog, master->dbId().id).isEmpty())
                    AssetHub::instance()->runAll();
                *reported = exposure;
                version->vSettingsWriterAsset()->setWriteAgain(true);
            }
        }
        while (*reported < before + 3 && waitpid(editor, nullptr, WNOHANG) == 0)
            std::this_thread::sleep_for(std::chrono::milliseconds(1));
        std::this_thread::sleep_for(std::chrono::milliseconds(kill * 3));
        ::kill(editor, SIGKILL);
        waitpid(editor, nullptr, 0);
        QVERIFY(*reported >= before + 3);
        const double stored = storedExposure(m_photos->file("a.jpg"));
        QVERIFY2(stored == *reported || stored == *reported + 1, qPrintable(QString("%1 of %2").arg(stored).arg(int(*reported))));
    }
    m_photos->start();
    const AssetPtr<ImageMasterAsset> master = m_photos->master("a.jpg");
    const AssetPtr<VersionAsset> version = AssetManager::instance()->getAsset(master->versions().value(0));
    QCOMPARE(PhotoCatalog::load(version->settingsAsset()), 0);
    const double exposure = PhotoCatalog::exposure(*version->settingsAsset()->settings());
    QVERIFY(exposure == *reported || exposure == *reported + 1);
    munmap(shared, sizeof(std::atomic<int>));
}

void SidecarsTest::versionsComeBack()
{
    const QString photo = m_photos->addPhoto("IMG_1.jpg");
    const AssetPtr<ImageMasterAsset> master = m_photos->master("IMG_1.jpg");
    for (int i = 0; i < 3; ++i)
        PhotoCatalog::setExposure(PhotoCatalog::addVersion(master), i + 1);
    QVERIFY(master->write());
    QCOMPARE(QDir(m_photos->photos()).entryList(QDir::Files), (QStringList{"IMG_1.jpg", "IMG_1.jpg.xmp"}));
    QVERIFY(!master->isStale(false));
    const QList<DbID> versions = master->versions();
    master->removeVersion(versions[0]);
    master->appendVersion(versions[0]); // undone: the items of the sidecar still belong to the same versions
    QCOMPARE(master->versions(), versions);

    // Another program has taken over the second item
    const QString copy = m_photos->addPhoto("IMG_2.jpg");
    {
        QFile file(photo + ".xmp");
        QVERIFY(file.open(QIODevice::ReadOnly));
        XmpPacket packet(file.readAll());
        packet.set(XmpNamespaces::masterSidecar.uri, "versions[2]/dmfversion:software", "other");
        QVERIFY(SidecarFiles::save(copy + ".XMP", packet.serialize(), nullptr));
    }
    const AssetPtr<ImageMasterAsset> imported = m_photos->master("IMG_2.jpg");
    const DbID folder = folderContainer();
    const DbID shown = imported->read(QFileInfo(copy), folder, "IMG_1.jpg");
    QCOMPARE(names(imported), (QStringList{"IMG_1.jpg", "IMG_1_v3"}));
    ContainerItem stack;
    stack.id = shown;
    QVERIFY(CatalogTables::instance().containerInfoTable.getItem(stack) && CatalogTables::instance().containerTable.getItem(stack));
    QCOMPARE(stack.childItemMap().size(), 2);
    QCOMPARE(stack.parentID, folder);
    QVERIFY(imported->masterVersionHID().isValid());
    const AssetPtr<VersionAsset> third = AssetManager::instance()->getAsset(imported->versions()[1]);
    PhotoCatalog::load(third->settingsAsset());
    QCOMPARE(PhotoCatalog::exposure(*third->settingsAsset()->settings()), 3);
    QVERIFY(!imported->read(QFileInfo(copy), folder, {}).isValid()); // it already has versions

    Settings first(false);
    QVERIFY(ImageMasterAsset::readLayerZeroSettings(QFileInfo(copy), &first));
    QCOMPARE(PhotoCatalog::exposure(first), 1);
    QVERIFY(!ImageMasterAsset::readLayerZeroSettings(QFileInfo(m_photos->file("none.jpg")), &first));
}

/// Texts must be the same after they were stored in a sidecar. Otherwise they would count as changed by whoever
/// wrote the file, and replace real edits of others.
void SidecarsTest::textsCountAsTheSameInASidecar()
{
    auto settings = Settings::withMainLayer();
    for (const OptionDefinition &option : OptionList::s_table->definitions())
        if (option.type == OptionTable::StringOption)
            settings.mainLayer()->options->setFromText(option, "From a word\vprocessor");
    MasterSidecar sidecar{QByteArray()};
    sidecar.setCount(1);
    sidecar.setVersion(0, "a", settings);
    QCOMPARE(EditTimes::valuesOf(MasterSidecar(sidecar.serialize()).version(0)->settings), EditTimes::valuesOf(settings));
}

void SidecarsTest::damagedSidecarsEndTheImportOfNothing_data()
{
    QTest::addColumn<QByteArray>("from");
    QTest::addColumn<QByteArray>("to");
    QTest::addColumn<int>("versions");
    QTest::newRow("a count without items") << QByteArray("versionCount=\"1\"") << QByteArray("versionCount=\"2000000000\"") << 1;
    QTest::newRow("cut off") << QByteArray("</rdf:RDF>") << QByteArray("") << 0;
    QTest::newRow("no count") << QByteArray("dmf:versionCount=\"1\"") << QByteArray("") << 0;
}

void SidecarsTest::damagedSidecarsEndTheImportOfNothing()
{
    QFETCH(QByteArray, from);
    QFETCH(QByteArray, to);
    const QString photo = m_photos->addPhoto("a.jpg");
    MasterSidecar sidecar{QByteArray()};
    sidecar.setCount(1);
    sidecar.setVersion(0, "a.jpg", Settings(true));
    QByteArray content = sidecar.serialize();
    QVERIFY(content.contains(from));
    QVERIFY(SidecarFiles::save(photo + ".xmp", content.replace(from, to), nullptr));
    const AssetPtr<ImageMasterAsset> master = m_photos->master("a.jpg");
    const DbID folder = folderContainer();
    const DbID shown = master->read(QFileInfo(photo), folder, {});
    QTEST(int(master->versions().size()), "versions");
    QCOMPARE(shown, master->versions().value(0));
}

void SidecarsTest::oddSidecarsAreWrittenAnew_data()
{
    QTest::addColumn<QByteArray>("path");
    QTest::addColumn<bool>("isText");
    QTest::newRow("a text for the versions") << QByteArray("versions") << true;
    QTest::newRow("a structure for the versions") << QByteArray("versions") << false;
    QTest::newRow("a text for the first version") << QByteArray("versions[1]") << true;
    QTest::newRow("a text for the settings") << QByteArray("versions[1]/dmfversion:settings") << true;
    QTest::newRow("a structure for the count") << QByteArray("versionCount") << false;
}

void SidecarsTest::oddSidecarsAreWrittenAnew()
{
    QFETCH(QByteArray, path);
    QFETCH(bool, isText);
    const char *const uri = XmpNamespaces::masterSidecar.uri;
    const QString photo = m_photos->addPhoto("a.jpg");
    MasterSidecar sidecar{QByteArray()};
    sidecar.setCount(1);
    sidecar.setVersion(0, "a.jpg", Settings(true));
    XmpPacket packet(sidecar.serialize());
    packet.set(XmpNamespaces::lightroom.uri, "look", "kept");
    packet.remove(uri, path);
    if (path.endsWith(']'))
        packet.append(uri, "versions", "text", XmpPacket::Sequence);
    else if (isText)
        packet.set(uri, path, "text");
    else
        packet.set(uri, path + "/dmfversion:software", "text");
    QVERIFY(SidecarFiles::save(photo + ".xmp", packet.serialize(), nullptr));

    const AssetPtr<ImageMasterAsset> master = m_photos->master("a.jpg");
    QVERIFY(!master->read(QFileInfo(photo), folderContainer(), {}).isValid());
    PhotoCatalog::setExposure(PhotoCatalog::addVersion(master), 2);
    QVERIFY(master->write());
    QCOMPARE(storedExposure(photo), 2);
    QVERIFY(QFile::exists(photo + ".xmp.old"));
    QFile file(photo + ".xmp");
    QVERIFY(file.open(QIODevice::ReadOnly));
    QCOMPARE(XmpPacket(file.readAll()).get(XmpNamespaces::lightroom.uri, "look"), "kept");
}

void SidecarsTest::importFitsInKeywordsAndPresets()
{
    const QString photo = m_photos->addPhoto("a.jpg");
    MasterSidecar sidecar{QByteArray()};
    sidecar.setCount(2);
    Settings edited(true);
    edited.mainLayer()->options->setString("keywordlist", 0, "Paris");
    edited.mainLayer()->options->set(Options::lens, QString("Prime 50")); // not contained in the file
    for (const auto &[verdict, value] : {std::pair(Options::rating, 4), {Options::label, 3}, {Options::tag, 1}})
        edited.mainLayer()->options->set(verdict, value);
    edited.mainLayer()->options->setOption("cont", "30");
    sidecar.setVersion(0, "a.jpg", edited);
    sidecar.setVersion(1, "a_v2", edited);
    QVERIFY(SidecarFiles::save(photo + ".xmp", sidecar.serialize(), nullptr));
    OptionList options(true);
    options.setDouble("exposureval", 0, 0.75);
    options.setOption("cont", "0");
    QVERIFY(PhotoCatalog::savePreset("Presets/Warm", options));

    const AssetPtr<ImageMasterAsset> master = m_photos->master("a.jpg");
    QCOMPARE(PhotoCatalog::load(master->exifAsset()), 0);
    master->setImport("Holiday,Paris", {"Presets/Warm"});
    master->read(QFileInfo(photo), folderContainer(), {});
    QCOMPARE(master->exifAsset()->exifList()->get(ExifFields::lens), "Prime 50");
    double exposures[2];
    for (int i = 0; i < 2; ++i) {
        const AssetPtr<VersionAsset> version = AssetManager::instance()->getAsset(master->versions().value(i));
        PhotoCatalog::load(version->settingsAsset());
        const std::shared_ptr<const Settings> settings = version->settingsAsset()->settings();
        QCOMPARE(settings->mainLayer()->options->getString("keywordlist"), "Paris,Holiday");
        const VersionTableItem row = version->item();
        QCOMPARE(QString("%1 %2 %3").arg(row.rating).arg(row.label).arg(row.tag), "4 3 1");
        exposures[i] = PhotoCatalog::exposure(*settings);
        QVERIFY(!version->settingsAsset()->hasLost()); // otherwise the sidecar would restore what the preset has reset
    }
    QCOMPARE(exposures[0], 0.75);
    QCOMPARE(exposures[1], 0.0);
}

void SidecarsTest::sidecarsComeInWhileOthersWrite()
{
    const QString photo = m_photos->addPhoto("a.jpg");
    const AssetPtr<VersionAsset> version = PhotoCatalog::addVersion(m_photos->master("a.jpg"));
    const AssetPtr<ImageMasterAsset> master = version->imageMaster();
    PhotoCatalog::setExposure(version, 1);
    QVERIFY(master->write());
    MasterSidecar sidecar = *MasterSidecar::of(photo);
    Settings theirs = *version->settingsAsset()->settings();
    theirs.mainLayer()->options->set(Options::rating, 3);
    const auto writeTheirs = [&](double exposure) {
        QTest::qSleep(20); // changes are detected by the files' dates
        theirs.mainLayer()->options->setDouble("exposureval", 0, exposure);
        sidecar.setVersion(0, "a.jpg", theirs);
        return SidecarFiles::save(photo + ".xmp", sidecar.serialize(), nullptr);
    };
    QVERIFY(writeTheirs(2));
    QSemaphore isWriting, isDone;
    std::thread writer([&] {
        const std::unique_lock rows(NewSettingsTable::s_rwLock);
        isWriting.release();
        isDone.acquire();
    });
    isWriting.acquire();
    QCOMPARE(refreshPhoto(master->dbId()), "");
    AssetHub::instance()->runAll();
    QCOMPARE(PhotoCatalog::exposure(*version->settingsAsset()->settings()), 1);
    isDone.release();
    writer.join();
    QTRY_COMPARE(PhotoCatalog::exposure(*version->settingsAsset()->settings()), 2);
    QCOMPARE(version->settingsAsset()->history().last()->name, "Changed by another program");
    QTRY_VERIFY(!master->isStale(false));

    // A second change before the first one is read: it is still detected
    QVERIFY(writeTheirs(3));
    const QDateTime first = MasterFileTable::readXmpDate(photo);
    QCOMPARE(refreshPhoto(master->dbId()), "");
    QVERIFY(writeTheirs(4));
    AssetHub::instance()->runAll();
    QCOMPARE(PhotoCatalog::exposure(*version->settingsAsset()->settings()), 3);
    QTRY_VERIFY(MasterFileTable::isSameDate(CatalogTables::instance().masterFileTable.getItem(master->dbId()).xmpDate, first));
    QVERIFY(master->isStale(false));
    QCOMPARE(refreshPhoto(master->dbId()), "");
    QTRY_COMPARE(PhotoCatalog::exposure(*version->settingsAsset()->settings()), 4);
    QTRY_VERIFY(!master->isStale(false));

    // The program was killed after storing the settings, but before storing what the browser lists
    SettingsRequestor::instance()->flush();
    VersionTableItem listed = version->item();
    QCOMPARE(std::exchange(listed.rating, 0), 3);
    version->setItem(listed);
    QTest::qSleep(20);
    QVERIFY(SafeFile::write(photo + ".xmp", sidecar.serialize()));
    QCOMPARE(refreshPhoto(master->dbId()), "");
    QTRY_COMPARE(version->item().rating, 3);
    QTRY_VERIFY(!master->isStale(false));

    // Meanwhile, the user has edited and written the photo, which is the latest change
    QVERIFY(writeTheirs(5));
    QCOMPARE(refreshPhoto(master->dbId()), "");
    PhotoCatalog::setExposure(version, 6);
    QVERIFY(master->write());
    QTRY_COMPARE(storedExposure(photo), 6);
    QCOMPARE(PhotoCatalog::exposure(*version->settingsAsset()->settings()), 6);
}

/// Writes a sidecar like another computer that has read the previous one.
static bool writeTheirs(const QString &photo, const Settings &change, QDateTime clock = {})
{
    QTest::qSleep(20); // changes are detected by the files' dates
    if (!clock.isValid())
        clock = QDateTime::currentDateTimeUtc();
    MasterSidecar theirs = *MasterSidecar::of(photo);
    MasterSidecar::Version version = *theirs.version(0);
    EditTimes times(version.edits);
    const Settings old = version.settings;
    times.update(EditTimes::valuesOf(old), {}, 0, false); // in case it comes from an earlier version
    version.settings.update(&change, true);
    const EditTimes edits(changedRows(old, version.settings).values(), clock.toMSecsSinceEpoch());
    times.update(EditTimes::valuesOf(version.settings), edits, clock.toMSecsSinceEpoch(), true);
    theirs.setVersion(0, version.name, version.settings);
    theirs.setEdits(0, times.text());
    QFile sidecar(photo + ".xmp");
    return SafeFile::write(sidecar.fileName(), theirs.serialize()) && sidecar.open(QIODevice::ReadWrite) && sidecar.setFileTime(clock, QFile::FileModificationTime);
}

void SidecarsTest::othersWriteBackWhatTheyHadRead_data()
{
    QTest::addColumn<int>("later");
    QTest::newRow("right after the user's edit") << 1000;
    QTest::newRow("at the same moment") << 0;
    QTest::newRow("ready before it") << -1000;
    QTest::newRow("much later") << 60'000;
}

/// Another program reads a sidecar, the user edits the photo here, and then the other program saves a
/// rating together with everything that it had read.
void SidecarsTest::othersWriteBackWhatTheyHadRead()
{
    QFETCH(int, later);
    const QString look = "exposureval=2, label=3, rating=4";
    const QString photo = m_photos->addPhoto("a.jpg");
    const AssetPtr<VersionAsset> version = PhotoCatalog::addVersion(m_photos->master("a.jpg"));
    const AssetPtr<ImageMasterAsset> master = version->imageMaster();
    // Edits aren't stored in pauses, but only when the sidecar is read.
    SettingsRequestor::instance()->setPause(3'600'000);
    const auto edit = [&](const auto &option, auto value) {
        Settings change(true);
        change.mainLayer()->options->set(option, value);
        version->settingsAsset()->edit(change, "Edit");
    };
    const auto expose = [&](double value) {
        edit(Options::exposureval, value);
        return PhotoCatalog::writeSettings(version) && master->write();
    };
    QVERIFY(expose(1));
    MasterSidecar theirs = *MasterSidecar::of(photo);
    Settings rated = theirs.version(0)->settings;
    rated.mainLayer()->options->set(Options::rating, 4);
    theirs.setVersion(0, "a.jpg", rated);
    QVERIFY(expose(2));
    const QDateTime written = MasterFileTable::readXmpDate(photo);
    QVERIFY(SafeFile::write(photo + ".xmp", PhotoCatalog::asOthersWrite(theirs.serialize())));
    QFile sidecar(photo + ".xmp");
    QVERIFY(sidecar.open(QIODevice::ReadWrite) && sidecar.setFileTime(written.addMSecs(later), QFile::FileModificationTime));
    sidecar.close();

    QCOMPARE(refreshPhoto(master->dbId()), "");
    edit(Options::label, 3); // edited before the other program saves
    AssetHub::instance()->runAll();
    QCOMPARE(PhotoCatalog::values(*version->settingsAsset()->settings()).value(SettingsLayer::mainID), look);
    // And written to the sidecar.
    QTRY_COMPARE(PhotoCatalog::values(MasterSidecar::of(photo)->version(0)->settings).value(SettingsLayer::mainID), look);
    QTRY_VERIFY(!master->isStale(false));
}

/// Others are the catalogs of other computers, or closed ones.
void SidecarsTest::whatOthersWroteComesInFirst()
{
    const QString photo = m_photos->addPhoto("a.jpg");
    const AssetPtr<VersionAsset> version = PhotoCatalog::addVersion(m_photos->master("a.jpg"));
    const AssetPtr<ImageMasterAsset> master = version->imageMaster();
    PhotoCatalog::setExposure(version, 1);
    QVERIFY(master->write());
    MasterSidecar theirs = *MasterSidecar::of(photo);
    Settings rated = theirs.version(0)->settings;
    rated.mainLayer()->options->set(Options::rating, 4);
    rated.mainLayer()->options->set(Options::exposureval, 5.0); // the user changes it, too
    theirs.setVersion(0, "a.jpg", rated);
    QTest::qSleep(20); // changes are detected by the files' dates
    QVERIFY(SidecarFiles::save(photo + ".xmp", theirs.serialize(), nullptr));
    QTest::qSleep(2); // of two changes in the same millisecond, either one may remain
    PhotoCatalog::setExposure(version, 2);
    QVERIFY(master->write());
    AssetHub::instance()->runAll();
    QTRY_COMPARE(PhotoCatalog::values(MasterSidecar::of(photo)->version(0)->settings).value(SettingsLayer::mainID), "exposureval=2, rating=4");
    QCOMPARE(QDir(m_photos->photos()).entryList(QDir::Files), (QStringList{"a.jpg", "a.jpg.xmp"}));

    // An edit that is based on the latest one counts as later, whatever its clock
    // says. A sidecar from a backup reverts nothing.
    QTRY_VERIFY(!master->isStale(false));
    const QByteArray backup = contentOf(photo + ".xmp");
    PhotoCatalog::setExposure(version, 3);
    QVERIFY(master->write());
    Settings stars(true);
    stars.mainLayer()->options->set(Options::rating, 5);
    QVERIFY(writeTheirs(photo, stars, QDateTime::currentDateTimeUtc().addSecs(-3600)) && master->updateSidecar());
    QTRY_COMPARE(PhotoCatalog::values(*version->settingsAsset()->settings()).value(SettingsLayer::mainID), "exposureval=3, rating=5");
    QTRY_VERIFY(!master->isStale(false));
    QVERIFY(SafeFile::write(photo + ".xmp", backup));
    QCOMPARE(refreshPhoto(master->dbId()), "");
    QTRY_COMPARE(PhotoCatalog::values(MasterSidecar::of(photo)->version(0)->settings).value(SettingsLayer::mainID), "exposureval=3, rating=5");

    // The user sets the stars that the photo already has here, not knowing that others have changed them
    QTRY_VERIFY(!master->isStale(false));
    Settings fewer(true);
    fewer.mainLayer()->options->set(Options::rating, 2);
    QVERIFY(writeTheirs(photo, fewer));
    QTest::qSleep(20);
    Commander::the()->push(new BulkSettingsChangedCmd({version->dbId()}, &stars, "Stars"));
    QTRY_VERIFY(!Commander::the()->isBusy());
    QCOMPARE(refreshPhoto(master->dbId()), "");
    QTRY_COMPARE(PhotoCatalog::values(MasterSidecar::of(photo)->version(0)->settings).value(SettingsLayer::mainID), "exposureval=3, rating=5");

    // Edits are also written if nobody else has changed the photo, and so are undone ones, so that edits based
    // on them count as later. Writing once is enough.
    const auto editsThere = [&photo] { return MasterSidecar::of(photo)->version(0)->edits; };
    QTRY_VERIFY(!master->isStale(false));
    QString edits = editsThere();
    Commander::the()->push(new BulkSettingsChangedCmd({version->dbId()}, &stars, "Stars"));
    QTRY_VERIFY(!Commander::the()->isBusy());
    QVERIFY(master->updateSidecar());
    QVERIFY(std::exchange(edits, editsThere()) != editsThere());
    version->settingsAsset()->edit(fewer, "Stars");
    QVERIFY(PhotoCatalog::writeSettings(version) && version->settingsAsset()->undo() && PhotoCatalog::writeSettings(version) && master->updateSidecar());
    QVERIFY(editsThere() != edits);
    const QByteArray once = contentOf(photo + ".xmp");
    QVERIFY(master->updateSidecar());
    QCOMPARE(contentOf(photo + ".xmp"), once);
    QCOMPARE(PhotoCatalog::values(*version->settingsAsset()->settings()).value(SettingsLayer::mainID), "exposureval=3, rating=5");

    // The program ended before the last edit was written to the sidecar. Others restore a much older
    // sidecar, which happens to have the same rating.
    QTRY_VERIFY(!master->isStale(false));
    const auto edit = [&](double exposure, int stars) {
        Settings change(true);
        change.mainLayer()->options->set(Options::exposureval, exposure);
        change.mainLayer()->options->set(Options::rating, stars);
        version->settingsAsset()->edit(change, "Edit");
        return PhotoCatalog::writeSettings(version);
    };
    QVERIFY(edit(6, 1) && master->write());
    const QByteArray old = contentOf(photo + ".xmp");
    QVERIFY(edit(7, 4) && master->write());
    const QByteArray latest = contentOf(photo + ".xmp");
    QVERIFY(edit(8, 1));
    QTest::qSleep(20);
    QVERIFY(SafeFile::write(photo + ".xmp", PhotoCatalog::asOthersWrite(old)));
    bool isSaving = false;
    SidecarFiles::s_beforeSave = [&](const QString &sidecar) {
        if (!std::exchange(isSaving, true))
            QVERIFY(SidecarFiles::save(sidecar, latest, nullptr)); // by a catalog that doesn't know the edit
    };
    QCOMPARE(refreshPhoto(master->dbId()), "");
    const auto written = [&photo] {
        AssetHub::instance()->runAll();
        return PhotoCatalog::values(MasterSidecar::of(photo)->version(0)->settings).value(SettingsLayer::mainID);
    };
    QTRY_COMPARE(written(), "exposureval=8, rating=1");
    SidecarFiles::s_beforeSave = nullptr;
}

/// A catalog that only takes over changes doesn't write the sidecar, although it stores keywords in another order.
void SidecarsTest::whoOnlyFollowsWritesNothing()
{
    const QString photo = m_photos->addPhoto("a.jpg");
    const AssetPtr<VersionAsset> version = PhotoCatalog::addVersion(m_photos->master("a.jpg"));
    const AssetPtr<ImageMasterAsset> master = version->imageMaster();
    QVERIFY(master->updateSidecar());
    Settings change(true);
    change.mainLayer()->options->setString("keywordlist", 0, "Sun,Ant");
    QVERIFY(writeTheirs(photo, change));
    const QByteArray theirs = contentOf(photo + ".xmp");
    QCOMPARE(refreshPhoto(master->dbId()), "");
    AssetHub::instance()->runAll();
    QCOMPARE(version->settingsAsset()->settings()->mainLayer()->options->getString("keywordlist"), "Ant,Sun");
    QTRY_VERIFY(!master->isStale(false));
    QVERIFY(PhotoCatalog::writeSettings(version) && master->write() && contentOf(photo + ".xmp") == theirs);
}

/// Returns the sidecar's date in whole seconds, as some disks store it. The clock of another
/// computer may be behind, and give the same date.
static QDateTime lastDateCutOff(const QString &photo)
{
    const QDateTime date = MasterFileTable::readXmpDate(photo);
    return date.addMSecs(-(date.time().msec() % 10));
}

/// Both computers give their layer the next number. The later layer gets another one.
void SidecarsTest::twoComputersAddLayers()
{
    const QString photo = m_photos->addPhoto("a.jpg");
    const AssetPtr<VersionAsset> version = PhotoCatalog::addVersion(m_photos->master("a.jpg"));
    const AssetPtr<ImageMasterAsset> master = version->imageMaster();
    PhotoCatalog::setExposure(version, 1);
    QVERIFY(master->write());
    const auto withLayer = [](const char *name, double exposure, int id = 1) {
        Settings change(true);
        SettingsLayer layer(OptionList(), id, id);
        layer.name = name;
        layer.options->set(Options::exposureval, exposure);
        change.addLayer(layer);
        change.curLayer = 1;
        return change;
    };
    QTest::qSleep(5); // on a fast disk, both edits would get the same time, and count as the same one
    SettingsChangedCmd tree({version->dbId()}, withLayer("Tree", 2), "Tree");
    QVERIFY(tree.redo());
    QVERIFY(writeTheirs(photo, withLayer("Sky", 3), lastDateCutOff(photo)) && PhotoCatalog::writeSettings(version) && master->write());
    AssetHub::instance()->runAll();
    const auto layers = [](const Settings &settings) {
        QStringList texts;
        for (const SettingsLayer *const layer : settings.layersByPos())
            texts += QString("%1 %2 %3").arg(layer->id).arg(layer->name).arg(layer->options->get(Options::exposureval));
        return texts.join(", ");
    };
    QTRY_COMPARE(layers(MasterSidecar::of(photo)->version(0)->settings), "0  1, 1 Sky 3, 2 Tree 2");
    QTRY_VERIFY(!master->isStale(false));
    QCOMPARE(layers(*version->settingsAsset()->settings()), "0  1, 1 Sky 3, 2 Tree 2");
    QCOMPARE(version->settingsAsset()->settings()->curLayer, 2);
    QVERIFY(tree.undo());
    QCOMPARE(layers(*version->settingsAsset()->settings()), "0  1, 1 Sky 3");
    QVERIFY(tree.redo());
    QCOMPARE(layers(*version->settingsAsset()->settings()), "0  1, 1 Sky 3, 2 Tree 2");
    QVERIFY(PhotoCatalog::writeSettings(version) && master->write());

    // The same with regions
    const auto withSpot = [](int x) {
        Settings change;
        SettingsLayer layer;
        layer.id = 2;
        layer.keepsEnabled = true;
        auto spot = std::make_unique<CircularSettingsRegion>();
        spot->id = spot->position = 0;
        spot->center = {x, x};
        layer.addRegion(std::move(spot));
        change.addLayer(layer);
        return change;
    };
    QTest::qSleep(5);
    SettingsChangedCmd mole({version->dbId()}, withSpot(10), "Mole");
    QVERIFY(mole.redo());
    QVERIFY(writeTheirs(photo, withSpot(20), lastDateCutOff(photo)) && PhotoCatalog::writeSettings(version) && master->write());
    AssetHub::instance()->runAll();
    const auto spots = [](const Settings &settings) {
        QStringList texts;
        for (const auto &[id, region] : settings.layersByID.at(2).regionsByID)
            texts += QString("%1 at %2").arg(id).arg(dynamic_cast<const CircularSettingsRegion &>(*region).center.x());
        return texts.join(", ");
    };
    QTRY_COMPARE(spots(MasterSidecar::of(photo)->version(0)->settings), "0 at 20, 1 at 10");
    QTRY_VERIFY(!master->isStale(false));
    QVERIFY(mole.undo());
    QCOMPARE(spots(*version->settingsAsset()->settings()), "0 at 20");
    QVERIFY(PhotoCatalog::writeSettings(version) && master->write());

    // A layer that both computers have isn't duplicated, even if a step was undone right before the program ended
    SettingsRequestor::instance()->setPause(3'600'000);
    Settings change(true);
    change.mainLayer()->options->set(Options::exposureval, 5);
    version->settingsAsset()->edit(change, "Edit");
    QVERIFY(PhotoCatalog::writeSettings(version) && master->write() && version->settingsAsset()->undo() && PhotoCatalog::writeSettings(version));
    QVERIFY(writeTheirs(photo, withLayer("Tree", 4, 2)));
    QCOMPARE(refreshPhoto(master->dbId()), "");
    AssetHub::instance()->runAll();
    QTRY_COMPARE(layers(MasterSidecar::of(photo)->version(0)->settings), "0  1, 1 Sky 3, 2 Tree 4");
    m_photos->endWork();
    Commander::destroy();
}

/// For example by pasting adjustments. The layers must neither change places
/// nor multiply when another computer edits them.
void SidecarsTest::layersThatWereMadeAtOnceStay()
{
    const QString photo = m_photos->addPhoto("a.jpg");
    const AssetPtr<VersionAsset> version = PhotoCatalog::addVersion(m_photos->master("a.jpg"));
    const AssetPtr<ImageMasterAsset> master = version->imageMaster();
    Settings pasted(true), stars(true);
    for (const int id : {1, 2}) {
        SettingsLayer layer(OptionList(), id, id);
        layer.name = QString::number(id);
        pasted.addLayer(layer);
    }
    version->settingsAsset()->edit(pasted, "Paste");
    QVERIFY(PhotoCatalog::writeSettings(version) && master->write());
    stars.mainLayer()->options->set(Options::rating, 3);
    QVERIFY(writeTheirs(photo, stars));
    QCOMPARE(refreshPhoto(master->dbId()), "");
    AssetHub::instance()->runAll();
    QTRY_VERIFY(!master->isStale(false));
    const std::shared_ptr<const Settings> joined = version->settingsAsset()->settings();
    QCOMPARE(joined->mainLayer()->options->get(Options::rating), 3);
    QCOMPARE(joined->layersByID.size(), 3);
    for (const int id : {1, 2})
        QCOMPARE(joined->layersByID.at(id).name, QString::number(id));
    m_photos->endWork();
}

void SidecarsTest::twoComputersMakeVersions_data()
{
    QTest::addColumn<bool>("isOursEarlier");
    QTest::addColumn<QString>("expected");
    QTest::newRow("ours is the later one") << false << "a.jpg 0, a_v2 2, a_v3 1";
    QTest::newRow("theirs is the later one") << true << "a.jpg 0, a_v2 1, a_v3 2";
}

/// Both computers give their version the next position and name.
void SidecarsTest::twoComputersMakeVersions()
{
    QFETCH(bool, isOursEarlier);
    struct : SettingsSnooper
    {
        void snoopedVersionsMastersDirty(const QList<DbID> &versions) override { ids += versions; }
        QList<DbID> ids;
    } renamed;
    const QString photo = m_photos->addPhoto("a.jpg");
    const AssetPtr<VersionAsset> version = PhotoCatalog::addVersion(m_photos->master("a.jpg"));
    m_photos->listInFolder(version);
    QVERIFY(BSqlQuery(PhotoCatalog::catalog, true).exec("UPDATE Container SET userOrder = 7")); // as the user has arranged them
    const AssetPtr<ImageMasterAsset> master = version->imageMaster();
    QVERIFY(master->write() && master->updateSidecar());
    Settings look(true);
    look.mainLayer()->options->set(Options::exposureval, 2.0);
    const auto edits = [&look] {
        QTest::qSleep(20); // changes are detected by dates
        return EditTimes::ofNewVersion(look, QDateTime::currentMSecsSinceEpoch());
    };
    const EditTimes first = edits(), second = edits();
    const AssetPtr<VersionAsset> own = PhotoCatalog::addVersion(master, "a_v2");
    own->settingsAsset()->setTimes(isOursEarlier ? first : second);
    PhotoCatalog::setExposure(own, 1);
    QVERIFY(PhotoCatalog::writeSettings(own));
    MasterSidecar theirs = *MasterSidecar::of(photo);
    theirs.setCount(2);
    theirs.setVersion(1, "a_v2", look);
    theirs.setEdits(1, (isOursEarlier ? second : first).text());
    QVERIFY(SafeFile::write(photo + ".xmp", theirs.serialize()));
    QVERIFY(master->writeUnstored() && MasterSidecar::of(photo)->count() == 3); // as a damaged catalog would do
    QVERIFY(master->updateSidecar());
    const auto versions = [&photo] {
        AssetHub::instance()->runAll();
        QStringList texts;
        const MasterSidecar sidecar = *MasterSidecar::of(photo);
        for (int item = 0; item < sidecar.count(); ++item)
            texts += QString("%1 %2").arg(sidecar.version(item)->name).arg(PhotoCatalog::exposure(sidecar.version(item)->settings));
        return texts.join(", ");
    };
    QFETCH(QString, expected);
    QTRY_COMPARE(versions(), expected);
    // Views are notified of its new name.
    QTRY_COMPARE(renamed.ids, isOursEarlier ? QList<DbID>() : QList<DbID>{own->dbId()});
    BSqlQuery shown(PhotoCatalog::catalog, false);
    QVERIFY(shown.exec("SELECT count(*) FROM Container WHERE type = 2 AND userOrder = 7") && shown.next());
    QCOMPARE(shown.number(0), 2); // their version is listed beside the photo
    m_photos->endWork();
}

/// Another program saves its tags together with what it had read before the photo was edited here.
void SidecarsTest::versionsThatOthersDropComeBack()
{
    const QString photo = m_photos->addPhoto("a.jpg");
    const AssetPtr<VersionAsset> version = PhotoCatalog::addVersion(m_photos->master("a.jpg"));
    const AssetPtr<ImageMasterAsset> master = version->imageMaster();
    PhotoCatalog::setExposure(version, 2);
    QVERIFY(master->write());
    QTest::qSleep(20); // changes are detected by the files' dates
    XmpPacket theirs;
    theirs.set(XmpNamespaces::photoshop.uri, "City", "Rome");
    QVERIFY(SafeFile::write(photo + ".xmp", theirs.serialize()));
    QCOMPARE(refreshPhoto(master->dbId()), "");
    AssetHub::instance()->runAll();
    QTRY_COMPARE(storedExposure(photo), 2);

    // A damaged catalog can't take over versions that others add, but doesn't remove them from the sidecar, either
    MasterSidecar both = *MasterSidecar::of(photo);
    both.setCount(2);
    both.setVersion(1, "second", both.version(0)->settings);
    QVERIFY(SafeFile::write(photo + ".xmp", both.serialize()));
    PhotoCatalog::setExposure(version, 3);
    QVERIFY(master->writeUnstored());
    QCOMPARE(storedExposure(photo), 3);
    QCOMPARE(MasterSidecar::of(photo)->count(), 2);
    m_photos->endWork();
}

void SidecarsTest::catalogsOfEarlierVersionsGoOn_data()
{
    QTest::addColumn<bool>("isOld");
    QTest::newRow("another program has changed the sidecar") << true;
    QTest::newRow("another computer has the new one already") << false;
}

/// These catalogs and their sidecars don't store when values were changed.
void SidecarsTest::catalogsOfEarlierVersionsGoOn()
{
    QFETCH(bool, isOld);
    const QString photo = m_photos->addPhoto("a.jpg");
    const AssetPtr<VersionAsset> version = PhotoCatalog::addVersion(m_photos->master("a.jpg"));
    const AssetPtr<ImageMasterAsset> master = version->imageMaster();
    SettingsRequestor::instance()->setPause(3'600'000);
    const auto withLayer = [](double exposure, int stars) {
        Settings change(true);
        change.mainLayer()->options->set(Options::exposureval, exposure);
        change.mainLayer()->options->set(Options::rating, stars);
        SettingsLayer layer(OptionList(), 1, 1);
        layer.name = "Face";
        layer.options->set(Options::exposureval, exposure);
        change.addLayer(layer);
        return change;
    };
    Settings first = withLayer(1, 3), label(true);
    first.mainLayer()->options->set(Options::tag, 1);
    version->settingsAsset()->edit(first, "Edit");
    QVERIFY(PhotoCatalog::writeSettings(version) && master->write());
    for (const char *column : {"times", "changed"})
        QVERIFY(BSqlQuery(PhotoCatalog::catalog, true).exec(QString("ALTER TABLE settingsDb.Settings DROP COLUMN %1").arg(column)));
    CatalogTables::instance().settingsTable.opened(PhotoCatalog::catalog);
    QVERIFY(BSqlQuery(PhotoCatalog::catalog, true).exec("INSERT INTO History (settingsID, revision, name, newValue, oldValue, layer, remove) SELECT id, -1, '-written', "
                                                        "currentHistory, '1f0c93ab:512', -1, 1 FROM Settings"));
    QVERIFY(version->settingsAsset()->invalidate());
    AutoUser user;
    QCOMPARE(version->settingsAsset()->waitBlock(user), 0);
    const QDateTime written = MasterFileTable::readXmpDate(photo);
    MasterSidecar theirs = *MasterSidecar::of(photo);
    theirs.setEdits(0, {});
    QFile sidecar(photo + ".xmp");
    QVERIFY(SafeFile::write(sidecar.fileName(), theirs.serialize()) && sidecar.open(QIODevice::ReadWrite) && sidecar.setFileTime(written, QFile::FileModificationTime));
    sidecar.close();

    if (isOld) {
        Settings changed = theirs.version(0)->settings;
        const Settings change = withLayer(2, 5);
        changed.update(&change, false);
        theirs.setVersion(0, "a.jpg", changed);
        QTest::qSleep(20); // changes are detected by the files' dates
        QVERIFY(SafeFile::write(photo + ".xmp", theirs.serialize()));
        QTest::qSleep(20); // so that changes made here are later
    } else {
        QVERIFY(writeTheirs(photo, withLayer(2, 5)));
    }
    label.mainLayer()->options->set(Options::label, 3);
    label.mainLayer()->options->set(Options::tag, 0); // reset to its default
    version->settingsAsset()->edit(label, "Label");
    QVERIFY(PhotoCatalog::writeSettings(version) && master->write());
    AssetHub::instance()->runAll();
    const QMap<int, QString> look{{0, "exposureval=2, label=3, rating=5"}, {1, "-name=Face, exposureval=2"}};
    QTRY_COMPARE(PhotoCatalog::values(MasterSidecar::of(photo)->version(0)->settings), look);
    QCOMPARE(PhotoCatalog::values(*version->settingsAsset()->settings()), look);
}

/// Rows may be missing in a damaged file although no query fails.
void SidecarsTest::whatTheCatalogHasLostComesBack()
{
    const QString photo = m_photos->addPhoto("a.jpg");
    const AssetPtr<VersionAsset> version = PhotoCatalog::addVersion(m_photos->master("a.jpg"));
    const AssetPtr<ImageMasterAsset> master = version->imageMaster();
    SettingsRequestor::instance()->setPause(3'600'000);
    Settings edit(true), stars(true);
    edit.mainLayer()->options->set(Options::exposureval, 1.0);
    edit.mainLayer()->options->set(Options::rating, 3);
    SettingsLayer layer(OptionList(), 1, 1);
    layer.name = "Face";
    layer.options->set(Options::exposureval, 2.0);
    edit.addLayer(layer);
    version->settingsAsset()->edit(edit, "Edit");
    QVERIFY(PhotoCatalog::writeSettings(version) && master->write());
    const QString most = "layer > 0 OR name > 'c'";
    const auto lose = [&version](const QString &rows) {
        return BSqlQuery(PhotoCatalog::catalog, true).exec("DELETE FROM NewSettings WHERE " + rows, {}) && version->settingsAsset()->invalidate();
    };
    QVERIFY(lose(most));
    QCOMPARE(PhotoCatalog::load(version->settingsAsset()), 0);

    stars.mainLayer()->options->set(Options::rating, 5);
    version->settingsAsset()->edit(stars, "Rating");
    QVERIFY(PhotoCatalog::writeSettings(version) && master->write());
    AssetHub::instance()->runAll();
    const QMap<int, QString> look{{0, "exposureval=1, rating=5"}, {1, "-name=Face, exposureval=2"}};
    QTRY_COMPARE(PhotoCatalog::values(*version->settingsAsset()->settings()), look);
    QTRY_COMPARE(PhotoCatalog::values(MasterSidecar::of(photo)->version(0)->settings), look);

    // Also without an edit. The loss counts as an edit, which may be stored only now.
    for (const QString &rows : {most, QString("name = 'exposureval'")}) {
        QTRY_VERIFY(PhotoCatalog::writeSettings(version) && lose(rows));
        QCOMPARE(PhotoCatalog::load(version->settingsAsset()), 0);
        QTRY_VERIFY(version->settingsAsset()->isDirty());
        SettingsRequestor::instance()->timeUp();
        QTRY_COMPARE(PhotoCatalog::values(*version->settingsAsset()->settings()), look);
    }
}

/// Although this catalog had imported it, and the others haven't read later edits from here.
void SidecarsTest::whatTheyTakeBackStaysSo()
{
    const QString photo = m_photos->addPhoto("a.jpg");
    MasterSidecar first{QByteArray()};
    first.setCount(1);
    first.setVersion(0, "a.jpg", Settings(true));
    QVERIFY(SafeFile::write(photo + ".xmp", first.serialize()));
    Settings rated(true), unrated(true), label(true);
    rated.mainLayer()->options->set(Options::rating, 4);
    rated.mainLayer()->options->set(Options::keywordlist, "Ant,Sea");
    unrated.mainLayer()->options->set(Options::rating, 0);
    unrated.mainLayer()->options->set(Options::keywordlist, "-Sea");
    label.mainLayer()->options->set(Options::label, 3);
    QVERIFY(writeTheirs(photo, rated));
    const QByteArray imported = contentOf(photo + ".xmp");
    m_photos->importPhotos();
    const AssetPtr<ImageMasterAsset> master = m_photos->master("a.jpg");
    const AssetPtr<VersionAsset> version = AssetManager::instance()->getAsset(master->versions().value(0));
    PhotoCatalog::load(version);
    PhotoCatalog::load(version->settingsAsset());
    version->settingsAsset()->edit(label, "Label");
    QVERIFY(PhotoCatalog::writeSettings(version) && master->write());
    QVERIFY(SafeFile::write(photo + ".xmp", imported) && writeTheirs(photo, unrated));
    QCOMPARE(refreshPhoto(master->dbId()), "");
    AssetHub::instance()->runAll();
    QTRY_COMPARE(PhotoCatalog::values(MasterSidecar::of(photo)->version(0)->settings).value(SettingsLayer::mainID), "keywordlist=Ant, label=3");
    QCOMPARE(PhotoCatalog::values(*version->settingsAsset()->settings()).value(SettingsLayer::mainID), "keywordlist=Ant, label=3");
}

/// Also of a version that was created here while they edited another one.
void SidecarsTest::othersHearOfAllVersions()
{
    const QString photo = m_photos->addPhoto("a.jpg");
    const AssetPtr<VersionAsset> version = PhotoCatalog::addVersion(m_photos->master("a.jpg"));
    const AssetPtr<ImageMasterAsset> master = version->imageMaster();
    QVERIFY(master->updateSidecar());
    const AssetPtr<VersionAsset> added = PhotoCatalog::addVersion(master, "b");
    MasterSidecar theirs = *MasterSidecar::of(photo);
    Settings rated = theirs.version(0)->settings;
    rated.mainLayer()->options->set(Options::rating, 4);
    theirs.setVersion(0, "a.jpg", rated);
    QTest::qSleep(20); // changes are detected by the files' dates
    QVERIFY(SidecarFiles::save(photo + ".xmp", theirs.serialize(), nullptr) && master->updateSidecar());
    AssetHub::instance()->runAll();
    QTRY_COMPARE(MasterSidecar::of(photo)->count(), 2);
}

/// Otherwise the next photo with the old name would get their edits.
void SidecarsTest::sidecarsFollowRenamedPhotos()
{
    const QString photo = m_photos->addPhoto("a.jpg");
    const AssetPtr<VersionAsset> version = PhotoCatalog::addVersion(m_photos->master("a.jpg"));
    const AssetPtr<ImageMasterAsset> master = version->imageMaster();
    PhotoCatalog::setExposure(version, 1);
    SidecarFiles::s_beforeSave = [&](const QString &) { // renamed just before the sidecar is saved
        if (QFile::rename(photo, m_photos->file("b.jpg")))
            master->rekey("b.jpg", master->path());
    };
    QVERIFY(master->write());
    SidecarFiles::s_beforeSave = nullptr;
    QCOMPARE(QDir(m_photos->photos()).entryList(QDir::Files), (QStringList{"b.jpg", "b.jpg.xmp"}));
    QCOMPARE(storedExposure(m_photos->file("b.jpg")), 1);

    // A sidecar that was moved along with its photo also gets the version's new name
    PhotoCatalog::setExposure(version, 2);
    const auto afterSave = std::exchange(SidecarFiles::s_afterSave, [&](const QString &) {
        if (QFile::rename(m_photos->file("b.jpg"), photo) && QFile::rename(m_photos->file("b.jpg.xmp"), photo + ".xmp") && version->rename("c", true))
            master->rekey("a.jpg", master->path());
    });
    QVERIFY(master->write());
    SidecarFiles::s_afterSave = afterSave;
    QCOMPARE(MasterSidecar::of(photo)->version(0)->name, "c");
}

void SidecarsTest::oldRegionsAreTurned()
{
    const QString photo = m_photos->addPhoto("a.jpg");
    Settings old(true);
    old.respectsTransform = false;
    old.mainLayer()->options->setDouble("rotateangle", 0, 30);
    CircularSettingsRegion circle;
    circle.id = 0;
    circle.center = {30, 40};
    old.addLayer(SettingsLayer(OptionList(true), 1, 1))->addRegion(circle.duplicate());
    MasterSidecar sidecar{QByteArray()};
    sidecar.setCount(1);
    sidecar.setVersion(0, "a.jpg", old);
    QVERIFY(SidecarFiles::save(photo + ".xmp", sidecar.serialize(), nullptr));

    const AssetPtr<ImageMasterAsset> master = m_photos->master("a.jpg");
    const AssetPtr<VersionAsset> version = AssetManager::instance()->getAsset(master->read(QFileInfo(photo), folderContainer(), {}));
    QCOMPARE(PhotoCatalog::load(version->settingsAsset()), 0);
    const std::shared_ptr<const Settings> settings = version->settingsAsset()->settings();
    const auto *turned = static_cast<const CircularSettingsRegion *>(settings->layerByID(1)->regionsByID.byID(0));
    QVERIFY(turned->center != circle.center);

    // The old program continues to edit them
    old.mainLayer()->options->setDouble("exposureval", 0, 2);
    sidecar.setVersion(0, "a.jpg", old);
    QTest::qSleep(20); // changes are detected by the files' dates
    QVERIFY(SidecarFiles::save(photo + ".xmp", sidecar.serialize(), nullptr));
    QCOMPARE(refreshPhoto(master->dbId()), "");
    AssetHub::instance()->runAll();
    const std::shared_ptr<const Settings> changed = version->settingsAsset()->settings();
    QCOMPARE(PhotoCatalog::exposure(*changed), 2);
    QCOMPARE(static_cast<const CircularSettingsRegion *>(changed->layerByID(1)->regionsByID.byID(0))->center, turned->center);
}

void SidecarsTest::othersWorkIsKept_data()
{
    QTest::addColumn<QByteArray>("from");
    QTest::addColumn<QByteArray>("to");
    QTest::newRow("a later version") << QByteArray("settingsVersion=\"66\"") << QByteArray("settingsVersion=\"68\"");
    QTest::newRow("damaged") << QByteArray("</rdf:RDF>") << QByteArray("");
    QTest::newRow("with a hole") << QByteArray("zset:curLayer=\"0\"") << QByteArray(17, '\0');
}

void SidecarsTest::othersWorkIsKept()
{
    QFETCH(QByteArray, from);
    QFETCH(QByteArray, to);
    const QString photo = m_photos->addPhoto("a.jpg");
    const AssetPtr<VersionAsset> version = PhotoCatalog::addVersion(m_photos->master("a.jpg"));
    PhotoCatalog::setExposure(version, 0.5);
    QVERIFY(QFile::setPermissions(photo, QFile::ReadOwner) && version->imageMaster()->write());
    const QDateTime written = QFileInfo(photo + ".xmp").lastModified();
    QVERIFY(version->imageMaster()->updateSidecar()); // not written, because nothing has changed
    QCOMPARE(QFileInfo(photo + ".xmp").lastModified(), written);
    XmpPacket tagged(contentOf(photo + ".xmp"));
    tagged.set(XmpNamespaces::lightroom.uri, "look", QString::fromUtf8("一 kept"));
    QVERIFY(SafeFile::write(photo + ".xmp", QStringEncoder(QStringEncoder::Utf16LE)(QString::fromUtf8(tagged.serialize()))));
    PhotoCatalog::setExposure(version, 1);
    QVERIFY(version->imageMaster()->write());
    QTRY_COMPARE(storedExposure(photo), 1);
    // No backup copy if others have only added data.
    QCOMPARE(QDir(m_photos->photos()).entryList(QDir::Files).size(), 2);

    QFile sidecar(photo + ".xmp");
    QVERIFY(sidecar.open(QIODevice::ReadOnly));
    QByteArray content = sidecar.readAll();
    sidecar.close();
    QVERIFY(content.contains(from));
    QTest::qSleep(50); // file dates change with the kernel's clock ticks
    QVERIFY(SafeFile::write(photo + ".xmp", content.replace(from, to)));
    PhotoCatalog::setExposure(version, 2);
    QVERIFY(version->imageMaster()->write());
    QCOMPARE(storedExposure(photo), 2);
    QTRY_COMPARE(m_photos->user().status, "a.jpg.xmp was changed by another program. It is kept as a.jpg.xmp.old.");
    QFile kept(photo + ".xmp.old");
    QVERIFY(kept.open(QIODevice::ReadOnly));
    QCOMPARE(kept.readAll(), content);
    QVERIFY(!(kept.permissions() & (QFile::ReadGroup | QFile::ReadOther))); // the same permissions as the photo
    PhotoCatalog::setExposure(version, 3);
    QVERIFY(version->imageMaster()->write());
    QCOMPARE(QDir(m_photos->photos()).entryList(QDir::Files).size(), 3); // no second copy
    QTest::qSleep(50);
    QVERIFY(SafeFile::write(photo + ".xmp", content + ' ')); // the other program writes again
    PhotoCatalog::setExposure(version, 4);
    QVERIFY(version->imageMaster()->write());
    QCOMPARE(QDir(m_photos->photos()).entryList(QDir::Files).size(), 4);
    QTest::qSleep(50);
    // And write-protects the file.
    QVERIFY(SafeFile::write(photo + ".xmp", content) && QFile::setPermissions(photo + ".xmp", QFile::ReadOwner));
    PhotoCatalog::setExposure(version, 5);
    QVERIFY(!version->imageMaster()->write());
    QCOMPARE(QDir(m_photos->photos()).entryList(QDir::Files).size(), 4); // no copy of a file that isn't replaced
    QVERIFY(kept.seek(0) && kept.readAll() == content);
}

void SidecarsTest::failuresWaitForTheNextEdit()
{
    const QString photo = m_photos->addPhoto("a.jpg");
    const AssetPtr<VersionAsset> version = PhotoCatalog::addVersion(m_photos->master("a.jpg"));
    const AssetPtr<ImageMasterAsset> master = version->imageMaster();
    QVERIFY(QDir().mkpath(photo + ".xmp/in the way"));
    PhotoCatalog::setExposure(version, 1);
    m_photos->user().status.clear();
    QVERIFY(!master->write());
    QVERIFY(master->isDirty());
    QTRY_VERIFY(m_photos->user().status.startsWith("Unable to write XMP a.jpg.xmp"));
    QVERIFY(master->write()); // only stores the row
    QVERIFY(QDir(photo + ".xmp").removeRecursively());

    // In a folder of somebody else, the sidecar may be a link to any file of the
    // user, or a pipe, which blocks readers forever
    const QString letter = m_photos->user().file("letter"), other = m_photos->user().file("other.jpg"), linked = m_photos->user().file("a.jpg.xmp");
    // Named like the sidecars of other programs.
    const QString unknown = m_photos->user().file("IMG_1.CR3"), withoutEnding = m_photos->user().file("IMG_1.xmp");
    QVERIFY(SafeFile::write(other, "photo") && SafeFile::write(unknown, "photo"));
    const QString preset = globals->userHome + "/a.jpg.xmp";
    for (const auto &[theirs, exposure] : {std::pair(letter, 1.4), {other + ".xmp", 1.5}, {withoutEnding, 1.55}, {preset, 1.56}, {m_photos->user().file("preset.xmp"), 1.57}}) {
        QVERIFY(SafeFile::write(theirs, "Dear") && QFile::link(theirs, photo + ".xmp"));
        PhotoCatalog::setExposure(version, exposure);
        QVERIFY(!master->write() && contentOf(theirs) == "Dear" && QFile::remove(photo + ".xmp"));
    }
    QCOMPARE(::mkfifo(QFile::encodeName(photo + ".xmp").constData(), 0600), 0);
    QVERIFY(!MasterSidecar::of(photo));
    PhotoCatalog::setExposure(version, 1.6);
    QVERIFY(!master->write() && QFile::remove(photo + ".xmp"));
    QVERIFY(SafeFile::write(linked, MasterSidecar(QByteArray()).serialize()) && QFile::link(linked, photo + ".xmp"));
    PhotoCatalog::setExposure(version, 1.7);
    QVERIFY(master->write() && QFileInfo(photo + ".xmp").isSymLink());
    QCOMPARE(storedExposure(photo), 1.7);
    QVERIFY(QFile::remove(photo + ".xmp"));
    PhotoCatalog::setExposure(version, 2);
    QVERIFY(master->write());
    QCOMPARE(storedExposure(photo), 2);

    QVERIFY(QFile::setPermissions(photo + ".xmp", QFile::ReadOwner));
    PhotoCatalog::setExposure(version, 3);
    QVERIFY(!master->write());
    QCOMPARE(storedExposure(photo), 2);

    // The sidecar also gets the edits made while the catalog couldn't be written
    QVERIFY(QFile::setPermissions(photo + ".xmp", QFile::ReadOwner | QFile::WriteOwner));
    PhotoCatalog::setExposure(version, 4);
    QVERIFY(BSqlQuery(PhotoCatalog::catalog, true).exec("ALTER TABLE Master RENAME TO Elsewhere"));
    QVERIFY(!master->write() && master->isDirty());
    QVERIFY(BSqlQuery(PhotoCatalog::catalog, true).exec("ALTER TABLE Elsewhere RENAME TO Master"));
    QVERIFY(master->write());
    QCOMPARE(storedExposure(photo), 4);

    // Or if only the sidecar's date can't be stored
    PhotoCatalog::setExposure(version, 5);
    const QString stored = CatalogTables::instance().masterFileTable.getItem(master->dbId()).xmpDate;
    QVERIFY(refuseRows({PhotoCatalog::catalog, true}, "MasterFile", "xmpDate > '" + stored + "'"));
    QVERIFY(!master->write() && master->isDirty() && master->isStale(false));
    QVERIFY(acceptRows({PhotoCatalog::catalog, true}));
    PhotoCatalog::setExposure(version, 6);
    QVERIFY(master->write());
    AssetHub::instance()->runAll();
    QTRY_COMPARE(storedExposure(photo), 6);
    QTRY_VERIFY(!master->isStale(false));
    // No backup copy, because our own sidecar was recognised.
    QCOMPARE(QDir(m_photos->photos()).entryList(QDir::Files), (QStringList{"a.jpg", "a.jpg.xmp"}));
}

void SidecarsTest::aFolderWithoutRoomIsNamedOnce()
{
    XmpExportTable &queue = CatalogTables::instance().bXmpExportTable;
    // Thumbnails can be made again, so damage to them doesn't mean that the catalog is damaged
    QFile thumbs(DbManager::instance()->spec(PhotoCatalog::catalog).folder + "/thumbs");
    constexpr qint64 changeCounter = 24, firstPage = 4096;
    QVERIFY(thumbs.open(QIODevice::ReadWrite) && thumbs.seek(changeCounter) && thumbs.write("anew") && thumbs.seek(firstPage));
    thumbs.write(QByteArray(thumbs.size() - firstPage, 'x'));
    thumbs.close();
    QVERIFY(!BSqlQuery(PhotoCatalog::catalog, false).exec("SELECT count(*) FROM Thumb"));
    for (const char *const name : {"gone.jpg", "a.jpg", "b.jpg"}) {
        QVERIFY(QDir().mkpath(m_photos->addPhoto(name) + ".xmp/in the way"));
        const AssetPtr<VersionAsset> version = PhotoCatalog::addVersion(m_photos->master(name));
        PhotoCatalog::setExposure(version, 1);
        const bool isGone = QByteArray(name) == "gone.jpg"; // a missing photo needs no sidecar
        QVERIFY(!isGone || QFile::remove(m_photos->file(name)));
        QVERIFY(queue.addMasters({version->imageMaster()->dbId()}, false));
        XmpManager::instanceZoltri()->itemAdded();
        QTRY_COMPARE(queue.count(), 0);
        QTRY_COMPARE(m_photos->user().messages.size(), isGone ? 0 : 1);
    }
    QTest::qWait(100);
    QCOMPARE(m_photos->user().messages, QStringList("Save Settings: The settings of these files could not be saved next to them:\n" + m_photos->file("a.jpg") + "\n\nThey are kept in the catalog."));

    SmallDisk disk(m_photos->file("disk"), 8);
    if (!disk.isMounted())
        return; // mounting needs privileges
    QList<DbID> masters;
    for (const char *const name : {"disk/one", "disk/two"}) {
        QVERIFY(QDir().mkpath(m_photos->file(name)));
        m_photos->addPhoto(QString(name) + "/c.jpg");
        const AssetPtr<ImageMasterAsset> master = AssetManager::instance()->getAsset("c.jpg", "Master", PathAllocator::instance()->findAsset(m_photos->file(name), PhotoCatalog::catalog)->dbId());
        PhotoCatalog::load(master);
        PhotoCatalog::setExposure(PhotoCatalog::addVersion(master), 1);
        masters += master->dbId();
    }
    disk.fill();
    for (const DbID &master : masters) {
        QVERIFY(queue.addMasters({master}, false));
        XmpManager::instanceZoltri()->itemAdded();
        QTRY_COMPARE(queue.count(), 0);
        QTRY_COMPARE(m_photos->user().messages.size(), 2);
    }
    QTest::qWait(100);
    QCOMPARE(m_photos->user().messages.value(1), "Save Settings: The disk with " + m_photos->file("disk/one") + " is full. The settings of photos there can't be saved next to them.\n\nThey are kept in the catalog.");
}

void SidecarsTest::theLastEditWins()
{
    const QString photo = m_photos->addPhoto("a.jpg");
    const AssetPtr<VersionAsset> version = PhotoCatalog::addVersion(m_photos->master("a.jpg"));
    const AssetPtr<ImageMasterAsset> master = version->imageMaster();
    std::atomic<bool> done = false;
    std::vector<std::thread> writers;
    for (int i = 0; i < 3; ++i)
        writers.emplace_back([&] {
            while (!done)
                master->write();
            master->updateSidecar();
        });
    int torn = 0;
    for (int exposure = 1; exposure <= 60; ++exposure) {
        PhotoCatalog::setExposure(version, exposure);
        QTest::qSleep(2);
        const bool isThere = QFile::exists(photo + ".xmp");
        const double stored = storedExposure(photo);
        torn += stored == -1 ? exposure > 1 && isThere : stored > exposure;
    }
    done = true;
    for (std::thread &writer : writers)
        writer.join();
    QCOMPARE(torn, 0);
    QCOMPARE(storedExposure(photo), 60);
    QVERIFY(!master->isStale(false));
    // No backup copy, because our own sidecar was recognised.
    QCOMPARE(QDir(m_photos->photos()).entryList(QDir::Files).size(), 2);
}

void SidecarsTest::editsWaitInMemoryUntilTheyAreWritten_data()
{
    QTest::addColumn<bool>("writesFail");
    QTest::newRow("other photos need the room") << false;
    QTest::newRow("the catalog refuses for a while") << true;
}

void SidecarsTest::editsWaitInMemoryUntilTheyAreWritten()
{
    QFETCH(bool, writesFail);
    const auto rename = [](const QString &from, const QString &to) {
        BSqlQuery query(PhotoCatalog::catalog, true);
        return query.exec(QString("ALTER TABLE settingsDb.%1 RENAME TO %2").arg(from, to));
    };
    const QString photo = m_photos->addPhoto("a.jpg");
    SettingsRequestor *const requestor = SettingsRequestor::instance();
    requestor->setPause(writesFail ? 1 : 3'600'000);
    {
        const AssetPtr<VersionAsset> version = PhotoCatalog::addVersion(m_photos->master("a.jpg"));
        QVERIFY(!writesFail || rename("NewSettingsMulti", "Elsewhere"));
        PhotoCatalog::setExposure(version, 1);
        if (writesFail) {
            QTRY_COMPARE(m_photos->user().messages.size(), 1);
            QTest::qWait(200); // until the program gives up
            QVERIFY(rename("Elsewhere", "NewSettingsMulti"));
        }
        AssetHub::instance()->runAll();
        version->purge();
    }
    requestor->flush();
    QCOMPARE(storedExposure(photo), 1);
}

/// Edits aren't stored with each move of a slider, but soon after the last one.
void SidecarsTest::editsAreStoredInTheirPauses()
{
    const QString photo = m_photos->addPhoto("a.jpg");
    const AssetPtr<VersionAsset> version = PhotoCatalog::addVersion(m_photos->master("a.jpg"));
    Settings change(true);
    change.mainLayer()->options->set(Options::exposureval, 1.0);
    for (const auto &[option, value] : {std::pair("rating", "4"), {"label", "2"}, {"tag", "1"}, {"City", "Rome"}, {"Date", "2011-06-21 14:05:00.000"}})
        change.mainLayer()->options->setOption(option, value);
    QElapsedTimer sinceEdit;
    sinceEdit.start();
    version->settingsAsset()->changeSettings(&change);
    QTRY_COMPARE(storedExposure(photo), 1);
    QVERIFY2(sinceEdit.elapsed() > 1000 && sinceEdit.elapsed() < 15'000, qPrintable(QString::number(sinceEdit.elapsed())));
    // The values by which views sort and filter.
    const auto told = [this] { return m_photos->contents().filter(QRegularExpression("^a( filed)?:")); };
    QCOMPARE(told(), TestSupport::lines(R"(
        a filed: Color Label 2, EXIF;Date/Time;2011;06;21 14, IPTC;Image;City Rome, Rating 4, Tag 1
        a: marks 4/2/1 City=Rome, Date=2011-06-21 14:05:00.000, exposureval=1, label=2, rating=4, tag=1 of 2011-06-21 14:05:00.000
    )"));
    for (const auto &[option, value] : {std::pair("rating", "5"), {"label", "0"}, {"City", "Oslo"}})
        change.mainLayer()->options->setOption(option, value);
    version->settingsAsset()->changeSettings(&change);
    QCOMPARE(SettingsRequestor::instance()->flush(), 0);
    QCOMPARE(told(), TestSupport::lines(R"(
        a filed: EXIF;Date/Time;2011;06;21 14, IPTC;Image;City Oslo, Rating 5, Tag 1
        a: marks 5/0/1 City=Oslo, Date=2011-06-21 14:05:00.000, exposureval=1, rating=5, tag=1 of 2011-06-21 14:05:00.000
    )"));

    // A copy of the closed catalog is only opened when the last edits are written
    DbManager *const catalogs = DbManager::instance();
    const QString copy = m_photos->user().file("copy");
    PhotoCatalog::setExposure(version, 2);
    catalogs->unmount(PhotoCatalog::catalog);
    QVERIFY(QDir().mkpath(copy));
    for (const QFileInfo &file : QDir(catalogs->spec(PhotoCatalog::catalog).folder).entryInfoList(QDir::Files))
        QVERIFY(QFile::copy(file.filePath(), copy + '/' + file.fileName()));
    std::atomic<DbIndex> opened = 0;
    std::thread opening([&] { opened = catalogs->open(copy, true); });
    QTRY_COMPARE(opened.load(), 3);
    opening.join();
    QCOMPARE(storedExposure(photo), 2);
}

void SidecarsTest::editsOutliveAFullDisk()
{
    m_photos = std::make_unique<PhotoCatalog>(false);
    SmallDisk disk(m_photos->user().file("catalogs"), 8);
    if (!disk.isMounted())
        QSKIP("mounting a small disk takes more rights");
    m_photos->start();
    SettingsRequestor::instance()->setPause(10);
    const QStringList photos{m_photos->addPhoto("a.jpg"), m_photos->addPhoto("b.jpg")};
    std::vector<AssetPtr<VersionAsset>> versions;
    for (const QString &photo : photos)
        versions.push_back(PhotoCatalog::addVersion(m_photos->master(QFileInfo(photo).fileName())));
    disk.fill();
    for (const AssetPtr<VersionAsset> &version : versions)
        PhotoCatalog::setExposure(version, 1.5);
    QTRY_COMPARE(m_photos->user().messages.size(), 1);
    QVERIFY2(m_photos->user().messages[0].contains("catalogs"), qPrintable(m_photos->user().messages[0]));
    QCOMPARE(SettingsRequestor::instance()->flush(), 2);
    PhotoCatalog::setExposure(versions[0], 2);
    QTest::qWait(200);
    QCOMPARE(m_photos->user().messages.size(), 1);

    disk.makeRoom();
    QTRY_COMPARE(storedExposure(photos[0]), 2);
    QTRY_COMPARE(storedExposure(photos[1]), 1.5);
    QCOMPARE(SettingsRequestor::instance()->flush(), 0);

    // A version that another program has added is taken over as soon as there is enough space for all of it
    m_photos->listInFolder(versions[0]);
    const DbID master = versions[0]->imageMaster()->dbId();
    MasterSidecar theirs = *MasterSidecar::of(photos[0]);
    theirs.setCount(2);
    theirs.setVersion(1, "second", theirs.version(0)->settings);
    QTest::qSleep(20); // changes are detected by the files' dates
    QVERIFY(SafeFile::write(photos[0] + ".xmp", theirs.serialize()));
    for (int room = 0; room < 1'000'000 && names(versions[0]->imageMaster()).size() < 2; room += 4096) {
        disk.fill(room);
        try {
            refreshPhoto(master);
        } catch (const BError &) {
        }
        disk.makeRoom();
    }
    QCOMPARE(names(versions[0]->imageMaster()), (QStringList{"a.jpg", "second"}));
    versions.clear();
    m_photos->stop();
}

/// Even if the plug-ins aren't loaded now.
void SidecarsTest::whatPluginsHaveStoredStays()
{
    const char *const uri = XmpNamespaces::masterSidecar.uri;
    const QByteArray strength = "versions[2]/dmfversion:settings/zset:layers[1]/zlay:options/zopt:Noise.strength";
    MasterSidecar sidecar{QByteArray()};
    Settings edited(true);
    for (const double exposure : {1.0, 2.0}) {
        edited.mainLayer()->options->set(Options::exposureval, exposure);
        sidecar.setCount(2);
        for (const int item : {0, 1})
            sidecar.setVersion(item, "a.jpg", edited);
        XmpPacket packet(sidecar.serialize());
        if (exposure == 1)
            packet.set(uri, strength, "5");
        QCOMPARE(packet.get(uri, strength), "5");
        sidecar = MasterSidecar(packet.serialize());
    }
    QCOMPARE(PhotoCatalog::exposure(sidecar.version(1)->settings), 2);
}

void SidecarsTest::othersWriteMeanwhile()
{
    const QString sidecar = m_photos->file("a.xmp");
    QVERIFY(SidecarFiles::save(sidecar, "1", nullptr));
    QByteArrayList seen;
    const auto add = [&](const char *text) {
        if (QFile theirs(sidecar); theirs.open(QIODevice::Append))
            theirs.write(text);
    };
    SidecarFiles::s_beforeSave = [&](const QString &) { // called after the last check for changes
        if (seen.size() == 2)
            add("3");
    };
    const QDateTime written = SidecarFiles::change(sidecar, [&](const QByteArray &old, const QDateTime &) {
        seen += old;
        if (seen.size() == 1)
            add("2");
        return old + "4";
    });
    SidecarFiles::s_beforeSave = nullptr;
    QCOMPARE(seen, QByteArrayList({"1", "12", "123"}));
    QCOMPARE(contentOf(sidecar), "1234");
    QCOMPARE(QFileInfo(sidecar).lastModified(), written);
    QCOMPARE(QDir(m_photos->photos()).entryList(QDir::Files | QDir::Hidden), QStringList("a.xmp"));

    // The clock of a file server is ahead. The date has milliseconds, because whole seconds
    // would look like a disk that stores nothing else.
    const QDateTime ahead = QDateTime::fromMSecsSinceEpoch(QDateTime::currentSecsSinceEpoch() * 1000 + 99'999);
    QFile touched(sidecar);
    QVERIFY(touched.open(QIODevice::ReadWrite) && touched.setFileTime(ahead, QFile::FileModificationTime));
    touched.close();
    QVERIFY(SidecarFiles::save(sidecar, "4", nullptr));
    QCOMPARE(ahead.msecsTo(QFileInfo(sidecar).lastModified()), 2);
}

/// Also while the catalog hasn't stored the sidecar's date yet, and the user continues to edit.
void SidecarsTest::ourOwnWritingIsNoNews()
{
    const QString photo = m_photos->addPhoto("a.jpg");
    QVERIFY(SidecarFiles::save(photo + ".XMP", MasterSidecar(QByteArray()).serialize(), nullptr)); // another program's spelling
    const AssetPtr<ImageMasterAsset> master = m_photos->master("a.jpg");
    const AssetPtr<VersionAsset> version = PhotoCatalog::addVersion(master);
    PhotoCatalog::setExposure(version, 1);
    QVERIFY(master->write());
    QVERIFY(!master->isStale(false));
    QVERIFY(BSqlQuery(PhotoCatalog::catalog, true).exec("UPDATE MasterFile SET xmpDate = ''", {}));
    PhotoCatalog::setExposure(version, 2);
    QCOMPARE(refreshPhoto(master->dbId()), "");
    AssetHub::instance()->runAll();
    QCOMPARE(PhotoCatalog::exposure(*version->settingsAsset()->settings()), 2);
}

void SidecarsTest::whatTheImportCouldNotReadIsKept_data()
{
    QTest::addColumn<QByteArray>("from");
    QTest::addColumn<QByteArray>("to");
    QTest::newRow("another program's version") << QByteArray("software=\"zoltri\"") << QByteArray("software=\"other\"");
    QTest::newRow("settings that are too old") << QByteArray("settingsVersion=\"66\"") << QByteArray("settingsVersion=\"64\"");
    QTest::newRow("settings of a later program") << QByteArray("settingsVersion=\"66\"") << QByteArray("settingsVersion=\"68\"");
    QTest::newRow("versions without a count") << QByteArray("dmf:versionCount=\"1\"") << QByteArray("");
}

void SidecarsTest::whatTheImportCouldNotReadIsKept()
{
    QFETCH(QByteArray, from);
    QFETCH(QByteArray, to);
    const QString photo = m_photos->addPhoto("a.jpg");
    MasterSidecar sidecar{QByteArray()};
    sidecar.setCount(1);
    sidecar.setVersion(0, "a.jpg", Settings(true));
    QByteArray content = sidecar.serialize();
    QVERIFY(content.contains(from) && SidecarFiles::save(photo + ".xmp", content.replace(from, to), nullptr));

    const AssetPtr<ImageMasterAsset> master = m_photos->master("a.jpg");
    QVERIFY(!master->isStale(false)); // the catalog has read this file
    const AssetPtr<VersionAsset> version = PhotoCatalog::addVersion(master);
    for (const int exposure : {1, 2}) {
        PhotoCatalog::setExposure(version, exposure);
        QVERIFY(master->write());
        QCOMPARE(storedExposure(photo), exposure);
    }
    QFile kept(photo + ".xmp.old");
    QVERIFY(kept.open(QIODevice::ReadOnly));
    QCOMPARE(kept.readAll(), content);
    QCOMPARE(QDir(m_photos->photos()).entryList(QDir::Files).size(), 3);

    // It doesn't replace edits made here when it is restored
    QVERIFY(SidecarFiles::save(photo + ".xmp", content, nullptr));
    QCOMPARE(refreshPhoto(master->dbId()), "");
    AssetHub::instance()->runAll();
    QCOMPARE(PhotoCatalog::exposure(*version->settingsAsset()->settings()), 2);
}

void SidecarsTest::forgottenSidecarsAreQueued()
{
    m_photos->addPhoto("a.jpg");
    {
        const AssetPtr<VersionAsset> version = PhotoCatalog::addVersion(m_photos->master("a.jpg"));
        PhotoCatalog::setExposure(version, 1);
        QVERIFY(version->imageMaster()->write());
        QTest::qSleep(50);
        PhotoCatalog::setExposure(version, 2);
        QVERIFY(PhotoCatalog::writeSettings(version)); // the program ends here
    }
    m_photos->stop();
    const QString sidecar = m_photos->file("a.jpg.xmp"), aside = m_photos->file("aside");
    QCOMPARE(storedExposure(m_photos->file("a.jpg")), 1);
    const auto queued = [this] {
        m_photos->start();
        m_photos->master("a.jpg");
        const int count = CatalogTables::instance().bXmpExportTable.count();
        m_photos->stop();
        return count;
    };
    QVERIFY(QFile::setPermissions(sidecar, QFile::ReadOwner)); // can't be written, which the user has already been told
    QCOMPARE(queued(), 0);
    QVERIFY(QFile::setPermissions(sidecar, QFile::ReadOwner | QFile::WriteOwner) && QFile::rename(sidecar, aside) && QDir().mkpath(sidecar));
    QCOMPARE(queued(), 0);
    QVERIFY(QDir().rmdir(sidecar) && QFile::rename(aside, sidecar));
    m_photos->start();
    m_photos->master("a.jpg");
    QTRY_COMPARE(storedExposure(m_photos->file("a.jpg")), 2);
    QTRY_COMPARE(CatalogTables::instance().bXmpExportTable.count(), 0);

    m_photos->stop();
    m_photos->start();
    const AssetPtr<ImageMasterAsset> master = m_photos->master("a.jpg");
    QCOMPARE(CatalogTables::instance().bXmpExportTable.count(), 0);

    // The clock of a file server is ahead
    for (const char *date : {"MasterFile SET xmpDate", "Settings SET modifiedDate"})
        QVERIFY(BSqlQuery(PhotoCatalog::catalog, true).exec(QString("UPDATE %1 = '2099-12-31 23:59:59.999'").arg(date), {}));
    const AssetPtr<VersionAsset> version = AssetManager::instance()->getAsset(master->versions().value(0));
    PhotoCatalog::load(version->settingsAsset());
    PhotoCatalog::setExposure(version, 3);
    QVERIFY(PhotoCatalog::writeSettings(version));
    QCOMPARE(MasterRows::withSettingsOnlyHere(PhotoCatalog::catalog, master->dbId().id).size(), 1);

    // A sidecar is never written before the catalog has stored the edit
    QCOMPARE(refreshPhoto(master->dbId()), "");
    AssetHub::instance()->runAll();
    QTRY_VERIFY(!master->isStale(false));
    PhotoCatalog::setExposure(version, 4);
    QCOMPARE(PhotoCatalog::load(new XmpWriterAsset(master->dbId(), true)), 0);
    BSqlQuery query(PhotoCatalog::catalog, false);
    QVERIFY(query.exec("SELECT N.value FROM NewSettings N JOIN Version V ON V.settingID = N.settingsID WHERE N.name = 'exposureval'") && query.next());
    QCOMPARE(query.text(0).toDouble(), storedExposure(m_photos->file("a.jpg")));
}

void SidecarsTest::metadataComesInItsOrder()
{
    if (TestSupport::samplesFolder().isEmpty())
        QSKIP("no samples");
    const QString photo = m_photos->addSample("fuji-s2pro-gps-angel.jpg", "a.jpg");
    const AssetPtr<ImageMasterAsset> master = m_photos->master("a.jpg");
    Settings settings(true);
    QVERIFY(master->loadMetaData(&settings));
    QCOMPARE(settings.layersByID.size(), 1u);
    const auto text = [&settings](const char *name) { return settings.mainLayer()->options->getString(name); };
    QCOMPARE(text("keywordlist"), "The Gateshead Angel");
    QCOMPARE(text("City"), "Gateshead");
    QCOMPARE(text("Date"), "2002-09-05"); // the XMP packet in the file takes precedence over its EXIF data
    QVERIFY(settings.mainLayer()->options->contains("rating", 0));

    XmpPacket packet;
    packet.set(XmpNamespaces::photoshop.uri, "City", "Newcastle");
    QVERIFY(SidecarFiles::save(m_photos->file("a.XMP"), packet.serialize(), nullptr));
    QVERIFY(master->loadMetaData(&settings));
    QCOMPARE(text("City"), "Newcastle");
    QCOMPARE(text("keywordlist"), "The Gateshead Angel");
    const QString stranger = m_photos->addSample("nikon-d1.nef", "a.nef"); // the sidecar belongs to this photo then
    QVERIFY(master->loadMetaData(&settings));
    QCOMPARE(text("City"), "Gateshead");
    QVERIFY(QFile::remove(stranger));
    QVERIFY(SidecarFiles::save(m_photos->file("a.xmp"), "<damaged", nullptr));
    QVERIFY(master->loadMetaData(&settings));
    QCOMPARE(text("City"), "Gateshead");

    // Some programs don't change the file's date
    const QDateTime date = QFileInfo(photo).lastModified();
    QVERIFY(QFile::remove(photo));
    QFile corrected(m_photos->addSample("canon-eos-350d.jpg", "a.jpg"));
    QVERIFY(corrected.open(QIODevice::ReadWrite) && corrected.setFileTime(date, QFile::FileModificationTime));
    corrected.close();
    QVERIFY(master->loadMetaData(&settings));
    QVERIFY2(text("Date").startsWith("2020-03-05 09:41:42"), qPrintable(text("Date")));
    QVERIFY(QFile::remove(photo));
    m_photos->addSample("fuji-s2pro-gps-angel.jpg", "a.jpg"); // another photo has its name now
    QVERIFY(!master->loadMetaData(&settings));
}

void SidecarsTest::thePositionBesideThePhotoHolds()
{
    const auto position = [](const char *latitude) {
        XmpPacket packet;
        packet.set(schemaUri("exif"), "GPSLatitude", latitude);
        return packet.serialize();
    };
    const QString photo = m_photos->addPhoto("a.jpg");
    JpegReader reader(photo);
    reader.xmpPacket = position("10,0.0N");
    QCOMPARE(metadataOfFile(photo, reader, ExifList()).getString("GPSLatitude"), "10,0.0N");
    QVERIFY(SidecarFiles::save(m_photos->file("a.xmp"), position("42,20.5N"), nullptr));
    QCOMPARE(metadataOfFile(photo, reader, ExifList()).getString("GPSLatitude"), "42,20.5N");
    // Which belongs to this file only.
    QVERIFY(SidecarFiles::save(m_photos->file("a.jpg.xmp"), position("55,1.5N"), nullptr));
    QCOMPARE(metadataOfFile(photo, reader, ExifList()).getString("GPSLatitude"), "55,1.5N");
    MasterSidecar edited(position("55,1.5N"));
    edited.setVersion(0, "a", Settings(true));
    QVERIFY(SidecarFiles::save(m_photos->file("a.jpg.xmp"), edited.serialize(), nullptr));
    const auto merged = [&](bool isAskedFor) { return metadataOfFile(photo, reader, ExifList(), isAskedFor).getString("GPSLatitude"); };
    QVERIFY(merged(false) == "42,20.5N" && merged(true) == "42,20.5N"); // an edit doesn't make an old sidecar newer
    QVERIFY(QFile::remove(m_photos->file("a.xmp")) && merged(false) == "10,0.0N" && merged(true) == "55,1.5N");

    QFile old(m_photos->file("b.cr2.xmp")); // of a program that the user no longer uses
    QVERIFY(SafeFile::write(old.fileName(), position("55,1.5N")) && SafeFile::write(m_photos->file("b.xmp"), position("42,20.5N")));
    QVERIFY(old.open(QIODevice::ReadWrite) && old.setFileTime(QDateTime::currentDateTime().addDays(-7), QFile::FileModificationTime));
    QCOMPARE(metadataOfFile(m_photos->file("b.cr2"), reader, ExifList()).getString("GPSLatitude"), "42,20.5N");
}

void SidecarsTest::otherProgramsGetMetadata()
{
    m_photos->addPhoto("a.jpg");
    const AssetPtr<ImageMasterAsset> master = m_photos->master("a.jpg");
    const AssetPtr<VersionAsset> version = PhotoCatalog::addVersion(master);
    ContainerItem holder;
    holder.id = folderContainer();
    ContainerChildItem entry;
    entry.childID = version->dbId();
    entry.master = master->dbId();
    entry.type = ContainerChildItem::Version;
    QVERIFY(CatalogTables::instance().containerTable.addChildItem(holder, entry));
    master->changeItem([&](MasterTableItem &row) { row.masterVersionHID = entry.hid; });
    Settings change(true);
    change.mainLayer()->options->setString("City", 0, "Köln");
    version->settingsAsset()->changeSettings(&change);
    change.mainLayer()->options->setString("City", 0, "Rome"); // other programs support only one version
    PhotoCatalog::addVersion(master)->settingsAsset()->changeSettings(&change);

    XmpPacket theirs;
    theirs.set(XmpNamespaces::lightroom.uri, "look", "kept");
    QVERIFY(SidecarFiles::save(m_photos->file("a.xmp"), theirs.serialize(), nullptr));
    QCOMPARE(PhotoCatalog::load(new XmpWriterAsset(master->dbId(), false)), 0);
    const auto read = [&] { return contentOf(m_photos->file("a.xmp")); };
    const XmpPacket packet(read());
    QCOMPARE(packet.get(XmpNamespaces::photoshop.uri, "City"), "Köln");
    QCOMPARE(packet.get(XmpNamespaces::lightroom.uri, "look"), "kept");
    QCOMPARE(packet.get(schemaUri("tiff"), "ImageWidth"), "64");
    QCOMPARE(QString::fromUtf8(read()).size() % 2, 0);

    // Values that the user removes are removed there, too
    const auto writeWith = [&](const char *city, const char *creator, const char *keywords) {
        Settings edit(true);
        edit.mainLayer()->options->setString("City", 0, city);
        edit.mainLayer()->options->setString("creator", 0, creator);
        edit.mainLayer()->options->setString("keywordlist", 0, keywords);
        const AssetPtr<SettingsAsset> settings = version->settingsAsset();
        settings->addHistory(settings->makeNewSettingsHistoryRecord(edit, "edit"));
        settings->changeSettings(&edit);
        PhotoCatalog::writeSettings(version);
        PhotoCatalog::load(new XmpWriterAsset(master->dbId(), false));
        if (QString::fromUtf8(read()).size() % 2)
            return QStringList("an odd number of characters");
        const XmpPacket now(read());
        return QStringList{now.get(XmpNamespaces::photoshop.uri, "City").value_or("none")} + now.items(XmpNamespaces::dublinCore.uri, "creator")
            + now.items(XmpNamespaces::dublinCore.uri, "subject");
    };
    QCOMPARE(writeWith("Bonn", "Ann", "Sun"), QStringList({"Bonn", "Ann", "Sun"}));
    QCOMPARE(writeWith("Bonn", "Anna", "Sun"), QStringList({"Bonn", "Anna", "Sun"}));
    QCOMPARE(writeWith("", "Bob", "-Sun"), QStringList({"none", "Bob"}));
    QCOMPARE(XmpPacket(read()).get(XmpNamespaces::lightroom.uri, "look"), "kept");

    QVERIFY(SidecarFiles::save(m_photos->file("a.xmp"), "<damaged", nullptr));
    QVERIFY(CatalogTables::instance().xmpExportTable.addMasters({master->dbId()}, false)); // requested by the user
    XmpManager::instanceStandard()->itemAdded();
    QTRY_COMPARE(m_photos->user().messages, QStringList("Export XMP: The settings of these files could not be saved next to them:\n" + m_photos->file("a.jpg")));
    QCOMPARE(read(), "<damaged"); // kept, because its contents are unknown
    QVERIFY(QFile::remove(m_photos->file("a.xmp")) && SafeFile::write(m_photos->file("a.XMP"), theirs.serialize()));
    PhotoCatalog::load(new XmpWriterAsset(master->dbId(), false));
    QVERIFY(!QFile::exists(m_photos->file("a.xmp")) && contentOf(m_photos->file("a.XMP")) != theirs.serialize());
    QCOMPARE(PhotoCatalog::load(new XmpWriterAsset({2, 9999}, true)), 0); // removed since it was queued
}

GLINTMARK_TEST(SidecarsTest)
#include "SidecarsTest.moc"
