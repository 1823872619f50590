/*
 * Converts between the colour of a white and its temperature and tint, using a table of isothermal
 * lines. XYZtoTempTint() looks for the two neighbouring lines that enclose the colour, and
 * TempTinttoXYZ() finds such a pair from the temperature. Both describe the place between the
 * lines as a LocusPoint, which interpolates the table's fields. Interpolation uses the reciprocal
 * temperature, by which the table is sorted in ascending order.
 */
#include "HDREngine/colour/ColorUtils.h"

#include <cmath>
#include <iterator>
#include <limits>

namespace HDREngine::ColorUtils {

namespace {

/// A line of equal temperature in the CIE 1960 diagram, through its point on the black-body locus.
struct IsothermalLine
{
    double u;
    double v;
    double slope;
    double reciprocal; ///< 1 / kelvin
};

/// Robertson's table, with the value of later editions at 325 mired.
constexpr IsothermalLine adUVSR[] = {
    {0.18006, 0.26352, -0.24341, std::numeric_limits<double>::min()},
    {0.18066, 0.26589, -0.25479, 10e-6},  {0.18133, 0.26846, -0.26876, 20e-6},  {0.18208, 0.27119, -0.28539, 30e-6},
    {0.18293, 0.27407, -0.30470, 40e-6},  {0.18388, 0.27709, -0.32675, 50e-6},  {0.18494, 0.28021, -0.35156, 60e-6},
    {0.18611, 0.28342, -0.37915, 70e-6},  {0.18740, 0.28668, -0.40955, 80e-6},  {0.18880, 0.28997, -0.44278, 90e-6},
    {0.19032, 0.29326, -0.47888, 100e-6}, {0.19462, 0.30141, -0.58204, 125e-6}, {0.19962, 0.30921, -0.70471, 150e-6},
    {0.20525, 0.31647, -0.84901, 175e-6}, {0.21142, 0.32312, -1.0182, 200e-6},  {0.21807, 0.32909, -1.2168, 225e-6},
    {0.22511, 0.33439, -1.4512, 250e-6},  {0.23247, 0.33904, -1.7298, 275e-6},  {0.24010, 0.34308, -2.0637, 300e-6},
    {0.24792, 0.34655, -2.4681, 325e-6},  {0.25591, 0.34951, -2.9641, 350e-6},  {0.26400, 0.35200, -3.5814, 375e-6},
    {0.27218, 0.35407, -4.3633, 400e-6},  {0.28039, 0.35577, -5.3762, 425e-6},  {0.28863, 0.35714, -6.7262, 450e-6},
    {0.29685, 0.35823, -8.5955, 475e-6},  {0.30505, 0.35907, -11.324, 500e-6},  {0.31320, 0.35968, -15.628, 525e-6},
    {0.32129, 0.36011, -23.325, 550e-6},  {0.32931, 0.36038, -40.770, 575e-6},  {0.33724, 0.36051, -116.45, 600e-6},
};

/// A point of the black-body locus between two lines.
struct LocusPoint
{
    // Must not be the first line of the table, because mixed() also reads the one before it.
    const IsothermalLine *after;
    double part; ///< distance from the previous line, relative to that between both lines

