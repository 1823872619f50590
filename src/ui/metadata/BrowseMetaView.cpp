/*
 * Shows the metadata tree and keeps a selection that may be set before its rows exist. Forced
 * values are kept in m_waiting, their parents are expanded, and each insertion of rows starts
 * another attempt. Until all rows are found, selected() answers from the waiting list, so callers
 * get the whole selection at any time.
 */
#include "ui/metadata/BrowseMetaView.h"

#include "ui/metadata/BrowseDisplayDelegate.h"
#include "ui/metadata/MetaDataModel.h"

BrowseMetaView::BrowseMetaView(QWidget *parent)
    : ContainerTree(parent)
    , m_delegate(new BrowseDisplayDelegate(this))
{
    setItemDelegate(m_delegate);
    setAccessibleName(QCoreApplication::translate("BrowseMetaWidget", "Metadata Browser"));
}

void BrowseMetaView::setModel(MetaDataModel *model)
{
    m_model = model;
    ContainerTree::setModel(model);
    connect(this, &QTreeView::expanded, model, &MetaDataModel::activateIndex);
    connect(this, &QTreeView::collapsed, model, &MetaDataModel::deactivateIndex);
    // Queued, so that rows are expanded and selected after the model has finished the insertion.
    connect(model, &MetaDataModel::rowsInserted, this, &BrowseMetaView::selectWaiting, Qt::QueuedConnection);
    // The selection model belongs to the model set above, so this connection has to come after it.
    connect(selectionModel(), &QItemSelectionModel::selectionChanged, this, [this] {
        if (!selectionModel()->selection().isEmpty())
            m_waiting.clear(); // the user has selected something else
    });
}

QList<BrowseMetaView::Selected> BrowseMetaView::selected() const
{
    if (!m_waiting.isEmpty())
        return m_waiting;
    QList<Selected> selected;
    for (const QModelIndex &index : selectionModel()->selectedIndexes()) {
        const BrowseItem *const item = m_model->item(index);
        selected.append({{item->parent->path, item->name}, item->path, item->FullDisplayName()});
    }
    return selected;
}

void BrowseMetaView::forceSelection(const QList<Selected> &values)
{
    selectSilently(QItemSelection());
    m_waiting = values;
    selectWaiting();
}

/// Expands the rows of a path that exist already. The others may be inserted then.
void BrowseMetaView::openTo(const QString &path)
{
    // The search starts at 1 to skip the leading ";". For ";EXIF;Lens;50 mm" it expands ";EXIF"
    // and ";EXIF;Lens", but not the value itself.
    for (qsizetype end = path.indexOf(u';', 1); end > 0; end = path.indexOf(u';', end + 1))
        if (const QModelIndex above = m_model->index(path.first(end)); above.isValid())
            expand(above);
}

void BrowseMetaView::selectWaiting()
{
    if (m_waiting.isEmpty())
        return;
    // A copy, so the loop and the last line don't depend on m_waiting staying the same while rows
    // are expanded and selected.
    const QList<Selected> values = m_waiting;
    QModelIndexList rows;
    for (const Selected &one : values) {
        openTo(one.path);
        if (const QModelIndex row = m_model->index(one.path); row.isValid())
            rows += row;
    }
    selectSilently(rows);
    // The list is kept whole while a row is missing. If 2 of 3 rows are found, all 3 values stay,
    // and the next attempt selects the 2 again along with the third.
    m_waiting = rows.size() == values.size() ? QList<Selected>() : values;
}

void BrowseMetaView::setPathsInPlay(const QSet<QString> &paths)
{
    m_delegate->inPlayPaths = paths;
    viewport()->update();
}
