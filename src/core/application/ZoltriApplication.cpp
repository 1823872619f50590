#include "core/application/ZoltriApplication.h"

#include "core/values/BError.h"

#include <QFileOpenEvent>
#include <QMetaMethod>
#include <QTimer>
#include <QWidget>

ZoltriApplication::ZoltriApplication(const QString &id, int &argc, char **argv) : QApplication(argc, argv), m_instance(id)
{
    installEventFilter(&m_keys);
}

void ZoltriApplication::connectNotify(const QMetaMethod &signal)
{
    QApplication::connectNotify(signal);
    // Connect only now: files that other processes send during the start wait until this signal has a receiver.
    if (!m_listens && signal == QMetaMethod::fromSignal(&ZoltriApplication::messageReceived)) {
        m_listens = true;
        connect(&m_instance, &SingleInstance::messageReceived, this, [this](const QString &message) {
            if (m_activationWindow && m_activatesOnMessage)
                bringToFront(m_activationWindow);
            emit messageReceived(message);
        });
    }
}

void ZoltriApplication::setActivationWindow(QWidget *window, bool onMessage)
{
    m_activationWindow = window;
    m_activatesOnMessage = onMessage;
}

void ZoltriApplication::setImageWindow(ImageWindow *window)
{
    m_window = window;
    m_keys.setWindow(window);
}

bool ZoltriApplication::notify(QObject *receiver, QEvent *event)
{
    try {
        return QApplication::notify(receiver, event);
    } catch (const BError &error) {
        error.printMessage();
    } catch (const std::exception &error) { // for example, out of memory: pending edits can still be stored
        qCritical("An event could not be answered: %s", error.what());
    }
    return false;
}

bool ZoltriApplication::event(QEvent *event)
{
    if (event->type() != QEvent::FileOpen)
        return QApplication::event(event);
    openWhenReady(static_cast<QFileOpenEvent *>(event)->file());
    return true;
}

void ZoltriApplication::openWhenReady(const QString &path)
{
    if (m_window && m_window->isReady())
        m_window->openFile(path);
    else
        QTimer::singleShot(100, this, [this, path] { openWhenReady(path); });
}
