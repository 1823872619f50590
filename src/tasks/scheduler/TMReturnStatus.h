#pragma once

class TMWaitList;

/// The result of a run: a status and a wait list, which the run has locked and the scheduler unlocks. `run()` returns
/// it; functions that it calls may throw it.
///
///     return {1, waitList()};                  // done; the list has the error, or 0
///     throw TMReturnStatus(0, input list);     // parked: the run restarts when that list completes
///     throw TMReturnStatus(2);                 // queued again, behind the other tasks
struct TMReturnStatus
{
    enum { Parked = 0, Done = 1, Requeue = 2 };

    TMReturnStatus(int status, TMWaitList *list = nullptr) : status(status), list(list) {}

    int status;
    TMWaitList *list;
};

/// Errors of wait lists. Others are 0 for success, 1 for a general failure, and those that classes of assets define.
namespace TaskError {
enum {
    Unwanted = 1042,    ///< the result is no longer wanted, or the program ends
    Outdated = 4242,    ///< the awaited run was cancelled; not a failure
    NotNow = 4243,      ///< a disk is missing or full; the next start of the program should try again
    NoMemory = 57005,
    CircularWait = 57006,
};
}
