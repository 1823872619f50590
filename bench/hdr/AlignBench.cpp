#include "EngineAdapt/ImageAlignEngine.h"
#include "support/AgainstMemcpy.h"

// 16-bit exposures of 24 megapixels. Aligning three by features should take at most 60 copies of one, on eight cores.
static constexpr int frameWidth = 6000, frameHeight = 4000;

/// Returns a picture of tiles in many sizes, seen from the given position.
static HDRImage tiles(int left, int top, double exposure)
{
    HDRImage image(frameWidth, frameHeight, HDRFormatRGB161616);
    const auto tone = [](int x, int y, int size) {
        quint32 number = quint32(x / size) * 2654435761u ^ quint32(y / size) * 2246822519u ^ quint32(size);
        number = (number ^ number >> 15) * 2246822519u;
        return int(number >> 18);
    };
    for (int y = 0; y < frameHeight; ++y) {
        auto *const row = reinterpret_cast<quint16 *>(image.scanLine(y));
        for (int x = 0; x < frameWidth; ++x) {
            const int sum = tone(x + left, y + top, 211) + tone(x + left, y + top, 47) + tone(x + left, y + top, 13);
            std::fill_n(row + 3 * x, 3, quint16(sum * exposure));
        }
    }
    return image;
}

static void alignThree(benchmark::State &state, ImageAlignEngine::AlignMethod method)
{
    const QList<HDRImage> shots{tiles(100, 100, 0.4), tiles(121, 91, 0.8), tiles(95, 130, 1.2)};
    againstMemcpy(state, size_t(frameWidth) * frameHeight * 6, [&] { ImageAlignEngine().align(shots, method, true, nullptr); });
}
BENCHMARK_CAPTURE(alignThree, features, ImageAlignEngine::FeatureBased)->Iterations(5)->Unit(benchmark::kMillisecond);
BENCHMARK_CAPTURE(alignThree, edges, ImageAlignEngine::EdgeBased)->Iterations(5)->Unit(benchmark::kMillisecond);
