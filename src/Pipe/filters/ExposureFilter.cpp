/*
 * Changes exposure in one of two ways. If ExposureLut needs a table, prerequisites() requests it
 * and runLayer() looks up every sample there; otherwise a plain multiplication is enough. All
 * methods ask ExposureLut, built from the same layer and settings, so they agree on which way
 * applies.
 */
#include "Pipe/filters/ExposureFilter.h"

#include "Pipe/measure/ExposureLut.h"
#include "color/RowKernels.h"
#include "settings/model/Settings.h"

#include <cmath>

QList<BaseAssetPtr> ExposureFilter::prerequisites(const ProcessingSettings &settings, const PipeSettings &pipe, StackTile &tile) const
{
    QList<BaseAssetPtr> assets = LayerFilter::prerequisites(settings, pipe, tile);
    for (const auto &[id, layer] : settings.layersByID) {
        if (!layer.options || !layer.enabled())
            continue;
        // Layers with plain exposure add no asset, as runLayer() doesn't look for one then.
        if (const ExposureLut inputs(&layer, pipe); inputs.needsTable())
            assets += inputs.asset();
    }
    return assets;
}

bool ExposureFilter::needsToRunLayer(const ProcessingSettings &, const PipeSettings &pipe, const SettingsLayer *layer) const
{
    if (!layer || !layer->options)
        return false;
    const ExposureLut inputs(layer, pipe);
    return inputs.exposure != 0 || inputs.needsTable();
}

void ExposureFilter::runLayer(const ProcessingSettings &, const PipeSettings &pipe, StackTile &tile, const SettingsLayer *layer) const
{
    const ExposureLut inputs(layer, pipe);
    if (inputs.needsTable()) {
        const auto table = ToneTableAsset::among(tile.prerequisites(), inputs.key());
        forRows(tile, layer, [&](quint16 *red, quint16 *green, quint16 *blue, int pixels) {
            // Unlike in CurvesFilter, one table serves all three channels.
            for (quint16 *const samples : {red, green, blue})
                RowKernels::lookUp(samples, pixels, table.get());
        });
        return;
    }
    // Exposure counts in stops: 1 doubles the samples, and -1 halves them.
    const float factor = float(std::exp2(inputs.exposure));
    forRows(tile, layer, [=](quint16 *red, quint16 *green, quint16 *blue, int pixels) {
        for (quint16 *const samples : {red, green, blue})
            RowKernels::scale(samples, pixels, factor);
    });
}
