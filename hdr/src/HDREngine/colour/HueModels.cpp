/*
 * Converts colours between RGB and hue, saturation and lightness, in floating point and in two
 * integer scales, and computes the control curves. `hueNumerator` serves the floating-point and
 * whole-code conversions, which handle grey first because they divide by the chroma. The model in
 * sixteenths computes its own hue and relies on `luma` in both directions.
 */
#include "HDREngine/colour/HueModels.h"

#include <algorithm>
#include <cmath>

namespace HDREngine {

double Value(double low, double high, double hue)
{
    // fmod keeps the sign, so a negative hue needs another turn: -120 becomes 240.
    hue = std::fmod(hue, 360);
    if (hue < 0)
        hue += 360;
    if (hue < 60)
        return low + (high - low) * hue / 60;
    if (hue < 180)
        return high;
    return hue < 240 ? low + (high - low) * (240 - hue) / 60 : low;
}

namespace ColorUtils {

namespace {

/// Returns the hue in sixths of a turn, times the chroma. The colour must not be grey. If two channels are equal, red
/// has precedence over green, green over blue, and blue over red.
template<typename Number>
Number hueNumerator(Number r, Number g, Number b, Number chroma)
{
    // If red and blue are equal and highest, `r > b` must fail: (1, 0, 1) then gets 4 + 1 = 5
    // sixths, which is magenta.
    if (r >= g && r > b)
        return g >= b ? g - b : 6 * chroma + g - b;
    return g > r && g >= b ? 2 * chroma + b - r : 4 * chroma + r - g;
}

template<typename T>
void integerHSL(T r, T g, T b, T &H, T &S, T &L)
{
    constexpr bool bytes = sizeof(T) == 1;
    constexpr long long top = bytes ? 255 : 65535;
    const long long highest = std::max({r, g, b}), lowest = std::min({r, g, b}), chroma = highest - lowest;
    if (chroma == 0) {
        H = S = 0;
        L = r;
        return;
    }
    const long long hue = hueNumerator<long long>(r, g, b, chroma);
    // Halves are rounded up if the middle channel is even, otherwise down: (10, 4, 3) gives 7,
    // (10, 5, 3) gives 6.
    const long long lightness = (highest + lowest + ((r ^ g ^ b) & 1)) / 2;
    const long long room = lightness <= top / 2 ? highest + lowest : 2 * top - highest - lowest;
    // A byte hue just below a full turn can round to 256, which the cast wraps to 0.
    H = T(bytes ? (256 * hue + 3 * chroma) / (6 * chroma) : (10922 * hue + chroma / 2) / chroma);
    S = T(std::min(((top + 1) * chroma + room / 2) / room, top));
    L = T(lightness);
}

int luma(int r, int g, int b)
{
    // The weights add up to 1000, so adding the same amount to all channels raises the luma by
    // exactly that amount.
    return (300 * r + 590 * g + 110 * b) / 1000;
}

}

void RGB_to_HSL(unsigned char r, unsigned char g, unsigned char b, unsigned char &H, unsigned char &S, unsigned char &L)
{
    integerHSL(r, g, b, H, S, L);
}

void RGB_to_HSL(unsigned short r, unsigned short g, unsigned short b, unsigned short &H, unsigned short &S, unsigned short &L)
{
    integerHSL(r, g, b, H, S, L);
}

Triple ClassicRGBtoHSL(const Triple &rgb)
{
    const auto [r, g, b] = rgb;
    const double highest = std::max({r, g, b}), lowest = std::min({r, g, b}), chroma = highest - lowest, sum = highest + lowest;
    if (chroma == 0 || (b >= r && r >= g && chroma <= 1e-6))
        return {0, 0, r};
    return {hueNumerator(r, g, b, chroma) / chroma / 6, chroma / (sum <= 1 ? sum : 2 - sum), sum / 2};
}

Triple ClassicHSLtoRGB(const Triple &HSL)
{
    const auto [H, S, L] = HSL;
    if (S == 0)
        return {L, L, L};
    // Both are equally far from L. For L = 0.75 and S = 1, they are 1 and 0.5.
    const double high = L <= 0.5 ? L * (1 + S) : L + S - L * S, low = 2 * L - high;
    return {Value(low, high, 360 * H + 120), Value(low, high, 360 * H), Value(low, high, 360 * H - 120)};
}

HSYFract RGB_to_HSY_Fract(int r, int g, int b)
{
    r *= 16;
    g *= 16;
    b *= 16;
    const int highest = std::max({r, g, b}), S = highest - std::min({r, g, b});
    const int Y = luma(r, g, b);
    if (S == 0)
        return {-1, 0, Y};
    // The sectors are 680 wide. Negative differences lie before red, at the end of the turn, so
    // 4080 is added.
    if (r == highest)
        return {(g - b) * 680 / S + (g < b ? 4080 : 0), S, Y};
    return {g == highest ? (b - r) * 680 / S + 1360 : (r - g) * 680 / S + 2720, S, Y};
}

std::array<unsigned char, 3> HSY_Fract_to_RGB(HSYFract colour)
{
    const auto [H, S, unlimited] = colour;
    const int Y = std::clamp(unlimited, 0, 4080);
    std::array<int, 3> rgb{Y, Y, Y};
    if (S != 0 && H >= 0) {
        const int within = H % 680, rise = S * within / 680, fall = S * (680 - within) / 680;
        const std::array<int, 3> sectors[] = {{S, rise, 0}, {fall, S, 0}, {0, S, rise}, {0, fall, S}, {rise, 0, S}, {S, 0, fall}};
        // A hue of 4080 or more gives zeros, which the shift below turns into the grey Y.
        rgb = H / 680 < 6 ? sectors[H / 680] : std::array<int, 3>{};
        // A colour that is too bright is scaled towards black, so no channel becomes negative;
        // otherwise, a shift reaches Y and keeps the chroma.
        const int own = luma(rgb[0], rgb[1], rgb[2]);
        for (int &channel : rgb)
            channel = Y < own ? channel * Y / own : channel + Y - own;
        if (const int highest = *std::max_element(rgb.begin(), rgb.end()); highest > 4080) {
            // Reduces the saturation until all channels are in range
            const int room = 4080 - Y, excess = highest - Y;
            // With Y = 4000 and a highest channel of 4200, distances from Y shrink to 80/200, and
            // the highest becomes 4080.
            for (int &channel : rgb)
                channel = Y - room * Y / excess + channel * room / excess;
        }
    }
    std::array<unsigned char, 3> bytes;
    std::transform(rgb.begin(), rgb.end(), bytes.begin(), [](int channel) { return static_cast<unsigned char>((channel + 8) >> 4); });
    return bytes;
}

double Brightness(double x, double control)
{
    // The limits are steps, handled apart because the formula would divide by 0 at a control of 0,
    // or at x = 0 with a control of 1.
    if (control < 1e-6)
        return x == 1;
    if (control > 0.999999)
        return x != 0;
    return x / ((1 / control - 2) * (1 - x) + 1);
}

double Contrast(double x, double control)
{
    // Each half is a scaled brightness curve, the upper one mirrored, so 0.5 stays fixed. A
    // control of 0.75 moves 0.25 to 0.125 and 0.75 to 0.875.
    return x <= 0.5 ? Brightness(2 * x, 1 - control) / 2 : 1 - Brightness(2 - 2 * x, 1 - control) / 2;
}

}
}
