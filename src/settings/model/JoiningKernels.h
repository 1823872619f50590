#pragma once

/// Moves a row of alpha values as far as a mask says: up to `full`, or down to 0.
void joinMaskRow(unsigned short *alpha, const unsigned short *mask, int count, double full, bool takesAway);
