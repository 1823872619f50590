#pragma once

#include "core/image/color/ColorSpaces.h"
#include "core/image/retouch/CMask08.h"
#include "core/parallel/ParallelLoop.h"

/// The colours around an eye as L*, a* and b*, each in one byte, which removes the finest noise.
struct EyeColours
{
    explicit EyeColours(const CMask08 &like) : L(like), a(like), b(like) {}

    /// Sets a colour, which is encoded for the display, each channel from 0 to 1.
    void set(int x, int y, const Triple &rgb, const SColorSpecRGB &spec);

    CMask08 L, a, b;
};

/// Marks the pupil of an eye in a square mask around it, from 0 to 255. The pupil is the connected area that has the
/// colour of the most colourful pixel near the centre. Returns false if cancelled.
bool findPupil(CMask08 &mask, EyeColours colours, const SColorSpecRGB &spec, const LoopControl &control = {});

/// Limits a mask to a disc. If `smooth`, its effect fades out from half the radius on.
void attenuateMask(CMask08 &mask, int radius, int cx, int cy, bool smooth);
