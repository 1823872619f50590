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

/// Everything that the fine-tune page can do to a picture. The adjustments stand first.
using FineTuneOptions = std::variant<SmartAdjustOptions, WhiteBalanceOptions, AdjustBrightContrastOptions, AdjustFillLightClarityOptions,
                                     LocalToneMappingOptions, HighPassOptions, NoiseRemovalOptions, QuarterTurn, CropOptions, StraightenOptions,
                                     ThinifyOptions, RedEyeOptions, BlemishFixerOptions, ToothbrushOptions, EyeDropOptions, SuntanBrushOptions,
                                     CloneBrushOptions>;

inline bool isAdjustment(const FineTuneOptions &options)
{
    return options.index() < 7;
}

/// What lies on the other side of a step: before it while it is done, after it while it is undone. Null for steps that can be
/// computed either way.
struct UndoPixels
{
    std::shared_ptr<const PhaseImage> whole;
    HDRPixels part;
    QPoint origin;

    bool isNull() const { return !whole && part.size().isEmpty(); }
    /// For parking.
    HDRPixels pixels() const { return whole ? whole->pixels : part; }
};

struct FineTuned
{
    HDRImage image;
    UndoPixels before;
    HDRPreviewImage preview;
};

// These take a while. What they are given never changes.

FineTuned applyStep(const HDRImage &image, const FineTuneOptions &options, ProgressDelegate *delegate);
/// Puts the pixels in their place; `before` gets those that were there.
FineTuned exchangePixels(const HDRImage &image, const UndoPixels &pixels, ProgressDelegate *delegate);
