#pragma once

#include "EngineAdapt/RetouchOptions.h"
#include "io/HDRImage.h"

#include <QRect>

class ProgressDelegate;
class QImage;

/// A new image, and the area in which it may differ from the source.
struct Retouched
{
    HDRImage image;
    QRect changed;
};

class ImageRedEyeEngine
{
public:
    Retouched apply(const HDRImage &image, const RedEyeOptions &options, ProgressDelegate *delegate) const;
};

class ImageBlemishFixerEngine
{
public:
    Retouched apply(const HDRImage &image, const BlemishFixerOptions &options, ProgressDelegate *delegate) const;
};

class ImageToothBrushEngine
{
public:
    Retouched apply(const HDRImage &image, const ToothbrushOptions &options, ProgressDelegate *delegate) const;
};

/// The data of a continuous stroke that its next dab needs.
struct StrokeSoFar
{
    explicit StrokeSoFar(const HDRImage &before) : before(before), covered(before.width(), before.height(), 1) {}

    HDRImage before;
    HDREngine::BaseData<unsigned char> covered;
};

/// Applies one dab to the image itself, so no copy may share its pixels. Returns the area that may have changed.
class ImageCloneBrushEngine
{
public:
    QRect apply(HDRImage &image, const CloneBrushOptions &options, const StrokeSoFar *stroke = nullptr) const;
    QRect apply(HDRImage &image, const SuntanBrushOptions &options) const;

    /// Returns the brush in black. Its opacity is the brush's coverage.
    static QImage createMask(const HDREngine::BrushShape &shape);
};
