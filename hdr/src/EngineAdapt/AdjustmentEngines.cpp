#include "EngineAdapt/AdjustmentEngines.h"

#include "EngineAdapt/ImageEngineExecutor.h"
#include "HDREngine/filllight/AdjustFillLightClarityCommand.h"
#include "HDREngine/noise/NoiseRemovalCommand.h"
#include "HDREngine/smartfix/SmartAdjustCommand.h"
#include "HDREngine/smartfix/SmartSuggestions.h"
#include "HDREngine/tone/AdjustBrightContrastCommand.h"
#include "HDREngine/tone/CalcWhitePointCommand.h"
#include "HDREngine/tone/LocalToneMappingCommand.h"
#include "HDREngine/tone/ToneCommands.h"

#include <algorithm>

HDRImage ImageAdjustBrightContrastEngine::adjust(const HDRImage &image, const AdjustBrightContrastOptions &options, ProgressDelegate *delegate) const
{
    return ImageEngineExecutor::exec<HDREngine::AdjustBrightContrastCommand>(image, delegate, [&](auto &command) {
        command.brightness = options.brightness;
        command.contrast = options.contrast;
    });
}

HDRImage ImageAdjustFillLightClarityEngine::adjust(const HDRImage &image, const AdjustFillLightClarityOptions &options, ProgressDelegate *delegate) const
{
    return ImageEngineExecutor::exec<HDREngine::AdjustFillLightClarityCommand>(
        image, delegate, [&](auto &command) { command.parameters = {options.fillLight, options.clarity}; });
}

HDRImage ImageWhiteBalanceEngine::apply(const HDRImage &image, const WhiteBalanceOptions &options, ProgressDelegate *delegate) const
{
    if (!image.imageSize().isValid())
        throw InvalidArgumentException(QStringLiteral("image is invalid"));
    return ImageEngineExecutor::exec<HDREngine::WhiteBalanceCommand>(image, delegate, [&](auto &command) {
        command.options = options;
    });
}

HDRImage ImageVibrancyEngine::apply(const HDRImage &image, int amount, ProgressDelegate *delegate) const
{
    return ImageEngineExecutor::exec<HDREngine::VibrancyCommand>(image, delegate, [&](auto &command) { command.amount = amount; });
}

HDRImage ImageHighPassEngine::apply(const HDRImage &image, const HighPassOptions &options, ProgressDelegate *delegate) const
{
    constexpr int modes[] = {HDREngine::BlendOverlay, HDREngine::BlendHardLight, HDREngine::BlendSoftLight};
    return ImageEngineExecutor::exec<HDREngine::HighPassCommand>(image, delegate, [&](auto &command) {
        command.radius = options.radius;
        command.strength = options.strength;
        command.mode = modes[std::clamp(options.mode, 0, 2)];
    });
}

HDRImage ImageNoiseRemovalEngine::adjust(const HDRImage &image, const NoiseRemovalOptions &options, ProgressDelegate *delegate) const
{
    return ImageEngineExecutor::exec<HDREngine::NoiseRemovalCommand>(image, delegate, [&](auto &command) {
        command.detail.fill(options.detail());
        command.blending = options.blending();
        command.sharpening = options.sharpening();
    });
}

HDRImage ImageLocalToneMappingEngine::adjust(const HDRImage &image, const LocalToneMappingOptions &options, ProgressDelegate *delegate) const
{
    return ImageEngineExecutor::exec<HDREngine::LocalToneMappingCommand>(image, delegate, [&](auto &command) {
        command.strength = options.strength();
        command.blockCount = options.blockSize();
    });
}

HDRImage ImageSmartAdjustEngine::adjust(const HDRImage &image, const SmartAdjustOptions &options, ProgressDelegate *delegate) const
{
    return ImageEngineExecutor::exec<HDREngine::SmartAdjustCommand>(image, delegate,
                                                                    [&](auto &command) { command.record = options.record(); });
}

SmartAdjustOptions ImageSmartAdjustEngine::getSuggestedOptions(const HDRImage &image, ProgressDelegate *delegate)
{
    check(!image.isNull(), "m_pSourceData");
    return SmartAdjustOptions(image.isHDRImage() ? HDREngine::smartAdjustPreProcess(viewOf<unsigned short>(image), delegate)
                                                 : HDREngine::smartAdjustPreProcess(viewOf<unsigned char>(image), delegate));
}

namespace {

template<class T>
void findWhitePoint(const HDRImage &image, short (&whitePoint)[3], ProgressDelegate *delegate)
{
    HDREngine::CalcWhitePointCommand<T> command{viewOf<T>(image), delegate, {}};
    const bool succeeded = command.doImpl();
    if (!succeeded && delegate)
        delegate->throwIfCancelled();
    if (!succeeded)
        throw HDRException(QObject::tr("Unknown exception"));
    if (command.whitePoint)
        std::copy(command.whitePoint->begin(), command.whitePoint->end(), whitePoint);
}

}

void ImageAutoWhitePointEngine::calculateWhitePoint(const HDRImage &image, short (&whitePoint)[3], ProgressDelegate *delegate) const
{
    if (image.isNull() || image.imageSize().isEmpty())
        throw InvalidArgumentException(QStringLiteral("image is invalid"));
    if (image.isHDRImage())
        findWhitePoint<unsigned short>(image, whitePoint, delegate);
    else
        findWhitePoint<unsigned char>(image, whitePoint, delegate);
}
