#include "core/tiff/TiffChecks.h"

#include "core/files/FileUtils.h"
#include "core/tiff/tif_qt.h"

#include <QSet>
#include <QtEndian>

template <typename T>
static T numberAt(const uchar *bytes, bool bigEndian)
{
    return bigEndian ? qFromBigEndian<T>(bytes) : qFromLittleEndian<T>(bytes);
}

bool validateTIFFDirectory(const uchar *buffer, qsizetype length, qsizetype start, bool bigEndian)
{
    // The buffer is a part of a file, so a directory that ends exactly with the buffer was truncated.
    if (start < 0 || start + 2 >= length)
        return false;
    const int count = numberAt<quint16>(buffer + start, bigEndian);
    if (start + 2 + qsizetype(count) * 12 + 4 >= length)
        return false;
    for (int i = 0; i < count; ++i) {
        const int type = numberAt<quint16>(buffer + start + 2 + i * 12 + 2, bigEndian);
        if (type < 1 || type > 12)
            return false;
    }
    return true;
}

bool validateTIFF(const uchar *buffer, qsizetype length)
{
    if (length <= 11)
        return false;
    const bool bigEndian = buffer[0] == 'M';
    QSet<quint32> seen;
    for (quint32 offset = numberAt<quint32>(buffer + 4, bigEndian); offset;) {
        if (seen.contains(offset) || !validateTIFFDirectory(buffer, length, offset, bigEndian))
            return false;
        seen += offset;
        const int count = numberAt<quint16>(buffer + offset, bigEndian);
        offset = numberAt<quint32>(buffer + offset + 2 + qsizetype(count) * 12, bigEndian);
    }
    return true;
}

std::unique_ptr<QFile> openHandleTiff(const BString &path)
{
    auto file = std::make_unique<QFile>(path);
    if (!openRegularFile(*file, QIODevice::ReadOnly | QIODevice::Unbuffered))
        return nullptr;
    if (TIFF *tiff = openTiffOver(*file, path.local8Bit(), "rm")) {
        TIFFClose(tiff);
        file->seek(0);
        return file;
    }
    file->seek(0);
    if (file->read(2) != "\xFF\xD8")
        return nullptr;
    for (;;) {
        const qint64 marker = file->pos();
        const QByteArray head = file->read(4);
        if (head.size() < 4 || head.at(0) != '\xFF')
            return nullptr;
        if (head.at(1) == '\xE1' && file->read(6).toUpper().startsWith("EXIF"))
            return file;
        if (!file->seek(marker + 2 + qFromBigEndian<quint16>(head.constData() + 2)))
            return nullptr;
    }
}

std::FILE *unifopen(const BString &path)
{
    return std::fopen(path.toUtf8().constData(), "rb");
}
