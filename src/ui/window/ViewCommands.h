#pragma once

#include "catalog/jobs/CatalogChores.h"
#include "ui/desk/ActionTable.h"

#include <QObject>

class CHudWidget;
class ZoltriMainWindow;

/// The menus' commands for the window as a whole: what it shows, the magnifier, the side panels, and how pictures keep their zoom.
class ViewCommands : public QObject
{
    Q_OBJECT

public:
    /// The window has its panes and its status bar by now.
    explicit ViewCommands(ZoltriMainWindow *window);

public slots:
    void toggleStatusBar();
    void toggleBothLeftRightPanel();
    /// The magnifier.
    void toggleAntKillerView();
    void refreshFileSystem();
    void showOpenedFiles();

    // Whether pictures keep their place and zoom: side by side, and from one to the next
    static void setLockedZoom(bool locked);
    static void toggleMaintainZoomWhenSwitchingImages();

private:
    using enum ActionTable::Actions;
    void connectPanes();
    void connectToolBars();
    void createMagnifier();

    ZoltriMainWindow *const m_window;
    CHudWidget *m_magnifier = nullptr;
    CatalogChores m_chores;

public:
    // --- Neither program uses what follows

    // The organize window
    void newUber();
    /// With colour profiles read anew, and the first arrangement.
    void newJWindow();
    /// Closes the program's window, and this one with it.
    void closeAs();

    // For actions whose object name is a number
    /// An arrangement, in the orientation that the organize window has.
    void doView(bool);
    /// One of ViewModes::Pane.
    void doPanel(bool on);
    void copySettingsSet();

signals:
    void settingsSetCopied(int number);
};
