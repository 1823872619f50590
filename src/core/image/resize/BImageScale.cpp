/*
 * Scales images by bringing both sides to a planar 16-bit layout, resampling there and converting
 * the result back. The functions further down mainly choose the weights and the rounding for
 * resampleConverted(), which creates a temporary image just for the side that needs one. It takes
 * an empty rectangle as the whole source, and fails before touching the target if the rectangle
 * reaches beyond the source.
 */
#include "core/image/BImage.h"

#include "core/image/resize/Resampler.h"

#include <QDebug>

namespace {

/// Resamples images of all layouts that copy() can convert.
bool resampleConverted(const BImage &from, const QRect &wanted, BImage &to, AxisWeights::Kind kind, float rounding = 0.5f)
{
    const QRect all(0, 0, from.width, from.height);
    const QRect rect = wanted.isEmpty() ? all : wanted;
    if (!all.contains(rect)) {
        qDebug("BImage: cannot resample what lies outside of the image");
        return false;
    }
    std::unique_ptr<BImage> source, target;
    if (!from.planar || from.bytesPerChannel != 2) {
        source = std::make_unique<BImage>(1, from.width, from.height, from.channels, 2, true, from.pad);
        if (!source->copy(&from))
            return false;
    }
    if (!to.planar || to.bytesPerChannel != 2)
        target = std::make_unique<BImage>(1, to.width, to.height, to.channels, 2, true, to.pad);
    resample(source ? *source : from, rect, target ? *target : to, kind, rounding);
    return !target || to.copy(target.get());
}

}

int BImage::scale(const BImage *source, QRect &rect)
{
    const QSize whole(source->width, source->height);
    // `rect` is a reference, so a caller that passes an empty rectangle gets the whole one back.
    if (rect.isEmpty())
        rect = QRect(QPoint(0, 0), whole);
    if (whole == QSize(width, height) && rect.size() == whole && copy(source))
        return 1;
    // Averaging needs both axes to shrink: going from 400x300 to 200x300 still uses Linear, with
    // two samples per axis.
    const bool reduced = width < rect.width() && height < rect.height();
    return resampleConverted(*source, rect, *this, reduced ? AxisWeights::Area : AxisWeights::Linear);
}

int BImage::pnmscale(const BImage &source, BImage &dest, const QRect &rect)
{
    qDebug("rows %d, Cols %d x,y %d,%d", rect.height(), rect.width(), rect.left(), rect.top());
    resampleConverted(source, rect, dest, AxisWeights::Area);
    return 0;
}

int BImage::oldscale(const BImage *source, const QRect &rect)
{
    // With a rounding of 0, the conversion to integers cuts off the fraction: 99.8 becomes 99,
    // where the default 0.5 gives 100.
    resampleConverted(*source, rect, *this, AxisWeights::LinearCorner, 0);
    return 0;
}

int cube(const BImage *source, BImage *dest, const QRect &rect)
{
    return resampleConverted(*source, rect, *dest, AxisWeights::Cubic);
}

int cubetile(const BImage *source, BImage *dest, const QRect &rect) { return cube(source, dest, rect); }
int oldcube(const BImage *source, BImage *dest, const QRect &rect) { return cube(source, dest, rect); }
