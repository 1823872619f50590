#include "Asset/PhotoCatalog.h"
#include "Commands/Commander.h"
#include "catalog/connections/BSqlQuery.h"
#include "core/settings/Preferences.h"
#include "metadata/fields/IptcDataDisplay.h"
#include "ui/desk/Desk.h"
#include "ui/metaedit/CExifHud.h"
#include "ui/metaedit/CExifWidget.h"
#include "ui/metaedit/cells/IPropertyCell.h"
#include "ui/metaedit/fields/CIptcDataManager.h"
#include "ui/metaedit/fields/CIptcDataSetModel.h"

#include <QDateTimeEdit>
#include <QLineEdit>

/// What the metadata panel shows, and what becomes of what is typed there.
class MetadataPanelTest : public QObject
{
    Q_OBJECT

private slots:
    void init()
    {
        m_catalog = std::make_unique<PhotoCatalog>();
        for (const char *const name : {"a.jpg", "b.jpg"}) {
            m_catalog->addPhoto(name);
            m_photos << PhotoCatalog::addVersion(m_catalog->master(name));
        }
        select(0);
        m_panel = std::make_unique<CExifWidget>(nullptr);
        m_panel->setExifProperties({"title", "Date", "TIFFTAG_IMAGEWIDTH", "filename"});
        m_panel->show();
        QVERIFY(QTest::qWaitForWindowActive(m_panel.get()));
        QTRY_COMPARE(m_panel->version(), m_photos[0]);
    }
    void cleanup()
    {
        m_panel.reset();
        m_photos.clear();
        Desk::destroy();
        Commander::destroy();
        m_catalog.reset();
    }
    void typedTextStaysWithItsPhoto();
    void aDateKeepsItsZone();
    void onlyThePhotoBeingEditedCanBeEdited();
    void frequentValuesAreSuggestedFirst();
    void theViewerFollowsItsSet();

private:
    void select(int hot) const
    {
        SelectionList &selection = Commander::the()->selection();
        selection.beginChange();
        SelectionList::Records records;
        for (int i = 0; i < m_photos.size(); ++i) {
            const DbID id = m_photos[i]->dbId();
            records.append({{id.db, id.id}, {}, id, SelectionRecord::Visible | SelectionRecord::Active | (i == hot ? unsigned(SelectionRecord::Hot) : 0u)});
        }
        selection.setList(records);
        selection.endChange();
        QTRY_COMPARE(Desk::instance().photo.version(), m_photos[hot]);
    }
    template <class Widget> Widget *field(int row) const { return qobject_cast<Widget *>(m_panel->cells()[row]->valueWidget()); }
    QString stored(int photo, const char *name) const { return IptcDataDisplay::getUnModulatedDisplayValue(name, m_photos[photo]); }

    std::unique_ptr<PhotoCatalog> m_catalog;
    QList<AssetPtr<VersionAsset>> m_photos;
    std::unique_ptr<CExifWidget> m_panel;
};

void MetadataPanelTest::typedTextStaysWithItsPhoto()
{
    QCOMPARE(IptcDataDisplay::getDisplayValue("TIFFTAG_IMAGEWIDTH", m_photos[0]), "64");
    auto *const title = field<QLineEdit>(0);
    title->setFocus();
    QTest::keyClicks(title, "A <b> & \"c\"");
    select(1);
    QTRY_COMPARE(m_panel->version(), m_photos[1]);
    QTRY_COMPARE(stored(0, "title"), "x-default|A <b> & \"c\"");
    QCOMPARE(title->text(), QString());
    QCOMPARE(stored(1, "title"), QString());
    QTRY_COMPARE(Commander::the()->count(), 1);

    select(0);
    QTRY_COMPARE(title->text(), "A <b> & \"c\"");
    title->setFocus();
    QTest::keyClick(title, Qt::Key_Return); // nothing typed
    QTest::keyClicks(title, "d");
    QTest::keyClick(title, Qt::Key_Return);
    title->clearFocus();
    QTRY_VERIFY(!Commander::the()->isBusy());
    QCOMPARE(Commander::the()->count(), 2);
    Commander::the()->undo();
    QTRY_COMPARE(title->text(), "A <b> & \"c\"");
}

