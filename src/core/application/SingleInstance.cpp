#include "core/application/SingleInstance.h"

#include <QApplication>
#include <QCryptographicHash>
#include <QDataStream>
#include <QDeadlineTimer>
#include <QDir>
#include <QLocalServer>
#include <QLocalSocket>
#include <QMetaMethod>
#include <QStandardPaths>
#include <QThread>
#include <QTimer>
#include <QWidget>
#include <QWindow>

#include <unistd.h>

void bringToFront(QWidget *window)
{
    window->setWindowState(window->windowState() & ~Qt::WindowMinimized);
    window->raise();
    // GNOME ignores requests with a time before the user's last click in another window. Setting the title makes the X
    // server report the current time, which the request below then contains.
    if (QWindow *const handle = window->windowHandle())
        handle->setTitle(handle->title());
    QTimer::singleShot(100, window, [window] {
        QWidget *const dialog = QApplication::activeModalWidget();
        (dialog ? dialog : window)->activateWindow();
    });
}

/// Returns a path that is the same for all processes with the same user and home folder, and different for all others.
static QString instancePath(const QString &id)
{
    const QByteArray whose = id.toUtf8() + '\n' + QByteArray::number(::getuid()) + '\n' + QDir::homePath().toUtf8();
    return QStandardPaths::writableLocation(QStandardPaths::RuntimeLocation) + QLatin1String("/glintmark-")
        + QString::fromLatin1(QCryptographicHash::hash(whose, QCryptographicHash::Sha256).toHex().left(24));
}

SingleInstance::SingleInstance(const QString &id, QObject *parent)
    : QObject(parent), m_name(instancePath(id)), m_lock(m_name + QLatin1String(".lock"))
{
    m_lock.setStaleLockTime(0);
}

SingleInstance::~SingleInstance() = default;

bool SingleInstance::isRunning()
{
    if (!m_lock.isLocked()) {
        if (!m_lock.tryLock(0))
            return m_lock.error() == QLockFile::LockFailedError;
        serve();
    }
    return false;
}

void SingleInstance::leave()
{
    m_server.reset();
    m_lock.unlock();
}

void SingleInstance::serve()
{
    // Removes the socket of a killed process. Only the holder of the lock may do that.
    QLocalServer::removeServer(m_name);
    m_server = std::make_unique<QLocalServer>();
    m_server->setSocketOptions(QLocalServer::UserAccessOption);
    connect(m_server.get(), &QLocalServer::newConnection, this, [this] {
        while (QLocalSocket *socket = m_server->nextPendingConnection()) {
            connect(socket, &QLocalSocket::disconnected, socket, &QObject::deleteLater);
            connect(socket, &QLocalSocket::readyRead, this, [this, socket] { read(socket); });
            read(socket);
        }
    });
    if (!m_server->listen(m_name))
        qWarning("Cannot listen for other starts: %s", m_server->errorString().toLocal8Bit().constData());
}

void SingleInstance::read(QLocalSocket *socket)
{
    QDataStream stream(socket);
    stream.startTransaction();
    QByteArray message;
    stream >> message;
    if (!stream.commitTransaction())
        return;
    socket->write("k");
    socket->flush();
    if (!message.isEmpty()) // an empty message only checks that this process responds
        m_waiting += QString::fromUtf8(message);
    deliver();
}

void SingleInstance::deliver()
{
    static const QMetaMethod received = QMetaMethod::fromSignal(&SingleInstance::messageReceived);
    while (!m_waiting.isEmpty() && isSignalConnected(received))
        emit messageReceived(m_waiting.takeFirst());
}

void SingleInstance::connectNotify(const QMetaMethod &signal)
{
    if (signal == QMetaMethod::fromSignal(&SingleInstance::messageReceived))
        QMetaObject::invokeMethod(this, &SingleInstance::deliver, Qt::QueuedConnection);
}

bool SingleInstance::sendMessage(const QString &message, int timeoutMs)
{
    const QDeadlineTimer deadline(timeoutMs);
    QLocalSocket socket;
    // Retry, because the holder may have locked the name, but not created its socket yet.
    for (;;) {
        socket.connectToServer(m_name);
        if (socket.waitForConnected(int(deadline.remainingTime())))
            break;
        if (deadline.hasExpired())
            return false;
        QThread::msleep(20);
    }
    QDataStream stream(&socket);
    stream << message.toUtf8();
    while (socket.bytesToWrite() > 0) {
        if (!socket.waitForBytesWritten(int(deadline.remainingTime())))
            return false;
    }
    return socket.waitForReadyRead(int(deadline.remainingTime())) && socket.read(1) == "k";
}
