#include "ui/DeskCatalog.h"
#include "Asset/query/NContainerAsset.h"
#include "Asset/watch/FileWatcher.h"
#include "Commands/Commander.h"
#include "Commands/catalog/StackCommands.h"
#include "Commands/settings/BulkSettingsChangedCmd.h"
#include "Commands/versions/RenameVersionCommand.h"
#include "catalog/connections/BSqlQuery.h"
#include "batch/BatchQueues.h"
#include "catalog/connections/Database.h"
#include "catalog/connections/DbConnection.h"
#include "catalog/manager/DbManager.h"
#include "core/files/SafeFile.h"
#include "core/tiff/TiffWriter.h"
#include "options/keys/Options.h"
#include "support/JpegExif.h"
#include "tasks/requestors/SettingsRequestor.h"
#include "ui/SelectedPhotos.h"
#include "ui/desk/Desk.h"
#include "ui/desk/SortFields.h"
#include "ui/desk/ThumbDataAsset.h"
#include "ui/desk/ThumbRows.h"
#include "ui/open/CFileOpener.h"
#include "ui/open/LooseFilesAsset.h"
#include "ui/status/FileStatusWidget.h"
#include "ui/thumbnails/ThumbOrderCommand.h"
#include "ui/thumbnails/WatchedPhotos.h"

#include <QRandomGenerator>

/// The photos in the browser, and their order.
class ThumbListTest : public QObject
{
    Q_OBJECT

private slots:
    void sortsAsSqliteDoes();
    void eachFieldHasItsOrder();
    void onlyWhatHasChangedIsReadAgain();
    void thousandsAreInOrder();
    void thousandsAreRead();
    void stacksStayTogether();
    void followsTheCatalog();
    void whatIsMarkedStaysInItsPlace();
    void aFolderOfTheDiskBeginsWithItsFirstPhoto_data();
    void aFolderOfTheDiskBeginsWithItsFirstPhoto();
    void whatIsOpenedStaysChosen();
    void photosStandWhereTheyWereDropped();
    void allThatIsShownIsWatched();
};

void ThumbListTest::sortsAsSqliteDoes()
{
    Database database(QStringLiteral(":memory:"));
    BSqlQuery query(database);
    QVERIFY(query.exec("CREATE TABLE T (id INTEGER, s1 INTEGER COLLATE NOCASE, s2 INTEGER COLLATE NOCASE, parent INTEGER, userOrder INTEGER, "
                       "rating INTEGER, label INTEGER, tag INTEGER, selected INTEGER)"));
    const QStringList texts{"IMG_1.jpg", "img_1.JPG", "img_2.jpg", "10", "9", " 7", "1e2", "1.50", "-3", "0x10", "inf", "", "Ärger", "ärger", "z", "_", "1 2", "+4", ".5", "5."};
    auto &random = *QRandomGenerator::global();
    std::vector<ThumbRow> rows;
    QSet<HID> selected;
    for (quint64 i = 1; i <= 400; ++i) {
        const auto value = [&] { return random.bounded(20) ? QVariant(texts[random.bounded(int(texts.size()))]) : QVariant(); };
        const QVariant s1 = value(), s2 = value();
        ThumbRow row;
        row.entry = {{1, i}, {1, i}, {1, quint64(random.bounded(1, 5))}, quint8(random.bounded(6)), quint8(random.bounded(6)), quint8(random.bounded(3))};
        if (i % 10 == 0)
            selected += row.entry.hid;
        row.userOrder = quint32(i * 7919 % 401);
        row.sort1 = SortValue(s1);
        row.sort2 = SortValue(s2);
        rows.push_back(row);
        QVERIFY(query.exec("INSERT INTO T VALUES (?, ?, ?, ?, ?, ?, ?, ?, ?)", {i, s1, s2, row.entry.parentId.id, row.userOrder, row.entry.rating,
                                                                               row.entry.label, row.entry.tag, i % 10 == 0}));
    }
    // Except for numbers in names.
    QVERIFY(SortValue(QStringLiteral("day 9.jpg")) < SortValue(QStringLiteral("Day 010.jpg")));
    QVERIFY(SortValue(QStringLiteral("day 007.jpg")) < SortValue(QStringLiteral("day 10.jpg")));
    QCOMPARE(ThumbFilter::createFilterString({1 << 6 | 1 << 8, true, true}), "((rating = '5') or  (label = '1') or selected = '1')");
    QCOMPARE(ThumbFilter::createFilterString({0xFFFF, true, true}), "1");
    for (int round = 0; round < 30; ++round) {
        ThumbOrder order;
        order.isDescending = round % 2;
        order.filter = {quint32(random.bounded(0x10000)), random.bounded(2) == 1, random.bounded(2) == 1};
        QVERIFY(query.exec(QStringLiteral("SELECT id FROM T WHERE %1 ORDER BY s1 %2, s2 %2, parent, userOrder")
                               .arg(ThumbFilter::createFilterString(order.filter), order.isDescending ? "DESC" : "ASC")));
        const ThumbList list = sortThumbs(rows, order, order.filter.includeSelected ? selected : QSet<HID>());
        QCOMPARE(int(list.entries.size()), query.size());
        for (const FilterEntry &entry : list.entries) {
            query.next();
            QCOMPARE(entry.hid.hid, query.number(0));
        }
        QCOMPARE(list.total, 400);
    }
}

