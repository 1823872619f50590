/*
 * Drives a real HDRFrame window through its methods, its buttons and events of the window system.
 * The first test puts in a page that can refuse to close and checks that no way of closing gets
 * past it. The second follows one window through its maximised, normal and minimised states, so
 * its steps depend on each other and can't be reordered. Results of the window system arrive
 * later, so sizes are awaited with QTRY_COMPARE.
 */
#include "support/TestMain.h"
#include "ui/Answers.h"

#include "ui/CloseEvent.h"
#include "ui/frame/HDRFrame.h"

#include <QCloseEvent>
#include <QScreen>
#include <QShortcut>
#include <QSignalSpy>
#include <QToolButton>

namespace {

// Stands in for a page with unsaved work. The return value of event() is the answer to a
// CloseEvent: false keeps the window open. Other events are handled as usual.
class StubbornPage : public QWidget
{
public:
    bool mayClose = false;
    bool event(QEvent *event) override
    {
        return event->type() == CloseEvent::eventType() ? mayClose : QWidget::event(event);
    }
};

}

class HDRFrameTest : public QObject
{
    Q_OBJECT
private slots:
    void closesOnlyWhenThePageAllowsIt()
    {
        auto *page = new StubbornPage;
        HDRFrame frame(page);
        frame.show();
        frame.closeWnd();
        QVERIFY(frame.isVisible());
        // The window system can't bypass the page, either.
        QSignalSpy closed(&frame, &HDRFrame::closed);
        const auto closeFromOutside = [&frame] {
            QCloseEvent event;
            // Marks the event as coming from the window system. It goes through notify() because
            // sendEvent() would clear this mark again.
            QSpontaneKeyEvent::setSpontaneous(&event);
            qApp->notify(&frame, &event);
            QCoreApplication::processEvents();
        };
        closeFromOutside();
        QVERIFY(frame.isVisible());
        page->mayClose = true;
        closeFromOutside();
        QVERIFY(!frame.isVisible());
        // The spy also watched the refused attempt, so a count of 1 shows that closed is emitted
        // only when the window really closes.
        QCOMPARE(closed.size(), 1);
    }

    void buttonsFollowTheSize()
    {
        HDRFrame frame(new QWidget);
        frame.show();
        auto *restore = frame.findChild<QToolButton *>(QStringLiteral("m_restore"));
        auto *max = frame.findChild<QToolButton *>(QStringLiteral("m_max"));
        QTRY_COMPARE(frame.geometry(), QGuiApplication::primaryScreen()->availableGeometry());
        QVERIFY(restore->isVisible() && !max->isVisible());
        restore->click();
        // On a screen smaller than 1200 x 768, the normal size is limited to the screen.
        QTRY_COMPARE(frame.size(), QSize(1200, 768).boundedTo(QGuiApplication::primaryScreen()->size()));
        QVERIFY(!restore->isVisible() && max->isVisible());
        max->click();
        QVERIFY(restore->isVisible() && !max->isVisible());
        QTRY_COMPARE(frame.geometry(), QGuiApplication::primaryScreen()->availableGeometry());
        // The window is maximised at this point, so the first toggle must restore it and the
        // second maximise it again.
        for (const bool maximised : {false, true}) {
            frame.toggleMaximised();
            QTRY_COMPARE(frame.geometry() == QGuiApplication::primaryScreen()->availableGeometry(), maximised);
            QCOMPARE(restore->isVisible(), maximised);
        }
        QSignalSpy help(&frame, &HDRFrame::helpWanted);
        QVERIFY(Answers::press(frame, "Help"));
        QCOMPARE(help.size(), 1);
        // Emitting the signal directly tests the connection of F1 without needing keyboard focus,
        // which a test window may not get.
        for (auto *const shortcut : frame.findChildren<QShortcut *>()) {
            if (shortcut->key() == QKeySequence(Qt::Key_F1))
                emit shortcut->activated();
        }
        QCOMPARE(help.size(), 2);
        QVERIFY(Answers::press(frame, "Minimize"));
        QVERIFY(frame.isMinimized());
        QVERIFY(Answers::press(frame, "Close"));
        QVERIFY(!frame.isVisible());
    }
};
GLINTMARK_TEST(HDRFrameTest)
#include "HDRFrameTest.moc"
