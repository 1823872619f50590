#include "Commands/Commander.h"
#include "Commands/SelectionCommand.h"
#include "Commands/keywords/KeywordCommands.h"
#include "core/settings/Preferences.h"
#include "support/Files.h"
#include "support/Pointer.h"
#include "support/Shown.h"
#include "ui/Answers.h"
#include "ui/DeskCatalog.h"
#include "ui/SelectedPhotos.h"
#include "ui/desk/Desk.h"
#include "ui/metaedit/keywords/CKeywordCompleter.h"
#include "ui/metaedit/keywords/CKeywordManager.h"
#include "ui/metaedit/keywords/CKeywordManagerWidget.h"
#include "ui/metaedit/keywords/CKeywordModel.h"
#include "ui/metaedit/keywords/CKeywordSetModel.h"
#include "ui/metaedit/keywords/CKeywordSetsWidget.h"
#include "ui/metaedit/keywords/KeywordSettingsWidget.h"
#include "ui/shortcuts/ShortcutSettingsModel.h"
#include "ui/widgets/toolbox/DWidget.h"

#include <QAbstractButton>
#include <QAbstractItemView>
#include <QComboBox>
#include <QDropEvent>
#include <QFileDialog>
#include <QLineEdit>
#include <QMimeData>
#include <QSignalSpy>
#include <QTextBlock>
#include <QTextEdit>
#include <QTreeView>

#include <ctime>

using namespace TestSupport;

/// The user's keywords: how they are arranged, and assigned to photos.
class KeywordsTest : public QObject
{
    Q_OBJECT

private slots:
    void init() { m_catalog = std::make_unique<DeskCatalog>(); }
    void cleanup()
    {
        m_catalog.reset();
    }
    void pathsMayHoldSeparators();
    void whatTheUserArrangesComesBack();
    void undoRestoresKeywordsAndSets();
    void aKeywordNeverComesBelowItself();
    void manyKeywordsAreShownAtOnce();
    void onlyRealChangesAreTold_data();
    void onlyRealChangesAreTold();
    void typedKeywordsReachAllPhotos();
    void theWindowArrangesThem();
    void setsTakeTheKeywordsThatAreDropped();
    void keywordsAreExported();
    void theWindowIsAsItWasAtTheNextStart();
    void setsAreAClickAway();

private:
    static CKeywordsController &keywords() { return CKeywordManager::instance().keywords(); }
    static CKeywordModel *model() { return CKeywordManager::instance().keywordModel(); }
    static CKeyword *add(const QString &name, CKeyword *parent = nullptr)
    {
        CKeyword *const above = parent ? parent : keywords().getRoot();
        CKeywordsController::Keywords added;
        added.push_back(std::make_unique<CKeyword>(name));
        keywords().doAddKeywords(above, std::move(added));
        keywords().endChange();
        return above->child(above->childCount() - 1);
    }
    /// Returns the tree as "a(b c) d", followed by "|" and the contents of the sets.
    static QString all() { return below(*keywords().getRoot()) + '|' + sets(); }
    static QString below(const CKeyword &parent)
    {
        QStringList names;
        for (int row = 0; row < parent.childCount(); ++row)
            names += parent.child(row)->name + (parent.child(row)->childCount() ? '(' + below(*parent.child(row)) + ')' : QString());
        return names.join(' ');
    }
    static QString sets()
    {
        QStringList texts;
        for (const NamedSet &set : keywords().sets().list())
            texts += set.entries.join(' ');
        return texts.join('/');
    }
    static QModelIndex at(const QString &path, int column = 0) { return model()->createModelIndex(keywords().findKeyword(path)).siblingAtColumn(column); }
    static bool drop(const QModelIndexList &dragged, Qt::DropAction action, int row, const QModelIndex &target)
    {
        const std::unique_ptr<QMimeData> data(model()->mimeData(dragged));
        return model()->dropMimeData(data.get(), action, row, 0, target);
    }

    /// Creates Animals with Dogs and Cats, Sea, and two empty sets.
    static void arrange()
    {
        CKeyword *const animals = add("Animals");
        for (const char *const name : {"Dogs", "Cats"})
            add(name, animals);
        add("Sea");
        CKeywordSetModel *const sets = CKeywordManager::instance().setModel();
        for (const char *const name : {"Pets", "Places"}) {
            sets->addSet();
            QVERIFY(sets->setData(sets->index(sets->rowCount() - 1, 0), name, Qt::EditRole));
        }
    }
    /// The window in which the user arranges keywords.
    struct Window
    {
        Window()
        {
            CKeywordManager::instance().showView();
            for (QWidget *const each : QApplication::topLevelWidgets())
                if (qobject_cast<CKeywordManagerWidget *>(each))
                    window.reset(each);
            QVERIFY(window && window->isVisible());
            for (auto *const each : window->findChildren<QTreeView *>())
                (each->model() == model() ? list : sets) = each;
        }
        void press(const char *button) const { QVERIFY(Answers::press(*window, button)); }
        /// Adds an item and enters its name immediately.
        void add(const char *button, const char *name) const
        {
            press(button);
            auto *const line = window->findChild<QLineEdit *>();
            QVERIFY(line && line->hasSelectedText());
            line->setText(name);
            QTest::keyClick(line, Qt::Key_Return);
            QTRY_VERIFY(!window->findChild<QLineEdit *>());
        }
        void choose(const QString &path) const { list->setCurrentIndex(at(path)); }

