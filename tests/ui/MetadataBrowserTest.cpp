#include "Asset/container/CatalogFolders.h"
#include "Asset/container/ContainerAsset.h"
#include "Asset/container/SnooperHub.h"
#include "Asset/metadata/MetadataTree.h"
#include "Asset/query/NContainerAsset.h"
#include "Commands/Commander.h"
#include "catalog/connections/BSqlQuery.h"
#include "core/tiff/TiffWriter.h"
#include "core/tiff/Tiffer.h"
#include "metadata/ExifList.h"
#include "support/Shown.h"
#include "ui/Answers.h"
#include "ui/DeskCatalog.h"
#include "ui/desk/Desk.h"
#include "ui/metadata/BrowseDisplayDelegate.h"
#include "ui/metadata/BrowseMetaWidget.h"
#include "ui/metadata/MetaDataModel.h"

#include <QBuffer>
#include <QCheckBox>
#include <QLabel>
#include <QPushButton>
#include <QSignalSpy>

/// The tree of metadata values: its contents, the number of photos with each
/// value, and the photos shown for a selected value.
class MetadataBrowserTest : public QObject
{
    Q_OBJECT

private slots:
    void init();
    void cleanup();
    void valuesReadAsPeopleWriteThem();
    void allFieldsAreThere();
    void starsAndLabelsAreDrawn();
    void selectedValuesNarrow();
    void lockedValuesStay();
    void numbersFollow();
    void wordsAreFound();

private:
    static constexpr DbIndex catalog = PhotoCatalog::catalog;

    static void file(quint64 version, int rating, int label, const QString &keywords = {}, const QString &date = {})
    {
        OptionList options(true);
        options.setInt("rating", 0, rating);
        options.setInt("label", 0, label);
        if (!keywords.isEmpty())
            options.setString("keywordlist", 0, keywords);
        if (!date.isEmpty())
            options.setString("Date", 0, date);
        FiledMetadata::Nodes nodes;
        FiledMetadata::ofVersion(options, {catalog, version}, nodes);
        QVERIFY(MetadataTree::refile({catalog, version}, nodes));
    }
    static QList<ContainerChildItem> put(const AssetPtr<ContainerAsset> &folder, const QList<quint64> &versions)
    {
        QList<ContainerChildItem> entries;
        for (const quint64 version : versions) {
            entries.emplaceBack();
            entries.last().childID = {catalog, version};
            entries.last().type = ContainerChildItem::Version;
        }
        return folder->addChildren(entries, false, true) ? entries : QList<ContainerChildItem>();
    }
    BrowseMetaView *view() const { return m_browser->view(); }
    /// Expands the item, and waits until its children are read.
    QStringList open(const QString &path)
    {
        QModelIndex item;
        if (!TestSupport::waitFor([&] { return (item = view()->metaModel()->index(path)).isValid(); }))
            return {"no " + path};
        view()->expand(item);
        return TestSupport::waitFor([&] { return view()->metaModel()->rowCount(item) > 0; }) ? rows(path) : QStringList("nothing in " + path);
    }
    QStringList rows(const QString &path)
    {
        const QModelIndex item = view()->metaModel()->index(path);
        QStringList texts;
        for (int row = 0; row < view()->metaModel()->rowCount(item); ++row)
            texts += view()->metaModel()->index(row, 0, item).data().toString();
        return texts;
    }
    void select(const QStringList &paths)
    {
        view()->clearSelection();
        for (const QString &path : paths)
            view()->selectionModel()->select(view()->metaModel()->index(path), QItemSelectionModel::Select);
    }
    QString shown(const RefinementStrings &refinements)
    {
        const AssetPtr<NContainerAsset> query(new NContainerAsset);
        query->initialize(refinements, QList<DbIndex>());
        return PhotoCatalog::load(query) == 0 ? query->versionString(catalog) : QString("failed");
    }

