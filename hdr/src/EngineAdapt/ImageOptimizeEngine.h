#pragma once

#include "HDREngine/tone/OptimizationOptions.h"
#include "HDREngine/merge/ComposedDataSet.h"
#include "io/HDRImage.h"

class ProgressDelegate;

/// Makes pictures of a merge, in any size. The delegate may be null. Throws HDRException, CancellationException among them.
class ImageOptimizeEngine
{
public:
    /// Tone mapping.
    HDRImage optimize(const ComposedDataSet &set, const QSize &size, const OptimizationOptions &options,
                      ProgressDelegate *delegate, bool sixteenBit) const;
    /// One curve for the whole scene, 8 bits.
    HDRImage render(const ComposedDataSet &set, const QSize &size, ProgressDelegate *delegate) const;
};
