#include "core/image/BImage.h"

#include "core/image/ConversionKernels.h"
#include "core/image/RowBands.h"

#include <QDebug>

#include <cstring>

// Copies and converts pixels from one image to another.

namespace {

/// Converts the pixels of a row to another depth or layout. `fromPlane`, `toPlane`: bytes from one channel to the next.
using RowConversion = void (*)(const quint8 *from, qsizetype fromPlane, quint8 *to, qsizetype toPlane, int pixels);

const quint16 *in16(const quint8 *from) { return reinterpret_cast<const quint16 *>(from); }
quint16 *out16(quint8 *to) { return reinterpret_cast<quint16 *>(to); }

struct Conversion
{
    int channels;
    int toBytes;
    int toPlanar;   // -1: either
    int fromBytes;
    int fromPlanar;
    RowConversion run;
};

const Conversion conversions[] = {
    {3, 1, 0, 2, 1, [](const quint8 *from, qsizetype plane, quint8 *to, qsizetype, int pixels) {
        ConversionKernels::narrowInterleaved(in16(from), in16(from + plane), in16(from + 2 * plane), to, pixels); }},
    {3, 1, 0, 2, 0, [](const quint8 *from, qsizetype, quint8 *to, qsizetype, int pixels) {
        ConversionKernels::narrow(in16(from), to, 3 * pixels); }},
    {3, 2, 0, 2, 1, [](const quint8 *from, qsizetype plane, quint8 *to, qsizetype, int pixels) {
        ConversionKernels::interleave(in16(from), in16(from + plane), in16(from + 2 * plane), out16(to), pixels); }},
    {3, 2, 1, 2, 0, [](const quint8 *from, qsizetype, quint8 *to, qsizetype plane, int pixels) {
        ConversionKernels::separate(in16(from), out16(to), out16(to + plane), out16(to + 2 * plane), pixels); }},
    {3, 2, 1, 1, 1, [](const quint8 *from, qsizetype fromPlane, quint8 *to, qsizetype toPlane, int pixels) {
        for (int c = 0; c < 3; ++c)
            ConversionKernels::widen(from + c * fromPlane, out16(to + c * toPlane), pixels); }},
    {3, 2, 1, 1, 0, [](const quint8 *from, qsizetype, quint8 *to, qsizetype plane, int pixels) {
        ConversionKernels::widenSeparated(from, out16(to), out16(to + plane), out16(to + 2 * plane), pixels); }},
    {1, 2, -1, 1, -1, [](const quint8 *from, qsizetype, quint8 *to, qsizetype, int pixels) {
        ConversionKernels::widen(from, out16(to), pixels); }},
    {1, 1, -1, 2, -1, [](const quint8 *from, qsizetype, quint8 *to, qsizetype, int pixels) {
        ConversionKernels::narrow(in16(from), to, pixels); }},
};

RowConversion conversionBetween(const BImage &to, const BImage &from)
{
    for (const Conversion &known : conversions) {
        if (known.channels == to.channels && known.toBytes == to.bytesPerChannel && known.fromBytes == from.bytesPerChannel
            && (known.toPlanar < 0 || known.toPlanar == int(to.planar)) && (known.fromPlanar < 0 || known.fromPlanar == int(from.planar)))
            return known.run;
    }
    return nullptr;
}

bool sizesDiffer()
{
    qDebug("BImage::copy() failed: images do not have the same dimensions");
    return false;
}

}

/// Returns the start of row y with its padding. y counts over all stripes, and may be in the padding above or below.
const quint8 *BImage::rowWithPadding(int y) const
{
    const BImage *stripe = stripes[std::clamp(y / rowsPerStripe, 0, stripeCount - 1)];
    const int firstOfStripe = stripeCount == 1 ? 0 : stripe->firstRow;
    return stripe->paddedRow(y - firstOfStripe + padLines);
}

