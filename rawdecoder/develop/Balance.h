// Black level, white level and white balance: make the samples of neutral grey equal in all colours.
#pragma once

#include "rawdecoder/develop/Picture.h"
#include "rawdecoder/frame/RawFrame.h"

#include <array>
#include <cstdint>
#include <vector>

namespace rawdecoder {

/// The black and white levels used for developing: those of the frame, adjusted by the caller's settings.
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
    /// The caller's own multipliers, used if the first one isn't 0. The camera's multipliers (`camera`) take precedence
    /// if the file has any, then those that make the whole picture grey (`automatic`).
    std::array<float, 4> multipliers = {};
    bool automatic = false;
    bool camera = true;
    /// Uses the automatic balance if the camera stored none, even if `automatic` is false.
    bool automaticForMissingCamera = false;
};

enum class BalanceSource { Daylight, Caller, Automatic, Camera };

struct Balance
{
    /// Red, green, blue, and the fourth colour or second green. Not normalised.
    std::array<float, 4> multipliers = {1, 1, 1, 1};
    BalanceSource source = BalanceSource::Daylight;
};

/// `picture`: the active area of a sensor with cells at 45 degrees. For other sensors, the frame is used instead.
Balance chooseBalance(const RawFrame &frame, const Picture &picture, const Levels &levels, const BalanceWish &wish, int threads);

/// Scales the multipliers. `keepHighlights`: the largest becomes 1, so that no colour is clipped below its white level.
/// Otherwise the smallest becomes 1, so that white areas are clipped to white.
void normalise(Balance &balance, int colours, bool keepHighlights);

/// Returns the picture inside the frame, unscaled: one plane for a mosaic, else one per colour. For a sensor with cells
/// at 45 degrees, the picture is a diamond in a larger rectangle, and the samples outside it are 0.
Picture activeArea(const RawFrame &frame, int threads);

/// Subtracts black and multiplies, so that the white level of a colour with multiplier 1 becomes 65535. Samples of 0
/// are missing and stay 0. `picture`: the active area, or empty to read it from the frame.
Picture scale_colors(const RawFrame &frame, Picture picture, const Levels &levels, const std::array<float, 4> &multipliers, int threads);

}
