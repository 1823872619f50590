#include "PhotoCatalog.h"

#include "Asset/container/CatalogFolders.h"
#include "Asset/container/ContainerAsset.h"
#include "Asset/container/SnooperHub.h"
#include "Asset/query/ItemSizeTable.h"
#include "Asset/query/NContainerAllocator.h"
#include "Asset/query/NContainerAsset.h"
#include "catalog/connections/BSqlQuery.h"
#include "settings/store/SettingsTables.h"
#include "tasks/requestors/AssetRequestor.h"

#include <QSignalSpy>

/// Queries: which photos of a catalog they return, and how they follow changes.
class QueriesTest : public QObject
{
    Q_OBJECT

private slots:
    void init();
    void cleanup();

    void conditionsAreJoined();
    void containersShowWhatLiesInThem_data();
    void containersShowWhatLiesInThem();
    void changesComeByThemselves();
    void photosStayWhenTheyAreStacked();
    void conditionsDecideAgainAfterEdits();
    void whoGoesHearsNothing();
    void failedStatementsLoseNothing();
    void itemsHaveTheirSizes();

private:
    static constexpr DbIndex catalog = PhotoCatalog::catalog;

    /// Follows a query and records the ids of its results.
    struct View : AssetRequestor
    {
        explicit View(const AssetPtr<NContainerAsset> &query) : query(query) { addAsset(query, 0); }
        ~View() { removeAsset(query); }
        using AssetRequestor::containerChildrenAdded;
        using AssetRequestor::containerChildrenRemoved;
        void containerChildrenAdded(const AssetPtr<NContainerAsset> &, const QList<QPair<HID, DbID>> &items) override
        {
            for (const auto &[hid, child] : items)
                shown += child.id;
        }
        void containerChildrenRemoved(const AssetPtr<NContainerAsset> &, const QList<QPair<HID, DbID>> &items) override
        {
            for (const auto &[hid, child] : items)
                shown.removeOne(child.id);
        }
        QString text()
        {
            QStringList texts;
            std::sort(shown.begin(), shown.end());
            for (const quint64 id : shown)
                texts += QString::number(id);
            return texts.join(u' ');
        }
        AssetPtr<NContainerAsset> query;
        QList<quint64> shown;
    };
    static QList<ContainerChildItem> put(const AssetPtr<ContainerAsset> &container, const QList<quint64> &versions)
    {
        QList<ContainerChildItem> entries;
        for (const quint64 version : versions) {
            ContainerChildItem entry;
            entry.childID = {catalog, version};
            entry.type = ContainerChildItem::Version;
            entries += entry;
        }
        container->addChildren(entries, false, true);
        return entries;
    }

    std::unique_ptr<PhotoCatalog> m_photos;
    AssetPtr<ContainerAsset> m_year, m_month;
};

/// 2010 holds versions 1 and 2 and a stack of 3 and 4; the folder May below it holds 5.
void QueriesTest::init()
{
    m_photos = std::make_unique<PhotoCatalog>();
    m_year = CatalogFolders::make("__CATALOG_ROOT__/assets/2010", catalog, false);
    m_month = CatalogFolders::make("__CATALOG_ROOT__/assets/2010/May", catalog, false);
    put(m_year, {1, 2});
    put(m_month, {5});
    ContainerItem stack;
    stack.parentID = m_year->dbId();
    QVERIFY(CatalogTables::instance().containerInfoTable.addItem(stack, IDTable::Container, catalog));
    ContainerChildItem shown;
    shown.childID = stack.id;
    shown.type = ContainerChildItem::Container;
    shown.isStack = true;
    QList<ContainerChildItem> entries{shown};
    QVERIFY(m_year->addChildren(entries, false, true));
    put(AssetPtr<ContainerAsset>(AssetManager::instance()->getAsset(stack.id)), {});
    const AssetPtr<ContainerAsset> stackAsset = AssetManager::instance()->getAsset(stack.id);
    PhotoCatalog::load(stackAsset);
    put(stackAsset, {3, 4});
    AssetHub::instance()->runAll();
}

void QueriesTest::cleanup()
{
    m_year.clear();
    m_month.clear();
    m_photos.reset();
}

