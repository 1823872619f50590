#pragma once

#include "EngineAdapt/ImageViews.h"

/// Runs a command on an image. Engines use it for their operations:
///
///     HDRImage ImageHighPassEngine::apply(const HDRImage &image, const HighPassOptions &options,
///                                         ProgressDelegate *delegate)
///     {
///         return ImageEngineExecutor::exec<HDREngine::HighPassCommand>(image, delegate,
///             [&](auto &command) { command.radius = options.radius; });
///     }
class ImageEngineExecutor
{
public:
    /// Returns a new image, and doesn't change the source. The delegate may be null. Throws CancellationException after
    /// a cancel, and an HDRException with "Unknown exception" if the command fails.
    template<template<class> class Command, class Configure>
    static HDRImage exec(const HDRImage &source, ProgressDelegate *delegate, Configure configure)
    {
        if (source.isHDRImage())
            return run<Command<unsigned short>>(source, delegate, configure);
        return run<Command<unsigned char>>(source, delegate, configure);
    }

private:
    template<class Command, class Configure>
    static HDRImage run(const HDRImage &source, ProgressDelegate *delegate, Configure &configure)
    {
        using T = typename Command::Sample;
        using HDREngine::CommandResult;

        check(!source.isNull(), "m_pSourceData");
        if (delegate)
            delegate->throwIfCancelled();
        HDRImage image;
        HDRImageAllocManager<T> allocator(image);
        Command command;
        command.source = viewOf<T>(source);
        if constexpr (Command::resultKind == CommandResult::OwnSize) {
            command.allocator = &allocator;
        } else {
            image = Command::resultKind == CommandResult::CopiedPixels ? source.copy() : source.clone();
            command.result = viewOf<T>(image);
        }
        configure(command);

        EngineCommandEvent event(ProgressRange::Default.maximum, delegate);
        if (delegate) {
            delegate->reportStartedAsync(0, ProgressRange::Default, QString());
            command.event = &event;
        }
        const bool succeeded = command.doImpl();
        if (delegate)
            delegate->throwIfCancelled();
        if (!succeeded)
            throw HDRException(QObject::tr("Unknown exception"));
        if constexpr (Command::resultKind == CommandResult::OwnSize)
            image.updateAttributesIgnoreSizeAndFormat(source);
        event.completeHandler();
        return image;
    }
};
