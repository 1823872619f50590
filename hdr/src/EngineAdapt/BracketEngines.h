#pragma once

// Engines that process a whole bracket for the merge page.

#include "HDREngine/CommandData/BaseData.h"
#include "io/HDRImage.h"
#include "io/HDRPreviewImage.h"

#include <QList>

class ProgressDelegate;

class ImageAutoBrushEngine
{
public:
    /// Returns a mask for each photo of a bracket. It is 255 where something has moved, so that the photo is left out
    /// of the merge there. The darkest photo must be first. The delegate may be null.
    QList<HDREngine::BaseData<unsigned char>> apply(const QList<HDRImage> &images, ProgressDelegate *delegate) const;
};

class PreviewStackImageEngine
{
public:
    /// Returns the mean of some photos, which shows how well they are aligned. Areas that a mask removes are left out.
    /// `removeMasks`: empty, or one mask for each photo, which may be null.
    HDRPreviewImage stack(const QList<HDRImage> &images, const QList<HDREngine::BaseData<const unsigned char>> &removeMasks,
                          ProgressDelegate *delegate) const;
};
