#include "Pipe/detail/NoiseKernels.h"

#include "core/image/RowClones.h"

#include <algorithm>
#include <cmath>

static constexpr float s_third = 0.57735027f, s_half = 0.70710678f, s_sixth = 0.40824829f; // square roots of these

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
static void softenDown(const float *a, const float *b, const float *c, const float *d, const float *e, int count, float *soft)
{
#pragma GCC ivdep
    for (int i = 0; i < count; ++i)
        soft[i] = 0.375f * c[i] + 0.25f * (b[i] + d[i]) + 0.0625f * (a[i] + e[i]);
}

/// Blurs a row horizontally, after softenDown() has blurred it vertically. `details` receives what both have removed.
GLINTMARK_ROW_CLONES
static void softenAcross(const float *columns, int step, const float *picture, int count, float *soft, float *details)
{
    const float *const b = columns + step, *const c = columns + 2 * step, *const d = columns + 3 * step, *const e = columns + 4 * step;
#pragma GCC ivdep
    for (int i = 0; i < count; ++i) {
        const float value = 0.375f * c[i] + 0.25f * (b[i] + d[i]) + 0.0625f * (columns[i] + e[i]);
        details[i] = picture[i] - value;
        soft[i] = value;
    }
}

GLINTMARK_ROW_CLONES
static void addSquares(const float *details, int step, int count, float *to)
{
    const float *const a = details - 2 * step, *const b = details - step, *const d = details + step, *const e = details + 2 * step;
#pragma GCC ivdep
    for (int i = 0; i < count; ++i)
        to[i] = a[i] * a[i] + b[i] * b[i] + details[i] * details[i] + d[i] * d[i] + e[i] * e[i];
}

/// Subtracts that part of the details from the picture that is noise.
GLINTMARK_ROW_CLONES
static void takeNoiseInRow(const float *details, const float *a, const float *b, const float *c, const float *d, const float *e, int count,
                      float noise, float *picture)
{
#pragma GCC ivdep
    for (int i = 0; i < count; ++i) {
        const float energy = a[i] + b[i] + c[i] + d[i] + e[i] + 1e-3f;
        picture[i] -= details[i] * std::min(noise / energy, 1.0f);
    }
}

GLINTMARK_ROW_CLONES
static void takeEverySecond(const float *from, int count, float *to)
{
#pragma GCC ivdep
    for (int i = 0; i < count; ++i)
        to[i] = from[2 * i];
}

/// Adds the mean of two rows that are half as long.
GLINTMARK_ROW_CLONES
static void addStretched(const float *above, const float *below, int count, float *to)
{
#pragma GCC ivdep
    for (int i = 0; i < count / 2; ++i) {
        const float here = above[i] + below[i], next = above[i + 1] + below[i + 1];
        to[2 * i] += 0.5f * here;
        to[2 * i + 1] += 0.25f * (here + next);
    }
    if (count % 2)
        to[count - 1] += 0.5f * (above[count / 2] + below[count / 2]);
}

namespace {

using namespace NoiseKernels;

/// The last rows of data that is calculated from top to bottom and only needed for a short time.
class LastRows
{
public:
    LastRows(int width, int rows) : m_width((width + 15) & ~15), m_rows(rows), m_values(size_t(m_width) * size_t(rows)) {}
    float *row(int y) { return m_values.data() + qsizetype(y % m_rows) * m_width; }

private:
    const int m_width;
    const int m_rows;
    std::vector<float> m_values;
};

/// Blurs a plane in place, from top to bottom, which makes it smaller by 2 * step on each side. detailsOf(y) returns
/// where to store the details of a row, and made(y) is called when they are complete.
template<class Place, class Look> void soften(Plane &plane, int step, Place detailsOf, Look made)
{
    const int reach = 2 * step, width = plane.width - 2 * reach, height = plane.height - 2 * reach;
    LastRows columns(plane.width, 2);
    const auto row = [&](int y) { return std::as_const(plane).row(y); };
    const auto prepare = [&](int y) {
        softenDown(row(y), row(y + step), row(y + 2 * step), row(y + 3 * step), row(y + 4 * step), plane.width, columns.row(y));
    };
    prepare(0);
    for (int y = 0; y < height; ++y) {
        // Prepare one row ahead. The processor would have to wait if it read at once what it has just written.
        if (y + 1 < height)
            prepare(y + 1);
        softenAcross(columns.row(y), step, row(y + reach) + reach, width, plane.row(y), detailsOf(y));
        if (y > 0)
            made(y - 1);
    }
    made(height - 1);
    plane.width = width;
    plane.height = height;
}

/// Removes the details of one size from the plane, and those that are noise from the picture. The picture is inside the
/// plane, at a distance of `margin` from its corner. `around`: how far the surroundings of a detail reach.
void takeNoise(Plane &plane, int step, int around, float variance, int margin, Plane &picture)
{
    const int count = picture.width, inside = margin - 2 * step; // position of the picture in the blurred plane
    LastRows details(plane.width, around + 2), squares(count, 2 * around + 1);
    const auto take = [&](int y) {
        const int done = y - around - inside; // the last row whose surroundings are complete
        if (y < inside - around || done >= picture.height)
            return;
        addSquares(details.row(y) + inside, around / 2, count, squares.row(y));
        if (done < 0)
            return;
        const auto row = [&](int by) { return squares.row(inside + done + by * around / 2); };
        takeNoiseInRow(details.row(inside + done) + inside, row(-2), row(-1), row(0), row(1), row(2), count, 25 * variance, picture.row(done));
    };
    soften(plane, step, [&](int y) { return details.row(y); }, take);
}

}

void NoiseKernels::split(Plane &plane, int level, Plane &details)
{
    const int margin = reachOf(level);
    soften(plane, 1 << level, [&](int y) { return details.row(y + margin) + margin; }, [](int) {});
}

void NoiseKernels::clean(Plane &plane, const float (&variances)[levels], int fineLevels, Plane &result)
{
    int margin = cleanMargin;
    for (int y = 0; y < result.height; ++y)
        std::copy_n(std::as_const(plane).row(y + margin) + margin, result.width, result.row(y));
    for (int level = 0; level < fineLevels; ++level) {
        takeNoise(plane, 1 << level, surroundings(level), variances[level], margin, result);
        margin -= 2 << level;
    }

    // Coarser details are only calculated for every second pixel.
    Plane half(plane.width / 2, plane.height / 2), rest(result.width / 2 + 1, result.height / 2 + 1);
    for (int y = 0; y < half.height; ++y)
        takeEverySecond(std::as_const(plane).row(2 * y), half.width, half.row(y));
    for (int y = 0; y < rest.height; ++y)
        std::fill_n(rest.row(y), rest.width, 0.0f);
    margin /= 2;
    for (int level = fineLevels; level < levels; ++level) {
        takeNoise(half, 1 << (level - 1), std::max(2, surroundings(level) / 2), variances[level], margin, rest);
        margin -= 1 << level;
    }
    for (int y = 0; y < result.height; ++y)
        addStretched(rest.row(y / 2), rest.row((y + 1) / 2), result.width, result.row(y));
}
