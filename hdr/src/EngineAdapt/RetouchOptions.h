// The options of tools that change a part of the image. Points are pixels of the photo.
#pragma once

#include "HDREngine/brush/BrushTip.h"

#include <QPoint>

struct RedEyeOptions
{
    QPoint center;
    double redEyeSize = 40; ///< how far around the point the pupil is searched: 5 to 500

    bool operator==(const RedEyeOptions &) const = default;
};

struct BlemishFixerOptions
{
    QPoint center;
    int brushSize = 20; ///< the diameter of the spot: 2 to 500
    int strength = 100; ///< in per cent

    bool operator==(const BlemishFixerOptions &) const = default;
};

/// Whitens teeth.
struct ToothbrushOptions
{
    QPoint point;
    int strength = 50; ///< in per cent

    bool operator==(const ToothbrushOptions &) const = default;
};

/// Whitens eyes in the same way.
struct EyeDropOptions : ToothbrushOptions
{
};

struct CloneBrushOptions
{
    HDREngine::BrushShape shape;
    int opacity = 100; ///< in per cent
    int density = 100; ///< in per cent
    int step = 10;     ///< distance between the dabs of a stroke, in per cent of the brush's shorter side
    int blendMode = 0; ///< one of HDREngine::BlendMode
    bool continuous = false; ///< the dabs of a stroke don't accumulate
    QPoint source;
    QPoint destination;

    bool operator==(const CloneBrushOptions &) const = default;
};

struct SuntanBrushOptions
{
    QPoint point;
    int brushSize = 32;
    int strength = 50; ///< in per cent

    bool operator==(const SuntanBrushOptions &) const = default;
};
