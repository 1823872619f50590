/*
 * Runs the retouching tools on a photo. Red eye, blemish and tooth tools go through retouch, which
 * leaves the source alone and returns a new image with the changed area. The clone brush instead
 * paints into the given image through paintDab, one dab per call, and the suntan brush is a clone
 * brush with fixed settings.
 */
#include "EngineAdapt/RetouchEngines.h"

#include "EngineAdapt/ImageEngineExecutor.h"
#include "HDREngine/brush/BrushCommand.h"
#include "HDREngine/retouch/RetouchCommands.h"

#include <QImage>

namespace {

QRect toQRect(const HDREngine::HDRRect<int> &rect)
{
    return {rect.left, rect.top, rect.width(), rect.height()};
}

template<template<class> class Command, class Configure>
Retouched retouch(const HDRImage &image, ProgressDelegate *delegate, Configure configure)
{
    // The command fills this local through a pointer, so it is read only after exec has returned.
    HDREngine::HDRRect<int> changed;
    const HDRImage result = ImageEngineExecutor::exec<Command>(image, delegate, [&](auto &command) {
        command.changed = &changed;
        configure(command);
    });
    return {result, toQRect(changed)};
}

// T must fit the sample depth of the image and of stroke->before, otherwise viewOf throws. The
// options step and continuous aren't read here: one call paints one dab, and a stroke that isn't
// null makes it part of a continuous stroke.
template<class T>
QRect paintDab(HDRImage &image, const CloneBrushOptions &options, const StrokeSoFar *stroke)
{
    HDREngine::BrushCommand<T> command;
    command.picture = viewOf<T>(image);
    command.source = {options.source.x(), options.source.y()};
    command.destination = {options.destination.x(), options.destination.y()};
    command.shape = options.shape;
    command.opacity = options.opacity;
    command.density = options.density;
    command.mode = options.blendMode;
    if (stroke) {
        command.before = viewOf<T>(stroke->before);
        command.covered = stroke->covered;
    }
    if (!command.doImpl())
        throw HDRException(QObject::tr("Unknown exception"));
    return toQRect(command.changed);
}

}

Retouched ImageRedEyeEngine::apply(const HDRImage &image, const RedEyeOptions &options, ProgressDelegate *delegate) const
{
    return retouch<HDREngine::RemovalRedeyeCommand>(image, delegate, [&](auto &command) {
        command.centre = {options.center.x(), options.center.y()};
        command.size = options.redEyeSize;
    });
}

Retouched ImageBlemishFixerEngine::apply(const HDRImage &image, const BlemishFixerOptions &options, ProgressDelegate *delegate) const
{
    return retouch<HDREngine::BlemishFixerCommand>(image, delegate, [&](auto &command) {
        command.centre = {options.center.x(), options.center.y()};
        // The brush size is a diameter, so a size of 20 gives an inner radius of 10, the spot
        // itself, and an outer radius of 20. An odd size of 21 also gives 10.
        command.innerRadius = options.brushSize / 2;
        command.outerRadius = options.brushSize;
        command.strength = options.strength;
    });
}

Retouched ImageToothBrushEngine::apply(const HDRImage &image, const ToothbrushOptions &options, ProgressDelegate *delegate) const
{
    return retouch<HDREngine::ToothbrushCommand>(image, delegate, [&](auto &command) {
        command.point = {options.point.x(), options.point.y()};
        command.strength = options.strength;
    });
}

QRect ImageCloneBrushEngine::apply(HDRImage &image, const CloneBrushOptions &options, const StrokeSoFar *stroke) const
{
    return image.isHDRImage() ? paintDab<unsigned short>(image, options, stroke) : paintDab<unsigned char>(image, options, stroke);
}

// Blends the picture with itself in soft light, since source and destination are the same point.
// No stroke is passed, so overlapping dabs add up.
QRect ImageCloneBrushEngine::apply(HDRImage &image, const SuntanBrushOptions &options) const
{
    CloneBrushOptions brush;
    brush.shape.size = options.brushSize;
    brush.shape.hardness = 25;
    brush.opacity = options.strength;
    brush.blendMode = HDREngine::BlendSoftLight;
    brush.source = brush.destination = options.point;
    return apply(image, brush);
}

QImage ImageCloneBrushEngine::createMask(const HDREngine::BrushShape &shape)
{
    const HDREngine::BrushTip tip = HDREngine::BrushTip::of(shape);
    QImage image(tip.mask().width(), tip.mask().height(), QImage::Format_ARGB32);
    for (int y = 0; y < image.height(); ++y) {
        // The format keeps alpha apart from the colour, so a coverage of 128 becomes black at
        // about half opacity.
        for (int x = 0; x < image.width(); ++x)
            image.setPixel(x, y, qRgba(0, 0, 0, *tip.mask().pixel(x, y)));
    }
    return image;
}
