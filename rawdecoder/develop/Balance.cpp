/*
 * Picks the white balance and turns sensor samples into 16-bit planes with black removed. For a
 * diagonal sensor activeArea must run first, since the automatic balance and scale_colors then
 * work on its turned planes; other frames can be read directly. chooseBalance subtracts black
 * itself and so needs unscaled samples, normalise sets the range of its multipliers, and
 * scale_colors applies them. The black levels are a small block of rows, columns and samples that
 * repeats over the active area.
 */
#include "rawdecoder/develop/Balance.h"

#include "rawdecoder/develop/ColourPattern.h"
#include "rawdecoder/develop/Kernels.h"
#include "rawdecoder/frame/Bands.h"

#include <algorithm>
#include <numeric>

namespace rawdecoder {

float Levels::lowestBlack() const { return *std::min_element(black.begin(), black.end()); }

// Black and white change together, so samples multiplied by the same factor keep their place
// between the two.
void Levels::multiply(float factor)
{
    for (float &level : black)
        level *= factor;
    white *= factor;
}

/// Returns how many colours the samples can have. The second green of a Bayer sensor counts as one.
static int measuredColours(const RawFrame &frame)
{
    if (frame.samplesPerPixel > 1)
        return std::min(frame.samplesPerPixel, 4);
    if (frame.pattern == 0)
        return 1;
    return frame.pattern > 999 ? 4 : frame.colors;
}

/// Computes the multipliers that make the picture grey on average. Ignores blocks of 8x8 with clipped samples.
static bool balanceByPicture(const RawFrame &frame, const Picture &picture, const Levels &levels, std::array<float, 4> &multipliers, int threads)
{
    struct Totals
    {
        std::array<double, 4> sum = {};
        std::array<double, 4> count = {};
    };
    constexpr int side = 8;
    const RawFrame::Area &area = frame.active;
    const ColourPattern pattern = ColourPattern::of(frame, true);
    const int samples = frame.samplesPerPixel;
    // With a white level of 16383, one sample above 16358 rules out its whole block. Dropping only
    // that sample would lower the average of its colour alone and tint the balance.
    const int clipped = int(levels.white) - 25;
    // Each row of blocks has its own totals, so bands never write to the same one. Adding them in
    // order afterwards gives the same result for any number of threads.
    std::vector<Totals> bands((area.height + side - 1) / side);
    inBands(int(bands.size()), 4, [&](int first, int end) {
        for (int band = first; band < end; ++band) {
            Totals &total = bands[band];
            const int bottom = std::min(band * side + side, area.height);
            for (int left = 0; left < area.width; left += side) {
                const int right = std::min(left + side, area.width);
                float sum[4] = {};
                int count[4] = {};
                bool usable = true;
                for (int row = band * side; row < bottom; ++row) {
                    const float *black = levels.black.data() + std::size_t(row % levels.rows) * levels.columns * samples;
                    for (int sample = 0; sample < samples; ++sample) {
                        const std::uint16_t *line = frame.diagonalWidth
                            ? picture.planes[sample].row(row)
                            : frame.row(area.top + row).data() + std::size_t(area.left) * samples + sample;
                        const int step = frame.diagonalWidth ? 1 : samples;
                        for (int column = left; column < right; ++column) {
                            const int value = line[column * step];
                            const int colour = samples > 1 ? sample : pattern.at(row, column);
                            usable &= value <= clipped;
                            sum[colour] += std::max(value - black[column % levels.columns * samples + sample], 0.0f);
                            ++count[colour];
                        }
                    }
                }
                if (!usable)
                    continue;
                for (int i = 0; i < 4; ++i) {
                    total.sum[i] += sum[i];
                    total.count[i] += count[i];
                }
            }
        }
    }, threads);

    Totals total;
    for (const Totals &band : bands) {
        for (int i = 0; i < 4; ++i) {
            total.sum[i] += band.sum[i];
            total.count[i] += band.count[i];
        }
    }
    bool found = false;
    for (int i = 0; i < 4; ++i) {
        if (total.sum[i] > 0) {
            // This is the inverse of the mean: averages of 1000 for red and 2000 for green give
            // 0.001 and 0.0005. A colour without a positive sum keeps the multiplier it had on
            // entry.
            multipliers[i] = float(total.count[i] / total.sum[i]);
            found = true;
        }
    }
    return found;
}

// The caller's multipliers replace daylight, and the camera's replace both. The automatic balance
// is tried only when the camera's are not used, and then replaces even the caller's. If it fails,
// multipliers and source stay as they were.
Balance chooseBalance(const RawFrame &frame, const Picture &picture, const Levels &levels, const BalanceWish &wish, int threads)
{
    Balance balance{frame.daylightMultipliers, BalanceSource::Daylight};
    const bool camera = wish.camera && frame.cameraMultipliers;
    if (wish.multipliers[0] != 0)
        balance = {wish.multipliers, BalanceSource::Caller};
    if (camera)
        balance = {*frame.cameraMultipliers, BalanceSource::Camera};
    else if ((wish.automatic || (wish.camera && wish.automaticForMissingCamera)) && measuredColours(frame) > 1
             && balanceByPicture(frame, picture, levels, balance.multipliers, threads))
        balance.source = BalanceSource::Automatic;
    // The second multiplier must be filled in first, because the fourth may copy it.
    if (balance.multipliers[1] == 0)
        balance.multipliers[1] = 1;
    if (balance.multipliers[3] == 0)
        balance.multipliers[3] = frame.colors < 4 ? balance.multipliers[1] : 1;
    return balance;
}

// Only the first `colours` multipliers decide the divisor, but all four are divided. {2, 1, 1.5,
// 1} stays as it is, while keepHighlights divides by 2 and gives {1, 0.5, 0.75, 0.5}, so no colour
// is pushed past the top of the range.
void normalise(Balance &balance, int colours, bool keepHighlights)
{
    auto &multipliers = balance.multipliers;
    if (colours == 1) {
        multipliers = {1, 1, 1, 1};
        return;
    }
    const auto [least, most] = std::minmax_element(multipliers.begin(), multipliers.begin() + colours);
    const double divisor = keepHighlights ? *most : *least;
    // The negated test also catches a NaN in *least, which would otherwise spread to every
    // multiplier.
    if (!(*least > 0)) {
        multipliers = {1, 1, 1, 1};
        return;
    }
    for (float &multiplier : multipliers)
        multiplier = float(multiplier / divisor);
}

Picture activeArea(const RawFrame &frame, int threads)
{
    const RawFrame::Area &area = frame.active;
    const int colours = frame.samplesPerPixel;
    Picture picture(area.width, area.height, colours);
    if (!frame.diagonalWidth) {
        inBands(area.height, rowsPerBand, [&](int first, int end) {
            for (int y = first; y < end; ++y) {
                const std::uint16_t *in = frame.row(area.top + y).data() + std::size_t(area.left) * colours;
                for (int colour = 0; colour < colours; ++colour) {
                    std::uint16_t *out = picture.planes[colour].row(y);
                    for (int x = 0; x < area.width; ++x)
                        out[x] = in[x * colours + colour];
                }
            }
        }, threads);
        return picture;
    }

    const int rows = std::min(frame.height - 2 * area.top, frame.height - area.top);
    const int columns = std::min(frame.diagonalWidth << (frame.diagonalLayout ? 0 : 1), frame.width - area.left);
    for (int k = 0; k < rows; ++k) {
        const std::uint16_t *in = frame.row(area.top + k).data() + area.left;
        for (int j = 0; j < columns; ++j) {
            const int row = frame.diagonalWidth - 1 + (frame.diagonalLayout ? (k >> 1) - j : k - (j >> 1));
            const int column = frame.diagonalLayout ? j + ((k + 1) >> 1) : k + ((j + 1) >> 1);
            if (row >= 0 && row < area.height && column < area.width)
                picture.planes[0].row(row)[column] = in[j];
        }
    }
    return picture;
}

// With a stride of 1, input and output may be the same row, since each result depends only on the
// sample it replaces. A sample of 0 stays 0 whatever its black level.
RAWDECODER_FAST
static void scaleRow(const std::uint16_t *in, int stride, const float *black, const float *factor, std::uint16_t *out, int count)
{
    if (stride == 1) {
        for (int x = 0; x < count; ++x) {
            const int value = int(limited((in[x] - black[x]) * factor[x], 0.0f, 65535.0f));
            out[x] = std::uint16_t(in[x] == 0 ? 0 : value);
        }
    } else {
        for (int x = 0; x < count; ++x) {
            const int sample = in[x * stride];
            const int value = int(limited((sample - black[x]) * factor[x], 0.0f, 65535.0f));
            out[x] = std::uint16_t(sample == 0 ? 0 : value);
        }
    }
}

Picture scale_colors(const RawFrame &frame, Picture picture, const Levels &levels, const std::array<float, 4> &multipliers, int threads)
{
    const RawFrame::Area &area = frame.active;
    const int samples = frame.samplesPerPixel;
    const bool inPlace = picture.colours() > 0;
    if (!inPlace)
        picture = Picture(area.width, area.height, samples);
    const ColourPattern pattern = ColourPattern::of(frame, true);
    // With white 14131 and black 1024 the scale is 65535 / 13107 = 5, so a sample of 3024 with a
    // multiplier of 2 becomes 2000 * 10 = 20000. The bound of 1 prevents a zero or negative
    // divisor when white does not exceed black.
    const float scale = 65535.0f / std::max(levels.white - levels.lowestBlack(), 1.0f);

    // Rows with the same phase have the same black levels and factors, so each band computes them once.
    const int phases = std::lcm(pattern.rows(), levels.rows);
    inBands(area.height, 2 * rowsPerBand, [&](int first, int end) {
        std::vector<float> black(area.width);
        std::vector<float> factor(area.width);
        for (int sample = 0; sample < samples; ++sample) {
            Plane &plane = picture.planes[sample];
            // A colour pattern of 6 rows and black levels of 4 rows give 12 phases, so in a band
            // that starts at row 0, row 13 reuses what row 1 computed.
            for (int start = first; start < std::min(end, first + phases); ++start) {
                const float *levelsOfRow = levels.black.data() + std::size_t(start % levels.rows) * levels.columns * samples + sample;
                for (int x = 0; x < area.width; ++x) {
                    black[x] = levelsOfRow[x % levels.columns * samples];
                    factor[x] = scale * multipliers[samples > 1 ? sample : pattern.at(start, x)];
                }
                for (int y = start; y < end; y += phases) {
                    const std::uint16_t *in = inPlace ? plane.row(y)
                                                      : frame.row(area.top + y).data() + std::size_t(area.left) * samples + sample;
                    scaleRow(in, inPlace ? 1 : samples, black.data(), factor.data(), plane.row(y), area.width);
                }
            }
        }
    }, threads);
    return picture;
}

}
