/*
 * Raises local contrast by equalizing the lightness of each block of the image with a limited
 * histogram. The constructor does the analysis: it extracts the lightness, counts it per block and
 * turns the counts into mappings. ProcessImage then blends the mappings of neighbouring blocks for
 * each pixel, so that no block borders appear, and combines the new lightness with the original
 * colour. It reads the source again, which must still hold the pixels that the constructor
 * analysed.
 */
#include "HDREngine/tone/CClahe.h"

#include "HDREngine/colour/LightnessTables.h"
#include "base/Rows.h"
#include "core/parallel/ParallelLoop.h"

#include <algorithm>

namespace HDREngine {

namespace {

using Histogram = std::array<double, 256>;

/// Clips high counts, and distributes the excess over the other levels.
void clipHistogram(Histogram &histogram, double limit)
{
    double excess = 0;
    for (const double count : histogram)
        excess += std::max(count - limit, 0.0);
    // Levels up to `upper` can take the full increment without passing the limit.
    const double increment = excess / 256, upper = limit - increment;
    for (double &count : histogram) {
        if (count > limit) {
            count = limit;
        } else if (count > upper) {
            excess -= count - upper;
            count = limit;
        } else {
            count += increment;
            excess -= increment;
        }
    }
    for (int start = 0; excess > 0 && start < 256; ++start) {
        // Hands out the rest one by one, spread over all levels: an excess of 64 gives a step of
        // 4. Each round starts one level higher to reach others. A level can end up to 1 above the
        // limit.
        const int step = int(std::clamp(256 / excess + 0.5, 1.0, 256.0));
        for (int i = start; i < 256 && excess > 0; i += step) {
            if (histogram[i] <= limit) {
                ++histogram[i];
                --excess;
            }
        }
    }
}

}

// Blocks have at least one pixel in each direction, so the image must not be empty. Sizes are
// rounded down: 1003 columns in 10 blocks give a width of 100, and the last 3 columns are in no
// histogram. placeOf() assigns them to the last block.
template<typename T>
CClahe<T>::CClahe(const BaseData<const T> &source, int blocks, double strength, ProgressDelegate *delegate)
    : m_source(source), m_lightness(BaseData<T>::unset(source.width(), source.height(), 1))
    , m_blocksX(std::clamp(blocks, 1, source.width())), m_blocksY(std::clamp(blocks, 1, source.height()))
    , m_blockWidth(source.width() / m_blocksX), m_blockHeight(source.height() / m_blocksY)
    , m_mappings(size_t(m_blocksX) * m_blocksY), m_delegate(delegate)
{
    const LightnessTables<T> &tables = LightnessTables<T>::get();
    parallelRows(source.height(), delegate, [&](int first, int end) {
        for (int y = first; y < end; ++y)
            tables.fromRGB.transform(source.row(y), m_lightness.row(y), source.width(), 3, 1);
    });
    // The clip factor is a multiple of the average count per level, from 1.025 at strength 0 to
    // 8.525 at 100. A block of 64 x 64 pixels has an average of 16, so strength 1 limits each
    // level to 17.6.
    buildMappings(float((std::clamp(strength, 0.0, 100.0) - 1) * 0.075) + 1.1);
}

template<typename T>
void CClahe<T>::buildMappings(double clip)
{
    parallelItems(m_blocksX * m_blocksY, [&](int block) {
        const int left = block % m_blocksX * m_blockWidth, top = block / m_blocksX * m_blockHeight;
        Histogram histogram{};
        for (int y = top; y < top + m_blockHeight; ++y) {
            // parallelItems() doesn't get the delegate, so cancelling is checked here, once per
            // row.
            if (m_delegate)
                m_delegate->throwIfCancelled();
            const T *const row = m_lightness.row(y);
            for (int x = left; x < left + m_blockWidth; ++x)
                ++histogram[row[x] >> (sizeof(T) - 1) * 8];
        }
        const double pixels = double(m_blockWidth) * m_blockHeight;
        clipHistogram(histogram, clip * pixels / 256);

        Mapping &mapping = m_mappings[block];
        double sum = histogram[0];
        for (int level = 1; level < 256; ++level) {
            sum += histogram[level];
            // Entry v holds the share of pixels up to level v + 1, scaled to 16 bits. Levels below
            // the darkest tone get a tenth of the range instead of 0.
            mapping[level - 1] = float(int(65535 * (sum == 0 ? 0.1 : std::min(sum / pixels, 1.0))));
        }
        // The extra entry 256 lets ProcessImage() read the entry after level 255.
        mapping[255] = mapping[256] = mapping[254];
    });
}

template<typename T>
typename CClahe<T>::Place CClahe<T>::placeOf(int position, int blockSize, int blocks)
{
    // Counts in half blocks, to find the two block centres around the position. With blocks of
    // 100, position 130 lies between the centres 50 and 150, so the result is blocks 0 and 1 with
    // a part of 0.8. Before the first centre and after the last, both blocks are the same.
    const int half = 2 * position / blockSize;
    const int first = half < 1 ? 0 : std::min((half - 1) / 2, blocks - 1), second = std::min((half + 1) / 2, blocks - 1);
    const int distance = std::clamp(position - blockSize / 2 - blockSize * first, 0, blockSize);
    return {first, second, first == second ? 0 : float(distance) / float(blockSize)};
}

template<typename T>
void CClahe<T>::ProcessImage(const BaseData<T> &result) const
{
    const LightnessTables<T> &tables = LightnessTables<T>::get();
    const int width = m_source.width();
    std::vector<Place> columns;
    for (int x = 0; x < width; ++x)
        columns.push_back(placeOf(x, m_blockWidth, m_blocksX));

    parallelRows(m_source.height(), m_delegate, [&](int first, int end) {
        std::vector<T> pixels(size_t(width) * 4); // with the new lightness as fourth channel
        // Blending vertically once per row leaves only the horizontal blend for each pixel. Both
        // buffers are local to the call, so threads don't share them.
        std::vector<Mapping> mappings(m_blocksX);  // interpolated for this row
        for (int y = first; y < end; ++y) {
            const Place row = placeOf(y, m_blockHeight, m_blocksY);
            for (int block = 0; block < m_blocksX; ++block) {
                const Mapping &above = m_mappings[row.first * m_blocksX + block];
                const Mapping &below = m_mappings[row.second * m_blocksX + block];
                for (size_t i = 0; i < above.size(); ++i)
                    mappings[block][i] = above[i] + (below[i] - above[i]) * row.part;
            }
            const T *from = m_source.row(y);
            const T *const lightness = m_lightness.row(y);
            T *to = pixels.data();
            for (int x = 0; x < width; ++x, from += 3, to += 4) {
                const Place &place = columns[x];
                // 16-bit values are between the levels of the histogram
                const float position = sizeof(T) == 1 ? lightness[x] : float(lightness[x]) / 257;
                // For 8-bit images the position is a whole number, so the mapping is read without
                // interpolation. For 16-bit images, 65535 / 257 is exactly 255.
                const int level = int(position);
                const auto mapped = [&](const Mapping &m) { return m[level] + (m[level + 1] - m[level]) * (position - float(level)); };
                const float left = mapped(mappings[place.first]), right = mapped(mappings[place.second]);
                std::copy_n(from, 3, to);
                // The mappings have 16 bits, so 8-bit results drop the lower byte.
                to[3] = T(int(left + (right - left) * place.part) >> (sizeof(T) == 1 ? 8 : 0));
            }
            tables.toRGB.transform(pixels.data(), result.row(y), width, 4, 3);
        }
    });
}

template class CClahe<unsigned char>;
template class CClahe<unsigned short>;

}
