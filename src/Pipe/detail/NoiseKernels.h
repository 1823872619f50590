#pragma once

#include <QtGlobal>

#include <vector>

/// Splits a picture into brightness and two colour differences, and these into details of growing size.
namespace NoiseKernels {

/// One channel, row by row.
struct Plane
{
    Plane(int width, int height) : width(width), height(height), values(size_t(width) * size_t(height)) {}
    float *row(int y) { return values.data() + qsizetype(y) * width; }
    const float *row(int y) const { return values.data() + qsizetype(y) * width; }

    int width, height;
    std::vector<float> values;
};

/// Noise that is alike in red, green and blue is alike in what comes out, too.
void fromRgb(const quint16 *red, const quint16 *green, const quint16 *blue, int count, float *brightness, float *redness, float *greenness);
void toRgb(const float *brightness, const float *redness, const float *greenness, int count, quint16 *red, quint16 *green, quint16 *blue);

constexpr int levels = 4;
/// How much of white noise is left in the details of each level.
constexpr float whiteNoise[levels] = {0.889f, 0.2f, 0.0857f, 0.0413f};
/// How far beyond a pixel the details up to that level reach.
constexpr int reachOf(int level) { return 2 * ((2 << level) - 1); }

/// Replaces a plane by what is left without its details of that level. Both are good reachOf(level) inside of the edges.
void split(Plane &plane, int level, Plane &details);

/// Adds up the details that stand out from the noise in their surroundings: `variance` is the noise's. Within `margin` of the
/// edges nothing is added.
void addOutstanding(const Plane &details, int level, float variance, int margin, Plane &sum);
constexpr int surroundings(int level) { return 2 * (level > 1 ? 1 << (level - 1) : 1); }

}
