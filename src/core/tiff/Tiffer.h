#pragma once

#include "core/tiff/TiffValue.h"

#include <QList>
#include <QMap>

#include <memory>
#include <optional>

class QIODevice;

/// The device of a TIFF stream, the origin of its offsets, and its byte order.
struct TiffSource
{
    QIODevice *device = nullptr; ///< not owned; must exist as long as entries are read
    qint64 base = 0;             ///< the device position to which directory offsets are relative
    qint64 valueBase = 0;        ///< the same for the offsets of values, which differs in some maker notes
    bool bigEndian = false;
};

/// An entry of a directory. Its values are read from the device on request, and only if they are completely inside it.
class TiffEntry
{
public:
    quint16 tag = 0;
    quint16 type = 0;
    quint32 count = 0;

    /// The size of the values in bytes, according to the entry.
    qint64 size() const { return qint64(count) * tiffTypeWidth(type); }
    /// The position of the values in the device.
    qint64 position() const { return m_position; }

    /// Returns the raw values in the byte order of the file. Empty if they extend beyond the device.
    QByteArray bytes() const;
    /// Returns the text up to the first NUL, at most 1 MB.
    QByteArray text() const;
    // These functions return at most the first `most` values
    QList<qint64> integers(quint32 most = ~0u) const;
    QList<TiffRational> rationals(quint32 most = ~0u) const;
    /// Returns numbers of all types, including fractions.
    QList<double> reals(quint32 most = ~0u) const;

private:
    friend class Tiffer;
    friend class TiffWriter;
    QByteArray firstBytes(quint32 most) const;

    std::shared_ptr<const TiffSource> m_source;
    QByteArray m_field; ///< the last 4 bytes of the entry: its values, or their offset
    qint64 m_position = 0;
};

/// The entries of a directory by tag. If a tag occurs twice, the first entry counts.
class TiffDirectory
{
public:
    quint32 offset = 0;
    quint32 next = 0; ///< offset of the next directory; 0 ends the chain
    qint64 linkPosition = 0; ///< position of `next` in the device
    QMap<quint16, TiffEntry> entries;

    bool contains(quint16 tag) const { return entries.contains(tag); }
    /// Returns an entry without values if the tag is missing.
    TiffEntry entry(quint16 tag) const { return entries.value(tag); }
    /// Returns the first value, if there is one.
    std::optional<qint64> integer(quint16 tag) const;
    QByteArray text(quint16 tag) const { return entry(tag).text(); }
};

/// Reads the directories of a TIFF stream at any position of a device: a TIFF or raw file, an EXIF block, or a maker
/// note. With damaged files, never reads or allocates more than the file contains, and never follows a chain in
/// circles.
class Tiffer
{
public:
    /// Reads the header at `base`.
    explicit Tiffer(QIODevice *device, qint64 base = 0);
    /// For directories that have no header.
    explicit Tiffer(const TiffSource &source);

    /// True if there is a TIFF header: the byte order, 42 or a camera maker's number instead, and an offset.
    bool isValid() const { return m_valid; }
    const TiffSource &source() const { return *m_source; }
    quint32 firstOffset() const { return m_first; }

    /// Returns nothing if there is no complete directory at this offset.
    std::optional<TiffDirectory> directory(quint32 offset) const;
    /// Returns the directory to which an entry refers, such as that of EXIF or GPS.
    std::optional<TiffDirectory> subDirectory(const TiffDirectory &parent, quint16 tag) const;
    /// Returns the chain of directories, up to the last valid one.
    QList<TiffDirectory> directories() const;

private:
    std::shared_ptr<const TiffSource> m_source;
    quint32 m_first = 0;
    bool m_valid = false;
};
