#pragma once

#include "HDREngine/tone/OptimizationOptions.h"
#include "HDREngine/merge/ComposedDataSet.h"
#include "io/HDRImage.h"

class ProgressDelegate;

/// Converts a merge to images of any size. The delegate may be null. Throws an HDRException, which is a
/// CancellationException after a cancel.
class ImageOptimizeEngine
{
public:
    /// Applies tone mapping.
    HDRImage optimize(const ComposedDataSet &set, const QSize &size, const OptimizationOptions &options,
                      ProgressDelegate *delegate, bool sixteenBit) const;
    /// Applies one curve to the whole scene. The image has 8 bits per sample.
    HDRImage render(const ComposedDataSet &set, const QSize &size, ProgressDelegate *delegate) const;
};
