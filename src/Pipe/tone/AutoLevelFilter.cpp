/*
 * Spreads the tones between two levels taken from the histogram of the photo's version.
 * parameters() reads the two percentages, assets() requests the histogram, and rows() derives one
 * offset and factor from it for all channels, so that they are stretched alike.
 */
#include "Pipe/tone/AutoLevelFilter.h"

#include "Asset/version/PipeVersion.h"
#include "Pipe/measure/HistogramAsset.h"
#include "color/RowKernels.h"

std::optional<AutoLevels> AutoLevelFilter::parameters(const LayerOptions &options, const PipeSettings &photo) const
{
    // The version is needed by assets(), which asks for its histogram.
    if (!options.ofMainLayer() || !photo.version || !options.get(Options::autolevel))
        return {};
    const auto percent = [&](const Option<double> &option) { return float(std::clamp(options.get(option), 0.0, 100.0)); };
    return AutoLevels{percent(Options::shadowval), percent(Options::highlightval)};
}

QList<BaseAssetPtr> AutoLevelFilter::assets(const AutoLevels &, const PipeSettings &photo) const
{
    return {HistogramAsset::autoLevel(photo.version)};
}

RowWork AutoLevelFilter::rows(const AutoLevels &levels, const AdjustmentInput &input) const
{
    // All stacks share the histogram. A tile with newer settings may have made it invalid since this tile's last step.
    const std::shared_ptr<const HistogramAssetData> counted = input.asset<HistogramAsset>()->data();
    // The data can be gone although the asset exists, so this has to be tested before the levels
    // are derived.
    if (!counted)
        throw BError(QStringLiteral("The histogram is out of date"), BError::StaleTileList);
    const HistogramAssetData::Stretch stretch = counted->stretch(levels.shadows, levels.highlights);
    return [stretch](const PixelRow &row) {
        for (quint16 *const samples : row.channels())
            RowKernels::stretch(samples, row.count, stretch.low, stretch.factor);
    };
}
