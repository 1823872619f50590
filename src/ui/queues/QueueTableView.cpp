#include "ui/queues/QueueTableView.h"

#include "Commands/selection/SelectionList.h"
#include "batch/queues/Queue.h"
#include "batch/queues/QueueHub.h"
#include "core/settings/Globals.h"
#include "ui/queues/QueueKind.h"
#include "ui/queues/QueueModel.h"
#include "ui/queues/QueuePopupMenu.h"
#include "ui/style/GlintmarkStyle.h"
#include "ui/widgets/EmptyHint.h"

#include <QContextMenuEvent>
#include <QDropEvent>
#include <QHeaderView>

QueueTableView::QueueTableView(const QueueKind &kind, QWidget *parent)
    : QTableView(parent), m_kind(kind), m_model(new QueueModel(kind, this)), m_popupMenu(new QueuePopupMenu(kind, this))
{
    setModel(m_model);
    setItemDelegate(new QueueTableViewDelegate(this));
    setFrameShape(QFrame::NoFrame);
    setShowGrid(false);
    setSelectionBehavior(SelectRows);
    setSelectionMode(SingleSelection);
    setEditTriggers(SelectedClicked | EditKeyPressed);
    setHorizontalScrollBarPolicy(Qt::ScrollBarAlwaysOff);
    setAcceptDrops(true);
    verticalHeader()->hide();
    verticalHeader()->setSectionResizeMode(QHeaderView::Fixed); // so that progress doesn't measure rows
    verticalHeader()->setMinimumSectionSize(1);
    verticalHeader()->setDefaultSectionSize(fontMetrics().lineSpacing() + 6);
    horizontalHeader()->hide();
    horizontalHeader()->setSectionResizeMode(QueueModel::HotkeyColumn, QHeaderView::ResizeToContents);
    horizontalHeader()->setStretchLastSection(true);
    showWhileEmpty(this, tr("To create a batch, right-click here. Then drop photos on it."));

    connect(m_model, &QueueModel::renameItem, this, [this](Queue *queue, const QString &name) { m_kind.rename(queue, name); });
    connect(this, &QTableView::activated, this, [this](const QModelIndex &index) {
        if (Queue *const queue = m_model->queueForRow(index.row()))
            m_kind.activate(queue);
    });
    connect(selectionModel(), &QItemSelectionModel::selectionChanged, this, [this] {
        if (const Queue *const queue = selectedItem(); queue && m_isRemembering)
            globals->settings.setValue(m_kind.selectedKey(), queue->name());
    });
    const auto selectLast = [this] { select(m_model->queueForName(globals->settings.value(m_kind.selectedKey()).toString()), false); };
    connect(m_model, &QAbstractItemModel::rowsInserted, this, [this, selectLast](const QModelIndex &, int, int row) {
        QueueHub::instance()->isLoading ? selectLast() : select(m_model->queueForRow(row), true);
        updateGeometry();
    });
    connect(m_model, &QAbstractItemModel::rowsRemoved, this, &QueueTableView::updateGeometry);

    selectLast();
    m_isRemembering = true;
}

QSize QueueTableView::sizeHint() const { return {200, std::max(4, m_model->rowCount() + 1) * verticalHeader()->defaultSectionSize()}; }

Queue *QueueTableView::selectedItem() const
{
    const QModelIndexList rows = selectionModel()->selectedRows();
    return rows.isEmpty() ? nullptr : m_model->queueForRow(rows.first().row());
}

void QueueTableView::select(const Queue *queue, bool isRemembered)
{
    const int row = m_model->rowOf(queue);
    const bool wasRemembering = std::exchange(m_isRemembering, isRemembered && m_isRemembering);
    row < 0 ? clearSelection() : selectRow(row);
    if (row >= 0)
        scrollTo(m_model->index(row, 0));
    m_isRemembering = wasRemembering;
}

void QueueTableView::contextMenuEvent(QContextMenuEvent *event)
{
    const QModelIndex index = event->reason() == QContextMenuEvent::Keyboard ? currentIndex() : indexAt(event->pos());
    m_popupMenu->popupFor(index.isValid() ? m_model->queueForRow(index.row()) : nullptr, event->globalPos());
}

// --- Photos from the browser

void QueueTableView::dragEnterEvent(QDragEnterEvent *event)
{
    m_dragStartQueue = selectedItem();
    event->setAccepted(qobject_cast<const SelectionMime *>(event->mimeData()));
}

void QueueTableView::dragMoveEvent(QDragMoveEvent *event)
{
    const QModelIndex index = indexAt(event->position().toPoint());
    if (!index.isValid() || !qobject_cast<const SelectionMime *>(event->mimeData())) {
        event->ignore();
        return;
    }
    select(m_model->queueForRow(index.row()), false);
    event->setDropAction(Qt::CopyAction);
    event->accept();
}

void QueueTableView::dragLeaveEvent(QDragLeaveEvent *) { select(std::exchange(m_dragStartQueue, nullptr), false); }

void QueueTableView::dropEvent(QDropEvent *event)
{
    const QModelIndex index = indexAt(event->position().toPoint());
    const auto *const photos = qobject_cast<const SelectionMime *>(event->mimeData());
    if (!index.isValid() || !photos)
        return;
    event->setDropAction(Qt::CopyAction);
    event->accept();
    const QList<HID> entries = SelectionList::entriesOf(photos->selection().selectedList());
    select(std::exchange(m_dragStartQueue, nullptr), false);
    // Asks the user after the drag has ended
    QMetaObject::invokeMethod(this, [this, queue = QPointer<Queue>(m_model->queueForRow(index.row())), entries] {
        if (queue)
            m_kind.send(queue, entries);
    }, Qt::QueuedConnection);
}
