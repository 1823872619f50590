#include "ui/metaedit/sets/SetManagerWindow.h"

#include "core/settings/Globals.h"
#include "core/settings/Preferences.h"
#include "ui/desk/Desk.h"
#include "ui/metaedit/sets/NamedSetModel.h"
#include "ui/style/Icons.h"

#include <QHeaderView>
#include <QShortcut>
#include <QSplitter>
#include <QToolButton>
#include <QTreeView>
#include <QVBoxLayout>

SetManagerWindow::SetManagerWindow(const QString &settingsGroup, QSize size, QWidget *parent)
    : QDialog(parent)
    , m_sizeKey(settingsGroup + QLatin1String("/size"))
    , m_panes(new QSplitter(this))
{
    (new QVBoxLayout(this))->addWidget(m_panes);
    for (const ActionTable::Actions id : {ActionTable::Undo, ActionTable::Redo})
        if (QAction *const action = Desk::instance().actions[id])
            addAction(action); // its shortcut also works in this window
    resize(globals->settings.value(m_sizeKey, size).toSize().expandedTo({300, 200}));
}

QTreeView *SetManagerWindow::makeTree(QAbstractItemModel *model)
{
    auto *const tree = new QTreeView;
    tree->setUniformRowHeights(true); // otherwise, the tree measures all rows
    tree->setModel(model);
    tree->setAlternatingRowColors(Preferences::current()->altRowColor);
    tree->setSelectionMode(QAbstractItemView::ExtendedSelection);
    tree->setDragDropMode(QAbstractItemView::DragDrop);
    tree->setDefaultDropAction(Qt::MoveAction);
    tree->setEditTriggers(tree->editTriggers() | QAbstractItemView::SelectedClicked);
    tree->header()->setStretchLastSection(false);
    tree->header()->setSectionResizeMode(0, QHeaderView::Stretch);
    return tree;
}

QBoxLayout *SetManagerWindow::addPane(QTreeView *tree)
{
    auto *const pane = new QWidget(m_panes);
    auto *const column = new QVBoxLayout(pane);
    column->setContentsMargins({});
    column->addWidget(tree);
    auto *const buttons = new QHBoxLayout;
    buttons->addStretch();
    buttons->addStrut(26); // all trees have the same height
    column->addLayout(buttons);
    return buttons;
}

void SetManagerWindow::addButton(QBoxLayout *row, const QString &icon, const QString &toolTip, const std::function<void()> &work)
{
    auto *const button = new QToolButton(this);
    button->setAutoRaise(true);
    button->setIcon(drawnIcon(icon));
    button->setToolTip(toolTip);
    connect(button, &QToolButton::clicked, this, work);
    row->insertWidget(row->count() - 1, button);
}

void SetManagerWindow::addRemoval(QBoxLayout *row, QTreeView *tree, const QString &toolTip, const std::function<void()> &work)
{
    addButton(row, QStringLiteral("removeButton"), toolTip, work);
    auto *const key = new QShortcut(QKeySequence::Delete, tree);
    key->setContext(Qt::WidgetShortcut); // doesn't work while a name is being typed
    connect(key, &QShortcut::activated, this, work);
}

void SetManagerWindow::beginEdit(QTreeView *tree, const QModelIndex &added)
{
    tree->setCurrentIndex(added);
    tree->edit(added);
}

QTreeView *SetManagerWindow::addSets(NamedSets &sets, NamedSetModel &model, const QString &addTip, const QString &removeTip)
{
    QTreeView *const tree = makeTree(&model);
    QBoxLayout *const buttons = addPane(tree);
    addButton(buttons, QStringLiteral("addButton"), addTip, [&model] { model.addSet(); });
    addRemoval(buttons, tree, removeTip, [&model, tree] { model.removeSets(tree->selectionModel()->selectedRows()); });
    connect(&model, &NamedSetModel::setAdded, tree, [tree](const QModelIndex &set) { beginEdit(tree, set); });
    for (const NamedSet &set : sets.list())
        tree->setExpanded(model.indexOfSet(set.id), set.isExpanded);
    // Show the user what was dropped.
    connect(&model, &QAbstractItemModel::rowsInserted, tree, [tree](const QModelIndex &set) { tree->expand(set); });
    connect(tree, &QTreeView::expanded, tree, [&](const QModelIndex &index) { sets.setExpanded(model.item(index)->set, true); });
    connect(tree, &QTreeView::collapsed, tree, [&](const QModelIndex &index) { sets.setExpanded(model.item(index)->set, false); });
    return tree;
}

void SetManagerWindow::hideEvent(QHideEvent *event)
{
    for (QTreeView *const tree : findChildren<QTreeView *>())
        tree->setCurrentIndex({}); // stores the shortcut that was pressed last
    globals->settings.setValue(m_sizeKey, size());
    QDialog::hideEvent(event);
}
