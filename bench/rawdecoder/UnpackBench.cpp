// Measures unpacking relative to a memcpy of the same samples, which doesn't depend on the machine.
#include "rawdecoder/loaders/Unpack.h"
#include "tests/rawdecoder/RawWriter.h"

#include <benchmark/benchmark.h>

#include <chrono>
#include <cstring>

using namespace rawdecoder;

namespace {

constexpr int frameWidth = 6000, frameHeight = 4000;

double secondsFor(auto &&work)
{
    const auto start = std::chrono::steady_clock::now();
    work();
    return std::chrono::duration<double>(std::chrono::steady_clock::now() - start).count();
}

const RawWriter::Mosaic &photograph(int bits)
{
    static const auto twelve = RawWriter::noisyMosaic(frameWidth, frameHeight, 12, 48);
    static const auto fourteen = RawWriter::noisyMosaic(frameWidth, frameHeight, 14, 48);
    return bits == 12 ? twelve : fourteen;
}

/// Alternately unpacks a DNG into a new frame and copies its samples between existing buffers.
void unpackDng(benchmark::State &state, const RawWriter::Dng &options, int threads)
{
    const RawWriter::Mosaic &mosaic = photograph(options.bits);
    const RawWriter::Data file = RawWriter::dngFile(mosaic, options);
    const auto source = ByteSource::fromMemory(file);
    const Identity id = identify(*source);
    SampleBuffer copy(mosaic.samples.size());
    std::memcpy(copy.data(), mosaic.samples.data(), mosaic.samples.size() * 2);
    double copying = 1e9, unpacking = 1e9;
    for (auto _ : state) {
        copying = std::min(copying, secondsFor([&] {
            std::memcpy(copy.data(), mosaic.samples.data(), mosaic.samples.size() * 2);
            benchmark::DoNotOptimize(copy.data());
        }));
        unpacking = std::min(unpacking, secondsFor([&] {
            Work work;
            const RawFrame frame = unpack(*source, id, work, threads);
            benchmark::DoNotOptimize(frame.samples.data());
        }));
    }
    state.counters["copies"] = unpacking / copying;
    state.counters["Msamples/s"] = double(mosaic.samples.size()) / unpacking / 1e6;
}

using Coding = RawWriter::Dng::Coding;

}

// On one core, packed samples should take at most as long as 4 copies, and lossless JPEG as long as 80.
BENCHMARK_CAPTURE(unpackDng, packed12, {.coding = Coding::Packed, .bits = 12}, 1)->Unit(benchmark::kMillisecond);
BENCHMARK_CAPTURE(unpackDng, packed14, {.coding = Coding::Packed, .bits = 14, .white = 16383}, 1)->Unit(benchmark::kMillisecond);
BENCHMARK_CAPTURE(unpackDng, losslessJpeg12, {.coding = Coding::Jpeg, .bits = 12}, 1)->Unit(benchmark::kMillisecond);
BENCHMARK_CAPTURE(unpackDng, losslessJpeg14, {.coding = Coding::Jpeg, .bits = 14, .white = 16383}, 1)->Unit(benchmark::kMillisecond);
BENCHMARK_CAPTURE(unpackDng, losslessJpegTilesOnAllCores, {.coding = Coding::Jpeg, .bits = 14, .tileWidth = 512, .tileHeight = 512, .white = 16383}, 0)
    ->Unit(benchmark::kMillisecond)->UseRealTime();
