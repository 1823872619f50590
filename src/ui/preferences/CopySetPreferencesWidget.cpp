#include "ui/preferences/CopySetPreferencesWidget.h"

#include "Commands/Commander.h"
#include "settings/files/CopySetDataModel.h"
#include "ui/dialogs/settings/CSettingsTreeDialog.h"
#include "ui/preferences/FreeText.h"
#include "ui/shortcuts/CopySets.h"
#include "ui/shortcuts/ShortcutSettingsEditor.h"

#include <QHeaderView>
#include <QPushButton>
#include <QSortFilterProxyModel>
#include <QTreeView>
#include <QVBoxLayout>

CopySetPreferencesWidget::CopySetPreferencesWidget(QWidget *parent)
    : PreferencePane(parent)
    , m_controller(CopySets::controller())
    , m_model(std::make_unique<CopySetDataModel>(m_controller))
    , m_sorted(new QSortFilterProxyModel(this))
    , m_view(new QTreeView)
{
    for (int number = 0; m_controller && number < m_controller->count(); ++number) {
        m_copySets += new CopySetData;
        m_controller->getData(number)->copy(m_copySets.last());
    }
    if (m_controller)
        m_controller->setEditList(&m_copySets); // these copies now decide which shortcuts are taken
    m_model->addList(&m_copySets);
    connect(m_model.get(), &QAbstractItemModel::dataChanged, this, [this] { m_isChanged = true; });

    auto *const column = new QVBoxLayout(addGroup(tr("Copy Sets"), 1));
    m_sorted->setSourceModel(m_model.get());
    m_view->setObjectName(QStringLiteral("copySetSettingsView"));
    m_view->setModel(m_sorted);
    ShortcutSettingsDelegate::installIn(m_view);
    m_view->header()->setSectionResizeMode(0, QHeaderView::Stretch);
    column->addWidget(m_view);
    QBoxLayout *const buttons = addButtonRow(column);
    addButton(buttons, tr("Add New..."), [this] { add(); })->setEnabled(m_controller != nullptr);
    m_edit = addButton(buttons, tr("Edit Current..."), [this] { edit(); });
    m_remove = addButton(buttons, tr("Remove Current"), [this] { removeCurrent(); });
    connect(m_view->selectionModel(), &QItemSelectionModel::currentChanged, this, &CopySetPreferencesWidget::enableButtons);
    connect(m_view, &QTreeView::doubleClicked, this, [this](const QModelIndex &index) {
        if (index.column() == 0)
            edit();
    });
    enableButtons();
}

CopySetPreferencesWidget::~CopySetPreferencesWidget()
{
    if (m_controller)
        m_controller->setEditList(nullptr);
    qDeleteAll(m_copySets);
}

CopySetData *CopySetPreferencesWidget::current() const
{
    const QModelIndex index = m_sorted->mapToSource(m_view->currentIndex());
    return index.isValid() ? m_copySets.value(index.row()) : nullptr;
}

void CopySetPreferencesWidget::enableButtons()
{
    m_edit->setEnabled(current());
    m_remove->setEnabled(current());
}

bool CopySetPreferencesWidget::ask(CopySetData *copySet)
{
    CSettingsTreeDialog dialog(window(), true);
    dialog.copySetMode(*copySet->settings, copySet->layers);
    dialog.filename(copySet->name);
    if (dialog.exec() != QDialog::Accepted)
        return false;
    QStringList others;
    for (const CopySetData *const other : std::as_const(m_copySets)) {
        if (other != copySet)
            others += other->name;
    }
    copySet->settings = std::make_unique<Settings>(dialog.copyEnabledSettings());
    copySet->layers = dialog.copySetSelectedLayer();
    copySet->name = copySet->displayName = freeText(dialog.filename(), others);
    copySet->modified = m_isChanged = true;
    return true;
}

void CopySetPreferencesWidget::add()
{
    auto copySet = std::make_unique<CopySetData>();
    copySet->name = tr("Copy Set");
    copySet->settings = Commander::the()->copySettingsFromClipboard();
    if (!copySet->settings)
        copySet->settings = std::make_unique<Settings>(Settings::withMainLayer());
    if (!ask(copySet.get()))
        return;
    m_model->beginInsert(int(m_copySets.size()), int(m_copySets.size()));
    m_copySets += copySet.release();
    m_model->endInsert();
}

void CopySetPreferencesWidget::edit()
{
    if (CopySetData *const copySet = current(); copySet && ask(copySet))
        m_model->dataChanged(copySet, copySet);
}

void CopySetPreferencesWidget::removeCurrent()
{
    CopySetData *const copySet = current();
    if (!copySet)
        return;
    m_model->beginRemove(copySet);
    m_copySets.removeOne(copySet);
    m_model->endRemove();
    delete copySet;
    m_isChanged = true;
    enableButtons();
}

void CopySetPreferencesWidget::saveSettings()
{
    m_view->setCurrentIndex({}); // stores the text that is being typed
    for (CopySetData *const copySet : std::as_const(m_copySets))
        m_isChanged |= std::exchange(copySet->modified, false); // an action may have taken its shortcut
    if (!std::exchange(m_isChanged, false))
        return;
    m_controller->setEditList(nullptr);
    QList<CopySetData *> copies;
    for (const CopySetData *const copySet : std::as_const(m_copySets)) {
        copies += new CopySetData;
        copySet->copy(copies.last());
    }
    m_controller->addList(copies);
    m_controller->setEditList(&m_copySets);
}
