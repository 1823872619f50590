/*
 * Starts the complete main window inside its frameless frame, drives it with synthetic mouse
 * events, actions and buttons, and checks geometry and visibility. A local Program object stands
 * for one run of the application, so a restart is two such objects, one after the other. What
 * passes from one run to the next lies in the settings, which are emptied before each test. The
 * option tables and the TaskRoom are built once and outlive the separate runs. Geometry that may
 * settle late is checked with QTRY_COMPARE, which keeps processing events until the values agree
 * or time runs out.
 */
#include "support/TestMain.h"

#include "Commands/Commander.h"
#include "core/settings/Preferences.h"
#include "frame/DragableSystemMenu.h"
#include "frame/FrameBorder.h"
#include "options/Tables.h"
#include "support/UserGlobals.h"
#include "tasks/TaskRoom.h"
#include "ui/frame/FramelessDialog.h"
#include "ui/metaedit/CExifHud.h"
#include "ui/organize/UberPopupMenu.h"
#include "ui/organize/UberWindow.h"
#include "ui/style/GlintmarkStyle.h"
#include "ui/style/Icons.h"
#include "ui/thumbnails/view/ThumbView.h"
#include "ui/toolbars/ThumbZoomBar.h"
#include "ui/tools/SettingsWindow.h"
#include "ui/viewer/CAntKillerView.h"
#include "ui/window/ViewCommands.h"
#include "ui/window/ZoltriMainWindow.h"

#include <QAction>
#include <QMouseEvent>
#include <QProgressBar>
#include <QScreen>
#include <QSettings>
#include <QSizeGrip>
#include <QStatusBar>
#include <QToolButton>

/// The window's position across restarts, and the limits of dragging.
class FramelessDialogTest : public QObject
{
    Q_OBJECT

    /// The program's window as created at the start, with a separate settings store.
    struct Program
    {
        UserGlobals &user;
        // Declared before the frame, so it is destroyed after it. The globals hold just a raw
        // pointer to this style, and widgets may use it until they are gone.
        std::unique_ptr<GlintmarkStyle::Style> style{GlintmarkStyle::Style::makePlatformStyle()};
        std::unique_ptr<FramelessDialog> frame;

        // Puts the style into the globals before the first widget is built. The main window is
        // created without a parent, and setParent then hands it to the frame, which deletes it.
        // The constructor returns after the window has been exposed, so tests can read geometry
        // and visibility at once.
        explicit Program(UserGlobals &globalsOfUser) : user(globalsOfUser)
        {
            user.start();
            globals->style = style.get();
            auto *window = new ZoltriMainWindow;
            frame = std::make_unique<FramelessDialog>();
            window->setParent(frame.get());
            frame->addWidget(window);
            frame->show();
            QVERIFY(QTest::qWaitForWindowExposed(frame.get()));
        }
        // Takes things down in the reverse order of their use: first the frame with the main
        // window in it, then the Desk, then the user's globals. The style goes last, as a member,
        // after this body has run.
        ~Program()
        {
            frame.reset();
            Desk::destroy();
            user.stop();
        }
        // Finds the button by its object name, which must exist, as the result is dereferenced
        // unchecked. isVisible() is also false when a parent is hidden, so a hidden title bar
        // makes this false for the buttons in it.
        bool shows(const char *button) const
        {
            return frame->findChild<QToolButton *>(QLatin1String(button))->isVisible();
        }
    };

    // Shared by the successive Programs, each of which starts and stops it. Two Programs must
    // therefore not be alive at the same time, which is why tests with a restart put the first one
    // in a block of its own.
    UserGlobals m_user;
    std::unique_ptr<TaskRoom> m_tasks;

private slots:
    void initTestCase()
    {
        buildOptionTables();
        m_tasks = std::make_unique<TaskRoom>();
        // A default-constructed QSettings finds its store by these two names. They have to be set
        // before init() first clears that store, or the clearing would hit another one.
        QCoreApplication::setOrganizationName(QStringLiteral("Tamex"));
        QCoreApplication::setApplicationName(QStringLiteral("FramelessDialogTest"));
    }

    void cleanupTestCase()
    {
        Commander::destroy();
        m_tasks.reset();
    }

