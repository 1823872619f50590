/*
 * Reads TIFF directories from a device and fetches the values of their entries on demand. The
 * constructor finds the byte order and the first offset, directory() parses one table, and
 * directories() follows the links between them. Each entry shares the TiffSource with its reader,
 * so it can still be read when the Tiffer is gone, as long as the device exists. Reading moves the
 * position of the device. Missing, truncated or out-of-range data gives an empty result instead of
 * an error.
 */
#include "core/tiff/Tiffer.h"

#include <QIODevice>
#include <QSet>
#include <QtEndian>

#include <cstring>

namespace {

template <typename T>
T readTiffNumber(const char *bytes, bool bigEndian)
{
    return bigEndian ? qFromBigEndian<T>(bytes) : qFromLittleEndian<T>(bytes);
}

// Checks the range before it reads, so a false size never causes a large allocation. The
// subtraction avoids the overflow that `position + size` could cause. An incomplete read counts as
// none.
QByteArray readWithin(QIODevice *device, qint64 position, qint64 size)
{
    if (!device || size <= 0 || position < 0 || size > device->size() - position || !device->seek(position))
        return QByteArray();
    const QByteArray bytes = device->read(size);
    return bytes.size() == size ? bytes : QByteArray();
}

}

QByteArray TiffEntry::bytes() const
{
    return m_source ? readWithin(m_source->device, m_position, size()) : QByteArray();
}

/// Returns the bytes of the first `most` values. A damaged entry may claim the whole file as its values.
QByteArray TiffEntry::firstBytes(quint32 most) const
{
    // The full size must fit into the device, even if only one value is wanted. Otherwise, an
    // entry with a false count could still yield a plausible first value.
    if (!m_source || !m_source->device || m_position < 0 || size() > m_source->device->size() - m_position)
        return QByteArray();
    return readWithin(m_source->device, m_position, qint64(std::min(count, most)) * tiffTypeWidth(type));
}

QByteArray TiffEntry::text() const
{
    constexpr quint32 longest = 1 << 20;
    const QByteArray all = firstBytes(longest);
    const qsizetype end = all.indexOf('\0');
    return end < 0 ? all : all.left(end);
}

QList<qint64> TiffEntry::integers(quint32 most) const
{
    const QByteArray all = firstBytes(most);
    const int width = tiffTypeWidth(type);
    QList<qint64> numbers;
    // Unknown types have a width of 0 and end here, before the division. From here on, m_source
    // isn't null and the size is a multiple of the width.
    if (all.isEmpty())
        return numbers;
    numbers.reserve(all.size() / width);
    for (const char *p = all.constData(), *end = p + all.size(); p < end; p += width) {
        switch (TiffType(type)) {
        case TiffType::Short: numbers += readTiffNumber<quint16>(p, m_source->bigEndian); break;
        case TiffType::SShort: numbers += readTiffNumber<qint16>(p, m_source->bigEndian); break;
        case TiffType::Long:
        case TiffType::Ifd: numbers += readTiffNumber<quint32>(p, m_source->bigEndian); break;
        case TiffType::SLong: numbers += readTiffNumber<qint32>(p, m_source->bigEndian); break;
        case TiffType::SByte: numbers += qint8(*p); break;
        case TiffType::Byte:
        case TiffType::Ascii:
        case TiffType::Undefined: numbers += quint8(*p); break;
        // Fractions and floating-point types give an empty list; reals() handles them.
        default: return {};
        }
    }
    return numbers;
}

QList<TiffRational> TiffEntry::rationals(quint32 most) const
{
    QList<TiffRational> fractions;
    const bool isSigned = type == quint16(TiffType::SRational);
    if (!isSigned && type != quint16(TiffType::Rational))
        return fractions;
    const QByteArray all = firstBytes(most);
    for (const char *p = all.constData(), *end = p + all.size(); p < end; p += 8) {
        const quint32 n = readTiffNumber<quint32>(p, m_source->bigEndian);
        const quint32 d = readTiffNumber<quint32>(p + 4, m_source->bigEndian);
        // 0xFFFFFFFF is -1 in a signed fraction and 4294967295 in an unsigned one. Both fit into
        // the 64-bit members.
        fractions += isSigned ? TiffRational{qint32(n), qint32(d)} : TiffRational{n, d};
    }
    return fractions;
}

QList<double> TiffEntry::reals(quint32 most) const
{
    QList<double> numbers;
    // Fractions with a denominator of 0 become 0.0, so the numbers keep their positions in the
    // list.
    if (type == quint16(TiffType::Rational) || type == quint16(TiffType::SRational)) {
        for (const TiffRational &fraction : rationals(most))
            numbers += fraction.value();
    } else if (type == quint16(TiffType::Float) || type == quint16(TiffType::Double)) {
        const QByteArray all = firstBytes(most);
        const int width = tiffTypeWidth(type);
        for (const char *p = all.constData(), *end = p + all.size(); p < end; p += width)
            numbers += width == 4 ? double(readTiffNumber<float>(p, m_source->bigEndian))
                                  : readTiffNumber<double>(p, m_source->bigEndian);
    } else {
        for (const qint64 number : integers(most))
            numbers += double(number);
    }
    return numbers;
}

