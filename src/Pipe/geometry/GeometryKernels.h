#pragma once

#include <QPointF>
#include <QRect>

#include <vector>

/// Calculate rows of pixels whose sources are anywhere in the input.
namespace GeometryKernels {

/// The source of each pixel: a position relative to a centre, and how much further from there a lens has moved it.
struct Origins
{
    explicit Origins(size_t count) : x(count), y(count), stretch(count) {}

    std::vector<double> x;
    std::vector<double> y;
    std::vector<float> stretch;
};

/// A position is `byX` and `byY` times the centre of a pixel, plus `constant`.
struct Linear
{
    double byX, byY, constant;
};
/// Sets the positions for a row of pixels. They don't depend on the tile that contains a pixel.
void line(const Linear &toX, const Linear &toY, int x, int y, int count, Origins &to);
/// Sets the stretch to a polynomial of the distance, with the highest power first and without a constant term.
void stretch(Origins &places, int count, double unit, const double (&polynomial)[3]);

/// Positions in the memory of a window: the upper left one of the four samples around each, and the others' weights.
struct Spots
{
    explicit Spots(size_t count) : first(count), right(count), down(count) {}

    std::vector<int> first;
    std::vector<float> right;
    std::vector<float> down;
};
/// Converts positions to spots. `factor` is added to their stretch. Positions outside the area are moved to its edge.
void locate(const Origins &places, double factor, QPointF centre, const QRect &area, int rowLength, int count, Spots &to);
/// Interpolates between the four samples around each position. Also reads the samples after the last column and row of
/// the area, but doesn't use them.
void sample(const quint16 *source, int rowLength, const Spots &spots, int count, quint16 *to);
/// Sets the pixels to `value` whose source is outside a picture of this size.
void fillOutside(const Origins &places, int count, QSize picture, quint16 value, quint16 *to);

}
