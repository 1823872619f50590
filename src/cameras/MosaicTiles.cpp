#include "cameras/MosaicTiles.h"

#include "cameras/MosaicKernels.h"
#include "core/image/BImage.h"
#include "rawdecoder/develop/Demosaic.h"

#include <algorithm>

int MosaicTiles::mirrored(int at, int low, int high)
{
    if (high <= low)
        return low;
    while (at < low || at > high)
        at = at < low ? 2 * low - at : 2 * high - at;
    return at;
}

static quint16 *planeRow(const BImage &image, int plane, int y)
{
    return reinterpret_cast<quint16 *>(image.origin8 + y * qsizetype(image.rowBytes) + plane * image.planeBytes);
}

const unsigned short *MosaicTiles::row(int y) const
{
    const quint64 start = quint64(y) * quint64(rawWidth);
    const auto *strip = samples.stripAt(start);
    return strip->data + (start - strip->start);
}

bool MosaicTiles::fits(const BImage &rgb) const
{
    constexpr int smallest = 6;
    return rgb.origin8 && rgb.channels == 3 && rgb.bytesPerChannel == 2 && rgb.planar
        && picture.width() >= smallest && picture.height() >= smallest && picture.left() >= 0 && picture.top() >= 0
        && picture.right() < rawWidth && quint64(picture.bottom() + 1) * quint64(rawWidth) <= samples.count;
}

bool MosaicTiles::binBayer(int grX, int grY, QPoint origin, int mip, BImage &rgb) const
{
    if (!fits(rgb) || mip < 1)
        return false;
    const int step = 1 << mip;
    int firstColumn = picture.left() + origin.x() * step;
    int firstRow = picture.top() + origin.y() * step;
    firstColumn += (firstColumn & 1) == grX;
    firstRow += (firstRow & 1) != grY;

    // Cells whose neighbours are all inside the picture
    const int begin = -rgb.pad, end = rgb.width + rgb.pad;
    const auto floorDivide = [](int a, int b) { return a >= 0 ? a / b : -((b - 1 - a) / b); };
    const int plainBegin = std::clamp(floorDivide(picture.left() + 2 - firstColumn + step - 1, step), begin, end);
    const int plainEnd = std::clamp(floorDivide(picture.right() - 3 - firstColumn, step) + 1, plainBegin, end);

    for (int y = -rgb.padLines; y < rgb.height + rgb.padLines; ++y) {
        std::array<const quint16 *, 6> rows;
        for (int i = 0; i < 6; ++i)
            rows[i] = row(mirrored(firstRow + y * step + i - 2, picture.top(), picture.bottom()));
        quint16 *const red = planeRow(rgb, 0, y);
        quint16 *const green = planeRow(rgb, 1, y);
        quint16 *const blue = planeRow(rgb, 2, y);
        binBayerRow(rows, firstColumn + plainBegin * step, step, plainEnd - plainBegin, red + plainBegin, green + plainBegin,
                    blue + plainBegin);
        const auto binAtEdge = [&](int x) {
            quint16 around[6][6];
            std::array<const quint16 *, 6> aroundRows;
            for (int i = 0; i < 6; ++i) {
                for (int j = 0; j < 6; ++j)
                    around[i][j] = rows[i][mirrored(firstColumn + x * step + j - 2, picture.left(), picture.right())];
                aroundRows[i] = around[i];
            }
            binBayerRow(aroundRows, 2, step, 1, red + x, green + x, blue + x);
        };
        for (int x = begin; x < plainBegin; ++x)
            binAtEdge(x);
        for (int x = plainEnd; x < end; ++x)
            binAtEdge(x);
    }
    return true;
}

bool MosaicTiles::binXTrans(const XTransPattern &pattern, QPoint origin, int mip, BImage &rgb) const
{
    if (!fits(rgb) || mip < 1)
        return false;
    constexpr int side = 4; // any 4x4 cells have all colours
    const int step = 1 << mip;
    const auto blockStart = [&](int at, int size) {
        return std::clamp(at * step + (step - side) / 2, 0, size - side);
    };
    for (int y = -rgb.padLines; y < rgb.height + rgb.padLines; ++y) {
        const int top = blockStart(origin.y() + y, picture.height());
        const quint16 *rows[side];
        for (int i = 0; i < side; ++i)
            rows[i] = row(picture.top() + top + i) + picture.left();
        quint16 *const planes[] = {planeRow(rgb, 0, y), planeRow(rgb, 1, y), planeRow(rgb, 2, y)};
        for (int x = -rgb.pad; x < rgb.width + rgb.pad; ++x) {
            const int left = blockStart(origin.x() + x, picture.width());
            quint32 sums[3] = {};
            quint32 counts[3] = {};
            for (int i = 0; i < side; ++i) {
                const auto &colors = pattern[size_t(top + i) % 6];
                for (int j = 0; j < side; ++j) {
                    const int color = colors[size_t(left + j) % 6];
                    sums[color] += rows[i][left + j];
                    ++counts[color];
                }
            }
            for (int color = 0; color < 3; ++color)
                planes[color][x] = quint16(counts[color] ? (sums[color] + counts[color] / 2) / counts[color] : 0);
        }
    }
    return true;
}

bool MosaicTiles::demosaicXTrans(const XTransPattern &pattern, QPoint origin, BImage &rgb) const
{
    if (!fits(rgb))
        return false;
    // The distance to which the interpolation reads neighbours, so that there are no seams between tiles
    constexpr int margin = 6;
    const QRect all(0, 0, picture.width(), picture.height());
    const QRect tile = QRect(origin, QSize(rgb.width, rgb.height)).adjusted(-rgb.pad, -rgb.padLines, rgb.pad, rgb.padLines);
    const QRect window = tile.adjusted(-margin, -margin, margin, margin) & all;
    if (window.isEmpty())
        return false;

    rawdecoder::Plane mosaic(window.width(), window.height());
    for (int y = 0; y < window.height(); ++y)
        std::copy_n(row(picture.top() + window.top() + y) + picture.left() + window.left(), window.width(), mosaic.row(y));
    rawdecoder::RawFrame layout;
    layout.pattern = 9;
    for (int y = 0; y < 6; ++y) {
        for (int x = 0; x < 6; ++x)
            layout.xtrans[size_t(y)][size_t(x)] = pattern[size_t(window.top() + y) % 6][size_t(window.left() + x) % 6];
    }
    constexpr int threads = 1; // the pipeline processes tiles in parallel itself
    const rawdecoder::Picture picture =
        rawdecoder::vng_interpolate(mosaic, rawdecoder::ColourPattern::of(layout), 3, threads);

    for (int plane = 0; plane < 3; ++plane) {
        const rawdecoder::Plane &from = picture.planes[size_t(plane)];
        for (int y = -rgb.padLines; y < rgb.height + rgb.padLines; ++y) {
            const quint16 *const in = from.row(mirrored(origin.y() + y, window.top(), window.bottom()) - window.top());
            quint16 *const out = planeRow(rgb, plane, y);
            for (int x = -rgb.pad; x < rgb.width + rgb.pad; ++x)
                out[x] = in[mirrored(origin.x() + x, window.left(), window.right()) - window.left()];
        }
    }
    return true;
}
