// How tasks share the queues of the OpenCL device, and wait for its results.

#include "CLManager/CLManager.h"
#include "tasks/scheduler/TMMangler.h"
#include "tasks/scheduler/TMReturnStatus.h"

#include <QDebug>

#include <algorithm>

CommandQueue *CLManager::tryAquireQueue(TmTask *task)
{
    const std::lock_guard lock(m_mutex);
    m_woken.erase(task);
    if (inUse() != this) {
        m_requestor.removeTask(task);
        return nullptr;
    }
    CommandQueue &queue = *std::ranges::min_element(m_queues, {}, &CommandQueue::users);
    if (!queue.inUse && queue.users <= 1) {
        queue.inUse = true;
        m_requestor.addTask(task, 0); // so that it isn't delayed by ordinary work while others wait for the queue
        return &queue;
    }
    if (m_minimumUtilization && m_waiters.size() > 3) {
        m_requestor.removeTask(task);
        return nullptr;
    }
    TMWaitList *const list = m_waiters.emplace_back(task, std::make_unique<TMWaitList>(nullptr)).list.get();
    list->lock();
    throw TMReturnStatus(TMReturnStatus::Parked, list);
}

void CLManager::release(CommandQueue *queue, TmTask *task)
{
    queue->inUse = false;
    m_requestor.removeTask(task);
    releaseWaiter();
}

void CLManager::releaseQueue(CommandQueue *queue, TmTask *task)
{
    const std::lock_guard lock(m_mutex);
    release(queue, task);
}

void CLManager::leaveWaiters(TmTask *task)
{
    CLManager &manager = *s_manager;
    const std::lock_guard lock(manager.m_mutex);
    std::erase_if(manager.m_waiters, [task](const Waiter &waiter) { return waiter.task == task; }); // at shutdown
    if (manager.m_woken.erase(task)) {
        manager.m_requestor.removeTask(task);
        manager.releaseWaiter();
    }
}

/// Wakes the waiting task with the highest priority, or the last one of several, as its data is still in the caches.
/// The task requests a queue again, and may have to wait again. Returns false if no task is waiting.
bool CLManager::releaseWaiter()
{
    if (m_waiters.empty())
        return false;
    const auto next = std::max_element(m_waiters.rbegin(), m_waiters.rend(), [](const Waiter &a, const Waiter &b) {
        return a.list->priority() < b.list->priority();
    });
    const Waiter waiter = std::move(*next);
    m_waiters.erase(std::next(next).base());
    m_woken.insert(waiter.task);
    m_requestor.addTask(waiter.task, 0);
    waiter.list->lock();
    TMMangler::instance()->wake(waiter.list.get());
    return true;
}

void CLManager::releaseAndBlock(CommandQueue *queue, const cl::Event &event, TmTask *task, std::function<void(int)> done)
{
    const auto wait = std::make_shared<EventWait>(queue, std::move(done));
    {
        const std::lock_guard lock(m_mutex);
        ++queue->users;
    }
    // Without the lock, as the callback may run at once on this thread if the event is complete
    auto *const forCallback = new std::shared_ptr<EventWait>(wait);
    if (const int status = clSetEventCallback(event(), CL_COMPLETE, eventCallback, forCallback)) {
        qWarning() << "OpenCL doesn't call back:" << status;
        clFinish(queue->queue());
        eventCallback(event(), status, forCallback);
    }
    clFlush(queue->queue());
    const std::lock_guard lock(m_mutex);
    release(queue, task);
    if (wait->complete)
        return;
    wait->list = std::make_unique<TMWaitList>(nullptr);
    wait->list->lock();
    throw TMReturnStatus(TMReturnStatus::Parked, wait->list.get());
}

void CL_CALLBACK CLManager::eventCallback(cl_event, cl_int status, void *data)
{
    // Deleted last, after the lock is released, as it contains pictures and buffers
    const std::unique_ptr<std::shared_ptr<EventWait>> held(static_cast<std::shared_ptr<EventWait> *>(data));
    EventWait &wait = **held;
    if (status == CL_COMPLETE)
        ++s_manager->m_batchesDone;
    wait.done(status);
    CLManager *const manager = s_manager;
    const std::lock_guard lock(manager->m_mutex);
    --wait.queue->users;
    wait.complete = true;
    manager->releaseWaiter();
    if (wait.list) {
        wait.list->lock();
        TMMangler::instance()->wake(wait.list.get());
    }
}
