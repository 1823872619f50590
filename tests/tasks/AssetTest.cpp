/*
 * Checks how assets are counted, freed, purged, parked and watched, with a scheduler running in
 * the background. The tests construct a TaskRoom before their first asset, so the handles they
 * hold are gone before the room is. Much of what they check happens on other threads or in queued
 * notifications; they wait for it with the QTRY macros or with Sweeper::flush(), and place
 * semaphores inside callbacks where an exact interleaving matters.
 */
#include "TaskRoom.h"
#include "WorkAsset.h"
#include "support/TestMain.h"

#include "tasks/allocators/AnonAllocator.h"
#include "tasks/requestors/AssetNotification.h"
#include "tasks/requestors/AssetRequestor.h"
#include "tasks/requestors/GuiRequestor.h"
#include "tasks/requestors/ReadyWait.h"
#include "tasks/scheduler/Priorities.h"

#include <QElapsedTimer>
#include <QMutex>
#include <QSemaphore>

using Ptr = AssetPtr<WorkAsset>;

class AssetTest : public QObject
{
    Q_OBJECT

private slots:
    void countsReferences();
    void breaksUpFamilies();
    void keepsDataWhileUsed();
    void keepsInputsWhileParked();
    void sharesUsesOfAThread();
    void deletesGuiObjectsOnTheirThread();
    void tellsFollowers();
    void asksBeforeAChange();
};

class Other : public WorkAsset {};

void AssetTest::countsReferences()
{
    TaskRoom room;
    Ptr asset(new WorkAsset);
    QCOMPARE(asset->refs(), 1);
    {
        Ptr second = asset;
        QCOMPARE(asset->refs(), 2);
        // Assigning a handle of the same object, or a handle to itself, must take the new
        // reference before giving up the old one, or otherwise notice that nothing changes. The
        // count stays at 2 throughout.
        asset = second;
        const Ptr &itself = asset;
        asset = itself;
        QCOMPARE(asset->refs(), 2);
        // A WorkAsset is not an Other, so conversion by constructor and by assignment both give an
        // empty handle and take no reference. Only the matching type further down counts: 2 + 1 =
        // 3.
        const AssetPtr<Other> wrong{BaseAssetPtr(asset)};
        QVERIFY(!wrong);
        AssetPtr<Other> alsoWrong;
        alsoWrong = AssetRef(asset);
        QVERIFY(!alsoWrong);
        Ptr right;
        right = AssetRef(asset);
        QCOMPARE(asset->refs(), 3);
    }
    QCOMPARE(asset->refs(), 1);
    auto *cached = new WorkAsset;
    // The 2 includes the reference that a new asset starts with. The first handle takes that one
    // over instead of adding its own, which is why the count is still 2 after `first`.
    QCOMPARE(cached->addCacheReference(), 2);
    const Ptr first(cached);
    QCOMPARE(cached->refs(), 2);
    cached->removeReference();

    // An asset without other references is kept by its running task
    const int before = dynamic_cast<AnonAllocator *>(Asset::s_allocator)->count();
    // No handle is kept here, so the allocator's count falls back to its earlier value only if the
    // asset is deleted after its run. That may be later than this call, hence the retry.
    TMMangler::instance()->run(new WorkAsset, true);
    QTRY_COMPARE(dynamic_cast<AnonAllocator *>(Asset::s_allocator)->count(), before);
}

