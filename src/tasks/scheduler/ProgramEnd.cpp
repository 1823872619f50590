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

bool ProgramEnd::isHalfOver() { return QDeadlineTimer::current().deadline() >= Scheduler::instance().m_halfPatience; }

void ProgramEnd::prolong() { patience() = std::max(patience(), QDeadlineTimer(3000)); }

bool ProgramEnd::joinWorkers()
{
    LoopCrew::setCurrent(nullptr);
    return Scheduler::instance().shutDown();
}
