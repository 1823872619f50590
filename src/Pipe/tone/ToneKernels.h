#pragma once

#include <QtGlobal>

/// Tone adjustments for a row of red, green and blue samples, in place.
namespace ToneKernels {

/// True if any of the raw samples is above white.
bool isClipped(const quint16 *red, const quint16 *green, const quint16 *blue, int count);
/// Reconstructs the brightness of pixels with clipped channels from their other channels.
void recoverHighlights(quint16 *red, quint16 *green, quint16 *blue, int count, float strength);

struct FillLight
{
    float stops; ///< at black
    float range; ///< the sample at which the effect ends
    float white;
};
void fillLight(quint16 *red, quint16 *green, quint16 *blue, int count, const FillLight &light);

/// Multiplies by a factor that depends on the squared distance from a point. The curve has `steps` equal parts, and
/// ends at 1 / `scale`. `x` and `y` are the position of the first pixel relative to that point.
struct Falloff
{
    static constexpr int steps = 1024;
    float factors[steps + 2];
    float scale;
};
void multiplyRadially(quint16 *red, quint16 *green, quint16 *blue, int count, int x, int y, const Falloff &falloff);

}
