#pragma once

namespace HDREngine {

/// The position of each pixel between two points of a line.
struct LinePositions
{
    const int *first;
    const int *second;
    const float *fraction;
};

/// Replaces each value by interpolation between the lines of the two levels around it. `lines` has steps + 1 lines.
void blendLevels(const float *lines, int lineLength, int steps, float lowest, float levelsPerUnit, LinePositions positions,
                 int pixels, float *values);

}
