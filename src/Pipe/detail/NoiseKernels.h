#pragma once

#include "core/image/BImage.h"

#include <memory>

/// Separate a picture into brightness and two colour differences, and these into details of increasing size.
namespace NoiseKernels {

/// One channel, row by row. The pixels aren't initialised.
struct Plane
{
    Plane(int width, int height) : width(width), height(height), image(std::make_unique<BImage>(1, width, height, 1, 4, true, 0)) {}
    float *row(int y) { return reinterpret_cast<float *>(image->data8 + y * qsizetype(image->rowBytes)); }
    const float *row(int y) const { return const_cast<Plane *>(this)->row(y); }

    int width, height;
    std::unique_ptr<BImage> image; ///< its memory was used before, unlike that of a new vector
};

/// If the noise in red, green and blue is equal, the noise in the three results is equal, too.
void fromRgb(const quint16 *red, const quint16 *green, const quint16 *blue, int count, float *brightness, float *redness, float *greenness);
void toRgb(const float *brightness, const float *redness, const float *greenness, int count, quint16 *red, quint16 *green, quint16 *blue);

constexpr int levels = 4;
/// The part of white noise that remains in the details of each level.
constexpr float whiteNoise[levels] = {0.889f, 0.2f, 0.0857f, 0.0413f};
/// How far from a pixel the details up to this level depend on other pixels.
constexpr int reachOf(int level) { return 2 * ((2 << level) - 1); }

/// Removes the details of a level from a plane, which gets smaller by 2 << level on each side. `details` receives them
/// at their positions in the plane before the first level. They are valid from reachOf(level) inside its edges.
void split(Plane &plane, int level, Plane &details);

/// How far around a detail the noise is measured.
constexpr int surroundings(int level) { return 2 * (level > 1 ? 1 << (level - 1) : 1); }
/// Even, because coarse details are only calculated for every second pixel, plus one of these.
constexpr int cleanMargin = reachOf(levels - 1) + surroundings(levels - 1) + 2;

/// Removes details that don't stand out from noise of these variances around them. Details coarser than `levels` stay.
/// The first `fineLevels` are processed pixel by pixel. The others are only calculated for every second pixel, always
/// the same ones, however the picture is divided into tiles. The result is smaller than the plane by cleanMargin on
/// each side. Overwrites the plane.
void clean(Plane &plane, const float (&variances)[levels], int fineLevels, Plane &result);

}
