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

/// A signal handler may do next to nothing itself.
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
        if (old.sa_handler != SIG_IGN) // as "nohup" wants it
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
        m_closer.start(100); // the main window comes after all questions, as nobody is there to answer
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
