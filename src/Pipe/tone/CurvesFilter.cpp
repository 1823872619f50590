/*
 * Looks up each channel in its own part of a table that assets() requests and rows() finds again
 * among the tile's prerequisites by the same key.
 */
#include "Pipe/tone/CurvesFilter.h"

#include "color/RowKernels.h"

std::optional<CurvesLut> CurvesFilter::parameters(const LayerOptions &options, const PipeSettings &) const
{
    return options.get(Options::curveson) ? std::optional<CurvesLut>(options) : std::nullopt;
}

QList<BaseAssetPtr> CurvesFilter::assets(const CurvesLut &curves, const PipeSettings &) const { return {curves.asset()}; }

RowWork CurvesFilter::rows(const CurvesLut &curves, const AdjustmentInput &input) const
{
    return [tables = ToneTableAsset::among(input.tile.prerequisites(), curves.key())](const PixelRow &row) {
        const quint16 *table = tables.get();
        // The channels' tables lie one after another, so the pointer moves on by one table's
        // entries after each channel.
        for (quint16 *const samples : row.channels()) {
            RowKernels::lookUp(samples, row.count, table);
            table += ToneTableAsset::entries;
        }
    };
}
