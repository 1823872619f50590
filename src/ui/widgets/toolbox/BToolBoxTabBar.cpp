/*
 * Runs the tab strip with two sets of tabs: m_allTabs holds all that were ever added, while the
 * tab bar holds just the visible ones. A tab carries its page index as tab data, so its position
 * may shift when others come and go. showTab(), hideTab() and a change of tab by the user all lead
 * to currentTabChanged(), which names the page rather than the position. The button takes its
 * action from the global action table and passes its trigger on as discloseTriggered().
 */
#include "ui/widgets/toolbox/BToolBoxTabBar.h"

#include "core/settings/Preferences.h"
#include "ui/desk/Desk.h"
#include "ui/style/Icons.h"

#include <QEvent>
#include <QTabBar>
#include <QToolButton>
#include <QVBoxLayout>

BToolBoxTabBar::BToolBoxTabBar(QWidget *parent)
    : QFrame(parent)
    , m_button(new QToolButton(this))
    , m_tabs(new QTabBar(this))
    , m_pinned(new QTabBar(this))
{
    setObjectName(QStringLiteral("btoolbox_tabbar"));
    setSizePolicy(QSizePolicy::Fixed, QSizePolicy::Preferred);
    setFixedWidth(27); // the button, a margin of 2 on both sides, and the line beside the panel

    m_button->setAutoRaise(true);
    m_button->setIconSize(QSize(20, 20));
    m_tabs->setObjectName(QStringLiteral("tabbar_tabs"));
    m_tabs->setUsesScrollButtons(true);
    m_tabs->setElideMode(Qt::ElideRight);
    m_tabs->setExpanding(false);
    m_tabs->setDrawBase(false);
    m_pinned->setObjectName(QStringLiteral("tabbar_pinned"));
    m_pinned->setDrawBase(false);
    m_pinned->addTab(tr("Pinned"));

    auto *column = new QVBoxLayout(this);
    column->setContentsMargins(0, 2, 0, 0);
    column->addWidget(m_button);
    column->addWidget(m_pinned);
    column->addWidget(m_tabs, 1);
    setLeftPosition(false);

    connect(m_button, &QToolButton::triggered, this, &BToolBoxTabBar::discloseTriggered);
    connect(m_tabs, &QTabBar::currentChanged, this, &BToolBoxTabBar::tellCurrentTab);
    m_tabs->installEventFilter(this);
    hidePinnedTab();
}

void BToolBoxTabBar::setLeftPosition(bool isLeft)
{
    m_isLeft = isLeft;
    setCollapseButtonObjectName();
    setCollapseButtonAction();

    const auto shape = isLeft ? QTabBar::RoundedWest : QTabBar::RoundedEast;
    m_pinned->setShape(shape);
    // Comes after setShape(), since the height of an upright tab depends on the length of its
    // text.
    m_pinned->setFixedHeight(m_pinned->tabRect(0).height() + 20);
    m_tabs->setShape(shape);
    m_tabs->setSizePolicy(QSizePolicy::Fixed, QSizePolicy::Expanding);
    for (QWidget *part : {static_cast<QWidget *>(m_button), static_cast<QWidget *>(m_pinned), static_cast<QWidget *>(m_tabs)})
        layout()->setAlignment(part, isLeft ? Qt::AlignRight : Qt::AlignLeft);
    setCollapseButtonIcon();
}

void BToolBoxTabBar::setCollapseButtonObjectName()
{
    m_button->setObjectName(m_isLeft ? QStringLiteral("LeftBToolBoxDiscloseButton") : QStringLiteral("RightBToolBoxDiscloseButton"));
}

void BToolBoxTabBar::setCollapseButtonAction()
{
    // The earlier action has to be let go first, or its changes would still call
    // setCollapseButtonIcon().
    if (m_action) {
        m_button->removeAction(m_action);
        m_action->disconnect(this);
    }
    m_action = Desk::instance().actions[m_isLeft ? ActionTable::ToggleLeftPanel : ActionTable::ToggleRightPanel];
    if (m_action) {
        m_button->setDefaultAction(m_action);
        // Whenever the action changes, the button takes the action's icon, so set the right one again.
        connect(m_action, &QAction::changed, this, &BToolBoxTabBar::setCollapseButtonIcon);
    }
}

void BToolBoxTabBar::setCollapseButtonIcon()
{
    // The icon shows the way the panel will move: an open left panel and a collapsed right one get
    // the slide to the left, the other two cases the slide to the right.
    m_button->setIcon(drawnIcon(m_isLeft == m_isCollapsed ? QStringLiteral("palette-slide-right") : QStringLiteral("palette-slide-left")));
}

