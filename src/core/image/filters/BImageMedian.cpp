#include "core/image/BImage.h"

#include "core/image/RowBands.h"
#include "core/image/filters/MedianKernels.h"
#include "core/image/filters/PlaneRows.h"

namespace {

using MedianKernel = void (*)(const quint16 *const *rows, quint16 *to, int pixels);

bool isPlanar16(const BImage &image) { return image.planar && image.bytesPerChannel == 2; }

int filterMedian(BImage &image, int plane, int radius, MedianKernel kernel, const volatile bool &cancel)
{
    if (isPlanar16(image) && image.pad >= radius) {
        for (BImage *stripe : image.stripes)
            PlaneRows::ofImage(*stripe, plane, radius, radius).filter([&](const quint16 *const *rows, quint16 *to) {
                kernel(rows, to, image.width);
            }, cancel);
    }
    return 0;
}

/// Computes the median of the medians of the rows: close to the median of count x count samples, and much faster.
int filterSeparable(BImage &image, int plane, int count, const volatile bool &cancel)
{
    const int radius = count / 2;
    if (!isPlanar16(image) || image.pad < radius || cancel)
        return 0;
    for (BImage *stripe : image.stripes) {
        // The padding of the image must keep its values, so the medians of its rows are stored separately.
        BImage medians(1, image.width, stripe->height, 1, 2, true, radius);
        const PlaneRows source = PlaneRows::ofImage(*stripe, plane, radius, radius);
        parallelRows(stripe->height + 2 * radius, 64, [&](int first, int end) {
            for (int row = first; row < end && !cancel; ++row) {
                const quint16 *shifted[9]; // the same row, shifted, which gives medians along the row
                for (int i = 0; i < count; ++i)
                    shifted[i] = source.at(row - radius) + source.left + i - radius;
                MedianKernels::acrossRows(count, shifted, medians.padLine16(-radius) + radius + row * qsizetype(medians.rowBytes / 2), image.width);
            }
        });
        parallelRows(stripe->height, 64, [&](int first, int end) {
            for (int row = first; row < end && !cancel; ++row) {
                const quint16 *rows[9];
                for (int i = 0; i < count; ++i)
                    rows[i] = medians.origin16 + (row + i - radius) * qsizetype(medians.rowBytes / 2);
                MedianKernels::acrossRows(count, rows, source.at(row) + source.left, image.width);
            }
        });
    }
    return 0;
}

}

int BImage::medPlane(int plane, int, const volatile bool &cancel)
{
    // Uses the 12th smallest of 25 values, which is slightly less than the median.
    return filterMedian(*this, plane, 2, [](const quint16 *const *rows, quint16 *to, int pixels) {
        for (int x = 0; x < pixels; ++x) {
            quint16 values[25];
            for (int k = 0; k < 25; ++k)
                values[k] = rows[k / 5][x + k % 5 - 2];
            std::nth_element(values, values + 11, values + 25);
            to[x] = values[11];
        }
    }, cancel);
}

int BImage::medPlane3(int plane, int, const volatile bool &cancel) { return filterMedian(*this, plane, 1, MedianKernels::square3, cancel); }
int BImage::medPlane13(int plane, int, const volatile bool &cancel, short *) { return filterMedian(*this, plane, 2, MedianKernels::diamond13, cancel); }
int BImage::medPlane5(int plane, int, const volatile bool &cancel) { return filterMedian(*this, plane, 3, MedianKernels::diamond25, cancel); }
int BImage::medPlane5l(int plane, int, const volatile bool &cancel) { return filterSeparable(*this, plane, 5, cancel); }
int BImage::medPlane7l(int plane, int, const volatile bool &cancel) { return filterSeparable(*this, plane, 7, cancel); }
int BImage::medPlane7(int plane, int, const volatile bool &cancel) { return filterSeparable(*this, plane, 9, cancel); }

unsigned short quick_select(unsigned short *values, int count)
{
    unsigned short *const middle = values + (count - 1) / 2;
    std::nth_element(values, middle, values + count);
    return *middle;
}
