/*
 * Runs small tasks through the scheduler to check their order, parking, priorities, results,
 * halting and shut-down. The number given to a TaskRoom is that of its slots; with a single one,
 * the order in which tasks run can be observed. Tasks are queued with validate() or awaited with
 * waitFor(), and latches or semaphores inside their work hold them at a known point while the test
 * queues, raises or halts something. Record, m_runs, m_ends and priority() then show what
 * happened.
 */
#include "TaskRoom.h"
#include "WorkAsset.h"
#include "support/TestMain.h"

#include "core/parallel/ParallelLoop.h"
#include "core/settings/Preferences.h"
#include "tasks/scheduler/GuiMangler.h"
#include "tasks/scheduler/TMRequestor.h"
#include "tasks/scheduler/TMResource.h"

#include <QElapsedTimer>
#include <QScopeGuard>
#include <QSemaphore>
#include <QTimer>

#include <latch>

using Ptr = AssetPtr<WorkAsset>;

class SchedulerTest : public QObject
{
    Q_OBJECT

private slots:
    void sleeperReturnsBeforeNewTasks();
    void runsInOrderOfPriority();
    void usesAllSlots();
    void othersGoOnWhileADiskHangs();
    void endsRunsByTheirStatus();
    void passesPriorityOn();
    void endsCircles();
    void startsAgainOnlyAfterDequeued();
    void keepsTheGuiQuick();
    void servesTheGuiThreadWhileItWaits();
    void runsGuiTasksInNestedLoops();
    void haltsOnlyWhenIdle();
    void leavesNothingAtShutDown();
    void shutsDownWhileOthersGoOnAsking();
    void helpsParallelLoops();
    void hasAsManyThreadsAsTheUserWants();
};

/// A list that several threads write, and that is read at the end.
class Record
{
public:
    void operator()(const char *what)
    {
        std::lock_guard lock(m_mutex);
        m_text += m_text.isEmpty() ? QString(what) : QStringLiteral(", ") + what;
    }
    QString text() const
    {
        std::lock_guard lock(m_mutex);
        return m_text;
    }

private:
    // Mutable so that the const text() can lock it, too.
    mutable std::mutex m_mutex;
    QString m_text;
};

// A gives up the only slot while it sleeps, and B uses it to wake A. When B ends, the slot has to
// go back to A, although C has been queued for longer.
void SchedulerTest::sleeperReturnsBeforeNewTasks()
{
    TaskRoom room(1);
    Record record;
    TMWaitList list(nullptr);
    // A holds the slot until all three tasks are queued. Otherwise it could sleep before B and C
    // are there to compete for it.
    std::latch queued(1);
    const Ptr a(new WorkAsset([&] {
        queued.wait();
        record("A");
        list.lock();
        // Called with the list locked. The lock is free while the task sleeps, which lets B take
        // it, and is held again on return, hence the unlock that follows.
        TMMangler::instance()->block(&list);
        list.unlock();
        record("rest of A");
    }));
    const Ptr b(new WorkAsset([&] {
        record("B");
        list.lock();
        TMMangler::instance()->wake(&list);
        // B keeps the slot for another 50 ms, so that A has woken up and is waiting for the slot
        // by the time it becomes free.
        std::this_thread::sleep_for(std::chrono::milliseconds(50));
    }));
    const Ptr c(new WorkAsset([&] { record("C"); }));
    for (const Ptr &asset : {a, b, c})
        asset->validate();
    queued.count_down();
    for (const Ptr &asset : {a, b, c})
        waitFor(asset);
    QCOMPARE(record.text(), QStringLiteral("A, B, rest of A, C"));
}

