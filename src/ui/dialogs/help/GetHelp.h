#pragma once

#include "ui/dialogs/help/CheckForUpdatesDialog.h"
#include "ui/dialogs/help/WebRequest.h"

#include <QPointer>

/// Opens the user's guide in the web browser: the one on the web, if the settings store names its server under "Web/HelpService" and that
/// answers, or else the one that comes with the program.
class GetHelp : public QObject
{
    Q_OBJECT

public:
    explicit GetHelp(QWidget *window) : QObject(window), m_window(window) {}

    /// A topic is a page of the guide, such as "detail_tools.html#lenscor".
    void Check(const QString &topic = {});

    /// In the language of the program, or else in English. Empty if there is none.
    static QUrl localPage(const QString &topic);

private:
    void GetHelpFinished(const QUrl &online, bool isAnswered);

    QWidget *const m_window;
    QPointer<CheckForUpdatesDialog> m_dialog;
    QPointer<WebRequest> m_request;
    QString m_topic;
};
