#include "core/image/BImage.h"

#include "core/image/RowBands.h"
#include "core/image/filters/PlaneRows.h"
#include "core/image/filters/SharpenKernels.h"

namespace {

SharpenKernels::Strength strengthOf(int amount, int threshold, int mip, bool boosted)
{
    return {float(amount / 100.0), threshold * 128, threshold * 64, std::clamp(mip, 0, 31), boosted && mip > 0};
}

bool canSharpen(const BImage &image) { return image.bytesPerChannel == 2 && (image.planar || image.channels == 3 || image.channels == 1); }

}

void BImage::unsharpenPlane(int plane, int mip, int kind, const volatile bool &cancel, int)
{
    if (!canSharpen(*this) || nextPixel16 != 1)
        return;
    const int exponent = (kind == 3 ? 0 : kind == 4 ? 3 : kind) - mip;
    for (BImage *stripe : stripes) {
        PlaneRows::ofImage(*stripe, plane, 2, 2).filter([&](const quint16 *const *rows, quint16 *to) {
            std::vector<int> blur(width);
            SharpenKernels::blur5x5(rows, 1, blur.data(), width);
            SharpenKernels::sharpenByPower(rows[2], blur.data(), to, width, exponent);
        }, cancel);
    }
}

void BImage::newunsharpenPlane(int plane, int mip, int amount, int threshold, int kernel, const volatile bool &cancel, int)
{
    if (!canSharpen(*this) || (kernel != 0 && kernel != 1))
        return;
    const auto strength = strengthOf(amount, threshold, mip, kernel == 1);
    const int channel = planar ? 0 : plane;
    for (BImage *stripe : stripes) {
        PlaneRows::ofImage(*stripe, plane, 2, 2).filter([&](const quint16 *const *rows, quint16 *to) {
            const quint16 *channelRows[5];
            for (int i = 0; i < 5; ++i)
                channelRows[i] = rows[i] + channel;
            std::vector<int> blur(width);
            (kernel ? SharpenKernels::blur5x5 : SharpenKernels::blur3x3)(channelRows, nextPixel16, blur.data(), width);
            SharpenKernels::sharpen(channelRows[2], blur.data(), nextPixel16, to + channel, width, strength);
        }, cancel);
    }
}

void BImage::newunsharpenPlaneAlpha(int plane, int mip, int amount, int threshold, int kernel, const volatile bool &cancel, int,
                                    const BImage *mask, const BImage *source)
{
    if (!canSharpen(*this) || !canSharpen(*source) || (kernel != 0 && kernel != 1) || nextPixel16 != 1 || source->nextPixel16 != 1)
        return;
    const auto strength = strengthOf(amount, threshold, mip, kernel == 1);
    const qsizetype toPlane = plane * stripes[0]->planeBytes, fromPlane = plane * source->stripes[0]->planeBytes;
    parallelRows(height, rowsWorthAThread(rowBytes * 4), [&](int first, int end) {
        std::vector<int> blur(width);
        std::vector<quint16> sharp(width);
        for (int y = first; y < end && !cancel; ++y) {
            const quint16 *rows[5];
            for (int i = 0; i < 5; ++i)
                rows[i] = reinterpret_cast<const quint16 *>(source->scanlines[y] + fromPlane + (i - 2) * qsizetype(source->rowBytes));
            (kernel ? SharpenKernels::blur5x5 : SharpenKernels::blur3x3)(rows, 1, blur.data(), width);
            SharpenKernels::sharpen(rows[2], blur.data(), 1, sharp.data(), width, strength);
            SharpenKernels::mixMasked(sharp.data(), reinterpret_cast<const quint16 *>(mask->scanlines[y]),
                                      reinterpret_cast<quint16 *>(scanlines[y] + toPlane), width);
        }
    });
}

void BImage::newunsharpenPlaneSIMD(int plane, int mip, int amount, int threshold, int kernel, const volatile bool &cancel, int unused)
{
    if (m_snSIMDVersion < 2 || kernel != 1 || !planar || bytesPerChannel != 2) {
        newunsharpenPlane(plane, mip, amount, threshold, kernel, cancel, unused);
        return;
    }
    const auto strength = strengthOf(amount, threshold, mip, true);
    const int pixels = width + 2 * pad;
    for (BImage *stripe : stripes) {
        // The padding is sharpened, too. Beyond it, the plane is mirrored.
        const int count = stripe->height + 2 * padLines;
        PlaneRows rows{count, pixels, 0, 2, 2, [=, this](int row) {
            const int mirrored = row < 0 ? std::min(-row, count - 1) : row < count ? row : std::max(2 * count - 2 - row, 0);
            return reinterpret_cast<quint16 *>(stripe->paddedRow(mirrored) + plane * stripe->planeBytes);
        }};
        rows.filter([&](const quint16 *const *rows, quint16 *to) {
            SharpenKernels::sharpenPaddedRow(rows, to, pixels, strength);
        }, cancel);
    }
}
