/*
 * Inner loops for drawing masks, which work on plain arrays so that they can run as vector code.
 * For strokes, updateSquaredDistances() collects the smallest squared distance of each pixel over
 * several lines, and paint() then turns these into mask values, so that the square root is taken
 * only once per pixel and stroke. circle() needs no such array and writes 16-bit values directly.
 */
#include "Regions/MaskKernels.h"

#include "core/image/RowClones.h"

#include <algorithm>
#include <cmath>

// Values within a row don't depend on each other. `to` may be the same row as `next`, but must not
// overlap `mean`.
GLINTMARK_ROW_CLONES
static void follow(const float *mean, const float *next, float part, float *to, int count)
{
#pragma GCC ivdep
    for (int i = 0; i < count; ++i)
        to[i] = mean[i] + (next[i] - mean[i]) * part;
}

// The way up balances the shift from the way down. With a `part` of 0.25, a step from 0 to 1
// becomes 0.25, then about 0.44 on the way down.
void MaskKernels::softenColumns(float *values, int side, float part)
{
    float *const last = values + (side - 1) * side;
    for (float *row = values; row != last; row += side)
        follow(row, row + side, part, row + side, side);
    for (float *row = last; row != values; row -= side)
        follow(row, row - side, part, row - side, side);
}

void MaskKernels::transpose(const float *from, float *to, int side)
{
    constexpr int block = 16;
    for (int top = 0; top < side; top += block) {
        for (int left = 0; left < side; left += block) {
            for (int y = top; y < std::min(top + block, side); ++y) {
                for (int x = left; x < std::min(left + block, side); ++x)
                    to[x * side + y] = from[y * side + x];
            }
        }
    }
}

GLINTMARK_ROW_CLONES
void MaskKernels::updateSquaredDistances(float *squares, int count, float x, float y, const float from[2], const float to[2])
{
    const float alongX = to[0] - from[0], alongY = to[1] - from[1];
    const float length = alongX * alongX + alongY * alongY, scale = length > 0 ? 1 / length : 0;
    const float startX = x - from[0], startY = y - from[1];
#pragma GCC ivdep
    for (int i = 0; i < count; ++i) {
        const float acrossX = startX + float(i);
        // Limits the nearest point to the line's ends. For a line from (0, 0) to (10, 0) and the
        // point (12, 3), 1.2 becomes 1 and the squared distance is 4 + 9 = 13. A line without
        // length has a scale of 0, so its first point counts.
        const float nearest = std::min(std::max((acrossX * alongX + startY * alongY) * scale, 0.0f), 1.0f);
        const float apartX = acrossX - nearest * alongX, apartY = startY - nearest * alongY;
        squares[i] = std::min(squares[i], apartX * apartX + apartY * apartY);
    }
}

GLINTMARK_ROW_CLONES
void MaskKernels::paint(float *values, const float *squares, int count, float radius, float softEdge, float intensity, float target)
{
    const float scale = 0.5f / softEdge;
#pragma GCC ivdep
    for (int i = 0; i < count; ++i) {
        // With a radius of 10 and a soft edge of 2, this is 1 up to a distance of 8, 0.5 at 10,
        // and 0 from 12.
        const float inside = std::min(std::max((radius + softEdge - std::sqrt(squares[i])) * scale, 0.0f), 1.0f);
        values[i] += (target - values[i]) * (inside * inside * (3 - 2 * inside) * intensity);
    }
}

GLINTMARK_ROW_CLONES
void MaskKernels::circle(double x, double y, double stepX, double stepY, int count, double outer, double slope, unsigned short *values)
{
    // Computed as 32-bit integers and then copied. This is faster for short lines, and most lines are short: fewer
    // numbers fill a vector.
    constexpr int piece = 256;
    int mask[piece];
    for (int done = 0; done < count; done += piece) {
        const int now = std::min(piece, count - done);
#pragma GCC ivdep
        for (int i = 0; i < now; ++i) {
            const double toX = x + (done + i) * stepX, toY = y + (done + i) * stepY;
            const double inside = std::min(std::max((outer - std::sqrt(toX * toX + toY * toY)) * slope, 0.0), 1.0);
            mask[i] = int(65535 * inside * inside * (3 - 2 * inside) + 0.5); // smooth at both ends of the soft edge
        }
        std::copy_n(mask, now, values + done);
    }
}