void ThumbListTest::eachFieldHasItsOrder()
{
    const struct
    {
        QString name;
        QByteArray taken;
        quint32 focal, speed, aperture;
        quint16 iso, flash, metering, balance;
        int rating, label, tag;
    } shots[] = {{"b.jpg", "2020:03:01 10:00:00", 50, 60, 28, 400, 5, 3, 0, 1, 2, 2},
                 {"d.jpg", "2020:01:01 10:00:00", 85, 200, 56, 200, 0, 2, 1, 4, 4, 0},
                 {"c.jpg", "2020:02:01 10:00:00", 35, 30, 40, 100, 7, 5, 0, 3, 1, 0},
                 {"a.jpg", "2020:04:01 10:00:00", 24, 500, 80, 1600, 1, 6, 1, 2, 3, 1}};
    struct Catalog : BatchQueues
    {
        ~Catalog()
        {
            endWork();
            Desk::destroy();
        }
    } catalog;
    for (const auto &shot : shots) {
        TiffWriter exif, main;
        exif.setText(36867, shot.taken);
        exif.setRationals(33434, {{1, shot.speed}});
        exif.setRationals(33437, {{shot.aperture, 10}});
        exif.setRationals(37386, {{shot.focal, 1}});
        for (const auto &[tag, value] : {std::pair(34855, shot.iso), {37385, shot.flash}, {37383, shot.metering}, {41987, shot.balance}})
            exif.setShorts(quint16(tag), {value});
        main.setDirectories(34665, {exif});
        QFile file(catalog.addPhoto(shot.name));
        QVERIFY(file.open(QIODevice::ReadOnly));
        QVERIFY(SafeFile::write(file.fileName(), withExif(file.readAll(), main.toBlock())));
    }
    catalog.addPhoto("e.jpg"); // has no metadata
    catalog.importPhotos();
    const QList<HID> entries = BatchQueues::entries(); // sorted by name
    QHash<HID, QString> names{{entries[4], "e"}};
    for (const auto &shot : shots) {
        ContainerChildItem item;
        item.hid = entries[shot.name[0].unicode() - 'a'];
        QVERIFY(CatalogTables::instance().containerTable.getItemByHid(item));
        names.insert(item.hid, shot.name.left(1));
        Settings marks(true);
        marks.mainLayer()->options->set(Options::rating, shot.rating);
        marks.mainLayer()->options->set(Options::label, shot.label);
        marks.mainLayer()->options->set(Options::tag, shot.tag);
        Commander::the()->push(new BulkSettingsChangedCmd({item.childID}, &marks, "Marks"));
    }
    QTRY_VERIFY(!Commander::the()->isBusy());
    ThumbFilter &browser = Desk::instance().browser;
    browse(entries[0]);
    const auto shown = [&] {
        QString text;
        for (const FilterEntry &entry : browser.list()->entries)
            text += names.value(entry.hid);
        return text;
    };
    browser.setSort2(SortFields::Name);
    const QStringList orders{"Name abcde", "Date dcbae", "Rating ebacd", "Label ecbad", "Flag cdeab", "Custom abcde", "Focal Length eacbd", "Shutter Speed eadbc",
                             "F-Number ebcda", "ISO ecdba", "Flash edabc", "Metering Mode edbca", "White Balance Mode ebcad"};
    QCOMPARE(SortFields::all().size(), orders.size());
    for (int field = 0; field < orders.size(); ++field) {
        browser.setSort1(field);
        QTRY_COMPARE(SortFields::all()[field].name + ' ' + shown(), orders[field]);
    }
    browser.setSort2(SortFields::Date); // used if the first field is equal
    QTRY_COMPARE(shown(), "ecbda");
    browser.setContainer(nullptr);
    {
        BSqlQuery query(entries[0].db, true); // photos of the same second, imported in reverse order
        QVERIFY(query.exec("UPDATE Version SET sortdate = '2020-01-01 10:00:00'") && query.exec("UPDATE Container SET userOrder = 1000 - hid WHERE type = 2"));
        query.commit();
    }
    browse(entries[0]);
    browser.setSort1(SortFields::Date);
    QTRY_COMPARE(shown(), "abcde");
    browser.setContainer(nullptr);
}

