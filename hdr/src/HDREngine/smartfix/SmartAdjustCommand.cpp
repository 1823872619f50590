/*
 * Applies the settings to the image with one colour table and, if asked to, a kernel of 5 by 5
 * pixels. Invalid settings are refused before anything is written. Without sharpening, the table
 * writes straight to the result. Otherwise it fills a temporary image first, because the kernel
 * has to read toned neighbours that aren't sharpened yet.
 */
#include "HDREngine/smartfix/SmartAdjustCommand.h"

#include "HDREngine/colour/Tetra.h"
#include "HDREngine/colour/TetraGrids.h"
#include "HDREngine/convolve/ConvolveMatrix.h"
#include "HDREngine/smartfix/SmartCurves.h"
#include "base/Rows.h"

#include <algorithm>
#include <cstdlib>
#include <limits>

namespace HDREngine {

template<class T>
bool SmartAdjustCommand<T>::hasValidValues() const
{
    const auto inRange = [](int value) { return std::abs(value) <= 100; };
    // The points may not be equal, because doRange stretches the distance between them. The amount
    // of sharpening isn't checked here: a value outside 1 to 100 just turns it off.
    return record.blackPoint >= 0 && record.whitePoint <= 100 && record.blackPoint < record.whitePoint && inRange(record.brightness)
        && inRange(record.shadow) && inRange(record.highlight) && inRange(record.saturation);
}

template<class T>
bool SmartAdjustCommand<T>::doImpl()
{
    if (!hasValidValues())
        return false;
    if (record.sharpenAmount < 1 || record.sharpenAmount > 100) {
        smartAdjustFilter(this->result);
    } else {
        const BaseData<T> toned(this->source.width(), this->source.height(), 3);
        smartAdjustFilter(toned);
        sharpening(toned);
    }
    return true;
}

template<class T>
void SmartAdjustCommand<T>::smartAdjustFilter(const BaseData<T> &result) const
{
    // Most nodes are in the range of the image's tones. All channels have the same nodes, so that greys are on nodes or
    // directly between them, and stay grey.
    constexpr double top = std::numeric_limits<T>::max();
    // The factor lets 1 reach the top code and brings a code divided by `top` back to itself: 200
    // / 255 * 255.9999 is 200.78, which is cut to 200.
    const auto code = [&](double value) { return T(std::clamp(value * (top + 0.9999), 0.0, top)); };
    const T low = code(*std::min_element(record.channelLow.begin(), record.channelLow.end()));
    const T high = code(*std::max_element(record.channelHigh.begin(), record.channelHigh.end()));
    const SColorSpecRGB spec = ColorUtils::getSColorSpecRGB();
    TetraSamples<T> grid(30, 30, 30, 2, 2);
    // Without an analysis both ends are 0, and the range then extends to the top code. The same
    // happens if the image has a single tone.
    for (int axis = 0; axis < 3; ++axis)
        ColorUtils::BuildTetraSamples<T>(grid, axis, {low, high > low ? high : T(top)}, &spec);

    const SmartColour colour(record, record.balanceSamples);
    // The costly chain of SmartColour runs for the nodes of the grid only, and the pixels are
    // interpolated from them.
    const Tetra<T> table(3, 3, grid, [&](const T *in, T *out) {
        const Triple rgb = colour({in[0] / top, in[1] / top, in[2] / top});
        std::transform(rgb.begin(), rgb.end(), out, code);
    });
    CancelOnlyDelegate quiet(this->event);
    parallelRows(result.height(), &quiet, [&](int first, int end) {
        for (int y = first; y < end; ++y)
            table.transform(this->source.row(y), result.row(y), result.width(), 3, 3);
    });
}

template<class T>
void SmartAdjustCommand<T>::sharpening(const BaseData<const T> &toned) const
{
    // The kernel changes gradually: from no effect to the four neighbours at 50, and to all 24 pixels around at 100.
    const bool strong = record.sharpenAmount > 50;
    // An amount of 75 is halfway between the two strong kernels, one of 25 halfway between no
    // effect and the soft one.
    const double share = (record.sharpenAmount - (strong ? 50 : 0)) / 50.0;
    ConvolveMatrix matrix;
    matrix.window = {5, 5, 2, 2};
    matrix.tolerance = 0.05;
    for (int i = 0; i < 25; ++i) {
        const int x = std::abs(i % 5 - 2), y = std::abs(i / 5 - 2);
        const int ring = std::max(x, y);
        // Each kernel has a sum of 1, so that even areas keep their tone: 10/6 - 4/6 here, and 2 -
        // 8/16 - 16/32 for the strongest. Mixtures of them keep this sum.
        const double soft = ring == 0 ? 10 / 6.0 : x + y == 1 ? -1 / 6.0 : 0;
        const double from = strong ? soft : ring == 0;
        const double to = strong ? (ring == 0 ? 2 : ring == 1 ? -1 / 16.0 : -1 / 32.0) : soft;
        matrix.kernel.push_back(from + (to - from) * share);
    }
    CancelOnlyDelegate quiet(this->event);
    matrix.convolveMatrix32_MxN(toned, this->result, &quiet);
}

template struct SmartAdjustCommand<unsigned char>;
template struct SmartAdjustCommand<unsigned short>;

}
