#pragma once

#include "tasks/assets/Asset.h"

#include <thread>

/// Blocks until the asset isn't used any more, and then changes its data. The asset can't be queued meanwhile.
template <class Change> void whenUnused(Asset *asset, Change change)
{
    while (true) {
        std::lock_guard list(*asset->waitList());
        if (asset->uses() == 0 && !asset->isQueued()) {
            std::lock_guard data(*asset->dataLock());
            change();
            return;
        }
        asset->waitList()->unlock();
        std::this_thread::sleep_for(std::chrono::milliseconds(50));
        asset->waitList()->lock();
    }
}