    // Qt Test calls this before each test function, so a test begins without a stored position. It
    // doesn't run between the passes of a loop inside a test.
    void init() { QSettings().clear(); }

    // With empty settings, the window must fill the available area and offer the button for
    // restoring, not the one for maximising. The size grip is of use only in a window that can be
    // resized, so it has to follow the same state.
    void firstStartIsMaximisedAndRestoresToTheMiddle()
    {
        const QRect screen = QGuiApplication::primaryScreen()->geometry();
        Program program(m_user);
        QCOMPARE(program.frame->geometry(), QGuiApplication::primaryScreen()->availableGeometry());
        QVERIFY(program.shows("frameless_dialog_restore") && !program.shows("frameless_dialog_max"));
        const auto *const grip = globals->mainWindow->statusBar()->findChild<QSizeGrip *>();
        QVERIFY(!grip->isVisible());
        program.frame->restoreWnd();
        QVERIFY(grip->isVisible());
        // The default size is centred on the whole screen, not on the available area. On a screen
        // of 1920 x 1080, for example, the position is (1920 - 920) / 2 = 500 and (1080 - 650) / 2
        // = 215.
        QTRY_COMPARE(program.frame->geometry(),
                     QRect((screen.width() - 920) / 2, (screen.height() - 650) / 2, 920, 650));
        QVERIFY(!program.shows("frameless_dialog_restore") && program.shows("frameless_dialog_max"));
    }

    void comesBackWhereItWasClosed()
    {
        const QRect chosen(2, 30, 798, 500);
        for (const bool isMaximised : {true, false}) {
            // The second pass would otherwise start with the state that the first one has stored.
            init();
            {
                Program program(m_user);
                program.frame->restoreWnd();
                program.frame->setGeometry(chosen);
                // Maximised after the position was chosen, so the store has to keep two things:
                // that the window is maximised, and the rectangle to which it returns.
                if (isMaximised)
                    program.frame->maxWnd();
                program.frame->close();
            }
            Program program(m_user);
            QCOMPARE(program.frame->isMaximized(), isMaximised);
            if (isMaximised)
                program.frame->restoreWnd();
            QTRY_COMPARE(program.frame->geometry(), chosen);
        }
    }

    // A left edge at x = 5000 is beyond a primary screen of usual width, as if the window had been
    // on a second one. After the restart, it must fill the available area whether or not it was
    // maximised when closed.
    void comesBackWithinReachWhenItsScreenHasGone()
    {
        const QRect available = QGuiApplication::primaryScreen()->availableGeometry();
        for (const bool maximised : {false, true}) {
            {
                Program program(m_user);
                program.frame->restoreWnd();
                program.frame->setGeometry(QRect(5000, 30, 950, 500));
                if (maximised)
                    program.frame->maxWnd();
                program.frame->close();
            }
            Program program(m_user);
            QCOMPARE(program.frame->geometry(), available);
            program.frame->restoreWnd();
            // Only the centre is required to be on the screen, so this permits edges that stick
            // out.
            QVERIFY(available.contains(program.frame->geometry().center()));
        }
    }

    void comesBackWholeToASmallerDesktop()
    {
        const QRect screen = QGuiApplication::primaryScreen()->availableGeometry();
        // The first rectangle begins 150 pixels from the right and 30 from the bottom, so most of
        // its 950 x 500 pixels are outside. The second begins at the proper corner but is 200
        // pixels too tall, so moving it isn't enough: it must also shrink.
        for (const QRect &before : {QRect(screen.right() - 150, screen.bottom() - 30, 950, 500), screen.adjusted(0, 0, 0, 200)}) {
            {
                Program program(m_user);
                program.frame->restoreWnd();
                program.frame->setGeometry(before);
                program.frame->close();
            }
            Program program(m_user);
            QVERIFY(screen.contains(program.frame->geometry()));
        }
    }

