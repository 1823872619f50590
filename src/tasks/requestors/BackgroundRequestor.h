#pragma once

#include "tasks/requestors/AssetRequestor.h"

/// Wants what no view waits for.
class BackgroundRequestor : public AssetRequestor
{
public:
    static BackgroundRequestor *instance();
    static void destroy();

private:
    template <class> friend class Sole;
    BackgroundRequestor() { setBasePriority(140000); }
};
