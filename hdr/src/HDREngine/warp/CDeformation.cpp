/*
 * Fills a result by asking a coordinator, row by row, for the source point of each pixel and
 * interpolating there. The whole part of a point selects a square of 2 by 2 or 4 by 4 source
 * pixels, and the remaining 256ths give the weights. Squares that reach over the edge get their
 * pixels from PixelsAround, according to the chosen kind of outside. Bands of rows run in
 * parallel, each with its own list of points.
 */
#include "HDREngine/warp/CDeformation.h"

#include "base/Rows.h"

#include <algorithm>
#include <limits>

namespace HDREngine {

namespace {

/// For each 256th of a pixel, the weights of the four pixels around it, whose sum is 256.
constexpr auto bicubicWeights = [] {
    std::array<std::array<int, 4>, 256> weights = {};
    for (int i = 0; i < 256; ++i) {
        const double t = i / 256.0, t2 = t * t, t3 = t2 * t;
        // At half a pixel the weights are -32, 160, 160 and -32. The outer ones are never
        // positive, so a sum can leave the range of the pixels.
        weights[i] = {int(256 * (-t + 2 * t2 - t3)), int(256 * (1 - 2 * t2 + t3)), int(256 * (t + t2 - t3)), int(256 * (t3 - t2))};
    }
    return weights;
}();

/// Returns pixels of the source, or those outside it.
template<class T>
class PixelsAround
{
public:
    PixelsAround(const BaseData<const T> &source, Outside outside) : m_source(source), m_outside(outside) {}

    /// True if a square of pixels is completely inside the source.
    bool holds(int x, int y, int side) const
    {
        return x >= 0 && y >= 0 && x + side <= m_source.width() && y + side <= m_source.height();
    }
    bool isBeyond(const HDRPoint<int> &point) const
    {
        // Centres are at multiples of 256, so a pixel reaches 128 to either side. With 10 pixels,
        // the last centre is at 2304 and the edge at 2432.
        const auto beyond = [](int place, int count) { return place < -128 || place >= 256 * count - 128; };
        return m_outside == Outside::Black && (beyond(point.x, m_source.width()) || beyond(point.y, m_source.height()));
    }
    const T *operator()(int x, int y) const
    {
        static constexpr T white[3] = {std::numeric_limits<T>::max(), std::numeric_limits<T>::max(), std::numeric_limits<T>::max()};
        if (m_outside == Outside::White && !holds(x, y, 1))
            return white;
        // Repeats the edge by moving the place to the nearest pixel. Black uses this too, for
        // squares that overlap the edge.
        return m_source.data() + m_source.stride() * std::clamp(y, 0, m_source.height() - 1)
            + 3 * std::size_t(std::clamp(x, 0, m_source.width() - 1));
    }

private:
    const BaseData<const T> m_source;
    const Outside m_outside;
};

template<class T>
void interpolateBilinear(const T *const (&pixels)[4][4], int fx, int fy, T *to)
{
    for (int c = 0; c < 3; ++c) {
        // The difference may be negative and wrap around, but the sum is right again modulo 2^32.
        // Between 10 and 20 at 128, it is 2560 + 1280 = 3840, which is 15 * 256.
        const unsigned top = pixels[0][0][c] * 256u + (unsigned(pixels[0][1][c]) - pixels[0][0][c]) * fx;
        const unsigned bottom = pixels[1][0][c] * 256u + (unsigned(pixels[1][1][c]) - pixels[1][0][c]) * fx;
        // The largest value, 65535 * 65536, just fits into 32 unsigned bits; a signed int would
        // overflow.
        to[c] = T((top * 256 + (bottom - top) * fy) >> 16);
    }
}

template<class T>
void interpolateBicubic(const T *const (&pixels)[4][4], int fx, int fy, T *to)
{
    const auto &across = bicubicWeights[fx], &down = bicubicWeights[fy];
    for (int c = 0; c < 3; ++c) {
        int sum = 0;
        for (int j = 0; j < 4; ++j) {
            int row = 0;
            for (int i = 0; i < 4; ++i)
                row += across[i] * pixels[j][i][c];
            // Takes out the first factor of 256 before the second comes in, as 65535 * 256 * 256
            // is too large for an int.
            sum += down[j] * (row >> 8);
        }
        // Negative weights overshoot next to sharp edges, and without the limits such values would
        // wrap around in T.
        to[c] = T(std::clamp(sum >> 8, 0, int(std::numeric_limits<T>::max())));
    }
}

}

template<class T>
void deform(const BaseData<const T> &source, const CCoordinator &coordinator, HDRPoint<int> origin, Interpolation interpolation,
            Outside outside, const BaseData<T> &result, ProgressDelegate *delegate)
{
    check(source.colorCount() == 3 && result.colorCount() == 3 && source.width() > 0 && source.height() > 0, "!\"Unsupport mode!\"");
    CancelOnlyDelegate quiet(delegate);
    const PixelsAround<T> around(source, outside);
    const bool cubic = interpolation == Interpolation::Bicubic;
    const int side = cubic ? 4 : 2;
    parallelRows(result.height(), &quiet, [&](int first, int end) {
        std::vector<HDRPoint<int>> points(result.width());
        for (int y = first; y < end; ++y) {
            coordinator.GetCoordinates(points.data(), origin.y + y, origin.x, result.width());
            T *to = result.row(y);
            for (const HDRPoint<int> &point : points) {
                // The shift rounds down for negative places too: -1 gives pixel -1 and the
                // fraction 255. Bicubic begins one pixel earlier: 640, which is 2.5 pixels, uses
                // columns 1 to 4 with the fraction 128.
                const int x = (point.x >> 8) - cubic, top = (point.y >> 8) - cubic;
                const T *pixels[4][4];
                // Inside the source, the addresses follow from one another, without limits for
                // each pixel.
                if (around.holds(x, top, side)) {
                    const T *row = source.data() + source.stride() * top + 3 * std::size_t(x);
                    for (int j = 0; j < side; ++j, row += source.stride())
                        for (int i = 0; i < side; ++i)
                            pixels[j][i] = row + 3 * i;
                } else {
                    for (int j = 0; j < side; ++j)
                        for (int i = 0; i < side; ++i)
                            pixels[j][i] = around(x + i, top + j);
                }
                // Can be true only for Outside::Black; the pixels collected above are then
                // ignored.
                if (around.isBeyond(point))
                    std::fill_n(to, 3, T(0));
                else if (cubic)
                    interpolateBicubic(pixels, point.x & 255, point.y & 255, to);
                else
                    interpolateBilinear(pixels, point.x & 255, point.y & 255, to);
                to += 3;
            }
        }
    });
}

template void deform(const BaseData<const unsigned char> &, const CCoordinator &, HDRPoint<int>, Interpolation, Outside,
                     const BaseData<unsigned char> &, ProgressDelegate *);
template void deform(const BaseData<const unsigned short> &, const CCoordinator &, HDRPoint<int>, Interpolation, Outside,
                     const BaseData<unsigned short> &, ProgressDelegate *);

}
