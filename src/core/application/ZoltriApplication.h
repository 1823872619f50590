#pragma once

#include "core/application/ImageWindowKeys.h"
#include "core/application/SingleInstance.h"

#include <QApplication>
#include <QPointer>

/// The application object of Glintmark Pro. Provides one running instance per user, the keys that work in the whole
/// program, and the files that the desktop asks to open.
class ZoltriApplication : public QApplication
{
    Q_OBJECT
public:
    ZoltriApplication(const QString &id, int &argc, char **argv);

    /// See SingleInstance.
    bool isRunning() { return m_instance.isRunning(); }
    bool sendMessage(const QString &message, int timeoutMs = 5000) { return m_instance.sendMessage(message, timeoutMs); }
    void leave() { m_instance.leave(); }
    /// Sets the window to bring to the front. With `onMessage`, each message from another process does that.
    void setActivationWindow(QWidget *window, bool onMessage = true);

    void setImageWindow(ImageWindow *window);

    /// Catches exceptions of event handlers: logs the error, and the program continues.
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
