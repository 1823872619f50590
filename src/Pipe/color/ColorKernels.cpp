#include "Pipe/color/ColorKernels.h"

#include "color/HueModel.h"
#include "core/image/RowClones.h"

using HueModel::Lightness, HueModel::Value;

static constexpr int s_piece = 512;
static constexpr float s_white = 65535;

[[gnu::always_inline]] static inline HueModel::Color colorAt(const quint16 *red, const quint16 *green, const quint16 *blue, int i)
{
    return {red[i] * (1 / s_white), green[i] * (1 / s_white), blue[i] * (1 / s_white)};
}
/// Colours from a HueModel are between 0 and 1, except for the rounding errors of floats.
[[gnu::always_inline]] static inline quint16 sample(float value)
{
    constexpr float lost = 0.05f; // compensates these errors, because the conversion to an integer truncates
    return quint16(int(value * s_white + lost));
}

template<HueModel::Model model>
[[gnu::always_inline]] static inline void balanceAs(quint16 *red, quint16 *green, quint16 *blue, int count, const ColorKernels::Balance &by)
{
    const ColorKernels::Balance balance = by;
    // High saturation is limited gradually. With a hard limit, the noise of a blue sky would become dark spots.
    const float more = std::clamp(balance.saturation - 1, 0.0f, 1.0f), soft = 1 - 0.2f * more * more;
    const float softening = more > 0 ? 1 / (1 - soft) - 1 / (balance.saturation - soft) : 0;
#pragma GCC ivdep
    for (int i = 0; i < count; ++i) {
        const HueModel::Color from = colorAt(red, green, blue, i);
        // For the model Value, clip each channel separately. If the value itself were clipped, all bright pixels would
        // get the same tone.
        const auto scaled = [](float channel, float factor) { return model == Value ? std::min(channel * factor, 1.0f) : channel * factor; };
        HueModel::Hsv color = HueModel::fromRgb<model>({scaled(from.red, balance.red), scaled(from.green, balance.green), scaled(from.blue, balance.blue)});
        color.saturation += (1 - color.saturation) * color.saturation * balance.vibrance;
        const float wanted = color.saturation * balance.saturation, over = std::max(wanted - soft, 0.0f);
        color.saturation = std::min(wanted, soft) + over / (1 + over * softening);
        color.hue = HueModel::wrapped(color.hue + balance.hue);
        color.brightness = std::min(color.brightness, 1.0f);
        const HueModel::Color to = HueModel::toRgb<model>(color);
        red[i] = sample(to.red);
        green[i] = sample(to.green);
        blue[i] = sample(to.blue);
    }
}

GLINTMARK_ROW_CLONES
static void balanceValue(quint16 *red, quint16 *green, quint16 *blue, int count, const ColorKernels::Balance &balance)
{
    balanceAs<Value>(red, green, blue, count, balance);
}
GLINTMARK_ROW_CLONES
static void balanceLightness(quint16 *red, quint16 *green, quint16 *blue, int count, const ColorKernels::Balance &balance)
{
    balanceAs<Lightness>(red, green, blue, count, balance);
}
void ColorKernels::balance(quint16 *red, quint16 *green, quint16 *blue, int count, const Balance &balance)
{
    (balance.keepsLightness ? balanceLightness : balanceValue)(red, green, blue, count, balance);
}

/// A smooth transition from 0 to 1.
[[gnu::always_inline]] static inline float ramp(float t)
{
    t = std::min(std::max(t, 0.0f), 1.0f);
    const float fromEnd = std::min(t, 1 - t), part = 2 * fromEnd * fromEnd;
    return t < 0.5f ? part : 1 - part;
}

/// Calculates how much a pixel belongs to a range of colours. The divisions are done only once, as they are slow.
struct RangeWeight
{
    [[gnu::always_inline]] float of(const HueModel::Hsv &color) const
    {
        const float apart = std::abs(color.hue - range.hue);
        // The soft edge has steps of whole degrees.
        const float degrees = float(int((std::min(apart, 6 - apart) - range.window) * 60 + 0.001f));
        return ramp(color.saturation * bySaturation) * ramp(color.brightness * byLightness) * (1 - ramp(degrees * eachDegree));
    }

    const ColorKernels::ColorRange range;
    const float eachDegree = 1 / (60 * range.softEdge), bySaturation = 1 / range.saturationFalloff, byLightness = 1 / range.lightnessFalloff;
};

GLINTMARK_ROW_CLONES
void ColorKernels::weigh(const quint16 *red, const quint16 *green, const quint16 *blue, int count, const ColorRange &range, float *weights)
{
    const RangeWeight weight{range};
#pragma GCC ivdep
    for (int i = 0; i < count; ++i)
        weights[i] = weight.of(HueModel::fromRgb<Lightness>(colorAt(red, green, blue, i)));
}

GLINTMARK_ROW_CLONES
static void shiftPiece(quint16 *red, quint16 *green, quint16 *blue, int count, const ColorKernels::ColorRange *ranges, int rangeCount)
{
    float hue[s_piece], saturation[s_piece], lightness[s_piece], newHue[s_piece], newSaturation[s_piece], newLightness[s_piece], touched[s_piece];
#pragma GCC ivdep
    for (int i = 0; i < count; ++i) {
        const HueModel::Hsv color = HueModel::fromRgb<Lightness>(colorAt(red, green, blue, i));
        hue[i] = newHue[i] = color.hue;
        saturation[i] = newSaturation[i] = color.saturation;
        lightness[i] = newLightness[i] = color.brightness;
        touched[i] = 0;
    }
    for (int k = 0; k < rangeCount; ++k) {
        const ColorKernels::ColorRange range = ranges[k];
        const RangeWeight weight{range};
#pragma GCC ivdep
        for (int i = 0; i < count; ++i) {
            const float part = weight.of({hue[i], saturation[i], lightness[i]});
            const float lighter = part * range.lightnessShift;
            newHue[i] += part * range.hueShift;
            newSaturation[i] += part * range.saturationShift;
            newLightness[i] += lighter * lighter * lighter;
            touched[i] += part;
        }
    }
#pragma GCC ivdep
    for (int i = 0; i < count; ++i) {
        const auto unit = [](float value) { return std::min(std::max(value, 0.0f), 1.0f); };
        const HueModel::Color to = HueModel::toRgb<Lightness>({HueModel::wrapped(newHue[i]), unit(newSaturation[i]), unit(newLightness[i])});
        const bool changes = touched[i] > 0;
        red[i] = changes ? sample(to.red) : red[i];
        green[i] = changes ? sample(to.green) : green[i];
        blue[i] = changes ? sample(to.blue) : blue[i];
    }
}

void ColorKernels::shift(quint16 *red, quint16 *green, quint16 *blue, int count, const ColorRange *ranges, int rangeCount)
{
    for (int i = 0; i < count; i += s_piece)
        shiftPiece(red + i, green + i, blue + i, std::min(count - i, s_piece), ranges, rangeCount);
}

GLINTMARK_ROW_CLONES
void ColorKernels::invert(quint16 *samples, int count)
{
#pragma GCC ivdep
    for (int i = 0; i < count; ++i)
        samples[i] = quint16(65535 - samples[i]);
}
