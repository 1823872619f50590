/*
 * Builds the table from colours to grey: `RGBDGetY` gives the luminance of each node, and `YtoD`
 * turns it into the grey value. The nodes of all three axes are spaced evenly in lightness.
 */
#include "HDREngine/colour/GreyTable.h"

#include "HDREngine/colour/TetraGrids.h"

#include <algorithm>

namespace HDREngine {

template<class T>
const Tetra<T> &greyTable()
{
    static const Tetra<T> table = [] {
        constexpr double top = TetraSamples<T>::top;
        const SColorSpecRGB spec = ColorUtils::getSColorSpecRGB();
        TetraSamples<T> grid(30, 30, 30, 2, 2);
        for (int axis = 0; axis < 3; ++axis)
            ColorUtils::BuildTetraSamples<T>(grid, axis, {0, TetraSamples<T>::top}, &spec);
        return Tetra<T>(3, 1, grid, [&](const T *in, T *out) {
            // The factor is just below 256 for bytes, so truncation gives all codes equal shares,
            // and 1.0 becomes 255.
            const double luminance = ColorUtils::RGBDGetY({in[0] / top, in[1] / top, in[2] / top}, spec);
            *out = T(std::clamp(ColorUtils::YtoD(luminance, spec) * (top + 0.9999), 0.0, top));
        });
    }();
    return table;
}

template const Tetra<unsigned char> &greyTable();
template const Tetra<unsigned short> &greyTable();

}
