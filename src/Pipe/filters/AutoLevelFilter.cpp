#include "Pipe/filters/AutoLevelFilter.h"

#include "Asset/version/PipeVersion.h"
#include "Pipe/core/PipeSettings.h"
#include "Pipe/core/StackTile.h"
#include "Pipe/filters/LayerOptions.h"
#include "Pipe/filters/OptionId.h"
#include "Pipe/measure/HistogramAsset.h"
#include "core/image/BImage.h"

bool AutoLevelFilter::needsToRun(const ProcessingSettings &settings, const PipeSettings &pipe) const
{
    const SettingsLayer *const main = settings.mainLayer();
    return pipe.version && main && main->options && LayerOptions(main).flag(OptionId::autolevel);
}

QList<BaseAssetPtr> AutoLevelFilter::prerequisites(const ProcessingSettings &, const PipeSettings &pipe, StackTile &) const
{
    return {HistogramAsset::autoLevel(pipe.version)};
}

void AutoLevelFilter::run(const ProcessingSettings &settings, const PipeSettings &pipe, StackTile &tile) const
{
    const AssetPtr<HistogramAsset> histogram(tile.prerequisites().value(0));
    if (!histogram)
        throw BError(QStringLiteral("AutoLevelFilter has no histogram"), BError::NoStatistics);
    const LayerOptions options(settings);
    histogram->data()->apply(tile.imageOfFormat(3, 2, pipe.tilePad).get(), float(options.number(OptionId::shadowval)),
                             float(options.number(OptionId::highlightval)));
}
