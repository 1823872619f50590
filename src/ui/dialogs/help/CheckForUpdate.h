#pragma once

#include "ui/dialogs/help/CheckForUpdatesDialog.h"
#include "ui/dialogs/help/WebRequest.h"

#include <QPointer>

/// Asks a server whether there is a newer version of the program. The server's address is the setting
/// "Web/UpdateService"; without an address, no request is sent.
class CheckForUpdate : public QObject
{
    Q_OBJECT

public:
    explicit CheckForUpdate(QWidget *window) : QObject(window), m_window(window) {}

    /// `interactive`: shows the progress and the result. Otherwise, the user is only told of a newer version.
    void Check(bool interactive);

    CheckForUpdatesDialog *dialog() const { return m_dialog; }

private:
    void CheckForUpdateFinished(bool isAnswered, const QString &text);
    void show(const QString &text);

    QWidget *const m_window;
    QPointer<CheckForUpdatesDialog> m_dialog;
    QPointer<WebRequest> m_request;
    bool m_isInteractive = false;
};
