#include "images/output/PackedRows.h"

#include "core/image/BImage.h"
#include "core/image/ConversionKernels.h"

/// An 8-bit sample is the high byte of a 16-bit one.
template <class From, class To>
static void packSamples(const From *__restrict red, const From *__restrict green, const From *__restrict blue, qptrdiff step, int count,
                        To *__restrict to)
{
    const auto convert = [](From sample) {
        if constexpr (sizeof(From) > sizeof(To))
            return To(sample >> 8);
        else if constexpr (sizeof(From) < sizeof(To))
            return To(sample << 8);
        else
            return To(sample);
    };
    for (int i = 0; i < count; ++i) {
        to[3 * i] = convert(red[i * step]);
        to[3 * i + 1] = convert(green[i * step]);
        to[3 * i + 2] = convert(blue[i * step]);
    }
}

template <class From>
static void packFrom(const BImage &image, QPoint from, QPoint step, int count, bool sixteenBit, uchar *to)
{
    const qsizetype pixel = qsizetype(image.nextPixel) * sizeof(From);
    const uchar *start = image.scanlines[from.y()] + from.x() * pixel;
    const auto channel = [&](int c) { return reinterpret_cast<const From *>(start + (image.channels < 3 ? 0 : c * image.planeBytes)); };
    const qptrdiff samples = (step.x() * pixel + step.y() * qptrdiff(image.rowBytes)) / qptrdiff(sizeof(From));
    if (sixteenBit)
        packSamples(channel(0), channel(1), channel(2), samples, count, reinterpret_cast<quint16 *>(to));
    else
        packSamples(channel(0), channel(1), channel(2), samples, count, to);
}

void packRow(const BImage &image, QPoint from, QPoint step, int count, bool sixteenBit, uchar *to)
{
    if (image.bytesPerChannel == 2 && image.channels == 3 && image.planar && step == QPoint(1, 0)) {
        const auto *red = reinterpret_cast<const quint16 *>(image.scanlines[from.y()]) + from.x();
        const quint16 *green = red + image.planeBytes / 2, *blue = green + image.planeBytes / 2;
        if (sixteenBit)
            ConversionKernels::interleave(red, green, blue, reinterpret_cast<quint16 *>(to), count);
        else
            ConversionKernels::narrowInterleaved(red, green, blue, to, count);
        return;
    }
    if (image.bytesPerChannel == 1)
        packFrom<quint8>(image, from, step, count, sixteenBit, to);
    else
        packFrom<quint16>(image, from, step, count, sixteenBit, to);
}