    void anEdgeStaysWithThePointer()
    {
        Program program(m_user);
        program.frame->restoreWnd();
        const QRect before(20, 30, 950, 500);
        // The type serves as an index into the list of children, so the borders have to be found
        // in the order of the BorderType values. The direction mirrors the movement: for both
        // corners, a negative way points into the window and makes it smaller.
        for (const auto &[type, direction] : {std::pair(BorderBottomRight, 1), std::pair(BorderTopLeft, -1)}) {
            program.frame->setGeometry(before);
            FrameBorder *border = program.frame->findChildren<FrameBorder *>().at(type);
            const auto moveTo = [&](const QPoint &way) {
                const QPointF position = QPointF(400, 400) + QPointF(way * direction);
                // The local position is left at zero, so the border can follow the pointer only by
                // the global one. A move has no button of its own; the held left button is in the
                // set of buttons.
                QMouseEvent move(QEvent::MouseMove, QPointF(), position, Qt::NoButton, Qt::LeftButton, {});
                QCoreApplication::sendEvent(border, &move);
            };
            QMouseEvent press(QEvent::MouseButtonPress, QPointF(), QPointF(400, 400), Qt::LeftButton, Qt::LeftButton, {});
            QCoreApplication::sendEvent(border, &press);
            moveTo({-300, -300});
            // The way of 300 would leave 650 x 200, which is below the smallest size, so the
            // window stops there while the pointer goes on.
            QCOMPARE(program.frame->size(), QSize(901, 341).expandedTo(program.frame->minimumSize()));
            // At 850 x 300 the window would still be too small, so it must not grow yet. Back at
            // the starting point, the old geometry has to return exactly. Adding each step to the
            // current size would instead give 901 + 300 = 1201 as the width.
            moveTo({-100, -200});
            moveTo({0, 0});
            QCOMPARE(program.frame->geometry(), before);
        }
    }

    void theMouseMovesAndResizesTheWindow()
    {
        Program program(m_user);
        FramelessDialog &frame = *program.frame;
        const auto send = [](QWidget *to, QEvent::Type type, QPoint place) {
            QMouseEvent event(type, QPointF(), QPointF(place), Qt::LeftButton, Qt::LeftButton, {});
            QCoreApplication::sendEvent(to, &event);
        };
        // Both moves are measured from the point of the press, so a drag by (12, 8) passes (6, 4)
        // and must end at (12, 8), not at their sum. No release is sent; the next press begins a
        // new drag.
        const auto drag = [&](QWidget *part, QPoint by) {
            send(part, QEvent::MouseButtonPress, {400, 400});
            send(part, QEvent::MouseMove, QPoint(400, 400) + by / 2);
            send(part, QEvent::MouseMove, QPoint(400, 400) + by);
        };
        const QRect maximised = frame.geometry(), before(20, 30, 950, 500);
        auto *const title = frame.findChild<DragableSystemMenu *>();
        const QList<FrameBorder *> borders = frame.findChildren<FrameBorder *>();
        // The real pointer isn't moved, so the enter event is sent by hand, and the cursor that
        // the border then has is read back.
        const auto cursorOver = [](QWidget *border) {
            QEnterEvent enter({}, {}, {});
            QCoreApplication::sendEvent(border, &enter);
            return border->cursor().shape();
        };
        // A maximised window must neither move nor change its size, and its borders must not
        // suggest it by their cursor.
        for (QWidget *const part : QWidgetList{title, borders[BorderTop], borders[BorderRight]}) {
            drag(part, {12, 8});
            QCOMPARE(frame.geometry(), maximised);
        }
        QCOMPARE(cursorOver(borders[BorderTop]), Qt::ArrowCursor);
        send(title, QEvent::MouseButtonDblClick, {400, 400});
        QVERIFY(!frame.isMaximized());

        // The results of dragging each border by (12, 8) from (20, 30, 950, 500). The opposite
        // edge stays in place: at the top, y becomes 38 and the height 492, while the 12 is
        // ignored. At the left, x becomes 32 and the width 938.
        const struct { BorderType border; QRect after; Qt::CursorShape cursor; } edges[] = {
            {BorderTop, {20, 38, 950, 492}, Qt::SizeVerCursor}, {BorderBottom, {20, 30, 950, 508}, Qt::SizeVerCursor},
            {BorderLeft, {32, 30, 938, 500}, Qt::SizeHorCursor}, {BorderRight, {20, 30, 962, 500}, Qt::SizeHorCursor},
            {BorderTopLeft, {32, 38, 938, 492}, Qt::SizeFDiagCursor}, {BorderTopRight, {20, 38, 962, 492}, Qt::SizeBDiagCursor},
            {BorderBottomLeft, {32, 30, 938, 508}, Qt::SizeBDiagCursor}, {BorderBottomRight, {20, 30, 962, 508}, Qt::SizeFDiagCursor}};
        for (const auto &[border, after, cursor] : edges) {
            frame.setGeometry(before);
            drag(borders[border], {12, 8});
            QCOMPARE(frame.geometry(), after);
            QCOMPARE(cursorOver(borders[border]), cursor);
            QEvent leave(QEvent::Leave);
            QCoreApplication::sendEvent(borders[border], &leave);
            QCOMPARE(borders[border]->cursor().shape(), Qt::ArrowCursor);
        }
        frame.setGeometry(before);
        drag(title, {60, 40});
        QCOMPARE(frame.geometry(), before.translated(60, 40));
        // The previous drag left the top at 70, so going up by 500 would put it at -430 without a
        // limit.
        for (const int far : {-500, 3000}) { // the title bar remains accessible
            drag(title, {0, far});
            QVERIFY(frame.screen()->availableGeometry().contains(frame.geometry().topLeft()));
        }
        // Sets a known normal geometry before maximising, because the restore button has to bring
        // back exactly this one further down.
        frame.setGeometry(before);
        send(title, QEvent::MouseButtonDblClick, {400, 400});
        QTRY_COMPARE(frame.geometry(), maximised);
        frame.findChild<QToolButton *>("frameless_dialog_restore")->click();
        QTRY_COMPARE(frame.geometry(), before);
        frame.findChild<QToolButton *>("frameless_dialog_max")->click();
        QTRY_COMPARE(frame.geometry(), maximised);
        frame.findChild<QToolButton *>("frameless_dialog_min")->click();
        QVERIFY(frame.isMinimized());
        frame.showNormal();
        frame.findChild<QToolButton *>("frameless_dialog_close")->click();
        QVERIFY(!frame.isVisible());
    }

