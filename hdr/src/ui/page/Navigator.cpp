/*
 * Keeps the pages in a stack and moves between neighbours. A page's signal arrives through the
 * event loop; the current page then hands over its data by a callback, the neighbour receives it,
 * and only then is that neighbour shown. Each transfer carries a number from m_request, so that a
 * callback that comes too late is dropped.
 */
#include "ui/page/Navigator.h"

#include "ui/CloseEvent.h"

#include <QCoreApplication>
#include <QPointer>

Navigator::Navigator(std::vector<std::unique_ptr<NavigateItem>> pages, QWidget *parent)
    : QStackedWidget(parent), m_pages(std::move(pages))
{
    for (const auto &page : m_pages) {
        addWidget(page->itemWidget());
        // Queued, so that the page's own handler finishes first.
        connect(page.get(), &NavigateItem::forwards, this, &Navigator::goForwards, Qt::QueuedConnection);
        connect(page.get(), &NavigateItem::backwards, this, &Navigator::goBackwards, Qt::QueuedConnection);
    }
}

Navigator::~Navigator() = default;

std::function<bool()> Navigator::request()
{
    // QPointer turns null when the navigator is destroyed, and `&&` then keeps a late callback
    // from reading m_request.
    return [navigator = QPointer(this), number = ++m_request] { return navigator && navigator->m_request == number; };
}

void Navigator::goForwards()
{
    if (m_current + 1 >= m_pages.size())
        return;
    currentPage()->forwardTransfer([this, isWanted = request()](const std::any &made) {
        if (!isWanted())
            return;
        m_pages[m_current + 1]->afterForwardNavigateIn(made);
        show(m_current + 1);
    });
}

void Navigator::goBackwards()
{
    if (m_current == 0 || m_pages.empty())
        return;
    currentPage()->backwardTransfer([this, isWanted = request()](const std::any &made) {
        if (!isWanted())
            return;
        m_pages[m_current - 1]->afterBackwardNavigateIn(made);
        show(m_current - 1);
    });
}

void Navigator::show(std::size_t page)
{
    // This also ends the transfer that led here, so a page that calls its callback twice can't
    // skip a page.
    ++m_request;
    m_current = page;
    setCurrentWidget(m_pages[page]->itemWidget());
}

bool Navigator::event(QEvent *event)
{
    if (event->type() != CloseEvent::eventType())
        return QStackedWidget::event(event);
    // sendEvent() returns what the page's widget answers, so the first false ends the loop and is
    // passed on as the answer.
    return std::all_of(m_pages.rbegin(), m_pages.rend(), [](const auto &page) {
        CloseEvent request;
        return QCoreApplication::sendEvent(page->itemWidget(), &request);
    });
}