bool BImage::copy(const BImage *source)
{
    const int paddedWidth = width + 2 * pad;
    const int paddedHeight = height + 2 * padLines;
    const int sourceWidth = source->width + 2 * source->pad;
    const int sourceHeight = source->height + 2 * source->padLines;
    if (sourceWidth < paddedWidth || sourceHeight < paddedHeight || source->channels != channels)
        return sizesDiffer();

    const bool sameSize = sourceWidth == paddedWidth && sourceHeight == paddedHeight;
    const bool samePixels = source->bytesPerChannel == bytesPerChannel && (source->planar == planar || channels == 1);
    const RowConversion convert = samePixels || !sameSize ? nullptr : conversionBetween(*this, *source);
    if (!samePixels && !convert) {
        qDebug("BImage::copy(): unsupported conversion");
        return false;
    }

    if (sameSize && samePixels && stripeCount == 1 && source->stripeCount == 1) {
        const qsizetype chunk = qsizetype(1) << 20;
        parallelRows(int((pixelBytes + chunk - 1) / chunk), 1, [&](int first, int end) {
            memcpy(data8 + first * chunk, source->data8 + first * chunk, std::min(end * chunk, pixelBytes) - first * chunk);
        });
        return true;
    }

    // Images of the same padded size are aligned at their corners, others at pixel (0, 0).
    const int left = sameSize ? 0 : source->pad - pad;
    const int top = sameSize ? source->padLines - padLines : 0;
    const qsizetype sourcePlane = source->stripes[0]->planeBytes;
    const qsizetype skipped = qsizetype(left) * source->nextPixel * bytesPerChannel;
    if (left < 0 || (!sameSize && (source->padLines < padLines || source->width + source->pad < width + pad
                                   || source->height + source->padLines < height + padLines)))
        return sizesDiffer();

    for (BImage *stripe : stripes) {
        const int firstOfStripe = stripeCount == 1 ? 0 : stripe->firstRow;
        parallelRows(stripe->height + 2 * padLines, rowsWorthAThread(rowBytes * 3), [&](int first, int end) {
            for (int row = first; row < end; ++row) {
                // The last stripe may extend beyond the image: repeat the lowest row that exists.
                const int y = std::min(firstOfStripe + row - padLines - top, source->height + source->padLines - 1);
                const quint8 *from = source->rowWithPadding(y) + skipped;
                quint8 *to = stripe->paddedRow(row);
                if (convert) {
                    convert(from, sourcePlane, to, stripe->planeBytes, paddedWidth);
                } else if (planar) {
                    for (int c = 0; c < channels; ++c)
                        memcpy(to + c * stripe->planeBytes, from + c * sourcePlane, paddedWidth * bytesPerChannel);
                } else {
                    memcpy(to, from, paddedWidth * channels * bytesPerChannel);
                }
            }
        });
    }
    return true;
}

void BImage::copyPlanarWithRect(const BImage &source, const QRect &rect, int stripe)
{
    BImage *to = stripes[stripe];
    if (rect.isNull()) {
        to->copy(source.stripes[stripe]);
        return;
    }
    const int top = rect.top() + stripe * to->height;
    const int rows = std::min(to->height, source.height - top);
    const int columns = std::min({rect.width(), width + pad, source.width + source.pad - rect.left()});
    if (top < 0 || rect.left() < -source.pad || columns <= 0 || source.bytesPerChannel != bytesPerChannel)
        return;
    for (int i = 0; i < rows; ++i) {
        for (int c = 0; c < std::min(channels, source.channels); ++c) {
            memcpy(to->scanlines[i] + c * to->planeBytes,
                   source.scanlines[top + i] + rect.left() * bytesPerChannel + c * source.stripes[0]->planeBytes,
                   columns * bytesPerChannel);
        }
    }
}

BImage *BImage::getBImage(const BImage *source, int stripes, int bytesPerChannel, bool planar)
{
    auto image = std::make_unique<BImage>(stripes, source->width, source->height, source->channels, bytesPerChannel, planar, 16);
    return image->copy(source) ? image.release() : nullptr;
}

BImage *BImage::imageWithFormat(const BImage *image)
{
    if (!image)
        return nullptr;
    return new BImage(image->stripeCount, image->width, image->height, image->channels, image->bytesPerChannel, image->planar, image->pad);
}

BImage *BImage::createCopy(const BImage *image)
{
    BImage *copied = imageWithFormat(image);
    if (copied)
        copied->copy(image);
    return copied;
}
