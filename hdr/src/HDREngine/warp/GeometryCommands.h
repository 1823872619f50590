// The commands that turn, cut and bend whole pictures.
#pragma once

#include "HDREngine/CommandData/BaseCommand.h"

namespace HDREngine {

/// A quarter turn.
template<class T>
struct Rotate90Command : BaseCommand<T>
{
    static constexpr CommandResult resultKind = CommandResult::OwnSize;

    bool counterClockwise = false;

    bool doImpl();
};

/// Turns the picture until a line in it is upright or level.
template<class T>
struct StraightenCommand : BaseCommand<T>
{
    static constexpr CommandResult resultKind = CommandResult::OwnSize;
    enum Mode { Automatic, Vertical, Horizontal }; ///< automatic: what is nearer

    HDRPoint<double> from;
    HDRPoint<double> to;
    int mode = Automatic;
    bool crop = false; ///< to the largest rectangle of the picture's shape that has no empty corners

    bool doImpl();
};

/// Cuts out a rectangle that may be turned about its middle; the result stands upright.
template<class T>
struct CropCommand : BaseCommand<T>
{
    static constexpr CommandResult resultKind = CommandResult::OwnSize;

    HDRPoint<int> centre; ///< the corner between the four pixels in the middle
    int halfWidth = 1;
    int halfHeight = 1;
    double angle = 0; ///< in degrees, counter-clockwise

    bool doImpl();
};

/// Makes what lies around a column narrower.
template<class T>
struct ThinifyCommand : BaseCommand<T>
{
    double strength = 0; ///< 0 to 1
    double position = 0; ///< of the column, in per cent of the width

    bool doImpl();
};

}
