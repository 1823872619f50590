#include "PhotoCatalog.h"

#include "Asset/cache/CacheCleanUp.h"
#include "Asset/container/CatalogFolders.h"
#include "Asset/container/ContainerAsset.h"
#include "Asset/import/FolderImportAsset.h"
#include "catalog/connections/BSqlQuery.h"
#include "catalog/tables/MasterRows.h"

#include <QStorageInfo>

/// Browsed folders are removed from the cache when it is too large or they are too old. The photos on the disk stay.
class CacheTest : public QObject
{
    Q_OBJECT

private slots:
    void onlyWhatIsDueGoes_data();
    void onlyWhatIsDueGoes();
    void theOldestGoFirst();
    void stacksStayAsLongAsTheirFolder();
    void settingsThatStandNowhereElseStay();
    void foldersAreMeasured();

private:
    /// Adds a new folder with one photo to the cache.
    static AssetPtr<ContainerAsset> browse(PhotoCatalog &photos, const QString &name);
    static void setViewed(quint64 container, int daysAgo)
    {
        const QDateTime viewed = QDateTime::currentDateTime().addDays(-daysAgo);
        BSqlQuery(DbManager::s_tmpDb, true).exec("UPDATE ContainerInfo SET viewed = ? WHERE id = ?", {viewed.toString("yyyy-MM-dd HH:mm:ss.zzz"), container});
    }
    static quint64 number(const QString &sql)
    {
        BSqlQuery query(DbManager::s_tmpDb, false);
        return query.exec(sql) && query.next() ? query.number(0) : ~0ull;
    }
};

AssetPtr<ContainerAsset> CacheTest::browse(PhotoCatalog &photos, const QString &name)
{
    const DbSpec cache = DbManager::instance()->spec(DbManager::s_tmpDb);
    QDir().mkpath(photos.file(name));
    photos.addPhoto(name + "/a.jpg");
    const AssetPtr<ContainerAsset> shown = CatalogFolders::make("__CATALOG_ROOT__/assets" + photos.file(name), cache.index, true);
    ImportSettings settings;
    settings.moveCopy = ImportSettings::AddInPlace;
    settings.importPath = photos.file(name);
    settings.libraryID = shown->dbId().id;
    settings.libraryUuid = cache.guid.toString();
    const QUuid job = QUuid::createUuid();
    CatalogTables::instance().importJobTable.createJob({job, 0, cache.guid, true, settings.toString()}, job);
    return PhotoCatalog::load(BaseAssetPtr(new FolderImportAsset(job))) == 0 ? shown : nullptr;
}

void CacheTest::onlyWhatIsDueGoes_data()
{
    QTest::addColumn<QMap<QString, int>>("preferences");
    QTest::addColumn<QStringList>("left");
    QTest::newRow("as the program comes") << QMap<QString, int>{} << QStringList{"new"};
    QTest::newRow("young and small") << QMap<QString, int>{{"time", 21}} << QStringList{"new", "old"};
    QTest::newRow("not yet by weeks") << QMap<QString, int>{{"time", 3}, {"timeUnits", 1}} << QStringList{"new", "old"};
    QTest::newRow("too old") << QMap<QString, int>{{"time", 2}, {"timeUnits", 1}} << QStringList{"new"};
    QTest::newRow("too old by days") << QMap<QString, int>{{"time", 19}} << QStringList{"new"};
    QTest::newRow("not yet by months") << QMap<QString, int>{{"time", 1}, {"timeUnits", 2}} << QStringList{"new", "old"};
    QTest::newRow("no limit of age") << QMap<QString, int>{{"time", 0}} << QStringList{"new", "old"};
    QTest::newRow("no room at all") << QMap<QString, int>{{"sizeLimit", 0}} << QStringList{};
    QTest::newRow("not due yet") << QMap<QString, int>{{"sizeLimit", 0}, {"sessions", 3}} << QStringList{"new", "old"};
    QTest::newRow("never") << QMap<QString, int>{{"sizeLimit", 0}, {"sessions", 0}} << QStringList{"new", "old"};
}

