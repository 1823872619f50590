/*
 * Computes gains for red and blue, relative to green, that turn the camera's white balance into
 * the wanted one, and applies them to a tile's rows. The whole decision is made in gains: an empty
 * result means no change, and both needsToRunLayer and runLayer ask it, so they agree for the same
 * settings. Raw pictures compare two sets of multipliers, while rendered ones use the colour of a
 * clicked light directly.
 */
#include "Pipe/filters/WhiteBalanceFilter.h"

#include "CameraReader/CameraReader.h"
#include "Pipe/core/PipeSettings.h"
#include "Pipe/filters/LayerOptions.h"
#include "color/ColorTemperature.h"
#include "color/RowKernels.h"

namespace {

enum PresetValue { ClickedWhite = 6, CustomTemperature = 7, AsShot = 8 };

struct Multipliers
{
    float red = 1, green = 1, blue = 1;
};

/// How a light looks in the colours of the reader's pictures. Far lights can lie outside them.
Vector3 colorOf(LightColor light, const CameraReader &reader)
{
    const Chromaticity point = chromaticityOf(light);
    const auto fromXyz = inverse(reader.toXyz());
    if (!fromXyz)
        return {1, 1, 1};
    // This is the light in XYZ with Y = 1: x = 0.3 and y = 0.3 give {1, 1, 1.33}.
    Vector3 color = *fromXyz * Vector3{point.x / point.y, 1, (1 - point.x - point.y) / point.y};
    // Callers divide by these channels or their ratios, so they must stay above 0.
    constexpr double darkest = 1 / 65535.0;
    for (double &channel : color)
        channel = std::max(channel, darkest);
    return color;
}

}

std::optional<WhiteBalanceFilter::Gains> WhiteBalanceFilter::gains(const ProcessingSettings &settings, const PipeSettings &pipe,
                                                                   const SettingsLayer *layer)
{
    const LayerOptions options(layer);
    // A layer that holds no preset counts as AsShot and changes nothing.
    const int preset = options.holds(Options::whitetype) ? options.get(Options::whitetype) : int(AsShot);
    const CameraReader *const reader = pipe.cameraReader.get();
    if (preset == AsShot || !reader || pipe.fileType == PipeSettings::OtherSource)
        return std::nullopt;

    const bool isRaw = pipe.fileType == PipeSettings::CameraRaw;
    const bool usesPresets = options.get(Options::whiteauto);
    const LayerOptions main(settings);
    // Values that the layer doesn't hold come from the main settings.
    const int temperature = (options.holds(Options::kelvin) ? options : main).get(Options::kelvin);
    const int tint = (options.holds(Options::tint) ? options : main).get(Options::tint);
    const LightColor light{double(temperature), double(tint)};
    if (!isRaw) {
        if (preset != ClickedWhite || !usesPresets || temperature <= 0)
            return std::nullopt;
        // Clicking stores the light that the picture lacks.
        const Vector3 white = colorOf(light, *reader);
        return Gains{float(white[0] / white[1]), float(white[2] / white[1])};
    }

    Multipliers camera, wanted;
    reader->getWB(camera.red, camera.green, camera.blue, AsShot);
    if (preset != ClickedWhite && !usesPresets)
        return std::nullopt;
    if (preset == ClickedWhite || preset == CustomTemperature) {
        int shotTemperature = 0, shotTint = 0;
        // There is nothing to do without a temperature, or if the custom light equals the one that
        // calcTemp finds for the camera's own multipliers.
        if (temperature <= 0
            || (preset == CustomTemperature && reader->calcTemp(camera.red, camera.green, camera.blue, &shotTemperature, &shotTint)
                && shotTemperature == temperature && shotTint == tint))
            return std::nullopt;
        reader->getOWB(wanted.red, wanted.green, wanted.blue);
        const Vector3 white = colorOf(light, *reader);
        wanted.red /= float(white[0] / white[1]);
        wanted.blue /= float(white[2] / white[1]);
    } else {
        reader->getWB(wanted.red, wanted.green, wanted.blue, preset);
        if (options.get(Options::lwhitetype) == ClickedWhite) {
            float redGain = 1, blueGain = 1;
            reader->getAsShotWBGains(redGain, blueGain);
            // At least 1, because red and blue are divisors.
            const auto value = [&](const Option<int> &option) { return float(std::max(options.get(option), 1)); };
            camera.red = value(Options::whitegreen) / value(Options::whitered) * redGain;
            camera.blue = value(Options::whitegreen) / value(Options::whiteblue) * blueGain;
        }
    }
    // Dividing by the change of green leaves green as it is. Wanted multipliers of 2, 1, 1.5
    // against the camera's 1.6, 1, 1.8 give red 1.25 and blue 0.83.
    const float green = wanted.green / camera.green;
    const Gains gains{wanted.red / camera.red / green, wanted.blue / camera.blue / green};
    // Also rejects NaN, for which the comparisons are false, so a multiplier of 0 from the reader
    // can't reach the pixels.
    return gains.red > 0 && gains.blue > 0 && qIsFinite(gains.red) && qIsFinite(gains.blue) ? std::optional(gains) : std::nullopt;
}

bool WhiteBalanceFilter::needsToRunLayer(const ProcessingSettings &settings, const PipeSettings &pipe, const SettingsLayer *layer) const
{
    return layer && layer->options && gains(settings, pipe, layer);
}

void WhiteBalanceFilter::runLayer(const ProcessingSettings &settings, const PipeSettings &pipe, StackTile &tile,
                                  const SettingsLayer *layer) const
{
    const auto factors = gains(settings, pipe, layer);
    if (!factors)
        return;
    forRows(tile, layer, [&](quint16 *red, quint16 *, quint16 *blue, int pixels) {
        RowKernels::scaleDown(red, pixels, factors->red);
        RowKernels::scaleDown(blue, pixels, factors->blue);
    });
}
