/*
 * Stretches the tones of a tile with levels from a shared histogram. prerequisites() requests the
 * histogram, and run() takes it from the tile and applies it with the shadow and highlight options
 * of the main layer. If the histogram or its data is missing, run() throws before it touches the
 * image.
 */
#include "Pipe/filters/AutoLevelFilter.h"

#include "Asset/version/PipeVersion.h"
#include "Pipe/core/PipeSettings.h"
#include "Pipe/core/StackTile.h"
#include "Pipe/filters/LayerOptions.h"
#include "Pipe/measure/HistogramAsset.h"
#include "core/image/BImage.h"

bool AutoLevelFilter::needsToRun(const ProcessingSettings &settings, const PipeSettings &pipe) const
{
    const SettingsLayer *const main = settings.mainLayer();
    // The options are checked first because LayerOptions throws for a layer without them.
    return pipe.version && main && main->options && LayerOptions(main).get(Options::autolevel);
}

QList<BaseAssetPtr> AutoLevelFilter::prerequisites(const ProcessingSettings &, const PipeSettings &pipe, StackTile &) const
{
    return {HistogramAsset::autoLevel(pipe.version)};
}

void AutoLevelFilter::run(const ProcessingSettings &settings, const PipeSettings &pipe, StackTile &tile) const
{
    // prerequisites() returns only this asset, so it is at index 0. For an empty list, value()
    // returns a null pointer, which the next check catches.
    const AssetPtr<HistogramAsset> histogram(tile.prerequisites().value(0));
    if (!histogram)
        throw BError(QStringLiteral("AutoLevelFilter has no histogram"), BError::NoStatistics);
    // All stacks share it: a tile with newer settings may have sent it counting again while this one ran its earlier steps.
    const std::shared_ptr<const HistogramAssetData> counted = histogram->data();
    if (!counted)
        throw BError(QStringLiteral("The histogram is out of date"), BError::StaleTileList);
    const LayerOptions options(settings);
    counted->apply(tile.imageOfFormat(3, 2, pipe.tilePad).get(), float(options.get(Options::shadowval)),
                   float(options.get(Options::highlightval)));
}
