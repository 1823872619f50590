/*
 * Arranges a side panel by clicks on tabs and title buttons and by moving splitters, and checks
 * the layout that results. Destroying one Box and making another plays a restart, because the
 * second can know the arrangement only from the stored settings. init() empties these settings
 * before each test, while the option tables, the style and the desk's two panel actions are set up
 * once for all of them. Sizes follow when Qt has laid out the widgets, so they are polled or read
 * after the events have been processed.
 */
#include "support/TestMain.h"

#include "options/Tables.h"
#include "core/settings/Preferences.h"
#include "support/Pointer.h"
#include "support/Shown.h"
#include "support/UserGlobals.h"
#include "tasks/TaskRoom.h"
#include "ui/desk/Desk.h"
#include "ui/style/GlintmarkStyle.h"
#include "ui/style/Icons.h"
#include "ui/widgets/toolbox/BToolBox.h"
#include "ui/widgets/toolbox/BToolBoxContainer.h"
#include "ui/widgets/toolbox/BToolBoxTabBar.h"
#include "ui/widgets/toolbox/DWidget.h"
#include "ui/widgets/toolbox/DWidgetContainer.h"
#include "ui/widgets/toolbox/DWidgetHeader.h"

#include <QAction>
#include <QComboBox>
#include <QHBoxLayout>
#include <QLabel>
#include <QPushButton>
#include <QScrollArea>
#include <QScrollBar>
#include <QSignalSpy>
#include <QSplitter>
#include <QTabBar>
#include <QToolButton>
#include <QTreeView>

/// The arrangement of a side panel by the user, and its restoration after a restart.
class ToolBoxTest : public QObject
{
    Q_OBJECT

    UserGlobals m_user;
    std::unique_ptr<TaskRoom> m_tasks;
    // Owned here, while globals->style just points to it, so it has to stay alive as long as
    // widgets are drawn with it.
    std::unique_ptr<GlintmarkStyle::Style> m_style;

    /// A window with a tool box: tabs A and B, two sections in A and one in B.
    struct Box
    {
        QWidget window;
        // Belongs to the window, which deletes it. It must be declared after the window, because
        // members are initialized in the order of their declaration.
        BToolBox *box = new BToolBox(true, &window, "TestBox");

        // Adds tabs and sections in the wrong order, so that only their position numbers can put A
        // before B and "first" before "second". The tab is given once as "a" and once as "A", and
        // both must lead to the same page.
        Box()
        {
            auto *row = new QHBoxLayout(&window);
            row->setContentsMargins(0, 0, 0, 0);
            row->addWidget(box);
            // Takes up the spare width, so the tool box gets just the width that it asks for.
            row->addWidget(new QWidget, 1);
            box->addTab(QStringLiteral("B"), 1);
            box->addTab(QStringLiteral("A"), 0);
            box->addWidget(content("second", 200), QStringLiteral("a"), 2);
            box->addWidget(content("first", 100), QStringLiteral("A"), 1, true);
            box->addWidget(content("only", 100), QStringLiteral("B"), 0);
            // Restoring comes after all sections have been added, since only sections that exist
            // can be pinned or folded.
            box->restorePinned();
            box->restoreDisclosed();
            window.resize(900, 700);
            window.show();
            QVERIFY(QTest::qWaitForWindowExposed(&window));
        }
        // The name serves as text and as object name, and the section around the content is found
        // by it too. The widget has no parent until a tool box accepts it.
        static QWidget *content(const char *name, int height)
        {
            auto *label = new QLabel(QLatin1String(name));
            label->setObjectName(QLatin1String(name));
            label->setMinimumHeight(height);
            return label;
        }
        DWidget *section(const char *name) const { return box->findChild<DWidget *>(QLatin1String(name)); }
        // Asks the pin panel for both of its groups, so a pinned section is listed whichever group
        // it is in.
        QStringList pinned() const
        {
            QStringList names;
            for (bool fixed : {false, true}) {
                for (const DWidget *section : box->dWidgets()->pinPanel()->dWidgets(fixed))
                    names += section->objectName();
            }
            return names;
        }
        QStringList onPage(int page) const
        {
            QStringList names;
            for (const DWidget *section : box->dWidgets()->page(page)->dWidgets(true))
                names += section->objectName();
            return names;
        }
        /// Returns the tabs, and the sections with their contents. "v"
        /// precedes an open section, "!" follows a pinned one.
        QString text() const
        {
            QString all = TestSupport::shown(*box).join(u' ');
            // Shortens button texts to marks. The spaces before the pin texts are replaced as
            // well, so "[Open or close: on] only [Keep at the top of every tab: on] only" becomes
            // "v only! only". An open section shows its name twice, as title and as content, and a
            // closed one shows it once.
            for (const auto &[text, mark] : {std::pair("[Open or close: on]", "v"), {"[Open or close]", ">"}, {" [Keep at the top of every tab: on]", "!"},
                                             {" [Keep at the top of every tab]", ""}, {"[Left Panel] ", ""}})
                all.replace(QLatin1String(text), QLatin1String(mark));
            return all;
        }
        bool pointsTo(const char *icon) const
        {
            return box->findChild<QToolButton *>("LeftBToolBoxDiscloseButton")->icon().pixmap(20).toImage() == drawnIcon(icon).pixmap(20).toImage();
        }
        // Clicks a button in the title of a section, found by its object name. The events are
        // processed afterwards so that the new layout is in place when heights are compared.
        void press(const char *section, const char *button) const
        {
            QTest::mouseClick(this->section(section)->findChild<QToolButton *>(QLatin1String(button)), Qt::LeftButton);
            QCoreApplication::processEvents();
        }
    };

private slots:
    void initTestCase()
    {
        buildOptionTables();
        m_tasks = std::make_unique<TaskRoom>();
        m_user.start();
        m_style.reset(GlintmarkStyle::Style::makePlatformStyle());
        globals->style = m_style.get();
        // The tool boxes take the text of their open and close button from these actions, so they
        // are added before the first box is made.
        Desk::instance().actions.add(new QAction(QStringLiteral("Left Panel"), this), ActionTable::ToggleLeftPanel);
        Desk::instance().actions.add(new QAction(QStringLiteral("Right Panel"), this), ActionTable::ToggleRightPanel);
    }
    void cleanupTestCase()
    {
        // The desk goes first, while the user's globals and the task room still exist.
        Desk::destroy();
        m_user.stop();
        m_tasks.reset();
    }
    void init() { globals->settings.remove({}); }

