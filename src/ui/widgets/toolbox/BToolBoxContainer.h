#pragma once

#include <QFrame>
#include <QHash>
#include <QStackedWidget>

class BToolBoxPinPanel;
class DWidget;
class DWidgetPage;
class QScrollArea;

/// The pages of a tool box. Only the one that is shown counts for the size.
class BToolBoxStackedWidget : public QStackedWidget
{
    Q_OBJECT
public:
    using QStackedWidget::QStackedWidget;
    QSize sizeHint() const override;
    QSize minimumSizeHint() const override;
};

/// The wide part of a BToolBox: pinned sections above, below them the page of the tab that is chosen.
class BToolBoxContainer : public QFrame
{
    Q_OBJECT
public:
    explicit BToolBoxContainer(QWidget *parent = nullptr, bool hasResetAllButton = false);

    BToolBoxPinPanel *pinPanel() const { return m_pinPanel; }
    void setPosition(bool isLeft);
    /// Which every page needs to show its texts whole; some languages have long ones.
    int neededWidth() const;

    void addTab(const QString &name, int pageIndex);
    /// Null when there is none.
    DWidgetPage *page(int pageIndex) const;
    int indexForPageIndex(int pageIndex) const;
    /// -1 for none.
    void setCurrentPage(int pageIndex);

    void addDWidget(DWidget *section, int pageIndex, int position);
    void pinDWidget(DWidget *section);
    void unpinDWidget(DWidget *section);
    /// Pins what was pinned at the last run.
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
    void scrollToPlace();
    QWidget *makeResetAllRow();

    QScrollArea *m_area;
    QHash<int, int> m_places; ///< how far each page is scrolled
    int m_page = -1;
    int m_neededWidth = 0;
    int m_awaitedPlace = -1;  ///< until the page that has come is laid out
    QFrame *m_pinnedFrame;
    QFrame *m_tabFrame;
    BToolBoxPinPanel *m_pinPanel;
    BToolBoxStackedWidget *m_stack;

public:
    // --- Neither program uses what follows

    BToolBoxStackedWidget *tabStack() const { return m_stack; }
};
