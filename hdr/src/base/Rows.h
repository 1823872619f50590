#pragma once

#include "base/ProgressDelegate.h"

#include <functional>

/// The parallel loop over the rows of an image: calls work(first, end) for bands of 16 rows on all cores. The calling
/// thread reports the progress in per cent; the delegate may be null. Throws CancellationException if the delegate is
/// cancelled, and rethrows exceptions of `work`. Bands run in parallel, so they must not write to shared data.
void parallelRows(int height, ProgressDelegate *delegate, const std::function<void(int first, int end)> &work);

/// The same with bands of at least `atLeast` rows, for work that has to process other rows before its first one. A
/// cancel takes effect only between bands.
void parallelRows(int height, int atLeast, ProgressDelegate *delegate, const std::function<void(int first, int end)> &work);
