#include "PhotoCatalog.h"

#include "Asset/container/CatalogFolders.h"
#include "Asset/container/ContainerAsset.h"
#include "Asset/container/PathAllocator.h"
#include "Asset/container/SnooperHub.h"
#include "catalog/RefusedRows.h"
#include "catalog/connections/BSqlQuery.h"
#include "tasks/assets/Sweeper.h"

#include <thread>

/// Folders and stacks of a catalog, and the notifications about their entries.
class ContainersTest : public QObject
{
    Q_OBJECT

private slots:
    void init() { m_photos = std::make_unique<PhotoCatalog>(); }
    void cleanup() { m_photos.reset(); }

    void foldersAreMadeOnce();
    void removedFoldersComeBack();
    void ringsOfFoldersLeadNowhere();
    void referencesLeadToTheRealFolders();
    void entriesFollowWhatIsStored();
    void snoopersMayComeAndGo();

private:
    static constexpr DbIndex catalog = PhotoCatalog::catalog;

    static int containersOf(const QString &path)
    {
        const AssetPtr<PathAsset> folder = PathAllocator::instance()->findAsset(path, catalog);
        BSqlQuery query(catalog, false);
        query.exec("SELECT count(*) FROM ContainerInfo WHERE pathID = ? AND remove = 0", {folder->dbId().id});
        return query.next() ? int(query.number(0)) : -1;
    }
    static ContainerChildItem entryFor(quint64 version)
    {
        ContainerChildItem entry;
        entry.childID = {catalog, version};
        entry.type = ContainerChildItem::Version;
        return entry;
    }

    std::unique_ptr<PhotoCatalog> m_photos;
};

namespace {

struct Listener : ContainerSnooper
{
    void snoopedContainerChildrenAdded(const AssetPtr<ContainerAsset> &container, const QList<ContainerChildItem> &children) override
    {
        for (const ContainerChildItem &child : children)
            news += QStringLiteral("%1 +%2").arg(container->getLastNameInPath()).arg(child.childID.id);
    }
    void snoopedContainerChildrenRemoved(const AssetPtr<ContainerAsset> &container, const QList<ContainerChildItem> &children) override
    {
        for (const ContainerChildItem &child : children)
            news += QStringLiteral("%1 -%2").arg(container->getLastNameInPath()).arg(child.childID.id);
    }
    QStringList news;
};

}

void ContainersTest::foldersAreMadeOnce()
{
    Listener listener;
    std::vector<std::thread> threads;
    std::atomic<int> made{0};
    for (int i = 0; i < 4; ++i)
        threads.emplace_back([&] { made += bool(CatalogFolders::make("__CATALOG_ROOT__/assets/2010/05", catalog, false)); });
    for (std::thread &thread : threads)
        thread.join();
    QCOMPARE(made.load(), 4);
    QCOMPARE(containersOf("__CATALOG_ROOT__/assets/2010"), 1);
    QCOMPARE(containersOf("__CATALOG_ROOT__/assets/2010/05"), 1);
    QCOMPARE(containersOf("__CATALOG_ROOT__/assets"), 1);
    QVERIFY(QDir(DbManager::instance()->spec(catalog).folder + "/assets/2010/05").exists());

    const AssetPtr<ContainerAsset> month = CatalogFolders::make("__CATALOG_ROOT__/assets/2010//05/", catalog, true);
    QCOMPARE(month->item().reference.id, 0); // unchanged
    QCOMPARE(month->pathName(), BString("__CATALOG_ROOT__/assets/2010/05"));
    QCOMPARE(ContainerAsset::pathFromID(month->dbId()), month->pathName());
    const AssetPtr<ContainerAsset> year = month->parentContainer();
    QCOMPARE(year->item().childItemMap().size(), 1);
    QCOMPARE(year->item().childItemMap().first().childID, month->dbId());
    QCOMPARE(year->parentContainer()->dbId(), (DbID{catalog, 1}));
    QCOMPARE(AssetManager::instance()->getAsset(month->dbId()).get(), static_cast<Asset *>(month.get()));
    AssetHub::instance()->runAll();
    QVERIFY(listener.news.contains(QStringLiteral("2010 +%1").arg(month->dbId().id)));

    QVERIFY(!CatalogFolders::make({}, catalog, false));
    QVERIFY(!CatalogFolders::make("/home", catalog, false));
}

