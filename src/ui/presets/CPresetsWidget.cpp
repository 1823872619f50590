#include "ui/presets/CPresetsWidget.h"

#include "Commands/Commander.h"
#include "core/settings/Preferences.h"
#include "ui/desk/Desk.h"
#include "ui/dialogs/presets/CPresetsDataModel.h"
#include "ui/dialogs/settings/CSettingsTreeDialog.h"
#include "ui/style/Icons.h"
#include "ui/style/PlainToolTip.h"
#include "ui/widgets/EmptyHint.h"
#include "ui/widgets/LeftClicks.h"
#include "ui/widgets/fields/TextComboBox.h"

#include <QBoxLayout>
#include <QHeaderView>
#include <QKeyEvent>
#include <QPushButton>
#include <QResizeEvent>
#include <QScopedValueRollback>
#include <QToolButton>
#include <QTreeView>

static QToolButton *newSmallButton(const char *icon, const QString &toolTip, QWidget *parent)
{
    auto *const button = new QToolButton(parent);
    button->setAutoRaise(true);
    button->setIcon(drawnIcon(QLatin1String(icon)));
    button->setFixedSize(18, 18);
    button->setToolTip(toolTip);
    button->setFocusPolicy(Qt::NoFocus);
    return button;
}

static int shownRows(const QTreeView &tree)
{
    int count = 0;
    for (QModelIndex row = tree.model()->index(0, 0); row.isValid(); row = tree.indexBelow(row))
        ++count;
    return count;
}

CPresetsWidget::CPresetsWidget(QWidget *parent) : QWidget(parent), m_model(new CPresetsDataModel(this)), m_tree(new QTreeView(this))
{
    m_tree->setModel(m_model);
    m_tree->setFrameShape(QFrame::NoFrame);
    m_tree->setAlternatingRowColors(Preferences::current()->altRowColor);
    m_tree->setDragDropMode(QTreeView::InternalMove);
    m_tree->header()->setStretchLastSection(false);
    m_tree->header()->setSectionResizeMode(0, QHeaderView::Stretch);
    m_tree->header()->resizeSection(1, 50);
    showWhileEmpty(m_tree, CPresetsDataModel::hint());
    new LeftClicks(m_tree);

    auto *const column = new QVBoxLayout(this);
    column->setContentsMargins(0, 0, 0, 0);
    column->addWidget(m_tree, 1);
    createButtons();
    createTitle();

    connect(m_tree->selectionModel(), &QItemSelectionModel::selectionChanged, this, &CPresetsWidget::treeSelectionChanged);
    connect(m_tree, &QTreeView::expanded, this, [this](const QModelIndex &folder) { m_model->controller().setItemExpanded(CPresetsDataModel::itemAt(folder), true); });
    connect(m_tree, &QTreeView::collapsed, this, [this](const QModelIndex &folder) { m_model->controller().setItemExpanded(CPresetsDataModel::itemAt(folder), false); });
    connect(&m_model->controller(), &CPresetsController::menuUpdated, this, &CPresetsWidget::menuUpdated);
    connect(m_model, &CPresetsDataModel::modelReset, this, &CPresetsWidget::expandPresets);
    for (const auto change : {&CPresetsDataModel::rowsInserted, &CPresetsDataModel::rowsRemoved})
        connect(m_model, change, this, &CPresetsWidget::fitTree);
    connect(m_model, &CPresetsDataModel::modelReset, this, &CPresetsWidget::fitTree);
    for (const auto change : {&QTreeView::expanded, &QTreeView::collapsed})
        connect(m_tree, change, this, &CPresetsWidget::fitTree);
    connect(Commander::the(), &Commander::hotnessChanged, this, &CPresetsWidget::deselect);
    connect(Commander::the(), &Commander::undoTextChanged, this, [this](const QString &step) {
        if (!m_applied.isEmpty() && !step.contains(m_applied))
            deselect();
    });
    setManageMode(false);
    menuUpdated();
    expandPresets();
}

CPresetsWidget::~CPresetsWidget()
{
    if (m_title && !m_title->parent())
        delete m_title;
}

