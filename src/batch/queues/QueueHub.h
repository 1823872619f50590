#pragma once

#include <QObject>
#include <QPointer>

class BatchQueue;
class Queue;
struct HID;
class QUuid;

/// Knows all queues, and tells lists and menus of them. Belongs to the GUI thread.
class QueueHub : public QObject
{
    Q_OBJECT

public:
    static QueueHub *instance();
    static void destroy();

    /// Built-in and temporary ones too, which lists leave out: see BatchQueue::isExcluded().
    const QList<BatchQueue *> &batchQueues() const { return m_batchQueues; }
    /// Of other kinds.
    const QList<Queue *> &otherQueues() const { return m_otherQueues; }
    /// Takes the queue over, and says that it is there.
    void add(Queue *queue);
    /// While this is true, those that are added stood in the user's folder: he hasn't made them just now.
    bool isLoading = false;
    /// Says that the queue goes, and deletes it.
    void remove(Queue *queue);

    Queue *queueOfFile(const QString &file) const;
    BatchQueue *batchQueueNamed(const QString &name) const;
    /// The queue that waits for photos of an import.
    BatchQueue *batchQueueOfImport(const QUuid &import) const;
    /// The name, or with "_1" and so on one that no other queue of that kind has.
    QString freeName(const QString &name, const Queue *like) const;

signals:
    void added(Queue *queue);
    /// The queue is about to be deleted, but still whole.
    void removed(Queue *queue);
    /// The queue has another name, hotkey or counts, or its photos have changed.
    void changed(Queue *queue);
    /// An import has photos for a print queue; none: it has ended.
    void photosToPrint(const QUuid &importJob, const QString &queue, const QList<HID> &entries);

private:
    template <class> friend class Sole;
    QueueHub() = default;
    ~QueueHub() override;

    QList<BatchQueue *> m_batchQueues;
    QList<Queue *> m_otherQueues;
};
