#pragma once

#include "ui/dialogs/help/CheckForUpdatesDialog.h"
#include "ui/dialogs/help/WebRequest.h"

#include <QPointer>

/// Asks whether there is a newer version of the program. The server's address stands in the settings store, under "Web/UpdateService";
/// where none does, nobody is asked.
class CheckForUpdate : public QObject
{
    Q_OBJECT

public:
    explicit CheckForUpdate(QWidget *window) : QObject(window), m_window(window) {}

    /// When the user asks, he sees what goes on. Otherwise he hears only of a newer version.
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
