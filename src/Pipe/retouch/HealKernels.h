#pragma once

#include <QtGlobal>

namespace HealKernels {

/// Where the mask isn't 0, calculates the mean of the 16 pixels on the border of the 5 x 5 square around each pixel.
/// Copies all other pixels. `rows` are the five rows around the pixels, with two more pixels on each side.
void smooth(const quint16 *const (&rows)[5], const quint16 *mask, int count, quint16 *to);

}
