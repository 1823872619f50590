// One Glintmark Pro runs for a user. What a second start does about the first:
#pragma once

class ProgramArguments;
class ZoltriApplication;

/// After a restart the old process may still be ending: waits for that, half a minute at most.
void waitForOldInstance(ZoltriApplication &application);
/// Gives the running program the files to open. False when there are none, or it doesn't take them.
bool handOver(ZoltriApplication &application, const ProgramArguments &arguments);
/// Tells the user why nothing starts.
void sayThatItRuns(const ProgramArguments &arguments);
