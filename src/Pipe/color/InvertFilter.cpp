#include "Pipe/color/InvertFilter.h"

#include "Pipe/color/ColorKernels.h"

std::optional<Inversion> InvertFilter::parameters(const LayerOptions &options, const PipeSettings &) const
{
    return options.own(Options::bInvertOn) ? std::optional(Inversion()) : std::nullopt;
}

RowWork InvertFilter::rows(const Inversion &, const AdjustmentInput &) const
{
    return [](const PixelRow &row) {
        for (quint16 *const samples : row.channels())
            ColorKernels::invert(samples, row.count);
    };
}
