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

GLINTMARK_ROW_CLONES
static void stretchRow(double *x, double *y, int count, double unit, double a, double b, double c, double d)
{
#pragma GCC ivdep
    for (int i = 0; i < count; ++i) {
        const double radius = std::sqrt(x[i] * x[i] + y[i] * y[i]) * unit;
        const double factor = ((a * radius + b) * radius + c) * radius + d;
        x[i] *= factor;
        y[i] *= factor;
    }
}

void GeometryKernels::stretch(Origins &places, int count, double unit, const double (&polynomial)[4])
{
    stretchRow(places.x.data(), places.y.data(), count, unit, polynomial[0], polynomial[1], polynomial[2], polynomial[3]);
}

void GeometryKernels::shift(Origins &places, int count, double x, double y)
{
    for (int i = 0; i < count; ++i) {
        places.x[size_t(i)] += x;
        places.y[size_t(i)] += y;
    }
}

GLINTMARK_ROW_CLONES
static void sampleRow(const quint16 *source, int rowLength, const QRect &area, const double *x, const double *y, int count, quint16 *to)
{
    const double left = area.left(), top = area.top(), width = area.width() - 1, height = area.height() - 1;
#pragma GCC ivdep
    for (int i = 0; i < count; ++i) {
        const double column = std::clamp(x[i] - left, 0.0, width), line = std::clamp(y[i] - top, 0.0, height);
        const int atColumn = int(column), atLine = int(line);
        const float right = float(column - atColumn), down = float(line - atLine);
        const quint16 *const from = source + atLine * rowLength + atColumn, *const below = from + (atLine < int(height) ? rowLength : 0);
        const int next = atColumn < int(width) ? 1 : 0;
        const float upper = from[0] + (from[next] - from[0]) * right, lower = below[0] + (below[next] - below[0]) * right;
        to[i] = quint16(upper + (lower - upper) * down + 0.5f);
    }
}

void GeometryKernels::sample(const quint16 *source, int rowLength, const QRect &area, const Origins &places, int count, quint16 *to)
{
    sampleRow(source, rowLength, area, places.x.data(), places.y.data(), count, to);
}

void GeometryKernels::fillOutside(const Origins &places, int count, QSize picture, quint16 value, quint16 *to)
{
    const auto isOutside = [](double at, int size) { return at < -0.5 || at >= size - 0.5; };
    for (int i = 0; i < count; ++i) {
        if (isOutside(places.x[size_t(i)], picture.width()) || isOutside(places.y[size_t(i)], picture.height()))
            to[i] = value;
    }
}
