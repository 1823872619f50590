// Commands that rotate, crop and distort whole images.
#pragma once

#include "HDREngine/CommandData/BaseCommand.h"

namespace HDREngine {

/// Rotates the image by 90 degrees.
template<class T>
struct Rotate90Command : BaseCommand<T>
{
    static constexpr CommandResult resultKind = CommandResult::OwnSize;

    bool counterClockwise = false;

    bool doImpl();
};

/// Rotates the image until a line in it is vertical or horizontal.
template<class T>
struct StraightenCommand : BaseCommand<T>
{
    static constexpr CommandResult resultKind = CommandResult::OwnSize;
    enum Mode { Automatic, Vertical, Horizontal }; ///< automatic: whichever is closer

    HDRPoint<double> from;
    HDRPoint<double> to;
    int mode = Automatic;
    bool crop = false; ///< to the largest rectangle with the image's aspect ratio that has no empty corners

    bool doImpl();
};

/// Crops the image to a rectangle that may be rotated about its centre. The result is upright.
template<class T>
struct CropCommand : BaseCommand<T>
{
    static constexpr CommandResult resultKind = CommandResult::OwnSize;

    HDRPoint<int> centre; ///< the corner between the four pixels in the centre
    int halfWidth = 1;
    int halfHeight = 1;
    double angle = 0; ///< in degrees, counter-clockwise

    bool doImpl();
};

/// Makes the area around a column narrower.
template<class T>
struct ThinifyCommand : BaseCommand<T>
{
    double strength = 0; ///< 0 to 1
    double position = 0; ///< of the column, in per cent of the width

    bool doImpl();
};

}