    void showsACamerasProgressUntilItGoes()
    {
        Program program(m_user);
        globals->addCamera();
        globals->cameraProgress(40);
        // Delivers the queued events now, as no event loop runs between the call and the check.
        QCoreApplication::sendPostedEvents();
        const auto *bar = program.frame->findChild<QProgressBar *>(QStringLiteral("CameraProgress"));
        QVERIFY(bar && bar->isVisible() && bar->value() == 40);
        QCOMPARE(globals->dropCamera(), 0);
        QCoreApplication::sendPostedEvents();
        // The same pointer is read again, so the bar must be hidden, not deleted, when the camera
        // goes.
        QVERIFY(!bar->isVisible());
    }

    void fullScreenHidesTheTitleBarAndReturns()
    {
        Program program(m_user);
        program.frame->restoreWnd();
        const QRect before(20, 30, 950, 500);
        program.frame->setGeometry(before); // as if the desktop had moved the window
        QAction *action = globals->mainWindow->action(ZoltriMainWindow::FullScreenMenu);
        action->trigger();
        QVERIFY(program.frame->isFullScreen());
        QVERIFY(!program.shows("frameless_dialog_close"));
        action->trigger();
        QVERIFY(!program.frame->isFullScreen());
        QVERIFY(program.shows("frameless_dialog_close"));
        QTRY_COMPARE(program.frame->geometry(), before);
        program.frame->maxWnd();
        // Enters full screen and leaves it again. The window must return to being maximised, and
        // still know the normal geometry from before both changes.
        for (int i = 0; i < 2; ++i)
            action->trigger();
        QTRY_COMPARE(program.frame->geometry(), QGuiApplication::primaryScreen()->availableGeometry());
        QVERIFY(program.frame->isMaximized() && program.shows("frameless_dialog_restore"));
        program.frame->restoreWnd();
        QTRY_COMPARE(program.frame->geometry(), before);
        globals->mainWindow->action(ZoltriMainWindow::Exit)->trigger();
        QVERIFY(!program.frame->isVisible());
    }

