// Metadata whose XMP form differs from the form in option lists: dates and the GPS group.
#include "core/xmp/XmpPacket.h"
#include "options/list/OptionList.h"
#include "options/texts/BModulator.h"
#include "options/texts/GpsCoordinate.h"

#include <QDebug>

#include <cmath>

// Returns false if there is nothing to write. "2024-05-03 14:20:00" is written with a "T" in place
// of the space and, for GPSTimeStamp, a "Z" at the end.
bool OptionList::writeXMPDateTag(XmpPacket &packet, const char *name, int owner) const
{
    if (!name || !contains(QLatin1String(name), owner))
        return false;
    bool found = false;
    QString text = getString(idFromName(QLatin1String(name), owner), owner, found).simplified();
    if (text.isEmpty())
        return false;
    text.replace(u' ', u'T');
    // Cameras and users mean local time, receivers universal time
    const bool isUniversal = qstrcmp(name, "GPSTimeStamp") == 0 && text.contains(u'T');
    // A date without a time has no "T" and gets no zone. A zone that is already there is kept.
    if (isUniversal && !text.endsWith(u'Z', Qt::CaseInsensitive) && !BModulator().dateHasOffset(text))
        text += u'Z';
    return writeXmpTag(packet, getDescription(QLatin1String(name)), text);
}

// True means that the packet has the tag. If its text is blank, the option still keeps its old
// value.
bool OptionList::readXMPDateTag(const XmpPacket &packet, const char *name, int owner)
{
    QString text;
    if (!readXmpTag(packet, getDescription(QLatin1String(name)), text))
        return false;
    if (!text.trimmed().isEmpty())
        setString(QLatin1String(name), owner, BModulator().fromISODateToSQLDate(text));
    return true;
}

namespace {
struct Rational
{
    /// "n/d", or a plain n.
    explicit Rational(const QString &text)
        : numerator(text.section(u'/', 0, 0).toLongLong()),
          denominator(text.contains(u'/') ? text.section(u'/', 1, 1).toLongLong() : 1)
    {
    }
    // A denominator of 0 is taken as 1, so minutes or seconds of 0/0 count as 0 and don't make the
    // whole position NaN.
    double value() const { return double(numerator) / (denominator ? denominator : 1); }

    qint64 numerator; // EXIF's go up to 2^32
    qint64 denominator;
};
}

// Whole numbers keep their seconds: "48/1,8/1,30/1" with "N" becomes "48,8,30N". Any other
// fraction goes through decimal minutes. An empty result means that there is no usable position.
QString BaseOptionList::makeXMPLongLatString(const QString &coordinateName, const QString &referenceName) const
{
    if (!contains(coordinateName, 0) || !contains(referenceName, 0))
        return QString();
    const QStringList parts = getString(coordinateName).split(u',');
    const QString direction = getString(referenceName).trimmed();
    // The length has to be checked too, because contains() also accepts an empty text or "NS".
    if (parts.size() != 3 || direction.size() != 1 || !QStringLiteral("NSEW").contains(direction))
        return QString();
    const Rational degrees(parts[0]), minutes(parts[1]), seconds(parts[2]);
    if (degrees.denominator == 0) // receivers without a fix write 0/0
        return QString();
    if (degrees.denominator == 1 && minutes.denominator == 1 && seconds.denominator == 1)
        return QStringLiteral("%1,%2,%3%4").arg(degrees.numerator).arg(minutes.numerator).arg(seconds.numerator)
            .arg(direction);
    // Fractions of a degree move into the minutes: 97/2 degrees are 48 degrees and 30 minutes.
    // Seconds are added as sixtieths.
    const double whole = std::floor(degrees.value());
    return GpsCoordinate::toXmp(int(whole), (degrees.value() - whole) * 60 + minutes.value() + seconds.value() / 60,
                                direction);
}

