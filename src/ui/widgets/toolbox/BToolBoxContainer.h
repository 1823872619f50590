#pragma once

#include <QFrame>
#include <QHash>
#include <QStackedWidget>

class BToolBoxPinPanel;
class DWidget;
class DWidgetPage;
class QScrollArea;

/// The pages of a tool box. Its size depends only on the current page.
class BToolBoxStackedWidget : public QStackedWidget
{
    Q_OBJECT
public:
    using QStackedWidget::QStackedWidget;
    QSize sizeHint() const override;
    QSize minimumSizeHint() const override;
};

/// The wide part of a BToolBox: the pinned sections, and below them the page of the current tab.
class BToolBoxContainer : public QFrame
{
    Q_OBJECT
public:
    explicit BToolBoxContainer(QWidget *parent = nullptr, bool hasResetAllButton = false);

    BToolBoxPinPanel *pinPanel() const { return m_pinPanel; }
    void setPosition(bool isLeft);
    /// Returns the width at which no page truncates its texts, which are long in some languages.
    int neededWidth() const;

    void addTab(const QString &name, int pageIndex);
    /// Returns null if there is no such page.
    DWidgetPage *page(int pageIndex) const;
    int indexForPageIndex(int pageIndex) const;
    /// Hides the page area if `pageIndex` is -1.
    void setCurrentPage(int pageIndex);

    void addDWidget(DWidget *section, int pageIndex, int position);
    void pinDWidget(DWidget *section);
    void unpinDWidget(DWidget *section);
    /// Pins the sections that were pinned at the end of the last run.
    void restorePinned();
    int pageIndexForDWidget(const DWidget *section) const;
    void adjustPanelVisibility();
    void scrollTo(QWidget *section);

signals:
    void neededWidthChanged();
    void showPinnedTab();
    void hidePinnedTab();
    void showTab(int pageIndex);
    void hideTab(int pageIndex);

protected:
    bool eventFilter(QObject *watched, QEvent *event) override;

private:
    void adjustPinPanel(bool isFixed, int height);
    void scrollToPendingPosition();
    QWidget *makeResetAllRow();

    QScrollArea *m_area;
    QHash<int, int> m_scrollPositions; ///< the scroll position of each page
    int m_page = -1;
    int m_neededWidth = 0;
    int m_pendingScrollPosition = -1; ///< the scroll position to set once the page is laid out; -1 if none
    QFrame *m_pinnedFrame;
    QFrame *m_tabFrame;
    BToolBoxPinPanel *m_pinPanel;
    BToolBoxStackedWidget *m_stack;

public:
    // --- Neither program uses what follows

    BToolBoxStackedWidget *tabStack() const { return m_stack; }
};
