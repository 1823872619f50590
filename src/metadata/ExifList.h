#pragma once

#include "options/list/BaseOptionList.h"

class Tiffer;

/// The metadata of one photo's file: TIFF, EXIF, GPS and IPTC fields and what readers take from maker notes. Fields are
/// named as in the table; for the standard ones, the description is the XMP property that carries the value. Rational
/// values stand twice, as a number and, under a name that ends in RAT, exactly as "n/d".
class ExifList : public BaseOptionList
{
public:
    ExifList() : BaseOptionList(s_table) {}

    /// Fills the list from a TIFF stream: its first directory, EXIF's and GPS's.
    void loadExif(const Tiffer &stream);

    /// Builds the table of fields; the start-up calls it once, after the table of options.
    static void buildFactoryDefaults();
    /// -1 for a name that no field has, or before the table stands.
    static int exifIdFromName(const QString &name);
    /// "1.2.3" as an array of one column.
    static QVariant makeIntArrayFromString(const QString &text, const char *separator);

    static OptionTable *s_table;
    static const char *const metadataNames[]; ///< the fields that the metadata display offers; ended by null
};

/// The tags of a GPS directory that are read.
inline constexpr quint16 s_gpsTags[] = {0, 1, 2, 3, 4, 5, 6, 7, 8, 9, 10, 18, 29};
