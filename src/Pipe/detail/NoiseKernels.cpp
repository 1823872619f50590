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

/// One row of what is left without the details of that level, good between the margins.
static void softenRow(const NoiseKernels::Plane &plane, int level, int y, std::vector<float> &columns, float *soft)
{
    const int step = 1 << level, margin = NoiseKernels::reachOf(level), before = margin - 2 * step;
    const auto row = [&](int by) { return plane.row(y + by * step) + before; };
    soften(row(-2), row(-1), row(0), row(1), row(2), plane.width - 2 * before, columns.data() + before);
    const float *const middle = columns.data() + margin;
    soften(middle - 2 * step, middle - step, middle, middle + step, middle + 2 * step, plane.width - 2 * margin, soft + margin);
}

void NoiseKernels::split(Plane &plane, int level, Plane &details)
{
    const int margin = reachOf(level);
    std::vector<float> columns(size_t(plane.width));
    Plane soft(plane.width, plane.height);
    for (int y = margin; y < plane.height - margin; ++y) {
        softenRow(plane, level, y, columns, soft.row(y));
        subtract(std::as_const(plane).row(y) + margin, soft.row(y) + margin, plane.width - 2 * margin, details.row(y) + margin);
    }
    std::swap(plane, soft);
}

GLINTMARK_ROW_CLONES
static void add(const float *part, int count, float *to)
{
#pragma GCC ivdep
    for (int i = 0; i < count; ++i)
        to[i] += part[i];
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

namespace {

/// The last rows of something that is made from top to bottom, and soon forgotten.
class LastRows
{
public:
    LastRows(int width, int rows) : m_width(width), m_rows(rows), m_values(size_t(width) * size_t(rows)) {}
    float *row(int y) { return m_values.data() + qsizetype(y % m_rows) * m_width; }

private:
    const int m_width;
    const int m_rows;
    std::vector<float> m_values;
};

}

void NoiseKernels::clean(Plane &plane, const float (&variances)[levels], Plane &result)
{
    const int width = plane.width, height = plane.height, count = result.width, first = cleanMargin, end = height - cleanMargin;
    std::vector<float> columns(size_t(plane.width));
    Plane soft(width, height);
    for (int y = 0; y < result.height; ++y)
        std::fill_n(result.row(y), count, 0.0f);
    for (int level = 0; level < levels; ++level) {
        // All in one go, so that what a row needs is still in the processor's cache
        const int step = surroundings(level) / 2, around = 2 * step;
        LastRows details(width, 2 * around + 1), squares(count, 2 * around + 1);
        for (int y = reachOf(level); y < height - reachOf(level); ++y) {
            softenRow(plane, level, y, columns, soft.row(y));
            if (y < first - around || y >= end + around)
                continue;
            const int from = cleanMargin - around;
            subtract(std::as_const(plane).row(y) + from, std::as_const(soft).row(y) + from, count + 2 * around, details.row(y) + from);
            addSquares(details.row(y) + cleanMargin, step, count, squares.row(y));
            const int done = y - around;
            if (done < first)
                continue;
            const auto row = [&](int by) { return squares.row(done + by * step); };
            addShrunk(details.row(done) + cleanMargin, row(-2), row(-1), row(0), row(1), row(2), count, 25 * variances[level], result.row(done - first));
        }
        std::swap(plane, soft);
    }
    for (int y = 0; y < result.height; ++y)
        add(std::as_const(plane).row(y + first) + cleanMargin, count, result.row(y));
}
