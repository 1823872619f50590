/*
 * Checks the locks and counters that tasks share, and an asset whose work can be awaited step by
 * step. The first two tests let threads compete for one object and compare a total that is right
 * only if none disturbs another. The third lets a worker and the test thread take turns through a
 * semaphore, so that the state between two steps doesn't depend on timing.
 */
#include "spare/tasks/BLock.h"
#include "spare/tasks/SerialAsset.h"
#include "spare/tasks/TaskCount.h"
#include "support/TestMain.h"
#include "tasks/TaskRoom.h"
#include "tasks/scheduler/TMMangler.h"

#include <QSemaphore>

#include <thread>

class StepsAndLocksTest : public QObject
{
    Q_OBJECT

private slots:
    void sharesALock()
    {
        BLock lock;
        BLockShare share(&lock);
        share.lock(false);
        // The share already holds one permit, so this takes the others. Unlocking it must leave
        // the first one taken, hence `permits - 1`.
        share.lock(true);
        QCOMPARE(lock.available(), 0);
        QCOMPARE(share.unlock(true), 0);
        QCOMPARE(lock.available(), BLock::permits - 1);
        share.unlock(false);

        int value = 0;
        std::vector<std::thread> writers;
        for (int t = 0; t < 4; ++t) {
            writers.emplace_back([&] {
                for (int i = 0; i < 1000; ++i) {
                    const BLocker locker(&lock, true);
                    // A plain int loses increments when threads overlap. 4 * 1000 gives 4000 only
                    // if the lock is exclusive.
                    ++value;
                }
            });
        }
        for (std::thread &writer : writers)
            writer.join();
        QCOMPARE(value, 4000);
    }

    void countsDown()
    {
        TaskCount count;
        QVERIFY(count.reset(3, true));
        // Refused, because the three parts of the first reset are still open. It works again after
        // the last one has called release().
        QVERIFY(!count.reset(1, true));
        std::atomic<int> last{0};
        std::vector<std::thread> threads;
        for (int i = 0; i < 3; ++i)
            threads.emplace_back([&] {
                if (count.finish()) {
                    ++last;
                    count.release();
                }
            });
        for (std::thread &thread : threads)
            thread.join();
        QCOMPARE(last.load(), 1);
        QVERIFY(count.reset(1, false));
    }

    void computesInSteps()
    {
        struct Serial : SerialAsset
        {
            Serial() : SerialAsset({}, Asset::s_allocator) {}
            bool valid() override { return m_valid; }
            TMReturnStatus run() override
            {
                TMMangler::instance()->wake(lockStep(0));
                // Starts without permits, so the worker stays between the steps until the test
                // releases it.
                m_go.acquire();
                TMMangler::instance()->wake(lockStep(1));
                waitList()->lock();
                m_valid = true;
                return {TMReturnStatus::Done, waitList()};
            }
            TMWaitList *lockStep(int step) { return waitSubtaskRedispatch(step); }
            QSemaphore m_go;
            bool m_valid = false;
        };
        TaskRoom room;
        const AssetPtr<Serial> asset(new Serial);
        asset->setSubtaskCount(2);
        asset->resetSubTasks();
        const auto waitForStep = [&](int step) {
            TMWaitList *list = asset->waitSubtaskRedispatch(step);
            const bool wasComplete = list->isComplete();
            if (!wasComplete)
                TMMangler::instance()->block(list);
            list->unlock();
            return wasComplete;
        };
        waitForStep(0);
        // The first wait may or may not have blocked, but now the step must be complete.
        QVERIFY(waitForStep(0));
        QVERIFY(asset->isQueued());
        asset->m_go.release();
        waitForStep(1);
        // Step 1 is announced before run() returns, so the asset may remain queued for a moment.
        QTRY_VERIFY(!asset->isQueued());
    }
};
GLINTMARK_TEST(StepsAndLocksTest)
#include "StepsAndLocksTest.moc"
