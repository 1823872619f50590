#pragma once

#include <QString>

/// Converts between the positions of a slider and values as they are shown.
struct SliderScale
{
    enum Way {
        Linear,
        Mired, ///< for colour temperatures: linear in 1/K, as the eye sees them
        Square ///< fine around 0, which is in the middle, or at the left end if there are no negative values
    };
    static constexpr int steps = 1000;

    static Way wayOf(const QString &name) { return name == QLatin1String("mired") ? Mired : name == QLatin1String("square") ? Square : Linear; }

    double minimum = 0, maximum = 100;
    int decimals = 0;
    Way way = Linear;

    double valueAt(int position) const;
    int positionOf(double value) const;
    /// Limits a value to the range, and rounds it to the decimals that are shown.
    double cut(double value) const;
};
