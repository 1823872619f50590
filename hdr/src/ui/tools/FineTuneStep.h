#pragma once

#include "EngineAdapt/AdjustmentEngines.h"
#include "EngineAdapt/GeometryEngines.h"
#include "EngineAdapt/RetouchOptions.h"
#include "EngineAdapt/SmartAdjustOptions.h"
#include "HDREngine/tone/WhiteBalanceOptions.h"
#include "io/HDRPreviewImage.h"
#include "ui/view/PhaseImage.h"

#include <memory>
#include <variant>

struct QuarterTurn
{
    bool counterClockwise = false;
};

/// All commands of the fine-tune page. The adjustments must be first: see isAdjustment().
using FineTuneOptions = std::variant<SmartAdjustOptions, WhiteBalanceOptions, AdjustBrightContrastOptions, AdjustFillLightClarityOptions,
                                     LocalToneMappingOptions, HighPassOptions, NoiseRemovalOptions, QuarterTurn, CropOptions, StraightenOptions,
                                     ThinifyOptions, RedEyeOptions, BlemishFixerOptions, ToothbrushOptions, EyeDropOptions, SuntanBrushOptions,
                                     CloneBrushOptions>;

inline bool isAdjustment(const FineTuneOptions &options)
{
    return options.index() < 7;
}

/// The pixels that undo or redo of a step restores: those before the step while it is done, and those after it while it
/// is undone. Null for steps that can be computed in both directions.
struct UndoPixels
{
    std::shared_ptr<const PhaseImage> whole;
    HDRPixels part;
    QPoint origin;

    bool isNull() const { return !whole && part.size().isEmpty(); }
    /// The pixels that can be parked.
    HDRPixels pixels() const { return whole ? whole->pixels : part; }
};

struct FineTuned
{
    HDRImage image;
    UndoPixels before;
    HDRPreviewImage preview;
};

// Call these functions in a task, as they take long. They don't change their arguments.

FineTuned applyStep(const HDRImage &image, const FineTuneOptions &options, ProgressDelegate *delegate);
/// Puts the pixels into a copy of the image. In the result, `before` has the pixels that they replace.
FineTuned exchangePixels(const HDRImage &image, const UndoPixels &pixels, ProgressDelegate *delegate);
