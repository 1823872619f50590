#pragma once

#include <QPoint>

class BImage;

/// Copies a line of a tile's pixels in the format that encoders need: red, green and blue of each pixel, in bytes or
/// 16-bit numbers. The line begins at `from`, and `step` leads to the next pixel. Pictures with one channel become
/// grey.
void packRow(const BImage &image, QPoint from, QPoint step, int count, bool sixteenBit, uchar *to);
