// What a version takes over from the metadata of its photo's file.
#include "core/legacy/LegacyFiles.h"
#include "metadata/ExifList.h"
#include "options/list/OptionList.h"
#include "options/texts/BModulator.h"
#include "options/texts/LanguageTag.h"
#include "options/xmp/GpsPosition.h"

#include <QDebug>
#include <QRegularExpression>
#include <QSet>

QString ExifList::text(const QString &name) const
{
    bool found = false;
    const QVariant value = getValue(idFromName(name, 0), 0, found);
    if (!found)
        return QString();
    if (value.userType() != qMetaTypeId<int2Array>())
        return value.toString();
    QString letters; // the bytes of an ASCII tag
    const auto array = value.value<int2Array>();
    for (int row = 0; row < array.rows() && array.get(0, row); ++row)
        letters += QLatin1Char(char(array.get(0, row)));
    return letters;
}

static QString firstPresent(const ExifList &exif, std::initializer_list<const char *> names)
{
    for (const char *name : names) {
        if (exif.contains(QLatin1String(name), 0))
            return exif.getString(QLatin1String(name));
    }
    return QString();
}

/// "20110504" and "132210+0200" as "2011-05-04 13:22:10+02:00". The day is what somebody has said about the picture, and counts
/// more than the camera's; but where it only repeats that, it doesn't take the camera's time away.
static QString dateFromIptc(const QString &dateText, const QString &timeText, const QString &ofCamera)
{
    static const QRegularExpression digits(QStringLiteral("[0-9]+"));
    static const QRegularExpression timePattern(
        QStringLiteral("(?<![0-9])([0-9]{2})([0-9]{2})([0-9]{2})(?![0-9])([+\\-][0-9]{4})?"));
    const QString run = digits.match(dateText).captured();
    const QDate date(run.left(4).toInt(), run.mid(4, 2).toInt(), run.mid(6).toInt());
    if (run.size() < 7 || run.size() > 8 || !date.isValid())
        return ofCamera;
    const QString day = date.toString(Qt::ISODate);
    const QRegularExpressionMatch time = timePattern.match(timeText);
    if (!time.hasMatch())
        return ofCamera.startsWith(day) ? ofCamera : day + QLatin1String(" 00:00:00");
    const QString offset = time.captured(4);
    return QStringLiteral("%1 %2:%3:%4").arg(day, time.captured(1), time.captured(2), time.captured(3))
        + (offset.isEmpty() ? offset : offset.left(3) + u':' + offset.mid(3));
}

static QString dateFromExif(const ExifList &exif)
{
    const BModulator modulator;
    const QString fraction =
        firstPresent(exif, {"TIFFTAG_SUBSECTIMEORIGINAL", "TIFFTAG_SUBSECTIMEDIGITIZED", "TIFFTAG_SUBSECTIME"});
    for (const char *name : {"TIFFTAG_ORIGINALDATETIME", "TIFFTAG_DIGITZEDDATETIME", "TIFFTAG_DATETIME"}) {
        const QString date = modulator.exifToSQLDate(exif.getString(QLatin1String(name)), fraction);
        if (!date.isEmpty())
            return date;
    }
    return QString();
}

/// Some cameras write "Copyright," with no name behind it. That doesn't take the place of somebody's notice.
static QString copyrightOf(const ExifList &exif)
{
    static const QRegularExpression sign(QStringLiteral("copyright|\\(c\\)"), QRegularExpression::CaseInsensitiveOption);
    const QString ofCamera = exif.text(QStringLiteral("TIFFTAG_COPYRIGHT")), typed = exif.text(QStringLiteral("rights"));
    const bool namesSomebody = std::ranges::any_of(QString(ofCamera).remove(sign), [](QChar c) { return c.isLetterOrNumber(); });
    return namesSomebody || typed.trimmed().isEmpty() ? ofCamera : typed;
}

/// An IPTC block has room for 64 bytes of a keyword; all of it stands elsewhere.
static bool isBeginningOf(const QSet<QString> &known, const QString &keyword)
{
    constexpr qsizetype room = 64, letter = 4;
    return keyword.toUtf8().size() > room - letter && std::ranges::any_of(known, [&](const QString &whole) { return whole.startsWith(keyword); });
}

