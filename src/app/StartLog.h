// The log during start-up.
#pragma once

/// Writes the log to the file in the user's folder from now on, beginning with the lines that were held back. `clear`:
/// empties the file first, as for a new run.
void startLogFile(bool clear);
/// Writes the information that support needs first.
void writeLogBanner();
/// Checks for two files in the user's folder: "zoltridebug" sends the log to the console only, and "zoltridebugfile" to
/// a new file.
void followLogSwitches();