    std::unique_ptr<DeskCatalog> m_photos;
    std::unique_ptr<BrowseMetaWidget> m_browser;
    AssetPtr<ContainerAsset> m_folder;
    QList<ContainerChildItem> m_entries; ///< the entries of the folder
};

void MetadataBrowserTest::init()
{
    m_photos = std::make_unique<DeskCatalog>();
    m_folder = CatalogFolders::make("__CATALOG_ROOT__/assets/2011", catalog, false);
    m_entries = put(m_folder, {1, 2, 3, 4});
    QCOMPARE(m_entries.size(), 4);
    file(1, 4, 1, "Animals;Dog", "2011-05-14 12:30:00");
    file(2, 5, 1, "Animals;Dogs,10,9,9.5");
    file(3, 5, 0, "it's");
    file(4, 3, 1);
    m_browser = std::make_unique<BrowseMetaWidget>();
}

void MetadataBrowserTest::cleanup()
{
    m_browser.reset();
    m_folder.clear();
    m_photos.reset();
}

void MetadataBrowserTest::valuesReadAsPeopleWriteThem()
{
    QCOMPARE(open(";EXIF"), QStringList{"Date/Time (1)"});
    QCOMPARE(open(";EXIF;Date/Time"), QStringList{"2011 (1)"});
    QCOMPARE(open(";EXIF;Date/Time;2011"), QStringList{"May (1)"});
    QCOMPARE(open(";EXIF;Date/Time;2011;05"), QStringList{"14th - Saturday (1)"});
    QCOMPARE(open(";EXIF;Date/Time;2011;05;14"), QStringList{" noon (1)"});
    QCOMPARE(open(";Keywords"), (QStringList{"9 (1)", "9.5 (1)", "10 (1)", "Animals (2)", "it's (1)"}));
    QCOMPARE(open(";Rating"), (QStringList{"3 Stars (1)", "4 Stars (1)", "5 Stars (2)"}));
    // Long texts are truncated in the tree.
    QVERIFY(view()->metaModel()->index(";Rating;4").data(Qt::ToolTipRole).toString().contains("4 Stars (1)"));
}

