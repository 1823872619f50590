#include "HDREngine/colour/ColorUtils.h"
#include "HDREngine/math/CExtent3D.h"
#include "HDREngine/math/KMeans.h"
#include "HDREngine/retouch/CMask08.h"
#include "HDREngine/retouch/RetouchCommands.h"

#include <cmath>

namespace HDREngine {

namespace {

/// From 0 at `nothing` to 255 at `all`.
unsigned char ramp(double value, double nothing, double all)
{
    return (unsigned char)std::clamp((value - nothing) / (all - nothing) * 255.9999, 0.0, 255.0);
}

/// The colours of a square of the picture, in bytes, which clears away the finest noise.
struct LabPlanes
{
    CMask08 L, a, b;

    explicit LabPlanes(const CMask08 &mask) : L(mask), a(mask), b(mask) {}

    Triple at(int x, int y) const { return ColorUtils::DecodeLab({L(x, y), a(x, y), b(x, y)}, false); }
};

template<class T>
LabPlanes readLab(const BaseData<T> &picture, const CMask08 &mask, const SColorSpecRGB &spec)
{
    constexpr double top = std::numeric_limits<T>::max();
    LabPlanes planes(mask);
    for (int y = 0; y < mask.getYSize(); ++y) {
        const int row = mask.yMaskToImage(y);
        for (int x = 0; x < mask.getXSize() && row >= 0 && row < picture.height(); ++x) {
            const int column = mask.xMaskToImage(x);
            if (column < 0 || column >= picture.width())
                continue;
            const T *const pixel = picture.pixel(column, row);
            const auto Lab = ColorUtils::EncodeLab(ColorUtils::RGBDtoLab({pixel[0] / top, pixel[1] / top, pixel[2] / top}, spec), false);
            planes.L(x, y) = Lab[0];
            planes.a(x, y) = Lab[1];
            planes.b(x, y) = Lab[2];
        }
    }
    for (int i = 0; i < 2; ++i) {
        planes.a.blur(2);
        planes.b.blur(2);
    }
    return planes;
}

/// Marks the pupil: what has the colour of the most colourful pixel near the middle, rounded off and faded out.
void findPupil(CMask08 &mask, const LabPlanes &planes, const SColorSpecRGB &spec, ProgressDelegate *delegate)
{
    const int side = mask.getXSize(), middle = side / 2;
    std::vector<Triple> colours;
    colours.reserve(std::size_t(side) * side);
    for (int y = 0; y < side; ++y) {
        for (int x = 0; x < side; ++x)
            colours.push_back(planes.at(x, y));
    }
    const auto groups = runKMeans(colours, 5, 0.001, delegate);
    for (int y = 0; y < side; ++y)
        std::copy_n(&groups[std::size_t(y) * side], side, &mask(0, y));

    int pupil = 0;
    double widest = -1;
    for (int y = middle - 3; y <= middle + 3; ++y) {
        for (int x = middle - 3; x <= middle + 3; ++x) {
            const Triple rgb = ColorUtils::LabtoRGBL(planes.at(x, y), spec);
            const auto [low, high] = std::minmax_element(rgb.begin(), rgb.end());
            if (*high - *low > widest) {
                widest = *high - *low;
                pupil = mask(x, y);
            }
        }
    }
    HDRPoint<int> seed{middle, middle};
    for (int y = 0, nearest = 10000; y < side; ++y) {
        for (int x = 0; x < side; ++x) {
            const int distance = (x - middle) * (x - middle) + (y - middle) * (y - middle);
            if (mask(x, y) == pupil && distance < nearest) {
                nearest = distance;
                seed = {x, y};
            }
        }
    }
    mask.seed(seed.x, seed.y, 255, 0);

    CExtent3D extent;
    for (int y = 0; y < side; ++y) {
        for (int x = 0; x < side; ++x) {
            if (const Triple &Lab = colours[std::size_t(y) * side + x]; mask(x, y))
                extent.AddNewPoint(Lab[0], Lab[1], Lab[2]);
        }
    }
    mask.dilate();
    mask.dilate();
    mask.removeHoles(255);
    CMask08 connected = mask;
    for (int y = 0; y < side; ++y) {
        for (int x = 0; x < side; ++x) {
            const Triple &Lab = colours[std::size_t(y) * side + x];
            if (mask(x, y))
                mask(x, y) = std::min(mask(x, y), ramp(extent.MeasureDistance(Lab[0], Lab[1], Lab[2]), 10, 0));
            connected(x, y) = mask(x, y) ? 128 : 0;
        }
    }
    connected.seed(seed.x, seed.y, 255, 0);
    for (int y = 0; y < side; ++y) {
        for (int x = 0; x < side; ++x)
            mask(x, y) = connected(x, y) ? mask(x, y) : 0;
    }
    mask.removeHoles(255);

    const double outer = middle - 1, inner = outer / 2;
    for (int y = 0; y < side; ++y) {
        for (int x = 0; x < side; ++x)
            mask(x, y) = std::min(mask(x, y), ramp(std::hypot(x - middle, y - middle), outer, inner));
    }
    mask.blur(2);
}

/// Towards a grey that is the darker the more colour there was.
template<class T>
void takeColour(T *pixel, double amount, const SColorSpecRGB &spec)
{
    constexpr double top = std::numeric_limits<T>::max();
    const Triple rgb = ColorUtils::RGBDtoRGBL({pixel[0] / top, pixel[1] / top, pixel[2] / top}, spec);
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
    const HDRRect<int> box = *this->changed = this->withinPicture(corner, side);

    const SColorSpecRGB spec = ColorUtils::getSColorSpecRGB();
    CMask08 mask(side, side, 0, corner.x, corner.y);
    CancelOnlyDelegate quiet(this->event);
    findPupil(mask, readLab(this->source, mask, spec), spec, &quiet);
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
