/*
 * Fills both tables in one static initialization. `RGBDGetL` supplies the lightness for the first,
 * and `RGBDSetL` the new colour for the second, whose lightness axis is spaced like the colour
 * axes.
 */
#include "HDREngine/colour/LightnessTables.h"

#include "HDREngine/colour/GamutSetters.h"
#include "HDREngine/colour/TetraGrids.h"

#include <algorithm>

namespace HDREngine {

template<typename T>
const LightnessTables<T> &LightnessTables<T>::get()
{
    static const LightnessTables tables = [] {
        const SColorSpecRGB spec = ColorUtils::getSColorSpecRGB();
        constexpr double top = T(~T(0));
        // Clamps before the cast, because converting a double outside the range of T is undefined.
        const auto coded = [&](double value) { return T(std::clamp(value * (top + 0.9999), 0.0, top)); };
        const auto colour = [&](const T *in) { return Triple{in[0] / top, in[1] / top, in[2] / top}; };
        const auto spread = [&](TetraSamples<T> &grid, int axes) {
            for (int axis = 0; axis < axes; ++axis)
                ColorUtils::BuildTetraSamples<T>(grid, axis, {0, TetraSamples<T>::top}, &spec);
        };

        // Four axes multiply quickly: 14 levels already make 38416 nodes, against 27000 for 30
        // levels on three. Unused axes still need the minimum of 2.
        TetraSamples<T> colours(30, 30, 30, 2, 2), lighter(14, 14, 14, 14, 2);
        spread(colours, 3);
        spread(lighter, 4);
        return LightnessTables{
            Tetra<T>(3, 1, colours, [&](const T *in, T *out) { *out = coded(ColorUtils::RGBDGetL(colour(in), spec)); }),
            Tetra<T>(4, 3, lighter, [&](const T *in, T *out) {
                // Colours that leave the cube are moved towards middle grey.
                const Triple rgb = ColorUtils::RGBDSetL(colour(in), spec, in[3] / top, 0.5);
                std::transform(rgb.begin(), rgb.end(), out, coded);
            })};
    }();
    return tables;
}

template struct LightnessTables<unsigned char>;
template struct LightnessTables<unsigned short>;

}
