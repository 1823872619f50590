#include "images/output/ImageOutputAsset.h"

#include "images/output/OutputMetadata.h"

#include <QColorSpace>
#include <QFile>
#include <QImageWriter>

ImageOutputAsset::ImageOutputAsset(const BaseAssetPtr &parent) : OutputAsset(parent) {}

bool ImageOutputAsset::setupOutput(QSize size)
{
    m_picture = QImage(size, sixteenBit ? QImage::Format_RGBX64 : QImage::Format_RGB888);
    m_nextRow = 0;
    if (m_picture.isNull())
        return false;
    if (const QByteArray profile = embedProfile ? OutputMetadata(*this, size, OutputMetadata::Tiff).profile : QByteArray(); !profile.isEmpty())
        m_picture.setColorSpace(QColorSpace::fromIccProfile(profile));
    if (dpi) {
        m_picture.setDotsPerMeterX(qRound(dpi / 0.0254));
        m_picture.setDotsPerMeterY(qRound(dpi / 0.0254));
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

bool ImageOutputAsset::cleanupOutput() { return m_nextRow == m_picture.height(); }

void ImageOutputAsset::abandonOutput() { m_picture = {}; }

bool ImageOutputAsset::writeOutput(QFile &file)
{
    QImageWriter writer(&file, "png");
    if (writer.write(m_picture))
        return true;
    qWarning().noquote() << "A picture can't be encoded:" << writer.errorString();
    return false;
}
