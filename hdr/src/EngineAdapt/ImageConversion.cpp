#include "EngineAdapt/ImageConversion.h"

#include "EngineAdapt/ImageViews.h"
#include "HDREngine/merge/ImageResample.h"
#include "base/HDRException.h"
#include "base/Rows.h"

#include <atomic>
#include <cstring>
#include <numeric>

namespace {

/// Writes the samples first .. first + count of a row, in 8 bits.
void reduceRow(const HDRImage &image, int y, int first, int count, uchar *target)
{
    const uchar *row = image.constScanLine(y);
    if (!image.isHDRImage()) {
        std::memcpy(target, row + first, size_t(count));
        return;
    }
    const auto *samples = reinterpret_cast<const quint16 *>(row) + first;
    for (int i = 0; i < count; ++i)
        target[i] = uchar(samples[i] >> 8);
}

template<class T>
quint64 sumOfRow(const uchar *row, int samples)
{
    const auto *first = reinterpret_cast<const T *>(row);
    return std::accumulate(first, first + samples, quint64(0));
}

void refuseNull(const HDRImage &image)
{
    if (image.isNull())
        throw InvalidArgumentException(QStringLiteral("null src image"));
}

QSize fittedSize(const QSize &size, const QSize &box)
{
    const bool isWide = size.width() > size.height();
    const double scale = isWide ? double(box.width()) / size.width() : double(box.height()) / size.height();
    if (scale >= 1)
        return size;
    // Even a very long strip keeps at least one line.
    return isWide ? QSize(box.width(), std::max(1, int(scale * size.height()))) : QSize(std::max(1, int(scale * size.width())), box.height());
}

template<class T>
HDRImage scaledTo(const QSize &size, const HDRImage &image)
{
    HDRImage small(size.width(), size.height(), sizeof(T) == 2 ? HDRFormatRGB161616 : HDRFormatRGB888);
    if (small.isNull())
        throw OutOfMemoryException();
    HDREngine::imageResample<T>(viewOf<T>(small), viewOf<T>(image), nullptr);
    return small;
}

}

HDRPreviewImage toPreview(const HDRImage &image, ProgressDelegate *delegate)
{
    refuseNull(image);
    QImage preview(image.imageSize(), QImage::Format_RGB888);
    if (preview.isNull())
        throw OutOfMemoryException();
    uchar *const bits = preview.bits();
    const auto stride = preview.bytesPerLine();
    parallelRows(image.height(), delegate, [&](int first, int end) {
        for (int y = first; y < end; ++y)
            reduceRow(image, y, 0, image.width() * 3, bits + stride * y);
    });
    return {image, preview};
}

HDRPreviewImage toPreview(const HDRImage &image, const QRect &part, HDRPreviewImage before)
{
    refuseNull(image);
    QImage preview = before.toQImage();
    before = {};
    if (preview.size() != image.imageSize()) {
        preview = QImage(image.imageSize(), QImage::Format_RGB888);
        preview.fill(Qt::black);
    }
    if (preview.isNull())
        throw OutOfMemoryException();
    const QRect inside = part & preview.rect();
    for (int y = inside.top(); y <= inside.bottom(); ++y)
        reduceRow(image, y, inside.left() * 3, inside.width() * 3, preview.scanLine(y) + inside.left() * 3);
    return {image, preview};
}

HDRPreviewImage ReSample(const HDRPreviewImage &preview, const QRectF &part, const QSize &size)
{
    const QImage from = preview.toQImage().convertToFormat(QImage::Format_RGB888);
    const QRectF area = part & QRectF(from.rect());
    if (area.isEmpty() || size.isEmpty())
        throw InvalidArgumentException(QStringLiteral("copy region out of bound"));
    QImage to(size, QImage::Format_RGB888);
    if (to.isNull())
        throw OutOfMemoryException();
    const HDREngine::BaseData<unsigned char> target(to.bits(), to.width(), to.height(), 3);
    HDREngine::imageResample<unsigned char>(target, {from.constBits(), from.width(), from.height(), 3},
                                            {area.left(), area.top(), std::min<double>(area.right(), from.width()),
                                             std::min<double>(area.bottom(), from.height())});
    return {preview, to};
}

QImage fitImage(const QImage &image, const QSize &box)
{
    if (image.isNull())
        throw InvalidArgumentException(QStringLiteral("src pixmap is null"));
    const QSize size = fittedSize(image.size(), box);
    if (size == image.size())
        return image;
    return image.scaled(size, Qt::IgnoreAspectRatio, Qt::SmoothTransformation);
}

HDRThumbnailImage toThumbnail(const HDRImage &image, const QSize &box)
{
    refuseNull(image);
    const QSize size = fittedSize(image.imageSize(), box);
    if (size == image.imageSize())
        return {toPreview(image).toQImage(), image};
    // Scales the photo directly, because an 8-bit copy of it would take longer than everything else
    const HDRImage small = image.isHDRImage() ? scaledTo<unsigned short>(size, image) : scaledTo<unsigned char>(size, image);
    return {toPreview(small).toQImage(), image};
}

double calcBrightnessMean(const HDRImage &image, ProgressDelegate *delegate)
{
    if (image.isNull())
        return 0;
    const int samples = image.width() * 3;
    std::atomic<quint64> sum = 0;
    parallelRows(image.height(), delegate, [&](int first, int end) {
        quint64 band = 0;
        for (int y = first; y < end; ++y)
            band += image.isHDRImage() ? sumOfRow<quint16>(image.constScanLine(y), samples) : sumOfRow<uchar>(image.constScanLine(y), samples);
        sum += band;
    });
    return double(sum) / samples / image.height();
}
