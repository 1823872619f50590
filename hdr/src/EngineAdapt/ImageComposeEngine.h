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
    /// Merges the exposures of one scene, in any order, into a map of its light. Either no masks or one for each. The
    /// delegate may be null. Throws HDRException, CancellationException among them.
    ComposedDataSet compose(const QList<HDRImage> &images, const QList<ImageMasks> &masks, const ComposeOptions &options,
                            ProgressDelegate *delegate) const;
    ComposedDataSet compose(const QList<HDRImage> &images, const ComposeOptions &options, ProgressDelegate *delegate) const
    {
        return compose(images, {}, options, delegate);
    }

    /// Whether the photos tell how their exposures lie apart. If not, the options' interval counts.
    static bool knowsTimes(const QList<HDRBaseImage> &photos);
    /// How many stops lie between neighbouring exposures, by what the pictures show. The delegate may be null; it cancels.
    float exposureStep(const QList<HDRImage> &images, const ComposeOptions &options, ProgressDelegate *delegate) const;
};
