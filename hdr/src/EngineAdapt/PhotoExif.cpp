#include "EngineAdapt/PhotoExif.h"

#include <QtEndian>

namespace {

/// Opens the file, and returns the position of the TIFF header: after other segments in a JPEG, otherwise at the start.
/// Fuji's raw files begin with the position of a JPEG.
qint64 openAtExif(QFile &file)
{
    if (!file.open(QIODevice::ReadOnly))
        return 0;
    constexpr int link = 84;
    const QByteArray head = file.read(link + 4);
    const qint64 jpeg = head.startsWith("FUJIFILMCCD-RAW") && head.size() == link + 4 ? qFromBigEndian<quint32>(head.constData() + link) : 0;
    if (!file.seek(jpeg) || file.read(2) != "\xff\xd8")
        return 0;
    for (qint64 position = jpeg + 2; file.seek(position);) {
        const QByteArray segment = file.read(10);
        if (segment.size() < 10 || uchar(segment[0]) != 0xff)
            return 0;
        if (uchar(segment[1]) == 0xe1 && segment.mid(4, 4).toUpper() == "EXIF")
            return position + 10;
        position += 2 + (uchar(segment[2]) << 8 | uchar(segment[3]));
    }
    return 0;
}

}

PhotoExif::PhotoExif(const QString &path)
    : file(path)
    , tiffer(&file, openAtExif(file))
    , main(tiffer.isValid() ? tiffer.directory(tiffer.firstOffset()) : std::nullopt)
{
}
