// The one parallel loop of the program, over rows of an image, tiles or anything else that can be numbered.
#pragma once

#include <functional>

/// What a long loop asks and tells meanwhile.
struct LoopControl
{
    /// Asked before each piece, from any thread: true ends the loop early.
    std::function<bool()> cancelled;
    /// Told on the calling thread how many of all steps are done.
    std::function<void(int done, int total)> progress;
};

/// Calls work(first, end) for consecutive pieces of 0 .. count, each at least `atLeast` long (but for the last), on the
/// calling thread and on whatever threads the LoopCrew lends. Returns when all are done: true unless it was cancelled.
/// What a piece throws ends the loop early and is thrown again here. Loops may stand within loops.
bool parallelRows(int count, int atLeast, const std::function<void(int first, int end)> &work,
                  const LoopControl &control = {});

/// Calls work(index) for each of 0 .. count: for tiles and other large items.
bool parallelItems(int count, const std::function<void(int index)> &work, const LoopControl &control = {});