void ThumbListTest::onlyWhatHasChangedIsReadAgain()
{
    struct Catalog : BatchQueues
    {
        ~Catalog()
        {
            endWork();
            Desk::destroy();
        }
    } catalog;
    for (const char *const name : {"a.jpg", "b.jpg", "c.jpg"})
        catalog.addPhoto(name);
    catalog.importPhotos();
    QVERIFY(QDir().mkpath(catalog.file("loose")));
    const AssetPtr<LooseFilesAsset> opened(new LooseFilesAsset({catalog.addPhoto("loose/z.jpg")}));
    QCOMPARE(PhotoCatalog::load(opened), 0);
    QList<DbID> photos, folders;
    for (const HID &entry : BatchQueues::entries() + QList{opened->photos()[0].entry}) {
        ContainerChildItem item;
        item.hid = entry;
        QVERIFY(CatalogTables::instance().containerTable.getItemByHid(item));
        photos += item.childID;
        if (!folders.contains(item.id))
            folders += item.id;
    }
    const AssetPtr<NContainerAsset> container(new NContainerAsset);
    container->initialize({}, folders, false);
    container->reinitialized();
    const AssetPtr<ThumbDataAsset> data(new ThumbDataAsset);
    data->show(container);
    const auto shown = [&] {
        data->entriesChanged();
        if (PhotoCatalog::load(data) != 0)
            return QString("can't be read");
        QString text;
        for (const FilterEntry &entry : data->list()->entries)
            text += photos.contains(entry.id) ? "abcz"[photos.indexOf(entry.id)] + QString::number(entry.rating) + ' ' : "new ";
        return text.trimmed();
    };
    const auto rate = [&](int photo, int stars) { // like another program
        BSqlQuery query(photos[photo].db, true);
        QVERIFY(query.exec("UPDATE Version SET rating = ? WHERE id = ?", {stars, photos[photo].id}));
        query.commit();
    };
    QTRY_VERIFY(PhotoCatalog::load(container) == 0 && container->entries()->size() == 4);
    QCOMPARE(shown(), "a0 b0 c0 z0");
    for (int photo = 0; photo < 3; ++photo)
        rate(photo, photo + 3);
    data->readAgain({photos[0]});
    data->readAgain({photos[1]});
    QCOMPARE(shown(), "a3 b4 c0 z0");
    rate(0, 1); // while another photo is being added
    catalog.addPhoto("d.jpg");
    catalog.importPhotos();
    QTRY_VERIFY(PhotoCatalog::load(container) == 0 && container->entries()->size() == 5);
    data->readAgain({photos[0]});
    QCOMPARE(shown(), "a1 b4 c0 new z0");
    QVERIFY(PhotoCatalog::setAway(true));
    data->readAllAgain();
    QCOMPARE(shown(), "z0"); // the photo of the other catalog stays
    QVERIFY(PhotoCatalog::setAway(false));
}

/// Sorted on several cores.
void ThumbListTest::thousandsAreInOrder()
{
    constexpr quint64 count = 30'000;
    std::vector<ThumbRow> rows(count);
    for (quint64 i = 0; i < count; ++i) {
        rows[i].entry.hid = {1, i * 7919 % count + 1};
        rows[i].entry.id = {1, rows[i].entry.hid.hid};
        rows[i].sort1 = SortValue(qint64(rows[i].entry.hid.hid));
    }
    const ThumbList list = sortThumbs(rows, {}, {});
    QCOMPARE(list.entries.size(), count);
    for (quint64 i = 0; i < count; ++i)
        QCOMPARE(list.entries[i].hid.hid, i + 1);
}

/// Read in several parts.
void ThumbListTest::thousandsAreRead()
{
    constexpr size_t count = 12'000;
    DeskCatalog catalog;
    const AssetPtr<LooseFilesAsset> opened(new LooseFilesAsset({catalog.addPhoto("a.jpg")}));
    QCOMPARE(PhotoCatalog::load(opened), 0);
    const HID first = opened->photos()[0].entry;
    const quint64 version = opened->photos()[0].version.id;
    {
        BSqlQuery query(first.db, true);
        QVERIFY2(query.exec("INSERT INTO Version (id, masterID, name, remove) WITH RECURSIVE N(i) AS (SELECT 1 UNION ALL SELECT i + 1 FROM N WHERE i < ?) "
                            "SELECT V.id + i, masterID, printf('b%05d', i), 0 FROM N, Version V WHERE V.id = ?", {qint64(count - 1), version}),
                 qPrintable(query.lastError().text()));
        QVERIFY(query.exec("INSERT INTO Container (id, childID, type, remove) SELECT C.id, V.id, C.type, 0 FROM Container C, Version V WHERE C.hid = ? AND V.id > ?",
                           {first.hid, version}));
        query.commit();
    }
    ThumbFilter &browser = Desk::instance().browser;
    browse(first);
    QTRY_COMPARE(browser.list()->entries.size(), count);
    for (const bool isDescending : {true, false}) {
        browser.setOrders(isDescending ? SortOrder::Descending : SortOrder::Ascending);
        QTRY_COMPARE(browser.list()->entries[isDescending ? count - 1 : 0].hid, first);
    }
    for (size_t i = 1; i < count; ++i)
        QCOMPARE(browser.list()->entries[i].id.id, version + i);
    browser.setContainer(nullptr);
}

