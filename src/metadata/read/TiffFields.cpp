// What the directories of a photo's file give to its list of metadata.
#include "core/tiff/Tiffer.h"
#include "metadata/ExifList.h"

#include <QStringDecoder>

#include <cmath>

namespace {

enum class FieldForm {
    Integer,  ///< of several, the first that isn't 0
    Text,     ///< UTF-8, or else Latin-1
    Rational, ///< also as "n/d"; a denominator of 0 stands for "unknown"
    NotZero,  ///< a rational of which 0 stands for "unknown" too
};

struct TiffField
{
    quint16 tag;
    const char *name;
    FieldForm form;
};

}

// A field that two tags fill ends with the later one.
static constexpr TiffField tiffFields[] = {
    {256, "TIFFTAG_IMAGEWIDTH", FieldForm::Integer},
    {257, "TIFFTAG_IMAGELENGTH", FieldForm::Integer},
    {258, "TIFFTAG_BITSPERSAMPLE", FieldForm::Integer},
    {259, "TIFFTAG_COMPRESSION", FieldForm::Integer},
    {270, "TIFFTAG_IMAGEDESCRIPTION", FieldForm::Text},
    {271, "TIFFTAG_MAKE", FieldForm::Text},
    {272, "TIFFTAG_MODEL", FieldForm::Text},
    {274, "TIFFTAG_ORIENTATION", FieldForm::Integer},
    {282, "TIFFTAG_XRESOLUTION", FieldForm::Rational},
    {283, "TIFFTAG_YRESOLUTION", FieldForm::Rational},
    {296, "TIFFTAG_RESOLUTIONUNIT", FieldForm::Integer},
    {305, "TIFFTAG_SOFTWARE", FieldForm::Text},
    {306, "TIFFTAG_DATETIME", FieldForm::Text},
    {306, "TIFFTAG_ORIGINALDATETIME", FieldForm::Text},
    {306, "TIFFTAG_DIGITZEDDATETIME", FieldForm::Text},
    {315, "creator", FieldForm::Text}, // until IPTC names one
    {33432, "TIFFTAG_COPYRIGHT", FieldForm::Text},
    {33434, "TIFFTAG_EXPOSEURETIME", FieldForm::NotZero},
    {33437, "TIFFTAG_FNUMBER", FieldForm::NotZero},
    {34850, "TIFFTAG_EXPOSUREPROGRAM", FieldForm::Integer},
    {34855, "TIFFTAG_ISO", FieldForm::Integer},
    {36867, "TIFFTAG_ORIGINALDATETIME", FieldForm::Text},
    {36868, "TIFFTAG_DIGITZEDDATETIME", FieldForm::Text},
    {37377, "TIFFTAG_SHUTTER", FieldForm::NotZero},
    {37378, "TIFFTAG_APERTURE", FieldForm::NotZero},
    {37379, "TIFFTAG_BRIGHTNESS", FieldForm::Rational},
    {37380, "TIFFTAG_EXPOSUREBIAS", FieldForm::Rational},
    {37381, "TIFFTAG_MAXAPERTURE", FieldForm::NotZero},
    {37383, "TIFFTAG_METERINGMODE", FieldForm::Integer},
    {37384, "TIFFTAG_LIGHT", FieldForm::Integer},
    {37385, "TIFFTAG_FLASH", FieldForm::Integer},
    {37386, "TIFFTAG_FOCALLENGTH", FieldForm::NotZero},
    {37397, "TIFFTAG_EXPOSUREINDEX", FieldForm::Integer},
    {37520, "TIFFTAG_SUBSECTIME", FieldForm::Text},
    {37521, "TIFFTAG_SUBSECTIMEORIGINAL", FieldForm::Text},
    {37522, "TIFFTAG_SUBSECTIMEDIGITIZED", FieldForm::Text},
    {41495, "TIFFTAG_SENSEMETHOD", FieldForm::Integer},
    {41729, "TIFFTAG_SCENETYPE", FieldForm::Integer},
    {41986, "TIFFTAG_EXPMODE", FieldForm::Integer},
    {41987, "TIFFTAG_WBMODE", FieldForm::Integer},
    {41989, "TIFFTAG_FL35", FieldForm::Integer},
    {41990, "TIFFTAG_SCENECAPTURETYPE", FieldForm::Integer},
    {41990, "TIFFTAG_CAPT", FieldForm::Integer},
    {41992, "TIFFTAG_CONT", FieldForm::Integer},
    {41993, "TIFFTAG_SAT", FieldForm::Integer},
    {41994, "TIFFTAG_SHARP", FieldForm::Integer},
    {41996, "TIFFTAG_DIST", FieldForm::Integer},
    {42036, "TIFFTAG_LENS", FieldForm::Text},
};

static constexpr quint16 exifDirectoryTag = 34665, gpsDirectoryTag = 34853, iptcTag = 33723, cfaPatternTag = 41730;