    void sectionsStandInOrderAndKeepTheirHeight()
    {
        const Box window;
        QCOMPARE(window.box->tabs(), QStringList({"A", "B"}));
        QCOMPARE(window.onPage(0), QStringList({"first", "second"}));
        QCOMPARE(window.box->tabBar()->pageIndexForCurrentTab(), 0);
        // At least the 100 pixels of its content plus a title, but the section must not be
        // stretched into the free space of the 700 pixel window.
        QVERIFY(window.section("first")->height() >= 100 && window.section("first")->height() < 200);
        window.press("first", "dwidget_disclose");
        QVERIFY(!window.section("first")->isOpen());
        QVERIFY(window.section("first")->height() < 50);
        // With only the title of "first" left above it, the second section has to move up.
        QVERIFY(window.section("second")->y() < 50);
        QCOMPARE(window.text(), "{*A | B} > first v second second");
        window.box->findChild<QLabel *>("second")->setMinimumWidth(500); // as in a language with long words
        QTRY_VERIFY(window.box->width() > 500);
    }

    void pinnedSectionsComeBackAtTheNextStart()
    {
        const auto heights = [](const Box &window) { return QList{window.section("only")->height(), window.section("second")->height()}; };
        // setSizes() doesn't emit splitterMoved(), which Qt keeps for a handle that is moved. The
        // signal is emitted by hand so that the sizes count as chosen by the user.
        const auto drag = [](QSplitter *divided, const QList<int> &sizes) {
            divided->setSizes(sizes);
            emit divided->splitterMoved(0, 1);
        };
        // The outer splitter divides the pinned sections from the page below them. The pinned
        // sections have a splitter of their own between them.
        const auto panelsOf = [](const Box &window) { return qobject_cast<QSplitter *>(window.box->findChild<QScrollArea *>()->widget()); };
        QList<int> chosen;
        {
            const Box window;
            window.press("only", "dwidget_pin");
            window.press("second", "dwidget_pin");
            QCOMPARE(window.text(), "{*Pinned} {*A} v only! only v second! second v first first");
            QCOMPARE(window.pinned(), QStringList({"only", "second"})); // tab B is empty
            window.press("first", "dwidget_disclose");
            auto *const splitter = qobject_cast<QSplitter *>(window.section("only")->parentWidget());
            QVERIFY(splitter);
            // The outer splitter comes first, because it sets the height that the inner one can
            // share out.
            drag(panelsOf(window), {420, 230});
            drag(splitter, {230, 300});
            // The requested 230 and 300 add up to more than the 420 of the pin panel, so the
            // heights that really result are remembered and not the requested ones.
            chosen = heights(window);
        }
        {
            const Box window;
            QTRY_COMPARE(heights(window), chosen);
            window.press("second", "dwidget_disclose"); // the height is also kept while it is closed
        }
        {
            Box window;
            QVERIFY(window.section("second")->height() < 50);
            window.press("second", "dwidget_disclose");
            // The section was closed in one run and is opened in the next, so its height has to
            // survive a restart during which it wasn't visible.
            QTRY_COMPARE(heights(window)[1], chosen[1]);
            QCOMPARE(window.pinned(), QStringList({"only", "second"}));
            QCOMPARE(window.text(), "{*Pinned} {*A} v only! only v second! second > first");

            // A section that is pinned again has the height set by the user
            window.window.resize(900, 2000);
            // The larger sizes below need the room, so the layout has to have grown before they
            // are set.
            QTRY_VERIFY(panelsOf(window)->height() > 1900);
            drag(panelsOf(window), {1600, 400});
            auto *const splitter = qobject_cast<QSplitter *>(window.section("only")->parentWidget());
            QTRY_VERIFY(splitter->height() > 700);
            drag(splitter, {300, 500});
            const int height = heights(window)[0];
            window.press("only", "dwidget_pin");
            window.box->setCurrentTabIndex(1);
            // With "only" back on its own tab, it needs little more than its 100 pixels, and
            // "second" has the pin panel to itself.
            QTRY_VERIFY(heights(window)[0] < 200 && heights(window)[1] > 700);
            window.press("only", "dwidget_pin");
            QTRY_VERIFY(qAbs(heights(window)[0] - height) < 20); // the other section had used all the space meanwhile
            QCOMPARE(window.pinned(), QStringList({"second", "only"})); // the section pinned last is at the end
            const QString before = window.text();
            for (int click = 0; click < 2; ++click) // the last tab disappears and returns
                window.press("first", "dwidget_pin");
            QCOMPARE(window.text(), before);
            window.press("only", "dwidget_pin");
            window.press("second", "dwidget_pin");
            QCOMPARE(window.text(), "{*A | B} > first v second second");
            QCOMPARE(window.onPage(0), QStringList({"first", "second"}));
            for (int click = 0; click < 2; ++click)
                window.press("first", "dwidget_pin");
            QCOMPARE(window.onPage(0), QStringList({"first", "second"})); // back at its original position
            QVERIFY(!window.box->dWidgets()->pinPanel()->isVisible());
        }
        // One more start: nothing may be pinned again, and "first" is still closed as it was left
        // in the first run.
        QCOMPARE(Box().text(), "{*A | B} > first v second second");
    }

