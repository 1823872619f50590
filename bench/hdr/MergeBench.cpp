/*
 * Times the merging of three exposures and the tone mapping of the result. merged() keeps the
 * shots and the merged set in static variables, so mergeThree leaves a set behind that toneMap can
 * use.
 */
#include "EngineAdapt/ImageComposeEngine.h"
#include "EngineAdapt/ImageOptimizeEngine.h"
#include "support/AgainstMemcpy.h"

#include <QCoreApplication>

#include <cmath>

// 16-bit pictures of 24 megapixels. Merging three should take at most 15 copies of one, tone mapping 40, on 8 cores.
static constexpr int width = 6000, height = 4000;
static constexpr size_t pictureBytes = size_t(width) * height * 6;

/// Returns a picture of a textured scene with a range of many stops.
static HDRImage shot(double seconds)
{
    HDRImage image(width, height, HDRFormatRGB161616);
    quint32 noise = 1;
    for (int y = 0; y < height; ++y) {
        auto *const row = reinterpret_cast<quint16 *>(image.scanLine(y));
        // The light doubles ten times from top to bottom, up to almost 1024 times.
        const double light = seconds * std::exp2(10.0 * y / height);
        for (int i = 0; i < 3 * width; ++i) {
            noise = noise * 1664525 + 1013904223;
            // Bright parts clip as in a real exposure: at one second, row 2000 has 32 times the
            // light, so even 4000 becomes 128,000 and is cut to 65,535.
            row[i] = quint16(std::min(light * (4000 + i / 4 + (noise >> 22)), 65535.0));
        }
    }
    // Records the same time that scaled the light, so the attribute fits the pixels.
    image.ownAttributes().exif.shutterSpeedEx = seconds;
    return image;
}

// With a state it measures merging and replaces the set. Without one it merges only if there is no
// valid set yet, so toneMap also works when mergeThree is filtered out.
static const ComposedDataSet &merged(benchmark::State *state = nullptr)
{
    // Response curves are searched for beside the program
    static int count = 1;
    // QCoreApplication keeps references to the count and arguments, so they must live as long as
    // it does.
    static char name[] = "bench", *arguments[] = {name, nullptr};
    static const QCoreApplication application(count, arguments);
    static const QList<HDRImage> shots{shot(1 / 64.0), shot(1 / 8.0), shot(1)};
    static ComposedDataSet set;
    const auto compose = [] { set = ImageComposeEngine().compose(shots, ComposeOptions(), nullptr); };
    if (state)
        againstMemcpy(*state, pictureBytes, compose);
    else if (!set.isValid())
        compose();
    return set;
}

static void mergeThree(benchmark::State &state)
{
    merged(&state);
}
BENCHMARK(mergeThree)->Iterations(7)->Unit(benchmark::kMillisecond);

static void toneMap(benchmark::State &state, OptimizationOptions::OptimizationMode mode)
{
    // Fetched before measuring, so a merge that is still needed isn't timed.
    const ComposedDataSet &set = merged();
    OptimizationOptions options;
    options.setMode(mode);
    againstMemcpy(state, pictureBytes, [&] { ImageOptimizeEngine().optimize(set, set.size(), options, nullptr, true); });
}
BENCHMARK_CAPTURE(toneMap, natural, OptimizationOptions::NaturalDetail)->Iterations(7)->Unit(benchmark::kMillisecond);
BENCHMARK_CAPTURE(toneMap, creative, OptimizationOptions::CreativeDetail)->Iterations(7)->Unit(benchmark::kMillisecond);
