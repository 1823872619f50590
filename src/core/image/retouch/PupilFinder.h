#pragma once

#include "core/image/color/ColorSpaces.h"
#include "core/image/retouch/CMask08.h"
#include "core/parallel/ParallelLoop.h"

/// The colours around an eye as L*, a* and b*, each in a byte: that clears away the finest noise.
struct EyeColours
{
    explicit EyeColours(const CMask08 &like) : L(like), a(like), b(like) {}

    /// A colour as the screen shows it, each channel from 0 to 1.
    void set(int x, int y, const Triple &rgb, const SColorSpecRGB &spec);

    CMask08 L, a, b;
};

/// Marks the pupil of an eye in a square mask around it, from 0 to 255: all that has the colour of the most colourful pixel near
/// the middle, and hangs together. False when it was cancelled.
bool findPupil(CMask08 &mask, EyeColours colours, const SColorSpecRGB &spec, const LoopControl &control = {});

/// Limits a mask to a disc, whose effect fades out from half the radius on if it is to be smooth.
void attenuateMask(CMask08 &mask, int radius, int cx, int cy, bool smooth);
