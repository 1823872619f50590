#include "Asset/PhotoCatalog.h"
#include "Asset/container/CatalogFolders.h"
#include "Asset/container/ContainerAsset.h"
#include "Asset/container/PathAllocator.h"
#include "Asset/import/FolderImportAsset.h"
#include "Commands/Commander.h"
#include "Commands/catalog/CopyMoveDBCommand.h"
#include "Commands/catalog/FolderCommands.h"
#include "Commands/catalog/StackCommands.h"
#include "Commands/settings/BulkSettingsChangedCmd.h"
#include "Commands/versions/CopyMoveVersionCommand.h"
#include "Commands/versions/NewVersionCommand.h"
#include "Commands/versions/RemoveVersionCommand.h"
#include "Commands/versions/RenameVersionCommand.h"
#include "catalog/connections/BSqlQuery.h"
#include "core/files/SafeFile.h"
#include "core/settings/Preferences.h"

#include <QDirIterator>
#include <QRandomGenerator>

/// Steps that change folders, stacks and photos of a catalog, as the user makes them.
class CatalogCommandsTest : public QObject
{
    Q_OBJECT

private slots:
    void init();
    void cleanup();
    void foldersFollowTheDisk();
    void anInterruptedRenameIsFinished();
    void stacksKeepAtLeastTwo();
    void filesGoWithTheirPhotos();
    void versionsComeAndGo();
    void filesAreNamedWithTheirVersions();
    void allCanBeTakenBack();

private:
    static constexpr DbIndex catalog = PhotoCatalog::catalog;
    static Commander &stack() { return *Commander::the(); }
    static bool wait() { return QTest::qWaitFor([] { return !stack().isBusy(); }, 60000); }
    /// Whether it could be done.
    static bool push(BUndoCommand *command)
    {
        const int before = stack().index();
        stack().push(command);
        return wait() && stack().index() > before;
    }
    static bool undo() { return stack().undo(), wait(); }
    static bool redo() { return stack().redo(), wait(); }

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
    static QString place(const DbID &path) { return AssetPtr<PathAsset>(PathAllocator::instance()->findAsset(path))->folder(); }
    static AssetPtr<PathAsset> pathOf(const DbID &folder)
    {
        ContainerItem row;
        row.id = folder;
        CatalogTables::instance().containerInfoTable.getItem(row);
        return PathAllocator::instance()->findAsset(row.pathID);
    }
    /// All that is live, and all files.
    static QStringList state()
    {
        QStringList lines;
        for (const char *table : {"MasterFile", "Master", "Version", "Container", "ContainerInfo", "Browse", "Settings", "Thumb"})
            lines += rows(QString("SELECT '%1', * FROM %1 WHERE remove = 0 ORDER BY 2").arg(table));
        const QString root = DbManager::instance()->expandFilesystemPath(catalog, "__CATALOG_ROOT__/assets");
        for (QDirIterator file(root, QDir::Files, QDirIterator::Subdirectories); file.hasNext();)
            lines += file.next();
        lines.sort();
        return lines;
    }
    /// What is otherwise by now.
    static QStringList changes(const QStringList &before)
    {
        QStringList lines;
        const QStringList now = state();
        for (const QString &line : before)
            if (!now.contains(line))
                lines += "- " + line;
        for (const QString &line : now)
            if (!before.contains(line))
                lines += "+ " + line;
        if (!lines.isEmpty())
            qWarning().noquote() << lines.join('\n');
        return lines;
    }
    /// Each live master's file is there, and is its own.
    static bool allFilesAreThere()
    {
        BSqlQuery query(catalog, false);
        query.exec("SELECT f.pathID, f.filename, m.fileWidth FROM MasterFile f JOIN Master m ON m.id = f.id WHERE f.remove = 0");
        while (query.next())
            if (QImage(place({catalog, query.number(0)}) + '/' + query.text(1)).width() != int(query.number(2)))
                return false;
        return true;
    }
    /// Those that show photos, by name.
    static SelectionList::Records entries(const DbID &container = {})
    {
        SelectionList::Records records;
        BSqlQuery query(catalog, false);
        query.exec("SELECT hid, id, childID FROM Container WHERE remove = 0 AND type = 2 AND id != 0 AND (?1 = 0 OR id = ?1) ORDER BY name, hid", {container.id});
        while (query.next())
            records += {{catalog, query.number(0)}, {catalog, query.number(1)}, {catalog, query.number(2)}, SelectionRecord::Visible};
        return records;
    }
    static void select(const SelectionList::Records &records)
    {
        SelectionList &list = stack().selection();
        list.beginChange();
        list.setList(records);
        list.endChange();
    }