// A parent holds its child, and the child holds a handle on its parent, so counting alone would
// free neither. The callbacks break the circle, and the test releases handles at awkward moments
// to see that nothing is left over and nothing goes too early.
void AssetTest::breaksUpFamilies()
{
    // Static because a local class can't use the automatic variables of its function. Each
    // callback appends its letter, so the last letter tells which one came last.
    static std::string told;
    class Parent : public WorkAsset
    {
    public:
        Parent() : m_child(this) {}
        // Called when only the child still refers to the parent. Clearing the child ends that last
        // reference too, and so both are freed.
        void effectiveZeroRefs() override
        {
            std::lock_guard lock(*dataLock());
            told += 'z';
            m_child.clear();
        }
        // The parent holds itself while it is told, because the last outside handle may be dropped
        // by another thread in the meantime. Then the end of `keep` is the release that has to
        // lead to effectiveZeroRefs().
        void singleRefChild(Asset *) override
        {
            const BaseAssetPtr keep(this);
            told += 's';
            if (m_meanwhile)
                m_meanwhile();
        }
        std::function<void()> m_meanwhile;
        ChildAssetPtr<WorkAsset> m_child;
    };
    TaskRoom room;
    auto *allocator = dynamic_cast<AnonAllocator *>(Asset::s_allocator);
    AssetPtr<Parent> parent(new Parent);
    // The fourth argument is the child's handle on its parent. With it parent->refs() is 2: one
    // for `parent` and one for the child.
    const auto newChild = [&] { return new WorkAsset({}, nullptr, Asset::s_allocator, BaseAssetPtr(parent)); };
    parent->m_child.getOrMake(newChild);
    QCOMPARE(parent->childRefs(), 1);
    QCOMPARE(parent->refs(), 2);
    {
        // A child pointer is assigned under the data lock. The first assignment replaces the
        // child, the second assigns the child that is already there. One child has to remain, so
        // the allocator counts two assets: the parent and the new child.
        std::lock_guard lock(*parent->dataLock());
        parent->m_child = newChild();
        parent->m_child = parent->m_child.get();
    }
    QCOMPARE(parent->childRefs(), 1);
    Sweeper::instance()->flush();
    QCOMPARE(parent->refs(), 2);
    QCOMPARE(allocator->count(), 2);

    // After an outside handle has come and gone, the parent is the only holder of the child, which
    // is what singleRefChild() reports. The flush makes sure that the report has been delivered
    // before it is checked.
    Ptr child = parent->m_child;
    child.clear();
    Sweeper::instance()->flush();
    QVERIFY(told.ends_with('s'));

    // The last reference is released just while the parent is notified of its child
    QSemaphore telling, go;
    // Holds the callback open between two semaphores. telling.acquire() returns when the callback
    // is inside, parent.clear() then drops the last outside handle while `keep` still has one, and
    // go.release() lets `keep` end. Without a hold on the parent, the callback would go on in a
    // deleted object.
    parent->m_meanwhile = [&] { telling.release(); go.acquire(); };
    child = parent->m_child;
    child.clear();
    telling.acquire();
    parent.clear();
    go.release();
    Sweeper::instance()->flush();
    QVERIFY(told.ends_with('z'));
    QCOMPARE(allocator->count(), 0);

    // Or right at the end of the notification. This takes only nanoseconds, so it is tried repeatedly.
    struct Busy : WorkAsset
    {
        Busy() : m_child(this) {}
        void effectiveZeroRefs() override
        {
            std::lock_guard lock(*dataLock());
            m_child.clear();
        }
        void singleRefChild(Asset *) override
        {
            const BaseAssetPtr keep(this);
            aMoment();
        }
        // Does between 1 and 300 atomic stores, a random number, to shift the two threads against
        // each other. In the callback the first store also tells the test that the notification
        // has begun.
        void aMoment()
        {
            for (int i = std::rand() % 300; i >= 0; --i)
                m_isTold = true;
        }
        std::atomic<bool> m_isTold{false};
        ChildAssetPtr<WorkAsset> m_child;
    };
    QElapsedTimer timer;
    timer.start();
    while (timer.elapsed() < 300) {
        AssetPtr<Busy> busy(new Busy);
        // The handle that getOrMake() returns ends with this statement. The child then has a
        // single reference, and the notification starts without further help.
        busy->m_child.getOrMake([&] { return new WorkAsset({}, nullptr, Asset::s_allocator, BaseAssetPtr(busy)); });
        // Spins instead of sleeping, because a sleeping thread would wake up long after the
        // notification is over.
        while (!busy->m_isTold) {
        }
        busy->aMoment();
        busy.clear();
        Sweeper::instance()->flush();
        QCOMPARE(allocator->count(), 0);
    }
}

