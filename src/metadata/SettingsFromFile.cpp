// Copies metadata from a photo's file to the settings of a version.
#include "core/legacy/LegacyFiles.h"
#include "metadata/ExifList.h"
#include "options/list/OptionList.h"
#include "options/texts/BModulator.h"
#include "options/values/LanguageTag.h"
#include "options/xmp/GpsPosition.h"

#include <QDebug>
#include <QRegularExpression>
#include <QSet>

// Returns an empty string for a field that the file doesn't have. A field with empty text gives
// the same result, so use contains() where the difference matters.
QString ExifList::textOf(int id) const
{
    bool found = false;
    const QVariant value = getValue(id, 0, found);
    if (!found)
        return QString();
    // Only arrays of integers need decoding by hand. QVariant converts numbers and strings itself,
    // but gives empty text for types that it can't convert.
    if (value.userType() != qMetaTypeId<int2Array>())
        return value.toString();
    QString letters; // the bytes of an ASCII tag
    const auto array = value.value<int2Array>();
    // A zero ends the text, as in C: the values 78, 0 become "N". Each value is cut to one byte
    // and read as Latin-1.
    for (int row = 0; row < array.rows() && array.get(0, row); ++row)
        letters += QLatin1Char(char(array.get(0, row)));
    return letters;
}

// The order of the fields is their priority. Presence decides, not content: a field that is
// present but blank wins over later ones that have text.
static QString firstPresent(const ExifList &exif, std::initializer_list<ExifField<QString>> fields)
{
    for (const ExifField<QString> &field : fields) {
        if (exif.contains(field))
            return exif.get(field);
    }
    return QString();
}

/// Converts IPTC dates: "20110504" and "132210+0200" become "2011-05-04 13:22:10+02:00". An IPTC date was entered by a
/// user, so it counts more than the camera's date. But if it only repeats the day, the camera's time is kept.
static QString dateFromIptc(const QString &dateText, const QString &timeText, const QString &ofCamera)
{
    static const QRegularExpression digits(QStringLiteral("[0-9]+"));
    // The conditions around the six digits reject longer numbers, in which hours, minutes and
    // seconds couldn't be told apart. The offset may be missing.
    static const QRegularExpression timePattern(
        QStringLiteral("(?<![0-9])([0-9]{2})([0-9]{2})([0-9]{2})(?![0-9])([+\\-][0-9]{4})?"));
    // Only the first run of digits counts. "2011-05-04" gives just "2011", which is too short
    // below, so the camera's date is returned.
    const QString run = digits.match(dateText).captured();
    const QDate date(run.left(4).toInt(), run.mid(4, 2).toInt(), run.mid(6).toInt());
    // Seven digits are a date with a one-digit day: "2011054" is May 4. The upper limit is needed
    // because toInt() ignores leading zeros, so "2011050004" would pass as May 4, too.
    if (run.size() < 7 || run.size() > 8 || !date.isValid())
        return ofCamera;
    const QString day = date.toString(Qt::ISODate);
    const QRegularExpressionMatch time = timePattern.match(timeText);
    // With "20110504" and a camera date of "2011-05-04 13:22:10", the camera's text is returned
    // whole. With "20110505" the result is "2011-05-05 00:00:00".
    if (!time.hasMatch())
        return ofCamera.startsWith(day) ? ofCamera : day + QLatin1String(" 00:00:00");
    const QString offset = time.captured(4);
    return QStringLiteral("%1 %2:%3:%4").arg(day, time.captured(1), time.captured(2), time.captured(3))
        + (offset.isEmpty() ? offset : offset.left(3) + u':' + offset.mid(3));
}

