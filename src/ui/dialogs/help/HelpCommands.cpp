#include "ui/dialogs/help/HelpCommands.h"

#include "core/settings/Globals.h"
#include "core/settings/Preferences.h"
#include "ui/desk/Desk.h"
#include "ui/dialogs/CWarningDialog.h"
#include "ui/dialogs/help/CheckForUpdate.h"
#include "ui/dialogs/help/GetHelp.h"
#include "ui/dialogs/help/SystemInfoDialog.h"

#include <QDesktopServices>
#include <QTimer>
#include <QUrlQuery>

HelpCommands::HelpCommands(QWidget *window)
    : QObject(window), m_window(window)
{
    ActionTable &actions = Desk::instance().actions;
    auto *const updates = new CheckForUpdate(window);
    auto *const help = new GetHelp(window);
    actions.connect(ActionTable::CheckForUpdates, updates, [=] { updates->Check(true); });
    actions.connect(ActionTable::Help, help, [=] { help->Check(); });
    actions.connect(ActionTable::LearningCenter, this, &HelpCommands::gotoLearningCenter);
    actions.connect(ActionTable::SystemInfo, this, [=] { (new SystemInfoDialog(window->window()))->open(); });
    if (Preferences::current()->checkForUpdatesOnStartup)
        QTimer::singleShot(0, updates, [=] { updates->Check(false); });
}

QUrl HelpCommands::learningCenter(int language)
{
    QUrl address(globals->settings.value(QStringLiteral("Web/LearningService")).toString());
    if (address.isEmpty())
        return {};
    const QString code = QString(Globals::nameForLanguage(language)).toUpper();
    address.setPath(QStringLiteral("/redirect"));
    address.setQuery(QUrlQuery{{QStringLiteral("_redirect"), QStringLiteral("command")},
                               {QStringLiteral("function"), QStringLiteral("learn")},
                               {QStringLiteral("app"), QStringLiteral("Glintmark")},
                               {QStringLiteral("version"), QStringLiteral("x2")},
                               {QStringLiteral("lang"), code == QLatin1String("JA") ? QStringLiteral("JP") : code}});
    return address;
}

void HelpCommands::gotoLearningCenter()
{
    const QUrl address = learningCenter(globals->language);
    qDebug("Learning Center url : %s", address.toEncoded().constData());
    if (address.isEmpty())
        CWarningDialog::inform(m_window, tr("Glintmark 2 Learning Center"), tr("No learning center is set up for this copy of Glintmark 2."));
    else if (!QDesktopServices::openUrl(address))
        qWarning("Failed to open learning center url %s", address.toEncoded().constData());
}
