#include "tasks/scheduler/Scheduler.h"

#include "core/parallel/LoopCrew.h"
#include "core/values/BError.h"
#include "tasks/scheduler/ResourceManager.h"

Scheduler &Scheduler::instance()
{
    static Scheduler *const scheduler = new Scheduler; // never deleted, as static objects may use it at exit
    return *scheduler;
}

RunningTask &Scheduler::current()
{
    static thread_local RunningTask running;
    return running;
}

Scheduler::Hold::~Hold()
{
    if (lock.owns_lock())
        release();
}

void Scheduler::Hold::release()
{
    std::vector<TMResource *> due;
    due.swap(instance().m_toDispatch);
    for (TMResource *resource : due)
        resource->m_toDispatch = false;
    const auto workers = std::exchange(instance().m_toWake, {});
    lock.unlock();
    for (TMThread *worker : workers)
        worker->wake.notify_one();
    for (TMResource *resource : due)
        resource->m_dispatcher->aboutToDispatch(resource);
}

void Scheduler::Hold::wait(std::condition_variable &news, const QDeadlineTimer &until)
{
    if (instance().m_toDispatch.empty() && instance().m_toWake.isEmpty()) {
        if (until.isForever())
            news.wait(lock);
        else
            news.wait_for(lock, until.remainingTimeAsDuration());
    } else {
        release();
        take();
    }
}

// --- Queues

bool Scheduler::isWaitedFor(const TmTask *task)
{
    for (const TMWaitList *list = task->m_lists; list; list = list->m_next)
        if (list->m_first)
            return true;
    return false;
}

QueuePlace Scheduler::placeOf(const TmTask *task)
{
    // Read as unsigned, a negative priority is the highest: tasks that are no longer wanted run first and end at once.
    const quint32 priority = quint32(task->m_priority.load(std::memory_order_relaxed));
    return {quint64(~priority) << 1 | !isWaitedFor(task), task->m_arrival};
}

void Scheduler::enqueue(TmTask *task)
{
    TMResource *resource = task->m_resource;
    const QueuePlace place = placeOf(task);
    auto &queue = resource->m_queue;
    if (task->m_spareNode) {
        task->m_spareNode.key() = place;
        task->m_place = queue.insert(queue.end(), std::move(task->m_spareNode));
    } else {
        task->m_place = queue.emplace_hint(queue.end(), place, task);
    }
    task->m_state = TmTask::Queued;
    offer(resource);
}

TmTask *Scheduler::take(TMResource *resource)
{
    if (resource->m_queue.empty() || resource->m_halted)
        return nullptr;
    auto node = resource->m_queue.extract(resource->m_queue.begin());
    TmTask *task = node.mapped();
    task->m_spareNode = std::move(node);
    task->m_state = TmTask::Running;
    return task;
}

/// Returns the most urgent thread that was woken inside a task and needs a slot; end() if a queued task is more urgent.
std::vector<Sleeper *>::iterator Scheduler::nextForSlot(TMResource *resource)
{
    auto &waiting = resource->m_waitingForSlot;
    const auto next = std::ranges::min_element(waiting, {}, [](const Sleeper *sleeper) { return placeOf(sleeper->place.task); });
    const bool isFirst = next != waiting.end() && (resource->m_queue.empty() || placeOf((*next)->place.task) < resource->m_queue.begin()->first);
    return isFirst ? next : waiting.end();
}

