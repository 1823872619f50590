#pragma once

#include "ui/desk/Desk.h"

#include <QMainWindow>

class ProgramKeys;
class QLabel;
class UberWindow;

/// The main window inside the frame: menus, tool bars, status bar, and an inner window with panes and dockable tools.
class ZoltriMainWindow : public QMainWindow
{
    Q_OBJECT
public:
    using Actions = ActionTable::Actions;
    using enum ActionTable::Actions;

    explicit ZoltriMainWindow(QWidget *parent = nullptr);
    ~ZoltriMainWindow() override;

    /// Null if there is no action with this ID.
    QAction *action(Actions id) const { return Desk::instance().actions[id]; }

    UberWindow *organizeWindow() const { return m_organizeWindow; }

    /// Opens photos that aren't in any catalog, and selects the first. `replace`: removes those opened before.
    void openFiles(const QStringList &files, bool replace = false);

    /// Called by the frame, which is the top-level window.
    void closeEvent(QCloseEvent *event) override;
    /// True if the user has closed the window, but it waits until a step has been written.
    bool closesSoon() const { return m_closesSoon; }
    void saveSettings();
    /// Restores the layout of the tools. The window must already be in its frame. Otherwise floating tools have no
    /// parent window, and disappear behind it.
    void restoreSettings();

public slots:
    /// Opens the files that were passed to another start of the program. `message`: their paths, joined by "||".
    void openSig(const QString &message);

protected:
    void dragEnterEvent(QDragEnterEvent *event) override;
    void dropEvent(QDropEvent *event) override;

private:
    bool mayEnd();
    void closeImpatiently();
    void createMenus();
    void createPanes();
    void updateStatus();

    QMainWindow *m_theWindow = nullptr;
    UberWindow *m_organizeWindow = nullptr;
    QLabel *m_status = nullptr;
    std::unique_ptr<ProgramKeys> m_keys;
    bool m_closesSoon = false;
    bool m_isImpatient = false; ///< closes even if a step is still being written

public:
    // --- Neither program uses what follows

    /// Updates the actions for the contents of the organize window.
    void windowActive(QWidget *widget);
    void triggerFullScreen();
    // The tools panels
    /// Hides the panels, or shows them again if they are hidden.
    void hideAllTools();
    void revealAllTools();
    void closeAllTools();
    /// Shows or hides the panel with this tool. `tool`: its index in SettingsWindow::s_tools.
    void toggleVisible(int tool);
};
