/*
 * Turns the statistics of an image into suggested settings, and measures how much they would
 * change its colours. smartAdjustPreProcess passes one record through all steps, and later steps
 * read what earlier ones stored in it: first the range, then the tone curve, the protection of
 * yellows, saturation and sharpening, and last the colour change. Apart from the first analysis
 * and the small squares around the reference points, the steps work on histograms, so their cost
 * doesn't grow with the image. The order of the steps matters.
 */
#include "HDREngine/smartfix/SmartSuggestions.h"

#include "HDREngine/colour/GamutSetters.h"
#include "HDREngine/colour/HueModels.h"
#include "HDREngine/smartfix/SmartCurves.h"
#include "HDREngine/smartfix/SmartStatistics.h"
#include "HDREngine/smartfix/SmartToneFit.h"
#include "base/Rows.h"

#include <algorithm>
#include <cmath>
#include <limits>

namespace HDREngine {

namespace {

/// Returns the first bin at which the sum reaches `share`, or the number of bins if it never does.
int quantile(const std::vector<double> &histogram, double share)
{
    double sum = 0;
    const auto found = std::find_if(histogram.begin(), histogram.end(), [&](double value) { return (sum += value) >= share; });
    return int(found - histogram.begin());
}

/// Sets the black and white points. Small unused parts of the range are cut off almost completely, large ones hardly.
void suggestRange(SmartValues &values, const std::vector<double> &lightness)
{
    const double low = quantile(lightness, 0.0075) / 4095.0, high = quantile(lightness, 0.999) / 4095.0;
    const double cut = low + (1 - high);
    // This equals 1 - (1 - cut)², the share of the unused range that is kept. With low 0.1 and
    // high 1, held is 0.19 and the black point 8; with low 0.4, held is 0.64 and the black point
    // 14. For a single tone or an empty histogram, held is about 1, so the points become 0 and
    // 100.
    const double held = cut >= 1e-6 ? (2 - cut) * cut : 0;
    values.blackPoint = int(100 * low * (1 - held) + 0.5);
    values.whitePoint = int(100 * (high + held * (1 - high)) + 0.5);
}

/// Protects bright, saturated yellows, which would be clipped first.
void protectYellowHighlights(SmartValues &values, const std::vector<double> &colours)
{
    // These bins hold red and green from a lightness of 0.75 upwards, and blue below 0.125. The
    // index has the same channel order as SPreProcessColorData::colourOf().
    double share = 0;
    for (int blue = 0; blue < 4; ++blue)
        for (int green = 24; green < 32; ++green)
            for (int red = 24; red < 32; ++red)
                share += colours[red | green << 5 | blue << 10];
    if (share <= 0.0001)
        return;
    if (values.highlight > -21)
        values.highlight -= 10;
    values.whitePoint = std::min(values.whitePoint + 1, 100);
}

/// Returns the pixels around the reference points that have nearly the same colour.
template<class T>
BalanceSamples balanceAround(const std::vector<ReferencePoint> &points, const BaseData<const T> &image)
{
    constexpr double top = std::numeric_limits<T>::max();
    const SColorSpecRGB spec = ColorUtils::getSColorSpecRGB();
    BalanceSamples samples;
    for (const ReferencePoint &point : points) {
        const Triple reference = ColorUtils::RGBDtoRGBL(point.colour, spec);
        BalanceSamples around;
        int found = 0;
        // The square has up to 15 x 15 pixels and is cut off at the borders. Where the squares of
        // two points overlap, a pixel can count twice.
        for (int y = std::max(point.y - 7, 0); y <= std::min(point.y + 7, image.height() - 1); ++y) {
            for (int x = std::max(point.x - 7, 0); x <= std::min(point.x + 7, image.width() - 1); ++x) {
                const T *const pixel = image.row(y) + 3 * std::size_t(x);
                const Triple colour = ColorUtils::RGBDtoRGBL({pixel[0] / top, pixel[1] / top, pixel[2] / top}, spec);
                double distance = 0;
                for (int c = 0; c < 3; ++c)
                    distance += (reference[c] - colour[c]) * (reference[c] - colour[c]);
                // The distance is still squared, so this accepts colours up to 0.15 away.
                if (distance > 0.0225)
                    continue;
                // The factor just below 20 keeps a lightness of 1 in band 19.
                BalanceSample &band = around[int(std::clamp(ColorUtils::RGBLGetL(colour, spec), 0.0, 1.0) * 19.9999)];
                for (int c = 0; c < 3; ++c)
                    band.colour[c] += ColorUtils::LtoY(colour[c]);
                ++band.count;
                ++found;
            }
        }
        for (std::size_t i = 0; i < samples.size(); ++i) {
            // A band needs an eighth of the pixels found around this point, such as 12 of 100, so
            // that a few stray pixels don't add a band. Below eight pixels, one is enough. Empty
            // bands are always skipped.
            if (around[i].count < (found > 7 ? found >> 3 : 1))
                continue;
            samples[i].count += around[i].count;
            for (int c = 0; c < 3; ++c)
                samples[i].colour[c] += around[i].colour[c];
        }
    }
    return samples;
}

/// Calls what(device colour, weight, bin) for all colours of an image, on all cores.
template<class What>
void eachColour(const std::vector<double> &colours, const ProgressDelegate *delegate, What what)
{
    // The callback runs on several threads at once, so it may only write to data that belongs to
    // its bin. Empty bins are skipped, and what the caller prepared for them stays as it is.
    const SColorSpecRGB spec = ColorUtils::getSColorSpecRGB();
    CancelOnlyDelegate quiet(delegate);
    parallelRows(int(colours.size()), 256, &quiet, [&](int first, int end) {
        for (int bin = first; bin < end; ++bin)
            if (colours[bin] > 0)
                what(ColorUtils::RGBLtoRGBD(SPreProcessColorData::colourOf(bin), spec), colours[bin], bin);
    });
}

int byteOf(double value) { return std::clamp(int(255.9999 * value), 0, 255); }

/// Suggests an increase that still leaves a reserve for the most saturated colours.
int suggestedSaturation(const std::vector<double> &colours, const SmartColour &fix, const ProgressDelegate *delegate)
{
    const SColorSpecRGB spec = ColorUtils::getSColorSpecRGB();
    std::vector<std::pair<int, double>> byBin(colours.size());
    eachColour(colours, delegate, [&](const Triple &rgb, double weight, int bin) {
        const Triple fixed = fix.toned(rgb);
        const double L = ColorUtils::RGBDGetL(fixed, spec);
        // The weight is highest at medium lightness and falls to 0 at black and white: a lightness
        // of 0.25 counts half. Results are stored by bin and added up after the parallel part,
        // because threads would collide in a shared histogram.
        byBin[bin] = {byteOf(ColorUtils::RGBDGetSR(fixed, spec)), weight * (L <= 0.5 ? 2 * L : 2 - 2 * L)};
    });
    std::vector<double> histogram(256);
    for (const auto &[saturation, weight] : byBin)
        histogram[saturation] += weight;
    if (!NormalizeArray(histogram))
        return 0;

    constexpr double nearlyAll = 0.995;
    const double present = quantile(histogram, nearlyAll) / 255.0;
    if (present >= 0.95)
        return 0;
    // The target is above the present saturation only below 0.9: 0.6 leads to 0.7, but 0.93 to
    // 0.92.
    const double wanted = present / 0.9 * 0.6 + 0.3;
    // Bisection for the highest setting that stays below the target. The result is 0 to 99, as 100
    // is only an upper bound that is never tried.
    int low = 0, high = 100;
    while (high - low > 1) {
        const int middle = (low + high) / 2;
        std::vector<double> raised(256);
        for (int i = 0; i < 256; ++i)
            raised[byteOf(ColorUtils::Brightness(i / 255.0, 0.005 * (middle + 100)))] += histogram[i];
        (quantile(raised, nearlyAll) / 255.0 >= wanted ? high : low) = middle;
    }
    return low;
}

/// Suggests more sharpening if the strongest edges are soft.
int suggestedSharpening(const SmartValues &values, const std::vector<double> &gradients)
{
    // Stretching the range makes edges steeper, so the gradient is scaled in the same way: 0.4
    // becomes 0.5 if the points are 80 apart, which suggests 50. The divisor can't be 0, because
    // suggestRange() leaves at least 85 between the points.
    const double strongest = quantile(gradients, 0.999) / 4095.0 * 100 / (values.whitePoint - values.blackPoint);
    return strongest > 1 ? 0 : int((1 - strongest) * 100 + 0.5);
}

void measureChange(SmartAdjust &record, const std::vector<double> &colours, const SmartColour &fix, const ProgressDelegate *delegate)
{
    const SColorSpecRGB spec = ColorUtils::getSColorSpecRGB();
    std::vector<double> changes(colours.size());
    eachColour(colours, delegate, [&](const Triple &rgb, double, int bin) {
        changes[bin] = ColorUtils::DeltaE(ColorUtils::RGBDtoLab(rgb, spec), ColorUtils::RGBDtoLab(fix(rgb), spec), DeltaE76);
    });
    // The mean is weighted by the share of each colour, but the maximum isn't, so a rare colour
    // can determine it. If half of the image changes by 10 and the rest not at all, the results
    // are about 7.1 and 10.
    double squares = 0, weights = 0;
    for (std::size_t bin = 0; bin < colours.size(); ++bin) {
        squares += colours[bin] * changes[bin] * changes[bin];
        weights += colours[bin];
    }
    record.colorDeltaRms = weights > 0 ? std::sqrt(squares / weights) : 0;
    record.colorDeltaMax = *std::max_element(changes.begin(), changes.end());
}

}

template<class T>
SmartAdjust smartAdjustPreProcess(const BaseData<const T> &image, ProgressDelegate *delegate)
{
    SmartAdjust record;
    const SPreProcessColorData data = findBalanceSuggestedStteings(record, image, delegate);
    suggestRange(record, data.weightedLightness);
    FindDistributionSuggestedSettings(record, record.meanLightness, data.weightedLightness);
    // Must follow the tone fit, which overwrites the highlight setting.
    protectYellowHighlights(record, data.colours);
    // The analysis assumes that the reference points are neutral, but the fix doesn't change the colour balance.
    const BalanceSamples balance = balanceAround(record.referencePoints, image);
    record.saturation = suggestedSaturation(data.colours, SmartColour(record, balance), delegate);
    record.sharpenAmount = suggestedSharpening(record, data.gradients);
    // Needs a new SmartColour, because the saturation was set after the previous one was built.
    measureChange(record, data.colours, SmartColour(record, balance), delegate);
    return record;
}

// The template is defined in this source file, so other sources can only use the sample types
// listed here.
template SmartAdjust smartAdjustPreProcess(const BaseData<const unsigned char> &, ProgressDelegate *);
template SmartAdjust smartAdjustPreProcess(const BaseData<const unsigned short> &, ProgressDelegate *);

}
