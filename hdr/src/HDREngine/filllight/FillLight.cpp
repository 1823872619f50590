/*
 * Brightens dark areas and strengthens local contrast. Init reduces the source to a lightness
 * plane and a blurred copy of it, counts the tones in a grid of blocks, smooths these histograms
 * and turns each into a brightening curve. Process then calculates a lightness change for each
 * pixel: a clarity part from the difference between both planes, and a fill light part
 * interpolated between the curves of the nearest blocks. It needs the results of Init for an image
 * of the same size, but doesn't alter them.
 */
#include "HDREngine/filllight/FillLight.h"

#include "HDREngine/convolve/GaussianBlur.h"
#include "HDREngine/filllight/FillLightKernels.h"
#include "base/Rows.h"

#include <algorithm>
#include <cmath>
#include <cstdint>
#include <numeric>

namespace HDREngine {

namespace {

// Indexed by lightness. brighteningCurve averages it with the curve of each block.
constexpr unsigned char LumTable[256] = {
    0, 9, 18, 26, 34, 41, 48, 55, 61, 66, 72, 77, 82, 86, 90, 94,
    98, 101, 105, 108, 111, 113, 116, 118, 120, 122, 124, 126, 128, 130, 131, 133,
    134, 135, 137, 138, 139, 140, 141, 142, 143, 144, 145, 146, 147, 148, 149, 150,
    150, 151, 152, 153, 154, 155, 156, 156, 157, 158, 159, 160, 161, 162, 162, 163,
    164, 165, 165, 166, 167, 167, 168, 169, 169, 170, 170, 171, 171, 172, 173, 173,
    174, 174, 175, 175, 176, 176, 177, 177, 177, 178, 178, 179, 179, 180, 180, 181,
    181, 181, 182, 182, 183, 183, 183, 184, 184, 185, 185, 185, 186, 186, 186, 187,
    187, 188, 188, 188, 189, 189, 189, 190, 190, 190, 191, 191, 192, 192, 192, 193,
    193, 193, 194, 194, 194, 195, 195, 196, 196, 196, 197, 197, 197, 198, 198, 199,
    199, 199, 200, 200, 200, 201, 201, 202, 202, 202, 203, 203, 203, 204, 204, 205,
    205, 205, 206, 206, 207, 207, 207, 208, 208, 209, 209, 209, 210, 210, 211, 211,
    211, 212, 212, 213, 213, 213, 214, 214, 215, 215, 216, 216, 216, 217, 217, 218,
    218, 219, 219, 220, 220, 220, 221, 221, 222, 222, 223, 223, 224, 224, 225, 225,
    226, 226, 227, 227, 228, 228, 229, 229, 230, 230, 231, 232, 232, 233, 233, 234,
    234, 235, 236, 236, 237, 238, 238, 239, 240, 240, 241, 242, 242, 243, 244, 244,
    245, 246, 246, 247, 248, 248, 249, 250, 250, 251, 252, 252, 253, 254, 254, 255,
};

using BlockHistogram = std::array<int, 256>;

/// The position of a pixel between the centres of two blocks.
struct BetweenBlocks
{
    int first;
    int second;
    int weight; ///< of the second block, out of 256

