#pragma once

#include "options/keys/ExifFields.h"
#include "options/list/TypedList.h"

class OptionList;
class Tiffer;
class TiffWriter;
class XmpPacket;

/// The metadata of one photo's file: TIFF, EXIF, GPS and IPTC fields and what readers take from maker notes. For the
/// standard ones, the description in the table is the XMP property that carries the value.
class ExifList : public TypedList<ExifField>
{
public:
    ExifList() : TypedList(s_table) {}

    /// Fills the list from a TIFF stream: its first directory, EXIF's and GPS's.
    void loadExif(const Tiffer &stream);
    /// Adds a block of IPTC datasets.
    void parseIPTC(const QByteArray &block);

    /// The whole list as an XMP packet, for the catalog; empty after a failure.
    QString encodeXMP() const;
    /// Adds what encodeXMP() gave, or an older catalog holds. False, with nothing changed, when that is no XMP.
    bool decodeXMP(const QString &packet);
    /// Adds the lens that another program has named in a file's packet.
    void takeLensOfPacket(const QByteArray &packet);
    /// Adds the camera's values to a packet for other programs.
    void encodeStandardXMP(XmpPacket &packet) const;

    // For output files: copy the photo's list, add by copyMetaData() what the user has said about the picture, then write it.
    void copyMetaData(const OptionList *version);
    /// Adds camera, caption and the time of writing to a TIFF stream's main directory; below it the EXIF directory, with what
    /// the caller has to say there about the pixels, and the GPS directory where the position is known.
    void outputExifIFD(TiffWriter &main, const TiffWriter &ofPixels) const;
    /// The IPTC fields as Photoshop has them in a JPEG: 14 bytes of signature, 12 that begin the resource, then the datasets.
    /// Empty without any.
    QByteArray encodeIPTC() const;

    /// A field as text, whatever its type; empty when the file has none.
    QString text(const AnyExifField &field) const { return textOf(field.id); }
    QString text(const QString &name) const { return textOf(idFromName(name, 0)); }

    /// Builds the table of fields; the start-up calls it once, after the table of options.
    static void buildFactoryDefaults();
    /// -1 for a name that no field has, or before the table stands.
    static int exifIdFromName(const QString &name);
    /// "1.2.3" as an array of one column.
    static QVariant makeIntArrayFromString(const QString &text, const char *separator);

    static OptionTable *s_table;
    static const char *const metadataNames[]; ///< the fields that the metadata display offers; ended by null

private:
    QString textOf(int id) const;

public:
    // --- Neither program uses what follows

    /// Takes the camera's values, dates and texts from a packet as encodeStandardXMP() fills it. False when it can't be read.
    bool readStandardXMP(const QByteArray &packet);
};
