// Reads metadata fields from the directories of a photo's file.
#include "core/tiff/Tiffer.h"
#include "metadata/ExifList.h"
#include "metadata/ExifTags.h"

#include <QStringDecoder>

#include <cmath>

// The first two tags lead to further directories, while the other two hold their data themselves.
static constexpr quint16 exifDirectoryTag = 34665, gpsDirectoryTag = 34853, iptcTag = 33723, cfaPatternTag = 41730;

/// The text is UTF-8, or else Latin-1.
static void take(ExifList &list, const ExifField<QString> &field, const TiffEntry &entry, int = 0)
{
    const QByteArray bytes = entry.text();
    QStringDecoder utf8(QStringDecoder::Utf8);
    QString text = utf8(bytes);
    // Only known after the conversion above. Latin-1 has a character for every byte, so the second
    // attempt can't fail.
    if (utf8.hasError())
        text = QString::fromLatin1(bytes);
    text.removeIf([](QChar c) { return c < u' ' && !c.isSpace(); }); // not allowed in XMP
    if (text = text.trimmed(); !text.isEmpty()) // some cameras fill their names with blanks
        list.set(field, text);
}

/// Takes the first value that isn't 0.
static void take(ExifList &list, const ExifField<int> &field, const TiffEntry &entry, int)
{
    constexpr int mostThatMatter = 64;
    const QList<double> numbers = entry.reals(mostThatMatter);
    if (numbers.isEmpty())
        return;
    // With the values 0 and 200, the field becomes 200. It becomes 0 only if all values read are
    // 0.
    const auto value = std::ranges::find_if(numbers, [](double number) { return number != 0; });
    // Limited first, as converting a double beyond the range of int is undefined.
    list.set(field, value == numbers.end() ? 0 : int(std::clamp(*value, -2147483648.0, 2147483647.0)));
}

/// A denominator of 0 means "unknown".
static void take(ExifList &list, const ExifRational<> &field, const TiffEntry &entry, int flags)
{
    QList<TiffRational> fractions = entry.rationals(1);
    if (fractions.isEmpty()) { // some cameras write whole numbers
        for (const double number : entry.reals(1))
            fractions += TiffRational::fromDouble(number);
    }
    // Zero as a numerator is a normal value unless the field's row has the flag. In both unknown
    // cases, the field stays as it was.
    if (fractions.isEmpty() || fractions.first().denominator == 0 || (flags & ExifTags::ZeroIsUnknown && fractions.first().numerator == 0))
        return;
    const double value = fractions.first().value();
    list.set(field, value);
    // The fraction is kept as text beside the value, as a double can't hold one such as 1/3
    // exactly.
    list.set(field.exact, fractions.first().text());
    // Computed values, in case the file has none of its own
    if (field.id == ExifFields::exposureTime.id && value > 0)
        list.set(ExifFields::shutter, -std::log2(value));
    // An f-number of 4 gives 2 * log2(4) = 4, and an exposure time of 1/8 s gives a shutter value
    // of 3 above. Both need a value above 0, as 0 has no logarithm.
    if (field.id == ExifFields::fNumber.id && value > 0)
        list.set(ExifFields::aperture, 2 * std::log2(value));
}

/// The pattern consists of its columns and rows as 16-bit numbers, and a byte per cell.
static void takeCfaPattern(ExifList &list, const TiffEntry &entry, bool bigEndian)
{
    const QByteArray bytes = entry.bytes();
    // Reads a 16-bit number in the file's byte order: the high byte is at `at` if big-endian, else
    // at `at + 1`. It doesn't check the size, so call it only after the test below.
    const auto number = [&](int at) { return int(quint8(bytes[at + !bigEndian])) << 8 | quint8(bytes[at + bigEndian]); };
    if (bytes.size() < 4)
        return;
    const int columns = number(0), rows = number(2);
    // Multiplied as qint64, as two 16-bit numbers can exceed an int. Bytes beyond the last cell
    // are ignored.
    if (qint64(columns) * rows > bytes.size() - 4)
        return;
    QString cells;
    for (int i = 0; i < columns * rows; ++i)
        cells += QString::number(quint8(bytes[4 + i])) + u' ';
    list.set(ExifFields::CFAPatternColumns, columns);
    list.set(ExifFields::CFAPatternRows, rows);
    list.set(ExifFields::CFAPatternValues, cells);
    // The big-endian bytes 0 2 0 2 0 1 1 2 give two columns, two rows and the text "2 2 0 1 1 2 ".
    list.set(ExifFields::CFAPattern, QStringLiteral("%1 %2 ").arg(columns).arg(rows) + cells);
}

