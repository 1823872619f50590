#include "tasks/scheduler/ProgramEnd.h"

#include "core/parallel/LoopCrew.h"
#include "tasks/scheduler/Scheduler.h"

static QDeadlineTimer &shutdownDeadline() { return Scheduler::instance().m_shutdownDeadline; }

void ProgramEnd::begin(int milliseconds)
{
    if (shutdownDeadline().isForever()) {
        Scheduler::instance().addSlots();
        Scheduler::instance().m_shutdownHalfTime = QDeadlineTimer(milliseconds / 2).deadline();
    }
    shutdownDeadline() = std::min(shutdownDeadline(), QDeadlineTimer(milliseconds));
}

bool ProgramEnd::isDue() { return shutdownDeadline().hasExpired(); }

bool ProgramEnd::hasBegun() { return Scheduler::instance().m_shutdownHalfTime != std::numeric_limits<qint64>::max(); }

bool ProgramEnd::isHalfOver() { return QDeadlineTimer::current().deadline() >= Scheduler::instance().m_shutdownHalfTime; }

static constexpr int s_someSeconds = 3000;
static bool s_hasTimedOut = false; // a task has timed out, so don't wait long for all tasks to end

void ProgramEnd::prolong() { shutdownDeadline() = std::max(shutdownDeadline(), QDeadlineTimer(s_someSeconds)); }

bool ProgramEnd::waitBriefly(const std::function<void()> &wait)
{
    QDeadlineTimer &brief = Scheduler::instance().m_briefWaitDeadline;
    brief.setRemainingTime(s_someSeconds);
    wait();
    const bool isOver = !std::exchange(brief, QDeadlineTimer(QDeadlineTimer::Forever)).hasExpired();
    s_hasTimedOut = s_hasTimedOut || !isOver;
    return isOver;
}

bool ProgramEnd::joinWorkers()
{
    if (std::exchange(s_hasTimedOut, false))
        begin(s_someSeconds);
    LoopCrew::setCurrent(nullptr);
    return Scheduler::instance().shutDown();
}
