#include "Pipe/detail/NoiseKernels.h"

#include "core/image/RowClones.h"

#include <algorithm>
#include <cmath>

static constexpr float s_third = 0.57735027f, s_half = 0.70710678f, s_sixth = 0.40824829f; // roots of these

GLINTMARK_ROW_CLONES
void NoiseKernels::fromRgb(const quint16 *red, const quint16 *green, const quint16 *blue, int count, float *brightness, float *redness,
                           float *greenness)
{
#pragma GCC ivdep
    for (int i = 0; i < count; ++i) {
        const float r = red[i], g = green[i], b = blue[i];
        brightness[i] = (r + g + b) * s_third;
        redness[i] = (r - b) * s_half;
        greenness[i] = (r - 2 * g + b) * s_sixth;
    }
}

GLINTMARK_ROW_CLONES
void NoiseKernels::toRgb(const float *brightness, const float *redness, const float *greenness, int count, quint16 *red, quint16 *green,
                         quint16 *blue)
{
    const auto sample = [](float value) { return quint16(int(std::min(std::max(value + 0.5f, 0.0f), 65535.0f))); };
#pragma GCC ivdep
    for (int i = 0; i < count; ++i) {
        const float grey = brightness[i] * s_third, u = redness[i] * s_half, v = greenness[i] * s_sixth;
        red[i] = sample(grey + u + v);
        green[i] = sample(grey - 2 * v);
        blue[i] = sample(grey - u + v);
    }
}

GLINTMARK_ROW_CLONES
static void soften(const float *a, const float *b, const float *c, const float *d, const float *e, int count, float *to)
{
#pragma GCC ivdep
    for (int i = 0; i < count; ++i)
        to[i] = 0.375f * c[i] + 0.25f * (b[i] + d[i]) + 0.0625f * (a[i] + e[i]);
}

GLINTMARK_ROW_CLONES
static void subtract(const float *from, const float *part, int count, float *to)
{
#pragma GCC ivdep
    for (int i = 0; i < count; ++i)
        to[i] = from[i] - part[i];
}

void NoiseKernels::split(Plane &plane, int level, Plane &details)
{
    const int step = 1 << level, margin = reachOf(level), before = margin - 2 * step;
    const int count = plane.width - 2 * before, inner = plane.width - 2 * margin;
    std::vector<float> column(size_t(plane.width));
    Plane soft(plane.width, plane.height);
    for (int y = margin; y < plane.height - margin; ++y) {
        const auto row = [&](int by) { return std::as_const(plane).row(y + by * step) + before; };
        soften(row(-2), row(-1), row(0), row(1), row(2), count, column.data() + before);
        const float *const middle = column.data() + margin;
        soften(middle - 2 * step, middle - step, middle, middle + step, middle + 2 * step, inner, soft.row(y) + margin);
        subtract(std::as_const(plane).row(y) + margin, soft.row(y) + margin, inner, details.row(y) + margin);
    }
    std::swap(plane.values, soft.values);
}

GLINTMARK_ROW_CLONES
static void addSquares(const float *details, int step, int count, float *to)
{
    const float *const a = details - 2 * step, *const b = details - step, *const d = details + step, *const e = details + 2 * step;
#pragma GCC ivdep
    for (int i = 0; i < count; ++i)
        to[i] = a[i] * a[i] + b[i] * b[i] + details[i] * details[i] + d[i] * d[i] + e[i] * e[i];
}

GLINTMARK_ROW_CLONES
static void addShrunk(const float *details, const float *a, const float *b, const float *c, const float *d, const float *e, int count,
                      float noise, float *sum)
{
#pragma GCC ivdep
    for (int i = 0; i < count; ++i) {
        const float energy = a[i] + b[i] + c[i] + d[i] + e[i] + 1e-3f;
        sum[i] += details[i] * std::max(1 - noise / energy, 0.0f);
    }
}

void NoiseKernels::addOutstanding(const Plane &details, int level, float variance, int margin, Plane &sum)
{
    const int step = surroundings(level) / 2, count = details.width - 2 * margin;
    Plane squares(count, details.height);
    for (int y = margin - 2 * step; y < details.height - margin + 2 * step; ++y)
        addSquares(details.row(y) + margin, step, count, squares.row(y));
    for (int y = margin; y < details.height - margin; ++y) {
        const auto row = [&](int by) { return std::as_const(squares).row(y + by * step); };
        addShrunk(details.row(y) + margin, row(-2), row(-1), row(0), row(1), row(2), count, 25 * variance, sum.row(y) + margin);
    }
}
