#pragma once

#include "tasks/requestors/AssetRequestor.h"
#include "tasks/scheduler/Priorities.h"

/// Requests assets that no view waits for, at a low priority.
class BackgroundRequestor : public AssetRequestor
{
public:
    static void destroy();

private:
    template <class> friend class Sole;
    BackgroundRequestor() { setBasePriority(Priority::Background); }

public:
    // --- Neither program uses what follows

    static BackgroundRequestor *instance();
};
