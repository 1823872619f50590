/*
 * Turns, straightens, crops and narrows pictures. Quarter turns copy pixels directly, whereas the
 * other commands build a coordinator and leave the interpolation to deform. Where the size can
 * change, the result is allocated here, once that size is known; narrowing writes to the result
 * that already exists.
 */
#include "HDREngine/warp/GeometryCommands.h"

#include "HDREngine/warp/CDeformation.h"
#include "base/Rows.h"

#include <algorithm>
#include <cmath>
#include <numbers>
#include <tuple>

namespace HDREngine {

namespace {

/// Returns the clockwise rotation, in degrees, that makes a line vertical or horizontal.
double straighteningAngle(HDRPoint<double> left, HDRPoint<double> right, int mode)
{
    // Makes dx at least 0, so the tilt is between -90 and 90 degrees whichever end was drawn
    // first.
    if (right.x < left.x)
        std::swap(left, right);
    const double dx = right.x - left.x, dy = right.y - left.y; // the y axis points down
    if ((mode != 2 && dx < 1e-6) || (mode != 1 && std::abs(dy) < 1e-6))
        return 0;
    // Mode 2 makes the line horizontal and mode 1 vertical; mode 0 takes whichever direction is
    // closer.
    const bool level = mode == 2 || (mode == 0 && dx > std::abs(dy));
    const double tilt = std::atan2(dy, dx) * 180 / std::numbers::pi;
    // A line that falls by 10 degrees to the right is levelled by -10. One at 80 becomes vertical
    // by 10, and one at -80 by -10, so the turn is the shorter one.
    return level ? -tilt : tilt <= 0 ? -90 - tilt : 90 - tilt;
}

/// Returns the size of the largest rectangle with the image's aspect ratio that fits into the rotated image, about the
/// same centre. If the rotation is closer to a quarter turn, width and height are swapped.
HDRPoint<double> insideTurned(double width, double height, double degrees)
{
    // Reduces every angle to at most 45 degrees: 170 becomes 10, and 100 becomes 80 and then 10
    // with the sides swapped.
    double tilt = std::fmod(std::abs(degrees), 180);
    if (tilt > 90)
        tilt = 180 - tilt;
    if (tilt > 45) {
        tilt = 90 - tilt;
        std::swap(width, height);
    }
    const double c = std::cos(tilt * std::numbers::pi / 180), s = std::sin(tilt * std::numbers::pi / 180);
    // The rectangle, seen from the tilted image, needs width * c + height * s across and width * s
    // + height * c down. For 200 by 100 at 30 degrees, the height decides: 100 / 186.6 gives about
    // 107 by 54.
    const double scale = std::min(width / (width * c + height * s), height / (width * s + height * c));
    return {width * scale, height * scale};
}

}

template<class T>
bool Rotate90Command<T>::doImpl()
{
    const BaseData<const T> &source = this->source;
    const BaseData<T> result = this->allocator->alloc(source.height(), source.width(), 3);
    CancelOnlyDelegate quiet(this->event);
    parallelRows(result.height(), &quiet, [&](int first, int end) {
        for (int x = 0; x < result.width(); ++x) { // along the source's rows, so that each is read only once per band
            // Clockwise, the first source row becomes the last column, so the upper left pixel
            // gets to the upper right. Counterclockwise, it gets to the lower left.
            const T *const row = source.row(counterClockwise ? x : source.height() - 1 - x);
            for (int y = first; y < end; ++y)
                std::copy_n(row + 3 * std::size_t(counterClockwise ? source.width() - 1 - y : y), 3, result.pixel(x, y));
        }
    });
    return true;
}

template<class T>
bool StraightenCommand<T>::doImpl()
{
    const BaseData<const T> &source = this->source;
    const double angle = straighteningAngle(from, to, mode);
    const CCoordinatorRotate turned(source.width(), source.height(), angle);
    HDRRect<int> kept{0, 0, turned.GetWidth(), turned.GetHeight()};
    if (crop) {
        const HDRPoint<double> size = insideTurned(source.width(), source.height(), angle);
        const auto cut = [](int whole, double part) {
            // Rounds the start up and the end down to stay inside the image: 5 of 10 pixels, from
            // 2.5 to 7.5, become 3 to 7. The limits below keep at least one pixel.
            const int start = std::max(0, int(whole / 2.0 - part / 2 + 0.999));
            return std::pair(start, std::clamp(int(whole / 2.0 + part / 2), start + 1, std::max(whole, start + 1)));
        };
        std::tie(kept.left, kept.right) = cut(turned.GetWidth(), size.x);
        std::tie(kept.top, kept.bottom) = cut(turned.GetHeight(), size.y);
    }
    // With cropping, white would bleed into the edges through the interpolation, so the outermost
    // pixels are repeated. Without it, the corners are left white.
    deform(source, turned, {kept.left, kept.top}, Interpolation::Bilinear, crop ? Outside::Repeat : Outside::White,
           this->allocator->alloc(kept.width(), kept.height(), 3), this->event);
    return true;
}

template<class T>
bool CropCommand<T>::doImpl()
{
    const int width = 2 * halfWidth, height = 2 * halfHeight;
    // The centres of the result and of the rectangle are between pixels.
    const Matrix3 fromMiddle = MatrixMultiply(MatrixRotate(-angle * std::numbers::pi / 180),
                                              MatrixTranslate(kmIdentity, 0.5 - halfWidth, 0.5 - halfHeight));
    // For a half width of 50, columns 0 and 99 become -49.5 and 49.5, so the turn is about the
    // middle. The centre is given in pixel edges, hence the 0.5: an x of 50 lies between columns
    // 49 and 50, at 49.5.
    const CCoordinatorMatrix coordinator(width, height, MatrixTranslate(fromMiddle, centre.x - 0.5, centre.y - 0.5));
    deform(this->source, coordinator, {}, Interpolation::Bilinear, Outside::Black, this->allocator->alloc(width, height, 3), this->event);
    return true;
}

template<class T>
bool ThinifyCommand<T>::doImpl()
{
    const CCoordinatorThinify coordinator(this->source.width(), this->source.height(), strength, position);
    deform(this->source, coordinator, {}, Interpolation::Bicubic, Outside::Repeat, this->result, this->event);
    return true;
}

template struct Rotate90Command<unsigned char>;
template struct Rotate90Command<unsigned short>;
template struct StraightenCommand<unsigned char>;
template struct StraightenCommand<unsigned short>;
template struct CropCommand<unsigned char>;
template struct CropCommand<unsigned short>;
template struct ThinifyCommand<unsigned char>;
template struct ThinifyCommand<unsigned short>;

}
