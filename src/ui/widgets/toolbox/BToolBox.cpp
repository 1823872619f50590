/*
 * Combines a tab bar and a container of pages into a side panel that collapses to the width of its
 * tab bar. The tab bar holds the names and reports the current page, which tabChanged() passes to
 * the container and stores. The tab bar's signal and hovering both end in discloseAction(), which
 * toggles between disclose() and undisclose(); m_isHovered marks a panel that only the pointer has
 * opened. Tabs must be added before the sections that go into them. Settings are kept under the
 * object name, so each tool box needs its own.
 */
#include "ui/widgets/toolbox/BToolBox.h"

#include "core/settings/Globals.h"
#include "core/settings/Preferences.h"
#include "ui/style/GlintmarkStyle.h"
#include "ui/widgets/toolbox/BToolBoxContainer.h"
#include "ui/widgets/toolbox/BToolBoxTabBar.h"
#include "ui/widgets/toolbox/DWidget.h"

#include <QHBoxLayout>
#include <QScopedValueRollback>

BToolBox::BToolBox(bool isLeft, QWidget *parent, const char *name, Qt::WindowFlags flags, bool hasResetAllButton)
    : QFrame(parent, flags)
    , m_container(new BToolBoxContainer(this, hasResetAllButton))
    , m_tabBar(new BToolBoxTabBar(this))
{
    setObjectName(QLatin1String(name));
    m_tabBar->setObjectName(isLeft ? QStringLiteral("left_ToolBoxBar") : QStringLiteral("right_ToolBoxBar"));
    if (globals->style)
        globals->style->applyTo(this);
    // setMinimumSizeHelper() reads the side from the tab bar, so the side is set first.
    m_tabBar->setLeftPosition(isLeft);
    m_container->setPosition(isLeft);
    setMinimumSizeHelper();
    m_hoverTimer.setSingleShot(true);

    connect(m_tabBar, &BToolBoxTabBar::discloseTriggered, this, &BToolBox::discloseAction);
    connect(m_tabBar, &BToolBoxTabBar::currentTabChanged, this, &BToolBox::tabChanged);
    connect(m_container, &BToolBoxContainer::showPinnedTab, m_tabBar, &BToolBoxTabBar::showPinnedTab);
    connect(m_container, &BToolBoxContainer::hidePinnedTab, m_tabBar, &BToolBoxTabBar::hidePinnedTab);
    connect(m_container, &BToolBoxContainer::showTab, m_tabBar, &BToolBoxTabBar::showTab);
    connect(m_container, &BToolBoxContainer::hideTab, m_tabBar, &BToolBoxTabBar::hideTab);
    connect(m_container, &BToolBoxContainer::neededWidthChanged, this, [this] {
        // While collapsed, the width is fixed to that of the tab bar and must not grow.
        if (isDisclosed())
            setMinimumSizeHelper();
    });
    connect(&m_hoverTimer, &QTimer::timeout, this, &BToolBox::hoverDisclose);

    auto *row = new QHBoxLayout(this);
    row->setContentsMargins(0, 0, 0, 0);
    row->setSpacing(0);
    row->setDirection(isLeft ? QBoxLayout::LeftToRight : QBoxLayout::RightToLeft);
    row->addWidget(m_tabBar);
    row->addWidget(m_container);
}

QString BToolBox::key(const char *name) const
{
    // For a tool box named tools, the name isVisible gives LastRun/tools/isVisible, so values
    // stored under an earlier object name are no longer found.
    return QStringLiteral("LastRun/%1/%2").arg(objectName(), QLatin1String(name));
}

void BToolBox::setMinimumSizeHelper()
{
    const int panelWidth = (m_tabBar->leftPosition() ? 254 : 304) - (Preferences::current()->smallUI ? 25 : 0);
    // At the right with the small UI, panelWidth is 304 - 25 = 279. A container that needs 300
    // wins, and the tab bar's width is added.
    setMinimumWidth(m_tabBar->minimumWidth() + qMax(panelWidth, m_container->neededWidth()));
}

void BToolBox::addTab(const QString &name, int pageIndex)
{
    // If the tab bar changes its current tab while it is being filled, tabChanged() must not
    // overwrite the stored tab.
    const QScopedValueRollback filling(m_isFilling, true);
    m_container->addTab(name, pageIndex);
    m_tabBar->addTab(name, pageIndex);
}

bool BToolBox::hasTab(const QString &name) const
{
    return m_tabBar->hasTab(name);
}

QStringList BToolBox::tabs() const
{
    return m_tabBar->tabs();
}

int BToolBox::addDWidget(DWidget *section, const QString &tab, int position, bool noUnderline)
{
    if (!hasTab(tab)) {
        qDebug("Can't find tab %s to add widget %s to", qUtf8Printable(tab), qUtf8Printable(section->objectName()));
        return -1;
    }
    section->hasLine = !noUnderline;
    section->showLine(!noUnderline);
    connect(section, &DWidget::pinned, this, &BToolBox::pinned);
    connect(section, &DWidget::sizeChanged, this, [this] { emit sizeChanged(); });
    section->settingsGroup = objectName() + QLatin1Char('/') + tab;
    section->position = position;
    section->setOpen(section->getSavedOpenedState());
    m_container->addDWidget(section, m_tabBar->pageIndexForTab(tab), position);
    setSizePolicy(QSizePolicy::Preferred, QSizePolicy::Preferred);
    return 0;
}

