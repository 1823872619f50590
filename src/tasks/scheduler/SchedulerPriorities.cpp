#include "tasks/scheduler/Scheduler.h"

#include "tasks/assets/Asset.h"

// Changes travel at most so far along tasks that depend on or wait for each other: if some depend in a circle, each round
// would raise them once more.
static constexpr int s_mostRounds = 200;

template <class T> static void eraseUnordered(std::vector<T> &all, typename std::vector<T>::iterator entry)
{
    *entry = std::move(all.back());
    all.pop_back();
}

static int sum(int priority, int offset)
{
    return int(std::clamp<qint64>(qint64(priority) + offset, std::numeric_limits<int>::min(), std::numeric_limits<int>::max()));
}

int Scheduler::priorityOf(const TMWaitList *list)
{
    int highest = list->m_floor;
    for (const Waiter *waiter = list->m_first; waiter; waiter = waiter->next)
        if (waiter->task && waiter->task != list->m_owner)
            highest = std::max(highest, waiter->task->m_priority.load(std::memory_order_relaxed));
    return highest;
}

int Scheduler::priorityOf(const TmTask *task)
{
    if (!task->m_lists && task->m_requests.empty() && task->m_dependents.empty())
        return 0;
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
        m_tasksOfRound.swap(m_changedTasks);
        for (TmTask *task : m_tasksOfRound)
            task->m_changed = false;
        for (TmTask *task : m_tasksOfRound) {
            const int priority = priorityOf(task);
            const bool moved = priority != task->m_priority.load(std::memory_order_relaxed);
            task->m_priority.store(priority, std::memory_order_relaxed);
            if (task->m_state == TmTask::Queued) {
                const QueuePlace place = placeOf(task);
                if (place != task->m_place->first) {
                    TmTask::Queue &queue = task->m_resource->m_queue;
                    auto node = queue.extract(task->m_place);
                    node.key() = place;
                    task->m_place = queue.insert(std::move(node)).position;
                }
            }
            if (!moved || round > s_mostRounds)
                continue;
            for (TmTask *dependency : task->m_dependencies)
                changed(dependency);
            if (task->m_waitsFor)
                changed(task->m_waitsFor);
        }
        m_tasksOfRound.clear();
        for (TMWaitList *list : m_changedLists) {
            list->m_changed = false;
            list->m_priority.store(priorityOf(list), std::memory_order_relaxed);
            if (list->m_owner && round <= s_mostRounds)
                changed(list->m_owner);
        }
        m_changedLists.clear();
    }
}

void Scheduler::request(TMRequestor *requestor, TmTask *task, int offset, AssetRequestor *follower, Asset *followerAsset,
                        bool *added)
{
    for (TmTask::Request &request : task->m_requests) {
        if (request.requestor == requestor) {
            request.offset = offset;
            *added = false;
            return;
        }
    }
    task->m_requests.push_back({requestor, offset, requestor->m_tasks.size(), follower, followerAsset});
    task->m_followers += follower != nullptr;
    requestor->m_tasks.push_back(task);
    *added = true;
}

