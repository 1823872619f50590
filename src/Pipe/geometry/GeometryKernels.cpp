/*
 * Resamples a row of pixels in stages that pass arrays along: line sets source positions, stretch
 * adds a lens's displacement, locate turns both into sample indexes and weights, and sample
 * interpolates. Without a lens, stretch can be left out, since new Origins hold zeros. The arrays
 * need room for count elements, and outputs must not overlap inputs, because ivdep tells the
 * compiler that the loop passes are independent.
 */
#include "Pipe/geometry/GeometryKernels.h"

#include "core/image/RowClones.h"

#include <algorithm>
#include <cmath>

GLINTMARK_ROW_CLONES
static void lineOf(double step, double first, int x, int count, double *to)
{
#pragma GCC ivdep
    for (int i = 0; i < count; ++i)
        to[i] = (x + i + 0.5) * step + first;
}

void GeometryKernels::line(const Linear &toX, const Linear &toY, int x, int y, int count, Origins &to)
{
    lineOf(toX.byX, (y + 0.5) * toX.byY + toX.constant, x, count, to.x.data());
    lineOf(toY.byX, (y + 0.5) * toY.byY + toY.constant, x, count, to.y.data());
}

// With a 0.1, b 0.2, c 0.3 and a radius of 0.5, the result is ((0.05 + 0.2) * 0.5 + 0.3) * 0.5 =
// 0.2125. At the centre it is 0.
GLINTMARK_ROW_CLONES
static void stretchRow(const double *x, const double *y, int count, float unit, float a, float b, float c, float *to)
{
#pragma GCC ivdep
    for (int i = 0; i < count; ++i) {
        const float toX = float(x[i]), toY = float(y[i]), radius = std::sqrt(toX * toX + toY * toY) * unit;
        to[i] = ((a * radius + b) * radius + c) * radius;
    }
}

void GeometryKernels::stretch(Origins &places, int count, double unit, const double (&polynomial)[3])
{
    stretchRow(places.x.data(), places.y.data(), count, float(unit), float(polynomial[0]), float(polynomial[1]), float(polynomial[2]),
               places.stretch.data());
}

GLINTMARK_ROW_CLONES
static void locateRow(const double *x, const double *y, const float *stretch, double factor, QPointF centre, const QRect &area, int rowLength,
                      int count, int *first, float *right, float *down)
{
    const double left = centre.x() - area.left(), top = centre.y() - area.top(), width = area.width() - 1, height = area.height() - 1;
#pragma GCC ivdep
    for (int i = 0; i < count; ++i) {
        const double by = stretch[i] + factor;
        const double column = std::min(std::max(x[i] * by + left, 0.0), width), line = std::min(std::max(y[i] * by + top, 0.0), height);
        const int atColumn = int(column), atLine = int(line);
        right[i] = float(column - atColumn); // 0 in the last column, as `down` is in the last row
        down[i] = float(line - atLine);
        first[i] = atLine * rowLength + atColumn;
    }
}

void GeometryKernels::locate(const Origins &places, double factor, QPointF centre, const QRect &area, int rowLength, int count, Spots &to)
{
    locateRow(places.x.data(), places.y.data(), places.stretch.data(), factor, centre, area, rowLength, count, to.first.data(),
              to.right.data(), to.down.data());
}

/// Two adjacent samples, which are read together, because reading takes most of the time.
typedef quint32 __attribute__((aligned(2), may_alias)) SamplePair;

GLINTMARK_ROW_CLONES
static void sampleRow(const quint16 *source, int rowLength, const int *first, const float *right, const float *down, int count, quint16 *to)
{
#pragma GCC ivdep
    for (int i = 0; i < count; ++i) {
        const quint16 *const at = source + first[i];
        const quint32 above = *reinterpret_cast<const SamplePair *>(at), below = *reinterpret_cast<const SamplePair *>(at + rowLength);
        const auto mixed = [&](quint32 pair) {
            // Takes the left sample from the low half, which relies on little-endian memory.
            // Signed ints keep next - left from wrapping.
            const int left = int(pair & 0xffff), next = int(pair >> 16);
            return float(left) + float(next - left) * right[i];
        };
        const float upper = mixed(above), lower = mixed(below);
        to[i] = quint16(int(upper + (lower - upper) * down[i] + 0.5f));
    }
}

void GeometryKernels::sample(const quint16 *source, int rowLength, const Spots &spots, int count, quint16 *to)
{
    sampleRow(source, rowLength, spots.first.data(), spots.right.data(), spots.down.data(), count, to);
}

// Uses the places as they are, without centre or stretch, so they must be relative to the
// picture's corner.
void GeometryKernels::fillOutside(const Origins &places, int count, QSize picture, quint16 value, quint16 *to)
{
    const auto isOutside = [](double at, int size) { return at < 0 || at >= size; };
    for (int i = 0; i < count; ++i) {
        if (isOutside(places.x[size_t(i)], picture.width()) || isOutside(places.y[size_t(i)], picture.height()))
            to[i] = value;
    }
}
