#pragma once

#include <QtGlobal>

/// What the tone filters do to a row of red, green and blue, in place.
namespace ToneKernels {

/// Whether any of the raw samples lies beyond white.
bool isClipped(const quint16 *red, const quint16 *green, const quint16 *blue, int count);
/// Gives pixels with clipped channels back the brightness that the others still tell.
void recoverHighlights(quint16 *red, quint16 *green, quint16 *blue, int count, float strength);

struct FillLight
{
    float stops; ///< at black
    float range; ///< where it ends, as a sample
    float white;
};
void fillLight(quint16 *red, quint16 *green, quint16 *blue, int count, const FillLight &light);

/// Multiplies by a curve of `steps` equal parts over the squared distance from a point, of which 1 / `scale` is the last.
/// `x` is that of the first pixel from there, `y` that of the row.
struct Falloff
{
    static constexpr int steps = 1024;
    float factors[steps + 2];
    float scale;
};
void multiplyRadially(quint16 *red, quint16 *green, quint16 *blue, int count, int x, int y, const Falloff &falloff);

}
