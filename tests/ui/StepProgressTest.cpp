#include "Asset/PhotoCatalog.h"
#include "Commands/Commander.h"
#include "ui/window/StepProgress.h"

#include <QProgressDialog>

#include <thread>

/// What the user sees of steps that take their time.
class StepProgressTest : public QObject
{
    Q_OBJECT

    struct Step : BCommand, LongStep
    {
        explicit Step(std::chrono::milliseconds time) : BCommand("Rating"), time(time) {}
        bool write(bool) override { return std::this_thread::sleep_for(time), true; }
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
            for (int i = 0; i < 10; ++i) // one photo after another gets its stars
                commander.push(new Step(100ms));
            QVERIFY(TestSupport::waitFor([&] { return box() || !commander.isBusy(); }) && !box());
            commander.push(new Step(900ms));
            QTRY_VERIFY(box());
            QVERIFY(!box()->isModal()); // keys still reach the photos
            QTRY_VERIFY(!box());
        }
        Commander::destroy();
    }
};

GLINTMARK_TEST(StepProgressTest)
#include "StepProgressTest.moc"