// Tries the time of the shot first, then that of digitizing, then the general one.
static QString dateFromExif(const ExifList &exif)
{
    const BModulator modulator;
    const QString fraction =
        firstPresent(exif, {ExifFields::subSecTimeOriginal, ExifFields::subSecTimeDigitized, ExifFields::subSecTime});
    for (const ExifField<QString> &field : {ExifFields::originalDateTime, ExifFields::digitizedDateTime, ExifFields::dateTime}) {
        // An empty result means that there is no usable date in this field, so the next one gets
        // its chance.
        const QString date = modulator.exifToSQLDate(exif.get(field), fraction);
        if (!date.isEmpty())
            return date;
    }
    return QString();
}

/// Some cameras write "Copyright," without a name. Then the notice of the user counts.
static QString copyrightOf(const ExifList &exif)
{
    static const QRegularExpression sign(QStringLiteral("copyright|\\(c\\)"), QRegularExpression::CaseInsensitiveOption);
    const QString ofCamera = exif.get(ExifFields::copyright), typed = exif.get(ExifFields::rights);
    const bool namesSomebody = std::ranges::any_of(QString(ofCamera).remove(sign), [](QChar c) { return c.isLetterOrNumber(); });
    return namesSomebody || typed.trimmed().isEmpty() ? ofCamera : typed;
}

/// True if `keyword` is the beginning of a known keyword: an IPTC block only stores 64 bytes of each.
static bool isBeginningOf(const QSet<QString> &known, const QString &keyword)
{
    // A character takes up to 4 bytes in UTF-8 and isn't split, so a shortened keyword has 61 to
    // 64 bytes. With 60 bytes, another character would still have fit. Shorter keywords are taken
    // as complete: "car" is new even if "carnival" is known.
    constexpr qsizetype room = 64, letter = 4;
    return keyword.toUtf8().size() > room - letter && std::ranges::any_of(known, [&](const QString &whole) { return whole.startsWith(keyword); });
}

// Commas separate keywords and semicolons separate levels. If the version has "Places;Rome" and
// the file has "Rome,Sea", only "Sea" is appended, because "Rome" is known as a level.
static QString withNewKeywords(const QString &held, const QString &fromFile)
{
    QStringList keywords = trimKeywordList(held).split(u',', Qt::SkipEmptyParts);
    QSet<QString> known; // all levels of hierarchical keywords
    for (const QString &keyword : keywords) {
        for (const QString &level : keyword.split(u';', Qt::SkipEmptyParts))
            known.insert(level);
    }
    for (const QString &keyword : trimKeywordList(fromFile).split(u',', Qt::SkipEmptyParts)) {
        if (!known.contains(keyword) && !isBeginningOf(known, keyword))
            keywords.append(keyword);
    }
    return keywords.join(u',');
}

// Compares with the growing list, so repeated categories in the file are added once: "a,b" and
// "b,c,c" give "a,b,c". Case matters.
static QString withNewCategories(const QString &held, const QString &fromFile)
{
    QStringList categories = held.split(u',', Qt::SkipEmptyParts);
    for (const QString &category : fromFile.split(u',', Qt::SkipEmptyParts)) {
        if (!categories.contains(category))
            categories.append(category);
    }
    return categories.join(u',');
}

// GPS dates have colons, so "2011:05:04" becomes "2011-05-04". Without one, the day comes from the
// settings, which must already have their dates.
static QString gpsTime(const ExifList &exif, const OptionList &settings)
{
    QString date = exif.get(ExifFields::GPSDateStamp).simplified().replace(u':', u'-');
    if (date.isEmpty()) {
        for (const Option<QString> &day : {Options::Date, Options::DigitizedDateTime}) {
            if (date.isEmpty() && settings.contains(day))
                date = BModulator().toQDateTime(settings.get(day)).toString(QStringLiteral("yyyy-MM-dd"));
        }
    }
    const QString time = exif.get(ExifFields::GPSTimeStamp).trimmed();
    return date.isEmpty() || time.isEmpty() ? QString() : date + u' ' + time;
}

