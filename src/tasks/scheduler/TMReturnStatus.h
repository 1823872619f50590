#pragma once

class TMWaitList;

/// How a run ended: with a status and a wait list, which goes over locked. `run()` returns it; deep code throws it.
///
///     return {1, waitList()};                  // done, the list's error tells how
///     throw TMReturnStatus(0, input list);     // parked until that list completes, then the run begins anew
///     throw TMReturnStatus(2);                 // once more, after the others
struct TMReturnStatus
{
    enum { Parked = 0, Done = 1, Requeue = 2 };

    TMReturnStatus(int status, TMWaitList *list = nullptr) : status(status), list(list) {}

    int status;
    TMWaitList *list;
};

/// Errors that wait lists carry besides 0 for success, 1 for a general failure and those of the asset kinds.
namespace TaskError {
enum {
    Unwanted = 1042,    ///< nobody wants the result any more, or the program ends
    Outdated = 4242,    ///< the awaited run was cancelled; not a failure
    NotNow = 4243,      ///< a disk is away or full: the next start of the program may do better
    NoMemory = 57005,
    CircularWait = 57006,
};
}
