/*
 * Searches a block of Photoshop resources for one ID, and extracts the JPEG from the thumbnail
 * resource.
 */
#include "core/tools/PhotoshopResources.h"

#include <QtEndian>

QByteArray photoshopResource(const QByteArray &block, quint16 id)
{
    // Format: "8BIM", id, name with its length padded to an even size, length of the data, data padded likewise
    for (qint64 at = 0; at + 12 <= block.size() && QByteArrayView(block).sliced(at).startsWith("8BIM");) {
        const quint16 found = qFromBigEndian<quint16>(block.constData() + at + 4);
        // Includes the length byte: an empty name takes 2 bytes, one of 3 letters takes 4.
        const qint64 nameSize = (1 + quint8(block[at + 6]) + 1) & ~1;
        const qint64 data = at + 6 + nameSize + 4;
        if (data > block.size())
            break;
        const qint64 size = qFromBigEndian<quint32>(block.constData() + data - 4);
        // A length beyond the block ends the search, so truncated data is never returned in part.
        if (size > block.size() - data)
            break;
        if (found == id)
            return block.mid(data, size);
        at = data + ((size + 1) & ~1);
    }
    return {};
}

QByteArray photoshopThumbnail(const QByteArray &block)
{
    constexpr int headerSize = 28;
    constexpr quint32 jpegFormat = 1;
    const QByteArray resource = photoshopResource(block, ThumbnailResource);
    // The size check comes first, because it ensures that the 4 bytes of the format exist.
    if (resource.size() <= headerSize || qFromBigEndian<quint32>(resource.constData()) != jpegFormat)
        return {};
    const QByteArray jpeg = resource.mid(headerSize);
    return jpeg.startsWith("\xFF\xD8") ? jpeg : QByteArray();
}
