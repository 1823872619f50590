#include "metadata/write/JpegMarkers.h"

#include "core/image/files/JpegStreams.h"

#include <QDebug>

static constexpr int app1 = 0xE1, app2 = 0xE2, app13 = 0xED;
static constexpr int mostBytesOfPiece = 65486;

bool write_exif_profile(JpegWriter &jpeg, const QByteArray &tiff)
{
    return tiff.isEmpty() || jpeg.writeSegment(app1, QByteArray("Exif\0\0", 6) + tiff);
}

bool write_xmp_profile(JpegWriter &jpeg, const QByteArray &packet)
{
    static const QByteArray signature("http://ns.adobe.com/xap/1.0/\0", 29);
    if (packet.isEmpty())
        return true;
    if (packet.size() > mostXmpBytes) {
        qDebug("XMP packet is too large for one JPEG marker. No data written");
        return true;
    }
    return jpeg.writeSegment(app1, signature + packet);
}

bool write_icc_profile(JpegWriter &jpeg, const QByteArray &profile)
{
    const qsizetype count = (profile.size() + mostBytesOfPiece - 1) / mostBytesOfPiece;
    for (qsizetype piece = 0; piece < count; ++piece) {
        const QByteArray header = QByteArray("ICC_PROFILE\0", 12) + char(piece + 1) + char(count);
        if (!jpeg.writeSegment(app2, header + profile.mid(piece * mostBytesOfPiece, mostBytesOfPiece)))
            return false;
    }
    return true;
}

bool write_iptc_profile(JpegWriter &jpeg, const QByteArray &resources)
{
    for (qsizetype at = 0; at < resources.size(); at += mostBytesOfPiece)
        if (!jpeg.writeSegment(app13, QByteArray("Photoshop 3.0\0", 14) + resources.mid(at, mostBytesOfPiece)))
            return false;
    return true;
}