static QString withNewKeywords(const QString &held, const QString &fromFile)
{
    QStringList keywords = trimKeywordList(held).split(u',', Qt::SkipEmptyParts);
    QSet<QString> known; // a level of a hierarchical keyword counts as held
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

static QString withNewCategories(const QString &held, const QString &fromFile)
{
    QStringList categories = held.split(u',', Qt::SkipEmptyParts);
    for (const QString &category : fromFile.split(u',', Qt::SkipEmptyParts)) {
        if (!categories.contains(category))
            categories.append(category);
    }
    return categories.join(u',');
}

static QString gpsTime(const ExifList &exif, const OptionList &settings)
{
    QString date = exif.getString(QStringLiteral("GPSDateStamp")).simplified().replace(u':', u'-');
    if (date.isEmpty()) {
        for (const char *name : {"Date", "DigitizedDateTime"}) {
            if (date.isEmpty() && settings.contains(QLatin1String(name), 0))
                date = BModulator().toQDateTime(settings.getString(QLatin1String(name))).toString(QStringLiteral("yyyy-MM-dd"));
        }
    }
    const QString time = exif.getString(QStringLiteral("GPSTimeStamp")).trimmed();
    return date.isEmpty() || time.isEmpty() ? QString() : date + u' ' + time;
}

void OptionList::copyMetaData(const ExifList *exif)
{
    const auto text = [&](const char *name) { return exif->text(QLatin1String(name)); };
    const auto holds = [&](const char *name) { return exif->contains(QLatin1String(name), 0); };
    // What the version already says stays; a blank would only stand in the way of other sources.
    const auto fill = [&](const char *name, auto value) {
        if (contains(QLatin1String(name), 0))
            return;
        const QString found = value();
        if (!found.trimmed().isEmpty())
            setString(QLatin1String(name), 0, found);
    };
    const auto inDefaultLanguage = [](const QString &words) {
        return words.trimmed().isEmpty() ? QString() : QLatin1String("x-default|") + words;
    };

    fill("description", [&] {
        return inDefaultLanguage(text(holds("description") ? "description" : "TIFFTAG_IMAGEDESCRIPTION"));
    });
    const QString ofCamera = dateFromExif(*exif);
    fill("Date", [&] { return dateFromIptc(text("Date"), text("Time"), ofCamera); });
    // A packet that only names the day of the shot doesn't take its time away, either.
    if (const QString day = get(Options::Date); QDate::fromString(day, Qt::ISODate).isValid() && ofCamera.startsWith(day + u' '))
        set(Options::Date, ofCamera);
    fill("DigitizedDateTime", [&]() -> QString {
        return BModulator().exifToSQLDate(text("TIFFTAG_DIGITZEDDATETIME"), text("TIFFTAG_SUBSECTIMEDIGITIZED"));
    });
    fill("rights", [&] {
        const QString copyright = copyrightOf(*exif);
        return copyright.trimmed().isEmpty() ? QString() : withLanguageTag(copyright);
    });

    const QString keywords = withNewKeywords(getString(QStringLiteral("keywordlist")), text("subject"));
    if (holds("subject") && !keywords.isEmpty())
        setString(QStringLiteral("keywordlist"), 0, keywords);
    const QString categories =
        withNewCategories(getString(QStringLiteral("SupplementalCategory")), text("SupplementalCategory"));
    if (holds("SupplementalCategory") && !categories.isEmpty())
        setString(QStringLiteral("SupplementalCategory"), 0, categories);

    fill("title", [&] { return inDefaultLanguage(text("title")); });
    for (const char *const *name = iptcnames; *name; ++name)
        fill(*name, [&] { return text(*name); });

    fill("GPSVersionID", [&] {
        bool found = false;
        const QVariant version = exif->getVariant(exif->idFromName(QStringLiteral("GPSVersionID"), 0), 0, found);
        return found ? makeIntArrayString(version.value<int2Array>(), ".") : QString();
    });
    fill("GPSLatitude", [&] {
        return makeXMPLongLatString(*exif, QStringLiteral("GPSLatitudeRAT"), QStringLiteral("GPSLatitudeRef"));
    });
    fill("GPSLongitude", [&] {
        return makeXMPLongLatString(*exif, QStringLiteral("GPSLongitudeRAT"), QStringLiteral("GPSLongitudeRef"));
    });
    fill("GPSAltitude", [&] {
        const QString altitude = text("GPSAltitudeRAT");
        const bool belowSeaLevel = exif->getInt(QStringLiteral("GPSAltitudeRef")) != 0;
        return belowSeaLevel && !altitude.isEmpty() ? u'-' + altitude : altitude;
    });
    if (holds("GPSTimeStamp"))
        fill("GPSTimeStamp", [&] { return gpsTime(*exif, *this); });
    for (const char *const *name = gpsnames; *name; ++name)
        fill(*name, [&] { return text(*name); });
}
