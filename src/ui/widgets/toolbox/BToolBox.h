#pragma once

#include <QFrame>
#include <QTimer>

class BToolBoxContainer;
class BToolBoxTabBar;
class DWidget;
class QAction;

/// A side panel of the window: pages of sections that open, close and can be pinned, and a strip of tabs along the outer edge. It can be
/// collapsed to that strip. Name it well: it keeps its state, and that of its sections, under its object name.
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
    /// Tabs whose sections are all pinned aren't shown, and so not found.
    bool hasTab(const QString &name) const;
    /// Returns 0, or -1 if there is no such tab. Sections stand in the order of `position`.
    int addDWidget(DWidget *section, const QString &tab, int position, bool noUnderline = false);
    /// Makes a section for `content`, under its object name.
    int addWidget(QWidget *content, const QString &tab, int position, bool fixedHeightWhenOpen = false, bool noUnderline = false);

    /// To be called when all sections are there.
    void restorePinned();
    /// Opens or collapses it, as it was at the last run.
    void restoreDisclosed();
    void disclose();
    void undisclose();
    bool isDisclosed() const;

    /// While it floats in a window of its own it stays open.
    void setFloating(bool isFloating) { m_isFloating = isFloating; }
    bool isFloating() const { return m_isFloating; }

    void setCurrentTabIndex(int position);
    /// Leads the user to the section of `content`. A collapsed box stays so.
    void reveal(const QWidget *content);
    BToolBoxTabBar *tabBar() const { return m_tabBar; }
    BToolBoxContainer *dWidgets() const { return m_container; }
    void setMinimumSizeHelper();

public slots:
    /// Opens it if it is collapsed, and the other way round. Null if it wasn't the user's action, but the pointer.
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

    bool m_isHovered = false; ///< open only as long as the pointer stays
    bool m_isFilling = false; ///< tabs change by themselves: not the user's choice
    bool m_isFloating = false;
    QTimer m_hoverTimer;
    BToolBoxContainer *m_container;
    BToolBoxTabBar *m_tabBar;
    int m_savedWidth = 0; ///< of the panel area, when it was last collapsed

public:
    // --- Neither program uses what follows

    QStringList tabs() const;
    void setEventFilterOnSelfAndTabBar(QObject *filter);
};
