#pragma once

#include "tasks/assets/AutoUser.h"
#include "tasks/requestors/AssetRequestor.h"

/// Wants what the GUI thread waits for, before all else.
class GuiRequestor : public AssetRequestor
{
public:
    static constexpr int s_priority = 1111111;

    static GuiRequestor *instance();
    static void destroy();

    /// Waits for an asset as Asset::waitBlock() does, at GUI priority.
    int blockGui(const BaseAssetPtr &asset, AutoUser &user, BMutexLocker *locker = nullptr);

private:
    template <class> friend class Sole;
    GuiRequestor() { setBasePriority(s_priority); }
};
