/*
 * Shows the wide part of a side panel: the pinned sections on top and a stack of pages beneath,
 * both in one scroll area. A section enters through addDWidget(), which gives it a home page;
 * pinning moves it to the pin panel, and unpinning returns it to that page. Signals report which
 * tabs then have to appear or vanish. Each page keeps its scroll position, which is applied again
 * when the layout is high enough. A page has to be added before its sections.
 */
#include "ui/widgets/toolbox/BToolBoxContainer.h"

#include "core/settings/Preferences.h"
#include "ui/desk/Desk.h"
#include "ui/widgets/toolbox/DWidget.h"
#include "ui/widgets/toolbox/DWidgetContainer.h"

#include <QCoreApplication>
#include <QPushButton>
#include <QScrollArea>
#include <QScrollBar>
#include <QSplitter>
#include <QVBoxLayout>

namespace {

QVBoxLayout *columnIn(QWidget *widget, int margin)
{
    auto *column = new QVBoxLayout(widget);
    column->setContentsMargins(margin, margin, margin, margin);
    column->setSpacing(0);
    return column;
}

/// Puts `content` into two frames, which the style sheet draws as its border.
QFrame *framed(QWidget *content, const char *outerName, const char *innerName, int margin)
{
    auto *outer = new QFrame;
    outer->setObjectName(QLatin1String(outerName));
    auto *inner = new QFrame(outer);
    inner->setObjectName(QLatin1String(innerName));
    columnIn(outer, margin)->addWidget(inner);
    columnIn(inner, 0)->addWidget(content);
    return outer;
}

// The margin around the pin panel. neededWidth() and adjustPinPanel() add it on both sides, so
// they stay in step with the frame.
constexpr int pinnedMargin = 2;

}

// QStackedWidget itself reports the largest of its pages, so a short page could be scrolled into
// empty space. Without a page the size is invalid, which states no wish.
QSize BToolBoxStackedWidget::sizeHint() const
{
    return currentWidget() ? currentWidget()->sizeHint() : QSize(-1, -1);
}

QSize BToolBoxStackedWidget::minimumSizeHint() const
{
    return currentWidget() ? currentWidget()->minimumSizeHint() : QSize(-1, -1);
}

BToolBoxContainer::BToolBoxContainer(QWidget *parent, bool hasResetAllButton)
    : QFrame(parent)
    , m_area(new QScrollArea)
    , m_pinPanel(new BToolBoxPinPanel)
    , m_stack(new BToolBoxStackedWidget)
{
    setObjectName(QStringLiteral("btoolbox_container"));
    m_pinnedFrame = framed(m_pinPanel, "btoolboxcontainer_outer_pinnedframe", "btoolboxcontainer_inner_pinnedframe", pinnedMargin);
    m_tabFrame = framed(m_stack, "btoolboxcontainer_outer_tabframe", "btoolboxcontainer_inner_tabframe", 0);

    auto *splitter = new QSplitter(Qt::Vertical);
    splitter->setChildrenCollapsible(false);
    splitter->addWidget(m_pinnedFrame);
    splitter->addWidget(m_tabFrame);
    splitter->setStretchFactor(1, 1);
    connect(splitter, &QSplitter::splitterMoved, m_pinPanel, &BToolBoxPinPanel::storeHeights);
    m_area->setWidgetResizable(true);
    m_area->setAlignment(Qt::AlignHCenter | Qt::AlignTop);
    m_area->setWidget(splitter);
    m_stack->installEventFilter(this);
    connect(m_area->verticalScrollBar(), &QScrollBar::rangeChanged, this, &BToolBoxContainer::scrollToPendingPosition);
    // setValue() doesn't emit actionTriggered, so a pending position is dropped when the user
    // scrolls, but not when this class sets the value.
    connect(m_area->verticalScrollBar(), &QScrollBar::actionTriggered, this, [this] { m_pendingScrollPosition = -1; });

    QVBoxLayout *const column = columnIn(this, 0);
    column->setContentsMargins(0, 5, 0, 0);
    column->addWidget(m_area);
    if (hasResetAllButton)
        column->addWidget(makeResetAllRow());

    adjustPanelVisibility();
    connect(m_pinPanel, &BToolBoxPinPanel::adjustPinPanel, this, &BToolBoxContainer::adjustPinPanel);
}

