#include "base/Rows.h"

#include "base/HDRException.h"
#include "core/parallel/ParallelLoop.h"

void parallelRows(int height, ProgressDelegate *delegate, const std::function<void(int first, int end)> &work)
{
    constexpr int band = 16;
    const int bands = height / band + (height % band != 0);
    int reported = 0;
    const auto report = [&](int done, int total) {
        if (const int percent = int(100LL * done / total); percent > reported)
            delegate->reportProgressAsync(reported = percent, ProgressRange::Default, QString());
    };
    LoopControl control;
    if (delegate)
        control = {[delegate] { return delegate->isCancelled(); }, report};
    const auto doBand = [&](int index) { work(index * band, index * band + std::min(band, height - index * band)); };
    if (!parallelItems(bands, doBand, control))
        throw CancellationException();
    if (delegate && height > 0)
        report(1, 1); // others may have done the last bands
}
