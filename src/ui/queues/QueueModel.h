#pragma once

#include <QAbstractTableModel>
#include <QStyledItemDelegate>

class Queue;
class QueueKind;

/// The queues of one kind: their shortcuts, and their names with the progress.
class QueueModel : public QAbstractTableModel
{
    Q_OBJECT

public:
    enum Column { HotkeyColumn, NameColumn, ColumnCount };

    QueueModel(const QueueKind &kind, QObject *parent);

    int rowCount(const QModelIndex &parent = {}) const override { return parent.isValid() ? 0 : int(m_queues.size()); }
    int columnCount(const QModelIndex & = {}) const override { return ColumnCount; }
    QVariant data(const QModelIndex &index, int role) const override;
    Qt::ItemFlags flags(const QModelIndex &index) const override;
    /// Doesn't rename the queue itself, but emits renameItem().
    bool setData(const QModelIndex &index, const QVariant &value, int role) override;

    Queue *queueForRow(int row) const { return m_queues.value(row); }
    int rowOf(const Queue *queue) const { return int(m_queues.indexOf(queue)); }
    Queue *queueForName(const QString &name) const;

signals:
    /// Emitted when the user has entered another name.
    void renameItem(Queue *queue, const QString &name);

private:
    void itemAdded(Queue *queue);
    void itemRemoved(Queue *queue);
    void itemUpdated(Queue *queue);
    static QString nameWithProgress(const Queue &queue);

    const QueueKind &m_kind;
    QList<Queue *> m_queues;
};

/// Only accepts valid file names. Rows are as high as one line of text.
class QueueTableViewDelegate : public QStyledItemDelegate
{
    Q_OBJECT

public:
    using QStyledItemDelegate::QStyledItemDelegate;

    QWidget *createEditor(QWidget *parent, const QStyleOptionViewItem &option, const QModelIndex &index) const override;
    void setEditorData(QWidget *editor, const QModelIndex &index) const override;
    QSize sizeHint(const QStyleOptionViewItem &option, const QModelIndex &index) const override;
};