        std::unique_ptr<QWidget> window;
        QTreeView *list = nullptr, *sets = nullptr;
    };

    std::unique_ptr<DeskCatalog> m_catalog;
};

void KeywordsTest::pathsMayHoldSeparators()
{
    add("x", add("a"));
    const CKeyword *const child = add("c", add("a;b"));
    QCOMPARE(keywords().findKeyword(";a;b;c"), child);
    QCOMPARE(keywords().findKeyword("a;b;c"), child);
    QCOMPARE(keywords().findKeyword(";a;c"), nullptr);
}

void KeywordsTest::whatTheUserArrangesComesBack()
{
    const QStringList odd{"<b>\"Tom\" & 'Jerry'", QString::fromUtf8("Stra\xc3\x9f""e \xf0\x9f\x90\x95"), QString(300, 'x'), "a;b"};
    for (const QString &name : odd)
        add("below", add(name));
    QVERIFY(model()->setData(at(";a;b", CKeywordModel::Shortcut), "Ctrl+Alt+Shift+F7"));
    const QString before = all();
    Desk::destroy();
    QCOMPARE(all(), before);
    QCOMPARE(keywords().findKeyword(";a;b")->shortcut, QKeySequence("Ctrl+Alt+Shift+F7"));
    // Characters with a special meaning in photos are removed
    QVERIFY(model()->setData(at(";a;b"), " -Paris,  Texas "));
    QVERIFY(keywords().findKeyword(";Paris Texas"));
    QVERIFY(!model()->setData(at(";Paris Texas"), " , "));
    QVERIFY(!model()->setData(at(";Paris Texas"), "Paris Texas"));
    QVERIFY(!m_catalog->user().status.contains("exists"));
    QVERIFY(!model()->setData(at(";Paris Texas"), odd[1])); // the name already exists
    QCOMPARE(m_catalog->user().status, "The keyword \"" + odd[1] + "\" already exists.");
}

void KeywordsTest::undoRestoresKeywordsAndSets()
{
    CKeyword *const animals = add("Animals");
    add("Big", add("Dogs", animals));
    add("Dogsled", animals);
    add("Plants");
    CKeywordSetModel *const sets = CKeywordManager::instance().setModel();
    sets->addSet();
    sets->addEntries(keywords().sets().list()[0].id, {";Animals;Dogs;Big", ";Plants", ";Animals;Dogsled"});
    QStringList states{all()};
    const auto step = [&](bool done, const char *expected) {
        QVERIFY(done);
        QCOMPARE(all(), expected);
        states += all();
    };
    step(model()->setData(at(";Animals;Dogs"), "Hounds"), "Animals(Hounds(Big) Dogsled) Plants|;Animals;Hounds;Big ;Plants ;Animals;Dogsled");
    step(drop({at(";Animals;Hounds")}, Qt::MoveAction, -1, at(";Plants")), "Animals(Dogsled) Plants(Hounds(Big))|;Plants;Hounds;Big ;Plants ;Animals;Dogsled");
    model()->removeKeywords({at(";Plants;Hounds"), at(";Plants"), at(";Animals;Dogsled")});
    step(true, "Animals|");
    step(drop({at(";Animals")}, Qt::CopyAction, -1, at(";Animals")), "Animals(Animals)|");
    const CKeyword a("A"), b("B"), c("C");
    step(Commander::the()->push(new CKeywordAddCmd(keywords(), keywords().getRoot(), {&a, &b, &c})), "Animals(Animals) A B C|");
    step(drop({at(";Animals"), at(";A")}, Qt::MoveAction, 3, {}), "B Animals(Animals) A C|");
    step(drop({at(";C")}, Qt::CopyAction, 0, at(";Animals")), "B Animals(C Animals) A C|");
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
        add keyword set
        add keywords to set
        rename keyword
        move keyword
        remove keywords
        add keyword
        add keywords
        move keywords
        add keyword)"));
}

void KeywordsTest::aKeywordNeverComesBelowItself()
{
    add("Poodles", add("Dogs"));
    QVERIFY(!drop({at(";Dogs")}, Qt::MoveAction, -1, at(";Dogs;Poodles")));
    QVERIFY(!drop({at(";Dogs")}, Qt::MoveAction, -1, at(";Dogs")));
    QCOMPARE(all(), "Dogs(Poodles)|");
}

