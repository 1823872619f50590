#pragma once

/// Adds a mask to a row of alpha values, which move towards `full`. With `takesAway`, they move towards 0.
void joinMaskRow(unsigned short *alpha, const unsigned short *mask, int count, double full, bool takesAway);
