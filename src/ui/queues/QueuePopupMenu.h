#pragma once

#include <QMenu>
#include <QPointer>

class BatchQueue;
class Queue;
class QueueKind;
class QueueTableView;

/// The context menu in a list of queues. On the empty area, only a new queue can be created.
class QueuePopupMenu : public QMenu
{
    Q_OBJECT

public:
    QueuePopupMenu(const QueueKind &kind, QueueTableView *view);

    void popupFor(Queue *queue, const QPoint &position);

private:
    void addBatchEntries(BatchQueue *queue);
    void addPrintEntries();
    void doSetJob();
    void doSetDir();
    void doHotKey();

    const QueueKind &m_kind;
    QueueTableView *const m_view;
    QPointer<Queue> m_queue;
};