    void theChosenTabOutlivesARestartWithPinnedSections()
    {
        {
            const Box window;
            window.press("first", "dwidget_pin");
            window.press("second", "dwidget_pin"); // tab A is hidden, and B is selected
            window.press("first", "dwidget_pin");
            // Tab A is back because "first" is no longer pinned, so both tabs exist and B is a
            // real choice. "second" stays pinned over the restart.
            window.box->setCurrentTabIndex(1);
        }
        const Box window;
        QCOMPARE(window.box->tabBar()->pageIndexForCurrentTab(), 1);
        QVERIFY(window.section("only")->isVisible() && !window.section("first")->isVisible());
    }

    void collapsesAndOpensByItsActionAndTheTabs()
    {
        QAction *const toggle = Desk::instance().actions[ActionTable::ToggleLeftPanel];
        int width = 0;
        {
            const Box window;
            width = window.box->width();
            QVERIFY(window.pointsTo("palette-slide-left"));
            window.box->setFloating(true);
            toggle->trigger(); // a floating tool box can't be collapsed, because only the strip would remain
            QVERIFY(window.box->isDisclosed());
            window.box->setFloating(false);
            toggle->trigger();
            QVERIFY(window.pointsTo("palette-slide-right"));
            QVERIFY(!window.box->isDisclosed());
            QCOMPARE(window.text(), "{*A | B}");
            // The state changes at once, but the width only when the posted layout events have
            // run.
            QCoreApplication::processEvents();
            QVERIFY(window.box->width() < 40);
        }
        const Box window;
        // The new box has to start collapsed, as the last one was left.
        QVERIFY(!window.box->isDisclosed());
        window.box->tabBar()->setDiscloseOnClick(true);
        for (int click = 0; click < 2; ++click) { // the second click only selects the tab
            // The point lies within the first tab. A click there opens the box only because of the
            // setting above.
            QTest::mouseClick(window.box->findChild<QTabBar *>(QStringLiteral("tabbar_tabs")), Qt::LeftButton, {}, QPoint(10, 20));
            QVERIFY(window.box->isDisclosed() && window.pointsTo("palette-slide-left"));
        }
        QTRY_COMPARE(window.box->width(), width);
        // Opening by a tab has to be stored as well, so the next start shows an open box.
        QVERIFY(Box().box->isDisclosed());
    }