void QueriesTest::conditionsAreJoined()
{
    const RefinementStrings one{{1, {"x=?", {7}}}}, ab{{1, {"a", {}}}, {2, {"b", {}}}}, cd{{1, {"c", {}}}, {3, {"d", {}}}};
    QCOMPARE((one & Refinement{"y=?", {8}}).value(1).text, QString("(x=?) and (y=?)"));
    QCOMPARE((one & Refinement{"y=?", {8}}).value(1).values, (QVariantList{7, 8}));
    const RefinementStrings either = ab | cd, both = ab & cd;
    QCOMPARE(either.value(1).text, QString("(a) or (c)"));
    QVERIFY(either.contains(2) && either.value(2).text.isEmpty() && either.contains(3) && either.value(3).text.isEmpty());
    QCOMPARE(both.value(1).text, QString("(a) and (c)"));
    QCOMPARE(both.value(2).text + both.value(3).text, QString("bd"));
    QVERIFY((RefinementStrings{{1, {}}}).isEmpty() && !either.isEmpty());
}

void QueriesTest::containersShowWhatLiesInThem_data()
{
    QTest::addColumn<RefinementStrings>("refinements");
    QTest::addColumn<bool>("recursive");
    QTest::addColumn<QString>("shown");
    const RefinementStrings even{{catalog, {"C.childID % ? = 0", {2}}}};
    QTest::newRow("a folder with its stacks") << RefinementStrings() << false << "1 2 3 4";
    QTest::newRow("with folders below") << RefinementStrings() << true << "1 2 3 4 5";
    QTest::newRow("some") << even << true << "2 4";
    QTest::newRow("an empty condition") << RefinementStrings{{catalog, {}}} << false << "1 2 3 4";
    QTest::newRow("another catalog's condition") << RefinementStrings{{1, {"0", {}}}} << false << "1 2 3 4";
}

void QueriesTest::containersShowWhatLiesInThem()
{
    QFETCH(RefinementStrings, refinements);
    QFETCH(bool, recursive);
    const AssetPtr<NContainerAsset> query(new NContainerAsset);
    query->initialize(refinements, QList<DbID>{m_year->dbId(), m_year->dbId()}, recursive);
    QCOMPARE(PhotoCatalog::load(query), 0);
    QFETCH(QString, shown);
    QCOMPARE(query->versionString(catalog).replace(u',', u' '), shown);
}

void QueriesTest::changesComeByThemselves()
{
    const AssetPtr<NContainerAsset> query(new NContainerAsset);
    query->initialize({}, QList<DbID>{m_year->dbId()}, false);
    QCOMPARE(query->singleContainer(), m_year->dbId());
    View view(query);
    QCOMPARE(PhotoCatalog::load(query), 0);
    QTRY_VERIFY(view.text().startsWith("1 2 3 4"));

    const QList<ContainerChildItem> more = put(m_year, {6, 7});
    QTRY_VERIFY(view.text().startsWith("1 2 3 4 6 7"));
    for (const ContainerChildItem &entry : more)
        CatalogTables::instance().containerTable.removeHID(entry.hid);
    // A container that isn't loaded yet.
    AssetPtr<ContainerAsset>(new ContainerAsset(m_year->path(), {}))->removeChildrenRefs(more, true);
    put(m_month, {8}); // not part of the results
    QTRY_VERIFY(view.text().startsWith("1 2 3 4 1"));

    query->initialize({}, QList<DbID>{m_year->dbId()}, true);
    query->reinitialized();
    QTRY_VERIFY(view.text().startsWith("1 2 3 4 5 8"));
    QCOMPARE(query->singleContainer(), DbID());
    CatalogFolders::make("__CATALOG_ROOT__/assets/2010/June", catalog, false);
    QTRY_COMPARE(view.shown.size(), 9); // including three containers
    put(CatalogFolders::make("__CATALOG_ROOT__/assets/2010/June", catalog, false), {9});
    QTRY_VERIFY(view.text().startsWith("1 2 3 4 5 8 9"));

    QSignalSpy filtered(query.get(), &NContainerAsset::refinementsChanged);
    query->initialize({}, QList<DbID>{m_month->dbId()}, true);
    query->reinitialized();
    QTRY_COMPARE(view.text(), QString("5 8"));
    QCOMPARE(query->singleContainer(), m_month->dbId()); // it has no subfolders
    QCOMPARE(filtered.size(), 0);
    query->initialize(RefinementStrings{{catalog, {"C.childID > ?", {5}}}}, QList<DbID>{m_month->dbId()}, false);
    query->reinitialized();
    QTRY_COMPARE(view.text(), QString("8"));
    QCOMPARE(filtered.size(), 1);

    // The folder itself is removed from one that isn't shown
    QVERIFY(m_month->removeAllChildren());
    ContainerChildItem month;
    month.id = m_year->dbId();
    month.childID = m_month->dbId();
    month.type = ContainerChildItem::Container;
    m_year->removeChildrenRefs({month}, true);
    QTRY_COMPARE(view.text(), QString());
}