void CacheTest::onlyWhatIsDueGoes()
{
    using Numbers = QMap<QString, int>;
    QFETCH(Numbers, preferences);
    QFETCH(QStringList, left);
    PhotoCatalog photos;
    const DbSpec cache = DbManager::instance()->spec(DbManager::s_tmpDb);
    QMap<QString, QString> previews;
    for (const QString name : {"old", "new"}) {
        const AssetPtr<ContainerAsset> shown = browse(photos, name);
        QVERIFY(shown);
        const QString folder = shown->pathAsset()->folder() + "/.cache.noindex";
        QVERIFY(QDir().mkpath(folder));
        QFile preview(folder + "/x.prv.noindex");
        QVERIFY(preview.open(QIODevice::WriteOnly) && preview.write(QByteArray(700000, 'x')) > 0);
        previews.insert(name, preview.fileName());
        setViewed(shown->dbId().id, name == QLatin1String("old") ? 20 : 1);
    }
    preferences.insert("runsSinceClean", 1);
    if (preferences.contains("sizeLimit"))
        preferences.insert("time", 30);
    for (const auto &[name, value] : preferences.asKeyValueRange())
        globals->settings.setValue("Preferences/Cache/" + name, value);

    QCOMPARE(reduceCache(cache), left.size() < 2);
    QCOMPARE(globals->settings.value("Preferences/Cache/runsSinceClean").toInt(), left.size() < 2 ? 0 : 1);
    BSqlQuery query(cache.index, false);
    QVERIFY(query.exec("SELECT nodeName FROM MasterFile JOIN Paths ON Paths.id = pathID JOIN Version ON masterID = MasterFile.id ORDER BY nodeName"));
    QStringList there;
    while (query.next())
        there += query.text(0);
    QCOMPARE(there, left);
    for (const QString name : {"old", "new"}) {
        QCOMPARE(QFile::exists(previews[name]), left.contains(name));
        QVERIFY(QFile::exists(photos.file(name + "/a.jpg")));
        QCOMPARE(number("SELECT count(*) FROM ContainerInfo JOIN Paths ON Paths.id = pathID WHERE nodeName = '" + name + "'"), left.count(name));
    }
    QCOMPARE(number("SELECT count(*) FROM Container WHERE type = 4 AND childID NOT IN (SELECT id FROM ContainerInfo)"), 0);
    QCOMPARE(number("SELECT count(*) FROM Settings WHERE id NOT IN (SELECT settingID FROM Version UNION SELECT importSettingID FROM Version)"), 0);
}

