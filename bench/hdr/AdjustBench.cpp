/*
 * Times the adjustment engines on one shared picture. photo() builds it once, and adjust() passes
 * it to each engine along with its size in bytes for againstMemcpy.
 */
#include "EngineAdapt/AdjustmentEngines.h"
#include "EngineAdapt/GeometryEngines.h"
#include "support/AgainstMemcpy.h"

/// Returns a 16-bit picture of 24 megapixels with soft shapes and noise.
static const HDRImage &photo()
{
    static const HDRImage image = [] {
        HDRImage result(6000, 4000, HDRFormatRGB161616);
        quint32 noise = 1;
        for (int y = 0; y < result.height(); ++y) {
            auto *const row = reinterpret_cast<quint16 *>(result.scanLine(y));
            for (int i = 0; i < 3 * result.width(); ++i) {
                noise = noise * 1664525 + 1013904223;
                // Each channel has a ramp of its own slope, repeating every 20,000. The largest
                // sum is 6000 + 31,992 + 19,999 + 1023 = 59,014, so nothing overflows 16 bits.
                row[i] = quint16(6000 + 8 * y + (i / 3 * (1 + i % 3)) % 20000 + (noise >> 22));
            }
        }
        return result;
    }();
    return image;
}

template<typename Adjustment>
static void adjust(benchmark::State &state, Adjustment adjustment)
{
    // The size is evaluated before the call, so the picture already exists when measuring starts.
    againstMemcpy(state, photo().pixels().size(), [&] { adjustment(photo()); });
}

// The call has to name its picture "image", the parameter of the lambda. It can't use local
// variables, as the lambda captures nothing.
#define ADJUSTMENT(name, call) BENCHMARK_CAPTURE(adjust, name, [](const HDRImage &image) { call; })->Iterations(5)->Unit(benchmark::kMillisecond)

ADJUSTMENT(noise, ImageNoiseRemovalEngine().adjust(image, {}, nullptr));
ADJUSTMENT(highPass, ImageHighPassEngine().apply(image, {9.9, 70, HighPassOptions::HardLight}, nullptr));
ADJUSTMENT(wideHighPass, ImageHighPassEngine().apply(image, {250, 70, HighPassOptions::HardLight}, nullptr));
ADJUSTMENT(fillLight, ImageAdjustFillLightClarityEngine().adjust(image, {50, 50}, nullptr));
ADJUSTMENT(vibrancy, ImageVibrancyEngine().apply(image, 50, nullptr));
ADJUSTMENT(smartSuggestions, ImageSmartAdjustEngine::getSuggestedOptions(image));
ADJUSTMENT(smartFix, ImageSmartAdjustEngine().adjust(image, SmartAdjustOptions().setBrightness(20), nullptr));

static void straighten(benchmark::State &state)
{
    StraightenOptions options;
    options.setLine({0, 0, 100, 5});
    options.setCropImage(true);
    // Written without the macro, because the lambda has to capture the options.
    adjust(state, [&](const HDRImage &image) { ImageStraightenEngine().adjust(image, options, nullptr); });
}
BENCHMARK(straighten)->Iterations(5)->Unit(benchmark::kMillisecond);