void SchedulerTest::runsInOrderOfPriority()
{
    TaskRoom room(1);
    Record record;
    QSemaphore atWork, go;
    TMRequestor requestor;
    // Occupies the only slot until all the others are queued with their final priorities.
    const Ptr first(new WorkAsset([&] { atWork.release(); go.acquire(); }));
    first->validate();
    atWork.acquire();
    const auto make = [&](const char *name, int priority) {
        Ptr asset(new WorkAsset([&record, name] { record(name); }));
        // The floor lies below the lowest priority used here, so that -3 isn't lifted to 0.
        asset->waitList()->setPriorityFloor(-5);
        // addTask() takes an offset to the requestor's base. Subtracting the base makes `priority`
        // the resulting value.
        requestor.addTask(asset.get(), priority - requestor.basePriority());
        asset->validate();
        return asset;
    };
    const Ptr plain = make("plain", 10), next = make("next", 10), high = make("high", 20), raised = make("raised", 1),
              wanted = make("wanted", 10), unwanted = make("unwanted", -3);
    // Changed after the task was queued, so the queue has to move it from behind the others to a
    // place before `high`.
    requestor.setPriority(raised.get(), 100);
    // A thread without a priority waits for it
    std::latch locked(1);
    std::thread sleeper([&] {
        wanted->waitList()->lock();
        locked.count_down();
        TMMangler::instance()->block(wanted->waitList());
        wanted->waitList()->unlock();
    });
    locked.wait();
    // The sleeper has held this lock since before it counted down, and block() gives it back.
    // Getting the lock thus proves that the thread is asleep on `wanted`.
    wanted->waitList()->lock(); // can only be locked when the thread is waiting
    wanted->waitList()->unlock();
    go.release();
    sleeper.join();
    for (const Ptr &asset : {plain, next, high, raised, wanted, unwanted})
        waitFor(asset);
    // A negative priority goes first; then the order is descending. Of the three tasks with 10,
    // `wanted` leads because a thread sleeps on it, and the other two keep the order in which they
    // were queued.
    QCOMPARE(record.text(), QStringLiteral("unwanted, raised, high, wanted, plain, next"));
}

void SchedulerTest::othersGoOnWhileADiskHangs()
{
    TaskRoom room;
    QSemaphore answer, done;
    // Keeps its I/O thread until the test answers. `other` uses the same resource and has to
    // finish meanwhile.
    const Ptr hangs(new WorkAsset([&answer] { answer.acquire(); }, ResourceManager::io()));
    const Ptr other(new WorkAsset([&done] { done.release(); }, ResourceManager::io()));
    hangs->validate();
    other->validate();
    QTRY_COMPARE(done.available(), 1);
    answer.release();
    QCOMPARE(waitFor(hangs), 0);
}

void SchedulerTest::usesAllSlots()
{
    TaskRoom room(6);
    std::latch all(6);
    std::vector<Ptr> assets;
    // The latch opens only when six tasks have arrived at it. With fewer running at once, they
    // would all wait forever.
    for (int i = 0; i < 6; ++i)
        assets.emplace_back(new WorkAsset([&] { all.arrive_and_wait(); }))->validate();
    for (const Ptr &asset : assets)
        QCOMPARE(waitFor(asset), 0);
}

