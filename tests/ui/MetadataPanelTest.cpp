#include "Asset/version/LoadedMetadata.h"
#include "Commands/Commander.h"
#include "Commands/settings/CHistoryCommand.h"
#include "catalog/connections/BSqlQuery.h"
#include "core/files/SafeFile.h"
#include "core/settings/Preferences.h"
#include "core/tiff/TiffWriter.h"
#include "lens/LensDB.h"
#include "metadata/fields/CIptcDataSetController.h"
#include "metadata/fields/IptcDataDisplay.h"
#include "support/JpegExif.h"
#include "support/PaintedTexts.h"
#include "support/Pointer.h"
#include "support/Shown.h"
#include "ui/Answers.h"
#include "ui/DeskCatalog.h"
#include "ui/SelectedPhotos.h"
#include "ui/desk/Desk.h"
#include "ui/metaedit/CExifDialog.h"
#include "ui/metaedit/CExifHud.h"
#include "ui/metaedit/CExifWidget.h"
#include "ui/metaedit/CMetadataWidget.h"
#include "ui/metaedit/cells/IPropertyCell.h"
#include "ui/metaedit/fields/CIptcDataManager.h"
#include "ui/metaedit/fields/CIptcDataManagerWidget.h"
#include "ui/metaedit/fields/CIptcDataSetModel.h"
#include "ui/widgets/toolbox/DWidget.h"

#include <QAbstractButton>
#include <QClipboard>
#include <QComboBox>
#include <QDateTimeEdit>
#include <QDir>
#include <QLabel>
#include <QLineEdit>
#include <QListView>
#include <QMimeData>
#include <QScopedValueRollback>
#include <QTextEdit>
#include <QTreeView>

using namespace TestSupport;

/// The contents of the metadata panel, and how typed text is stored.
class MetadataPanelTest : public QObject
{
    Q_OBJECT

private slots:
    void init()
    {
        m_catalog = std::make_unique<DeskCatalog>();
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
        m_catalog.reset();
    }
    void typedTextStaysWithItsPhoto();
    void aDateKeepsItsZone();
    void datesAreTakenAsTyped();
    void onlyThePhotoBeingEditedCanBeEdited();
    void frequentValuesAreSuggestedFirst();
    void theViewerFollowsItsSet();
    void eachFieldIsOfThePhoto();
    void setsAreArranged();
    void thePanelRemembersItsSet();
    void setsAreMadeOfAllFields();
    void setsAreMadeInTheirWindow();
    void whatOthersHaveIsOffered();
    void lensesOfTheCameraAreOffered();
    void aViewerFollowsThePointer();
    void aLongValueIsCopiedWhole();

private:
    void select(int edited) const { ::select(m_photos, edited); }
    template <class Widget> Widget *field(int row) const { return qobject_cast<Widget *>(m_panel->cells()[row]->valueWidget()); }
    /// Waits for the metadata that the panel has requested before.
    void letCome(int photo) const
    {
        QCOMPARE(PhotoCatalog::load(AssetPtr<LoadedMetadata>(new LoadedMetadata(m_photos[photo]->dbId()))), 0);
        QApplication::processEvents();
    }
    QString stored(int photo, const char *name) const { return IptcDataDisplay::getUnModulatedDisplayValue(name, m_photos[photo]); }

    /// The window for sets of fields, opened from the panel's tools.
    struct SetsWindow
    {
        SetsWindow()
        {
            CIptcDataManager::instance().sets().setList({{0, "Default", {}, true, {";title"}}, {0, "Small", {}, false, {";rating", ";Date"}}});
            panel.setWidget(new CMetadataWidget(&panel));
            panel.show();
            QVERIFY(Answers::press(panel, "Manage...") && Answers::press(panel, "Manage..."));
            for (QWidget *const each : QApplication::topLevelWidgets())
                if (qobject_cast<CIptcDataManagerWidget *>(each)) {
                    QVERIFY(!window); // only one window
                    window.reset(each);
                }
            QVERIFY(window && window->isVisible());
            for (auto *const each : window->findChildren<QTreeView *>())
                (each->model() == CIptcDataManager::instance().setModel() ? tree : fields) = each;
        }

        DWidget panel;
        std::unique_ptr<QWidget> window;
        QTreeView *fields = nullptr, *tree = nullptr;
    };