void MetadataPanelTest::aDateKeepsItsZone()
{
    auto *const date = field<QDateTimeEdit>(1);
    const auto set = [&](const QString &text) {
        QTRY_VERIFY(m_photos[0]->settingsAsset()->valid()); // after a step it reads its rows again
        Settings change(true);
        change.mainLayer()->options->setOption("Date", text);
        m_photos[0]->settingsAsset()->changeSettings(&change);
    };
    set("2011-03-27 02:20:30.000+05:30"); // an hour that some zones skip
    QTRY_COMPARE(date->dateTime().toString("yyyy-MM-dd HH:mm:ss"), "2011-03-27 02:20:30");
    date->setFocus();
    date->clearFocus();
    QCOMPARE(Commander::the()->count(), 0);
    date->setFocus();
    date->setCurrentSection(QDateTimeEdit::YearSection);
    date->stepUp();
    date->clearFocus();
    QTRY_COMPARE(stored(0, "Date"), "2012-03-27 02:20:30.000+05:30");
    set({});
    QTRY_COMPARE(date->text(), "–");
    for (const QString day : {"2011-03-27", "2011"}) {
        set(day);
        QTRY_COMPARE(date->text(), day);
        date->setFocus();
        QVERIFY(date->text() != day);
        date->clearFocus();
        QCOMPARE(date->text(), day);
    }
    QCOMPARE(Commander::the()->count(), 1);
}

void MetadataPanelTest::onlyThePhotoBeingEditedCanBeEdited()
{
    auto *const title = field<QLineEdit>(0);
    QVERIFY(!title->isReadOnly());
    Commander::the()->sendMouseHover(m_photos[1]->dbId(), {});
    QTRY_COMPARE(m_panel->version(), m_photos[1]);
    QVERIFY(title->isReadOnly());
    Commander::the()->sendMouseHoverLeave();
    QTRY_COMPARE(m_panel->version(), m_photos[0]);
    QVERIFY(!title->isReadOnly());
    m_panel->setUpdateOnMouseOver(false);
    Commander::the()->sendMouseHover(m_photos[1]->dbId(), {});
    QTest::qWait(50);
    QCOMPARE(m_panel->version(), m_photos[0]);
}

void MetadataPanelTest::frequentValuesAreSuggestedFirst()
{
    {
        BSqlQuery query(PhotoCatalog::catalog, true);
        int photo = 1000;
        for (const auto &[city, count] : {std::pair("Bonn", 3), {"Oslo", 10}, {"Rome", 3}, {"", 20}})
            for (int i = 0; i < count; ++i)
                QVERIFY(query.exec("INSERT INTO NewSettings (settingsID, layer, name, value) VALUES (?, 0, 'City', ?)", {++photo, city}));
    }
    QCOMPARE(IptcDataDisplay::autoCompleteList("City", PhotoCatalog::catalog), (QStringList{"Oslo", "Rome", "Bonn"}));
    QCOMPARE(IptcDataDisplay::autoCompleteList("City", 77), QStringList());
}

void MetadataPanelTest::theViewerFollowsItsSet()
{
    CIptcDataSetController &sets = CIptcDataManager::instance().sets();
    sets.setList({{0, "Default", {}, false, {";title"}}, {0, "Small", {}, false, {";rating", ";Date"}}});
    CExifHud viewer(nullptr);
    const auto shown = [&] { return viewer.findChild<CExifWidget *>()->cells().size(); };
    QCOMPARE(shown(), 2);
    CIptcDataSetModel &model = *CIptcDataManager::instance().setModel();
    QVERIFY(model.setData(model.index(1, 0), "Tiny", Qt::EditRole));
    QCOMPARE(QString(Preferences::current()->exifToolIptcDataSet), "Tiny");
    QCOMPARE(shown(), 2);
    model.removeSets({model.index(1, 0)});
    QCOMPARE(shown(), 1);
    Commander::the()->undo();
    QCOMPARE(shown(), 2);
    Preferences::change([](Preferences &preferences) { preferences.exifToolIptcDataSet = "Small"; });
}

GLINTMARK_TEST(MetadataPanelTest)
#include "MetadataPanelTest.moc"
