// The decoder's parallel loop: distributes rows, tiles or strips that don't depend on each other over the cores.
#pragma once

#include <functional>

namespace rawdecoder {

/// Runs a loop on the threads of the calling program: calls work(index) for each index from 0 to count - 1, on any
/// threads. Returns after all calls, and throws the exception of a failed one.
using BandLoop = std::function<void(int count, const std::function<void(int index)> &work)>;

/// While an object of this class exists, the parallel loops of its thread run through `loop`. Without one, each loop
/// starts its own threads, which takes longer than many loops themselves.
class BandLoopScope
{
public:
    explicit BandLoopScope(BandLoop loop);
    ~BandLoopScope();
    BandLoopScope(const BandLoopScope &) = delete;
    BandLoopScope &operator=(const BandLoopScope &) = delete;

private:
    const BandLoop m_loop;
    const BandLoop *const m_outer;
};

/// Calls work(first, end) for consecutive ranges of 0 .. count, each at most `atOnce` long, on up to `threads`
/// threads including the caller's. 0: one thread per core. Unless it is 1, the loop of a BandLoopScope is used
/// instead, if there is one. The ranges don't depend on the number of threads. Returns after all calls. An
/// exception ends the loop early and is rethrown.
void inBands(int count, int atOnce, const std::function<void(int first, int end)> &work, int threads = 0);

}
