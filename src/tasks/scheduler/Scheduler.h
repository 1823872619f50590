#pragma once

#include "tasks/scheduler/TMMangler.h"
#include "tasks/scheduler/TMRequestor.h"
#include "tasks/scheduler/TMResource.h"

#include <QDeadlineTimer>
#include <QVarLengthArray>

#include <condition_variable>
#include <thread>

/// A thread that sleeps on a wait list. It lives on that thread's stack.
struct Sleeper
{
    Waiter place;
    std::condition_variable condition;
    TMResource *resource = nullptr; // whose slot it lent
    bool woken = false;
    bool completed = false;
    bool hasSlot = false;
    int error = 0;
    Sleeper *previous = nullptr;
    Sleeper *next = nullptr;
};

/// A worker. Idle ones wait for a resource; they are made when there is none, and end with the program.
struct TMThread
{
    std::thread thread;
    std::condition_variable wake;
    TMResource *resource = nullptr;
};

/// What this thread is running.
struct RunningTask
{
    TMResource *resource = nullptr;
    TmTask *task = nullptr;
    std::vector<TmTask *> keptUses; // of scopes that ended with a wait list locked
};

/// The insides of the scheduler: one short lock guards all queues, states, waits and priorities. Under it nothing of
/// anybody else is called, and no other lock is taken. Callers hold at most the wait list that they ask about.
class Scheduler
{
public:
    static Scheduler &instance();
    static RunningTask &current();

    /// Holds the lock. Dispatchers and workers hear of new work once it is free: who is woken may take the processor at once, and
    /// on a busy machine it is long before the one who woke him goes on.
    class Hold
    {
    public:
        Hold() : lock(instance().m_mutex) {}
        ~Hold();
        void release();
        void take() { lock.lock(); }
        /// Sleeps until there is news, and sometimes wakes without any.
        void wait(std::condition_variable &news, const QDeadlineTimer &until = QDeadlineTimer(QDeadlineTimer::Forever));

        std::unique_lock<std::mutex> lock;
    };

    static int sum(int priority, int offset); // without overflow

    // Under the lock: relations and priorities
    static void request(TMRequestor *requestor, TmTask *task, int offset, AssetRequestor *follower, TmTask *followerTask,
                        bool *added);
    static bool withdraw(TMRequestor *requestor, TmTask *task, TmTask **held);
    static std::vector<AssetRequestor *> followers(const TmTask *task);
    static bool isFollowed(const TmTask *task); // needs no lock
    /// Whether the requestor still follows the asset. If it is an asset itself, it gets a reference, and has to be alive.
    static bool follows(const AssetRequestor *requestor, const TmTask *task, TmTask **held);
    /// The priority's sources have changed: settle() will look at them.
    void changed(TmTask *task);
    void changed(TMWaitList *list);
    /// Spreads changes of priority to all whom they concern, in rounds.
    void settle();
    void forget(TmTask *task);
    void add(TMWaitList *list);
    void remove(TMWaitList *list);
    static void setFloor(TMWaitList *list, int floor);
    static QList<TMWaitList *> listsOf(const TmTask *task);

    // Under the lock: queues and workers
    void enqueue(TmTask *task);
    TmTask *take(TMResource *resource);
    void offer(TMResource *resource);
    void wakeWaiters(TMWaitList *list, int error, bool sleepersOnly);

    // With the lock free
    void run(TmTask *task, bool mark);
    void execute(Hold &hold, TMResource *resource, TmTask *task);
    bool processOne(Hold &hold, TMResource *resource);
    static void releaseUses(std::vector<TmTask *> &uses);
    TMMangler::Wait sleep(TMWaitList *list, int *error);
    void lendSlot(const std::function<void()> &wait);
    void relieve(TMResource *resource);
    void wake(TMWaitList *list);
    bool shutDown(); // see ProgramEnd

    void start();
    void addSlots();
    bool haltAll();
    void resumeAll();

    std::mutex m_mutex;
    std::atomic<TMMonitor *> m_monitor{nullptr};
    std::atomic<bool> m_ending{false}; // read without the lock by priority()
    bool m_guiNews = false;
    Sleeper *m_guiSleeper = nullptr; // the GUI thread's innermost wait
    QDeadlineTimer m_patience{QDeadlineTimer::Forever}, m_briefPatience{QDeadlineTimer::Forever}; // that thread's; see ProgramEnd
    std::atomic<qint64> m_halfPatience{std::numeric_limits<qint64>::max()};
    std::condition_variable m_shutDownNews;
    std::vector<TMResource *> m_resources;

private:
    /// A thread that runs a task; on its stack. Between the fall of the queued flag and the return of dequeued() the task
    /// may be queued again, but not start.
    struct Execution
    {
        TMResource *const resource = nullptr;
        TmTask *const task = nullptr;
        QDeadlineTimer patience{3000}; ///< see relieve(); for ever once the slot is lent
        std::atomic<TmTask *> finishing{nullptr};
        bool queuedAgain = false;
        Execution *previous = nullptr;
        Execution *next = nullptr;
    };

    std::vector<Sleeper *>::iterator nextToReturn(TMResource *resource);
    void work(TMThread *me);
    void serve(TMThread *me, Hold &hold);
    void link(Waiter *waiter, TMWaitList *list);
    void unlink(Waiter *waiter);
    void park(TmTask *task, TMWaitList *list);
    void unpark(TmTask *task);
    void begin(Execution &execution);
    void end(Execution &execution, TmTask *task);
    void finish(Execution &execution, TmTask *task, TMWaitList *list);
    void finishAll(Execution &execution, TmTask *task, int error);
    void abandon(TmTask *task);
    void serveGui(Hold &hold, const QDeadlineTimer &until);
    static bool closesCircle(const TmTask *task, const TMWaitList *list);
    static bool isWaitedFor(const TmTask *task);
    static QueuePlace placeOf(const TmTask *task);
    static int priorityOf(const TmTask *task);
    static int priorityOf(const TMWaitList *list);

    std::thread::id m_guiThread;
    bool m_closed = false;
    int m_workersAlive = 0;
    quint64 m_arrivals = 0;
    std::vector<std::unique_ptr<TMThread>> m_workers;
    std::vector<std::unique_ptr<TMThread>> m_gone; // somebody may be about to wake them
    std::vector<TMThread *> m_idle;
    QVarLengthArray<TMThread *, 8> m_toWake;
    std::vector<TMResource *> m_toDispatch;
    Execution *m_executions = nullptr;
    std::atomic<int> m_finishing{0};
    TmTask *m_parked = nullptr;
    Sleeper *m_sleepers = nullptr;
    std::vector<TmTask *> m_changedTasks, m_tasksOfRound;
    std::vector<TMWaitList *> m_changedLists;
};
