/*
 * Turns a merge into a finished picture in two stages: tone mapping, then white balance and
 * vibrancy. The second stage can also run alone on a picture that is already tone-mapped.
 */
#include "EngineAdapt/AdjustmentsEngine.h"

#include "EngineAdapt/ImageOptimizeEngine.h"
#include "EngineAdapt/ImageVibrancyEngine.h"
#include "EngineAdapt/ImageWhiteBalanceEngine.h"
#include "base/ProgressDelegate.h"

HDRImage AdjustmentsEngine::apply(const ComposedDataSet &map, const QSize &size, const AdjustmentsOptions &options,
                                  ProgressDelegate *delegate, bool sixteenBit) const
{
    // The weights give tone mapping 100 of 130 parts of the progress, about 77%.
    SequenceProgressDelegateProxy steps({100, 30}, delegate);
    return applyColors(ImageOptimizeEngine().optimize(map, size, options.tone, &steps, sixteenBit), options, &steps);
}

HDRImage AdjustmentsEngine::applyColors(const HDRImage &toned, const AdjustmentsOptions &options, ProgressDelegate *delegate) const
{
    HDRImage image = toned;
    if (options.tone.isGrayScaled())
        return image;
    CancelOnlyDelegate cancelOnly(delegate);
    if (options.balancesWhite)
        image = ImageWhiteBalanceEngine().apply(image, options.whiteBalance, &cancelOnly);
    // Vibrancy comes last, so it works on colours that are already balanced.
    if (options.vibrancy)
        image = ImageVibrancyEngine().apply(image, options.vibrancy, &cancelOnly);
    return image;
}
