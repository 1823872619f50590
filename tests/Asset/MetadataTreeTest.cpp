#include "PhotoCatalog.h"

#include "Asset/cache/CacheCleanUp.h"
#include "Asset/container/CatalogFolders.h"
#include "Asset/container/ContainerAsset.h"
#include "Asset/metadata/FiledMetadata.h"
#include "Asset/metadata/MetaDataPathCache.h"
#include "Asset/metadata/MetadataTree.h"
#include "Asset/query/MetaCountingAsset.h"
#include "Asset/query/NContainerAsset.h"
#include "catalog/connections/BSqlQuery.h"
#include "tasks/requestors/AssetRequestor.h"

#include <QTextStream>

#include <thread>

/// The metadata tree of a catalog: its nodes, the versions listed under them, and the notifications about changes.
class MetadataTreeTest : public QObject
{
    Q_OBJECT

private slots:
    void init() { m_photos = std::make_unique<PhotoCatalog>(); }
    void cleanup() { m_photos.reset(); }

    void nodesFollowTheirCatalog();
    void versionsAreFiled();
    void threadsFileAVersionOnce();
    void valuesHaveTheirPlaces();
    void keywordListsKeepTheirLevels();
    void photosOfAllCatalogsAreCounted();

private:
    static constexpr DbIndex catalog = PhotoCatalog::catalog;

    static AssetPtr<MetaDataAsset> node(const QString &path)
    {
        return AssetManager::instance()->getAsset("Root of All Meta" + path, "metadata", DbID{catalog, 0});
    }
    static DbID addPath(const QString &path)
    {
        MetaTableItem item;
        item.path = "Root of All Meta" + path;
        item.type = "KW";
        CatalogTables::instance().metaDataTable.addPath(item, catalog);
        return item.id;
    }
    static BrowseTableItem rowFor(quint64 version, const QString &value)
    {
        BrowseTableItem row;
        row.childID = {catalog, version};
        row.value = value;
        return row;
    }
    struct Follower : AssetRequestor
    {
        ~Follower()
        {
            for (const BaseAssetPtr &asset : followed)
                removeAsset(asset);
        }
        void follow(const AssetPtr<MetaDataAsset> &node)
        {
            followed += node;
            addAsset(node, 0);
        }
        void metaChildrenAdded(const AssetPtr<MetaDataAsset> &node, const QList<ContainerChildItem> &items) override { note(node, '^', items); }
        void metaVersionsAdded(const AssetPtr<MetaDataAsset> &node, const QList<ContainerChildItem> &items) override { note(node, '+', items); }
        void metaVersionsRemoved(const AssetPtr<MetaDataAsset> &node, const QList<ContainerChildItem> &items) override { note(node, '-', items); }
        void note(const AssetPtr<MetaDataAsset> &node, char sign, const QList<ContainerChildItem> &items)
        {
            news += node->item().getLastNameInPath() + QLatin1Char(sign) + QString::number(items.size());
        }
        QList<BaseAssetPtr> followed;
        QStringList news;
    };

    std::unique_ptr<PhotoCatalog> m_photos;
};

void MetadataTreeTest::nodesFollowTheirCatalog()
{
    const AssetPtr<MetaDataAsset> keywords = node(";Keywords"), animals = node(";Keywords;Animals");
    QCOMPARE(PhotoCatalog::load(keywords), 0);
    QCOMPARE(keywords->type(), BString("KW"));
    QCOMPARE(PhotoCatalog::load(animals), 3);
    QCOMPARE(MetaDataPathCache::metaId(catalog, ";Keywords;Animals"), 0);
    Follower follower;
    follower.follow(keywords);

    const DbID dogs = addPath(";Keywords;Animals;Dogs");
    QTRY_COMPARE(follower.news, QStringList{"Keywords^1"});
    QCOMPARE(PhotoCatalog::load(animals), 0);
    QCOMPARE(animals->childCount(), 1);
    QCOMPARE(animals->parentNode().get(), keywords.get());
    const MetaChildItem child = keywords->children().value(0);
    QCOMPARE(child.name + ' ' + child.type, "Animals KW");
    QCOMPARE(child.id, animals->dbId());
    QCOMPARE(MetaDataPathCache::metaId(catalog, ";Keywords;Animals;Dogs"), dogs.id);
    QCOMPARE(MetaDataPathCache::metaId(99, ";Keywords"), 0);
    QCOMPARE(MetaDataAsset::pathFromID(dogs), BString("Root of All Meta;Keywords;Animals;Dogs"));
    QCOMPARE(AssetManager::instance()->getAsset(dogs).get(), static_cast<Asset *>(node(";Keywords;Animals;Dogs").get()));
}

