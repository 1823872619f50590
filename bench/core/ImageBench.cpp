/*
 * Times the copying, conversion, sharpening, scaling and allocation of BImage. Each benchmark
 * builds its images with picture() before measuring, then hands againstMemcpy the work and the
 * number of bytes to compare it with.
 */
#include "support/AgainstMemcpy.h"

#include "core/image/BImage.h"

#include <QImage>

#include <memory>

// A picture of 24 megapixels with three 16-bit planes, and a pipeline tile.
static constexpr int pictureWidth = 6000, pictureHeight = 4000;
// Three planes of two bytes make 6 bytes per pixel, or 144,000,000 in all.
static constexpr size_t pictureBytes = size_t(pictureWidth) * pictureHeight * 6;
// Being volatile, the flag has to be read each time, so the compiler can't drop the checks for
// cancelling.
static const volatile bool notCancelled = false;

static std::unique_ptr<BImage> picture(int width = pictureWidth, int height = pictureHeight, int bytes = 2, bool planar = true)
{
    auto image = std::make_unique<BImage>(1, width, height, 3, bytes, planar, 4);
    quint32 noise = 1;
    // Fills two bytes at a time whatever the sample size, so with one byte per sample each value
    // covers two samples.
    for (qsizetype i = 0; i < image->pixelBytes; i += 2)
        image->data16[i / 2] = quint16(i / 64 + ((noise = noise * 1664525 + 1013904223) >> 22));
    return image;
}

static void copyImage(benchmark::State &state)
{
    const auto from = picture(), to = picture();
    againstMemcpy(state, pictureBytes, [&] { to->copy(from.get()); });
}
BENCHMARK(copyImage);

static void copyTile(benchmark::State &state)
{
    const auto from = picture(256, 256), to = picture(256, 256);
    againstMemcpy(state, from->pixelBytes, [&] { to->copy(from.get()); });
}
BENCHMARK(copyTile);

// The arguments are bytes and planar of the source, then of the target: {2, 1, 1, 0} turns 16-bit
// planes into 8-bit samples that aren't planar. All cases are compared with the same 16-bit size.
static void convertImage(benchmark::State &state)
{
    const bool fromPlanar = state.range(1), toPlanar = state.range(3);
    const auto from = picture(pictureWidth, pictureHeight, int(state.range(0)), fromPlanar);
    const auto to = picture(pictureWidth, pictureHeight, int(state.range(2)), toPlanar);
    againstMemcpy(state, pictureBytes, [&] { to->copy(from.get()); });
}
BENCHMARK(convertImage)->ArgNames({"bytes", "planar", "toBytes", "toPlanar"})->Args({2, 1, 2, 0})->Args({2, 0, 2, 1})->Args({2, 1, 1, 0})->Args({1, 0, 2, 1});

static void convertToQImage(benchmark::State &state)
{
    const auto from = picture();
    QImage to;
    againstMemcpy(state, pictureBytes, [&] { from->convertToImage(to); });
}
BENCHMARK(convertToQImage);

static void unsharpMask(benchmark::State &state)
{
    // Argument 0 takes a tile of 256 x 256 and 1 the whole picture.
    const auto image = state.range(0) ? picture() : picture(256, 256);
    againstMemcpy(state, image->pixelBytes, [&] {
        for (int plane = 0; plane < 3; ++plane)
            image->newunsharpenPlaneSIMD(plane, 0, 80, 2, 1, notCancelled, 1);
    });
}
BENCHMARK(unsharpMask)->ArgName("picture")->Arg(0)->Arg(1);

static void resize(benchmark::State &state)
{
    const auto from = picture();
    // Keeps the 3:2 shape: 600 gives 400 rows, while 7500 gives 5000 and so enlarges the picture.
    const auto to = picture(int(state.range(0)), int(state.range(0)) * 2 / 3);
    againstMemcpy(state, pictureBytes, [&] {
        QRect all;
        to->scale(from.get(), all);
    });
}
BENCHMARK(resize)->ArgName("width")->Arg(600)->Arg(3000)->Arg(7500);

static void allocateTile(benchmark::State &state)
{
    const size_t bytes = BImage(1, 256, 256, 3, 2, true, 4).pixelBytes;
    againstMemcpy(state, bytes, [&] { benchmark::DoNotOptimize(std::make_unique<BImage>(1, 256, 256, 3, 2, true, 4).get()); });
}
BENCHMARK(allocateTile);