void KeywordsTest::manyKeywordsAreShownAtOnce()
{
    CKeywordsController::Keywords groups;
    for (int group = 0; group < 200; ++group) {
        auto parent = std::make_unique<CKeyword>(QStringLiteral("Group %1").arg(group));
        parent->isExpanded = group % 2;
        for (int i = 0; i < 100; ++i)
            parent->addChild(std::make_unique<CKeyword>(QStringLiteral("Keyword %1 of %2").arg(i).arg(group)));
        groups.push_back(std::move(parent));
    }
    keywords().doAddKeywords(keywords().getRoot(), std::move(groups));
    keywords().endChange();
    Desk::destroy();
    // Processor time, which doesn't depend on other programs
    const auto now = [] { return qint64(std::clock()) * 1000 / CLOCKS_PER_SEC; };
    const qint64 begin = now();
    CKeywordManager &manager = CKeywordManager::instance();
    const qint64 read = now();
    CKeywordManagerWidget window(manager, nullptr);
    window.show();
    QVERIFY(QTest::qWaitForWindowExposed(&window));
    const qint64 opened = now();
    QTextEdit edit;
    CKeywordCompleter completer(manager.keywords(), &edit);
    QCOMPARE(completer.matches("keyword 7 of 12").first(), "Group 12; Keyword 7 of 12");
    QCOMPARE(completer.matches("keyword 7").size(), 12); // limited to a useful number
    const qint64 first = now();
    edit.setPlainText("Sea, keyw, Sun");
    QTextCursor cursor = edit.textCursor();
    cursor.setPosition(9);
    edit.setTextCursor(cursor);
    emit completer.activated("Group 12; Keyword 7 of 12");
    QCOMPARE(edit.toPlainText(), "Sea, Group 12; Keyword 7 of 12, Sun");
    QVERIFY(read - begin < 1000 && opened - read < 1000 && first - opened < 500);
    add("New York", add("Places"));
    add("York");
    // Keywords that begin with the text come first.
    QCOMPARE(completer.matches("york"), (QStringList{"York", "Places; New York"}));
    QCOMPARE(completer.matches("places; n"), QStringList("Places; New York"));
}

void KeywordsTest::onlyRealChangesAreTold_data()
{
    QTest::addColumn<QStringList>("held");
    QTest::addColumn<QString>("typed");
    QTest::addColumn<QString>("change");
    QTest::newRow("one goes, one comes") << QStringList{"Places;Paris", "Sun"} << "Places; Paris, Beach" << "-Sun,Beach";
    QTest::newRow("the same") << QStringList{"Places;Paris", "Sun"} << " Sun,Places ;Paris,, " << "";
    QTest::newRow("untidy") << QStringList() << ",,a ,  b;;c ,a" << "a,b;c";
    QTest::newRow("Japanese commas") << QStringList{"川、山"} << "川、山, 空、海" << "空,海";
    QTest::newRow("none stays") << QStringList{"x", "y"} << "" << "-x,-y";
    QTest::newRow("another case") << QStringList{"sun"} << "Sun" << "-sun,Sun";
}

void KeywordsTest::onlyRealChangesAreTold()
{
    QFETCH(QStringList, held);
    QFETCH(QString, typed);
    QFETCH(QString, change);
    QCOMPARE(KeywordSettingsWidget::changeText(held, typed), change);
}

