#pragma once

#include <QPointF>
#include <QRect>

#include <vector>

/// Loops over the pixels of a row that come from elsewhere.
namespace GeometryKernels {

/// Where each pixel comes from: places around a centre, and how much further from there a lens has moved them.
struct Origins
{
    explicit Origins(size_t count) : x(count), y(count), stretch(count) {}

    std::vector<double> x;
    std::vector<double> y;
    std::vector<float> stretch;
};

/// A place is `byX` and `byY` times the middle of a pixel, plus `constant`.
struct Linear
{
    double byX, byY, constant;
};
/// Sets the places of a row of pixels. A pixel gets the same place in whatever tile it lies.
void line(const Linear &toX, const Linear &toY, int x, int y, int count, Origins &to);
/// Sets the stretch to a polynomial of the distance, with the highest power first and none that is constant.
void stretch(Origins &places, int count, double unit, const double (&polynomial)[3]);

/// Where places lie in a window's memory: the upper left one of the four samples around each, and how near the others are.
struct Spots
{
    explicit Spots(size_t count) : first(count), right(count), down(count) {}

    std::vector<int> first;
    std::vector<float> right;
    std::vector<float> down;
};
/// Finds the places, stretched around the centre by another `factor`. Beyond the area its edge goes on.
void locate(const Origins &places, double factor, QPointF centre, const QRect &area, int rowLength, int count, Spots &to);
/// Mixes the four samples around each place. It also reads, but doesn't use, what follows the area's last column and row.
void sample(const quint16 *source, int rowLength, const Spots &spots, int count, quint16 *to);
/// Gives `value` to the pixels that come from outside a picture of that size.
void fillOutside(const Origins &places, int count, QSize picture, quint16 value, quint16 *to);

}
