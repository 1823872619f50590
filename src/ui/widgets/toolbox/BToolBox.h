#pragma once

#include <QFrame>
#include <QTimer>

class BToolBoxContainer;
class BToolBoxTabBar;
class DWidget;
class QAction;

/// A side panel of the window. It has pages of sections, which the user can open, close and pin, and a strip of tabs
/// along the outer edge. It can be collapsed to that strip. The panel stores its state and that of its sections under
/// its object name, which therefore has to be unique.
///
///     auto *box = new BToolBox(true, this, "QueueToolBox");
///     box->addTab(tr("Browse"), 0);
///     box->addWidget(catalogTree, tr("Browse"), 0);
///     box->restorePinned();
///     box->restoreDisclosed();
class BToolBox : public QFrame
{
    Q_OBJECT
public:
    BToolBox(bool isLeft, QWidget *parent, const char *name, Qt::WindowFlags flags = {}, bool hasResetAllButton = false);

    void addTab(const QString &name, int pageIndex);
    /// Returns false for a tab whose sections are all pinned, as such a tab is hidden.
    bool hasTab(const QString &name) const;
    /// Adds a section to a tab. The sections are sorted by `position`. Returns 0, or -1 if there is no such tab.
    int addDWidget(DWidget *section, const QString &tab, int position, bool noUnderline = false);
    /// Creates a section for `content`, with the same object name, and adds it.
    int addWidget(QWidget *content, const QString &tab, int position, bool fixedHeightWhenOpen = false, bool noUnderline = false);

    /// Pins the sections that were pinned at the end of the last run. Call it after all sections are added.
    void restorePinned();
    /// Opens or collapses the panel, as it was at the end of the last run.
    void restoreDisclosed();
    void disclose();
    void undisclose();
    bool isDisclosed() const;

    /// A floating panel has a window of its own and can't be collapsed.
    void setFloating(bool isFloating) { m_isFloating = isFloating; }
    bool isFloating() const { return m_isFloating; }

    void setCurrentTabIndex(int position);
    /// Selects the tab of `content`, opens its section and scrolls to it. Does nothing if the panel is collapsed.
    void reveal(const QWidget *content);
    BToolBoxTabBar *tabBar() const { return m_tabBar; }
    BToolBoxContainer *dWidgets() const { return m_container; }
    void setMinimumSizeHelper();

public slots:
    /// Opens or collapses the panel. `action`: the user's action, or null if the pointer has caused the change.
    void discloseAction(QAction *action);
    void hoverDisclose();
    void tabChanged(int pageIndex);
    void pinned(DWidget *section, bool isPinned);

signals:
    void sizeChanged();
    void minimized();
    void maximized();
    void widthChanged();

protected:
    void enterEvent(QEnterEvent *event) override;
    void leaveEvent(QEvent *event) override;
    void showEvent(QShowEvent *event) override;

private:
    QString key(const char *name) const;

    bool m_isHovered = false; ///< collapses again when the pointer leaves
    bool m_isFilling = false; ///< the current tab changes because tabs are added, not by the user's choice
    bool m_isFloating = false;
    QTimer m_hoverTimer;
    BToolBoxContainer *m_container;
    BToolBoxTabBar *m_tabBar;
    int m_savedWidth = 0; ///< the width of the panel area before it was last collapsed

public:
    // --- Neither program uses what follows

    QStringList tabs() const;
    void setEventFilterOnSelfAndTabBar(QObject *filter);
};
