/*
 * Rebuilds clipped pixels of raw photos in the main layer. changes() looks for a sample above
 * white in the tile, and rows() and onDevice() pass the same strength to their kernels.
 */
#include "Pipe/tone/HighlightFilter.h"

#include "Pipe/measure/ExposureLut.h"
#include "Pipe/tone/ToneKernels.h"
#include "core/image/BImage.h"

std::optional<HighlightRecovery> HighlightFilter::parameters(const LayerOptions &options, const PipeSettings &photo) const
{
    if (!options.ofMainLayer() || photo.fileType != PipeSettings::CameraRaw)
        return {};
    // Each point of the option adds 0.024 to a strength of 0.6, so that even 0 recovers a little.
    return HighlightRecovery{0.6f + 2.4f * float(std::clamp(options.own(Options::highlightrecval), 0, ExposureLut::strongestRecovery)) / 100};
}

/// True if the tile has clipped pixels. Most tiles have none.
bool HighlightFilter::changes(const StackTile &tile) const
{
    const BImage &image = *tile.image();
    // The padding around the tile is searched as well, so a clipped pixel there is enough. Sizes
    // in bytes are halved because a sample has two bytes.
    for (int y = 0; y < image.height + 2 * image.padLines; ++y) {
        const quint16 *const row = image.data16 + y * qsizetype(image.rowBytes / 2);
        const qsizetype plane = image.planeBytes / 2;
        if (ToneKernels::isClipped(row, row + plane, row + 2 * plane, image.width + 2 * image.pad))
            return true;
    }
    return false;
}

RowWork HighlightFilter::rows(const HighlightRecovery &recovery, const AdjustmentInput &) const
{
    return [recovery](const PixelRow &row) { ToneKernels::recoverHighlights(row.red, row.green, row.blue, row.count, recovery.strength); };
}

std::vector<CLKernelCall> HighlightFilter::onDevice(const HighlightRecovery &recovery, const AdjustmentInput &) const
{
    return {{"highlights_Planar", {recovery.strength}}};
}
