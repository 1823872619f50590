/*
 * Checks how QueueableTask runs tasks one after another, and how RunnableTask builds loops and a
 * modal dialog on it. A task consists of a create function, which returns the work, and an end
 * function, which receives an Outcome with a value, a message or a cancellation. Most tests let
 * these functions append to a list of strings and compare it with the expected order. Outcomes of
 * asynchronous work arrive through the event loop, so the tests wait with the QTRY macros, which
 * process events; a plain sleep delivers nothing. The last test mixes all operations at random and
 * counts broken rules.
 */
#include "base/RunnableTask.h"
#include "support/TestMain.h"

#include <QElapsedTimer>
#include <QProgressBar>
#include <QPushButton>
#include <QRandomGenerator>

#include <thread>

namespace {

/// Simulates the work of an engine, which checks continuously whether it is cancelled.
void workFor(int milliseconds, const ProgressDelegate &task)
{
    // Cancellation leaves this function as an exception from throwIfCancelled, at most one short
    // sleep after the request. With 0 milliseconds the loop body isn't entered, so a cancellation
    // isn't noticed either.
    QElapsedTimer timer;
    for (timer.start(); timer.elapsed() < milliseconds;) {
        task.throwIfCancelled();
        std::this_thread::sleep_for(std::chrono::microseconds(200));
    }
}

/// Returns work that ends when the test permits it.
auto until(const std::shared_ptr<std::atomic<bool>> &permission)
{
    // The shared pointer is captured by value, so the flag lives as long as the work does, even if
    // the test function has already returned.
    return [permission](DefaultProgressDelegate &task) {
        // Waiting in steps of one millisecond through workFor keeps the work cancellable: without
        // permission, the exception thrown there is the way out.
        while (!*permission)
            workFor(1, task);
        return 1;
    };
}

}

class LinesTest : public QObject
{
    Q_OBJECT
private slots:
    // Qt Test calls this after each test function, so that tasks left by one test don't run into
    // the next.
    void cleanup() { QueueableTask::endAll(); }

    void tasksFollowOneAnotherAndEachEnds()
    {
        // Declared before the line and therefore destroyed after it, because the functions given
        // to the line hold references to this list.
        QStringList heard;
        // The expected list contains "busy" and "idle" once each: the line reports a change of its
        // state, not the start and end of the five single tasks.
        QueueableTask line([&](bool busy) { heard << (busy ? "busy" : "idle"); });
        const auto add = [&](const QString &name, std::function<int()> work) {
            // The create function runs when the turn of its task comes, not when it is queued.
            // That's why "create full" is expected after "one gives 1", although all tasks are
            // queued before the first result arrives.
            line.asyncQueueTask(
                [&heard, name, work] {
                    heard << "create " + name;
                    return [work](DefaultProgressDelegate &) { return work(); };
                },
                [&heard, name](Outcome<int> result) {
                    // The value is tested before it is dereferenced, since a task that has thrown
                    // has none and is described by its message.
                    heard << name + (result.value() ? " gives " + QString::number(*result.value()) : ": " + result.message());
                });
        };
        add("one", [] { return 1; });
        add("full", []() -> int { throw IOException("write failed"); });
        add("huge", []() -> int { throw std::bad_alloc(); });
        // An int isn't derived from std::exception and has no text of its own, so a general
        // message is expected.
        add("odd", []() -> int { throw 7; });
        // Here the create function itself throws, so there is no work to run. The end function
        // must still be called, and the line must still become idle. The return type is spelled
        // out because a lambda that only throws would return void.
        line.asyncQueueTask([]() -> std::function<int(DefaultProgressDelegate &)> { throw LogicException("no picture"); },
                            [&heard](Outcome<int> result) { heard << result.message(); });
        QTRY_COMPARE(heard.value(heard.size() - 1), "idle");
        QCOMPARE(heard, QStringList({"busy", "create one", "one gives 1", "create full", "full: write failed", "create huge",
                                     "huge: out of memory", "create odd", "odd: Unknown exception", "no picture", "idle"}));
    }

