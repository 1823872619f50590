#include "ui/dialogs/help/WebRequest.h"

#include <QHostAddress>
#include <QNetworkReply>

static constexpr int largestText = 1 << 20;

/// True for HTTPS, and for connections within this computer, which don't need encryption.
static bool isSafe(const QUrl &address)
{
    return address.scheme() == QLatin1String("https") || (address.scheme() == QLatin1String("http") && QHostAddress(address.host()).isLoopback());
}

WebRequest::WebRequest(const QUrl &address, QObject *parent)
    : QObject(parent)
{
    m_patience.setSingleShot(true);
    connect(&m_patience, &QTimer::timeout, this, [this] { end(false); });
    if (!isSafe(address)) {
        m_patience.start(0);
        return;
    }
    m_patience.start(15000);
    QNetworkRequest request(address);
    request.setAttribute(QNetworkRequest::RedirectPolicyAttribute, QNetworkRequest::UserVerifiedRedirectPolicy);
    request.setMaximumRedirectsAllowed(10);
    m_reply = m_network.get(request);
    connect(m_reply, &QNetworkReply::redirected, this, [this](const QUrl &target) {
        if (isSafe(m_reply->url().resolved(target)))
            emit m_reply->redirectAllowed();
        else
            end(false);
    });
    connect(m_reply, &QIODevice::readyRead, this, [this] {
        m_text += m_reply->read(largestText + 1 - m_text.size());
        if (m_text.size() > largestText)
            end(false);
    });
    connect(m_reply, &QNetworkReply::finished, this, [this] { // also emitted after too many redirects
        end(m_reply->error() == QNetworkReply::NoError && m_reply->attribute(QNetworkRequest::HttpStatusCodeAttribute).toInt() == 200);
    });
}

void WebRequest::end(bool isAnswered)
{
    if (std::exchange(m_hasEnded, true))
        return;
    m_patience.stop();
    emit finished(isAnswered, isAnswered ? QString::fromUtf8(m_text) : QString());
    deleteLater();
}
