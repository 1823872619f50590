#include "cameras/JpegHeader.h"

#include <QIODevice>
#include <QMap>
#include <QtEndian>

namespace {

enum Marker : quint8 { StartOfScan = 0xDA, EndOfImage = 0xD9, App1 = 0xE1, App2 = 0xE2, App13 = 0xED };

bool hasLength(quint8 marker)
{
    return marker != 0x01 && (marker < 0xD0 || marker > 0xD8);
}

bool startsFrame(quint8 marker)
{
    return marker >= 0xC0 && marker <= 0xCF && marker != 0xC4 && marker != 0xC8 && marker != 0xCC;
}

/// A profile that is too long for one segment is stored in numbered pieces, in any order.
class ProfilePieces
{
public:
    void add(const QByteArray &segment)
    {
        const int number = quint8(segment[12]), count = quint8(segment[13]);
        m_damaged |= number == 0 || number > count || m_pieces.contains(number) || (m_count && count != m_count);
        m_count = count;
        m_pieces.insert(number, segment.mid(14));
    }
    QByteArray whole() const
    {
        return m_damaged || m_pieces.size() != m_count ? QByteArray() : m_pieces.values().join();
    }

private:
    QMap<int, QByteArray> m_pieces;
    int m_count = 0;
    bool m_damaged = false;
};

}

std::optional<JpegHeader> JpegHeader::read(QIODevice &device, qint64 start)
{
    JpegHeader header;
    ProfilePieces profile;
    if (!device.seek(start) || device.read(2) != "\xFF\xD8")
        return std::nullopt;
    for (char byte = 0; device.getChar(&byte);) {
        if (quint8(byte) != 0xFF)
            continue; // stray bytes between segments
        while (quint8(byte) == 0xFF && device.getChar(&byte)) {}
        const quint8 marker = quint8(byte);
        if (marker == StartOfScan)
            header.scanPosition = device.pos();
        if (marker == StartOfScan || marker == EndOfImage)
            break;
        if (marker == 0 || marker == 0xFF || !hasLength(marker))
            continue;
        const QByteArray lengthBytes = device.read(2);
        const int length = lengthBytes.size() == 2 ? qFromBigEndian<quint16>(lengthBytes.constData()) - 2 : -1;
        if (length < 0)
            break;
        const qint64 position = device.pos();
        if (marker == App1 || marker == App2 || marker == App13 || startsFrame(marker)) {
            const QByteArray data = device.read(length);
            if (data.size() < length)
                break;
            if (startsFrame(marker) && length >= 6) {
                header.height = qFromBigEndian<quint16>(data.constData() + 1);
                header.width = qFromBigEndian<quint16>(data.constData() + 3);
                header.components = quint8(data[5]);
            } else if (marker == App1 && data.first(qMin(length, 4)).toUpper() == "EXIF" && length > 6) {
                if (!header.exifPosition)
                    header.exifPosition = position + 6;
            } else if (static constexpr QByteArrayView xmpName("http://ns.adobe.com/xap/1.0/\0", 29);
                       marker == App1 && data.startsWith(xmpName)) {
                // Some programs write an extra byte between name and packet
                const qsizetype begin = xmpName.size() + (length > xmpName.size() && data[xmpName.size()] == 0);
                if (header.xmp.isEmpty())
                    header.xmp = data.mid(begin);
            } else if (marker == App2 && length > 14 && data.startsWith(QByteArrayView("ICC_PROFILE\0", 12))) {
                profile.add(data);
            } else if (static constexpr QByteArrayView photoshopName("Photoshop 3.0\0", 14);
                       marker == App13 && data.startsWith(photoshopName)) {
                header.photoshop += data.mid(photoshopName.size());
            }
        } else if (!device.seek(position + length)) {
            break;
        }
    }
    header.profile = profile.whole();
    return header;
}