QWidget *BToolBoxContainer::makeResetAllRow()
{
    auto *row = new QWidget;
    auto *line = new QWidget(row);
    line->setObjectName(QStringLiteral("ResetAllButtonSep"));
    line->setFixedHeight(2);
    auto *button = new QPushButton(QObject::tr("Reset All"), row);
    button->setObjectName(QStringLiteral("btoolboxContainer_ResetAllButton"));
    button->setToolTip(QObject::tr("Reset all adjustments"));
    button->setFixedSize(250, 25);
    QVBoxLayout *const column = columnIn(row, 0);
    column->setSpacing(4);
    column->addWidget(line);
    column->addWidget(button, 0, Qt::AlignCenter);
    column->addSpacing(1);

    if (QAction *const reset = Desk::instance().actions[ActionTable::ResetAllSettings]) {
        connect(button, &QPushButton::clicked, reset, &QAction::trigger);
        const auto follow = [button, reset] { button->setEnabled(reset->isEnabled()); };
        connect(reset, &QAction::changed, button, follow);
        follow();
    }
    return row;
}

void BToolBoxContainer::setPosition(bool isLeft)
{
    if (isLeft)
        return;
    setSizePolicy(QSizePolicy::Preferred, QSizePolicy::Preferred);
    setMinimumWidth(Preferences::current()->smallUI ? 180 : 265);
}

// Measures all pages, not only the current one, so the result doesn't depend on the selected tab.
// The scroll bar counts even while hidden. With 250 for the pin panel, pages of 240 and 270, a
// scroll bar of 14 and a frame of 1, the result is max(254, 240, 270) + 14 + 2 = 286.
int BToolBoxContainer::neededWidth() const
{
    int widest = m_pinPanel->minimumSizeHint().width() + 2 * pinnedMargin;
    for (int i = 0; i < m_stack->count(); ++i)
        widest = qMax(widest, m_stack->widget(i)->minimumSizeHint().width());
    return widest + m_area->verticalScrollBar()->sizeHint().width() + 2 * m_area->frameWidth();
}

bool BToolBoxContainer::eventFilter(QObject *watched, QEvent *event)
{
    if (event->type() == QEvent::LayoutRequest && std::exchange(m_neededWidth, neededWidth()) != m_neededWidth)
        emit neededWidthChanged();
    return QFrame::eventFilter(watched, event);
}

void BToolBoxContainer::addTab(const QString &, int pageIndex)
{
    auto *page = new DWidgetPage;
    page->setPageIndex(pageIndex);
    m_stack->addWidget(page);
}

// A page index is an identifier chosen by the caller, whereas the stack counts its pages in the
// order of addTab(). The cast holds because addTab() puts only DWidgetPage objects into the stack.
int BToolBoxContainer::indexForPageIndex(int pageIndex) const
{
    for (int i = 0; i < m_stack->count(); ++i) {
        if (static_cast<DWidgetPage *>(m_stack->widget(i))->pageIndex() == pageIndex)
            return i;
    }
    return -1;
}

DWidgetPage *BToolBoxContainer::page(int pageIndex) const
{
    return static_cast<DWidgetPage *>(m_stack->widget(indexForPageIndex(pageIndex)));
}

void BToolBoxContainer::setCurrentPage(int pageIndex)
{
    if (pageIndex != m_page) {
        // Has to be read before the page changes, as a shorter page would cut the value down.
        m_scrollPositions[m_page] = m_area->verticalScrollBar()->value();
        m_page = pageIndex;
        const int position = m_scrollPositions.value(pageIndex);
        // The scroll bar still has its old range. If that ends at 120 and the position is 300,
        // this reaches 120, and scrollToPendingPosition() sets 300 once the range allows it.
        m_area->verticalScrollBar()->setValue(position);
        // The top can be reached at once. Waiting for it could undo a scrollTo() that follows.
        m_pendingScrollPosition = position > 0 ? position : -1;
    }
    if (pageIndex != -1)
        m_stack->setCurrentIndex(indexForPageIndex(pageIndex));
    m_tabFrame->setVisible(pageIndex != -1);
    // The size hints of the stack come from its current page, so the layouts around it have to ask
    // again.
    m_stack->updateGeometry();
    adjustPanelVisibility();
}

