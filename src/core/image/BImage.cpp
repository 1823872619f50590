#include "core/image/BImage.h"

#include "core/image/BImagePool.h"
#include "core/image/ConversionKernels.h"
#include "core/image/PluginImageImpl.h"
#include "core/image/RowBands.h"
#include "core/values/BError.h"

#include <QDebug>

#include <cstring>
#include <new>

namespace {

// A guard value between the pixels and the table of row pointers. It reveals filters that write beyond the end.
constexpr quint64 imageGuard = 0xbaadf00d;
constexpr qsizetype guardOffset = 24;
constexpr qsizetype linesOffset = 32;

// Larger sizes come from damaged files. Below these limits, offsets in a row and the bytes of a plane fit into 32 bits.
constexpr int longestSide = 1 << 20;
constexpr qint64 mostPixels = qint64(1) << 29;

template<typename Sample>
void fillRow(Sample *to, int step, int pixels, Sample value)
{
    if (step == 1)
        std::fill_n(to, pixels, value);
    else
        for (int x = 0; x < pixels; ++x)
            to[x * step] = value;
}

constexpr qsizetype roundedToRow(qsizetype bytes) { return (bytes + BImage::align - 1) / BImage::align * BImage::align; }

}

int BImage::m_snSIMDVersion = 2;

BImage::BImage(int stripes, int width, int height, int channels, int bytesPerChannel, bool planar, int pad)
    : padLines(pad)
    , pad(pad)
    , nextPixel(planar ? 1 : channels)
    , nextPixel16(nextPixel)
    , width(width)
    , height(height)
    , channels(channels)
    , bytesPerChannel(bytesPerChannel)
    , planar(planar)
    , stripeCount(stripes)
{
    const bool sane = width > 0 && width <= longestSide && height > 0 && height <= longestSide && pad >= 0 && pad <= 4096
        && channels > 0 && channels <= 16 && (bytesPerChannel == 1 || bytesPerChannel == 2 || bytesPerChannel == 4)
        && qint64(width + 2 * pad) * (height + 2 * pad) <= mostPixels;
    if (!sane) {
        throw BError(QStringLiteral("Invalid image size: %1 x %2, %3 channels of %4 bytes")
                         .arg(width).arg(height).arg(channels).arg(bytesPerChannel), BError::BadImageSize);
    }
    if (stripes < 1 || stripes > height) {
        qDebug("You are over-striped");
        throw BError(QStringLiteral("Invalid number of stripes: %1").arg(stripes), BError::BadImageSize);
    }

    rowsPerStripe = (height + stripes - 1) / stripes;
    layOut(rowsPerStripe);
    const qsizetype stripeBytes = pixelBytes;
    const qsizetype allBytes = stripeBytes * stripes;
    poolBlock = BImagePool::instance()->allocate_p(allBytes + sizeof(quint8 *) * height + 55, &clBuffer);
    if (!poolBlock) {
        qDebug("Bad alloc");
        throw std::bad_alloc();
    }
    quint8 *memory = reinterpret_cast<quint8 *>(roundedToRow(reinterpret_cast<qsizetype>(poolBlock)));
    scanlines = reinterpret_cast<quint8 **>(memory + allBytes + linesOffset);
    memcpy(memory + allBytes + guardOffset, &imageGuard, sizeof imageGuard);

    setPixels(memory);
    if (stripes == 1) {
        parent = this;
        this->stripes.push_back(this);
    } else {
        origin8 = nullptr;
        origin16 = nullptr;
        pixelBytes = planar ? channels * qsizetype(rowBytes) * (height + 2 * pad) : qsizetype(rowBytes) * (height + 2 * pad);
        for (int i = 0; i < stripes; ++i)
            this->stripes.push_back(new BImage(this, i, memory + i * stripeBytes));
    }
    for (int first = 0, i = 0; first < height; first += rowsPerStripe, ++i) {
        quint8 *const origin = this->stripes[i]->origin8;
        for (int y = 0; y < std::min(rowsPerStripe, height - first); ++y)
            scanlines[first + y] = origin + y * qsizetype(rowBytes);
    }
    scanlines[height] = scanlines[height - 1];
    m_view = std::make_unique<PluginImageImpl>(this);
}

