#pragma once

#include <functional>

/// How the program ends though tasks may hang in a disk that doesn't answer. For the GUI thread.
namespace ProgramEnd {

/// From now on edits don't wait behind such tasks. After that time the GUI thread waits for no task any more; it counts from the first call.
void begin(int milliseconds = 20000);
bool isDue();
/// Any thread.
bool hasBegun();
/// Half of that time is over. Any thread.
bool isHalfOver();
/// Some seconds more, at least: what comes next may well answer.
void prolong();
/// Waits for a task, as `wait` does, only these few seconds. False if it is still under way: then its disk probably doesn't answer, and joinWorkers()
/// is as impatient.
bool waitBriefly(const std::function<void()> &wait);
/// TMMangler::shutDown(). False if it is due and tasks still run: what they use has to stay.
bool joinWorkers();

}
