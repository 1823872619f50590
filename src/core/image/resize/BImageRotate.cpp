#include "core/image/BImage.h"

#include "core/image/RowBands.h"
#include "core/image/resize/ResampleKernels.h"

#include <QDebug>

#include <cmath>
#include <tuple>

namespace {

bool canRotate(const BImage &image) { return image.planar && image.channels == 3 && image.bytesPerChannel == 2; }

quint16 *rowOf(const BImage &image, int y, int plane)
{
    return reinterpret_cast<quint16 *>(image.scanlines[y] + plane * image.stripes[0]->planeBytes);
}

// The value of pixels that the rotated image doesn't cover: a dark grey.
constexpr quint16 emptySample = 2047;

}

int BImage::rotate(const BImage *source, int quarterTurns, int stripe)
{
    if (!canRotate(*source) || !canRotate(*this)) {
        qDebug("BImage::rotate invalid BImage format for rotation");
        return 0;
    }
    const int turns = quarterTurns % 4;
    if (turns <= 0)
        return 1;
    const QSize size(source->width, source->height);
    if (QSize(width, height) != (turns == 2 ? size : size.transposed())) {
        qDebug("BImage::rotate() failed: images do not have the same dimensions");
        return 0;
    }

    const int bandRows = stripes[0]->height;
    int firstRow = stripe < 0 ? 0 : std::min(stripe * bandRows, height);
    int endRow = stripe < 0 ? height : std::min(firstRow + bandRows, height);
    if (turns == 2) {
        // For a half turn, stripes are counted in the source.
        std::tie(firstRow, endRow) = std::pair(height - endRow, height - firstRow);
        parallelRows(endRow - firstRow, rowsWorthAThread(rowBytes * 6), [&](int first, int end) {
            for (int y = firstRow + first; y < firstRow + end; ++y)
                for (int plane = 0; plane < 3; ++plane)
                    ResampleKernels::reverse(rowOf(*source, height - 1 - y, plane), rowOf(*this, y, plane), width);
        });
        return 1;
    }

    // Works in blocks, so that the rows of the source are still in the first-level cache for their next column.
    constexpr int block = 32;
    parallelRows(endRow - firstRow, std::max(block, rowsWorthAThread(rowBytes * 6)), [&](int first, int end) {
        const quint16 *sourceRows[block];
        for (int top = firstRow + first; top < firstRow + end; top += block) {
            const int bottom = std::min(top + block, firstRow + end);
            for (int left = 0; left < width; left += block) {
                const int columns = std::min(block, width - left);
                for (int plane = 0; plane < 3; ++plane) {
                    for (int x = 0; x < columns; ++x)
                        sourceRows[x] = rowOf(*source, turns == 1 ? left + x : source->height - 1 - left - x, plane);
                    for (int y = top; y < bottom; ++y) {
                        const int column = turns == 1 ? source->width - 1 - y : y;
                        quint16 *to = rowOf(*this, y, plane) + left;
                        for (int x = 0; x < columns; ++x)
                            to[x] = sourceRows[x][column];
                    }
                }
            }
        }
    });
    return 1;
}

void BImage::rotateAngle(const BImage *source, float angle, const QRect &rect, const volatile bool *cancel)
{
    qDebug("Enter Rot");
    if (!canRotate(*this) || !canRotate(*source) || source->width != width || source->height != height || (cancel && *cancel))
        return;
    const auto lowest = [](int from, int length, int size) {
        return length > 0 ? std::max(0, int(float(from) / float(length) * float(size) + 0.5f)) : 0;
    };
    const int minX = lowest(rect.left(), rect.width(), width), minY = lowest(rect.top(), rect.height(), height);
    const int centreX = width / 2, centreY = height / 2;
    const float cosine = float(16 * std::cos(double(angle))), sine = float(16 * std::sin(double(angle)));

    clear(emptySample, emptySample, emptySample);
    parallelRows(height, rowsWorthAThread(rowBytes * 6), [&](int first, int end) {
        for (int y = first; y < end && !(cancel && *cancel); ++y) {
            for (int x = 0; x < width; ++x) {
                // In 1/16 pixel.
                const int u = int(double(float(x - centreX) * cosine - float(centreY - y) * sine) + 0.5);
                const int v = int(double(float(centreX - x) * sine + float(y - centreY) * cosine) + 0.5);
                const int sourceX = (u >> 4) + centreX, sourceY = (v >> 4) + centreY;
                if (sourceX < minX || sourceY < minY || sourceX > width - 2 || sourceY > height - 2)
                    continue;
                const int fx = u & 15, fy = v & 15;
                for (int plane = 0; plane < 3; ++plane) {
                    const quint16 *upper = rowOf(*source, sourceY, plane) + sourceX;
                    const quint16 *lower = rowOf(*source, sourceY + 1, plane) + sourceX;
                    rowOf(*this, y, plane)[x] = quint16(((16 - fx) * (16 - fy) * upper[0] + fx * (16 - fy) * upper[1]
                                                         + (16 - fx) * fy * lower[0] + fx * fy * lower[1] + 128) >> 8);
                }
            }
        }
    });
    qDebug("Leave Rot");
}
