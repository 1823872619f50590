// Measures developing relative to a single-threaded memcpy of the 16-bit RGB result, on any machine.
#include "rawdecoder/develop/ColourMatrix.h"
#include "rawdecoder/develop/ColourPattern.h"
#include "rawdecoder/develop/Delivery.h"
#include "rawdecoder/develop/Demosaic.h"
#include "rawdecoder/develop/Develop.h"

#include <benchmark/benchmark.h>

#include <algorithm>
#include <chrono>
#include <cmath>
#include <cstring>

using namespace rawdecoder;

// Builds an artificial raw frame of 6000 × 4000 samples and times demosaicing, the whole
// development and the delivery of rows. The benchmarks pass their work to measure, which keeps the
// fastest round and divides it by the time of a memcpy of the finished picture, 6000 × 4000 × 3 ×
// 2 = 144,000,000 bytes. A counter of 5 therefore means as long as five copies.
static constexpr int width = 6000;
static constexpr int height = 4000;

static double secondsOf(auto &&work)
{
    const auto start = std::chrono::steady_clock::now();
    work();
    return std::chrono::duration<double>(std::chrono::steady_clock::now() - start).count();
}

static double copySeconds()
{
    // A static local is initialized once per process, so all benchmarks divide by the same
    // measured time.
    static const double seconds = [] {
        std::vector<std::uint16_t> from(std::size_t(width) * height * 3, 1);
        std::vector<std::uint16_t> to(from.size(), 2);
        double best = 1;
        // Other load on the machine can only add time, so the fastest of nine copies is the best
        // estimate.
        for (int i = 0; i < 9; ++i)
            best = std::min(best, secondsOf([&] {
                std::memcpy(to.data(), from.data(), from.size() * 2);
                benchmark::ClobberMemory();
            }));
        return best;
    }();
    return seconds;
}

/// Returns a picture similar to a photograph: smooth shapes, edges and a little noise.
static RawFrame photograph(std::uint32_t pattern)
{
    RawFrame frame;
    frame.width = width;
    frame.height = height;
    frame.active = {0, 0, width, height};
    frame.samples = SampleBuffer(std::size_t(width) * height);
    frame.pattern = pattern;
    static constexpr char xtrans[] = "121101010212121101101121212010101121";
    // The digits fill the 6 × 6 table row by row: digit 8 is '0' and goes to row 1, column 2.
    for (int i = 0; i < 36; ++i)
        frame.xtrans[i / 6][i % 6] = std::uint8_t(xtrans[i] - '0');
    frame.white = 16383;
    frame.cameraMultipliers = {2, 1, 1.5, 0};
    frame.rgbFromCamera = cam_xyz_coeff({{{.7, -.1, -.1}, {-.4, 1.2, .2}, {-.1, .2, .6}}}, 3).srgbFromCamera;
    // With a fixed start value, the noise is the same in each run. The unsigned arithmetic wraps
    // around by definition.
    unsigned seed = 1;
    for (int y = 0; y < height; ++y) {
        for (int x = 0; x < width; ++x) {
            seed = seed * 1664525 + 1013904223;
            // At most 4 × 1500 + 3999 = 9999. With 300 added and noise of 0 to 127, samples stay
            // at or below 10426, under the white level of 16383.
            const int shape = (x / 97 + y / 71) % 5 * 1500 + (x * 3 + y * 2) % 4000;
            frame.row(y)[x] = std::uint16_t(300 + shape + (seed >> 25));
        }
    }
    return frame;
}

static void measure(benchmark::State &state, auto &&work)
{
    // Taken before the loop, so that the first benchmark doesn't count the copying as its own
    // work.
    const double copy = copySeconds();
    double best = 1e9;
    for (auto _ : state)
        best = std::min(best, secondsOf(work));
    state.counters["copies"] = best / copy;
}

static void demosaicing(benchmark::State &state, std::uint32_t pattern, bool quality)
{
    const RawFrame frame = photograph(pattern);
    const Picture mosaic = activeArea(frame, 0);
    const ColourPattern colours = ColourPattern::of(frame);
    const int threads = int(state.range(0));
    measure(state, [&] {
        // Pattern 9 takes the branch without a colour matrix, while ahd_interpolate also needs
        // rgbFromCamera.
        const Picture picture = !quality ? lin_interpolate(mosaic.planes[0], colours, 3, threads)
            : pattern == 9 ? vng_interpolate(mosaic.planes[0], colours, 3, threads)
                           : ahd_interpolate(mosaic.planes[0], colours, frame.rgbFromCamera, threads);
        benchmark::DoNotOptimize(picture.planes[0].row(0));
    });
}
BENCHMARK_CAPTURE(demosaicing, homogeneity, 0x94949494u, true)->Arg(1)->Arg(8)->Unit(benchmark::kMillisecond);
BENCHMARK_CAPTURE(demosaicing, gradients, 9u, true)->Arg(1)->Arg(8)->Unit(benchmark::kMillisecond);
BENCHMARK_CAPTURE(demosaicing, bilinear, 0x94949494u, false)->Arg(1)->Arg(8)->Unit(benchmark::kMillisecond);

static void developing(benchmark::State &state)
{
    const RawFrame frame = photograph(0x94949494);
    measure(state, [&] { benchmark::DoNotOptimize(develop(frame).picture.planes[0].row(0)); });
}
BENCHMARK(developing)->Unit(benchmark::kMillisecond);

static void delivering(benchmark::State &state)
{
    const Developed developed = develop(photograph(0x94949494));
    std::vector<std::uint16_t> target(std::size_t(width) * height * 3);
    const int flip = int(state.range(0));
    // The width is that after the flip: if the sides are swapped, a line has 4000 × 3 = 12,000
    // samples instead of 18,000, and the target still has room for exactly all lines.
    const std::size_t line = std::size_t(deliveredSize(developed, flip).width) * 3;
    measure(state, [&] {
        deliver(developed, {.flip = flip}, [&](int y, const std::uint16_t *row) {
            std::copy_n(row, line, target.data() + y * line);
            return true;
        });
    });
}
BENCHMARK(delivering)->Arg(0)->Arg(6)->Unit(benchmark::kMillisecond);
