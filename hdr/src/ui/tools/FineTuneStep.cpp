#include "ui/tools/FineTuneStep.h"

#include "EngineAdapt/AdjustmentEngines.h"
#include "EngineAdapt/GeometryEngines.h"
#include "EngineAdapt/ImageConversion.h"
#include "EngineAdapt/RetouchEngines.h"

namespace {

/// Calls the engine for the given options.
struct FineTuneRunningTask
{
    const HDRImage &image;
    ProgressDelegate *const delegate;

    FineTuned operator()(const SmartAdjustOptions &options) const { return whole(ImageSmartAdjustEngine().adjust(image, options, delegate)); }
    FineTuned operator()(const WhiteBalanceOptions &options) const { return whole(ImageWhiteBalanceEngine().apply(image, options, delegate)); }
    FineTuned operator()(const AdjustBrightContrastOptions &options) const
    {
        return whole(ImageAdjustBrightContrastEngine().adjust(image, options, delegate));
    }
    FineTuned operator()(const AdjustFillLightClarityOptions &options) const
    {
        return whole(ImageAdjustFillLightClarityEngine().adjust(image, options, delegate));
    }
    FineTuned operator()(const LocalToneMappingOptions &options) const
    {
        return whole(ImageLocalToneMappingEngine().adjust(image, options, delegate));
    }
    FineTuned operator()(const HighPassOptions &options) const { return whole(ImageHighPassEngine().apply(image, options, delegate)); }
    FineTuned operator()(const NoiseRemovalOptions &options) const { return whole(ImageNoiseRemovalEngine().adjust(image, options, delegate)); }
    FineTuned operator()(const QuarterTurn &turn) const
    {
        return {ImageRotate90Engine().rotate(image, turn.counterClockwise, delegate), {}, {}};
    }
    FineTuned operator()(const CropOptions &options) const { return whole(ImageCropEngine().adjust(image, options, delegate)); }
    FineTuned operator()(const StraightenOptions &options) const { return whole(ImageStraightenEngine().adjust(image, options, delegate)); }
    FineTuned operator()(const ThinifyOptions &options) const { return whole(ImageThinifyEngine().apply(image, options, delegate)); }
    FineTuned operator()(const RedEyeOptions &options) const { return part(ImageRedEyeEngine().apply(image, options, delegate)); }
    FineTuned operator()(const BlemishFixerOptions &options) const { return part(ImageBlemishFixerEngine().apply(image, options, delegate)); }
    FineTuned operator()(const ToothbrushOptions &options) const { return part(ImageToothBrushEngine().apply(image, options, delegate)); }
    FineTuned operator()(const SuntanBrushOptions &options) const { return dab(options); }
    FineTuned operator()(const CloneBrushOptions &options) const { return dab(options); }

private:
    FineTuned whole(const HDRImage &result) const { return {result, {std::make_shared<PhaseImage>(image, 0), {}, {}}, {}}; }
    FineTuned part(const Retouched &result) const
    {
        return {result.image, {nullptr, HDRPixels(image, result.changed), result.changed.topLeft()}, {}};
    }
    template<class Options>
    FineTuned dab(const Options &options) const
    {
        HDRImage painted = image.copy();
        const QRect changed = ImageCloneBrushEngine().apply(painted, options);
        return part({painted, changed});
    }
};

}

FineTuned applyStep(const HDRImage &image, const FineTuneOptions &options, ProgressDelegate *delegate)
{
    FineTuned made = std::visit(FineTuneRunningTask{image, delegate}, options);
    made.preview = toPreview(made.image, delegate);
    return made;
}

FineTuned exchangePixels(const HDRImage &image, const UndoPixels &pixels, ProgressDelegate *delegate)
{
    FineTuned made;
    if (pixels.whole) {
        made.image = pixels.whole->image();
        made.before.whole = std::make_shared<PhaseImage>(image, 0);
    } else {
        const auto format = HDRImageFormat(image.format());
        // Copies both, because others may share the old pixels
        const QSize size(pixels.part.size().width() / bytesPerPixel(format), pixels.part.size().height());
        made.before = {nullptr, HDRPixels(image, {pixels.origin, size}), pixels.origin};
        made.image = image.copy();
        const ImageData rows = pixels.part.rows();
        for (int y = 0; y < size.height(); ++y)
            std::copy_n(rows.row(unsigned(y)), rows.width(), made.image.scanLine(pixels.origin.y() + y) + pixels.origin.x() * bytesPerPixel(format));
    }
    made.preview = toPreview(made.image, delegate);
    return made;
}
