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

/// It follows the width of the picture before it is cropped, so that all levels, and each crop, look alike.
int USMFilter::reach(const LocalContrast &contrast, const StackTile &tile) const
{
    const AssetPtr<TileStack> stack = tile.stack();
    const int crop = stack->pipeline().stepOf(QStringLiteral("Crop"));
    const int width = stack->stepSize((crop > 0 && crop < step ? crop : step) - 1).width();
    const QSize size = stack->pipeSettings.tileSize;
    const int radius = (((contrast.radius * width) >> 10) + 2) / 4 * 4;
    return std::clamp(radius, 0, std::min(size.width(), size.height()) - 2 * stack->pipeSettings.tilePad);
}

RowWork USMFilter::rows(const LocalContrast &contrast, const AdjustmentInput &input) const
{
    if (!input.around)
        return [](const PixelRow &) {};
    const SourceWindow &around = *input.around;
    const QRect area = around.area;
    const int reach = this->reach(contrast, input.tile), count = area.width() - 2 * reach, rows = area.height() - 2 * reach;
    const auto luminance = std::make_unique_for_overwrite<quint16[]>(size_t(area.width()) * size_t(area.height()));
    for (int y = 0; y < area.height(); ++y) {
        const auto from = [&](int channel) { return around.at(channel, area.left(), area.top() + y); };
        DetailKernels::luminance(from(0), from(1), from(2), area.width(), luminance.get() + qsizetype(y) * area.width());
    }
    const auto blurred = std::make_shared_for_overwrite<quint16[]>(size_t(area.width()) * size_t(rows));
    DetailKernels::blurColumns(luminance.get(), area.width(), rows, reach, blurred.get());
    return [=, strength = contrast.strength, blur = std::vector<quint16>(size_t(count))](const PixelRow &row) mutable {
        DetailKernels::blurRow(blurred.get() + qsizetype(row.y - area.top() - reach) * area.width(), count, reach, blur.data());
        DetailKernels::spread(row.red, row.green, row.blue, row.count, blur.data(), strength);
    };
}
