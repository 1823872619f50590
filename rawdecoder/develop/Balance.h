// Black, white and white balance of a frame: from raw samples to samples in which neutral grey is equal in all colours.
#pragma once

#include "rawdecoder/develop/Picture.h"
#include "rawdecoder/frame/RawFrame.h"

#include <array>
#include <cstdint>
#include <vector>

namespace rawdecoder {

/// Where black and white lie while a frame is developed: as the frame says, then moved by the caller's wishes.
struct Levels
{
    explicit Levels(const RawFrame &frame) : rows(frame.blackRows), columns(frame.blackColumns), black(frame.black), white(frame.white) { }

    int rows;
    int columns;
    std::vector<float> black;
    float white;

    float lowestBlack() const;
    void multiply(float factor);
};

struct BalanceWish
{
    /// The later one wins where it can be had: multipliers of the caller's own (first one 0: none), those that make the
    /// whole picture grey, those that the camera stored.
    std::array<float, 4> multipliers = {};
    bool automatic = false;
    bool camera = true;
    /// Where the camera stored none, take the automatic balance even if it isn't asked for.
    bool automaticForMissingCamera = false;
};

enum class BalanceSource { Daylight, Caller, Automatic, Camera };

struct Balance
{
    /// Red, green, blue and the fourth colour or second green; in no particular scale.
    std::array<float, 4> multipliers = {1, 1, 1, 1};
    BalanceSource source = BalanceSource::Daylight;
};

/// `picture` is the active area of a sensor with cells at 45 degrees; others are read from the frame.
Balance chooseBalance(const RawFrame &frame, const Picture &picture, const Levels &levels, const BalanceWish &wish, int threads);

/// Scales the multipliers so that no colour is clipped before its white level (`keepHighlights`: the largest becomes 1),
/// or so that white is clipped white (the smallest becomes 1).
void normalise(Balance &balance, int colours, bool keepHighlights);

/// The picture inside the frame, unscaled: one plane for a mosaic, else one for each colour. A sensor whose cells lie at
/// 45 degrees gives a lozenge in a larger rectangle; what lies outside it is 0.
Picture activeArea(const RawFrame &frame, int threads);

/// Subtracts black and multiplies, so that the white level of a colour with multiplier 1 becomes 65535. Samples of 0 are
/// missing ones and stay 0. `picture` is the active area, or empty to read it from the frame.
Picture scale_colors(const RawFrame &frame, Picture picture, const Levels &levels, const std::array<float, 4> &multipliers, int threads);

}
