// A photo's metadata as the EXIF and GPS directories of the files that are made of it.
#include "core/tiff/TiffWriter.h"
#include "metadata/ExifList.h"

#include <QDateTime>

namespace {

enum class ExifForm {
    Short,
    Byte,
    Text,
    Rational,
    Signed, ///< a rational
};

struct ExifField
{
    quint16 tag;
    const char *name;
    ExifForm form;
};

}

// Other programs look for these in the main directory only.
static constexpr ExifField mainFields[] = {
    {270, "TIFFTAG_IMAGEDESCRIPTION", ExifForm::Text},
    {271, "TIFFTAG_MAKE", ExifForm::Text},
    {272, "TIFFTAG_MODEL", ExifForm::Text},
    {315, "creator", ExifForm::Text},
};

// Of two fields for one tag the later counts.
static constexpr ExifField exifFields[] = {
    {33434, "TIFFTAG_EXPOSEURETIME", ExifForm::Rational},
    {33437, "TIFFTAG_FNUMBER", ExifForm::Rational},
    {34850, "TIFFTAG_EXPOSUREPROGRAM", ExifForm::Short},
    {34855, "TIFFTAG_ISO", ExifForm::Short},
    {36867, "TIFFTAG_ORIGINALDATETIME", ExifForm::Text},
    {36868, "TIFFTAG_DIGITZEDDATETIME", ExifForm::Text},
    {37377, "TIFFTAG_SHUTTER", ExifForm::Signed},
    {37378, "TIFFTAG_APERTURE", ExifForm::Rational},
    {37379, "TIFFTAG_BRIGHTNESS", ExifForm::Signed},
    {37380, "TIFFTAG_EXPOSUREBIAS", ExifForm::Signed},
    {37381, "TIFFTAG_MAXAPERTURE", ExifForm::Rational},
    {37383, "TIFFTAG_METERINGMODE", ExifForm::Short},
    {37384, "TIFFTAG_LIGHT", ExifForm::Short},
    {37385, "TIFFTAG_FLASH", ExifForm::Short},
    {37386, "TIFFTAG_FOCALLENGTH", ExifForm::Rational},
    {37521, "TIFFTAG_SUBSECTIMEORIGINAL", ExifForm::Text},
    {37522, "TIFFTAG_SUBSECTIMEDIGITIZED", ExifForm::Text},
    {41486, "TIFFTAG_FOCALX", ExifForm::Rational},
    {41487, "TIFFTAG_FOCALY", ExifForm::Rational},
    {41488, "TIFFTAG_FOCALUNIT", ExifForm::Short},
    {41495, "TIFFTAG_SENSEMETHOD", ExifForm::Short},
    {41729, "TIFFTAG_SCENETYPE", ExifForm::Byte},
    {41986, "TIFFTAG_EXPMODE", ExifForm::Short},
    {41987, "TIFFTAG_WBMODE", ExifForm::Short},
    {41989, "TIFFTAG_FL35", ExifForm::Short},
    {41990, "TIFFTAG_CAPT", ExifForm::Short},
    {41990, "TIFFTAG_SCENECAPTURETYPE", ExifForm::Short},
    {41992, "TIFFTAG_CONT", ExifForm::Short},
    {41993, "TIFFTAG_SAT", ExifForm::Short},
    {41994, "TIFFTAG_SHARP", ExifForm::Short},
    {41996, "TIFFTAG_DIST", ExifForm::Short},
    {42036, "TIFFTAG_LENS", ExifForm::Text},
};

/// "28/10" as it stands, "2.8" as the nearest fraction; unknown values are 0/1.
static TiffRational rationalOfText(const QString &text)
{
    TiffRational fraction;
    if (!TiffRational::fromText(text.trimmed(), fraction))
        fraction = TiffRational::fromDouble(text.toDouble());
    return fraction.denominator ? fraction : TiffRational{0, 1};
}

static TiffRational rationalOfField(const ExifList &list, const QString &name)
{
    TiffRational exact;
    if (TiffRational::fromText(list.getString(name + QLatin1String("RAT")), exact))
        return exact;
    return TiffRational::fromDouble(list.getDouble(name));
}

static void writeExifField(const ExifList &list, const ExifField &field, TiffWriter &directory)
{
    const QString name = QLatin1String(field.name);
    if (!list.contains(name, 0))
        return;
    switch (field.form) {
    case ExifForm::Text:
        if (const QString text = list.getString(name); !text.isEmpty())
            directory.setText(field.tag, text.toUtf8());
        break;
    case ExifForm::Short: directory.setShorts(field.tag, {quint16(qBound(0, list.getInt(name), 65535))}); break;
    case ExifForm::Byte: directory.setBytes(field.tag, QByteArray(1, char(list.getInt(name)))); break;
    case ExifForm::Rational: directory.setRationals(field.tag, {rationalOfField(list, name)}); break;
    case ExifForm::Signed: directory.setSRationals(field.tag, {rationalOfField(list, name)}); break;
    }
}