void CPresetsWidget::createTitle()
{
    m_title = new QWidget;
    m_favourites = new TextComboBox(m_title);
    m_favourites->setMinimumContentsLength(13);
    m_favourites->setMinimumWidth(50);
    m_favourites->setSizeAdjustPolicy(QComboBox::AdjustToMinimumContentsLengthWithIcon);
    m_favourites->setMaxVisibleItems(11);
    m_favourites->setAccessibleName(tr("My Favorites"));
    auto *const add = newSmallButton("addButtonMuted", tr("Add Preset"), m_title);
    auto *const row = new QHBoxLayout(m_title);
    row->setContentsMargins(0, 0, 0, 0);
    row->setSpacing(7);
    row->addWidget(m_favourites);
    row->addWidget(add);
    connect(m_favourites, &QComboBox::activated, this, &CPresetsWidget::comboSelectionChanged);
    connect(add, &QToolButton::clicked, this, [this] { CSettingsTreeDialog::afterTyping(this, [this] { addPresetDialog(); }); });
}

void CPresetsWidget::createButtons()
{
    auto *const row = new QHBoxLayout;
    row->setSpacing(5);
    const auto add = [&](const char *icon, const QString &toolTip, const auto &work) {
        QToolButton *const button = newSmallButton(icon, toolTip, this);
        row->addWidget(button);
        connect(button, &QToolButton::clicked, this, work);
        m_manageButtons << button;
    };
    add("addFolder", tr("Add Folder"), [this] { addFolder(); });
    add("removeButtonMuted", tr("Delete"), [this] { removeSelected(); });
    add("view", tr("View preset settings"), [this] { viewSelected(); });
    row->addStretch(1);
    m_manage = new QPushButton(this);
    m_manage->setCheckable(true);
    m_manage->setFocusPolicy(Qt::NoFocus);
    m_manage->setToolTip(tr("Allows you to delete and organize presets by creating folders."));
    row->addWidget(m_manage);
    static_cast<QVBoxLayout *>(layout())->addLayout(row);
    connect(m_manage, &QPushButton::toggled, this, [this](bool isOn) {
        setManageMode(isOn);
        m_model->controller().reloadPresets(); // files may have been added or removed
    });
}

void CPresetsWidget::addedToDWidget(DWidget *section)
{
    section->setTitleWidget(m_title);
}

// --- Applying presets

void CPresetsWidget::apply(CPresetsItem *preset)
{
    if (!preset->settings())
        return;
    m_applied = preset->displayName();
    m_model->controller().postSettingsChange(preset, Desk::instance().targets());
}

void CPresetsWidget::treeSelectionChanged(const QItemSelection &selected)
{
    const QModelIndexList chosen = selected.indexes(); // doesn't contain folders
    if (m_isIgnoringSelection || m_manage->isChecked() || chosen.isEmpty())
        return;
    CPresetsItem *const preset = CPresetsDataModel::itemAt(chosen.first());
    m_favourites->setCurrentIndex(int(m_model->controller().menuItems().indexOf(preset)) + 1);
    apply(preset);
}

void CPresetsWidget::comboSelectionChanged(int entry)
{
    CPresetsItem *const preset = m_model->controller().menuItems().value(entry - 1);
    if (!preset)
        return;
    {
        const QScopedValueRollback ignoring(m_isIgnoringSelection, true);
        m_tree->selectionModel()->setCurrentIndex(m_model->createModelIndex(preset), QItemSelectionModel::ClearAndSelect | QItemSelectionModel::Rows);
    }
    if (!m_manage->isChecked())
        apply(preset);
}

void CPresetsWidget::deselect()
{
    m_applied.clear();
    if (m_manage->isChecked())
        return;
    const QScopedValueRollback ignoring(m_isIgnoringSelection, true);
    m_tree->selectionModel()->clear();
    if (m_title)
        m_favourites->setCurrentIndex(0);
}

void CPresetsWidget::menuUpdated()
{
    if (!m_title)
        return;
    const int current = m_favourites->currentIndex();
    m_favourites->clear();
    m_favourites->addItem(tr("My Favorites"));
    for (const CPresetsItem *const preset : m_model->controller().menuItems()) {
        m_favourites->addItem(preset->displayName());
        m_favourites->setItemData(m_favourites->count() - 1, plainToolTip(preset->displayName()), Qt::ToolTipRole);
    }
    m_favourites->setCurrentIndex(current > 0 && current < m_favourites->count() ? current : 0);
}