    void cancelDropsWhatWaitsAndRenewReplacesIt()
    {
        const auto permission = std::make_shared<std::atomic<bool>>(false);
        QStringList heard;
        QueueableTask line;
        // Builds an end function that records whether the task was cancelled. A task that is
        // dropped before it begins leaves no entry at all.
        const auto ended = [&heard](const QString &name) {
            return [&heard, name](Outcome<int> result) { heard << name + (result.isCancelled() ? " cancelled" : " done"); };
        };
        const auto create = [&permission] { return until(permission); };
        line.asyncQueueTask(create, ended("first"));
        line.asyncQueueTask(create, ended("old values"));
        // Replaces what waits but leaves the running task alone: "first" is still held up by the
        // permission, so "old values" disappears without a call of its end function.
        line.renew(create, ended("new values"));
        *permission = true;
        QTRY_COMPARE(heard, QStringList({"first done", "new values done"}));

        heard.clear();
        line.asyncQueueTask(create, ended("just ended"));
        line.asyncQueueTask(create, ended("waiting"));
        // The work is complete, but this hasn't been reported yet.
        std::this_thread::sleep_for(std::chrono::milliseconds(20));
        // A result that is complete but not yet delivered counts as cancelled from here on. The
        // end function of the begun task is still called, whereas "waiting" vanishes silently.
        line.cancel();
        QTRY_VERIFY(!line.task());
        QCOMPARE(heard, QStringList("just ended cancelled"));
    }

    void workInTheGuiThreadTakesItsTurn()
    {
        const auto permission = std::make_shared<std::atomic<bool>>(false);
        QStringList heard;
        QueueableTask line;
        const auto dab = [&] {
            // The work returns whether it runs in the GUI thread, so "elsewhere" in the list would
            // reveal a worker thread.
            line.syncQueueTask([] { return [](DefaultProgressDelegate &) { return QThread::currentThread() == qApp->thread(); }; },
                               [&heard](Outcome<bool> result) { heard << (*result.value() ? "dab" : "elsewhere"); });
        };
        // With nothing else in the line, the work and its end function are finished when the call
        // returns, so the list can be compared without processing events.
        dab();
        QCOMPARE(heard, QStringList("dab"));
        line.asyncQueueTask([&] { return until(permission); }, [&heard](Outcome<int>) { heard << "edit"; });
        dab();
        // The edit is still waiting for its permission, so the second dab has to queue behind it,
        // although it was requested synchronously.
        QCOMPARE(heard.size(), 1);
        *permission = true;
        QTRY_COMPARE(heard, QStringList({"dab", "edit", "dab"}));
    }

    void aPartThatFailsDoesntEndTheLoop()
    {
        for (const bool cancels : {false, true}) {
            QStringList heard;
            QueueableTask line;
            // Runs three parts, numbered from 0, as one task. The first handler receives the
            // outcome of a part and the second one the outcome of the whole loop.
            RunnableTask::asyncFor(
                line, 3,
                [cancels](int part, ProgressDelegate &) {
                    // A cancellation ends the whole loop: neither part 1 nor part 2 is reported,
                    // and the final outcome is cancelled.
                    if (part == 1 && cancels)
                        throw CancellationException();
                    // Any other exception belongs to its part. It's reported as "1unreadable",
                    // then part 2 runs and the loop ends normally.
                    if (part == 1)
                        throw IOException("unreadable");
                    return part;
                },
                [&heard](int part, Outcome<int> outcome) { heard << QString::number(part) + outcome.message(); },
                [&heard](Outcome<void> outcome) { heard << (outcome.isCancelled() ? "cancelled" : "end"); });
            QTRY_VERIFY(!line.task());
            QCOMPARE(heard, cancels ? QStringList({"0", "cancelled"}) : QStringList({"0", "1unreadable", "2", "end"}));
        }
    }

    void theDialogStaysUntilTheTaskHasEnded()
    {
        QWidget window;
        window.show();
        QueueableTask line;
        bool cancelled = false;
        // Looked up anew on each use, because every blockRun makes a dialog that is deleted after
        // its task.
        const auto dialog = [&window] { return window.findChild<ProcessingDialog *>(); };
        // Four ways to cancel: closing the window, Ctrl+W, Escape and the button. The close call
        // must return false, since the dialog has to stay until the work has stopped.
        const std::function<void()> ways[] = {
            [&] { QVERIFY(!dialog()->close()); },
            [&] { QTest::keyClick(dialog(), Qt::Key_W, Qt::ControlModifier); },
            [&] { QTest::keyClick(dialog(), Qt::Key_Escape); },
            [&] { dialog()->findChild<QPushButton *>()->click(); },
        };
        for (const auto &cancel : ways) {
            cancelled = false;
            // Nobody keeps the permission to set it, so this work can end by cancellation alone.
            const auto work = [wait = until(std::make_shared<std::atomic<bool>>(false))](DefaultProgressDelegate &task) {
                // Step 2 in the range from 0 to 5 makes 2 / 5, which the progress bar is expected
                // to show as 40.
                task.reportProgressAsync(2, {0, 5}, {});
                return wait(task);
            };
            // The end function must find the dialog hidden but not yet deleted, as it still calls
            // isVisible on it.
            RunnableTask::blockRun(line, &window, work, [&](Outcome<int> outcome) { cancelled = outcome.isCancelled() && !dialog()->isVisible(); });
            QVERIFY(dialog()->isVisible() && dialog()->isModal());
            QTRY_COMPARE(dialog()->findChild<QProgressBar *>()->value(), 40);
            cancel();
            // The disabled button shows that the request was accepted, while the work may still be
            // running.
            QVERIFY(!dialog()->findChild<QPushButton *>()->isEnabled());
            QTRY_VERIFY(cancelled);
            // The old dialog has to be gone before the next pass, or findChild could return it
            // instead of the new one.
            QTRY_VERIFY(!dialog());
        }
    }

