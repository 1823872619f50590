#include "EngineAdapt/HDRImageWriter.h"

#include "EngineAdapt/ImageConversion.h"
#include "EngineAdapt/PhotoExif.h"
#include "base/HDRException.h"
#include "base/ProgressDelegate.h"
#include "core/files/SafeFile.h"
#include "core/tiff/TiffWriter.h"
#include "core/values/ShownTexts.h"

#include <QBuffer>
#include <QColorSpace>
#include <QDataStream>
#include <QFileInfo>
#include <QImageWriter>

#include <algorithm>
#include <array>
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

/// Converts a row to the format of the file. 8-bit samples become the high bytes of 16-bit samples.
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

/// True if a tag of the photo's main directory also applies to an image that was made from the photo. The name of the
/// photo's software doesn't: Glintmark Pro would treat the image as its own, and replace it.
bool isCopiedMainTag(quint16 tag)
{
    constexpr std::array<quint16, 9> tags = {
        270, 271, 272, // description, camera
        282, 283, 296, // resolution
        306, 315, 33432, // time, artist, copyright
    };
    return std::ranges::find(tags, tag) != tags.end();
}

/// The same for the EXIF directory, where only a few tags don't apply.
bool isCopiedExifTag(quint16 tag)
{
    constexpr std::array<quint16, 10> others = {
        37121, 37122, 41730, // how the samples are stored in the file
        37500, // the maker note, whose offsets are only valid in the photo's file
        40961, 42240, // colour space, gamma
        40962, 40963, // size
        40964, 40965, // sound, interoperability
    };
    constexpr quint16 first = 33434, last = 42240; // tags outside this range are private to other programs
    return tag >= first && tag <= last && std::ranges::find(others, tag) == others.end();
}

/// Returns the metadata of the photo that describe the shot. Even if its file can't be read, they contain the time and
/// the camera's make, so that catalogs sort the image correctly.
TiffWriter shootingData(const HDRImage &image)
{
    constexpr quint16 exifDirectory = 34665, gpsDirectory = 34853;
    TiffWriter main, exif, gps;
    if (image.dateTimeValue().isValid()) {
        const QByteArray time = image.dateTimeValue().toString(QStringLiteral("yyyy:MM:dd HH:mm:ss")).toLatin1();
        main.setText(306, time);
        exif.setText(36867, time); // the time of the shot
        exif.setText(36868, time);
    }
    if (!image.exifMake().isEmpty())
        main.setText(271, image.exifMake().toLatin1());

    const PhotoExif photo(image.getFilePath());
    if (photo.main) {
        qint64 room = 65000; // the space in a JPEG file
        const auto take = [&room](const std::optional<TiffDirectory> &from, TiffWriter &to, auto isWanted) {
            if (!from)
                return;
            for (const TiffEntry &entry : from->entries) {
                const qint64 size = entry.size() + 13; // including the entry itself and the padding of its values
                if (isWanted(entry.tag) && size <= room) {
                    to.setEntry(entry);
                    room -= size;
                }
            }
        };
        take(photo.main, main, isCopiedMainTag);
        take(photo.tiffer.subDirectory(*photo.main, exifDirectory), exif, isCopiedExifTag);
        take(photo.tiffer.subDirectory(*photo.main, gpsDirectory), gps, [](quint16) { return true; });
    }
    if (!exif.isEmpty())
        main.setDirectories(exifDirectory, {exif});
    if (!gps.isEmpty())
        main.setDirectories(gpsDirectory, {gps});
    return main;
}

/// Returns the EXIF segment of a JPEG file, which must follow the first marker.
QByteArray exifSegment(const HDRImage &image)
{
    const TiffWriter directory = shootingData(image);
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
    constexpr quint16 colourProfile = 34675;
    TiffWriter directory = shootingData(image);
    directory.setBytes(colourProfile, QColorSpace(QColorSpace::SRgb).iccProfile());
    directory.addTo(&file); // if this fails, commit() fails, too
}

}

bool HDRImageWriter::isTiff(const QString &path)
{
    const QString suffix = QFileInfo(path).suffix().toLower();
    return suffix == QLatin1String("tif") || suffix == QLatin1String("tiff");
}

void HDRImageWriter::write(const HDRImage &image, const QString &path, ProgressDelegate *delegate) const
{
    if (image.isNull())
        throw HDRException(QObject::tr("Null Image"));
    if (isTiff(path) && m_bps != 8 && m_bps != 16)
        throw InvalidArgumentException(QStringLiteral("bps is not 8 or 16"));
    SafeFile file(path);
    if (!file.open())
        throw IOException(QObject::tr("Open file failed") + u'\n' + labelled(path, file.problem()));
    if (isTiff(path)) {
        writeTiff(image, m_bps, file, delegate);
    } else {
        const QByteArray suffix = QFileInfo(path).suffix().toLower().toLatin1();
        const bool isJpeg = suffix == "jpe" || suffix == "jif"; // suffixes that Qt doesn't know
        QBuffer encoded;
        QImageWriter writer(&encoded, isJpeg ? "jpg" : suffix);
        if (suffix != "png") // PNG is lossless, and a quality would only make its files larger
            writer.setQuality(m_quality);
        QImage picture = toPreview(image, delegate).toQImage();
        picture.setColorSpace(QColorSpace::SRgb);
        if (!writer.write(picture))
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
