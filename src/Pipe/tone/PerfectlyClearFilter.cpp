/*
 * Applies the tables of PerfectlyClearAsset to each channel. parameters() reads the switch and the
 * tint, findings() requests the analysis, and rows() picks the tables of the chosen tint from it.
 */
#include "Pipe/tone/PerfectlyClearFilter.h"

#include "Asset/version/PipeVersion.h"
#include "Pipe/core/TileStack.h"
#include "color/RowKernels.h"

std::optional<AutomaticCorrection> PerfectlyClearFilter::parameters(const LayerOptions &options, const PipeSettings &) const
{
    if (!options.own(Options::pcenabled))
        return std::nullopt;
    const int tint = options.get(Options::pctintmeta);
    // Values other than the two tints become NoTint, so the index into the tables stays in range.
    return AutomaticCorrection{tint == WholeTint || tint == HalfTint ? AutomaticTint(tint) : NoTint};
}

/// From the coarsest stack, so that the picture is the same at each size.
QList<BaseAssetPtr> PerfectlyClearFilter::findings(const AutomaticCorrection &, const StackTile &tile) const
{
    constexpr int coarsestMip = 4;
    const AssetPtr<TileStack> own = tile.stack();
    // The crop setting is that of the tile's stack, so both show the same part of the picture. A
    // stack without a version is analysed itself.
    const AssetPtr<TileStack> coarsest = own->version() ? own->version()->tileStack(coarsestMip, own->pipeSettings.crop) : nullptr;
    return {StackFinding::of<PerfectlyClearAsset>(coarsest ? coarsest : own, step)};
}

RowWork PerfectlyClearFilter::rows(const AutomaticCorrection &correction, const AdjustmentInput &input) const
{
    return [tables = input.asset<PerfectlyClearAsset>()->tables(correction.tint)](const PixelRow &row) {
        for (size_t c = 0; c < 3; ++c)
            RowKernels::lookUp(row.channels()[c], row.count, (*tables)[c].data());
    };
}