    std::unique_ptr<PhotoCatalog> m_photos;
    QByteArray m_home;
    QList<DbID> m_folders; ///< the first holds the photos
};

void CatalogCommandsTest::init()
{
    m_photos = std::make_unique<PhotoCatalog>();
    Preferences::change([](Preferences &preferences) { preferences.allowCatalogXmpCreation = false; }); // they would come at any time
    m_home = qgetenv("HOME");
    qputenv("HOME", QFile::encodeName(m_photos->user().file("home"))); // its trash
    m_folders.clear();
    for (const char *name : {"one", "two", "three"})
        m_folders += CatalogFolders::make(QString("__CATALOG_ROOT__/assets/%1").arg(name), catalog, false)->dbId();
    for (int number = 0; number < 8; ++number) {
        m_photos->addPhoto(QString("%1.jpg").arg(number), {40 + number, 30}); // its width tells it from the others
        SafeFile::write(m_photos->file(QString("%1.wav").arg(number)), "sound");
        if (number > 4) // the same in another format
            m_photos->addPhoto(QString("%1.jpeg").arg(number), {60 + number, 30});
    }
    ImportSettings settings;
    settings.moveCopy = ImportSettings::Copy;
    settings.organize = ImportSettings::OneFolder;
    settings.importPath = m_photos->photos();
    settings.libraryID = m_folders[0].id;
    settings.libraryUuid = DbManager::instance()->guid(catalog).toString();
    const QUuid job = QUuid::createUuid();
    CatalogTables::instance().importJobTable.createJob({job, 0, DbManager::instance()->guid(catalog), false, settings.toString()}, job);
    QCOMPARE(PhotoCatalog::load(BaseAssetPtr(new FolderImportAsset(job))), 0);
    QCOMPARE(entries().size(), 11);
    QVERIFY(allFilesAreThere());
}

void CatalogCommandsTest::cleanup()
{
    Commander::destroy();
    m_photos.reset();
    qputenv("HOME", m_home);
    Preferences::change([](Preferences &preferences) { preferences.allowCatalogXmpCreation = true; });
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

    QVERIFY(push(new DBRenameFolderCommand(m_folders[0], "first")));
    QVERIFY(pathOf(m_folders[0])->folder().endsWith("/assets/first") && allFilesAreThere());
    QVERIFY(!push(new DBRenameFolderCommand(m_folders[0], "three")));
    QVERIFY(!push(new MoveContainerCommand(folder, {m_folders[1]}))); // into itself
    QVERIFY(push(new MoveContainerCommand(folder, {m_folders[0], m_folders[2]})));
    QVERIFY(pathOf(m_folders[0])->folder().endsWith("/two/new/first") && allFilesAreThere());
    QVERIFY(!push(new DBRemoveEmptyFolderCommand(folder)));
    QVERIFY(push(new DBRemoveEmptyFolderCommand(m_folders[2])));
    QVERIFY(!QFileInfo::exists(path + "/three"));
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
}

void CatalogCommandsTest::anInterruptedRenameIsFinished()
{
    const DbID folder = pathOf(m_folders[0])->dbId();
    const QString from = place(folder), to = QFileInfo(from).path() + "/renamed";
    const QStringList note{QString::number(folder.id), DbManager::instance()->compressFilesystemPath(catalog, from),
                           DbManager::instance()->compressFilesystemPath(catalog, to)};
    SafeFile::write(DbManager::instance()->spec(catalog).folder + "/folder-rename", note.join('\n').toUtf8());
    QVERIFY(QDir().rename(from, to)); // and then the program was killed, before the commit
    Commander::destroy();
    m_photos->stop();
    m_photos->start();
    QVERIFY(QFileInfo(from).isDir() && allFilesAreThere());
}

