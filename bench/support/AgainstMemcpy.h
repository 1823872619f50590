// Measures operations on images as multiples of a memcpy of the same size, which doesn't depend on the machine.
#pragma once

#include <benchmark/benchmark.h>

#include <algorithm>
#include <chrono>
#include <cstring>
#include <vector>

template<typename Operation>
double medianSeconds(int rounds, Operation operation)
{
    std::vector<double> times(rounds);
    for (double &time : times) {
        const auto start = std::chrono::steady_clock::now();
        operation();
        time = std::chrono::duration<double>(std::chrono::steady_clock::now() - start).count();
    }
    std::nth_element(times.begin(), times.begin() + rounds / 2, times.end());
    return times[rounds / 2];
}

/// Runs the benchmark's loop and reports "x memcpy": the median time of the operation divided by that of the copy.
template<typename Operation>
void againstMemcpy(benchmark::State &state, size_t bytes, Operation operation)
{
    std::vector<char> from(bytes, 1), to(bytes, 2);
    const double copy = medianSeconds(9, [&] {
        memcpy(to.data(), from.data(), bytes);
        benchmark::ClobberMemory();
    });
    operation();
    std::vector<double> times;
    for (auto _ : state)
        times.push_back(medianSeconds(1, operation));
    std::nth_element(times.begin(), times.begin() + times.size() / 2, times.end());
    state.counters["x memcpy"] = times[times.size() / 2] / copy;
}