/// Assigns a resource's free slots to waiting threads and tasks. Call it when a slot gets free or a task is queued.
void Scheduler::offer(TMResource *resource)
{
    if (resource->m_halted || m_ending)
        return;
    if (resource->m_dispatcher) {
        if (resource->m_queue.empty())
            return;
        if (!std::exchange(resource->m_toDispatch, true))
            m_toDispatch.push_back(resource);
        if (m_guiSleeper)
            m_guiSleeper->condition.notify_one();
        return;
    }
    while (resource->m_running < resource->m_slots) {
        const auto next = nextForSlot(resource);
        if (next == resource->m_waitingForSlot.end())
            break;
        Sleeper *const sleeper = *next;
        resource->m_waitingForSlot.erase(next);
        ++resource->m_running;
        sleeper->hasSlot = true;
        sleeper->condition.notify_one();
    }
    if (resource->m_queue.empty())
        return;
    // Wake one worker at a time. When it starts, it calls offer() for the other tasks. This avoids most wake-ups.
    if (TMThread *const coming = resource->m_workerOnItsWay) {
        // Wake it from this thread, too: the one that was going to may be preempted, and the new task may be urgent.
        if (!m_toWake.contains(coming))
            m_toWake.append(coming);
        return;
    }
    if (resource->m_running >= resource->m_slots)
        return;
    TMThread *worker = nullptr;
    if (!m_idle.empty()) {
        worker = m_idle.back();
        m_idle.pop_back();
    } else {
        m_workers.push_back(std::make_unique<TMThread>());
        worker = m_workers.back().get();
    }
    worker->resource = resource;
    ++resource->m_running;
    resource->m_workerOnItsWay = worker;
    if (worker->thread.joinable()) {
        m_toWake.append(worker);
        return;
    }
    try {
        worker->thread = std::thread([this, worker] { work(worker); });
    } catch (const std::system_error &error) { // the next worker that finishes a task will run this one
        qWarning("No more threads: %s", error.what());
        m_workers.pop_back();
        --resource->m_running;
        resource->m_workerOnItsWay = nullptr;
    }
}

void Scheduler::work(TMThread *me)
{
    leaveProcessorsToGui();
    Hold hold;
    ++m_workersAlive;
    serve(me, hold);
    --m_workersAlive;
    m_shutDownNews.notify_one();
}

void Scheduler::serve(TMThread *me, Hold &hold)
{
    while (true) {
        while (!me->resource && !m_ending)
            hold.wait(me->wake);
        TMResource *resource = std::exchange(me->resource, nullptr);
        if (!resource)
            return;
        resource->m_workerOnItsWay = nullptr;
        while (!m_ending) {
            const bool isWanted = !resource->m_halted && nextForSlot(resource) != resource->m_waitingForSlot.end();
            if (isWanted || resource->m_running > resource->m_slots) {
                --resource->m_running;
                offer(resource);
                break;
            }
            TmTask *task = take(resource);
            if (!task) {
                --resource->m_running;
                break;
            }
            offer(resource);
            execute(hold, resource, task);
        }
        if (m_ending)
            return;
        m_idle.push_back(me);
    }
}

// --- Wait lists

void Scheduler::link(Waiter *waiter, TMWaitList *list)
{
    waiter->list = list;
    waiter->previous = list->m_last;
    waiter->next = nullptr;
    if (list->m_last)
        list->m_last->next = waiter;
    else
        list->m_first = waiter;
    list->m_last = waiter;
    if (waiter->task)
        waiter->task->m_waitsFor = list;
    // Thousands of tasks may wait for one asset: update the list's priority only if the new waiter can change it.
    if (!waiter->previous || (waiter->task && waiter->task->m_priority.load(std::memory_order_relaxed) > list->priority())) {
        changed(list);
        settle();
    }
}

void Scheduler::unlink(Waiter *waiter)
{
    TMWaitList *list = std::exchange(waiter->list, nullptr);
    if (!list)
        return;
    if (waiter->previous)
        waiter->previous->next = waiter->next;
    else
        list->m_first = waiter->next;
    (waiter->next ? waiter->next->previous : list->m_last) = waiter->previous;
    if (waiter->task)
        waiter->task->m_waitsFor = nullptr;
    changed(list);
}

/// True if the list can't complete before the task itself. A task may wait for its own list, which others complete.
bool Scheduler::isCircularWait(const TmTask *task, const TMWaitList *list)
{
    const TmTask *owner = list->m_owner;
    if (owner == task)
        return false;
    for (int steps = 0; owner && owner->m_waitsFor && steps < 100000; ++steps) {
        const TmTask *next = owner->m_waitsFor->m_owner;
        if (next == task)
            return true;
        if (next == owner)
            return false;
        owner = next;
    }
    return false;
}

