/*
 * Declares the engine that changes an image's vibrancy by a signed amount.
 */
#pragma once

#include "io/HDRImage.h"

class ProgressDelegate;

class ImageVibrancyEngine
{
public:
    /// From -100, grey, to 100.
    HDRImage apply(const HDRImage &image, int amount, ProgressDelegate *delegate) const;
};
