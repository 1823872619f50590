/*
 * Times three row kernels on one thread: a color matrix, a lookup table and a scale factor.
 * overRows fills one buffer with samples and calls the given kernel for each row, and
 * againstMemcpy receives the buffer's size in bytes for comparison.
 */
#include "color/CameraToneCurve.h"
#include "color/RowKernels.h"
#include "support/AgainstMemcpy.h"

// A single thread processes a picture of 24 megapixels, in rows as long as those of tiles.
static constexpr int rowPixels = 264, rows = 24'000'000 / rowPixels;

template<typename Work>
static void overRows(benchmark::State &state, Work work)
{
    std::vector<quint16> samples(size_t(rows) * rowPixels * 3);
    quint32 noise = 1;
    // Adds noise from 0 to 1023 to a slow ramp, which wraps around at 65536.
    for (size_t i = 0; i < samples.size(); ++i)
        samples[i] = quint16(i / 64 + ((noise = noise * 1664525 + 1013904223) >> 22));
    againstMemcpy(state, samples.size() * 2, [&] {
        for (int y = 0; y < rows; ++y) {
            // The three planes of a row lie side by side, so lookUp and scale can treat them as
            // one run of 792 samples.
            quint16 *const red = samples.data() + size_t(y) * rowPixels * 3;
            work(red, red + rowPixels, red + 2 * rowPixels);
        }
    });
}

static constexpr RowKernels::ColorMatrix matrix{{0.9f, 0.2f, -0.1f, 0.05f, 1.0f, -0.05f, 0.0f, -0.1f, 1.1f}, 65535};

static void multiply(benchmark::State &state)
{
    overRows(state, [](quint16 *red, quint16 *green, quint16 *blue) { RowKernels::multiply(red, green, blue, rowPixels, matrix); });
}
BENCHMARK(multiply);

static void lookUp(benchmark::State &state)
{
    const auto curve = CameraToneCurve::lut(10);
    overRows(state, [&](quint16 *red, quint16 *, quint16 *) { RowKernels::lookUp(red, 3 * rowPixels, curve.get()); });
}
BENCHMARK(lookUp);

static void scale(benchmark::State &state)
{
    overRows(state, [](quint16 *red, quint16 *, quint16 *) { RowKernels::scale(red, 3 * rowPixels, 1.0001f); });
}
BENCHMARK(scale);
