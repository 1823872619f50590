#pragma once

#include <QFrame>
#include <QPointer>
#include <QVector>

class QAction;
class QTabBar;
class QToolButton;

/// The narrow strip at the outer edge of a BToolBox: the button that collapses it, and a tab for each page that has sections left. A page
/// is known by its page index; tabs stand in the order of these.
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
    /// A click on a tab opens a collapsed box.
    void setDiscloseOnClick(bool on) { m_disclosesOnClick = on; }

    void addTab(const QString &name, int pageIndex);
    /// Of the tabs that are shown, whatever the case of the name.
    bool hasTab(const QString &name) const { return pageIndexForTab(name) >= 0; }
    int pageIndexForTab(const QString &name) const;
    int pageIndexForTab(int position) const;
    int pageIndexForCurrentTab() const;
    Tab tabDataForPageIndex(int pageIndex) const;

    int currentIndex() const;
    void setCurrentIndex(int position);
    /// Nothing changes if that page has no tab now.
    void setCurrentPageIndex(int pageIndex);
    /// For what is dragged over the tabs.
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
    /// Null if it wasn't the button, its menu entry or its key.
    void discloseTriggered(QAction *action);
    /// -1 for none.
    void currentTabChanged(int pageIndex);

protected:
    bool eventFilter(QObject *watched, QEvent *event) override;

private:
    /// Where its tab stands; -1 if it has none now.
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
