#pragma once

#include "core/parallel/LoopCrew.h"

/// Runs parallel loops on the workers of the cpu resource, so that loops and tasks share the processors instead of
/// competing for them. Helpers of a loop run before new tasks, so that loops that have started finish first.
class CpuLoopCrew : public LoopCrew
{
public:
    int size() const override;
    void call(int helpers, const std::function<void()> &help) override;
};