// `exif` must not be null. The order of steps matters, since the first value that is stored for an
// option stays: prepared values come before the plain copies of fillAll(), and dates before the
// GPS time.
void OptionList::copyMetaData(const ExifList *exif)
{
    const auto text = [&](const ExifField<QString> &field) { return exif->text(field); };
    // Keep what the version already has. Skip blank values, which would only block other sources.
    const auto fill = [&](int option, auto value) {
        if (contains(option, 0))
            return;
        // `value` is a function, so nothing is read from the file for options that are already
        // set. Blanks are only trimmed for the test, not in the stored text.
        const QString found = value();
        if (!found.trimmed().isEmpty())
            setString(option, 0, found, false);
    };
    const auto fillAll = [&](const char *const *names) {
        for (; *names; ++names)
            fill(idFromName(QLatin1String(*names), 0), [&] { return exif->text(QLatin1String(*names)); });
    };
    // Blank text must stay without the tag. "x-default|" alone wouldn't look blank to fill() and
    // would be stored.
    const auto inDefaultLanguage = [](const QString &words) {
        return words.trimmed().isEmpty() ? QString() : QLatin1String("x-default|") + words;
    };

    fill(Options::description.id, [&] {
        return inDefaultLanguage(text(exif->contains(ExifFields::description) ? ExifFields::description : ExifFields::imageDescription));
    });
    const QString ofCamera = dateFromExif(*exif);
    fill(Options::Date.id, [&] { return dateFromIptc(text(ExifFields::Date), text(ExifFields::Time), ofCamera); });
    // If a packet only contains the day of the shot, keep the camera's time, too.
    if (const QString day = get(Options::Date); QDate::fromString(day, Qt::ISODate).isValid() && ofCamera.startsWith(day + u' '))
        set(Options::Date, ofCamera);
    fill(Options::DigitizedDateTime.id, [&]() -> QString {
        return BModulator().exifToSQLDate(text(ExifFields::digitizedDateTime), text(ExifFields::subSecTimeDigitized));
    });
    fill(Options::rights.id, [&] {
        const QString copyright = copyrightOf(*exif);
        return copyright.trimmed().isEmpty() ? QString() : withLanguageTag(copyright);
    });

    // Keywords and categories don't go through fill(), because those from the file are added to
    // the ones that the version has.
    const QString keywords = withNewKeywords(get(Options::keywordlist), text(ExifFields::subject));
    if (exif->contains(ExifFields::subject) && !keywords.isEmpty())
        set(Options::keywordlist, keywords);
    const QString categories =
        withNewCategories(get(Options::SupplementalCategory), text(ExifFields::SupplementalCategory));
    if (exif->contains(ExifFields::SupplementalCategory) && !categories.isEmpty())
        set(Options::SupplementalCategory, categories);

    fill(Options::title.id, [&] { return inDefaultLanguage(text(ExifFields::title)); });
    fillAll(iptcnames);

    fill(Options::GPSVersionID.id, [&] {
        const std::optional<int2Array> version = exif->held(ExifFields::GPSVersionID);
        return version ? makeIntArrayString(*version, ".") : QString();
    });
    fill(Options::GPSLatitude.id, [&] { return makeXMPLongLatString(text(ExifFields::GPSLatitude.exact), text(ExifFields::GPSLatitudeRef)); });
    fill(Options::GPSLongitude.id, [&] { return makeXMPLongLatString(text(ExifFields::GPSLongitude.exact), text(ExifFields::GPSLongitudeRef)); });
    fill(Options::GPSAltitude.id, [&] {
        const QString altitude = text(ExifFields::GPSAltitude.exact);
        const bool belowSeaLevel = exif->get(ExifFields::GPSAltitudeRef) != 0;
        // The sign is only put before an existing altitude, as a lone "-" would count as a value.
        return belowSeaLevel && !altitude.isEmpty() ? u'-' + altitude : altitude;
    });
    if (exif->contains(ExifFields::GPSTimeStamp))
        fill(Options::GPSTimeStamp.id, [&] { return gpsTime(*exif, *this); });
    fillAll(gpsnames);
}
