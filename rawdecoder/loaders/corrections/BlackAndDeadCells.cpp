/*
 * Measures the black level from masked cells beside the picture and fills in picture cells that
 * read 0. measureMaskedBlack() builds a histogram for each cell of a 2 x 2 pattern, averages it
 * with usualLevel() and writes the result to the identity, so it must run before the frame's
 * levels are derived from there. If the masked areas give no usable result, the stated levels
 * stay. remove_zeroes() changes only the active area, using neighbours of the same colour.
 */
#include "rawdecoder/loaders/corrections/Corrections.h"

#include <numeric>

namespace rawdecoder {

namespace {

/// Sets the masked areas if identification found none. For these codings, they are beside the picture.
void setDefaultAreas(Identity &id)
{
    // The cases first store offsets, which the end of the function adds to the margins. For Canon
    // with a left margin of 40, a width of 4000 and a raw width of 4060, areas that start at 0
    // become columns 2 to 38 and 4042 to 4060, ends excluded.
    MaskedArea &left = id.masked_areas[0], &right = id.masked_areas[1];
    switch (id.raw_loader) {
    case Loader::Canon:
    case Loader::LosslessJpeg:
        left.right -= 2;
        right.left += 2;
        left.left = right.left;
        break;
    case Loader::Canon600:
    case Loader::Sony:
    case Loader::Kodak262:
        break;
    case Loader::EightBit:
        if (id.model.starts_with("DC2"))
            return;
        break;
    case Loader::Packed:
        if (!(id.loader_flags & 32))
            return;
        break;
    case Loader::Nokia:
        // Here the rows above the picture are masked, so the areas at the sides aren't set.
        left.bottom = id.top_margin;
        left.right = id.width;
        return;
    default:
        return;
    }
    left.top = right.top = id.top_margin;
    left.bottom = right.bottom = id.top_margin + id.height;
    left.right += id.left_margin;
    right.left += id.left_margin + id.width;
    right.right += id.raw_width;
}

/// Returns the mean of the middle half, because a few damaged bytes change all following samples of their row.
std::uint32_t usualLevel(const std::vector<std::uint32_t> &levels, std::uint64_t count)
{
    // `count` must be above 0. With 8 samples, ranks 2 to 5 are averaged: for 100 three times, 101
    // four times and 900 once, that is (100 + 3 * 101) / 4 = 100, and the 900 has no effect.
    const std::uint64_t first = count / 4, end = count - first;
    std::uint64_t passed = 0, sum = 0;
    for (std::size_t level = 0; level < levels.size() && passed < end; ++level) {
        const std::uint64_t from = std::max(passed, first), to = std::min(passed + levels[level], end);
        if (to > from)
            sum += (to - from) * level;
        passed += levels[level];
    }
    return std::uint32_t(sum / (end - first));
}

}

void measureMaskedBlack(LoadJob &job)
{
    Identity &id = job.id;
    if (id.masked_areas[0].right < 1)
        setDefaultAreas(id);
    // One histogram per cell, since the two greens may differ.
    std::array<std::vector<std::uint32_t>, 4> levels;
    for (std::vector<std::uint32_t> &ofCell : levels)
        ofCell.resize(1 << 16);
    std::array<std::uint64_t, 4> sums{}, counts{};
    std::uint64_t zeros = 0;
    for (const MaskedArea &area : id.masked_areas) {
        for (int row = std::max(area.top, 0); row < std::min(area.bottom, job.frame.height); ++row) {
            const std::uint16_t *const samples = job.row(row);
            for (int column = std::max(area.left, 0); column < std::min(area.right, job.frame.width); ++column) {
                // Counted from the corner of the picture, as setLevels() repeats the table from
                // there. `& 1` also works left of and above it, where the difference is negative:
                // -1 & 1 is 1.
                const int cell = ((row - id.top_margin) & 1) * 2 + ((column - id.left_margin) & 1);
                ++levels[cell][samples[column]];
                sums[cell] += samples[column];
                ++counts[cell];
                zeros += samples[column] == 0;
            }
        }
    }
    // A cell without samples has no mean, and usualLevel() would divide by 0. The stated levels
    // then remain.
    if (std::count(counts.begin(), counts.end(), 0u) != 0)
        return;
    if (id.raw_loader == Loader::Canon600) {
        const std::uint64_t mean = std::accumulate(sums.begin(), sums.end(), std::uint64_t(0))
                                   / std::accumulate(counts.begin(), counts.end(), std::uint64_t(0));
        // The comparison keeps the unsigned subtraction from wrapping below 0.
        id.black = mean > 4 ? std::uint32_t(mean - 4) : 0;
        return;
    }
    // counts[0] is about a quarter of the masked samples. With that many zeros, the area isn't
    // taken as a measurement.
    if (zeros >= counts[0])
        return;
    std::vector<std::uint32_t> pattern;
    for (int cell = 0; cell < 4; ++cell)
        pattern.push_back(usualLevel(levels[cell], counts[cell]));
    if (*std::max_element(pattern.begin(), pattern.end()) >= id.maximum)
        return; // there are no masked cells
    // The measured levels are totals. Since setLevels() adds all three sources, the other two must
    // be cleared.
    id.black = 0;
    id.channel_black = {};
    id.black_rows = id.black_columns = 2;
    id.black_pattern = std::move(pattern);
}

void remove_zeroes(LoadJob &job)
{
    const Identity &id = job.id;
    const RawFrame::Area area = job.frame.active;
    // The stated area may reach beyond the frame, so it is clipped before cells are accessed.
    const int width = std::min(area.width, job.frame.width - area.left);
    const int height = std::min(area.height, job.frame.height - area.top);
    const auto color = [&](int row, int column) { return patternColor(id.cfa_pattern, row, column); };
    for (int row = 0; row < height; ++row) {
        job.work.pollAtRow(row);
        std::uint16_t *const samples = job.row(area.top + row) + area.left;
        // Rows missing in the file stay empty. Otherwise the last existing rows would be extended into them.
        if (std::all_of(samples, samples + width, [](std::uint16_t sample) { return sample == 0; }))
            continue;
        // Repairs are made in place, so a filled cell counts as a neighbour for the cells after
        // it.
        for (int column = 0; column < width; ++column) {
            if (samples[column] != 0)
                continue;
            unsigned sum = 0, count = 0;
            for (int y = std::max(row - 2, 0); y <= std::min(row + 2, height - 1); ++y) {
                for (int x = std::max(column - 2, 0); x <= std::min(column + 2, width - 1); ++x) {
                    const unsigned value = job.row(area.top + y)[area.left + x];
                    if (value != 0 && color(y, x) == color(row, column)) {
                        sum += value;
                        ++count;
                    }
                }
            }
            // The mean is rounded down: neighbours 500, 0 and 503 give 1003 / 2 = 501. A cell
            // without a usable neighbour stays 0.
            if (count != 0)
                samples[column] = std::uint16_t(sum / count);
        }
    }
}

}
