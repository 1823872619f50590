#pragma once

#include "rawdecoder/loaders/LoadJob.h"

namespace rawdecoder {

// What is put right on a loaded frame before anyone develops it.

/// Measures black in the masked borders of the sensor, where the camera has some.
void measureMaskedBlack(LoadJob &job);

/// Cells that read 0 are dead: they become the mean of their neighbours of the same colour.
void remove_zeroes(LoadJob &job);

/// Applies what Phase One backs record about their own sensor: defects, uneven gain, curves.
void phase_one_correct(LoadJob &job);

/// Evens out the cells of the PowerShot 600, whose files hold no balance, and derives one from the picture.
void canon_600_correct(LoadJob &job);

}
