#include "options/texts/GpsCoordinate.h"

#include "options/values/ValueText.h"

#include <QStringList>

#include <cmath>

std::optional<GpsCoordinate> GpsCoordinate::fromXmp(const QString &text)
{
    QStringList parts = text.trimmed().split(u',', Qt::SkipEmptyParts);
    if (parts.size() < 2 || parts.size() > 3)
        return std::nullopt;
    GpsCoordinate read;
    read.direction = parts.last().back();
    parts.last().chop(1);
    if (!QStringLiteral("NSEW").contains(read.direction))
        return std::nullopt;

    bool degreesOk = false, minutesOk = false, secondsOk = true;
    read.degrees = parts[0].toInt(&degreesOk);
    if (parts.size() == 3) {
        read.minutes = parts[1].toInt(&minutesOk);
        read.wholeSeconds = parts[2].toInt(&secondsOk);
    } else {
        read.minutes = numberFromText(parts[1], &minutesOk);
    }
    const bool sound = degreesOk && minutesOk && secondsOk && read.degrees >= 0 && read.degrees <= 360
        && read.minutes >= 0 && read.minutes <= 60 && read.wholeSeconds >= -1 && read.wholeSeconds <= 60;
    return sound ? std::optional(read) : std::nullopt;
}

QString GpsCoordinate::toXmp(int degrees, double minutes, const QString &direction)
{
    const double rounded = QString::number(minutes, 'g', 6).toDouble();
    degrees += int(rounded / 60);
    const double rest = std::fmod(rounded, 60);
    QString text = QString::number(rest, 'g', 6);
    if (text.contains(u'e'))
        text = QString::number(rest, 'f', 6);
    // Without a decimal point, other programs would read the format with seconds.
    if (!text.contains(u'.'))
        text += QLatin1String(".0");
    return QString::number(degrees) + u',' + text + direction;
}
