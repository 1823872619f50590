#include "Asset/PhotoCatalog.h"
#include "Commands/Commander.h"
#include "ui/window/StepProgress.h"
#include "ui/window/UserDialogs.h"

#include <QProgressBar>
#include <QProgressDialog>

#include <thread>

/// The progress window of steps that take long.
class StepProgressTest : public QObject
{
    Q_OBJECT

    struct Step : BCommand, WorkerStep
    {
        explicit Step(std::chrono::milliseconds time, const char *text = "Rating") : BCommand(text), time(time) {}
        bool write(bool) override { return progress = 40, std::this_thread::sleep_for(time), true; }
        const std::chrono::milliseconds time;
    };

private slots:
    void onlyALongStepShows()
    {
        using namespace std::chrono_literals;
        const PhotoCatalog catalog;
        {
            QWidget window;
            const StepProgress progress(&window);
            const auto box = [&] { return window.findChild<QProgressDialog *>(); };
            Commander &commander = *Commander::the();
            for (int i = 0; i < 6; ++i) // several short steps, like rating photos one after another
                commander.push(new Step(100ms));
            QVERIFY(TestSupport::waitFor([&] { return box() || !commander.isBusy(); }) && !box());
            QVERIFY(!QTest::qWaitFor([&] { return box() != nullptr; }, 600)); // nor later
            commander.push(new Step(900ms));
            QTRY_VERIFY(box());
            QVERIFY(!box()->isModal()); // keys still reach the photos
            QTRY_COMPARE(box()->findChild<QProgressBar *>()->value(), 40);
            commander.push(new Step(700ms, "Labels"));
            QTRY_COMPARE(box()->labelText(), "Labels");
            QTRY_VERIFY(!box());

            // The user can cancel the step
            auto *const step = new Step(900ms);
            commander.push(step);
            QTRY_VERIFY(box());
            QCOMPARE(box()->labelText(), "Rating");
            emit box()->canceled();
            QVERIFY(step->isCancelled);
            commander.push(new Step(900ms, "Labels")); // also shown
            QTRY_VERIFY(box() && box()->isVisible());
            QCOMPARE(box()->labelText(), "Labels");
            QTRY_VERIFY(!commander.isBusy());
        }
        Commander::destroy();
    }

    void warningsStayWhenTheStepIsDone()
    {
        using namespace std::chrono_literals;
        const PhotoCatalog catalog;
        {
            QWidget window;
            window.show();
            const StepProgress progress(&window);
            Commander::the()->push(new Step(900ms));
            // Some desktops activate the window nevertheless.
            QTRY_VERIFY(qobject_cast<QProgressDialog *>(QApplication::activeWindow()));
            QTimer reader;
            connect(&reader, &QTimer::timeout, [] {
                if (QWidget *const warning = QApplication::activeModalWidget(); warning && !Commander::the()->isBusy())
                    warning->close();
            });
            reader.start(10ms);
            UserDialogs().warn("Disk", "It is full.");
        }
        Commander::destroy();
    }
};

GLINTMARK_TEST(StepProgressTest)
#include "StepProgressTest.moc"
