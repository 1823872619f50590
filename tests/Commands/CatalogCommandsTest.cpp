#include "Asset/PhotoCatalog.h"
#include "Asset/container/CatalogFolders.h"
#include "Asset/container/ContainerAsset.h"
#include "Asset/container/PathAllocator.h"
#include "Asset/container/SnooperHub.h"
#include "Asset/import/FolderImportAsset.h"
#include "Asset/metadata/MetaDataAsset.h"
#include "Asset/sidecar/MasterSidecar.h"
#include "Asset/sidecar/SidecarFiles.h"
#include "Asset/source/CameraReaderAsset.h"
#include "Asset/writing/XmpWriterAsset.h"
#include "Commands/Commander.h"
#include "Commands/Steps.h"
#include "Commands/catalog/CopyMoveDBCommand.h"
#include "Commands/catalog/FolderCommands.h"
#include "Commands/catalog/FolderFollowers.h"
#include "Commands/catalog/StackCommands.h"
#include "Commands/settings/BulkSettingsChangedCmd.h"
#include "Commands/versions/CopyMoveVersionCommand.h"
#include "Commands/versions/NewVersionCommand.h"
#include "Commands/versions/RemoveVersionCommand.h"
#include "Commands/versions/RenameVersionCommand.h"
#include "cameras/readers/CameraReader.h"
#include "catalog/LaterRooms.h"
#include "catalog/RefusedRows.h"
#include "catalog/connections/BSqlQuery.h"
#include "catalog/moves/FolderRename.h"
#include "catalog/moves/MoveNote.h"
#include "core/files/SafeFile.h"
#include "core/settings/Preferences.h"
#include "core/tiff/TiffWriter.h"
#include "core/values/BError.h"
#include "images/previews/VersionWriterAsset.h"
#include "settings/store/EditTimes.h"
#include "support/Files.h"
#include "support/JpegExif.h"
#include "support/Shown.h"
#include "support/SmallDisk.h"
#include "tasks/requestors/SettingsRequestor.h"

#include <QDirIterator>
#include <QRandomGenerator>
#include <QSignalSpy>

#include <csignal>
#include <sys/mman.h>
#include <sys/wait.h>
#include <thread>
#include <unistd.h>

using TestSupport::lines;

/// Steps that change folders, stacks and photos of a catalog.
class CatalogCommandsTest : public QObject
{
    Q_OBJECT

private slots:
    void initTestCase() { keepFilesInMemory(); }
    void init();
    void cleanup();
    void rowsLeadToTheirFilesAfterAKill(); // first, because it forks before threads are started
    void eachStepBringsJustWhatItSays();
    void foldersFollowTheDisk();
    void anInterruptedRenameIsFinished();
    void stacksKeepAtLeastTwo();
    void filesGoWithTheirPhotos();
    void copiesComeBackWithTheirSidecars();
    void copiesKeepUnwrittenEdits();
    void othersWorkThereToo();
    void filesThatStayAreNamed();
    void anotherDisksPhotosStay();
    void photosComeBackOnce_data();
    void photosComeBackOnce();
    void versionsComeAndGo();
    void sidecarsFollowAfterAKill();
    void filesAreNamedWithTheirVersions();
    void closedStacksGoAsAWhole();
    void foldersOutsideKeepTheirPhotos();
    void allCanBeTakenBack();

private:
    static constexpr DbIndex catalog = PhotoCatalog::catalog;
    static Commander &stack() { return *Commander::the(); }
    static bool wait() { return TestSupport::waitFor([] { return !stack().isBusy(); }); }
    /// Returns true if the step succeeded.
    static bool push(BUndoCommand *command)
    {
        const int before = stack().index();
        stack().push(command);
        return wait() && followsInMemory() && stack().index() > before;
    }
    static bool undo() { return stack().undo(), wait() && followsInMemory(); }
    static bool redo() { return stack().redo(), wait() && followsInMemory(); }
    static QStringList rows(const QString &sql)
    {
        BSqlQuery query(catalog, false);
        QStringList lines;
        if (!query.exec(sql))
            lines += query.lastError().text();
        while (query.next()) {
            QStringList line;
            for (int column = 0; column < query.columns().size(); ++column)
                line += query.text(column);
            lines += line.join('|');
        }
        return lines;
    }
    static QString place(const DbID &path)
    {
        return DbManager::instance()->expandFilesystemPath(catalog, CatalogTables::instance().pathTable.getNameRecursive(path));
    }
    static AssetPtr<PathAsset> pathOf(const DbID &folder)
    {
        ContainerItem row;
        row.id = folder;
        CatalogTables::instance().containerInfoTable.getItem(row);
        return PathAllocator::instance()->findAsset(row.pathID);
    }
    /// Returns all rows that aren't removed, and all files.
    static QStringList state()
    {
        QStringList lines;
        for (const char *table : {"MasterFile", "Master", "Version", "Container", "ContainerInfo", "Browse", "Thumb"})
            lines += rows(QString("SELECT '%1', * FROM %1 WHERE remove = 0 ORDER BY 2").arg(table));
        // Without their dates, which increase with each change.
        lines += rows("SELECT 'Settings', id, currentHistory FROM Settings WHERE remove = 0");
        const QString root = DbManager::instance()->expandFilesystemPath(catalog, "__CATALOG_ROOT__/assets");
        for (QDirIterator file(root, QDir::Files, QDirIterator::Subdirectories); file.hasNext();)
            lines += file.next();
        lines.sort();
        return lines;
    }
    /// Returns the differences from `before`.
    static QStringList changes(const QStringList &before)
    {
        QStringList lines, gone, come;
        const QStringList now = state(); // both are sorted
        std::ranges::set_difference(before, now, std::back_inserter(gone));
        std::ranges::set_difference(now, before, std::back_inserter(come));
        for (const QString &line : std::as_const(gone))
            lines += "- " + line;
        for (const QString &line : std::as_const(come))
            lines += "+ " + line;
        if (!lines.isEmpty())
            qWarning().noquote() << lines.join('\n');
        return lines;
    }
    /// True if the file of each master exists and belongs to it.
    static bool allFilesAreThere()
    {
        BSqlQuery query(catalog, false);
        query.exec("SELECT f.pathID, f.filename, m.fileWidth FROM MasterFile f JOIN Master m ON m.id = f.id WHERE f.remove = 0");
        while (query.next())
            if (QImage(place({catalog, query.number(0)}) + '/' + query.text(1)).width() != int(query.number(2)))
                return false;
        return true;
    }
    /// Returns the entries that show photos, sorted by name.
    static SelectionList::Records entries(const DbID &container = {})
    {
        SelectionList::Records records;
        BSqlQuery query(catalog, false);
        query.exec("SELECT hid, id, childID FROM Container WHERE remove = 0 AND type = 2 AND id != 0 AND (?1 = 0 OR id = ?1) ORDER BY name, hid", {container.id});
        while (query.next())
            records += {{catalog, query.number(0)}, {catalog, query.number(1)}, {catalog, query.number(2)}, SelectionRecord::Visible};
        return records;
    }
    /// Describes the contents of a folder. Open stacks are in [], closed ones in ().
    static QString shown(const DbID &folder)
    {
        QStringList names;
        ContainerItem holder;
        holder.id = folder;
        CatalogTables::instance().containerTable.getItem(holder);
        for (const ContainerChildItem &entry : holder.childItemMap()) {
            ContainerItem stack;
            stack.id = entry.childID;
            if (entry.type == ContainerChildItem::Version)
                names += QString(entry.name).remove(".jpg");
            else if (entry.isStack && CatalogTables::instance().containerInfoTable.getItem(stack) && stack.parentID == folder)
                names += QString(stack.open ? "[%1]" : "(%1)").arg(shown(stack.id));
            else
                names += "?";
        }
        names.sort();
        return names.join(' ');
    }
    static void select(const SelectionList::Records &records)
    {
        SelectionList &list = stack().selection();
        list.beginChange();
        list.setList(records);
        list.endChange();
    }

    void import(int count);
    static void run(ImportSettings import);
    BUndoCommand *anyStep(QRandomGenerator &random, int number) const;

    std::unique_ptr<PhotoCatalog> m_photos;
    QByteArray m_home;
    QList<DbID> m_folders; ///< the first one contains the photos
    QList<BaseAssetPtr> m_shown;
};

void CatalogCommandsTest::init()
{
    const QByteArray test = QTest::currentTestFunction();
    const bool isForked = test == "rowsLeadToTheirFilesAfterAKill";
    m_photos = std::make_unique<PhotoCatalog>(!isForked);
    m_home = qgetenv("HOME");
    qputenv("HOME", QFile::encodeName(m_photos->user().file("home"))); // contains the trash
    if (!isForked)
        import(test == "allCanBeTakenBack" ? 160 : 8);
}

void CatalogCommandsTest::run(ImportSettings import)
{
    const QUuid job = QUuid::createUuid(), guid = DbManager::instance()->guid(catalog);
    import.libraryUuid = guid.toString();
    CatalogTables::instance().importJobTable.createJob({job, 0, guid, false, import.toString()}, job);
    QCOMPARE(PhotoCatalog::load(BaseAssetPtr(new FolderImportAsset(job))), 0);
}

/// Imports photos with sounds, some of them in two formats.
void CatalogCommandsTest::import(int count)
{
    // Sidecars would be written at any time.
    Preferences::change([](Preferences &preferences) { preferences.allowCatalogXmpCreation = false; });
    m_folders.clear();
    for (const char *name : {"one", "two", "three"})
        m_folders += CatalogFolders::make(QString("__CATALOG_ROOT__/assets/%1").arg(name), catalog, false)->dbId();
    int all = count;
    for (int number = 0; number < count; ++number) {
        m_photos->addPhoto(QString("%1.jpg").arg(number), {40 + number, 30}); // the width identifies the photo
        SafeFile::write(m_photos->file(QString("%1.wav").arg(number)), "sound");
        if (number % 8 > 4) {
            m_photos->addPhoto(QString("%1.jpeg").arg(number), {440 + number, 30});
            ++all;
        }
    }
    ImportSettings settings;
    settings.moveCopy = ImportSettings::Copy;
    settings.organize = ImportSettings::OneFolder;
    settings.importPath = m_photos->photos();
    settings.libraryID = m_folders[0].id;
    run(settings);
    QCOMPARE(entries().size(), all);
    QVERIFY(allFilesAreThere());
    for (const DbID &folder : std::as_const(m_folders))
        m_shown += AssetManager::instance()->getAsset(folder);
    constexpr int onScreen = 12;
    for (const SelectionRecord &record : entries().mid(0, onScreen))
        m_shown += AssetManager::instance()->getAsset(record.id);
    for (const BaseAssetPtr &asset : QList(m_shown)) {
        QCOMPARE(PhotoCatalog::load(asset), 0);
        if (const AssetPtr<VersionAsset> version{asset}) {
            QCOMPARE(PhotoCatalog::load(version->imageMaster()->cameraReaderAsset()), 0);
            m_shown += version->imageMaster();
        }
    }
}

void CatalogCommandsTest::cleanup()
{
    m_shown.clear();
    Commander::destroy();
    m_photos.reset();
    qputenv("HOME", m_home);
    Preferences::change([](Preferences &preferences) { preferences.allowCatalogXmpCreation = true; });
}

