#include "ui/metaedit/keywords/CKeywordManagerWidget.h"

#include "core/application/UserPrompt.h"
#include "core/settings/Globals.h"
#include "core/settings/Preferences.h"
#include "ui/desk/Desk.h"
#include "ui/metaedit/keywords/CKeywordManager.h"
#include "ui/metaedit/keywords/CKeywordModel.h"
#include "ui/metaedit/keywords/CKeywordSetModel.h"
#include "ui/shortcuts/ShortcutSettingsEditor.h"
#include "ui/style/Icons.h"

#include <QFileDialog>
#include <QHeaderView>
#include <QPushButton>
#include <QSplitter>
#include <QToolButton>
#include <QTreeView>
#include <QVBoxLayout>

static const QString s_sizeKey = QStringLiteral("KeywordManagerWidget/size");

CKeywordManagerWidget::CKeywordManagerWidget(CKeywordManager &manager, QWidget *parent)
    : QDialog(parent)
    , m_manager(manager)
    , m_keywords(makeTree(manager.keywordModel(), QStringLiteral("keywordTreeView")))
    , m_sets(makeTree(manager.setModel(), QStringLiteral("setsTreeView")))
{
    setObjectName(QStringLiteral("KeywordManager"));
    setWindowTitle(tr("Keyword Manager"));
    auto *const panes = new QSplitter(this);
    const auto addPane = [&](QTreeView *tree) {
        auto *const pane = new QWidget(panes);
        auto *const column = new QVBoxLayout(pane);
        column->setContentsMargins({});
        column->addWidget(tree);
        auto *const buttons = new QHBoxLayout;
        column->addLayout(buttons);
        return buttons;
    };
    CKeywordModel *const keywords = manager.keywordModel();
    QHBoxLayout *buttons = addPane(m_keywords);
    const auto chosen = [this] { return m_keywords->selectionModel()->selectedRows().value(0); };
    addButton(buttons, QStringLiteral("addButton"), tr("Add Keyword"), [=] { keywords->addKeyword(chosen()); });
    addButton(buttons, QStringLiteral("addChildButton"), tr("Add Child Keyword"), [=] { keywords->addChildKeyword(chosen()); });
    addButton(buttons, QStringLiteral("removeButton"), tr("Delete Keyword"), [=, this] { keywords->removeKeywords(m_keywords->selectionModel()->selectedRows()); });
    buttons->addStretch();
    buttons = addPane(m_sets);
    addButton(buttons, QStringLiteral("addButton"), tr("Add Set"), [this] { m_manager.setModel()->addSet(); });
    addButton(buttons, QStringLiteral("removeButton"), tr("Remove Set"), [this] { m_manager.setModel()->remove(m_sets->selectionModel()->selectedRows()); });
    buttons->addStretch();

    auto *const all = new QVBoxLayout(this);
    all->addWidget(panes);
    auto *const exporting = new QPushButton(tr("Export..."), this);
    exporting->setAutoDefault(false); // Return belongs to the name being typed
    connect(exporting, &QPushButton::clicked, this, &CKeywordManagerWidget::exportKeywords);
    all->addWidget(exporting, 0, Qt::AlignLeft);

    m_keywords->hideColumn(CKeywordModel::Private);
    m_keywords->setColumnWidth(CKeywordModel::Sets, 60);
    const auto nameIt = [](QTreeView *tree) {
        return [tree](const QModelIndex &added) {
            tree->setCurrentIndex(added);
            tree->edit(added);
        };
    };
    connect(keywords, &CKeywordModel::keywordAdded, this, nameIt(m_keywords));
    connect(manager.setModel(), &CKeywordSetModel::setAdded, this, nameIt(m_sets));
    restoreExpanded();
    for (const ActionTable::Actions id : {ActionTable::Undo, ActionTable::Redo})
        if (QAction *const action = Desk::the().actions[id])
            addAction(action); // its key works here too
    resize(globals->settings.value(s_sizeKey, QSize(668, 419)).toSize().expandedTo({300, 200}));
}

