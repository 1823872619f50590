#include "catalog/jobs/Workie.h"

#include "tasks/requestors/AssetHub.h"
#include "tasks/requestors/AssetNotification.h"

#include <atomic>

static std::atomic<int> s_nextWorkie{0};

Workie::Workie() : workieId(s_nextWorkie++) {}

WorkieHub *WorkieHub::instance()
{
    static WorkieHub hub;
    return &hub;
}

class NotifyWorkStatusChanged : public AssetNotification
{
public:
    explicit NotifyWorkStatusChanged(WorkStatus status) : m_status(std::move(status)) {}
    void run() override { emit WorkieHub::instance()->statusChanged(m_status); }

private:
    const WorkStatus m_status;
};

void WorkieHub::jobChanged(const Workie *job)
{
    AssetHub::instance()->send(new NotifyWorkStatusChanged({.id = job->workieId,
                                                            .name = job->name(),
                                                            .description = job->description(),
                                                            .group = job->group(),
                                                            .totalJobs = job->totalJobs(),
                                                            .completed = job->completed(),
                                                            .remaining = job->remaining(),
                                                            .isIdle = job->isIdle(),
                                                            .isComplete = job->isComplete(),
                                                            .isCancelled = job->isCancelled(),
                                                            .isCancelable = job->isCancelable(),
                                                            .isPaused = job->isPaused(),
                                                            .isPausable = job->isPausable()}));
}
