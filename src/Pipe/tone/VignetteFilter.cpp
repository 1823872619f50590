/*
 * Multiplies each pixel by a factor that depends on its distance from the centre of the picture.
 * parameters() decides whether this step applies, falloff() tabulates the curve for the picture's
 * size, and rows() passes positions relative to the centre to the kernel.
 */
#include "Pipe/tone/VignetteFilter.h"

#include "Pipe/core/TileStack.h"

#include <cmath>

std::optional<Vignette> VignetteFilter::parameters(const LayerOptions &options, const PipeSettings &photo) const
{
    const double amount = options.own(Options::vignetteamt);
    // The positive step takes amounts above 0; the other one takes those below 0, and only if the
    // photo is cropped.
    if (!options.ofMainLayer() || !options.own(Options::vignetteon) || (m_positive ? amount <= 0 : amount >= 0 || !photo.crop))
        return {};
    return Vignette{amount, exponent(options)};
}

// 0 gives 5, which limits the effect to the corners; 100 gives 1, which spreads it inwards.
double VignetteFilter::exponent(const LayerOptions &options) { return 5 - 0.04 * std::clamp(options.get(Options::vignetterad), 0, 100); }

std::shared_ptr<const ToneKernels::Falloff> VignetteFilter::falloff(const Vignette &vignette, QSize picture)
{
    const double width = picture.width(), height = picture.height();
    const auto falloff = std::make_shared<ToneKernels::Falloff>();
    // The inverse of half the diagonal squared, so the curve ends at the corners.
    falloff->scale = float(4 / (width * width + height * height));
    for (int i = 0; i < int(std::size(falloff->factors)); ++i) {
        // Without the lower limit, an amount below -1 would become positive again by squaring. An
        // amount of -0.5 gives 0.25 at the corners.
        const double factor = std::clamp(1 + vignette.amount * std::pow(double(i) / ToneKernels::Falloff::steps, vignette.exponent), 0.0, 65535.0);
        falloff->factors[i] = float(factor * factor);
    }
    return falloff;
}

RowWork VignetteFilter::rows(const Vignette &vignette, const AdjustmentInput &input) const
{
    const QSize size = input.tile.stack()->stepSize(step);
    return [falloff = falloff(vignette, size), size](const PixelRow &row) {
        ToneKernels::multiplyRadially(row.red, row.green, row.blue, row.count, row.x - size.width() / 2, row.y - size.height() / 2, *falloff);
    };
}
