#include "rawdecoder/frame/Bands.h"

#include <algorithm>
#include <atomic>
#include <exception>
#include <mutex>
#include <system_error>
#include <thread>
#include <vector>

namespace rawdecoder {

static thread_local const BandLoop *loopInForce = nullptr;

BandLoopScope::BandLoopScope(BandLoop loop) : m_loop(std::move(loop)), m_outer(loopInForce)
{
    loopInForce = &m_loop;
}

BandLoopScope::~BandLoopScope()
{
    loopInForce = m_outer;
}

void inBands(int count, int atOnce, const std::function<void(int, int)> &work, int threads)
{
    if (count <= 0)
        return;
    atOnce = std::clamp(atOnce, 1, count);
    const int bands = (count - 1) / atOnce + 1;
    const auto doBand = [&](int band) {
        const int first = band * atOnce;
        work(first, first + std::min(atOnce, count - first));
    };
    if (loopInForce && threads != 1 && bands > 1)
        return (*loopInForce)(bands, doBand);
    if (threads <= 0)
        threads = int(std::max(1u, std::thread::hardware_concurrency()));
    threads = std::min(threads, bands);

    std::atomic<int> next{0};
    std::mutex failureMutex;
    std::exception_ptr failure;
    const auto run = [&] {
        try {
            for (int band; (band = next.fetch_add(1)) < bands;)
                doBand(band);
        } catch (...) {
            next.store(bands);
            const std::lock_guard lock(failureMutex);
            if (!failure)
                failure = std::current_exception();
        }
    };

    std::vector<std::jthread> helpers;
    try {
        for (int i = 1; i < threads; ++i)
            helpers.emplace_back(run);
    } catch (const std::system_error &) {
        // No more threads are available. The threads already started and this one do the work.
    }
    run();
    helpers.clear();
    if (failure)
        std::rethrow_exception(failure);
}

}
