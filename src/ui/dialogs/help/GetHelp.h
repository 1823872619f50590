#pragma once

#include "ui/dialogs/help/CheckForUpdatesDialog.h"
#include "ui/dialogs/help/WebRequest.h"

#include <QPointer>

/// Opens the user's guide in the web browser. Opens the online version if the setting "Web/HelpService" has the address
/// of its server and the server answers, otherwise the version that is installed with the program.
class GetHelp : public QObject
{
    Q_OBJECT

public:
    explicit GetHelp(QWidget *window) : QObject(window), m_window(window) {}

    /// `topic`: a page of the guide, such as "detail_tools.html#lenscor".
    void Check(const QString &topic = {});

    /// Returns the page in the program's language, or in English if there is none. Empty if the guide isn't installed.
    static QUrl localPage(const QString &topic);

private:
    void GetHelpFinished(const QUrl &online, bool isAnswered);

    QWidget *const m_window;
    QPointer<CheckForUpdatesDialog> m_dialog;
    QPointer<WebRequest> m_request;
    QString m_topic;
};