    void hiddenToolsStayHidden()
    {
        Program program(m_user);
        ZoltriMainWindow *const window = globals->mainWindow;
        const auto *const tools = window->findChild<SettingsWindow *>();
        QVERIFY(tools->isVisible());
        // This call switches: the first hides the tools, and the second, further down, shows them
        // again. The change of view in between must not bring them back.
        window->hideAllTools();
        Desk::instance().views.setViewMode(ViewModes::ImageView);
        QVERIFY(!tools->isVisible());
        window->hideAllTools();
        QVERIFY(tools->isVisible());
        // From here on, the action for the right panel has to hide and show the floating tools,
        // which are still the same widget.
        window->action(ZoltriMainWindow::FloatToolsPanel)->trigger();
        for (const bool isShown : {false, true}) {
            window->action(ZoltriMainWindow::ToggleRightPanel)->trigger();
            QCOMPARE(tools->isVisible(), isShown);
        }
    }

    void menusOfOthersChooseViewsAndPanesByNumber()
    {
        Program program(m_user);
        ZoltriMainWindow *const window = globals->mainWindow;
        UberWindow *const organize = window->organizeWindow();
        auto *const commands = window->findChild<ViewCommands *>();
        // The slot receives just the bool, so the number can reach it only by the object name of
        // the action. Triggering a checkable action first flips it, hence the start with the
        // opposite of the wanted state.
        const auto trigger = [&](const char *name, bool on, void (ViewCommands::*slot)(bool)) {
            QAction action;
            action.setObjectName(QLatin1String(name));
            action.setCheckable(true);
            action.setChecked(!on);
            connect(&action, &QAction::triggered, commands, slot);
            action.trigger();
        };
        trigger("2", true, &ViewCommands::doView);
        QCOMPARE(organize->viewMode(), 2);
        // The number is relative to the current arrangement: from view 5, the same "2" leads to 6.
        // View 5 is also what changing the orientation makes of view 1 below.
        organize->setView(5);
        trigger("2", true, &ViewCommands::doView);
        QCOMPARE(organize->viewMode(), 6);
        commands->newJWindow();
        QCOMPARE(organize->viewMode(), 0);
        commands->newUber();
        QCOMPARE(organize->viewMode(), 1);
        for (const bool on : {false, true}) {
            trigger("1", on, &ViewCommands::doPanel);
            QCOMPARE(organize->thumbView()->isVisible(), on);
        }
        // findChild returns the first match, so the search goes through the ThumbZoomBar to get
        // the menu belonging to it.
        auto *const menu = organize->findChild<ThumbZoomBar *>()->findChild<UberPopupMenu *>();
        menu->doLayoutTo(2);
        QCOMPARE(std::pair(organize->layoutNumber(), menu->priority()), std::pair(2, 0));
        menu->doHide();
        QVERIFY(!organize->thumbView()->isVisible());
        menu->doShow(ViewModes::ThumbnailPane);
        QVERIFY(organize->thumbView()->isVisible());
        for (const int mode : {5, 1}) {
            window->action(ZoltriMainWindow::ToggleOrientation)->trigger();
            QCOMPARE(organize->viewMode(), mode);
        }
        // In these views, the orientation can't be changed.
        for (const auto view : {ViewModes::ImageView, ViewModes::ThumbnailView}) {
            Desk::instance().views.setViewMode(view);
            window->action(ZoltriMainWindow::ToggleOrientation)->trigger();
            // The mode is read after returning to the browse view, to show that the action did not
            // take effect there belatedly.
            Desk::instance().views.setViewMode(ViewModes::BrowseView);
            QCOMPARE(organize->viewMode(), 1);
        }
        for (const char *const lock : {"unlock", "lock"}) {
            window->action(ZoltriMainWindow::LockZoom)->trigger();
            // QIcon has no comparison, so both icons are drawn at 20 pixels and compared as
            // images.
            QCOMPARE(window->action(ZoltriMainWindow::LockZoom)->icon().pixmap(20).toImage(), quietIcon(lock).pixmap(20).toImage());
        }
        const auto *const magnifier = window->findChild<CAntKillerView *>();
        // Each action is a switch, so two passes lead back to the initial state. The status bar is
        // visible at first, so its first change hides it, whereas the other two are turned on.
        for (const bool on : {true, false}) {
            window->action(ZoltriMainWindow::MagnifierMenu)->trigger();
            QCOMPARE(magnifier->isVisible(), on);
            QCOMPARE(window->action(ZoltriMainWindow::IncreaseMagnifierSize)->isEnabled(), on);
            window->action(ZoltriMainWindow::MaintainZoom)->trigger();
            QCOMPARE(Preferences::current()->maintainZoomWhenSwitchingImages, on);
            window->action(ZoltriMainWindow::ToggleStatusBar)->trigger();
            QCOMPARE(window->statusBar()->isHidden(), on);
        }
        window->action(ZoltriMainWindow::MagnifierMenu)->trigger();
        for (const bool isRound : {true, false}) {
            Preferences::change([isRound](Preferences &preferences) { preferences.magRound = isRound; });
            // In a large enough circle that fills its square, this point is in the corner that is
            // cut off; the diameter has to exceed about 137 pixels. The square form needs a mask
            // as well, as an empty region contains no point.
            QCOMPARE(magnifier->window()->mask().contains(QPoint(20, 20)), !isRound);
        }
        QStringList sizes;
        for (const auto id : {ZoltriMainWindow::IncreaseMagnifierSize, ZoltriMainWindow::IncreaseMagnifierZoom, ZoltriMainWindow::DecreaseMagnifierSize,
                              ZoltriMainWindow::DecreaseMagnifierZoom}) {
            const int before = magnifier->width();
            window->action(id)->trigger();
            // Each entry holds the change in width and the stored zoom index. "50 0" means 50
            // pixels wider at index 0, and "0 1" the same width at index 1. Size and zoom must not
            // affect each other, and both end where they began.
            sizes += QString::number(magnifier->width() - before) + ' ' + globals->settings.value("Magnifier/zoomIdx").toString();
        }
        QCOMPARE(sizes.join(", "), "50 0, 0 1, -50 1, 0 0");
        // Only one of the two can be shown beside the pointer
        const auto *const data = window->findChild<CExifHud *>();
        window->action(ZoltriMainWindow::ExifViewer)->trigger();
        QVERIFY(!magnifier->isVisible() && data->isVisible());
        // The actions for the magnifier must follow it even when another tool has turned it off.
        QVERIFY(!window->action(ZoltriMainWindow::IncreaseMagnifierSize)->isEnabled());
        window->action(ZoltriMainWindow::MagnifierMenu)->trigger();
        QVERIFY(magnifier->isVisible() && !data->isVisible());

        // The window works without its tools
        window->closeAllTools();
        // Objects marked with deleteLater() normally wait for the event loop. Without this call,
        // findChild could still find them.
        QCoreApplication::sendPostedEvents(nullptr, QEvent::DeferredDelete);
        QVERIFY(!window->findChild<SettingsWindow *>());
        // These calls have no check of their own; they must merely get by without the tools that
        // were just deleted.
        window->toggleVisible(0);
        window->hideAllTools();
        commands->toggleBothLeftRightPanel();
        Desk::instance().views.setViewMode(ViewModes::ThumbnailView);
        commands->closeAs();
        QVERIFY(!program.frame->isVisible());
    }

