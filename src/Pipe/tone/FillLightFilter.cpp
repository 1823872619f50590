#include "Pipe/tone/FillLightFilter.h"

std::optional<ToneKernels::FillLight> FillLightFilter::parameters(const LayerOptions &options, const PipeSettings &photo) const
{
    constexpr double mostStops = 16;
    const double stops = std::clamp(options.own(Options::fillamount), -mostStops, mostStops), range = options.inherited(Options::fillrange);
    if (stops == 0 || range == 0 || !qIsFinite(range))
        return {};
    const float white = photo.fileType == PipeSettings::CameraRaw ? 16383 : 65535;
    return ToneKernels::FillLight{float(stops), float(range) * white, white};
}

RowWork FillLightFilter::rows(const ToneKernels::FillLight &light, const AdjustmentInput &) const
{
    return [light](const PixelRow &row) { ToneKernels::fillLight(row.red, row.green, row.blue, row.count, light); };
}