bool Scheduler::withdraw(TMRequestor *requestor, TmTask *task, Asset **held)
{
    for (auto request = task->m_requests.begin(); request != task->m_requests.end(); ++request) {
        if (request->requestor != requestor)
            continue;
        const size_t index = request->index;
        if (held)
            *held = request->follower ? task->asAsset() : nullptr;
        task->m_followers -= request->follower != nullptr;
        // The order of registration is the order in which requestors hear of news
        task->m_requests.erase(request);
        TmTask *last = requestor->m_tasks.back();
        requestor->m_tasks.pop_back();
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

bool Scheduler::follows(const AssetRequestor *requestor, const TmTask *task, Asset **held)
{
    for (const TmTask::Request &request : task->m_requests) {
        if (request.follower != requestor)
            continue;
        if (request.followerAsset && !request.followerAsset->addReferenceIfAlive())
            return false;
        *held = request.followerAsset;
        return true;
    }
    return false;
}

void Scheduler::add(TMWaitList *list)
{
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
    for (const TmTask::Dependent &dependent : task->m_dependents)
        std::erase(dependent.task->m_dependencies, task);
    for (TmTask *dependency : task->m_dependencies) {
        std::erase_if(dependency->m_dependents, [task](const TmTask::Dependent &entry) { return entry.task == task; });
        changed(dependency);
    }
    task->m_dependencies.clear();
    settle();
}

// TmTask

TmTask::TmTask() = default;

TmTask::~TmTask()
{
    {
        Scheduler::Hold hold;
        Scheduler::instance().forget(this);
    }
    Scheduler::releaseUses(m_keptUses);
}

int TmTask::priority() const
{
    return Scheduler::instance().m_ending.load(std::memory_order_relaxed) ? -1 : m_priority.load(std::memory_order_relaxed);
}

void TmTask::addDependent(TmTask *dependent, int offset)
{
    Scheduler::Hold hold;
    for (const Dependent &known : m_dependents)
        if (known.task == dependent)
            return;
    m_dependents.push_back({dependent, offset});
    dependent->m_dependencies.push_back(this);
    Scheduler::instance().changed(this);
    Scheduler::instance().settle();
}

void TmTask::removeDependent(TmTask *dependent)
{
    Scheduler::Hold hold;
    const auto known = std::find_if(m_dependents.begin(), m_dependents.end(),
                                    [=](const Dependent &entry) { return entry.task == dependent; });
    if (known == m_dependents.end())
        return;
    eraseUnordered(m_dependents, known);
    std::erase(dependent->m_dependencies, this);
    Scheduler::instance().changed(this);
    Scheduler::instance().settle();
}

bool TmTask::hasRequestors() const
{
    Scheduler::Hold hold;
    return !m_requests.empty();
}

QList<TMWaitList *> TmTask::waitLists() const
{
    Scheduler::Hold hold;
    return Scheduler::listsOf(this);
}

int TmTask::waitListPriority() const
{
    int highest = std::numeric_limits<int>::min();
    for (const TMWaitList *list : waitLists())
        highest = std::max(highest, list->priority());
    return highest;
}

// TMWaitList

TMWaitList::TMWaitList(TmTask *owner) : BMutex(WaitList), m_owner(owner)
{
    if (!m_owner)
        return;
    Scheduler::Hold hold;
    Scheduler::instance().add(this);
}

TMWaitList::~TMWaitList()
{
    Scheduler::Hold hold;
    Scheduler::instance().wakeWaiters(this, TaskError::Outdated, false);
    if (m_owner)
        Scheduler::instance().remove(this);
}

void TMWaitList::setPriorityFloor(int floor)
{
    Scheduler::Hold hold;
    Scheduler::setFloor(this, floor);
    Scheduler::instance().changed(this);
    Scheduler::instance().settle();
}

// TMRequestor

TMRequestor::~TMRequestor()
{
    std::vector<Asset *> held;
    {
        Scheduler::Hold hold;
        while (!m_tasks.empty()) {
            TmTask *task = m_tasks.back();
            Asset *asset = nullptr;
            Scheduler::withdraw(this, task, &asset);
            Scheduler::instance().changed(task);
            if (asset)
                held.push_back(asset);
        }
        Scheduler::instance().settle();
    }
    for (Asset *asset : held)
        asset->removeReference();
}

void TMRequestor::addTask(TmTask *task, int offset)
{
    if (!task)
        return;
    AssetRequestor *follower = task->asAsset() ? asAssetRequestor() : nullptr;
    if (follower)
        task->asAsset()->addReference();
    bool added = false;
    {
        Scheduler::Hold hold;
        Scheduler::request(this, task, offset, follower, follower ? dynamic_cast<Asset *>(this) : nullptr, &added);
        Scheduler::instance().changed(task);
        Scheduler::instance().settle();
    }
    if (follower && !added)
        task->asAsset()->removeReference();
}

void TMRequestor::removeTask(TmTask *task, bool)
{
    Asset *held = nullptr;
    {
        Scheduler::Hold hold;
        if (!Scheduler::withdraw(this, task, &held))
            return;
        Scheduler::instance().changed(task);
        Scheduler::instance().settle();
    }
    if (held)
        held->removeReference();
}

void TMRequestor::setPriority(TmTask *task, int offset)
{
    addTask(task, offset);
}

void TMRequestor::setBasePriority(int priority)
{
    Scheduler::Hold hold;
    m_basePriority.store(priority, std::memory_order_relaxed);
    for (TmTask *task : m_tasks)
        Scheduler::instance().changed(task);
    Scheduler::instance().settle();
}

int TMRequestor::priority(TmTask *task) const
{
    Scheduler::Hold hold;
    for (const TmTask::Request &request : task->m_requests)
        if (request.requestor == this)
            return sum(basePriority(), request.offset);
    return 0;
}