void Scheduler::unpark(TmTask *task)
{
    unlink(&task->m_parked);
    (task->m_previousParked ? task->m_previousParked->m_nextParked : m_parked) = task->m_nextParked;
    if (task->m_nextParked)
        task->m_nextParked->m_previousParked = task->m_previousParked;
    task->m_previousParked = task->m_nextParked = nullptr;
    task->m_state = TmTask::Idle;
}

void Scheduler::wakeWaiters(TMWaitList *list, int error, bool sleepersOnly)
{
    if (!list->m_first)
        return;
    for (Waiter *waiter = list->m_first, *next; waiter; waiter = next) {
        next = waiter->next;
        if (Sleeper *sleeper = waiter->sleeper) {
            unlink(waiter);
            sleeper->woken = true;
            sleeper->completed = !sleepersOnly && list->isComplete();
            sleeper->error = error;
            if (sleeper->resource && !m_ending) {
                sleeper->resource->m_waitingForSlot.push_back(sleeper);
                offer(sleeper->resource);
            } else {
                sleeper->condition.notify_one();
            }
        } else if (!sleepersOnly) {
            TmTask *task = waiter->task;
            unpark(task);
            task->m_wakeError.store(error, std::memory_order_relaxed);
            enqueue(task);
        }
    }
    settle();
}

void Scheduler::wake(TMWaitList *list)
{
    if (!list)
        return;
    // While an asset is queued or running, only the lists of its steps can be complete, not its own.
    TmTask *const running = list->m_owner && list->m_owner->isQueued() ? list->m_owner : nullptr;
    list->setComplete(!running || running->isOfStep(list));
    if (list->m_first) { // no waiter can be added while the list is locked
        Hold hold;
        wakeWaiters(list, list->error(), false);
    }
    list->unlock();
}

TMMangler::Wait Scheduler::sleep(TMWaitList *list, int *error)
{
    const RunningTask &me = current();
    if (me.resource && me.resource->m_dispatcher)
        return TMMangler::Wait::InGuiTask;
    Q_ASSERT_X(BMutex::waitListsHeld() == 1, "TMMangler::block", "another wait list is locked");

    Sleeper sleeper;
    sleeper.place.task = me.task;
    sleeper.place.sleeper = &sleeper;
    sleeper.resource = me.resource;
    {
        Hold hold;
        if (m_ending)
            return TMMangler::Wait::ProgramEnds;
        if (me.task) {
            if (isCircularWait(me.task, list))
                return TMMangler::Wait::Circle;
            me.task->m_blockedOn.store(list->m_owner, std::memory_order_relaxed);
        }
        link(&sleeper.place, list);
        sleeper.next = std::exchange(m_sleepers, &sleeper);
        if (sleeper.next)
            sleeper.next->previous = &sleeper;
        if (me.resource) {
            --me.resource->m_running;
            ++me.resource->m_asleep;
            offer(me.resource);
        }
    }
    const int depth = list->releaseWhole();
    {
        Hold hold;
        const bool isGui = !me.resource && std::this_thread::get_id() == m_guiThread;
        Sleeper *const outer = m_guiSleeper;
        if (isGui)
            m_guiSleeper = &sleeper;
        // The short limit doesn't apply to nested waits, in notifications and tasks that the GUI thread runs meanwhile.
        const auto until = [&] { return outer ? m_shutdownDeadline : std::min(m_shutdownDeadline, m_briefWaitDeadline); };
        while (!m_ending && !(sleeper.woken && (sleeper.hasSlot || !me.resource)) && !(isGui && until().hasExpired())) {
            if (isGui)
                serveGui(hold, until());
            else
                hold.wait(sleeper.condition);
        }
        if (isGui)
            m_guiSleeper = outer;
        unlink(&sleeper.place);
        settle();
        (sleeper.previous ? sleeper.previous->next : m_sleepers) = sleeper.next;
        if (sleeper.next)
            sleeper.next->previous = sleeper.previous;
        if (me.resource)
            --me.resource->m_asleep;
    }
    list->lockAgain(depth);
    if (!sleeper.woken)
        return TMMangler::Wait::ProgramEnds;
    if (error)
        *error = sleeper.error;
    return sleeper.completed ? TMMangler::Wait::Completed : TMMangler::Wait::Woken;
}

