#pragma once

#include <functional>

/// Ends the program in limited time, even if a disk that doesn't answer blocks tasks. GUI thread only, unless noted.
namespace ProgramEnd {

/// Starts the time limit, after which isDue() is true and the GUI thread no longer waits for tasks. Adds slots to the
/// io resource, so that edits can be written even if other tasks are blocked. Later calls can only shorten the limit.
void begin(int milliseconds = 20000);
bool isDue();
/// Thread-safe.
bool hasBegun();
/// True if half of the time limit has passed. Thread-safe.
bool isHalfOver();
/// Extends the time limit to at least three seconds from now, as the next step may use disks that answer.
void prolong();
/// Calls `wait`, which waits for a task, but ends that wait after three seconds. Returns false if the task is still
/// running then. Its disk probably doesn't answer, so joinWorkers() waits only three seconds, too.
bool waitBriefly(const std::function<void()> &wait);
/// Ends all tasks, like TMMangler::shutDown(). False if some still run at the time limit: don't delete what they use.
bool joinWorkers();

}
