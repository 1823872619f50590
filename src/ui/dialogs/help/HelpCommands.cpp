#include "ui/dialogs/help/HelpCommands.h"

#include "core/settings/Preferences.h"
#include "ui/desk/Desk.h"
#include "ui/dialogs/help/CheckForUpdate.h"
#include "ui/dialogs/help/GetHelp.h"
#include "ui/dialogs/help/SystemInfoDialog.h"

#include <QTimer>

HelpCommands::HelpCommands(QWidget *window)
    : QObject(window)
{
    ActionTable &actions = Desk::the().actions;
    auto *const updates = new CheckForUpdate(window);
    auto *const help = new GetHelp(window);
    actions.connect(ActionTable::CheckForUpdates, updates, [=] { updates->Check(true); });
    actions.connect(ActionTable::Help, help, [=] { help->Check(); });
    actions.connect(ActionTable::SystemInfo, this, [=] { (new SystemInfoDialog(window->window()))->open(); });
    if (Preferences::current()->checkForUpdatesOnStartup)
        QTimer::singleShot(0, updates, [=] { updates->Check(false); });
}
