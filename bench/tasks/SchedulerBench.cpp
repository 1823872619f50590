// Queues 20,000 empty tasks in the scheduler and in a simple queue with a mutex. Also measures waiting for inputs.
#include "tasks/ShutDown.h"
#include "tasks/allocators/MemoryManager.h"
#include "tasks/assets/Asset.h"
#include "tasks/assets/Sweeper.h"
#include "tasks/requestors/AssetHub.h"
#include "tasks/scheduler/ResourceManager.h"
#include "tasks/scheduler/TMMangler.h"
#include "tasks/scheduler/TMRequestor.h"

#include <QCoreApplication>

#include <benchmark/benchmark.h>

#include <condition_variable>
#include <deque>
#include <latch>

// Compares the cost of passing tasks through the scheduler with that of a plain queue, and times
// waiting for inputs, a change of priority and the use of an asset. The tasks do almost nothing,
// so the time is that of the scheduling. The main thread queues tasks that share an atomic
// counter, and waitForZero blocks until the last one has counted down. A Room holds the scheduler
// for one benchmark and shuts it down at the end, so it must outlive the assets.
static constexpr int s_tasks = 20000;

namespace {

class Room
{
public:
    explicit Room(int workers)
    {
        // The number of workers is passed through the environment, so it must be set before the
        // ResourceManager is created.
        qputenv("CORES", QByteArray::number(workers));
        m_resources = std::make_unique<ResourceManager>();
        MemoryManager::instance();
        AssetHub::instance();
    }
    ~Room() { shutDownTasks(std::move(m_resources)); }

private:
    std::unique_ptr<ResourceManager> m_resources;
};

// A task without work of its own. It may wait for an input, then becomes valid. If it has a
// counter, it counts down when it leaves the queue; inputs have none.
class EmptyAsset : public Asset
{
public:
    explicit EmptyAsset(std::atomic<int> *left = nullptr, Asset *input = nullptr)
        : Asset(BaseAssetPtr(), Asset::s_allocator), m_left(left), m_input(input) {}
    bool valid() override { return m_valid; }
    TMReturnStatus run() override
    {
        if (m_input) {
            AutoUser user;
            // The two ways of waiting that waitedInputs compares.
            if (m_sleeps)
                m_input->waitBlock(user);
            else
                m_input->need(user);
        }
        // The asset becomes valid while the wait list is locked. run() doesn't unlock it but hands
        // it over with the returned status.
        waitList()->lock();
        m_valid = true;
        return {1, waitList()};
    }
    void dequeued() override
    {
        // Only the last task wakes the waiting thread: of 20,000 tasks, 19,999 just count.
        if (m_left && --*m_left == 0)
            m_left->notify_all();
        Asset::dequeued();
    }

    std::atomic<int> *const m_left;
    const BaseAssetPtr m_input;
    bool m_valid = false;
    bool m_sleeps = false;
};

void waitForZero(std::atomic<int> &left)
{
    // wait() returns at once if the value is no longer `now`. If 3 was read and the counter falls
    // to 2 before the wait, the loop reads again and waits with 2. A thread already asleep is
    // woken at zero.
    for (int now = left; now; now = left)
        left.wait(now);
}

// The baseline for emptyAssets: one queue of functions, one mutex and a fixed number of threads,
// without priorities or dependencies.
class PlainQueue
{
public:
    explicit PlainQueue(int workers)
    {
        for (int i = 0; i < workers; ++i)
            m_workers.emplace_back([this] { work(); });
    }
    ~PlainQueue()
    {
        {
            std::lock_guard lock(m_mutex);
            // Set under the mutex, so that a worker can't miss it between checking the condition
            // and falling asleep.
            m_ends = true;
        }
        m_news.notify_all();
        for (std::thread &worker : m_workers)
            worker.join();
    }
    void run(std::function<void()> task)
    {
        {
            std::lock_guard lock(m_mutex);
            m_queue.push_back(std::move(task));
        }
        // Called without the mutex, so that the woken worker needn't wait for it.
        m_news.notify_one();
    }

private:
    void work()
    {
        std::unique_lock lock(m_mutex);
        while (true) {
            m_news.wait(lock, [this] { return m_ends || !m_queue.empty(); });
            // Tested instead of m_ends, so that the tasks still queued are run before the workers
            // end.
            if (m_queue.empty())
                return;
            // Moved out before pop_front destroys the entry. The task then runs unlocked, so that
            // other workers can fetch theirs meanwhile.
            const std::function<void()> task = std::move(m_queue.front());
            m_queue.pop_front();
            lock.unlock();
            task();
            lock.lock();
        }
    }

    std::mutex m_mutex;
    std::condition_variable m_news;
    std::deque<std::function<void()>> m_queue;
    std::vector<std::thread> m_workers;
    bool m_ends = false;
};

}