    std::unique_ptr<DeskCatalog> m_catalog;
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
    QTest::keyClick(title, Qt::Key_Return); // nothing was typed
    QTest::keyClicks(title, "  "); // only blanks
    QTest::keyClick(title, Qt::Key_Return);
    title->setFocus();
    QTest::keyClicks(title, "d");
    QTest::keyClick(title, Qt::Key_Return);
    QVERIFY(!title->hasFocus()); // the next keys apply to the photo
    QTRY_VERIFY(!Commander::the()->isBusy());
    QCOMPARE(Commander::the()->count(), 2);
    QTRY_VERIFY(!title->isUndoAvailable()); // the panel is notified after the catalog
    QAction undo;
    undo.setShortcut(QKeySequence::Undo);
    connect(&undo, &QAction::triggered, Commander::the(), &Commander::undo);
    m_panel->addAction(&undo);
    QTRY_VERIFY((m_panel->activateWindow(), title->setFocus(), title->hasFocus()));
    QTest::keyClicks(title, "e");
    for (const int steps : {2, 1}) { // first undoes the text being typed
        QTest::keySequence(title, QKeySequence::Undo);
        QTRY_COMPARE(Commander::the()->index(), steps);
    }
    QTRY_COMPARE(title->text(), "A <b> & \"c\"");
    // On the offscreen platform, messages take the focus.
    QTRY_VERIFY((m_panel->activateWindow(), title->setFocus(), title->hasFocus()));
    QTest::keyClicks(title, "Z");
    Commander::the()->sendMouseHover(m_photos[1]->dbId(), {}); // the pointer has moved to another photo
    QTRY_COMPARE(title->text(), QString());
    QTRY_VERIFY(stored(0, "title").contains('Z'));
    Commander::the()->sendMouseHoverLeave();
    QTRY_VERIFY(title->text().contains('Z'));
    QCOMPARE(title->cursorPosition(), 0); // long texts are shown from their start
    QTRY_VERIFY((m_panel->activateWindow(), title->setFocus(), title->hasFocus()));
    QTest::keyClicks(title, "Y");
    QTest::keyClick(title, Qt::Key_Escape);
    QVERIFY(!title->text().contains('Y'));
    QTRY_VERIFY((m_panel->activateWindow(), title->setFocus(), title->hasFocus()));
    QTest::keyClicks(title, "Q");
    m_panel->setExifProperties({"Date"}); // switches to another set of fields
    QTRY_VERIFY(stored(0, "title").contains('Q'));
}

void MetadataPanelTest::aDateKeepsItsZone()
{
    auto *const date = field<QDateTimeEdit>(1);
    const auto set = [&](const QString &text) {
        QTRY_VERIFY(m_photos[0]->settingsAsset()->valid()); // the rows are read again after a step
        Settings change(true);
        change.mainLayer()->options->setOption("Date", text);
        m_photos[0]->settingsAsset()->changeSettings(&change);
    };
    set("2011-03-27 02:20:30.000+05:30"); // an hour that is skipped in some time zones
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
    set("2011-03-27 02:20:30");
    QTRY_COMPARE(date->date().year(), 2011);
    date->setFocus();
    date->setCurrentSection(QDateTimeEdit::YearSection);
    date->stepUp();
    date->stepDown(); // the user restores the previous value
    date->clearFocus();
    QCOMPARE(Commander::the()->count(), 1);

    // The date is kept while it is being typed, whatever else changes. The mouse wheel only scrolls the panel.
    set("2011-03-27 02:20:30");
    QTRY_COMPARE(date->date().year(), 2011);
    date->setFocus();
    date->setCurrentSection(QDateTimeEdit::YearSection);
    turnWheel(date, {5, 5}, {0, 120});
    QCOMPARE(date->date().year(), 2011);
    date->stepUp();
    emit Desk::instance().photo.changed(); // for example, when its preview is ready
    QCOMPARE(date->date().year(), 2012);
    date->clearFocus();
    QTRY_COMPARE(stored(0, "Date").left(10), "2012-03-27");
    Preferences::change([](Preferences &preferences) { preferences.dateFormat = "yyyy/MM/dd"; });
    QTRY_COMPARE(date->text(), "2012/03/27"); // the panel is updated a little later
}

/// Or rejected with a message.
void MetadataPanelTest::datesAreTakenAsTyped()
{
    auto *const date = field<QDateTimeEdit>(1);
    const auto *const line = date->findChild<QLineEdit *>();
    QStringList said;
    connect(Commander::the(), &Commander::messageSent, date, [&said](const QString &text) { said += text; });
    struct Case { const char *format, *typed, *stored; };
    for (const auto &[format, typed, expected] : {Case{"yyyy-MM-dd h:mm:ss a", "2021-06-07 08:09:10 am", "2021-06-07 08:09:10"},
                                                  {"MMM d, yyyy h:mm:ss a", "Dec 31, 2021 8:09:10 PM", "2021-12-31 20:09:10"},
                                                  {"dd.MM.yyyy HH:mm:ss", "31.12.2021 08:09:10", "2021-12-31 08:09:10"},
                                                  {"yyyy-MM-dd h:mm:ss a", "1978-05-21", "1978-05-21 20:30:40"},
                                                  {"d/M/yy", "1/2/19", "2019-02-01 20:30:40"},
                                                  {"d/M/yy", "1/2/98", "1998-02-01 20:30:40"},
                                                  {"yyyy-MM-dd HH:mm:ss", "2021-06-31 08:09:10", nullptr},
                                                  {"yyyy-MM-dd HH:mm:ss", "tomorrow", nullptr}}) {
        Preferences::change([format](Preferences &preferences) { preferences.dateFormat = format; });
        for (const char *const way : {"all selected", "from the first part", "pasted"}) {
            QTRY_VERIFY(m_photos[0]->settingsAsset()->valid());
            Settings before(true);
            before.mainLayer()->options->setOption("Date", "2020-06-05 20:30:40");
            m_photos[0]->settingsAsset()->changeSettings(&before);
            QTRY_COMPARE(date->date(), QDate(2020, 6, 5));
            date->setFocus(Qt::TabFocusReason);
            QVERIFY(line->hasSelectedText());
            if (QLatin1String(way) != "from the first part")
                date->selectAll();
            QGuiApplication::clipboard()->setText(typed);
            if (QLatin1String(way) == "pasted")
                QTest::keyClick(date, Qt::Key_V, Qt::ControlModifier);
            else
                QTest::keyClicks(date, typed);
            said.clear();
            QTest::keyClick(date, Qt::Key_Return);
            QVERIFY(!date->hasFocus());
            QTRY_COMPARE(stored(0, "Date").left(19), expected ? expected : "2020-06-05 20:30:40");
            QCOMPARE(said.size(), expected ? 0 : 1);
        }
    }
}

