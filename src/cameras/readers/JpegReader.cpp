#include "cameras/readers/JpegReader.h"

#include "cameras/JpegHeader.h"
#include "cameras/ReducedJpeg.h"
#include "color/profiles/WorkingProfiles.h"
#include "core/settings/Preferences.h"
#include "core/tiff/NotedColors.h"
#include "core/tools/PhotoshopResources.h"
#include "metadata/ExifList.h"

#include <QBuffer>
#include <QFileInfo>

bool JpegReader::learn(ExifList &facts)
{
    const std::unique_ptr<QIODevice> file = openFile();
    if (!file) {
        m_problem = QObject::tr("The file can't be opened.");
        return false;
    }
    const std::optional<JpegHeader> header = JpegHeader::read(*file);
    if (!header || header->components == 0) {
        m_problem = QObject::tr("The file isn't a JPEG, or it is damaged.");
        return false;
    }
    if (header->components != 1 && header->components != 3) {
        m_problem = QObject::tr("JPEG files with %1 color channels aren't supported.").arg(header->components);
        return false;
    }
    if (!takeSize(header->width, header->height, facts))
        return false;
    if (header->scanPosition > 0)
        m_pixelParts = {{header->scanPosition, file->size() - header->scanPosition}};
    xmpPacket = header->xmp;
    takeProfile(header->profile);

    m_iptc = photoshopResource(header->photoshop, IptcResource);
    m_exifPosition = header->exifPosition;
    if (m_exifPosition) {
        const Tiffer exif(file.get(), m_exifPosition);
        const QList<TiffDirectory> directories = exif.directories();
        if (!directories.isEmpty())
            m_isAdobeRgb = isNotedAsAdobeRgb(exif, directories[0]);
        if (directories.size() > 1) {
            constexpr quint16 thumbnailOffset = 513, thumbnailLength = 514;
            m_thumbOffset = directories[1].integer(thumbnailOffset).value_or(0);
            m_thumbLength = directories[1].integer(thumbnailLength).value_or(0);
            if (m_thumbOffset)
                m_thumbOffset += m_exifPosition;
        }
    }
    return true;
}

void JpegReader::completeMetadata(ExifList &list) const
{
    list.parseIPTC(m_iptc);
}

/// True if the thumbnail has the picture's proportions. Cameras may add black bars to make thumbnails 4:3.
bool JpegReader::hasShapeOfPicture(QByteArray &thumbnail) const
{
    QBuffer device(&thumbnail);
    const std::optional<JpegHeader> header = device.open(QIODevice::ReadOnly) ? JpegHeader::read(device) : std::nullopt;
    if (!header || header->height == 0 || rawHeight == 0)
        return false;
    constexpr double tolerance = 0.03; // as thumbnails have whole pixels
    const double difference = double(header->width) * rawHeight / (double(header->height) * rawWidth);
    return difference > 1 - tolerance && difference < 1 + tolerance;
}

bool JpegReader::extractStoredThumb(QByteArray &jpeg) const
{
    if (RenderedReader::extractJpegThumb(jpeg) && hasShapeOfPicture(jpeg))
        return true;
    const std::unique_ptr<QIODevice> file = openFile();
    const std::optional<JpegHeader> header = file ? JpegHeader::read(*file) : std::nullopt;
    jpeg = header ? photoshopThumbnail(header->photoshop) : QByteArray();
    return !jpeg.isEmpty();
}

bool JpegReader::extractJpegThumb(QByteArray &jpeg) const
{
    constexpr int side = 255;
    if (extractStoredThumb(jpeg))
        return true;
    if (const std::unique_ptr<QIODevice> file = openFile())
        jpeg = reducedJpeg(file->readAll(), side);
    return !jpeg.isEmpty();
}

BString JpegReader::fileType() const
{
    return QObject::tr("JPEG");
}

BString JpegReader::defaultProfile() const
{
    // Cameras begin the names of files in Adobe RGB with an underscore.
    if (m_isAdobeRgb.value_or(QFileInfo(m_fileName).fileName().startsWith(u'_')))
        return workingProfiles()[0].file;
    return Preferences::current()->defaultJpegProfile;
}
