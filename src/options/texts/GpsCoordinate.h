#pragma once

#include <QString>

#include <optional>

/// A latitude or longitude in the formats of XMP: "42,20.5N" with decimal minutes, or "42,20,30N" with seconds.
struct GpsCoordinate
{
    int degrees = 0;
    double minutes = 0;
    QChar direction;          ///< N, S, E or W
    int wholeSeconds = -1;    ///< only in the format with seconds, where `minutes` is a whole number

    static std::optional<GpsCoordinate> fromXmp(const QString &text);
    /// Writes the format with decimal minutes. If rounding leads to 60 minutes, adds a degree.
    static QString toXmp(int degrees, double minutes, const QString &direction);
};
