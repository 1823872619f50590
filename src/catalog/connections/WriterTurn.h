#pragma once

#include <deque>

/// Says who may write a database: one thread at a time, in the order of asking.
///
/// A thread that would wait in a circle (it has the turn that another waits for, and the other has the one it wants)
/// doesn't wait: its task is started again from the top. The GUI thread is spared that; there the other one gives way.
class WriterTurn
{
public:
    /// Waits until the calling thread has the turn. Throws TMReturnStatus 2 if that could never be.
    void take();
    void giveBack();
    /// How many threads wait.
    int waiting() const;

private:
    struct Thread;

    std::deque<Thread *> m_queue; // its front has the turn
};