void AssetTest::keepsDataWhileUsed()
{
    TaskRoom room;
    const Ptr asset(new WorkAsset);
    AutoUser user;
    // The result 0 means that the asset is computed, and `user` now marks it as in use. Purging
    // has no effect until user.clear().
    QCOMPARE(asset->waitBlock(user), 0);
    asset->doPurge();
    QVERIFY(asset->valid());
    user.clear();
    {
        QMutexLocker lock(asset->dataLock());
        // The thread is joined while the lock is held here. doPurge() therefore has to give up
        // when it can't get the lock; if it waited, join() would not return.
        std::thread([&] { asset->doPurge(); }).join();
        QVERIFY(asset->valid());
    }
    asset->doPurge();
    QVERIFY(!asset->valid());

    // One thread purges, another one reads while the asset is in use. They must exclude each other.
    struct Slow : WorkAsset
    {
        // Takes a whole millisecond, so that a reader that isn't kept out has a good chance of
        // seeing the flag.
        void purge() override
        {
            m_purging = true;
            std::this_thread::sleep_for(std::chrono::milliseconds(1));
            m_purging = false;
        }
        std::atomic<bool> m_purging{false};
    };
    const AssetPtr<Slow> slow(new Slow);
    std::atomic<bool> stop{false};
    std::thread purger([&] {
        while (!stop)
            slow->doPurge();
    });
    bool met = false;
    for (int i = 0; i < 100; ++i) {
        AutoUser reading;
        // use() has to wait for a purge that is under way and keep the next one from starting. The
        // flag is read at once for the first case, and again 100 microseconds later for the
        // second.
        reading.use(slow);
        met = met || slow->m_purging;
        std::this_thread::sleep_for(std::chrono::microseconds(100));
        met = met || slow->m_purging;
    }
    // The thread is stopped and joined before the check, since a failing QVERIFY leaves the
    // function, and destroying a thread that is still joinable terminates the program.
    stop = true;
    purger.join();
    QVERIFY(!met);
}

void AssetTest::keepsInputsWhileParked()
{
    // Forty tasks with six inputs each, and memory for four. They only end
    // if the inputs that they already have are kept.
    qputenv("MEMORY", "1024");
    TaskRoom room(4);
    // Removed as soon as the room is constructed, so that the rooms of later tests don't find it.
    qunsetenv("MEMORY");
    // Declared before the lists, because it has to outlive the inputs that are allocated from it.
    AnonAllocator few(nullptr, 4, false, "Few");
    std::vector<Ptr> inputs, tasks;
    for (int i = 0; i < 12; ++i)
        inputs.emplace_back(new WorkAsset({}, nullptr, &few));
    // Task 0 needs the inputs 0, 5, 10, 3, 8 and 1. Since 5 and 12 have no common factor, the six
    // always differ, while the tasks overlap with each other and compete for the memory.
    for (int i = 0; i < 40; ++i)
        tasks.emplace_back(new WorkAsset([&inputs, i] {
            AutoUser user;
            for (int k = 0; k < 6; ++k)
                inputs[size_t(i + k * 5) % inputs.size()]->need(user);
        }));
    for (const Ptr &task : tasks)
        task->validate();
    int runs = 0;
    for (const Ptr &task : tasks) {
        QCOMPARE(waitFor(task), 0);
        runs += task->m_runs;
    }
    // A task that parks once for each input and then finishes takes 6 + 1 = 7 runs, or 280 for all
    // forty. The factor 3 leaves room for inputs that are lost and needed again.
    QVERIFY2(runs <= 40 * 7 * 3, qPrintable(QString::number(runs)));
    inputs.clear();
    tasks.clear();
    Sweeper::instance()->flush();
}

