#pragma once

#include "ui/widgets/StatusBar.h"

#include <QTimer>

class QueueableTask;

/// Shows the progress of a line of tasks in a status bar, and lets Escape cancel them. The line reports when it is
/// busy:
///
///     QueueableTask m_line{[this](bool busy) { m_reporter.setBusy(busy); }};
class FineTuneProgressReporter : public QObject
{
    Q_OBJECT
public:
    FineTuneProgressReporter(QueueableTask &line, StatusBar *statusBar, QObject *parent = nullptr);

    void setBusy(bool busy);

private:
    QueueableTask &m_line;
    const QPointer<StatusBar> m_statusBar;
    QTimer m_timer;
};
