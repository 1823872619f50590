#pragma once

#include "tasks/assets/AutoUser.h"
#include "tasks/requestors/AssetRequestor.h"

/// Wants what the GUI thread waits for, before all else.
class GuiRequestor : public AssetRequestor
{
public:
    static constexpr int s_priority = 1111111;

    static GuiRequestor *instance();

    /// Waits for an asset as Asset::waitBlock() does, at GUI priority.
    int blockGui(const BaseAssetPtr &asset, AutoUser &user, BMutexLocker *locker = nullptr);

private:
    template <class> friend class Sole;
    GuiRequestor() { setBasePriority(s_priority); }
};

/// Wants what no view waits for.
class BackgroundRequestor : public AssetRequestor
{
public:
    static BackgroundRequestor *instance();

private:
    template <class> friend class Sole;
    BackgroundRequestor() { setBasePriority(140000); }
};