void CatalogCommandsTest::stacksKeepAtLeastTwo()
{
    const SelectionList::Records all = entries();
    const auto stacks = [] { return rows("SELECT count(*) FROM Container WHERE remove = 0 AND isStack = 1").first().toInt(); };
    select({all[0], all[1]});
    QVERIFY(push(new StackCommand(stack().selection())));
    select({all[2], all[3], all[4]});
    QVERIFY(push(new StackCommand(stack().selection())));
    QCOMPARE(stacks(), 2);
    const QStringList two = state();
    select({all[1], all[2]}); // the first keeps one
    QVERIFY(push(new StackCommand(stack().selection())));
    QCOMPARE(stacks(), 2);
    QVERIFY(undo());
    QCOMPARE(changes(two), QStringList());
    select({all[0], all[5]}); // a loose one joins
    QVERIFY(push(new StackCommand(stack().selection())));
    QCOMPARE(stacks(), 2);
    QCOMPARE(entries(entries()[0].parentId).size(), 3);

    select(entries(entries()[0].parentId));
    QVERIFY(push(new ToggleStackCommand(stack().selection())));
    QCOMPARE(stack().selection().selectedList().size(), 1);
    QVERIFY(undo());
    QCOMPARE(stack().selection().selectedList().size(), 3);

    select({all[2], all[3]});
    QVERIFY(push(new UnStackCommand(stack().selection())));
    QCOMPARE(stacks(), 1);
    QCOMPARE(entries(m_folders[0]).size(), 8);
}

void CatalogCommandsTest::filesGoWithTheirPhotos()
{
    const SelectionList::Records all = entries();
    const QString there = pathOf(m_folders[1])->folder();
    SafeFile::write(there + "/0.xmp", "of another one");
    const QString photo = pathOf(m_folders[0])->folder() + "/0.jpg";
    SafeFile::write(pathOf(m_folders[0])->folder() + "/0.xmp", "sidecar");
    QVERIFY(QFile::remove(pathOf(m_folders[0])->folder() + "/1.jpg")); // its drive is away
    const QStringList before = state();
    select({all[0], all[1]});
    QVERIFY(push(new CopyMoveDBCommand(stack().selection(), m_folders[1], true)));
    QVERIFY(!QFileInfo::exists(photo) && QFileInfo::exists(there + "/0(1).jpg") && QFileInfo::exists(there + "/0(1).wav"));
    QCOMPARE(rows("SELECT filename FROM MasterFile WHERE remove = 0 ORDER BY 1").mid(0, 2), QStringList({"0(1).jpg", "1.jpg"}));
    QCOMPARE(entries(m_folders[1]).size(), 2);
    QCOMPARE(entries(m_folders[1])[0].hid, all[0].hid);
    QVERIFY(undo());
    QCOMPARE(changes(before), QStringList());
    select({all[2], all[3]});
    QVERIFY(push(new CopyMoveDBCommand(stack().selection(), m_folders[1], false)));
    QCOMPARE(entries().size(), 13);
}

void CatalogCommandsTest::versionsComeAndGo()
{
    const SelectionList::Records all = entries();
    const DbID first = all[0].id;
    Settings change(true);
    change.mainLayer()->options->setOption("City", "Paris");
    QVERIFY(push(new BulkSettingsChangedCmd({first}, &change, "City")));
    const auto city = [](const DbID &version) {
        return rows(QString("SELECT N.value FROM Version V JOIN NewSettings N ON N.settingsID = V.settingID WHERE V.id = %1 AND N.name = 'City'").arg(version.id)).join(' ');
    };
    select({all[0]});
    QVERIFY(push(new NewVersionCommand(stack().selection(), NewVersionCommand::Current)));
    const SelectionRecord made = stack().selection().selectedList().value(0);
    QVERIFY(made.id.isValid() && made.id != first);
    QCOMPARE(city(made.id), "Paris");
    QCOMPARE(entries(made.parentId).size(), 2);
    QCOMPARE(rows("SELECT name FROM Version WHERE remove = 0 ORDER BY id DESC LIMIT 1").first(), "0_v2");
    const auto filed = [](const DbID &id) { return rows(QString("SELECT path, Browse.value FROM Browse JOIN MetaData USING (id) WHERE Browse.remove = 0 AND childID = %1 ORDER BY 1, 2").arg(id.id)); };
    const QStringList places = filed(made.id);
    for (const QString &place : filed(first))
        QVERIFY2(places.contains(place), qPrintable(place));
    QVERIFY(push(new NewVersionCommand(stack().selection(), NewVersionCommand::Defaults)));
    QCOMPARE(city(stack().selection().selectedList()[0].id), "");
    QCOMPARE(entries(made.parentId).size(), 3);

    const QString photo = pathOf(m_folders[0])->folder() + "/5.jpg", shared = pathOf(m_folders[0])->folder() + "/5.wav";
    const auto row = rows("SELECT v.id FROM Version v JOIN MasterFile f ON f.id = v.masterID WHERE f.filename = '5.jpg'");
    const SelectionList::Records listed = entries();
    select({*std::ranges::find(listed, DbID{catalog, row.first().toULongLong()}, &SelectionRecord::id)});
    QVERIFY(push(new RemoveVersionCommand(stack().selection(), true, false, true, {})));
    QVERIFY(!QFileInfo::exists(photo) && QFileInfo::exists(shared)); // the other format needs it
    QVERIFY(undo());
    QVERIFY(QFileInfo::exists(photo));

    select({all[0]}); // the master: all its versions go
    QVERIFY(push(new RemoveVersionCommand(stack().selection(), true, false, false, {})));
    QCOMPARE(entries().size(), 10);
    while (stack().canUndo())
        QVERIFY(undo());
    QCOMPARE(entries(), all);
}