void SchedulerTest::endsRunsByTheirStatus()
{
    TaskRoom room(2);
    // `error` is what waitFor() returns and `runs` how often the work was started. A thrown
    // TMReturnStatus(2) puts the task back into the queue: the last case throws at 1 and 2 and
    // succeeds at 3. Its counter is shared by the copies of the work, so `input` below, which
    // starts at 4, succeeds at once.
    const struct { const char *name; WorkAsset::Work work; int error; int runs; } cases[] = {
        {"done", {}, 0, 1},
        {"failed", [] { WorkAsset::end(7); }, 7, 1},
        {"out of memory", [] { throw std::bad_alloc(); }, 57005, 1},
        {"stray exception", [] { throw std::runtime_error("on purpose"); }, 1, 1},
        {"without a list", [] { throw TMReturnStatus(1); }, 1, 1},
        {"requeued", [n = std::make_shared<int>(0)] { if (++*n < 3) throw TMReturnStatus(2); }, 0, 3},
    };
    AssetHub::destroy(); // prevents the message about a lack of memory
    for (const auto &[name, work, error, runs] : cases) {
        const Ptr asset(new WorkAsset(work));
        QVERIFY2(waitFor(asset) == error, name);
        QVERIFY2(asset->m_runs == runs, name);
        QVERIFY2(asset->valid() == (error == 0), name);
        // A task that parks on the asset ends with the same error, and doesn't run more often than necessary
        const Ptr input(new WorkAsset(work));
        // need() ends the first run if the input isn't ready and parks the task, which starts from
        // the beginning when the input has ended. So there are at least two runs, and at most one
        // more than the asset itself needed.
        const Ptr follower(new WorkAsset([&] {
            AutoUser user;
            input->need(user);
        }));
        QVERIFY2(waitFor(follower) == error, name);
        QVERIFY2(follower->m_runs >= 2 && follower->m_runs <= 1 + runs, name);
    }

    // An input that has given up is started again for the task that is parked on it
    const Ptr input(new WorkAsset([n = 0]() mutable { if (++n < 3) WorkAsset::end(TaskError::Outdated); }));
    // Outdated is not passed on like the errors above. The input runs three times, twice in vain,
    // and the follower still ends with 0.
    const Ptr follower(new WorkAsset([&] {
        AutoUser user;
        input->need(user);
    }));
    QCOMPARE(waitFor(follower), 0);
    QVERIFY(input->valid() && follower->valid());
    QCOMPARE(input->m_runs, 3);
}

void SchedulerTest::passesPriorityOn()
{
    TaskRoom room(2);
    QSemaphore go;
    const Ptr input(new WorkAsset([&] { go.acquire(); })), other(new WorkAsset);
    const Ptr dependent(new WorkAsset([&] { AutoUser user; input->need(user); }));
    {
        // The inner scope ends the requestor before the last checks. Its tasks lose their priority
        // with it, and `dependent` is back at 0.
        TMRequestor requestor;
        requestor.setBasePriority(100);
        // The number is an offset to the base: 100 + 5 = 105. After the base has changed to 200 it
        // is 205, without a new registration.
        requestor.addTask(dependent.get(), 5);
        requestor.addTask(other.get(), 7);
        QCOMPARE(dependent->priority(), 105);
        requestor.setBasePriority(200);
        QCOMPARE(dependent->priority(), 205);
        QCOMPARE(other->priority(), 207);
        QCOMPARE(requestor.priority(input.get()), 0);

        input->addDependent(dependent.get(), 1000);
        // The same dependent again with a smaller offset: the larger one counts, 205 + 1000 =
        // 1205. A single removal below takes away both.
        input->addDependent(dependent.get(), 5);
        QCOMPARE(input->priority(), 1205);
        // Lowers `dependent` to 200 and thereby its input to 1200, so changes are passed along the
        // chain.
        requestor.setPriority(dependent.get(), 0);
        QCOMPARE(input->priority(), 1200);
        input->removeDependent(dependent.get());
        QCOMPARE(input->priority(), 0);

        // A parked task passes its priority on to its input
        dependent->validate();
        // The dependency now comes from parking and adds no offset, so the input has the same
        // priority as the task that needs it. A later change of the base reaches it as well.
        QTRY_COMPARE(input->priority(), 200);
        requestor.setBasePriority(300);
        QCOMPARE(input->priority(), 300);
        go.release();
        QCOMPARE(waitFor(dependent), 0);
    }
    QCOMPARE(dependent->priority(), 0);
    // The floor applies without any requestor. It can raise an idle asset to 300 and, when
    // negative, also take it below 0.
    input->waitList()->setPriorityFloor(300);
    QCOMPARE(input->priority(), 300);
    input->waitList()->setPriorityFloor(-1);
    QCOMPARE(input->priority(), -1);
}

