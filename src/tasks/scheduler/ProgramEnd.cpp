#include "tasks/scheduler/ProgramEnd.h"

#include "core/parallel/LoopCrew.h"
#include "tasks/scheduler/Scheduler.h"

static QDeadlineTimer &patience() { return Scheduler::instance().m_patience; }

void ProgramEnd::begin(int milliseconds)
{
    if (patience().isForever()) {
        Scheduler::instance().addSlots();
        Scheduler::instance().m_halfPatience = QDeadlineTimer(milliseconds / 2).deadline();
    }
    patience() = std::min(patience(), QDeadlineTimer(milliseconds));
}

bool ProgramEnd::isDue() { return patience().hasExpired(); }

bool ProgramEnd::hasBegun() { return Scheduler::instance().m_halfPatience != std::numeric_limits<qint64>::max(); }

bool ProgramEnd::isHalfOver() { return QDeadlineTimer::current().deadline() >= Scheduler::instance().m_halfPatience; }

static constexpr int s_someSeconds = 3000;
static bool s_isInVain = false; // a task has timed out, so don't wait long for all tasks to end

void ProgramEnd::prolong() { patience() = std::max(patience(), QDeadlineTimer(s_someSeconds)); }

bool ProgramEnd::waitBriefly(const std::function<void()> &wait)
{
    QDeadlineTimer &brief = Scheduler::instance().m_briefPatience;
    brief.setRemainingTime(s_someSeconds);
    wait();
    const bool isOver = !std::exchange(brief, QDeadlineTimer(QDeadlineTimer::Forever)).hasExpired();
    s_isInVain = s_isInVain || !isOver;
    return isOver;
}

bool ProgramEnd::joinWorkers()
{
    if (std::exchange(s_isInVain, false))
        begin(s_someSeconds);
    LoopCrew::setCurrent(nullptr);
    return Scheduler::instance().shutDown();
}
