#pragma once

#include "core/tiff/TiffValue.h"

#include <QList>
#include <QMap>

class QIODevice;
class TiffEntry;

/// Builds a TIFF directory with values exactly as given: EXIF, GPS, DNG and the like. Fractions stay the fractions they
/// are. Set the entries, then write an EXIF block with toBlock(), or add them to a TIFF file that libtiff has written
/// with addTo().
class TiffWriter
{
public:
    void setText(quint16 tag, const QByteArray &text, const QByteArray &behind = {}); ///< closes it with a NUL; `behind` follows, but isn't part of the value
    void setBytes(quint16 tag, const QByteArray &bytes, TiffType type = TiffType::Undefined);
    void setShorts(quint16 tag, const QList<quint16> &values);
    void setLongs(quint16 tag, const QList<quint32> &values);
    void setRationals(quint16 tag, const QList<TiffRational> &values);
    void setSRationals(quint16 tag, const QList<TiffRational> &values);
    /// A directory of its own, such as EXIF's (34665) or GPS's (34853). Several make a list, as in SubIFDs (330).
    void setDirectories(quint16 tag, const QList<TiffWriter> &directories);
    /// Copies an entry of another TIFF stream, whatever its byte order. Leaves it out if its values can't be read.
    void setEntry(const TiffEntry &entry);
    void remove(quint16 tag) { m_entries.remove(tag); }

    bool contains(quint16 tag) const { return m_entries.contains(tag); }
    bool isEmpty() const { return m_entries.isEmpty(); }

    /// A whole TIFF stream: header, this directory, and another one behind it where given (EXIF's thumbnail).
    QByteArray toBlock(bool bigEndian = false, const TiffWriter *next = nullptr) const;

    /// Adds the entries to a directory of a TIFF file (by its place in the chain), replacing those of the same tag. The
    /// new directory goes to the end of the file and is linked in last, so that a failure leaves the file readable.
    bool addTo(QIODevice *tiff, int index = 0) const;

private:
    struct Entry
    {
        TiffType type = TiffType::Undefined;
        quint32 count = 0;
        QByteArray bytes;               ///< little-endian
        QList<TiffWriter> directories;  ///< written before, their offsets are the values
        QByteArray link = {};           ///< an entry of the old file, taken over as it is: its last 4 bytes
        bool isBlock = false;           ///< the value is the offset of `bytes`
    };

    void put(quint16 tag, TiffType type, qsizetype count, const QByteArray &bytes);
    QByteArray assemble(qint64 offset, quint32 next, bool bigEndian, qint64 &directoryOffset) const;

    QMap<quint16, Entry> m_entries;

public:
    // --- Neither program uses what follows

    /// Data that the directory names by offset and length, such as the picture (273, 279). Tests make photos with it.
    void setBlock(quint16 offsetTag, quint16 lengthTag, const QByteArray &data);
};