// Each task needs the other one, either by parking or by sleeping on it. Neither could finish, so
// the scheduler has to notice the circle and end the wait with an error.
void SchedulerTest::endsCircles()
{
    for (const bool parking : {true, false}) {
        TaskRoom room(2);
        Ptr one(new WorkAsset), two(new WorkAsset);
        const auto wants = [&](const Ptr &other) {
            // Refers to the handle instead of copying it. With copies, each asset would own the
            // other through its work, and neither would be freed.
            return [parking, &other] {
                AutoUser user;
                // need() ends the run by itself if it can't go on. waitBlock() sleeps within the
                // run and returns the error, which has to be passed on by hand.
                if (parking)
                    other->need(user);
                else if (const int error = other->waitBlock(user))
                    WorkAsset::end(error);
            };
        };
        one->m_work = wants(two);
        two->m_work = wants(one);
        QCOMPARE(waitFor(one), 57006);
        // waitFor() covers only the first task. The second one has to leave the queue before the
        // handles go.
        QTRY_VERIFY(!two->isQueued());
    }
}

void SchedulerTest::startsAgainOnlyAfterDequeued()
{
    class Slow : public WorkAsset
    {
    public:
        TMReturnStatus run() override
        {
            // Notes a run that begins while dequeued() of the previous one is still busy.
            m_overlap = m_overlap || m_ending;
            return WorkAsset::run();
        }
        void dequeued() override
        {
            m_ending = true;
            // Stretches the end of a run to 20 ms. Without this, a new run that starts too early
            // would hardly ever fall into it.
            std::this_thread::sleep_for(std::chrono::milliseconds(20));
            m_ending = false;
            WorkAsset::dequeued();
        }
        std::atomic<bool> m_ending{false}, m_overlap{false};
    };
    TaskRoom room(4);
    const AssetPtr<Slow> asset(new Slow);
    for (int i = 0; i < 5; ++i) {
        // Returns with the wait list locked, as block() expects it. The next round may start as
        // soon as this thread wakes up, which can be before the previous dequeued() has returned.
        asset->redispatchIfNotActive();
        TMMangler::instance()->block(asset->waitList());
        asset->waitList()->unlock();
    }
    QTRY_COMPARE(asset->m_ends.load(), 5);
    QVERIFY(!asset->m_overlap);
}

// The tasks keep the GUI thread busy for 1500 times 1 ms in total. They have to be interrupted
// often enough for a timer of the same thread to get its turn.
void SchedulerTest::keepsTheGuiQuick()
{
    TaskRoom room(2);
    std::vector<Ptr> assets;
    for (int i = 0; i < 1500; ++i)
        assets.emplace_back(new WorkAsset([] {
            QElapsedTimer timer;
            timer.start();
            while (timer.nsecsElapsed() < 1000000) {
            }
        }, ResourceManager::gui()))->validate();
    QElapsedTimer since, whole;
    qint64 longest = 0;
    QTimer ticks;
    // Measures the longest time between two ticks. If all tasks ran in one go, it would be about
    // as long as the whole test.
    connect(&ticks, &QTimer::timeout, &ticks, [&] { longest = std::max(longest, since.restart()); });
    since.start();
    whole.start();
    ticks.start(5);
    QTRY_VERIFY(std::all_of(assets.begin(), assets.end(), [](const Ptr &a) { return a->m_ends == 1; }));
    qInfo("A timer of 5 ms waited for %lld ms at most", longest);
    // For a whole of 1.5 seconds the limit is 300 ms. Being relative, it grows with the load of
    // the machine.
    QVERIFY(longest < whole.elapsed() / 5); // on a busy machine, both take longer
}

