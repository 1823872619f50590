#include "ui/widgets/FineTuneProgressReporter.h"

#include "base/QueueableTask.h"

FineTuneProgressReporter::FineTuneProgressReporter(QueueableTask &line, StatusBar *statusBar, QObject *parent)
    : QObject(parent), m_line(line), m_statusBar(statusBar)
{
    m_timer.setInterval(50);
    connect(statusBar, &StatusBar::cancelled, this, [this] { m_line.cancel(); });
    connect(&m_timer, &QTimer::timeout, this, [this] {
        if (const DefaultProgressDelegate *task = m_line.task(); task && m_statusBar)
            m_statusBar->notifyProgressValueChanged(task->value());
    });
}

void FineTuneProgressReporter::setBusy(bool busy)
{
    if (busy)
        m_timer.start();
    else
        m_timer.stop();
    if (!m_statusBar)
        return;
    if (busy)
        m_statusBar->notifyActionStarted();
    else
        m_statusBar->notifyActionEnd();
}
