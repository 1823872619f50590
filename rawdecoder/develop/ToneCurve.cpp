#include "rawdecoder/develop/ToneCurve.h"

#include <algorithm>
#include <cmath>

namespace rawdecoder {

static std::vector<std::uint16_t> curveTable(int white, auto curve)
{
    std::vector<std::uint16_t> table(65536, 65535);
    for (int i = 0; i < std::min(white, 65536); ++i)
        table[i] = std::uint16_t(std::clamp(65536.0 * curve(double(i) / white), 0.0, 65535.0));
    return table;
}

ToneCurve::ToneCurve(double power, double slope)
{
    double toe = 0, linearToe = 0, offset = 0;
    double bound[2] = {0, 0};
    bound[slope >= 1] = 1;
    if (slope != 0 && (slope - 1) * (power - 1) <= 0) {
        // Finds by bisection the end of the toe, where both parts have the same value and slope.
        for (int i = 0; i < 48; ++i) {
            toe = (bound[0] + bound[1]) / 2;
            if (power != 0)
                bound[(std::pow(toe / slope, -power) - 1) / power - 1 / toe > -1] = toe;
            else
                bound[toe / std::exp(1 - 1 / toe) < slope] = toe;
        }
        linearToe = toe / slope;
        if (power != 0)
            offset = toe * (1 / power - 1);
    }
    const double toeArea = slope * linearToe * linearToe / 2;
    const double area = power != 0
        ? toeArea - offset * (1 - linearToe) + (1 - std::pow(linearToe, 1 + power)) * (1 + offset) / (1 + power)
        : toeArea + 1 - toe - linearToe - toe * linearToe * (std::log(linearToe) - 1);
    m_parameters = {power, slope, toe, linearToe, offset, 1 / area - 1};
}

std::vector<std::uint16_t> ToneCurve::encoding(int white) const
{
    const double power = m_parameters[0], slope = m_parameters[1], offset = m_parameters[4];
    const double toe = m_parameters[2], linearToe = m_parameters[3];
    return curveTable(white, [=](double r) {
        if (r < linearToe)
            return r * slope;
        return power != 0 ? std::pow(r, power) * (1 + offset) - offset : std::log(r) * toe + 1;
    });
}

std::vector<std::uint16_t> ToneCurve::linearisation(int white) const
{
    const double power = m_parameters[0], slope = m_parameters[1], toe = m_parameters[2], offset = m_parameters[4];
    return curveTable(white, [=](double r) {
        if (r < toe)
            return r / slope;
        return power != 0 ? std::pow((r + offset) / (1 + offset), 1 / power) : std::exp((r - 1) / toe);
    });
}

}