void BToolBoxTabBar::setCollapsed(bool isCollapsed)
{
    m_isCollapsed = isCollapsed;
    setCollapseButtonIcon();
}

void BToolBoxTabBar::addTab(const QString &name, int pageIndex)
{
    m_allTabs += {pageIndex, name};
    showTab(pageIndex);
}

BToolBoxTabBar::Tab BToolBoxTabBar::tabDataForPageIndex(int pageIndex) const
{
    for (const Tab &tab : m_allTabs) {
        if (tab.pageIndex == pageIndex)
            return tab;
    }
    return {};
}

int BToolBoxTabBar::positionForPageIndex(int pageIndex) const
{
    // Searches from the end, so that a failed search ends at -1 by itself.
    int position = m_tabs->count() - 1;
    while (position >= 0 && pageIndexForTab(position) != pageIndex)
        --position;
    return position;
}

void BToolBoxTabBar::showTab(int pageIndex)
{
    if (positionForPageIndex(pageIndex) >= 0)
        return;
    // Finds the place that keeps the tabs sorted by page index. With tabs for pages 0, 2 and 5,
    // page 3 is inserted at position 2.
    int position = 0;
    while (position < m_tabs->count() && pageIndexForTab(position) < pageIndex)
        ++position;
    {
        // The first tab becomes the current one immediately, before its page index is set.
        const QSignalBlocker untilItKnows(m_tabs);
        // Until setTabData() has run, the data of the new tab reads as 0 and would be taken for
        // page 0.
        m_tabs->insertTab(position, tabDataForPageIndex(pageIndex).name);
        m_tabs->setTabData(position, pageIndex);
    }
    // Makes up for the signal that was blocked above.
    tellCurrentTab();
}

void BToolBoxTabBar::hideTab(int pageIndex)
{
    // removeTab() ignores position -1, so a page without a visible tab is allowed here. The signal
    // below follows in any case.
    m_tabs->removeTab(positionForPageIndex(pageIndex));
    tellCurrentTab();
}

int BToolBoxTabBar::pageIndexForTab(const QString &name) const
{
    for (int i = 0; i < m_tabs->count(); ++i) {
        if (m_tabs->tabText(i).compare(name, Qt::CaseInsensitive) == 0)
            return pageIndexForTab(i);
    }
    return -1;
}

int BToolBoxTabBar::pageIndexForTab(int position) const
{
    return m_tabs->count() == 0 ? -1 : m_tabs->tabData(position).toInt();
}

int BToolBoxTabBar::pageIndexForCurrentTab() const
{
    return currentIndex() == -1 ? -1 : pageIndexForTab(currentIndex());
}

QStringList BToolBoxTabBar::tabs() const
{
    QStringList names;
    for (int i = 0; i < m_tabs->count(); ++i)
        names += m_tabs->tabText(i);
    return names;
}

int BToolBoxTabBar::currentIndex() const
{
    return m_tabs->currentIndex();
}

void BToolBoxTabBar::setCurrentIndex(int position)
{
    m_tabs->setCurrentIndex(position);
}

void BToolBoxTabBar::setCurrentPageIndex(int pageIndex)
{
    // For a page without a visible tab the position is -1, which QTabBar::setCurrentIndex()
    // ignores.
    setCurrentIndex(positionForPageIndex(pageIndex));
}

void BToolBoxTabBar::showTabAt(const QPoint &globalPosition)
{
    // tabAt() returns -1 beside the tabs; the current tab then stays.
    const int position = m_tabs->tabAt(m_tabs->mapFromGlobal(globalPosition));
    if (position >= 0)
        setCurrentIndex(position);
}

void BToolBoxTabBar::installEventFilterOnTabBar(QObject *filter)
{
    m_tabs->installEventFilter(filter);
}

void BToolBoxTabBar::showPinnedTab()
{
    m_pinned->show();
}

void BToolBoxTabBar::hidePinnedTab()
{
    m_pinned->hide();
}

bool BToolBoxTabBar::eventFilter(QObject *, QEvent *event)
{
    // A release is taken only while the panel is collapsed, opening by click is on and hovering is
    // off. Every other event goes on to the tab bar.
    if (event->type() != QEvent::MouseButtonRelease || !m_isCollapsed || !m_disclosesOnClick || Preferences::current()->allowHover)
        return false;
    emit discloseTriggered(nullptr);
    // Consumes the release, so the tab bar doesn't get it.
    return true;
}
