#include "core/application/SingleInstance.h"

#include <QCryptographicHash>
#include <QDataStream>
#include <QDeadlineTimer>
#include <QDir>
#include <QLocalServer>
#include <QLocalSocket>
#include <QMetaMethod>
#include <QStandardPaths>
#include <QThread>

#include <unistd.h>

/// The same path for all processes of one user with one home, and for nobody else.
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
    // Only the lock's holder may remove the socket that a killed one left.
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
    if (!message.isEmpty()) // else somebody only asks whether this process still answers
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
    // The holder may have its lock and not yet its socket.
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
