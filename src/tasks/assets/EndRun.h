#pragma once

#include "tasks/assets/Asset.h"

#include <mutex>

/// What an asset's run returns when it is done: with 0, or the error that those who wait are told. `list` is the asset's own, locked.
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
