#include "color/ColorTemperature.h"

#include <algorithm>
#include <cmath>

namespace {

struct IsothermLine
{
    double mired;
    double u; ///< the black-body point, CIE 1960
    double v;
    double slope;
};

/// Robertson's lines of equal temperature, as printed in Wyszecki and Stiles, "Color Science".
constexpr IsothermLine lines[] = {
    {0, 0.18006, 0.26352, -0.24341},   {10, 0.18066, 0.26589, -0.25479},  {20, 0.18133, 0.26846, -0.26876},
    {30, 0.18208, 0.27119, -0.28539},  {40, 0.18293, 0.27407, -0.30470},  {50, 0.18388, 0.27709, -0.32675},
    {60, 0.18494, 0.28021, -0.35156},  {70, 0.18611, 0.28342, -0.37915},  {80, 0.18740, 0.28668, -0.40955},
    {90, 0.18880, 0.28997, -0.44278},  {100, 0.19032, 0.29326, -0.47888}, {125, 0.19462, 0.30141, -0.58204},
    {150, 0.19962, 0.30921, -0.70471}, {175, 0.20525, 0.31647, -0.84901}, {200, 0.21142, 0.32312, -1.0182},
    {225, 0.21807, 0.32909, -1.2168},  {250, 0.22511, 0.33439, -1.4512},  {275, 0.23247, 0.33904, -1.7298},
    {300, 0.24010, 0.34308, -2.0637},  {325, 0.24702, 0.34655, -2.4681},  {350, 0.25591, 0.34951, -2.9641},
    {375, 0.26400, 0.35200, -3.5814},  {400, 0.27218, 0.35407, -4.3633},  {425, 0.28039, 0.35577, -5.3762},
    {450, 0.28863, 0.35714, -6.7262},  {475, 0.29685, 0.35823, -8.5955},  {500, 0.30505, 0.35907, -11.324},
    {525, 0.31320, 0.35968, -15.628},  {550, 0.32129, 0.36011, -23.325},  {575, 0.32931, 0.36038, -40.770},
    {600, 0.33724, 0.36051, -116.45},
};
constexpr int lastLine = int(std::size(lines)) - 1;
constexpr double tintScale = -3000;

struct Direction
{
    double u;
    double v;
};

Direction normalized(Direction direction)
{
    const double length = std::hypot(direction.u, direction.v);
    return {direction.u / length, direction.v / length};
}

/// Returns the unit vector along a mixture of two lines.
Direction mixed(const IsothermLine &first, double part, const IsothermLine &second)
{
    const Direction a = normalized({1, first.slope});
    const Direction b = normalized({1, second.slope});
    return normalized({a.u * part + b.u * (1 - part), a.v * part + b.v * (1 - part)});
}

}

LightColor lightColorOf(Chromaticity point)
{
    const double divisor = 1.5 - point.x + 6 * point.y;
    const double u = 2 * point.x / divisor;
    const double v = 3 * point.y / divisor;
    const auto distance = [&](const IsothermLine &line) {
        const Direction along = normalized({1, line.slope});
        return (v - line.v) * along.u - (u - line.u) * along.v;
    };

    double before = 0;
    int i = 1;
    double beyond = distance(lines[i]);
    while (beyond > 0 && i < lastLine) {
        before = beyond;
        beyond = distance(lines[++i]);
    }
    beyond = -std::min(beyond, 0.0);
    const double part = i == 1 ? 0 : beyond / (before + beyond);
    const IsothermLine &first = lines[i - 1];
    const IsothermLine &second = lines[i];
    const Direction along = mixed(first, part, second);
    const double offset = (u - (first.u * part + second.u * (1 - part))) * along.u
        + (v - (first.v * part + second.v * (1 - part))) * along.v;
    return {1e6 / (first.mired * part + second.mired * (1 - part)), offset * tintScale};
}

Chromaticity chromaticityOf(LightColor light)
{
    const double mired = 1e6 / light.temperature;
    int i = 0;
    while (i < lastLine - 1 && mired >= lines[i + 1].mired)
        ++i;
    const IsothermLine &first = lines[i];
    const IsothermLine &second = lines[i + 1];
    const double part = (second.mired - mired) / (second.mired - first.mired);
    const Direction along = mixed(first, part, second);
    const double offset = light.tint / tintScale;
    const double u = first.u * part + second.u * (1 - part) + along.u * offset;
    const double v = first.v * part + second.v * (1 - part) + along.v * offset;
    const double divisor = u - 4 * v + 2;
    return {1.5 * u / divisor, v / divisor};
}