BImage::BImage(BImage *root, int index, quint8 *memory)
    : padLines(root->padLines)
    , pad(root->pad)
    , nextPixel(root->nextPixel)
    , nextPixel16(root->nextPixel16)
    , width(root->width)
    , height(root->rowsPerStripe)
    , channels(root->channels)
    , bytesPerChannel(root->bytesPerChannel)
    , planar(root->planar)
    , parent(root)
    , stripes{this}
    , stripeCount(1)
    , rowsPerStripe(root->rowsPerStripe)
    , firstRow(root->rowsPerStripe * index)
{
    layOut(height);
    setPixels(memory);
    m_stripeLines.resize(height + 1);
    for (int y = 0; y < height; ++y)
        m_stripeLines[y] = origin8 + y * qsizetype(rowBytes);
    m_stripeLines[height] = m_stripeLines[height - 1];
    scanlines = m_stripeLines.data();
    m_view = std::make_unique<PluginImageImpl>(this);
}

void BImage::layOut(int rows)
{
    const int samplesPerPixel = planar ? 1 : channels;
    rowBytes = int(roundedToRow(qsizetype(bytesPerChannel) * samplesPerPixel * (width + 2 * pad)));
    const qsizetype bytes = qsizetype(rowBytes) * (rows + 2 * pad);
    planeBytes = planar ? bytes : bytesPerChannel;
    pixelBytes = planar ? channels * bytes : bytes;
    originOffset = qsizetype(rowBytes) * pad + bytesPerChannel * samplesPerPixel * pad;
}

void BImage::setPixels(quint8 *memory)
{
    data8 = memory;
    data16 = reinterpret_cast<quint16 *>(data8);
    origin8 = data8 + originOffset;
    origin16 = reinterpret_cast<quint16 *>(origin8);
}

BImage::~BImage()
{
    if (stripeCount != 1)
        qDeleteAll(stripes);
    if (poolBlock) {
        Q_ASSERT(!memcmp(reinterpret_cast<char *>(scanlines) - (linesOffset - guardOffset), &imageGuard, sizeof imageGuard));
        BImagePool::instance()->free_p(poolBlock);
    }
}

bool BImage::isFormat(int stripes, int width, int height, int channels, int bytesPerChannel, bool planar, int pad) const
{
    return stripeCount == stripes && this->width == width && this->height == height && this->channels == channels
        && this->bytesPerChannel == bytesPerChannel && this->planar == planar && this->pad == pad;
}

PluginImage_0 *BImage::proxy() const
{
    return m_view.get();
}

quint8 *BImage::padLine(int k) const
{
    if (k < -padLines || k > padLines)
        return nullptr;
    return paddedRow(k <= 0 ? k + padLines : padLines + height - 1 + k);
}

void BImage::clear(unsigned short first, unsigned short second, unsigned short third)
{
    const unsigned short values[] = {first, second, third};
    for (const BImage *stripe : stripes) {
        for (int row = 0; row < stripe->height + 2 * padLines; ++row) {
            for (int c = 0; c < std::min(channels, 3); ++c) {
                quint8 *const to = stripe->paddedRow(row) + c * stripe->planeBytes;
                const int pixels = width + 2 * pad;
                if (bytesPerChannel == 1)
                    fillRow(to, nextPixel, pixels, quint8(values[c]));
                else if (bytesPerChannel == 2)
                    fillRow(reinterpret_cast<quint16 *>(to), nextPixel, pixels, values[c]);
                else
                    fillRow(reinterpret_cast<float *>(to), nextPixel, pixels, float(values[c]));
            }
        }
    }
}

void BImage::warnImage(int low, int high)
{
    if (channels != 3 || bytesPerChannel != 2)
        return;
    const qsizetype plane = stripes[0]->planeBytes / 2;
    parallelRows(height, rowsWorthAThread(rowBytes * 3), [&](int first, int end) {
        for (int y = first; y < end; ++y) {
            quint16 *const row = reinterpret_cast<quint16 *>(scanlines[y]);
            ConversionKernels::markClipped(row, row + plane, row + 2 * plane, nextPixel16, width, low, high);
        }
    });
}
