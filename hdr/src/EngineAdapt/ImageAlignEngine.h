#pragma once

#include "io/HDRImage.h"

#include <QList>

class ProgressDelegate;

class ImageAlignEngine
{
public:
    enum AlignMethod {
        EdgeBased,    ///< aligns with the first photo
        FeatureBased, ///< aligns with the middle photo
    };

    /// Aligns the exposures of one scene, and returns them as new images. `autoCrop` removes the borders that aren't
    /// covered by all of them. The delegate may be null. Throws an HDRException if the photos can't be aligned.
    QList<HDRImage> align(const QList<HDRImage> &images, AlignMethod method, bool autoCrop, ProgressDelegate *delegate) const;
};