void ThumbListTest::stacksStayTogether()
{
    const auto row = [](quint64 id, const char *name, quint64 parent, quint32 userOrder, int rating = 0) {
        ThumbRow row;
        row.entry = {{1, id}, {1, id}, {1, parent}, quint8(rating)};
        row.isInStack = parent != 1;
        row.userOrder = userOrder;
        row.sort1 = SortValue(QString(name));
        row.stackOrder = SortValue(5);
        return row;
    };
    const std::vector<ThumbRow> rows{row(1, "b", 1, 1), row(2, "a", 2, 9), row(3, "c", 2, 2, 3), row(4, "z", 2, 5, 3), row(5, "d", 1, 8)};
    const auto shown = [&](const ThumbOrder &order, const QSet<HID> &selected = {}) {
        QString text;
        for (const FilterEntry &entry : sortThumbs(rows, order, selected).entries)
            text += QString::number(entry.hid.hid);
        return text;
    };
    QCOMPARE(shown({}), "13425"); // the stack is sorted by "c"
    ThumbOrder custom;
    custom.sort1 = SortFields::Custom;
    QCOMPARE(shown(custom), "34215"); // at the position of the stack
    ThumbOrder filtered;
    filtered.filter.mask = 1 << 4;
    QCOMPARE(shown(filtered), "34");
    QCOMPARE(shown(filtered, {{1, 5}}), "345");

    // A photo in two folders counts once
    std::vector<ThumbRow> twice{row(1, "b", 1, 1), row(2, "b", 1, 2)};
    twice[1].entry.id = twice[0].entry.id;
    for (const auto &[order, staying] : {std::pair<ThumbOrder, QSet<HID>>{}, {filtered, {{1, 2}}}}) {
        const ThumbList once = sortThumbs(twice, order, staying);
        QCOMPARE(once.entries.size(), 1u);
        QCOMPARE(once.total, 1);
    }
}