void ContainersTest::removedFoldersComeBack()
{
    const QString path = "__CATALOG_ROOT__/assets/Trip";
    const DbID id = CatalogFolders::make(path, catalog, false)->dbId();
    for (const bool isInMemory : {true, false}) {
        if (!isInMemory) {
            m_photos->stop();
            m_photos->start();
        }
        QVERIFY(CatalogTables::instance().containerInfoTable.removeID(id));
        QVERIFY(BSqlQuery(catalog, true).exec("UPDATE Container SET remove = 1 WHERE childID = ?", {id.id}));
        QCOMPARE(CatalogFolders::make(path, catalog, false)->dbId(), id); // otherwise undo would create a second one
        QCOMPARE(containersOf(path), 1);
        BSqlQuery entries(catalog, false);
        QVERIFY(entries.exec("SELECT group_concat(remove) FROM Container WHERE childID = ?", {id.id}) && entries.next());
        QCOMPARE(entries.text(0), "0"); // no second entry
    }
}

void ContainersTest::ringsOfFoldersLeadNowhere()
{
    BSqlQuery query(catalog, true);
    QVERIFY(query.exec("INSERT INTO Paths (id, nodeName, parentID, remove) VALUES (9001, 'itself', 9001, 0), (9002, 'a', 9003, 0), (9003, 'b', 9002, 0), "
                       "(9004, 'below', 9003, 0)"));
    for (const quint64 id : {9001, 9002, 9004})
        QVERIFY(!PathAllocator::instance()->findAsset(DbID{catalog, id}));
}

void ContainersTest::referencesLeadToTheRealFolders()
{
    const AssetPtr<PathAsset> real = m_photos->folder();
    const AssetPtr<ContainerAsset> shown = CatalogFolders::make("__CATALOG_ROOT__/assets" + m_photos->photos(), catalog, true);
    CatalogFolders::linkToSource(shown->pathAsset(), real);
    QCOMPARE(shown->item().reference, real->dbId());
    QCOMPARE(shown->parentContainer()->item().reference, real->parentFolder()->dbId());
    ContainerItem root;
    root.id = {catalog, 1};
    QVERIFY(CatalogTables::instance().containerInfoTable.getItem(root));
    QCOMPARE(root.reference.id, 0);
}

void ContainersTest::entriesFollowWhatIsStored()
{
    const AssetPtr<ContainerAsset> folder = CatalogFolders::make("__CATALOG_ROOT__/assets/a", catalog, false);
    const AssetPtr<ContainerAsset> other = CatalogFolders::make("__CATALOG_ROOT__/assets/b", catalog, false);
    AssetHub::instance()->runAll();
    Listener listener;
    QList<ContainerChildItem> entries{entryFor(7001), entryFor(7002), entryFor(7003)};
    QVERIFY(folder->addChildren(entries, false, true));
    QCOMPARE(folder->getTopItem().childID.id, 7001);
    folder->changeItem([](ContainerItem &item) { item.topItemID = {catalog, 7002}; });
    QCOMPARE(folder->getTopItem().childID.id, 7002);

    // One entry moves
    QList<ContainerChildItem> moved{entries.last()};
    QVERIFY(other->addChildren(moved, false, false));
    folder->removeChildrenRefs(moved, true);
    ContainerChildItem found;
    found.hid = moved.first().hid;
    QVERIFY(!folder->getChildByHid(found) && other->getChildByHid(found));
    QCOMPARE(found.childID.id, 7003);
    AssetHub::instance()->runAll();
    QCOMPARE(listener.news, (QStringList{"a +7001", "a +7002", "a +7003", "a -7003"}));

    // An addition that the database refuses changes nothing
    QVERIFY(refuseRows({catalog, true}, "Container", "childID = 7005"));
    QList<ContainerChildItem> refused{entryFor(7004), entryFor(7005)};
    QVERIFY(!folder->addChildren(refused, false, true));
    QVERIFY(acceptRows({catalog, true}));
    QCOMPARE(folder->item().childItemMap().size(), 2);
    ContainerItem stored;
    stored.id = folder->dbId();
    QVERIFY(CatalogTables::instance().containerTable.getItem(stored));
    QCOMPARE(stored.childItemMap().size(), 2);

    QVERIFY(folder->removeAllChildren());
    stored.clearChildren();
    CatalogTables::instance().containerTable.getItem(stored);
    QVERIFY(stored.childItemMap().isEmpty() && folder->item().childItemMap().isEmpty());
}

void ContainersTest::snoopersMayComeAndGo()
{
    struct Counter : StackSnooper
    {
        void snoopedStackStateChanged(const DbID &, bool) override
        {
            ++told;
            next.reset(); // would be notified after this one
            late = std::make_unique<StackSnooper>();
        }
        int told = 0;
        std::unique_ptr<Counter> next;
        std::unique_ptr<StackSnooper> late;
    } first;
    first.next = std::make_unique<Counter>();
    SnooperHub::postStackStateChanged({catalog, 5}, true);
    SnooperHub::postStackStateChanged({catalog, 5}, false);
    QCOMPARE(first.told, 2);
}

GLINTMARK_TEST(ContainersTest)
#include "ContainersTest.moc"
