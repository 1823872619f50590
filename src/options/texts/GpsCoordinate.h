#pragma once

#include <QString>

#include <optional>

/// A latitude or longitude as XMP writes it: "42,20.5N" with decimal minutes, or "42,20,30N".
struct GpsCoordinate
{
    int degrees = 0;
    double minutes = 0;
    QChar direction;          ///< N, S, E or W
    int wholeSeconds = -1;    ///< of the form with seconds; minutes is whole then

    static std::optional<GpsCoordinate> fromXmp(const QString &text);
    /// The form with decimal minutes. Minutes that round up to 60 are carried.
    static QString toXmp(int degrees, double minutes, const QString &direction);
};
