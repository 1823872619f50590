#pragma once

#include <QPoint>

class BImage;

/// Puts a line of a tile's pixels together as encoders want them: red, green, blue of each pixel, in bytes or 16-bit numbers.
/// The line begins at `from` and goes on by `step`. Pictures of one channel become grey.
void packRow(const BImage &image, QPoint from, QPoint step, int count, bool sixteenBit, uchar *to);
