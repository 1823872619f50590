#include "tasks/scheduler/ProgramEnd.h"

#include "core/parallel/LoopCrew.h"
#include "tasks/scheduler/Scheduler.h"

static QDeadlineTimer &patience() { return Scheduler::instance().m_patience; }

static std::atomic<qint64> s_half{std::numeric_limits<qint64>::max()};

void ProgramEnd::begin(int milliseconds)
{
    if (patience().isForever()) {
        Scheduler::instance().addSlots();
        s_half = QDeadlineTimer(milliseconds / 2).deadline();
    }
    patience() = std::min(patience(), QDeadlineTimer(milliseconds));
}

bool ProgramEnd::isDue() { return patience().hasExpired(); }

bool ProgramEnd::isHalfOver() { return QDeadlineTimer::current().deadline() >= s_half; }

void ProgramEnd::prolong() { patience() = std::max(patience(), QDeadlineTimer(3000)); }

bool ProgramEnd::joinWorkers()
{
    LoopCrew::setCurrent(nullptr);
    return Scheduler::instance().shutDown();
}
