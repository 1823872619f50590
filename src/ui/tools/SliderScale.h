#pragma once

#include <QString>

/// A slider's way from end to end, in values as they are shown.
struct SliderScale
{
    enum Way {
        Linear,
        Mired, ///< for colour temperatures: even in 1/K, as they are seen
        Square ///< fine around 0, which lies in the middle, or at the left end where nothing is less
    };
    static constexpr int steps = 1000;

    static Way wayOf(const QString &name) { return name == QLatin1String("mired") ? Mired : name == QLatin1String("square") ? Square : Linear; }

    double minimum = 0, maximum = 100;
    int decimals = 0;
    Way way = Linear;

    double valueAt(int position) const;
    int positionOf(double value) const;
    /// Within the range, and no finer than it is shown.
    double cut(double value) const;
};
