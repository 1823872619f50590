/*
 * Registers queues in two lists, one for batch queues and one for the other kinds, and finds them
 * by file, name or awaited import. Receivers of added() can already find the queue in its list.
 * Receivers of removed() no longer find it, but the object still exists.
 */
#include "batch/queues/QueueHub.h"

#include "batch/queues/BatchQueue.h"
#include "core/application/Sole.h"

static Sole<QueueHub> s_hub;

QueueHub *QueueHub::instance() { return s_hub.get(); }

void QueueHub::destroy() { s_hub.destroy(); }

QueueHub::~QueueHub()
{
    // The members are emptied before the queues are deleted, so that code which runs in a
    // destructor and asks the hub doesn't meet dangling pointers.
    qDeleteAll(std::exchange(m_batchQueues, {}));
    qDeleteAll(std::exchange(m_otherQueues, {}));
}

void QueueHub::add(Queue *queue)
{
    if (auto *batch = qobject_cast<BatchQueue *>(queue))
        m_batchQueues += batch;
    else
        m_otherQueues += queue;
    emit added(queue);
}

void QueueHub::remove(Queue *queue)
{
    // For other kinds the cast gives null, which isn't in the first list, so the second is tried.
    // An unknown queue is neither reported nor deleted.
    if (!m_batchQueues.removeOne(qobject_cast<BatchQueue *>(queue)) && !m_otherQueues.removeOne(queue))
        return;
    emit removed(queue);
    queue->deleteLater(); // the queue itself may have called this function
}

Queue *QueueHub::queueOfFile(const QString &file) const
{
    // Queues without a file have an empty path, and an empty `file` mustn't find one of them.
    const auto hasFile = [&file](const Queue *queue) { return !file.isEmpty() && queue->filePath() == file; };
    if (const auto found = std::ranges::find_if(m_batchQueues, hasFile); found != m_batchQueues.end())
        return *found;
    const auto found = std::ranges::find_if(m_otherQueues, hasFile);
    return found == m_otherQueues.end() ? nullptr : *found;
}

BatchQueue *QueueHub::batchQueueNamed(const QString &name) const
{
    const auto found = std::ranges::find_if(m_batchQueues, [&name](const BatchQueue *queue) {
        return !BatchQueue::isExcluded(queue) && !queue->isTempQueue && (queue->name() == name || queue->hasName(name));
    });
    return found == m_batchQueues.end() ? nullptr : *found;
}

BatchQueue *QueueHub::batchQueueOfImport(const QUuid &import) const
{
    const auto found = std::ranges::find_if(m_batchQueues, [&import](const BatchQueue *queue) { return queue->awaits(import); });
    return found == m_batchQueues.end() ? nullptr : *found;
}

// Names have to be unique among queues with the same loader. `like` tells the kind, must not be
// null, and is itself skipped, so a queue can keep its own name. If "Proof" and "Proof_1" are
// taken, the result is "Proof_2".
QString QueueHub::freeName(const QString &name, const Queue *like) const
{
    const auto isTaken = [&](const QString &wanted) {
        const auto hasIt = [&](const Queue *queue) {
            return queue != like && queue->loader() == like->loader() && (queue->name() == wanted || queue->hasName(wanted));
        };
        return std::ranges::any_of(m_batchQueues, hasIt) || std::ranges::any_of(m_otherQueues, hasIt);
    };
    QString free = name;
    for (int number = 1; isTaken(free); ++number)
        free = name + u'_' + QString::number(number);
    return free;
}
