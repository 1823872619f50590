/*
 * Carries out layer steps with the hooks that Adjustment fills in. made() gives the parameters of
 * a layer, and the rest starts from them: null means that the layer is skipped. prerequisites()
 * collects what all running layers need for a tile, and runLayer() later turns the parameters of
 * one layer into a function for forRows().
 */
#include "Pipe/core/Adjustment.h"

#include "Pipe/core/PlanParameters.h"
#include "core/image/BImage.h"

void AdjustmentInput::missingAsset() { throw BError(QStringLiteral("An input of the step is missing"), BError::NoInput); }

AdjustmentFilter::Made AdjustmentFilter::made(const ProcessingSettings &settings, const PipeSettings &photo,
                                              const SettingsLayer *layer) const
{
    if (!layer || !layer->options)
        return nullptr;
    return PlanParameters::get(*this, settings, photo, layer->id, [&] { return make(LayerOptions(settings, layer), photo); });
}

bool AdjustmentFilter::needsToRunLayer(const ProcessingSettings &settings, const PipeSettings &photo, const SettingsLayer *layer) const
{
    return made(settings, photo, layer) != nullptr;
}

/// Returns the area that the rows of a tile read if `reach` exceeds its padding.
static QRect seenArea(const StackTile &tile, int reach) { return SourceWindow::areaOf(tile).marginsAdded(QMargins() + reach); }

QList<BaseAssetPtr> AdjustmentFilter::prerequisites(const ProcessingSettings &settings, const PipeSettings &photo, StackTile &tile) const
{
    QList<BaseAssetPtr> assets = LayerFilter::prerequisites(settings, photo, tile);
    int reach = 0;
    for (const SettingsLayer *layer : layersToRun(settings, photo)) {
        // Not null, as layersToRun() has kept only the layers with parameters. The hooks rely on
        // this, because they dereference the pointer.
        const Made parameters = made(settings, photo, layer);
        assets += assetsFor(parameters.get(), photo) + findingsFor(parameters.get(), tile);
        // The largest reach counts, so that one request covers the area that runLayer() derives
        // from the reach of a single layer.
        reach = std::max(reach, reachFor(parameters.get(), tile));
    }
    if (isLargeRadius(settings, photo))
        assets += SourceWindow::tiles(tile, step, seenArea(tile, reach));
    return assets;
}

void AdjustmentFilter::runLayer(const ProcessingSettings &settings, const PipeSettings &photo, StackTile &tile,
                                const SettingsLayer *layer) const
{
    const Made parameters = made(settings, photo, layer);
    if (!parameters)
        return;
    std::unique_ptr<const SourceRows> around;
    if (const int reach = reachFor(parameters.get(), tile)) {
        // The copy of the step's input is preferred, since lower layers may have changed the
        // tile's image by now.
        const BImage *const input = tile.mainLayerImage();
        around = isLargeRadius(settings, photo) ? std::make_unique<SourceRows>(tile, step, seenArea(tile, reach), SourceRows::Mirrored)
                                                : std::make_unique<SourceRows>(tile, input ? *input : *tile.image(), reach);
    }
    forRows(tile, layer, workFor(parameters.get(), {tile, photo, around.get()}), placesMatter());
}

std::vector<CLKernelCall> AdjustmentFilter::kernels(const ProcessingSettings &settings, const PipeSettings &photo, const StackTile &tile) const
{
    // Layers without parameters for this step don't count, so a picture with upper layers can
    // still get kernels.
    const std::vector<const SettingsLayer *> layers = layersToRun(settings, photo);
    if (layers.size() != 1 || layers.front()->id != SettingsLayer::mainID)
        return {}; // masks aren't supported on the device
    return kernelsFor(made(settings, photo, layers.front()).get(), {tile, photo, nullptr});
}
