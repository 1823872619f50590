/*
 * Replaces the masked pixels of a patch in two stages and measures the grain that can be laid over
 * the result. heal() first estimates the unknown pixels through ever coarser levels, then smooths
 * them repeatedly, with the unmasked pixels as fixed surroundings. Grain holds the differences
 * between a piece of picture and its blurred copy, and addGrain() adds them to the masked pixels.
 * It has to follow heal(), which would otherwise smooth the grain away.
 */
#include "Pipe/retouch/HealedPatch.h"

#include "Pipe/detail/DetailKernels.h"
#include "Pipe/retouch/HealKernels.h"
#include "core/parallel/ParallelLoop.h"

#include <algorithm>
#include <cmath>

namespace {

/// One channel at a certain resolution, and which of its pixels are known.
struct Level
{
    // The size of known is taken from values, so values has to stay declared before it. Both start
    // with zeros, which means unknown.
    Level(int width, int height) : width(width), height(height), values(size_t(width) * size_t(height)), known(values.size()) {}

    int width, height;
    std::vector<float> values;
    std::vector<quint8> known;
};

/// Fills unknown pixels from known ones further away, more smoothly the further they are.
void fillUnknown(Level &level)
{
    // The recursion ends when nothing is unknown or a single pixel is left. A width of 5 goes
    // through 3 and 2 to 1.
    if (std::ranges::find(level.known, 0) == level.known.end() || (level.width == 1 && level.height == 1))
        return;
    Level coarse((level.width + 1) / 2, (level.height + 1) / 2);
    for (int y = 0; y < coarse.height; ++y) {
        for (int x = 0; x < coarse.width; ++x) {
            float sum = 0;
            int count = 0;
            for (int fineY = 2 * y; fineY < std::min(2 * y + 2, level.height); ++fineY) {
                for (int fineX = 2 * x; fineX < std::min(2 * x + 2, level.width); ++fineX) {
                    const size_t at = size_t(fineY) * size_t(level.width) + size_t(fineX);
                    // Unknown pixels add neither to the sum nor to the count, so a coarse pixel is
                    // the mean of the known ones among its four, or fewer at an odd edge.
                    sum += level.known[at] ? level.values[at] : 0;
                    count += level.known[at];
                }
            }
            const size_t at = size_t(y) * size_t(coarse.width) + size_t(x);
            coarse.known[at] = count > 0;
            // Without a known pixel, it takes over the value of the upper left one. This matters
            // if the whole patch is masked: the coarsest level then still has a value from the
            // picture instead of a division by zero.
            coarse.values[at] = count ? sum / float(count) : level.values[size_t(2 * y) * size_t(level.width) + size_t(2 * x)];
        }
    }
    // The coarse level must be complete before the interpolation below, which reads its pixels
    // without asking whether they were known.
    fillUnknown(coarse);
    // Interpolates between the centres of the coarse pixels
    const auto place = [](int fine, int size, int &first, int &second) {
        // A fine pixel lies in coarse pixel fine / 2, and nearer to one neighbour: 5 gives 2 and
        // 3, while 4 gives 2 and 1. At the edges the neighbour is clamped, so 0 gives 0 twice.
        first = fine / 2;
        second = std::clamp(fine % 2 ? first + 1 : first - 1, 0, size - 1);
    };
    for (int y = 0; y < level.height; ++y) {
        for (int x = 0; x < level.width; ++x) {
            const size_t at = size_t(y) * size_t(level.width) + size_t(x);
            if (level.known[at])
                continue;
            int left, right, upper, lower;
            place(x, coarse.width, left, right);
            place(y, coarse.height, upper, lower);
            const auto value = [&](int column, int row) { return coarse.values[size_t(row) * size_t(coarse.width) + size_t(column)]; };
            // The nearer centre counts three quarters and the other one a quarter in each
            // direction, which makes 9, 3, 3 and 1 sixteenths.
            level.values[at] = (9 * value(left, upper) + 3 * value(right, upper) + 3 * value(left, lower) + value(right, lower)) / 16;
        }
    }
}

// The border is as wide as the kernel reaches to the left and right of a pixel.
constexpr int border = 2, passes = 99;

}

