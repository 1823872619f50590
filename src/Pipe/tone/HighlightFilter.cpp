#include "Pipe/tone/HighlightFilter.h"

#include "Pipe/tone/ToneKernels.h"

std::optional<HighlightRecovery> HighlightFilter::parameters(const LayerOptions &options, const PipeSettings &photo) const
{
    if (!options.ofMainLayer() || photo.fileType != PipeSettings::CameraRaw)
        return {};
    return HighlightRecovery{0.6f + 2.4f * float(std::clamp(options.own(Options::highlightrecval), 0, 100)) / 100};
}

RowWork HighlightFilter::rows(const HighlightRecovery &recovery, const AdjustmentInput &) const
{
    return [recovery](const PixelRow &row) { ToneKernels::recoverHighlights(row.red, row.green, row.blue, row.count, recovery.strength); };
}

std::vector<CLKernelCall> HighlightFilter::onDevice(const HighlightRecovery &recovery, const AdjustmentInput &) const
{
    return {{"highlights_Planar", {recovery.strength}}};
}
