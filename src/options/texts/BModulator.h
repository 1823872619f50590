#pragma once

#include "core/values/BString.h"
#include "options/list/OptionTable.h"

#include <QDateTime>

/// Converts stored values into texts for users and files: settings and metadata, dates in four formats, file names, XMP
/// values and GPS positions. It has no state: create an object wherever you need one, on any thread.
class BModulator
{
public:
    // Texts for the user, translated
    /// `name`: of the option, EXIF field or tag.
    BString displayString(const QVariant &value, const QString &name) const;
    /// `tag`: the id of an EXIF tag.
    BString displayString(const QVariant &value, int tag) const;
    /// Returns the label of a node in the metadata browser. Other texts are returned unchanged.
    BString displayString(const BString &name) const;
    BString shortMonthName(int month) const;
    BString dayName(int year, int month, int day) const;
    BString timeString(int hour) const;
    BString ordinateEnglish(int number) const;

    // EXIF tags
    /// Returns the English name that is used in browse rows, or an empty text.
    BString getName(int tag) const;
    /// Returns -1 if no tag has this name. If two tags have it, returns the higher one.
    int getTag(const BString &name) const;
    QString IPTCCodeToCodecName(const char *bytes, unsigned short count) const;
    int TIFFOrientationToAutoRotate(int orientation) const;

    // Dates. EXIF stores "2011:05:04 10:20:30", and the fraction of the second as a separate text. Catalogs store
    // "2011-05-04 10:20:30.250", optionally followed by "+02:00". XMP is the same with a "T". A time without an offset
    // is what the camera's clock showed, in an unknown time zone. It is treated as UTC, in which no hour is skipped in
    // spring.
    BString fromISODateToSQLDate(const BString &iso) const;
    BString subsecToMillisec(const BString &subsec) const;
    /// Returns the whole match, date, separator, time, fraction, offset and "Z". Empty if the text contains no date.
    QStringList parseDate(const BString &text) const;
    bool dateHasOffset(const BString &text) const;
    BString exifToISODate(const BString &exifDate, const BString &subsec) const;
    BString exifToSQLDate(const BString &exifDate, const BString &subsec) const;
    BString offsetString(const QDateTime &dateTime) const;
    BString toSQLDate(const QDateTime &dateTime) const;
    QDateTime toQDateTime(const BString &text) const;

    /// The result may contain several levels, but none that leads to a parent folder.
    BString quoteForDirectoryName(const BString &text) const;
    BString quoteForFileName(const BString &text) const;
    BString quoteForSQL(const BString &text) const;

    // XMP. The ids of settings and of EXIF fields overlap, so these functions also need the table.
    BString xmpString(const QVariant &value, int id, const OptionTable *table) const;
    QVariant fromXmpString(const BString &text, int id, int type, const OptionTable *table) const;
    QString xmpLongLatStringToDisplayString(const QString &xmp) const;

    // --- Neither program uses what follows

    BString longMonthName(int month) const;
    void toFraction(double value, unsigned long &numerator, unsigned long &denominator) const;
    QString longLatDisplayStringToXmp(const QString &display) const;
};

/// The working spaces, in the order of the option "workingspace" and of the output settings. Ends with an empty name.
extern const char *const profilesDisplay[];
