#pragma once

/// How the program ends though tasks may hang in a disk that doesn't answer. For the GUI thread.
namespace ProgramEnd {

/// From now on edits don't wait behind such tasks. After that time the GUI thread waits for no task any more; it counts from the first call.
void begin(int milliseconds = 20000);
bool isDue();
/// Half of that time is over. Any thread.
bool isHalfOver();
/// Some seconds more, at least: what comes next may well answer.
void prolong();
/// TMMangler::shutDown(). False if it is due and tasks still run: what they use has to stay.
bool joinWorkers();

}