void MetadataTreeTest::versionsAreFiled()
{
    addPath(";Keywords;Animals;Dogs");
    const AssetPtr<MetaDataAsset> animals = node(";Keywords;Animals"), root = node("");
    QCOMPARE(PhotoCatalog::load(animals), 0);
    QCOMPARE(PhotoCatalog::load(root), 0);
    Follower follower;
    follower.follow(animals);
    follower.follow(root);

    MetaDataAsset::Associations added, removed;
    QList<BrowseTableItem> rows{rowFor(1, "Dogs"), rowFor(2, "Dogs")};
    QVERIFY(animals->addVersions(rows, true, &added));
    QVERIFY(rows[0].hid.isValid() && rows[1].id == animals->dbId());
    QCOMPARE(animals->versionCount(), 2);
    QCOMPARE(added.value(animals->dbId()).versions.size(), 2);
    QVERIFY(animals->removeVersions({rowFor(1, {}), rowFor(77, {})}, true, &removed));
    QCOMPARE(animals->versionCount(), 1);
    QCOMPARE(removed.value(animals->dbId()).versions.value(0).hid, rows[0].hid);

    QVERIFY(animals->notifyVersionsAdded(removed.first()));
    QTRY_COMPARE(follower.news, (QStringList{"Animals+2", "Animals-1", "Animals+1", "Root of All Meta+1"}));
}

/// After a sidecar was read, for instance, its reader and the writer of the settings file the version at the same time.
void MetadataTreeTest::threadsFileAVersionOnce()
{
    FiledMetadata::Nodes nodes;
    FiledMetadata::ofVersion(OptionList(true), {catalog, 1}, nodes);
    std::vector<std::thread> threads;
    for (int i = 0; i < 4; ++i)
        threads.emplace_back([&nodes] { MetadataTree::refile({catalog, 1}, nodes); });
    for (std::thread &thread : threads)
        thread.join();
    BSqlQuery query(catalog, false);
    QVERIFY(query.exec("SELECT count(*), count(DISTINCT id || ' ' || value) FROM Browse WHERE remove = 0") && query.next());
    QVERIFY(query.number(0) > 0);
    QCOMPARE(query.number(0), query.number(1));
}

void MetadataTreeTest::valuesHaveTheirPlaces()
{
    OptionList options(true);
    options.setString("keywordlist", 0, "Animals;Dogs, ,Travel,;;");
    options.setString("Date", 0, "2010-05-04T12:34:56");
    options.setString("rights", 0, "en-US|Free to use");
    options.setInt("rating", 0, 3);
    FiledMetadata::Nodes nodes;
    FiledMetadata::ofVersion(options, {catalog, 5}, nodes);
    QStringList places;
    for (const auto &[path, node] : nodes.asKeyValueRange())
        for (const BrowseTableItem &row : node.versions)
            places += path.mid(17) + '=' + row.value + (row.implied ? "*" : "");
    places.sort();
    QCOMPARE(places, (QStringList{"Color Label=0", "EXIF;Date/Time;2010;05;04=12", "EXIF;Date/Time;2010;05=04*", "EXIF;Date/Time;2010=05*",
                                  "EXIF;Date/Time=2010*", "EXIF=Date/Time*", "IPTC;Status;rights=Free to use", "IPTC;Status=rights*",
                                  "IPTC=Status*", "Keywords;Animals=Dogs", "Keywords=Animals*", "Keywords=Travel", "Rating=3", "Tag=0"}));
}

void MetadataTreeTest::keywordListsKeepTheirLevels()
{
    QString list = "Animals\n\tDogs\n\t\tBig  ones\n\tCats\n\nPlants\n\t\t\tRoses\n\nSea; Fish\nOil, water\nA\n\tB\n\n\tC\nD\n\tE\n\t\n\tF\n";
    QTextStream stream(&list);
    QVERIFY(MetadataTree::importKeywords(stream, {}));
    BSqlQuery query(catalog, false);
    QVERIFY(query.exec("SELECT path FROM MetaData WHERE path LIKE 'Root of All Meta;Keywords;%' ORDER BY path"));
    QStringList paths;
    while (query.next())
        paths += query.text(0).mid(26);
    QCOMPARE(paths, (QStringList{"A", "A;B", "A;B;C", "Animals", "Animals;Cats", "Animals;Dogs", "Animals;Dogs;Big ones", "D", "D;E", "D;F", "Oil / water", "Plants", "Plants;Roses", "Sea", "Sea;Fish"}));
    QVERIFY(!MetadataTree::importKeywords(stream, {catalog, 999999}));
}