void Scheduler::lendSlot(const std::function<void()> &wait)
{
    TMResource *const resource = current().resource;
    if (!resource || resource->m_dispatcher) {
        wait();
        return;
    }
    {
        Hold hold;
        --resource->m_running;
        ++resource->m_asleep;
        offer(resource);
    }
    wait();
    Hold hold;
    ++resource->m_running;
    --resource->m_asleep;
}

/// Gives the slots of tasks that have been running for several seconds to other tasks until they end, as a disk that
/// doesn't answer may be blocking them.
void Scheduler::lendBlockedSlots(TMResource *resource)
{
    Hold hold;
    for (Execution *one = m_executions; one; one = one->next) {
        bool isAsleep = false; // then its slot is already free for others
        for (const Sleeper *sleeper = m_sleepers; sleeper; sleeper = sleeper->next)
            isAsleep |= sleeper->place.task == one->task;
        if (one->resource == resource && one->slotDeadline.hasExpired() && !isAsleep) {
            one->slotDeadline = QDeadlineTimer(QDeadlineTimer::Forever);
            --resource->m_running;
            offer(resource);
        }
    }
}

/// Runs urgent notifications and gui tasks while the GUI thread waits. Workers may need them before they can continue,
/// and both threads would wait for each other.
void Scheduler::serveGui(Hold &hold, const QDeadlineTimer &until)
{
    if (std::exchange(m_guiNews, false)) {
        hold.release();
        if (TMMonitor *monitor = m_monitor)
            monitor->guiWaits();
        hold.take();
        return;
    }
    if (!processOne(hold, ResourceManager::gui()))
        hold.wait(m_guiSleeper->condition, until);
}

bool Scheduler::processOne(Hold &hold, TMResource *resource)
{
    TmTask *task = resource && !m_ending ? take(resource) : nullptr;
    if (!task)
        return false;
    ++resource->m_running;
    // Before the task runs: it may start a nested event loop, which has to run the other tasks.
    offer(resource);
    execute(hold, resource, task);
    --resource->m_running;
    return true;
}

// --- Running

void Scheduler::run(TmTask *task, bool mark)
{
    if (mark) {
        if (task->m_queued.exchange(true))
            return;
        task->queued();
        if (TMMonitor *monitor = m_monitor)
            monitor->taskQueued(task);
    }
    TMResource *resource = task->resource();
    if (mark && !task->m_spareNode) { // allocated here, as the lock is held only briefly
        TmTask::Queue one;
        one.emplace(QueuePlace(), task);
        task->m_spareNode = one.extract(one.begin());
    }
    {
        Hold hold;
        if (!m_closed) {
            if (!resource || (!mark && task->m_state != TmTask::Idle))
                return;
            task->m_resource = resource;
            task->m_arrival = ++m_arrivals;
            task->m_wakeError.store(0, std::memory_order_relaxed);
            task->m_blockedOn.store(nullptr, std::memory_order_relaxed);
            for (Execution *other = m_finishing ? m_executions : nullptr; other; other = other->next) {
                if (other->finishing == task) {
                    other->queuedAgain = true;
                    return;
                }
            }
            enqueue(task);
            return;
        }
    }
    if (mark)
        abandon(task);
}

void Scheduler::releaseUses(std::vector<TmTask *> &uses)
{
    for (TmTask *used : uses) {
        used->removeUse();
        used->removeReference();
    }
    uses.clear();
}

