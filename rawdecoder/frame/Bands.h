// The one parallel loop of the decoder: rows, tiles or strips that don't depend on each other, spread over the cores.
#pragma once

#include <functional>

namespace rawdecoder {

/// How a program with standing helpers shares a loop out: work(index) for each of 0 .. count, on whatever threads. Returns
/// when all are done, and throws what an index threw.
using BandLoop = std::function<void(int count, const std::function<void(int index)> &work)>;

/// While it lives, the loops that this thread begins go through `loop`. Otherwise each starts threads of its own, which
/// takes longer than many of them do.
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

/// Calls work(first, end) for consecutive pieces of 0 .. count, each at most `atOnce` long, on up to `threads` threads
/// (0: one for each core; a BandLoopScope knows better, unless it is 1) of which the caller's is one. The pieces are the same whatever the number of threads. Returns
/// when all are done. What a piece throws ends the loop early and is thrown again here.
void inBands(int count, int atOnce, const std::function<void(int first, int end)> &work, int threads = 0);

}