static void plainQueue(benchmark::State &state)
{
    PlainQueue queue(int(state.range(0)));
    for (auto _ : state) {
        std::atomic<int> left{s_tasks};
        for (int i = 0; i < s_tasks; ++i)
            queue.run([&left] {
                if (--left == 0)
                    left.notify_all();
            });
        waitForZero(left);
    }
    state.SetItemsProcessed(state.iterations() * s_tasks);
}
BENCHMARK(plainQueue)->Arg(1)->Arg(8)->UseRealTime()->Unit(benchmark::kMillisecond);

static void emptyAssets(benchmark::State &state)
{
    Room room(int(state.range(0)));
    for (auto _ : state) {
        // Creating and freeing the assets isn't timed, only the way from run() to the last
        // dequeued().
        state.PauseTiming();
        std::atomic<int> left{s_tasks};
        std::vector<AssetPtr<EmptyAsset>> assets;
        for (int i = 0; i < s_tasks; ++i)
            assets.emplace_back(new EmptyAsset(&left));
        state.ResumeTiming();
        for (const auto &asset : assets)
            TMMangler::instance()->run(asset.get(), true);
        waitForZero(left);
        state.PauseTiming();
        // The references must go first, so that the sweeper can find the assets of this round
        // unused.
        assets.clear();
        Sweeper::instance()->flush();
        state.ResumeTiming();
    }
    state.SetItemsProcessed(state.iterations() * s_tasks);
}
BENCHMARK(emptyAssets)->Arg(1)->Arg(8)->UseRealTime()->Unit(benchmark::kMillisecond);

/// Lets 5,000 assets wait for an input each. `state` 0: they park, 1: they sleep.
static void waitedInputs(benchmark::State &state)
{
    constexpr int count = 5000;
    Room room(4);
    for (auto _ : state) {
        state.PauseTiming();
        std::atomic<int> left{count};
        std::vector<AssetPtr<EmptyAsset>> assets;
        for (int i = 0; i < count; ++i) {
            // Each asset has its own new input, so none finds an input that is already valid.
            assets.emplace_back(new EmptyAsset(&left, new EmptyAsset));
            assets.back()->m_sleeps = state.range(0);
        }
        state.ResumeTiming();
        for (const auto &asset : assets)
            TMMangler::instance()->run(asset.get(), true);
        waitForZero(left);
        state.PauseTiming();
        assets.clear();
        Sweeper::instance()->flush();
        state.ResumeTiming();
    }
    state.SetItemsProcessed(state.iterations() * count);
}
BENCHMARK(waitedInputs)->Arg(0)->Arg(1)->UseRealTime()->Unit(benchmark::kMillisecond);

static void newBasePriority(benchmark::State &state)
{
    Room room(1);
    std::latch atWork(1), go(1);
    // Keeps the only worker busy, so that the 10,000 tasks stay queued while their priority is
    // changed.
    struct Gate : EmptyAsset
    {
        Gate(std::latch &atWork, std::latch &go) : m_atWork(atWork), m_go(go) {}
        TMReturnStatus run() override
        {
            m_atWork.count_down();
            m_go.wait();
            return EmptyAsset::run();
        }
        std::latch &m_atWork, &m_go;
    };
    const AssetPtr<Gate> gate(new Gate(atWork, go));
    gate->validate();
    // Without this, the worker could still take other tasks before it is held in the gate.
    atWork.wait();
    std::vector<AssetPtr<EmptyAsset>> assets;
    TMRequestor requestor;
    for (int i = 0; i < 10000; ++i) {
        assets.emplace_back(new EmptyAsset)->validate();
        // Priorities of 0 to 99, each for 100 tasks.
        requestor.addTask(assets.back().get(), i % 100);
    }
    int priority = 1;
    // A different priority each time, so that no call can be skipped as unchanged.
    for (auto _ : state)
        requestor.setBasePriority(++priority);
    // Without this, the worker would stay in the gate and the room couldn't shut down.
    go.count_down();
}
BENCHMARK(newBasePriority)->Unit(benchmark::kMillisecond);

static void useOfAnAsset(benchmark::State &state)
{
    Room room(1);
    const AssetPtr<EmptyAsset> asset(new EmptyAsset), other(new EmptyAsset);
    for (auto _ : state) {
        // Created in the loop, so that the time includes giving the assets back. Two different
        // assets are used, hence two items per round.
        AutoUser user;
        user.use(asset);
        user.use(other);
    }
    state.SetItemsProcessed(state.iterations() * 2);
}
BENCHMARK(useOfAnAsset);

static void plainLock(benchmark::State &state)
{
    // A free mutex, locked and unlocked by one thread, as a measure for useOfAnAsset.
    std::mutex mutex;
    for (auto _ : state) {
        std::lock_guard lock(mutex);
        benchmark::ClobberMemory();
    }
}
BENCHMARK(plainLock);

int main(int argc, char **argv)
{
    QCoreApplication application(argc, argv);
    // Drops all messages, so that they don't mix with the table of results.
    qInstallMessageHandler([](QtMsgType, const QMessageLogContext &, const QString &) {});
    benchmark::Initialize(&argc, argv);
    benchmark::RunSpecifiedBenchmarks();
}
