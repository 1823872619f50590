/*
 * Raises local contrast by comparing each pixel with a wide blur of the luminance. reach() turns
 * the radius option into pixels, and rows() uses the same number as blur radius and as the margin
 * to take off the area. The blur is finished before the returned work runs.
 */
#include "Pipe/detail/USMFilter.h"

#include "Pipe/core/ImagePipeline.h"
#include "Pipe/core/TileStack.h"
#include "Pipe/detail/DetailKernels.h"

std::optional<LocalContrast> USMFilter::parameters(const LayerOptions &options, const PipeSettings &) const
{
    if (!options.ofMainLayer() || !options.get(Options::lc_enabled) || options.get(Options::lc_strength) == 0)
        return {};
    return LocalContrast{std::clamp(options.get(Options::lc_radius), 0, 1024), float(options.get(Options::lc_strength)) * 0.003f};
}

/// Depends on the width of the picture before it is cropped, so the effect is the same at all mip levels and crops.
int USMFilter::reach(const LocalContrast &contrast, const StackTile &tile) const
{
    const AssetPtr<TileStack> stack = tile.stack();
    const int crop = stack->pipeline().stepOf(QStringLiteral("Crop"));
    // With a crop at step 3, this is the width after step 2. Without an earlier crop, it is the
    // width that this filter receives.
    const int width = stack->stepSize((crop > 0 && crop < step ? crop : step) - 1).width();
    const QSize size = stack->pipeSettings.tileSize;
    // Rounds to a multiple of 4: radius 50 at width 2000 gives 97, and then 96.
    const int radius = (((contrast.radius * width) >> 10) + 2) / 4 * 4;
    return std::clamp(radius, 0, std::min(size.width(), size.height()) - 2 * stack->pipeSettings.tilePad);
}

RowWork USMFilter::rows(const LocalContrast &contrast, const AdjustmentInput &input) const
{
    // Without surroundings there is nothing to blur, so the rows stay as they are.
    if (!input.around)
        return [](const PixelRow &) {};
    const QRect area = input.around->area;
    const int reach = this->reach(contrast, input.tile), count = area.width() - 2 * reach, rows = area.height() - 2 * reach;
    const auto blurred = std::make_shared_for_overwrite<quint16[]>(size_t(count) * size_t(rows));
    const int first = area.top() + reach;
    DetailKernels::WideBlur blur(count, reach);
    std::vector<quint16> luminance(size_t(area.width()));
    for (int y = area.top(); y <= area.bottom(); ++y) {
        input.around->readMixed(y, DetailKernels::luminance, luminance.data());
        // A blurred row needs the input rows up to reach below it, so output lags behind input.
        // With a reach of 8, the first 17 calls point to row 0 and the next one to row 1. The last
        // input row thus meets the last blurred row.
        blur.next(luminance.data(), blurred.get() + qsizetype(std::max(y - reach - first, 0)) * count);
    }
    return [=, strength = contrast.strength](const PixelRow &row) {
        DetailKernels::spread(row.red, row.green, row.blue, row.count, blurred.get() + qsizetype(row.y - first) * count, strength);
    };
}
