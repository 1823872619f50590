// One Glintmark Pro runs for a user. What a second start does about the first:
#pragma once

class ProgramArguments;
class QLockFile;
class ZoltriApplication;

/// After a restart the old process may still be ending: waits for that, half a minute at most.
void waitForOldInstance(ZoltriApplication &application);
/// Gives the running program the files to open, if any. False when it doesn't answer: it may have closed its window, and end only now.
bool handOver(ZoltriApplication &application, const ProgramArguments &arguments);
/// Tells the user why nothing starts.
void sayThatItRuns(const ProgramArguments &arguments);
/// Takes the lock of the user's folder. Another computer may use the same one over a network: then the user is told which.
bool takeUserFolder(QLockFile &lock);