void CatalogCommandsTest::filesAreNamedWithTheirVersions()
{
    const QString folder = pathOf(m_folders[0])->folder() + '/';
    const QStringList before = state();
    const SelectionList::Records all = entries();
    select(all.mid(0, 3));
    QVERIFY(push(new RenameVersionCommand(stack().selection(), "trip_[rseq][>oext]", false, 7, {})));
    QCOMPARE(rows("SELECT filename FROM MasterFile WHERE remove = 0 AND filename LIKE 'trip%' ORDER BY 1"), QStringList({"trip_7.JPG", "trip_8.JPG", "trip_9.JPG"}));
    QVERIFY(allFilesAreThere() && QFileInfo::exists(folder + "trip_7.wav") && !QFileInfo::exists(folder + "0.wav"));
    select(all);
    QVERIFY(push(new RenameVersionCommand(stack().selection(), "one", true, 1, {}))); // all the same
    QVERIFY(allFilesAreThere());
    QVERIFY(!push(new RenameVersionCommand(stack().selection(), " ", true, 1, {})));
    QVERIFY(undo());
    SafeFile::write(folder + "trip_7.JPG.xmp", "written since");
    QVERIFY(undo());
    QVERIFY(QFile::remove(folder + "0.jpg.xmp"));
    QCOMPARE(changes(before), QStringList());
}

void CatalogCommandsTest::allCanBeTakenBack()
{
    QRandomGenerator random(11);
    std::vector<QStringList> states{state()};
    const auto any = [&](const auto &list) { return list[random.bounded(int(list.size()))]; };
    for (int step = 0; step < 60; ++step) {
        SelectionList::Records some;
        const SelectionList::Records all = entries();
        for (int i = 0; i < 3; ++i)
            if (const SelectionRecord record = any(all); !some.contains(record))
                some += record;
        select(some);
        const SelectionList &selected = stack().selection();
        BUndoCommand *command = nullptr;
        switch (random.bounded(12)) {
        case 0: command = new StackCommand(selected); break;
        case 1: command = new UnStackCommand(selected); break;
        case 2: command = new ToggleStackCommand(selected); break;
        case 3: command = new DBRenameFolderCommand(any(m_folders), QString("folder%1").arg(step)); break;
        case 4: command = new MoveContainerCommand(any(m_folders), {any(m_folders)}); break;
        case 5: command = new NewVersionCommand(selected, NewVersionCommand::Current + random.bounded(4)); break;
        case 6: command = new RenameVersionCommand(selected, QString("name%1[oext]").arg(step % 7), random.bounded(2) == 0, 1, {}); break;
        case 7: command = all.size() > 6 ? new RemoveVersionCommand(selected, false, random.bounded(4) == 0, random.bounded(2) == 0, {}) : nullptr; break;
        case 8: command = new CopyMoveVersionCommand(selected, any(m_folders), random.bounded(2) == 0); break;
        default: command = new CopyMoveDBCommand(selected, any(m_folders), random.bounded(3) > 0);
        }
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
            QCOMPARE(changes(states[at - 1]), QStringList());
        }
        for (size_t at = 1; at < states.size(); ++at) {
            QVERIFY(redo());
            QCOMPARE(changes(states[at]), QStringList());
        }
    }
}

GLINTMARK_TEST(CatalogCommandsTest)
#include "CatalogCommandsTest.moc"
