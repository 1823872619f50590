#pragma once

#include "core/application/ImageWindowKeys.h"
#include "core/application/SingleInstance.h"

#include <QApplication>
#include <QPointer>

/// Glintmark Pro's application object: one running instance a user, the keys that work all over the program, and files
/// that the desktop asks to open.
class ZoltriApplication : public QApplication
{
    Q_OBJECT
public:
    ZoltriApplication(const QString &id, int &argc, char **argv);

    /// See SingleInstance.
    bool isRunning() { return m_instance.isRunning(); }
    bool sendMessage(const QString &message, int timeoutMs = 5000) { return m_instance.sendMessage(message, timeoutMs); }
    void leave() { m_instance.leave(); }
    /// The window that comes to the front, with each message when `onMessage` is set.
    void setActivationWindow(QWidget *window, bool onMessage = true);

    void setImageWindow(ImageWindow *window);

    /// What fails in an answer to an event ends there: the error is logged, and the program goes on.
    bool notify(QObject *receiver, QEvent *event) override;

signals:
    void messageReceived(const QString &message);

protected:
    bool event(QEvent *event) override;
    void connectNotify(const QMetaMethod &signal) override;

private:
    void openWhenReady(const QString &path);

    SingleInstance m_instance;
    ImageWindowKeys m_keys;
    ImageWindow *m_window = nullptr;
    QPointer<QWidget> m_activationWindow;
    bool m_activatesOnMessage = false;
    bool m_listens = false;
};
