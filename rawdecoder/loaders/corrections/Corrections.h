#pragma once

#include "rawdecoder/loaders/LoadJob.h"

namespace rawdecoder {

// Corrections applied to a loaded frame before it is developed.

/// Measures the black level in the masked borders of the sensor, if there are any.
void measureMaskedBlack(LoadJob &job);

/// Replaces dead cells, which read 0, by the mean of their neighbours of the same colour.
void remove_zeroes(LoadJob &job);

/// Applies the sensor corrections stored by Phase One backs: defects, uneven gain, curves.
void phase_one_correct(LoadJob &job);

/// Equalises the cells of the PowerShot 600, whose files contain no white balance, and derives one from the picture.
void canon_600_correct(LoadJob &job);

}
