/*
 * Rejects an image without a valid size, then runs the white balance command on it through
 * ImageEngineExecutor, with a callback that hands over the options.
 */
#include "EngineAdapt/ImageWhiteBalanceEngine.h"

#include "EngineAdapt/ImageEngineExecutor.h"
#include "HDREngine/tone/WhiteBalanceCommand.h"

HDRImage ImageWhiteBalanceEngine::apply(const HDRImage &image, const WhiteBalanceOptions &options, ProgressDelegate *delegate) const
{
    if (!image.imageSize().isValid())
        throw InvalidArgumentException(QStringLiteral("image is invalid"));
    return ImageEngineExecutor::exec<HDREngine::WhiteBalanceCommand>(image, delegate, [&](auto &command) {
        command.options = options;
    });
}
