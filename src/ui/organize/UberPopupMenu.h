#pragma once

#include <QMenu>

class UberWindow;

/// The context menu of a pane of the organize window: where the pane stands there, and the window as it was at first.
class UberPopupMenu : public QMenu
{
    Q_OBJECT

public:
    /// Pops up when the user asks `widget`, which lies in the pane, for its menu.
    UberPopupMenu(UberWindow *window, QWidget *widget);

    /// Of the pane, see ModeSettings.
    int priority() const;
    /// The panes between the old place and the new one make room.
    void setNewPriority(int priority);

public slots:
    void doUp();
    void doDown();
    void doReset();

private:
    void updateMenu();
    void moveTo(int priority);

    UberWindow *const m_window;
    const int m_pane;
    QAction *const m_earlier;
    QAction *const m_later;

public:
    // --- Neither program uses what follows

    void doFirst();
    void doLast();
    /// An arrangement, in the orientation that the window has.
    void doView(int mode);
    /// By the number that ModeSettings has for it; with To, the pane comes first as well.
    void doLayout(int layout);
    void doLayoutTo(int layout);
    /// The mode keeps the panes as they stand.
    void doSet();
    /// Shows the pane, or hides it if it is shown.
    void doShow(int pane);
    void doHide();
};
