#pragma once

#include "io/HDRImage.h"

class ProgressDelegate;

struct ThinifyOptions
{
    double strength = 0; ///< 0.01 to 1
    double position = 0; ///< of the column that gets narrower, in per cent of the width

    bool operator==(const ThinifyOptions &) const = default;
};

class ImageThinifyEngine
{
public:
    HDRImage apply(const HDRImage &image, const ThinifyOptions &options, ProgressDelegate *delegate) const;
};
