#pragma once

#include "catalog/jobs/CatalogChores.h"
#include "ui/desk/ActionTable.h"

#include <QObject>

class CHudWidget;
class ZoltriMainWindow;

/// The menu commands for the main window: its views and side panels, the magnifier, and how photos keep their zoom.
class ViewCommands : public QObject
{
    Q_OBJECT

public:
    /// The window's panes and status bar must exist.
    explicit ViewCommands(ZoltriMainWindow *window);

public slots:
    void toggleStatusBar();
    void toggleBothLeftRightPanel();
    /// Shows or hides the magnifier.
    void toggleAntKillerView();
    void refreshFileSystem();
    void showOpenedFiles();

    // Whether photos keep their position and zoom: side by side, and when the next one is shown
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
    /// Reads the colour profiles again, and shows the first arrangement of the panes.
    void newJWindow();
    /// Closes the top-level window, which contains this one.
    void closeAs();

    // For actions whose object name is a number
    /// Selects an arrangement, in the current orientation of the organize window.
    void doView(bool);
    /// Shows or hides one of ViewModes::Pane.
    void doPanel(bool on);
    void copySettingsSet();

signals:
    void settingsSetCopied(int number);
};
