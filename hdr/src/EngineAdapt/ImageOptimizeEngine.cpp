/*
 * Turns a merge into an ordinary image, either by tone mapping in 8 or 16 bits or by one curve in
 * 8 bits. Both ways end in pictureBy, which allocates the image, connects the merge, the pixels
 * and the progress event to a command, and runs it. Errors leave as exceptions, so a returned
 * image is complete.
 */
#include "EngineAdapt/ImageOptimizeEngine.h"

#include "EngineAdapt/ImageViews.h"
#include "HDREngine/tone/OptimizatedCommand.h"
#include "HDREngine/tone/RenderingCommand.h"

namespace {

/// Runs a command that converts a merge to an image.
template<class T, class Command>
HDRImage pictureBy(Command command, const ComposedDataSet &set, const QSize &size, ProgressDelegate *delegate)
{
    if (!set.isValid())
        throw InvalidArgumentException(QStringLiteral("composedDataSet is invalid"));
    HDRImage image(size.width(), size.height(), sizeof(T) == 2 ? HDRFormatRGB161616 : HDRFormatRGB888);
    // Tested before viewOf, so that no command gets a view without pixels.
    if (image.isNull())
        throw OutOfMemoryException();
    // The command holds a pointer to this local event. It was passed by value, so it ends with
    // this call too.
    EngineCommandEvent event(ProgressRange::Default.maximum, delegate);
    command.map = set;
    command.result = viewOf<T>(image);
    command.event = &event;
    if (!command.doImpl())
        throw HDRException(QObject::tr("Unknown exception"));
    event.completeHandler();
    return image;
}

template<class T>
HDRImage optimizeAs(const ComposedDataSet &set, const QSize &size, const OptimizationOptions &options, ProgressDelegate *delegate)
{
    HDREngine::OptimizatedCommand<T> command;
    command.options = options;
    return pictureBy<T>(command, set, size, delegate);
}

}

HDRImage ImageOptimizeEngine::optimize(const ComposedDataSet &set, const QSize &size, const OptimizationOptions &options,
                                       ProgressDelegate *delegate, bool sixteenBit) const
{
    return sixteenBit ? optimizeAs<unsigned short>(set, size, options, delegate)
                      : optimizeAs<unsigned char>(set, size, options, delegate);
}

HDRImage ImageOptimizeEngine::render(const ComposedDataSet &set, const QSize &size, ProgressDelegate *delegate) const
{
    return pictureBy<unsigned char>(HDREngine::RenderingCommand(), set, size, delegate);
}