void MetadataTreeTest::photosOfAllCatalogsAreCounted()
{
    DbManager &manager = *DbManager::instance();
    const QString folder = m_photos->user().file("other");
    QVERIFY(QDir().mkpath(folder));
    const DbIndex other = manager.open("Other", "Other", QUuid::createUuid(), folder, false, false, true);
    manager.mount(other);
    const auto file = [](DbIndex index, const char *path, const char *value, const QList<quint64> &versions) {
        MetaTableItem node;
        node.path = QLatin1String("Root of All Meta") + path;
        node.type = "KW";
        QList<BrowseTableItem> rows;
        QVERIFY(CatalogTables::instance().metaDataTable.addPath(node, index));
        for (const quint64 version : versions) {
            rows += rowFor(version, value);
            rows.last().childID.db = index;
        }
        QVERIFY(CatalogTables::instance().browseTable.addVersions(node.id, rows, false));
    };
    file(catalog, ";Keywords", "Animals", {1, 2, 2}); // version 2 has two keywords below this one
    file(catalog, ";Keywords", "10", {1});
    file(catalog, ";Keywords", "9", {3});
    file(catalog, ";Keywords;Animals", "Dogs", {2});
    file(other, ";Keywords", "Animals", {1});
    file(other, ";Keywords", "zoo", {1, 2, 3});

    QVERIFY(MetaDataPathCache::metaId(catalog, ";Keywords;Animals") > 0);
    QCOMPARE(MetaDataPathCache::metaId(other, ";Keywords;Animals"), 0); // has nothing below it

    const AssetPtr<MetaCountingAsset> counter(new MetaCountingAsset);
    const auto counted = [&counter](const QString &path) {
        if (const int error = PhotoCatalog::load(counter))
            return QString::number(error);
        const MetaCountingAsset::Node node = counter->counts()->value(path);
        QStringList texts{node.type};
        for (const MetaCountingAsset::Value &value : node.values)
            texts += QString("%1=%2%3").arg(value.name).arg(value.count).arg(value.hasChildren ? "..." : "");
        return texts.join(' ');
    };
    counter->addPath({});
    counter->addPath(";Keywords");
    QTRY_COMPARE(counted(";Keywords"), "KW 9=1 10=1 Animals=3... zoo=3");
    QTRY_COMPARE(counted(";Keywords;Animals"), "");
    QTRY_VERIFY2(counted({}).contains(" Keywords=0... "), qPrintable(counted({})));
    counter->addPath(";Keywords;Animals");
    QTRY_COMPARE(counted(";Keywords;Animals"), "KW Dogs=1");
    counter->removePath(";Keywords"); // expanded nodes below it aren't visible
    counter->restartAsset();
    QTRY_COMPARE(counted(";Keywords;Animals"), "");
    counter->addPath(";Keywords");

    // Counts only the photos that are shown. The other catalog has a photo with the same number.
    const AssetPtr<ContainerAsset> trip = CatalogFolders::make("__CATALOG_ROOT__/assets/trip", catalog, false);
    ContainerChildItem second;
    second.childID = {catalog, 2};
    second.type = ContainerChildItem::Version;
    QList<ContainerChildItem> entries{second};
    QVERIFY(trip->addChildren(entries, false, true));
    const AssetPtr<NContainerAsset> shown(new NContainerAsset);
    const AssetPtr<ContainerAsset> there = CatalogFolders::make("__CATALOG_ROOT__/assets/trip", other, false);
    entries = {second};
    entries[0].childID = {other, 1};
    QVERIFY(there->addChildren(entries, false, true));
    shown->initialize({}, QList<DbID>{trip->dbId(), there->dbId()}, false);
    QCOMPARE(PhotoCatalog::load(shown), 0);
    counter->setContainer(shown);
    QTRY_COMPARE(counted(";Keywords"), "KW Animals=2... zoo=1");
}

GLINTMARK_TEST(MetadataTreeTest)
#include "MetadataTreeTest.moc"
