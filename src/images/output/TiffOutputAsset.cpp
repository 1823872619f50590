#include "images/output/TiffOutputAsset.h"

#include "core/files/SafeFile.h"
#include "core/tiff/tif_qt.h"
#include "images/output/OutputMetadata.h"
#include "metadata/write/ProgramName.h"
#include "tasks/scheduler/ResourceManager.h"

TiffOutputAsset::TiffOutputAsset(const BaseAssetPtr &parent) : OutputAsset(parent) {}

TiffOutputAsset::~TiffOutputAsset() { closeStream(); }

TMResource *TiffOutputAsset::resource() const { return ResourceManager::io(); }

/// Returns the tags that this class adds itself, because libtiff can't write EXIF data with exact fractions.
static TiffWriter tagsOf(const OutputMetadata &metadata)
{
    constexpr quint16 xmp = 700, iptc = 33723, profile = 34675;
    constexpr int beforeIptcRecords = 26;
    TiffWriter directory = metadata.directory;
    if (!metadata.profile.isEmpty())
        directory.setBytes(profile, metadata.profile);
    if (!metadata.xmp.isEmpty())
        directory.setBytes(xmp, metadata.xmp + (metadata.xmp.size() % 2 ? " " : ""), TiffType::Byte);
    if (!metadata.iptc.isEmpty()) {
        // In units of 32 bits, as other programs expect it, with zeros at the end
        const qsizetype size = ((metadata.iptc.size() + 3) / 4 + 3) * 4;
        directory.setBytes(iptc, metadata.iptc.mid(beforeIptcRecords).leftJustified(size, '\0'), TiffType::Long);
    }
    return directory;
}

bool TiffOutputAsset::setupOutput(QSize size)
{
    m_metadata = std::make_unique<OutputMetadata>(*this, size, OutputMetadata::Tiff);
    chooseFileName();
    m_file = std::make_unique<SafeFile>(fileName);
    if (!m_file->open()) {
        qWarning().noquote() << QStringLiteral("Couldn't open file for writing \"%1\": %2").arg(fileName, m_file->problem());
        return false;
    }
    m_stream = openTiffOver(*m_file, QFile::encodeName(fileName).constData(), "w+l");
    if (!m_stream)
        return false;
    m_nextRow = 0;
    TIFFSetField(m_stream, TIFFTAG_IMAGEWIDTH, quint32(size.width()));
    TIFFSetField(m_stream, TIFFTAG_IMAGELENGTH, quint32(size.height()));
    TIFFSetField(m_stream, TIFFTAG_BITSPERSAMPLE, sixteenBit ? 16 : 8);
    TIFFSetField(m_stream, TIFFTAG_SAMPLESPERPIXEL, 3);
    TIFFSetField(m_stream, TIFFTAG_PLANARCONFIG, PLANARCONFIG_CONTIG);
    TIFFSetField(m_stream, TIFFTAG_PHOTOMETRIC, PHOTOMETRIC_RGB);
    TIFFSetField(m_stream, TIFFTAG_COMPRESSION, COMPRESSION_NONE);
    TIFFSetField(m_stream, TIFFTAG_ORIENTATION, ORIENTATION_TOPLEFT);
    TIFFSetField(m_stream, TIFFTAG_ROWSPERSTRIP, 1);
    return true;
}

bool TiffOutputAsset::outputScanline(const uchar *row)
{
    return TIFFWriteScanline(m_stream, const_cast<uchar *>(row), m_nextRow++, 0) == 1;
}

void TiffOutputAsset::closeStream()
{
    if (m_stream)
        TIFFClose(m_stream);
    m_stream = nullptr;
}

bool TiffOutputAsset::cleanupOutput()
{
    closeStream();
    const TiffWriter tags = tagsOf(*m_metadata);
    const bool isComplete = tags.isEmpty() || tags.addTo(m_file.get());
    noteSize(*m_file);
    const bool written = isComplete && m_file->commit();
    if (written)
        m_file.reset();
    else
        qWarning().noquote() << QStringLiteral("Couldn't write \"%1\": %2").arg(fileName, m_file->problem());
    return written;
}

bool TiffOutputAsset::diskWasFull() const { return m_file && m_file->diskWasFull(); }

void TiffOutputAsset::abandonOutput()
{
    closeStream();
    m_file.reset();
}