/// Runs a task, and then finishes, parks or requeues it, as its return status says. The mutex is locked before and
/// after, but not during the run.
void Scheduler::execute(Hold &hold, TMResource *resource, TmTask *task)
{
    Execution execution{resource, task};
    begin(execution);
    hold.release();
    RunningTask &running = current();
    RunningTask outer = std::exchange(running, RunningTask{resource, task, {}});

    TMReturnStatus end(TMReturnStatus::Done);
    int failure = 0;
    try {
        end = task->run();
    } catch (const TMReturnStatus &status) {
        end = status;
    } catch (const std::bad_alloc &) {
        failure = TaskError::NoMemory;
    } catch (const std::exception &error) {
        qWarning("A task ended by an exception: %s", error.what());
        const auto *const known = dynamic_cast<const BError *>(&error);
        // Tasks that need this one can wait for the disk if they know that the catalog is unavailable.
        failure = known && known->type() == BError::NoDatabaseConnection ? int(known->type()) : 1;
    } catch (...) {
        qWarning("A task ended by an exception");
        failure = 1;
    }
    if (end.list && !end.list->heldByMe()) {
        qCritical("A task handed over a wait list that it doesn't hold");
        end.list->lock();
    }
    Q_ASSERT_X(BMutex::waitListsHeld() == (end.list ? 1 : 0), "TmTask::run", "left wait lists locked");

    // Release what the previous run has used. What this run has used is kept until the next run has ended.
    std::vector<TmTask *> uses = std::exchange(task->m_keptUses, {});
    const bool goesOn = !failure && end.status != TMReturnStatus::Done;
    if (goesOn)
        task->m_keptUses = std::move(running.keptUses);
    else
        uses.insert(uses.end(), running.keptUses.begin(), running.keptUses.end());
    running = std::move(outer);

    if (goesOn) {
        if (TMResource *next = task->resource())
            task->m_resource = next;
        if (end.status == TMReturnStatus::Parked && end.list) {
            park(task, end.list);
        } else {
            {
                Hold again;
                task->m_arrival = ++m_arrivals;
                task->m_wakeError.store(0, std::memory_order_relaxed);
                enqueue(task);
            }
            wake(end.list);
        }
        releaseUses(uses);
    } else {
        if (failure == TaskError::NoMemory) {
            qWarning("TMThread::run() taskHeapExhausted");
            if (TMMonitor *monitor = m_monitor)
                monitor->taskHeapExhausted(task);
        }
        if (end.list && !failure)
            finish(execution, task, end.list);
        else
            finishAll(execution, task, failure ? failure : 1);
        releaseUses(uses);
        task->dequeued(); // this may delete the task
    }
    if (TMMonitor *monitor = m_monitor)
        monitor->betweenRuns();

    hold.take();
    this->end(execution, task);
}

void Scheduler::begin(Execution &execution)
{
    execution.next = std::exchange(m_executions, &execution);
    if (execution.next)
        execution.next->previous = &execution;
}

void Scheduler::end(Execution &execution, TmTask *task)
{
    (execution.previous ? execution.previous->next : m_executions) = execution.next;
    if (execution.next)
        execution.next->previous = execution.previous;
    if (execution.finishing)
        --m_finishing;
    if (execution.slotDeadline.isForever())
        ++execution.resource->m_running;
    if (execution.queuedAgain) // then the task still exists
        enqueue(task);
}

void Scheduler::park(TmTask *task, TMWaitList *list)
{
    {
        Hold hold;
        task->m_blockedOn.store(list->m_owner, std::memory_order_relaxed);
        if (isCircularWait(task, list)) {
            task->m_wakeError.store(TaskError::CircularWait, std::memory_order_relaxed);
            enqueue(task);
        } else {
            task->m_state = TmTask::Parked;
            task->m_parked.task = task;
            task->m_nextParked = std::exchange(m_parked, task);
            if (task->m_nextParked)
                task->m_nextParked->m_previousParked = task;
            link(&task->m_parked, list);
        }
    }
    list->unlock();
}

