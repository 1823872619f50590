#pragma once

#include "EngineAdapt/ComposeOptions.h"
#include "EngineAdapt/ImageMasks.h"
#include "HDREngine/merge/ComposedDataSet.h"
#include "io/HDRImage.h"

#include <QList>

class ProgressDelegate;

class ImageComposeEngine
{
public:
    /// Merges the exposures of one scene, in any order. `masks`: empty, or one for each image. The delegate may be
    /// null. Throws an HDRException, which is a CancellationException after a cancel.
    ComposedDataSet compose(const QList<HDRImage> &images, const QList<ImageMasks> &masks, const ComposeOptions &options,
                            ProgressDelegate *delegate) const;
    ComposedDataSet compose(const QList<HDRImage> &images, const ComposeOptions &options, ProgressDelegate *delegate) const
    {
        return compose(images, {}, options, delegate);
    }

    /// True if all photos have exposure times. Otherwise, the merge uses the interval in the options.
    static bool knowsTimes(const QList<HDRBaseImage> &photos);
    /// Measures how many stops are between neighbouring exposures, from the brightness of the images. The delegate may
    /// be null; it can only cancel.
    float exposureStep(const QList<HDRImage> &images, const ComposeOptions &options, ProgressDelegate *delegate) const;
};
