/*
 * Turns the red of a pupil grey in a square around a point. doImpl reads the colours of the square
 * from the source, lets findPupil write to the mask how much of each pixel belongs to the pupil,
 * and then blends those pixels in the result. The mask keeps the whole square even where it
 * reaches beyond the picture, so that its coordinates are picture coordinates minus the corner.
 */
#include "HDREngine/colour/ColorUtils.h"
#include "HDREngine/retouch/RetouchCommands.h"
#include "base/HDRException.h"
#include "core/image/retouch/PupilFinder.h"

#include <cmath>

namespace HDREngine {

namespace {

/// Outside the image, the nearest pixel is used, because black would count as another colour.
template<class T>
EyeColours readColours(const BaseData<T> &picture, const CMask08 &mask, const SColorSpecRGB &spec)
{
    constexpr double top = std::numeric_limits<T>::max();
    EyeColours colours(mask);
    for (int y = 0; y < mask.getYSize(); ++y) {
        const int row = std::clamp(mask.yMaskToImage(y), 0, picture.height() - 1);
        for (int x = 0; x < mask.getXSize(); ++x) {
            const T *const pixel = picture.pixel(std::clamp(mask.xMaskToImage(x), 0, picture.width() - 1), row);
            colours.set(x, y, {pixel[0] / top, pixel[1] / top, pixel[2] / top}, spec);
        }
    }
    return colours;
}

/// Moves a colour towards grey. The more saturated it was, the darker the grey.
template<class T>
void takeColour(T *pixel, double amount, const SColorSpecRGB &spec)
{
    constexpr double top = std::numeric_limits<T>::max();
    const Triple rgb = ColorUtils::RGBDtoRGBL({pixel[0] / top, pixel[1] / top, pixel[2] / top}, spec);
    // If RGBLGetC gives 40 and the lightness is 0.5, the grey is 0.6 * 0.5 = 0.3. From 100 on, it
    // is black.
    const double grey = std::clamp(1 - 0.01 * ColorUtils::RGBLGetC(rgb, spec), 0.0, 1.0) * ColorUtils::RGBLGetL(rgb, spec);
    for (int c = 0; c < 3; ++c)
        pixel[c] = toSample<T>(ColorUtils::LtoD(std::lerp(rgb[c], grey, amount), spec));
}

}

template<class T>
bool RemovalRedeyeCommand<T>::doImpl()
{
    const double reach = std::clamp(size, 4.0, 500.0);
    const int side = int(2 * reach);
    const HDRPoint<int> corner{int(std::floor(centre.x - reach)), int(std::floor(centre.y - reach))};
    // Set before the first return or exception, so the caller's pointer must be valid in any case.
    const HDRRect<int> box = *this->changed = this->withinPicture(corner, side);
    if (box.width() == 0 || box.height() == 0)
        return true;

    const SColorSpecRGB spec = ColorUtils::getSColorSpecRGB();
    CMask08 mask(side, side, 0, corner.x, corner.y);
    const LoopControl control{[this] { return this->event && this->event->isCancelled(); }, {}};
    // A false answer counts as cancellation. Nothing has been written to the result by then.
    if (!findPupil(mask, readColours(this->source, mask, spec), spec, control))
        throw CancellationException();
    for (int y = box.top; y < box.bottom; ++y) {
        for (int x = box.left; x < box.right; ++x) {
            if (const int amount = mask(x - corner.x, y - corner.y))
                takeColour(this->result.pixel(x, y), amount / 255.0, spec);
        }
    }
    return true;
}

template struct RemovalRedeyeCommand<unsigned char>;
template struct RemovalRedeyeCommand<unsigned short>;

}
