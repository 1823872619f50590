#include "options/xmp/GpsPosition.h"

#include "core/xmp/XmpPacket.h"
#include "options/list/OptionList.h"
#include "options/texts/GpsCoordinate.h"
#include "options/xmp/StandardTags.h"

#include <QDebug>

#include <cmath>

namespace {
struct Rational
{
    /// `text`: "n/d" or "n".
    explicit Rational(const QString &text)
        : numerator(text.section(u'/', 0, 0).toLongLong()),
          denominator(text.contains(u'/') ? text.section(u'/', 1, 1).toLongLong() : 1)
    {
    }
    double value() const { return double(numerator) / (denominator ? denominator : 1); }

    qint64 numerator; // 64 bits, as EXIF's values go up to 2^32
    qint64 denominator;
};
}

QString makeXMPLongLatString(const QString &rationals, const QString &reference)
{
    const QStringList parts = rationals.split(u',');
    const QString direction = reference.trimmed();
    if (parts.size() != 3 || direction.size() != 1 || !QStringLiteral("NSEW").contains(direction))
        return QString();
    const Rational degrees(parts[0]), minutes(parts[1]), seconds(parts[2]);
    if (degrees.denominator == 0) // GPS receivers write 0/0 if they have no position
        return QString();
    if (degrees.denominator == 1 && minutes.denominator == 1 && seconds.denominator == 1)
        return QStringLiteral("%1,%2,%3%4").arg(degrees.numerator).arg(minutes.numerator).arg(seconds.numerator)
            .arg(direction);
    const double whole = std::floor(degrees.value());
    return GpsCoordinate::toXmp(int(whole), (degrees.value() - whole) * 60 + minutes.value() + seconds.value() / 60,
                                direction);
}

bool makeEXIFLongLatStrings(const QString &xmpText, QString &rationals, QString &reference)
{
    const std::optional<GpsCoordinate> read = GpsCoordinate::fromXmp(xmpText);
    if (!read)
        return false;
    reference = read->direction;
    if (read->wholeSeconds >= 0) {
        rationals = QStringLiteral("%1/1,%2/1,%3/1").arg(read->degrees, 2).arg(int(read->minutes), 2)
            .arg(read->wholeSeconds, 2);
    } else {
        const double whole = std::floor(read->minutes);
        rationals = QStringLiteral("%1/1,%2/1,%3/6000").arg(read->degrees).arg(int(whole))
            .arg(int((read->minutes - whole) * 60 * 6000));
    }
    return true;
}

static void writeXmpGPSAltitudeTag(const OptionList &list, XmpPacket &packet)
{
    QString text = list.get(Options::GPSAltitude).trimmed();
    const bool belowSeaLevel = text.startsWith(u'-');
    if (belowSeaLevel)
        text.remove(0, 1);
    // Don't write the reference without an altitude, as it would mean sea level.
    if (writeXmpTag(packet, QStringLiteral("exif:GPSAltitude"), text))
        writeXmpTag(packet, QStringLiteral("exif:GPSAltitudeRef"), QString::number(belowSeaLevel));
}

void writeGPSToXMP(const OptionList &list, XmpPacket &packet)
{
    const bool latitude = writeStdXmpTag(list, packet, Options::GPSLatitude.name);
    const bool longitude = writeStdXmpTag(list, packet, Options::GPSLongitude.name);
    if (list.contains(Options::GPSAltitude))
        writeXmpGPSAltitudeTag(list, packet);
    writeXMPDateTag(list, packet, Options::GPSTimeStamp.name);
    writeStdXmpTag(list, packet, Options::GPSSatellites.name);
    // Lists from the catalog have the default status for every photo.
    if (latitude || longitude)
        writeStdXmpTag(list, packet, Options::GPSStatus.name);
    for (const Option<QString> &option : {Options::GPSMeasureMode, Options::GPSMapDatum, Options::GPSAreaInformation, Options::GPSProcessingMethod})
        writeStdXmpTag(list, packet, option.name);
}

void readGPSFromXMP(OptionList &list, const XmpPacket &packet)
{
    const XmpPacket::Turn turn;
    const auto attempt = [](auto read) {
        try {
            read();
        } catch (const XmpError &error) {
            qDebug() << "readGPSFromXMP - XMP Error " << error.id() << ", " << error.what();
        }
    };
    using namespace Options;
    for (const Option<QString> &option : {GPSVersionID, GPSSatellites, GPSStatus, GPSMeasureMode, GPSMapDatum, GPSAreaInformation,
                                          GPSProcessingMethod, GPSLatitude, GPSLongitude})
        attempt([&] { readXmpStringTag(list, packet, option.name); });
    attempt([&] { readXMPDateTag(list, packet, GPSTimeStamp.name); });
    // If the packet has an altitude without a reference, don't keep the reference of another packet.
    attempt([&] {
        if (!readXmpStringTag(list, packet, GPSAltitude.name))
            return;
        if (!readXmpUShortTag(list, packet, GPSAltitudeRef.name))
            list.set(GPSAltitudeRef, 0);
        const QString text = list.get(GPSAltitude);
        if (list.get(GPSAltitudeRef) != 0 && !text.isEmpty() && !text.startsWith(u'-'))
            list.set(GPSAltitude, u'-' + text);
    });
}
