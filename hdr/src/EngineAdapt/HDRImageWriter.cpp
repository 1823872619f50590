#include "EngineAdapt/HDRImageWriter.h"

#include "EngineAdapt/ImageConversion.h"
#include "base/HDRException.h"
#include "base/ProgressDelegate.h"
#include "core/files/SafeFile.h"
#include "core/tiff/TiffWriter.h"

#include <QBuffer>
#include <QDataStream>
#include <QFileInfo>
#include <QImageWriter>

#include <limits>

namespace {

constexpr quint32 tiffBitsOffset = 292;
constexpr quint32 tiffPixelsOffset = 300;

QByteArray tiffHeader(int width, int height, int bps)
{
    enum : quint16 { Short = 3, Long = 4 };
    struct Entry
    {
        quint16 tag;
        quint16 type;
        quint32 count;
        quint32 value;
    };
    const quint32 byteCount = quint32(quint64(width) * quint64(height) * 3 * quint64(bps) / 8);
    const std::array entries = {
        Entry{254, Long, 1, 0},
        Entry{256, Long, 1, quint32(width)},
        Entry{257, Long, 1, quint32(height)},
        Entry{258, Short, 3, tiffBitsOffset},
        Entry{259, Short, 1, 1}, // not compressed
        Entry{262, Short, 1, 2}, // RGB
        Entry{273, Long, 1, tiffPixelsOffset},
        Entry{277, Short, 1, 3},
        Entry{278, Long, 1, quint32(height)},
        Entry{279, Long, 1, byteCount},
    };
    QByteArray header;
    QDataStream stream(&header, QIODevice::WriteOnly);
    stream.setByteOrder(QDataStream::LittleEndian);
    stream.writeRawData("II", 2);
    stream << quint16(42) << quint32(10) << quint16(0) << quint16(entries.size());
    for (const Entry &entry : entries)
        stream << entry.tag << entry.type << entry.count << entry.value;
    header.resize(tiffBitsOffset, '\0');
    stream.device()->seek(tiffBitsOffset);
    for (int i = 0; i < 4; ++i)
        stream << quint16(bps);
    return header;
}

/// A row as the file has it; samples of 8 bits become the high bytes of 16.
void tiffRow(const HDRImage &image, int y, int bps, QByteArray &row)
{
    const uchar *source = image.constScanLine(y);
    const qsizetype samples = qsizetype(image.width()) * 3;
    const int sourceBytes = image.isHDRImage() ? 2 : 1;
    row.resize(samples * bps / 8);
    if (sourceBytes == bps / 8) {
        std::copy_n(source, row.size(), row.begin());
        return;
    }
    row.fill('\0');
    for (qsizetype i = 0; i < samples; ++i)
        row[bps == 16 ? 2 * i + 1 : i] = char(source[sourceBytes * i + sourceBytes - 1]);
}

/// When and with whose camera the photo was taken, so that it keeps its place among others. JPEG wants it behind the first
/// marker.
QByteArray exifSegment(const HDRImage &image)
{
    TiffWriter directory;
    if (image.dateTimeValue().isValid()) {
        const QByteArray time = image.dateTimeValue().toString(QStringLiteral("yyyy:MM:dd HH:mm:ss")).toLatin1();
        TiffWriter exif;
        exif.setText(36867, time); // the shot
        exif.setText(36868, time);
        directory.setText(306, time);
        directory.setDirectories(34665, {exif});
    }
    if (!image.exifMake().isEmpty())
        directory.setText(271, image.exifMake().toLatin1());
    if (directory.isEmpty())
        return {};
    const QByteArray block = QByteArrayLiteral("Exif\0\0") + directory.toBlock();
    QByteArray segment;
    QDataStream stream(&segment, QIODevice::WriteOnly);
    stream << quint16(0xFFE1) << quint16(block.size() + 2);
    return segment + block;
}

void writeTiff(const HDRImage &image, int bps, QIODevice &file, const ProgressDelegate *delegate)
{
    if (quint64(image.width()) * quint64(image.height()) * 3 * quint64(bps) / 8 > std::numeric_limits<quint32>::max() - tiffPixelsOffset)
        throw IOException(QObject::tr("The picture is too large for a TIFF file."));
    file.write(tiffHeader(image.width(), image.height(), bps));
    QByteArray row;
    for (int y = 0; y < image.height(); ++y) {
        if (delegate && y % 16 == 0)
            delegate->throwIfCancelled();
        tiffRow(image, y, bps, row);
        file.write(row);
    }
}

}

void HDRImageWriter::write(const HDRImage &image, const QString &path, ProgressDelegate *delegate) const
{
    if (image.isNull())
        throw HDRException(QObject::tr("Null Image"));
    const QByteArray suffix = QFileInfo(path).suffix().toLower().toLatin1();
    const bool isTiff = suffix == "tif" || suffix == "tiff";
    if (isTiff && m_bps != 8 && m_bps != 16)
        throw InvalidArgumentException(QStringLiteral("bps is not 8 or 16"));
    SafeFile file(path);
    if (!file.open())
        throw IOException(QObject::tr("Open file failed") + u'\n' + path + QStringLiteral(": ") + file.problem());
    if (isTiff) {
        writeTiff(image, m_bps, file, delegate);
    } else {
        const bool isJpeg = suffix == "jpe" || suffix == "jif"; // names that Qt doesn't know
        QBuffer encoded;
        QImageWriter writer(&encoded, isJpeg ? "jpg" : suffix);
        if (suffix != "png") // loses nothing: to it, quality means large files
            writer.setQuality(m_quality);
        if (!writer.write(toPreview(image, delegate).toQImage()))
            throw IOException(writer.errorString());
        QByteArray bytes = encoded.data();
        if (bytes.startsWith("\xFF\xD8"))
            bytes.insert(2, exifSegment(image));
        file.write(bytes);
    }
    if (delegate)
        delegate->throwIfCancelled();
    if (!file.commit())
        throw IOException(file.problem());
}
