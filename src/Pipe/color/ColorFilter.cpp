#include "Pipe/color/ColorFilter.h"

std::optional<ColorKernels::Balance> ColorFilter::parameters(const LayerOptions &options, const PipeSettings &) const
{
    const int red = options.get(Options::red), green = options.get(Options::green), blue = options.get(Options::blue);
    const int hue = options.get(Options::hue), saturation = options.get(Options::sat), vibrance = options.get(Options::vibe);
    if (!red && !green && !blue && !hue && !saturation && !vibrance)
        return {};
    const auto factor = [](int percent) { return std::max(1 + float(percent) / 100, 0.0f); };
    return ColorKernels::Balance{factor(red), factor(green), factor(blue), float(hue % 360) / 60, factor(saturation),
                                 std::max(float(vibrance) * 0.008f, -1.0f), options.get(Options::useHSL)};
}

RowWork ColorFilter::rows(const ColorKernels::Balance &balance, const AdjustmentInput &) const
{
    return [balance](const PixelRow &row) { ColorKernels::balance(row.red, row.green, row.blue, row.count, balance); };
}
