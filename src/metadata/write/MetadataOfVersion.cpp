// Copies metadata that the user has entered to the metadata of output files.
#include "metadata/ExifList.h"
#include "options/list/OptionList.h"
#include "options/texts/BModulator.h"
#include "options/values/LanguageTag.h"
#include "options/xmp/GpsPosition.h"

namespace {
constexpr char exifDateForm[] = "yyyy:MM:dd HH:mm:ss";

/// Sets a date, and if the time has any, the fraction of the second.
void setExifDate(ExifList &list, const ExifField<QString> &date, const ExifField<QString> &fraction, const QDateTime &time)
{
    list.set(date, time.toString(QLatin1String(exifDateForm)));
    if (time.time().msec() != 0)
        list.set(fraction, time.toString(QStringLiteral("zzz")));
}
}

void ExifList::copyMetaData(const OptionList *version)
{
    const auto holds = [&](const Option<QString> &option) { return version->contains(option); };
    const auto said = [&](const Option<QString> &option) { return version->get(option); };
    const auto date = [&](const Option<QString> &option) { return holds(option) ? BModulator().toQDateTime(said(option)) : QDateTime(); };

    if (holds(Options::description) && !said(Options::description).isEmpty()) {
        set(ExifFields::imageDescription, withoutLanguageTag(said(Options::description)));
        set(ExifFields::description, withoutLanguageTag(said(Options::description)));
    }
    const QDateTime taken = date(Options::Date), digitized = date(Options::DigitizedDateTime);
    // If the camera's clock was wrong, both dates are corrected. But a scan is made days after the photo.
    const bool isCorrected = taken.isValid() && taken.daysTo(digitized) < 2 && digitized.toString(QLatin1String(exifDateForm)) == get(ExifFields::originalDateTime);
    if (digitized.isValid())
        setExifDate(*this, ExifFields::digitizedDateTime, ExifFields::subSecTimeDigitized, isCorrected ? taken : digitized);
    if (taken.isValid()) {
        setExifDate(*this, ExifFields::originalDateTime, ExifFields::subSecTimeOriginal, taken);
        if (!contains(ExifFields::digitizedDateTime))
            setExifDate(*this, ExifFields::digitizedDateTime, ExifFields::subSecTimeDigitized, taken);
        setExifDate(*this, ExifFields::dateTime, ExifFields::subSecTime, taken);
        set(ExifFields::Date, taken.toString(QStringLiteral("yyyyMMdd")));
        set(ExifFields::Time, taken.toString(QStringLiteral("HHmmss")) + BModulator().offsetString(taken).remove(u':'));
    }
    const auto copy = [&](const QString &name) { setValue(idFromName(name, 0), 0, version->getString(name)); };
    for (const char *const *name = iptcnames; *name; ++name)
        if (version->contains(QLatin1String(*name), 0))
            copy(QLatin1String(*name));
    const auto copyWithoutLanguage = [&](const Option<QString> &option, const ExifField<QString> &field) {
        if (holds(option))
            set(field, withoutLanguageTag(said(option)));
    };
    copyWithoutLanguage(Options::title, ExifFields::title);
    copyWithoutLanguage(Options::rights, ExifFields::rights);
    copyWithoutLanguage(Options::rights, ExifFields::copyright);
    copyWithoutLanguage(Options::UsageTerms, ExifFields::UsageTerms);
    if (const QString keywords = said(Options::keywordlist); holds(Options::keywordlist) && !keywords.isEmpty())
        set(ExifFields::subject, keywords);
    if (const QString categories = said(Options::SupplementalCategory); holds(Options::SupplementalCategory) && !categories.isEmpty())
        set(ExifFields::SupplementalCategory, categories);

    if (holds(Options::GPSVersionID))
        set(ExifFields::GPSVersionID, makeIntArrayFromString(said(Options::GPSVersionID), ".").value<int2Array>());
    if (const QDateTime position = date(Options::GPSTimeStamp); position.isValid()) {
        set(ExifFields::GPSDateStamp, position.toString(QStringLiteral("yyyy:MM:dd")));
        set(ExifFields::GPSTimeStamp, position.toString(QStringLiteral("HH:mm:ss.zzz")));
    }
    const auto copyCoordinate = [&](const Option<QString> &option, const ExifField<QString> &exact, const ExifField<QString> &reference) {
        QString fractions, direction;
        if (holds(option) && makeEXIFLongLatStrings(said(option), fractions, direction)) {
            set(exact, fractions);
            set(reference, direction);
        }
    };
    copyCoordinate(Options::GPSLatitude, ExifFields::GPSLatitude.exact, ExifFields::GPSLatitudeRef);
    copyCoordinate(Options::GPSLongitude, ExifFields::GPSLongitude.exact, ExifFields::GPSLongitudeRef);
    if (holds(Options::GPSAltitude)) {
        const QString altitude = said(Options::GPSAltitude);
        const bool belowSeaLevel = altitude.startsWith(u'-');
        set(ExifFields::GPSAltitudeRef, int(belowSeaLevel));
        set(ExifFields::GPSAltitude.exact, altitude.mid(belowSeaLevel));
    }
    for (const char *const *name = gpsnames; *name; ++name)
        if (version->contains(QLatin1String(*name), 0) && !contains(QLatin1String(*name), 0))
            copy(QLatin1String(*name));
}
