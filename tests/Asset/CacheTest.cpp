#include "PhotoCatalog.h"

#include "Asset/cache/CacheCleanUp.h"
#include "Asset/container/CatalogFolders.h"
#include "Asset/container/ContainerAsset.h"
#include "Asset/import/FolderImportAsset.h"
#include "DbManager/BSqlQuery.h"

/// Browsed folders leave the cache when it grows too large or they too old; the photos stay.
class CacheTest : public QObject
{
    Q_OBJECT

private slots:
    void onlyWhatIsDueGoes_data();
    void onlyWhatIsDueGoes();
    void foldersAreMeasured();
};

void CacheTest::onlyWhatIsDueGoes_data()
{
    QTest::addColumn<QMap<QString, int>>("preferences");
    QTest::addColumn<QStringList>("left");
    QTest::newRow("young and small") << QMap<QString, int>{} << QStringList{"new", "old"};
    QTest::newRow("too old") << QMap<QString, int>{{"time", 2}, {"timeUnits", 1}} << QStringList{"new"};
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
        QVERIFY(QDir().mkpath(photos.file(name)));
        photos.addPhoto(name + "/a.jpg");
        const AssetPtr<ContainerAsset> shown = CatalogFolders::make("__CATALOG_ROOT__/assets" + photos.file(name), cache.index, true);
        ImportSettings settings;
        settings.moveCopy = ImportSettings::AddInPlace;
        settings.importPath = photos.file(name);
        settings.libraryID = shown->dbId().id;
        settings.libraryUuid = cache.guid.toString();
        const QUuid job = QUuid::createUuid();
        CatalogTables::instance().importJobTable.createJob({job, 0, cache.guid, true, settings.toString()}, job);
        QCOMPARE(PhotoCatalog::load(BaseAssetPtr(new FolderImportAsset(job))), 0);
        const QString folder = shown->pathAsset()->folder() + "/.cache.noindex";
        QVERIFY(QDir().mkpath(folder));
        QFile preview(folder + "/x.prv.noindex");
        QVERIFY(preview.open(QIODevice::WriteOnly) && preview.write(QByteArray(700000, 'x')) > 0);
        previews.insert(name, preview.fileName());
        BSqlQuery query(cache.index, true);
        const QDateTime viewed = QDateTime::currentDateTime().addDays(name == QLatin1String("old") ? -20 : -1);
        QVERIFY(query.exec("UPDATE ContainerInfo SET viewed = ? WHERE id = ?", {viewed.toString("yyyy-MM-dd HH:mm:ss.zzz"), shown->dbId().id}));
    }
    preferences.insert("runsSinceClean", 1);
    if (!preferences.contains("time"))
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
    }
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
    QVERIFY(availableDiskSpace(folder.path()) > 0);
    QCOMPARE(availableDiskSpace(folder.filePath("none")), 0);
}

GLINTMARK_TEST(CacheTest)
#include "CacheTest.moc"
