#pragma once

#include "tasks/assets/Asset.h"

/// An asset computed in numbered steps, each with a wait list of its own, so that others can wait for one step.
class SerialAsset : public Asset
{
public:
    using Asset::Asset;

    void setSubtaskCount(int count);
    /// Marks all steps as pending.
    void resetSubTasks();
    /// The list of a step, locked; the asset is queued if the step is pending.
    TMWaitList *waitSubtaskRedispatch(int step);

private:
    std::mutex m_lock;
    std::vector<std::unique_ptr<TMWaitList>> m_steps;
};