void MetadataPanelTest::onlyThePhotoBeingEditedCanBeEdited()
{
    m_panel->setExifProperties({"title", "Date", "description", "keywordlist"});
    const auto locked = [&] {
        QString fields;
        for (const IPropertyCell *const cell : m_panel->cells())
            if (cell->valueWidget()->property("readOnly").toBool() || !cell->valueWidget()->isEnabled())
                fields += cell->propertyWidget()->text();
        return fields;
    };
    QCOMPARE(locked(), "");
    Commander::the()->sendMouseHover(m_photos[1]->dbId(), {});
    QTRY_COMPARE(m_panel->version(), m_photos[1]);
    QCOMPARE(locked(), "Title:Date:Caption:Keyword List:");
    Commander::the()->sendMouseHoverLeave();
    QTRY_COMPARE(m_panel->version(), m_photos[0]);
    QCOMPARE(locked(), "");
    m_panel->setUpdateOnMouseOver(false);
    Commander::the()->sendMouseHover(m_photos[1]->dbId(), {});
    QTest::qWait(50);
    QCOMPARE(m_panel->version(), m_photos[0]);
    ::select({});
    QTRY_VERIFY(!m_panel->version());
    m_panel->hide();
    m_panel->show();
    letCome(0);
    QVERIFY(!m_panel->version());
    m_panel->setExifProperties({"Date", "lens", "title"}); // fields that can't be edited look different
    QTRY_COMPARE(shown(*m_panel), lines(R"(
        Date:
        Lens:
        Title:
        "")"));
}

void MetadataPanelTest::frequentValuesAreSuggestedFirst()
{
    {
        BSqlQuery query(PhotoCatalog::catalog, true);
        int photo = 1000;
        for (const auto &[city, count] : {std::pair("Bonn", 3), {"Oslo", 10}, {"Rome", 3}, {"", 20}})
            for (int i = 0; i < count; ++i)
                QVERIFY(query.exec("INSERT INTO NewSettings (settingsID, layer, name, value) VALUES (?, 0, 'City', ?)", {++photo, city}));
        for (const char *list : {"keywordlist", "Category", "SupplementalCategory"})
            QVERIFY(query.exec("INSERT INTO NewSettingsMulti (settingsID, layer, name, value) VALUES (1, 0, ?1, 'a ' || ?1)", {list}));
    }
    QCOMPARE(IptcDataDisplay::autoCompleteList("City", PhotoCatalog::catalog), (QStringList{"Oslo", "Rome", "Bonn"}));
    for (const QString list : {"keywordlist", "Category", "SupplementalCategory"})
        QVERIFY2(IptcDataDisplay::autoCompleteList(list, PhotoCatalog::catalog).contains("a " + list), qPrintable(list));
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
    for (const int fields : {1, 2}) {
        Preferences::change([=](Preferences &preferences) { preferences.exifToolIptcDataSet = fields == 1 ? "Default" : "Tiny"; });
        QCOMPARE(shown(), fields);
    }
    Preferences::change([](Preferences &preferences) { preferences.exifToolIptcDataSet = "Small"; });
}

void MetadataPanelTest::aLongValueIsCopiedWhole()
{
    QLabel &name = *field<QLabel>(3);
    QCOMPARE(TestSupport::paintedTexts(name), QStringList("a.jpg"));
    name.setText("From the summer holidays, number 1.jpg");
    name.setFixedWidth(100);
    const QString seen = TestSupport::paintedTexts(name).value(0);
    QVERIFY2(seen.startsWith("From") && seen.endsWith(u'…'), qPrintable(seen));
    TestSupport::drag(&name, {0, 10}, {99, 10});
    QCOMPARE(name.selectedText(), name.text());
}

void MetadataPanelTest::eachFieldIsOfThePhoto()
{
    const QStringList fields{"rating", "label", "tag", "description", "keywordlist", "rights"};
    m_panel->setExifProperties(fields);
    const auto button = [&](int row, int place) { m_panel->cells()[row]->valueWidget()->findChildren<QAbstractButton *>()[place]->click(); };
    const auto type = [this](QWidget *edit, const QString &text, Qt::Key end = Qt::Key_Return) {
        // On the offscreen platform, messages take the focus.
        QTRY_VERIFY((m_panel->activateWindow(), edit->setFocus(), edit->hasFocus()));
        QTest::keyClicks(edit, text);
        emit Desk::instance().photo.changed(); // for example, when its preview is ready
        if (qobject_cast<QTextEdit *>(edit)) {
            // The field's own menu, which takes the focus only temporarily.
            QFocusEvent menu(QEvent::FocusOut, Qt::PopupFocusReason);
            QApplication::sendEvent(edit, &menu);
            QVERIFY(!Commander::the()->isBusy());
        }
        QTest::keyClick(edit, end);
    };
    const auto all = [&](int photo) {
        QStringList values;
        for (const QString &name : fields)
            values += stored(photo, qPrintable(name));
        return values.join('|');
    };
    QList<QImage> atFirst;
    const auto lit = [&] { // marks the buttons that have changed since the start
        QString texts;
        qsizetype place = 0;
        for (int row = 0; row < 3; ++row, texts += ' ')
            for (const auto *const button : m_panel->cells()[row]->valueWidget()->findChildren<QAbstractButton *>()) {
                const QImage look = button->icon().pixmap(14).toImage();
                if (atFirst.size() == place)
                    atFirst += look;
                texts += look == atFirst[place++] ? '-' : '*';
            }
        return texts.trimmed();
    };
    lit();
    const QStringList buttons = shown(*m_panel->cells()[1]->valueWidget()) + shown(*m_panel->cells()[2]->valueWidget());
    QCOMPARE(buttons, lines(R"(
        [Label: None]
        [Label: Red]
        [Label: Yellow]
        [Label: Green]
        [Label: Blue]
        [Label: Purple]
        [Clear Flag]
        [Flag as Pick]
        [Flag as Reject])"));
    QStringList colours;
    for (const auto *const button : m_panel->cells()[1]->valueWidget()->findChildren<QAbstractButton *>().sliced(1))
        colours << QString::number(qRound(button->icon().pixmap(14).toImage().pixelColor(7, 7).hue() / 60.));
    QCOMPARE(colours.join(' '), "0 1 2 4 5"); // red, yellow, green, blue, purple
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
    QCOMPARE(lit(), "-****- *-*--- **-"); // 4 stars; yellow instead of no label; a pick instead of no flag
    const int steps = Commander::the()->count();
    button(0, 4); // the current value
    auto *const caption = field<QTextEdit>(3);
    QTRY_VERIFY((m_panel->activateWindow(), caption->setFocus(), caption->hasFocus()));
    QTest::keyClicks(caption, "x");
    for (const Qt::Key key : {Qt::Key_Backspace, Qt::Key_Return})
        QTest::keyClick(caption, key);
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
    QTRY_VERIFY(!Commander::the()->isBusy());
    type(field<QTextEdit>(3), "More", Qt::Key_Enter);
    QTRY_COMPARE(stored(1, "description"), "x-default|More");
    QTRY_VERIFY(!Commander::the()->isBusy());
    auto *const keywords = m_panel->cells()[4]->valueWidget()->findChild<QTextEdit *>();
    QTRY_VERIFY(keywords->isEnabled() && !keywords->isReadOnly());
    type(keywords, "Sky", Qt::Key_Enter);
    QTRY_COMPARE(stored(1, "keywordlist"), "Sky");
    QTRY_VERIFY(!Commander::the()->isBusy() && !keywords->isReadOnly());
    QTRY_VERIFY(m_photos[1]->settingsAsset()->valid());
    Commander::the()->push(new CHistoryCommand(m_photos[1]->dbId(), 0, "Revert History"));
    QTRY_COMPARE(keywords->toPlainText(), "");
    QTRY_VERIFY((m_panel->activateWindow(), keywords->setFocus(), keywords->hasFocus()));
    keywords->selectAll();
    QTest::keyClicks(keywords, "Wood"); // without Return, then another photo is selected
    select(0);
    QTRY_COMPARE(stored(1, "keywordlist"), "Wood");
    QCOMPARE(stored(0, "keywordlist"), "");
    QTRY_VERIFY(!Commander::the()->isBusy());
    m_panel->setExifProperties({"SupplementalCategory"}); // this field also contains several values
    auto *const categories = m_panel->findChild<QTextEdit *>();
    QTRY_VERIFY(categories->isEnabled() && !categories->isReadOnly());
    type(categories, "Art, Sea");
    QTRY_COMPARE(stored(0, "SupplementalCategory"), "Art,Sea");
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
    QVERIFY(!drop({set(0), entry(1, 0)}, Qt::MoveAction, -1, {})); // either sets or fields
    QVERIFY(!drop({set(0)}, Qt::MoveAction, 0, set(1))); // a set can't contain another one
    step(drop({entry(1, 2)}, Qt::MoveAction, 0, set(1)), "ACtrl+1;title;Date B;tag;rating;label C"); // within its set
    step(drop({entry(1, 0)}, Qt::MoveAction, 2, set(1)), "ACtrl+1;title;Date B;rating;tag;label C"); // and down again
    step(drop({entry(1, 0), entry(1, 2)}, Qt::CopyAction, 1, set(0)), "ACtrl+1;title;rating;label;Date B;rating;tag;label C");
    step(drop({set(0)}, Qt::MoveAction, 2, {}), "B;rating;tag;label ACtrl+1;title;rating;label;Date C");
    step(drop({set(1)}, Qt::CopyAction, 0, {}), "A 2;title;rating;label;Date B;rating;tag;label ACtrl+1;title;rating;label;Date C");
    model.removeSets({entry(1, 0), set(3)});
    step(true, "A 2;title;rating;label;Date B;tag;label ACtrl+1;title;rating;label;Date");
    for (qsizetype i = states.size() - 2; i >= 0; --i) {
        Commander::the()->undo();
        QCOMPARE(all(), states[i]);
    }
    for (const QString &state : states.mid(1)) {
        Commander::the()->redo();
        QCOMPARE(all(), state);
    }
    QStringList steps;
    for (int step = 0; step < Commander::the()->count(); ++step)
        steps += Commander::the()->text(step);
    QCOMPARE(steps, lines(R"(
        add IptcData to set
        add IptcData to set
        add IptcData to set
        move IptcData set
        add Iptc Data set
        remove Iptc Data sets)"));
}

void MetadataPanelTest::thePanelRemembersItsSet()
{
    CIptcDataManager::instance().sets().setList({{0, "Small", {}, false, {";rating", ";Date"}}, {0, "Default", {}, false, {";title"}}});
    for (const int fields : {1, 2}) {
        CMetadataWidget panel(nullptr);
        panel.show();
        const auto *const shown = panel.findChild<CExifWidget *>();
        QCOMPARE(shown->cells().size(), fields);
        panel.findChild<QComboBox *>()->setCurrentIndex(0);
        QCOMPARE(shown->cells().size(), 2);
        // Both photos are selected.
        const auto *const head = panel.findChild<QLabel *>(QString(), Qt::FindDirectChildrenOnly);
        const QString both = QString("These fields are for %1 only, keywords for all selected photos. To copy fields to the others, choose \"Copy Selective Image Settings\", check only these fields in \"Main Layer: Advanced\" > \"IPTC\", then paste.").arg(m_photos[0]->name());
        QTRY_COMPARE(head->text(), both);
        Commander::the()->sendMouseHover(m_photos[1]->dbId(), {}); // initially, the panel doesn't follow the pointer
        letCome(1);
        QCOMPARE(head->text(), both);
        SelectionList &selection = Commander::the()->selection();
        const SelectionList::Records selected = selection.selectedList();
        for (const bool isAlone : {true, false}) {
            selection.beginChange();
            selection.setList(isAlone ? selected.first(1) : selected);
            selection.endChange();
            QTRY_COMPARE(head->text(), isAlone ? "a.jpg" : both);
        }
        for (const bool follows : {true, false}) {
            Preferences::change([follows](Preferences &preferences) { preferences.metadataViewerUpdatesOnMouseOver = follows; });
            if (follows)
                Commander::the()->sendMouseHover(m_photos[1]->dbId(), {});
            QTRY_COMPARE(head->text(), follows ? "b.jpg" : both);
        }
    }
    CMetadataWidget panel(nullptr);
    panel.show();
    NamedSets &sets = CIptcDataManager::instance().sets();
    sets.setList({sets.list()[1], sets.list()[0]}); // found at any position
    QCOMPARE(shown(panel).first(), "{Default | *Small}");
    QCOMPARE(panel.findChild<CExifWidget *>()->cells().size(), 2);
}

void MetadataPanelTest::setsAreMadeOfAllFields()
{
    const SetsWindow sets;
    QCOMPARE(shown(*sets.window), lines(R"(
        Metadata
        - EXIF:35 mm Focal Length
        - EXIF:Aperture
        - EXIF:Aperture Value
        - EXIF:Bit Depth
        - EXIF:Brightness Value
        - EXIF:Contrast
        - EXIF:Exposure Bias
        - EXIF:Exposure Mode
        - EXIF:Exposure Program
        - EXIF:File Type
        - EXIF:Flash
        - EXIF:Focal Length
        - EXIF:Focal Length Unit
        - EXIF:Height
        - EXIF:ISO Rating
        - EXIF:Light Source
        - EXIF:Make
        - EXIF:Max Aperture
        - EXIF:Metering Mode
        - EXIF:Model
        - EXIF:Orientation
        - EXIF:Resolution Unit
        - EXIF:Saturation
        - EXIF:Scene Type
        - EXIF:Sharpening
        - EXIF:Shutter Speed
        - EXIF:Shutter Speed Value
        - EXIF:Software
        - EXIF:Subject Distance
        - EXIF:White Balance
        - EXIF:Width
        - EXIF:X-Resolution
        - EXIF:Y-Resolution
        - GPS:GPS Altitude
        - GPS:GPS Altitude Ref
        - GPS:GPS Area Name
        - GPS:GPS Date Stamp
        - GPS:GPS Latitude
        - GPS:GPS Longitude
        - GPS:GPS Map Datum
        - GPS:GPS Measure Mode
        - GPS:GPS Processing
        - GPS:GPS Satellites
        - GPS:GPS Status
        - GPS:GPS Timestamp
        - GPS:GPS Version
        - IPTC:Caption
        - IPTC:Caption Writer
        - IPTC:Category
        - IPTC:City
        - IPTC:Copyright
        - IPTC:Country
        - IPTC:Country Code
        - IPTC:Creator
        - IPTC:Creator's Address
        - IPTC:Creator's City
        - IPTC:Creator's Country
        - IPTC:Creator's Email
        - IPTC:Creator's Job Title
        - IPTC:Creator's Phone
        - IPTC:Creator's Postal Code
        - IPTC:Creator's State
        - IPTC:Creator's Website
        - IPTC:Credit
        - IPTC:Date
        - IPTC:Digitized Date
        - IPTC:Headline
        - IPTC:Instructions
        - IPTC:Int. Genre
        - IPTC:Job ID
        - IPTC:Location
        - IPTC:Priority
        - IPTC:Scene
        - IPTC:Source
        - IPTC:State
        - IPTC:Subject
        - IPTC:Subject Code
        - IPTC:Supp. Category
        - IPTC:Title
        - IPTC:Usage Terms
        - Metadata:Keyword List
        - Metadata:Label
        - Metadata:Lens
        - Metadata:Pick
        - Metadata:Rating
        - Misc:Filename
        - Misc:Full Filename
        Metadata Sets
        - Default
          - IPTC:Title
        - Small
        [Add a new Set]
        [Remove selected items])"));
}

void MetadataPanelTest::setsAreMadeInTheirWindow()
{
    const SetsWindow sets;
    QTRY_COMPARE(shown(sets.panel), lines(R"(
        [Open or close: on]
        {*Default | Small}
        [Keep at the top of every tab]
        These fields are for a.jpg only, keywords for all selected photos. To copy fields to the others, choose "Copy Selective Image Settings", check only these fields in "Main Layer: Advanced" > "IPTC", then paste.
        Title:
        ""
        [Manage...])"));

    // A field is added to the set that was selected last, and the panel shows it immediately
    const auto choose = [&](const char *name) {
        const QAbstractItemModel &model = *sets.fields->model();
        emit sets.fields->activated(model.match(model.index(0, 0), Qt::DisplayRole, name, 1, Qt::MatchExactly).value(0));
    };
    choose("IPTC:City"); // no set is selected
    sets.tree->setCurrentIndex(sets.tree->model()->index(0, 0));
    choose("IPTC:City");
    choose("Metadata:Rating");
    QVERIFY(Answers::press(*sets.window, "Add a new Set"));
    auto *const line = sets.window->findChild<QLineEdit *>();
    QVERIFY(line && line->text() == "New Set");
    line->setText("Empty");
    QTest::keyClick(line, Qt::Key_Return);
    sets.fields->hide(); // its rows don't change
    QTRY_COMPARE(shown(*sets.window), lines(R"(
        Metadata Sets
        - Default
          - IPTC:Title
          - IPTC:City
          - Metadata:Rating
        - Small
        -* Empty
        [Add a new Set]
        [Remove selected items])"));
    QTRY_COMPARE(shown(sets.panel), lines(R"(
        [Open or close: on]
        {*Default | Small | Empty}
        [Keep at the top of every tab]
        These fields are for a.jpg only, keywords for all selected photos. To copy fields to the others, choose "Copy Selective Image Settings", check only these fields in "Main Layer: Advanced" > "IPTC", then paste.
        Title:
        ""
        City:
        ""
        Rating:
        [Rate 0 star(s)]
        [Rate 1 star(s)]
        [Rate 2 star(s)]
        [Rate 3 star(s)]
        [Rate 4 star(s)]
        [Rate 5 star(s)]
        [Manage...])"));
    const std::unique_ptr<QMimeData> dragged(sets.fields->model()->mimeData({sets.fields->model()->index(2, 0), sets.fields->model()->index(0, 0)}));
    QVERIFY(sets.tree->model()->dropMimeData(dragged.get(), Qt::CopyAction, 1, 0, sets.tree->model()->index(1, 0)));
    QCOMPARE(CIptcDataManager::instance().sets().list()[1].entries.join(QString()), ";rating;TIFFTAG_APERTURE;TIFFTAG_FL35;Date");
    Commander::the()->undo();
    sets.tree->setCurrentIndex(sets.tree->model()->index(1, 0, sets.tree->model()->index(0, 0)));
    QVERIFY(Answers::press(*sets.window, "Remove selected items"));
    QTRY_COMPARE(shown(sets.panel), lines(R"(
        [Open or close: on]
        {*Default | Small | Empty}
        [Keep at the top of every tab]
        These fields are for a.jpg only, keywords for all selected photos. To copy fields to the others, choose "Copy Selective Image Settings", check only these fields in "Main Layer: Advanced" > "IPTC", then paste.
        Title:
        ""
        Rating:
        [Rate 0 star(s)]
        [Rate 1 star(s)]
        [Rate 2 star(s)]
        [Rate 3 star(s)]
        [Rate 4 star(s)]
        [Rate 5 star(s)]
        [Manage...])"));
    for (int step = 0; step < 5; ++step)
        Commander::the()->undo();
    QTRY_COMPARE(shown(sets.panel), lines(R"(
        [Open or close: on]
        {*Default | Small}
        [Keep at the top of every tab]
        These fields are for a.jpg only, keywords for all selected photos. To copy fields to the others, choose "Copy Selective Image Settings", check only these fields in "Main Layer: Advanced" > "IPTC", then paste.
        Title:
        ""
        [Manage...])"));
    // Sets supplied with the program have the same name in all languages.
    globals->setLanguage(Globals::langIDforName("de"), true);
    const QStringList names{sets.tree->model()->index(0, 0).data().toString(), sets.tree->model()->index(1, 0).data().toString()};
    QCOMPARE(names, (QStringList{CIptcDataSetController::shownName("Default"), CIptcDataSetController::shownName("Small")}));
    globals->setLanguage(0, true);
    QVERIFY(!names.contains("Small"));
}

void MetadataPanelTest::whatOthersHaveIsOffered()
{
    {
        BSqlQuery query(PhotoCatalog::catalog, true);
        for (const auto &[photo, field, text] : {std::tuple(1000, "City", "Oslo"), {1001, "City", "Oslo"}, {1002, "City", "Rome & Bonn"}, {1003, "description", "x-default|Two\nlines"}})
            QVERIFY(query.exec("INSERT INTO NewSettings (settingsID, layer, name, value) VALUES (?, 0, ?, ?)", {photo, field, text}));
        for (int state = 0; state < 12; ++state)
            QVERIFY(query.exec("INSERT INTO NewSettings (settingsID, layer, name, value) VALUES (?, 0, 'State', ?)", {2000 + state, QString::number(state)}));
    }
    m_panel->setExifProperties({"City", "description", "keywordlist", "State"});
    QTRY_COMPARE(m_panel->version(), m_photos[0]);
    const auto offered = [&](int row, const QString &chosen = {}) {
        QLabel *const label = m_panel->cells()[row]->propertyWidget();
        emit label->customContextMenuRequested({});
        QMenu *menu = nullptr;
        if (!waitFor([&] { return (menu = label->findChild<QMenu *>()) && menu->isVisible(); }))
            return QStringList("none");
        const QStringList texts = shown(*menu);
        for (QAction *const action : menu->actions())
            if (action->text() == chosen)
                action->trigger();
        menu->close();
        waitFor([&] { return !label->findChild<QMenu *>(); });
        return texts;
    };
    QCOMPARE(offered(0, "Oslo"), (QStringList{"Oslo", "Rome & Bonn"}));
    QTRY_COMPARE(stored(0, "City"), "Oslo");
    QTRY_VERIFY(!Commander::the()->isBusy());
    QCOMPARE(offered(0, "Rome && Bonn"), QStringList{"Rome & Bonn"}); // without the current value
    QTRY_COMPARE(stored(0, "City"), "Oslo, Rome & Bonn");
    QCOMPARE(offered(1, "Two lines"), QStringList{"Two lines"});
    QTRY_COMPARE(stored(0, "description"), "x-default|Two\nlines");
    QTRY_VERIFY(!Commander::the()->isBusy());
    QCOMPARE(offered(1), QStringList{"no suggestions available off"});
    QCOMPARE(offered(3).size(), 10); // limited to a useful number
    {
        BSqlQuery query(PhotoCatalog::catalog, true);
        for (const char *const keyword : {"Sea", "Wood"})
            QVERIFY(query.exec("INSERT INTO NewSettingsMulti (settingsID, layer, name, value) VALUES (1000, 0, 'keywordlist', ?)", {keyword}));
    }
    QCOMPARE(offered(2, "Sea"), (QStringList{"Wood", "Sea"}));
    QTRY_COMPARE(stored(0, "keywordlist"), "Sea");
    QTRY_VERIFY(!Commander::the()->isBusy());

    // Fields can be selected from all existing ones, for example for a slide show
    QStringList texts;
    Answers::next([&](QWidget *dialog) {
        texts = shown(*dialog).mid(0, 2) + shown(*dialog).last(2);
        auto *const list = dialog->findChild<QListView *>();
        for (const int row : {2, 0})
            list->selectionModel()->select(list->model()->index(row, 0), QItemSelectionModel::Select);
        emit list->doubleClicked(list->model()->index(0, 0));
        if (dialog->isVisible())
            dialog->close();
    });
    CExifDialog choice(nullptr);
    QCOMPARE(choice.getExifProperties().join(' '), "TIFFTAG_FL35 TIFFTAG_APERTURE");
    QCOMPARE(texts, lines(R"(
        - EXIF:35 mm Focal Length
        - EXIF:Aperture
        [OK]
        [Cancel])"));
    Answers::next([](QWidget *dialog) {
        dialog->findChild<QListView *>()->selectAll();
        static_cast<QDialog *>(dialog)->reject();
    });
    QCOMPARE(choice.getExifProperties(), QStringList());
    Answers::next([](QWidget *dialog) { static_cast<QDialog *>(dialog)->accept(); });
    QCOMPARE(choice.getExifProperties(), QStringList()); // the dialog starts without a selection each time
}

void MetadataPanelTest::lensesOfTheCameraAreOffered()
{
    const QString profiles = m_catalog->user().file("profiles/");
    QByteArray text;
    for (const auto &[model, lens] : {std::pair("A610", "Wide"), {"G2", "Long"}})
        text += QString("begin camera\nmenu_make: Canon\nmenu_model: %1\ngroup: %1\nend\nbegin lens\nmenu_lens: %2\ngroup: %1\ncal_abc: 20 0.5 0 0\nend\n").arg(model, lens).toUtf8();
    QVERIFY(QDir().mkpath(profiles) && SafeFile::write(profiles + "profile.txt", "file: all.txt\n") && SafeFile::write(profiles + "all.txt", text));
    LensDB lenses;
    QVERIFY(lenses.LoadLensProfiles(profiles));
    const QScopedValueRollback<const LensDB *> known(lensDB, &lenses);

    m_panel->setExifProperties({"lens"});
    for (const auto &[model, offered] : {std::pair("A610", "{* | Wide}"), {"G2", "{* | Long}"}}) {
        TiffWriter shot;
        shot.setText(271, "Canon");
        shot.setText(272, QByteArray("Canon PowerShot ") + model);
        const QString name = QString(model) + ".jpg";
        QFile file(m_catalog->addPhoto(name));
        QVERIFY(file.open(QIODevice::ReadOnly));
        QVERIFY(SafeFile::write(file.fileName(), withExif(file.readAll(), shot.toBlock())));
        m_photos << PhotoCatalog::addVersion(m_catalog->master(name));
        select(int(m_photos.size()) - 1);
        QTRY_COMPARE(m_panel->version(), m_photos.last());
        field<QComboBox>(0)->showPopup();
        field<QComboBox>(0)->hidePopup();
        QCOMPARE(shown(*m_panel).last(), offered);
        field<QComboBox>(0)->setCurrentIndex(1);
        emit field<QComboBox>(0)->activated(1);
        QTRY_COMPARE(stored(int(m_photos.size()) - 1, "lens"), QString(offered).section("| ", 1).chopped(1));
        QTRY_VERIFY(!Commander::the()->isBusy());
        const int steps = Commander::the()->count();
        emit field<QComboBox>(0)->activated(field<QComboBox>(0)->currentIndex()); // the current lens
        QCOMPARE(Commander::the()->count(), steps);
    }
}

void MetadataPanelTest::aViewerFollowsThePointer()
{
    QWidget window;
    Desk::instance().actions.create(&window);
    window.show();
    CIptcDataManager::instance().sets().setList({{0, "Default", {}, true, {";filename", ";lens", ";title", ";TIFFTAG_IMAGEWIDTH"}}});
    CExifHud viewer(&window);
    const auto look = [&](int photo) { Commander::the()->sendMouseHover(m_photos[photo]->dbId(), {}); };
    look(1);
    QVERIFY(!viewer.isVisible());
    Desk::instance().actions[ActionTable::ExifViewer]->trigger();
    QTRY_VERIFY(viewer.isVisible());
    look(1);
    QTRY_COMPARE(shown(viewer), lines(R"(
        b.jpg
        Filename:
        b.jpg
        Lens:
        Title:
        Width:
        64)"));
    QCOMPARE(viewer.windowTitle(), "b.jpg");
    Commander::the()->sendMouseHoverLeave();
    look(0); // without a delay
    QTRY_COMPARE(viewer.windowTitle(), "a.jpg");
    QTest::qWait(350); // longer than the delay before the viewer closes
    QVERIFY(viewer.isVisible());
    Commander::the()->sendMouseHoverLeave();
    QTRY_VERIFY(!viewer.isVisible());
    look(0);
    QTRY_VERIFY(viewer.isVisible());
    const QRect screen = viewer.screen()->availableGeometry();
    for (const QPoint pointer : {screen.topLeft(), screen.topRight(), screen.bottomLeft(), screen.bottomRight(), screen.center()}) {
        QCursor::setPos(pointer);
        look(0);
        QVERIFY(screen.contains(viewer.geometry()) && !viewer.geometry().contains(pointer));
    }
    QCursor::setPos(screen.bottomRight());
    look(0);
    const int before = viewer.height();
    CIptcDataManager::instance().sets().setList({{0, "Default", {}, true, {";filename", ";lens", ";title", ";TIFFTAG_IMAGEWIDTH", ";City", ";Country"}}});
    QTRY_VERIFY(viewer.height() > before); // like a photo with more metadata
    QVERIFY(screen.contains(viewer.geometry()));
    QDialog dialog(&window);
    dialog.open();
    QTRY_VERIFY(!viewer.isVisible()); // it would cover the dialog
    look(1);
    QVERIFY(!viewer.isVisible());
    dialog.close();
    look(0);
    QTRY_VERIFY(viewer.isVisible());
    Desk::instance().actions[ActionTable::ExifViewer]->trigger();
    QVERIFY(!viewer.isVisible());
}

GLINTMARK_TEST(MetadataPanelTest)
#include "MetadataPanelTest.moc"
