#include "core/parallel/LoopCrew.h"
#include "core/parallel/ParallelLoop.h"
#include "support/TestMain.h"

#include <atomic>
#include <stdexcept>
#include <vector>

class ParallelLoopTest : public QObject
{
    Q_OBJECT
private slots:
    void doesEachStepOnce()
    {
        for (const int count : {0, 1, 7, 1000, 100003}) {
            std::vector<std::atomic<int>> seen(count);
            int last = 0;
            LoopControl control;
            control.progress = [&](int done, int total) { QVERIFY(done >= last && done <= total); last = done; };
            QVERIFY(parallelRows(count, 16, [&](int first, int end) {
                for (int i = first; i < end; ++i)
                    ++seen[i];
            }, control));
            QVERIFY(std::all_of(seen.begin(), seen.end(), [](const auto &n) { return n == 1; }));
        }
    }

    void standsWithinItself()
    {
        std::atomic<int> sum = 0;
        parallelItems(20, [&](int) { parallelRows(100, 1, [&](int first, int end) { sum += end - first; }); });
        QCOMPARE(sum.load(), 2000);
    }

    void endsEarly()
    {
        std::atomic<int> done = 0;
        LoopControl control;
        control.cancelled = [&] { return done >= 10; };
        QVERIFY(!parallelItems(100000, [&](int) { ++done; }, control));
        QVERIFY(done < 1000);
        QVERIFY_THROWS_EXCEPTION(std::runtime_error, parallelItems(100000, [&](int i) {
            if (i == 50)
                throw std::runtime_error("bad row");
        }));
    }

    /// A busy scheduler may provide no threads, or provide them after the loop has ended.
    void worksWithACrewThatComesLate()
    {
        struct Late : LoopCrew
        {
            int size() const override { return 4; }
            void call(int, const std::function<void()> &help) override { calls.push_back(help); }
            std::vector<std::function<void()>> calls;
        } late;
        LoopCrew::setCurrent(&late);
        int sum = 0;
        const bool finished = parallelRows(50, 1, [&](int first, int end) { sum += end - first; });
        LoopCrew::setCurrent(nullptr);
        for (const auto &help : late.calls)
            help();
        QVERIFY(finished);
        QCOMPARE(sum, 50);
    }
};
GLINTMARK_TEST(ParallelLoopTest)
#include "ParallelLoopTest.moc"