// A use that is made while `inner` exists belongs to the outermost user of the thread. It
// therefore survives `inner` and ends with `outer`. Another thread has no current user.
void AssetTest::sharesUsesOfAThread()
{
    TaskRoom room;
    const Ptr asset(new WorkAsset);
    {
        ThreadSharedAutoUser outer;
        {
            ThreadSharedAutoUser inner;
            ThreadSharedAutoUser::current()->use(asset);
            std::thread([] { QVERIFY(!ThreadSharedAutoUser::current()); }).join();
        }
        QCOMPARE(asset->uses(), 1);
    }
    QCOMPARE(asset->uses(), 0);
    QVERIFY(!ThreadSharedAutoUser::current());
}

void AssetTest::deletesGuiObjectsOnTheirThread()
{
    struct Window : QObject, WorkAsset
    {
        explicit Window(QThread **where) : m_where(where) {}
        // Writes through a pointer to a variable of the test, because the window itself is gone
        // when the result is checked.
        ~Window() override { *m_where = QThread::currentThread(); }
        QThread **m_where;
    };
    TaskRoom room;
    QThread *where = nullptr;
    AssetPtr<Window> window(new Window(&where));
    // The last reference is dropped on a foreign thread, but a QObject has to be destroyed on its
    // own. The retry below keeps the event loop running, so that the deletion can take place
    // there.
    std::thread([&] { window.clear(); }).join();
    QTRY_COMPARE(where, qApp->thread());
}

class Listener : public AssetRequestor
{
public:
    // The status is noted before the callback, which may start the asset again or change who is
    // registered.
    void assetComplete(const BaseAssetPtr &asset, int status) override
    {
        m_heard << status;
        if (m_onComplete)
            m_onComplete(asset);
    }
    void assetChanged(const BaseAssetPtr &) override { m_heard << -1; }
    QList<int> m_heard;
    std::function<void(const BaseAssetPtr &)> m_onComplete;
};

void AssetTest::tellsFollowers()
{
    TaskRoom room;
    // Ends with 1, then with 2, and succeeds the third time. The counter lives in the lambda
    // itself, hence `mutable`.
    const Ptr asset(new WorkAsset([n = 0]() mutable { if (++n < 3) WorkAsset::end(n); }));
    Listener first, leaves, late;
    first.addAsset(asset, 0);
    // The same requestor again changes its entry but takes no second reference: one for `asset`,
    // one for `first` and one for `leaves` make 3.
    first.addAsset(asset, 5);
    leaves.addAsset(asset, 0);
    QCOMPARE(asset->refs(), 3);
    // Changes the list of followers while it is being told. `leaves` goes before its turn and
    // hears nothing; `late` joins during the notification of status 1 and hears only 2 and 0.
    // Repeating the removal and the addition in later rounds has no effect.
    first.m_onComplete = [&](const BaseAssetPtr &complete) {
        leaves.removeAsset(complete);
        late.addAsset(complete, 0);
        first.startAsset(complete); // repeats until it succeeds
    };
    first.startAsset(asset);
    QTRY_COMPARE(first.m_heard, (QList<int>{1, 2, 0}));
    QCOMPARE(leaves.m_heard, QList<int>());
    QCOMPARE(late.m_heard, (QList<int>{2, 0}));

    first.m_onComplete = nullptr;
    asset->sendAssetChanged();
    // The change has been sent but not yet delivered. `late` leaves in between and must not hear
    // of it, so it stays at two entries.
    late.removeAsset(asset);
    QTRY_COMPARE(first.m_heard.last(), -1);
    QCOMPARE(late.m_heard.size(), 2);

    // Waiting on the GUI thread doesn't remove its registrations
    asset->doPurge();
    GuiRequestor::instance()->addAsset(asset, 7);
    waitFor(asset);
    QCOMPARE(asset->priority(), Priority::GuiWaits + 7);
    GuiRequestor::instance()->removeAsset(asset);
    first.removeAsset(asset);
    QTRY_COMPARE(asset->refs(), 1);

    QStringList told;
    first.addAsset(asset, 0);
    // The first function is called for each follower, the second one once after them.
    AssetHub::instance()->send(new NotifyFollowers(asset, [&](AssetRequestor &follower) { told << (&follower == &first ? "first" : "?"); },
                                                   [&] { told << "afterwards"; }));
    QTRY_COMPARE(told, (QStringList{"first", "afterwards"}));

    // Other notifications are delivered while one of them shows a message
    bool hasCome = false;
    // The first notification sits in a nested event loop until the second one has run. If the hub
    // delivered strictly one after the other, `hasCome` would stay false until the time is up.
    AssetHub::instance()->send(new OnGuiThread([&] { QTRY_VERIFY(hasCome); }));
    AssetHub::instance()->send(new OnGuiThread([&] { hasCome = true; }));
    QTRY_VERIFY(hasCome);
}

