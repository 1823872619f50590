#pragma once

#include "io/HDRImage.h"

class ProgressDelegate;

class ImageRotate90Engine
{
public:
    /// 0 turns clockwise, everything else counter-clockwise.
    HDRImage rotate(const HDRImage &image, int direction, ProgressDelegate *delegate) const;
};