QTreeView *CKeywordManagerWidget::makeTree(QAbstractItemModel *model, const QString &name)
{
    auto *const tree = new QTreeView;
    tree->setObjectName(name);
    tree->setUniformRowHeights(true); // else it measures all rows
    tree->setModel(model);
    tree->setAlternatingRowColors(Preferences::current()->altRowColor);
    tree->setSelectionMode(QAbstractItemView::ExtendedSelection);
    tree->setDragDropMode(QAbstractItemView::DragDrop);
    tree->setDefaultDropAction(Qt::MoveAction);
    tree->setEditTriggers(tree->editTriggers() | QAbstractItemView::SelectedClicked);
    tree->setItemDelegateForColumn(1, new ShortcutSettingsDelegate(tree));
    tree->header()->setStretchLastSection(false);
    tree->header()->setSectionResizeMode(0, QHeaderView::Stretch);
    tree->setColumnWidth(1, 85);
    return tree;
}

void CKeywordManagerWidget::addButton(QBoxLayout *row, const QString &icon, const QString &toolTip, const std::function<void()> &work)
{
    auto *const button = new QToolButton(this);
    button->setAutoRaise(true);
    button->setIcon(drawnIcon(icon));
    button->setToolTip(toolTip);
    connect(button, &QToolButton::clicked, this, work);
    row->addWidget(button);
}

/// From then on, what the user opens and closes is noted.
void CKeywordManagerWidget::restoreExpanded()
{
    CKeywordsController &keywords = m_manager.keywords();
    const std::function<void(const CKeyword &)> expand = [&](const CKeyword &parent) {
        for (int row = 0; row < parent.childCount(); ++row) {
            const CKeyword &keyword = *parent.child(row);
            if (keyword.isExpanded)
                m_keywords->expand(m_manager.keywordModel()->createModelIndex(&keyword));
            expand(keyword);
        }
    };
    expand(*keywords.getRoot());
    for (const NamedSet &set : keywords.sets().list())
        m_sets->setExpanded(m_manager.setModel()->indexOfSet(set.id), set.isExpanded);
    const auto noteKeyword = [this](bool isExpanded) {
        return [=, this](const QModelIndex &index) { m_manager.keywords().setExpanded(m_manager.keywordModel()->keyword(index), isExpanded); };
    };
    const auto noteSet = [this](bool isExpanded) {
        return [=, this](const QModelIndex &index) { m_manager.keywords().sets().setExpanded(m_manager.setModel()->item(index)->set, isExpanded); };
    };
    connect(m_keywords, &QTreeView::expanded, this, noteKeyword(true));
    connect(m_keywords, &QTreeView::collapsed, this, noteKeyword(false));
    connect(m_sets, &QTreeView::expanded, this, noteSet(true));
    connect(m_sets, &QTreeView::collapsed, this, noteSet(false));
}

void CKeywordManagerWidget::exportKeywords()
{
    auto *const dialog = new QFileDialog(this, tr("Save Glintmark 2 Keywords"), {}, QStringLiteral("*.xml"));
    dialog->setAttribute(Qt::WA_DeleteOnClose);
    dialog->setAcceptMode(QFileDialog::AcceptSave);
    dialog->setDefaultSuffix(QStringLiteral("xml"));
    connect(dialog, &QFileDialog::fileSelected, this, [this](const QString &path) {
        QString problem;
        if (!m_manager.keywords().saveKeywords(path, &problem))
            UserPrompt::the().warn(windowTitle(), tr("The keywords could not be exported: %1").arg(problem));
    });
    dialog->open();
}

void CKeywordManagerWidget::hideEvent(QHideEvent *event)
{
    globals->settings.setValue(s_sizeKey, size());
    QDialog::hideEvent(event);
}
