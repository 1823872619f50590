#pragma once

#include <functional>

/// Lends threads to parallel loops. The loop's caller works too and takes what no helper has begun, so helpers may come
/// late or never: a crew that is busy slows a loop down but never stops it.
///
/// Until the scheduler puts a crew of its own in place, a few plain threads serve.
class LoopCrew
{
public:
    virtual ~LoopCrew() = default;

    /// How many threads a loop can hope for, its caller's included.
    virtual int size() const = 0;
    /// Asks that `help` be run on up to `helpers` other threads, soon, each once. Never waits.
    virtual void call(int helpers, const std::function<void()> &help) = 0;

    static LoopCrew &current();
    /// The crew stays its owner's and must outlive all loops; null brings the plain threads back.
    static void setCurrent(LoopCrew *crew);
};

/// For threads that compute. Linux ignores thread priorities; a nice value leaves the processors to the GUI thread when it
/// wants one.
void leaveProcessorsToGui();
