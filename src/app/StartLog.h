// What the start-up does with the log, and what it writes there.
#pragma once

/// Lines go to the file in the user's folder from now on, those held back first. A new run clears it.
void startLogFile(bool clear);
/// What a support engineer wants to know first.
void writeLogBanner();
/// Files in the user's folder named "zoltridebug" and "zoltridebugfile" send the log to the console only, and to a fresh file.
void followLogSwitches();
