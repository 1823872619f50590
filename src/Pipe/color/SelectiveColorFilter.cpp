/*
 * Turns the stored ranges into numbers for the kernels, then either shifts the colours of a row or
 * replaces them by the mask of one range. parameters() decides between the two, and rows() only
 * follows `changesColors` and `shownMask`.
 */
#include "Pipe/color/SelectiveColorFilter.h"

#include "Pipe/color/SelectiveColorData.h"

#include <cmath>

std::optional<SelectiveColorShifts> SelectiveColorFilter::parameters(const LayerOptions &options, const PipeSettings &) const
{
    const QString text = options.get(Options::selective_color);
    if (text.isEmpty())
        return {};
    static constexpr int maskColors[] = {1, 3, 2, 6, 4, 5};
    const auto width = [](double value) { return float(std::max(value, 1e-6)); };
    const CSelectiveColorData data(text);
    SelectiveColorShifts shifts;
    for (size_t i = 0; i < data.entries.size(); ++i) {
        const CSelectiveColorData::Entry &entry = data.entries[i];
        shifts.changesColors = shifts.changesColors && !entry.showsMask;
        if (!entry.isActive())
            continue;
        if (entry.showsMask) {
            // This is the index that push_back() below will give the range, so it has to be read
            // before. Inactive ranges are left out, so it can be smaller than `i`.
            shifts.shownMask = int(shifts.ranges.size());
            shifts.maskColor = i < std::size(maskColors) ? maskColors[i] : 7;
        }
        // Hues are counted in units of 60 degrees, from 0 to below 6. The double fmod() also wraps
        // negative centres: -30 becomes 330, and then 5.5.
        shifts.ranges.push_back({float(std::fmod(std::fmod(entry.degrees, 360) + 360, 360) / 60), float(entry.window / 60), width(entry.softEdge / 60),
                                 width(entry.saturationFalloff), width(entry.lightnessFalloff), float(entry.hue / 60),
                                 float(entry.saturation / 100), float(entry.lightness / 200)});
    }
    // If the panel asks for the mask of a range without shifts, there is no range to show, and the
    // layer does nothing.
    return shifts.ranges.empty() || (!shifts.changesColors && shifts.shownMask < 0) ? std::nullopt : std::optional(shifts);
}

RowWork SelectiveColorFilter::rows(const SelectiveColorShifts &shifts, const AdjustmentInput &) const
{
    if (shifts.changesColors) {
        return [ranges = shifts.ranges](const PixelRow &row) {
            ColorKernels::shift(row.red, row.green, row.blue, row.count, ranges.data(), int(ranges.size()));
        };
    }
    return [range = shifts.ranges[size_t(shifts.shownMask)], color = shifts.maskColor, weights = std::vector<float>()](const PixelRow &row) mutable {
        weights.resize(size_t(row.count));
        ColorKernels::weigh(row.red, row.green, row.blue, row.count, range, weights.data());
        for (int c = 0; c < 3; ++c)
            std::transform(weights.begin(), weights.end(), row.channels()[size_t(c)],
                           [shown = color >> c & 1](float weight) { return quint16(shown ? weight * 65535 : 0); });
    };
}
