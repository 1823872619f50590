#pragma once

#include "ui/page/NavigateItem.h"

#include <QStackedWidget>

#include <memory>
#include <vector>

/// Shows one page at a time, and leads the user through them in their order.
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
    /// Handles CloseEvent: asks the pages whether the program may close, until one refuses. Begins with the last page,
    /// but also asks the earlier ones, whose changes would be lost, too.
    bool event(QEvent *event) override;

private:
    void show(std::size_t page);
    /// Begins a transfer, which makes earlier ones invalid. The returned function is true while the transfer is valid.
    std::function<bool()> request();

    std::vector<std::unique_ptr<NavigateItem>> m_pages;
    std::size_t m_current = 0;
    int m_request = 0;
};
