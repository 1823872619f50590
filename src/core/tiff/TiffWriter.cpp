/*
 * Collects entries by tag in little-endian form and turns them into bytes only when a stream is
 * requested. The map keeps the tags in ascending order, as TIFF demands. assemble() does the
 * layout: it places larger values and child directories first and the directory behind them, so
 * that every offset is known when it is written. toBlock() puts a header in front of the result,
 * while addTo() reads the existing directory with Tiffer, merges the entries and appends the
 * result to the file.
 */
#include "core/tiff/TiffWriter.h"

#include "core/tiff/Tiffer.h"

#include <QIODevice>
#include <QtEndian>

#include <algorithm>

namespace {

template <typename T>
void appendTiffNumber(QByteArray &bytes, T value, bool bigEndian = false)
{
    char raw[sizeof(T)];
    if (bigEndian)
        qToBigEndian(value, raw);
    else
        qToLittleEndian(value, raw);
    bytes.append(raw, sizeof(T));
}

template <typename T>
QByteArray packTiffNumbers(const QList<T> &values)
{
    QByteArray bytes;
    for (const T value : values)
        appendTiffNumber(bytes, value);
    return bytes;
}

/// A fraction consists of two numbers of 4 bytes, which are swapped separately.
int swapWidth(TiffType type)
{
    const int width = tiffTypeWidth(quint16(type));
    return type == TiffType::Rational || type == TiffType::SRational ? 4 : width;
}

// Converts in both directions, because swapping twice restores the original: setEntry() brings
// foreign values to little-endian with it, and assemble() brings stored values to the order of the
// output.
QByteArray inByteOrder(QByteArray bytes, TiffType type, bool bigEndian)
{
    const int width = swapWidth(type);
    if (bigEndian && width > 1) {
        for (char *p = bytes.data(), *end = p + bytes.size(); p + width <= end; p += width)
            std::reverse(p, p + width);
    }
    return bytes;
}

}

void TiffWriter::put(quint16 tag, TiffType type, qsizetype count, const QByteArray &bytes)
{
    m_entries.insert(tag, Entry{type, quint32(count), bytes, {}, {}});
}

void TiffWriter::setText(quint16 tag, const QByteArray &text, const QByteArray &behind)
{
    put(tag, TiffType::Ascii, text.size() + 1, text + '\0' + behind);
}

void TiffWriter::setBytes(quint16 tag, const QByteArray &bytes, TiffType type)
{
    // The count is in elements, so 8 bytes of type Short give 4. The lower bound avoids a division
    // by zero for unknown types. Wider values must be passed in little-endian order.
    put(tag, type, bytes.size() / std::max(1, tiffTypeWidth(quint16(type))), bytes);
}

void TiffWriter::setShorts(quint16 tag, const QList<quint16> &values)
{
    put(tag, TiffType::Short, values.size(), packTiffNumbers(values));
}

void TiffWriter::setLongs(quint16 tag, const QList<quint32> &values)
{
    put(tag, TiffType::Long, values.size(), packTiffNumbers(values));
}

void TiffWriter::setRationals(quint16 tag, const QList<TiffRational> &values)
{
    QByteArray bytes;
    for (const TiffRational &value : values) {
        // The cast keeps the low 32 bits, so -1 becomes 0xFFFFFFFF. That is the signed form too,
        // and lets setSRationals() change only the type afterwards.
        appendTiffNumber(bytes, quint32(value.numerator));
        appendTiffNumber(bytes, quint32(value.denominator));
    }
    put(tag, TiffType::Rational, values.size(), bytes);
}

void TiffWriter::setSRationals(quint16 tag, const QList<TiffRational> &values)
{
    setRationals(tag, values);
    m_entries[tag].type = TiffType::SRational;
}

void TiffWriter::setDirectories(quint16 tag, const QList<TiffWriter> &directories)
{
    m_entries.insert(tag, Entry{TiffType::Long, quint32(directories.size()), {}, directories, {}});
}

void TiffWriter::setBlock(quint16 offsetTag, quint16 lengthTag, const QByteArray &data)
{
    put(offsetTag, TiffType::Long, 1, data);
    // Makes assemble() write an offset even for data of 4 bytes or less, which would otherwise go
    // into the entry itself.
    m_entries[offsetTag].isBlock = true;
    setLongs(lengthTag, {quint32(data.size())});
}

void TiffWriter::setEntry(const TiffEntry &entry)
{
    const auto type = TiffType(entry.type);
    if (const QByteArray bytes = entry.bytes(); !bytes.isEmpty())
        put(entry.tag, type, entry.count, inByteOrder(bytes, type, entry.m_source->bigEndian));
}

