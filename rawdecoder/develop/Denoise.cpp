#include "rawdecoder/develop/Denoise.h"

#include "rawdecoder/develop/ColourPattern.h"
#include "rawdecoder/develop/Kernels.h"
#include "rawdecoder/frame/Bands.h"

#include <algorithm>
#include <cmath>
#include <cstdlib>
#include <memory>

namespace rawdecoder {

/// The share of the noise that is in the details of each scale, finest first.
static constexpr float noiseOfLevel[5] = {0.8002f, 0.2735f, 0.1202f, 0.0585f, 0.0291f};

/// The samples of one colour in a plane, at a distance of `step` in rows and columns.
struct Lattice
{
    Plane *plane;
    int row, column, step;

    int width() const { return (plane->width - column + step - 1) / step; }
    int height() const { return (plane->height - row + step - 1) / step; }
    std::uint16_t *line(int y) const { return plane->row(row + y * step) + column; }
};

/// Returns `index`, mirrored at the first and last element if it is out of range.
static int mirrored(int index, int size) { return index < 0 ? -index : index >= size ? 2 * size - 2 - index : index; }

RAWDECODER_FAST
static void hat(const float *before, const float *middle, const float *after, float *__restrict out, int count)
{
    for (int i = 0; i < count; ++i)
        out[i] = (2 * middle[i] + before[i] + after[i]) * 0.25f;
}

static void hatAlongRow(const float *in, float *out, int size, int distance)
{
    const int inner = std::max(size - 2 * distance, 0);
    hat(in, in + distance, in + 2 * distance, out + distance, inner);
    for (int i = 0; i < size; ++i) {
        if (i == distance)
            i += inner;
        if (i < size)
            out[i] = (2 * in[i] + in[mirrored(i - distance, size)] + in[mirrored(i + distance, size)]) * 0.25f;
    }
}

/// Subtracts `smooth` from `details`, removes what is below the threshold, and adds the rest to `result`.
RAWDECODER_FAST
static void keepDetails(float *details, const float *smooth, float *result, float threshold, int count)
{
    for (int i = 0; i < count; ++i) {
        const float detail = details[i] - smooth[i];
        details[i] = detail - limited(detail, -threshold, threshold);
    }
    if (result != details) {
        for (int i = 0; i < count; ++i)
            result[i] += details[i];
    }
}

static void denoise(const Lattice &samples, int shift, float threshold, int threads)
{
    const int width = samples.width();
    const int height = samples.height();
    const std::size_t size = std::size_t(width) * height;
    // The result, two planes that alternate as smooth pictures, and the picture smoothed in one direction.
    const auto planes = std::make_unique_for_overwrite<float[]>(4 * size);
    float *result = planes.get();
    float *half = result + 3 * size;
    inBands(height, rowsPerBand, [&](int first, int end) {
        for (int y = first; y < end; ++y) {
            const std::uint16_t *line = samples.line(y);
            for (int x = 0; x < width; ++x)
                result[std::size_t(y) * width + x] = 256 * std::sqrt(float(line[x * samples.step] << shift));
        }
    }, threads);

    float *details = result;
    for (int level = 0; level < 5; ++level) {
        const int distance = 1 << level;
        if (distance >= std::min(width, height))
            break;
        float *smooth = result + (level % 2 ? 2 : 1) * size;
        inBands(height, rowsPerBand, [&](int first, int end) {
            for (int y = first; y < end; ++y)
                hatAlongRow(details + std::size_t(y) * width, half + std::size_t(y) * width, width, distance);
        }, threads);
        inBands(height, rowsPerBand, [&](int first, int end) {
            for (int y = first; y < end; ++y) {
                const std::size_t at = std::size_t(y) * width;
                hat(half + std::size_t(mirrored(y - distance, height)) * width, half + at,
                    half + std::size_t(mirrored(y + distance, height)) * width, smooth + at, width);
                keepDetails(details + at, smooth + at, result + at, threshold * noiseOfLevel[level], width);
            }
        }, threads);
        details = smooth;
    }

    inBands(height, rowsPerBand, [&](int first, int end) {
        for (int y = first; y < end; ++y) {
            std::uint16_t *line = samples.line(y);
            for (int x = 0; x < width; ++x) {
                const std::size_t at = std::size_t(y) * width + x;
                const float root = details == result ? result[at] : result[at] + details[at];
                line[x * samples.step] = std::uint16_t(std::min(root * root / 65536, 65535.0f));
            }
        }
    }, threads);
}

/// Moves each green towards the mean of itself and the four diagonal greens, if they differ only by noise.
static void evenOutGreens(Plane &mosaic, const RawFrame &frame, const Levels &levels, const std::array<float, 4> &multipliers,
                          float threshold, int threads)
{
    const ColourPattern pattern = ColourPattern::of(frame, true);
    Plane before;
    before.width = mosaic.width;
    before.height = mosaic.height;
    before.samples = mosaic.samples.clone();
    const auto black = [&](int row, int column) {
        return levels.black[std::size_t(row % levels.rows) * levels.columns + column % levels.columns];
    };
    inBands(mosaic.height - 2, rowsPerBand, [&](int first, int end) {
        for (int y = first + 1; y < end + 1; ++y) {
            const int green = pattern.at(y, 0) & 1 ? 0 : 1;
            const float ratio = multipliers[pattern.at(y + 1, 1 - green)] / multipliers[pattern.at(y, green)];
            const float ownBlack = black(y, green);
            const float otherBlack = black(y + 1, 1 - green);
            const std::uint16_t *up = before.row(y - 1);
            const std::uint16_t *middle = before.row(y);
            const std::uint16_t *down = before.row(y + 1);
            std::uint16_t *out = mosaic.row(y);
            for (int x = green ? 1 : 2; x < mosaic.width - 1; x += 2) {
                const float others = up[x - 1] + up[x + 1] + down[x - 1] + down[x + 1] - 4 * otherBlack;
                const float mean = std::sqrt(std::max(others * 0.125f * ratio + (middle[x] + ownBlack) * 0.5f, 0.0f));
                const float difference = std::sqrt(float(middle[x])) - mean;
                const float root = mean + difference - limited(difference, -threshold, threshold);
                out[x] = std::uint16_t(std::min(root * root + 0.5f, 65535.0f));
            }
        }
    }, threads);
}

void wavelet_denoise(Picture &picture, const RawFrame &frame, Levels &levels, const std::array<float, 4> &multipliers, float threshold, int threads)
{
    const bool bayer = frame.pattern != 0 && ColourPattern::of(frame).isBayer();
    if (frame.pattern != 0 && !bayer)
        return;
    int shift = 0;
    while (levels.white > 0 && levels.white * float(2 << shift) <= 65535)
        ++shift;
    for (Plane &plane : picture.planes) {
        const int step = bayer ? 2 : 1;
        for (int cell = 0; cell < step * step; ++cell)
            denoise(Lattice{&plane, cell / step, cell % step, step}, shift, threshold, threads);
    }
    levels.multiply(float(1 << shift));
    if (bayer && frame.colors == 3)
        evenOutGreens(picture.planes[0], frame, levels, multipliers, threshold / 512, threads);
}

void denoisePlanes(Picture &picture, float threshold, int threads)
{
    for (Plane &plane : picture.planes)
        denoise(Lattice{&plane, 0, 0, 1}, 0, threshold, threads);
}

}