// The reverse of makeXMPLongLatString(). The two results are set only if the text can be read.
bool BaseOptionList::makeEXIFLongLatStrings(const QString &xmpText, QString &rationals, QString &reference)
{
    const std::optional<GpsCoordinate> read = GpsCoordinate::fromXmp(xmpText);
    if (!read)
        return false;
    reference = read->direction;
    // Negative if the text has no whole seconds. The fraction of the minutes then becomes seconds
    // in units of 1/6000: 8.5 minutes give 8/1 and 180000/6000, which is 30 seconds. Anything
    // finer is cut off.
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

// With `force`, an unusable position is written as an empty text and not skipped. Without a path,
// the coordinate's own description decides where it goes.
bool BaseOptionList::writeXmpLongLatTag(XmpPacket &packet, const char *coordinateName, const char *referenceName,
                                        const char *path, bool force) const
{
    const QString text = makeXMPLongLatString(QLatin1String(coordinateName), QLatin1String(referenceName));
    if (text.isEmpty() && !force)
        return false;
    writeXmpTag(packet, path ? QString::fromLatin1(path) : getDescription(QLatin1String(coordinateName)), text);
    return true;
}

bool OptionList::writeXmpGPSAltitudeTag(XmpPacket &packet) const
{
    if (!contains(QStringLiteral("GPSAltitude"), 0))
        return false;
    QString text = getString(QStringLiteral("GPSAltitude")).trimmed();
    // Lists keep the sign in the altitude, XMP in a tag of its own: "-12/1" becomes "12/1" with
    // the reference 1. The reference is written only if writing the altitude succeeded.
    const bool belowSeaLevel = text.startsWith(u'-');
    if (belowSeaLevel)
        text.remove(0, 1);
    // A reference without an altitude would claim sea level for every photo.
    return writeXmpTag(packet, QStringLiteral("exif:GPSAltitude"), text)
        && writeXmpTag(packet, QStringLiteral("exif:GPSAltitudeRef"), QString::number(belowSeaLevel));
}

void OptionList::writeGPSToXMP(XmpPacket &packet) const
{
    // Both results are stored first, since || between the calls would skip the longitude once the
    // latitude is written.
    const bool latitude = writeStdXmpTag(packet, "GPSLatitude");
    const bool longitude = writeStdXmpTag(packet, "GPSLongitude");
    writeXmpGPSAltitudeTag(packet);
    writeXMPDateTag(packet, "GPSTimeStamp", 0);
    writeStdXmpTag(packet, "GPSSatellites");
    if (latitude || longitude) // lists from the catalog hold the default status of every photo
        writeStdXmpTag(packet, "GPSStatus");
    for (const char *name : {"GPSMeasureMode", "GPSMapDatum", "GPSAreaInformation", "GPSProcessingMethod"})
        writeStdXmpTag(packet, name);
}

void OptionList::readGPSFromXMP(const XmpPacket &packet, bool)
{
    // Lasts until the end of the method and so spans all reads below.
    const XmpPacket::Turn turn;
    // Catches errors tag by tag, so that one malformed tag doesn't keep the others from being
    // read.
    const auto attempt = [](auto read) {
        try {
            read();
        } catch (const XmpError &error) {
            qDebug() << "OptionList::readGPSFromXMP() XMP Error: " << error.id() << ", " << error.what();
        }
    };
    for (const char *name : {"GPSVersionID", "GPSSatellites", "GPSStatus", "GPSMeasureMode", "GPSMapDatum",
                             "GPSAreaInformation", "GPSProcessingMethod", "GPSLatitude", "GPSLongitude"})
        attempt([&] { readXmpStringTag(packet, name); });
    // Not in the list above because its text has to be converted from the ISO form.
    attempt([&] { readXMPDateTag(packet, "GPSTimeStamp", 0); });
    // An altitude never keeps the reference of another packet.
    attempt([&] {
        if (!readXmpStringTag(packet, "GPSAltitude"))
            return;
        // Without a reference in the packet, the altitude counts as above sea level.
        if (!readXmpUShortTag(packet, "GPSAltitudeRef"))
            setInt(QStringLiteral("GPSAltitudeRef"), 0, 0);
        const QString text = getString(QStringLiteral("GPSAltitude"));
        // Puts the sign back that writeXmpGPSAltitudeTag() splits off: "12/1" with the reference 1
        // becomes "-12/1". An altitude that already has a minus doesn't get a second one.
        if (getInt(QStringLiteral("GPSAltitudeRef")) != 0 && !text.isEmpty() && !text.startsWith(u'-'))
            setString(QStringLiteral("GPSAltitude"), 0, u'-' + text);
    });
}