void SchedulerTest::servesTheGuiThreadWhileItWaits()
{
    TaskRoom room(1);
    const Ptr onGui(new WorkAsset([] { QCOMPARE(QThread::currentThread(), qApp->thread()); }, ResourceManager::gui()));
    bool asked = false;
    // Needs the GUI thread twice, for its input and for a question, while that thread is itself
    // waiting for this task in waitFor(). The wait has to serve both, or neither side would go on.
    const Ptr asset(new WorkAsset([&] {
        AutoUser user;
        onGui->need(user);
        AssetHub::instance()->ask([&] { asked = true; });
    }));
    const Ptr nested(new WorkAsset([&] {
        AutoUser user;
        const Ptr never(new WorkAsset);
        QCOMPARE(never->waitBlock(user), 0); // returns immediately, because GUI tasks don't sleep
        never->waitList()->lock();
        // Reports that it did not sleep. A sleeping GUI task would stop the thread that everything
        // else here depends on.
        QVERIFY(!TMMangler::instance()->block(never->waitList()));
        never->waitList()->unlock();
    }, ResourceManager::gui()));
    QCOMPARE(waitFor(asset), 0);
    QVERIFY(asked);
    QCOMPARE(waitFor(nested), 0);
    // While the question is open, the window continues to work, and may need a result that
    // only the slot of the waiting task can compute
    const Ptr behind(new WorkAsset);
    const Ptr asks(new WorkAsset([&] { AssetHub::instance()->ask([&] { waitFor(behind); }); }));
    QCOMPARE(waitFor(asks), 0);
}

void SchedulerTest::runsGuiTasksInNestedLoops()
{
    // A GUI task may open a dialog that shows the result of the next one
    TaskRoom room(1);
    bool found = false;
    // The first task stays in a nested event loop until the second has run. GUI tasks must
    // therefore be started from within another one.
    const Ptr asks(new WorkAsset([&] { QTRY_VERIFY(found); }, ResourceManager::gui()));
    const Ptr finds(new WorkAsset([&] { found = true; }, ResourceManager::gui()));
    asks->validate();
    finds->validate();
    QTRY_VERIFY(asks->m_ends == 1 && finds->m_ends == 1);
}

void SchedulerTest::haltsOnlyWhenIdle()
{
    TaskRoom room(2);
    QSemaphore started, go;
    const Ptr asset(new WorkAsset([&] { started.release(); go.acquire(); })), late(new WorkAsset);
    asset->validate();
    started.acquire();
    // Refused because a task is at work; the caller has to try again, as it does below.
    QVERIFY(!ResourceManager::haltAll());
    go.release();
    QTRY_VERIFY(ResourceManager::haltAll());
    late->validate();
    // Gives the queued task time to start wrongly. It has to remain in the queue until
    // resumeAll().
    QTest::qWait(20);
    QCOMPARE(late->m_runs.load(), 0);
    ResourceManager::resumeAll();
    QCOMPARE(waitFor(late), 0);
}

void SchedulerTest::leavesNothingAtShutDown()
{
    TaskRoom room(1);
    QSemaphore started;
    std::atomic<int> sleeperHeard{0}, priority{0};
    // Puts itself back into the queue after every run, so that only the shut-down can end it.
    const Ptr never(new WorkAsset([] { throw TMReturnStatus(2); }, ResourceManager::io()));
    // Parks on `never` and gives up the only slot, which `asleep` then gets.
    const Ptr parked(new WorkAsset([&] { AutoUser user; never->need(user); }));
    const Ptr asleep(new WorkAsset([&] {
        AutoUser user;
        started.release();
        // Sleeps in the middle of a run. The shut-down has to wake it with 1042 and let the work
        // finish, since the next line still notes the priority that applies then, -1.
        sleeperHeard = never->waitBlock(user);
        priority = TMMangler::currentTask()->priority();
    }));
    parked->validate();
    asleep->validate();
    started.acquire();
    QTRY_VERIFY(parked->m_runs == 1);
    // Called when one task is parked, one is asleep and one keeps repeating. Afterwards each must
    // have ended exactly once and be referred to only by its handle here.
    room.endAllWork();
    QCOMPARE(sleeperHeard.load(), 1042);
    QCOMPARE(priority.load(), -1);
    for (WorkAsset *asset : {never.get(), parked.get(), asleep.get()}) {
        QVERIFY(!asset->isQueued());
        QCOMPARE(asset->m_ends.load(), 1);
        QCOMPARE(asset->refs(), 1);
    }
    const Ptr late(new WorkAsset);
    // Work that is requested after the end is refused with the same error instead of waiting for a
    // slot.
    QCOMPARE(waitFor(late), 1042);
}

