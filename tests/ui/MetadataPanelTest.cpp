#include "Asset/PhotoCatalog.h"
#include "Commands/Commander.h"
#include "catalog/connections/BSqlQuery.h"
#include "core/settings/Preferences.h"
#include "metadata/fields/IptcDataDisplay.h"
#include "ui/desk/Desk.h"
#include "ui/metaedit/CExifHud.h"
#include "ui/metaedit/CExifWidget.h"
#include "ui/metaedit/CMetadataWidget.h"
#include "ui/metaedit/cells/IPropertyCell.h"
#include "ui/metaedit/fields/CIptcDataManager.h"
#include "ui/metaedit/fields/CIptcDataSetModel.h"

#include <QAbstractButton>
#include <QComboBox>
#include <QDateTimeEdit>
#include <QLabel>
#include <QLineEdit>
#include <QMimeData>
#include <QTextEdit>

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
    void eachFieldIsOfThePhoto();
    void setsAreArranged();
    void thePanelRemembersItsSet();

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

void MetadataPanelTest::eachFieldIsOfThePhoto()
{
    const QStringList fields{"rating", "label", "tag", "description", "keywordlist", "rights"};
    m_panel->setExifProperties(fields);
    const auto button = [&](int row, int place) { m_panel->cells()[row]->valueWidget()->findChildren<QAbstractButton *>()[place]->click(); };
    const auto type = [](QWidget *edit, const QString &text) {
        edit->setFocus();
        QTest::keyClicks(edit, text);
        QTest::keyClick(edit, Qt::Key_Return);
    };
    const auto all = [&](int photo) {
        QStringList values;
        for (const QString &name : fields)
            values += stored(photo, qPrintable(name));
        return values.join('|');
    };
    const QString none = all(1);
    const std::pair<std::function<void()>, const char *> edits[] = {
        {[&] { button(0, 4); }, "4|0|0|||"},
        {[&] { button(1, 2); }, "4|2|0|||"},
        {[&] { button(2, 1); }, "4|2|1|||"},
        {[&] { type(field<QTextEdit>(3), "Two  words"); }, "4|2|1|x-default|Two  words||"},
        {[&] { type(m_panel->cells()[4]->valueWidget()->findChild<QTextEdit *>(), "Sea"); }, "4|2|1|x-default|Two  words|Sea|"},
        {[&] { type(field<QLineEdit>(5), "Ann"); }, "4|2|1|x-default|Two  words|Sea|x-default|Ann"}};
    for (const auto &[edit, expected] : edits) {
        edit();
        QTRY_COMPARE(all(0), expected);
        QTRY_VERIFY(!Commander::the()->isBusy());
    }
    QCOMPARE(all(1), none);
    const int steps = Commander::the()->count();
    button(0, 4); // as it is
    QCOMPARE(Commander::the()->count(), steps);
    for (int step = 4; step >= 0; --step) {
        Commander::the()->undo();
        QTRY_COMPARE(all(0), edits[step].second);
    }
    select(1);
    QTRY_COMPARE(m_panel->version(), m_photos[1]);
    button(0, 2);
    QTRY_COMPARE(stored(1, "rating"), "2");
    QCOMPARE(stored(0, "rating"), "4");
    auto *const keywords = m_panel->cells()[4]->valueWidget()->findChild<QTextEdit *>();
    QTRY_VERIFY(keywords->isEnabled() && !keywords->isReadOnly());
    QTRY_VERIFY((m_panel->activateWindow(), keywords->setFocus(), keywords->hasFocus())); // offscreen, messages take it
    QTest::keyClicks(keywords, "Wood"); // and on to another photo
    select(0);
    QTRY_COMPARE(stored(1, "keywordlist"), "Wood");
    QCOMPARE(stored(0, "keywordlist"), "");
}

void MetadataPanelTest::setsAreArranged()
{
    CIptcDataSetController &sets = CIptcDataManager::instance().sets();
    sets.setList({{0, "A", QKeySequence("Ctrl+1"), false, {";title", ";Date"}}, {0, "B", {}, false, {";rating", ";label", ";tag"}}, {0, "C", {}, false, {}}});
    CIptcDataSetModel &model = *CIptcDataManager::instance().setModel();
    const auto all = [&] {
        QStringList texts;
        for (const NamedSet &set : sets.list())
            texts += set.name + set.key.toString() + set.entries.join(QString());
        return texts.join(' ');
    };
    QStringList states{all()};
    QCOMPARE(states[0], "ACtrl+1;title;Date B;rating;label;tag C");
    const auto drop = [&](const QModelIndexList &dragged, Qt::DropAction action, int row, const QModelIndex &target) {
        const std::unique_ptr<QMimeData> data(model.mimeData(dragged));
        return data && model.dropMimeData(data.get(), action, row, 0, target);
    };
    const auto set = [&](int row) { return model.index(row, 0); };
    const auto entry = [&](int row, int place) { return model.index(place, 0, set(row)); };
    const auto step = [&](bool isDone, const char *expected) {
        QVERIFY(isDone);
        QCOMPARE(all(), expected);
        states += expected;
    };
    QVERIFY(!drop({set(0), entry(1, 0)}, Qt::MoveAction, -1, {})); // sets or fields
    step(drop({entry(1, 2)}, Qt::MoveAction, 0, set(1)), "ACtrl+1;title;Date B;tag;rating;label C"); // within its set
    step(drop({entry(1, 0), entry(1, 2)}, Qt::CopyAction, 1, set(0)), "ACtrl+1;title;tag;label;Date B;tag;rating;label C");
    step(drop({set(0)}, Qt::MoveAction, 2, {}), "B;tag;rating;label ACtrl+1;title;tag;label;Date C");
    step(drop({set(1)}, Qt::CopyAction, 0, {}), "A 2;title;tag;label;Date B;tag;rating;label ACtrl+1;title;tag;label;Date C");
    model.removeSets({entry(1, 1), set(3)});
    step(true, "A 2;title;tag;label;Date B;tag;label ACtrl+1;title;tag;label;Date");
    for (qsizetype i = states.size() - 2; i >= 0; --i) {
        Commander::the()->undo();
        QCOMPARE(all(), states[i]);
    }
    for (const QString &state : states.mid(1)) {
        Commander::the()->redo();
        QCOMPARE(all(), state);
    }
}

void MetadataPanelTest::thePanelRemembersItsSet()
{
    CIptcDataManager::instance().sets().setList({{0, "Default", {}, false, {";title"}}, {0, "Small", {}, false, {";rating", ";Date"}}});
    for (const int fields : {1, 2}) {
        CMetadataWidget panel(nullptr);
        panel.show();
        const auto *const shown = panel.findChild<CExifWidget *>();
        QCOMPARE(shown->cells().size(), fields);
        panel.findChild<QComboBox *>()->setCurrentIndex(1);
        QCOMPARE(shown->cells().size(), 2);
        const auto *const head = panel.findChild<QLabel *>(QString(), Qt::FindDirectChildrenOnly); // both photos are selected
        QTRY_COMPARE(head->text(), m_photos[0]->name() + " only. The other selected photos stay as they are.");
    }
}

GLINTMARK_TEST(MetadataPanelTest)
#include "MetadataPanelTest.moc"