    void opensWhileThePointerIsOverIt()
    {
        // Without a delay the box has to open during the enter event, so enter() can return the
        // result directly.
        Preferences::change([](Preferences &preferences) { preferences.allowHover = true, preferences.hoverTime = 0; });
        const Box window;
        BToolBox &box = *window.box;
        // Sends the event straight to the box, so the test doesn't depend on where the pointer is.
        // sendEvent() returns after the event was handled, and the state is the one that follows
        // from it.
        const auto enter = [&] {
            QEnterEvent event({}, {}, {});
            QCoreApplication::sendEvent(&box, &event);
            return box.isDisclosed();
        };
        const auto leave = [&] {
            QEvent event(QEvent::Leave);
            QCoreApplication::sendEvent(&box, &event);
            return box.isDisclosed();
        };
        QAction *const toggle = Desk::instance().actions[ActionTable::ToggleLeftPanel];
        QVERIFY(enter() && leave()); // an open tool box stays open
        toggle->trigger();
        // Opened by the pointer alone, the box has to close again when the pointer leaves.
        QVERIFY(enter() && !leave());
        QVERIFY(enter());
        // Triggered while the pointer holds the box open, the action doesn't close it but turns
        // the passing state into a lasting one.
        toggle->trigger(); // keeps it open
        QVERIFY(leave());
        toggle->trigger();
        Preferences::change([](Preferences &preferences) { preferences.hoverTime = 1; });
        // With a delay the box must still be closed right after the event, and it opens only in
        // the poll that follows.
        QVERIFY(!enter());
        QTRY_VERIFY(box.isDisclosed());
        QVERIFY(!leave());
        QVERIFY(!enter() && !leave()); // a pointer that only passes doesn't open it
        // Gives a delayed opening the time to happen, which shows that leaving has cancelled it.
        QTest::qWait(20);
        QVERIFY(!box.isDisclosed());
        Preferences::change([](Preferences &preferences) { preferences.allowHover = false; });
        enter();
        QTest::qWait(20);
        QVERIFY(!box.isDisclosed());
        // The preferences outlast this test, so the delay goes back to its default for the tests
        // that follow.
        Preferences::change([](Preferences &preferences) { preferences.hoverTime = Preferences().hoverTime; });
    }

    void aClickOnItsTitleFoldsASection()
    {
        const Box window;
        const auto *const header = window.section("first")->findChild<DWidgetHeader *>();
        QLabel *const title = header->findChild<QLabel *>();
        // The right button must leave the section as it is and the left one must switch it. The
        // first turn starts open and ends closed, the second goes the other way.
        for (const bool isOpen : {false, true}) {
            QTest::mouseClick(title, Qt::RightButton);
            QCOMPARE(window.section("first")->isOpen(), !isOpen);
            QTest::mouseClick(title, Qt::LeftButton);
            QCOMPARE(window.section("first")->isOpen(), isOpen);
        }
        // The label is hidden twice, by its closed section and by the other tab, and reveal() has
        // to undo both.
        window.section("second")->setOpen(false);
        window.box->setCurrentTabIndex(1);
        window.box->reveal(window.box->findChild<QLabel *>("second"));
        QCOMPARE(window.box->tabBar()->pageIndexForCurrentTab(), 0);
        QVERIFY(window.section("second")->isOpen());
    }