std::optional<qint64> TiffDirectory::integer(quint16 tag) const
{
    const QList<qint64> numbers = entry(tag).integers(1);
    return numbers.isEmpty() ? std::nullopt : std::optional(numbers.first());
}

Tiffer::Tiffer(QIODevice *device, qint64 base)
{
    TiffSource source{device, base, base, false};
    // Fewer than 8 bytes give an empty header, which makes the reader invalid. m_first then
    // remains 0, and directories() returns an empty list.
    const QByteArray header = readWithin(device, base, 8);
    m_valid = header.startsWith("II") || header.startsWith("MM");
    source.bigEndian = header.startsWith("MM");
    if (m_valid)
        m_first = readTiffNumber<quint32>(header.constData() + 4, source.bigEndian);
    m_source = std::make_shared<const TiffSource>(source);
}

// No first offset is known here, so directories() returns an empty list. Call directory() with an
// offset instead.
Tiffer::Tiffer(const TiffSource &source) : m_source(std::make_shared<const TiffSource>(source)), m_valid(true) {}

std::optional<TiffDirectory> Tiffer::directory(quint32 offset) const
{
    const bool bigEndian = m_source->bigEndian;
    const qint64 start = m_source->base + offset;
    const QByteArray counted = m_valid ? readWithin(m_source->device, start, 2) : QByteArray();
    if (counted.isEmpty())
        return std::nullopt;
    const int count = readTiffNumber<quint16>(counted.constData(), bigEndian);
    // The 16-bit count limits this to 65535 * 12 = 786420 bytes. A count of 0 is accepted and
    // gives a directory without entries.
    const QByteArray raw = count ? readWithin(m_source->device, start + 2, qint64(count) * 12) : QByteArray();
    if (count && raw.isEmpty())
        return std::nullopt;

    TiffDirectory directory;
    directory.offset = offset;
    for (int i = 0; i < count; ++i) {
        const char *p = raw.constData() + i * 12;
        TiffEntry entry;
        entry.tag = readTiffNumber<quint16>(p, bigEndian);
        entry.type = readTiffNumber<quint16>(p + 2, bigEndian);
        entry.count = readTiffNumber<quint32>(p + 4, bigEndian);
        entry.m_source = m_source;
        entry.m_field = QByteArray(p + 8, 4);
        // Values of up to 4 bytes are in the entry itself: with `start` at 8, those of the first
        // entry are at 8 + 2 + 8 = 18. For larger ones, the field holds an offset from
        // `valueBase`.
        entry.m_position = entry.size() <= 4 ? start + 2 + i * 12 + 8
                                             : m_source->valueBase + readTiffNumber<quint32>(p + 8, bigEndian);
        if (!directory.entries.contains(entry.tag))
            directory.entries.insert(entry.tag, entry);
    }
    // Some camera makers omit the link at the end of a maker note.
    directory.linkPosition = start + 2 + qint64(count) * 12;
    const QByteArray link = readWithin(m_source->device, directory.linkPosition, 4);
    directory.next = link.isEmpty() ? 0 : readTiffNumber<quint32>(link.constData(), bigEndian);
    return directory;
}

std::optional<TiffDirectory> Tiffer::subDirectory(const TiffDirectory &parent, quint16 tag) const
{
    const std::optional<qint64> offset = parent.integer(tag);
    // A directory that refers to itself is rejected, since a caller that descends recursively
    // would never finish. Of several offsets, only the first is used.
    if (!offset || *offset <= 0 || *offset > 0xFFFFFFFF || quint32(*offset) == parent.offset)
        return std::nullopt;
    return directory(quint32(*offset));
}

QList<TiffDirectory> Tiffer::directories() const
{
    QList<TiffDirectory> chain;
    QSet<quint32> seen;
    qint64 length = 0;
    for (quint32 offset = m_first; offset && !seen.contains(offset);) {
        seen += offset;
        const std::optional<TiffDirectory> found = directory(offset);
        if (!found)
            break;
        // If all directories together exceed the file, they overlap: a small file could claim billions of entries.
        length += found->linkPosition - m_source->base - offset;
        // A directory with 3 entries adds 2 + 3 * 12 = 38 bytes. `seen` stops exact repetitions,
        // but not directories that start a few bytes apart.
        if (length > m_source->device->size())
            break;
        chain += *found;
        offset = found->next;
    }
    return chain;
}
