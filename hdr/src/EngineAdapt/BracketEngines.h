#pragma once

// What the merge page computes from a whole bracket.

#include "HDREngine/CommandData/BaseData.h"
#include "io/HDRImage.h"
#include "io/HDRPreviewImage.h"

#include <QList>

class ProgressDelegate;

class ImageAutoBrushEngine
{
public:
    /// Where each photo of a bracket shows something that has moved, and is to be left out of the merge: 255. The darkest
    /// photo comes first. The delegate may be null.
    QList<HDREngine::BaseData<unsigned char>> apply(const QList<HDRImage> &images, ProgressDelegate *delegate) const;
};

class PreviewStackImageEngine
{
public:
    /// The mean of some photos without what their masks take out: shows how well they lie over each other. Either no masks
    /// or one for each photo, which may be null.
    HDRPreviewImage stack(const QList<HDRImage> &images, const QList<HDREngine::BaseData<const unsigned char>> &removeMasks,
                          ProgressDelegate *delegate) const;
};
