#include "ui/widgets/ContainerTree.h"

#include "ui/desk/ContainerPanel.h"
#include "ui/style/PlainToolTip.h"

#include <QApplication>
#include <QHeaderView>
#include <QHoverEvent>
#include <QScrollArea>
#include <QScrollBar>
#include <QTimer>
#include <QToolTip>

namespace {

class ChoosingSelection : public QItemSelectionModel
{
public:
    ChoosingSelection(QAbstractItemModel *model, ContainerChoice &choice, QObject *parent)
        : QItemSelectionModel(model, parent)
        , m_choice(choice)
    {
    }

    using QItemSelectionModel::select;
    void select(const QItemSelection &selection, SelectionFlags flags) override
    {
        if (isSilent) {
            QItemSelectionModel::select(selection, flags);
            return;
        }
        QItemSelection result = flags & Clear ? QItemSelection() : this->selection();
        result.merge(selection, flags);
        const auto rows = [](const QItemSelection &selected) {
            QSet<QModelIndex> chosen; // also those that can't be chosen any more, which indexes() leaves out
            for (const QItemSelectionRange &range : selected)
                for (int row = range.top(); row <= range.bottom(); ++row)
                    chosen += range.model()->index(row, 0, range.parent());
            return chosen;
        };
        if (rows(result) == rows(this->selection()))
            return;
        emit m_choice.aboutToChange();
        QItemSelectionModel::select(selection, flags);
        emit m_choice.changed(QApplication::keyboardModifiers() == Qt::ControlModifier);
    }

    bool isSilent = false;

private:
    ContainerChoice &m_choice;
};

}

ContainerTree::ContainerTree(QWidget *parent) : QTreeView(parent)
{
    setHeaderHidden(true);
    setFrameShape(NoFrame);
    setSelectionMode(ExtendedSelection);
    setUniformRowHeights(true);
    setTextElideMode(Qt::ElideMiddle); // names differ at their ends, where counts stand too
    setHorizontalScrollBarPolicy(Qt::ScrollBarAlwaysOff);
    connect(this, &QTreeView::expanded, this, &ContainerTree::updateGeometry);
    connect(this, &QTreeView::collapsed, this, &ContainerTree::updateGeometry);
}

void ContainerTree::setModel(QAbstractItemModel *model)
{
    QTreeView::setModel(model);
    setSelectionModel(new ChoosingSelection(model, *m_choice, this));
    connect(model, &QAbstractItemModel::rowsRemoved, this, &ContainerTree::updateGeometry);
}

void ContainerTree::selectSilently(const QItemSelection &selection)
{
    auto *const own = static_cast<ChoosingSelection *>(selectionModel());
    own->isSilent = true;
    own->select(selection, QItemSelectionModel::ClearAndSelect);
    if (!selection.isEmpty())
        own->setCurrentIndex(selection.first().topLeft(), QItemSelectionModel::NoUpdate);
    own->isSilent = false;
}

void ContainerTree::selectSilently(const QModelIndexList &rows)
{
    QItemSelection selection;
    for (const QModelIndex &row : rows)
        selection.select(row, row);
    selectSilently(selection);
}

QSize ContainerTree::sizeHint() const
{
    int rows = 0;
    const QModelIndex first = model() ? model()->index(0, 0) : QModelIndex();
    for (QModelIndex row = first; row.isValid(); row = indexBelow(row))
        ++rows;
    return {QTreeView::sizeHint().width(), first.isValid() ? (rows + 1) * rowHeight(first) : 0};
}

void ContainerTree::scrollTo(const QModelIndex &index, ScrollHint hint)
{
    QTreeView::scrollTo(index, hint);
    if (hasFocus())
        showRow(index, false); // what the user clicks at doesn't move away
}

void ContainerTree::expandAbove(const QModelIndex &row)
{
    for (QModelIndex above = row.parent(); above.isValid(); above = above.parent())
        expand(above);
}

void ContainerTree::showRow(const QModelIndex &index, bool withOthers)
{
    m_rowToShow = index;
    m_showsOthers = withOthers;
    showWaitingRow();
}

void ContainerTree::showWaitingRow()
{
    if (!m_rowToShow.isValid())
        return;
    QTimer::singleShot(0, this, [this] { // once the panel has its new height, too
        if (!m_rowToShow.isValid() || !isVisible())
            return;
        const QRect place = visualRect(m_rowToShow);
        for (QWidget *above = parentWidget(); above; above = above->parentWidget()) {
            if (auto *const area = qobject_cast<QScrollArea *>(above)) {
                const int margin = m_showsOthers ? area->viewport()->height() / 3 : place.height();
                if (std::min(place.bottom() + margin, sizeHint().height() - place.height()) > viewport()->height())
                    return; // it grows yet
                m_rowToShow = QModelIndex();
                area->ensureVisible(area->horizontalScrollBar()->value(), viewport()->mapTo(area->widget(), place.center()).y(), 0, margin);
                return;
            }
        }
    });
}

void ContainerTree::tellDrop(const QString &what)
{
    QToolTip::showText(QCursor::pos(), plainToolTip(what), this);
}

QString ContainerTree::filesDropped(bool isMove, const QString &target)
{
    return (isMove ? tr("Moves the files on the disk to \"%1\".") : tr("Copies the files on the disk to \"%1\".")).arg(target);
}

QString ContainerTree::folderDropped(const QString &target) { return tr("Moves the folder on the disk to \"%1\".").arg(target); }

/// The style lightens the row under the pointer. Of a row that can't be chosen it would lighten only the place of the arrow.
bool ContainerTree::viewportEvent(QEvent *event)
{
    if (event->type() == QEvent::HoverEnter || event->type() == QEvent::HoverMove) {
        const auto *const hover = static_cast<QHoverEvent *>(event);
        const QModelIndex row = indexAt(hover->position().toPoint());
        if (row.isValid() && !(row.flags() & Qt::ItemIsEnabled)) {
            QHoverEvent leave(QEvent::HoverLeave, hover->position(), hover->globalPosition(), hover->oldPosF());
            return QTreeView::viewportEvent(&leave);
        }
    }
    return QTreeView::viewportEvent(event);
}

void ContainerTree::dragLeaveEvent(QDragLeaveEvent *event)
{
    QTreeView::dragLeaveEvent(event);
    tellDrop({});
}

void ContainerTree::showEvent(QShowEvent *event)
{
    QTreeView::showEvent(event);
    showWaitingRow();
}

void ContainerTree::resizeEvent(QResizeEvent *event)
{
    QTreeView::resizeEvent(event);
    showWaitingRow();
}

/// Where one row is always selected, a neighbour would take the place of one that goes: nobody has chosen that.
void ContainerTree::rowsAboutToBeRemoved(const QModelIndex &parent, int start, int end)
{
    const SelectionMode mode = selectionMode();
    setSelectionMode(ExtendedSelection);
    QTreeView::rowsAboutToBeRemoved(parent, start, end);
    setSelectionMode(mode);
}

void ContainerTree::rowsInserted(const QModelIndex &parent, int start, int end)
{
    QTreeView::rowsInserted(parent, start, end);
    updateGeometry();
}
