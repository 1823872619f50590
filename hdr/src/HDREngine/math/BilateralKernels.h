#pragma once

namespace HDREngine {

/// Where each pixel lies between two points of a line.
struct LinePositions
{
    const int *first;
    const int *second;
    const float *fraction;
};

/// Replaces each value by what lies between the lines of the two levels around it. `lines` holds steps + 1 of them.
void blendLevels(const float *lines, int lineLength, int steps, float lowest, float levelsPerUnit, LinePositions positions,
                 int pixels, float *values);

}
