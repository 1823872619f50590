#pragma once

#include "core/tiff/TiffValue.h"

#include <QList>
#include <QMap>

class QIODevice;
class TiffEntry;

/// Writes a TIFF directory with exactly the given values, for EXIF, GPS, DNG and the like. Fractions aren't reduced.
/// Set the entries first. Then create an EXIF block with toBlock(), or add the entries to a TIFF file of libtiff with
/// addTo().
class TiffWriter
{
public:
    /// Terminates the text with a NUL. `behind` is written after it, but isn't part of the value.
    void setText(quint16 tag, const QByteArray &text, const QByteArray &behind = {});
    void setBytes(quint16 tag, const QByteArray &bytes, TiffType type = TiffType::Undefined);
    void setShorts(quint16 tag, const QList<quint16> &values);
    void setLongs(quint16 tag, const QList<quint32> &values);
    void setRationals(quint16 tag, const QList<TiffRational> &values);
    void setSRationals(quint16 tag, const QList<TiffRational> &values);
    /// Sets a sub-directory, such as EXIF (34665) or GPS (34853). Several directories make a list, as in SubIFDs (330).
    void setDirectories(quint16 tag, const QList<TiffWriter> &directories);
    /// Copies an entry of another TIFF stream, in any byte order. Omits it if its values can't be read.
    void setEntry(const TiffEntry &entry);
    void remove(quint16 tag) { m_entries.remove(tag); }

    bool contains(quint16 tag) const { return m_entries.contains(tag); }
    bool isEmpty() const { return m_entries.isEmpty(); }

    /// Returns a whole TIFF stream: header, this directory, and optionally a second one (the thumbnail of EXIF data).
    QByteArray toBlock(bool bigEndian = false, const TiffWriter *next = nullptr) const;

    /// Adds the entries to a directory of a TIFF file, and replaces those with the same tag. `index` is the position of
    /// the directory in the chain. The new directory is written at the end of the file and linked last, so that the
    /// file stays readable if this fails.
    bool addTo(QIODevice *tiff, int index = 0) const;

private:
    struct Entry
    {
        TiffType type = TiffType::Undefined;
        quint32 count = 0;
        QByteArray bytes;               ///< little-endian
        QList<TiffWriter> directories;  ///< written before this directory; their offsets are the values
        QByteArray link = {};           ///< an unchanged entry of the old file: its last 4 bytes
        bool isBlock = false;           ///< the value is the offset of `bytes`
    };

    void put(quint16 tag, TiffType type, qsizetype count, const QByteArray &bytes);
    QByteArray assemble(qint64 offset, quint32 next, bool bigEndian, qint64 &directoryOffset) const;

    QMap<quint16, Entry> m_entries;

public:
    // --- Neither program uses what follows

    /// Sets data that the directory refers to by offset and length, such as the image (273, 279). For photos in tests.
    void setBlock(quint16 offsetTag, quint16 lengthTag, const QByteArray &data);
};
