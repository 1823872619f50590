#include "rawdecoder/develop/ColourMatrix.h"
#include "rawdecoder/develop/Demosaic.h"
#include "rawdecoder/develop/Kernels.h"
#include "rawdecoder/frame/Bands.h"

#include <algorithm>
#include <bit>
#include <cstdlib>
#include <memory>

namespace rawdecoder {

namespace {

/// Width of the edge in which pixels have too few neighbours for this method.
constexpr int border = 5;
/// The number of additional pixels that a tile computes around its result.
constexpr int margin = 3;
constexpr int tileWidth = 250;
constexpr int tileHeight = 42;
constexpr int stride = tileWidth + 2 * margin;
constexpr int lines = tileHeight + 2 * margin;

/// A tile that was interpolated along rows (0) and along columns (1). The arrays fit into the second-level cache.
struct Candidates
{
    std::uint16_t colour[2][3][lines][stride];
    std::int16_t lab[2][3][lines][stride];
    std::uint8_t even[2][lines][stride];
};

/// Converts the camera's colours to XYZ, relative to white.
struct XyzMatrix
{
    explicit XyzMatrix(const std::array<std::array<float, 4>, 3> &srgbFromCamera)
    {
        static constexpr double white[3] = {0.950456, 1.0, 1.088754};
        for (int i = 0; i < 3; ++i) {
            for (int j = 0; j < 3; ++j) {
                double sum = 0;
                for (int k = 0; k < 3; ++k)
                    sum += xyzFromSrgb[i][k] * srgbFromCamera[k][j] / white[i];
                rows[i][j] = float(sum / 65535);
            }
        }
    }
    float rows[3][3];
};

/// CIELAB's lightness function of a value relative to white: a cube root, linear near black. The relative error is at
/// most 1/30000. A third of the exponent approximates the root within a few per cent, and one step of Halley's method
/// refines it. Unlike a table, this can be vectorised.
inline float lightness(float part)
{
    const int bits = std::bit_cast<int>(part);
    const float guess = std::bit_cast<float>(int(float(bits) * (1 / 3.0f)) + 709921077);
    const float cube = guess * guess * guess;
    const float root = guess * (cube + 2 * part) / (2 * cube + part);
    return part > 0.008856f ? root : 7.787f * part + 16.0f / 116.0f;
}

/// `mosaic`: the pixel of the tile's first cell in this row. `down`: distance to the next row. `green`: parity of
/// the columns in which this row measures green.
RAWDECODER_FAST
void interpolateGreen(const std::uint16_t *mosaic, std::ptrdiff_t down, int green, int count,
                      std::uint16_t *__restrict alongRow, std::uint16_t *__restrict alongColumn)
{
    const auto between = [](int far1, int near1, int own, int near2, int far2) {
        const int value = ((near1 + own + near2) * 2 - far1 - far2) >> 2;
        return limited(value, std::min(near1, near2), std::max(near1, near2));
    };
    for (int x = 0; x < count; ++x) {
        const std::uint16_t *p = mosaic + x;
        const int row = between(p[-2], p[-1], p[0], p[1], p[2]);
        const int column = between(p[-2 * down], p[-down], p[0], p[down], p[2 * down]);
        const bool measured = (x & 1) == green;
        alongRow[x] = std::uint16_t(measured ? p[0] : row);
        alongColumn[x] = std::uint16_t(measured ? p[0] : column);
    }
}

/// Interpolates the colour that this row measures beside green, and the one that its neighbours measure.
RAWDECODER_FAST
void interpolateOthers(const std::uint16_t *mosaic, std::ptrdiff_t down, int green, int count, const std::uint16_t *g,
                       std::uint16_t *__restrict ofRow, std::uint16_t *__restrict ofNeighbours)
{
    const std::uint16_t *above = g - stride;
    const std::uint16_t *below = g + stride;
    const std::uint16_t *up = mosaic - down;
    const std::uint16_t *low = mosaic + down;
    for (int x = 1; x < count - 1; ++x) {
        const int own = mosaic[x];
        const int beside = own + ((mosaic[x - 1] + mosaic[x + 1] - g[x - 1] - g[x + 1]) >> 1);
        const int upright = own + ((up[x] + low[x] - above[x] - below[x]) >> 1);
        const int diagonal = g[x] + ((up[x - 1] + up[x + 1] + low[x - 1] + low[x + 1]
                                      - above[x - 1] - above[x + 1] - below[x - 1] - below[x + 1] + 1) >> 2);
        const int measuresGreen = (x & 1) == green ? -1 : 0;
        ofRow[x] = std::uint16_t((limited16(beside) & measuresGreen) | (own & ~measuresGreen));
        ofNeighbours[x] = std::uint16_t(limited16((upright & measuresGreen) | (diagonal & ~measuresGreen)));
    }
}

RAWDECODER_FAST
void cielab(const XyzMatrix &matrix, const std::uint16_t *red, const std::uint16_t *green, const std::uint16_t *blue, int count,
                  std::int16_t *__restrict l, std::int16_t *__restrict a, std::int16_t *__restrict b)
{
    for (int x = 1; x < count - 1; ++x) {
        float root[3];
        for (int i = 0; i < 3; ++i) {
            const float *row = matrix.rows[i];
            root[i] = lightness(limited(row[0] * red[x] + row[1] * green[x] + row[2] * blue[x], 0.0f, 1.0f));
        }
        l[x] = std::int16_t(int(64 * (116 * root[1] - 16)));
        a[x] = std::int16_t(int(32000 * (root[0] - root[1])));
        b[x] = std::int16_t(int(12800 * (root[1] - root[2])));
    }
}

/// Counts for each candidate the direct neighbours that are similar to the pixel, by a common threshold.
RAWDECODER_FAST
void countEvenNeighbours(const std::int16_t *const (&lab)[2][3], int count, std::uint8_t *__restrict row, std::uint8_t *__restrict column)
{
    static constexpr int neighbour[4] = {-1, 1, -stride, stride};
    for (int x = 2; x < count - 2; ++x) {
        int light[2][4];
        unsigned chroma[2][4];
        for (int d = 0; d < 2; ++d) {
            for (int i = 0; i < 4; ++i) {
                const int other = x + neighbour[i];
                const auto a = unsigned(lab[d][1][x] - lab[d][1][other]);
                const auto b = unsigned(lab[d][2][x] - lab[d][2][other]);
                light[d][i] = std::abs(lab[d][0][x] - lab[d][0][other]);
                chroma[d][i] = a * a + b * b;
            }
        }
        const int lightLimit = std::min(std::max(light[0][0], light[0][1]), std::max(light[1][2], light[1][3]));
        const unsigned chromaLimit = std::min(std::max(chroma[0][0], chroma[0][1]), std::max(chroma[1][2], chroma[1][3]));
        int even[2] = {};
        for (int d = 0; d < 2; ++d) {
            for (int i = 0; i < 4; ++i)
                even[d] += (light[d][i] <= lightLimit) & (chroma[d][i] <= chromaLimit);
        }
        row[x] = std::uint8_t(even[0]);
        column[x] = std::uint8_t(even[1]);
    }
}

/// Takes for each pixel the candidate with more similar neighbours in 3x3 pixels, or the mean if both have as many.
RAWDECODER_FAST
void choose(const std::uint8_t *evenByRow, const std::uint8_t *evenByColumn, const std::uint16_t *const (&colour)[2][3], int count,
            std::uint16_t *const (&out)[3])
{
    std::int16_t lead[tileWidth];
    const auto leadOfRow = [&](int x) {
        return evenByColumn[x - 1] + evenByColumn[x] + evenByColumn[x + 1] - evenByRow[x - 1] - evenByRow[x] - evenByRow[x + 1];
    };
    for (int x = 0; x < count; ++x)
        lead[x] = std::int16_t(leadOfRow(x - stride) + leadOfRow(x) + leadOfRow(x + stride));
    for (int i = 0; i < 3; ++i) {
        const std::uint16_t *byRow = colour[0][i];
        const std::uint16_t *byColumn = colour[1][i];
        std::uint16_t *__restrict target = out[i];
        for (int x = 0; x < count; ++x) {
            const int mean = (byRow[x] + byColumn[x]) >> 1;
            const int winner = lead[x] > 0 ? byColumn[x] : byRow[x];
            target[x] = std::uint16_t(lead[x] == 0 ? mean : winner);
        }
    }
}

void developTile(const Plane &mosaic, const ColourPattern &pattern, const XyzMatrix &matrix, int top, int left, int height, int width,
                 Candidates &tile, Picture &picture)
{
    const int count = width + 2 * margin;
    const int firstRow = top - margin;
    const int firstColumn = left - margin;
    const auto greenColumn = [&](int y) { return pattern.at(firstRow + y, firstColumn) == 1 ? 0 : 1; };

    for (int y = 0; y < height + 2 * margin; ++y)
        interpolateGreen(mosaic.row(firstRow + y) + firstColumn, mosaic.width, greenColumn(y), count,
                         tile.colour[0][1][y], tile.colour[1][1][y]);

    for (int y = 1; y < height + 2 * margin - 1; ++y) {
        const int green = greenColumn(y);
        const int ofRow = pattern.at(firstRow + y, firstColumn + 1 - green);
        for (int d = 0; d < 2; ++d) {
            auto &colour = tile.colour[d];
            auto &lab = tile.lab[d];
            interpolateOthers(mosaic.row(firstRow + y) + firstColumn, mosaic.width, green, count, colour[1][y],
                              colour[ofRow][y], colour[2 - ofRow][y]);
            cielab(matrix, colour[0][y], colour[1][y], colour[2][y], count, lab[0][y], lab[1][y], lab[2][y]);
        }
    }

    for (int y = 2; y < height + 2 * margin - 2; ++y) {
        const std::int16_t *const lab[2][3] = {{tile.lab[0][0][y], tile.lab[0][1][y], tile.lab[0][2][y]},
                                               {tile.lab[1][0][y], tile.lab[1][1][y], tile.lab[1][2][y]}};
        countEvenNeighbours(lab, count, tile.even[0][y], tile.even[1][y]);
    }

    for (int y = 0; y < height; ++y) {
        const std::uint16_t *colour[2][3];
        std::uint16_t *out[3];
        for (int i = 0; i < 3; ++i) {
            for (int d = 0; d < 2; ++d)
                colour[d][i] = tile.colour[d][i][y + margin] + margin;
            out[i] = picture.planes[i].row(top + y) + left;
        }
        choose(tile.even[0][y + margin] + margin, tile.even[1][y + margin] + margin, colour, width, out);
    }
}

}

Picture ahd_interpolate(const Plane &mosaic, const ColourPattern &pattern,
                              const std::array<std::array<float, 4>, 3> &srgbFromCamera, int threads)
{
    Picture picture(mosaic.width, mosaic.height, 3);
    border_interpolate(picture, mosaic, pattern, border, threads);
    const int right = mosaic.width - border;
    const int bottom = mosaic.height - border;
    if (right <= border || bottom <= border)
        return picture;

    const XyzMatrix matrix(srgbFromCamera);
    const int tileRows = (bottom - border - 1) / tileHeight + 1;
    inBands(tileRows, 1, [&](int first, int) {
        const auto tile = std::make_unique_for_overwrite<Candidates>();
        const int top = border + first * tileHeight;
        for (int left = border; left < right; left += tileWidth)
            developTile(mosaic, pattern, matrix, top, left, std::min(tileHeight, bottom - top), std::min(tileWidth, right - left), *tile, picture);
    }, threads);
    return picture;
}

}