/// The usual tag has 16 bits. Higher sensitivities are in one of these tags.
static void takeHighSensitivity(ExifList &list, const TiffDirectory &directory)
{
    constexpr quint16 common = 34855, isoSpeed = 34867, recommendedIndex = 34866, standardOutput = 34865;
    constexpr int most = 65535;
    // The highest number that 16 bits can hold stands for "this or more". Without the tag, the
    // comparison is also unequal and nothing is done.
    if (directory.integer(common) != most)
        return;
    // A later tag in this list replaces the value of an earlier one, so the recommended index wins
    // if several are usable. If none is above 65535, the usual tag's value stays.
    for (const quint16 tag : {standardOutput, isoSpeed, recommendedIndex})
        if (const qint64 sensitivity = directory.integer(tag).value_or(0); sensitivity > most && sensitivity <= std::numeric_limits<int>::max())
            list.set(ExifFields::iso, int(sensitivity));
}

// Takes all fields of one directory. The table of rows comes first, as the steps after it correct
// or add to what it has set.
static void takeDirectory(ExifList &list, const TiffDirectory &directory, bool bigEndian)
{
    // The type of a row's field selects the matching take() function. Rows that are only for
    // writing are passed over.
    for (const ExifTags::Row &row : ExifTags::rows)
        if (const TiffEntry entry = directory.entry(row.tag); entry.count != 0 && !(row.flags & ExifTags::OnlyWritten))
            std::visit([&](const auto &field) { take(list, field, entry, row.flags); }, row.field);
    takeHighSensitivity(list, directory);
    takeCfaPattern(list, directory.entry(cfaPatternTag), bigEndian);
    list.parseIPTC(directory.entry(iptcTag).bytes());

    using namespace ExifFields;
    // Some cameras write 1 for "unknown"
    if (list.held(maxAperture) == 1.0 && list.contains(aperture)) {
        // The aperture may have been computed from the f-number, so this has to come after the
        // loop over the rows. The exact text is cleared because it would still show the file's 1.
        list.set(maxAperture, list.get(aperture));
        list.clear(maxAperture.exact);
    }
}

// --- GPS

/// Returns a text such as "14:05:07", with milliseconds if there are any.
static QString gpsTimeText(const QList<TiffRational> &time)
{
    // Hours, minutes and seconds are fractions of their own. If one is missing or unknown, there
    // is no text at all.
    if (time.size() < 3 || !time[0].denominator || !time[1].denominator || !time[2].denominator)
        return {};
    // Whole milliseconds, rounded down: 7500/1000 seconds gives 7500, which becomes "07" and
    // ".500" below.
    const qint64 milliseconds = time[2].numerator * 1000 / time[2].denominator;
    const auto padded = [](qint64 number, int digits) { return QStringLiteral("%1").arg(number, digits, 10, QLatin1Char('0')); };
    const QString seconds = padded(milliseconds / 1000, 2);
    return padded(time[0].numerator / time[0].denominator, 2) + u':' + padded(time[1].numerator / time[1].denominator, 2) + u':'
        + (milliseconds % 1000 ? seconds + u'.' + padded(milliseconds % 1000, 3) : seconds);
}

