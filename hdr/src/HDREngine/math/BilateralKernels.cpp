/*
 * Replaces each value of a row in place by a bilinear interpolation: along a line at the pixel's
 * position, and between the two lines whose levels enclose the value.
 */
#include "HDREngine/math/BilateralKernels.h"

#include "core/image/RowClones.h"

namespace HDREngine {

GLINTMARK_ROW_CLONES
void blendLevels(const float *lines, int lineLength, int steps, float lowest, float levelsPerUnit, LinePositions positions,
                 int pixels, float *values)
{
    for (int x = 0; x < pixels; ++x) {
        const float level = (values[x] - lowest) * levelsPerUnit;
        int below = int(level);
        below = below < steps - 1 ? below : steps - 1;
        const float part = level - float(below);
        const int first = below * lineLength + positions.first[x], second = below * lineLength + positions.second[x];
        const float fraction = positions.fraction[x];
        const float low = lines[first] + (lines[second] - lines[first]) * fraction;
        const float high = lines[first + lineLength] + (lines[second + lineLength] - lines[first + lineLength]) * fraction;
        values[x] = low + (high - low) * part;
    }
}

}
