/*
 * Holds the settings of a high-pass filter and declares the engine that applies them to an image
 * and returns the result.
 */
#pragma once

#include "io/HDRImage.h"

class ProgressDelegate;

struct HighPassOptions
{
    enum Mode { Overlay, HardLight, SoftLight };

    double radius = 10; ///< 0 to 250
    int strength = 70;  ///< 0 to 100
    int mode = HardLight;

    bool operator==(const HighPassOptions &) const = default;
};

class ImageHighPassEngine
{
public:
    HDRImage apply(const HDRImage &image, const HighPassOptions &options, ProgressDelegate *delegate) const;
};
