#include "Pipe/geometry/GeometryKernels.h"

#include "core/image/RowClones.h"

#include <algorithm>
#include <cmath>

static constexpr int s_piece = 512;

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
static void stretchRow(const double *x, const double *y, int count, double unit, double a, double b, double c, double *to)
{
#pragma GCC ivdep
    for (int i = 0; i < count; ++i) {
        const double radius = std::sqrt(x[i] * x[i] + y[i] * y[i]) * unit;
        to[i] = ((a * radius + b) * radius + c) * radius;
    }
}

void GeometryKernels::stretch(Origins &places, int count, double unit, const double (&polynomial)[3])
{
    stretchRow(places.x.data(), places.y.data(), count, unit, polynomial[0], polynomial[1], polynomial[2], places.stretch.data());
}

/// Two samples beside each other. They are read as one, since reading is what takes the time.
typedef quint32 __attribute__((aligned(2), may_alias)) SamplePair;

GLINTMARK_ROW_CLONES
static void samplePiece(const quint16 *source, int rowLength, const QRect &area, const double *x, const double *y, const double *stretch,
                        double factor, QPointF centre, int count, quint16 *to)
{
    int upperAt[s_piece], lowerAt[s_piece];
    float right[s_piece], down[s_piece];
    const double left = centre.x() - area.left(), top = centre.y() - area.top(), width = area.width() - 1, height = area.height() - 1;
    const int lastLine = area.height() - 1;
#pragma GCC ivdep
    for (int i = 0; i < count; ++i) {
        const double by = stretch[i] + factor;
        const double column = std::min(std::max(x[i] * by + left, 0.0), width), line = std::min(std::max(y[i] * by + top, 0.0), height);
        const int atColumn = int(column), atLine = int(line);
        right[i] = float(column - atColumn); // 0 in the last column, so that what follows it doesn't count
        down[i] = float(line - atLine);
        upperAt[i] = atLine * rowLength + atColumn;
        lowerAt[i] = upperAt[i] + (atLine < lastLine ? rowLength : 0);
    }
#pragma GCC ivdep
    for (int i = 0; i < count; ++i) {
        const quint32 above = *reinterpret_cast<const SamplePair *>(source + upperAt[i]), below = *reinterpret_cast<const SamplePair *>(source + lowerAt[i]);
        const auto mixed = [&](quint32 pair) {
            const int first = int(pair & 0xffff), second = int(pair >> 16);
            return float(first) + float(second - first) * right[i];
        };
        const float upper = mixed(above), lower = mixed(below);
        to[i] = quint16(int(upper + (lower - upper) * down[i] + 0.5f));
    }
}

void GeometryKernels::sample(const quint16 *source, int rowLength, const QRect &area, const Origins &places, double factor, QPointF centre,
                             int count, quint16 *to)
{
    for (int i = 0; i < count; i += s_piece)
        samplePiece(source, rowLength, area, places.x.data() + i, places.y.data() + i, places.stretch.data() + i, factor, centre,
                    std::min(count - i, s_piece), to + i);
}

void GeometryKernels::fillOutside(const Origins &places, int count, QSize picture, quint16 value, quint16 *to)
{
    const auto isOutside = [](double at, int size) { return at < 0 || at >= size; };
    for (int i = 0; i < count; ++i) {
        if (isOutside(places.x[size_t(i)], picture.width()) || isOutside(places.y[size_t(i)], picture.height()))
            to[i] = value;
    }
}
