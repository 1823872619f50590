#pragma once

#include "tasks/scheduler/TMMangler.h"
#include "tasks/scheduler/TMRequestor.h"
#include "tasks/scheduler/TMResource.h"

#include <QDeadlineTimer>
#include <QVarLengthArray>

#include <condition_variable>
#include <thread>

/// A thread that waits for a wait list. The object is on the stack of that thread.
struct Sleeper
{
    Waiter place;
    std::condition_variable condition;
    TMResource *resource = nullptr; // whose slot is free for others meanwhile
    bool woken = false;
    bool completed = false;
    bool hasSlot = false;
    int error = 0;
    Sleeper *previous = nullptr;
    Sleeper *next = nullptr;
};

/// A worker thread. Idle ones wait for a resource. A new one is created when none is idle; all end at shutdown.
struct TMThread
{
    std::thread thread;
    std::condition_variable wake;
    TMResource *resource = nullptr;
};

/// What the calling thread is running.
struct RunningTask
{
    TMResource *resource = nullptr;
    TmTask *task = nullptr;
    std::vector<TmTask *> keptUses; // uses of AutoUsers that were destroyed while a wait list was locked
};

/// The implementation of TMMangler. One mutex guards all queues, states, waits and priorities. It is only locked
/// briefly: no other lock is taken under it, and no code of other classes is called that could block. Callers hold no
/// wait list but the one that they pass.
class Scheduler
{
public:
    static Scheduler &instance();
    static RunningTask &current();

    /// Locks the mutex. Dispatchers and workers are only notified after it is unlocked: a woken thread may preempt the
    /// thread that has woken it, which on a busy machine would then hold the mutex for a long time.
    class Hold
    {
    public:
        Hold() : lock(instance().m_mutex) {}
        ~Hold();
        void release();
        void take() { lock.lock(); }
        /// Waits for a notification, or until a time. May also return without either.
        void wait(std::condition_variable &news, const QDeadlineTimer &until = QDeadlineTimer(QDeadlineTimer::Forever));

        std::unique_lock<std::mutex> lock;
    };

    static int sum(int priority, int offset); // clamped to the range of int

    // Requests and priorities. Call these functions with the mutex locked.
    static void request(TMRequestor *requestor, TmTask *task, int offset, AssetRequestor *follower, TmTask *followerTask,
                        bool *added);
    static bool withdraw(TMRequestor *requestor, TmTask *task, TmTask **held);
    static std::vector<AssetRequestor *> followers(const TmTask *task);
    static bool isFollowed(const TmTask *task); // also without the mutex
    /// True if the requestor still follows the asset. If the requestor is an asset itself, adds a reference to it, or
    /// returns false if it is being deleted.
    static bool follows(const AssetRequestor *requestor, const TmTask *task, TmTask **held);
    /// Marks a task or list whose priority may have changed. settle() updates it.
    void changed(TmTask *task);
    void changed(TMWaitList *list);
    /// Updates the priorities of all marked tasks and lists, and of those that depend on them.
    void settle();
    void forget(TmTask *task);
    void add(TMWaitList *list);
    void remove(TMWaitList *list);
    static void setFloor(TMWaitList *list, int floor);
    static QList<TMWaitList *> listsOf(const TmTask *task);

    // Queues and workers. Call these functions with the mutex locked.
    void enqueue(TmTask *task);
    TmTask *take(TMResource *resource);
    void offer(TMResource *resource);
    void wakeWaiters(TMWaitList *list, int error, bool sleepersOnly);

    // Call these functions without the mutex, except those with a `hold`, which has to be locked.
    void run(TmTask *task, bool mark);
    void execute(Hold &hold, TMResource *resource, TmTask *task);
    bool processOne(Hold &hold, TMResource *resource);
    static void releaseUses(std::vector<TmTask *> &uses);
    TMMangler::Wait sleep(TMWaitList *list, int *error);
    void lendSlot(const std::function<void()> &wait);
    void lendBlockedSlots(TMResource *resource);
    void wake(TMWaitList *list);
    bool shutDown(); // false if tasks are still running at the time limit of ProgramEnd

    void start();
    void addSlots();
    bool haltAll();
    void resumeAll();

    std::mutex m_mutex;
    std::atomic<TMMonitor *> m_monitor{nullptr};
    std::atomic<bool> m_ending{false}; // priority() reads it without the mutex
    bool m_guiNews = false;
    Sleeper *m_guiSleeper = nullptr; // the innermost wait of the GUI thread
    // How long the GUI thread waits for tasks; see ProgramEnd.
    QDeadlineTimer m_shutdownDeadline{QDeadlineTimer::Forever}, m_briefWaitDeadline{QDeadlineTimer::Forever};
    std::atomic<qint64> m_shutdownHalfTime{std::numeric_limits<qint64>::max()};
    std::condition_variable m_shutDownNews;
    std::vector<TMResource *> m_resources;

private:
    /// One run of a task. The object is on the stack of the running thread. After the task's queued flag is cleared and
    /// until dequeued() returns, the task may be queued again, but doesn't start.
    struct Execution
    {
        TMResource *const resource = nullptr;
        TmTask *const task = nullptr;
        QDeadlineTimer slotDeadline{3000}; ///< see lendBlockedSlots(), which sets it to Forever
        std::atomic<TmTask *> finishing{nullptr};
        bool queuedAgain = false;
        Execution *previous = nullptr;
        Execution *next = nullptr;
    };

    std::vector<Sleeper *>::iterator nextForSlot(TMResource *resource);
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
    static bool isCircularWait(const TmTask *task, const TMWaitList *list);
    static bool isWaitedFor(const TmTask *task);
    static QueuePlace placeOf(const TmTask *task);
    static int priorityOf(const TmTask *task);
    static int priorityOf(const TMWaitList *list);

    std::thread::id m_guiThread;
    bool m_closed = false;
    int m_workersAlive = 0;
    quint64 m_arrivals = 0;
    std::vector<std::unique_ptr<TMThread>> m_workers;
    std::vector<std::unique_ptr<TMThread>> m_endedWorkers; // other threads may be about to wake them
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