/// The folder first reports that the photos were removed from it, and then that the stack was added.
void QueriesTest::photosStayWhenTheyAreStacked()
{
    const AssetPtr<NContainerAsset> query(new NContainerAsset);
    query->initialize({}, QList<DbID>{m_year->dbId()}, false);
    QCOMPARE(PhotoCatalog::load(query), 0);
    ContainerItem stack;
    stack.parentID = m_year->dbId();
    QVERIFY(CatalogTables::instance().containerInfoTable.addItem(stack, IDTable::Container, catalog));
    const ContainerItem year = m_year->item();
    QList<ContainerChildItem> left;
    for (ContainerChildItem entry : year.childItemMap()) {
        if (entry.type != ContainerChildItem::Version)
            continue;
        left += entry;
        entry.id = stack.id;
        QVERIFY(CatalogTables::instance().containerTable.updateChildItem(entry));
    }
    ContainerChildItem shown;
    shown.childID = stack.id;
    shown.type = ContainerChildItem::Container;
    shown.isStack = true;
    QList<ContainerChildItem> entries{shown};
    QVERIFY(m_year->addChildren(entries, false, false));
    m_year->removeChildrenRefs(left, true);
    AssetHub::instance()->runAll();
    QCOMPARE(PhotoCatalog::load(query), 0);
    QCOMPARE(query->versionString(catalog), QString("1,2,3,4"));
}

void QueriesTest::conditionsDecideAgainAfterEdits()
{
    m_photos->addPhoto("a.jpg");
    const AssetPtr<VersionAsset> version = PhotoCatalog::addVersion(m_photos->master("a.jpg"));
    put(m_year, {version->dbId().id});
    const AssetPtr<NContainerAsset> query(new NContainerAsset);
    query->initialize(RefinementStrings{{catalog, {"C.childID IN (SELECT id FROM Version WHERE rating >= ?)", {3}}}}, QList<DbIndex>());
    View view(query);
    QCOMPARE(PhotoCatalog::load(query), 0);
    QVERIFY(!query->hasVersionStrings());

    const auto rate = [&](int rating, const char *option) {
        VersionTableItem row = version->item();
        row.rating = rating;
        CatalogTables::instance().versionTable.updateItem(row);
        Settings change(true);
        change.mainLayer()->options->setInt(QLatin1String(option), 0, rating);
        SnooperHub::postSettingsChanged({version->dbId()}, &change);
    };
    const QString id = QString::number(version->dbId().id);
    rate(4, "rating");
    QTRY_COMPARE(view.text(), id); // it wasn't shown before
    rate(1, "rating");
    QTRY_COMPARE(view.text(), QString());
    QTest::qWait(50); // another notification may be pending
    QTRY_VERIFY(query->valid());
    rate(5, "contrast"); // not used by any condition
    QTest::qWait(50);
    QCOMPARE(view.text(), QString());

    // A hidden query, such as those in the undo history, is updated when it is shown again
    view.removeAsset(query);
    rate(4, "rating");
    QTest::qWait(50);
    QVERIFY(!query->valid() && query->versionString(catalog).isEmpty());
    view.addAsset(query, 0);
    view.startAsset(query);
    QTRY_COMPARE(view.text(), id);
}

/// When a query loses its last reference, it waits for this thread before it is destroyed,
/// and this thread may have notifications for it.
void QueriesTest::whoGoesHearsNothing()
{
    for (int number = 0; number < 20; ++number) {
        AssetPtr<NContainerAsset> query(new NContainerAsset);
        query->initialize(RefinementStrings{{catalog, {"C.childID > ?", {0}}}}, QList<DbID>{m_year->dbId()}, false);
        QCOMPARE(PhotoCatalog::load(query), 0);
        const QPointer<NContainerAsset> watched(query.get());
        query.clear();
        for (int news = 0; news < 10; ++news) {
            SnooperHub::postSettingsChanged({{catalog, 1}}, nullptr);
            QThread::usleep(500);
        }
        QTRY_VERIFY(!watched);
    }
}

