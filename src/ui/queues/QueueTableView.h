#pragma once

#include <QTableView>

class Queue;
class QueueKind;
class QueueModel;
class QueuePopupMenu;

/// A list of batch or print queues. Photos can be dropped on a queue. A double click exports the selected photos, or
/// opens the print queue. The selected queue is remembered.
class QueueTableView : public QTableView
{
    Q_OBJECT

public:
    explicit QueueTableView(const QueueKind &kind, QWidget *parent = nullptr);

    Queue *selectedItem() const;

protected:
    void dragEnterEvent(QDragEnterEvent *event) override;
    void dragMoveEvent(QDragMoveEvent *event) override;
    void dragLeaveEvent(QDragLeaveEvent *event) override;
    void dropEvent(QDropEvent *event) override;
    void contextMenuEvent(QContextMenuEvent *event) override;
    QSize sizeHint() const override;

private:
    void select(const Queue *queue, bool isRemembered);

    const QueueKind &m_kind;
    QueueModel *const m_model;
    QueuePopupMenu *const m_popupMenu;
    Queue *m_dragStartQueue = nullptr; ///< selected before photos were dragged here; may be deleted, so only compared
    bool m_isRemembering = false;
};
