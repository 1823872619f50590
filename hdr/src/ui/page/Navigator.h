#pragma once

#include "ui/page/NavigateItem.h"

#include <QStackedWidget>

#include <memory>
#include <vector>

/// Leads the user through the pages, one at a time, in their order.
class Navigator : public QStackedWidget
{
    Q_OBJECT
public:
    explicit Navigator(std::vector<std::unique_ptr<NavigateItem>> pages, QWidget *parent = nullptr);
    ~Navigator() override;

    NavigateItem *currentPage() const { return m_pages.empty() ? nullptr : m_pages[m_current].get(); }

public slots:
    void goForwards();
    void goBackwards();

protected:
    /// Passes the question whether the program may close to the pages, the last one first: what was done on an earlier one would be
    /// lost as well. One refusal is enough.
    bool event(QEvent *event) override;

private:
    void show(std::size_t page);
    /// Answers whether the page is still the one that was asked to hand over, and makes other answers late.
    std::function<bool()> request();

    std::vector<std::unique_ptr<NavigateItem>> m_pages;
    std::size_t m_current = 0;
    int m_request = 0;
};
