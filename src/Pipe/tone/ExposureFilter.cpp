/*
 * Changes the exposure in one of two ways: by a plain factor if that is enough, or by a table.
 * needsTable() makes this choice in assets(), rows() and onDevice(), and they must agree, because
 * the table is only found if assets() has requested it.
 */
#include "Pipe/tone/ExposureFilter.h"

#include "color/RowKernels.h"

#include <cmath>

std::optional<ExposureLut> ExposureFilter::parameters(const LayerOptions &options, const PipeSettings &photo) const
{
    const ExposureLut inputs(options, photo);
    // An exposure of 0 can still need a table for the other inputs.
    return inputs.exposure != 0 || inputs.needsTable() ? std::optional(inputs) : std::nullopt;
}

QList<BaseAssetPtr> ExposureFilter::assets(const ExposureLut &inputs, const PipeSettings &) const
{
    return inputs.needsTable() ? QList<BaseAssetPtr>{inputs.asset()} : QList<BaseAssetPtr>();
}

RowWork ExposureFilter::rows(const ExposureLut &inputs, const AdjustmentInput &input) const
{
    if (inputs.needsTable()) {
        return [table = ToneTableAsset::among(input.tile.prerequisites(), inputs.key())](const PixelRow &row) {
            for (quint16 *const samples : row.channels())
                RowKernels::lookUp(samples, row.count, table.get());
        };
    }
    // The exposure is in stops: 1 doubles the samples, -1 halves them.
    return [factor = float(std::exp2(inputs.exposure))](const PixelRow &row) {
        for (quint16 *const samples : row.channels())
            RowKernels::scale(samples, row.count, factor);
    };
}

std::vector<CLKernelCall> ExposureFilter::onDevice(const ExposureLut &inputs, const AdjustmentInput &input) const
{
    // The same table or factor as in rows(), so that both ways follow the same curve.
    if (inputs.needsTable())
        return {{"lookUp", {CLTable{ToneTableAsset::among(input.tile.prerequisites(), inputs.key()), ToneTableAsset::entries}}}};
    return {{"scale", {float(std::exp2(inputs.exposure))}}};
}
