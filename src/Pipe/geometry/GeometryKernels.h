#pragma once

#include <QRect>

#include <vector>

/// Loops over the pixels of a row that come from elsewhere.
namespace GeometryKernels {

/// Where each pixel comes from.
struct Origins
{
    explicit Origins(size_t count) : x(count), y(count) {}

    std::vector<double> x;
    std::vector<double> y;
};

/// `byX` and `byY` times the middle of a pixel, plus `constant`.
struct Linear
{
    double byX, byY, constant;
};
/// The same places in whatever tile a pixel lies.
void line(const Linear &toX, const Linear &toY, int x, int y, int count, Origins &to);
/// Multiplies places by a polynomial of their distance from 0, with the highest power first.
void stretch(Origins &places, int count, double unit, const double (&polynomial)[4]);
void shift(Origins &places, int count, double x, double y);

/// Mixes the four samples around each place. Beyond the area its edge goes on.
void sample(const quint16 *source, int rowLength, const QRect &area, const Origins &places, int count, quint16 *to);
/// Where the nearest pixel isn't in a picture of that size.
void fillOutside(const Origins &places, int count, QSize picture, quint16 value, quint16 *to);

}
