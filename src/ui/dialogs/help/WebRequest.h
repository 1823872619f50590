#pragma once

#include <QNetworkAccessManager>
#include <QTimer>
#include <QUrl>

class QNetworkReply;

/// Requests a small text from a web server. Doesn't trust the server: takes at most 15 seconds, follows at most ten
/// redirects, and only uses connections that can't be manipulated on the way. Deletes itself afterwards.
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
