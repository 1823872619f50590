#include "rawdecoder/develop/Demosaic.h"
#include "rawdecoder/develop/Kernels.h"
#include "rawdecoder/develop/Neighbours.h"
#include "rawdecoder/frame/Bands.h"

#include <algorithm>
#include <cstdlib>
#include <vector>

namespace rawdecoder {

/// Two samples of the same colour near a cell, and the directions to whose gradients their difference is added.
struct GradientTerm
{
    int y1, x1, y2, x2, shift, directions;
};

static constexpr GradientTerm gradientTerms[] = {
    {-2, -2, 0, -1, 0, 0x01}, {-2, -2, 0, 0, 1, 0x01}, {-2, -1, -1, 0, 0, 0x01}, {-2, -1, 0, -1, 0, 0x02},
    {-2, -1, 0, 0, 0, 0x03}, {-2, -1, 0, 1, 1, 0x01}, {-2, 0, 0, -1, 0, 0x06}, {-2, 0, 0, 0, 1, 0x02},
    {-2, 0, 0, 1, 0, 0x03}, {-2, 1, -1, 0, 0, 0x04}, {-2, 1, 0, -1, 1, 0x04}, {-2, 1, 0, 0, 0, 0x06},
    {-2, 1, 0, 1, 0, 0x02}, {-2, 2, 0, 0, 1, 0x04}, {-2, 2, 0, 1, 0, 0x04}, {-1, -2, -1, 0, 0, 0x80},
    {-1, -2, 0, -1, 0, 0x01}, {-1, -2, 1, -1, 0, 0x01}, {-1, -2, 1, 0, 1, 0x01}, {-1, -1, -1, 1, 0, 0x88},
    {-1, -1, 1, -2, 0, 0x40}, {-1, -1, 1, -1, 0, 0x22}, {-1, -1, 1, 0, 0, 0x33}, {-1, -1, 1, 1, 1, 0x11},
    {-1, 0, -1, 2, 0, 0x08}, {-1, 0, 0, -1, 0, 0x44}, {-1, 0, 0, 1, 0, 0x11}, {-1, 0, 1, -2, 1, 0x40},
    {-1, 0, 1, -1, 0, 0x66}, {-1, 0, 1, 0, 1, 0x22}, {-1, 0, 1, 1, 0, 0x33}, {-1, 0, 1, 2, 1, 0x10},
    {-1, 1, 1, -1, 1, 0x44}, {-1, 1, 1, 0, 0, 0x66}, {-1, 1, 1, 1, 0, 0x22}, {-1, 1, 1, 2, 0, 0x10},
    {-1, 2, 0, 1, 0, 0x04}, {-1, 2, 1, 0, 1, 0x04}, {-1, 2, 1, 1, 0, 0x04}, {0, -2, 0, 0, 1, 0x80},
    {0, -1, 0, 1, 1, 0x88}, {0, -1, 1, -2, 0, 0x40}, {0, -1, 1, 0, 0, 0x11}, {0, -1, 2, -2, 0, 0x40},
    {0, -1, 2, -1, 0, 0x20}, {0, -1, 2, 0, 0, 0x30}, {0, -1, 2, 1, 1, 0x10}, {0, 0, 0, 2, 1, 0x08},
    {0, 0, 2, -2, 1, 0x40}, {0, 0, 2, -1, 0, 0x60}, {0, 0, 2, 0, 1, 0x20}, {0, 0, 2, 1, 0, 0x30},
    {0, 0, 2, 2, 1, 0x10}, {0, 1, 1, 0, 0, 0x44}, {0, 1, 1, 2, 0, 0x10}, {0, 1, 2, -1, 1, 0x40},
    {0, 1, 2, 0, 0, 0x60}, {0, 1, 2, 1, 0, 0x20}, {0, 1, 2, 2, 0, 0x10}, {1, -2, 1, 0, 0, 0x80},
    {1, -1, 1, 1, 0, 0x88}, {1, 0, 1, 2, 0, 0x08}, {1, 0, 2, -1, 0, 0x40}, {1, 0, 2, 1, 0, 0x10},
};

static constexpr int directionCount = 8;
static constexpr int directionY[directionCount] = {-1, -1, -1, 0, 1, 1, 1, 0};
static constexpr int directionX[directionCount] = {-1, 0, 1, 1, 1, 0, -1, -1};

/// Masks for one row of the pattern's period: -1 if a term or direction applies to the pixel, else 0.
struct GradientRow
{
    struct Term
    {
        int y1, x1, y2, x2, shift, directions;
        std::int32_t applies[columnsAtOnce];
    };
    std::vector<Term> terms;
    std::int32_t far[directionCount][columnsAtOnce] = {};
    std::int32_t own[4][columnsAtOnce] = {};
};

static std::vector<GradientRow> gradientRows(const ColourPattern &pattern)
{
    std::vector<GradientRow> rows(pattern.rows());
    for (int row = 0; row < pattern.rows(); ++row) {
        GradientRow &table = rows[row];
        for (const GradientTerm &term : gradientTerms) {
            GradientRow::Term entry{term.y1, term.x1, term.y2, term.x2, term.shift, term.directions, {}};
            bool any = false;
            for (int i = 0; i < columnsAtOnce; ++i) {
                const int column = i + 2;
                const int colour = pattern.at(row + term.y1, column + term.x1);
                if (pattern.at(row + term.y2, column + term.x2) != colour)
                    continue;
                const int step = pattern.at(row, column + 1) == colour && pattern.at(row + 1, column) == colour ? 2 : 1;
                if (std::abs(term.y1 - term.y2) == step && std::abs(term.x1 - term.x2) == step)
                    continue;
                entry.applies[i] = -1;
                any = true;
            }
            if (any)
                table.terms.push_back(entry);
        }
        for (int i = 0; i < columnsAtOnce; ++i) {
            const int column = i + 2;
            const int own = pattern.at(row, column);
            table.own[own][i] = -1;
            for (int g = 0; g < directionCount; ++g) {
                const int y = directionY[g];
                const int x = directionX[g];
                if (pattern.at(row + y, column + x) != own && pattern.at(row + 2 * y, column + 2 * x) == own)
                    table.far[g][i] = -1;
            }
        }
    }
    return rows;
}

/// `mosaic`: the first pixel of row y, with `width` samples per row. `means`: rows y - 1, y and
/// y + 1 of each colour, from the same column on.
RAWDECODER_FAST
static void gradientPixels(const GradientRow &table, const std::uint16_t *mosaic, std::ptrdiff_t width,
                           const std::uint16_t *const (*means)[3], int colours, std::uint16_t *const *out, int count)
{
    std::int32_t gradient[directionCount][columnsAtOnce] = {};
    for (std::size_t t = 0; t < table.terms.size(); ++t) { // Clang doesn't emit an iterator's functions for target_clones
        const GradientRow::Term &term = table.terms[t];
        const std::uint16_t *a = mosaic + term.y1 * width + term.x1;
        const std::uint16_t *b = mosaic + term.y2 * width + term.x2;
        std::int32_t difference[columnsAtOnce];
        for (int i = 0; i < count; ++i)
            difference[i] = (std::abs(a[i] - b[i]) << term.shift) & term.applies[i];
        for (int g = 0; g < directionCount; ++g) {
            if (term.directions >> g & 1) {
                for (int i = 0; i < count; ++i)
                    gradient[g][i] += difference[i];
            }
        }
    }

    std::int32_t threshold[columnsAtOnce];
    std::int32_t flat[columnsAtOnce];
    for (int i = 0; i < count; ++i) {
        int least = gradient[0][i];
        int most = least;
        for (int g = 1; g < directionCount; ++g) {
            least = std::min(least, gradient[g][i]);
            most = std::max(most, gradient[g][i]);
        }
        threshold[i] = least + (most >> 1);
        flat[i] = most == 0 ? -1 : 0;
    }

    std::int32_t sum[4][columnsAtOnce] = {};
    std::int32_t directions[columnsAtOnce] = {};
    for (int g = 0; g < directionCount; ++g) {
        const std::uint16_t *far = mosaic + 2 * (directionY[g] * width + directionX[g]);
        std::int32_t chosen[columnsAtOnce];
        for (int i = 0; i < count; ++i) {
            chosen[i] = gradient[g][i] <= threshold[i] ? -1 : 0;
            directions[i] -= chosen[i];
        }
        for (int colour = 0; colour < colours; ++colour) {
            const std::uint16_t *near = means[colour][directionY[g] + 1] + directionX[g];
            for (int i = 0; i < count; ++i) {
                const int useFar = table.far[g][i] & table.own[colour][i];
                const int value = (((mosaic[i] + far[i]) >> 1) & useFar) | (near[i] & ~useFar);
                sum[colour][i] += value & chosen[i];
            }
        }
    }

    std::int32_t ownSum[columnsAtOnce] = {};
    for (int colour = 0; colour < colours; ++colour) {
        for (int i = 0; i < count; ++i)
            ownSum[i] += sum[colour][i] & table.own[colour][i];
    }
    for (int colour = 0; colour < colours; ++colour) {
        const std::uint16_t *mean = means[colour][1];
        for (int i = 0; i < count; ++i) {
            // There are at most eight directions, so truncating the float quotient gives the exact integer quotient.
            const int change = int(float(sum[colour][i] - ownSum[i]) / float(directions[i]));
            const int value = limited16(mosaic[i] + change);
            const int keep = flat[i] | table.own[colour][i];
            out[colour][i] = std::uint16_t((mean[i] & keep) | (value & ~keep));
        }
    }
}

Picture vng_interpolate(const Plane &mosaic, const ColourPattern &pattern, int colours, int threads)
{
    const int width = mosaic.width;
    const int height = mosaic.height;
    if (width < 5 || height < 5)
        return lin_interpolate(mosaic, pattern, colours, threads);

    Picture picture(width, height, colours);
    const NeighbourMeans means(pattern, colours);
    const std::vector<GradientRow> rows = gradientRows(pattern);
    inBands(height - 2, rowsPerBand, [&](int first, int end) {
        // Ring buffer for the means of the current row and of its two neighbours.
        std::vector<std::uint16_t> buffer(std::size_t(3) * colours * width);
        const auto line = [&](int y, int colour) { return buffer.data() + (std::size_t(y % 3) * colours + colour) * width; };
        const auto interpolate = [&](int y) {
            std::uint16_t *out[4];
            for (int colour = 0; colour < colours; ++colour)
                out[colour] = line(y, colour);
            means.row(mosaic, y, out);
        };
        const int top = first + 1;
        for (int y = std::max(top - 1, 1); y <= top; ++y)
            interpolate(y);
        for (int y = top; y < end + 1; ++y) {
            if (y + 1 < height - 1)
                interpolate(y + 1);
            for (int colour = 0; colour < colours; ++colour)
                std::copy_n(line(y, colour), width, picture.planes[colour].row(y));
            if (y < 2 || y > height - 3)
                continue;
            for (int x = 2; x < width - 2; x += columnsAtOnce) {
                const std::uint16_t *around[4][3];
                std::uint16_t *out[4];
                for (int colour = 0; colour < colours; ++colour) {
                    for (int i = 0; i < 3; ++i)
                        around[colour][i] = line(y + i - 1, colour) + x;
                    out[colour] = picture.planes[colour].row(y) + x;
                }
                gradientPixels(rows[y % pattern.rows()], mosaic.row(y) + x, width, around, colours, out,
                               std::min(columnsAtOnce, width - 2 - x));
            }
        }
    }, threads);
    border_interpolate(picture, mosaic, pattern, 1, threads);
    return picture;
}

}