    double mixed(double IsothermalLine::*field) const { return after[-1].*field + part * (after->*field - after[-1].*field); }
};

std::optional<LocusPoint> locusPoint(double temperature)
{
    const double reciprocal = 1 / temperature;
    // Also rejects NaN and infinity. The upper limit, 600e-6 or about 1667 kelvins, guarantees
    // that the search below ends within the table.
    if (!(temperature > 0) || reciprocal > std::end(adUVSR)[-1].reciprocal || reciprocal < adUVSR[0].reciprocal)
        return std::nullopt;
    const IsothermalLine *line = adUVSR + 1;
    while (line->reciprocal < reciprocal)
        ++line;
    // For 4500 kelvins, 222.2e-6 lies between 200e-6 and 225e-6, so the part is 0.889.
    return LocusPoint{line, (reciprocal - line[-1].reciprocal) / (line->reciprocal - line[-1].reciprocal)};
}

}

std::optional<TempTint> XYZtoTempTint(const Triple &XYZ)
{
    if (XYZ[0] < 1e-20 && XYZ[1] < 1e-20 && XYZ[2] < 1e-20)
        return std::nullopt;
    const auto [u, v, Y] = XYZtouvY(XYZ, {0.9642, 1, 0.8249}, UCS1960);
    // Vertical offset from a line. It is positive for lines hotter than the colour, so the first
    // line without a positive offset is the one after it.
    const auto above = [u = u, v = v](const IsothermalLine &line) { return v - line.v - line.slope * (u - line.u); };
    if (!(above(adUVSR[0]) > 0))
        return std::nullopt;
    const IsothermalLine *line = adUVSR + 1;
    while (line != std::end(adUVSR) && above(*line) > 0)
        ++line;
    // Colder than the last line.
    if (line == std::end(adUVSR))
        return std::nullopt;

    // Dividing by the length of the direction (1, slope) turns the vertical offset into the
    // perpendicular distance.
    const auto distance = [&](const IsothermalLine &l) { return above(l) / std::hypot(1, l.slope); };
    const double before = distance(line[-1]);
    // The first distance is positive and the second one isn't, so the divisor can't be 0 and the
    // part is from 0 to 1. Distances of 3 and -1 give 0.75.
    const LocusPoint point{line, before / (before - distance(*line))};
    const double locusV = point.mixed(&IsothermalLine::v);
    const double tint = std::hypot(u - point.mixed(&IsothermalLine::u), v - locusV);
    return TempTint{1 / point.mixed(&IsothermalLine::reciprocal), locusV > v ? -tint : tint};
}

void RGBtoTempTint(double r, double g, double b, int *temperature, int *tint, const SColorSpecRGB &spec)
{
    XYZtoTempTint(RGBDtoXYZ({r / 255, g / 255, b / 255}, spec), temperature, tint);
}

// Sets both values to 0 unless the temperature is from 2000 to 13000 kelvins and the tint is at
// most 100 steps, or 0.05, from the locus.
void XYZtoTempTint(const Triple &XYZ, int *temperature, int *tint)
{
    *temperature = *tint = 0;
    const std::optional<TempTint> light = XYZtoTempTint(XYZ);
    if (!light || light->temperature < 2000 || light->temperature > 13000)
        return;
    // A tint of 0.0012 is 2.4 steps and becomes 2. The temperature is truncated instead.
    const double steps = std::round(light->tint / 0.0005);
    if (std::abs(steps) > 100)
        return;
    *temperature = int(light->temperature);
    *tint = int(steps);
}

std::optional<Triple> TempTinttoXYZ(double temperature, double tint)
{
    const std::optional<LocusPoint> point = locusPoint(temperature);
    if (!point)
        return std::nullopt;
    // Mixes directions of length 1 rather than slopes, because the slopes grow out of proportion
    // near the end of the table, from -40.77 to -116.45 between the last two lines.
    const double lengthBefore = std::hypot(1, point->after[-1].slope), lengthAfter = std::hypot(1, point->after->slope);
    const double du = (1 - point->part) / lengthBefore + point->part / lengthAfter;
    const double dv = (1 - point->part) * point->after[-1].slope / lengthBefore
        + point->part * point->after->slope / lengthAfter;
    // The slopes are negative, so a positive tint moves to a smaller u and a larger v. Dividing by
    // the length makes the distance equal to the tint.
    const double slope = dv / du, along = -tint / std::hypot(1, slope);
    return uvYtoXYZ({point->mixed(&IsothermalLine::u) + along, point->mixed(&IsothermalLine::v) + slope * along, 1}, UCS1960);
}

std::optional<xyPoint> TempTinttoxy(double temperature, double tint)
{
    const std::optional<Triple> XYZ = TempTinttoXYZ(temperature, tint);
    if (!XYZ)
        return std::nullopt;
    const double sum = (*XYZ)[0] + (*XYZ)[1] + (*XYZ)[2];
    return xyPoint{(*XYZ)[0] / sum, (*XYZ)[1] / sum};
}

}
