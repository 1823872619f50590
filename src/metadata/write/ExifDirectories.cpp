// Writes a photo's metadata to the EXIF and GPS directories of output files.
#include "core/tiff/TiffWriter.h"
#include "metadata/ExifList.h"
#include "metadata/ExifTags.h"

#include <QDateTime>

/// Returns "28/10" unchanged, and "2.8" as the nearest fraction. Unknown values become 0/1.
static TiffRational rationalOfText(const QString &text)
{
    TiffRational fraction;
    if (!TiffRational::fromText(text.trimmed(), fraction))
        fraction = TiffRational::fromDouble(text.toDouble());
    return fraction.denominator ? fraction : TiffRational{0, 1};
}

static void writeTag(const ExifList &list, const ExifField<QString> &field, const ExifTags::Row &row, TiffWriter &directory)
{
    if (const QString text = list.get(field); !text.isEmpty())
        directory.setText(row.tag, text.toUtf8());
}

static void writeTag(const ExifList &list, const ExifField<int> &field, const ExifTags::Row &row, TiffWriter &directory)
{
    const int number = list.get(field);
    if (row.flags & ExifTags::OneByte)
        directory.setBytes(row.tag, QByteArray(1, char(number)));
    else
        directory.setShorts(row.tag, {quint16(qBound(0, number, 65535))});
}

static void writeTag(const ExifList &list, const ExifRational<> &field, const ExifTags::Row &row, TiffWriter &directory)
{
    TiffRational fraction;
    if (!TiffRational::fromText(list.get(field.exact), fraction))
        fraction = TiffRational::fromDouble(list.get(field));
    if (row.flags & ExifTags::WithSign)
        directory.setSRationals(row.tag, {fraction});
    else
        directory.setRationals(row.tag, {fraction});
}

static void writeHeld(const ExifList &list, int directoryFlag, TiffWriter &directory)
{
    for (const ExifTags::Row &row : ExifTags::rows)
        if (!(row.flags & ExifTags::OnlyRead) && (row.flags & ExifTags::InMainDirectory) == directoryFlag)
            std::visit([&](const auto &field) { if (list.contains(field)) writeTag(list, field, row, directory); }, row.field);
}

/// GPS receivers write 0/0 until they have a position. Written as 0, that would be a place in the Atlantic.
static bool isMeasured(const ExifList &list, const ExifField<QString> &fractions)
{
    const QString first = list.get(fractions).section(u',', 0, 0);
    TiffRational fraction;
    return !first.trimmed().isEmpty() && (!TiffRational::fromText(first, fraction) || fraction.denominator != 0);
}

static TiffWriter gpsDirectory(const ExifList &list)
{
    using namespace ExifFields;
    TiffWriter gps;
    const auto writeText = [&](quint16 tag, const AnyExifField &field) {
        if (const QString text = list.text(field); !text.trimmed().isEmpty())
            gps.setText(tag, text.toUtf8());
    };
    const auto writeFractions = [&](quint16 tag, const ExifField<QString> &field) {
        QList<TiffRational> fractions;
        for (const QString &part : list.get(field).split(u',', Qt::SkipEmptyParts))
            fractions += rationalOfText(part);
        if (!fractions.isEmpty())
            gps.setRationals(tag, fractions);
    };
    // These two texts begin with the name of their character set.
    const auto writeMarkedText = [&](quint16 tag, const AnyExifField &field) {
        if (const QString text = list.text(field); !text.isEmpty())
            gps.setBytes(tag, QByteArray("ASCII\0\0\0", 8) + text.toLatin1());
    };

    const int2Array numbers = list.held(GPSVersionID).value_or(int2Array());
    QByteArray bytes;
    for (int row = 0; row < numbers.rows(); ++row)
        bytes += char(numbers.get(0, row));
    const QByteArray firstWithDate("\2\2\0\0", 4); // older versions lack the last tags below
    gps.setBytes(0, bytes.size() == 4 ? std::max(bytes, firstWithDate) : firstWithDate, TiffType::Byte);
    writeText(1, GPSLatitudeRef);
    writeFractions(2, GPSLatitude.exact);
    writeText(3, GPSLongitudeRef);
    writeFractions(4, GPSLongitude.exact);
    if (isMeasured(list, GPSAltitude.exact)) { // without an altitude, the reference would mean sea level
        if (list.contains(GPSAltitudeRef))
            gps.setBytes(5, QByteArray(1, char(list.get(GPSAltitudeRef))), TiffType::Byte);
        writeFractions(6, GPSAltitude.exact);
    }
    if (const QStringList time = list.get(GPSTimeStamp).split(u':'); time.size() == 3) {
        const TiffRational seconds = time[2].contains(u'.') ? TiffRational{qRound64(time[2].toDouble() * 1000), 1000}
                                                            : TiffRational{time[2].toInt(), 1};
        gps.setRationals(7, {{time[0].toInt(), 1}, {time[1].toInt(), 1}, seconds});
    }
    writeText(8, GPSSatellites);
    writeText(9, GPSStatus);
    writeText(10, GPSMeasureMode);
    writeText(18, GPSMapDatum);
    writeMarkedText(27, GPSProcessingMethod);
    writeMarkedText(28, GPSAreaInformation);
    writeText(29, GPSDateStamp);
    return gps;
}

void ExifList::outputExifIFD(TiffWriter &main, const TiffWriter &ofPixels) const
{
    constexpr quint16 exifDirectoryPointer = 34665, gpsDirectoryPointer = 34853, dateTime = 306, version = 36864, subSeconds = 37520;
    writeHeld(*this, ExifTags::InMainDirectory, main);
    TiffWriter exif = ofPixels;
    exif.setBytes(version, "0230");
    writeHeld(*this, 0, exif);
    constexpr quint16 sensitivityType = 34864, recommendedIndex = 34866;
    if (const int sensitivity = get(ExifFields::iso); sensitivity > 65535) { // too high for its own tag
        exif.setShorts(sensitivityType, {2});
        exif.setLongs(recommendedIndex, {quint32(sensitivity)});
    }
    const QDateTime now = QDateTime::currentDateTime();
    main.setText(dateTime, now.toString(QStringLiteral("yyyy:MM:dd HH:mm:ss")).toLatin1());
    exif.setText(subSeconds, now.toString(QStringLiteral("zzz")).toLatin1());
    main.setDirectories(exifDirectoryPointer, {exif});
    if (isMeasured(*this, ExifFields::GPSLatitude.exact) && isMeasured(*this, ExifFields::GPSLongitude.exact))
        main.setDirectories(gpsDirectoryPointer, {gpsDirectory(*this)});
}
