/*
 * Multiplies all samples by one factor, which parameters() calculates from an exposure in stops.
 */
#include "Pipe/tone/EqualizerFilter.h"

#include "color/RowKernels.h"

#include <cmath>

std::optional<float> EqualizerFilter::parameters(const LayerOptions &options, const PipeSettings &) const
{
    constexpr double most = 16;
    // Limited to 16 stops either way: 1 stop gives the factor 2, and -16 gives 1/65536. Zero stops
    // give no parameters, as the factor would be 1.
    const double stops = std::clamp(options.own(Options::rawExposure), -most, most);
    return options.ofMainLayer() && options.own(Options::enableRawExposure) && stops != 0 ? std::optional(float(std::exp2(stops))) : std::nullopt;
}

RowWork EqualizerFilter::rows(const float &factor, const AdjustmentInput &) const
{
    return [factor](const PixelRow &row) {
        for (quint16 *const samples : row.channels())
            RowKernels::scale(samples, row.count, factor);
    };
}
