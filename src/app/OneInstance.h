// Each user can run one Glintmark Pro. These functions are for a second one that is started:
#pragma once

class ProgramArguments;
class QLockFile;
class ZoltriApplication;

/// After a restart, waits until the old process has ended, at most half a minute.
void waitForOldInstance(ZoltriApplication &application);
/// Passes the files to open, if any, to the running program. Returns false if that doesn't answer, as it may have
/// closed its window and be about to end.
bool handOver(ZoltriApplication &application, const ProgramArguments &arguments);
/// Tells the user why the program doesn't start.
void showAlreadyRunning(const ProgramArguments &arguments);
/// Locks the user's folder. If another computer uses it over a network, tells the user which one and returns false.
bool takeUserFolder(QLockFile &lock);
