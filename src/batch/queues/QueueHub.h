#pragma once

#include <QObject>
#include <QPointer>

class BatchQueue;
class Queue;
struct HID;
class QUuid;

/// Owns all queues, and notifies lists and menus of changes. GUI thread only.
class QueueHub : public QObject
{
    Q_OBJECT

public:
    static QueueHub *instance();
    static void destroy();

    /// Includes built-in and temporary queues, which lists don't show: see BatchQueue::isExcluded().
    const QList<BatchQueue *> &batchQueues() const { return m_batchQueues; }
    /// Queues of other kinds.
    const QList<Queue *> &otherQueues() const { return m_otherQueues; }
    /// Takes ownership of the queue, and emits added().
    void add(Queue *queue);
    /// True while existing queues are loaded from the user's folder. Otherwise, added queues are new.
    bool isLoading = false;
    /// Emits removed(), and deletes the queue.
    void remove(Queue *queue);

    Queue *queueOfFile(const QString &file) const;
    BatchQueue *batchQueueNamed(const QString &name) const;
    /// Returns the queue that waits for photos of an import.
    BatchQueue *batchQueueOfImport(const QUuid &import) const;
    /// Returns the name, or if another queue of that kind has it, one with "_1" and so on.
    QString freeName(const QString &name, const Queue *like) const;

signals:
    void added(Queue *queue);
    /// Emitted before the queue is deleted.
    void removed(Queue *queue);
    /// Emitted when the queue's name, hotkey, counts or photos have changed.
    void changed(Queue *queue);
    /// Emitted when an import has photos for a print queue. Without entries, it has ended.
    void photosToPrint(const QUuid &importJob, const QString &queue, const QList<HID> &entries);

private:
    template <class> friend class Sole;
    QueueHub() = default;
    ~QueueHub() override;

    QList<BatchQueue *> m_batchQueues;
    QList<Queue *> m_otherQueues;
};
