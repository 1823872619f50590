/*
 * Turns the strength and detail options into multiples of the measured noise and cleans the pixels
 * around a tile with them. findings() requests the NoiseProfile that rows() later reads. rows()
 * does the costly work up front on three planes, and the work it returns only converts cleaned
 * samples back to RGB.
 */
#include "Pipe/detail/NoiseRemovalFilter.h"

#include "Pipe/detail/NoiseProfile.h"

std::optional<NoiseRemoval> NoiseRemovalFilter::parameters(const LayerOptions &options, const PipeSettings &) const
{
    if (!options.own(Options::PCNOn))
        return {};
    constexpr float usualStrength = 60, full = 100;
    const float strength = float(std::clamp(options.get(Options::PCNStrength), 0, 100)) / usualStrength;
    const float detail = float(std::clamp(options.get(Options::PCNDetail), 0, 100)) / full;
    // At strength 60, detail 0 gives 1.1 for both brightness values, while detail 100 gives 0.44
    // for the finest level and 0.77 for the coarser ones. Colours stay at 1.5, as detail doesn't
    // affect them.
    return NoiseRemoval{{1.1f * strength * (1 - 0.6f * detail), 1.1f * strength * (1 - 0.3f * detail)}, 1.5f * strength};
}

QList<BaseAssetPtr> NoiseRemovalFilter::findings(const NoiseRemoval &, const StackTile &tile) const
{
    return {StackFinding::of<NoiseProfile>(tile.stack(), step)};
}

int NoiseRemovalFilter::reach(const NoiseRemoval &, const StackTile &) const
{
    // This is 30 + 8 + 2 = 40 pixels, exactly what clean() cuts off on each side.
    return NoiseKernels::cleanMargin;
}

RowWork NoiseRemovalFilter::rows(const NoiseRemoval &removal, const AdjustmentInput &input) const
{
    using namespace NoiseKernels;
    const QRect area = input.around->area;
    const int width = area.width(), height = area.height();
    const NoiseProfile::Levels noise = input.asset<NoiseProfile>()->noise();

    std::array<Plane, 3> planes{Plane(width, height), Plane(width, height), Plane(width, height)};
    input.around->forRows([&](const PixelRow &row) {
        const int y = row.y - area.top();
        fromRgb(row.red, row.green, row.blue, width, planes[0].row(y), planes[1].row(y), planes[2].row(y));
    });
    const auto cleaned = std::make_shared<std::vector<Plane>>();
    for (size_t c = 0; c < 3; ++c) {
        float variances[levels];
        for (int level = 0; level < levels; ++level) {
            // Level 0 takes the first brightness multiple, and all coarser levels share the
            // second.
            const float strength = c ? removal.colors : removal.brightness[std::min(level, 1)], deviation = strength * noise[c][size_t(level)];
            variances[level] = deviation * deviation;
        }
        cleaned->emplace_back(width - 2 * cleanMargin, height - 2 * cleanMargin);
        clean(planes[c], variances, c ? 1 : 2, cleaned->back()); // the eye sees less detail in colours
    }
    // Sample (0, 0) of the cleaned planes lies cleanMargin inside the area, hence the shifted
    // corner. The shared pointer keeps the planes alive after rows() returns.
    return [cleaned, corner = area.topLeft() + QPoint(cleanMargin, cleanMargin)](const PixelRow &row) {
        const auto from = [&](size_t channel) { return std::as_const((*cleaned)[channel]).row(row.y - corner.y()) + row.x - corner.x(); };
        toRgb(from(0), from(1), from(2), row.count, row.red, row.green, row.blue);
    };
}
