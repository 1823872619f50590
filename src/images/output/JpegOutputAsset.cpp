#include "images/output/JpegOutputAsset.h"

#include "core/image/files/JpegStreams.h"
#include "images/output/OutputMetadata.h"
#include "metadata/write/JpegMarkers.h"
#include "metadata/write/ProgramName.h"

#include <QFile>

JpegOutputAsset::JpegOutputAsset(const BaseAssetPtr &parent) : OutputAsset(parent) {}

JpegOutputAsset::~JpegOutputAsset() = default;

/// Returns the EXIF block. If it is too long, omits texts of unlimited length, and if necessary the camera's data.
static QByteArray exifBlock(const OutputMetadata &metadata)
{
    constexpr quint16 caption = 270, copyright = 33432, exif = 34665;
    TiffWriter directory = metadata.directory;
    for (const quint16 entry : {caption, copyright, exif})
        if (directory.toBlock(true).size() > mostExifBytes)
            directory.remove(entry);
    const QByteArray block = directory.toBlock(true);
    return block.size() > mostExifBytes ? QByteArray() : block;
}

bool JpegOutputAsset::setupOutput(QSize size)
{
    const OutputMetadata metadata(*this, size, OutputMetadata::Jpeg);
    const QByteArray exif = metadata.fields ? exifBlock(metadata) : QByteArray();
    const QByteArray photoshop = metadata.iptc.mid(14); // without its signature
    m_jpeg = std::make_unique<JpegWriter>();
    m_encoded.init(m_jpeg->jpeg());
    return m_jpeg->start(size.width(), size.height(), 3, quality, exif.isEmpty()) && write_exif_profile(*m_jpeg, exif)
        && write_xmp_profile(*m_jpeg, metadata.xmp) && write_icc_profile(*m_jpeg, metadata.profile)
        && write_iptc_profile(*m_jpeg, photoshop);
}

bool JpegOutputAsset::outputScanline(const uchar *row) { return m_jpeg->writeRow(row); }

bool JpegOutputAsset::cleanupOutput()
{
    const bool finished = m_jpeg->finish();
    m_jpeg.reset();
    return finished;
}

void JpegOutputAsset::abandonOutput()
{
    if (m_jpeg && !m_jpeg->problem().isEmpty())
        qWarning().noquote() << "A picture can't be encoded:" << m_jpeg->problem();
    m_jpeg.reset();
    m_encoded.destroy();
}

QByteArray JpegOutputAsset::data()
{
    QByteArray bytes(size(), Qt::Uninitialized);
    m_encoded.serializeData(reinterpret_cast<unsigned char *>(bytes.data()));
    return bytes;
}

bool JpegOutputAsset::writeOutput(QFile &file)
{
    const bool isWritten = m_encoded.writeOutput(file) == size();
    noteSize(file);
    return isWritten;
}
