#include "cameras/readers/TiffReader.h"

#include "cameras/readers/TiffThumbnail.h"
#include "core/files/FileUtils.h"
#include "core/settings/Preferences.h"
#include "core/tiff/Tiffer.h"
#include "core/tools/PhotoshopResources.h"
#include "metadata/ExifList.h"

#include <tiffio.h>

static std::optional<TiffDirectory> mainDirectory(QIODevice *file)
{
    const Tiffer tiffer(file);
    return tiffer.isValid() ? tiffer.directory(tiffer.firstOffset()) : std::nullopt;
}

/// Returns why the pixels can't be read. Empty if they can.
static QString unreadable(const TiffDirectory &directory)
{
    const auto number = [&](quint16 tag, qint64 absent) { return directory.integer(tag).value_or(absent); };
    const qint64 compression = number(TIFFTAG_COMPRESSION, COMPRESSION_NONE);
    const qint64 bits = number(TIFFTAG_BITSPERSAMPLE, 1);
    const qint64 channels = number(TIFFTAG_SAMPLESPERPIXEL, 1);
    if (compression < 0 || compression > 65535 || !TIFFIsCODECConfigured(uint16_t(compression)))
        return QObject::tr("TIFF files with compression %1 aren't supported.").arg(compression);
    if ((bits != 8 && bits != 16) || number(TIFFTAG_SAMPLEFORMAT, SAMPLEFORMAT_UINT) != SAMPLEFORMAT_UINT)
        return QObject::tr("Only TIFF files with 8 or 16 bits per channel are supported; this one has %1.").arg(bits);
    if (channels < 3 || channels > 64 || number(TIFFTAG_PHOTOMETRIC, PHOTOMETRIC_RGB) != PHOTOMETRIC_RGB)
        return QObject::tr("Only TIFF files with three channels (red, green and blue) are supported.");
    if (directory.contains(TIFFTAG_TILEWIDTH) || directory.contains(TIFFTAG_TILEOFFSETS))
        return QObject::tr("Tiled TIFF files aren't supported.");
    return {};
}

/// True if a file that may be truncated has anything to show. Compressed strips have to be complete for that.
static bool holdsPixels(const TiffDirectory &directory, qint64 fileSize)
{
    const qint64 offset = directory.integer(TIFFTAG_STRIPOFFSETS).value_or(fileSize), size = directory.integer(TIFFTAG_STRIPBYTECOUNTS).value_or(1);
    const bool isPlain = directory.integer(TIFFTAG_COMPRESSION).value_or(COMPRESSION_NONE) == COMPRESSION_NONE;
    return offset > 0 && size > 0 && offset + (isPlain ? 1 : size) <= fileSize;
}

/// Opens files of any size, as they are read in parts.
std::unique_ptr<QIODevice> TiffReader::openFile() const
{
    auto file = std::make_unique<QFile>(m_fileName);
    return openRegularFile(*file) ? std::move(file) : nullptr;
}

bool TiffReader::learn(ExifList &facts)
{
    const std::unique_ptr<QIODevice> file = openFile();
    if (!file) {
        m_problem = QObject::tr("The file can't be opened.");
        return false;
    }
    const std::optional<TiffDirectory> directory = mainDirectory(file.get());
    if (!directory || !directory->integer(TIFFTAG_IMAGEWIDTH) || !directory->integer(TIFFTAG_IMAGELENGTH)) {
        const QByteArray start = file->seek(0) ? file->read(4) : QByteArray();
        const bool isBig = start == QByteArrayView("II+\0", 4) || start == QByteArrayView("MM\0+", 4);
        m_problem = isBig ? QObject::tr("%1 is not supported").arg(QStringLiteral("BigTIFF")) : QObject::tr("The file isn't a TIFF, or it is damaged.");
        return false;
    }
    m_problem = unreadable(*directory);
    if (m_problem.isEmpty() && !holdsPixels(*directory, file->size()))
        m_problem = QObject::tr("The file is damaged: it ends before the end of the image.");
    if (!m_problem.isEmpty()
        || !takeSize(*directory->integer(TIFFTAG_IMAGEWIDTH), *directory->integer(TIFFTAG_IMAGELENGTH), facts))
        return false;
    const QList<qint64> strips = directory->entry(TIFFTAG_STRIPOFFSETS).integers(), sizes = directory->entry(TIFFTAG_STRIPBYTECOUNTS).integers();
    m_pixelParts.clear();
    for (qsizetype i = 0; i < strips.size(); ++i)
        m_pixelParts.push_back({strips[i], sizes.value(i, file->size() - strips[i])});
    m_bitDepth = int(directory->integer(TIFFTAG_BITSPERSAMPLE).value_or(8));
    xmpPacket = directory->entry(TIFFTAG_XMLPACKET).bytes();
    takeProfile(directory->entry(TIFFTAG_ICCPROFILE).bytes());
    return true;
}

bool TiffReader::extractStoredThumb(QByteArray &jpeg) const
{
    const std::unique_ptr<QIODevice> file = openFile();
    const std::optional<TiffDirectory> directory = file ? mainDirectory(file.get()) : std::nullopt;
    jpeg = directory ? photoshopThumbnail(directory->entry(TIFFTAG_PHOTOSHOP).bytes()) : QByteArray();
    return !jpeg.isEmpty();
}

bool TiffReader::extractJpegThumb(QByteArray &jpeg) const
{
    if (extractStoredThumb(jpeg))
        return true;
    if (const std::unique_ptr<QIODevice> file = openFile())
        jpeg = tiffThumbnail(*file, m_profileData);
    return !jpeg.isEmpty();
}

BString TiffReader::fileType() const
{
    return QObject::tr("TIFF");
}

BString TiffReader::defaultProfile() const
{
    return Preferences::current()->defaultTiffProfile;
}
