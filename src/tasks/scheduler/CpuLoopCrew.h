#pragma once

#include "core/parallel/LoopCrew.h"

/// Lends the cpu resource's workers to parallel loops, so that these and the tasks share the processors instead of fighting
/// over them. Helpers go before new tasks: what has begun ends first.
class CpuLoopCrew : public LoopCrew
{
public:
    int size() const override;
    void call(int helpers, const std::function<void()> &help) override;
};
