/*
 * Sends each channel of a layer through its own lookup table. prerequisites() requests the tables
 * of all enabled layers that need them, and runLayer() picks those of its layer by key. Both build
 * CurvesLut from the same layer, so that the keys match.
 */
#include "Pipe/filters/CurvesFilter.h"

#include "Pipe/filters/LayerOptions.h"
#include "Pipe/measure/CurvesLut.h"
#include "color/RowKernels.h"

QList<BaseAssetPtr> CurvesFilter::prerequisites(const ProcessingSettings &settings, const PipeSettings &pipe, StackTile &tile) const
{
    QList<BaseAssetPtr> assets = LayerFilter::prerequisites(settings, pipe, tile);
    for (const auto &[id, layer] : settings.layersByID) {
        if (layer.enabled() && needsToRunLayer(settings, pipe, &layer))
            assets += CurvesLut(&layer).asset();
    }
    return assets;
}

bool CurvesFilter::needsToRunLayer(const ProcessingSettings &, const PipeSettings &, const SettingsLayer *layer) const
{
    return layer && layer->options && LayerOptions(layer).get(Options::curveson);
}

void CurvesFilter::runLayer(const ProcessingSettings &, const PipeSettings &, StackTile &tile, const SettingsLayer *layer) const
{
    const auto tables = ToneTableAsset::among(tile.prerequisites(), CurvesLut(layer).key());
    forRows(tile, layer, [&](quint16 *red, quint16 *green, quint16 *blue, int pixels) {
        // The three tables lie one after the other in a single asset: red, green, then blue.
        RowKernels::lookUp(red, pixels, &tables[0]);
        RowKernels::lookUp(green, pixels, &tables[ToneTableAsset::entries]);
        RowKernels::lookUp(blue, pixels, &tables[2 * ToneTableAsset::entries]);
    });
}
