/*
 * Works on rows of separate red, green and blue samples, which are overwritten in place. Highlight
 * recovery first tests the row and then rebuilds it; fill light and radial falloff calculate one
 * factor for each pixel and apply it to all three channels, which keeps their ratios until a
 * sample reaches the limit.
 */
#include "Pipe/tone/ToneKernels.h"

#include "color/HueModel.h"
#include "core/image/RowClones.h"

#include <bit>

static constexpr float s_rawWhite = 16383;

GLINTMARK_ROW_CLONES
bool ToneKernels::isClipped(const quint16 *red, const quint16 *green, const quint16 *blue, int count)
{
    quint16 largest = 0;
#pragma GCC ivdep
    // Collects the maximum without leaving early, so that the loop can be vectorised.
    for (int i = 0; i < count; ++i)
        largest = std::max(largest, std::max(red[i], std::max(green[i], blue[i])));
    return largest > quint16(s_rawWhite);
}

GLINTMARK_ROW_CLONES
static void recover(quint16 *red, quint16 *green, quint16 *blue, int count, float strength)
{
    constexpr float smallest = 0.001f, fullExcess = 4000;
#pragma GCC ivdep
    for (int i = 0; i < count; ++i) {
        const float r = red[i] / s_rawWhite, g = green[i] / s_rawWhite, b = blue[i] / s_rawWhite;
        const auto over = [](float value) { return std::max(value - 1, 0.0f); };
        const float excess = (over(r) + over(g) + over(b)) * s_rawWhite;
        // How far the mean of the channels is from white. It may be negative if only one channel
        // is clipped, but it is squared below.
        const float distance = strength * ((r + g + b) / 3 - 1);
        // Hue and saturation come from the channels cut off at white; the brightness is replaced.
        HueModel::Hsv color = HueModel::fromRgb<HueModel::Value>({std::min(r, 1.0f), std::min(g, 1.0f), std::min(b, 1.0f)});
        color.saturation = color.saturation > smallest ? color.saturation : 0;
        // Example: channels of 1.5, 1.2 and 0.9 have the mean 1.2. A strength of 3 gives the
        // distance 0.6 and the brightness 1.36.
        color.brightness = 1 + distance * distance;
        const HueModel::Color to = HueModel::toRgb<HueModel::Value>(color);
        // Blends the result in gradually to avoid an edge where clipping begins: an excess of 1000
        // samples takes a quarter of it, 4000 or more all.
        const float part = std::min(excess / fullExcess, 1.0f);
        const auto moved = [&](quint16 old, float value) {
            const float wanted = float(int(std::min(value * s_rawWhite, 65535.0f)));
            return quint16(int(old + part * (wanted - old)));
        };
        red[i] = moved(red[i], to.red);
        green[i] = moved(green[i], to.green);
        blue[i] = moved(blue[i], to.blue);
    }
}

void ToneKernels::recoverHighlights(quint16 *red, quint16 *green, quint16 *blue, int count, float strength)
{
    // Skipping the row changes nothing, because without excess each pixel would keep its old
    // samples.
    if (isClipped(red, green, blue, count))
        recover(red, green, blue, count, strength);
}

/// Returns 2^exponent for exponents from -126 to 127.
[[gnu::always_inline]] static inline float powerOfTwo(float exponent)
{
    // The sum is positive in the permitted range, so cutting off its fraction rounds correctly for
    // negative exponents, too.
    const int whole = int(exponent + 127.5f) - 127; // the nearest integer
    const float x = exponent - float(whole);
    const float part = 1 + x * (0.693147181f + x * (0.240226507f + x * (0.0555041087f + x * (0.00961812911f + x * (0.00133335581f + x * 0.000154035304f)))));
    // The polynomial covers the remainder from -0.5 to 0.5. The whole part is written directly
    // into the exponent bits of a float, which is why it must stay between -126 and 127.
    return part * std::bit_cast<float>((whole + 127) << 23);
}

GLINTMARK_ROW_CLONES
void ToneKernels::fillLight(quint16 *red, quint16 *green, quint16 *blue, int count, const FillLight &given)
{
    const FillLight light = given;
#pragma GCC ivdep
    for (int i = 0; i < count; ++i) {
        const int r = red[i], g = green[i], b = blue[i];
        const int largest = std::max(r, g); // blue is only used if it is much stronger
        const int strong = int(0.8f * float(b));
        // Example: red and green of 1000 with blue of 10000 give a strong blue of 8000 and a
        // brightness of 4500.
        const int brightness = largest < strong ? (largest + strong) / 2 : largest;
        // 1 at black and 0 from the range on. A negative range gives 1 everywhere.
        const float dark = std::min(std::max(1 - float(brightness) / light.range, 0.0f), 1.0f);
        // The square lets the effect fade out smoothly: halfway to the range, a quarter of the
        // stops is left.
        const float factor = powerOfTwo(light.stops * dark * dark);
        const auto scaled = [&](int value) { return quint16(int(std::min(float(value) * factor, light.white))); };
        red[i] = scaled(r);
        green[i] = scaled(g);
        blue[i] = scaled(b);
    }
}

/// Two adjacent factors, which are read together, because reading takes most of the time.
typedef quint64 __attribute__((aligned(4), may_alias)) FactorPair;

GLINTMARK_ROW_CLONES
void ToneKernels::multiplyRadially(quint16 *red, quint16 *green, quint16 *blue, int count, int x, int y, const Falloff &falloff)
{
    const float scale = falloff.scale * Falloff::steps, across = float(y) * float(y);
    const float *const factors = falloff.factors;
#pragma GCC ivdep
    for (int i = 0; i < count; ++i) {
        // The position on the curve in steps; pixels beyond its end use the last factor.
        const float at = std::min((float(x + i) * float(x + i) + across) * scale, float(Falloff::steps));
        const int step = int(at);
        // At the end of the curve this reads entries 1024 and 1025, so the table needs two entries
        // more than it has steps.
        const quint64 pair = *reinterpret_cast<const FactorPair *>(factors + step);
        const float here = std::bit_cast<float>(quint32(pair)), next = std::bit_cast<float>(quint32(pair >> 32));
        // Position 512.25 takes three quarters of factor 512 and one quarter of factor 513.
        const float factor = here + (next - here) * (at - float(step));
        const auto scaled = [&](quint16 value) { return quint16(int(std::min(value * factor, 65535.0f))); };
        red[i] = scaled(red[i]);
        green[i] = scaled(green[i]);
        blue[i] = scaled(blue[i]);
    }
}
