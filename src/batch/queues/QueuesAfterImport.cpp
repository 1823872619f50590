#include "batch/queues/QueuesAfterImport.h"

#include "batch/queues/QueueHub.h"
#include "catalog/jobs/PreviewManager.h"
#include "core/application/UserPrompt.h"

void QueuesAfterImport::install()
{
    static QueuesAfterImport after;
    set(&after);
}

void QueuesAfterImport::previewsQueued() { PreviewManager::instance()->itemAdded(); }

/// The temporary queue that was made for the import, or else the queue of that name.
static BatchQueue *queueFor(const QUuid &job, const QString &name)
{
    for (BatchQueue *queue : QueueHub::instance()->batchQueues())
        if (queue->importJob == job)
            return queue;
    return QueueHub::instance()->batchQueueNamed(name);
}

void QueuesAfterImport::queueVersions(const QUuid &job, ImportSettings::QueueType type, const QString &name, const QList<HID> &entries)
{
    if (type == ImportSettings::PrintQueue) {
        emit QueueHub::instance()->photosToPrint(job, name, entries);
        return;
    }
    if (!m_imports.contains(job))
        m_imports[job].queue = queueFor(job, name);
    Import &import = m_imports[job];
    import.waiting += entries;
    import.hasEnded |= entries.isEmpty();
    if (import.state == Import::New && !import.waiting.isEmpty()) {
        import.state = Import::Asking;
        const QPointer<BatchQueue> queue = import.queue;
        BatchQueue::Answers answers{queue ? queue->lastJobName : QString(), queue ? queue->dstDir : QString()};
        const bool isAnswered = queue && (queue->isTempQueue || queue->prompt(answers));
        if (!queue)
            UserPrompt::instance().warn(BatchQueue::tr("Import"), BatchQueue::tr("The batch %1 that should receive the photos does not exist. The "
                                                                            "photos were only imported.").arg(name));
        // While the user was asked, other imports may have been added to the map: so `import` may point nowhere
        m_imports[job].answers = answers;
        m_imports[job].state = isAnswered ? Import::Answered : Import::Refused;
    }
    sendWaiting(job);
}

void QueuesAfterImport::sendWaiting(const QUuid &job)
{
    const auto import = m_imports.find(job);
    if (import == m_imports.end() || import->state == Import::Asking)
        return;
    const QList<HID> entries = std::exchange(import->waiting, {});
    const QPointer<BatchQueue> queue = import->queue;
    if (queue && import->state == Import::Answered && !entries.isEmpty())
        queue->send(entries, import->answers);
    if (!import->hasEnded)
        return;
    m_imports.erase(import);
    if (queue && queue->importJob == job)
        queue->importEnded();
}
