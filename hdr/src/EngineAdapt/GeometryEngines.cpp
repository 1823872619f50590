#include "EngineAdapt/GeometryEngines.h"

#include "EngineAdapt/ImageEngineExecutor.h"
#include "HDREngine/warp/GeometryCommands.h"

#include <algorithm>

HDRImage ImageRotate90Engine::rotate(const HDRImage &image, int direction, ProgressDelegate *delegate) const
{
    return ImageEngineExecutor::exec<HDREngine::Rotate90Command>(image, delegate,
                                                                 [&](auto &command) { command.counterClockwise = direction != 0; });
}

HDRImage ImageStraightenEngine::adjust(const HDRImage &image, const StraightenOptions &options, ProgressDelegate *delegate) const
{
    return ImageEngineExecutor::exec<HDREngine::StraightenCommand>(image, delegate, [&](auto &command) {
        command.from = {options.line().x1(), options.line().y1()};
        command.to = {options.line().x2(), options.line().y2()};
        command.mode = options.mode();
        command.crop = options.isCropImage();
    });
}

HDRImage ImageCropEngine::adjust(const HDRImage &image, const CropOptions &options, ProgressDelegate *delegate) const
{
    const QRect rect = options.cropRect();
    return ImageEngineExecutor::exec<HDREngine::CropCommand>(image, delegate, [&](auto &command) {
        command.halfWidth = std::max(1, rect.width() / 2);
        command.halfHeight = std::max(1, rect.height() / 2);
        command.centre = {rect.left() + rect.width() / 2, rect.top() + rect.height() / 2};
        command.angle = options.angle();
    });
}

HDRImage ImageThinifyEngine::apply(const HDRImage &image, const ThinifyOptions &options, ProgressDelegate *delegate) const
{
    return ImageEngineExecutor::exec<HDREngine::ThinifyCommand>(image, delegate, [&](auto &command) {
        command.strength = options.strength;
        command.position = options.position;
    });
}