void BToolBoxContainer::scrollToPendingPosition()
{
    if (m_pendingScrollPosition < 0)
        return;
    m_area->verticalScrollBar()->setValue(m_pendingScrollPosition);
    if (m_area->verticalScrollBar()->maximum() >= m_pendingScrollPosition)
        m_pendingScrollPosition = -1;
}

void BToolBoxContainer::scrollTo(QWidget *section)
{
    // A new page isn't laid out yet. The first pass determines its height, the second one places its sections.
    for (int pass = 0; pass < 2; ++pass)
        QCoreApplication::sendPostedEvents(nullptr, QEvent::LayoutRequest);
    const int top = section->mapTo(m_area->widget(), QPoint()).y(), bottom = top + section->height(), height = m_area->viewport()->height();
    const int now = m_area->verticalScrollBar()->value();
    // Moves as little as possible. In a view 400 high, a section from 900 to 1100 allows positions
    // 700 to 900: 0 becomes 700, 800 stays, and 1200 becomes 900. The inner minimum also keeps the
    // lower bound from exceeding the upper one, which std::clamp requires.
    m_pendingScrollPosition = std::clamp(now, std::min(bottom - height, top), top); // if the section is too high, shows its top
    scrollToPendingPosition();
}

void BToolBoxContainer::addDWidget(DWidget *section, int pageIndex, int position)
{
    DWidgetPage *const home = page(pageIndex);
    // Stays set while the section is pinned, so that unpinDWidget() knows where to return it.
    section->page = home;
    home->addDWidget(section, position);
    // Queued, because the layouts only know the new size after this event.
    connect(section, &DWidget::sizeChanged, m_pinPanel, &BToolBoxPinPanel::sizeChanged, Qt::QueuedConnection);
    connect(section, &DWidget::sizeChanged, home, &DWidgetPage::sizeChanged, Qt::QueuedConnection);
    emit showTab(pageIndex);
}

void BToolBoxContainer::pinDWidget(DWidget *section)
{
    section->showLine(false);
    m_pinPanel->pinDWidget(section);
    // Counted after the pin panel has taken the section. A page left without sections loses its
    // tab.
    if (section->page->dWidgetCount() == 0)
        emit hideTab(section->page->pageIndex());
    adjustPanelVisibility();
}

void BToolBoxContainer::unpinDWidget(DWidget *section)
{
    section->showLine(section->hasLine);
    section->page->addDWidget(section, section->position);
    m_pinPanel->unpinDWidget(section);
    section->show();
    adjustPanelVisibility();
    emit showTab(section->page->pageIndex());
}

int BToolBoxContainer::pageIndexForDWidget(const DWidget *section) const
{
    return section->page ? section->page->pageIndex() : -1;
}

// Emits one of its two signals on every call, even if nothing has changed, so receivers have to
// bear repeats.
void BToolBoxContainer::adjustPanelVisibility()
{
    const bool hasPinned = m_pinPanel->hasPinnedWidgets();
    m_pinnedFrame->setVisible(hasPinned);
    if (hasPinned) {
        m_pinPanel->enableSpacer();
        emit showPinnedTab();
    } else {
        m_pinPanel->disableSpacer();
        emit hidePinnedTab();
    }
    updateGeometry();
}

void BToolBoxContainer::adjustPinPanel(bool isFixed, int height)
{
    if (isFixed) {
        // The height is that of the panel alone: 100 makes the frame 104 high.
        m_pinnedFrame->setFixedHeight(height + 2 * pinnedMargin);
    } else {
        m_pinnedFrame->setMinimumHeight(0);
        m_pinnedFrame->setMaximumHeight(QWIDGETSIZE_MAX);
    }
    updateGeometry();
}

void BToolBoxContainer::restorePinned()
{
    for (DWidget *section : findChildren<DWidget *>()) {
        const int order = section->getSavedPinnedOrder(-1);
        if (section->getSavedPinnedState() && order >= 0) {
            // Comes first, because setPinned() emits its signal at once and a receiver may need
            // the order.
            section->setPinnedOrder(order);
            section->setPinned(true);
        }
    }
}