void SchedulerTest::shutsDownWhileOthersGoOnAsking()
{
    // While the shut-down ends this task, another thread requests more. These tasks must not
    // be added to those that are still to be ended.
    class LeftOver : public WorkAsset
    {
    public:
        LeftOver() : WorkAsset({}, ResourceManager::gui()) {}
        void dequeued() override
        {
            // Joined within the shut-down, so validate() has to return although the shut-down
            // can't go on before it does. If it waited for that, both would hang.
            std::thread([this] { m_refusedAtOnce = Ptr(new WorkAsset)->validate(); }).join();
            WorkAsset::dequeued();
        }
        bool m_refusedAtOnce = false;
    };
    TaskRoom room(1);
    const AssetPtr<LeftOver> left(new LeftOver);
    // Queued for the GUI thread, which goes straight on to endAllWork(). The task is therefore
    // still waiting when the shut-down begins.
    left->validate();
    room.endAllWork();
    QVERIFY(left->m_refusedAtOnce);
}

void SchedulerTest::helpsParallelLoops()
{
    TaskRoom room(4);
    // From another thread, and from tasks that need all workers themselves
    std::latch all(4);
    // The latch opens only if all four items are being worked on at the same time.
    QVERIFY(parallelItems(4, [&](int) { all.arrive_and_wait(); }));
    std::vector<Ptr> assets;
    std::atomic<int> steps{0};
    // Twenty tasks compete for four slots, and each starts a loop of its own. The loops have to
    // finish even when no worker is free to help. Every row is counted once: 20 times 1000 is
    // 20000.
    for (int i = 0; i < 20; ++i)
        assets.emplace_back(new WorkAsset([&] { parallelRows(1000, 10, [&](int first, int end) { steps += end - first; }); }))->validate();
    for (const Ptr &asset : assets)
        QCOMPARE(waitFor(asset), 0);
    QCOMPARE(steps.load(), 20000);
}

void SchedulerTest::hasAsManyThreadsAsTheUserWants()
{
    qunsetenv("CORES"); // set by other tests
    // Sets both preferences back to 0, also when a check fails and leaves the function early.
    const QScopeGuard asBefore([] { Preferences::load([](Preferences &preferences) { preferences.maxCpu = preferences.maxIo = 0; }); });
    const int all = ResourceManager::defaultCpuThreads(), allIo = ResourceManager::maxIoThreads();
    // Pairs of what is wanted and what results, each for CPU and I/O. 0 stands for the default, 1
    // and 2 are taken as they are, and 999 is cut to the maximum.
    for (const auto &[wanted, threads] : {std::pair(std::pair(0, 0), std::pair(all, ResourceManager::defaultIoThreads())), {{1, 2}, {1, 2}}, {{999, 999}, {all, allIo}}}) {
        Preferences::load([&wanted = wanted](Preferences &preferences) { std::tie(preferences.maxCpu, preferences.maxIo) = wanted; });
        // Constructed anew in each round, after the preferences have been loaded, so that it takes
        // its numbers of threads from them.
        const ResourceManager resources;
        QCOMPARE(std::pair(ResourceManager::cpu()->maxConcurrent(), ResourceManager::io()->maxConcurrent()), threads);
    }
}

GLINTMARK_TEST(SchedulerTest)
#include "SchedulerTest.moc"
