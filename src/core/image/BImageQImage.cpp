#include "core/image/BImage.h"

#include "core/image/ConversionKernels.h"
#include "core/image/RowBands.h"
#include "core/image/color/ColorProfiles.h"
#include "core/values/BString.h"

#include <QDebug>
#include <QImage>

#include <cstring>

// Converts images from and to QImage.

namespace {

/// Gives `image` the size of `from`, and a format with 32-bit pixels or 256 grey levels, unless it already has them.
bool prepareImage(QImage &image, const BImage &from, int depth)
{
    if (image.width() != from.width || image.height() != from.height || image.depth() != depth)
        image = QImage(from.width, from.height, depth == 32 ? QImage::Format_RGB32 : QImage::Format_Indexed8);
    if (!image.isNull() && depth == 8) {
        QList<QRgb> greys(256);
        for (int i = 0; i < 256; ++i)
            greys[i] = qRgb(i, i, i);
        image.setColorTable(greys);
    }
    return !image.isNull();
}

template<typename Sample>
Sample *samplesOf(quint8 *row) { return reinterpret_cast<Sample *>(row); }

}

void BImage::convertToImage(QImage &image) const
{
    const bool grey = channels == 1;
    if (!grey && channels != 3 && channels != 4) {
        qDebug("BIMage::convertToImage() - unsupported number of channels: %d", channels);
        return;
    }
    if (bytesPerChannel > 2) {
        qDebug("BImage::convertToImage() unsupported comversion");
        return;
    }
    if (!prepareImage(image, *this, grey ? 8 : 32)) {
        qDebug("BImage::convertToImage() failed");
        return;
    }
    uchar *const to = image.bits();
    const qsizetype toStep = image.bytesPerLine(), plane = stripes[0]->planeBytes;
    parallelRows(height, rowsWorthAThread(rowBytes * channels + toStep), [&](int first, int end) {
        for (int y = first; y < end; ++y) {
            quint8 *const row = scanlines[y], *const target = to + y * toStep;
            if (grey && bytesPerChannel == 1)
                memcpy(target, row, width);
            else if (grey)
                ConversionKernels::narrow(samplesOf<quint16>(row), target, width);
            else if (bytesPerChannel == 1)
                ConversionKernels::packRgb32(row, row + plane, row + 2 * plane, nextPixel, samplesOf<quint32>(target), width);
            else
                ConversionKernels::packRgb32(samplesOf<quint16>(row), samplesOf<quint16>(row + plane), samplesOf<quint16>(row + 2 * plane),
                                             nextPixel, samplesOf<quint32>(target), width);
        }
    });
}

void BImage::convertToImageProfiled(QImage &image, const BString &inputProfile, const BString &outputProfile, const volatile bool *cancel,
                                    bool) const
{
    if (channels != 3 && channels != 4) {
        qDebug("BIMage::convertToImageProfiled() - unsupported number of channels: %d", channels);
        return;
    }
    if (!prepareImage(image, *this, 32)) {
        qDebug("BImage::convertToImage() failed");
        return;
    }
    if (bytesPerChannel != 2) {
        qDebug("BImage::convertToImageProfiled() unsupported comversion");
        return;
    }
    const volatile bool notCancelled = false;
    if (ColorProfiles::instance)
        ColorProfiles::instance->apply(*this, image, inputProfile, outputProfile, planar ? 137 : 265, cancel ? *cancel : notCancelled);
}

BImage *BImage::getBImage(const QImage &image, int stripes, int bytesPerChannel, bool planar)
{
    const bool grey = image.depth() == 8;
    if (!grey && image.depth() != 32) {
        qDebug("getBImage() - unsupported bit depth");
        return nullptr;
    }
    auto result = std::make_unique<BImage>(stripes, image.width(), image.height(), grey ? 1 : 3, bytesPerChannel, planar, 16);
    const qsizetype plane = result->stripes[0]->planeBytes;
    const int width = result->width, step = result->nextPixel;
    parallelRows(result->height, rowsWorthAThread(result->rowBytes * 3 + image.bytesPerLine()), [&](int first, int end) {
        for (int y = first; y < end; ++y) {
            const uchar *from = image.constScanLine(y);
            quint8 *row = result->scanlines[y];
            if (grey && bytesPerChannel == 1)
                memcpy(row, from, width);
            else if (grey && bytesPerChannel == 2)
                ConversionKernels::widen(from, samplesOf<quint16>(row), width);
            else if (bytesPerChannel == 1)
                ConversionKernels::unpackRgb32(reinterpret_cast<const quint32 *>(from), row, row + plane, row + 2 * plane, step, width);
            else if (bytesPerChannel == 2)
                ConversionKernels::unpackRgb32(reinterpret_cast<const quint32 *>(from), samplesOf<quint16>(row), samplesOf<quint16>(row + plane),
                                               samplesOf<quint16>(row + 2 * plane), step, width);
        }
    });
    return result.release();
}