/// Returns the values followed by the directory. `offset` is the position of the first byte, which must be even.
/// `directoryOffset` receives the position of the directory.
QByteArray TiffWriter::assemble(qint64 offset, quint32 next, bool bigEndian, qint64 &directoryOffset) const
{
    QByteArray values, directory;
    appendTiffNumber(directory, quint16(m_entries.size()), bigEndian);
    // Keeps all offsets even: `offset` is even, and each addition is padded, so the next position
    // is even again.
    const auto appendAligned = [&](const QByteArray &bytes) {
        const qint64 position = offset + values.size();
        values += bytes;
        if (values.size() % 2)
            values += '\0';
        return quint32(position);
    };
    for (auto it = m_entries.begin(); it != m_entries.end(); ++it) {
        const Entry &entry = it.value();
        appendTiffNumber(directory, it.key(), bigEndian);
        appendTiffNumber(directory, quint16(entry.type), bigEndian);
        appendTiffNumber(directory, entry.count, bigEndian);
        // These 4 bytes are already in the byte order of the old file and must not be swapped, so
        // addTo() has to assemble in that order.
        if (!entry.link.isEmpty()) {
            directory += entry.link;
            continue;
        }
        if (entry.isBlock) {
            appendTiffNumber(directory, appendAligned(entry.bytes), bigEndian);
            continue;
        }
        QByteArray bytes = inByteOrder(entry.bytes, entry.type, bigEndian);
        for (const TiffWriter &child : entry.directories) {
            qint64 childOffset = 0;
            // A child takes up an even number of bytes: its padded values plus 2 + 12 * n + 4 for
            // the directory. Its offset points to that directory, not to its first value.
            values += child.assemble(offset + values.size(), 0, bigEndian, childOffset);
            appendTiffNumber(bytes, quint32(childOffset), bigEndian);
        }
        // Up to 4 bytes go into the entry: one child offset fits, while three make 12 bytes that
        // are stored among the values.
        if (bytes.size() > 4)
            appendTiffNumber(directory, appendAligned(bytes), bigEndian);
        else
            directory += bytes.leftJustified(4, '\0');
    }
    appendTiffNumber(directory, next, bigEndian);
    directoryOffset = offset + values.size();
    return values + directory;
}

QByteArray TiffWriter::toBlock(bool bigEndian, const TiffWriter *next) const
{
    qint64 nextOffset = 0, offset = 0;
    // The second directory is placed first, right after the 8 bytes of the header, because its
    // offset must be known when this one is assembled.
    const QByteArray behind = next ? next->assemble(8, 0, bigEndian, nextOffset) : QByteArray();
    const QByteArray own = assemble(8 + behind.size(), quint32(nextOffset), bigEndian, offset);
    QByteArray block = bigEndian ? "MM" : "II";
    appendTiffNumber(block, quint16(42), bigEndian);
    appendTiffNumber(block, quint32(offset), bigEndian);
    return block + behind + own;
}

bool TiffWriter::addTo(QIODevice *tiff, int index) const
{
    const Tiffer reader(tiff);
    const QList<TiffDirectory> chain = reader.directories();
    if (index < 0 || index >= chain.size())
        return false;

    // The old values stay where they are: only the 4 bytes that refer to them are copied.
    TiffWriter all;
    for (const TiffEntry &entry : chain.at(index).entries)
        all.m_entries.insert(entry.tag, Entry{TiffType(entry.type), entry.count, {}, {}, entry.m_field});
    for (auto it = m_entries.begin(); it != m_entries.end(); ++it)
        all.m_entries.insert(it.key(), it.value());

    const bool bigEndian = reader.source().bigEndian;
    const qint64 end = tiff->size();
    qint64 offset = 0;
    // If the file ends at 1001, one NUL is added and the directory is assembled for 1002. The link
    // to the following directory is carried over, so the rest of the chain isn't lost.
    const QByteArray added = QByteArray(end % 2, '\0')
        + all.assemble(end + end % 2, chain.at(index).next, bigEndian, offset);
    // The directory lies behind all its values, so this check covers their offsets too.
    if (offset > 0xFFFFFFFF || !tiff->seek(end) || tiff->write(added) != added.size())
        return false;
    QByteArray link;
    appendTiffNumber(link, quint32(offset), bigEndian);
    // The header holds the offset of the first directory at byte 4; the others are linked from
    // their predecessor.
    return tiff->seek(index ? chain.at(index - 1).linkPosition : 4) && tiff->write(link) == link.size();
}
