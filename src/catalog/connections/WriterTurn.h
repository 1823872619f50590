#pragma once

#include <deque>

/// Determines which thread may write to a database: one at a time, in the order of their requests.
///
/// If a request would cause a deadlock, because threads wait for each other's turns, the task of the requesting thread
/// is restarted. If that is the GUI thread, another thread gives way.
class WriterTurn
{
public:
    /// Blocks until the calling thread has the turn. Throws TMReturnStatus 2 if that would be a deadlock.
    void take();
    void giveBack();
    /// Returns how many threads are waiting.
    int waiting() const;

private:
    struct Thread;

    std::deque<Thread *> m_queue; // the first thread has the turn
};
