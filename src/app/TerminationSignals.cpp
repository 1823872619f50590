#include "app/TerminationSignals.h"

#include "app/ShutDown.h"
#include "core/settings/Globals.h"

#include <QApplication>

#include <atomic>
#include <csignal>

#include <sys/eventfd.h>
#include <unistd.h>

static std::atomic<int> terminationEvent{-1};
static std::atomic<bool> terminationAsked{false};

/// Only wakes the GUI thread, as a signal handler may hardly call any functions.
static void onTerminationSignal(int)
{
    const quint64 one = 1;
    terminationAsked = true;
    [[maybe_unused]] const auto written = ::write(terminationEvent, &one, sizeof one);
}

static void handleTermination(void (*handler)(int))
{
    struct sigaction action = {};
    action.sa_handler = handler;
    action.sa_flags = int(SA_RESETHAND | SA_RESTART);
    for (const int signal : {SIGTERM, SIGINT, SIGHUP}) {
        struct sigaction old = {};
        ::sigaction(signal, nullptr, &old);
        if (old.sa_handler != SIG_IGN) // keep ignored signals, for "nohup"
            ::sigaction(signal, &action, nullptr);
    }
}

TerminationSignals::TerminationSignals()
    : m_notifier(terminationEvent = ::eventfd(0, EFD_CLOEXEC | EFD_NONBLOCK), QSocketNotifier::Read)
{
    QObject::connect(&m_notifier, &QSocketNotifier::activated, [this] {
        m_notifier.setEnabled(false);
        qDebug("Asked to end");
        if (globals)
            globals->isToldToEnd = true;
        closeWindows();
        m_closer.start(100); // closes all questions, and then the main window, as no user may be there to answer
    });
    QObject::connect(&m_closer, &QTimer::timeout, &closeWindows);
    handleTermination(onTerminationSignal);
}

TerminationSignals::~TerminationSignals()
{
    handleTermination(SIG_DFL);
    ::close(terminationEvent.exchange(-1));
}

bool TerminationSignals::cameIn()
{
    return terminationAsked;
}
