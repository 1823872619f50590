#pragma once

#include <QLockFile>
#include <QObject>
#include <QStringList>

#include <memory>

class QLocalServer;
class QLocalSocket;

/// Lets one process of a user hold a name and take messages from the others that try. The holder dies with its lock, even
/// when killed.
class SingleInstance : public QObject
{
    Q_OBJECT
public:
    explicit SingleInstance(const QString &id, QObject *parent = nullptr);
    ~SingleInstance() override;

    /// True while another process holds the name; otherwise this one holds it from now on.
    bool isRunning();
    /// Hands a text to the holder; true once it has taken it. An empty one only asks whether it answers.
    bool sendMessage(const QString &message, int timeoutMs);
    /// From now on another process may hold the name.
    void leave();

signals:
    /// Messages that come before anybody listens wait for the first who does.
    void messageReceived(const QString &message);

protected:
    void connectNotify(const QMetaMethod &signal) override;

private:
    void serve();
    void read(QLocalSocket *socket);
    void deliver();

    QString m_name;
    QLockFile m_lock;
    std::unique_ptr<QLocalServer> m_server;
    QStringList m_waiting;
};