void ThumbListTest::followsTheCatalog()
{
    DeskCatalog catalog;
    const AssetPtr<LooseFilesAsset> opened(new LooseFilesAsset({catalog.addPhoto("c.jpg"), catalog.addPhoto("a.jpg"), catalog.addPhoto("B.jpg")}));
    QCOMPARE(PhotoCatalog::load(opened), 0);
    ThumbFilter &browser = Desk::instance().browser;
    browse(opened->photos()[0].entry);
    const auto shown = [&] {
        QString text;
        for (const FilterEntry &entry : browser.list()->entries)
            for (const LooseFilesAsset::Photo &photo : opened->photos())
                if (photo.version == entry.id)
                    text += QFileInfo(photo.file).baseName() + QString::number(entry.rating) + u' ';
        return text.trimmed();
    };
    QTRY_COMPARE(shown(), "a0 B0 c0");
    SelectionList &selection = Commander::the()->selection();
    selection.beginChange();
    selection.addItem({opened->photos()[1].entry, {}, opened->photos()[1].version, SelectionRecord::Visible});
    selection.endChange();
    Commander::the()->push(new RenameVersionCommand(selection, "last", true, 1, {}));
    QTRY_COMPARE(shown(), "B0 c0 a0");
    Commander::the()->undo();
    QTRY_COMPARE(shown(), "a0 B0 c0");
    browser.setOrders(SortOrder::Descending);
    QTRY_COMPARE(shown(), "c0 B0 a0");

    // An older list that arrives late doesn't revert the user's stars
    int last = 0;
    bool goesBack = false;
    const auto watching = connect(&browser, &ThumbFilter::containerChanged, this, [&] {
        goesBack |= browser.list()->entries.back().rating < last;
        last = browser.list()->entries.back().rating;
    });
    Settings rating(true);
    for (int stars = 1; stars <= 4; ++stars) {
        rating.mainLayer()->options->setInt("rating", 0, stars);
        Commander::the()->push(new BulkSettingsChangedCmd({opened->photos()[1].version}, &rating, "Stars"));
    }
    QTRY_COMPARE(shown(), "c0 B0 a4");
    QTRY_VERIFY(!Commander::the()->isBusy());
    QVERIFY(!goesBack);
    disconnect(watching);
    rating.mainLayer()->options->setInt("rating", 0, -1); // other programs use -1 for rejected photos
    Commander::the()->push(new BulkSettingsChangedCmd({opened->photos()[1].version}, &rating, "Rejected"));
    QTRY_COMPARE(shown(), "c0 B0 a0");
    Commander::the()->undo();
    QTRY_COMPARE(shown(), "c0 B0 a4");

    // Edits from the photo's own history are visible before they are stored
    SettingsRequestor::instance()->setPause(3'600'000);
    const AssetPtr<VersionAsset> loaded = AssetManager::instance()->getAsset(opened->photos()[1].version);
    QVERIFY(PhotoCatalog::load(loaded) == 0 && PhotoCatalog::load(loaded->settingsAsset()) == 0);
    rating.mainLayer()->options->setInt("rating", 0, 2);
    loaded->settingsAsset()->edit(rating, "Stars");
    QTRY_COMPARE(shown(), "c0 B0 a2");
    loaded->settingsAsset()->undo();
    QTRY_COMPARE(shown(), "c0 B0 a4");
    SettingsRequestor::instance()->setPause(2000);
    browser.setSort1(SortFields::Rating);
    QTRY_COMPARE(shown().left(2), "a4");
    FilterSpec filter;
    filter.mask = 1 << 5;
    filter.includeSelected = false;
    browser.setFilterSpec(filter);
    QTRY_COMPARE(shown(), "a4");
    QVERIFY(CImageCountWidget(nullptr).text().endsWith(" (2 hidden)"));

    // A new filter has an immediate effect, and a photo stays selected. A photo that is
    // rated stays visible until the user continues.
    filter.mask = 1 << 1;
    browser.setSort1(SortFields::Name);
    browser.setFilterSpec(filter);
    QTRY_COMPARE(shown(), "c0 B0");
    const FilterEntry first = browser.list()->entries[0], second = browser.list()->entries[1];
    QTRY_COMPARE(selection.shownId(), first.id);
    QCOMPARE(selection.selectedList().size(), 1);
    const unsigned before = browser.list()->request;
    rating.mainLayer()->options->setInt("rating", 0, 3);
    Commander::the()->push(new BulkSettingsChangedCmd({first.id}, &rating, "Stars"));
    QTRY_COMPARE(shown(), "c3 B0");
    QTRY_VERIFY(!Commander::the()->isBusy() && browser.list()->request != before && browser.isUpToDate());
    QCOMPARE(shown(), "c3 B0"); // also after the catalog was read again
    const auto turnTo = [](const FilterEntry &photo) {
        Commander::the()->push(new SelectionCommand("Selection", [=](SelectionList &list) {
            list.setList({{photo.hid, photo.parentId, photo.id, SelectionRecord::Visible | SelectionRecord::Hot}});
        }));
    };
    turnTo(second);
    QTRY_COMPARE(shown(), "B0");
    Commander::the()->undo();
    QTRY_COMPARE(shown(), "c3 B0");
    QCOMPARE(selection.shownId(), first.id);
    selection.beginChange();
    selection.setVisible(first.hid, false); // like an undo that selects a photo which was already hidden
    selection.endChange();
    QCOMPARE(selection.shownId(), first.id);

    // Selected photos can be included in the filter
    Commander::the()->push(new SelectionCommand("Selection", [=](SelectionList &list) {
        list.addItem({second.hid, second.parentId, second.id, SelectionRecord::Visible});
    }));
    filter.mask = 1 << 5;
    filter.includeSelected = true;
    browser.setFilterSpec(filter);
    QTRY_COMPARE(shown(), "c3 B0 a4");
    turnTo(second);
    QTRY_COMPARE(shown(), "B0 a4");

    // If several are hidden, the first remaining photo becomes the current one
    browser.setFilterSpec({});
    QTRY_COMPARE(shown(), "c3 B0 a4");
    Commander::the()->push(new SelectionCommand("Selection", [list = browser.list()](SelectionList &selection) {
        SelectionList::Records all;
        for (const FilterEntry &photo : list->entries)
            all += {{photo.hid, photo.parentId, photo.id, SelectionRecord::Visible | (all.isEmpty() ? SelectionRecord::Hot : 0u)}};
        selection.setList(all);
    }));
    filter.mask = 1 << 1 | 1 << 5;
    filter.includeSelected = false;
    browser.setFilterSpec(filter);
    QTRY_COMPARE(shown(), "B0 a4");
    QTRY_COMPARE(selection.shownId(), second.id);
    browser.setContainer(nullptr);
}

