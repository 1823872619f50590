#pragma once

#include "tasks/assets/Asset.h"

#include <mutex>

/// Ends a run that is done. The waiters receive `error`, or 0 for success. `list` is the asset's own wait list, locked.
inline TMReturnStatus endRun(std::unique_lock<TMWaitList> &list, int error = 0)
{
    list.mutex()->setError(error);
    return {TMReturnStatus::Done, list.release()};
}

inline TMReturnStatus endRun(Asset *asset, int error = 0)
{
    std::unique_lock list(*asset->waitList());
    return endRun(list, error);
}
