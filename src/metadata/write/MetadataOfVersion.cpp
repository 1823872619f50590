// What a user has said about a picture goes into the metadata of the files that are made of it.
#include "metadata/ExifList.h"
#include "options/list/OptionList.h"
#include "options/texts/BModulator.h"
#include "options/texts/LanguageTag.h"
#include "options/xmp/GpsPosition.h"

namespace {
constexpr char exifDateForm[] = "yyyy:MM:dd HH:mm:ss";

/// Sets a date and, where it has one, the fraction of the second.
void setExifDate(ExifList &list, const char *date, const char *fraction, const QDateTime &time)
{
    list.setString(QLatin1String(date), 0, time.toString(QLatin1String(exifDateForm)));
    if (time.time().msec() != 0)
        list.setString(QLatin1String(fraction), 0, time.toString(QStringLiteral("zzz")));
}
}

void ExifList::copyMetaData(const OptionList *version)
{
    const auto holds = [&](const char *name) { return version->contains(QLatin1String(name), 0); };
    const auto said = [&](const char *name) -> QString { return version->getString(QLatin1String(name)); };
    const auto set = [&](const char *name, const QString &text) { setValue(idFromName(QLatin1String(name), 0), 0, text); };
    const auto date = [&](const char *name) { return holds(name) ? BModulator().toQDateTime(said(name)) : QDateTime(); };

    if (holds("description") && !said("description").isEmpty()) {
        set("TIFFTAG_IMAGEDESCRIPTION", withoutLanguageTag(said("description")));
        set("description", withoutLanguageTag(said("description")));
    }
    if (const QDateTime digitized = date("DigitizedDateTime"); digitized.isValid())
        setExifDate(*this, "TIFFTAG_DIGITZEDDATETIME", "TIFFTAG_SUBSECTIMEDIGITIZED", digitized);
    if (const QDateTime taken = date("Date"); taken.isValid()) {
        setExifDate(*this, "TIFFTAG_ORIGINALDATETIME", "TIFFTAG_SUBSECTIMEORIGINAL", taken);
        if (!contains(QStringLiteral("TIFFTAG_DIGITZEDDATETIME"), 0))
            setExifDate(*this, "TIFFTAG_DIGITZEDDATETIME", "TIFFTAG_SUBSECTIMEDIGITIZED", taken);
        setExifDate(*this, "TIFFTAG_DATETIME", "TIFFTAG_SUBSECTIME", taken);
        set("Date", taken.toString(QStringLiteral("yyyyMMdd")));
        set("Time", taken.toString(QStringLiteral("HHmmss")));
    }
    if (holds("rights"))
        set("TIFFTAG_COPYRIGHT", withoutLanguageTag(said("rights")));
    for (const char *const *name = iptcnames; *name; ++name) {
        if (!holds(*name))
            continue;
        const bool hasLanguage = qstrcmp(*name, "title") == 0 || qstrcmp(*name, "rights") == 0 || qstrcmp(*name, "UsageTerms") == 0;
        set(*name, hasLanguage ? withoutLanguageTag(said(*name)) : said(*name));
    }
    if (const QString keywords = said("keywordlist"); holds("keywordlist") && !keywords.isEmpty())
        set("subject", keywords);
    if (const QString categories = said("SupplementalCategory"); holds("SupplementalCategory") && !categories.isEmpty())
        set("SupplementalCategory", categories);

    if (holds("GPSVersionID"))
        setVariant(idFromName(QStringLiteral("GPSVersionID"), 0), 0, makeIntArrayFromString(said("GPSVersionID"), "."), false);
    if (const QDateTime position = date("GPSTimeStamp"); position.isValid()) {
        set("GPSDateStamp", position.toString(QStringLiteral("yyyy:MM:dd")));
        set("GPSTimeStamp", position.toString(QStringLiteral("HH:mm:ss.zzz")));
    }
    for (const char *coordinate : {"GPSLatitude", "GPSLongitude"}) {
        QString fractions, direction;
        if (holds(coordinate) && makeEXIFLongLatStrings(said(coordinate), fractions, direction)) {
            setString(QLatin1String(coordinate) + QLatin1String("RAT"), 0, fractions);
            setString(QLatin1String(coordinate) + QLatin1String("Ref"), 0, direction);
        }
    }
    if (holds("GPSAltitude")) {
        const QString altitude = said("GPSAltitude");
        const bool belowSeaLevel = altitude.startsWith(u'-');
        setInt(QStringLiteral("GPSAltitudeRef"), 0, belowSeaLevel);
        set("GPSAltitudeRAT", altitude.mid(belowSeaLevel));
    }
    for (const char *const *name = gpsnames; *name; ++name)
        if (holds(*name) && !contains(QLatin1String(*name), 0))
            set(*name, said(*name));
}
