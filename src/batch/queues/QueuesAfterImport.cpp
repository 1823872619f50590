/*
 * Passes imported photos on to a batch queue, portion by portion. queueVersions() files each batch
 * portion under its import and asks the user when the first photos come. sendWaiting() then sends
 * one portion, and its callback starts the next. When the import has ended and nothing waits, its
 * entry is erased and the queue is told.
 */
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

void QueuesAfterImport::queueVersions(const QUuid &job, ImportSettings::QueueType type, const QString &name, const QList<HID> &entries,
                                      const std::function<void()> &then)
{
    if (type == ImportSettings::PrintQueue) {
        emit QueueHub::instance()->photosToPrint(job, name, entries);
        then(); // photos to be printed aren't kept for the next start
        return;
    }
    Import &import = m_imports[job];
    // A queue that already waits for this import goes before one that merely has the name.
    if (!import.queue)
        import.queue = QueueHub::instance()->batchQueueOfImport(job);
    if (!import.queue)
        import.queue = QueueHub::instance()->batchQueueNamed(name);
    // A call without photos marks the end of the import.
    if (entries.isEmpty())
        import.hasEnded = true;
    else
        import.waiting += {entries, then};
    // The state changes before the question is asked, so a portion that arrives meanwhile is just
    // stored: it doesn't ask again, and sendWaiting() returns at once.
    if (import.state == Import::New && !import.waiting.isEmpty()) {
        import.state = Import::Asking;
        const QPointer<BatchQueue> queue = import.queue;
        BatchQueue::Answers answers{queue ? queue->lastJobName : QString(), queue ? queue->dstDir : QString()};
        // Temporary queues take the photos without a question.
        const bool isAnswered = queue && (queue->isTempQueue || queue->prompt(answers));
        if (!queue)
            UserPrompt::instance().warn(BatchQueue::tr("Import"), BatchQueue::tr("The batch %1 that should receive the photos does not exist. The "
                                                                            "photos were only imported.").arg(name));
        // Other imports may have been added to the map while the user was asked, so `import` may be invalid
        m_imports[job].answers = answers;
        // Refused also covers a missing queue. The portions are then still worked off, so that
        // their `then` functions run.
        m_imports[job].state = isAnswered ? Import::Answered : Import::Refused;
        if (isAnswered)
            queue->awaitImport(job);
    }
    sendWaiting(job);
}

void QueuesAfterImport::sendWaiting(const QUuid &job)
{
    const auto import = m_imports.find(job);
    // Called after each portion and each answer, so it has to return while the user is being asked
    // or a portion is on its way.
    if (import == m_imports.end() || import->state == Import::Asking || import->isSending)
        return;
    const QPointer<BatchQueue> queue = import->queue;
    if (!import->waiting.isEmpty()) {
        const Portion portion = import->waiting.takeFirst();
        // Captures copies, as it may run after this function has returned. The entry is looked up
        // again because the map may have changed by then. isSending is reset after `then`, so a
        // call from there can't start a second portion.
        const auto isSent = [=, this](int) {
            portion.then();
            if (const auto known = m_imports.find(job); known != m_imports.end())
                known->isSending = false;
            sendWaiting(job);
        };
        import->isSending = true;
        // Without a willing queue, the callback is called directly and goes on to the next
        // portion.
        if (queue && import->state == Import::Answered)
            queue->send(portion.entries, import->answers, isSent, job);
        else
            isSent(0);
    } else if (import->hasEnded) {
        // Erased first, so that importEnded() finds this import closed. `queue` is a copy and
        // outlives the entry.
        m_imports.erase(import);
        if (queue)
            queue->importEnded(job);
    }
}