/// Receivers write 0/0 until they know where they are. As 0 that would be a place in the Atlantic.
static bool isMeasured(const ExifList &list, const char *name)
{
    const QString first = list.text(QLatin1String(name)).section(u',', 0, 0);
    TiffRational fraction;
    return !first.trimmed().isEmpty() && (!TiffRational::fromText(first, fraction) || fraction.denominator != 0);
}

static TiffWriter gpsDirectory(const ExifList &list)
{
    TiffWriter gps;
    const auto writeText = [&](quint16 tag, const char *name) {
        if (const QString text = list.text(QLatin1String(name)); !text.trimmed().isEmpty())
            gps.setText(tag, text.toUtf8());
    };
    const auto writeFractions = [&](quint16 tag, const char *name, QChar separator) {
        QList<TiffRational> fractions;
        for (const QString &part : list.text(QLatin1String(name)).split(separator, Qt::SkipEmptyParts))
            fractions += rationalOfText(part);
        if (!fractions.isEmpty())
            gps.setRationals(tag, fractions);
    };
    // These two begin with the name of their character set.
    const auto writeMarkedText = [&](quint16 tag, const char *name) {
        if (const QString text = list.text(QLatin1String(name)); !text.isEmpty())
            gps.setBytes(tag, QByteArray("ASCII\0\0\0", 8) + text.toLatin1());
    };

    bool found = false;
    const QVariant version = list.getVariant(list.idFromName(QStringLiteral("GPSVersionID"), 0), 0, found);
    const auto numbers = found ? version.value<int2Array>() : int2Array();
    QByteArray bytes;
    for (int row = 0; row < numbers.rows(); ++row)
        bytes += char(numbers.get(0, row));
    const QByteArray firstWithDate("\2\2\0\0", 4); // older versions lack the last tags below
    gps.setBytes(0, bytes.size() == 4 ? std::max(bytes, firstWithDate) : firstWithDate, TiffType::Byte);
    writeText(1, "GPSLatitudeRef");
    writeFractions(2, "GPSLatitudeRAT", u',');
    writeText(3, "GPSLongitudeRef");
    writeFractions(4, "GPSLongitudeRAT", u',');
    if (isMeasured(list, "GPSAltitudeRAT")) { // the reference alone would claim sea level
        if (list.contains(QStringLiteral("GPSAltitudeRef"), 0))
            gps.setBytes(5, QByteArray(1, char(list.getInt(QStringLiteral("GPSAltitudeRef")))), TiffType::Byte);
        writeFractions(6, "GPSAltitudeRAT", u',');
    }
    if (const QStringList time = list.text(QStringLiteral("GPSTimeStamp")).split(u':'); time.size() == 3) {
        const TiffRational seconds = time[2].contains(u'.') ? TiffRational{qRound64(time[2].toDouble() * 1000), 1000}
                                                            : TiffRational{time[2].toInt(), 1};
        gps.setRationals(7, {{time[0].toInt(), 1}, {time[1].toInt(), 1}, seconds});
    }
    writeText(8, "GPSSatellites");
    writeText(9, "GPSStatus");
    writeText(10, "GPSMeasureMode");
    writeText(18, "GPSMapDatum");
    writeMarkedText(27, "GPSProcessingMethod");
    writeMarkedText(28, "GPSAreaInformation");
    writeText(29, "GPSDateStamp");
    return gps;
}

void ExifList::outputExifIFD(TiffWriter &main, const TiffWriter &ofPixels) const
{
    constexpr quint16 exifDirectoryPointer = 34665, gpsDirectoryPointer = 34853, dateTime = 306, version = 36864, subSeconds = 37520;
    for (const ExifField &field : mainFields)
        writeExifField(*this, field, main);
    TiffWriter exif = ofPixels;
    exif.setBytes(version, "0230");
    for (const ExifField &field : exifFields)
        writeExifField(*this, field, exif);
    constexpr quint16 sensitivityType = 34864, recommendedIndex = 34866;
    if (const int sensitivity = getInt(QStringLiteral("TIFFTAG_ISO")); sensitivity > 65535) { // more than its own tag can say
        exif.setShorts(sensitivityType, {2});
        exif.setLongs(recommendedIndex, {quint32(sensitivity)});
    }
    const QDateTime now = QDateTime::currentDateTime();
    main.setText(dateTime, now.toString(QStringLiteral("yyyy:MM:dd HH:mm:ss")).toLatin1());
    exif.setText(subSeconds, now.toString(QStringLiteral("zzz")).toLatin1());
    main.setDirectories(exifDirectoryPointer, {exif});
    if (isMeasured(*this, "GPSLatitudeRAT") && isMeasured(*this, "GPSLongitudeRAT"))
        main.setDirectories(gpsDirectoryPointer, {gpsDirectory(*this)});
}
