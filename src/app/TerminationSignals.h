#pragma once

#include <QSocketNotifier>
#include <QTimer>

/// Closes the program in order when it is asked to end from outside: when the session ends, by "kill", by Ctrl+C. Asked a
/// second time, it dies.
class TerminationSignals
{
public:
    TerminationSignals();
    ~TerminationSignals();

    static bool cameIn();

private:
    QSocketNotifier m_notifier;
    QTimer m_closer;
};