void ThumbListTest::whatIsMarkedStaysInItsPlace()
{
    DeskCatalog catalog;
    const AssetPtr<LooseFilesAsset> opened(new LooseFilesAsset({catalog.addPhoto("a.jpg"), catalog.addPhoto("b.jpg"), catalog.addPhoto("c.jpg"), catalog.addPhoto("d.jpg")}));
    QCOMPARE(PhotoCatalog::load(opened), 0);
    ThumbFilter &browser = Desk::instance().browser;
    browser.setSort1(SortFields::Rating);
    browser.setSort2(SortFields::Name);
    browse(opened->photos()[0].entry);
    const auto shown = [&] {
        QString text;
        for (const FilterEntry &entry : browser.list()->entries)
            for (const LooseFilesAsset::Photo &photo : opened->photos())
                if (photo.version == entry.id)
                    text += QFileInfo(photo.file).baseName() + QString::number(entry.rating) + u' ';
        return text.trimmed();
    };
    const auto select = [&](const QList<int> &photos) {
        SelectionList::Records records;
        for (const int photo : photos)
            records += {{opened->photos()[size_t(photo)].entry, {}, opened->photos()[size_t(photo)].version, SelectionRecord::Visible | (records.isEmpty() ? SelectionRecord::Hot : 0u)}};
        Commander::the()->push(new SelectionCommand("Selection", [=](SelectionList &list) { list.setList(records); }));
    };
    const auto rate = [&](const QList<int> &photos, int stars) { // waits for the list from the catalog, too
        Settings rating(true);
        rating.mainLayer()->options->set(Options::rating, stars);
        QList<DbID> versions;
        for (const int photo : photos)
            versions += opened->photos()[size_t(photo)].version;
        const unsigned before = browser.list()->request;
        Commander::the()->push(new BulkSettingsChangedCmd(versions, &rating, "Stars"));
        QTRY_VERIFY(!Commander::the()->isBusy() && browser.list()->request != before && browser.isUpToDate());
    };
    QTRY_COMPARE(shown(), "a0 b0 c0 d0");
    select({0, 1});
    rate({0, 1}, 3);
    QCOMPARE(shown(), "a3 b3 c0 d0");
    rate({0}, 4);
    QCOMPARE(shown(), "a4 b3 c0 d0");
    select({2});
    QTRY_COMPARE(shown(), "c0 d0 b3 a4");
    rate({2}, 5);
    browser.setOrders(SortOrder::Descending); // sorts all photos again
    QTRY_COMPARE(shown(), "c5 a4 b3 d0");
    browser.setOrders(SortOrder::Ascending);
    QTRY_COMPARE(shown(), "d0 b3 a4 c5");

    // A photo under the pointer also keeps its position, although it isn't selected
    browser.hold(opened->photos()[3].entry);
    rate({3}, 5);
    QCOMPARE(shown(), "d5 b3 a4 c5");
    FilterSpec filter;
    filter.mask = 1 << 4 | 1 << 6;
    browser.setFilterSpec(filter);
    QTRY_COMPARE(shown(), "b3 c5 d5");
    browser.hold(opened->photos()[1].entry);
    rate({1}, 2);
    QCOMPARE(shown(), "b2 c5 d5");
    browser.release();
    QTRY_COMPARE(shown(), "c5 d5");
    browser.clearFilter();

    // A photo also stays if it loses the value that was searched for
    const DbID folder = browser.container()->singleContainer();
    const AssetPtr<NContainerAsset> five(new NContainerAsset);
    five->initialize({{folder.db, {"(SELECT rating FROM Version V WHERE V.id = C.childID) = 5", {}}}}, {folder}, false);
    five->reinitialized();
    browser.setContainer(five);
    QTRY_VERIFY(browser.isUpToDate()); // the filtered list looked the same
    QCOMPARE(shown(), "c5 d5");
    select({2});
    rate({2}, 1);
    QCOMPARE(shown(), "c1 d5");
    select({3});
    QTRY_COMPARE(shown(), "d5");

    // But a photo moved to another folder is removed, even if its row is read before the folder is notified
    ContainerChildItem moved;
    moved.hid = opened->photos()[3].entry;
    QVERIFY(CatalogTables::instance().containerTable.getItemByHid(moved));
    moved.id.id = 1;
    QVERIFY(CatalogTables::instance().containerTable.updateChildItem(moved));
    SnooperHub::postVersionsMastersDirty({moved.childID});
    QTRY_COMPARE(browser.list()->entries[0].parentId, moved.id);
    SnooperHub::postContainerChildrenAdded({}, {moved});
    moved.id = folder;
    SnooperHub::postContainerChildrenRemoved({}, {moved});
    QTRY_COMPARE(shown(), "");
    browser.setContainer(nullptr);
}

void ThumbListTest::aFolderOfTheDiskBeginsWithItsFirstPhoto_data()
{
    QTest::addColumn<bool>("isChosen");
    QTest::newRow("nobody has chosen another") << false;
    QTest::newRow("the user has chosen one while it was read") << true;
}

