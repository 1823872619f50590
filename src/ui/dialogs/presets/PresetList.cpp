#include "ui/dialogs/presets/PresetList.h"

#include "core/settings/Preferences.h"
#include "ui/dialogs/presets/CPresetsDataModel.h"
#include "ui/style/Icons.h"
#include "ui/widgets/ClosingButtons.h"
#include "ui/widgets/EmptyHint.h"

#include <QBoxLayout>
#include <QDialog>
#include <QListWidget>
#include <QPushButton>
#include <QToolButton>

SimplePresetsView::SimplePresetsView(QWidget *parent) : QTreeView(parent)
{
    setModel(new CPresetsDataModel(this));
    setEditTriggers(NoEditTriggers);
    setAlternatingRowColors(Preferences::current()->altRowColor);
    setHeaderHidden(true);
    hideColumn(1);
    expandAll();
    showWhileEmpty(this, CPresetsDataModel::hint());
}

CPresetsItem *SimplePresetsView::selectedItem() const
{
    const QModelIndexList selected = selectionModel()->selectedRows();
    return selected.isEmpty() ? nullptr : CPresetsDataModel::itemAt(selected.first());
}

PresetList::PresetList(QWidget *parent) : QWidget(parent), m_list(new QListWidget(this))
{
    auto *const row = new QHBoxLayout(this);
    row->setContentsMargins(0, 0, 0, 0);
    row->addWidget(m_list, 1);
    auto *const buttons = new QVBoxLayout;
    const auto addButton = [&](const char *icon, const QString &toolTip, void (PresetList::*work)()) {
        auto *const button = new QToolButton(this);
        button->setAutoRaise(true);
        button->setIcon(drawnIcon(QLatin1String(icon)));
        button->setToolTip(toolTip);
        buttons->addWidget(button);
        connect(button, &QToolButton::clicked, this, work);
    };
    addButton("addButton", tr("Add Preset"), &PresetList::choose);
    addButton("removeButton", tr("Remove Selected Preset"), &PresetList::removeSelected);
    buttons->addStretch(1);
    row->addLayout(buttons);
    m_list->setSelectionMode(QListWidget::ExtendedSelection);
    connect(m_list, &QListWidget::itemDoubleClicked, this, &PresetList::removeSelected);
}

QStringList PresetList::presets() const
{
    QStringList paths;
    for (int i = 0; i < m_list->count(); ++i)
        paths << m_list->item(i)->data(Qt::UserRole).toString();
    return paths;
}

void PresetList::setPresets(const QStringList &paths)
{
    m_list->clear();
    const std::shared_ptr<CPresetsController> presets = CPresetsController::instance();
    for (const QString &path : paths)
        if (const CPresetsItem *const preset = presets->findItem(path); preset && !preset->isFolder)
            addItem(*preset);
}

void PresetList::addItem(const CPresetsItem &preset)
{
    auto *const entry = new QListWidgetItem(preset.displayName(), m_list);
    entry->setData(Qt::UserRole, preset.relativePath());
}

void PresetList::choose()
{
    auto *const dialog = new QDialog(this);
    dialog->setAttribute(Qt::WA_DeleteOnClose);
    dialog->setWindowTitle(tr("Presets"));
    auto *const column = new QVBoxLayout(dialog);
    auto *const view = new SimplePresetsView(dialog);
    QDialogButtonBox *const buttons = closingButtons(dialog);
    column->addWidget(view);
    column->addWidget(buttons);
    QPushButton *const ok = buttons->button(QDialogButtonBox::Ok);
    ok->setEnabled(false);
    connect(view->selectionModel(), &QItemSelectionModel::selectionChanged, ok, [ok, view] { ok->setEnabled(view->selectedItem()); });
    connect(view, &QTreeView::doubleClicked, ok, &QPushButton::click);
    connect(dialog, &QDialog::accepted, this, [this, view] {
        if (const CPresetsItem *const preset = view->selectedItem())
            addItem(*preset);
    });
    dialog->open();
}

void PresetList::removeSelected()
{
    qDeleteAll(m_list->selectedItems());
}
