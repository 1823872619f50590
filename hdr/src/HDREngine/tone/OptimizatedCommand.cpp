/*
 * Maps the radiance of a merge to the levels of an image. mappingFor and detailGains first turn
 * the options and the range of the map into constants, which all rows share. In natural mode, the
 * base layer is compressed apart from the detail. Otherwise, the whole intensity is compressed,
 * and CClahe then works on the finished rows. A map without a range is only clamped.
 */
#include "HDREngine/tone/OptimizatedCommand.h"

#include "HDREngine/tone/CClahe.h"
#include "HDREngine/tone/HarbexUtils.h"
#include "HDREngine/tone/MapRows.h"
#include "HDREngine/tone/ToneKernels.h"
#include "base/Rows.h"

#include <algorithm>
#include <array>
#include <cmath>

namespace HDREngine {

namespace {

int limited(int slider)
{
    return std::clamp(slider, -100, 100);
}

/// Returns the gain of detail at each brightness of the base layer. It depends on how far the detail curve is above the
/// diagonal. Where the curve stays at its upper or lower end, the gain continues to rise or fall.
std::array<float, 256> detailGains(const OptimizationOptions &options)
{
    HarbexUtils::HMS sliders;
    sliders.highlight[0] = options.detailHighlight();
    sliders.midtone[0] = options.detailMidtone();
    sliders.shadow[0] = options.detailShadow();
    const std::vector<unsigned char> curve = HarbexUtils::adjustHMS<unsigned char>(sliders, 1)[0];

    // The kernel subtracts the position from the gain, so a diagonal curve gives about 1: entry
    // 100 is 355 / 255, less 100 / 255.
    std::array<float, 256> gains;
    for (int i = 0, whites = 0; i < 256; ++i) {
        // Counting the whites makes the gain rise as fast as the position, so their difference
        // stays steady where the curve is clipped.
        whites = curve[i] == 255 ? whites + 1 : 0;
        gains[i] = float(curve[i] + whites + 255) / 255;
    }
    for (int i = 255, blacks = 0; i >= 0; --i) {
        blacks = curve[i] == 0 ? blacks + 1 : 0;
        gains[i] -= float(blacks) / 255;
    }
    return gains;
}

ToneMapping mappingFor(const OptimizationOptions &options, const MapRange &range)
{
    const int sliderContrast = limited(options.coarseContrast());
    // Keeps the target above 0: a slider of 100 counts as 90, and the target is log10(3.5), about
    // 0.54. A target of 0 would remove all contrast.
    const double contrast = sliderContrast > 0 ? sliderContrast * 0.9 : sliderContrast;
    const double span = range.max - range.min, target = std::log10(1 + (100 - contrast) * 0.25);

    ToneMapping mapping{};
    // With contrast 0, the target is about 1.41, so a span of 3 gets a compression of about -0.53.
    mapping.compression = span > target ? float(target / span - 1) : 0;
    const double kept = 1 + mapping.compression;
    double brightest = kept * range.max, shown = kept * span;
    if (const double least = std::min(0.7, target); span < least) {
        // Scenes with little contrast, such as haze, don't get the full range from black to white. Otherwise, the
        // slightest tint would become a visible colour
        brightest += (least - span) / 3;
        // With a least span of 0.7, a scene of 0.4 gets 0.1 of the gap above its brightest light
        // and 0.2 below its darkest.
        shown = least;
    }
    mapping.log10Scale = float(-brightest);
    mapping.darkest = float(std::pow(10, -shown * 4 / 9));
    const int shadow = limited(options.coarseShadow());
    mapping.shadowLevel = float(std::min(shadow, 0) + 5) / 255;
    mapping.lift = float(std::max(shadow, 0)) / 255; // added after the midtones, which would raise it again
    const float highlightLevel = float(limited(options.coarseHighlight()) + 250) / 255;
    mapping.stretch = (highlightLevel - mapping.shadowLevel) / (1 - mapping.darkest);
    const double power = -std::log2((limited(options.coarseMidtone()) + 128) / 256.0);
    mapping.midtoneGamma = float(1 / (1 / power + 0.3));
    // Inverts the levels and the 4/9 encoding in findTints, so both must change together.
    const auto log2Light = [&mapping](double level) {
        return float(std::log2((level - mapping.shadowLevel) / mapping.stretch + mapping.darkest) * 9 / 4);
    };
    mapping.log2White = log2Light(1);
    // Also undoes the lift and the midtones, to find the light that ends at 254.003, which is cut
    // to 254 in 8 bits.
    mapping.log2Brightest = log2Light(std::pow((254.003 / 255 - mapping.lift) / (1 - mapping.lift), 1 / mapping.midtoneGamma));
    mapping.grey = options.isGrayScaled();
    mapping.lowestBase = range.min;
    // Infinite if the span is 0, but doImpl doesn't use the mapping then.
    mapping.basePerUnit = float(1 / span);
    return mapping;
}

}

template<class T>
bool OptimizatedCommand<T>::doImpl()
{
    if (!map.isValid() || result.isNull() || result.colorCount() != 3)
        return false;
    const bool natural = options.mode() == OptimizationOptions::NaturalDetail;
    // Without a base layer, the kernel takes the intensity as the base, so the range must be that
    // of the intensity.
    const MapRange &range = natural ? map.limits.base : map.limits.intensity;
    const bool flat = range.min == range.max; // there is no range to map
    const std::array<float, 256> gains = detailGains(options);
    ToneMapping mapping = mappingFor(options, range);
    // The mapping holds only a pointer, so `gains` must exist until all rows are done.
    mapping.detailGain = gains.data();

    const MapRows radiance(map.radiance, result.width(), result.height());
    const MapRows baseLayer(map.baseLayer, result.width(), result.height());
    parallelRows(result.height(), event, [&](int first, int end) {
        std::vector<float> light, base;
        for (int y = first; y < end; ++y) {
            const float *const row = radiance.row(y, light);
            if (flat)
                clampRow(row, result.width(), result.row(y));
            else
                toneMapRow(row, natural ? baseLayer.row(y, base) : nullptr, result.width(), mapping, result.row(y));
        }
    });
    if (!natural) {
        CancelOnlyDelegate cancelOnly(event);
        CClahe<T>(result, options.blockSize(), options.strength(), &cancelOnly).ProcessImage(result);
    }
    return true;
}

template struct OptimizatedCommand<unsigned char>;
template struct OptimizatedCommand<unsigned short>;

}
