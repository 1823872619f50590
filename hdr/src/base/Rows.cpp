#include "base/Rows.h"

#include "base/HDRException.h"
#include "core/parallel/ParallelLoop.h"

namespace {

/// Runs a loop that takes a LoopControl and returns false if it was cancelled.
void runLoop(ProgressDelegate *delegate, const std::function<bool(const LoopControl &)> &loop)
{
    int reported = 0;
    const auto report = [&](int done, int total) {
        if (const int percent = int(100LL * done / total); percent > reported)
            delegate->reportProgressAsync(reported = percent, ProgressRange::Default, QString());
    };
    LoopControl control;
    if (delegate)
        control = {[delegate] { return delegate->isCancelled(); }, report};
    if (!loop(control))
        throw CancellationException();
    if (delegate)
        report(1, 1); // other threads may have finished the last bands
}

}

void parallelRows(int height, ProgressDelegate *delegate, const std::function<void(int first, int end)> &work)
{
    constexpr int band = 16;
    const int bands = height / band + (height % band != 0);
    if (bands > 0)
        runLoop(delegate, [&](const LoopControl &control) {
            return parallelItems(bands, [&](int index) { work(index * band, index * band + std::min(band, height - index * band)); }, control);
        });
}

void parallelRows(int height, int atLeast, ProgressDelegate *delegate, const std::function<void(int first, int end)> &work)
{
    if (height > 0)
        runLoop(delegate, [&](const LoopControl &control) { return parallelRows(height, atLeast, work, control); });
}
