#pragma once

#include "core/values/BString.h"
#include "options/list/OptionTable.h"

#include <QDateTime>

/// Turns stored values into the texts that people read and that files hold: display texts of settings and metadata,
/// dates between their four forms, names that are safe for files, XMP texts, GPS positions. It has no state: make one
/// wherever it is needed, on any thread.
class BModulator
{
public:
    // What people read, in their language
    /// By the name of the option, EXIF field or tag.
    BString displayString(const QVariant &value, const QString &name) const;
    /// By the id of an EXIF tag.
    BString displayString(const QVariant &value, int tag) const;
    /// The label of a node of the metadata browser; other texts come back as they are.
    BString displayString(const BString &name) const;
    BString shortMonthName(int month) const;
    BString dayName(int year, int month, int day) const;
    BString timeString(int hour) const;
    BString ordinateEnglish(int number) const;

    // EXIF tags
    /// The English name that browse rows carry, or an empty text.
    BString getName(int tag) const;
    /// -1 for a name that no tag has; of two tags with one name, the higher.
    int getTag(const BString &name) const;
    QString IPTCCodeToCodecName(const char *bytes, unsigned short count) const;
    int TIFFOrientationToAutoRotate(int orientation) const;

    // Dates. EXIF has "2011:05:04 10:20:30" and a text with the fraction of the second, catalogs hold
    // "2011-05-04 10:20:30.250" and perhaps "+02:00", XMP the same with a "T". A time without an offset is a clock's
    // reading, of which nobody knows the zone: it is held as UTC, where no hour is missing in spring.
    BString fromISODateToSQLDate(const BString &iso) const;
    BString subsecToMillisec(const BString &subsec) const;
    /// Whole match, date, separator, time, fraction, offset, "Z"; empty when the text holds no date.
    QStringList parseDate(const BString &text) const;
    bool dateHasOffset(const BString &text) const;
    BString exifToISODate(const BString &exifDate, const BString &subsec) const;
    BString exifToSQLDate(const BString &exifDate, const BString &subsec) const;
    BString offsetString(const QDateTime &dateTime) const;
    BString toSQLDate(const QDateTime &dateTime) const;
    QDateTime toQDateTime(const BString &text) const;

    /// May hold several levels, but none that leads upwards.
    BString quoteForDirectoryName(const BString &text) const;
    BString quoteForFileName(const BString &text) const;
    BString quoteForSQL(const BString &text) const;

    // XMP. The ids of the settings table and of the EXIF table overlap, hence the table.
    BString xmpString(const QVariant &value, int id, const OptionTable *table) const;
    QVariant fromXmpString(const BString &text, int id, int type, const OptionTable *table) const;
    QString xmpLongLatStringToDisplayString(const QString &xmp) const;

    // --- Neither program uses what follows

    BString longMonthName(int month) const;
    void toFraction(double value, unsigned long &numerator, unsigned long &denominator) const;
    QString longLatDisplayStringToXmp(const QString &display) const;
};

/// The working spaces, as the option "workingspace" and the output settings number them; ended by an empty name.
extern const char *const profilesDisplay[];
