#include "ui/dialogs/help/GetHelp.h"

#include "core/settings/Globals.h"
#include "ui/dialogs/CWarningDialog.h"

#include <QDesktopServices>
#include <QFileInfo>
#include <QUrlQuery>

void GetHelp::Check(const QString &topic)
{
    if (m_request) {
        if (m_dialog)
            m_dialog->present();
        return;
    }
    m_topic = topic;
    const QUrl service(globals->settings.value(QStringLiteral("Web/HelpService")).toString());
    if (service.isEmpty()) {
        GetHelpFinished({}, false);
        return;
    }
    m_dialog = new CheckForUpdatesDialog(m_window);
    m_dialog->setWindowTitle(tr("Glintmark 2"));
    m_dialog->SetText(tr("Loading help, please wait."));
    m_dialog->present();

    static constexpr const char *languages[] = {"enu", "deu", "fra", "ita", "nld", "jpn"};
    QUrl online = service;
    online.setQuery(QUrlQuery{{QStringLiteral("PROD"), QStringLiteral("130")},
                              {QStringLiteral("type"), QStringLiteral("help")},
                              {QStringLiteral("Lang"), QLatin1String(languages[globals->language >= 0 && globals->language < 6 ? globals->language : 0])},
                              {QStringLiteral("Build"), QStringLiteral("20325")}});
    m_request = new WebRequest(service, this);
    connect(m_request, &WebRequest::finished, this, [=, this](bool isAnswered) { GetHelpFinished(online, isAnswered); });
}

QUrl GetHelp::localPage(const QString &topic)
{
    const QString own = QFileInfo(globals->systemHome + globals->getHelpLocation()).path() + u'/';
    for (const QString &folder : {own, globals->systemHome + QLatin1String("/webhelp/en/")}) {
        for (const QString &page : {topic, QStringLiteral("index.html")}) {
            const QString path = folder + page.section(u'#', 0, 0);
            if (!QFileInfo(path).isFile())
                continue;
            QUrl url = QUrl::fromLocalFile(QFileInfo(path).absoluteFilePath());
            if (page.contains(u'#'))
                url.setFragment(page.section(u'#', 1));
            return url;
        }
    }
    return {};
}

void GetHelp::GetHelpFinished(const QUrl &online, bool isAnswered)
{
    m_request = nullptr;
    if (m_dialog)
        m_dialog->close();
    const QUrl page = isAnswered ? online : localPage(m_topic);
    qDebug("Help url : %s", page.toEncoded().constData());
    if (page.isEmpty() || !QDesktopServices::openUrl(page))
        CWarningDialog::inform(m_window, tr("Help"), page.isEmpty() ? tr("The help is not installed.") : tr("Could not open a web browser to show %1").arg(page.toString()));
}
