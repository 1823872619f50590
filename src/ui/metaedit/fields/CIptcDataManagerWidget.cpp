#include "ui/metaedit/fields/CIptcDataManagerWidget.h"

#include "ui/metaedit/fields/CIptcDataManager.h"
#include "ui/metaedit/fields/CIptcDataModel.h"
#include "ui/metaedit/fields/CIptcDataSetModel.h"

#include <QTreeView>

CIptcDataManagerWidget::CIptcDataManagerWidget(CIptcDataManager &manager, QWidget *parent)
    : SetManagerWindow(QStringLiteral("IptcManagerWidget"), {511, 411}, parent)
{
    setObjectName(QStringLiteral("IptcDataManager"));
    setWindowTitle(tr("Metadata Set Manager"));
    QTreeView *const fields = makeTree(new CIptcDataModel(this));
    fields->setDragDropMode(QAbstractItemView::DragOnly);
    fields->setRootIsDecorated(false);
    addPane(fields);
    QTreeView *const sets = addSets(manager.sets(), *manager.setModel(), tr("Add a new Set"), tr("Remove selected items"));
    // An alternative to dragging: adds an activated field to the current set.
    connect(fields, &QTreeView::activated, this, [=, &manager](const QModelIndex &field) {
        if (sets->currentIndex().isValid())
            manager.setModel()->addEntries(manager.setModel()->item(sets->currentIndex())->set, {u';' + field.data(CIptcDataModel::FieldRole).toString()});
    });
}