void ThumbListTest::aFolderOfTheDiskBeginsWithItsFirstPhoto()
{
    QFETCH(const bool, isChosen);
    DeskCatalog catalog;
    const auto read = [&catalog](const char *name) {
        const AssetPtr<LooseFilesAsset> opened(new LooseFilesAsset({catalog.addPhoto(name)}));
        PhotoCatalog::load(opened);
        return opened->photos().front();
    };
    const LooseFilesAsset::Photo tenth = read("p10.jpg");
    ThumbFilter &browser = Desk::instance().browser;
    const AssetPtr<NContainerAsset> folder = browse(tenth.entry);
    const SelectionList &selection = Commander::the()->selection();
    QTRY_COMPARE(selection.shownId(), tenth.version);
    const LooseFilesAsset::Photo second = read("p2.jpg");
    QTRY_COMPARE(browser.list()->entries.size(), 2u);
    if (isChosen)
        Commander::the()->push(new SelectionCommand("Selection"));
    const CImageCountWidget count(nullptr);
    SnooperHub::postFolderScanned({folder->singleContainer().db, 9999}, {}, {}); // another folder
    QTest::qWait(10);
    QCOMPARE(selection.shownId(), tenth.version);
    SnooperHub::postFolderScanned(folder->singleContainer(), {}, {{"a.cr2", "It is damaged."}, {"b.nef", "It is empty."}});
    QTRY_VERIFY(count.text().endsWith("2 image(s), 2 can't be read"));
    QVERIFY(count.toolTip().contains("a.cr2: It is damaged."));
    SnooperHub::postFolderScanned(folder->singleContainer(), {"a*"}, {}); // the damaged file was copied again
    QTRY_VERIFY(count.text().endsWith(", 1 can't be read"));
    SnooperHub::postFolderScanned(folder->singleContainer(), {}, {}); // and so was the other one
    QTRY_VERIFY(count.text().endsWith("2 image(s)"));
    QTRY_VERIFY(folder->valid());
    QTest::qWait(isChosen ? 50 : 0);
    QTRY_COMPARE(selection.shownId(), isChosen ? tenth.version : second.version);
    browser.setContainer(nullptr);
}

/// Even if the list with the photo arrives after the notification.
void ThumbListTest::whatIsOpenedStaysChosen()
{
    DeskCatalog catalog;
    ThumbFilter &browser = Desk::instance().browser;
    for (size_t count = 1; count <= 30; ++count) {
        DbID chosen;
        auto *const opener = new CFileOpener({catalog.addPhoto(QStringLiteral("%1.jpg").arg(count))}, false, this);
        connect(opener, &CFileOpener::containerReady, this, [&](const DbID &folder) {
            const AssetPtr<NContainerAsset> container(new NContainerAsset);
            container->initialize({}, {folder}, false);
            container->reinitialized();
            browser.setContainer(container);
        });
        connect(opener, &CFileOpener::opened, this, [&](const DbID &version, const HID &entry) {
            chosen = version;
            Commander::the()->push(new SelectionCommand("Selection", [&](SelectionList &list) {
                list.setList({{entry, {}, version, SelectionRecord::Visible | SelectionRecord::Hot}});
            }));
        });
        QTRY_VERIFY(chosen.isValid() && browser.list()->entries.size() == count);
        QCOMPARE(Commander::the()->selection().hotness().id, chosen);
    }
    browser.setContainer(nullptr);
}