void CatalogCommandsTest::eachStepBringsJustWhatItSays()
{
    const auto choose = [](const QString &names) {
        SelectionList::Records chosen;
        for (const QString &name : names.split(' '))
            for (const SelectionRecord &record : entries())
                if (rows(QString("SELECT replace(name, '.jpg', '') FROM Container WHERE hid = %1").arg(record.hid.hid)) == QStringList(name))
                    chosen += record;
        select(chosen);
    };
    const auto edit = [](const char *option, const char *value) {
        Settings change(true);
        change.mainLayer()->options->setOption(option, value);
        return new BulkSettingsChangedCmd(stack().selection().selectedDbIDs(), &change, option);
    };
    const auto step = [this](BUndoCommand *command) { return made(*m_photos, command); };

    choose("0 3");
    QCOMPARE(step(edit("keywordlist", "sea,Places;Beach")), lines(R"(
        keywordlist
        + 0 filed: Keywords sea, Keywords;Places Beach
        + 0 step 1, keywordlist: keywordlist=Places;Beach keywordlist=sea
        + 0: keywordlist=Places;Beach, keywordlist=sea
        + 3 filed: Keywords sea, Keywords;Places Beach
        + 3 step 1, keywordlist: keywordlist=Places;Beach keywordlist=sea
        + 3: keywordlist=Places;Beach, keywordlist=sea
    )"));
    QCOMPARE(step(edit("City", "Paris")), lines(R"(
        City
        - 0 filed: Keywords sea, Keywords;Places Beach
        - 0: keywordlist=Places;Beach, keywordlist=sea
        - 3 filed: Keywords sea, Keywords;Places Beach
        - 3: keywordlist=Places;Beach, keywordlist=sea
        + 0 filed: IPTC;Image;City Paris, Keywords sea, Keywords;Places Beach
        + 0 step 2, City: City=Paris
        + 0: City=Paris, keywordlist=Places;Beach, keywordlist=sea
        + 3 filed: IPTC;Image;City Paris, Keywords sea, Keywords;Places Beach
        + 3 step 2, City: City=Paris
        + 3: City=Paris, keywordlist=Places;Beach, keywordlist=sea
    )"));
    choose("0");
    QCOMPARE(step(new NewVersionCommand(stack().selection(), NewVersionCommand::Current)), lines(R"(
        New Version
        - one/0.jpg 40x30: 0
        - one: 0 1 2 3 4 5 5.jpeg 6 6.jpeg 7 7.jpeg
        + 0_v2 at first: City=Paris, keywordlist=Places;Beach, keywordlist=sea
        + 0_v2 filed: IPTC;Image;City Paris, Keywords sea, Keywords;Places Beach
        + 0_v2: City=Paris, keywordlist=Places;Beach, keywordlist=sea
        + one/0.jpg 40x30: 0 0_v2
        + one: 1 2 3 4 5 5.jpeg 6 6.jpeg 7 7.jpeg [0 0_v2]
        selected: 0_v2*
    )"));
    QCOMPARE(step(edit("City", "Rome")), lines(R"(
        City
        - 0_v2 filed: IPTC;Image;City Paris, Keywords sea, Keywords;Places Beach
        - 0_v2: City=Paris, keywordlist=Places;Beach, keywordlist=sea
        + 0_v2 filed: IPTC;Image;City Rome, Keywords sea, Keywords;Places Beach
        + 0_v2 step 1, City: City=Rome, was Paris
        + 0_v2: City=Rome, keywordlist=Places;Beach, keywordlist=sea
    )"));
    choose("0_v2 4 3");
    QCOMPARE(step(new RenameVersionCommand(stack().selection(), "[jobname]_[rseq]", false, 8, "trip")), lines(R"(
        Rename version
        - 0_v2 at first: City=Paris, keywordlist=Places;Beach, keywordlist=sea
        - 0_v2 filed: IPTC;Image;City Rome, Keywords sea, Keywords;Places Beach
        - 0_v2 step 1, City: City=Rome, was Paris
        - 0_v2: City=Rome, keywordlist=Places;Beach, keywordlist=sea
        - 3 filed: IPTC;Image;City Paris, Keywords sea, Keywords;Places Beach
        - 3 step 1, keywordlist: keywordlist=Places;Beach keywordlist=sea
        - 3 step 2, City: City=Paris
        - 3: City=Paris, keywordlist=Places;Beach, keywordlist=sea
        - one/0.jpg 40x30: 0 0_v2
        - one/3.jpg 43x30: 3
        - one/3.wav "sound"
        - one/4.jpg 44x30: 4
        - one/4.wav "sound"
        - one: 1 2 3 4 5 5.jpeg 6 6.jpeg 7 7.jpeg [0 0_v2]
        + one/0.jpg 40x30: 0 trip_8
        + one/trip_10.jpg 43x30: trip_10
        + one/trip_10.wav "sound"
        + one/trip_9.jpg 44x30: trip_9
        + one/trip_9.wav "sound"
        + one: 1 2 5 5.jpeg 6 6.jpeg 7 7.jpeg [0 trip_8] trip_10 trip_9
        + trip_10 filed: IPTC;Image;City Paris, Keywords sea, Keywords;Places Beach
        + trip_10 step 1, keywordlist: keywordlist=Places;Beach keywordlist=sea
        + trip_10 step 2, City: City=Paris
        + trip_10: City=Paris, keywordlist=Places;Beach, keywordlist=sea
        + trip_8 at first: City=Paris, keywordlist=Places;Beach, keywordlist=sea
        + trip_8 filed: IPTC;Image;City Rome, Keywords sea, Keywords;Places Beach
        + trip_8 step 1, City: City=Rome, was Paris
        + trip_8: City=Rome, keywordlist=Places;Beach, keywordlist=sea
        selected: trip_8 trip_9 trip_10
    )"));
    choose("trip_8 5");
    QCOMPARE(step(new RenameVersionCommand(stack().selection(), "sun", true, 1, {})), lines(R"(
        Rename version
        - 0 filed: IPTC;Image;City Paris, Keywords sea, Keywords;Places Beach
        - 0 step 1, keywordlist: keywordlist=Places;Beach keywordlist=sea
        - 0 step 2, City: City=Paris
        - 0: City=Paris, keywordlist=Places;Beach, keywordlist=sea
        - one/0.jpg 40x30: 0 trip_8
        - one/0.wav "sound"
        - one/5.jpg 45x30: 5
        - one: 1 2 5 5.jpeg 6 6.jpeg 7 7.jpeg [0 trip_8] trip_10 trip_9
        - trip_8 at first: City=Paris, keywordlist=Places;Beach, keywordlist=sea
        - trip_8 filed: IPTC;Image;City Rome, Keywords sea, Keywords;Places Beach
        - trip_8 step 1, City: City=Rome, was Paris
        - trip_8: City=Rome, keywordlist=Places;Beach, keywordlist=sea
        + one/sun.jpg 40x30: sun sun_v2
        + one/sun.wav "sound"
        + one/sun_1.jpg 45x30: sun_1
        + one/sun_1.wav "sound"
        + one: 1 2 5.jpeg 6 6.jpeg 7 7.jpeg [sun sun_v2] sun_1 trip_10 trip_9
        + sun filed: IPTC;Image;City Paris, Keywords sea, Keywords;Places Beach
        + sun step 1, keywordlist: keywordlist=Places;Beach keywordlist=sea
        + sun step 2, City: City=Paris
        + sun: City=Paris, keywordlist=Places;Beach, keywordlist=sea
        + sun_v2 at first: City=Paris, keywordlist=Places;Beach, keywordlist=sea
        + sun_v2 filed: IPTC;Image;City Rome, Keywords sea, Keywords;Places Beach
        + sun_v2 step 1, City: City=Rome, was Paris
        + sun_v2: City=Rome, keywordlist=Places;Beach, keywordlist=sea
        selected: sun_v2 sun_1
    )"));
    choose("sun_v2 trip_9");
    QCOMPARE(step(new NewVersionCommand(stack().selection(), NewVersionCommand::Master)), lines(R"(
        New Version
        - one/sun.jpg 40x30: sun sun_v2
        - one/trip_9.jpg 44x30: trip_9
        - one: 1 2 5.jpeg 6 6.jpeg 7 7.jpeg [sun sun_v2] sun_1 trip_10 trip_9
        + one/sun.jpg 40x30: sun sun_v2 sun_v3
        + one/trip_9.jpg 44x30: trip_9 trip_9_v2
        + one: 1 2 5.jpeg 6 6.jpeg 7 7.jpeg [sun sun_v2 sun_v3] [trip_9 trip_9_v2] sun_1 trip_10
        + sun_v3 at first: City=Paris, keywordlist=Places;Beach, keywordlist=sea
        + sun_v3 filed: IPTC;Image;City Paris, Keywords sea, Keywords;Places Beach
        + sun_v3: City=Paris, keywordlist=Places;Beach, keywordlist=sea
        selected: sun_v3 trip_9_v2*
    )"));
    choose("sun_v2");
    QCOMPARE(step(new NewVersionCommand(stack().selection(), NewVersionCommand::Import)), lines(R"(
        New Version
        - one/sun.jpg 40x30: sun sun_v2 sun_v3
        - one: 1 2 5.jpeg 6 6.jpeg 7 7.jpeg [sun sun_v2 sun_v3] [trip_9 trip_9_v2] sun_1 trip_10
        + one/sun.jpg 40x30: sun sun_v2 sun_v3 sun_v4
        + one: 1 2 5.jpeg 6 6.jpeg 7 7.jpeg [sun sun_v2 sun_v3 sun_v4] [trip_9 trip_9_v2] sun_1 trip_10
        + sun_v4 at first: City=Paris, keywordlist=Places;Beach, keywordlist=sea
        + sun_v4 filed: IPTC;Image;City Paris, Keywords sea, Keywords;Places Beach
        + sun_v4: City=Paris, keywordlist=Places;Beach, keywordlist=sea
        selected: sun_v4*
    )"));
    QCOMPARE(step(new NewVersionCommand(stack().selection(), NewVersionCommand::Defaults)), lines(R"(
        New Version
        - one/sun.jpg 40x30: sun sun_v2 sun_v3 sun_v4
        - one: 1 2 5.jpeg 6 6.jpeg 7 7.jpeg [sun sun_v2 sun_v3 sun_v4] [trip_9 trip_9_v2] sun_1 trip_10
        + one/sun.jpg 40x30: sun sun_v2 sun_v3 sun_v4 sun_v5
        + one: 1 2 5.jpeg 6 6.jpeg 7 7.jpeg [sun sun_v2 sun_v3 sun_v4 sun_v5] [trip_9 trip_9_v2] sun_1 trip_10
        selected: sun_v5*
    )"));

    choose("2 1 6");
    QCOMPARE(step(new StackCommand(stack().selection())), lines(R"(
        Stack versions
        - one: 1 2 5.jpeg 6 6.jpeg 7 7.jpeg [sun sun_v2 sun_v3 sun_v4 sun_v5] [trip_9 trip_9_v2] sun_1 trip_10
        + one: 5.jpeg 6.jpeg 7 7.jpeg [1 2 6] [sun sun_v2 sun_v3 sun_v4 sun_v5] [trip_9 trip_9_v2] sun_1 trip_10
    )"));
    choose("sun_v2 7 2");
    QCOMPARE(step(new StackCommand(stack().selection())), lines(R"(
        Stack versions
        - one: 5.jpeg 6.jpeg 7 7.jpeg [1 2 6] [sun sun_v2 sun_v3 sun_v4 sun_v5] [trip_9 trip_9_v2] sun_1 trip_10
        + one: 5.jpeg 6.jpeg 7.jpeg [1 6] [2 7 sun_v2] [sun sun_v3 sun_v4 sun_v5] [trip_9 trip_9_v2] sun_1 trip_10
    )"));
    choose("6");
    QCOMPARE(step(new ToggleStackCommand(stack().selection())), lines(R"(
        Toggle stacks
        - one: 5.jpeg 6.jpeg 7.jpeg [1 6] [2 7 sun_v2] [sun sun_v3 sun_v4 sun_v5] [trip_9 trip_9_v2] sun_1 trip_10
        + one: (1 6) 5.jpeg 6.jpeg 7.jpeg [2 7 sun_v2] [sun sun_v3 sun_v4 sun_v5] [trip_9 trip_9_v2] sun_1 trip_10
        selected: 1
    )"));
    choose("6 2");
    QCOMPARE(step(new UnStackCommand(stack().selection())), lines(R"(
        Unstack versions
        - one: (1 6) 5.jpeg 6.jpeg 7.jpeg [2 7 sun_v2] [sun sun_v3 sun_v4 sun_v5] [trip_9 trip_9_v2] sun_1 trip_10
        + one: 1 2 5.jpeg 6 6.jpeg 7.jpeg [7 sun_v2] [sun sun_v3 sun_v4 sun_v5] [trip_9 trip_9_v2] sun_1 trip_10
    )"));

    choose("sun_v2 2");
    QCOMPARE(step(new CopyMoveDBCommand(stack().selection(), m_folders[1], false)), lines(R"(
        Copy/Move items in database.
        - two:
        + two: 2 sun_v2
    )"));
    QCOMPARE(step(new CopyMoveDBCommand(stack().selection(), m_folders[2], true)), lines(R"(
        Copy/Move items in database.
        - one/2.jpg 42x30: 2
        - one/2.wav "sound"
        - one: 1 2 5.jpeg 6 6.jpeg 7.jpeg [7 sun_v2] [sun sun_v3 sun_v4 sun_v5] [trip_9 trip_9_v2] sun_1 trip_10
        - three:
        + one: 1 5.jpeg 6 6.jpeg 7 7.jpeg [sun sun_v3 sun_v4 sun_v5] [trip_9 trip_9_v2] sun_1 trip_10
        + three/2.jpg 42x30: 2
        + three/2.wav "sound"
        + three: 2 sun_v2
    )"));
    choose("sun 1 sun_v3");
    QCOMPARE(step(new CopyMoveVersionCommand(stack().selection(), m_folders[1], false)), lines(R"(
        Copy/Move items in database.
        - two: 2 sun_v2
        + sun at first: City=Paris, keywordlist=Places;Beach, keywordlist=sea
        + sun filed: IPTC;Image;City Paris, Keywords sea, Keywords;Places Beach
        + sun: City=Paris, keywordlist=Places;Beach, keywordlist=sea
        + sun_v3 at first: City=Paris, keywordlist=Places;Beach, keywordlist=sea
        + sun_v3 filed: IPTC;Image;City Paris, Keywords sea, Keywords;Places Beach
        + sun_v3: City=Paris, keywordlist=Places;Beach, keywordlist=sea
        + two/1.jpg 41x30: 1, metadata not read yet
        + two/1.wav "sound"
        + two/sun.jpg 40x30: sun sun_v3, metadata not read yet
        + two/sun.wav "sound"
        + two: 1 2 [sun sun_v3] sun_v2
    )"));
    choose("6");
    QCOMPARE(step(new CopyMoveVersionCommand(stack().selection(), m_folders[1], true)), lines(R"(
        Copy/Move items in database.
        - one/6.jpeg 446x30: 6.jpeg
        - one/6.jpg 46x30: 6
        - one/6.wav "sound"
        - one: 1 5.jpeg 6 6.jpeg 7 7.jpeg [sun sun_v3 sun_v4 sun_v5] [trip_9 trip_9_v2] sun_1 trip_10
        - two: 1 2 [sun sun_v3] sun_v2
        + one: 1 5.jpeg 7 7.jpeg [sun sun_v3 sun_v4 sun_v5] [trip_9 trip_9_v2] sun_1 trip_10
        + two/6.jpeg 446x30: 6.jpeg
        + two/6.jpg 46x30: 6
        + two/6.wav "sound"
        + two: 1 2 6 6.jpeg [sun sun_v3] sun_v2
    )"));

    auto *const made = new DBNewFolderCommand(m_folders[1], "new");
    QCOMPARE(step(made), lines(R"(
        New Folder
        + two/new:
    )"));
    QCOMPARE(step(new DBRenameFolderCommand(m_folders[1], "second")), lines(R"(
        Rename catalog folder to: second
        - two/1.jpg 41x30: 1, metadata not read yet
        - two/1.wav "sound"
        - two/6.jpeg 446x30: 6.jpeg
        - two/6.jpg 46x30: 6
        - two/6.wav "sound"
        - two/new:
        - two/sun.jpg 40x30: sun sun_v3, metadata not read yet
        - two/sun.wav "sound"
        - two: 1 2 6 6.jpeg [sun sun_v3] sun_v2
        + second/1.jpg 41x30: 1, metadata not read yet
        + second/1.wav "sound"
        + second/6.jpeg 446x30: 6.jpeg
        + second/6.jpg 46x30: 6
        + second/6.wav "sound"
        + second/new:
        + second/sun.jpg 40x30: sun sun_v3, metadata not read yet
        + second/sun.wav "sound"
        + second: 1 2 6 6.jpeg [sun sun_v3] sun_v2
    )"));
    QCOMPARE(step(new MoveContainerCommand(m_folders[2], {m_folders[1]})), lines(R"(
        Move Folder
        - second/1.jpg 41x30: 1, metadata not read yet
        - second/1.wav "sound"
        - second/6.jpeg 446x30: 6.jpeg
        - second/6.jpg 46x30: 6
        - second/6.wav "sound"
        - second/new:
        - second/sun.jpg 40x30: sun sun_v3, metadata not read yet
        - second/sun.wav "sound"
        - second: 1 2 6 6.jpeg [sun sun_v3] sun_v2
        + three/second/1.jpg 41x30: 1, metadata not read yet
        + three/second/1.wav "sound"
        + three/second/6.jpeg 446x30: 6.jpeg
        + three/second/6.jpg 46x30: 6
        + three/second/6.wav "sound"
        + three/second/new:
        + three/second/sun.jpg 40x30: sun sun_v3, metadata not read yet
        + three/second/sun.wav "sound"
        + three/second: 1 2 6 6.jpeg [sun sun_v3] sun_v2
    )"));
    QCOMPARE(step(new DBRemoveEmptyFolderCommand(m_folders[1])), lines(R"(
        failed: Remove Empty Folder
    )"));
    QCOMPARE(step(new DBRemoveEmptyFolderCommand(made->folder())), lines(R"(
        Remove Empty Folder
        - three/second/new:
    )"));

    choose("7.jpeg 2 sun_v4");
    QCOMPARE(step(new RemoveVersionCommand(stack().selection(), true, false, false, {})), lines(R"(
        Remove version
        - one/7.jpeg 447x30: 7.jpeg
        - one/sun.jpg 40x30: sun sun_v2 sun_v3 sun_v4 sun_v5
        - one: 1 5.jpeg 7 7.jpeg [sun sun_v3 sun_v4 sun_v5] [trip_9 trip_9_v2] sun_1 trip_10
        - sun_v4 at first: City=Paris, keywordlist=Places;Beach, keywordlist=sea
        - sun_v4 filed: IPTC;Image;City Paris, Keywords sea, Keywords;Places Beach
        - sun_v4: City=Paris, keywordlist=Places;Beach, keywordlist=sea
        - three/2.jpg 42x30: 2
        - three/second: 1 2 6 6.jpeg [sun sun_v3] sun_v2
        - three: 2 sun_v2
        + one/7.jpeg
        + one/sun.jpg 40x30: sun sun_v2 sun_v3 sun_v5
        + one: 1 5.jpeg 7 [sun sun_v3 sun_v5] [trip_9 trip_9_v2] sun_1 trip_10
        + three/2.jpg
        + three/second: 1 6 6.jpeg [sun sun_v3] sun_v2
        + three: sun_v2
        selected:
    )"));
    choose("7 trip_9");
    QCOMPARE(step(new RemoveVersionCommand(stack().selection(), true, false, true, {})), lines(R"(
        Remove version
        - one/7.jpg 47x30: 7
        - one/trip_9.jpg 44x30: trip_9 trip_9_v2
        - one/trip_9.wav "sound"
        - one: 1 5.jpeg 7 [sun sun_v3 sun_v5] [trip_9 trip_9_v2] sun_1 trip_10
        + one: 1 5.jpeg [sun sun_v3 sun_v5] sun_1 trip_10
        selected:
    )"));
    choose("1");
    QCOMPARE(step(new RemoveVersionCommand(stack().selection(), true, true, false, {})), lines(R"(
        Remove version
        - one/1.jpg 41x30: 1
        - one: 1 5.jpeg [sun sun_v3 sun_v5] sun_1 trip_10
        - three/second/1.jpg 41x30: 1, metadata not read yet
        - three/second: 1 6 6.jpeg [sun sun_v3] sun_v2
        + one/1.jpg 41x30: , stands for none
        + one: 5.jpeg [sun sun_v3 sun_v5] sun_1 trip_10
        + three/second/1.jpg 41x30: , stands for none, metadata not read yet
        + three/second: 6 6.jpeg [sun sun_v3] sun_v2
        selected:
    )"));
}

void CatalogCommandsTest::foldersFollowTheDisk()
{
    const QStringList before = state();
    ContainerItem row;
    row.id = m_folders[0];
    QVERIFY(CatalogTables::instance().containerInfoTable.getItem(row));
    for (const char *name : {"", "..", "a/b", "two"})
        QVERIFY(!push(new DBNewFolderCommand(row.parentID, name)));
    auto *const made = new DBNewFolderCommand(m_folders[1], "new");
    QVERIFY(push(made));
    const DbID folder = made->folder();
    const QString path = pathOf(folder)->folder();
    QVERIFY(path.endsWith("/two/new") && QFileInfo(path).isDir());
    const auto places = [](const DbID &folder) {
        return rows(QString("SELECT C.id, C.type, C.isStack, I.parentID, I.reference FROM Container C JOIN ContainerInfo I ON I.id = C.childID AND I.remove = 0 "
                            "WHERE C.remove = 0 AND C.childID = %1").arg(folder.id));
    };
    QCOMPARE(places(folder), QStringList(QString("%1|4|0|%1|0").arg(m_folders[1].id)));

    QVERIFY(push(new DBRenameFolderCommand(m_folders[0], "first")));
    QVERIFY(pathOf(m_folders[0])->folder().endsWith("/assets/first") && allFilesAreThere());
    QVERIFY(!push(new DBRenameFolderCommand(m_folders[0], "three")));
    const QStringList apart = state();
    // The last one into itself.
    QVERIFY(!push(new MoveContainerCommand(folder, {m_folders[0], m_folders[2], m_folders[1]})));
    QCOMPARE(changes(apart), QStringList()); // the other folders were moved back
    QVERIFY(push(new MoveContainerCommand(folder, {m_folders[0], m_folders[2]})));
    const QStringList together = state();
    const QString inTheWay = QFileInfo(path).path() + "/../first";
    QVERIFY(QDir().mkpath(inTheWay + "/of others"));
    undo();
    QCOMPARE(changes(together), QStringList());
    QVERIFY(QDir(inTheWay).removeRecursively());
    QVERIFY(pathOf(m_folders[0])->folder().endsWith("/two/new/first") && allFilesAreThere());
    QVERIFY(!push(new DBRemoveEmptyFolderCommand(folder)));
    QVERIFY(push(new DBRemoveEmptyFolderCommand(m_folders[2])));
    QVERIFY(!QFileInfo::exists(path + "/three"));
    auto *const again = new DBNewFolderCommand(folder, "three");
    QVERIFY(push(again));
    // The same id as before, because the folder may be in memory under this path.
    QCOMPARE(again->folder(), m_folders[2]);
    QCOMPARE(places(m_folders[2]), QStringList(QString("%1|4|0|%1|0").arg(folder.id)));
    QVERIFY(QFileInfo::exists(path + "/three") && undo() && QDir().rmdir(path + "/three"));
    QVERIFY(push(new DBRenameFolderCommand(m_folders[0], "three"))); // the name is free again

    const QStringList after = state();
    for (int walk = 0; walk < 2; ++walk) {
        while (stack().canUndo())
            QVERIFY(undo());
        QCOMPARE(changes(before), QStringList());
        QVERIFY(allFilesAreThere());
        while (stack().canRedo())
            QVERIFY(redo());
        QCOMPARE(changes(after), QStringList());
        QVERIFY(allFilesAreThere());
    }

    // Meanwhile, an import has stored the old name for another folder, which doesn't exist on the disk
    QVERIFY(push(new DBRenameFolderCommand(m_folders[0], "fourth")));
    PathTableItem other;
    QVERIFY(CatalogTables::instance().pathTable.getItemOrAdd(other, catalog, pathOf(folder)->getPath() + "/three"));
    QVERIFY(undo());
    QVERIFY(pathOf(m_folders[0])->folder().endsWith("/three") && allFilesAreThere());
    QCOMPARE(PathAllocator::instance()->findAsset(pathOf(folder)->getPath() + "/three", catalog), pathOf(m_folders[0]));
    QVERIFY(redo());
    QVERIFY(pathOf(m_folders[0])->folder().endsWith("/fourth") && allFilesAreThere());
}

void CatalogCommandsTest::anInterruptedRenameIsFinished()
{
    const DbID folder = pathOf(m_folders[0])->dbId();
    const QString from = place(folder), to = QFileInfo(from).path() + "/renamed", note = MoveNote::path(catalog, "folder-rename");
    QByteArray left;
    {
        FolderRename renamed;
        QVERIFY(renamed.begin(folder, from, to) && QFileInfo(to).isDir());
        QFile written(note);
        left = written.open(QIODevice::ReadOnly) ? written.readAll() : QByteArray();
    } // as if the catalog couldn't store the new name
    QVERIFY(QFileInfo(from).isDir() && !QFileInfo::exists(to) && !QFile::exists(note));
    // Another catalog has renamed the folder, or undone this, and the program ended before this
    // catalog followed. Other photos wait for a disk.
    QVERIFY(SafeFile::write(MoveNote::path(catalog, "file-moves.adding"), QStringList{MoveNote::owner(catalog), "id", "/not mounted"}.join(QChar::Null).toUtf8()));
    for (const auto &[place, next] : {std::pair(from, to), {to, from}}) {
        FolderFollowers::writeMoveNotes(0, place, next);
        QVERIFY(QDir().rename(place, next));
        for (int start = 0; start < 2; ++start)
            stack().read(FolderFollowers::finishAll, [] {});
        QTRY_VERIFY(!stack().isBusy());
        QCOMPARE(pathOf(m_folders[0])->folder(), next);
        QVERIFY(allFilesAreThere());
    }
    PathTableItem away; // only a part of such a folder may have been moved
    QVERIFY(CatalogTables::instance().pathTable.getItemOrAdd(away, catalog, "/not mounted/photos"));
    FolderFollowers::writeMoveNotes(0, "/not mounted/photos", from);
    QVERIFY(QFile::remove(MoveNote::path(catalog, "file-moves.adding")));
    const QStringList pulledOut{MoveNote::owner(catalog), "/not mounted/photos", from, from, "/not mounted/photos"}; // while this catalog was closed
    QVERIFY(SafeFile::write(MoveNote::path(catalog, "folders-moved"), pulledOut.join(QChar::Null).toUtf8()));
    stack().read(FolderFollowers::finishAll, [] {});
    QTRY_VERIFY(!stack().isBusy());
    QVERIFY(allFilesAreThere());
    QVERIFY(QDir().rename(from, to)); // the program was killed after renaming, before the commit

    const QString own = DbManager::instance()->spec(catalog).folder, copy = m_photos->user().file("copy of the catalog");
    // Other users may write there.
    QVERIFY(QDir().mkdir(copy) && SafeFile::write(copy + "/base", "a catalog") && SafeFile::write(own + "/folder-rename", left));
    QVERIFY(SafeFile::write(note, QByteArray(left).replace(own.toUtf8() + '\0', copy.toUtf8() + '\0')));
    FolderRename::finish(catalog);
    QVERIFY(QFileInfo(to).isDir() && QFile::exists(note));
    QVERIFY(SafeFile::write(note, left));
    m_shown.clear();
    Commander::destroy();
    m_photos->stop();
    m_photos->start();
    QVERIFY(QFileInfo(from).isDir() && allFilesAreThere());
    QVERIFY(!QFile::exists(note));
}

void CatalogCommandsTest::stacksKeepAtLeastTwo()
{
    QVERIFY(BSqlQuery(catalog, true).exec("UPDATE Container SET userOrder = 7")); // as arranged by the user
    const SelectionList::Records all = entries();
    const auto there = [this] { return shown(m_folders[0]).remove(" 6 6.jpeg 7 7.jpeg"); };
    const auto selected = [] {
        QStringList names;
        for (const SelectionRecord &record : stack().selection().selectedList())
            names += rows(QString("SELECT name FROM Container WHERE hid = %1 AND id = %2 AND childID = %3").arg(record.hid.hid).arg(record.parentId.id).arg(record.id.id));
        return names.join(' ').remove(".jpg");
    };
    select({all[0], all[1]});
    QVERIFY(push(new StackCommand(stack().selection())));
    QCOMPARE(rows("SELECT userOrder FROM Container WHERE isStack = 1 AND remove = 0"), QStringList("7"));
    ContainerChildItem joining = CatalogTables::instance().containerTable.getCCIsByID(all[2].id).first();
    joining.id = entries()[0].parentId; // like a new version from another computer, which isn't a step
    QVERIFY(CatalogTables::instance().containerTable.updateChildItem(joining));
    QVERIFY(undo());
    QCOMPARE(there(), "0 1 2 3 4 5 5.jpeg");
    QVERIFY(redo());
    QCOMPARE(there(), "3 4 5 5.jpeg [0 1 2]");
    QVERIFY(undo());

    select({});
    select({all[1], all[0]}); // the first photo becomes the top
    QVERIFY(push(new StackCommand(stack().selection())));
    select({all[2], all[3], all[4]});
    QVERIFY(push(new StackCommand(stack().selection())));
    QCOMPARE(there(), "5 5.jpeg [0 1] [2 3 4]");
    // As arranged by the user.
    QVERIFY(BSqlQuery(catalog, true).exec("UPDATE Container SET userOrder = 5 WHERE isStack = 1"));
    const QStringList two = state();
    select({all[1], all[2]}); // the first stack keeps one photo
    QVERIFY(push(new StackCommand(stack().selection())));
    QCOMPARE(there(), "0 5 5.jpeg [1 2] [3 4]");
    // At the position of its stack.
    QCOMPARE(rows("SELECT userOrder FROM Container WHERE name = '0.jpg' AND remove = 0"), QStringList("5"));
    QVERIFY(undo());
    QCOMPARE(changes(two), QStringList());
    QVERIFY(BSqlQuery(catalog, true).exec("UPDATE Container SET userOrder = userOrder + 3 WHERE id = ?", {entries()[0].parentId.id})); // as in an old catalog
    select({all[0], all[5]}); // a photo outside the stack joins it
    QVERIFY(push(new StackCommand(stack().selection())));
    QCOMPARE(there(), "5 [0 1 5.jpeg] [2 3 4]");

    const DbID holder = entries()[0].parentId;
    // The folder that contains its previews.
    QCOMPARE(VersionAsset::folderOf(holder)->dbId(), pathOf(m_folders[0])->dbId());
    struct : StackSnooper
    {
        void snoopedStackStateChanged(const DbID &stack, bool isOpen) override { news += QString("%1 %2").arg(stack.id).arg(isOpen ? "open" : "closed"); }
        QStringList news;
    } view;
    select({entries(holder)[0], entries(holder)[2], all[6]});
    const QString chosen = selected();
    QVERIFY(push(new ToggleStackCommand(stack().selection())));
    QCOMPARE(there(), "(0 1 5.jpeg) 5 [2 3 4]");
    QCOMPARE(selected(), "5 1"); // instead of the photos that the stack hides
    QVERIFY(undo());
    QCOMPARE(there(), "5 [0 1 5.jpeg] [2 3 4]");
    QCOMPARE(selected(), chosen);
    QTRY_COMPARE(view.news, QStringList({QString("%1 closed").arg(holder.id), QString("%1 open").arg(holder.id)}));

    // A stack from an earlier version of the program has a selected top, until this photo leaves the stack
    const auto top = [&holder] { return rows(QString("SELECT topItemID FROM ContainerInfo WHERE id = %1").arg(holder.id))[0].toULongLong(); };
    QVERIFY(BSqlQuery(catalog, true).exec("UPDATE ContainerInfo SET topItemID = ? WHERE id = ?", {all[1].id.id, holder.id}));
    const AssetPtr<ContainerAsset> inMemory = AssetManager::instance()->getAsset(holder); // follows each step
    QCOMPARE(PhotoCatalog::load(inMemory), 0);
    select(entries(holder));
    QVERIFY(push(new ToggleStackCommand(stack().selection())));
    QCOMPARE(selected(), "1");
    QVERIFY(push(new ToggleStackCommand(stack().selection())));
    QCOMPARE(selected(), "1");
    QVERIFY(push(new UnStackCommand(stack().selection())));
    QCOMPARE(there(), "1 5 [0 5.jpeg] [2 3 4]");
    QCOMPARE(top(), 0);
    QVERIFY(undo());
    QCOMPARE(top(), all[1].id.id);

    select({all[2], all[3]});
    QVERIFY(push(new UnStackCommand(stack().selection())));
    QCOMPARE(there(), "2 3 4 5 [0 1 5.jpeg]");
    QCOMPARE(rows("SELECT name, userOrder FROM Container WHERE type = 2 AND remove = 0 AND userOrder != 7 ORDER BY name"), QStringList({"0.jpg|4", "1.jpg|3", "2.jpg|5", "3.jpg|5", "4.jpg|5", "5.jpeg|6"}));

    // Into another folder: the whole stack, and then a part of it
    select(entries(holder));
    QVERIFY(push(new CopyMoveDBCommand(stack().selection(), m_folders[1], true)));
    QCOMPARE(there() + " | " + shown(m_folders[1]), "2 3 4 | 5 [0 1 5.jpeg]"); // together with photos of the same name
    QCOMPARE(entries(holder).size(), 3); // the same stack as before
    select(entries(holder).mid(1));
    QVERIFY(push(new CopyMoveDBCommand(stack().selection(), m_folders[2], true)));
    QCOMPARE(shown(m_folders[1]) + " | " + shown(m_folders[2]), "0 | 5 [1 5.jpeg]");
    QVERIFY(allFilesAreThere());
}

void CatalogCommandsTest::filesGoWithTheirPhotos()
{
    const SelectionList::Records all = entries();
    const QString there = pathOf(m_folders[1])->folder();
    SafeFile::write(there + "/0.xmp", "of another one");
    const QString photo = pathOf(m_folders[0])->folder() + "/0.jpg";
    SafeFile::write(pathOf(m_folders[0])->folder() + "/0.xmp", "sidecar");
    QVERIFY(QFile::remove(pathOf(m_folders[0])->folder() + "/1.jpg")); // simulates a missing disk
    const QString uuid = rows(QString("SELECT uuid FROM Version WHERE id = %1").arg(all[0].id.id))[0];
    const auto preview = [&uuid](const DbID &folder) { return VersionAsset::previewFile(*pathOf(folder), uuid); };
    QVERIFY(QDir().mkpath(QFileInfo(preview(m_folders[0])).path()) && SafeFile::write(preview(m_folders[0]), "preview"));
    const QStringList before = state();
    select({all[0], all[1]});
    QVERIFY(push(new CopyMoveDBCommand(stack().selection(), m_folders[1], true)));
    QVERIFY(!QFileInfo::exists(photo) && QFileInfo::exists(there + "/0(1).jpg") && QFileInfo::exists(there + "/0(1).wav"));
    QVERIFY(!QFileInfo::exists(preview(m_folders[0])) && QFileInfo::exists(preview(m_folders[1])));
    QCOMPARE(rows("SELECT filename FROM MasterFile WHERE remove = 0 ORDER BY 1").mid(0, 2), QStringList({"0(1).jpg", "1.jpg"}));
    QCOMPARE(entries(m_folders[1]).size(), 2);
    QCOMPARE(entries(m_folders[1])[0].hid, all[0].hid);
    QVERIFY(undo());
    QCOMPARE(changes(before), QStringList());
    select({all[0]});
    QVERIFY(push(new RemoveVersionCommand(stack().selection(), true, false, false, {})));
    QVERIFY(QFileInfo::exists(photo) && !QFileInfo::exists(preview(m_folders[0])));
    QVERIFY(undo());
    QCOMPARE(changes(before), QStringList());
    // The preview will be made again.
    QVERIFY(!QFileInfo::exists(preview(m_folders[0])) && CatalogTables::instance().importPreviewTable.containVersion(all[0].id));
    const QString last = VersionAsset::previewFile(*pathOf(m_folders[0]), rows(QString("SELECT uuid FROM Version WHERE id = %1").arg(all[1].id.id))[0]);
    QVERIFY(SafeFile::write(last, "all that shows the photo"));
    select({all[1]});
    QVERIFY(push(new RemoveVersionCommand(stack().selection(), true, false, false, {})));
    QVERIFY(!QFileInfo::exists(last) && undo() && QFileInfo::exists(last));
    SelectionRecord foreign = all[0]; // a photo of another catalog has no place there
    foreign.hid.db = foreign.id.db = foreign.parentId.db = DbManager::s_tmpDb;
    select({all[2], all[3], foreign});
    QVERIFY(push(new CopyMoveDBCommand(stack().selection(), m_folders[1], false)));
    QCOMPARE(entries().size(), 13);

    // Files of the same name are moved together, whether one or both are selected
    select({all[5], all[6]});
    QVERIFY(push(new CopyMoveDBCommand(stack().selection(), m_folders[2], true)));
    QCOMPARE(shown(m_folders[2]), "5 5.jpeg");
    QCOMPARE(QDir(pathOf(m_folders[2])->folder()).entryList(QDir::Files), QStringList({"5.jpeg", "5.jpg", "5.wav"}));
    QVERIFY(undo());
    select({all[5]});
    for (const bool move : {true, false}) // into its own folder
        QVERIFY(push(new CopyMoveVersionCommand(stack().selection(), m_folders[0], move)));
    QVERIFY2(shown(m_folders[0]).contains("5 5(1).jpeg 5.jpeg"), qPrintable(shown(m_folders[0])));

    // Also from the list of another folder, in which earlier versions of the program had left them
    select({all[7]});
    QVERIFY(push(new CopyMoveVersionCommand(stack().selection(), m_folders[1], true)));
    QVERIFY2(shown(m_folders[1]).endsWith("6 6.jpeg"), qPrintable(shown(m_folders[1])));
    ContainerChildItem entry;
    entry.hid = all[8].hid;
    CatalogTables::instance().containerTable.getItemByHid(entry);
    ContainerChildItem left = entry;
    left.id = m_folders[0];
    BUndoData earlier(catalog);
    earlier.change<ContainerChildItem>(entry, left);
    QVERIFY(earlier.redo());
    select({all[8]});
    QVERIFY(push(new CopyMoveVersionCommand(stack().selection(), m_folders[2], true)));
    QCOMPARE(shown(m_folders[2]), "6 6.jpeg");
    QCOMPARE(QDir(pathOf(m_folders[2])->folder()).entryList({"6.*"}, QDir::Files), QStringList({"6.jpeg", "6.jpg", "6.wav"}));

    // But not photos of two cameras that have the same name by chance: a phone's
    // photo is moved to a camera's folder, and back
    const auto shoot = [&](const QString &name, int width, const char *camera, const DbID &folder) {
        QVERIFY(QDir().mkpath(m_photos->file(camera)));
        QFile file(m_photos->addPhoto(camera + ('/' + name), {width, 48}));
        TiffWriter shot;
        shot.setText(272, camera);
        QVERIFY(file.open(QIODevice::ReadOnly) && SafeFile::write(file.fileName(), withExif(file.readAll(), shot.toBlock())));
        QVERIFY(SafeFile::write(file.fileName() + ".xmp", camera));
        ImportSettings copy;
        copy.moveCopy = ImportSettings::Copy;
        copy.organize = ImportSettings::OneFolder;
        copy.importPath = m_photos->file(camera);
        copy.libraryID = folder.id;
        run(copy);
    };
    shoot("x.jpeg", 71, "camera", m_folders[1]);
    QVERIFY(SafeFile::write(there + "/x.wav", "sound") && SafeFile::write(there + "/x(1).jpg.xmp", "of a photo that is gone"));
    shoot("x.jpg", 72, "phone", m_folders[2]);
    const QString back = pathOf(m_folders[2])->folder();
    SelectionList::Records phone = entries(m_folders[2]);
    phone.removeIf([](const SelectionRecord &record) { return rows(QString("SELECT 1 FROM Version WHERE name = 'x.jpg' AND id = %1").arg(record.id.id)).isEmpty(); });
    for (const DbID &folder : {m_folders[1], m_folders[2]}) {
        select(phone);
        QVERIFY(push(new CopyMoveDBCommand(stack().selection(), folder, true)));
    }
    QCOMPARE(QDir(there).entryList({"x*"}, QDir::Files).join(' ') + " | " + QDir(back).entryList({"x*"}, QDir::Files).join(' '),
             "x(1).jpg.xmp x.jpeg x.jpeg.xmp x.wav | x(2).jpg x(2).jpg.xmp");
    QCOMPARE(rows(QString("SELECT name FROM Version WHERE id = %1").arg(phone[0].id.id)), QStringList("x(2).jpg"));
    QVERIFY(undo());
    QCOMPARE(QDir(back).entryList({"x*"}, QDir::Files).join(' '), "");
    for (const SelectionRecord &record : entries(m_folders[1])) // they don't become a pair by their new names, either
        if (const QString name = rows(QString("SELECT name FROM Version WHERE id = %1").arg(record.id.id))[0]; name.startsWith("x")) {
            select({record});
            QVERIFY(push(new RenameVersionCommand(stack().selection(), "y", false, 1, {})));
        }
    QCOMPARE(QDir(there).entryList({"y*.jp*g"}, QDir::Files).join(' '), "y.jpg y_1.jpeg");
    BUndoData alone(catalog); // nor is a sound moved that belongs to another photo
    alone.files = {{pathOf(m_folders[0])->folder() + "/7.jpeg", back + "/7.jpeg"}};
    QVERIFY(alone.redo());
    QCOMPARE(QDir(back).entryList({"7*"}, QDir::Files).join(' '), "7.jpeg");
    QVERIFY(alone.undo());

    struct Cancelled : CatalogCommand
    {
        explicit Cancelled(const QString &from) : CatalogCommand("Cancelled")
        {
            add(catalog, [](BUndoData &) { return true; }, [=](BUndoData &change) {
                change.files = {{from, from + ".first"}};
                return true;
            });
            add(catalog, [](BUndoData &) { return true; }, [=, this](BUndoData &change) {
                change.files = {{from + ".first", from + ".new"}};
                return isCancelled = progress == 50; // when the copying begins
            });
        }
    };
    QVERIFY(!push(new Cancelled(photo)));
    QVERIFY(QFileInfo::exists(photo) && !QFileInfo::exists(photo + ".first") && !QFileInfo::exists(photo + ".new"));
}

/// The sidecars may have changed since the photos were copied for the first time.
void CatalogCommandsTest::copiesComeBackWithTheirSidecars()
{
    select({entries()[0]});
    QVERIFY(push(new CopyMoveVersionCommand(stack().selection(), m_folders[1], false)));
    QCOMPARE(rows("SELECT count(DISTINCT f.uuid), count(DISTINCT v.uuid), count(DISTINCT v.settingID), max(m.reference), count(DISTINCT m.camera), count(DISTINCT "
                  "nullif(m.exifID, 0)), count(DISTINCT v.sortdate), min(length(v.sortdate)) FROM MasterFile f JOIN Master m ON m.id = f.id JOIN Version v ON v.masterID = f.id WHERE "
                  "f.filename = '0.jpg'"), QStringList("2|2|2|0|1|1|1|23")); // the copy's file hasn't been read yet
    const QString copied = "SELECT max(id), xmpDate FROM MasterFile", date = "2020-01-02 03:04:05.678";
    QVERIFY(!rows(copied)[0].endsWith(date));
    QVERIFY(undo());
    QVERIFY(BSqlQuery(catalog, true).exec("UPDATE MasterFile SET xmpDate = ?", {date}));
    QVERIFY(redo());
    QVERIFY(rows(copied)[0].endsWith(date));

    // The photo and its copy have the same name
    SelectionList::Records both = entries();
    both.removeIf([](const SelectionRecord &record) { return rows(QString("SELECT 1 FROM Version WHERE name = '0.jpg' AND id = %1").arg(record.id.id)).isEmpty(); });
    QCOMPARE(both.size(), 2);
    select(both);
    QVERIFY(push(new CopyMoveVersionCommand(stack().selection(), m_folders[2], false)));
    QCOMPARE(shown(m_folders[2]), "0 0(1)");
    QVERIFY(allFilesAreThere());
}

/// Edits that aren't in the sidecar yet must not be lost when the copies read theirs.
void CatalogCommandsTest::copiesKeepUnwrittenEdits()
{
    const SelectionRecord first = entries()[0];
    select({first});
    QVERIFY(push(new NewVersionCommand(stack().selection(), NewVersionCommand::Current)));
    const SelectionRecord second = stack().selection().selectedList()[0];
    const auto edit = [&](const char *city) {
        Settings change(true);
        change.mainLayer()->options->setOption("City", city);
        return push(new BulkSettingsChangedCmd({first.id, second.id}, &change, "City"));
    };
    Preferences::change([](Preferences &preferences) { preferences.allowCatalogXmpCreation = true; });
    QVERIFY(edit("Rome"));
    QTRY_COMPARE(CatalogTables::instance().bXmpExportTable.count(), 0);
    QVERIFY(edit(""));
    select({first, second});
    QVERIFY(push(new CopyMoveVersionCommand(stack().selection(), m_folders[1], false)));
    QTRY_COMPARE(CatalogTables::instance().bXmpExportTable.count(), 0);
    const QString cities = "SELECT N.value FROM Version V JOIN NewSettings N ON N.settingsID = V.settingID WHERE N.name = 'City' AND N.value != '' AND V.remove = 0";
    QCOMPARE(rows(cities).join(' '), "");

    // Also if another computer has written the sidecar meanwhile
    QVERIFY(undo() && undo());
    QTRY_COMPARE(CatalogTables::instance().bXmpExportTable.count(), 0);
    Preferences::change([](Preferences &preferences) { preferences.allowCatalogXmpCreation = false; });
    QVERIFY(edit("Paris"));
    const auto dateSidecar = [&](int seconds) {
        QFile sidecar(pathOf(m_folders[0])->folder() + "/0.jpg.xmp");
        return sidecar.open(QIODevice::ReadWrite | QIODevice::ExistingOnly) && sidecar.setFileTime(QDateTime::currentDateTime().addSecs(seconds), QFile::FileModificationTime);
    };
    QVERIFY(dateSidecar(9));
    Preferences::change([](Preferences &preferences) { preferences.allowCatalogXmpCreation = true; });
    select({first, second});
    QVERIFY(push(new CopyMoveVersionCommand(stack().selection(), m_folders[1], false)));
    QTRY_COMPARE(CatalogTables::instance().bXmpExportTable.count(), 0);
    QTRY_COMPARE(rows(cities).join(' '), "Paris Paris Paris Paris");
    // Each version keeps its own creation time, by which the sidecar's versions are found
    QVERIFY(undo());
    select({second});
    QVERIFY(dateSidecar(99) && push(new CopyMoveVersionCommand(stack().selection(), m_folders[1], false)));
    QTRY_COMPARE(CatalogTables::instance().bXmpExportTable.count(), 0);
    QSet<qint64> births;
    for (const QString &times : rows("SELECT S.times FROM Version V JOIN Settings S ON S.id = V.settingID WHERE V.remove = 0 AND V.masterID = (SELECT max(masterID) FROM Version WHERE remove = 0)"))
        births += EditTimes(times).birth();
    QCOMPARE(births.size(), 2);
}

/// Changes by other programs between a step and its undo must not lose a photo.
void CatalogCommandsTest::othersWorkThereToo()
{
    const SelectionList::Records all = entries();
    const QString folder = pathOf(m_folders[0])->folder(), there = pathOf(m_folders[1])->folder();

    // The disk to which a photo was moved is missing
    const QStringList before = state();
    select({all[0]});
    QVERIFY(push(new CopyMoveDBCommand(stack().selection(), m_folders[1], true)));
    QVERIFY(QDir().rename(there, there + ".away") && undo() && QDir().rename(there + ".away", there));
    QVERIFY(allFilesAreThere());
    QVERIFY(redo() && allFilesAreThere() && undo() && allFilesAreThere());
    QCOMPARE(changes(before), QStringList());

    // The name of a removed photo is taken
    QFile::remove(folder + "/0.wav");
    select({all[0]});
    QVERIFY(push(new RemoveVersionCommand(stack().selection(), true, false, true, {})));
    const int removed = stack().index();
    SafeFile::write(folder + "/0.jpg", "of another one");
    QVERIFY(undo() && stack().index() == removed && entries().size() == all.size() - 1);
    QVERIFY(m_photos->user().messages.join(' ').contains(folder + "/0.jpg")); // the message names the photo
    QFile stranger(folder + "/0.jpg");
    QVERIFY(stranger.open(QIODevice::ReadOnly) && stranger.readAll() == "of another one" && stranger.remove());
    QVERIFY(undo() && stack().index() == removed - 1 && allFilesAreThere());
    QCOMPARE(entries(), all);
    const QString sidecar = folder + "/0.jpg.xmp";
    SafeFile::write(sidecar, "written since");
    QVERIFY(redo() && !QFileInfo::exists(sidecar));
    QVERIFY(undo() && QFile::remove(sidecar));

    // An import puts photos into a new folder
    auto *const made = new DBNewFolderCommand(m_folders[1], "new");
    QVERIFY(push(made));
    const int count = stack().index();
    BUndoData import(catalog);
    ContainerChildItem entry;
    entry.hid = all[1].hid;
    CatalogTables::instance().containerTable.getItemByHid(entry);
    ContainerChildItem moved = entry;
    moved.id = made->folder();
    import.change<ContainerChildItem>(entry, moved);
    QVERIFY(import.redo() && undo());
    QCOMPARE(stack().index(), count);
    QCOMPARE(entries(made->folder()).size(), 1);
    QVERIFY(import.undo() && undo() && stack().index() == count - 1);

    // What was stored for a photo after it was renamed is kept by undo
    select({all[0]});
    QVERIFY(push(new RenameVersionCommand(stack().selection(), "named", false, 1, {})));
    QVERIFY(BSqlQuery(catalog, true).exec("UPDATE MasterFile SET xmpDate = 'later' WHERE filename = 'named.jpg'"));
    QVERIFY(BSqlQuery(catalog, true).exec("UPDATE Version SET rating = 4 WHERE name LIKE 'named%'"));
    QVERIFY(undo() && allFilesAreThere());
    QCOMPARE(rows("SELECT f.filename, f.xmpDate, v.rating FROM MasterFile f JOIN Version v ON v.masterID = f.id WHERE v.rating = 4"), QStringList("0.jpg|later|4"));

    // The user has restored a photo from the trash with another program
    const auto trashed = [&] {
        for (const QString &trash : {QString("/dev/shm/.Trash-%1").arg(getuid()), m_photos->user().file("home/.local/share/Trash")})
            for (const QFileInfo &note : QDir(trash + "/info").entryInfoList({"1*"}, QDir::Files))
                if (QFile file(note.filePath()); file.open(QIODevice::ReadOnly) && file.readAll().contains(QFile::encodeName(folder).toPercentEncoding("/") + "/1.jpg"))
                    if (const QString photo = trash + "/files/" + note.completeBaseName(); QFileInfo::exists(photo))
                        return photo;
        return QString();
    };
    select({all[1]});
    QVERIFY(push(new RemoveVersionCommand(stack().selection(), true, false, true, {})));
    QVERIFY(QFile::rename(trashed(), folder + "/1.jpg"));
    m_photos->user().messages.clear();
    QVERIFY(undo() && entries() == all && allFilesAreThere());
    QCOMPARE(m_photos->user().messages, QStringList());

    // Or the disk with the trash is missing, and another one has a photo with the same name
    QVERIFY(redo());
    const QString inTrash = trashed(), away = m_photos->file("away");
    QVERIFY(QFile::rename(inTrash, away) && SafeFile::write(folder + "/1.jpg", "of another one"));
    QVERIFY(undo() && entries() == all);
    QVERIFY(QFile::remove(folder + "/1.jpg") && QFile::rename(away, inTrash));
    QVERIFY(redo() && undo() && allFilesAreThere());

    // Or the user has emptied the trash: the edits are restored, and a message is shown
    QVERIFY(redo() && QFile::remove(trashed()));
    QVERIFY(undo() && entries() == all);
    QVERIFY(m_photos->user().messages.join(' ').contains("Error undoing the deletion of files\n" + folder + "/1.jpg"));
}

/// Neither their disk nor the user's home folder can contain a trash folder.
void CatalogCommandsTest::filesThatStayAreNamed()
{
    const SmallDisk disk(m_photos->file("disk"), 8);
    if (!disk.isMounted())
        QSKIP("mounting a small disk takes more rights");
    const QString photo = m_photos->addPhoto("disk/a.jpg");
    for (const QString &trash : {m_photos->file("disk/.Trash-%1").arg(getuid()), m_photos->user().file("home/.local")})
        QVERIFY(QDir().mkpath(QFileInfo(trash).path()) && SafeFile::write(trash, "no folder"));
    ImportSettings inPlace;
    inPlace.moveCopy = ImportSettings::AddInPlace;
    inPlace.importPath = m_photos->file("disk");
    inPlace.libraryID = m_folders[1].id;
    const SelectionList::Records others = entries();
    run(inPlace);
    SelectionList::Records imported = entries();
    imported.removeIf([&others](const SelectionRecord &record) { return others.contains(record); });
    QCOMPARE(imported.size(), 1);
    select(imported);
    m_photos->user().messages.clear();
    QVERIFY(push(new RemoveVersionCommand(stack().selection(), true, false, true, {})));
    QCOMPARE(m_photos->user().messages, QStringList("Remove version: Error Deleting files\n" + photo));
    QVERIFY(entries() == others && QFileInfo::exists(photo));
    QVERIFY(undo() && entries().size() == others.size() + 1 && QFileInfo::exists(photo));
    QCOMPARE(m_photos->user().messages.size(), 1);

    // A moved photo returns to its own disk, not to another one that is mounted in the same place
    select(imported);
    QVERIFY(push(new CopyMoveVersionCommand(stack().selection(), m_folders[2], true)) && !QFileInfo::exists(photo));
    const int moved = stack().index();
    {
        const SmallDisk other(m_photos->file("disk"), 8);
        QVERIFY(other.isMounted() && undo() && stack().index() == moved && !QFileInfo::exists(photo));
        QVERIFY(m_photos->user().messages.last().contains(photo));
    }
    QVERIFY(undo() && stack().index() == moved - 1 && QFileInfo::exists(photo) && allFilesAreThere());
}

/// Several cards are mounted in the same place, and their photos have the same names.
void CatalogCommandsTest::anotherDisksPhotosStay()
{
    const QString card = m_photos->file("card"), away = m_photos->file("away"), photo = card + "/a.jpg";
    const auto shoot = [&](const char *camera, int width) { // different pictures, shot at nearly the same time
        TiffWriter shot;
        shot.setText(272, camera);
        QVERIFY(QDir().mkpath(card));
        QFile file(m_photos->addPhoto("card/a.jpg", {width, 48}));
        QVERIFY(file.open(QIODevice::ReadOnly) && SafeFile::write(photo, withExif(file.readAll(), shot.toBlock())) && SafeFile::write(card + "/a.wav", camera));
        file.close();
        QVERIFY(file.open(QIODevice::ReadWrite) && file.setFileTime(QDateTime({2026, 5, 4}, QTime(9, 30).addMSecs(width)), QFile::FileModificationTime));
    };
    const auto exchange = [&] { QVERIFY(QDir().rename(card, card + ".next") && QDir().rename(away, card) && QDir().rename(card + ".next", away)); };
    const auto files = [&] { return QDir(card).entryList(QDir::Files).join(' '); };
    const SelectionList::Records others = entries();
    shoot("One", 60);
    ImportSettings inPlace;
    inPlace.moveCopy = ImportSettings::AddInPlace;
    inPlace.importPath = card;
    inPlace.libraryID = m_folders[1].id;
    run(inPlace);
    SelectionList::Records imported = entries();
    imported.removeIf([&others](const SelectionRecord &record) { return others.contains(record); });
    QVERIFY(QDir().rename(card, away));
    shoot("Two", 61);
    exchange();

    const AssetPtr<ImageMasterAsset> master = AssetManager::instance()->getAsset(CatalogTables::instance().versionTable.getMasterID(imported[0].id));
    QVERIFY(PhotoCatalog::load(master) == 0 && PhotoCatalog::load(master->cameraReaderAsset()) == 0);
    for (int disk = 0; disk < 2; ++disk) { // first the other disk, then the photo's own
        exchange();
        const std::shared_ptr<const CameraReader> before = master->cameraReaderAsset()->cameraReader();
        master->cameraReaderAsset()->followFile();
        QVERIFY(master->cameraReaderAsset()->cameraReader() != before);
        QCOMPARE(PhotoCatalog::load(BaseAssetPtr(new XmpWriterAsset(master->dbId(), false))) == 0, disk == 1);
        const AssetPtr<VersionAsset> version = AssetManager::instance()->getAsset(imported[0].id);
        QCOMPARE(PhotoCatalog::load(version), 0);
        version->setDirty(true);
        QCOMPARE(PhotoCatalog::load(version->versionWriterAsset()) == 0, disk == 1);
    }
    QVERIFY(QFile::remove(card + "/a.xmp"));

    for (const char *step : {"remove", "rename", "copy", "move"}) {
        const auto make = [&]() -> BUndoCommand * {
            select(imported);
            if (step == QByteArray("remove"))
                return new RemoveVersionCommand(stack().selection(), true, false, true, {});
            if (step == QByteArray("rename"))
                return new RenameVersionCommand(stack().selection(), "b", false, 1, {});
            return new CopyMoveVersionCommand(stack().selection(), m_folders[2], step == QByteArray("move"));
        };
        const auto isTold = [&] { return m_photos->user().messages.join(' ').contains(photo); };
        exchange();
        m_photos->user().messages.clear();
        if (push(make())) // the removal, which keeps the file
            QVERIFY(undo());
        QVERIFY2(isTold() && files() == "a.jpg a.wav" && entries().size() == others.size() + 1 && entries().contains(imported[0]), step);

        // A step on the right disk is neither undone nor redone on the other one
        exchange();
        QVERIFY(push(make()));
        const QString done = files();
        QVERIFY(undo() && files() == "a.jpg a.wav");
        exchange();
        redo();
        QVERIFY2(files() == "a.jpg a.wav", step);
        undo();
        QVERIFY2(files() == "a.jpg a.wav", step);
        exchange();
        QVERIFY2(redo() && files() == done && undo() && files() == "a.jpg a.wav", step);

        // If a step is undone while its disk is missing, the photo's row still leads to its file
        QVERIFY(redo());
        const QString file = CatalogTables::instance().masterFileTable.getItem(master->dbId()).filePath();
        exchange();
        undo();
        QCOMPARE(files(), "a.jpg a.wav");
        exchange();
        if (step == QByteArray("rename"))
            QCOMPARE(CatalogTables::instance().masterFileTable.getItem(master->dbId()).filePath(), file);
        QVERIFY2(redo() && undo() && files() == "a.jpg a.wav", step);
    }

    // The photo returns to its own disk, although the catalog contains the other disk's photo with the same name
    select(imported);
    QVERIFY(push(new RemoveVersionCommand(stack().selection(), true, false, true, {})));
    exchange();
    run(inPlace);
    QCOMPARE(entries().size(), others.size() + 1);
    exchange();
    QVERIFY(undo() && QFileInfo::exists(photo));
    QCOMPARE(entries().size(), others.size() + 1);
    QVERIFY(entries().contains(imported[0]));
}

void CatalogCommandsTest::photosComeBackOnce_data()
{
    QTest::addColumn<bool>("hasSidecar");
    QTest::newRow("alone") << false;
    QTest::newRow("with its sidecar") << true;
}

/// The user removes photos, imports their folder again, and then undoes the removal.
void CatalogCommandsTest::photosComeBackOnce()
{
    QFETCH(bool, hasSidecar);
    if (hasSidecar) {
        MasterSidecar sidecar{QByteArray()};
        sidecar.setCount(1);
        sidecar.setVersion(0, "3.jpg", Settings(true));
        QVERIFY(SafeFile::write(m_photos->file("3.jpg.xmp"), sidecar.serialize()));
    }
    ImportSettings inPlace;
    inPlace.moveCopy = ImportSettings::AddInPlace;
    inPlace.importPath = m_photos->photos();
    inPlace.libraryID = m_folders[1].id;
    run(inPlace);
    const auto outside = [] { return rows("SELECT f.filename, count(v.id) FROM MasterFile f JOIN Master m ON m.id = f.id AND m.remove = 0 AND m.reference "
                                          "JOIN Version v ON v.masterID = f.id AND v.remove = 0 WHERE f.remove = 0 GROUP BY f.id ORDER BY 1"); };
    const QStringList imported = outside();
    SelectionList::Records chosen = entries();
    chosen.removeIf([](const SelectionRecord &record) {
        return rows(QString("SELECT 1 FROM Master m JOIN Version v ON v.masterID = m.id WHERE m.reference AND v.name = '3.jpg' AND v.id = %1").arg(record.id.id)).isEmpty();
    });
    QCOMPARE(chosen.size(), 1);
    select(chosen);
    QVERIFY(push(new RemoveVersionCommand(stack().selection(), true, false, false, {})));
    QCOMPARE(outside().size(), imported.size() - 1);
    const auto withoutOwnEntry = [] { return rows("SELECT id FROM Master WHERE remove = 0 AND masterVersionHID NOT IN (SELECT hid FROM Container WHERE remove = 0)"); };
    run(inPlace);
    QCOMPARE(outside(), imported);
    QCOMPARE(withoutOwnEntry(), QStringList());
    QVERIFY(undo());
    QStringList both = imported;
    both.replaceInStrings("3.jpg|1", "3.jpg|2"); // the old and the new version, in one photo
    QCOMPARE(outside(), both);
    QVERIFY(redo());
    QCOMPARE(outside(), imported);
    QCOMPARE(withoutOwnEntry(), QStringList());
    QVERIFY(allFilesAreThere());
}

void CatalogCommandsTest::versionsComeAndGo()
{
    const SelectionList::Records all = entries();
    const DbID first = all[0].id;
    Settings change(true);
    change.mainLayer()->options->setOption("City", "Paris");
    change.mainLayer()->options->setOption("keywordlist", "sea,Places;Beach");
    for (const auto &[option, value] : {std::pair("rating", "4"), {"label", "2"}, {"tag", "1"}, {"Date", "2011-05-04 13:45:12.000"}})
        change.mainLayer()->options->setOption(option, value);
    QVERIFY(push(new BulkSettingsChangedCmd({first}, &change, "City")));
    const auto city = [](const DbID &version) {
        return rows(QString("SELECT N.value FROM Version V JOIN NewSettings N ON N.settingsID = V.settingID WHERE V.id = %1 AND N.name = 'City'").arg(version.id)).join(' ');
    };
    const DbID thumb = CatalogTables::instance().thumbTable.addThumb("a picture", catalog);
    QVERIFY(CatalogTables::instance().versionTable.setThumbID(first, thumb));
    select({all[0]});
    const int previews = CatalogTables::instance().importPreviewTable.count();
    // Like a view that shows it.
    const AssetPtr<MetaDataAsset> tree = AssetManager::instance()->getAsset("Root of All Meta;Keywords", "metadata", DbID{catalog, 0});
    QCOMPARE(PhotoCatalog::load(tree), 0);
    const int filedThere = tree->versionCount();
    QVERIFY(BSqlQuery(catalog, true).exec("UPDATE Container SET userOrder = 7")); // as arranged by the user
    QVERIFY(push(new NewVersionCommand(stack().selection(), NewVersionCommand::Current)));
    QCOMPARE(tree->versionCount(), filedThere + 2);
    QCOMPARE(CatalogTables::instance().importPreviewTable.count(), previews + 1);
    const SelectionRecord made = stack().selection().selectedList().value(0);
    QVERIFY(made.id.isValid() && made.id != first);
    QCOMPARE(city(made.id), "Paris");
    const auto marks = [](const DbID &version) { return rows(QString("SELECT rating, label, tag, sortdate FROM Version WHERE id = %1").arg(version.id))[0]; };
    QCOMPARE(marks(made.id), "4|2|1|2011-05-04 13:45:12.000");
    QCOMPARE(CatalogTables::instance().thumbTable.getThumb(CatalogTables::instance().versionTable.getThumbID(made.id)), "a picture");
    const auto keywords = [](const DbID &version) {
        return rows(QString("SELECT N.value FROM Version V JOIN NewSettingsMulti N ON N.settingsID = V.settingID WHERE V.id = %1 ORDER BY N.rowid").arg(version.id));
    };
    QCOMPARE(keywords(made.id), keywords(first));
    QCOMPARE(keywords(first).size(), 2);
    // In the order of their creation.
    QCOMPARE(rows(QString("SELECT userOrder FROM Container WHERE id = %1").arg(made.parentId.id)), QStringList({"0", "0"}));
    QCOMPARE(rows("SELECT userOrder FROM Container WHERE isStack = 1 AND remove = 0"), QStringList("7"));
    QCOMPARE(rows("SELECT name FROM Version WHERE remove = 0 ORDER BY id DESC LIMIT 1").first(), "0_v2");
    const auto filed = [](const DbID &id) { return rows(QString("SELECT path, Browse.value FROM Browse JOIN MetaData USING (id) WHERE Browse.remove = 0 AND childID = %1 ORDER BY 1, 2").arg(id.id)); };
    const QStringList places = filed(made.id);
    for (const QString &place : filed(first))
        QVERIFY2(places.contains(place), qPrintable(place));
    for (const int source : {NewVersionCommand::Defaults, NewVersionCommand::Import}) {
        select({all[0]});
        QVERIFY(push(new NewVersionCommand(stack().selection(), source)));
        QCOMPARE(city(stack().selection().selectedList()[0].id), "");
        QVERIFY(CatalogTables::instance().thumbTable.getThumb(CatalogTables::instance().versionTable.getThumbID(stack().selection().selectedList()[0].id)) != "a picture");
        QVERIFY2(marks(stack().selection().selectedList()[0].id).startsWith("0|0|0|20"), qPrintable(marks(stack().selection().selectedList()[0].id)));
    }
    change.mainLayer()->options->setOption("City", "Rome");
    QVERIFY(push(new BulkSettingsChangedCmd({made.id}, &change, "City")));
    for (const auto &[source, name] : {std::pair(NewVersionCommand::Current, "Rome"), {NewVersionCommand::Master, "Paris"}}) {
        select({made});
        QVERIFY(push(new NewVersionCommand(stack().selection(), source)));
        QCOMPARE(city(stack().selection().selectedList()[0].id), name);
        QVERIFY(undo());
    }
    QCOMPARE(entries(made.parentId).size(), 4);
    const AssetPtr<ImageMasterAsset> owner = AssetManager::instance()->getAsset(CatalogTables::instance().versionTable.getMasterID(first));
    QCOMPARE(PhotoCatalog::load(owner), 0);
    select({made});
    change.mainLayer()->options->setOption("City", "Oslo");
    QVERIFY(push(new RemoveVersionCommand(stack().selection(), true, false, false, {})));
    // A key that was pressed before the photo disappeared from the screen.
    QVERIFY(push(new BulkSettingsChangedCmd({made.id}, &change, "City")) && undo() && undo());
    QCOMPARE(entries(made.parentId).size(), 4);
    // Sidecars identify versions by their order.
    QCOMPARE(owner->versions(), CatalogTables::instance().versionTable.versionsForMaster(owner->dbId()));

    // Photos hidden by a filter aren't removed, and stay selected
    SelectionList::Records hidden = all.mid(1, 3);
    hidden[1].flags = 0;
    select(hidden);
    QVERIFY(push(new RemoveVersionCommand(stack().selection(), true, false, false, {})));
    QCOMPARE(stack().selection().selectedDbIDs(), QList<DbID>{hidden[1].id});
    QVERIFY(undo());

    // If one of several selected photos is removed, its neighbour is shown, and the others stay selected
    select({all[4], all[5], all[7]});
    SelectionList single;
    single.beginChange();
    single.setList({all[4]});
    single.endChange();
    auto *const one = new RemoveVersionCommand(stack().selection(), true, false, false, single);
    one->setNext(all[5]);
    QVERIFY(push(one));
    QCOMPARE(selectedPhotos(), "selected: 5.jpeg* 6.jpeg");
    QVERIFY(undo());

    const QString photo = pathOf(m_folders[0])->folder() + "/5.jpg", shared = pathOf(m_folders[0])->folder() + "/5.wav";
    const auto row = rows("SELECT v.id FROM Version v JOIN MasterFile f ON f.id = v.masterID WHERE f.filename = '5.jpg'");
    const AssetPtr<ImageMasterAsset> master = AssetManager::instance()->getAsset(CatalogTables::instance().versionTable.getMasterID({catalog, row.first().toULongLong()}));
    QCOMPARE(PhotoCatalog::load(master), 0);
    const SelectionList::Records listed = entries();
    select({*std::ranges::find(listed, DbID{catalog, row.first().toULongLong()}, &SelectionRecord::id)});
    QVERIFY(push(new RemoveVersionCommand(stack().selection(), true, false, true, {})));
    QVERIFY(!QFileInfo::exists(photo) && QFileInfo::exists(shared)); // the other format still needs it
    QVERIFY(!master->runInline()); // looking for its file doesn't restore the photo
    QVERIFY(undo());
    QVERIFY(QFileInfo::exists(photo) && master->runInline());

    const AssetPtr<VersionAsset> edited = AssetManager::instance()->getAsset(first), other = AssetManager::instance()->getAsset(made.id);
    for (const AssetPtr<VersionAsset> &version : {edited, other}) {
        QCOMPARE(PhotoCatalog::load(version), 0);
        QCOMPARE(PhotoCatalog::load(version->settingsAsset()), 0);
        PhotoCatalog::setExposure(version, 1.5);
    }
    select({all[0], all[1]});
    SelectionList chosen;
    chosen.beginChange();
    chosen.setList({all[0]});
    chosen.endChange();
    // Removes the master with all its versions.
    auto *const removal = new RemoveVersionCommand(stack().selection(), true, false, false, chosen);
    removal->setNext(all[2]);
    QVERIFY(push(removal));
    QCOMPARE(stack().selection().selectedDbIDs(), QList<DbID>{all[2].id});
    QCOMPARE(stack().selection().shownId(), all[2].id);
    QCOMPARE(SettingsRequestor::instance()->flush(), 0); // no edit of them is pending
    QCOMPARE(entries().size(), 10);
    QCOMPARE(rows("SELECT count(*) FROM Browse WHERE remove = 0 AND childID NOT IN (SELECT id FROM Version WHERE remove = 0)"), QStringList("0"));
    while (stack().canUndo())
        QVERIFY(undo());
    QCOMPARE(entries(), all);
    QCOMPARE(PhotoCatalog::load(edited->settingsAsset()), 0);
    QCOMPARE(PhotoCatalog::exposure(*edited->settingsAsset()->settings()), 1.5);
    SettingsRequestor::instance()->timeUp();
    QTRY_VERIFY(!edited->isDirty()); // its pictures are up to date
}

/// The program ends after a step, before it has written the sidecars.
void CatalogCommandsTest::sidecarsFollowAfterAKill()
{
    const DbID path = pathOf(m_folders[0])->dbId();
    const QString photo = place(path) + "/0.jpg";
    const auto versions = [&photo] {
        const std::optional<MasterSidecar> sidecar = MasterSidecar::of(photo);
        return sidecar ? sidecar->count() : 0;
    };
    const auto writeSidecars = [](bool on) { Preferences::change([on](Preferences &preferences) { preferences.allowCatalogXmpCreation = on; }); };
    writeSidecars(true);
    select({entries()[3]});
    QVERIFY(push(new CopyMoveVersionCommand(stack().selection(), m_folders[1], false)));
    QTRY_VERIFY(MasterSidecar::of(place(pathOf(m_folders[1])->dbId()) + "/3.jpg"));
    select({entries()[5]}); // removed with an edit that its sidecar doesn't contain yet, and restored
    Settings change(true);
    change.mainLayer()->options->setOption("City", "Paris");
    writeSidecars(false);
    QVERIFY(push(new BulkSettingsChangedCmd(stack().selection().selectedDbIDs(), &change, "City")));
    writeSidecars(true);
    QVERIFY(!MasterSidecar::of(place(path) + "/4.jpg"));
    QVERIFY(push(new RemoveVersionCommand(stack().selection(), true, false, false, {})) && undo());
    QTRY_VERIFY(MasterSidecar::of(place(path) + "/4.jpg"));
    select({entries()[0]});
    QVERIFY(push(new NewVersionCommand(stack().selection(), NewVersionCommand::Current)));
    QTRY_COMPARE(versions(), 2);
    QTRY_COMPARE(CatalogTables::instance().bXmpExportTable.count(), 0);
    LaterRooms::set(nullptr); // nothing writes sidecars any more
    QVERIFY(push(new RemoveVersionCommand(stack().selection(), true, false, false, {})));
    QVERIFY(BSqlQuery(DbManager::instance()->rootConnection(), true).exec("DELETE FROM BXmpExport"));
    QCOMPARE(versions(), 2);
    m_shown.clear();
    Commander::destroy();
    m_photos->stop();
    m_photos->start();
    QCOMPARE(PhotoCatalog::load(AssetManager::instance()->getAsset("0.jpg", "Master", path)), 0);
    QTRY_COMPARE(versions(), 1);
}

void CatalogCommandsTest::filesAreNamedWithTheirVersions()
{
    const QString folder = pathOf(m_folders[0])->folder() + '/';
    const QStringList before = state();
    const SelectionList::Records all = entries();
    select(all);
    QVERIFY(push(new RenameVersionCommand(stack().selection(), "[vname]", false, 1, {})));
    QCOMPARE(state(), before);
    select(all.mid(0, 3));
    QVERIFY(push(new RenameVersionCommand(stack().selection(), "trip:[rseq][>oext]", false, 7, {})));
    QCOMPARE(rows("SELECT filename FROM MasterFile WHERE remove = 0 AND filename LIKE 'trip%' ORDER BY 1"), QStringList({"trip_7.JPG", "trip_8.JPG", "trip_9.JPG"}));
    QVERIFY(allFilesAreThere() && QFileInfo::exists(folder + "trip_7.wav") && !QFileInfo::exists(folder + "0.wav"));
    const QStringList named = state();
    for (const int start : {8, 7}) { // each photo gets the previous name of its neighbour
        select(all.mid(0, 3));
        QVERIFY(push(new RenameVersionCommand(stack().selection(), "trip/[rseq][>oext]", false, start, {})));
        QCOMPARE(rows("SELECT filename FROM MasterFile WHERE remove = 0 AND filename LIKE 'trip%' ORDER BY id"),
                 QStringList({QString("trip_%1.JPG").arg(start), QString("trip_%1.JPG").arg(start + 1), QString("trip_%1.JPG").arg(start + 2)}));
        QVERIFY(allFilesAreThere());
    }
    select({all[5], all[8], all[7], all[6]}); // a raw file and its JPEG stay a pair, whatever their positions
    QVERIFY(push(new RenameVersionCommand(stack().selection(), "pair [rseq]", false, 1, {})));
    QCOMPARE(QDir(folder).entryList({"pair*"}, QDir::Files).join(' '), "pair 1.jpeg pair 1.jpg pair 1.wav pair 2.jpeg pair 2.jpg pair 2.wav");
    QVERIFY(allFilesAreThere() && undo());
    select({});
    select({all[2], all[1], all[0]}); // two of them change their names
    QVERIFY(push(new RenameVersionCommand(stack().selection(), "trip/[rseq][>oext]", false, 7, {})));
    QCOMPARE(rows("SELECT filename FROM MasterFile WHERE remove = 0 AND filename LIKE 'trip%' ORDER BY id"), QStringList({"trip_9.JPG", "trip_8.JPG", "trip_7.JPG"}));
    QVERIFY(allFilesAreThere() && undo() && undo() && undo());
    QCOMPARE(changes(named), QStringList());
    select(all);
    QVERIFY(push(new RenameVersionCommand(stack().selection(), "one", true, 1, {}))); // the same name for all
    QVERIFY(allFilesAreThere());
    QCOMPARE(QDir(folder).entryList(QDir::Files).join(' '), // two formats of a photo keep their common sound
             "one.JPG one.wav one_1.JPG one_1.wav one_2.JPG one_2.wav one_3.jpg one_3.wav one_4.jpg one_4.wav one_5.jpeg one_5.jpg one_5.wav one_6.jpeg one_6.jpg one_6.wav "
             "one_7.jpeg one_7.jpg one_7.wav");
    // Only removed from the catalog, so no other photo gets its name.
    QVERIFY(QFile::copy(folder + "one.JPG", folder + "removed.jpeg"));
    select({all[0]});
    QVERIFY(push(new RenameVersionCommand(stack().selection(), "removed", true, 1, {})) && QFileInfo::exists(folder + "removed_1.JPG") && undo());
    QVERIFY(QFile::remove(folder + "removed.jpeg"));
    select(all);
    QVERIFY(!push(new RenameVersionCommand(stack().selection(), " ", true, 1, {})));
    QVERIFY(undo());
    QVERIFY(QFile::rename(folder + "3.jpg", folder + "away")); // so it can neither be renamed nor copied
    const QStringList away = state();
    select(all.mid(2, 2));
    QVERIFY(!push(new RenameVersionCommand(stack().selection(), "named", false, 1, {})) && !push(new CopyMoveVersionCommand(stack().selection(), m_folders[1], false)));
    QCOMPARE(changes(away), QStringList());
    QVERIFY(QFile::rename(folder + "away", folder + "3.jpg"));
    SafeFile::write(folder + "trip_7.JPG.xmp", "written since");
    QVERIFY(undo());
    QVERIFY(QFile::remove(folder + "0.jpg.xmp"));
    QCOMPARE(changes(before), QStringList());

    // With the ending of its sidecar, the old name is too long
    select(all.mid(0, 1));
    for (const QString &name : {QString(248, 'x'), QString("short")})
        QVERIFY(push(new RenameVersionCommand(stack().selection(), name, true, 1, {})));
    SafeFile::write(folder + "short.jpg.xmp", "written since");
    m_photos->user().messages.clear();
    const int index = stack().index();
    QVERIFY(undo());
    QCOMPARE(stack().index(), index);
    QVERIFY(allFilesAreThere() && QFileInfo::exists(folder + "short.jpg.xmp"));
    QTRY_COMPARE(m_photos->user().messages.join('\n').remove(folder).replace(QString(248, 'x'), "x"),
                 "Unable to move or rename file.: Cannot Rename or Move the following file:\nFrom: short.jpg.xmp\n  To: x.jpg.xmp\n\nThat name is too long for the disk.");
}

void CatalogCommandsTest::closedStacksGoAsAWhole()
{
    const SelectionList::Records all = entries();
    select({all[0], all[1], all[2]});
    QVERIFY(push(new StackCommand(stack().selection())));
    select(entries(entries()[0].parentId));
    QVERIFY(push(new ToggleStackCommand(stack().selection())));
    QCOMPARE(stack().selection().selectedList().size(), 1);
    const QStringList before = state();
    const DbID holder = entries()[0].parentId;
    for (const bool move : {true, false}) {
        QVERIFY(push(new CopyMoveVersionCommand(SelectionList(entries(holder)), m_folders[1], move)));
        QCOMPARE(shown(m_folders[1]), move ? "(0 1 2)" : "[0 1 2]");
        QCOMPARE(entries(holder).size(), 3);
        const QStringList there = QDir(place(pathOf(m_folders[1])->dbId())).entryList({"*.jpg"}, QDir::Files, QDir::Name);
        QCOMPARE(there, QStringList({"0.jpg", "1.jpg", "2.jpg"}));
        QVERIFY(QFileInfo::exists(place(pathOf(m_folders[1])->dbId()) + "/0.wav"));
        QVERIFY(undo());
        QCOMPARE(changes(before), QStringList());
    }

    // Photos below the top that share its name are also renamed, but not other versions
    select({all[5], all[6]});
    QVERIFY(push(new StackCommand(stack().selection())));
    select({all[5]});
    QVERIFY(push(new NewVersionCommand(stack().selection(), NewVersionCommand::Current)));
    ContainerChildItem entry;
    entry.hid = all[5].hid;
    QVERIFY(CatalogTables::instance().containerTable.getItemByHid(entry));
    select(entries(entry.id));
    QVERIFY(push(new ToggleStackCommand(stack().selection())));
    QCOMPARE(stack().selection().selectedList().size(), 1);
    QVERIFY(push(new RenameVersionCommand(stack().selection(), "pair [rseq]", false, 1, {})));
    QCOMPARE(QDir(place(pathOf(m_folders[0])->dbId())).entryList({"pair*"}, QDir::Files, QDir::Name).join(' '), "pair 1.jpeg pair 1.jpg pair 1.wav");
    QCOMPARE(shown(entry.id), "5_v2 pair 1 pair 1.jpeg");

    // Also if the photo with the same name is outside the stack
    select({all[7], all[9]});
    QVERIFY(push(new StackCommand(stack().selection())));
    entry.hid = all[7].hid;
    QVERIFY(CatalogTables::instance().containerTable.getItemByHid(entry));
    select(entries(entry.id));
    QVERIFY(push(new ToggleStackCommand(stack().selection())));
    select(stack().selection().selectedList() + SelectionList::Records{all[8], all[10]});
    QCOMPARE(stack().selection().selectedList().size(), 3);
    QVERIFY(push(new RenameVersionCommand(stack().selection(), "half [rseq]", false, 1, {})));
    QCOMPARE(QDir(place(pathOf(m_folders[0])->dbId())).entryList({"half*.jp*"}, QDir::Files, QDir::Name).join(' '), "half 1.jpeg half 1.jpg half 2.jpeg half 2.jpg");
}

void CatalogCommandsTest::foldersOutsideKeepTheirPhotos()
{
    for (const char *name : {"from", "to"})
        QVERIFY(QDir().mkpath(m_photos->file(name)));
    QVERIFY(QFile::copy(m_photos->file("0.jpg"), m_photos->file("from/a.jpg")));
    const DbID to = CatalogFolders::ofDisk(m_photos->file("to"))->dbId();
    const auto importInto = [this](DbIndex target) {
        const QUuid guid = DbManager::instance()->guid(target), job = QUuid::createUuid();
        ImportSettings settings;
        settings.moveCopy = ImportSettings::AddInPlace;
        settings.importPath = m_photos->file("from");
        settings.libraryID = 1;
        settings.libraryUuid = guid.toString();
        CatalogTables::instance().importJobTable.createJob({job, 0, guid, false, settings.toString()}, job);
        return PhotoCatalog::load(BaseAssetPtr(new FolderImportAsset(job)));
    };
    QCOMPARE(importInto(DbManager::s_tmpDb), 0);
    BSqlQuery query(DbManager::s_tmpDb, false);
    QVERIFY(query.exec("SELECT hid, id, childID FROM Container WHERE remove = 0 AND type = 2 AND name = 'a.jpg'") && query.next());
    const auto id = [&query](int column) { return DbID{DbManager::s_tmpDb, query.number(column)}; };
    const SelectionList::Records photo{{{DbManager::s_tmpDb, query.number(0)}, id(1), id(2), SelectionRecord::Visible}};
    const auto files = [this] {
        return QDir(m_photos->file("from")).entryList({"*.jpg"}, QDir::Files).size() * 10 + QDir(m_photos->file("to")).entryList({"*.jpg"}, QDir::Files).size();
    };
    for (const bool move : {false, true}) {
        select(photo);
        QVERIFY(push(new CopyMoveVersionCommand(stack().selection(), to, move)));
        QCOMPARE(files(), move ? 1 : 11);
        QVERIFY(undo());
        QCOMPARE(files(), 10);
    }
    QCOMPARE(importInto(catalog), 0); // this catalog would lose the photo if it were moved
    for (const bool again : {true, false}) {
        QSignalSpy said(&stack(), &Commander::messageSent);
        QVERIFY(again ? redo() : !push(new CopyMoveVersionCommand(stack().selection(), to, true)));
        QCOMPARE(said.value(0).value(0).toString(), "a.jpg belongs to a catalog. Move it in the Catalogs panel instead.");
        QCOMPARE(files(), 10);
    }
    const auto known = [] { return rows("SELECT f.filename, v.name FROM MasterFile f JOIN Version v ON v.masterID = f.id WHERE f.filename IN ('a.jpg', 'named.jpg')"); };
    // A sidecar is written while the renaming is being undone.
    SidecarFiles::s_beforeSave = [photo = m_photos->file("from/a.jpg")](const QString &) {
        for (int i = 0; i < 500 && !QFileInfo::exists(photo); ++i)
            QThread::msleep(1);
    };
    const QScopeGuard anyTime([] { SidecarFiles::s_beforeSave = {}; });
    QVERIFY(push(new RenameVersionCommand(stack().selection(), "named", false, 1, {}))); // the catalog follows
    QVERIFY(QFileInfo::exists(m_photos->file("from/named.jpg")) && !QFileInfo::exists(m_photos->file("from/a.jpg")));
    QCOMPARE(known(), QStringList("named.jpg|named.jpg"));
    QVERIFY(undo() && QFileInfo::exists(m_photos->file("from/a.jpg")) && !QFileInfo::exists(m_photos->file("from/named.jpg")));
    QCOMPARE(known(), QStringList("a.jpg|a.jpg"));
    const auto call = [](const char *from, const char *to) { return BSqlQuery(catalog, true).exec("UPDATE Version SET name = ? WHERE name = ?", {to, from}); };
    QVERIFY(call("a.jpg", "Mine") && push(new RenameVersionCommand(stack().selection(), "named", false, 1, {})));
    QCOMPARE(known(), QStringList("named.jpg|Mine")); // with the name that the user gave it there
    QVERIFY(undo() && call("Mine", "a.jpg"));
    // Waits for the sidecar, because none is written for a removed photo.
    QTRY_COMPARE(CatalogTables::instance().bXmpExportTable.count(), 0);
    QCOMPARE(QDir(m_photos->file("from")).entryList(QDir::Files), (QStringList{"a.jpg", "a.jpg.xmp"}));

    SelectionList::Records outside = entries();
    outside.removeIf([](const SelectionRecord &record) { return rows(QString("SELECT 1 FROM Version WHERE name = 'a.jpg' AND id = %1").arg(record.id.id)).isEmpty(); });
    select(outside);
    // The cache of browsed folders follows, too.
    QVERIFY(push(new RenameVersionCommand(stack().selection(), "named", false, 1, {})));
    QTRY_VERIFY(query.exec("SELECT count(*) FROM MasterFile WHERE filename = 'named.jpg'") && query.next() && query.number(0) == 1);
    QVERIFY(undo());

    // One step removes it from both
    const auto counts = [&files] {
        QStringList counts{QString::number(files())};
        for (const DbIndex index : {DbManager::s_tmpDb, catalog}) {
            BSqlQuery shown(index, false);
            shown.exec("SELECT count(*) FROM Container C JOIN Version V ON V.id = C.childID AND V.remove = 0 JOIN Master M ON M.id = V.masterID AND M.remove = 0 JOIN "
                       "MasterFile F ON F.id = M.id AND F.remove = 0 WHERE C.type = 2 AND C.remove = 0 AND F.filename = 'a.jpg'");
            counts += shown.next() ? shown.text(0) : "?";
        }
        return counts.join(' ');
    };
    select(photo + outside);
    QVERIFY(push(new RemoveVersionCommand(stack().selection(), true, false, true, {})));
    QCOMPARE(counts(), "0 0 0");
    QVERIFY(undo());
    QCOMPARE(counts(), "10 1 1");
    QVERIFY(refuseRows({catalog, true}, "Version", "remove = 1"));
    QVERIFY(redo() && stack().canRedo()); // if one of them fails, neither removes it
    QCOMPARE(counts(), "10 1 1");
    QVERIFY(acceptRows({catalog, true}));

    const QString empty = m_photos->file("empty");
    QVERIFY(QDir().mkpath(empty));
    const AssetPtr<ContainerAsset> shown = CatalogFolders::make("__CATALOG_ROOT__/assets" + empty, catalog, true);
    CatalogFolders::linkToSource(shown->pathAsset(), PathAllocator::instance()->findAsset(empty, catalog));
    QVERIFY(push(new DBNewFolderCommand(shown->dbId(), "new")) && QFileInfo(empty + "/new").isDir());
    QVERIFY(undo() && QDir(empty).rmdir("new"));
    QVERIFY(push(new DBRemoveEmptyFolderCommand(shown->dbId())) && !QFileInfo::exists(empty));
    QVERIFY(undo() && QFileInfo::exists(empty));

    // Into the catalog, which contains its own photo from then on
    QTRY_VERIFY(!contentOf(m_photos->file("from/a.jpg.xmp")).contains("named")); // it is written after the undo
    select(outside);
    QCOMPARE(made(*m_photos, new CopyMoveVersionCommand(stack().selection(), m_folders[1], false)), lines(R"(
        Copy/Move items in database.
        - two:
        + two/a.jpg 40x30: a, metadata not read yet, with a sidecar of another date
        + two/a.jpg.xmp
        + two: a
    )"));
    QCOMPARE(made(*m_photos, new CopyMoveVersionCommand(stack().selection(), m_folders[2], true)), lines(R"(
        Copy/Move items in database.
        - in place: ~/photos/from: a
        - three:
        - ~/photos/from/a.jpg 40x30: a, in place, with a sidecar of another date
        - ~/photos/from/a.jpg.xmp
        + in place: ~/photos/from:
        + three/a.jpg 40x30: a, with a sidecar of another date
        + three/a.jpg.xmp
        + three: a
    )"));
}

/// Returns a random step.
BUndoCommand *CatalogCommandsTest::anyStep(QRandomGenerator &random, int number) const
{
    const auto any = [&](const auto &list) { return list[random.bounded(int(list.size()))]; };
    const SelectionList::Records all = entries();
    SelectionList::Records some;
    for (int i = 0; i < 3; ++i)
        if (const SelectionRecord record = any(all); !some.contains(record))
            some += record;
    SelectionList selected;
    selected.beginChange();
    selected.setList(some);
    selected.endChange();
    const bool keepsRows = random.bounded(4) == 0;
    switch (random.bounded(12)) {
    case 0: return new StackCommand(selected);
    case 1: return new UnStackCommand(selected);
    case 2: return new ToggleStackCommand(selected);
    case 3: return new DBRenameFolderCommand(any(m_folders), QString("folder%1").arg(number));
    case 4: return new MoveContainerCommand(any(m_folders), {any(m_folders)});
    case 5: return new NewVersionCommand(selected, NewVersionCommand::Current + random.bounded(4));
    // Often the previous names of other selected photos.
    case 6: return new RenameVersionCommand(selected, "name[rseq][oext]", random.bounded(2) == 0, number % 7, {});
    case 7: // up to three photos with all their versions
        return rows("SELECT DISTINCT masterID FROM Version WHERE remove = 0").size() > 6 ? new RemoveVersionCommand(selected, false, keepsRows, !keepsRows && random.bounded(2) == 0, {}) : nullptr;
    case 8: return new CopyMoveVersionCommand(selected, any(m_folders), random.bounded(2) == 0);
    default: return new CopyMoveDBCommand(selected, any(m_folders), random.bounded(3) > 0);
    }
}

void CatalogCommandsTest::rowsLeadToTheirFilesAfterAKill()
{
    struct Shared
    {
        std::atomic<int> steps;
        std::array<quint64, 3> folders;
    };
    void *const memory = mmap(nullptr, sizeof(Shared), PROT_READ | PROT_WRITE, MAP_SHARED | MAP_ANONYMOUS, -1, 0);
    auto *const shared = new (memory) Shared{};
    SmallDisk disk(m_photos->user().file({}), 200); // if it can be mounted, it is sometimes full
    QVERIFY(QDir().mkpath(m_photos->photos()));
    const int kills = std::max(12, qEnvironmentVariableIntValue("GLINTMARK_KILLS"));
    for (int kill = 0; kill < kills; ++kill) {
        shared->steps = 0;
        const pid_t writer = fork();
        if (writer == 0) {
            m_photos->start();
            FolderFollowers::finishAll(); // as at each start, before the user's first step
            if (kill == 0) {
                import(8);
                std::ranges::transform(m_folders, shared->folders.begin(), &DbID::id);
            }
            m_folders.clear();
            for (const quint64 id : shared->folders)
                m_folders += DbID{catalog, id};
            for (QRandomGenerator random(kill);;) {
                const std::unique_ptr<BUndoCommand> command(anyStep(random, 100 * kill + shared->steps));
                auto *const step = dynamic_cast<WorkerStep *>(command.get());
                try {
                    if (!step || !step->write(true))
                        continue;
                    ++shared->steps;
                    if (random.bounded(3) == 0)
                        step->write(false);
                } catch (const BError &) { // on a full disk; threads of the program treat this as a failed step, too
                }
            }
        }
        QTRY_VERIFY(shared->steps > 8 || waitpid(writer, nullptr, WNOHANG) != 0);
        const bool isFull = disk.isMounted() && kill % 6 == 5;
        if (isFull)
            disk.fill(kill % 12 * 10'000);
        std::this_thread::sleep_for(std::chrono::milliseconds(isFull ? 100 + kill : kill % 30 * 3));
        QCOMPARE(::kill(writer, SIGKILL), 0);
        waitpid(writer, nullptr, 0);
        disk.makeRoom();

        m_photos->user().start();
        QVERIFY(entries().size() > 3);
        QVERIFY(allFilesAreThere());
        QCOMPARE(rows("SELECT C.hid FROM Container C LEFT JOIN Version V ON V.id = C.childID LEFT JOIN ContainerInfo I ON I.id = C.childID "
                      "WHERE C.remove = 0 AND C.id != 0 AND CASE C.type WHEN 2 THEN V.remove ELSE I.remove END IS NOT 0"), QStringList());
        m_photos->user().stop();
    }
    munmap(memory, sizeof(Shared));
}

void CatalogCommandsTest::allCanBeTakenBack()
{
    QRandomGenerator random(11);
    std::vector<QStringList> states{state()};
    for (int number = 0; number < 60; ++number) {
        BUndoCommand *const command = anyStep(random, number);
        if (!command)
            continue;
        if (push(command))
            states.push_back(state());
        else
            QCOMPARE(changes(states.back()), QStringList());
        QVERIFY(allFilesAreThere());
    }
    QVERIFY(states.size() > 30);
    for (int walk = 0; walk < 2; ++walk) {
        for (size_t at = states.size() - 1; at > 0; --at) {
            QVERIFY(undo());
            if (walk == 0 || at == 1)
                QCOMPARE(changes(states[at - 1]), QStringList());
        }
        for (size_t at = 1; at < states.size(); ++at)
            QVERIFY(redo());
        QCOMPARE(changes(states.back()), QStringList());
    }
}

GLINTMARK_TEST(CatalogCommandsTest)
#include "CatalogCommandsTest.moc"
