#pragma once

#include <functional>

/// Provides threads for parallel loops. The caller of a loop works, too, and takes all pieces that no helper has begun.
/// So helpers may start late or never: a busy crew makes a loop slower, but never blocks it.
///
/// Until the scheduler sets its own crew, a few ordinary threads are used.
class LoopCrew
{
public:
    virtual ~LoopCrew() = default;

    /// The maximum number of threads for a loop, including its caller.
    virtual int size() const = 0;
    /// Requests that up to `helpers` other threads call `help` soon, once each. Never blocks.
    virtual void call(int helpers, const std::function<void()> &help) = 0;

    static LoopCrew &current();
    /// Doesn't take ownership of the crew, which must outlive all loops. Null restores the ordinary threads.
    static void setCurrent(LoopCrew *crew);
};

/// For threads that compute. Linux ignores thread priorities. A nice value makes sure that the GUI thread gets a
/// processor when it needs one.
void leaveProcessorsToGui();
