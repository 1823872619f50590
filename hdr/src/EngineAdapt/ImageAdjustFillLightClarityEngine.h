#pragma once

#include "io/HDRImage.h"

class ProgressDelegate;

struct AdjustFillLightClarityOptions
{
    int fillLight = 0; ///< 0 to 99
    int clarity = 0;   ///< -127 to 127

    bool operator==(const AdjustFillLightClarityOptions &) const = default;
};

class ImageAdjustFillLightClarityEngine
{
public:
    HDRImage adjust(const HDRImage &image, const AdjustFillLightClarityOptions &options, ProgressDelegate *delegate) const;
};
