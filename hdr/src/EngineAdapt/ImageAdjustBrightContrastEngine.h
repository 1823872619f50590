#pragma once

#include "io/HDRImage.h"

class ProgressDelegate;

struct AdjustBrightContrastOptions
{
    int brightness = 0; ///< -255 to 255
    int contrast = 0;   ///< -100 to 100

    bool operator==(const AdjustBrightContrastOptions &) const = default;
};

class ImageAdjustBrightContrastEngine
{
public:
    HDRImage adjust(const HDRImage &image, const AdjustBrightContrastOptions &options, ProgressDelegate *delegate) const;
};
