/*
 * Turns the fill light options into stops, range and white for ToneKernels::fillLight, which does
 * the work for each row.
 */
#include "Pipe/tone/FillLightFilter.h"

#include <cmath>

std::optional<ToneKernels::FillLight> FillLightFilter::parameters(const LayerOptions &options, const PipeSettings &photo) const
{
    constexpr double mostStops = 16, narrowest = 1e-5, widest = 1e5; // beyond these, only black changes, or all tones
    const double stops = std::clamp(options.own(Options::fillamount), -mostStops, mostStops), range = options.inherited(Options::fillrange);
    // Written as a negation so that a range that is not a number is rejected, too.
    if (stops == 0 || !(std::abs(range) > 0))
        return {};
    const float white = photo.fileType == PipeSettings::CameraRaw ? 16383 : 65535;
    // The range is a part of white: 0.5 becomes 8191.5 for raw photos. Its sign is kept, and a
    // negative one gives all tones the full stops.
    return ToneKernels::FillLight{float(stops), float(std::copysign(std::clamp(std::abs(range), narrowest, widest), range)) * white, white};
}

RowWork FillLightFilter::rows(const ToneKernels::FillLight &light, const AdjustmentInput &) const
{
    return [light](const PixelRow &row) { ToneKernels::fillLight(row.red, row.green, row.blue, row.count, light); };
}
