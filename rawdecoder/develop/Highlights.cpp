#include "rawdecoder/develop/Highlights.h"

#include "rawdecoder/develop/Kernels.h"
#include "rawdecoder/frame/Bands.h"

#include <algorithm>
#include <cmath>
#include <utility>
#include <vector>

namespace rawdecoder {

void blend_highlights(Picture &picture, const std::array<float, 4> &multipliers, int threads)
{
    // First row: lightness. The others: differences between the colours.
    static constexpr float forward[2][4][4] = {{{1, 1, 1}, {1.732051f, -1.732051f, 0}, {-1, -1, 2}},
                                               {{1, 1, 1, 1}, {1, -1, 1, -1}, {1, 1, -1, -1}, {1, -1, -1, 1}}};
    static constexpr float inverse[2][4][4] = {{{1, 0.866025f, -0.5f}, {1, -0.866025f, -0.5f}, {1, 0, 1}},
                                               {{1, 1, 1, 1}, {1, -1, 1, -1}, {1, 1, -1, -1}, {1, -1, -1, 1}}};
    const int colours = picture.colours();
    if (colours != 3 && colours != 4)
        return;
    int clip = 65535;
    for (int i = 0; i < colours; ++i)
        clip = std::min(clip, int(65535 * multipliers[i]));

    const auto &there = forward[colours - 3];
    const auto &back = inverse[colours - 3];
    inBands(picture.height(), rowsPerBand, [&](int first, int end) {
        for (int y = first; y < end; ++y) {
            std::uint16_t *line[4];
            for (int i = 0; i < colours; ++i)
                line[i] = picture.planes[i].row(y);
            for (int x = 0; x < picture.width(); ++x) {
                bool clipped = false;
                for (int i = 0; i < colours; ++i)
                    clipped |= line[i][x] > clip;
                if (!clipped)
                    continue;
                float lab[2][4] = {};
                float chroma[2] = {};
                for (int i = 0; i < colours; ++i) {
                    for (int j = 0; j < colours; ++j) {
                        lab[0][i] += there[i][j] * line[j][x];
                        lab[1][i] += there[i][j] * std::min<int>(line[j][x], clip);
                    }
                    for (int k = 0; k < 2 && i > 0; ++k)
                        chroma[k] += lab[k][i] * lab[k][i];
                }
                if (chroma[0] == 0)
                    continue;
                const float ratio = std::sqrt(chroma[1] / chroma[0]);
                for (int i = 0; i < colours; ++i) {
                    float value = back[i][0] * lab[0][0];
                    for (int j = 1; j < colours; ++j)
                        value += back[i][j] * lab[0][j] * ratio;
                    line[i][x] = std::uint16_t(limited(value / colours, 0.0f, 65535.0f));
                }
            }
        }
    }, threads);
}

namespace {

/// The ratio of one colour to the reference in each block of the picture. 0: unknown.
class RatioMap
{
public:
    RatioMap(int width, int height) : width(width), height(height), m_ratios(std::size_t(width) * height) { }

    float &at(int row, int column) { return m_ratios[std::size_t(row) * width + column]; }

    /// Fills unknown blocks from known neighbours, in rounds. Each round only checks the neighbours of blocks that the
    /// previous one has filled, as the result can't have changed for others.
    void spread(int rounds, float grow)
    {
        std::vector<std::pair<int, int>> waiting;
        for (int row = 0; row < height; ++row) {
            for (int column = 0; column < width; ++column) {
                if (at(row, column) == 0)
                    waiting.emplace_back(row, column);
            }
        }
        std::vector<int> asked(m_ratios.size());
        std::vector<std::pair<std::pair<int, int>, float>> filled;
        for (int round = 1; round <= rounds && !waiting.empty(); ++round) {
            filled.clear();
            for (const auto &[row, column] : waiting) {
                float sum = 0;
                int count = 0;
                forNeighbours(row, column, [&](int y, int x, int weight) {
                    if (const float ratio = at(y, x); ratio > 0) {
                        sum += float(weight) * ratio;
                        count += weight;
                    }
                });
                if (count > 3)
                    filled.push_back({{row, column}, (sum + grow) / (float(count) + grow)});
            }
            for (const auto &[place, ratio] : filled)
                at(place.first, place.second) = ratio;
            waiting.clear();
            for (const auto &[place, ratio] : filled) {
                forNeighbours(place.first, place.second, [&](int y, int x, int) {
                    int &last = asked[std::size_t(y) * width + x];
                    if (at(y, x) == 0 && last != round) {
                        last = round;
                        waiting.emplace_back(y, x);
                    }
                });
            }
        }
        std::replace(m_ratios.begin(), m_ratios.end(), 0.0f, 1.0f);
    }

    const int width;
    const int height;

private:
    template <class Visit>
    void forNeighbours(int row, int column, Visit visit) const
    {
        static constexpr int steps[8][2] = {{-1, -1}, {-1, 0}, {-1, 1}, {0, 1}, {1, 1}, {1, 0}, {1, -1}, {0, -1}};
        for (int i = 0; i < 8; ++i) {
            const int y = row + steps[i][0];
            const int x = column + steps[i][1];
            if (y >= 0 && y < height && x >= 0 && x < width)
                visit(y, x, 1 + (i & 1));
        }
    }

    std::vector<float> m_ratios;
};

}

/// Returns a colour's ratio to the reference in a block where both are bright and the colour isn't clipped, else 0.
static float ratioIn(const Plane &colour, const Plane &reference, int saturated, int top, int left, int side)
{
    float sum = 0;
    float weight = 0;
    for (int y = top; y < top + side; ++y) {
        const std::uint16_t *line = colour.row(y);
        const std::uint16_t *full = reference.row(y);
        for (int x = left; x < left + side; ++x) {
            if (line[x] / saturated != 1 || full[x] <= 24000)
                return 0;
            sum += line[x];
            weight += full[x];
        }
    }
    return sum / weight;
}

void recover_highlights(Picture &picture, const std::array<float, 4> &multipliers, int strength, int blockSide, int threads)
{
    const float grow = std::exp2(float(4 - strength));
    const int colours = picture.colours();
    const int reference = int(std::max_element(multipliers.begin(), multipliers.begin() + colours) - multipliers.begin());
    const int wide = picture.width() / blockSide;
    const int high = picture.height() / blockSide;
    for (int colour = 0; colour < colours; ++colour) {
        const int saturated = int(32000 * multipliers[colour]);
        if (colour == reference || saturated <= 0)
            continue;
        RatioMap map(wide, high);
        inBands(high, 8, [&](int first, int end) {
            for (int row = first; row < end; ++row) {
                for (int column = 0; column < wide; ++column)
                    map.at(row, column) = ratioIn(picture.planes[colour], picture.planes[reference], saturated, row * blockSide, column * blockSide, blockSide);
            }
        }, threads);
        map.spread(int(32 / grow), grow);
        inBands(high, 8, [&](int first, int end) {
            for (int y = first * blockSide; y < end * blockSide; ++y) {
                std::uint16_t *line = picture.planes[colour].row(y);
                const std::uint16_t *full = picture.planes[reference].row(y);
                for (int x = 0; x < wide * blockSide; ++x) {
                    if (line[x] / saturated > 1)
                        line[x] = std::max(line[x], std::uint16_t(std::min(full[x] * map.at(y / blockSide, x / blockSide), 65535.0f)));
                }
            }
        }, threads);
    }
}

}