/// Finishes a task, with its wait list locked. Clears the queued flag before the monitor and the waiters are notified.
void Scheduler::finish(Execution &execution, TmTask *task, TMWaitList *list)
{
    ++m_finishing;
    execution.finishing = task;
    task->m_state = TmTask::Idle;
    task->m_queued = false;
    if (TMMonitor *monitor = m_monitor)
        monitor->taskComplete(task, list ? list->error() : 0);
    wake(list);
}

void Scheduler::finishAll(Execution &execution, TmTask *task, int error)
{
    const QList<TMWaitList *> lists = task->waitLists();
    for (TMWaitList *list : lists) {
        list->lock();
        list->setError(error);
        if (list == lists.first())
            finish(execution, task, list);
        else
            wake(list);
    }
    if (lists.isEmpty())
        finish(execution, task, nullptr);
}

// --- Shutdown

/// Ends a task that will never run. Its waiters receive TaskError::Unwanted.
void Scheduler::abandon(TmTask *task)
{
    Execution execution;
    {
        Hold hold;
        begin(execution);
    }
    std::vector<TmTask *> uses = std::exchange(task->m_keptUses, {});
    finishAll(execution, task, TaskError::Unwanted);
    releaseUses(uses);
    task->dequeued();
    Hold hold;
    end(execution, task);
}

void Scheduler::start()
{
    Hold hold;
    m_guiThread = std::this_thread::get_id();
    m_ending = false;
    m_closed = false;
    m_shutdownDeadline = QDeadlineTimer(QDeadlineTimer::Forever);
    m_shutdownHalfTime = std::numeric_limits<qint64>::max();
}

/// Adds slots to the io resource for tasks that write edits, as a disk that doesn't answer may block the running ones.
void Scheduler::addSlots()
{
    constexpr int spare = 32;
    Hold hold;
    if (TMResource *const io = ResourceManager::io()) {
        io->m_running -= spare;
        offer(io);
    }
}

bool Scheduler::shutDown()
{
    std::vector<std::unique_ptr<TMThread>> workers;
    {
        Hold hold;
        m_ending = true;
        for (TMResource *resource : m_resources)
            resource->m_waitingForSlot.clear();
        for (Sleeper *sleeper = m_sleepers; sleeper; sleeper = sleeper->next)
            sleeper->condition.notify_one();
        for (const auto &worker : m_workers)
            worker->wake.notify_one();
        workers = std::move(m_workers);
        m_workers.clear();
    }
    {
        // The last tasks may still ask the user something.
        Hold hold;
        while (m_workersAlive) {
            if (std::this_thread::get_id() == m_guiThread && std::exchange(m_guiNews, false)) {
                hold.release();
                if (TMMonitor *monitor = m_monitor)
                    monitor->guiWaits();
                hold.take();
            } else if (m_shutdownDeadline.hasExpired()) {
                m_workers = std::move(workers);
                return false;
            } else {
                hold.wait(m_shutDownNews, m_shutdownDeadline);
            }
        }
    }
    for (auto &worker : workers) {
        worker->thread.join();
        m_endedWorkers.push_back(std::move(worker));
    }
    while (true) {
        TmTask *task = nullptr;
        {
            Hold hold;
            m_closed = true; // before the queues are emptied, as other threads may still add tasks
            m_idle.clear();
            for (TMResource *resource : m_resources) {
                resource->m_halted = false;
                resource->m_running = 0;
                resource->m_workerOnItsWay = nullptr;
                if ((task = take(resource)))
                    break;
            }
            if (!task && m_parked) {
                task = m_parked;
                unpark(task);
                settle();
            }
            if (!task)
                return true;
        }
        abandon(task);
    }
}

bool Scheduler::haltAll()
{
    Hold hold;
    for (const TMResource *resource : m_resources)
        if (resource->m_running || resource->m_asleep)
            return false;
    for (TMResource *resource : m_resources)
        resource->m_halted = true;
    return true;
}

void Scheduler::resumeAll()
{
    Hold hold;
    for (TMResource *resource : m_resources) {
        resource->m_halted = false;
        offer(resource);
    }
}