int BToolBox::addWidget(QWidget *content, const QString &tab, int position, bool fixedHeightWhenOpen, bool noUnderline)
{
    // Checked here too, before a section is created that would have no owner.
    if (!hasTab(tab)) {
        qDebug("Can't find tab %s to add widget %s to", qUtf8Printable(tab), qUtf8Printable(content->objectName()));
        return -1;
    }
    auto *section = new DWidget;
    section->setWidget(content);
    section->setObjectName(content->objectName());
    section->setFixedHeightWhenOpen(fixedHeightWhenOpen);
    QWidgetList insiders = content->findChildren<QWidget *>();
    // findChildren() doesn't include the content itself, which may be a guest too.
    insiders.prepend(content);
    for (QWidget *widget : insiders) {
        if (auto *guest = dynamic_cast<DWidgetGuest *>(widget))
            guest->addedToDWidget(section);
    }
    return addDWidget(section, tab, position, noUnderline);
}

void BToolBox::restorePinned()
{
    const QScopedValueRollback filling(m_isFilling, true);
    m_container->restorePinned();
}

void BToolBox::pinned(DWidget *section, bool isPinned)
{
    if (isPinned)
        m_container->pinDWidget(section);
    else
        m_container->unpinDWidget(section);
}

bool BToolBox::isDisclosed() const
{
    // isVisible() would be false while the window isn't shown yet, although the container isn't
    // collapsed.
    return !m_container->isHidden();
}

void BToolBox::restoreDisclosed()
{
    if (globals->settings.value(key("isVisible"), true).toBool())
        disclose();
    else
        undisclose();
}

void BToolBox::disclose()
{
    // Read before the container is shown, which would make it false.
    const bool wasCollapsed = !isDisclosed();
    globals->settings.setValue(key("isVisible"), true);
    // Lifts the maximum that setFixedWidth() set in undisclose(). The next call replaces the
    // minimum.
    setMaximumWidth(QWIDGETSIZE_MAX);
    setMinimumSizeHelper();
    m_container->show();
    m_tabBar->setCollapsed(false);
    setSizePolicy(QSizePolicy::Preferred, QSizePolicy::Expanding);
    updateGeometry();
    emit maximized();
    if (wasCollapsed) {
        // A container saved at 300 beside a tab bar 30 wide gives 330. Only a panel that was
        // collapsed gets its saved width back; one that was open already isn't resized here.
        resize(m_savedWidth + m_tabBar->width(), height());
        emit widthChanged();
    }
}

void BToolBox::undisclose()
{
    // Measured before hiding. A repeated call keeps the earlier width.
    if (isDisclosed())
        m_savedWidth = m_container->width();
    globals->settings.setValue(key("isVisible"), false);
    m_container->hide();
    m_tabBar->setCollapsed(true);
    setFixedWidth(m_tabBar->minimumWidth());
    setSizePolicy(QSizePolicy::Fixed, QSizePolicy::Expanding);
    updateGeometry();
    emit minimized();
    emit widthChanged();
}

void BToolBox::discloseAction(QAction *action)
{
    if (m_isFloating)
        return;
    // Without this, a click during the wait would open the panel, and the timer would then toggle
    // it closed.
    m_hoverTimer.stop();
    // The first click on a panel opened by hovering keeps it open instead of closing it. The hover
    // code passes null, and so gets past this to the toggle below.
    if (action && m_isHovered && isDisclosed()) {
        m_isHovered = false; // so it stays open when the pointer leaves
        return;
    }
    if (isDisclosed())
        undisclose();
    else
        disclose();
}

void BToolBox::hoverDisclose()
{
    m_isHovered = true;
    discloseAction(nullptr);
}

void BToolBox::enterEvent(QEnterEvent *event)
{
    QFrame::enterEvent(event);
    const auto preferences = Preferences::current();
    if (isDisclosed() || m_isFloating || !preferences->allowHover)
        return;
    if (preferences->hoverTime <= 0)
        hoverDisclose();
    else
        m_hoverTimer.start(preferences->hoverTime);
}

void BToolBox::leaveEvent(QEvent *event)
{
    QFrame::leaveEvent(event);
    m_hoverTimer.stop();
    // The panel is open here, so the toggle closes it.
    if (m_isHovered && isDisclosed())
        discloseAction(nullptr);
    m_isHovered = false;
}

void BToolBox::setCurrentTabIndex(int position)
{
    m_tabBar->setCurrentIndex(position);
}

void BToolBox::reveal(const QWidget *content)
{
    const QList<DWidget *> sections = findChildren<DWidget *>();
    const auto found = std::ranges::find_if(sections, [content](const DWidget *section) { return section->widget() == content; });
    if (found == sections.end() || !isDisclosed())
        return;
    DWidget *const section = *found;
    if (!section->isPinned())
        m_tabBar->setCurrentPageIndex(m_container->pageIndexForDWidget(section));
    if (!section->isOpen())
        section->setOpen(true);
    // Waits until the section has been laid out.
    QTimer::singleShot(0, section, [this, section] { m_container->scrollTo(section); });
}

void BToolBox::setEventFilterOnSelfAndTabBar(QObject *filter)
{
    m_tabBar->installEventFilterOnTabBar(filter);
    installEventFilter(filter);
}

void BToolBox::tabChanged(int pageIndex)
{
    m_container->setCurrentPage(pageIndex);
    if (!m_isFilling)
        globals->settings.setValue(key("currentTab"), pageIndex);
    emit sizeChanged();
}

void BToolBox::showEvent(QShowEvent *event)
{
    QFrame::showEvent(event);
    // tabChanged() stores each page chosen after filling, so a later show selects the same page
    // again.
    m_tabBar->setCurrentPageIndex(globals->settings.value(key("currentTab"), 0).toInt());
}