void QueriesTest::failedStatementsLoseNothing()
{
    const AssetPtr<NContainerAsset> query(new NContainerAsset);
    query->initialize(RefinementStrings{{catalog, {"C.childID NOT IN (SELECT id FROM Hidden)", {}}}}, QList<DbID>{m_year->dbId()}, false);
    QVERIFY(PhotoCatalog::load(query) != 0);
    BSqlQuery rows(catalog, true);
    QVERIFY(rows.exec("CREATE TABLE Hidden (id INTEGER)"));
    QCOMPARE(PhotoCatalog::load(query), 0);
    QCOMPARE(query->versionString(catalog), QString("1,2,3,4"));

    QVERIFY(rows.exec("ALTER TABLE Hidden RENAME TO Away"));
    put(m_year, {6});
    QTest::qWait(50);
    QCOMPARE(query->versionString(catalog), QString("1,2,3,4"));
    QVERIFY(rows.exec("ALTER TABLE Away RENAME TO Hidden"));
    QCOMPARE(PhotoCatalog::load(query), 0);
    QCOMPARE(query->versionString(catalog), QString("1,2,3,4,6"));
}

void QueriesTest::itemsHaveTheirSizes()
{
    m_photos->addPhoto("a.jpg");
    const AssetPtr<ImageMasterAsset> master = m_photos->master("a.jpg");
    master->correctSize({600, 400});
    const auto sizeWith = [&](const QMap<QString, double> &options) {
        const AssetPtr<VersionAsset> version = PhotoCatalog::addVersion(master);
        Settings settings(true);
        for (const auto &[name, value] : options.asKeyValueRange())
            settings.mainLayer()->options->setValue(settings.mainLayer()->options->idFromName(name, 0), 0, value);
        QMultiMap<int, NewSettingsItem> rows;
        settings.toSettingsItems(rows, version->item().settingID, true, nullptr);
        SettingsTables::instance().newSettings.addOrUpdate(rows, catalog);
        const HID entry = put(m_year, {version->dbId().id}).first().hid;
        ItemSizeTable::instance().load({{entry, version->dbId()}});
        const ItemSizeTable::ItemSize size = ItemSizeTable::instance().sizes({entry}).front();
        return QStringLiteral("%1x%2%3").arg(size.width).arg(size.height).arg(size.evenRotation ? "" : " turned");
    };
    QCOMPARE(sizeWith({}), QString("600x400"));
    QCOMPARE(sizeWith({{"autorotate", 3}, {"cropdpi", -1}}), QString("600x400 turned"));
    QCOMPARE(sizeWith({{"cropwidth", 3}, {"cropheight", 2}, {"cropdpi", 100}}), QString("300x200"));
    QCOMPARE(sizeWith({{"cropwidth", 3}, {"cropheight", 2}, {"cropdpi", 100}, {"cropstyle", 1}}), QString("600x400"));

    // Views needn't look up the sizes themselves
    const AssetPtr<NContainerAsset> query(new NContainerAsset);
    query->initialize({}, QList<DbID>{m_year->dbId()}, false);
    const View view(query);
    QCOMPARE(PhotoCatalog::load(query), 0);
    const HID shown = put(m_year, {PhotoCatalog::addVersion(master)->dbId().id}).first().hid;
    QTRY_COMPARE(ItemSizeTable::instance().sizes({shown}).front().width, 600);

    ContainerChildItem stack;
    stack.childID = {catalog, 999};
    stack.type = ContainerChildItem::Container;
    stack.isStack = true;
    stack.master = master->dbId();
    QList<ContainerChildItem> entries{stack};
    QVERIFY(m_year->addChildren(entries, false, false));
    ItemSizeTable::instance().load({{entries.first().hid, stack.childID}});
    QCOMPARE(ItemSizeTable::instance().sizes({entries.first().hid}).front().width, 600);
}

GLINTMARK_TEST(QueriesTest)
#include "QueriesTest.moc"
