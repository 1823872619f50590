#pragma once

#include <QLockFile>
#include <QObject>
#include <QStringList>

#include <memory>

class QLocalServer;
class QLocalSocket;
class QWidget;

/// Shows the window of a running program, because the user has started the program again.
void bringToFront(QWidget *window);

/// Lets only one process of a user hold a name, and delivers messages from other processes to it. When the holder ends,
/// even if it is killed, the name is free again.
class SingleInstance : public QObject
{
    Q_OBJECT
public:
    explicit SingleInstance(const QString &id, QObject *parent = nullptr);
    ~SingleInstance() override;

    /// Returns true if another process holds the name. Otherwise this process holds it from now on.
    bool isRunning();
    /// Sends a text to the holder, and returns true if it was received. An empty text only tests the connection.
    bool sendMessage(const QString &message, int timeoutMs);
    /// Releases the name for other processes.
    void leave();

signals:
    /// Messages that arrive before a slot is connected are kept and delivered afterwards.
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
