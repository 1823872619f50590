#include "ui/tools/SliderScale.h"

#include <algorithm>
#include <cmath>

double SliderScale::cut(double value) const
{
    const double fineness = std::pow(10.0, decimals);
    return std::clamp(std::round(value * fineness) / fineness, minimum, maximum);
}

double SliderScale::valueAt(int position) const
{
    const double part = std::clamp(position / double(steps), 0.0, 1.0);
    if (way == Mired)
        return cut(std::round(1 / ((1 - part) / minimum + part / maximum) / 10) * 10);
    if (way == Square) {
        const double fromZero = minimum < 0 ? 2 * part - 1 : part;
        return cut(maximum * fromZero * std::abs(fromZero));
    }
    return cut(minimum + part * (maximum - minimum));
}

int SliderScale::positionOf(double value) const
{
    value = std::clamp(value, minimum, maximum);
    double part = (value - minimum) / (maximum - minimum);
    if (way == Mired)
        part = (1 / minimum - 1 / value) / (1 / minimum - 1 / maximum);
    else if (way == Square) {
        const double fromZero = std::copysign(std::sqrt(std::abs(value) / maximum), value);
        part = minimum < 0 ? (1 + fromZero) / 2 : fromZero;
    }
    return int(std::lround(part * steps));
}
