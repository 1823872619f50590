#pragma once

#include "ui/desk/Desk.h"

#include <QMainWindow>

class ProgramKeys;
class QLabel;
class UberWindow;

/// The main window inside the frame: menus and tool bars, an inner window with the panes and the tools that dock beside them, and
/// the status bar.
class ZoltriMainWindow : public QMainWindow
{
    Q_OBJECT
public:
    using Actions = ActionTable::Actions;
    using enum ActionTable::Actions;

    explicit ZoltriMainWindow(QWidget *parent = nullptr);
    ~ZoltriMainWindow() override;

    /// The action of that number, or null.
    QAction *action(Actions id) const { return Desk::instance().actions[id]; }

    UberWindow *organizeWindow() const { return m_organizeWindow; }

    /// Photos that lie in no catalog. The first is selected. `replace`: those opened before go.
    void openFiles(const QStringList &files, bool replace = false);

    /// Called by the frame, which is the window that gets closed.
    void closeEvent(QCloseEvent *event) override;
    /// The user has closed the window, but it waits for a step to be written first.
    bool closesSoon() const { return m_closesSoon; }
    void saveSettings();
    /// Where the tools stand. Call it when the window lies in its frame: else floating ones belong to no window, and get lost behind it.
    void restoreSettings();

public slots:
    /// Comes with the files that another start of the program was given, joined by "||".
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
    bool m_isImpatient = false; ///< closes though a step is still being written

public:
    // --- Neither program uses what follows

    /// The actions follow what the organize window shows.
    void windowActive(QWidget *widget);
    void triggerFullScreen();
    // The tools panels
    /// Hides them at one call, and shows them again at the next.
    void hideAllTools();
    void revealAllTools();
    void closeAllTools();
    /// The panel that has this tool, by its place in SettingsWindow::s_tools.
    void toggleVisible(int tool);
};