void KeywordsTest::typedKeywordsReachAllPhotos()
{
    SelectionList::Records selected;
    QList<DbID> photos;
    for (const char *name : {"a.jpg", "b.jpg", "c.jpg"}) {
        m_catalog->addPhoto(name);
        photos += PhotoCatalog::addVersion(m_catalog->master(name))->dbId();
        selected += {HID(photos.last().db, 100 + photos.last().id), {}, photos.last(), SelectionRecord::Visible | SelectionRecord::Active | (photos.size() == 1 ? unsigned(SelectionRecord::Hot) : 0u)};
    }
    const auto stored = [&](int photo) {
        BString keywords;
        CatalogTables::instance().browseTable.getKeywordsForVersion(keywords, photos[photo], "keywordlist");
        return QString(keywords);
    };
    KeywordSettingsWidget widget;
    QTextEdit *const edit = widget.textEdit();
    widget.show();
    const auto type = [&](const QString &text) {
        QTRY_VERIFY(edit->isEnabled() && !edit->isReadOnly());
        edit->setFocus();
        edit->selectAll();
        QTest::keyClicks(edit, text);
        QTest::keyClick(edit, Qt::Key_Return);
        for (; Commander::the()->isBusy(); QTest::qWait(1))
            QVERIFY(edit->toPlainText().contains(text.section(u',', 0, 0).trimmed())); // visible until it is stored
    };
    const auto select = [&](const SelectionList::Records &records) {
        Commander::the()->push(new SelectionCommand("Select", [=](SelectionList &list) { list.setList(records); }));
    };
    select({selected[0]});
    type("<b>Tom</b> A<B, Places; Paris");
    QCOMPARE(stored(0), "<b>Tom</b> A<B,Places;Paris,");
    select(selected.first(2));
    QTRY_COMPARE(edit->toPlainText(), "<b>Tom</b> A<B, Places; Paris, ");
    const auto marked = [&] { // keywords that only the visible photo has, or only other photos have
        QStringList texts;
        for (auto part = edit->document()->begin().begin(); !part.atEnd(); ++part) {
            const QColor ink = part.fragment().charFormat().foreground().color();
            if (part.fragment().charFormat().hasProperty(QTextFormat::ForegroundBrush))
                texts += part.fragment().text() + (ink.green() > ink.red() ? " green" : " red");
        }
        return texts.join(u'|');
    };
    QTRY_COMPARE(marked(), "<b>Tom</b> A<B green|Places; Paris green");
    QVERIFY(edit->toolTip().startsWith("Green: only the photo that is shown has it."));
    type("Places; Paris, Sea");
    QCOMPARE(stored(0), "Places;Paris,Sea,");
    QCOMPARE(stored(1), "Sea,"); // keywords of only one photo are kept
    QTRY_VERIFY(edit->toPlainText().endsWith("Sea, ")); // the panel has read the new keywords
    const int steps = Commander::the()->count();
    type("Sea , Places;Paris");
    QCOMPARE(Commander::the()->count(), steps);
    Commander::the()->undo();
    QTRY_COMPARE(stored(1), "");
    QTRY_COMPARE(edit->toPlainText(), "<b>Tom</b> A<B, Places; Paris, ");

    // If photos are shown side by side, keywords only go to the current one. When the
    // pictures are hidden, all selected photos get them.
    const auto showSeveral = [](bool areShown) { Preferences::change([areShown](Preferences &preferences) { preferences.multiView = areShown; }); };
    SelectionList::Records both = selected.first(2);
    both[1].flags = SelectionRecord::Visible;
    select(both);
    showSeveral(true);
    type("Moon");
    QCOMPARE(stored(0) + '|' + stored(1), "Moon,|");
    Desk::instance().views.showPane(ViewModes::ImagePane, false);
    type("Sun");
    QCOMPARE(stored(0) + '|' + stored(1), "Sun,|Sun,");
    for (int step = 0; step < 2; ++step)
        Commander::the()->undo();
    showSeveral(false);
    QTRY_COMPARE(edit->toPlainText(), "<b>Tom</b> A<B, Places; Paris, ");

    QMimeData dragged; // dragged from the manager's window into the middle of a word
    dragged.setData(CKeywordModel::mimeType(), ";Animals;Dogs");
    QVERIFY(dragOver(edit->viewport(), {5, 5}, dragged, Qt::CopyAction));
    // The user may still drag it somewhere else.
    QVERIFY(!Commander::the()->isBusy() && !edit->toPlainText().contains("Dogs"));
    QVERIFY(TestSupport::drop(edit->viewport(), {5, 5}, dragged, Qt::CopyAction));
    QTRY_VERIFY(!Commander::the()->isBusy());
    QCOMPARE(stored(1), "Animals;Dogs,");
    QCOMPARE(stored(0), "<b>Tom</b> A<B,Animals;Dogs,Places;Paris,");

    // The user's own keywords are suggested, and accepted with Return
    add("Seal", add("Animals"));
    add("Sun");
    // Updated after the drop.
    QTRY_VERIFY(edit->isEnabled() && !edit->isReadOnly() && edit->toPlainText().contains("Animals; Dogs"));
    // On the offscreen platform, messages take the focus.
    QTRY_VERIFY((widget.activateWindow(), edit->setFocus(), edit->hasFocus()));
    edit->moveCursor(QTextCursor::End);
    QTest::keyClicks(edit, "sea");
    QPointer<QAbstractItemView> offered;
    QTRY_VERIFY((offered = qobject_cast<QAbstractItemView *>(QApplication::activePopupWidget())));
    // Suggested before those of photos, which are still being read.
    QTRY_COMPARE(shown(*offered).value(0), "- Animals; Seal");
    QTest::keyClick(offered, Qt::Key_Down);
    QTest::keyClick(offered, Qt::Key_Return);
    QVERIFY(!offered->isVisible());
    QVERIFY2(edit->toPlainText().endsWith(" Animals; Seal"), qPrintable(edit->toPlainText()));
    auto *const completer = edit->findChild<CKeywordCompleter *>();
    QTRY_COMPARE(completer->matches("paris"), QStringList("Places; Paris")); // a keyword that only a photo has
    add("Paris", add("Places"));
    // Suggested only once, although both contain it.
    QCOMPARE(completer->matches("paris"), QStringList("Places; Paris"));

    // There are no suggestions for a complete keyword
    QTest::keyClicks(edit, ", Su");
    QTRY_VERIFY(offered->isVisible());
    QTest::keyClicks(edit, "n");
    QTRY_VERIFY(!offered->isVisible());
    QTest::keyClick(edit, Qt::Key_Backspace);
    QTRY_VERIFY(offered->isVisible());
    for (const Qt::Key key : {Qt::Key_Down, Qt::Key_Tab})
        QTest::keyClick(offered, key);
    QVERIFY2(edit->toPlainText().endsWith(", Sun"), qPrintable(edit->toPlainText()));
    QTest::keyClick(edit, Qt::Key_Backspace);
    QTRY_VERIFY(offered->isVisible());
    offered->hide();

    // Text being typed is kept, even if the photos get other keywords meanwhile
    CKeywordManager::applyKeywords("Night");
    QTRY_COMPARE(stored(1), "Animals;Dogs,Night,");
    QTRY_VERIFY(!Commander::the()->isBusy());
    QApplication::processEvents();
    QTest::keyClicks(edit, "mmer");
    QTest::keyClick(edit, Qt::Key_Return);
    QTRY_COMPARE(stored(1), "Animals;Dogs,Animals;Seal,Night,Summer,");
    QTRY_VERIFY(!Commander::the()->isBusy());
    select(selected);
    QTRY_COMPARE(marked(), "<b>Tom</b> A<B green|Animals; Dogs red|Animals; Seal red|Night red|Places; Paris green|Summer red");
    select({selected[2]});
    QTRY_VERIFY(edit->isEnabled() && !edit->isReadOnly());
    QTRY_VERIFY((widget.activateWindow(), edit->setFocus(), edit->hasFocus()));
    QTest::keyClicks(edit, "Se");
    QTRY_VERIFY(offered->isVisible());
    QTest::keyClick(offered, Qt::Key_Return); // accepts no suggestion
    QTRY_COMPARE(stored(2), "Se,");
    QTRY_VERIFY(!Commander::the()->isBusy());
    type("Fog");
    for (const char *const text : {"", "Fog"}) { // deletes the keyword and immediately enters it again
        edit->setFocus();
        edit->selectAll();
        QTest::keyClick(edit, Qt::Key_Delete);
        QTest::keyClicks(edit, text);
        *text ? edit->clearFocus() : QTest::keyClick(edit, Qt::Key_Return); // the user continues somewhere else
    }
    QTRY_VERIFY(!Commander::the()->isBusy());
    QCOMPARE(stored(2), "Fog,");
    QTRY_VERIFY((edit->setFocus(), edit->hasFocus()));
    edit->selectAll();
    QTest::keyClick(edit, Qt::Key_Delete); // without a pause
    QTest::keyClick(edit, Qt::Key_Return);
    QTRY_VERIFY(!Commander::the()->isBusy());
    QCOMPARE(stored(2), "");
    QTRY_VERIFY(!edit->isReadOnly());
    QTest::keyClicks(edit, "Fog"); // and selects another photo without pressing Return
    select({});
    QTRY_COMPARE(stored(2), "Fog,");
    QTRY_VERIFY(!Commander::the()->isBusy());
    QTRY_VERIFY(!edit->isEnabled() && edit->toPlainText().isEmpty());
}

