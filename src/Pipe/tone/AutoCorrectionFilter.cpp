/*
 * Corrects a layer's tones by looking up each channel in its own table. parameters() turns the
 * options into a tint, findings() names the stack in which the picture is analysed, and rows()
 * takes the resulting tables from that analysis.
 */
#include "Pipe/tone/AutoCorrectionFilter.h"

#include "Asset/version/PipeVersion.h"
#include "Pipe/core/TileStack.h"
#include "color/RowKernels.h"

std::optional<AutomaticCorrection> AutoCorrectionFilter::parameters(const LayerOptions &options, const PipeSettings &) const
{
    if (!options.own(Options::pcenabled))
        return std::nullopt;
    const int tint = options.get(Options::pctintmeta);
    // An unknown option value counts as NoTint, because the tint later serves as an index.
    return AutomaticCorrection{tint == WholeTint || tint == HalfTint ? AutomaticTint(tint) : NoTint};
}

int AutoCorrectionFilter::judgedMip(QSize full)
{
    constexpr int coarsestMip = 4;
    constexpr qint64 fewestPixels = 500000;
    int mip = coarsestMip;
    // Example: 6000 x 4000 gives 93750 pixels at mip 4 and 375000 at mip 3, both too few, so 1500
    // x 1000 at mip 2 is used.
    while (mip > 0 && qint64(full.width() >> mip) * (full.height() >> mip) < fewestPixels)
        --mip;
    return mip;
}

/// Analyses the picture in the same stack for all sizes, so that it looks the same at each of them.
QList<BaseAssetPtr> AutoCorrectionFilter::findings(const AutomaticCorrection &, const StackTile &tile) const
{
    const AssetPtr<TileStack> own = tile.stack();
    const auto sized = [&](int mip) { return own->version() ? own->version()->tileStack(mip, own->pipeSettings.crop) : AssetPtr<TileStack>(); };
    // The size before this step decides. Without a version or a judged stack, the tile's own stack
    // is analysed.
    const AssetPtr<TileStack> full = sized(0), judged = full ? sized(judgedMip(full->stepSize(step - 1))) : full;
    return {StackFinding::of<AutoCorrectionAsset>(judged ? judged : own, step)};
}

RowWork AutoCorrectionFilter::rows(const AutomaticCorrection &correction, const AdjustmentInput &input) const
{
    return [tables = input.asset<AutoCorrectionAsset>()->tables(correction.tint)](const PixelRow &row) {
        for (size_t c = 0; c < 3; ++c)
            RowKernels::lookUp(row.channels()[c], row.count, (*tables)[c].data());
    };
}