void ThumbListTest::photosStandWhereTheyWereDropped()
{
    DeskCatalog catalog;
    QStringList files;
    for (const char *name : {"a.jpg", "b.jpg", "c.jpg", "d.jpg", "e.jpg"})
        files += catalog.addPhoto(name);
    const AssetPtr<LooseFilesAsset> opened(new LooseFilesAsset(files));
    QCOMPARE(PhotoCatalog::load(opened), 0);
    const auto photo = [&](QChar name) { return opened->photos()[size_t(name.unicode() - u'a')]; };
    ThumbFilter &browser = Desk::instance().browser;
    browse(photo('a').entry);
    const auto stackOf = [&](const FilterEntry &entry) { return browser.list()->stacks.contains(entry.parentId) ? entry.parentId : DbID(); };
    const auto shown = [&] { // "a(bd)ce", where b and d are a stack
        QString text;
        DbID last;
        for (const FilterEntry &entry : browser.list()->entries) {
            const DbID stack = stackOf(entry);
            text += (last.isValid() && last != stack ? ")" : "") + QString(stack.isValid() && stack != last ? "(" : "");
            for (const QChar name : QString("abcde"))
                if (photo(name).entry == entry.hid)
                    text += name;
            last = stack;
        }
        return last.isValid() ? text + ')' : text;
    };
    const auto selectionOf = [&](SelectionList &list, const QString &names) {
        list.beginChange();
        for (const QChar name : names) {
            const FilterEntry &entry = browser.list()->entries[size_t(browser.list()->places.value(photo(name).entry))];
            list.addItem({entry.hid, entry.parentId, entry.id, SelectionRecord::Visible});
        }
        list.endChange();
    };
    QTRY_COMPARE(shown(), "abcde");
    const DbID folder = browser.list()->entries.front().parentId;
    const auto drop = [&](const QString &names, const DbID &target, const QString &around, int place) {
        QList<HID> current;
        for (const QChar name : around)
            current += photo(name).entry;
        SelectionList dragged;
        selectionOf(dragged, names);
        Commander::the()->push(new ThumbOrderCommand(target, current, place, dragged, true));
    };
    const auto takeBack = [&](const QString &before) {
        Commander::the()->undo();
        QTRY_COMPARE(shown(), before);
        QCOMPARE(browser.order().sort1, int(SortFields::Name));
    };
    drop("bd", folder, "abcde", 4);
    QTRY_COMPARE(shown(), "acbde");
    QCOMPARE(browser.order().sort1, int(SortFields::Custom));
    takeBack("abcde");

    SelectionList stacked;
    selectionOf(stacked, "bd");
    Commander::the()->push(new StackCommand(stacked));
    QTRY_COMPARE(shown(), "a(bd)ce");
    const DbID stack = browser.list()->entries[1].parentId;
    QCOMPARE(browser.list()->stacks.value(stack).count, 2);
    drop("bd", folder, "abce", 3); // the stack is dissolved
    QTRY_COMPARE(shown(), "acbde");
    takeBack("a(bd)ce");
    drop("b", folder, "abce", 4); // the other photo keeps its position
    QTRY_COMPARE(shown(), "adceb");
    takeBack("a(bd)ce");
    drop("e", stack, "bd", 1);
    QTRY_COMPARE(shown(), "a(bed)c");
    takeBack("a(bd)ce");
    SelectionList top;
    selectionOf(top, "b");
    Commander::the()->push(new ToggleStackCommand(top));
    QTRY_VERIFY(!browser.list()->stacks.value(stack).isOpen);
    drop("b", folder, "abce", 4); // a closed stack is moved as a whole
    QTRY_COMPARE(shown(), "ace(bd)");
    takeBack("a(bd)ce");
    browser.setContainer(nullptr);
}

/// Also more photos than are read in one part, those of another folder, and those hidden by the filter.
void ThumbListTest::allThatIsShownIsWatched()
{
    DeskCatalog catalog;
    const AssetPtr<LooseFilesAsset> opened(new LooseFilesAsset({catalog.addPhoto("a.jpg"), catalog.addPhoto("b.jpg")}));
    QCOMPARE(PhotoCatalog::load(opened), 0);
    const HID first = opened->photos()[0].entry;
    const DbID version = opened->photos()[0].version;
    {
        BSqlQuery query(first.db, true);
        QVERIFY(query.exec("INSERT INTO Version (id, masterID, settingID, name, remove) WITH RECURSIVE N(i) AS (SELECT 1 UNION ALL SELECT i + 1 FROM N WHERE i < 510) "
                           "SELECT 9000 + i, masterID, settingID, 'v' || i, 0 FROM N, Version V WHERE V.id = ?", {version.id}));
        QVERIFY(query.exec("INSERT INTO ID (id, type, refcount, remove) SELECT V.id, I.type, 0, 0 FROM ID I, Version V WHERE I.id = ? AND V.id > 9000", {version.id}));
        QVERIFY(query.exec("INSERT INTO Container (id, childID, type, remove) SELECT C.id, V.id, C.type, 0 FROM Container C, Version V WHERE C.hid = ? AND V.id > 9000", {first.hid}));
        query.commit();
    }
    const CatalogTables &tables = CatalogTables::instance();
    const HID onDisk = tables.masterTable.getItem(tables.versionTable.getMasterID(version)).masterVersionHID;
    {
        const QHash<HID, FileWatcher::WatchedFile> &watched = FileWatcher::instance()->items();
        const WatchedPhotos shown(nullptr);
        ThumbFilter &browser = Desk::instance().browser;
        for (const auto &[entry, expected] : {std::pair(first, QMap<QString, int>{{"a.jpg", 511}, {"b.jpg", 1}}), {onDisk, {{"a.jpg", 1}, {"b.jpg", 1}}}}) {
            browse(entry);
            const auto photosOfFiles = [&] {
                QMap<QString, int> counts;
                for (const FileWatcher::WatchedFile &file : watched)
                    ++counts[QFileInfo(file.file).fileName()];
                return counts;
            };
            QTRY_COMPARE(photosOfFiles(), expected);
            browser.setFilterSpec({1 << 6, false, false}); // other programs may add the stars
            QTRY_VERIFY(browser.list()->entries.empty());
            QVERIFY(!QTest::qWaitFor([&] { return photosOfFiles() != expected; }, 2500));
            browser.clearFilter();
        }
        browser.setContainer(nullptr);
    }
    FileWatcher::destroy();
}

GLINTMARK_TEST(ThumbListTest)
#include "ThumbListTest.moc"