    // The centre of block b is at b * size + size / 2. With blocks of 10 pixels, place 12 is
    // between the centres 5 and 15, so the weight of the second block is 7 * 256 / 10 = 179. There
    // must be at least two blocks.
    BetweenBlocks(int place, int size, int blocks)
    {
        first = (place + size / 2) / size - 1;
        weight = (place - size / 2 - first * size) * 256 / size;
        // Before the first centre, the first block counts alone.
        if (first < 0)
            first = weight = 0;
        second = first + 1;
        // Beyond the last centre, the last block gets the full weight. Both indices stay valid
        // this way.
        if (second >= blocks) {
            second = blocks - 1;
            first = second - 1;
            weight = 256;
        }
    }
};

/// Replaces each histogram by the sum of those up to three blocks away, first along the rows, then along the columns.
void smoothBlocks(std::vector<BlockHistogram> &histograms, int blocks)
{
    // Each pass reads from a copy, because neighbours need the counts from before the pass. Blocks
    // at the edge are repeated. Each pass adds seven histograms, but only the second divides by 7,
    // so the counts grow about sevenfold. This doesn't matter for the curves, which depend on
    // shares of the total.
    for (const bool down : {false, true}) {
        const auto before = histograms;
        for (int i = 0; i < blocks; ++i) {
            for (int j = 0; j < blocks; ++j) {
                BlockHistogram &sum = histograms[i * blocks + j];
                sum.fill(0);
                for (int k = -3; k <= 3; ++k) {
                    const int row = down ? std::clamp(i + k, 0, blocks - 1) : i;
                    const int column = down ? j : std::clamp(j + k, 0, blocks - 1);
                    std::transform(sum.begin(), sum.end(), before[row * blocks + column].begin(), sum.begin(), std::plus());
                }
                if (down)
                    for (int &count : sum)
                        count /= 7;
            }
        }
    }
}

// Applies a moving average twice. The window has to be even, since it's made of two halves: 32
// covers bin - 16 to bin + 15. Beyond the ends, the outermost bins are repeated.
void smoothBins(BlockHistogram &histogram, int window)
{
    for (int pass = 0; pass < 2; ++pass) {
        const BlockHistogram before = histogram;
        const auto at = [&](int bin) { return int64_t(before[std::clamp(bin, 0, 255)]); };
        int64_t sum = 0;
        for (int i = -window / 2; i < window / 2; ++i)
            sum += at(i);
        for (int bin = 0; bin < 256; ++bin) {
            histogram[bin] = int((sum + (bin > 0 ? window / 2 : 0)) / window);
            sum += at(bin + window / 2) - at(bin - window / 2);
        }
    }
}

/// Returns the bin between the two peaks of the histogram, or 0 if there is only one.
int splitBetweenHills(const BlockHistogram &h)
{
    const int peak = int(std::max_element(h.begin(), h.end()) - h.begin());
    // An empty or completely flat histogram has no peak above its mean, and so no hills to
    // separate.
    const int64_t mean = (std::accumulate(h.begin(), h.end(), int64_t(0)) + 128) / 256;
    if (h[peak] <= mean || mean == 0)
        return 0;
    // Looks for the foot of the highest hill on each side: the first bin that has less than half
    // the peak's count and from which the counts rise again. If there is none, the hill extends to
    // the end of the histogram.
    int left = peak - 1;
    while (left > 0 && !(h[left] < h[peak] / 2 && h[left] < h[left - 1]))
        --left;
    left = std::max(left, 0);
    int right = peak + 1;
    while (right < 255 && !(h[right] < h[peak] / 2 && h[right] < h[right + 1]))
        ++right;
    right = std::min(right, 255);

    // The second peak is the highest bin outside that hill. Empty bins don't count, and of equal
    // ones the lowest wins.
    int second = -1;
    for (int bin = 0; bin < 256; ++bin)
        if ((bin < left || bin > right) && h[bin] > (second < 0 ? 0 : h[second]))
            second = bin;
    if (second < 0)
        return 0;
    // std::minmax returns references here, which is fine because both variables outlive them.
    const auto [low, high] = std::minmax(peak, second);
    const int middle = (low + high) / 2;
    if (middle < 1)
        return 0;
    // Searches downwards from the upper peak for a bin with fewer counts than the one in the
    // middle. The result is above `low`, so it can't be confused with the 0 for no split.
    for (int bin = high - 1; bin > low; --bin)
        if (h[bin] < h[middle])
            return bin;
    return middle;
}

/// Equalises the tones of a block, separately on both sides of a split. Returns the mean of this curve and the one that
/// suits every image, but never darkens.
std::array<unsigned char, 256> brighteningCurve(const BlockHistogram &histogram)
{
    std::array<int, 256> curve;
    int64_t totals[2] = {1, 1};
    // Maps each bin to the share of the pixels up to it, out of 255, within its own side only. The
    // returned total is at least 1, because it is used in a divisor.
    const auto equalise = [&](int from, int to) {
        const int64_t total = std::accumulate(histogram.begin() + from, histogram.begin() + to, int64_t(0));
        int64_t sum = 0;
        for (int bin = from; bin < to; ++bin) {
            sum += histogram[bin];
            curve[bin] = total ? int(sum * 255 / total) : 0;
        }
        return std::max<int64_t>(total, 1);
    };
    const int split = splitBetweenHills(histogram);
    if (split > 0)
        totals[0] = equalise(0, split);
    totals[1] = equalise(split, 256);
    if (split > 0) {
        const int highest = *std::max_element(curve.begin(), curve.begin() + split);
        const int lowest = *std::min_element(curve.begin() + split, curve.end());
        if (highest > lowest) {
            // Both sides reach up to 255 on their own, so the curve would fall at the split. The
            // joint divides the range by the number of pixels: with 300 dark and 100 bright ones,
            // a highest value of 255 and a lowest of 5, it is 192. The dark side is then squeezed
            // into 0 to 192, and the bright side into the rest.
            const int joint = int((totals[1] * lowest + totals[0] * highest) / (totals[0] + totals[1]));
            for (int bin = 0; bin < split; ++bin)
                curve[bin] = curve[bin] * joint / highest;
            for (int bin = split; bin < 256; ++bin)
                curve[bin] = joint + curve[bin] * (255 - joint) / 255;
        }
    }
    std::array<unsigned char, 256> result;
    // At level 100, a curve value of 90 and a table value of 183 give 137. The maximum with k
    // keeps every change in Process from being negative.
    for (int k = 0; k < 256; ++k)
        result[k] = static_cast<unsigned char>(std::max(k, (curve[k] + LumTable[k] + 1) >> 1));
    return result;
}

}

template<class T>
void FillLight<T>::Init(const BaseData<const T> &source, ProgressDelegate *delegate)
{
    CancelOnlyDelegate quiet(delegate);
    const int width = source.width();
    const int height = source.height();
    m_lumPlane = BaseData<unsigned char>(width, height, 1);
    m_largeBlurPlane = BaseData<unsigned char>(width, height, 1);
    parallelRows(height, &quiet, [&](int first, int end) {
        for (int y = first; y < end; ++y) {
            lightnessRow(source.row(y), m_lumPlane.row(y), width);
            std::copy_n(m_lumPlane.row(y), width, m_largeBlurPlane.row(y));
        }
    });
    // The windows grow with the image, so the blur looks alike at all resolutions. 4000 x 3000
    // pixels give a scale of 3464 and windows of 39 and 147 samples.
    const int scale = int(std::sqrt(double(width) * height) + 0.5);
    avgBlur_8u_C1(m_largeBlurPlane, 2, scale / 96 + 3, false, &quiet);
    avgBlur_8u_C1(m_largeBlurPlane, 2, scale / 24 + 3, false, &quiet);

    const int blockWidth = (width + blocks - 1) / blocks;
    const int blockHeight = (height + blocks - 1) / blocks;
    std::vector<BlockHistogram> histograms(blocks * blocks);
    // Each range covers whole rows of blocks, so no two ranges count into the same histogram. In
    // small images, the last blocks can be empty.
    parallelRows(blocks, 1, &quiet, [&](int first, int end) {
        for (int y = first * blockHeight; y < std::min(end * blockHeight, height); ++y) {
            const unsigned char *const lightness = m_lumPlane.row(y);
            BlockHistogram *const row = &histograms[y / blockHeight * blocks];
            for (int x = 0; x < width; ++x)
                ++row[x / blockWidth][lightness[x]];
        }
        for (int block = first * blocks; block < end * blocks; ++block) {
            // Blocks at the right and lower edges may be incomplete, so their counts are scaled to a full block.
            const int64_t total = std::accumulate(histograms[block].begin(), histograms[block].end(), int64_t(0));
            const int64_t whole = int64_t(blockWidth) * blockHeight;
            if (total != 0 && total != whole)
                for (int &count : histograms[block])
                    count = int(whole * count / total);
        }
    });
    // Two rounds spread the counts over up to six blocks in each direction, which keeps
    // neighbouring curves similar.
    smoothBlocks(histograms, blocks);
    smoothBlocks(histograms, blocks);
    m_fullLut.resize(blocks * blocks);
    parallelRows(blocks * blocks, 48, &quiet, [&](int first, int end) {
        for (int block = first; block < end; ++block) {
            smoothBins(histograms[block], width > 127 || height > 127 ? 32 : 256);
            m_fullLut[block] = brighteningCurve(histograms[block]);
        }
    });
}

template<class T>
void FillLight<T>::Process(const BaseData<const T> &source, const BaseData<T> &result, const ADJUSTPARA &parameters, ProgressDelegate *delegate) const
{
    check(source.hasSameSize(m_lumPlane) && source.hasSameSize(result), "m_planeRect");
    const int width = source.width();
    const int fillLight = std::clamp(parameters.fillLight, 0, 128);
    const int blockWidth = (width + blocks - 1) / blocks;
    const int blockHeight = (source.height() + blocks - 1) / blocks;
    constexpr int perByte = sizeof(T) == 2 ? 256 : 1;
    std::array<int, 511> clarityTable;
    // The table covers every possible difference of two bytes, shifted by 255. With a clarity of
    // 64, a difference of 30 gives 10 for bytes and 2560 for 16-bit samples.
    for (int d = -255; d <= 255; ++d)
        clarityTable[d + 255] = int(float(d) * parameters.clarity * perByte / 192 + 0.5f);
    std::vector<BetweenBlocks> columns;
    for (int x = 0; x < width; ++x)
        columns.emplace_back(x, blockWidth, blocks);

    CancelOnlyDelegate quiet(delegate);
    parallelRows(source.height(), &quiet, [&](int first, int end) {
        std::vector<int> light(width);
        std::vector<std::array<int, 257>> curves(blocks); // for each block of the row, the change in 256ths of a byte
        for (int y = first; y < end; ++y) {
            const unsigned char *const lightness = m_lumPlane.row(y), *const blurred = m_largeBlurPlane.row(y);
            for (int x = 0; x < width; ++x)
                light[x] = clarityTable[lightness[x] - blurred[x] + 255];
            // Without fill light, the clarity part is added directly, and the curves aren't
            // needed.
            if (fillLight == 0) {
                addLight(source.row(y), light.data(), result.row(y), width);
                continue;
            }
            const BetweenBlocks row(y, blockHeight, blocks);
            for (int block = 0; block < blocks; ++block) {
                const Curve &above = m_fullLut[row.first * blocks + block], &below = m_fullLut[row.second * blocks + block];
                // Blends the curves of the two rows of blocks in advance, so that each pixel needs
                // to interpolate only between columns. A fillLight of 128 applies the full change,
                // and 64 half of it. Changes of 10 and 20 with a weight of 128 give 3840, which is
                // 15 * 256.
                for (int k = 0; k < 256; ++k) {
                    const int from = (above[k] - k) * fillLight >> 7;
                    const int to = (below[k] - k) * fillLight >> 7;
                    curves[block][k] = 256 * from + row.weight * (to - from);
                }
                // Lightness 255 also reads the next level in the 16-bit case, so there is an extra
                // entry without a change.
                curves[block][256] = 0;
            }
            const T *pixel = source.row(y);
            for (int x = 0; x < width; ++x, pixel += 3) {
                const BetweenBlocks &column = columns[x];
                // The second interpolation multiplies by 256 again, so the result is in 65536ths
                // of a byte. It still fits into an int, because no change exceeds 255.
                const auto changeAt = [&](int level) {
                    const int from = curves[column.first][level], to = curves[column.second][level];
                    return 256 * from + column.weight * (to - from);
                };
                const int change = changeAt(lightness[x]);
                if constexpr (perByte == 1) {
                    light[x] += change >> 16;
                } else { // interpolates between the levels of the curve, so that smooth skies have no steps
                    const auto [smallest, largest] = std::minmax({pixel[0], pixel[1], pixel[2]});
                    // The lowest nine bits are the position between this level and the next, in
                    // 512ths. If the changes are 10 and 12 levels and the part is 256, the result
                    // is 11 levels, or 2816 in 16-bit samples. The product needs 64 bits, because
                    // a difference of 255 levels times 511 exceeds an int.
                    const int part = (smallest + largest + 1) & 511;
                    light[x] += int(change + (int64_t(changeAt(lightness[x] + 1)) - change) * part / 512) >> 8;
                }
            }
            changeLightness(source.row(y), light.data(), result.row(y), width);
        }
    });
}

template class FillLight<unsigned char>;
template class FillLight<unsigned short>;

}
