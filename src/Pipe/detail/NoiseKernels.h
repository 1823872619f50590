#pragma once

#include "core/image/BImage.h"

#include <memory>

/// Splits a picture into brightness and two colour differences, and these into details of growing size.
namespace NoiseKernels {

/// One channel, row by row. Pixels are not initialised.
struct Plane
{
    Plane(int width, int height) : width(width), height(height), image(std::make_unique<BImage>(1, width, height, 1, 4, true, 0)) {}
    float *row(int y) { return reinterpret_cast<float *>(image->data8 + y * qsizetype(image->rowBytes)); }
    const float *row(int y) const { return const_cast<Plane *>(this)->row(y); }

    int width, height;
    std::unique_ptr<BImage> image; ///< its memory has been used before, unlike a new vector's
};

/// Noise that is alike in red, green and blue is alike in what comes out, too.
void fromRgb(const quint16 *red, const quint16 *green, const quint16 *blue, int count, float *brightness, float *redness, float *greenness);
void toRgb(const float *brightness, const float *redness, const float *greenness, int count, quint16 *red, quint16 *green, quint16 *blue);

constexpr int levels = 4;
/// How much of white noise is left in the details of each level.
constexpr float whiteNoise[levels] = {0.889f, 0.2f, 0.0857f, 0.0413f};
/// How far beyond a pixel the details up to that level reach.
constexpr int reachOf(int level) { return 2 * ((2 << level) - 1); }

/// Replaces a plane by what is left without its details of that level, smaller by 2 << level on each side. The details keep their
/// places in the plane before the first level: they are good reachOf(level) inside of its edges.
void split(Plane &plane, int level, Plane &details);

/// How far around a detail the noise is looked at.
constexpr int surroundings(int level) { return 2 * (level > 1 ? 1 << (level - 1) : 1); }
/// Even, as coarse details are looked for on every second pixel, and one of these more.
constexpr int cleanMargin = reachOf(levels - 1) + surroundings(levels - 1) + 2;

/// Takes away what doesn't stand out from noise of these variances in its surroundings; what is coarser than `levels` stays. The
/// first levels are cleaned pixel by pixel, those of the others on every second pixel alone, which are the same ones whatever tiles
/// the picture is cut into. The result is smaller than the plane, by cleanMargin on each side. The plane is used up.
void clean(Plane &plane, const float (&variances)[levels], int fineLevels, Plane &result);

}