/// Makes the tree only as high as its presets or its hint, because there are other tools below it.
void CPresetsWidget::fitTree()
{
    constexpr int margins = 8, usual = 120;
    const QRect room(0, 0, width() - 2 * margins, 1000);
    int needed = m_tree->fontMetrics().boundingRect(room, Qt::TextWordWrap, CPresetsDataModel::hint()).height() + margins;
    if (m_manage->isChecked())
        needed = QWIDGETSIZE_MAX; // leaves room to drop presets
    else if (const int presets = shownRows(*m_tree))
        needed = qMax(needed, presets * m_tree->sizeHintForRow(0) + margins);
    m_tree->setMinimumHeight(qMin(needed, usual));
    m_tree->setMaximumHeight(needed);
}

void CPresetsWidget::resizeEvent(QResizeEvent *event)
{
    QWidget::resizeEvent(event);
    if (event->size().width() != event->oldSize().width())
        fitTree();
}

void CPresetsWidget::expandPresets()
{
    const QSignalBlocker blocker(m_tree);
    for (int row = 0; row < m_model->rowCount(); ++row) {
        const QModelIndex folder = m_model->index(row, 0);
        m_tree->setExpanded(folder, CPresetsDataModel::itemAt(folder)->isExpanded);
    }
}

// --- Managing presets

void CPresetsWidget::setManageMode(bool isOn)
{
    m_manage->setText(isOn ? tr("Done") : tr("Manage"));
    m_model->setManageMode(isOn);
    m_tree->setHeaderHidden(!isOn);
    m_tree->setColumnHidden(1, !isOn);
    m_tree->setSelectionMode(isOn ? QTreeView::ExtendedSelection : QTreeView::SingleSelection);
    m_tree->setEditTriggers(isOn ? QTreeView::SelectedClicked | QTreeView::EditKeyPressed : QTreeView::NoEditTriggers);
    m_tree->setFocusPolicy(isOn ? Qt::StrongFocus : Qt::TabFocus); // after a click, the next arrow key is for the photos
    for (QToolButton *const button : std::as_const(m_manageButtons))
        button->setVisible(isOn);
    fitTree();
    if (!isOn)
        deselect();
}

/// Adds a folder, and lets the user name it.
void CPresetsWidget::addFolder()
{
    CPresetsController &presets = m_model->controller();
    const QModelIndex folder = m_model->createModelIndex(presets.findItem(presets.addFolder()));
    if (!folder.isValid())
        return;
    m_tree->setCurrentIndex(folder);
    m_tree->edit(folder);
}

void CPresetsWidget::keyPressEvent(QKeyEvent *event)
{
    if (event->key() == Qt::Key_Delete && m_manage->isChecked())
        removeSelected();
    else
        QWidget::keyPressEvent(event);
}

void CPresetsWidget::removeSelected()
{
    QList<CPresetsItem *> items;
    for (const QModelIndex &row : m_tree->selectionModel()->selectedRows())
        items << CPresetsDataModel::itemAt(row);
    m_model->controller().remove(items);
}

void CPresetsWidget::viewSelected()
{
    const QModelIndexList rows = m_tree->selectionModel()->selectedRows();
    CPresetsItem *const preset = rows.isEmpty() ? nullptr : CPresetsDataModel::itemAt(rows.first());
    if (!preset || !preset->settings())
        return;
    auto *const dialog = new CSettingsTreeDialog(window(), true);
    dialog->setAttribute(Qt::WA_DeleteOnClose);
    dialog->viewOnlyMode(*preset->settings());
    dialog->filename(preset->displayName());
    dialog->open();
}

/// Creates a preset beside the selected one, or in the selected folder.
void CPresetsWidget::addPresetDialog()
{
    if (!Desk::instance().photo.settings())
        return;
    CPresetsController &presets = m_model->controller();
    const QModelIndex current = m_tree->currentIndex();
    const CPresetsItem *const selected = current.isValid() ? CPresetsDataModel::itemAt(current) : presets.getPresetsRoot();
    const QString folder = (selected->isFolder ? selected : selected->parent)->relativePath();
    auto *const dialog = new CSettingsTreeDialog(window(), true);
    dialog->setAttribute(Qt::WA_DeleteOnClose);
    dialog->filename(presets.freeName(tr("Untitled"), presets.findItem(folder)));
    dialog->setNameRule([&presets, folder](const QString &name) { return presets.problemOfName(name, presets.findItem(folder)); });
    connect(dialog, &QDialog::accepted, this, [this, dialog, folder] {
        CPresetsController &presets = m_model->controller();
        if (presets.addSettings(dialog->copyEnabledSettings(), dialog->filename(), presets.findItem(folder)).isEmpty())
            Commander::the()->showMessage(tr("The preset could not be saved."), 5.0, true);
    });
    dialog->open();
}
