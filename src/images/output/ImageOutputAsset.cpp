#include "images/output/ImageOutputAsset.h"

#include "images/output/OutputMetadata.h"
#include "metadata/write/ProgramName.h"

#include <QBuffer>
#include <QColorSpace>
#include <QFile>
#include <QImageWriter>
#include <QtEndian>

namespace {

QByteArray highFirst(quint32 number)
{
    const quint32 bytes = qToBigEndian(number);
    return {reinterpret_cast<const char *>(&bytes), sizeof bytes};
}

QByteArray pngChunk(const char *type, const QByteArray &data)
{
    const QByteArray checked = type + data;
    quint32 rest = 0xFFFFFFFF; // CRC-32
    for (const char byte : checked) {
        rest ^= quint8(byte);
        for (int bit = 0; bit < 8; ++bit)
            rest = rest >> 1 ^ (rest & 1 ? 0xEDB88320 : 0);
    }
    return highFirst(quint32(data.size())) + checked + highFirst(~rest);
}

/// Returns the metadata as chunks. PNG files can contain EXIF and XMP data, but no IPTC blocks: XMP contains the same.
QByteArray pngChunks(const OutputMetadata &metadata)
{
    QByteArray chunks;
    if (!metadata.directory.isEmpty())
        chunks += pngChunk("eXIf", metadata.directory.toBlock(true));
    if (!metadata.xmp.isEmpty())
        chunks += pngChunk("iTXt", QByteArray("XML:com.adobe.xmp\0\0\0\0\0", 22) + metadata.xmp);
    return chunks;
}

constexpr qint64 signatureAndHeader = 33;

/// Writes the size of the file into the first of these chunks, and updates its checksum.
void noteSize(QByteArray &png)
{
    constexpr qsizetype aroundData = 12;
    const qsizetype length = png.size() > signatureAndHeader + 4 ? qFromBigEndian<quint32>(png.constData() + signatureAndHeader) : 0;
    QByteArray exif = png.mid(signatureAndHeader + 8, length);
    if (const qsizetype at = exif.indexOf(sizeNote()); at >= 0)
        png.replace(signatureAndHeader, aroundData + length, pngChunk("eXIf", exif.replace(at, sizeNote().size(), sizeNote(png.size()))));
}

/// Passes a PNG file on, with additional chunks after its first one. Qt can't write metadata chunks, and many programs
/// only look for them before the pixels.
class PngWithChunks : public QIODevice
{
public:
    PngWithChunks(QIODevice &file, const QByteArray &chunks) : m_file(file), m_chunks(chunks) { open(WriteOnly | Unbuffered); }

protected:
    qint64 readData(char *, qint64) override { return -1; }
    qint64 writeData(const char *data, qint64 length) override
    {
        const qint64 before = std::clamp<qint64>(signatureAndHeader - m_written, 0, length);
        const bool isPassed = m_written < signatureAndHeader && m_written + length >= signatureAndHeader;
        m_written += length;
        const bool good = m_file.write(data, before) == before && (!isPassed || m_file.write(m_chunks) == m_chunks.size())
            && m_file.write(data + before, length - before) == length - before;
        return good ? length : -1;
    }

private:
    QIODevice &m_file;
    const QByteArray m_chunks;
    qint64 m_written = 0;
};

}

ImageOutputAsset::ImageOutputAsset(const BaseAssetPtr &parent) : OutputAsset(parent) {}

bool ImageOutputAsset::setupOutput(QSize size)
{
    m_picture = QImage(size, sixteenBit ? QImage::Format_RGBX64 : QImage::Format_RGB888);
    m_nextRow = 0;
    if (m_picture.isNull())
        return false;
    const OutputMetadata metadata(*this, size, OutputMetadata::Tiff);
    if (!metadata.profile.isEmpty())
        m_picture.setColorSpace(QColorSpace::fromIccProfile(metadata.profile));
    m_metadata = pngChunks(metadata);
    if (embed.dpi) {
        m_picture.setDotsPerMeterX(qRound(embed.dpi / 0.0254));
        m_picture.setDotsPerMeterY(qRound(embed.dpi / 0.0254));
    }
    return true;
}

bool ImageOutputAsset::outputScanline(const uchar *row)
{
    uchar *to = m_picture.scanLine(m_nextRow++);
    const int width = m_picture.width();
    if (!sixteenBit) {
        std::copy_n(row, size_t(width) * 3, to);
        return true;
    }
    const auto *from = reinterpret_cast<const quint16 *>(row);
    auto *pixels = reinterpret_cast<QRgba64 *>(to);
    for (int x = 0; x < width; ++x, from += 3)
        pixels[x] = QRgba64::fromRgba64(from[0], from[1], from[2], 0xFFFF);
    return true;
}

bool ImageOutputAsset::cleanupOutput()
{
    if (m_nextRow != m_picture.height())
        return false;
    if (fileName.isEmpty())
        return true;
    // Encode it here, not in writeOutput(), where it would block all tasks that read or write files
    QBuffer file(&m_encoded);
    file.open(QIODevice::WriteOnly | QIODevice::Truncate);
    PngWithChunks whole(file, m_metadata);
    QImageWriter writer(&whole, "png");
    const bool isEncoded = writer.write(m_picture);
    if (!isEncoded)
        qWarning().noquote() << "A picture can't be encoded:" << writer.errorString();
    m_picture = {};
    noteSize(m_encoded);
    return isEncoded;
}

void ImageOutputAsset::abandonOutput()
{
    m_picture = {};
    m_encoded.clear();
}

bool ImageOutputAsset::writeOutput(QFile &file) { return file.write(m_encoded) == m_encoded.size(); }
