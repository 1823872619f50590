#include "rawdecoder/develop/Demosaic.h"
#include "rawdecoder/develop/Kernels.h"
#include "rawdecoder/develop/Neighbours.h"
#include "rawdecoder/frame/Bands.h"

#include <algorithm>

namespace rawdecoder {

NeighbourMeans::NeighbourMeans(const ColourPattern &pattern, int colours)
    : m_phases(pattern.rows()), m_colours(colours), m_table(std::size_t(m_phases) * colours)
{
    for (int row = 0; row < m_phases; ++row) {
        for (int colour = 0; colour < colours; ++colour) {
            Colour &table = m_table[row * colours + colour];
            table = {};
            for (int i = 0; i < columnsAtOnce; ++i) {
                const int column = i + 1;
                if (pattern.at(row, column) == colour) {
                    table.weight[4][i] = 1;
                    table.factor[i] = 65536;
                    continue;
                }
                int sum = 0;
                for (int k = 0; k < 9; ++k) {
                    const int y = k / 3 - 1;
                    const int x = k % 3 - 1;
                    if (pattern.at(row + y, column + x) == colour) {
                        table.weight[k][i] = 1 << ((y == 0) + (x == 0));
                        sum += table.weight[k][i];
                    }
                }
                table.factor[i] = sum ? 65536 / sum : 0;
            }
        }
    }
}

RAWDECODER_FAST
void NeighbourMeans::apply(const Colour &colour, const std::uint16_t *const *lines, std::uint16_t *out, int count)
{
    const std::uint16_t *up = lines[0];
    const std::uint16_t *middle = lines[1];
    const std::uint16_t *down = lines[2];
    const auto &weight = colour.weight;
    for (int i = 0; i < count; ++i) {
        const std::uint32_t sum = up[i] * weight[0][i] + up[i + 1] * weight[1][i] + up[i + 2] * weight[2][i]
            + middle[i] * weight[3][i] + middle[i + 1] * weight[4][i] + middle[i + 2] * weight[5][i]
            + down[i] * weight[6][i] + down[i + 1] * weight[7][i] + down[i + 2] * weight[8][i];
        out[i] = std::uint16_t(sum * colour.factor[i] >> 16);
    }
}

void NeighbourMeans::row(const Plane &mosaic, int y, std::uint16_t *const *out) const
{
    for (int x = 0; x < mosaic.width - 2; x += columnsAtOnce) {
        const std::uint16_t *const lines[3] = {mosaic.row(y - 1) + x, mosaic.row(y) + x, mosaic.row(y + 1) + x};
        for (int colour = 0; colour < m_colours; ++colour)
            apply(m_table[y % m_phases * m_colours + colour], lines, out[colour] + x + 1, std::min(columnsAtOnce, mosaic.width - 2 - x));
    }
}

void border_interpolate(Picture &picture, const Plane &mosaic, const ColourPattern &pattern, int border, int threads)
{
    const int width = mosaic.width;
    const int height = mosaic.height;
    const auto fill = [&](int y, int left, int right) {
        for (int x = left; x < right; ++x) {
            const auto means = meansAround(mosaic, pattern, picture.colours(), y - 1, x - 1, 3);
            for (int colour = 0; colour < picture.colours(); ++colour)
                picture.planes[colour].row(y)[x] = colour == pattern.at(y, x) ? mosaic.row(y)[x] : means[colour];
        }
    };
    inBands(height, rowsPerBand, [&](int first, int end) {
        for (int y = first; y < end; ++y) {
            if (y < border || y >= height - border || width <= 2 * border) {
                fill(y, 0, width);
            } else {
                fill(y, 0, border);
                fill(y, width - border, width);
            }
        }
    }, threads);
}

Picture lin_interpolate(const Plane &mosaic, const ColourPattern &pattern, int colours, int threads)
{
    Picture picture(mosaic.width, mosaic.height, colours);
    const NeighbourMeans means(pattern, colours);
    inBands(mosaic.height - 2, rowsPerBand, [&](int first, int end) {
        for (int y = first + 1; y < end + 1; ++y) {
            std::uint16_t *out[4];
            for (int colour = 0; colour < colours; ++colour)
                out[colour] = picture.planes[colour].row(y);
            means.row(mosaic, y, out);
        }
    }, threads);
    border_interpolate(picture, mosaic, pattern, 1, threads);
    return picture;
}

}
