#pragma once

#include <QFrame>
#include <QPointer>
#include <QVector>

class QAction;
class QTabBar;
class QToolButton;

/// The narrow strip at the outer edge of a BToolBox. It has the button that collapses the panel, and a tab for each
/// page with sections that aren't pinned. A page is identified by its page index, by which the tabs are sorted.
class BToolBoxTabBar : public QFrame
{
    Q_OBJECT
public:
    struct Tab
    {
        int pageIndex = -1;
        QString name;
    };

    explicit BToolBoxTabBar(QWidget *parent = nullptr);

    void setLeftPosition(bool isLeft);
    bool leftPosition() const { return m_isLeft; }
    void setCollapsed(bool isCollapsed);
    bool isCollapsed() const { return m_isCollapsed; }
    /// If this is on, a click on a tab opens a collapsed panel.
    void setDiscloseOnClick(bool on) { m_disclosesOnClick = on; }

    void addTab(const QString &name, int pageIndex);
    /// True if a visible tab has this name. Ignores case.
    bool hasTab(const QString &name) const { return pageIndexForTab(name) >= 0; }
    int pageIndexForTab(const QString &name) const;
    int pageIndexForTab(int position) const;
    int pageIndexForCurrentTab() const;
    Tab tabDataForPageIndex(int pageIndex) const;

    int currentIndex() const;
    void setCurrentIndex(int position);
    /// Does nothing if the page has no visible tab.
    void setCurrentPageIndex(int pageIndex);
    /// Selects the tab at this position. Called while something is dragged over the tabs.
    void showTabAt(const QPoint &globalPosition);

    void setCollapseButtonObjectName();
    void setCollapseButtonAction();
    void setCollapseButtonIcon();

public slots:
    void showPinnedTab();
    void hidePinnedTab();
    void showTab(int pageIndex);
    void hideTab(int pageIndex);

signals:
    /// `action`: null if a click on a tab has opened the panel, and not the button, its menu entry or its key.
    void discloseTriggered(QAction *action);
    /// `pageIndex`: -1 if there are no tabs.
    void currentTabChanged(int pageIndex);

protected:
    bool eventFilter(QObject *watched, QEvent *event) override;

private:
    /// Returns the position of a page's tab, or -1 if it has no visible tab.
    int positionForPageIndex(int pageIndex) const;
    void tellCurrentTab() { emit currentTabChanged(pageIndexForCurrentTab()); }

    QToolButton *m_button;
    QTabBar *m_tabs;
    QTabBar *m_pinned;
    QPointer<QAction> m_action;
    bool m_isLeft = false;
    bool m_isCollapsed = false;
    bool m_disclosesOnClick = false;
    QVector<Tab> m_allTabs;

public:
    // --- Neither program uses what follows

    bool discloseOnClick() const { return m_disclosesOnClick; }
    QStringList tabs() const;
    void installEventFilterOnTabBar(QObject *filter);
};
