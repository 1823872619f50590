#pragma once

#include "options/keys/ExifFields.h"
#include "options/list/TypedList.h"

class OptionList;
class Tiffer;
class TiffWriter;
class XmpPacket;

/// The metadata of a photo's file: TIFF, EXIF, GPS and IPTC fields, and values from maker notes. For standard fields,
/// the description in the table is the XMP property with the value.
class ExifList : public TypedList<ExifField>
{
public:
    ExifList() : TypedList(s_table) {}

    /// Reads the main directory of a TIFF stream and its EXIF and GPS directories.
    void loadExif(const Tiffer &stream);
    /// Adds the fields of a block with IPTC datasets.
    void parseIPTC(const QByteArray &block);

    /// Returns the whole list as an XMP packet for the catalog. Empty after a failure.
    QString encodeXMP() const;
    /// Adds the fields of a packet from encodeXMP() or an older catalog. If it isn't XMP, returns false and adds
    /// nothing.
    bool decodeXMP(const QString &packet);
    /// Adds the lens name that another program has written into a file's packet.
    void takeLensOfPacket(const QByteArray &packet);
    /// Adds the camera's values to a packet for other programs.
    void encodeStandardXMP(XmpPacket &packet) const;

    // For output files: copy the photo's list, add what the user has entered by copyMetaData(), then write the list.
    void copyMetaData(const OptionList *version);
    /// Adds the camera, the caption and the time of writing to the main directory of a TIFF stream. Below it, adds the
    /// EXIF directory, which begins with the caller's entries in `ofPixels`, and if the position is known, the GPS
    /// directory.
    void outputExifIFD(TiffWriter &main, const TiffWriter &ofPixels) const;
    /// Returns the IPTC fields in the form that Photoshop uses in JPEG files: 14 bytes of signature, the first 12 bytes
    /// of the resource, then the datasets. Empty if there are no fields.
    QByteArray encodeIPTC() const;

    /// Returns a field as text, whatever its type. Empty if the file doesn't have it.
    QString text(const AnyExifField &field) const { return textOf(field.id); }
    QString text(const QString &name) const { return textOf(idFromName(name, 0)); }

    /// Creates the table of fields. Called once at start-up, after the table of options.
    static void buildFactoryDefaults();
    /// Returns -1 if no field has this name, or if the table doesn't exist yet.
    static int exifIdFromName(const QString &name);
    /// Converts a text such as "1.2.3" to an array with one column.
    static QVariant makeIntArrayFromString(const QString &text, const char *separator);

    static OptionTable *s_table;
    static const char *const metadataNames[]; ///< the fields that the metadata display offers; ends with null

private:
    QString textOf(int id) const;

public:
    // --- Neither program uses what follows

    /// Reads the camera's values, dates and texts from a packet as written by encodeStandardXMP(). False after a
    /// failure.
    bool readStandardXMP(const QByteArray &packet);
};