// The window must be wider and higher than twice the reach, or no pixel is left for the grain and
// the means below divide by zero.
Grain::Grain(const SourceWindow &source) : width(source.area.width() - 2 * reach), height(source.area.height() - 2 * reach)
{
    const QRect piece = source.area.marginsRemoved(QMargins() + reach);
    const double count = double(width) * height;
    std::vector<quint16> blurred;
    blurred.resize(size_t(width));
    for (int c = 0; c < 3; ++c) {
        std::vector<int> &channel = samples[size_t(c)];
        channel.reserve(size_t(width) * size_t(height));
        double light = 0, squares = 0;
        DetailKernels::WideBlur blur(width, reach);
        for (int y = source.area.top(); y <= source.area.bottom(); ++y) {
            blur.next(source.at(c, source.area.left(), y), blurred.data());
            // The blurred row belongs to the row that lies reach rows above the one just passed
            // in. The first 24 rows therefore give no result, and exactly height rows are stored.
            if (y - reach < piece.top())
                continue;
            const quint16 *const own = source.at(c, piece.left(), y - reach);
            for (int x = 0; x < width; ++x) {
                const int difference = own[x] - blurred[size_t(x)];
                channel.push_back(difference);
                light += own[x];
                squares += double(difference) * difference;
            }
        }
        strength += squares / count;

        constexpr int green = 1;
        if (c != green)
            continue;
        // For mere grain, the median difference is two thirds of the mean one, and both are small beside the brightness
        std::vector<int> sizes(channel.size());
        // Works on a copy of the sizes, because nth_element changes their order and the channel
        // has to stay row by row.
        std::ranges::transform(channel, sizes.begin(), [](int difference) { return std::abs(difference); });
        const auto usual = sizes.begin() + qsizetype(sizes.size() / 2);
        std::ranges::nth_element(sizes, usual);
        const double mean = std::sqrt(squares / count);
        // Here mean is the root of the mean square, which a few large differences raise much more
        // than the median. With a median of 40 and a brightness of 8000, a value above 120 counts
        // as edges, and so would one above 1100 whatever the median. The lower limit of 1 keeps a
        // flat piece with a median of 0 from having a threshold of 0.
        hasEdges = mean > 3 * std::max(*usual, 1) || mean > 100 + light / count / 8;
    }
}

HealedPatch::HealedPatch(const QRect &area) : PicturePatch(area), alpha(samples[0].size()) {}

void HealedPatch::heal()
{
    const int width = area.width(), height = area.height(), stride = width + 2 * border;
    parallelItems(3, [&](int c) {
        std::vector<quint16> &channel = samples[size_t(c)];
        Level level(width, height);
        for (size_t i = 0; i < alpha.size(); ++i) {
            level.values[i] = channel[i];
            // Even a slightly masked pixel counts as unknown, so what is to be removed doesn't
            // leak into the fill.
            level.known[i] = alpha[i] == 0;
        }
        fillUnknown(level);

        // Two buffers that are used in turn. Their rows are extended by their edge pixels
        std::vector<quint16> now(size_t(stride) * size_t(height)), next(now.size());
        const auto endRow = [&](quint16 *row) {
            std::fill_n(row, border, row[border]);
            std::fill_n(row + border + width, border, row[border + width - 1]);
        };
        for (int y = 0; y < height; ++y) {
            quint16 *const row = now.data() + qsizetype(y) * stride;
            std::transform(level.values.begin() + qsizetype(y) * width, level.values.begin() + qsizetype(y + 1) * width, row + border,
                           [](float value) { return quint16(value + 0.5f); });
            endRow(row);
        }
        for (int pass = 0; pass < passes; ++pass) {
            parallelRows(height, 64, [&](int first, int end) {
                for (int y = first; y < end; ++y) {
                    const quint16 *rows[5];
                    // Rows beyond the patch repeat its first or last one: for y = 0 these are rows
                    // 0, 0, 0, 1 and 2.
                    for (int i = 0; i < 5; ++i)
                        rows[i] = now.data() + qsizetype(std::clamp(y + i - 2, 0, height - 1)) * stride + border;
                    quint16 *const to = next.data() + qsizetype(y) * stride;
                    HealKernels::smooth(rows, alpha.data() + qsizetype(y) * width, width, to + border);
                    endRow(to);
                }
            });
            // A pass reads one buffer and writes the other, so its rows can be calculated in
            // parallel and in any order. After the swap, the newest result is in now, whether the
            // number of passes is odd or even.
            now.swap(next);
        }
        for (int y = 0; y < height; ++y)
            std::copy_n(now.data() + qsizetype(y) * stride + border, width, channel.data() + qsizetype(y) * width);
    });
}

void HealedPatch::addGrain(const Grain &grain)
{
    // Every second repetition runs backwards, so there is no seam where pieces meet: with a size
    // of 4, the positions 0 to 7 give 0, 1, 2, 3, 3, 2, 1, 0.
    const auto mirrored = [](int at, int size) { return at / size % 2 ? size - 1 - at % size : at % size; };
    for (size_t c = 0; c < 3; ++c) {
        for (int y = 0; y < area.height(); ++y) {
            const int *const from = grain.samples[c].data() + qsizetype(mirrored(y, grain.height)) * grain.width;
            const size_t row = size_t(y) * size_t(area.width());
            for (int x = 0; x < area.width(); ++x) {
                // The differences can be negative, so the sum is limited to 16 bits before it is
                // stored.
                if (alpha[row + size_t(x)])
                    samples[c][row + size_t(x)] = quint16(std::clamp(samples[c][row + size_t(x)] + from[mirrored(x, grain.width)], 0, 65535));
            }
        }
    }
}
