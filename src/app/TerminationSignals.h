#pragma once

#include <QSocketNotifier>
#include <QTimer>

/// Closes the program properly when it is asked to end from outside: by the end of the session, by "kill" or by Ctrl+C.
/// A second signal kills the program.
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