/// Only as many folders are removed as needed to make the cache small enough. About six photos take a megabyte.
void CacheTest::theOldestGoFirst()
{
    PhotoCatalog photos;
    const DbSpec cache = DbManager::instance()->spec(DbManager::s_tmpDb);
    for (const auto &[name, daysAgo] : {std::pair("edited", 7), {"new", 1}, {"old", 3}, {"older", 5}}) {
        const AssetPtr<ContainerAsset> shown = browse(photos, name);
        QVERIFY(shown);
        for (int copy = 0; copy < 4; ++copy)
            QVERIFY(BSqlQuery(cache.index, true).exec("INSERT INTO Container (id, childID, userOrder, name, type, master, isStack, remove) SELECT id, childID, userOrder, name, type, "
                                                      "master, isStack, remove FROM Container WHERE type = 2 AND id = ? LIMIT 1", {shown->dbId().id}));
        setViewed(shown->dbId().id, daysAgo);
    }
    QVERIFY(BSqlQuery(cache.index, true).exec("UPDATE Settings SET modifiedDate = '2026' WHERE id = (SELECT settingID FROM Version ORDER BY id LIMIT 1)"));
    QFile previews(cache.folder + "/previews");
    QVERIFY(previews.open(QIODevice::WriteOnly) && previews.resize(3 << 20));
    globals->settings.setValue("Preferences/Cache/runsSinceClean", 1);
    globals->settings.setValue("Preferences/Cache/sizeLimit", int(folderSize() >> 20) - 1);
    QVERIFY(reduceCache(cache));
    // With edits that are stored only here; removing them would free no space.
    QCOMPARE(number("SELECT count(*) FROM Version"), 2);
    QCOMPARE(number("SELECT count(*) FROM ContainerInfo JOIN Paths ON Paths.id = pathID WHERE nodeName = 'new'"), 1);

    // Unused space inside the databases doesn't count
    const quint64 size = folderSize();
    QVERIFY(BSqlQuery(cache.index, true).exec("INSERT INTO Thumb (remove, thumb) VALUES (1, zeroblob(5000000))"));
    QVERIFY(folderSize() > size + 4'900'000);
    QVERIFY(BSqlQuery(cache.index, true).exec("DELETE FROM Thumb WHERE remove = 1"));
    QVERIFY(folderSize() < size + 100'000);
}

void CacheTest::stacksStayAsLongAsTheirFolder()
{
    PhotoCatalog photos;
    const DbSpec cache = DbManager::instance()->spec(DbManager::s_tmpDb);
    const auto cleanUp = [&cache] {
        globals->settings.setValue("Preferences/Cache/runsSinceClean", 1);
        reduceCache(cache);
        return number("SELECT count(*) FROM Version");
    };
    const AssetPtr<ContainerAsset> folder = browse(photos, "trip");
    QVERIFY(folder);
    ContainerItem stack;
    stack.parentID = folder->dbId();
    QVERIFY(CatalogTables::instance().containerInfoTable.addItem(stack, IDTable::Container, cache.index));
    QVERIFY(BSqlQuery(cache.index, true).exec("UPDATE Container SET id = ? WHERE type = 2", {stack.id.id}));

    setViewed(stack.id.id, 20); // an old stack in a folder that was viewed recently
    QCOMPARE(cleanUp(), 1);
    QVERIFY(BSqlQuery(cache.index, true).exec("UPDATE ContainerInfo SET viewed = NULL"));
    QCOMPARE(cleanUp(), 1); // a folder of unknown age stays
    setViewed(folder->dbId().id, 20);
    QCOMPARE(cleanUp(), 0);
}

/// Edits of photos whose sidecar can't be written survive a clean-up of the cache, and a
/// user who discards interrupted work after a crash.
void CacheTest::settingsThatStandNowhereElseStay()
{
    PhotoCatalog photos;
    for (const QString name : {"edited", "seen"}) {
        const AssetPtr<ContainerAsset> shown = browse(photos, name);
        QVERIFY(shown);
        setViewed(shown->dbId().id, 20);
    }
    const auto setModified = [](const QString &date) {
        return BSqlQuery(DbManager::s_tmpDb, true).exec("UPDATE Settings SET modifiedDate = ? WHERE id = (SELECT settingID FROM Version ORDER BY id LIMIT 1)", {date});
    };
    QVERIFY(setModified("2026-01-01 00:00:00.000"));
    const auto cleanUp = [] {
        globals->settings.setValue("Preferences/Cache/runsSinceClean", 1);
        reduceCache(DbManager::instance()->spec(DbManager::s_tmpDb));
        return number("SELECT count(*) FROM Version");
    };
    const auto startWithoutOldWork = [&photos] {
        photos.user().start("user", [] { globals->rebuildCacheDb = true; });
        return number("SELECT count(*) FROM Version");
    };
    QCOMPARE(cleanUp(), 1);
    // Still listed in its folder.
    QCOMPARE(number("SELECT count(*) FROM Container C JOIN ContainerInfo I ON I.id = C.id WHERE C.type = 2"), 1);
    MasterRows::EntryChanges changes; // also while their files are missing
    QVERIFY(MasterRows::setAside({{DbManager::s_tmpDb, number("SELECT masterID FROM Version")}}, true, &changes));
    QCOMPARE(cleanUp(), 1);
    photos.stop();
    QCOMPARE(startWithoutOldWork(), 1);
    QVERIFY(setModified("")); // as if they had been written to a sidecar
    QCOMPARE(startWithoutOldWork(), 0);
    photos.user().stop();
}

void CacheTest::foldersAreMeasured()
{
    QTemporaryDir folder;
    QVERIFY(QDir(folder.path()).mkdir(".below"));
    QFile file(folder.filePath(".below/.hidden"));
    QVERIFY(file.open(QIODevice::WriteOnly) && file.write(QByteArray(100, 'x')) == 100);
    file.close();
    QVERIFY(QFile::link(folder.path(), folder.filePath(".below/back")));
    const quint64 link = quint64(QFileInfo(folder.filePath(".below/back")).size());
    QVERIFY(folderSize(folder.path(), 5) - 4201 <= link);
    const quint64 megabytes = availableDiskSpace(folder.path());
    // Other programs may write at the same time.
    const quint64 now = quint64(QStorageInfo(folder.path()).bytesAvailable()) >> 20;
    QVERIFY(megabytes > now / 2 && megabytes < now * 2);
    QCOMPARE(availableDiskSpace(folder.filePath("none")), 0);
}

GLINTMARK_TEST(CacheTest)
#include "CacheTest.moc"
