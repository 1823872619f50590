// The one parallel loop of the decoder: rows, tiles or strips that don't depend on each other, spread over the cores.
#pragma once

#include <functional>

namespace rawdecoder {

/// Calls work(first, end) for consecutive pieces of 0 .. count, each at most `atOnce` long, on up to `threads` threads
/// (0: one for each core) of which the caller's is one. The pieces are the same whatever the number of threads. Returns
/// when all are done. What a piece throws ends the loop early and is thrown again here.
void inBands(int count, int atOnce, const std::function<void(int first, int end)> &work, int threads = 0);

}
