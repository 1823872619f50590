#pragma once

#include "tasks/assets/Asset.h"

/// An asset that is computed in numbered steps. Each step has its own wait list, so that tasks can wait for it alone.
class SerialAsset : public Asset
{
public:
    using Asset::Asset;

    void setSubtaskCount(int count);
    /// Marks all steps as pending.
    void resetSubTasks();
    /// Returns the locked wait list of a step. Queues the asset if the step is pending.
    TMWaitList *waitSubtaskRedispatch(int step);

private:
    std::mutex m_lock;
    std::vector<std::unique_ptr<TMWaitList>> m_steps;
};
