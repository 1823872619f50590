// The program's parallel loop, over the rows of an image, tiles or other numbered items.
#pragma once

#include <functional>

/// Lets a long loop be cancelled and report its progress.
struct LoopControl
{
    /// Called before each piece, on any thread. Returning true ends the loop early.
    std::function<bool()> cancelled;
    /// Called on the calling thread with the number of steps that are done.
    std::function<void(int done, int total)> progress;
};

/// Calls work(first, end) for consecutive ranges of 0 to `count`, on the calling thread and on those that the LoopCrew
/// provides. Each range has at least `atLeast` steps, except for the last one. Blocks until all are done. Returns false
/// if the loop was cancelled. If `work` throws, the loop ends early and throws the exception again. Loops can be
/// nested.
bool parallelRows(int count, int atLeast, const std::function<void(int first, int end)> &work,
                  const LoopControl &control = {});

/// Calls work(index) for each index from 0 to count - 1. For tiles and other large items.
bool parallelItems(int count, const std::function<void(int index)> &work, const LoopControl &control = {});
