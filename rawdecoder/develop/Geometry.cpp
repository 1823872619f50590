#include "rawdecoder/develop/Geometry.h"

#include "rawdecoder/develop/Kernels.h"
#include "rawdecoder/frame/Bands.h"

#include <algorithm>
#include <cmath>
#include <vector>

namespace rawdecoder {

Picture fuji_rotate(const Picture &picture, int cornerRow, int threads)
{
    const double step = std::sqrt(0.5);
    const int wide = int(cornerRow / step);
    const int high = int((picture.height() - cornerRow) / step);
    if (wide <= 0 || high <= 0)
        return {};
    Picture result(wide, high, picture.colours());
    inBands(high, rowsPerBand, [&](int first, int end) {
        for (int y = first; y < end; ++y) {
            for (int x = 0; x < wide; ++x) {
                const float atRow = float((y - x) * step + cornerRow);
                const float atColumn = float((y + x) * step);
                const int row = int(atRow);
                const int column = int(atColumn);
                if (atRow < 0 || row > picture.height() - 2 || column > picture.width() - 2)
                    continue;
                const float down = atRow - row;
                const float right = atColumn - column;
                for (int i = 0; i < picture.colours(); ++i) {
                    const std::uint16_t *upper = picture.planes[i].row(row) + column;
                    const std::uint16_t *lower = picture.planes[i].row(row + 1) + column;
                    result.planes[i].row(y)[x] = std::uint16_t((upper[0] * (1 - right) + upper[1] * right) * (1 - down)
                                                               + (lower[0] * (1 - right) + lower[1] * right) * down);
                }
            }
        }
    }, threads);
    return result;
}

Picture stretch(const Picture &picture, double pixelAspect, int threads)
{
    const int width = picture.width();
    const int height = picture.height();
    const bool rows = pixelAspect < 1;
    Picture result(rows ? width : int(width * pixelAspect + 0.5), rows ? int(height / pixelAspect + 0.5) : height, picture.colours());
    const auto mean = [](int a, int b, double part) { return std::uint16_t(a * (1 - part) + b * part + 0.5); };
    inBands(result.height(), rowsPerBand, [&](int first, int end) {
        for (int y = first; y < end; ++y) {
            for (int i = 0; i < picture.colours(); ++i) {
                std::uint16_t *out = result.planes[i].row(y);
                if (rows) {
                    const double at = y * pixelAspect;
                    const int row = std::min(int(at), height - 1);
                    const std::uint16_t *a = picture.planes[i].row(row);
                    const std::uint16_t *b = picture.planes[i].row(std::min(row + 1, height - 1));
                    for (int x = 0; x < width; ++x)
                        out[x] = mean(a[x], b[x], at - row);
                } else {
                    const std::uint16_t *in = picture.planes[i].row(y);
                    for (int x = 0; x < result.width(); ++x) {
                        const double at = x / pixelAspect;
                        const int column = std::min(int(at), width - 1);
                        out[x] = mean(in[column], in[std::min(column + 1, width - 1)], at - column);
                    }
                }
            }
        }
    }, threads);
    return result;
}

}
