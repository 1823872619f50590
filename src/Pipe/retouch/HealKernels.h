#pragma once

#include <QtGlobal>

namespace HealKernels {

/// Where the mask isn't 0, the mean of the 16 pixels on the border of the square of 5 x 5 around each pixel; else the pixel.
/// `rows` are the five rows around it, which go on by two pixels on each side.
void smooth(const quint16 *const (&rows)[5], const quint16 *mask, int count, quint16 *to);

}
