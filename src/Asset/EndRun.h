#pragma once

#include "tasks/assets/Asset.h"

/// What an asset's run returns when it is done: with 0, or the error that those who wait are told.
inline TMReturnStatus endRun(Asset *asset, int error = 0)
{
    asset->waitList()->lock();
    asset->waitList()->setError(error);
    return {TMReturnStatus::Done, asset->waitList()};
}
