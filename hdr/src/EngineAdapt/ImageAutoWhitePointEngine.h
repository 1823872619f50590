#pragma once

#include "io/HDRImage.h"

class ProgressDelegate;

class ImageAutoWhitePointEngine
{
public:
    /// Finds the red, green and blue that should be neutral, on the picture's own scale: read 16 bits as unsigned. Leaves the
    /// values as they are when all pixels are too dark or too light.
    void calculateWhitePoint(const HDRImage &image, short (&whitePoint)[3], ProgressDelegate *delegate) const;
};
