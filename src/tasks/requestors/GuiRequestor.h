#pragma once

#include "tasks/assets/AutoUser.h"
#include "tasks/requestors/AssetRequestor.h"
#include "tasks/scheduler/Priorities.h"

/// Requests assets that the GUI thread waits for, at the highest priority.
class GuiRequestor : public AssetRequestor
{
public:
    static GuiRequestor *instance();
    static void destroy();

private:
    template <class> friend class Sole;
    GuiRequestor() { setBasePriority(Priority::GuiWaits); }

public:
    // --- Neither program uses what follows

    /// Waits for an asset as Asset::waitBlock() does, at GUI priority.
    int blockGui(const BaseAssetPtr &asset, AutoUser &user, BMutexLocker *locker = nullptr);
};
