#pragma once

#include "core/tiff/TiffValue.h"

#include <QList>
#include <QMap>

#include <memory>
#include <optional>

class QIODevice;

/// Where the numbers of a TIFF stream count from, and their byte order.
struct TiffSource
{
    QIODevice *device = nullptr; ///< not owned; must live as long as entries are read
    qint64 base = 0;             ///< the device position from which directories count
    qint64 valueBase = 0;        ///< the same for values: another one in some maker notes
    bool bigEndian = false;
};

/// One entry of a directory. Its values are read from the device only when asked for, and only if they lie within it.
class TiffEntry
{
public:
    quint16 tag = 0;
    quint16 type = 0;
    quint32 count = 0;

    /// The values' size in bytes, as far as the entry tells.
    qint64 size() const { return qint64(count) * tiffTypeWidth(type); }
    /// Where they lie in the device.
    qint64 position() const { return m_position; }

    /// The raw values in the file's byte order; empty when they reach beyond the device.
    QByteArray bytes() const;
    /// Text up to the first NUL, at most a megabyte.
    QByteArray text() const;
    // No more than the first `most` values
    QList<qint64> integers(quint32 most = ~0u) const;
    QList<TiffRational> rationals(quint32 most = ~0u) const;
    /// Numbers of any type.
    QList<double> reals(quint32 most = ~0u) const;

private:
    friend class Tiffer;
    friend class TiffWriter;
    QByteArray firstBytes(quint32 most) const;

    std::shared_ptr<const TiffSource> m_source;
    QByteArray m_field; ///< the entry's last 4 bytes: its values or the way to them
    qint64 m_position = 0;
};

/// The entries of one directory by tag; of two with the same tag the first counts.
class TiffDirectory
{
public:
    quint32 offset = 0;
    quint32 next = 0; ///< offset of the next directory; 0 ends the chain
    qint64 linkPosition = 0; ///< where `next` stands in the device
    QMap<quint16, TiffEntry> entries;

    bool contains(quint16 tag) const { return entries.contains(tag); }
    /// An entry without values when the tag is absent.
    TiffEntry entry(quint16 tag) const { return entries.value(tag); }
    /// The first value, if there is one.
    std::optional<qint64> integer(quint16 tag) const;
    QByteArray text(quint16 tag) const { return entry(tag).text(); }
};

/// Reads the directories of a TIFF stream anywhere in a device: a TIFF or raw file, an EXIF block, a maker note. Whatever
/// the file says, no more is read or allocated than it holds, and no chain is followed in circles.
class Tiffer
{
public:
    /// Reads the header at the base.
    explicit Tiffer(QIODevice *device, qint64 base = 0);
    /// For directories without a header of their own.
    explicit Tiffer(const TiffSource &source);

    /// Whether there is a TIFF header: byte order, 42 or a maker's number instead, and an offset.
    bool isValid() const { return m_valid; }
    const TiffSource &source() const { return *m_source; }
    quint32 firstOffset() const { return m_first; }

    /// Nothing when no whole directory lies there.
    std::optional<TiffDirectory> directory(quint32 offset) const;
    /// The directory that an entry such as EXIF's or GPS's names.
    std::optional<TiffDirectory> subDirectory(const TiffDirectory &parent, quint16 tag) const;
    /// The chain from the first directory to the last sound one.
    QList<TiffDirectory> directories() const;

private:
    std::shared_ptr<const TiffSource> m_source;
    quint32 m_first = 0;
    bool m_valid = false;
};