// ReadyWait asks the requestors from the highest priority downwards and reports through
// requestorsReady() how far down they agree.
void AssetTest::asksBeforeAChange()
{
    struct Changing : WorkAsset
    {
        void requestorsReady(int level) override { m_level = level; }
        // -100 means that requestorsReady() has not been called.
        int m_level = -100;
    };
    struct Asked : AssetRequestor
    {
        void assetWantsToChange(const BaseAssetPtr &, ReadyWait *wait) override
        {
            ++m_asked;
            wait->submitState(this, m_answer);
        }
        ReadyWait::ReadyStates m_answer = ReadyWait::Ready;
        int m_asked = 0;
    };
    using States = ReadyWait::ReadyStates;
    TaskRoom room;
    // `asked` has a digit for each requestor, from high to low. If all are ready, the level is -1.
    // With ReadyFromHere at 120000, the other one of that priority is still asked but the one at
    // 110000 is not, and the level is 120000. NotYet at the top stops everything, and no level is
    // reported.
    const struct { States high, middle, low; int level; const char *asked; } cases[] = {
        {States::Ready, States::Ready, States::Ready, -1, "1111"},
        {States::Ready, States::ReadyFromHere, States::Ready, 120000, "1110"},
        {States::NotYet, States::Ready, States::Ready, -100, "1000"},
    };
    for (const auto &[high, middle, low, level, asked] : cases) {
        const AssetPtr<Changing> asset(new Changing);
        ReadyWait wait(asset.get());
        wait.go();
        QCOMPARE(asset->m_level, 0);
        asset->m_level = -100;
        Asked requestors[4];
        const int priorities[] = {1111111, 120000, 120000, 110000};
        const States answers[] = {high, middle, States::Ready, low};
        for (int i = 3; i >= 0; --i) {
            requestors[i].setBasePriority(priorities[i]);
            requestors[i].m_answer = answers[i];
        }
        // Registered in a mixed order, so that the order of the questions can only come from the
        // priorities.
        for (int i : {3, 1, 2, 0})
            requestors[i].addAsset(asset, 0);
        wait.go();
        std::string were;
        for (const Asked &requestor : requestors)
            were += char('0' + requestor.m_asked);
        QCOMPARE(were, std::string(asked));
        QCOMPARE(asset->m_level, level);
        if (high == States::NotYet) {
            // Going again while an answer is pending must not repeat the question. The late answer
            // then carries the wait on through the others, which are all ready, down to -1.
            wait.go();
            QCOMPARE(requestors[0].m_asked, 1);
            wait.submitState(&requestors[0], States::Ready);
            QCOMPARE(asset->m_level, -1);
        }
    }
}

GLINTMARK_TEST(AssetTest)
#include "AssetTest.moc"
