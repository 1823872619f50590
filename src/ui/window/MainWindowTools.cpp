// Hides and shows the main window's tools panels.
#include "core/settings/Globals.h"
#include "ui/desk/Desk.h"
#include "ui/tools/SettingsWindow.h"
#include "ui/window/ZoltriMainWindow.h"

/// Hides the panels. Also tells the desk, because they would reappear with the next view mode otherwise.
static void hidePanels(const QList<SettingsWindow *> &panels)
{
    Desk::instance().views.showPane(ViewModes::ToolsPane, false);
    for (SettingsWindow *const panel : panels)
        panel->hide();
}

void ZoltriMainWindow::hideAllTools()
{
    static const QString key = QStringLiteral("Preferences/m_hideTools");
    const bool wereHidden = globals->settings.value(key, false).toBool();
    wereHidden ? revealAllTools() : hidePanels(m_theWindow->findChildren<SettingsWindow *>());
    globals->settings.setValue(key, !wereHidden);
}

void ZoltriMainWindow::revealAllTools()
{
    for (SettingsWindow *const panel : m_theWindow->findChildren<SettingsWindow *>())
        panel->askedToBeVisible();
}

void ZoltriMainWindow::closeAllTools()
{
    const auto panels = m_theWindow->findChildren<SettingsWindow *>();
    hidePanels(panels);
    for (SettingsWindow *const panel : panels)
        panel->deleteLater();
}

void ZoltriMainWindow::toggleVisible(int tool)
{
    if (SettingsWindow *const panel = SettingsWindow::findByName(SettingsWindow::s_tools.value(tool).name))
        panel->isVisible() ? hidePanels({panel}) : panel->askedToBeVisible();
}
