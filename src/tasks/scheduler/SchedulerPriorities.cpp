/*
 * Works out how urgent each task is and keeps the records that this depends on. A task takes its
 * priority from its requests, its dependents and the wait lists it owns, and a wait list takes its
 * own from the tasks waiting in it, so urgency flows from whoever waits to whatever is waited for.
 * Code that alters one of these sources marks the task or list with changed(), and settle() then
 * recalculates in rounds until no marks are left. It all works on shared state under the
 * scheduler's mutex, except isFollowed(), which reads a single counter.
 */
#include "tasks/scheduler/Scheduler.h"

// How far a changed priority is passed on along tasks that depend on or wait for each other. Without a limit, tasks
// that depend on each other in a circle would raise their priorities forever.
static constexpr int s_mostRounds = 200;

int Scheduler::sum(int priority, int offset)
{
    // Adds in 64 bits, since an int sum could overflow. The largest int plus 1 stays the largest
    // int.
    return int(std::clamp<qint64>(qint64(priority) + offset, std::numeric_limits<int>::min(), std::numeric_limits<int>::max()));
}

int Scheduler::priorityOf(const TMWaitList *list)
{
    // A list without waiting tasks has its floor as priority.
    int highest = list->m_floor;
    // The owner is skipped if it waits in its own list. Its priority would otherwise feed back
    // into itself and could never drop.
    for (const Waiter *waiter = list->m_first; waiter; waiter = waiter->next)
        if (waiter->task && waiter->task != list->m_owner)
            highest = std::max(highest, waiter->task->m_priority.load(std::memory_order_relaxed));
    return highest;
}

int Scheduler::priorityOf(const TmTask *task)
{
    if (!task->m_lists && task->m_requests.empty() && task->m_dependents.empty())
        return 0;
    // Starts at the minimum, not at 0, so that a priority can be negative: a single request with
    // base priority -5 and offset 2 gives -3.
    int highest = std::numeric_limits<int>::min();
    for (const TMWaitList *list = task->m_lists; list; list = list->m_next)
        highest = std::max(highest, list->priority());
    for (const TmTask::Request &request : task->m_requests)
        highest = std::max(highest, sum(request.requestor->basePriority(), request.offset));
    for (const TmTask::Dependent &dependent : task->m_dependents)
        highest = std::max(highest, sum(dependent.task->m_priority.load(std::memory_order_relaxed), dependent.offset));
    return highest;
}

void Scheduler::changed(TmTask *task)
{
    // The flag keeps a task from being entered twice. settle() clears it before recalculating, so
    // a task can be marked again for the next round.
    if (std::exchange(task->m_changed, true))
        return;
    m_changedTasks.push_back(task);
}

void Scheduler::changed(TMWaitList *list)
{
    if (std::exchange(list->m_changed, true))
        return;
    m_changedLists.push_back(list);
}

void Scheduler::settle()
{
    for (int round = 0; !m_changedTasks.empty() || !m_changedLists.empty(); ++round) {
        // Marks made during this round land in the emptied m_changedTasks, so the loop below never
        // iterates over a growing vector.
        m_tasksOfRound.swap(m_changedTasks);
        for (TmTask *task : m_tasksOfRound)
            task->m_changed = false;
        for (TmTask *task : m_tasksOfRound) {
            const int priority = priorityOf(task);
            const bool moved = priority != task->m_priority.load(std::memory_order_relaxed);
            task->m_priority.store(priority, std::memory_order_relaxed);
            if (task->m_state == TmTask::Queued) {
                const QueuePlace place = placeOf(task);
                // The key of a map entry can't be changed in place, so the node is taken out and
                // inserted again. Places must be unique, as insert() refuses a key that exists.
                if (place != task->m_place->first) {
                    TmTask::Queue &queue = task->m_resource->m_queue;
                    auto node = queue.extract(task->m_place);
                    node.key() = place;
                    task->m_place = queue.insert(std::move(node)).position;
                }
            }
            // Past the limit, priorities are still stored and queues still sorted, but nothing
            // more is marked, so the loop ends.
            if (!moved || round > s_mostRounds)
                continue;
            for (TmTask *dependency : task->m_dependencies)
                changed(dependency);
            if (task->m_waitsFor)
                changed(task->m_waitsFor);
        }
        m_tasksOfRound.clear();
        // Lists come after tasks and so see the priorities just stored. If A waits for a list of
        // B, round 0 updates A and the list, and round 1 updates B.
        for (TMWaitList *list : m_changedLists) {
            list->m_changed = false;
            list->m_priority.store(priorityOf(list), std::memory_order_relaxed);
            if (list->m_owner && round <= s_mostRounds)
                changed(list->m_owner);
        }
        m_changedLists.clear();
    }
}