static void takeText(ExifList &list, const char *name, const TiffEntry &entry)
{
    const QByteArray bytes = entry.text();
    QStringDecoder utf8(QStringDecoder::Utf8);
    QString text = utf8(bytes);
    if (utf8.hasError())
        text = QString::fromLatin1(bytes);
    text.removeIf([](QChar c) { return c < u' ' && !c.isSpace(); }); // XMP can't hold them
    if (!text.trimmed().isEmpty())
        list.setString(QLatin1String(name), 0, text);
}

static void takeInteger(ExifList &list, const QString &name, const TiffEntry &entry)
{
    constexpr int mostThatMatter = 64;
    const QList<double> numbers = entry.reals(mostThatMatter);
    if (numbers.isEmpty())
        return;
    const auto value = std::ranges::find_if(numbers, [](double number) { return number != 0; });
    list.setInt(name, 0, value == numbers.end() ? 0 : int(std::clamp(*value, -2147483648.0, 2147483647.0)));
}

static void takeRational(ExifList &list, const QString &name, const TiffEntry &entry, bool notZero)
{
    QList<TiffRational> fractions = entry.rationals(1);
    if (fractions.isEmpty()) { // some write whole numbers
        for (const double number : entry.reals(1))
            fractions += TiffRational::fromDouble(number);
    }
    if (fractions.isEmpty() || fractions.first().denominator == 0 || (notZero && fractions.first().numerator == 0))
        return;
    const double value = fractions.first().value();
    list.setDouble(name, 0, value);
    list.setString(name + QLatin1String("RAT"), 0, fractions.first().text());
    // Until the file's own values come, if it has any
    if (name == QLatin1String("TIFFTAG_EXPOSEURETIME") && value > 0)
        list.setDouble(QStringLiteral("TIFFTAG_SHUTTER"), 0, -std::log2(value));
    if (name == QLatin1String("TIFFTAG_FNUMBER") && value > 0)
        list.setDouble(QStringLiteral("TIFFTAG_APERTURE"), 0, 2 * std::log2(value));
}

/// Columns and rows as 16-bit numbers, and a byte for each cell.
static void takeCfaPattern(ExifList &list, const TiffEntry &entry, bool bigEndian)
{
    const QByteArray bytes = entry.bytes();
    const auto number = [&](int at) { return int(quint8(bytes[at + !bigEndian])) << 8 | quint8(bytes[at + bigEndian]); };
    if (bytes.size() < 4)
        return;
    const int columns = number(0), rows = number(2);
    if (qint64(columns) * rows > bytes.size() - 4)
        return;
    QString cells;
    for (int i = 0; i < columns * rows; ++i)
        cells += QString::number(quint8(bytes[4 + i])) + u' ';
    list.setInt(QStringLiteral("CFAPatternColumns"), 0, columns);
    list.setInt(QStringLiteral("CFAPatternRows"), 0, rows);
    list.setString(QStringLiteral("CFAPatternValues"), 0, cells);
    list.setString(QStringLiteral("CFAPattern"), 0, QStringLiteral("%1 %2 ").arg(columns).arg(rows) + cells);
}

/// The common tag has 16 bits. When they don't do, the sensitivity stands in one of these.
static void takeHighSensitivity(ExifList &list, const TiffDirectory &directory)
{
    constexpr quint16 common = 34855, isoSpeed = 34867, recommendedIndex = 34866, standardOutput = 34865;
    constexpr int most = 65535;
    if (directory.integer(common) != most)
        return;
    for (const quint16 tag : {standardOutput, isoSpeed, recommendedIndex})
        if (const qint64 sensitivity = directory.integer(tag).value_or(0); sensitivity > most && sensitivity <= std::numeric_limits<int>::max())
            list.setInt(QStringLiteral("TIFFTAG_ISO"), 0, int(sensitivity));
}

static void takeDirectory(ExifList &list, const TiffDirectory &directory, bool bigEndian)
{
    for (const TiffField &field : tiffFields) {
        const TiffEntry entry = directory.entry(field.tag);
        if (entry.count == 0)
            continue;
        const QString name = QLatin1String(field.name);
        if (field.form == FieldForm::Text)
            takeText(list, field.name, entry);
        else if (field.form != FieldForm::Integer)
            takeRational(list, name, entry, field.form == FieldForm::NotZero);
        else
            takeInteger(list, name, entry);
    }
    takeHighSensitivity(list, directory);
    takeCfaPattern(list, directory.entry(cfaPatternTag), bigEndian);
    list.parseIPTC(directory.entry(iptcTag).bytes());

    // 1 is what some cameras write for "unknown"
    const QString maxAperture = QStringLiteral("TIFFTAG_MAXAPERTURE"), aperture = QStringLiteral("TIFFTAG_APERTURE");
    if (list.contains(maxAperture, 0) && list.getDouble(maxAperture) == 1.0 && list.contains(aperture, 0)) {
        list.setDouble(maxAperture, 0, list.getDouble(aperture));
        list.clear(list.idFromName(maxAperture + QLatin1String("RAT"), 0), 0);
    }
}