void MetadataBrowserTest::allFieldsAreThere()
{
    TiffWriter shot, exif;
    shot.setText(271, "Acme");
    shot.setText(272, "One");
    exif.setRationals(33434, {{1, 250}});
    exif.setRationals(33437, {{28, 10}});
    exif.setShorts(34855, {400});
    exif.setSRationals(37380, {{-2, 3}});
    exif.setShorts(37383, {5});
    exif.setShorts(37385, {1});
    exif.setRationals(37386, {{50, 1}});
    exif.setShorts(41987, {1});
    shot.setDirectories(34665, {exif});
    QByteArray block = shot.toBlock();
    QBuffer device(&block);
    QVERIFY(device.open(QIODevice::ReadOnly));
    ExifList taken;
    taken.loadExif(Tiffer(&device));
    for (const int version : {1, 2, 3, 4}) {
        OptionList options(true);
        options.setInt("rating", 0, version == 2 ? -1 : version == 4 ? 1 : version - 1);
        options.setInt("label", 0, version);
        options.setInt("tag", 0, version % 3);
        options.setString("City", 0, version == 1 ? "Paris; Texas" : "");
        options.setString("Country", 0, "France");
        options.setString("Date", 0, version == 4 ? "" : QString("2011-0%1-0%1 0%1:30:00").arg(version));
        FiledMetadata::Nodes nodes;
        if (version == 3)
            FiledMetadata::ofFile(taken, {{catalog, 3}, {catalog, 4}}, nodes);
        FiledMetadata::ofVersion(options, {catalog, quint64(version)}, nodes);
        QVERIFY(MetadataTree::refile({catalog, quint64(version)}, nodes));
    }
    const auto openAll = [this](const auto &self, const QModelIndex &above) -> void {
        for (int row = 0; row < view()->metaModel()->rowCount(above); ++row) {
            view()->expand(view()->metaModel()->index(row, 0, above));
            self(self, view()->metaModel()->index(row, 0, above));
        }
    };
    QTRY_COMPARE((openAll(openAll, {}), TestSupport::shown(*view())), TestSupport::lines(R"(
        - Color Label
          - Red (1)
          - Yellow (1)
          - Green (1)
          - Blue (1)
        - Photo Info
          - Aperture (1)
            - f/2.8 (1)
          - Camera Make (1)
            - Acme (1)
              - One (1)
          - Date/Time (3)
            - 2011 (3)
              - Jan (1)
                - 1st - Saturday (1)
                  - 1 AM (1)
              - Feb (1)
                - 2nd - Wednesday (1)
                  - 2 AM (1)
              - Mar (1)
                - 3rd - Thursday (1)
                  - 3 AM (1)
          - Exposure Bias (1)
            - -2/3 EV (1)
          - Flash (1)
            - Flash fired (1)
          - Focal Length (1)
            - 50 mm (1)
          - ISO (1)
            - 400 (1)
          - Metering Mode (1)
            - Multi-Segment (1)
          - Shutter Speed (1)
            - 1/250 sec (1)
          - White Balance Mode (1)
            - Manual (1)
        - IPTC
          - Image (4)
            - City (1)
              - Paris; Texas (1)
            - Country (4)
              - France (4)
        - Keywords
        - Rating
          - Rejected (1)
          - Zero Stars (1)
          - 1 Star (1)
          - 2 Stars (1)
        - Flag
          - No Flag (1)
          - Flag as Pick (2)
          - Flag as Reject (1))"));
    QStringList texts; // locked values are shown without their parents, so these texts must be complete
    for (const char *const value : {"400 (1)", "Paris; Texas (1)", "Acme (1)", "Flag as Reject (1)"}) {
        view()->setCurrentIndex(view()->metaModel()->match(view()->metaModel()->index(0, 0), Qt::DisplayRole, value, 1, Qt::MatchExactly | Qt::MatchRecursive).value(0));
        texts += view()->selected().value(0).text;
    }
    QCOMPARE(texts.join('|'), "ISO: 400|Image: Paris; Texas|Camera Make: Acme|Flag as Reject");
}

void MetadataBrowserTest::starsAndLabelsAreDrawn()
{
    struct Look : BrowseDisplayDelegate
    {
        using BrowseDisplayDelegate::BrowseDisplayDelegate;
        /// Returns the hue of the icon or the number of stars, and the text.
        QString of(const QModelIndex &index) const
        {
            QStyleOptionViewItem row;
            initStyleOption(&row, index);
            const QSize size = row.decorationSize;
            const QColor middle = row.icon.pixmap(size).toImage().pixelColor(size.height() / 2, size.height() / 2);
            const char *const hues[] = {"red", "yellow", "green", "cyan", "blue", "purple"};
            return (middle.hsvSaturation() > 50 ? hues[(middle.hue() + 30) / 60 % 6] : QString::number(size.width() / size.height())) + ' ' + row.text
                + (row.palette.color(QPalette::Text).red() > 2 * row.palette.color(QPalette::Text).green() ? " locked" : "");
        }
    } look(this);
    const auto seen = [&](const QString &path) {
        QStringList looks;
        look.inPlayPaths = static_cast<BrowseDisplayDelegate *>(view()->itemDelegate())->inPlayPaths;
        for (int row = 0, count = int(open(path).size()); row < count; ++row)
            looks += look.of(view()->metaModel()->index(row, 0, view()->metaModel()->index(path)));
        return looks;
    };
    file(1, 4, 5);
    file(2, 5, 2);
    file(3, 5, 3);
    QCOMPARE(seen(";Rating"), (QStringList{"3 (1)", "4 (1)", "5 (2)"}));
    QCOMPARE(seen(";Color Label"), (QStringList{"red (1)", "yellow (1)", "green (1)", "purple (1)"}));
    select({";Rating;5"});
    m_browser->doRefine();
    QTRY_COMPARE(seen(";Rating"), QStringList("5 (2) locked"));
    m_browser->setState({});
    QTRY_COMPARE(seen(";Rating"), (QStringList{"3 (1)", "4 (1)", "5 (2)"}));
}

void MetadataBrowserTest::selectedValuesNarrow()
{
    open(";Rating");
    open(";Color Label");
    select({";Rating;4", ";Rating;5", ";Color Label;1"});
    QCOMPARE(shown(m_browser->refinementString()), QString("1,2"));
    const QVariant chosen = m_browser->state();
    m_browser->clearSelection();
    QVERIFY(m_browser->refinementString().isEmpty());
    QSignalSpy changes(&m_browser->choice, &ContainerChoice::changed);
    m_browser->setState(chosen); // like undo
    QCOMPARE(shown(m_browser->refinementString()), QString("1,2"));
    QVERIFY(changes.isEmpty());
    select({";Keywords"}); // photos with any keyword
    QCOMPARE(shown(m_browser->refinementString()), QString("1,2,3"));

    // After a restart, the values are selected when they are read, unless the user has selected others
    m_browser = std::make_unique<BrowseMetaWidget>();
    m_browser->setState(chosen);
    QCOMPARE(m_browser->state(), chosen);
    QCOMPARE(shown(m_browser->refinementString()), "1,2");
    QTRY_VERIFY(view()->selectionModel()->hasSelection());
    const auto withValue = [](const char *node, const char *value) {
        return QVariantList{QVariant(QVariantList{QStringList{node, value, QString(node) + ';' + value, {}}}), QVariantList()};
    };
    m_browser->setState(withValue(";Rating", "2")); // no photo has this value any more
    select({";Keywords"});
    open(";Keywords");
    QApplication::processEvents();
    QCOMPARE(shown(m_browser->refinementString()), "1,2,3");
    m_browser = std::make_unique<BrowseMetaWidget>();
    m_browser->setState(withValue(";EXIF;Date/Time;2011", "05")); // deep in the tree
    QCOMPARE(shown(m_browser->refinementString()), "1"); // shown before the row was read
    QTRY_VERIFY(view()->selectionModel()->hasSelection());
    QCOMPARE(shown(m_browser->refinementString()), "1");
}

void MetadataBrowserTest::lockedValuesStay()
{
    for (const char *path : {";EXIF", ";EXIF;Date/Time", ";EXIF;Date/Time;2011", ";EXIF;Date/Time;2011;05", ";Color Label", ";Rating"})
        open(path);
    const auto locked = [this] {
        QStringList texts;
        for (const QLabel *label : m_browser->findChildren<QLabel *>())
            if (!label->isHidden() && !label->parentWidget()->isHidden())
                texts += label->text();
        return texts;
    };
    QStringList left; // the locked values before each change, which undo restores
    connect(&m_browser->choice, &ContainerChoice::aboutToChange, m_browser.get(), [&] { left += locked().join(u'|'); });
    QSignalSpy changes(&m_browser->choice, &ContainerChoice::changed);
    QVERIFY(!Answers::press(*m_browser, "Refine"));
    select({";Color Label;1"});
    QVERIFY(Answers::press(*m_browser, "Refine"));
    QCOMPARE(changes.size(), 2); // each action of the user is one step
    QCOMPARE(left, QStringList({"", ""}));
    QTRY_COMPARE(rows(";Rating"), (QStringList{"3 Stars (1)", "4 Stars (1)", "5 Stars (1)"}));
    select({";EXIF;Date/Time;2011;05;14"});
    m_browser->doRefine();
    QCOMPARE(locked(), (QStringList{"Label: Red", "Date: May 14 2011"}));
    QCOMPARE(shown(m_browser->refinementString()), QString("1"));
    const QVariant both = m_browser->state();
    left.clear();
    const auto unlock = [&](const char *text) {
        for (QPushButton *button : m_browser->findChildren<QPushButton *>())
            if (button->text() == "X" && !button->parentWidget()->isHidden() && button->toolTip().contains(text))
                return button->click();
    };
    unlock("Label");
    QCOMPARE(locked(), QStringList{"Date: May 14 2011"});
    m_browser->setState(both);
    select({";Rating;4"});
    left.clear();
    unlock("Date");
    QVERIFY(!view()->selectionModel()->hasSelection());
    QCOMPARE(left, QStringList{"Label: Red|Date: May 14 2011"});
    QCOMPARE(locked(), QStringList{"Label: Red"});
    QCOMPARE(shown(m_browser->refinementString()), QString("1,2,4"));
    m_browser->setState(both); // like undo
    QCOMPARE(locked(), (QStringList{"Label: Red", "Date: May 14 2011"}));
    QCOMPARE(shown(m_browser->refinementString()), QString("1"));
    m_browser->setState({});
    QCOMPARE(locked(), QStringList());
    open(";Keywords");
    open(";Keywords;Animals");
    open(";EXIF;Date/Time;2011;05;14");
    for (const auto &[path, text] : {std::pair(";Keywords;Animals;Dog", "Keywords: Animals; Dog"), {";Rating;4", "4 Stars"}, {";EXIF;Date/Time;2011;05;14;12", "Date: May 14 2011 noon"}}) {
        select({path});
        m_browser->doRefine();
        QCOMPARE(locked(), QStringList(text));
        QCOMPARE(shown(m_browser->refinementString()), "1");
        m_browser->setState({});
    }
    select({";Rating;4", ";Rating;5"});
    m_browser->doRefine();
    QCOMPARE(locked(), QStringList("4 Stars AND 5 Stars"));
    select({";Color Label;1"});
    m_browser->doRefine();
    QCOMPARE(shown(m_browser->refinementString()), "1,2"); // photo 4 has the same label and date, but fewer stars
}

void MetadataBrowserTest::numbersFollow()
{
    open(";Keywords");
    open(";Keywords;Animals");
    QCOMPARE(rows(";Keywords;Animals"), (QStringList{"Dog (1)", "Dogs (1)"}));
    view()->collapse(view()->metaModel()->index(";Keywords;Animals"));
    file(4, 3, 1, "Animals;Dogs,Animals;Tame"); // counts as one photo with animals
    file(1, 4, 1);
    QVERIFY(!view()->metaModel()->hasChildren(view()->metaModel()->index(";Keywords;it's")));
    file(3, 5, 0, "it's;mine");
    SnooperHub::postSettingsChanged({{catalog, 1}, {catalog, 3}, {catalog, 4}}, nullptr);
    QTRY_VERIFY(view()->metaModel()->hasChildren(view()->metaModel()->index(";Keywords;it's")));
    QTRY_VERIFY(rows(";Keywords").contains("Animals (2)"));
    view()->expand(view()->metaModel()->index(";Keywords;Animals"));
    QTRY_COMPARE(rows(";Keywords;Animals"), (QStringList{"Dogs (2)", "Tame (1)"}));

    // Only photos in the selected folder
    const AssetPtr<ContainerAsset> other = CatalogFolders::make("__CATALOG_ROOT__/assets/2012", catalog, false);
    put(other, {4});
    put(CatalogFolders::make("__CATALOG_ROOT__/assets/2012/May", catalog, false), {2});
    m_browser->useContainers({other->dbId()}, false, {});
    const QSignalSpy painted(view()->metaModel(), &QAbstractItemModel::dataChanged);
    m_browser->findChild<QCheckBox *>()->setChecked(true); // "Link to Catalogs"
    QTRY_COMPARE(rows(";Keywords;Animals"), (QStringList{"Dogs (1)", "Tame (1)"}));
    QVERIFY(std::ranges::any_of(painted, [&](const QList<QVariant> &change) { return change[0].toModelIndex() == view()->metaModel()->index(";Keywords;Animals;Dogs"); }));
    m_browser->useContainers({other->dbId()}, true, {});
    QTRY_COMPARE(rows(";Keywords;Animals"), (QStringList{"Dogs (2)", "Tame (1)"}));
    m_browser->useContainers({other->dbId()}, true, "tame");
    QTRY_COMPARE(rows(";Keywords;Animals"), (QStringList{"Dogs (1)", "Tame (1)"}));
    m_browser->findChild<QCheckBox *>()->setChecked(false); // then folder and search are ignored
    QTRY_COMPARE(rows(";Keywords;Animals"), (QStringList{"Dogs (2)", "Tame (1)"}));
    QVERIFY(rows(";Keywords").contains("it's (1)"));
    QVERIFY(MetadataTree::refile({catalog, 3}, {}));
    m_folder->removeChildrenRefs({m_entries[2]}, true);
    QTRY_VERIFY(!rows(";Keywords").contains("it's (1)"));

    // Disks are removed and return
    DbManager &catalogs = *DbManager::instance();
    const QString home = catalogs.spec(catalog).folder, holidays = m_photos->user().file("holidays");
    QVERIFY(QDir().mkpath(holidays));
    const DbIndex second = catalogs.open("Holidays", "Holidays", QUuid::createUuid(), holidays, true, false, true);
    catalogs.mount(second);
    const auto pullOut = [&](DbIndex index) {
        m_photos->user().messages.clear();
        QVERIFY(PhotoCatalog::setAway(true, index));
        SnooperHub::postSettingsChanged({{catalog, 4}}, nullptr);
        QTRY_VERIFY(!m_photos->user().messages.isEmpty()); // while the photo was being counted
    };
    file(4, 3, 1, "Animals;Dogs");
    pullOut(second);
    QTRY_COMPARE(rows(";Keywords;Animals"), QStringList("Dogs (2)")); // in the other catalog
    QCOMPARE(shown(inAllCatalogs(createSearchQuery("dogs"))), QString("2,4"));
    catalogs.closeCatalog(second);
    pullOut(catalog);
    QCOMPARE(rows(";Keywords;Animals"), QStringList("Dogs (2)"));
    QVERIFY(PhotoCatalog::setAway(false));
    file(4, 3, 1, "Animals;Cats");
    QTRY_COMPARE((catalogs.idle(), rows(";Keywords;Animals")), (QStringList{"Cats (1)", "Dogs (1)"}));
    DbManager::instance()->closeCatalog(catalog);
    QTRY_COMPARE(TestSupport::shown(*view()), QStringList());
    DbManager::instance()->mount(DbManager::instance()->open(home, true));
    QTRY_VERIFY(TestSupport::shown(*view()).contains("- Keywords"));
}

void MetadataBrowserTest::wordsAreFound()
{
    const auto found = [this](const QString &text) { return shown(inAllCatalogs(createSearchQuery(text))); };
    QCOMPARE(found("dogs it's"), QString("2,3"));
    QCOMPARE(found(QStringLiteral("dogs\u3000it's")), QString("2,3")); // the space of Japanese input methods
    QCOMPARE(found("DOG"), QString("1,2"));
    QCOMPARE(found("og"), QString("1,2"));
    file(3, 5, 0, QStringLiteral("\u00d6sterreich,it's,Ko\u0308ln"));
    QCOMPARE(found(QStringLiteral("\u00f6sterreich")), QString("3"));
    QCOMPARE(found(QStringLiteral("k\u00f6ln")), QString("3")); // as written by macOS
    QCOMPARE(found("2011"), QString("1"));
    QCOMPARE(found("nothing"), QString());
    QVERIFY(createSearchQuery("   ").text.isEmpty());
    file(1, 4, 1, "Cat");
    QCOMPARE(found("dog"), QString("2"));
    // Found by its name.
    QVERIFY(BSqlQuery(catalog, true).exec("INSERT INTO Version (id, masterID, name, remove) VALUES (1, 1, 'Trip_17.jpg', 0)"));
    QCOMPARE(found("trip_1"), QString("1"));
    QCOMPARE(found("t_ip r%p"), QString());
}

GLINTMARK_TEST(MetadataBrowserTest)
#include "MetadataBrowserTest.moc"
