/*
 * Declares the engine that applies white balance options to an image.
 */
#pragma once

#include "HDREngine/tone/WhiteBalanceOptions.h"
#include "io/HDRImage.h"

class ProgressDelegate;

class ImageWhiteBalanceEngine
{
public:
    HDRImage apply(const HDRImage &image, const WhiteBalanceOptions &options, ProgressDelegate *delegate) const;
};
