#pragma once

#include "base/ProgressDelegate.h"

#include <functional>

/// The one parallel loop over the rows of a picture: calls work(first, end) for bands of 16 rows on all cores. Reports, in
/// per cent, come from the calling thread; the delegate may be null. Throws CancellationException once the delegate is
/// cancelled, and what a band throws. Don't capture what bands write in common.
void parallelRows(int height, ProgressDelegate *delegate, const std::function<void(int first, int end)> &work);

/// The same in bands of `atLeast` rows or more, for work that needs a run-up before its first row. Cancel waits for bands.
void parallelRows(int height, int atLeast, ProgressDelegate *delegate, const std::function<void(int first, int end)> &work);