static void takeGps(ExifList &list, const TiffDirectory &gps)
{
    using namespace ExifFields;
    // These numbers have their meaning only in the GPS directory, so its entries are taken here
    // and not through the table of rows. The text function needs no flags.
    take(list, GPSLatitudeRef, gps.entry(1));
    take(list, GPSLongitudeRef, gps.entry(3));
    take(list, GPSSatellites, gps.entry(8));
    take(list, GPSStatus, gps.entry(9));
    take(list, GPSMapDatum, gps.entry(18));
    take(list, GPSDateStamp, gps.entry(29));

    const auto takeBytes = [&](quint16 tag, qsizetype count, const ExifField<int2Array> &field) {
        // An entry of another size is ignored, so the loop below can rely on `count` bytes.
        const QByteArray bytes = gps.entry(tag).size() == count ? gps.entry(tag).bytes() : QByteArray();
        if (bytes.isEmpty())
            return;
        int2Array array(int(count), 1);
        for (int i = 0; i < count; ++i)
            array.set(0, i, quint8(bytes[i]));
        list.set(field, array);
    };
    takeBytes(0, 4, GPSVersionID);
    // This entry is a text with a zero byte at its end: "3" is stored as the numbers 51 and 0.
    takeBytes(10, 2, GPSMeasureMode);

    const auto takeNumbers = [&](quint16 tag, int count, const ExifRational<float2Array> &field) {
        const QList<TiffRational> fractions = gps.entry(tag).rationals(count);
        // All parts are needed: a latitude with only degrees and minutes isn't taken.
        if (fractions.size() < count || fractions.first().denominator == 0)
            return;
        float2Array array(count, 1);
        QStringList parts;
        for (int i = 0; i < count; ++i) {
            array.set(0, i, fractions[i].value());
            parts += fractions[i].text();
        }
        list.set(field, array);
        // The exact texts are joined by "," in the order of the array.
        list.set(field.exact, parts.join(u','));
    };
    // Degrees, minutes and seconds, without a sign: the hemisphere is in the reference field taken
    // above.
    takeNumbers(2, 3, GPSLatitude);
    takeNumbers(4, 3, GPSLongitude);
    takeNumbers(6, 1, GPSAltitude);

    // Tests whether there is a number, not its value, as 0 is a valid reference.
    if (const std::optional<qint64> reference = gps.integer(5))
        list.set(GPSAltitudeRef, int(*reference));
    if (const QString time = gpsTimeText(gps.entry(7).rationals(3)); !time.isEmpty())
        list.set(GPSTimeStamp, time);
}

void ExifList::loadExif(const Tiffer &stream)
{
    // Without a readable first directory, the list stays as it was.
    const std::optional<TiffDirectory> main = stream.isValid() ? stream.directory(stream.firstOffset()) : std::nullopt;
    if (!main)
        return;
    const bool bigEndian = stream.source().bigEndian;
    // The main directory comes before the EXIF directory, and both go through the same function
    // into the same list. Corrections for the second can therefore use values from the first.
    takeDirectory(*this, *main, bigEndian);
    std::optional<TiffDirectory> gps = stream.subDirectory(*main, gpsDirectoryTag);
    if (const std::optional<TiffDirectory> exif = stream.subDirectory(*main, exifDirectoryTag)) {
        takeDirectory(*this, *exif, bigEndian);
        if (!gps) // some files have it below the EXIF directory
            gps = stream.subDirectory(*exif, gpsDirectoryTag);
    }
    if (gps)
        takeGps(*this, *gps);

    constexpr quint16 thumbnailOffset = 513, thumbnailLength = 514;
    // An offset of 0 means that no directory follows. The second one describes the embedded
    // thumbnail, and its place is stored only if both offset and length are there.
    const std::optional<TiffDirectory> second = main->next ? stream.directory(main->next) : std::nullopt;
    if (second && second->contains(thumbnailOffset) && second->contains(thumbnailLength)) {
        set(ExifFields::jpegIfOffset, int(second->integer(thumbnailOffset).value_or(0)));
        set(ExifFields::jpegIfByteCount, int(second->integer(thumbnailLength).value_or(0)));
    }
}