    void eachTabKeepsItsPlace()
    {
        Box window;
        window.window.resize(900, 200);
        const auto *const area = window.box->findChild<QScrollArea *>();
        QScrollBar &place = *area->verticalScrollBar();
        // A scroll bar limits its value to the maximum, so 50 can be set only after the range has
        // grown beyond it.
        QTRY_VERIFY(place.maximum() > 60);
        place.setValue(50);
        // Tab B has never been scrolled and starts at 0, and tab A has to return to 50. The bar is
        // shared by the pages, so the place must be kept for each tab.
        for (const auto &[tab, expected] : {std::pair(1, 0), {0, 50}}) {
            window.box->setCurrentTabIndex(tab);
            QTRY_COMPARE(place.value(), expected);
        }
        const QLabel *const second = window.box->findChild<QLabel *>("second");
        // Makes sure that there is something to do: the label isn't yet at the top, so reveal()
        // has to scroll further than 50.
        QVERIFY(second->mapTo(area->viewport(), QPoint()).y() > 20);
        window.box->reveal(second);
        QTRY_VERIFY(second->mapTo(area->viewport(), QPoint()).y() <= 40 && place.value() > 50); // below its title

        // A page that fits isn't scrolled. Of several sections with the same position, the latest is last.
        for (const char *const name : {"third", "fourth"})
            window.box->addWidget(Box::content(name, 200), "A", 3);
        QCOMPARE(window.onPage(0), (QStringList{"first", "second", "third", "fourth"}));
        window.window.resize(900, 450);
        QTRY_VERIFY(place.maximum() > 200 && area->viewport()->height() > 400);
        place.setValue(0);
        window.box->reveal(second);
        // Scrolling may come later than the call, as the polls in this test allow for, so an
        // unwanted move gets time to appear before the check.
        QTest::qWait(20);
        QCOMPARE(place.value(), 0);

        // Switches from a short page to the end of a long one
        const QLabel *const fourth = window.box->findChild<QLabel *>("fourth");
        // In the second turn the section is closed beforehand, so it has to open and grow before
        // its end can be scrolled to.
        for (const bool isOpen : {true, false}) {
            window.section("fourth")->setOpen(isOpen);
            window.box->setCurrentTabIndex(1);
            // A maximum of 0 shows that the short page is laid out. Only then does the switch
            // start from a range that is too small for the target.
            QTRY_COMPARE(place.maximum(), 0);
            window.box->reveal(fourth);
            // The whole label must be in view. The height is checked too, because a label that
            // isn't laid out yet could fit by being too small.
            QTRY_VERIFY(fourth->height() >= 200 && area->viewport()->rect().contains(QRect(fourth->mapTo(area->viewport(), QPoint()), fourth->size())));
        }
    }

    void listsScrollWhereTheyHaveNoRoom()
    {
        const Box window;
        auto *const list = new QTreeView;
        list->setObjectName("list");
        window.box->addWidget(list, "A", 3);
        QList<Qt::ScrollBarPolicy> bars;
        // The first click pins the list and the second puts it back, so the first policy is for
        // the pinned list and the second for its page.
        for (int click = 0; click < 2; ++click) {
            window.press("list", "dwidget_pin");
            bars += list->verticalScrollBarPolicy();
        }
        // On its page, the list is shown completely.
        QCOMPARE(bars, (QList{Qt::ScrollBarAsNeeded, Qt::ScrollBarAlwaysOff}));

        // The mouse wheel scrolls past controls in the title
        auto *const sets = new QComboBox;
        sets->addItems({"Small", "Large"});
        window.section("list")->setTitleWidget(sets);
        // -120 is one notch downwards, which would change the choice from Small to Large if the
        // box took the event itself.
        TestSupport::turnWheel(sets, {5, 5}, {0, -120});
        QCOMPARE(sets->currentText(), "Small");
        // Becomes null when the widget is deleted. The check polls, since the deletion may wait
        // for the event loop.
        const QPointer<QWidget> before = sets;
        window.section("list")->setTitleWidget(new QLabel("2 rows")); // replaces the previous widget
        QTRY_VERIFY(!before);
    }

    void resetAllIsThereWithAPhoto()
    {
        auto *const reset = new QAction(this);
        Desk::instance().actions.add(reset, ActionTable::ResetAllSettings);
        const QSignalSpy triggered(reset, &QAction::triggered);
        const BToolBox tools(false, nullptr, "Tools", {}, true);
        auto *const button = tools.findChild<QPushButton *>();
        // Goes both ways more than once, so the button has to follow the action and not just take
        // over its first state. The last turn leaves it enabled, as a disabled button would ignore
        // the click below.
        for (const bool isPhotoThere : {false, true, false, true}) {
            reset->setEnabled(isPhotoThere);
            QCOMPARE(button->isEnabled(), isPhotoThere);
        }
        button->click();
        QCOMPARE(triggered.size(), 1);
        QCOMPARE(tools.findChild<QToolButton *>("RightBToolBoxDiscloseButton")->text(), "Right Panel");
    }

    void anUnknownTabTakesNothing()
    {
        const Box window;
        QWidget *const content = Box::content("lost", 10);
        // There is no tab C, so the result is -1 and the content gets no parent. It still belongs
        // to the caller, who has to delete it.
        QCOMPARE(window.box->addWidget(content, QStringLiteral("C"), 0), -1);
        QVERIFY(!content->parent());
        delete content;
    }
};

GLINTMARK_TEST(ToolBoxTest)
#include "ToolBoxTest.moc"