void Scheduler::request(TMRequestor *requestor, TmTask *task, int offset, AssetRequestor *follower, TmTask *followerTask,
                        bool *added)
{
    // A requestor has at most one request per task. Asking again only replaces the offset; the
    // follower stays as it was.
    for (TmTask::Request &request : task->m_requests) {
        if (request.requestor == requestor) {
            request.offset = offset;
            *added = false;
            return;
        }
    }
    // The index is the position that the task gets in m_tasks two lines below. withdraw() relies
    // on it to find the entry without searching.
    task->m_requests.push_back({requestor, offset, requestor->m_tasks.size(), follower, followerTask});
    task->m_followers += follower != nullptr;
    requestor->m_tasks.push_back(task);
    *added = true;
}

bool Scheduler::withdraw(TMRequestor *requestor, TmTask *task, TmTask **held)
{
    for (auto request = task->m_requests.begin(); request != task->m_requests.end(); ++request) {
        if (request->requestor != requestor)
            continue;
        // Read before erase(), which invalidates the iterator.
        const size_t index = request->index;
        if (held)
            *held = request->follower ? task : nullptr;
        task->m_followers -= request->follower != nullptr;
        // erase() keeps the order of the requests, in which the requestors are notified.
        task->m_requests.erase(request);
        TmTask *last = requestor->m_tasks.back();
        requestor->m_tasks.pop_back();
        // The last task fills the gap, and its request learns the new index. With tasks A, B, C,
        // withdrawing A moves C from 2 to 0. If the withdrawn task was last, nothing has to move.
        if (index < requestor->m_tasks.size()) {
            requestor->m_tasks[index] = last;
            for (TmTask::Request &other : last->m_requests)
                if (other.requestor == requestor)
                    other.index = index;
        }
        return true;
    }
    return false;
}

std::vector<AssetRequestor *> Scheduler::followers(const TmTask *task)
{
    std::vector<AssetRequestor *> all;
    for (const TmTask::Request &request : task->m_requests)
        if (request.follower)
            all.push_back(request.follower);
    return all;
}

bool Scheduler::isFollowed(const TmTask *task) { return task->m_followers; }

bool Scheduler::follows(const AssetRequestor *requestor, const TmTask *task, TmTask **held)
{
    for (const TmTask::Request &request : task->m_requests) {
        // Only compares the pointer and never dereferences it, so the requestor may already be
        // gone.
        if (request.follower != requestor)
            continue;
        if (request.followerTask && !request.followerTask->addReferenceIfAlive())
            return false;
        *held = request.followerTask;
        return true;
    }
    return false;
}

void Scheduler::add(TMWaitList *list)
{
    // Adds at the front, which is why listsOf() prepends to return the lists in the order they
    // were added.
    list->m_next = std::exchange(list->m_owner->m_lists, list);
}

void Scheduler::remove(TMWaitList *list)
{
    for (TMWaitList **link = &list->m_owner->m_lists; *link; link = &(*link)->m_next) {
        if (*link == list) {
            *link = list->m_next;
            return;
        }
    }
}

void Scheduler::setFloor(TMWaitList *list, int floor)
{
    // Takes effect once the list is marked with changed() and settled.
    list->m_floor = floor;
}

QList<TMWaitList *> Scheduler::listsOf(const TmTask *task)
{
    QList<TMWaitList *> all;
    for (TMWaitList *list = task->m_lists; list; list = list->m_next)
        all.prepend(list);
    return all;
}

void Scheduler::forget(TmTask *task)
{
    if (task->m_state == TmTask::Queued)
        task->m_resource->m_queue.erase(task->m_place);
    else if (task->m_state == TmTask::Parked)
        unpark(task);
    while (!task->m_requests.empty())
        withdraw(task->m_requests.back().requestor, task, nullptr);
    // Dependents needn't be marked, since priorities don't flow from a task to its dependents.
    for (const TmTask::Dependent &dependent : task->m_dependents)
        std::erase(dependent.task->m_dependencies, task);
    for (TmTask *dependency : task->m_dependencies) {
        std::erase_if(dependency->m_dependents, [task](const TmTask::Dependent &entry) { return entry.task == task; });
        changed(dependency);
    }
    task->m_dependencies.clear();
    // Also empties the lists of marks, so that none of them still points to the forgotten task.
    settle();
}
