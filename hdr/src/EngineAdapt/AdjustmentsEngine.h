#pragma once

#include "HDREngine/merge/ComposedDataSet.h"
#include "HDREngine/tone/OptimizationOptions.h"
#include "HDREngine/tone/WhiteBalanceOptions.h"
#include "io/HDRImage.h"

class ProgressDelegate;

/// All that makes a picture of a merge. A grey one has neither white balance nor vibrancy.
struct AdjustmentsOptions
{
    OptimizationOptions tone;
    bool balancesWhite = false;
    WhiteBalanceOptions whiteBalance;
    int vibrancy = 0; ///< from -100 to 100

    bool operator==(const AdjustmentsOptions &) const = default;
};

/// The delegates may be null. Throws HDRException, CancellationException among them.
class AdjustmentsEngine
{
public:
    HDRImage apply(const ComposedDataSet &map, const QSize &size, const AdjustmentsOptions &options, ProgressDelegate *delegate,
                   bool sixteenBit) const;
    /// The second half of it: from the tone-mapped picture, whose colours are still the scene's.
    HDRImage applyColors(const HDRImage &toned, const AdjustmentsOptions &options, ProgressDelegate *delegate) const;
};
