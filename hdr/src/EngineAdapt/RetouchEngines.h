#pragma once

#include "EngineAdapt/RetouchOptions.h"
#include "io/HDRImage.h"

#include <QRect>

class ProgressDelegate;
class QImage;

/// A new picture, and the only part in which it may differ from the old one.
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

/// What the next dab of a continuous stroke has to know of those before it.
struct StrokeSoFar
{
    explicit StrokeSoFar(const HDRImage &before) : before(before), covered(before.width(), before.height(), 1) {}

    HDRImage before;
    HDREngine::BaseData<unsigned char> covered;
};

/// Puts the brush down once, in the picture itself: nobody else may have its pixels. Answers what may have changed.
class ImageCloneBrushEngine
{
public:
    QRect apply(HDRImage &image, const CloneBrushOptions &options, const StrokeSoFar *stroke = nullptr) const;
    QRect apply(HDRImage &image, const SuntanBrushOptions &options) const;

    /// The brush in black, as opaque as it covers.
    static QImage createMask(const HDREngine::BrushShape &shape);
};
