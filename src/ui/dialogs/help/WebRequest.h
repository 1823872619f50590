#pragma once

#include <QNetworkAccessManager>
#include <QTimer>
#include <QUrl>

class QNetworkReply;

/// Asks a web server for one small text, as nobody may rely on any: it takes 15 seconds at most, whatever the server does, follows ten
/// redirects, and speaks only over connections that nobody on the way can change. It deletes itself afterwards.
class WebRequest : public QObject
{
    Q_OBJECT

public:
    WebRequest(const QUrl &address, QObject *parent);

signals:
    void finished(bool isAnswered, const QString &text);

private:
    void end(bool isAnswered);

    QNetworkAccessManager m_network;
    QNetworkReply *m_reply = nullptr;
    QByteArray m_text;
    QTimer m_patience;
    bool m_hasEnded = false;
};
