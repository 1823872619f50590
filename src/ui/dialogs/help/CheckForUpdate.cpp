#include "ui/dialogs/help/CheckForUpdate.h"

#include "core/settings/Globals.h"

#include <QCoreApplication>
#include <QUrlQuery>

void CheckForUpdate::Check(bool interactive)
{
    m_isInteractive = interactive;
    QUrl address(globals->settings.value(QStringLiteral("Web/UpdateService")).toString());
    if (interactive)
        show(address.isEmpty() ? tr("No update server is set up for this copy of Glintmark 2.") : tr("Connecting to the server. Please wait..."));
    if (m_request || address.isEmpty())
        return;

    const QString language = Globals::nameForLanguage(globals->language);
    QUrlQuery query(address);
    query.addQueryItem(QStringLiteral("_redirect"), QStringLiteral("command"));
    query.addQueryItem(QStringLiteral("function"), QStringLiteral("updates"));
    query.addQueryItem(QStringLiteral("app"), QStringLiteral("Glintmark"));
    query.addQueryItem(QStringLiteral("lang"), language == QLatin1String("ja") ? QStringLiteral("JP") : language.toUpper());
    query.addQueryItem(QStringLiteral("productversion"), QCoreApplication::applicationVersion());
    query.addQueryItem(QStringLiteral("language"), QString::number(globals->language));
    query.addQueryItem(QStringLiteral("isuser"), interactive ? QStringLiteral("1") : QStringLiteral("0"));
    query.addQueryItem(QStringLiteral("OS"), QStringLiteral("lin"));
    address.setQuery(query);
    m_request = new WebRequest(address, this);
    connect(m_request, &WebRequest::finished, this, &CheckForUpdate::CheckForUpdateFinished);
}

/// `text`: empty if there is no newer version.
void CheckForUpdate::CheckForUpdateFinished(bool isAnswered, const QString &text)
{
    m_request = nullptr;
    if (!m_isInteractive) {
        if (!text.isEmpty())
            show(text);
    } else if (m_dialog) { // null if the user has closed it
        m_dialog->SetText(!isAnswered ? tr("Unable to connect to the server. Please try again later.") : text.isEmpty() ? tr("You have the latest version") : text);
    }
}

void CheckForUpdate::show(const QString &text)
{
    if (!m_dialog)
        m_dialog = new CheckForUpdatesDialog(m_window);
    m_dialog->SetText(text);
    m_dialog->present();
}