    void leavesFullScreenAfterARestart()
    {
        const QRect before(2, 30, 798, 500);
        for (const bool isMaximised : {false, true}) {
            {
                Program program(m_user);
                program.frame->restoreWnd();
                program.frame->setGeometry(before);
                if (isMaximised)
                    program.frame->maxWnd();
                program.frame->toggleFullScreen(true);
                program.frame->close();
            }
            Program program(m_user);
            // The active bit depends on the focus, so it is masked out. The maximised bit must be
            // absent too, although the window returns to that state after full screen.
            QCOMPARE(program.frame->windowState() & ~Qt::WindowActive, Qt::WindowFullScreen);
            QVERIFY(!program.shows("frameless_dialog_close"));
            QCOMPARE(program.frame->geometry(), QGuiApplication::primaryScreen()->geometry());
            // The argument doesn't select the state: the same call with true entered full screen
            // before, and leaves it here.
            program.frame->toggleFullScreen(true);
            QVERIFY(!program.frame->isFullScreen() && program.shows("frameless_dialog_close"));
            QCOMPARE(program.frame->isMaximized(), isMaximised);
            program.frame->restoreWnd();
            QTRY_COMPARE(program.frame->geometry(), before);
        }
    }
};
// The .moc file has to be included after this, because the class with Q_OBJECT is defined in a
// source file and not in a header.
GLINTMARK_TEST(FramelessDialogTest)
#include "FramelessDialogTest.moc"
