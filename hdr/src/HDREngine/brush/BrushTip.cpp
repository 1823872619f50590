/*
 * Draws brush tips as masks with one byte of coverage per pixel. The constructor clamps the shape
 * and lets drawRound() or drawRectangular() choose a profile, which drawTip() samples on a rotated
 * grid and trimmed() cuts to its covered part. Both drawing functions may also raise the
 * thickness, and the short side, on which the step size of a stroke depends, is computed from the
 * raised value. BrushTip::of() shares a small cache between threads under a lock.
 */
#include "HDREngine/brush/BrushTip.h"

#include "HDREngine/math/CRandom.h"
#include "HDREngine/math/Rounding.h"

#include <algorithm>
#include <cmath>
#include <deque>
#include <mutex>

namespace HDREngine {

namespace {

constexpr double full = 255;

/// Returns the number of pixels for a length. It is odd or even like `parity`.
int sideFor(double length, int parity)
{
    const int side = int(tolerantCeil(length - 0.0001) + 0.0001);
    // Adds a pixel if the parity differs: 7 pixels for a brush of size 32 become 8.
    return side + (side % 2 != parity % 2);
}

/// Outside the part with full coverage, the brush fades like a Gaussian curve, but the last 2 % fall linearly to 0.
double fadeOut(double value)
{
    constexpr double high = 0.02 * full, low = 0.002 * full;
    if (value <= low)
        return 0;
    // Stretches 0.51 to 5.1 onto 0 to 5.1, so the curve has no jump at either end. For example,
    // 2.805 becomes 2.55.
    return value < high ? high - (high - value) * high / (high - low) : value;
}

/// For a tip whose core is smaller than a pixel: returns the average coverage of that pixel.
double smallCore(double core, double radius, int hardness, double softness)
{
    // The samples reach 0.5 pixels at hardness 0 and approach the radius as hardness grows, but
    // the step below limits them to half a pixel.
    const double reach = 0.5 - (0.5 - radius) * hardness / 100;
    const double step = reach > 0.5 ? 0.025 : reach / 20;
    // Samples inside the core count in full: a core of 0.25 with steps of 0.025 gives 10 of the
    // 20.
    const int covered = std::min(int(core / step), 20);
    double sum = covered * full;
    for (int k = covered + 1; k <= 20; ++k)
        sum += full * std::exp(-std::pow((k * step - core) / softness, 2));
    return int(sum / 20 + 0.4999);
}

/// Rounds up sometimes, with the frequency of the fraction, so that soft edges have no steps.
class Dither
{
public:
    unsigned char operator()(double value)
    {
        // The two rounded terms differ by 1 for as many of the positions 0 to 9 as the fraction
        // demands: 2.5 becomes 3 for five of them and 2 for the others. Whole numbers stay
        // unchanged, so 255 can't overflow.
        const int position = m_random.Get(10), percent = int((value - std::floor(value)) * 100);
        return (unsigned char)(int(value) + ((position + 1) * percent + 50) / 100 - (position * percent + 50) / 100);
    }

private:
    CRandom m_random;
};

/// Fills a square with the values of valueAt(x, y). The coordinates are relative to the centre of the unrotated tip.
template<class ValueAt>
BaseData<unsigned char> drawTip(int side, int rotation, ValueAt valueAt)
{
    BaseData<unsigned char> mask(side, side, 1);
    // For an even side the centre lies between two pixels: a side of 4 has its middle at 1.5.
    const double angle = -rotation % 360 / 180.0 * M_PI, cosine = std::cos(angle), sine = std::sin(angle), middle = (side - 1) / 2.0;
    Dither dither;
    // The lower half is the upper one, rotated by 180 degrees
    for (int y = 0; y < (side + 1) / 2; ++y) {
        // With an odd side, the last of these rows is its own mirror image. Its pixels are set
        // twice, but always in pairs, so the symmetry holds.
        for (int x = 0; x < side; ++x) {
            const double dx = middle - x, dy = middle - y;
            const double value = valueAt(cosine * dx - sine * dy, sine * dx + cosine * dy);
            *mask.pixel(x, y) = *mask.pixel(side - 1 - x, side - 1 - y) = value > 0 ? dither(value) : 0;
        }
    }
    return mask;
}

double softnessOf(double width)
{
    // At hardness 100 the softness is 0, and the callers divide by it.
    return std::max(width, 0.0001);
}

/// The long axis is vertical. Limits `thickness` to what can be drawn.
BaseData<unsigned char> drawRound(const BrushShape &shape, double &thickness)
{
    // Size 32 with hardness 50 gives a radius of 16, a core of 8 and a softness of 4.
    const double radius = shape.size / 2.0, core = radius * shape.hardness / 100, softness = (radius - core) / 2;
    if (softness + core < 1)
        thickness /= softness + core;
    // Keeps the short half axis from getting thinner than 1.42 pixels, or makes the tip circular
    // if its radius is less than that. A radius of 16 at 5 % gets a thickness of about 0.089.
    if (thickness * radius < 1.42)
        thickness = std::min(1.42 / radius, 1.0);
    if (shape.size * thickness < 1)
        thickness = 1;
    const double middle = core < 0.499 && shape.hardness <= 99 ? smallCore(core, radius, shape.hardness, softnessOf(softness)) : full;
    // The square ends 3.5 times the softness away from the core. There the curve is down to about
    // 0.56, which fadeOut() turns into almost 0, so no visible edge is cut off.
    return drawTip(sideFor(2 * (radius + 1.5 * softness), shape.size), shape.rotation, [=](double x, double y) {
        // Dividing by the thickness turns the ellipse into a circle: at 0.5, an x of 4 counts as
        // 8.
        const double distance = std::hypot(x / thickness, y);
        if (distance <= core)
            return middle;
        return shape.hardness == 100 ? 0 : fadeOut(full * std::exp(-0.5 * std::pow((distance - core) / softnessOf(softness), 2)));
    });
}

BaseData<unsigned char> drawRectangular(const BrushShape &shape, double &thickness)
{
    const double length = shape.size;
    const double half = thickness * length / 2, inner = half * (0.5 + shape.hardness / 200.0);
    // Widens thin tips until `inner` would be 1. A length of 20 at 5 % with hardness 100 has an
    // `inner` of 0.5, so the thickness doubles to 0.1, or 2 pixels.
    if (inner < 1)
        thickness /= inner;
    if (thickness * length < 1.42)
        thickness = 1.42 / length;
    if (length <= 1 || thickness > 1)
        thickness = 1;
    const double width = std::max(thickness * length, 1.0);

    const double radius = std::min(length, width) / 2, core = radius * shape.hardness / 100, softness = (radius - core) / 2;
    // The core is a smaller rectangle with the same margin on all sides. For 20 by 10 pixels at
    // hardness 50, `core` is 2.5, so its half sides are 7.5 and 2.5.
    const double coreX = std::max((width - length) / 2, 0.0) + core, coreY = std::max((length - width) / 2, 0.0) + core;
    const double middle = coreY < 0.499 && shape.hardness <= 99 ? smallCore(coreY, radius, shape.hardness, softnessOf(softness)) : full;
    const double edge = 2 * (radius - core + 1.5 * softness);
    const int across = sideFor(2 * coreX + edge, int(tolerantCeil(width))), along = sideFor(2 * coreY + edge, shape.size);
    // The square must hold the rectangle at any rotation, hence the diagonal. Its parity follows
    // the longer side.
    const int diagonal = int(std::ceil(std::hypot(across, along)));
    return drawTip(diagonal + (diagonal % 2 != std::max(across, along) % 2), shape.rotation, [=](double x, double y) {
        const double beyondX = std::max(std::abs(x) - coreX, 0.0), beyondY = std::max(std::abs(y) - coreY, 0.0);
        if (std::max(beyondX, beyondY) <= 0.0001)
            return middle;
        // The distance to the nearest point of the core rounds the soft corners.
        return shape.hardness == 100 ? 0 : fadeOut(middle * std::exp(-0.5 * std::pow(std::hypot(beyondX, beyondY) / softnessOf(softness), 2)));
    });
}

/// Removes the empty rows and columns around the tip.
BaseData<unsigned char> trimmed(const BaseData<unsigned char> &mask)
{
    // The box starts inside out, so the first covered pixel sets all four edges.
    HDRRect<int> box{mask.width(), mask.height(), 0, 0};
    for (int y = 0; y < mask.height(); ++y) {
        for (int x = 0; x < mask.width(); ++x) {
            if (*mask.pixel(x, y))
                box = {std::min(box.left, x), std::min(box.top, y), std::max(box.right, x + 1), std::max(box.bottom, y + 1)};
        }
    }
    BaseData<unsigned char> result(box.width(), box.height(), 1);
    for (int y = 0; y < box.height(); ++y)
        std::copy_n(mask.pixel(box.left, box.top + y), box.width(), result.row(y));
    return result;
}

}

BrushTip::BrushTip(const BrushShape &wanted)
{
    if (wanted.form != BrushShape::Round && wanted.form != BrushShape::Rectangular)
        throw InvalidArgumentException(QStringLiteral("unknown brush form"));
    BrushShape shape = wanted;
    shape.size = std::clamp(shape.size, 1, maximumSize);
    shape.hardness = shape.size == 1 ? 100 : std::clamp(shape.hardness, 0, 100);
    double thickness = std::clamp(shape.thickness, 1, 100) / 100.0;
    // Must come before the short side is computed, because drawing may change `thickness`.
    m_mask = trimmed(shape.form == BrushShape::Round ? drawRound(shape, thickness) : drawRectangular(shape, thickness));
    m_shortSide = shape.size * thickness;
}

BrushTip BrushTip::of(const BrushShape &shape)
{
    static std::mutex mutex;
    static std::deque<std::pair<BrushShape, BrushTip>> latest;
    // The lock is held while a tip is drawn, too, so a thread that waits for the same shape then
    // finds it in the cache.
    const std::lock_guard guard(mutex);
    for (const auto &[known, tip] : latest) {
        if (known == shape)
            return tip;
    }
    // The key is the shape as requested, before clamping. A hit doesn't move an entry to the
    // front, so a fifth shape drops the one that was drawn first.
    latest.emplace_front(shape, BrushTip(shape));
    if (latest.size() > 4)
        latest.pop_back();
    return latest.front().second;
}

HDRRect<int> BrushTip::rectAtPoint(const HDRPoint<int> &point) const
{
    // With an even width, the point is right of the centre: 4 pixels cover x - 2 to x + 1.
    const int left = point.x - m_mask.width() / 2, top = point.y - m_mask.height() / 2;
    return {left, top, left + m_mask.width(), top + m_mask.height()};
}

int BrushTip::GetScaledStepSize(int percent) const
{
    // A short side of 20 at 25 per cent gives 5. At least 1, so that a stroke moves on.
    return std::max(1, std::max(1, int(m_shortSide + 0.5)) * percent / 100);
}

}
