#include "ui/queues/QueueModel.h"

#include "batch/queues/QueueHub.h"
#include "batch/queues/Queue.h"
#include "ui/queues/QueueKind.h"

#include <QLineEdit>
#include <QRegularExpressionValidator>

QueueModel::QueueModel(const QueueKind &kind, QObject *parent) : QAbstractTableModel(parent), m_kind(kind), m_queues(kind.queues())
{
    const QueueHub *const hub = QueueHub::instance();
    connect(hub, &QueueHub::added, this, &QueueModel::itemAdded);
    connect(hub, &QueueHub::removed, this, &QueueModel::itemRemoved);
    connect(hub, &QueueHub::changed, this, &QueueModel::itemUpdated);
}

QString QueueModel::nameWithProgress(const Queue &queue)
{
    const int left = queue.totalCount() + queue.activeCount();
    return left > 0 ? queue.name() + tr(" (%1 of %2)").arg(queue.completedCount()).arg(left + queue.completedCount()) : queue.name();
}

QVariant QueueModel::data(const QModelIndex &index, int role) const
{
    if (!index.isValid() || (role != Qt::DisplayRole && role != Qt::EditRole))
        return {};
    const Queue &queue = *m_queues[index.row()];
    if (index.column() == HotkeyColumn)
        return queue.hotkey.toString(QKeySequence::NativeText);
    return role == Qt::EditRole ? queue.name() : nameWithProgress(queue);
}

Qt::ItemFlags QueueModel::flags(const QModelIndex &index) const
{
    const Qt::ItemFlags flags = QAbstractTableModel::flags(index);
    return !index.isValid() ? flags : index.column() == NameColumn ? flags | Qt::ItemIsEditable | Qt::ItemIsDropEnabled : flags | Qt::ItemIsDropEnabled;
}

bool QueueModel::setData(const QModelIndex &index, const QVariant &value, int)
{
    if (!index.isValid())
        return false;
    Queue *const queue = m_queues[index.row()];
    if (const QString name = value.toString().trimmed(); !name.isEmpty() && name != queue->name())
        emit renameItem(queue, name);
    return true;
}

Queue *QueueModel::queueForName(const QString &name) const
{
    const auto found = std::ranges::find(m_queues, name, &Queue::name);
    return found == m_queues.end() ? nullptr : *found;
}

void QueueModel::itemAdded(Queue *queue)
{
    if (!m_kind.isListed(queue) || m_queues.contains(queue))
        return;
    beginInsertRows({}, rowCount(), rowCount());
    m_queues += queue;
    endInsertRows();
}

void QueueModel::itemRemoved(Queue *queue)
{
    const int row = rowOf(queue);
    if (row < 0)
        return;
    beginRemoveRows({}, row, row);
    m_queues.removeAt(row);
    endRemoveRows();
}

void QueueModel::itemUpdated(Queue *queue)
{
    if (const int row = rowOf(queue); row >= 0)
        emit dataChanged(index(row, HotkeyColumn), index(row, NameColumn));
}

// --- Editing in place

QWidget *QueueTableViewDelegate::createEditor(QWidget *parent, const QStyleOptionViewItem &option, const QModelIndex &index) const
{
    QWidget *const editor = QStyledItemDelegate::createEditor(parent, option, index);
    if (auto *const line = qobject_cast<QLineEdit *>(editor)) {
        static const QRegularExpression plainName(QStringLiteral("^[^\\s/\\\\][^/\\\\]*$"));
        line->setValidator(new QRegularExpressionValidator(plainName, line));
    }
    return editor;
}

/// Sets the text only when the editor opens. Otherwise an active queue's progress would replace what the user types.
void QueueTableViewDelegate::setEditorData(QWidget *editor, const QModelIndex &index) const
{
    const auto *const line = qobject_cast<const QLineEdit *>(editor);
    if (!line || (line->text().isEmpty() && !line->isModified()))
        QStyledItemDelegate::setEditorData(editor, index);
}

QSize QueueTableViewDelegate::sizeHint(const QStyleOptionViewItem &option, const QModelIndex &index) const
{
    return index.isValid() ? QSize(QStyledItemDelegate::sizeHint(option, index).width(), option.fontMetrics.lineSpacing()) : QSize();
}