void KeywordsTest::theWindowArrangesThem()
{
    const Window arranged;
    // With Ctrl, they are copied.
    QVERIFY(arranged.list->defaultDropAction() == Qt::MoveAction && arranged.sets->defaultDropAction() == Qt::MoveAction);
    QCOMPARE(shown(*arranged.window), lines(R"(
        Keywords | Shortcut | Sets
        [Add Keyword]
        [Add Child Keyword]
        [Delete Keyword]
        Sets/Keywords | Shortcut
        [Add Set]
        [Remove Set]
        [Export...])"));
    for (const char *const button : {"Add Keyword", "Add Keyword", "Add Set", "Add Set"})
        arranged.press(button);
    QCOMPARE(all(), "New Keyword New Keyword 2|/");
    QCOMPARE(keywords().sets().list()[0].name + ", " + keywords().sets().list()[1].name, "New Set, New Set 2");
    for (int step = 0; step < 4; ++step)
        Commander::the()->undo();
    QTRY_VERIFY(!arranged.window->findChild<QLineEdit *>());
    arranged.add("Add Keyword", "Animals");
    arranged.add("Add Child Keyword", "Dogs");
    arranged.add("Add Keyword", "Cats");
    arranged.choose(";Animals");
    arranged.add("Add Keyword", "Sea");
    arranged.add("Add Set", "Pets");
    arranged.add("Add Set", "Places");
    QCOMPARE(shown(*arranged.window), lines(R"(
        Keywords | Shortcut | Sets
        - Animals |  | 
          - Dogs |  | 
          - Cats |  | 
        -* Sea |  | 
        [Add Keyword]
        [Add Child Keyword]
        [Delete Keyword]
        Sets/Keywords | Shortcut
        - Pets | 
        -* Places | 
        [Add Set]
        [Remove Set]
        [Export...])"));
}

void KeywordsTest::setsTakeTheKeywordsThatAreDropped()
{
    arrange();
    const Window arranged;
    CKeywordSetModel &model = *CKeywordManager::instance().setModel();
    const QSignalSpy painted(this->model(), &QAbstractItemModel::dataChanged);
    const std::unique_ptr<QMimeData> dragged(this->model()->mimeData({at(";Animals;Dogs"), at(";Animals;Dogs", 1), at(";Sea")}));
    QCOMPARE(dragged->text(), "Animals;Dogs, Sea"); // the text for other programs
    QVERIFY(model.dropMimeData(dragged.get(), Qt::CopyAction, -1, 0, model.index(0, 0)));
    QVERIFY(std::ranges::any_of(painted, [](const QVariantList &change) { return change[0].toModelIndex() == at(";Animals;Dogs", CKeywordModel::Sets); }));
    QVERIFY(this->model()->setData(at(";Sea", CKeywordModel::Shortcut), "Ctrl+Alt+2"));
    QVERIFY(std::ranges::any_of(painted, [](const QVariantList &change) { // the whole row is painted again
        return change[0].toModelIndex() == at(";Sea") && change[1].toModelIndex().column() >= CKeywordModel::Shortcut;
    }));
    // There may be other keywords of this name.
    QVERIFY(model.index(0, 0, model.index(0, 0)).data(Qt::ToolTipRole).toString().contains("Animals;Dogs"));
    QVERIFY(model.setData(model.index(0, 1), "Ctrl+Alt+1", Qt::EditRole));
    arranged.list->collapse(at(";Animals"));
    QCOMPARE(shown(*arranged.window), lines(R"(
        Keywords | Shortcut | Sets
        - Animals |  | 
        - Sea | Ctrl+Alt+2 | 1
        [Add Keyword]
        [Add Child Keyword]
        [Delete Keyword]
        Sets/Keywords | Shortcut
        - Pets | Ctrl+Alt+1
          - Dogs | 
          - Sea | Ctrl+Alt+2
        - Places | 
        [Add Set]
        [Remove Set]
        [Export...])"));
    arranged.sets->collapse(model.index(0, 0));
    arranged.choose(";Sea");
    arranged.press("Delete Keyword");
    QCOMPARE(shown(*arranged.window).filter("Sea"), QStringList());
    Commander::the()->undo();
    arranged.sets->collapse(model.index(0, 0));
    arranged.choose(";Sea");
    // On the offscreen platform, messages take the focus.
    QTRY_VERIFY((arranged.window->activateWindow(), arranged.list->setFocus(), arranged.list->hasFocus()));
    QTest::keyClick(arranged.list, Qt::Key_Delete);
    arranged.sets->setCurrentIndex(model.index(1, 0));
    arranged.press("Remove Set");
    QCOMPARE(shown(*arranged.window), lines(R"(
        Keywords | Shortcut | Sets
        - Animals |  | 
        [Add Keyword]
        [Add Child Keyword]
        [Delete Keyword]
        Sets/Keywords | Shortcut
        - Pets | Ctrl+Alt+1
        [Add Set]
        [Remove Set]
        [Export...])"));
}

void KeywordsTest::keywordsAreExported()
{
    arrange();
    const Window arranged;
    arranged.press("Export...");
    auto *const dialog = qobject_cast<QFileDialog *>(QApplication::activeModalWidget());
    QVERIFY(dialog && dialog->isVisible());
    emit dialog->fileSelected("/proc/none/mine.xml");
    QVERIFY(m_catalog->user().messages.value(0).startsWith("Keyword Manager: The keywords could not be exported: "));
    emit dialog->fileSelected(m_catalog->file("mine.xml"));
    dialog->close();
    QCOMPARE(lines(contentOf(m_catalog->file("mine.xml"))), lines(R"(
        <!DOCTYPE PropertyScribe>
        <PropertyScribe xmlns="http://ns.glintmark.example//PropertyScribe/" version="1">
            <CKeyword name="" isPrivate="true" path="" isExpanded="false" hotkey="">
                <CKeyword name="Animals" isPrivate="false" path=";Animals" isExpanded="false" hotkey="">
                    <CKeyword name="Dogs" isPrivate="false" path=";Animals;Dogs" isExpanded="false" hotkey=""/>
                    <CKeyword name="Cats" isPrivate="false" path=";Animals;Cats" isExpanded="false" hotkey=""/>
                </CKeyword>
                <CKeyword name="Sea" isPrivate="false" path=";Sea" isExpanded="false" hotkey=""/>
            </CKeyword>
        </PropertyScribe>)"));
}

void KeywordsTest::theWindowIsAsItWasAtTheNextStart()
{
    arrange();
    Window arranged;
    CKeywordSetModel &sets = *CKeywordManager::instance().setModel();
    sets.addEntries(keywords().sets().list()[0].id, {";Animals;Dogs"});
    QVERIFY(sets.setData(sets.index(0, 1), "Ctrl+Alt+1", Qt::EditRole));
    arranged.list->expand(at(";Animals"));
    arranged.choose(";Animals");
    arranged.press("Delete Keyword");
    Commander::the()->undo();
    QVERIFY(shown(*arranged.window).filter("- Dogs |  | 1").size() == 1); // expanded as before
    arranged.sets->collapse(sets.index(0, 0));
    arranged.window->resize(700, 450);
    arranged.window->show();
    arranged.list->setCurrentIndex(at(";Animals", CKeywordModel::Shortcut));
    arranged.list->edit(arranged.list->currentIndex());
    QTest::keyClick(arranged.list->findChild<QLineEdit *>(), Qt::Key_J, Qt::ControlModifier);
    arranged.window->close();
    arranged.window.reset();
    Desk::destroy();
    const CKeywordManagerWidget again(CKeywordManager::instance(), nullptr);
    QCOMPARE(again.size(), QSize(700, 450));
    QCOMPARE(shown(again), lines(R"(
        Keywords | Shortcut | Sets
        - Animals | Ctrl+J | 
          - Dogs |  | 1
          - Cats |  | 
        - Sea |  | 
        [Add Keyword]
        [Add Child Keyword]
        [Delete Keyword]
        Sets/Keywords | Shortcut
        - Pets | Ctrl+Alt+1
        - Places | 
        [Add Set]
        [Remove Set]
        [Export...])"));
}

void KeywordsTest::setsAreAClickAway()
{
    QWidget window;
    Desk::instance().actions.create(&window);
    QList<AssetPtr<VersionAsset>> photos;
    for (const char *name : {"a.jpg", "b.jpg", "c.jpg"}) {
        m_catalog->addPhoto(name);
        photos += PhotoCatalog::addVersion(m_catalog->master(name));
    }
    select(photos.first(2));
    add("Dogs", add("Animals"));
    add("Sea");
    QVERIFY(model()->setData(at(";Sea", CKeywordModel::Shortcut), "Ctrl+Alt+2"));
    CKeywordSetModel *const sets = CKeywordManager::instance().setModel();
    DWidget section;
    auto *const content = new CKeywordSetsWidget(&section);
    content->setWindowTitle("Keyword Sets");
    section.setWidget(content);
    section.show();
    QCOMPARE(shown(section), lines(R"(
        [Open or close: on]
        Keyword Sets
        {} off
        [Keep at the top of every tab]
        [Manage...])"));
    for (const char *const name : {"Pets", "Places"}) {
        sets->addSet();
        QVERIFY(sets->setData(sets->index(sets->rowCount() - 1, 0), name, Qt::EditRole));
        QVERIFY(!sets->setData(sets->index(sets->rowCount() - 1, 0), " ", Qt::EditRole));
        QVERIFY(section.findChild<QComboBox *>()->isEnabled());
    }
    const auto id = [](int set) { return keywords().sets().list()[set].id; };
    sets->addEntries(id(0), {";Sea", ";Animals;Dogs"});
    sets->addEntries(id(1), {";Sea"});
    QVERIFY(sets->setData(sets->index(0, 1), "Ctrl+Alt+1", Qt::EditRole));
    QCOMPARE(shown(section), lines(R"(
        [Open or close: on]
        Keyword Sets
        {*Pets | Places}
        [Keep at the top of every tab]
        - Sea | Ctrl+Alt+2
        - Dogs | 
        [Manage...])"));
    const auto stored = [&] {
        QStringList all;
        for (const AssetPtr<VersionAsset> &photo : photos) {
            BString list;
            CatalogTables::instance().browseTable.getKeywordsForVersion(list, photo->dbId(), "keywordlist");
            all += QString(list);
        }
        return all.join(u'|');
    };
    auto *const tree = section.findChild<QTreeView *>();
    const auto click = [&](int row, Qt::KeyboardModifiers held = {}) {
        QTest::mouseClick(tree->viewport(), Qt::LeftButton, held, tree->visualRect(sets->index(row, 0, tree->rootIndex())).center());
    };
    click(1);
    QTRY_COMPARE(stored(), "Animals;Dogs,|Animals;Dogs,|");
    click(0);
    QTRY_COMPARE(stored(), "Animals;Dogs,Sea,|Animals;Dogs,Sea,|");
    click(1, Qt::ControlModifier);
    QTRY_COMPARE(stored(), "Sea,|Sea,|");
    QTRY_VERIFY(!Commander::the()->isBusy());
    QCOMPARE(Commander::the()->undoText(), "Remove Keywords: 2 photos");

    // The keys of keywords and sets
    auto *const choice = section.findChild<QComboBox *>();
    choice->setCurrentIndex(1);
    QCOMPARE(shown(section).mid(2), lines(R"(
        {Pets | *Places}
        [Keep at the top of every tab]
        - Sea | Ctrl+Alt+2
        [Manage...])"));
    const auto press = [&](const char *key) {
        for (QAction *const action : window.actions())
            if (action->shortcut() == QKeySequence(key))
                action->trigger();
    };
    press("Ctrl+Alt+1");
    QCOMPARE(choice->currentText(), "Pets");
    select({photos[2]});
    press("Ctrl+Alt+2");
    QTRY_COMPARE(stored(), "Sea,|Sea,|Sea,");
    QTRY_VERIFY(!Commander::the()->isBusy());

    // A key belongs to one item only, and undo restores it
    add("Pets"); // has the same name as a set
    QVERIFY(model()->setData(at(";Pets", CKeywordModel::Shortcut), "Ctrl+Alt+3"));
    const auto keys = [&] {
        QStringList all;
        for (const NamedSet &set : keywords().sets().list())
            all += set.name + ' ' + set.key.toString();
        for (const char *const path : {";Animals;Dogs", ";Sea", ";Pets"})
            all += path + (' ' + keywords().findKeyword(path)->shortcut.toString());
        return all.join(", ");
    };
    const auto acting = [&] {
        QStringList all;
        for (const QAction *const action : window.actions())
            if (action->shortcut() == QKeySequence("Ctrl+Alt+1") || action->shortcut() == QKeySequence("Ctrl+Alt+2"))
                all += action->shortcut().toString() + ' ' + action->text();
        return all.join(", ");
    };
    choice->setCurrentIndex(1);
    const QString before = keys();
    QCOMPARE(before, "Pets Ctrl+Alt+1, Places , ;Animals;Dogs , ;Sea Ctrl+Alt+2, ;Pets Ctrl+Alt+3");
    m_catalog->user().answer = false;
    QVERIFY(!model()->setData(at(";Animals;Dogs", CKeywordModel::Shortcut), "Ctrl+Alt+1"));
    QVERIFY(!sets->setData(sets->index(1, 1), "Ctrl+Alt+2", Qt::EditRole));
    QCOMPARE(keys(), before);
    m_catalog->user().answer = true;
    QVERIFY(model()->setData(at(";Animals;Dogs", CKeywordModel::Shortcut), "Ctrl+Alt+1"));
    QCOMPARE(keys(), "Pets , Places , ;Animals;Dogs Ctrl+Alt+1, ;Sea Ctrl+Alt+2, ;Pets Ctrl+Alt+3");
    QVERIFY(sets->setData(sets->index(1, 1), "Ctrl+Alt+2", Qt::EditRole));
    QCOMPARE(keys(), "Pets , Places Ctrl+Alt+2, ;Animals;Dogs Ctrl+Alt+1, ;Sea , ;Pets Ctrl+Alt+3");
    QCOMPARE(acting(), "Ctrl+Alt+1 Animals;Dogs, Ctrl+Alt+2 Places");
    choice->setCurrentIndex(0);
    QVERIFY(shown(section).contains("- Dogs | Ctrl+Alt+1"));
    choice->setCurrentIndex(1);
    QCOMPARE(shown(section).mid(2), lines(R"(
        {Pets | *Places}
        [Keep at the top of every tab]
        - Sea | 
        [Manage...])"));
    for (int step = 0; step < 4; ++step)
        Commander::the()->undo();
    QCOMPARE(keys(), before);
    QCOMPARE(m_catalog->user().messages, QStringList(4, "Replace existing shortcut?"));
    m_catalog->user().answer = false;
    QVERIFY(!model()->setData(at(";Sea", CKeywordModel::Shortcut), "Ctrl+K"));
    QCOMPARE(m_catalog->user().explained, "This shortcut is already assigned to Unstack"); // the name shown in the menu
    m_catalog->user().answer = true;
    QVERIFY(model()->setData(at(";Sea", CKeywordModel::Shortcut), "K")); // previously the key of a command
    QCOMPARE(keywords().findKeyword(";Sea")->shortcut, QKeySequence("K"));
    ShortcutSettingsModel::instance().resetToDefaults();
    ShortcutSettingsModel::instance().readKeys(); // like the next start
    QCOMPARE(Desk::instance().actions[ActionTable::StackPhotos]->shortcut(), QKeySequence());

    // The key for undo also works in the manager's window
    QVERIFY(Answers::press(section, "Manage..."));
    for (QWidget *const each : QApplication::topLevelWidgets())
        if (const std::unique_ptr<QWidget> manager(qobject_cast<CKeywordManagerWidget *>(each)); manager)
            QVERIFY(manager->actions().contains(Desk::instance().actions[ActionTable::Undo]) && manager->actions().contains(Desk::instance().actions[ActionTable::Redo]));
}

GLINTMARK_TEST(KeywordsTest)
#include "KeywordsTest.moc"
