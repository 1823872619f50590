#pragma once

#include <QMenu>

class UberWindow;

/// The context menu of a pane of the organize window. Moves the pane, and changes or resets the window's layout.
class UberPopupMenu : public QMenu
{
    Q_OBJECT

public:
    /// Opens as the context menu of `widget`, which is in the pane.
    UberPopupMenu(UberWindow *window, QWidget *widget);

    /// The priority of the pane, see ModeSettings.
    int priority() const;
    /// Changes the pane's priority, and adjusts those of the other panes.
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
    /// Shows an arrangement in the current orientation of the window.
    void doView(int mode);
    /// `layout`: as in ModeSettings. doLayoutTo() also puts the pane first.
    void doLayout(int layout);
    void doLayoutTo(int layout);
    /// Stores the current layout for the view mode.
    void doSet();
    /// Shows the pane, or hides it if it is visible.
    void doShow(int pane);
    void doHide();
};
