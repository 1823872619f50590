#pragma once

#include "io/HDRImage.h"

#include <QList>

class ProgressDelegate;

class ImageAlignEngine
{
public:
    enum AlignMethod {
        EdgeBased,    ///< onto the first photo
        FeatureBased, ///< onto the middle one
    };

    /// Lays the exposures of one scene over each other; the sources stay as they are. With auto crop all lose the borders
    /// that one of them doesn't reach. The delegate may be null. Throws an HDRException when it can't be done.
    QList<HDRImage> align(const QList<HDRImage> &images, AlignMethod method, bool autoCrop, ProgressDelegate *delegate) const;
};
