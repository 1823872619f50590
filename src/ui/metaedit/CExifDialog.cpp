/*
 * Shows the metadata fields in a list and returns the chosen ones when the dialog is accepted, by
 * button or by double click. The list belongs to the dialog, so one dialog can be run several
 * times.
 */
#include "ui/metaedit/CExifDialog.h"

#include "ui/metaedit/fields/CIptcDataModel.h"
#include "ui/widgets/ClosingButtons.h"

#include <QListView>
#include <QVBoxLayout>

CExifDialog::CExifDialog(QWidget *parent)
    : QDialog(parent)
    , m_list(new QListView(this))
{
    setWindowTitle(tr("Metadata"));
    m_list->setModel(new CIptcDataModel(this));
    m_list->setSelectionMode(QAbstractItemView::ExtendedSelection);
    QDialogButtonBox *const buttons = closingButtons(this);
    connect(m_list, &QListView::doubleClicked, this, &QDialog::accept);
    auto *const all = new QVBoxLayout(this);
    all->addWidget(m_list);
    all->addWidget(buttons);
    resize(300, 400);
}

QStringList CExifDialog::getExifProperties()
{
    // Removes what was chosen in an earlier run.
    m_list->clearSelection();
    if (exec() != Accepted)
        return {};
    QModelIndexList chosen = m_list->selectionModel()->selectedIndexes();
    // The selection model promises no order. Sorted indexes give the fields in the order of the
    // list.
    std::sort(chosen.begin(), chosen.end());
    QStringList fields;
    for (const QModelIndex &field : std::as_const(chosen))
        fields += field.data(CIptcDataModel::FieldRole).toString();
    return fields;
}