    /// Owners are created and deleted, and add, renew, cancel and fail, while other tasks are running.
    void aStormOfOwners()
    {
        struct Owner
        {
            // The destructor changes this value before the members are destroyed, so a callback
            // that runs while the line is being destroyed is counted as wrong.
            quint32 canary = 0x600d;
            int begun = 0;
            int ended = 0;
            int lastPart = -1;
            int lastTask = -1;
            QueueableTask line;
            ~Owner() { canary = 0xdead; }
        };
        // Gives 0 if the variable isn't set or isn't a number, and the storm then lasts one
        // second.
        const int seconds = qEnvironmentVariableIntValue("GLINTMARK_STORM_SECONDS");
        // The fixed seed repeats the sequence of random numbers, though not the timing of the
        // threads.
        QRandomGenerator random(7);
        std::vector<std::unique_ptr<Owner>> owners(8);
        int wrong = 0;
        int endings = 0;
        int number = 0;
        QElapsedTimer timer;
        // Goes on after the time is up until more than 100 tasks have ended, so that a slow
        // machine also tests something.
        for (timer.start(); timer.elapsed() < (seconds ? seconds : 1) * 1000 || endings <= 100;) {
            auto &slot = owners[size_t(random.bounded(8))];
            // Replacing an owner, on average in one of 20 passes, deletes the old one together
            // with its line, whatever runs or waits there.
            if (!slot || random.bounded(20) == 0)
                slot = std::make_unique<Owner>();
            Owner *owner = slot.get();
            const int task = ++number;
            const int length = int(random.bounded(3));
            const bool fails = random.bounded(5) == 0;
            const auto create = [owner, task, length, fails, &wrong] {
                // Tasks of one line mustn't overlap: when one is created, all those begun before
                // it must have ended, including cancelled ones.
                wrong += owner->canary != 0x600d || owner->begun != owner->ended;
                ++owner->begun;
                owner->lastPart = -1;
                return [owner, task, length, fails, &wrong](DefaultProgressDelegate &delegate) {
                    for (int part = 0; part < 3; ++part) {
                        workFor(length, delegate);
                        // The messages have to arrive in order. Starting from -1, the counter must
                        // become 0, 1 and 2.
                        delegate.tell([owner, part, &wrong] { wrong += owner->canary != 0x600d || ++owner->lastPart != part; });
                    }
                    if (fails)
                        throw IOException("read failed");
                    // The task's number fills the vector, so the end function can recognise a
                    // result that belongs to another task.
                    return std::vector<int>(1000, task);
                };
            };
            const auto ended = [owner, task, fails, &wrong, &endings](Outcome<std::vector<int>> outcome) {
                ++endings;
                // Numbers rise in the order of queueing, so a number that isn't above the last one
                // means that a task was overtaken or ended twice.
                wrong += owner->canary != 0x600d || task <= owner->lastTask || ++owner->ended != owner->begun;
                // A value may exist only if the work didn't fail, and all three messages must have
                // been handled before it arrives.
                wrong += outcome.value() && (fails || outcome.value()->back() != task || owner->lastPart != 2);
                owner->lastTask = task;
            };
            switch (random.bounded(8)) {
            case 0: owner->line.cancel(); break;
            case 1: owner->line.renew(create, ended); break;
            case 2: owner->line.syncQueueTask(create, ended); break;
            default: owner->line.asyncQueueTask(create, ended);
            }
            // Events are processed in about a third of the passes, so tasks pile up and results
            // wait undelivered when the next operation comes.
            if (random.bounded(3) == 0)
                QCoreApplication::processEvents();
            // Now and then all owners go at once, in half of the cases without endAll before it.
            if (random.bounded(200) == 0) {
                if (random.bounded(2) == 0)
                    QueueableTask::endAll();
                owners.clear();
                owners.resize(8);
            }
        }
        QCOMPARE(wrong, 0);
    }
};
GLINTMARK_TEST(LinesTest)
#include "LinesTest.moc"
