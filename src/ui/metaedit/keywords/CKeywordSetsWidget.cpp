#include "ui/metaedit/keywords/CKeywordSetsWidget.h"

#include "core/settings/Preferences.h"
#include "ui/metaedit/keywords/CKeywordManager.h"
#include "ui/metaedit/keywords/CKeywordSetModel.h"
#include "ui/widgets/EmptyHint.h"
#include "ui/widgets/fields/TextComboBox.h"
#include "ui/widgets/toolbox/DWidget.h"

#include <QGuiApplication>
#include <QHeaderView>
#include <QPushButton>
#include <QTreeView>
#include <QVBoxLayout>

CKeywordSetsWidget::CKeywordSetsWidget(QWidget *parent)
    : QWidget(parent)
    , m_tree(new QTreeView(this))
    , m_sets(new TextComboBox(this))
{
    CKeywordManager &manager = CKeywordManager::instance();
    m_sets->setMinimumContentsLength(11);
    m_sets->setSizeAdjustPolicy(QComboBox::AdjustToMinimumContentsLengthWithIcon);
    m_sets->setMaxVisibleItems(11);
    m_tree->setUniformRowHeights(true);
    m_tree->setModel(manager.setModel());
    m_tree->setAlternatingRowColors(Preferences::current()->altRowColor);
    m_tree->setSelectionMode(QAbstractItemView::NoSelection); // keywords are only clicked
    m_tree->setFocusPolicy(Qt::NoFocus);
    m_tree->setEditTriggers(QAbstractItemView::NoEditTriggers);
    m_tree->setRootIsDecorated(false);
    m_tree->setIndentation(5);
    m_tree->setHorizontalScrollBarPolicy(Qt::ScrollBarAlwaysOff);
    m_tree->setHeaderHidden(true);
    m_tree->header()->setStretchLastSection(false);
    m_tree->header()->setSectionResizeMode(0, QHeaderView::Stretch);
    m_tree->header()->setSectionResizeMode(1, QHeaderView::ResizeToContents);
    showWhileEmpty(m_tree, tr("For keywords that you often need: a click on one gives it to the selected photos. To make a set of them, click Manage..."));
    auto *const manage = new QPushButton(tr("Manage..."), this);

    auto *const all = new QVBoxLayout(this);
    all->setContentsMargins({});
    all->setSpacing(2);
    all->addWidget(m_sets);
    all->addWidget(m_tree);
    all->addWidget(manage, 0, Qt::AlignRight);

    connect(manage, &QPushButton::clicked, &manager, &CKeywordManager::showView);
    connect(m_sets, &QComboBox::currentIndexChanged, this, &CKeywordSetsWidget::showSet);
    connect(m_tree, &QTreeView::clicked, this, [this](const QModelIndex &index) {
        const NamedSetItem *const item = CKeywordManager::instance().setModel()->item(index);
        if (index.isValid() && !item->path.isEmpty())
            CKeywordManager::applyKeywords((QGuiApplication::keyboardModifiers() & Qt::ControlModifier ? QStringLiteral("-") : QString()) + item->path.mid(1));
    });
    connect(&manager, &CKeywordManager::setChosen, this, &CKeywordSetsWidget::activateSet);
    connect(&manager.keywords().sets(), &NamedSets::changed, this, &CKeywordSetsWidget::updateMenu);
    updateMenu();
}

/// Keeps the shown set, even if its position has changed.
void CKeywordSetsWidget::updateMenu()
{
    if (!m_sets)
        return;
    const int shown = m_sets->currentData().toInt();
    const QSignalBlocker blocker(m_sets);
    m_sets->clear();
    for (const NamedSet &set : CKeywordManager::instance().keywords().sets().list())
        m_sets->addItem(set.name, set.id);
    m_sets->setCurrentIndex(qMax(0, m_sets->findData(shown)));
    m_sets->setEnabled(m_sets->count() > 0);
    showSet();
}

void CKeywordSetsWidget::showSet()
{
    const QModelIndex set = CKeywordManager::instance().setModel()->indexOfSet(m_sets->currentData().toInt());
    if (m_tree->rootIndex() != set)
        m_tree->setRootIndex(set);
}

void CKeywordSetsWidget::activateSet(int id)
{
    if (m_sets && m_sets->findData(id) >= 0)
        m_sets->setCurrentIndex(m_sets->findData(id));
}

void CKeywordSetsWidget::showEvent(QShowEvent *event)
{
    QWidget::showEvent(event);
    if (std::exchange(m_isPlaced, true))
        return;
    QWidget *section = parentWidget();
    while (section && !qobject_cast<DWidget *>(section))
        section = section->parentWidget();
    if (section)
        static_cast<DWidget *>(section)->setTitleWidget(m_sets);
}