// --- GPS

/// As "14:05:07", or with milliseconds.
static QString gpsTimeText(const QList<TiffRational> &time)
{
    if (time.size() < 3 || !time[0].denominator || !time[1].denominator || !time[2].denominator)
        return {};
    const qint64 milliseconds = time[2].numerator * 1000 / time[2].denominator;
    const auto padded = [](qint64 number, int digits) { return QStringLiteral("%1").arg(number, digits, 10, QLatin1Char('0')); };
    const QString seconds = padded(milliseconds / 1000, 2);
    return padded(time[0].numerator / time[0].denominator, 2) + u':' + padded(time[1].numerator / time[1].denominator, 2) + u':'
        + (milliseconds % 1000 ? seconds + u'.' + padded(milliseconds % 1000, 3) : seconds);
}

static void takeGps(ExifList &list, const TiffDirectory &gps)
{
    struct GpsText
    {
        quint16 tag;
        const char *name;
    };
    static constexpr GpsText texts[] = {{1, "GPSLatitudeRef"}, {3, "GPSLongitudeRef"}, {8, "GPSSatellites"},
                                        {9, "GPSStatus"},      {18, "GPSMapDatum"},    {29, "GPSDateStamp"}};
    for (const GpsText &text : texts)
        takeText(list, text.name, gps.entry(text.tag));

    const auto takeBytes = [&](quint16 tag, qsizetype count, const char *name) {
        const QByteArray bytes = gps.entry(tag).size() == count ? gps.entry(tag).bytes() : QByteArray();
        if (bytes.isEmpty())
            return;
        int2Array array(int(count), 1);
        for (int i = 0; i < count; ++i)
            array.set(0, i, quint8(bytes[i]));
        list.setVariant(list.idFromName(QLatin1String(name), 0), 0, QVariant::fromValue(array), false);
    };
    takeBytes(0, 4, "GPSVersionID");
    takeBytes(10, 2, "GPSMeasureMode");

    const auto takeNumbers = [&](quint16 tag, int count, const QString &name) {
        const QList<TiffRational> fractions = gps.entry(tag).rationals(count);
        if (fractions.size() < count || fractions.first().denominator == 0)
            return;
        float2Array array(count, 1);
        QStringList parts;
        for (int i = 0; i < count; ++i) {
            array.set(0, i, fractions[i].value());
            parts += fractions[i].text();
        }
        list.setVariant(list.idFromName(name, 0), 0, QVariant::fromValue(array), false);
        list.setString(name + QLatin1String("RAT"), 0, parts.join(u','));
    };
    takeNumbers(2, 3, QStringLiteral("GPSLatitude"));
    takeNumbers(4, 3, QStringLiteral("GPSLongitude"));
    takeNumbers(6, 1, QStringLiteral("GPSAltitude"));

    if (const std::optional<qint64> reference = gps.integer(5))
        list.setInt(QStringLiteral("GPSAltitudeRef"), 0, int(*reference));
    if (const QString time = gpsTimeText(gps.entry(7).rationals(3)); !time.isEmpty())
        list.setString(QStringLiteral("GPSTimeStamp"), 0, time);
}

void ExifList::loadExif(const Tiffer &stream)
{
    const std::optional<TiffDirectory> main = stream.isValid() ? stream.directory(stream.firstOffset()) : std::nullopt;
    if (!main)
        return;
    const bool bigEndian = stream.source().bigEndian;
    takeDirectory(*this, *main, bigEndian);
    std::optional<TiffDirectory> gps = stream.subDirectory(*main, gpsDirectoryTag);
    if (const std::optional<TiffDirectory> exif = stream.subDirectory(*main, exifDirectoryTag)) {
        takeDirectory(*this, *exif, bigEndian);
        if (!gps) // some put it there
            gps = stream.subDirectory(*exif, gpsDirectoryTag);
    }
    if (gps)
        takeGps(*this, *gps);

    constexpr quint16 thumbnailOffset = 513, thumbnailLength = 514;
    const std::optional<TiffDirectory> second = main->next ? stream.directory(main->next) : std::nullopt;
    if (second && second->contains(thumbnailOffset) && second->contains(thumbnailLength)) {
        setInt(QStringLiteral("TIFFTAG_JPEGIFOFFSET"), 0, int(second->integer(thumbnailOffset).value_or(0)));
        setInt(QStringLiteral("TIFFTAG_JPEGIFBYTECOUNT"), 0, int(second->integer(thumbnailLength).value_or(0)));
    }
}
