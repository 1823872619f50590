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

/// Reports to a ContainerChoice when the user changes the selection.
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
            QSet<QModelIndex> chosen; // includes rows that can no longer be selected, which indexes() omits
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
    setTextElideMode(Qt::ElideMiddle); // the end has to be visible, as names often differ there, and counts follow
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
        showRow(index, false); // without rows around it, so that a clicked row doesn't move away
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
    QTimer::singleShot(0, this, [this] { // waits until the panel has its new height, too
        if (!m_rowToShow.isValid() || !isVisible())
            return;
        const QRect place = visualRect(m_rowToShow);
        for (QWidget *above = parentWidget(); above; above = above->parentWidget()) {
            if (auto *const area = qobject_cast<QScrollArea *>(above)) {
                const int margin = m_showsOthers ? area->viewport()->height() / 3 : place.height();
                if (std::min(place.bottom() + margin, sizeHint().height() - place.height()) > viewport()->height())
                    return; // the tree is still growing
                m_rowToShow = QModelIndex();
                area->ensureVisible(area->horizontalScrollBar()->value(), viewport()->mapTo(area->widget(), place.center()).y(), 0, margin);
                return;
            }
        }
    });
}

void ContainerTree::showDropHint(const QString &what)
{
    QToolTip::showText(QCursor::pos(), plainToolTip(what), this);
}

QString ContainerTree::filesDropped(bool isMove, const QString &target)
{
    return (isMove ? tr("Moves the files on the disk to \"%1\".") : tr("Copies the files on the disk to \"%1\".")).arg(target);
}

QString ContainerTree::folderDropped(const QString &target) { return tr("Moves the folder on the disk to \"%1\".").arg(target); }

/// Hides the pointer from the style while it is over a disabled row. Only the arrow of such a row would be highlighted.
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

void ContainerTree::dragMoveEvent(QDragMoveEvent *event)
{
    QTreeView::dragMoveEvent(event);
    m_rowOfHint = indexAt(event->position().toPoint());
}

/// False if another row has come under the pointer since the last drop hint, for example because an import has inserted
/// folders.
bool ContainerTree::isAsHinted(const QDropEvent *event) const { return m_rowOfHint == indexAt(event->position().toPoint()); }

void ContainerTree::dragLeaveEvent(QDragLeaveEvent *event)
{
    QTreeView::dragLeaveEvent(event);
    showDropHint({});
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

/// In single selection mode, Qt selects a neighbour of a removed row, which would count as the user's choice. So this
/// function switches the mode meanwhile.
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
